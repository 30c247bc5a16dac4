/*
 * Builds pouches as one loft that is deep at the foot and thin at the top, and wet wipes as a
 * lying box with a lid.
 */
namespace Pennyway.Content;

/// <summary>Models of pouches that stand on a round foot; wipes lie.</summary>
static class Pouches
{
    public static void Enter() => Goods.Add("pouch", (g, good) =>
    {
        float width = good.W / 2, depth = good.D / 2, height = good.H;
        if (good.Id == "wet_wipes")
        {
            g.Color(good.Main).Box(0, height / 2, 0, good.W, height * 0.94f, good.D, 0.018f);
            g.Picture(0, height * 0.47f, -depth - 0.0006f, good.W - 0.036f, height * 0.94f - 0.03f, good.Label);
            g.Color(good.Second).Box(0, height * 0.98f, 0, good.W * 0.5f, height * 0.1f, good.D * 0.56f, 0.004f);
            return;
        }
        g.Color(good.Main);
        g.Loft(height, width, depth, [0, 0.9f, 1, 0.08f, 0.96f, 0.98f, 0.45f, 1, 0.72f, 0.86f, 1, 0.2f, 1, 1, 0.08f], 2.8f, 12, good.Label);
        if (g.Coarse) return;
        // The pouch is about 0.28 of depth thick here, so a strip of 0.46 stands out on both
        // faces.
        g.Color(good.Second == "wh" ? "ro" : good.Second).Box(0, height * 0.93f, 0, good.W + 0.001f, height * 0.05f, depth * 0.46f);
    });
}
