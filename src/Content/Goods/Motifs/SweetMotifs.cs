namespace Pennyway.Content;

/// Biscuits, chocolate, hot drinks.
static class SweetMotifs
{
    public static void Enter()
    {
        Motif.Add("cookie", pen =>
        {
            pen.Disc(50, 50, 43, "ta");
            pen.Disc(48, 47, 37, "EFC38A");
            foreach (var (x, y) in new[] { (34, 34), (60, 30), (70, 54), (46, 56), (30, 62), (58, 74) }) pen.Disc(x, y, 7, "ch");
        });
        Motif.Add("cocoa", pen =>
        {
            pen.Box(18, 10, 64, 80, "br", 6);
            for (int i = 0; i < 6; i++) pen.Box(23 + i % 2 * 29, 15 + i / 2 * 24, 25, 20, i % 2 == 0 ? "B27A50" : "A36D46", 4);
            pen.Form("M16 62L84 46V92H16Z", "wh");
            pen.Form("M16 62L84 46", "gy", 4);
        });
        Motif.Add("bee", pen =>
        {
            pen.Oval(32, 24, 25, 17, "9CCFEA", 50);
            pen.Oval(68, 24, 25, 17, "C4E6F6", -50);
            pen.Oval(50, 62, 46, 32, "3A2A24");
            pen.Oval(50, 62, 42, 28, "FFC61A");
            pen.Box(28, 38, 12, 48, "3A2A24", 4);
            pen.Box(50, 34, 12, 56, "3A2A24", 4);
            pen.Disc(78, 56, 5.5f, "3A2A24");
        });
        Motif.Add("cup", pen =>
        {
            pen.Form("M30 14H70Q64 36 70 54Q76 82 50 82Q24 82 30 54Q36 36 30 14Z", "wh");
            pen.Form("M33 26H67Q61 38 66 54Q71 77 50 77Q29 77 34 54Q39 38 33 26Z", "C0432B");
            pen.Oval(50, 90, 40, 7, "wh");
            pen.Form("M41 36Q42 46 39 58", "co", 5);
        });
        Motif.Add("coffee", pen =>
        {
            foreach (var (x, y, turn) in new[] { (34f, 40f, 30f), (66f, 62f, 10f) })
                pen.In(x, y, 64, bean =>
                {
                    bean.Oval(50, 50, 32, 45, "br");
                    bean.Form("M50 8Q36 30 50 50Q64 70 50 92", "ch", 7);
                    bean.Oval(34, 32, 5, 12, "ta", 10);
                }, turn);
        });
        Motif.Add("swirl", pen =>
        {
            pen.Disc(50, 50, 43, "pk");
            pen.Form("M50 50C56 38 70 48 62 62C52 78 26 68 28 46C30 22 62 14 78 36", "wh", 10);
        });
        Motif.Add("popsicle", pen =>
        {
            pen.Box(44, 66, 12, 30, "ta", 5);
            pen.Form("M22 74V32Q22 6 50 6Q78 6 78 32V74Z", "pk");
            pen.Form("M22 74V46H78V74Z", "ye");
            pen.Form("M34 20V60", "wh", 6);
        });
        Motif.Add("stick", pen =>
        {
            for (int i = 0; i < 4; i++)
            {
                pen.In(26 + i * 16, 52, 100, bar => bar.Box(44, 8, 12, 84, i % 2 == 0 ? "br" : "ta", 6), i * 9 - 14);
                pen.In(26 + i * 16, 52, 100, bar => bar.Box(46, 14, 4, 60, "E8C08A", 2), i * 9 - 14);
            }
        });
        Motif.Add("popcorn", pen =>
        {
            foreach (var (x, y) in new[] { (30, 34), (50, 26), (70, 34), (40, 18), (62, 16), (22, 22), (80, 20) })
            {
                pen.Disc(x, y, 12, "FFF6D8");
                pen.Disc(x + 4, y + 4, 5, "ye");
            }
            pen.Form("M18 40H82L72 96H28Z", "FFFDF7");
            pen.Form("M18 40H32L38 96H28ZM45 40H56L54 96H47ZM69 40H82L72 96H63Z", "rd");
        });
        Motif.Add("candies", pen =>
        {
            foreach (var (x, y, paint, light, turn) in new[] { (50f, 28f, "C93A48", "F2707A", -16f), (50f, 72f, "2F9A6C", "7BD0A4", 14f) })
                pen.In(x, y, 96, candy =>
                {
                    candy.Form("M30 50L2 28L8 50L2 72ZM70 50L98 28L92 50L98 72Z", light);
                    candy.Oval(50, 50, 26, 23, paint);
                    candy.Form("M40 32Q50 50 40 68M56 30Q66 50 56 70", "FFFDF7", 7);
                }, turn);
        });
        Motif.Add("delight", pen =>
        {
            foreach (var (x, y, top, side) in new[] { (2, 46, "FFC4D4", "E8668A"), (50, 46, "D6F0B4", "79B84E"), (26, 8, "FFF0C4", "EDB23C") })
            {
                pen.Form($"M{x} {y + 12}L{x + 10} {y}H{x + 48}L{x + 38} {y + 12}Z", "FFFFFF");
                pen.Box(x, y + 12, 38, 34, side, 3);
                pen.Form($"M{x + 38} {y + 12}L{x + 48} {y}V{y + 34}L{x + 38} {y + 46}Z", top);
                foreach (var (speckX, speckY) in new[] { (9, 22), (22, 32), (28, 20), (12, 38) }) pen.Disc(x + speckX, y + speckY, 3, "FFFFFF");
            }
        });
        Motif.Add("gum", pen =>
        {
            pen.Disc(50, 40, 40, "FFD257");
            pen.Disc(34, 30, 6, "in");
            pen.Disc(66, 30, 6, "in");
            pen.Disc(50, 68, 32, "D83A78");
            pen.Disc(50, 68, 28, "FF7FB0");
            pen.Oval(38, 58, 8, 6, "FFFDF7", -35);
        });
        Motif.Add("wafer", pen =>
        {
            foreach (var (x, y) in new[] { (50, 27), (50, 73) })
                pen.In(x, y, 96, wafer =>
                {
                    wafer.Box(4, 28, 92, 14, "F6D08A", 3);
                    wafer.Box(4, 40, 92, 10, "5B3422");
                    wafer.Box(4, 49, 92, 9, "F6D08A");
                    wafer.Box(4, 57, 92, 10, "5B3422");
                    wafer.Box(4, 66, 92, 9, "E9B764", 3);
                    for (int i = 0; i < 4; i++) wafer.Box(18 + i * 19, 28, 5, 13, "D99C48");
                }, -12);
        });
        Motif.Add("coin", pen =>
        {
            pen.Disc(50, 50, 42, "C8902F");
            pen.Disc(49, 48, 37, "ye");
            pen.Form("M50 26L57 43L75 44L61 56L66 73L50 63L34 73L39 56L25 44L43 43Z", "C8902F");
        });
        Motif.Add("baked", pen =>
        {
            pen.Oval(50, 52, 44, 34, "FBEFD9");
            pen.Oval(48, 46, 32, 22, "C98A4B");
            pen.Oval(40, 42, 16, 9, "8C5A3C", -15);
            pen.Oval(60, 52, 9, 6, "8C5A3C");
        });
        Motif.Add("wedge", pen =>
        {
            pen.Form("M6 62L84 20L94 40V78H6Z", "am");
            pen.Form("M6 62L94 40L84 20Z", "FFE486");
            foreach (var (x, y, size) in new[] { (30, 68, 6), (56, 62, 8), (78, 68, 5) }) pen.Disc(x, y, size, "E08A36");
        });
    }
}
