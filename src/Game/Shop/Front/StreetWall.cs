using static System.MathF;
using static Pennyway.ShopPaint;

namespace Pennyway;

/// <summary>Builds any stretch of the shop's long street wall: the room's side with its transom windows,
/// the boards and planters outside, the storey above.
/// Piers and bays are counted along the whole street, so stretches built apart meet.</summary>
public static partial class StreetWall
{
    /// <summary>Metres from pier to pier.</summary>
    public const float BayWidth = 1.8f;
    public const float LampEvery = 2.7f;                                  // metres
    const float Lap = 0.05f;                                              // runs overlap, so that their bevelled ends vanish in each other
    const float TransomBottom = ShopStyle.TransomBottom;
    const float TransomTop = ShopStyle.TransomTop;
    const float BandTop = 3.62f;

    internal static readonly Color Band = new(0.97f, 0.95f, 0.91f);
    internal static readonly Color LightCream = Color.Lerp(Cream, Color.White, 0.55f);
    internal static readonly Color Leaf = new(0.47f, 0.7f, 0.42f);
    static readonly Vector3 sunwards = new(0, 0.6f, 1);
    static readonly Color[] petals = [new(1, 0.58f, 0.62f), new(1, 0.84f, 0.38f), new(0.84f, 0.68f, 1), Color.White];

    /// <summary>The left edges of the piers between the transom windows.</summary>
    public static IEnumerable<float> Piers(float a, float b)
    {
        for (float pier = Ceiling((a + 0.2f) / BayWidth - 0.001f) * BayWidth - 0.2f; pier < b - 0.1f; pier += BayWidth) yield return pier;
    }

    public static IEnumerable<float> Lamps(float a, float b)
    {
        for (float x = Ceiling((a - 0.7f) / LampEvery - 0.001f) * LampEvery + 0.7f; x < b; x += LampEvery) yield return x;
    }

    /// <summary>Builds the wall as the room sees it, up to its crown.</summary>
    public static void Inside(Geo g, Surface glass, float a, float b)
    {
        float middle = (a + b) / 2, width = b - a;
        g.Color(Cream).Box(middle, 1.15f, 0.05f, width, 2.3f, 0.1f);
        float openFrom = a;                                               // where the next window may begin
        foreach (float pier in Piers(a, b))
        {
            Window(g, glass, openFrom, pier);
            g.Color(Cream).Box(pier + 0.1f, 2.56f, 0.05f, 0.2f, 0.52f, 0.1f);
            openFrom = pier + 0.2f;
        }
        Window(g, glass, openFrom, b);
    }

    /// <summary>Builds all that runs on above the windows, also over the glazed front.</summary>
    public static void Crown(Geo g, float a, float b)
    {
        float middle = (a + b) / 2, width = b - a;
        g.Color(Cream).Box(middle, 2.91f, 0.05f, width, 0.18f, 0.1f);
        g.Color(Color.Lerp(Cream, Color.White, 0.45f)).Box(middle, 2.95f, -0.02f, width + Lap, 0.1f, 0.12f, 0.02f);
        g.Box(middle, 2.84f, -0.03f, width + Lap, 0.05f, 0.08f, 0.012f);
        g.Color(Band).Box(middle, (BandTop + 3) / 2, 0.05f, width, BandTop - 3, 0.1f);
        g.Color(Color.Lerp(Cream, Color.White, 0.4f)).Box(middle, 3.455f, -3.2f, width, 0.03f, 6.6f);

        const float ceiling = 3.438f, front = -6.5f, back = 0.1f;
        // The ceiling takes some of the wall's light: on a high screen much of it shows.
        var soft = Vector3.Normalize(new(0, -0.15f, -1));
        g.Color("FFE8C6").Poly(-Vector3.UnitY,
            [new(a, ceiling, front), new(b, ceiling, front), new(b, ceiling, back), new(a, ceiling, back)], [soft, soft, soft, soft]);
    }

    static void Window(Geo g, Surface glass, float a, float b)
    {
        const float middle = (TransomBottom + TransomTop) / 2;
        if (b - a >= 0.3f) Frame(g, glass, a, b, TransomBottom, TransomTop, 2, Teal);
        else if (b - a > 0.001f) g.Color(Cream).Box((a + b) / 2, middle, 0.05f, b - a, TransomTop - TransomBottom, 0.1f);
    }

    /// <summary>A pane in its frame, with `lights` fields side by side.</summary>
    public static void Frame(Geo g, Surface glass, float a, float b, float y0, float y1, int lights, Color paint)
    {
        float middle = (a + b) / 2, high = (y0 + y1) / 2;
        g.Paint = Color.White;
        g.Poly([new(a, y0, 0.05f), new(b, y0, 0.05f), new(b, y1, 0.05f), new(a, y1, 0.05f)], glass, -Vector3.UnitZ);
        g.Paint = paint;
        g.Box(middle, y0 + 0.03f, 0.03f, b - a, 0.06f, 0.1f, 0.012f);
        g.Box(middle, y1 - 0.03f, 0.03f, b - a, 0.06f, 0.1f, 0.012f);
        g.Box(a + 0.03f, high, 0.03f, 0.06f, y1 - y0, 0.1f, 0.012f);
        g.Box(b - 0.03f, high, 0.03f, 0.06f, y1 - y0, 0.1f, 0.012f);
        for (int i = 1; i < lights; i++) g.Box(a + (b - a) * i / lights, high, 0.035f, 0.04f, y1 - y0, 0.06f, 0.01f);
    }

    /// <summary>Cord, shade and light disc of a ceiling lamp.</summary>
    public static void Lamp(Geo g, float x)
    {
        g.Color(new Color(0.4f, 0.36f, 0.4f)).Tube(new(x, 2.62f, -1.5f), new(x, 3.44f, -1.5f), 0.008f, 6);
        g.Glow = 0.1f;
        g.Color(new Color(0.99f, 0.76f, 0.52f)).Lathe(new(x, 2.4f, -1.5f), [0.2f, 0, 0.17f, 0.06f, 0.06f, 0.235f, 0, 0.24f], 16);
        g.Glow = 1.2f;
        g.Color(new Color(1, 0.97f, 0.88f)).Lathe(new(x, 2.41f, -1.5f), [0, 0, 0.18f, 0], 16);
        g.Glow = 0;
    }

    /// <summary>The classic wainscot: mint boards between a coral rail and skirting.</summary>
    public static void Wainscot(Geo g, float a, float b)
    {
        float middle = (a + b) / 2, width = b - a;
        g.Color(Mint).Box(middle, 0.5f, -LayerDepth.Wainscot / 2, width + Lap, 1, LayerDepth.Wainscot, 0.005f);
        g.Color(Color.Lerp(Mint, Color.White, 0.25f));
        for (float x = Ceiling((a + 0.12f) / 0.16f - 0.001f) * 0.16f - 0.12f; x < b - 0.04f; x += 0.16f)
            g.Poly(-Vector3.UnitZ, Sheet(x - 0.009f, x + 0.009f, 0.09f, 0.95f, 0.023f));
        g.Color(Coral).Box(middle, 1.02f, -0.013f, width + Lap, 0.06f, 0.026f, 0.008f);
        g.Box(middle, 0.06f, -0.012f, width + Lap, 0.12f, 0.024f, 0.008f);
        Border(g, a, b);
    }

    /// <summary>A painted row of eight-pointed stars over the rail.
    /// `lightFrom`: where its light comes from, if not from where it looks.</summary>
    public static void Border(Geo g, float a, float b, Vector3? lightFrom = null)
    {
        const float low = 1.055f, high = 1.195f, middle = (low + high) / 2, every = 0.27f;
        const float star = 0.047f, slanted = star * 1.414f;
        const float line = 0.0135f;                                       // metres before the wall
        const float square = 0.0145f;
        const float diamond = 0.0155f;
        var side = lightFrom ?? -Vector3.UnitZ;
        Vector3[] light = [side, side, side, side];
        g.Color(new Color(0.99f, 0.82f, 0.55f)).Poly(-Vector3.UnitZ, Sheet(a, b, low, high, LayerDepth.Border), light);
        g.Color(Teal).Poly(-Vector3.UnitZ, Sheet(a, b, high, high + 0.016f, line), light);
        for (int i = (int)Ceiling(a / every); i * every < b; i++)
        {
            float x = i * every;
            g.Color((i & 1) == 0 ? Coral : Teal);
            g.Poly(-Vector3.UnitZ, Sheet(x - star, x + star, middle - star, middle + star, square), light);
            Vector3 left = new(x - slanted, middle, -diamond), right = new(x + slanted, middle, -diamond);
            g.Poly(-Vector3.UnitZ, [left, new(x, middle - slanted, -diamond), right, new(x, middle + slanted, -diamond)], light);
        }
    }

    // Painted on the wall, so far before it.
    static Vector3[] Sheet(float left, float right, float low, float high, float before) =>
        [new(left, low, -before), new(right, low, -before), new(right, high, -before), new(left, high, -before)];
}
