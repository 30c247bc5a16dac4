using static System.MathF;
using static Pennyway.Geo;

namespace Pennyway.Content;

/// Loaves, long and flat and square, with what the baker did to their crust.
static class Loaves
{
    static readonly Color crust = Color.Hex("D99A55"), cut = Color.Hex("F6DDAE");

    public static void Enter() => Goods.Add("loaf", (g, r) =>
    {
        switch (r.Motif)
        {
            case "dots": g.Put(default, V(-58, 0, 0), flat => Flat(flat)); break;
            case "seeds": Tin(g, r); break;
            case "film": Wrapped(g, r); break;
            default: Long(g, r); break;
        }
    });

    static void Long(Geo g, Good r)
    {
        float half = r.W / 2, high = r.H / 2, deep = r.D / r.H;
        bool thin = r.W > r.H * 2.8f;
        g.Color(r.Id switch { "ciabatta" => Color.Hex("DDB07A"), "baguette" => Color.Hex("E0A55F"), _ => crust });
        g.Put(V(0, high, 0), default, loaf => loaf.Rolled([0, -half, high * 0.42f, -half * 0.95f, high * 0.84f, -half * 0.72f, high, -half * 0.3f, high, half * 0.3f, high * 0.84f,
            half * 0.72f, high * 0.42f, half * 0.95f, 0, half], 12, 1, deep));
        if (r.Motif == "flour")
        {
            g.Color("FFF6E4").Strew(V(0, high, 0), V(half * 0.9f, high, high * deep * 0.96f), 16, 0.030f, 0.016f, 0.45f);
            return;
        }
        int cuts = g.Coarse ? 2 : thin ? 5 : 3;
        for (int i = 0; i < cuts; i++)
        {
            float x = (i - (cuts - 1) / 2f) * half * 1.5f / cuts, drop = 1 - 0.10f * Pow(Abs(x / half) * 2, 2);
g.Color(cut).Put(V(x, high + high * 0.92f * drop, -high * deep * 0.36f), V(-21, thin ? 34 : 24, -x / half * 14), slash => slash.Ball(default, V(high * (thin ? 0.26f : 0.15f), high * 0.09f,
    high * deep * 0.5f), 1));
        }
        if (r.Id != "garlic_bread") return;
        g.Color("gr").Strew(V(0, high, 0), V(half * 0.85f, high * 1.04f, high * deep), 12, 0.010f, 0.007f, 0.5f);
        g.Color("FFE38A").Strew(V(0, high, 0), V(half * 0.8f, high * 1.04f, high * deep), 5, 0.018f, 0.012f, 0.6f);
    }

    /// Leans back to show its dimples.
    static void Flat(Geo g)
    {
        for (int i = 0; i < 2; i++)
        {
            float y = i * 0.022f, x = i * 0.008f;
            g.Color(i == 0 ? "D9A566" : "E6B778").Lathe(V(x, y, 0), [0.080f, 0, 0.094f, 0.010f, 0.086f, 0.022f, 0.060f, 0.025f, 0, 0.022f], 14, 1.12f, 0.78f);
        }
        g.Color("A8652C");
        if (g.Coarse) for (int i = 0; i < 8; i++) g.Put(V(0.008f + (i % 4 - 1.5f) * 0.038f, 0.0482f, (i / 4 - 0.5f) * 0.050f), V(90, 0, 0), dent => dent.Dab(0, 0, 0, 0.020f, 0.022f));
        for (int i = 0; i < 12; i++) g.Fleck(V(0.008f + (i % 4 - 1.5f) * 0.038f, 0.0478f, (i / 4 - 1) * 0.036f), Vector3.UnitY, 0.016f, 0.012f, 0.6f);
        g.Color("FFF3D6");
        for (int i = 0; i < 12; i++) g.Fleck(V(0.008f + Cos(i * 2.4f) * 0.020f * Sqrt(i + 1), 0.0482f, Sin(i * 2.4f) * 0.014f * Sqrt(i + 1)), Vector3.UnitY, 0.006f, 0.004f, i);
    }

    /// Baked in a tin: pale sides, and a crust that rose over the rim.
    static void Tin(Geo g, Good r)
    {
        float half = r.W / 2, deep = r.D / 2, high = r.H;
        bool rye = r.Main == "ch";
        g.Color(rye ? "B08558" : "D9A669").Box(0, high * 0.32f, 0, r.W * 0.94f, high * 0.64f, r.D * 0.88f, 0.012f);
        g.Color(rye ? "7D5233" : "A8672F").Put(V(0, high * 0.6f, 0), default, top => top.Rolled([0, -half, high * 0.24f, -half * 0.97f, high * 0.38f, -half * 0.8f, high * 0.4f, 0,
            high * 0.38f, half * 0.8f, high * 0.24f, half * 0.97f, 0, half], 10, 1, deep / high / 0.4f));
        g.Color(rye ? "E8CBA2" : "FBE3B4");
        for (int i = 0; i < 4; i++)                                       // cut in slices
        {
            float x = (i - 1.5f) * half * 0.38f, wide = half * 0.035f, front = -deep * 0.885f;
            g.Poly(-Vector3.UnitZ, [V(x - wide, high * 0.03f, front), V(x - wide, high * 0.6f, front), V(x + wide, high * 0.6f, front), V(x + wide, high * 0.03f, front)]);
        }
        g.Color("FFF0CC");
                for (int i = 0; i < 27; i++)
        {
            var (sin, cos) = SinCos(0.25f + i / 9 * 0.42f);
            var reach = V(0, sin, -cos);
            g.Fleck(V((i % 9 - 4 + i / 9 * 0.4f) * half * 0.19f, high * 0.6f, 0) + reach * V(1, high * 0.4f, deep) * 1.01f, reach, 0.012f, 0.007f, i * 1.7f);
        }
    }

    /// Sliced and packed: the bag is gathered at one end.
    static void Wrapped(Geo g, Good r)
    {
        float half = r.W / 2, deep = r.D / 2, high = r.H;
        g.Color("E9B878").Box(-half * 0.08f, high * 0.46f, 0, r.W * 0.8f, high * 0.9f, r.D * 0.92f, 0.022f);
        g.Color(r.Second).Box(-half * 0.12f, high * 0.46f, 0, r.W * 0.42f, high * 0.92f, r.D * 0.945f, 0.023f);
        g.Color("FFFDF7").Spot(-half * 0.12f, high * 0.46f, -deep * 0.95f, high * 0.3f, high * 0.3f, 12);
        g.Color("am").Spot(-half * 0.12f, high * 0.44f, -deep * 0.953f, high * 0.2f, high * 0.13f, 9);
        g.Color("F6E3C2").Put(V(half * 0.72f, high * 0.46f, 0), default, end => end.Rolled([high * 0.42f, 0, 0.012f, half * 0.16f, 0.010f, half * 0.2f, 0.024f, half * 0.32f], 8));
        g.Color("rd").Put(V(half * 0.72f, high * 0.46f, 0), default, end => end.Rolled([0.014f, half * 0.15f, 0.014f, half * 0.21f], 6));
    }
}
