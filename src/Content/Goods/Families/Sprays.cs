/*
 * Registers the "spray" builder, which stretches one set of proportions to the good's half width,
 * half depth and full height, and paints each shape with the colour set before it.
 */
namespace Pennyway.Content;

/// <summary>Models of bottles with a trigger.</summary>
static class Sprays
{
    public static void Enter() => Goods.Add("spray", (g, good) =>
    {
        float wide = good.W / 2, depth = good.D / 2, high = good.H;
        g.Color(good.Main);
        g.Loft(high, wide, depth,
            [0, 0.74f, 0.9f, 0.04f, 0.82f, 1, 0.46f, 0.8f, 1, 0.64f, 0.36f, 0.46f, 0.72f, 0.26f, 0.4f], 2.8f, 12, good.Label);
        // The collar starts at 0.71 of the height, just below the body's top ring at 0.72, so the
        // overlap leaves no open seam.
        g.Color(good.Second).Lathe(V(0, high * 0.71f, 0), wide, high, [0.32f, 0, 0.32f, 0.08f, 0, 0.08f], 8);
        g.Color("wh").Box(-wide * 0.1f, high * 0.9f, 0, wide * 1.5f, high * 0.12f, depth * 0.8f, 0.006f);
        g.Color("rd").Box(-wide * 0.92f, high * 0.9f, 0, wide * 0.22f, high * 0.08f, depth * 0.5f, 0.003f);
        if (!g.Coarse)
        {
            g.Color(good.Second);
            g.Path(0.007f, 4, V(-wide * 0.5f, high * 0.85f, 0), V(-wide * 0.62f, high * 0.76f, 0), V(-wide * 0.5f, high * 0.7f, 0));
        }
    });
}
