using static Pennyway.Neighbourhood;

namespace Pennyway;

/// <summary>What the parts of a house share while it is built:
/// its chances, its glow, and what the roofs offer to the life on them.</summary>
public sealed class HouseKit(ShopCatalog catalog, Material? rect, Material? round)
{
    readonly Surface? glowRect = rect.Alive ? new(rect) : null;
    Dice chances = new(0);

    public Surface Toon { get; } = new(catalog.Toon);
    public Surface? Round { get; } = (round.IfAlive ?? rect.IfAlive) is { } soft ? new(soft) : null;
    public bool Shines => glowRect != null;

    /// <summary>Whether the houses are built as the upper storeys see them: airy roofs, and bare boards over the doors.</summary>
    public bool FromAbove { get; set; }

    public List<(Vector3 From, Vector3 To)> WashingLines { get; } = [];
    /// <summary>The middles of the lemon trees' crowns.</summary>
    public List<Vector3> LemonTrees { get; } = [];
    public List<Vector3> Chimneys { get; } = [];
    public List<Vector3> Perches { get; } = [];
    public List<(Vector3 At, float Wide)> FlowerBoxes { get; } = [];      // their petals are too small to outlive the sifting from above
    public Vector3 TerraceSeat { get; set; }
    public Vector3 TerraceCat { get; set; }
    public Vector3 PergolaFrom { get; set; }
    public Vector3 PergolaTo { get; set; }

    /// <summary>Begins a house's chances, which it draws in a fixed order, so that it always looks the same.</summary>
    public void Deal(int seed) => chances = new(seed);

    public float Roll() => chances.Value();
    public int Some(int low, int end) => chances.Range(low, end);

    /// <summary>Adds the light in a window or around a lantern.</summary>
    public void Glow(Geo glow, Vector3 center, Vector2 size, float strength, Color tint, bool round)
    {
        if (glowRect == null) return;
        (glow.Paint, glow.Glow) = (tint, strength);
        var (left, right) = (center.X - size.X / 2, center.X + size.X / 2);
        var (low, high) = (center.Y - size.Y / 2, center.Y + size.Y / 2);
        glow.Front(left, low, right, high, center.Z, (round ? Round : glowRect)!, new(0, 0, 1, 1));
    }

    /// <summary>Adds the light that a lit display throws on the pavement before it.</summary>
    public void Spill(Geo glow, float x, float width, float face)
    {
        const float depth = 2.5f, y = 0.012f;
        if (Round == null) return;
        (glow.Paint, glow.Glow) = (new(1, 0.7f, 0.38f), 0.6f);
        float left = x - width / 2;
        float right = x + width / 2;
        float near = face - depth / 2 - 0.85f;
        float far = near + depth;
        glow.Quad(new(left, y, near), new(left, y, far), new(right, y, far), new(right, y, near), Round, new(0, 0, 1, 1));
    }
}

/// <summary>Builds one part of a house across the street.</summary>
public abstract class HousePart(HouseKit kit)
{
    protected HouseKit Kit => kit;
    protected Surface Toon => kit.Toon;

    protected float Roll() => kit.Roll();
    protected float Within(float low, float high) => low + (high - low) * kit.Roll();
    protected int Some(int low, int end) => kit.Some(low, end);
    protected bool Chance(float part) => kit.Roll() < part;
    protected Color Any(Color[] palette) => palette[kit.Some(0, palette.Length)];

    protected Color Vary(Color color, float amount)
    {
        float by = 1 + (kit.Roll() - 0.5f) * amount;
        return new(Math.Clamp(color.R * by, 0, 1), Math.Clamp(color.G * by, 0, 1), Math.Clamp(color.B * by, 0, 1));
    }

    protected void Glow(Geo glow, Vector3 center, Vector2 size, float strength, Color tint, bool round) =>
        kit.Glow(glow, center, size, strength, tint, round);

    protected void Pots(Geo g, Vector3 at, int count)
    {
        for (int i = 0; i < count; i++)
        {
            float dx = Within(-0.03f, 0.03f), dz = Within(-0.08f, 0.08f), radius = Within(0.08f, 0.12f), height = Within(0.16f, 0.24f);
            var foot = at + new Vector3(0.22f * i + dx, 0, dz);
            g.Paint = Vary(Terracotta, 0.15f);
            g.Cylinder(foot, radius, height, Toon, 8, 1.2f * radius);
            g.Paint = Vary(Leaf, 0.25f);
            var crown = new Vector3(1.5f * radius, 1.4f * radius, 1.5f * radius);
            g.Sphere(foot + new Vector3(0, 0.8f * radius + height, 0), crown, Toon, 1, 0.3f, 3 * foot.X);
            if (!Chance(0.4f)) continue;
            (g.Paint, g.Blooming) = (Any(Blooms), true);
            g.Sphere(foot + new Vector3(Within(-0.04f, 0.04f), 1.9f * radius + height, -0.6f * radius), new(0.055f), Toon, 0);
            g.Blooming = false;
        }
    }
}
