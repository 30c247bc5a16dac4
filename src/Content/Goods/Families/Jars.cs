/*
 * Builds jars by turning profiles, pairs of radius and height, around the upright axis. Most
 * profiles are fractions that Lathe scales by the good's radius and height, so one shape fits many
 * sizes. The builder hands "storage_jar" to Storage, draws a simpler version when Geo is coarse,
 * and otherwise the full one, with extra steps for some ids.
 */
namespace Pennyway.Content;

/// <summary>Models of jars: glass with something good inside; jam wears a little cloth.</summary>
static class Jars
{
    // Where it isn't the second colour.
    static readonly Dictionary<string, string> lids = new()
    {
        ["coffee"] = "ch", ["jam"] = "rd", ["honey"] = "gd", ["peanut_butter"] = "bl", ["hazelnut_spread"] = "wh",
        ["olives"] = "dg", ["akide"] = "rd", ["tahini"] = "br", ["pekmez"] = "gd",
        ["pepper_paste"] = "gd", ["chili_flakes"] = "in", ["pickles"] = "gr", ["cinnamon"] = "in",
    };

    public static void Enter() => Goods.Add("jar", (g, good) =>
    {
        float radius = good.W / 2, height = good.H;
        string lid = lids.GetValueOrDefault(good.Id, good.Second);
        if (good.Id == "storage_jar")
        {
            Storage(g, good);
            return;
        }
        if (g.Coarse)
        {
            g.Color(good.Main).Lathe(radius, height, [1, 0, 1, 0.8f], 6, good.Label, 0);
            if (good.Id == "jam")
            {
                g.Color(lid).Lathe(radius, height, [1.12f, 0.76f, 0.8f, 0.86f, 0.86f, 1, 0, 1], 6);
                g.Color("wh").Lathe(radius, height, [0.92f, 0.82f, 0.92f, 0.88f], 6);
                return;
            }
            g.Color(lid).Lathe(radius, height, [0.92f, 0.8f, 0.92f, 1, 0, 1], 6);
            return;
        }
        g.Color(good.Main).Lathe(radius, height, [0.86f, 0, 1, 0.06f, 1, 0.74f, 0.8f, 0.82f], 12, good.Label, 1);
        g.Color(lid);
        // This knob adds to the ordinary lid drawn at the end and reaches 1.1 times the height.
        // Jam returns early with a cover of its own.
        if (good.Id == "akide") g.Lathe(V(0, height * 0.98f, 0), radius, height, [0.16f, 0, 0.24f, 0.06f, 0, 0.12f], 8);
        if (good.Id == "jam")
        {
            g.Lathe(radius, height, [1.12f, 0.75f, 0.84f, 0.85f, 0.9f, 0.95f, 0.74f, 1, 0, 1], 12);
            // At 0.83 of the height the cloth has narrowed to about 0.896, so the band at 0.9 just
            // clears it.
            g.Color("wh").Lathe(radius, height, [0.9f, 0.83f, 0.9f, 0.875f], 12);
            g.Dots(radius * 0.9f, height * 0.925f, 7, 24.064f, radius * 0.18f, radius * 0.18f);
            return;
        }
        g.Lathe(radius, height, [0.8f, 0.8f, 0.9f, 0.82f, 0.9f, 0.97f, 0.84f, 1, 0, 1], 10);
    });

    static void Storage(Geo g, Good good)
    {
        float radius = good.W / 2, height = good.H;
        g.Color("F6E9CF").Lathe(radius, height, [0.9f, 0, 0.95f, 0.03f, 0.95f, 0.62f], 12);
        g.Color(good.Main).Lathe(radius, height, [0.95f, 0.62f, 1, 0.66f, 1, 0.8f, 0.86f, 0.86f], 12);
        if (!g.Coarse)
            for (int i = 0; i < 9; i++)
            {
                // Angles run from -2.6 to -0.52, centred close to -π/2, the front; i % 3 gives
                // rows at 0.14, 0.3 and 0.46 of the height.
                float around = -2.6f + i * 0.26f;
                g.Color(i % 2 == 0 ? "C4553F" : "D98A3A");
                g.Fleck(V(Cos(around), 0, Sin(around)) * radius * 0.97f + V(0, height * (0.14f + i % 3 * 0.16f), 0),
                    V(Cos(around), 0, Sin(around)), 0.026f, 0.038f, i);
            }
        g.Color(good.Second).Lathe(radius, height, [0.9f, 0.85f, 0.94f, 0.87f, 0.94f, 0.94f, 0, 0.95f], 12);
        // No scale is passed here, so the radii are absolute and the heights are multiplied by
        // hand.
        g.Lathe(V(0, height * 0.94f, 0), [0.014f, 0, 0.018f, height * 0.05f, 0, height * 0.06f], 8);
    }
}
