namespace Pennyway;

/// <summary>A rosette with a star beside the awning for each that the neighbourhood has given:
/// the first in the middle, then left and right in turn.</summary>
public sealed class FacadeStars : Component
{
    const int MostStars = 5;
    const float StarsApart = 0.27f;                                       // metres
    const float RosetteRadius = 0.115f;                                   // metres from its middle
    const float StarRadius = 0.085f;                                      // metres
    const float Notch = 0.45f;                                            // of a star's size
    static readonly Vector3 middle = new(0.83f, 2.94f, 0.31f);
    static readonly Color ribbon = Palette.Coral;
    static readonly Color gold = new(1, 0.8f, 0.28f);

    readonly Node[] mounts = new Node[MostStars];
    Surface white = null!;

    /// <summary>Puts the rosettes' mounts up; null without the catalogue's paint.</summary>
    public static FacadeStars? Create(Node parent, ShopCatalog catalog)
    {
        if (catalog.Paint(Color.White) is not { } paint) return null;
        var node = new Node("FacadeStars", parent) { Position = middle, Rotation = Maths.Euler(0, 180, 0) };
        var stars = new FacadeStars { white = new(paint) };
        for (var i = 0; i < MostStars; i++)
        {
            var side = i % 2 == 1 ? -(i + 1) / 2 : i / 2;
            stars.mounts[i] = new($"Star{i + 1}", node) { LocalPosition = new(side * StarsApart, 0, 0) };
        }
        node.Add(new StreetSide());
        return node.Add(stars);
    }

    public void Show(int earned)
    {
        for (var i = 0; i < Math.Min(earned, MostStars); i++) Pin(mounts[i]);
        Node.Get<StreetSide>()?.Refresh();
    }

    /// <summary>Pins up a star, 1 to 5.</summary>
    public void Reveal(int star)
    {
        var mount = mounts[Math.Clamp(star, 1, MostStars) - 1];
        Pin(mount);
        Node.Get<StreetSide>()?.Refresh();
        Juice.Grow(mount, 0.5f, 0);
    }

    void Pin(Node mount) => Geo.Shared("FacadeStarOn", mount, g =>
    {
        g.Skin = white;
        foreach (var side in Geo.Sides)
            g.Color(ribbon).Prism(-0.006f, 0,
                side * 0.01f, -0.08f, side * 0.07f, -0.08f, side * 0.1f, -0.2f, side * 0.06f, -0.18f, side * 0.03f, -0.21f);
        g.Color(ribbon).Prism(-0.016f, 0, StreakPlaque.Round(RosetteRadius));
        g.Color(ShopPaint.Teal).Prism(-0.022f, -0.01f, StreakPlaque.Round(0.84f * RosetteRadius));
        g.Glow = 0.7f;
        g.Color(gold);
        Star(g, -0.034f, -0.02f, StarRadius);
    });

    /// <summary>Builds a star of five flat rays around the origin, between two depths.</summary>
    public static void Star(Geo g, float z0, float z1, float size)
    {
        for (var ray = 0; ray < 5; ray++)
        {
            var (left, tip, right) = (Corner(2 * ray - 1, Notch * size), Corner(2 * ray, size), Corner(2 * ray + 1, Notch * size));
            g.Prism(z0, z1, 0, 0, left.X, left.Y, tip.X, tip.Y, right.X, right.Y);
        }
    }

    static Vector2 Corner(int i, float radius)
    {
        var (sin, cos) = MathF.SinCos(MathF.PI / 2 + i * MathF.PI / 5);
        return new Vector2(cos, sin) * radius;
    }
}
