/*
 * Builds two rows of three cans and a printed sleeve round them, from 0.12 to 0.78 of the height.
 * Coarse models leave out the can walls and keep the tops.
 */
namespace Pennyway.Content;

/// <summary>Models of six cans held together by a sleeve.</summary>
static class SixPacks
{
    public static void Enter() => Goods.Add("six", (g, good) =>
    {
        float width = good.W / 2, depth = good.D / 2, height = good.H, radius = good.W / 6;
        for (int i = 0; i < 6; i++)
        {
            // For i = 4 this gives the middle column and the back row.
            var at = V((i % 3 - 1) * radius * 2, 0, (i / 3 * 2 - 1) * depth / 2);
            if (!g.Coarse) g.Color(good.Main).Lathe(at, radius, height, [0.96f, 0, 0.96f, 0.94f], 8);
            g.Color("sv").Lathe(at, radius, height, [0.96f, 0.94f, 0.8f, 1, 0, 0.985f], 8);
        }
        g.Color(good.Main).Box(0, height * 0.45f, 0, good.W, height * 0.66f, good.D, 0.012f);
        g.Picture(0, height * 0.45f, -depth - 0.0006f, good.W - 0.02f, height * 0.6f, good.Label);
    });
}
