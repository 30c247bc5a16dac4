/*
 * Enter gives Goods one builder for the key "bag", which draws through Pillow and, for a bag that
 * lies, first swaps its measures and turns the result.
 */
namespace Pennyway.Content;

/// <summary>Models of pillow bags, sealed at both ends. From a freezer they are seen lying.</summary>
static class Bags
{
    public static void Enter() => Goods.Add("bag", (g, good) =>
    {
        if (good.Lies)
        {
            var flat = good with { H = good.D, D = good.H, Label = good.Lid, Lid = default };
            // The quarter turn about X lays the pillow's height along Z and brings its front
            // upward; the lift of H / 2 rests its underside on zero.
            g.Put(V(0, good.H / 2, -good.D / 2), V(90, 0, 0), bag => Pillow(bag, flat));
            return;
        }
        Pillow(g, good);
    });

    static void Pillow(Geo g, Good good)
    {
        float width = good.W / 2, depth = good.D / 2, height = good.H;
        g.Color(good.Main);
        g.Loft(height, width, depth,
            [0, 0.94f, 0.08f, 0.05f, 0.95f, 0.12f, 0.16f, 1, 0.72f, 0.5f, 0.97f, 1, 0.84f, 1, 0.68f, 0.94f, 0.96f, 0.12f, 1, 0.96f, 0.05f],
            2.5f, 12, good.Label);
    }
}
