namespace Pennyway.Content;

/// <summary>Models of cream in a crimped tube that stands on its cap.</summary>
static class Tubes
{
    public static void Enter() => Goods.Add("tube", (g, good) =>
    {
        float width = good.W / 2, depth = good.D / 2, height = good.H;
        g.Color("ro").Lathe([width * 0.56f, 0, width * 0.6f, height * 0.15f], 10, 1, depth / width);
        g.Color(good.Main);
        g.Loft(height, width, depth, [0.14f, 0.66f, 0.66f, 0.2f, 0.8f, 1, 0.9f, 0.98f, 0.22f, 0.92f, 1, 0.14f], 2.2f, 12, good.Label);
        g.Color("ro").Box(0, height * 0.96f, 0, good.W, height * 0.08f, depth * 0.3f);
    });
}
