namespace Pennyway.Content;

/// <summary>Models of paper sacks with a rolled top and a string.</summary>
static class Sacks
{
    public static void Enter() => Goods.Add("sack", (g, good) =>
    {
        float width = good.W / 2, depth = good.D / 2, height = good.H;
        g.Color(good.Main);
        g.Loft(height, width, depth,
            [0, 0.93f, 0.9f, 0.06f, 1, 1, 0.66f, 1, 0.96f, 0.82f, 0.95f, 0.45f, 0.9f, 0.96f, 0.2f, 1, 0.98f, 0.16f], 4.5f, 12, good.Label);
        if (!g.Coarse) g.Color(good.Second).Box(0, height * 0.915f, 0, good.W, height * 0.035f, depth * 0.56f, 0.004f);
    });
}
