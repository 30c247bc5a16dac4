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
            "choco_coins" => (["gd", "ye", "E7B84A"], "rd"),
            _ => (["C9985E", "D6A56A", "BD8B52"], "rd"),
        };
        int count = g.Coarse ? 4 : 6;
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = SinCos(i * 2 * PI / (count - 1) - PI / 2);
            bool top = i == count - 1;
            float reach = top ? 0 : 0.52f, size = r.Id == "potatoes" ? 0.5f : 0.44f;
            g.Color(paints[i % paints.Length]).Ball(V(cos * wide * reach, high * (top ? 0.5f : 0.2f + i % 2 * 0.08f), sin * deep * reach), V(wide * size, high * 0.2f, deep * size), 1, 0,
                Maths.Euler(0, 0, i * 21));
        }
        g.Color(net);
        for (int i = 0; i < (g.Coarse ? 0 : 6); i++)
        {
            var (sin, cos) = SinCos(i * PI / 3 + PI / 6);
            Vector3 At(float reach, float up) => V(cos * wide * reach, high * up, sin * deep * reach);
            g.Path(0.0022f, 3, At(0.7f, 0.03f), At(1.02f, 0.24f), At(0.72f, 0.56f), At(0.12f, 0.76f));
        }
        g.Lathe(V(0, high * 0.74f, 0), [wide * 0.18f, 0, wide * 0.1f, high * 0.05f, wide * 0.34f, high * 0.26f], 8);
        g.Color("wh").Box(V(0, high * 0.68f, -deep * 0.62f), V(wide * 0.94f, high * 0.24f, 0.004f));
        g.Picture(0, high * 0.68f, -deep * 0.62f - 0.003f, wide * 0.9f, high * 0.22f, r.Label);
    });
}
