/*
 * Registers the "tin" builder, which draws a low tin with a lid, or a tall one with a cap and
 * handle, depending on height against width.
 */
namespace Pennyway.Content;

/// <summary>Models of square tins with rounded corners: oil with a handle, fish and meat with a ring to pull.</summary>
static class Tins
{
    public static void Enter() => Goods.Add("tin", (g, good) =>
    {
        float wide = good.W / 2, deep = good.D / 2, high = good.H;
        // A tin 0.08 wide counts as low under a height of 0.104.
        if (good.H < good.W * 1.3f)
        {
            // These rings are plain lengths, not fractions, so the bevel keeps its size on any
            // tin; the height must exceed 0.014 for them to stay in rising order.
            g.Color(good.Main).Loft(default,
                [0, wide * 0.96f, deep * 0.96f, 0.006f, wide, deep, high - 0.008f, wide, deep], 4, 12, good.Label);
            g.Color("sv").Loft(default, [high - 0.009f, wide * 1.01f, deep * 1.01f, high, wide * 0.99f, deep * 0.99f], 4, 12);
            if (!g.Coarse) g.Color("gy").Box(0, high + 0.001f, -deep * 0.3f, wide * 0.5f, 0.003f, deep * 0.5f);
            return;
        }
        g.Color(good.Main);
        // Dividing by the height keeps the lower bevel 0.01 tall after scaling.
        g.Loft(high, wide, deep, [0, 0.95f, 0.95f, 0.01f / high, 1, 1, 0.88f, 1, 1, 0.9f, 0.94f, 0.94f], 6, 12, good.Label);
        g.Color(good.Second).Lathe(V(wide * 0.45f, high * 0.9f, 0), [0.018f, 0, 0.018f, 0.02f, 0, 0.02f], 8);
        if (!g.Coarse)
            g.Path(0.006f, 5, V(-wide * 0.6f, high * 0.9f, 0), V(-wide * 0.5f, high * 0.99f, 0),
                V(0, high * 0.99f, 0), V(wide * 0.1f, high * 0.9f, 0));
    });
}
