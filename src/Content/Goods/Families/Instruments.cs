/*
 * Builds four small instruments at fixed coordinates for the "music" family, with paints from the
 * good. Enter wraps the builder that Goods.Kind picks in one Put, which tips the xylophone back by
 * 40 degrees to show its bars and leaves the others as they are. Strings, key lines and notes are
 * flat shapes set slightly in front of the solid behind them, so moving a solid means moving them
 * too.
 */
namespace Pennyway.Content;

/// <summary>Models of small instruments for small hands.</summary>
static class Instruments
{
    static readonly Dictionary<string, Action<Geo, Good>> kinds = new()
    {
        ["drum"] = Drum, ["xylophone"] = Xylophone, ["guitar"] = Guitar, ["piano"] = Piano,
    };

    public static void Enter() => Goods.Add("music",
        (g, good) => g.Put(default, V(good.Motif == "xylophone" ? -40 : 0, 0, 0), music => Goods.Kind(kinds, good)(music, good)));

    static void Drum(Geo g, Good good)
    {
        const int laces = 8;
        g.Color(good.Main).Lathe([0.076f, 0.014f, 0.076f, 0.106f], 14);
        g.Color(good.Second).Lathe([0.08f, 0, 0.082f, 0.002f, 0.082f, 0.018f, 0.076f, 0.02f], 14);
        g.Lathe([0.076f, 0.1f, 0.082f, 0.102f, 0.082f, 0.118f, 0.076f, 0.12f], 14);
        g.Color("FFF6E4").Top(0, 0.119f, 0, 0.077f, 0.077f, 14);
        g.Color("wh");
        // The laces zigzag: down from angle a to b, half a step on, then up to the next a. For i =
        // 0 that is 0, 22.5 and 45 degrees. The ends, at heights 0.102 and 0.018, hide inside the
        // two hoops.
        for (int i = 0; i < laces; i++)
        {
            float a = i * 2 * PI / laces, b = a + PI / laces;
            g.Tube(V(Cos(a), 0, Sin(a)) * 0.079f + V(0, 0.102f, 0), V(Cos(b), 0, Sin(b)) * 0.079f + V(0, 0.018f, 0), 0.0025f, 3);
            g.Tube(V(Cos(b), 0, Sin(b)) * 0.079f + V(0, 0.018f, 0),
                V(Cos(a + 2 * PI / laces), 0, Sin(a + 2 * PI / laces)) * 0.079f + V(0, 0.102f, 0), 0.0025f, 3);
        }
        foreach (float side in Sides)
        {
            g.Color("ta").Tube(V(side * 0.05f, 0.124f, 0.03f), V(side * -0.03f, 0.128f, -0.046f), 0.0045f, 4);
            g.Color("rd").Egg(side * -0.032f, 0.13f, -0.048f, 0.01f, 0.01f, 0.01f, 0);
        }
    }

    static void Xylophone(Geo g, Good good)
    {
        string[] bars = ["rd", "or", "ye", "li", "gr", "sk", "bl", "pu"];
        foreach (float side in Sides)
            g.Color("ta").Box(V(0, 0.012f, side * 0.034f), V(0.23f, 0.022f, 0.012f), 0.003f, Maths.Euler(0, side * 5, 0));
        // Runs once per entry of bars, so both counts must change together. The depth falls from
        // 0.14 to 0.07, and the pitch of 0.0285 leaves gaps of 0.0055 between bars.
        for (int i = 0; i < 8; i++)
        {
            float depth = 0.14f - i * 0.01f;
            g.Color(bars[i]).Box((i - 3.5f) * 0.0285f, 0.029f, 0, 0.023f, 0.012f, depth);
            g.Color("wh").Fleck(V((i - 3.5f) * 0.0285f, 0.0356f, -depth * 0.36f), Up, 0.006f, 0.006f);
        }
        g.Color(good.Main).Tube(V(-0.06f, 0.042f, -0.03f), V(0.06f, 0.044f, 0.03f), 0.004f, 4);
        g.Color(good.Second).Egg(-0.064f, 0.043f, -0.032f, 0.012f, 0.011f, 0.012f, 1);
    }

    static void Guitar(Geo g, Good good)
    {
        g.Put(default, V(0, 0, -5), guitar =>
        {
            guitar.Color(good.Main);
            Body(guitar, 0.04f, 0.045f, -0.016f, 0.016f);
            Body(guitar, 0.094f, 0.034f, -0.016f, 0.016f);
            guitar.Color("8C5A3C").Spot(0, 0.072f, -0.0168f, 0.015f, 0.015f, 10);
            guitar.Color(good.Second).Box(0, 0.026f, -0.018f, 0.03f, 0.008f, 0.006f);
            guitar.Box(0, 0.152f, -0.014f, 0.014f, 0.11f, 0.012f, 0.002f);
            guitar.Color("rd").Box(0, 0.216f, -0.012f, 0.024f, 0.03f, 0.01f, 0.004f);
            guitar.Color("wh");
            foreach (float x in Row(3, 0.004f))
            {
                // This z clears both the bridge, whose front is at -0.021, and the neck, at -0.02.
                float left = x - 0.0007f, right = x + 0.0007f, z = -0.0212f;
                guitar.Upright(z, [left, 0.028f, right, 0.028f, right, 0.206f, left, 0.206f]);
            }
            foreach (float side in Sides) for (int i = 0; i < 2; i++)
                guitar.Color("gd").Egg(side * 0.015f, 0.21f + i * 0.012f, -0.012f, 0.004f, 0.004f, 0.004f, 0);
        });

        // Writes x and y in turn for the 14 corners of an oval squashed to 0.9 of its height, then
        // extrudes it from front to back. The two calls overlap at heights of about 0.064 to
        // 0.079, which joins them at the waist.
        static void Body(Geo g, float y, float radius, float front, float back)
        {
            int corners = 14;
            Span<float> outline = stackalloc float[corners * 2];
            for (int i = 0; i < corners; i++)
                (outline[i * 2], outline[i * 2 + 1]) = (Cos(i * 2 * PI / corners) * radius, y + Sin(i * 2 * PI / corners) * radius * 0.9f);
            g.Prism(front, back, outline);
        }
    }

    static void Piano(Geo g, Good good)
    {
        g.Color(good.Main).Box(0, 0.072f, 0.036f, 0.22f, 0.144f, 0.08f, 0.008f);
        g.Box(0, 0.048f, -0.034f, 0.22f, 0.026f, 0.08f, 0.004f);
        foreach (float side in Sides)
        {
            g.Box(side * 0.104f, 0.02f, -0.062f, 0.014f, 0.04f, 0.014f, 0.003f);
            g.Box(side * 0.106f, 0.066f, -0.036f, 0.01f, 0.02f, 0.074f, 0.002f);
        }
        g.Color(good.Second).Box(0, 0.064f, -0.04f, 0.2f, 0.01f, 0.066f);
        g.Color("in");
        for (int i = 0; i < 9; i++)
        {
            // Nine lines divide the slab into ten keys; y lies just above the slab's top at 0.069.
            float x = (i - 4) * 0.0205f, left = x - 0.0008f, right = x + 0.0008f, y = 0.0694f;
            g.Lying(y, [left, -0.073f, right, -0.073f, right, -0.008f, left, -0.008f]);
            if (i % 7 is not 2 and not 6) g.Box(x, 0.073f, -0.026f, 0.01f, 0.008f, 0.038f);
        }
        g.Color("wh").Box(0, 0.118f, -0.01f, 0.08f, 0.044f, 0.006f, 0.002f);
        g.Color("in");
        for (int i = 0; i < 4; i++) g.Fleck(V((i - 1.5f) * 0.016f, 0.112f + i % 2 * 0.01f, -0.0136f), Ahead, 0.006f, 0.005f);
    }
}
