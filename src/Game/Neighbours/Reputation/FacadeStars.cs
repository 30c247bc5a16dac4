namespace Pennyway;

/// Five stars on a board beside the awning; as many shine as the neighbourhood has given.
public sealed class FacadeStars : Component
{
    const int Most = 5;
    const float Apart = 0.25f;                                            // metres
    const float Ray = 0.075f;                                             // metres
    const float Notch = 0.45f;                                            // of a star's size
    static readonly Vector3 Middle = new(0.83f, 2.94f, 0.31f);
    static readonly Color lit = new(1, 0.8f, 0.28f);
    static readonly Color unlit = Color.Lerp(ShopPaint.Teal, Color.White, 0.38f);

    readonly Node[] mounts = new Node[Most];
    Surface white = null!;

    /// Null without the catalogue's paint.
    public static FacadeStars? Create(Node parent, MarketCatalog catalog)
    {
        if (catalog.Paint(Color.White) is not { } paint) return null;
        var node = new Node("FacadeStars", parent) { Position = Middle, Rotation = Maths.Euler(0, 180, 0) };
        var stars = new FacadeStars { white = new(paint) };
        Geo.Shared("FacadeStarBoard", node, g =>
        {
            g.Skin = stars.white;
            g.Color(StreetWall.LightCream).Box(default, new(Apart * Most + 0.06f, 0.235f, 0.03f), 0.012f);
            g.Color(ShopPaint.Teal).Box(new(0, 0, -0.005f), new(Apart * Most + 0.02f, 0.195f, 0.03f), 0.01f);
        });
        for (var i = 0; i < Most; i++)
        {
            float aside = Apart * (i - (Most - 1) / 2f);
            stars.mounts[i] = new($"Star{i + 1}", node) { LocalPosition = new(aside, 0, -0.02f) };
        }
        node.Add(new StreetSide());
        return node.Add(stars);
    }

    public void Show(int earned)
    {
        for (var i = 0; i < Most; i++) Paint(i, i < earned);
        Node.Get<StreetSide>()?.Refresh();
    }

    /// Star 1 to 5.
    public void Reveal(int star)
    {
        var i = Math.Clamp(star, 1, Most) - 1;
        Paint(i, on: true);
        Node.Get<StreetSide>()?.Refresh();
        Juice.Grow(mounts[i], 0.5f, 0);
    }

    void Paint(int i, bool on)
    {
        while (mounts[i].Children.Count > 0) mounts[i].Children[0].DestroyNow();
        Geo.Shared(on ? "FacadeStarOn" : "FacadeStarOff", mounts[i], g =>
        {
            g.Skin = white;
            g.Glow = on ? 0.7f : 0;
            g.Color(on ? lit : unlit);
            Star(g, on ? -0.02f : -0.004f, 0, Ray);
        });
    }

    /// Five flat rays around the origin, between two depths.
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
