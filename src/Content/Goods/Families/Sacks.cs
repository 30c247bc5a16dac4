namespace Pennyway.Content;

/// Paper sacks with a rolled top and a string.
static class Sacks
{
    public static void Enter() => Goods.Add("sack", (g, r) =>
    {
        float wide = r.W / 2, deep = r.D / 2, high = r.H;
        g.Color(r.Main).Loft(default, [0, wide * 0.93f, deep * 0.9f, high * 0.06f, wide, deep, high * 0.66f, wide, deep * 0.96f, high * 0.82f, wide * 0.95f, deep * 0.45f, high * 0.9f,
            wide * 0.96f, deep * 0.2f, high, wide * 0.98f, deep * 0.16f],
            4.5f, 12, r.Label);
        if (!g.Coarse) g.Color(r.Second).Box(0, high * 0.915f, 0, r.W, high * 0.035f, deep * 0.56f, 0.004f);
    });
}
