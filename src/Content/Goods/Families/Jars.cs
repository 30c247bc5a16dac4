using static Pennyway.Geo;

namespace Pennyway.Content;

/// Glass with something good inside; jam wears a little cloth.
static class Jars
{
    static readonly Dictionary<string, string> lids = new()
    {
        ["coffee"] = "ch", ["jam"] = "rd", ["honey"] = "gd", ["peanut_butter"] = "bl", ["hazelnut_spread"] = "wh", ["olives"] = "dg", ["akide"] = "rd", ["tahini"] = "br", ["pekmez"] = "gd",
        ["pepper_paste"] = "gd", ["chili_flakes"] = "in", ["pickles"] = "gr", ["cinnamon"] = "in",
    };

    public static void Enter() => Goods.Add("jar", (g, r) =>
    {
        float radius = r.W / 2, high = r.H;
        if (r.Id == "storage_jar")
        {
            Storage(g, r);
            return;
        }
        if (g.Coarse)
        {
            g.Color(r.Main).Lathe(default, [radius, 0, radius, high * 0.8f], 6, 1, 1, r.Label, 0);
            if (r.Id == "jam")
            {
                g.Color(lids[r.Id]).Lathe(default, [radius * 1.12f, high * 0.76f, radius * 0.8f, high * 0.86f, radius * 0.86f, high, 0, high], 6);
                g.Color("wh").Lathe(default, [radius * 0.92f, high * 0.82f, radius * 0.92f, high * 0.88f], 6);
                return;
            }
            g.Color(lids[r.Id]).Lathe(default, [radius * 0.92f, high * 0.8f, radius * 0.92f, high, 0, high], 6);
            return;
        }
        g.Color(r.Main).Lathe(default, [radius * 0.86f, 0, radius, high * 0.06f, radius, high * 0.74f, radius * 0.8f, high * 0.82f], 12, 1, 1, r.Label, 1);
        g.Color(lids[r.Id]);
        if (r.Id == "akide") g.Lathe(V(0, high * 0.98f, 0), [radius * 0.16f, 0, radius * 0.24f, high * 0.06f, 0, high * 0.12f], 8);
        if (r.Id == "jam")
        {
            g.Lathe(default, [radius * 1.12f, high * 0.75f, radius * 0.84f, high * 0.85f, radius * 0.9f, high * 0.95f, radius * 0.74f, high, 0, high], 12);
            g.Color("wh").Lathe(default, [radius * 0.9f, high * 0.83f, radius * 0.9f, high * 0.875f], 12);
            for (int i = -3; i <= 3; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 0.42f);
                g.Fleck(V(sin * radius * 0.9f, high * 0.925f, -cos * radius * 0.9f), V(sin, 0, -cos), radius * 0.18f, radius * 0.18f);
            }
            return;
        }
        g.Lathe(default, [radius * 0.8f, high * 0.8f, radius * 0.9f, high * 0.82f, radius * 0.9f, high * 0.97f, radius * 0.84f, high, 0, high], 10);
    });

    static void Storage(Geo g, Good r)
    {
        float radius = r.W / 2, high = r.H;
        g.Color("F6E9CF").Lathe(default, [radius * 0.9f, 0, radius * 0.95f, high * 0.03f, radius * 0.95f, high * 0.62f], 12);
        g.Color(r.Main).Lathe(default, [radius * 0.95f, high * 0.62f, radius, high * 0.66f, radius, high * 0.8f, radius * 0.86f, high * 0.86f], 12);
        if (!g.Coarse)
            for (int i = 0; i < 9; i++)
            {
                float around = -2.6f + i * 0.26f;
                g.Color(i % 2 == 0 ? "C4553F" : "D98A3A").Fleck(V(MathF.Cos(around), 0, MathF.Sin(around)) * radius * 0.97f + V(0, high * (0.14f + i % 3 * 0.16f), 0), V(MathF.Cos(around), 0,
                    MathF.Sin(around)), 0.026f, 0.038f, i);
            }
        g.Color(r.Second).Lathe(default, [radius * 0.9f, high * 0.85f, radius * 0.94f, high * 0.87f, radius * 0.94f, high * 0.94f, 0, high * 0.95f], 12);
        g.Lathe(V(0, high * 0.94f, 0), [0.014f, 0, 0.018f, high * 0.05f, 0, high * 0.06f], 8);
    }
}
