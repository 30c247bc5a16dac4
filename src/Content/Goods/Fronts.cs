
/*
 * Maps product ids to painters that draw a pack's whole front in place of the layouts in Labels.
 * Labels.Draw asks Of first and falls back to its own layouts when it gets null. A painter works
 * on a pen that measures the face in centimetres, so positions are mostly shares of the pen's
 * width and height and follow the pack's proportions. Later shapes cover earlier ones, so the
 * order of calls within a painter decides what stays visible.
 */
namespace Pennyway.Content;

/// <summary>Packs that show what is in them: their whole front is painted, without a word or a frame.</summary>
static class Fronts
{
    /// <summary>
    /// An entry only takes effect for goods that Labels.Print lets through: their family must carry
    /// a label and Bare must not exclude them.
    /// </summary>
    static readonly Dictionary<string, Action<Pen>> fronts = new()
    {
        ["candy_bar"] = pen => DrawUnwrapped(pen, "5B3422", "bl", "sk", () =>
        {
            for (int i = 0; i < 4; i++)
            {
                // i % 2 is the column and i / 2, a whole-number division, the row: piece 3 starts
                // at 0.52 of the width and 0.29 of the height.
                float x = pen.Width * (0.09f + i % 2 * 0.43f), y = pen.Height * (0.05f + i / 2 * 0.24f);
                pen.Box(x, y, pen.Width * 0.39f, pen.Height * 0.2f, "A9683F", 0.6f);
                // Moved and shortened by the same 0.7 cm, it ends where the box beneath ends,
                // whose colour stays visible along the top and left only.
                pen.Box(x + 0.7f, y + 0.7f, pen.Width * 0.39f - 0.7f, pen.Height * 0.2f - 0.7f, "83492A", 0.5f);
            }
        }),
        ["wafer"] = pen => DrawUnwrapped(pen, "F8C977", "or", "ye", () =>
        {
            // The bars run to 0.6 of the height because the wrapper's torn edge dips to 0.51, and
            // they must end beneath it.
            for (int i = 0; i < 4; i++) pen.Box(pen.Width * (0.02f + i * 0.31f), 0, pen.Width * 0.07f, pen.Height * 0.6f, "B06A24");
            // Thickness is taken from the width here too, so both directions look equally thick.
            for (int i = 0; i < 3; i++) pen.Box(0, pen.Height * (0.01f + i * 0.19f), pen.Width, pen.Width * 0.07f, "B06A24");
        }),
        ["akide"] = Sweets,
        ["choco_coins"] = Coins,
        ["dolma"] = VineLeaves,
        ["lokum"] = Delight,
    };

    public static Action<Pen>? Of(string id) => fronts.GetValueOrDefault(id);

    // A bar with its wrapper torn open at the top.
    static void DrawUnwrapped(Pen pen, string inside, string wrapper, string stripe, Action content)
    {
        float width = pen.Width, height = pen.Height;
        pen.Fill(inside);
        // The content must come before the wrapper, which hides its lower end.
        content();
        Torn(0.44f, "sv");
        Torn(0.51f, wrapper);
        pen.Box(0, height * 0.72f, width, height * 0.12f, stripe);

        // Both layers zigzag in step, 0.07 of the height apart, so the first shows as an even rim
        // above the second. For 0.44 the edge alternates between 0.44 and 0.51.
        void Torn(float from, string paint)
        {
            string edge = $"M0 {height}V{height * from}";
            for (int i = 1; i <= 6; i++)
                edge += $"L{width * i / 6} {height * (from + i % 2 * 0.07f)}";
            pen.Form(edge + $"V{height}Z", paint);
        }
    }

    // Large sweets behind glass.
    static void Sweets(Pen pen)
    {
        pen.Fill("E3F3F0");
        float size = pen.Width * 0.36f;
        string[] paints = ["E23B3B", "FFC21F", "2FA25E", "F0609A", "3C8EDB", "FF8A2B"];
        for (int row = 0; row < 3; row++) for (int i = 0; i < 4; i++)
        {
            // Odd rows shift by half a sweet and rows rise by only 0.86 of one, so sweets sit in
            // the gaps of the row below.
            float x = pen.Width / 2 + (i - 1.5f + row % 2 * 0.5f) * size, y = pen.Height * 0.97f - size * (0.45f + row * 0.86f);
            // Even rows get the paints 1, 3, 5, 1 and odd rows 4, 0, 2, 4, so touching sweets
            // differ in colour.
            string paint = paints[(i * 2 + row * 3 + 1) % paints.Length];
            pen.In(x, y, size * 1.04f, sweet =>
            {
                sweet.Disc(50, 50, 49, "FFFDF7");
                sweet.Disc(50, 50, 43, paint);
                sweet.Oval(36, 32, 13, 9, "FFFDF7", -35);
            });
        }
    }

    // Stuffed vine leaves, heaped, with a slice of lemon.
    static void VineLeaves(Pen pen)
    {
        float width = pen.Width, height = pen.Height;
        pen.Fill("FFE08A");
        pen.Box(0, 0, width, height * 0.29f, "dg");
        pen.Box(0, height * 0.94f, width, height * 0.06f, "dg");
        Lettering.Write(pen, "SARMA", width / 2, height * 0.155f, width * 0.7f, height * 0.18f, "wh");
        pen.In(width * 0.82f, height * 0.47f, height * 0.3f, Motif.Get("slice"));
        // The upper roll comes last, so that it lies on the other two.
        foreach (var (x, y) in new[] { (0.26f, 0.78f), (0.72f, 0.78f), (0.44f, 0.5f) })
            pen.In(width * x, height * y, width * 0.43f, roll =>
            {
                roll.Box(0, 22, 100, 56, "1F4A2A", 28);
                roll.Box(5, 27, 84, 46, "4F9140", 23);
                roll.Form("M18 50H60M30 50L44 34M30 50L44 66M48 50L60 38M48 50L60 62", "A9D66E", 5);
                roll.Oval(82, 50, 16, 26, "1F4A2A");
                roll.Oval(82, 50, 12, 21, "FFFDF0");
            });
    }

    // Dusted cubes of three colours.
    static void Delight(Pen pen)
    {
        float width = pen.Width, height = pen.Height;
        pen.Fill("8E2F5C");
        Lettering.Write(pen, "LOKUM", width / 2, height * 0.16f, width * 0.66f, height * 0.18f, "wh");
        foreach (var (x, side, front) in new[] { (0.19f, "D98A1E", "FFC94A"), (0.51f, "C93A68", "FF8FB2"), (0.83f, "5B9A35", "A6DB6A") })
            pen.In(width * x, height * 0.65f, width * 0.33f, cube =>
            {
                // The top and side share the front's edges at y 26 and x 80; move them together or
                // gaps open.
                cube.Form("M2 26L22 4H98L80 26Z", "FFFFFF");
                cube.Form("M80 26L98 4V74L80 98Z", side);
                cube.Box(2, 26, 78, 72, front, 4);
                foreach (var (speckX, speckY) in new[] { (20, 44), (56, 40), (38, 64), (64, 78), (20, 84) })
                    cube.Disc(speckX, speckY, 5.5f, "FFFFFF");
            });
    }

    // Gold coins in a red net; one shows its chocolate.
    static void Coins(Pen pen)
    {
        float width = pen.Width, height = pen.Height;
        pen.Fill("C2303C");
        // Strands slant by the full height, so starts that far outside on both sides are needed to
        // fill the lower corners. The width is the step and must be above zero.
        for (float x = -height; x < width + height; x += width * 0.2f)
            pen.Form($"M{x} 0L{x + height} {height}M{x} 0L{x - height} {height}", "F2969A", 0.3f);
        foreach (var (x, y, open) in new[] { (0.5f, 0.52f, true), (0.28f, 0.8f, false), (0.72f, 0.8f, false) })
            pen.In(width * x, height * y, width * 0.52f, coin =>
            {
                coin.Disc(50, 50, 49, "A86A12");
                coin.Disc(50, 50, 44, "FFD23F");
                if (open)
                {
                    coin.Form("M8 44A42 42 0 0 1 92 44L78 56L64 44L50 56L36 44L22 56Z", "6B3B22");
                    // Leaves this coin's drawing only, without a star; the loop goes on to the
                    // closed coins, which overlap it.
                    return;
                }
                coin.Disc(50, 50, 33, "DB9A22");
                coin.Form("M50 24L57 42L76 43L61 55L66 74L50 63L34 74L39 55L24 43L43 42Z", "FFE98A");
            });
    }
}
