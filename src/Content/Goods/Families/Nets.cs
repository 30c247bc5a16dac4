using static System.MathF;
using static Pennyway.Geo;

namespace Pennyway.Content;

/// Nets and sacks full of round things.
static class Nets
{
    static readonly string[] marbles = ["sk", "rd", "ye", "gr", "la", "bl", "or"];

    public static void Enter() => Goods.Add("net", (g, r) =>
    {
        switch (r.Id)
        {
            case "potatoes": Potatoes(g, r); break;
            case "choco_coins": Coins(g, r); break;
            default: Marbles(g, r); break;
        }
    });

    static void Marbles(Geo g, Good r)
    {
        float wide = r.W / 2, deep = r.D / 2, high = r.H;
        int count = g.Coarse ? 4 : 6;
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = SinCos(i * 2 * PI / (count - 1) - PI / 2);
            bool top = i == count - 1;
            float reach = top ? 0 : 0.52f, size = 0.44f;
            g.Color(marbles[i % marbles.Length]).Ball(V(cos * wide * reach, high * (top ? 0.56f : 0.24f + i % 2 * 0.08f), sin * deep * reach), V(wide * size, high * 0.24f, deep * size), 1, 0,
                Maths.Euler(0, 0, i * 21));
        }
        g.Color("wh");
        for (int i = 0; i < (g.Coarse ? 0 : 6); i++)
        {
            var (sin, cos) = SinCos(i * PI / 3 + PI / 6);
            Vector3 At(float reach, float up) => V(cos * wide * reach, high * up, sin * deep * reach);
            g.Path(0.0022f, 3, At(0.7f, 0.03f), At(1.02f, 0.24f), At(0.72f, 0.56f), At(0.12f, 0.76f));
        }
        g.Lathe(V(0, high * 0.74f, 0), [wide * 0.18f, 0, wide * 0.1f, high * 0.05f, wide * 0.3f, high * 0.18f], 8);
        if (g.Coarse) return;

        g.Color("wh").Box(V(0, high * 0.68f, -deep * 0.62f), V(wide * 0.94f, high * 0.24f, 0.004f));
        g.Picture(0, high * 0.68f, -deep * 0.62f - 0.003f, wide * 0.9f, high * 0.22f, r.Label);
    }

    /// Its front shows the coins.
    static void Coins(Geo g, Good r)
    {
        float wide = r.W / 2, deep = r.D / 2, high = r.H;
        g.Color("C2303C").Loft(default, [0, wide * 0.86f, deep * 0.8f, high * 0.1f, wide, deep, high * 0.5f, wide * 0.96f, deep * 0.9f, high * 0.7f, wide * 0.5f, deep * 0.6f, high * 0.79f, wide * 0.2f,
            deep * 0.3f, high, wide * 0.62f, deep * 0.3f], 2.6f, 12, r.Label);
        if (!g.Coarse) g.Color("gd").Box(0, high * 0.79f, 0, wide * 0.5f, high * 0.05f, deep * 0.8f);
    }

    /// An open sack, heaped.
    static void Potatoes(Geo g, Good r)
    {
        float wide = r.W / 2, high = r.H, deep = r.D / r.W;
        g.Color("F1DDB6").Lathe(default, [wide * 0.8f, 0, wide * 0.96f, high * 0.16f, wide * 0.92f, high * 0.56f], 10, 1, deep);
        g.Color("D8B886").Lathe(default, [wide * 0.92f, high * 0.55f, wide, high * 0.61f, wide * 0.9f, high * 0.66f, 0, high * 0.63f], 10, 1, deep);
        foreach (var (x, y, z, turn, paint) in new[] { (-0.44f, 0.72f, -0.36f, 14f, "B58C50"), (0.42f, 0.74f, -0.34f, -18f, "C79F62"), (0.02f, 0.88f, -0.06f, 8f, "DAB67C") })
            g.Put(V(x * wide, y * high, z * wide * deep), V(0, turn, turn), one =>
            {
                one.Color(paint).Rolled([0, -wide * 0.5f, wide * 0.2f, -wide * 0.44f, wide * 0.32f, -wide * 0.24f, wide * 0.35f, 0, wide * 0.31f, wide * 0.24f, wide * 0.17f, wide * 0.4f, 0, wide * 0.45f], 7);
                one.Color("6B3F1A").Fleck(V(-wide * 0.16f, wide * 0.1f, -wide * 0.345f), V(-0.1f, 0.2f, -1), wide * 0.16f, wide * 0.1f);
                one.Fleck(V(wide * 0.14f, -wide * 0.06f, -wide * 0.35f), -Vector3.UnitZ, wide * 0.14f, wide * 0.09f);
            });
    }
}
