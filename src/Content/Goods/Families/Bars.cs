namespace Pennyway.Content;

/// <summary>Models of bars in a wrapper with crimped ends.</summary>
static class Bars
{
    public static void Enter() => Goods.Add("bar", (g, r) =>
    {
        float wide = r.W / 2, deep = r.D / 2, high = r.H;
        g.Color(r.Main);
        g.Loft(high, wide, deep, [0, 1, 0.1f, 0.08f, 1, 0.2f, 0.12f, 0.96f, 1, 0.88f, 0.96f, 1, 0.92f, 1, 0.2f, 1, 1, 0.1f], 4, 8, r.Label);
    });
}
