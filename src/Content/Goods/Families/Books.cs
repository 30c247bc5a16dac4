/*
 * Builds either a leaning pad of sticky notes, chosen by id, or a notebook made of a page block
 * between two covers, with a picture in front and rings down the left edge.
 */
namespace Pennyway.Content;

/// <summary>Models of notebooks and pads.</summary>
static class Books
{
    public static void Enter() => Goods.Add("book", (g, good) =>
    {
        float width = good.W / 2, height = good.H, depth = good.D / 2;
        if (good.Id == "sticky_notes")
        {
            g.Put(default, V(-24, 0, 0), pad =>                           // the sheet on top bends up at a corner
            {
                float size = good.W, half = size / 2, thick = good.D * 0.26f;
                pad.Color("F4C32E").Box(0, size / 2, thick / 2, size, size, thick);
                pad.Color("FFE45E");
                // The lower right corner is cut off from (half, 0.34 size) to (0.18 size, 0); the
                // flap below starts from those two points, so both must change together.
                pad.Upright(-0.001f, [-half, 0, -half, size, half, size, half, size * 0.34f, size * 0.18f, 0]);
                pad.Color("FFF6C4").Poly(V(0.4f, -0.4f, -1),
                    [V(size / 2, size * 0.34f, -0.002f), V(size * 0.18f, 0, -0.002f), V(size * 0.2f, size * 0.3f, -size * 0.12f)]);
                pad.Color("C23B6A");
                for (int i = 0; i < 3; i++)
                    pad.Box(-size * 0.06f * i, size * (0.78f - i * 0.17f), -0.002f, size * (0.64f - i * 0.12f), size * 0.06f, 0.001f);
            });
            return;
        }
        // The pages reach 0.7 of the half depth and the covers begin at 0.68, so no gap shows
        // between them.
        g.Color("FFFDF7").Box(0.002f, height / 2, 0.0005f, good.W - 0.006f, height - 0.008f, good.D * 0.7f);
        g.Color(good.Main).Box(0, height / 2, -depth * 0.84f, good.W, height, good.D * 0.16f, 0.0015f);
        g.Box(0, height / 2, depth * 0.84f, good.W, height, good.D * 0.16f);
        g.Picture(0, height / 2, -depth - 0.0006f, good.W - 0.004f, height - 0.004f, good.Label);
        g.Color("sv");
        // Nine rings run from 0.08 to 0.92 of the height, evenly about the middle; a coarse model
        // has none.
        for (int i = 0; i < (g.Coarse ? 0 : 9); i++)
            g.Box(-width + 0.004f, height * (0.08f + i * 0.105f), 0, 0.011f, 0.005f, good.D * 1.08f);
    });
}
