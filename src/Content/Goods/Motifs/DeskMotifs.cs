/*
 * Registers pictures with Motif.Add, each a name and a function that draws on a Pen when called
 * with one. Repeated things come from a loop over positions and paints, and within a picture later
 * shapes cover earlier ones.
 */
namespace Pennyway.Content;

/// <summary>Pens, games and building blocks, as pictures on packs.</summary>
static class DeskMotifs
{
    public static void Enter()
    {
        Motif.Add("pen", pen =>
        {
            foreach (var (x, paint) in new[] { (24f, "rd"), (50f, "gr"), (76f, "bl") })
            {
                pen.Box(x - 9, 34, 18, 58, paint, 6);
                // This part ends at 38 and the barrel starts at 34, so the overlap hides the
                // barrel's rounded top.
                pen.Box(x - 7, 12, 14, 26, "FFFDF7", 5);
                pen.Form($"M{x - 3} 44V78", "FFFFFF80", 4);
            }
        });
        Motif.Add("crayon", pen =>
        {
            foreach (var (x, paint) in new[] { (22f, "rd"), (41f, "or"), (60f, "bl"), (79f, "pu") })
            {
                pen.In(x, 50, 100, stick => stick.Form("M41 34L47 12H53L59 34V92H41Z", paint));
                pen.Box(x - 9, 48, 18, 26, "FFFDF7");
                pen.Box(x - 9, 56, 18, 5, paint);
            }
        });
        Motif.Add("blocks", pen =>
        {
            foreach (var (x, y, paint) in new[] { (10, 54, "rd"), (52, 54, "bl"), (31, 14, "gr") })
            {
                pen.Box(x, y, 38, 38, paint, 5);
                // Centred in the block, as 9 + 20 + 9 = 38.
                pen.Box(x + 9, y + 9, 20, 20, "FFFDF7", 4);
            }
        });
        Motif.Add("puzzle", pen =>
        {
            pen.Form("M12 30H36Q30 10 46 10Q62 10 56 30H82V52Q100 46 100 60Q100 76 82 70V94H12Z", "ro");
            // Repeats the top edge of the form above, up to H82, as an open line; a change to the
            // knob must be made in both.
            pen.Form("M12 30H36Q30 10 46 10Q62 10 56 30H82", "pk", 5);
        });
        Motif.Add("dice", pen =>
        {
            pen.In(36, 42, 68, die =>
            {
                die.Box(8, 8, 84, 84, "rd", 16);
                // Five spots here and two on the smaller die, which is drawn later and so lies in
                // front.
                foreach (var (x, y) in new[] { (28, 28), (72, 28), (50, 50), (28, 72), (72, 72) }) die.Disc(x, y, 9, "wh");
            }, -14);
            pen.In(72, 70, 48, die =>
            {
                die.Box(8, 8, 84, 84, "FFFDF7", 16);
                foreach (var (x, y) in new[] { (28, 28), (72, 72) }) die.Disc(x, y, 11, "bl");
            }, 16);
        });
    }
}
