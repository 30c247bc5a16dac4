using static Pennyway.Geo;

namespace Pennyway.Content;

/// Pillow bags, sealed at both ends. From a freezer they are seen lying.
static class Bags
{
    public static void Enter() => Goods.Add("bag", (g, r) =>
    {
        if (r.Lies)
        {
            var flat = r with { H = r.D, D = r.H, Label = r.Lid, Lid = default };
            g.Put(V(0, r.H / 2, -r.D / 2), V(90, 0, 0), bag => Pillow(bag, flat));
            return;
        }
        Pillow(g, r);
    });

    static void Pillow(Geo g, Good r)
    {
        float wide = r.W / 2, deep = r.D / 2, high = r.H;
        g.Color(r.Main).Loft(default, [0, wide * 0.94f, deep * 0.08f, high * 0.05f, wide * 0.95f, deep * 0.12f, high * 0.16f, wide, deep * 0.72f, high * 0.5f, wide * 0.97f, deep, high * 0.84f,
            wide, deep * 0.68f, high * 0.94f, wide * 0.96f,
            deep * 0.12f, high, wide * 0.96f, deep * 0.05f], 2.5f, 12, r.Label);
    }
}
