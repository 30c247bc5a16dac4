/*
 * Builds packs of paper rolls, and a single roll of tape on its edge for washi_tape. Enter works
 * out how many rolls stand side by side and on top of each other from the width and Id, draws them
 * to fill W and H, and puts a printed band round the pack.
 */
namespace Pennyway.Content;

/// <summary>Models of paper on rolls, in one pack.</summary>
static class Rolls
{
    public static void Enter() => Goods.Add("roll", (g, good) =>
    {
        if (good.Id == "washi_tape")
        {
            Tape(g, good);
            return;
        }
        int across = good.W > 0.15f ? 2 : 1, up = good.Id == "toilet_paper" ? 2 : 1;
        float radius = good.W / across / 2, height = good.H / up;
        string paper = good.Id == "trash_bags" ? good.Main : "wh";
        // The coarse model draws plain columns of full height, whatever the number of layers. Two
        // columns stand at minus and plus one radius, and a single one at 0.
        for (int i = 0; i < across && g.Coarse; i++)
            g.Color(paper).Lathe(V((i - (across - 1) / 2f) * radius * 2, 0, 0), [radius, 0, radius, good.H, 0, good.H], 6);
        for (int i = 0; i < across && !g.Coarse; i++) for (int k = 0; k < up; k++)
        {
            var at = V((i - (across - 1) / 2f) * radius * 2, k * height, 0);
            g.Color(paper).Lathe(at, radius, height, [0.95f, 0, 1, 0.08f, 0.95f, 1], 12);
            // Only the top layer shows its upper end, so the lower one gets no end ring or core.
            if (k < up - 1) continue;
            g.Lathe(at, radius, height, [0.95f, 1, 0.36f, 1], 12);
            g.Color("ta").Lathe(at, radius, height, [0.36f, 1, 0, 0.8f], 8);
        }
        float band = good.H * (good.Id == "toilet_paper" ? 0.34f : 0.5f);
        g.Color(good.Second).Box(0, good.H * 0.5f, 0, good.W * 0.96f, band, good.D * 1.02f, 0.012f);
        // Half of the band's depth of 1.02 D is 0.51 D, and 0.0006 more puts the label just ahead
        // of it.
        g.Picture(0, good.H * 0.5f, -good.D * 0.51f - 0.0006f, good.W * 0.96f - 0.02f, band - 0.006f, good.Label);
    });

    const int Dots = 6;                                                   // dots on a patterned tape

    // A roll of tape on its edge. Its rings share their corners: a gap between them would be closed, and the hole with it.
    static void Tape(Geo g, Good good)
    {
        float radius = good.W / 2;
        g.Put(V(0, radius, 0), V(90, 6, 0), tape =>
        {
            float half = good.D / 2;
            // The turn of 90 degrees brings the end at -1 to the front. This profile closes the
            // back at 1, and the dark floor at 0.8 makes the hole look deep.
            tape.Color(good.Main).Lathe(radius, half, [0.6f, -1, 1, -1, 1, 1, 0, 1], 14);
            tape.Color("FFF3DC").Lathe(radius, half, [0.42f, 0.8f, 0.42f, -1, 0.6f, -1], 14);
            tape.Color("5A4650").Lathe(radius, half, [0, 0.8f, 0.42f, 0.8f], 14);
            for (int i = 0; i < Dots; i++)
            {
                // The tape's face runs from 0.6 to 1 of the radius. A middle at 0.8 and a size of
                // 0.17 keep the square, which stands on a corner, within 0.63 to 0.97.
                Vector3 way = Circle(i * 360f / Dots), aside = V(-way.Z, 0, way.X), middle = way * radius * 0.8f - V(0, half + 0.0006f, 0);
                float size = radius * 0.17f;
                tape.Color(i % 2 == 0 ? "wh" : good.Second);
                tape.Poly(-Up, [middle - size * way, middle + size * aside, middle + size * way, middle - size * aside]);
            }
        });
    }
}
