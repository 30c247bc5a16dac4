using static System.MathF;
using static Pennyway.Geo;

namespace Pennyway.Content;

/// A knotted net full of round things, with a tag at its neck.
static class Nets
{
    public static void Enter() => Goods.Add("net", (g, r) =>
    {
        float wide = r.W / 2, deep = r.D / 2, high = r.H;
        var (paints, net) = r.Id switch
        {
            "marbles" => (new[] { "sk", "rd", "ye", "gr", "la", "bl", "or" }, "wh"),
            _ => (["C08A4C", "DBAA6C", "A87640"], "gr"),
        };
        if (r.Id == "choco_coins")
        {
            Coins(g, r);
            return;
        }
        int count = g.Coarse ? 4 : 6;
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = SinCos(i * 2 * PI / (count - 1) - PI / 2);
            bool top = i == count - 1;
            float reach = top ? 0 : 0.52f, size = r.Id == "potatoes" ? 0.56f : 0.44f;
            g.Color(paints[i % paints.Length]).Ball(V(cos * wide * reach, high * (top ? 0.56f : 0.24f + i % 2 * 0.08f), sin * deep * reach), V(wide * size, high * 0.24f, deep * size), 1, 0,
                Maths.Euler(0, 0, i * 21));
        }
        g.Color(net);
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
    });

    /// Gold coins that look to the front, in a bag of red net.
    static void Coins(Geo g, Good r)
    {
        float wide = r.W / 2, high = r.H, coin = wide * 0.5f;
        g.Color("C93A48").Lathe(default, [wide * 0.8f, 0, wide, high * 0.2f, wide * 0.86f, high * 0.56f, wide * 0.2f, high * 0.74f, wide * 0.16f, high * 0.8f, wide * 0.46f, high], 8, 1, 0.38f);
        float front = -wide * 0.4f;
        foreach (var (x, y, ahead) in new[] { (0f, 0.5f, 0f), (-0.46f, 0.24f, 0.006f), (0.46f, 0.24f, 0.009f) })
        {
            g.Color("D9921E").Spot(x * wide, y * high, front - ahead, coin, coin, 12);
            if (!g.Coarse) g.Color("FFD84A").Spot(x * wide, y * high, front - ahead - 0.001f, coin * 0.82f, coin * 0.82f, 12);
            g.Color(g.Coarse ? "FFD84A" : "D9921E").Spot(x * wide, y * high, front - ahead - 0.002f, coin * (g.Coarse ? 0.8f : 0.4f), coin * (g.Coarse ? 0.8f : 0.4f), 5);
        }
    }
}
