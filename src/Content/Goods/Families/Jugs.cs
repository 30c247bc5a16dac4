/*
 * Registers one builder for jugs, which lofts the body from triples of height, width and depth as
 * shares of the good's size. The coarse version returns early, with flat quads for the handle and
 * cap in place of rounded ones.
 */
namespace Pennyway.Content;

/// <summary>Models of large bottles with a handle, for oil and for washing.</summary>
static class Jugs
{
    public static void Enter() => Goods.Add("jug", (g, good) =>
    {
        float wide = good.W / 2, depth = good.D / 2, high = good.H;
        string cap = good.Second == "wh" ? "rd" : good.Second;
        if (g.Coarse)
        {
            g.Color(good.Main).Loft(high, wide, depth, [0, 0.94f, 0.9f, 0.6f, 1, 1, 0.88f, 0.4f, 0.4f], 3, 6, good.Label);
            Side(V(0.84f, 0.5f, 0), V(0.88f, 0.82f, 0), V(1.06f, 0.8f, 0), V(1.04f, 0.5f, 0));
            Side(V(0.3f, 0.8f, 0), V(0.3f, 0.87f, 0), V(0.88f, 0.84f, 0), V(0.88f, 0.77f, 0));
            g.Color(cap);
            Side(V(-0.38f, 0.86f, -0.41f), V(-0.36f, 1, -0.38f), V(0.36f, 1, -0.38f), V(0.38f, 0.86f, -0.41f));
            return;
        }
        g.Color(good.Main);
        g.Loft(high, wide, depth,
            [0, 0.9f, 0.85f, 0.05f, 1, 0.95f, 0.58f, 1, 0.95f, 0.76f, 0.62f, 0.66f, 0.88f, 0.34f, 0.38f], 3, 12, good.Label);
        // The cap ends at good.H, 0.87 + 0.13, and its radius of 0.38 covers the neck's 0.34.
        g.Color(cap).Lathe(V(0, high * 0.87f, 0), wide, high, [0.38f, 0, 0.38f, 0.11f, 0.3f, 0.13f, 0, 0.13f], 8);
        g.Color(good.Main).Path(0.01f, 5, V(wide * 0.3f, high * 0.84f, 0), V(wide * 0.98f, high * 0.8f, 0), V(wide, high * 0.55f, 0));

        // Takes corners as shares of half width, height and half depth, and draws in the paint set
        // last.
        void Side(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
        {
            var size = V(wide, high, depth);
            g.Poly(Ahead, [a * size, b * size, c * size, d * size]);
        }
    });
}
