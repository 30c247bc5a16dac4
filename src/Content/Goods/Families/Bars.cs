namespace Pennyway.Content;

/// Bars in a wrapper with crimped ends.
static class Bars
{
    public static void Enter() => Goods.Add("bar", (g, r) =>
    {
        float wide = r.W / 2, deep = r.D / 2, high = r.H;
        g.Color(r.Main).Loft(default, [0, wide, deep * 0.1f, high * 0.08f, wide, deep * 0.2f, high * 0.12f, wide * 0.96f, deep, high * 0.88f, wide * 0.96f, deep, high * 0.92f, wide,
            deep * 0.2f, high, wide, deep * 0.1f], 4, 8, r.Label);
    });
}
