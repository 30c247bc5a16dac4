/*
 * Paints flat pictures with a Pen, back to front, so later shapes cover earlier ones. There are
 * two kinds: whole prints, which fill their paper first, and motifs such as Cow or Honey, which
 * lay no ground and draw in a square of 100 by 100. Pen.In fits such a square into a larger
 * picture, as Poster does with the motif it is given and Slate with TeaGlass and Tomato. Petals
 * and Item are shared pieces for the tiles and the shelves.
 */
namespace Pennyway.Content;

/// <summary>What is printed in the shop: flower tiles, a calendar, the first coin, the sea, and the posters outside.</summary>
static class RoomPictures
{
    public static void Tile(Pen pen)
    {
        pen.Fill("FFFDF7");
        Petals(pen, pen.Width * 0.84f, "bl", "te", "rd");
    }

    public static void Panel(Pen pen)
    {
        pen.Fill("FFF3DC");
        for (int i = 0; i < 4; i++)
        {
            // i % 2 and i / 2 pick the four corners. Only a quarter of each ring falls on the
            // panel, and panels laid side by side complete it.
            float x = i % 2 * pen.Width, y = i / 2 * pen.Height;
            pen.Disc(x, y, pen.Width * 0.24f, "7CC9A9");
            pen.Disc(x, y, pen.Width * 0.145f, "FFF3DC");
        }
        Petals(pen, pen.Width * 0.9f, "F0806C", "3F9C9A", "FFD65C");
    }

    public static void Calendar(Pen pen)
    {
        // The sheet is 24 units wide. The days end at 2.6 + 4 * 4 + 2.8 = 21.4, which leaves the
        // same 2.6 on the right as on the left. The last row ends at 28.8, so the sheet must be
        // taller than 1.2 times its width.
        float u = pen.Width / 24;
        string[] days = ["be", "be", "be", "be", "pk"];
        pen.Fill("FFFDF7");
        pen.Box(0, 0, pen.Width, 9 * u, "rd");
        for (int i = 0; i < 20; i++)
        {
            // Day 7 is the third in the second row and stands out in the colour of the header.
            string paint = i == 7 ? "rd" : days[i % 5];
            // i / 5 is a whole-number division and gives the row, 0 to 3, before it is multiplied
            // by 4.6.
            pen.Box((2.6f + i % 5 * 4) * u, (12 + i / 5 * 4.6f) * u, 2.8f * u, 3 * u, paint, 0.6f * u);
        }
    }

    public static void Coin(Pen pen)
    {
        pen.Fill("FFFDF7");
        pen.In(pen.Width / 2, pen.Height / 2, pen.Height * 0.8f, p =>
        {
            p.Disc(50, 50, 38, "gd");
            // The face sits 2 higher than the coin, so the rim is 4 wide above and 8 below, which
            // makes it look thick.
            p.Disc(50, 48, 32, "ye");
            p.Form("M50 26L57 42L74 43L61 54L65 71L50 62L35 71L39 54L26 43L43 42Z", "gd");
        });
    }

    public static void Sea(Pen pen)
    {
        pen.Fill("A9DDF3");
        pen.Disc(pen.Width * 0.78f, pen.Height * 0.25f, pen.Height * 0.12f, "FFE27A");
        pen.Oval(pen.Width * 0.25f, pen.Height * 0.24f, 26, 9, "FFFDF7");
        // `:0` rounds to whole numbers. That also keeps a decimal comma out of the path in
        // languages that write one. The curve peaks halfway to its control point, at 0.51 of the
        // height.
        pen.Form($"M0 {pen.Height * 0.62f:0}Q60 {pen.Height * 0.4f:0} 120 {pen.Height * 0.62f:0}Z", "8CC08A");
        // Starts at 0.6, above the hill's foot at 0.62, and so covers it. The box is as tall as
        // the whole picture and runs out over the lower edge.
        pen.Box(0, pen.Height * 0.6f, pen.Width, pen.Height, "3F9CC8");
        pen.In(pen.Width * 0.52f, pen.Height * 0.55f, pen.Height * 0.66f, p =>
        {
            p.Form("M48 8L48 66L16 66Z", "FFFDF7");
            p.Form("M53 20L53 66L82 66Z", "F0806C");
            p.Form("M10 72H90L76 90H24Z", "E4574A");
        });
        // With a width as last argument Form draws a line instead of filling. The waves are spaced
        // in fixed units, from -6 to 210, and do not stretch with the picture.
        for (int i = 0; i < 5; i++) pen.Form($"M{i * 44 - 6} {pen.Height * 0.88f:0}q10 -8 20 0t20 0", "CFEFFA", 4);
    }

    /// <summary>
    /// Measures in 72nds of the width. The motif's square has the same centre as the disc, and its
    /// side of 34 sits within the disc's 42 across, though its corners stick out a little; motifs
    /// should keep clear of them.
    /// </summary>
    public static void Poster(Pen pen, string word, string ink, string paper, string disc, Action<Pen> motif)
    {
        float u = pen.Width / 72;
        pen.Fill(paper);
        pen.Disc(36 * u, 38 * u, 21 * u, disc);
        pen.In(36 * u, 38 * u, 34 * u, motif);
        pen.Word(word, 36 * u, 9 * u, 64 * u, 12 * u, ink);
    }

    /// <summary>A slate that tells in chalk what is fresh today.</summary>
    public static void Slate(Pen pen)
    {
        // The layout is in fixed units around x = 150, so it is centred only on a pen 300 wide.
        pen.Fill("3B4A48");
        pen.Word("BUGÜN TAZE", 150, 34, 250, 34, "FFFDF7");
        pen.Form("M40 60Q150 74 260 60", "F7A3B5", 4);
        pen.In(75, 118, 84, TeaGlass);
        pen.Disc(150, 118, 30, "D9A066");
        // The ring's hole is painted, not cut: its colour must stay the same as the slate's fill.
        pen.Disc(150, 118, 13, "3B4A48");
        for (int i = 0; i < 12; i++)
        {
            var (sin, cos) = SinCos(i * Tau / 12);
            // Radius 21 is about midway between the hole at 13 and the edge at 30, so the seeds
            // lie along the middle of the ring.
            pen.Disc(150 + cos * 21, 118 + sin * 21, 2.6f, "FBEFD9");
        }
        pen.In(225, 118, 78, Tomato);
    }

    /// <summary>A ribbon that wishes a new shop good luck, as the neighbours have it written.</summary>
    public static void Ribbon(Pen pen)
    {
        pen.Fill("E4574A");
        pen.Box(0, 5, pen.Width, 3, "FFD65C");
        // Starts 8 above the edge and is 3 thick, which leaves the same margin of 5 as the stripe
        // at the top.
        pen.Box(0, pen.Height - 8, pen.Width, 3, "FFD65C");
        pen.Word("HAYIRLI OLSUN", pen.Width / 2, pen.Height / 2, pen.Width - 30, 30, "FFFDF7");
    }

    /// <summary>Three metres of full shelves, as far as one makes them out from the street:
    /// tins, boxes, bottles and jars in little crowds.</summary>
    public static void Wares(Pen pen)
    {
        string[] paints = ["E4574A", "FFD65C", "5FB36B", "62B4F0", "F7A3B5", "F79646", "B39AE6", "3F9C9A", "FFF3DC"];
        const int rows = 4;
        float u = pen.Height / rows;
        pen.Fill("F0BE86");
        for (int row = 0; row < rows; row++)
        {
            // Where the goods stand: the board takes the lowest 8 of the row. `x` is carried on by
            // both loops below.
            float foot = (row + 1) * u - 8, x = 5;
            pen.Box(0, row * u, pen.Width, 12, "C98F5C");
            pen.Box(0, foot, pen.Width, 8, "B9824F");
            for (int crowd = 0; x < pen.Width - 20; crowd++)
            {
                // Kinds, numbers and colours are worked out from row and crowd, not drawn by lot,
                // so the picture comes out the same each time. In row 0, crowd 0 is two of kind 0
                // and crowd 1 three of kind 1.
                int kind = (crowd * 5 + row * 3) % 4, many = 2 + (crowd + row) % 3;
                // Cream goods get a red label, since the usual one is nearly their own colour.
                string main = paints[(crowd * 4 + row * 5) % paints.Length], label = main == "FFF3DC" ? "E4574A" : "FFF7EC";
                // Fixed sizes. The tallest, kind 2, takes 76 and 2 for its cap; with the board's 8
                // a row needs at least 86, or caps reach into the shelf above.
                float wide = kind switch { 0 => 30, 1 => 40, 2 => 23, _ => 32 }, high = kind switch { 0 => 46, 1 => 72, 2 => 76, _ => 52 };
                // An item that would come nearer than 3 to the right edge is left out, so none is
                // cut off.
                for (int i = 0; i < many && x + wide < pen.Width - 3; i++, x += wide + 3)
                    Item(pen, kind, x, foot, wide, high, main, label, paints[(crowd * 3 + row + 2) % paints.Length]);
                // The gap between crowds also ends the outer loop: x grows even when no item
                // fitted.
                x += 9;
            }
        }
    }

    static void Item(Pen pen, int kind, float x, float foot, float width, float height, string main, string label, string mark)
    {
        float top = foot - height, middle = x + width / 2;
        if (kind == 2)
        {
            // A bottle: the neck is 0.4 of the height, but the body begins at 0.28, so the two
            // overlap and show no seam.
            pen.Box(x + width * 0.3f, top, width * 0.4f, height * 0.4f, main, 3);
            pen.Box(x + width * 0.25f, top - 2, width * 0.5f, 6, "FFF7EC", 2);
            top += height * 0.28f;
        }
        pen.Box(x, top, width, foot - top, main, kind == 1 ? 3 : 6);
        if (kind is 0 or 3) pen.Box(x + 1, top - 2, width - 2, 6, kind == 0 ? "D9DEE6" : "B97A48", 3);
        // From here height means the body alone, so labels sit right on bottles too: 76 becomes
        // about 54.7. For the other kinds it is unchanged.
        height = foot - top;
        if (kind == 1)                                                    // a packet: its picture, and two lines below it
        {
            pen.Box(x, top, width, 0.16f * height, label, 3);
            pen.Disc(middle, top + 0.47f * height, 0.34f * width, label);
            pen.Disc(middle, top + 0.47f * height, 0.2f * width, mark == main ? "5A4650" : mark);
            pen.Box(x + 0.18f * width, foot - 0.2f * height, 0.64f * width, 4, label, 2);
            pen.Box(x + 0.28f * width, foot - 0.11f * height, 0.44f * width, 3, label, 1);
            // Packets have their own label; going on would paint the band for tins and jars over
            // it.
            return;
        }
        // The band goes from 0.3 to 0.76 of the body, which puts its middle at 0.53, where the
        // disc is centred.
        pen.Box(x, top + 0.3f * height, width, 0.46f * height, label);
        pen.Disc(middle, top + 0.53f * height, 0.18f * height, mark == label ? "E4574A" : mark);
    }

    public static void Cow(Pen pen)
    {
        pen.Oval(12, 36, 15, 9, "5A4650", 20);
        pen.Oval(88, 36, 15, 9, "5A4650", -20);
        pen.Form("M28 16Q24 4 32 4M72 16Q76 4 68 4", "D9C7B0", 7);
        pen.Oval(50, 44, 34, 36, "FFFDF7");
        // The patch comes before the eyes, or it would cover the right one.
        pen.Oval(66, 32, 15, 18, "5A4650", 15);
        pen.Oval(50, 72, 29, 19, "F7A3B5");
        pen.Oval(40, 71, 4, 6, "C8506E");
        pen.Oval(60, 71, 4, 6, "C8506E");
        pen.Disc(36, 42, 5.5f, "4A3038");
        pen.Disc(64, 42, 5.5f, "4A3038");
        // Both glints are moved the same way, not mirrored, so the light seems to come from one
        // side.
        pen.Disc(38, 40, 2, "FFFDF7");
        pen.Disc(66, 40, 2, "FFFDF7");
    }

    public static void TeaGlass(Pen pen)
    {
        pen.Oval(50, 90, 36, 7, "E0AE4A");
        pen.Form("M30 16H70C70 40 58 42 62 60C66 76 62 88 50 88C38 88 34 76 38 60C42 42 30 40 30 16Z", "C4472E");
        // Covers the top of the red shape down to about y = 27, so that the tea seems to end below
        // the brim.
        pen.Form("M30 16H70L69 27H31Z", "FBEFD9");
        pen.Form("M40 34C41 44 46 48 45 60", "F0906C", 5);
    }

    public static void Tomato(Pen pen)
    {
        pen.Oval(50, 56, 40, 35, "E4473A");
        pen.Oval(34, 44, 11, 7, "FF9A86", -30);
        pen.Form("M50 30L38 16L46 18L50 6L55 18L66 14L58 28L72 32L52 34L30 36Z", "5FB36B");
    }

    public static void Cookie(Pen pen)
    {
        pen.Disc(50, 50, 42, "ta");
        // Moved 2 left and 3 up, about 3.6 in all. With a radius 6 smaller it stays inside and
        // leaves a thicker crust at the lower right.
        pen.Disc(48, 47, 36, "E8BE7A");
        foreach (var (x, y) in ((int, int)[])[(34, 34), (60, 30), (70, 54), (46, 56), (30, 62), (58, 74)]) pen.Disc(x, y, 7, "ch");
    }

    public static void Simit(Pen pen)
    {
        const string ring = "M50 20C68 20 80 34 80 50C80 68 66 80 50 80C33 80 20 67 20 50C20 33 33 20 50 20Z";
        pen.Form(ring, "B9682C", 25);
        // The same ring, drawn 17 wide over 25, leaves 4 of dark crust on both sides.
        pen.Form(ring, "DD9146", 17);
        for (int i = 0; i < 22; i++)
        {
            var (sin, cos) = SinCos(i * 2.4f);
            // Gives 25, 30 or 35. The light band reaches about 8.5 to either side of radius 30, so
            // the seeds, 3.2 long, just stay on it.
            float reach = 25 + i % 3 * 5;
            pen.Oval(50 + cos * reach, 50 + sin * reach, 3.2f, 1.9f, "FBEFD9", i * 47);
        }
    }

    public static void Coffee(Pen pen)
    {
        pen.Oval(46, 88, 44, 8, "7CC4EE");
        // The handle comes before the cup, which then hides its two ends.
        pen.Form("M74 50C92 46 92 72 68 70", "3F7FC8", 7);
        pen.Form("M14 42H78C78 66 68 86 46 86C24 86 14 66 14 42Z", "FFFDF7");
        pen.Form("M16 55Q46 66 76 55L74 63Q46 74 18 63Z", "3F7FC8");
        pen.Oval(46, 42, 32, 9, "D9DEE6");
        pen.Oval(46, 42, 28, 6.5f, "5B3A2E");
        pen.Oval(38, 40.5f, 10, 2.2f, "A56E46");
        pen.Form("M34 28q-7 -8 0 -15M48 26q-7 -9 0 -17M62 28q-7 -8 0 -15", "C98F5C", 4.5f);
    }

    public static void Cake(Pen pen)
    {
        pen.Oval(50, 88, 46, 8, "7CC4EE");
        pen.Box(14, 48, 72, 38, "F2C98A", 6);
        pen.Box(14, 62, 72, 8, "FFFDF7");
        // The wavy lower edge dips to about 66, over the cream stripe that starts at 62, so the
        // icing seems to run down.
        pen.Form("M14 52C14 38 86 38 86 52V58Q80 68 74 58Q67 72 60 58Q53 66 46 58Q39 74 32 58Q24 68 14 58Z", "F7A3B5");
        foreach (int x in (int[])[27, 50, 73])
        {
            pen.Disc(x, 36, 9, "E4473A");
            pen.Oval(x - 3, 32.5f, 3, 2, "FF9A86", -30);
            pen.Form($"M{x} 28q2 -8 8 -10", "5FA35B", 3);
        }
    }

    public static void Olives(Pen pen)
    {
        pen.Form("M14 26C38 22 62 28 88 20", "6E8B4A", 4);
        foreach (var (x, y, turn) in ((float, float, float)[])[(26, 15, -24), (46, 14, 14), (68, 13, -18), (84, 32, 40), (20, 38, 50)])
            pen.Oval(x, y, 13, 5, "8CC66C", turn);
        foreach (var (x, y, paint) in ((float, float, string)[])[(34, 54, "7F9A3E"), (64, 52, "4A3C55"), (50, 78, "7F9A3E")])
        {
            // The stalk starts 4 inside the olive, whose half height is 18, and is painted first,
            // so no gap shows where they meet.
            pen.Form($"M{x:0} {y - 14:0}L{x + 2:0} 26", "6E8B4A", 3);
            pen.Oval(x, y, 15, 18, paint, 8);
            pen.Oval(x - 5, y - 7, 4, 6, paint == "4A3C55" ? "8A789A" : "C3D67C", 20);
        }
    }

    public static void Bread(Pen pen)
    {
        pen.Oval(50, 57, 46, 27, "B9682C", -10);
        pen.Oval(50, 53, 43, 23, "E2A052", -10);
        // x / 5 is a whole number, 5, 8 and 12, so the cuts start at y = 59, 56 and 52 and climb
        // with the tilted loaf.
        foreach (int x in (int[])[26, 44, 62]) pen.Form($"M{x} {64 - x / 5}Q{x + 4} {46 - x / 5} {x + 14} {38 - x / 5}", "FBE3B8", 7);
        pen.Form("M34 18q-6 -7 0 -13M52 15q-6 -7 0 -13M70 13q-6 -7 0 -13", "F0BE86", 4);
    }

    public static void Tulips(Pen pen)
    {
        // The middle tulip is last in the list so that it stands before the other two.
        foreach (var (x, y, paint, light) in ((int, int, string, string)[])
        [
            (24, 40, "FFC83D", "FFE27A"), (76, 38, "F0637A", "F7A3B5"), (50, 26, "E4473A", "F0806C"),
        ])
        {
            pen.Form($"M{x} {y + 10}Q{x} 74 50 96", "5FA35B", 5);
            pen.Form($"M{x - 15} {y - 18}L{x - 6} {y - 8}L{x} {y - 22}L{x + 6} {y - 8}L{x + 15} {y - 18}C{x + 20} {y + 6} {x + 10} {y + 18} {x} {y + 18}C{x - 10} {y + 18} {x - 20} {y + 6} {x - 15} {y - 18}Z", paint);
            pen.Oval(x - 6, y + 2, 3, 9, light, 8);
        }
        // Painted last, to cover the spot at (50, 96) where the stems meet.
        pen.Form("M48 96C30 92 24 78 22 64C38 68 46 80 50 96C54 78 64 68 78 66C76 82 68 92 52 96Z", "8CC66C");
    }

    public static void Honey(Pen pen)
    {
        pen.Box(22, 26, 56, 64, "E79A2C", 15);
        pen.Box(27, 30, 46, 56, "FFC24A", 12);
        pen.Box(25, 12, 50, 17, "E4574A", 5);
        pen.Box(25, 23, 50, 4, "C4472E");
        pen.Disc(50, 58, 19, "FFF7EC");
        pen.Oval(43, 49, 8, 5, "CFE9F2", -40);
        pen.Oval(56, 49, 8, 5, "CFE9F2", 40);
        pen.Oval(50, 60, 12, 8.5f, "FFC83D");
        // The stripes, from 52.5 to 67.5, just fit inside the oval at these x; farther out they
        // would stick out of it.
        foreach (int x in (int[])[45, 52]) pen.Box(x, 52.5f, 3.6f, 15, "5A4650", 1.5f);
    }

    static void Petals(Pen pen, float size, string one, string two, string heart)
    {
        for (int i = 0; i < 8; i++)
        {
            var paint = i % 2 == 0 ? one : two;
            // Eight turns of 45 degrees close the circle, and the even number keeps the two
            // colours alternating all the way round.
            pen.In(pen.Width / 2, pen.Height / 2, size, p =>
            {
                p.Oval(50, 20, 11, 19, paint);
                p.Oval(50, 24, 5, 10, "FFF3DC");
            }, i * 45);
        }
        // The petals end 11 from the centre of their square of 100, so a radius of 0.13 covers
        // their inner tips.
        pen.Disc(pen.Width / 2, pen.Height / 2, size * 0.13f, heart);
    }
}
