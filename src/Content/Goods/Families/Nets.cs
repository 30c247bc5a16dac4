using static System.MathF;
using static Pennyway.Geo;

namespace Pennyway.Content;

/// A knotted net full of round things, with a tag on it.
static class Nets
{
    public static void Enter() => Goods.Add("net", (g, r) =>
    {
        float wide = r.W / 2, deep = r.D / 2, high = r.H;
        string[] paints = r.Id switch { "marbles" => ["sk", "rd", "ye", "gr", "la", "bl", "or"], "choco_coins" => ["gd", "ye", "E7B84A"], _ => ["C9985E", "D6A56A", "BD8B52"] };
        int count = g.Coarse ? 3 : 7;
        float size = r.Id == "marbles" ? 0.42f : 0.48f;
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = SinCos(i * 2 * PI / (count - 1) - PI / 2);
            float out_ = i == count - 1 ? 0 : 0.5f;
            var at = V(cos * wide * out_, high * (i == count - 1 ? 0.5f : 0.24f + i % 2 * 0.07f), sin * deep * out_);
            var radii = r.Id == "choco_coins" ? V(wide * size, high * 0.2f, deep * 0.36f) : V(wide * size, high * 0.24f, deep * size);
            g.Color(paints[i % paints.Length]).Ball(at, radii, 1);
        }
        string net = r.Id == "potatoes" ? "rd" : r.Id == "marbles" ? "bl" : "rd";
        g.Color(net).Lathe(V(0, high * 0.62f, 0), [wide * 0.56f, 0, wide * 0.14f, high * 0.2f, wide * 0.1f, high * 0.24f, wide * 0.3f, high * 0.38f], 8, 1, deep / wide);
        g.Color("wh").Box(V(0, high * 0.4f, -deep * 0.98f), V(wide * 0.9f, high * 0.34f, 0.004f));
        g.Picture(0, high * 0.4f, -deep * 0.98f - 0.003f, wide * 0.84f, high * 0.31f, r.Label);
    });
}
