/*
 * Registers the can as turned outlines sized by the item's W and H, leaving out the foot ring and
 * the pull tab when the builder is Coarse.
 */
namespace Pennyway.Content;

/// <summary>Models of tin cans, tall and flat.</summary>
static class Cans
{
    public static void Enter() => Goods.Add("can", (g, good) =>
    {
        float radius = good.W / 2, high = good.H;
        if (!g.Coarse) g.Color("sv").Lathe([radius - 0.006f, 0, radius, 0.007f], 12);
        g.Color("sv").Lathe(
            [radius, high - 0.008f, radius - 0.004f, high, radius - 0.009f, high, radius - 0.011f, high - 0.005f, 0, high - 0.005f], 12);
        // The wall ends exactly where the foot ring stops and the lid starts.
        g.Color(good.Main).Lathe([radius, 0.007f, radius, high - 0.008f], 12, 1, 1, good.Label, 0);
        if (!g.Coarse) g.Color("gy").Top(0, high - 0.004f, -radius * 0.25f, radius * 0.22f, radius * 0.32f, 6);
    });
}
