using static Pennyway.Geo;

namespace Pennyway.Content;

/// Ten eggs in grey cardboard.
static class EggCartons
{
    public static void Enter() => Goods.Add("eggs", (g, r) =>
    {
        float wide = r.W / 2, deep = r.D / 2, high = r.H;
        g.Color("C3B9A6").Box(0, high * 0.28f, 0, r.W, high * 0.56f, r.D, 0.01f);
        g.Picture(0, high * 0.28f, -deep - 0.0006f, r.W * 0.9f, high * 0.5f, r.Label);
        for (int i = 0; i < 10; i++)
            g.Color(i % 4 == 1 ? "F6E7D0" : i % 3 == 0 ? "D9A67C" : "E9C7A2").Lathe(V((i % 5 - 2) * wide * 0.385f, high * 0.52f, (i / 5 - 0.5f) * deep * 0.94f), [0.019f, 0, 0.0175f,
                high * 0.2f, 0.009f, high * 0.4f, 0, high * 0.45f], g.Coarse ? 3 : 6);
    });
}
