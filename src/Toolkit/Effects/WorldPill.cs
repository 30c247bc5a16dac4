namespace Pennyway;

/// <summary>Rounded back plates for the small labels of the world; their corners keep one radius whatever the plate's size.</summary>
public static class WorldPill
{
    const float KeysPerMetre = 100000;                                    // radii that differ only by noise share a sprite

    static readonly Dictionary<int, Sprite> sliced = [];

    public static Sprite? Sliced(Sprite? rounded, float radius)
    {
        if (!rounded.Alive) return null;
        int key = Maths.Round(radius * KeysPerMetre);
        if (sliced.TryGetValue(key, out var known) && known.Alive) return known;

        float pixelsPerUnit = MathF.Max(rounded.Border.X, 1) / MathF.Max(radius, 1 / KeysPerMetre);
        return sliced[key] = new Sprite(rounded.Texture, rounded.Pixels, new(0.5f), pixelsPerUnit, rounded.Border) { Name = "Pill_" + key };
    }

    public static SpriteRenderer AddBack(Node parent, Sprite? rounded, Color color, Vector2 size, float radius, int order)
    {
        var plate = new SpriteRenderer { Sprite = Sliced(rounded, radius), Size = Fit(size, radius), Color = color, Order = order };
        return new Node("Back", parent).Add(plate);
    }

    /// <summary>The size that a plate gets: as asked, but never smaller than its two corners side by side.</summary>
    public static Vector2 Fit(Vector2 size, float radius) => Vector2.Max(size, new(2 * radius));
}
