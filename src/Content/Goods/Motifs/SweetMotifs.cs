/*
 * Enters pictures of sweets, snacks and drinks into Motif's table. Enter runs while Motif
 * initialises and paints nothing itself; the stored actions do so for whoever gets them by name.
 * Shapes go from back to front, with shade and highlights made by laying a second tone over the
 * first.
 */
namespace Pennyway.Content;

/// <summary>Biscuits, chocolate, hot drinks, as pictures on packs.</summary>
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
            // Two columns and three rows, so i % 2 is the column as well: the tone changes from
            // left to right, not as on a chequered board. The wrapper then covers the lower pieces
            // and is 2 wider than the bar on both sides.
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
            // Runs from y 34 to 90, just the height of the yellow oval at its middle, 62 - 28 to
            // 62 + 28.
            pen.Box(50, 34, 12, 56, "3A2A24", 4);
            pen.Disc(78, 56, 5.5f, "3A2A24");
        });
        Motif.Add("cup", pen =>
        {
            pen.Form("M20 2H80Q70 28 80 52Q88 86 50 86Q12 86 20 52Q30 28 20 2Z", "wh");
            pen.Form("M26 18H74Q64 36 72 54Q79 79 50 79Q21 79 28 54Q36 36 26 18Z", "B5341F");
            pen.Oval(50, 92, 49, 8, "wh");
            pen.Form("M39 32Q42 44 37 60", "F2805A", 7);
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
                // Bar and highlight share place, size and turn, so the highlight stays on its bar;
                // change both lines together. The turns are -14, -5, 4 and 13. The action reads i,
                // which a for loop shares between its rounds, so the tone is right only if In
                // paints before it returns.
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
        Motif.Add("gum", pen =>
        {
            pen.Disc(50, 40, 40, "FFD257");
            pen.Disc(34, 30, 6, "in");
            pen.Disc(66, 30, 6, "in");
            pen.Disc(50, 68, 32, "D83A78");
            pen.Disc(50, 68, 28, "FF7FB0");
            pen.Oval(38, 58, 8, 6, "FFFDF7", -35);
        });
        Motif.Add("wedge", pen =>
        {
            pen.Form("M6 62L84 20L94 40V78H6Z", "am");
            pen.Form("M6 62L94 40L84 20Z", "FFE486");
            foreach (var (x, y, size) in new[] { (30, 68, 6), (56, 62, 8), (78, 68, 5) }) pen.Disc(x, y, size, "E08A36");
        });
    }
}
