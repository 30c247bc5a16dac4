/*
 * Merges many puffs of mist into one texture on a single sprite. `Add` only notes a puff; `Paint`
 * does the work, and returns early while the summed width of the living puffs is unchanged.
 * Otherwise it starts from clear glass, lets `Lay` multiply each puff into `clear`, and turns the
 * result into the alpha of the pixels. Puffs stay in the list after their nodes are gone and are
 * skipped.
 */
namespace Pennyway;

/// <summary>A misted pane: soft puffs lie many deep, so they are painted into one picture, anew whenever one of them shrinks.</summary>
sealed class PaneMist
{
    const int PixelsWide = 144;
    const int PixelsHigh = 252;
    const int PixelsPerMetre = 150;                                       // pixels in a metre

    static readonly Color breath = new(0.9f, 0.96f, 1);

    readonly List<(Node Node, float Thick)> puffs = [];
    readonly float[] clear = new float[PixelsWide * PixelsHigh];          // how much of what lies behind is seen
    readonly Color32[] pixels = new Color32[PixelsWide * PixelsHigh];
    readonly Texture texture = new(PixelsWide, PixelsHigh, new Color32[PixelsWide * PixelsHigh]) { Name = "Mist" };
    readonly Vector2 corner;
    float painted;

    public PaneMist(Node pane, Vector3 middle)
    {
        // The picture's corner with the least x and y, from which pixels count: 0.48 m and 0.84 m
        // from the middle.
        corner = new Vector2(middle.X, middle.Y) - new Vector2(PixelsWide, PixelsHigh) / (2 * PixelsPerMetre);
        var picture = new Node("Mist", pane) { Position = middle };
        var whole = new Area(0, 0, PixelsWide, PixelsHigh);
        picture.Add(new SpriteRenderer { Sprite = new(texture, whole, new(0.5f), PixelsPerMetre), Color = Color.White, Order = 3 });
        picture.Add(new WhenGone { Gone = texture.Destroy });
    }

    /// <summary>Adds a puff of mist, as wide as its node's scale.</summary>
    public void Add(Node puff, float thick) => puffs.Add((puff, thick));

    public void Paint()
    {
        float size = 0;
        foreach (var (puff, _) in puffs) if (puff.Alive) size += puff.Scale.X;
        // A puff that only moves leaves the sum as it was, so it isn't repainted. When the last
        // puff goes, the sum falls to 0 and the glass is painted clear once.
        if (size == painted) return;

        painted = size;
        clear.AsSpan().Fill(1);
        foreach (var (puff, thick) in puffs)
        {
            if (!puff.Alive) continue;
            var at = (new Vector2(puff.Position.X, puff.Position.Y) - corner) * PixelsPerMetre;
            Lay(at, puff.Scale.X / 2 * PixelsPerMetre, thick);
        }
        for (int i = 0; i < pixels.Length; i++) pixels[i] = (Color32)breath.With(1 - clear[i]);
        texture.Set(pixels);
    }

    void Lay(Vector2 at, float reach, float thick)
    {
        for (int y = Math.Max(0, (int)(at.Y - reach)); y < Math.Min(PixelsHigh, at.Y + reach); y++)
            for (int x = Math.Max(0, (int)(at.X - reach)); x < Math.Min(PixelsWide, at.X + reach); x++)
            {
                // 1 at the puff's middle, 0 at its rim. Halfway out it is 0.75, so a puff of
                // thickness 0.5 lets about 0.68 through, and two of them 0.46. A `reach` of 0
                // gives minus infinity or NaN, which both fail the next test.
                float near = 1 - Vector2.DistanceSquared(new(x + 0.5f, y + 0.5f), at) / (reach * reach);
                if (near > 0) clear[y * PixelsWide + x] *= 1 - thick * near * MathF.Sqrt(near);
            }
    }
}
