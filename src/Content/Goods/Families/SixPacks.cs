namespace Pennyway.Content;

/// <summary>Models of six cans held together by a sleeve.</summary>
static class SixPacks
{
    public static void Enter() => Goods.Add("six", (g, r) =>
    {
        float width = r.W / 2, depth = r.D / 2, height = r.H, radius = r.W / 6;
        for (int i = 0; i < 6; i++)
        {
            var at = V((i % 3 - 1) * radius * 2, 0, (i / 3 * 2 - 1) * depth / 2);
            if (!g.Coarse) g.Color(r.Main).Lathe(at, radius, height, [0.96f, 0, 0.96f, 0.94f], 8);
            g.Color("sv").Lathe(at, radius, height, [0.96f, 0.94f, 0.8f, 1, 0, 0.985f], 8);
        }
        g.Color(r.Main).Box(0, height * 0.45f, 0, r.W, height * 0.66f, r.D, 0.012f);
        g.Picture(0, height * 0.45f, -depth - 0.0006f, r.W - 0.02f, height * 0.6f, r.Label);
    });
}
