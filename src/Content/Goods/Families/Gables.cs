/*
 * Registers the builder of one "gable" model whose wall and roof heights are shares of good.H, so
 * the parts meet at any size.
 */
namespace Pennyway.Content;

/// <summary>Models of milk and juice: a carton with a roof and a screw cap.</summary>
static class Gables
{
    public static void Enter() => Goods.Add("gable", (g, good) =>
    {
        float width = good.W / 2, depth = good.D / 2, eaves = good.H * 0.72f, ridge = good.H * 0.93f;
        g.Color(good.Main).Box(0, eaves / 2, 0, good.W, eaves, good.D, 0.004f);
        g.Picture(0, eaves / 2, -depth - 0.0006f, good.W - 0.006f, eaves - 0.004f, good.Label);
        g.Color(good.Second);
        foreach (float side in Sides)
        {
            g.Poly(V(0, depth, side * eaves),
                [V(-width, eaves, side * depth), V(width, eaves, side * depth), V(width, ridge, 0), V(-width, ridge, 0)]);
            g.Poly(V(side, 0, 0), [V(side * width, eaves, -depth), V(side * width, eaves, depth), V(side * width, ridge, 0)]);
        }
        // The strip starts 0.005 below the ridge, so it overlaps the roof's top edge and leaves no
        // gap.
        g.Box(0, (ridge + good.H) / 2, 0, good.W, good.H - ridge + 0.01f, 0.012f);
        // The cap sits halfway up the front slope. On a "wh" roof it takes the main colour, since
        // it would not stand out there.
        if (!g.Coarse)
            g.Put(V(0, (eaves + ridge) / 2, -depth / 2), V(-48, 0, 0),
                cap => cap.Color(good.Second == "wh" ? good.Main : "wh").Lathe([0.02f, 0, 0.018f, 0.016f, 0, 0.018f], 8));
    });
}
