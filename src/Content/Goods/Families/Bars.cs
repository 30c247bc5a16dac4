namespace Pennyway.Content;

/// <summary>Models of bars in a wrapper with crimped ends.</summary>
static class Bars
{
    public static void Enter() => Goods.Add("bar", (g, good) =>
    {
        float wide = good.W / 2, deep = good.D / 2, high = good.H;
        g.Color(good.Main);
        g.Loft(high, wide, deep,
            [0, 1, 0.1f, 0.08f, 1, 0.2f, 0.12f, 0.96f, 1, 0.88f, 0.96f, 1, 0.92f, 1, 0.2f, 1, 1, 0.1f], 4, 8, good.Label);
    });
}
