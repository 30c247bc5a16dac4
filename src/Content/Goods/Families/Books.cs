using static Pennyway.Geo;

namespace Pennyway.Content;

/// Notebooks and pads.
static class Books
{
    public static void Enter() => Goods.Add("book", (g, r) =>
    {
        float wide = r.W / 2, high = r.H, deep = r.D / 2;
        if (r.Id == "sticky_notes")
        {
            string[] paints = [r.Main, r.Second, "mi", "sk"];
            for (int i = 0; i < 4; i++) g.Color(paints[i]).Box(V((i % 2 - 0.5f) * 0.010f, high * (0.13f + i * 0.24f), 0), V(r.W * 0.88f, high * 0.23f, r.D * 0.9f), 0, Maths.Euler(0, i * 5 - 8, 0));
            g.Color("FFF3C4").Put(V(0.004f, high * 0.985f, 0.004f), V(-16, 8, 0), sheet => sheet.Top(0, 0, 0, wide * 0.8f, deep * 0.8f, 4));
            return;
        }
        g.Color("FFFDF7").Box(0.002f, high / 2, 0.0005f, r.W - 0.006f, high - 0.008f, r.D * 0.7f);
        g.Color(r.Main).Box(0, high / 2, -deep * 0.84f, r.W, high, r.D * 0.16f, 0.0015f);
        g.Box(0, high / 2, deep * 0.84f, r.W, high, r.D * 0.16f);
        g.Picture(0, high / 2, -deep - 0.0006f, r.W - 0.004f, high - 0.004f, r.Label);
        g.Color("sv");
        for (int i = 0; i < (g.Coarse ? 0 : 9); i++) g.Box(-wide + 0.004f, high * (0.08f + i * 0.105f), 0, 0.011f, 0.005f, r.D * 1.08f);
    });
}
