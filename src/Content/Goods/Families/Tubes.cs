namespace Pennyway.Content;

/// <summary>Models of cream in a crimped tube that stands on its cap.</summary>
static class Tubes
{
    public static void Enter() => Goods.Add("tube", (g, r) =>
    {
        float wide = r.W / 2, deep = r.D / 2, high = r.H;
        g.Color("ro").Lathe([wide * 0.56f, 0, wide * 0.6f, high * 0.15f], 10, 1, deep / wide);
        g.Color(r.Main);
        g.Loft(high, wide, deep, [0.14f, 0.66f, 0.66f, 0.2f, 0.8f, 1, 0.9f, 0.98f, 0.22f, 0.92f, 1, 0.14f], 2.2f, 12, r.Label);
        g.Color("ro").Box(0, high * 0.96f, 0, r.W, high * 0.08f, deep * 0.3f);
    });
}
