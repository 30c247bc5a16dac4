/*
 * Enters plain shapes and patterns into Motif's table, for packs that show no particular thing.
 * Enter stores the actions while Motif initialises, and they paint when a caller runs them with a
 * Pen. Later calls cover earlier ones, so backgrounds and outlines come first.
 */
namespace Pennyway.Content;

/// <summary>Drops, dots, stars and stripes, as pictures on packs.</summary>
static class PlainMotifs
{
    public static void Enter()
    {
        Motif.Add("dots", pen =>
        {
            // Column is i % 3 and row is i / 3. A row has an odd number of boxes, so i % 2 gives a
            // chequered pattern. They start at 17, 41 and 65 and end at 83, with 17 free on both
            // sides.
            for (int i = 0; i < 9; i++) pen.Box(17 + i % 3 * 24, 17 + i / 3 * 24, 18, 18, i % 2 == 0 ? "ro" : "FBD5DE", 5);
        });
        Motif.Add("wave", pen =>
        {
            pen.Form("M8 30Q22 14 36 30T64 30T92 30", "bl", 11);
            pen.Form("M8 52Q22 36 36 52T64 52T92 52", "sk", 11);
            pen.Form("M8 74Q22 58 36 74T64 74T92 74", "bl", 11);
        });
        Motif.Add("star", pen =>
        {
            // The same outline as the next line, stroked 9 wide: the fill then covers the inner
            // half and leaves a border of 4.5.
            pen.Form("M50 4L63 36L97 38L70 60L80 94L50 75L20 94L30 60L3 38L37 36Z", "wh", 9);
            pen.Form("M50 4L63 36L97 38L70 60L80 94L50 75L20 94L30 60L3 38L37 36Z", "FFD65C");
            pen.Form("M50 18L58 42L50 50Z", "wh");
            pen.Form("M70 60L80 94L50 75L50 62Z", "am");
        });
        Motif.Add("ribbon", pen =>
        {
            pen.Form("M-60 74C0 96 22 78 50 52S104 6 160 30V66C104 44 84 66 56 86S0 118 -60 108Z", "FFFDF7");
            foreach (var (x, y, size) in new[] { (22, 26, 11), (44, 12, 6), (8, 50, 6), (84, 88, 7) }) pen.Disc(x, y, size, "FFC2BA");
        });
        Motif.Add("drop", pen =>
        {
            pen.Form("M50 4C70 38 82 50 82 66A32 32 0 0 1 18 66C18 50 30 38 50 4Z", "bl");
            pen.Oval(36, 64, 7, 14, "wh", 15);
        });
        Motif.Add("stripe", pen =>
        {
            for (int i = 0; i < 4; i++) pen.Box(8 + i * 23, 14, 13, 72, i % 2 == 0 ? "rd" : "ye", 4);
        });
        Motif.Add("cloud", pen =>
        {
            pen.Form("M26 80Q4 78 8 58Q12 42 28 44Q34 20 56 24Q74 26 76 44Q96 46 94 64Q92 80 74 80Z", "FFFDF7");
            pen.Form("M20 70Q48 82 82 70Q74 80 26 80Z", "BFE0F2");
        });
        Motif.Add("shine", pen =>
        {
            pen.Box(12, 12, 76, 76, "FFFDF7", 8);
            pen.Box(20, 20, 60, 60, "A9DCF5", 5);
            pen.Form("M30 62L62 30M46 66L68 44", "wh", 7);
        });
    }
}
