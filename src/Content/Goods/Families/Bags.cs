namespace Pennyway.Content;

/// <summary>Models of pillow bags, sealed at both ends. From a freezer they are seen lying.</summary>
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
        float width = r.W / 2, depth = r.D / 2, height = r.H;
        g.Color(r.Main);
        g.Loft(height, width, depth,
            [0, 0.94f, 0.08f, 0.05f, 0.95f, 0.12f, 0.16f, 1, 0.72f, 0.5f, 0.97f, 1, 0.84f, 1, 0.68f, 0.94f, 0.96f, 0.12f, 1, 0.96f, 0.05f],
            2.5f, 12, r.Label);
    }
}
