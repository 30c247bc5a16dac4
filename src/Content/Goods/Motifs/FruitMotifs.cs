/*
 * Registers pictures with Motif.Add under the names that packs can ask for, each as a function
 * drawing on a Pen. Round things with repeated parts draw one part in a loop and step its angle,
 * while scattered seeds and berries come from lists of positions. Shapes go down from back to
 * front, so stems and leaves stand before or after the fruit depending on which should hide the
 * other.
 */
namespace Pennyway.Content;

/// <summary>Fruit, vegetables and flowers, as pictures on packs.</summary>
static class FruitMotifs
{
    public static void Enter()
    {
        Motif.Add("slice", pen =>
        {
            pen.Disc(50, 50, 48, "EDB800");
            pen.Disc(50, 50, 41, "FFFBE0");
            // The angles run from 0 to 315, since 8 * 45 = 360. Another number of wedges needs a
            // step of 360 divided by it.
            for (int i = 0; i < 8; i++) pen.In(50, 50, 100, part => part.Form("M50 45L62 16Q50 8 38 16Z", "FFD21F"), i * 45);
        });
        Motif.Add("orange", pen =>
        {
            pen.Disc(50, 54, 40, "or");
            pen.Disc(50, 54, 33, "FFE9AE");
            // The 54 repeats the centre of the two discs, so the segments must move with them; six
            // steps of 60 close the ring.
            for (int i = 0; i < 6; i++) pen.In(50, 54, 100, slice => slice.Form("M50 47L63 23Q50 17 37 23Z", "or"), i * 60);
            pen.Oval(68, 12, 16, 8, "gr", -25);
        });
        Motif.Add("lemon", pen =>
        {
            pen.Oval(50, 54, 44, 30, "ye", -20);
            pen.Oval(88, 38, 8, 7, "ye", -20);
            pen.Oval(38, 46, 14, 6, "wh", -35);
            pen.Oval(70, 16, 18, 9, "gr", -20);
        });
        Motif.Add("berry", pen =>
        {
            pen.Form("M50 96C14 74 8 44 24 32Q50 20 76 32C92 44 86 74 50 96Z", "rd");
            foreach (var (x, y) in new[] { (34, 46), (52, 42), (68, 48), (42, 62), (60, 62), (50, 78) }) pen.Oval(x, y, 3.4f, 5, "ye");
            // Drawn after the seeds, so the leaves cover any seed they reach.
            pen.Form("M50 36L20 24L40 18L50 4L60 18L80 24Z", "gr");
        });
        Motif.Add("tomato", pen =>
        {
            pen.Oval(50, 56, 43, 38, "rd");
            pen.Oval(32, 44, 10, 6, "wh", -30);
            pen.Form("M50 30L24 20L44 16L50 2L56 16L76 20Z", "dg");
        });
        Motif.Add("pepper", pen =>
        {
            pen.Form("M64 22C86 34 84 70 26 92C20 94 16 90 20 86C46 68 36 40 44 26Q54 16 64 22Z", "rd");
            pen.Form("M54 24Q56 10 70 6", "gr", 8);
            pen.Form("M66 36Q68 54 54 66", "pk", 6);
        });
        Motif.Add("cucumber", pen =>
        {
            pen.In(50, 50, 100, cucumber => cucumber.Box(6, 34, 88, 30, "gr", 15), -35);
            // Shares its centre and its -35 with the body above, which keeps the stripe running
            // along it.
            pen.In(50, 50, 100, cucumber => cucumber.Form("M18 43H76", "li", 5), -35);
            pen.Disc(70, 72, 18, "dg");
            pen.Disc(70, 72, 14, "le");
            foreach (var (x, y) in new[] { (66, 68), (75, 70), (69, 78) }) pen.Disc(x, y, 2.4f, "li");
        });
        Motif.Add("carrot", pen =>
        {
            pen.Form("M62 30Q76 44 66 54L20 92Q12 96 12 86L42 38Q50 22 62 30Z", "or");
            pen.Form("M44 48L54 54M34 62L42 68", "F7C07A", 4);
            // Each leaf has its own turn, from -80 to 0, so that together they fan out from the
            // carrot's top.
            foreach (var (x, y, turn) in new[] { (70f, 16f, -80f), (82f, 26f, -40f), (84f, 42f, 0f) }) pen.Oval(x, y, 16, 6, "gr", turn);
        });
        Motif.Add("grape", pen =>
        {
            // The stem starts at y 24 and the top middle grape, 13 in radius around y 36, begins
            // at 23, so drawing the stem first hides its lower end.
            pen.Form("M50 24Q52 12 62 6", "br", 6);
            pen.Oval(72, 22, 17, 9, "gr", 20);
            foreach (var (x, y) in new[] { (30, 38), (50, 36), (70, 40), (40, 55), (60, 56), (50, 73) })
            {
                pen.Disc(x, y, 13, "pu");
                // The gleam belongs in the same pass as its grape: neighbours overlap, and a later
                // grape must cover the gleam of an earlier one too.
                pen.Disc(x - 4, y - 4, 3.6f, "la");
            }
        });
        Motif.Add("pomegranate", pen =>
        {
            // The crown's foot is at 22 and the disc's top at 18, so the two join without a gap in
            // the same paint.
            pen.Form("M38 22L30 2L44 10L50 0L56 10L70 2L62 22Z", "C2303C");
            pen.Disc(50, 58, 40, "C2303C");
            pen.Oval(54, 60, 28, 29, "FFE9C9");
            // The last number, x * 3, gives each seed a tilt from its own position, 126 for x 42
            // and 204 for x 68, without a list of angles.
            foreach (var (x, y) in new[] { (42, 46), (56, 42), (68, 52), (38, 60), (52, 58), (66, 68), (46, 74), (58, 80) })
                pen.Oval(x, y, 6.5f, 8, "E0304A", x * 3);
            pen.Oval(20, 46, 5, 11, "F5818A", 20);
        });
        Motif.Add("cherry", pen =>
        {
            // Both stalks end inside the cherries, at 32, 62 and 70, 66, and are drawn first so
            // that the fruit hides those ends.
            pen.Form("M32 62Q40 26 64 12Q66 40 70 66", "gr", 5);
            pen.Oval(78, 18, 18, 9, "gr", 25);
            pen.Disc(30, 70, 21, "rd");
            pen.Disc(72, 74, 20, "ro");
            pen.Oval(23, 63, 6, 4, "wh", -35);
            pen.Oval(66, 67, 6, 4, "wh", -35);
        });
        Motif.Add("peach", pen =>
        {
            pen.Disc(50, 56, 39, "F9A46E");
            pen.Form("M52 18Q30 48 50 94", "E5784F", 5);
            pen.Oval(70, 14, 18, 9, "gr", -20);
            pen.Oval(30, 44, 9, 6, "wh", -40);
        });
        Motif.Add("apple", pen =>
        {
            pen.Form("M50 30Q70 14 86 34Q96 66 66 92Q50 98 34 92Q4 66 14 34Q30 14 50 30Z", "rd");
            pen.Form("M50 30Q48 16 56 6", "br", 6);
            pen.Oval(72, 12, 16, 8, "gr", -20);
            pen.Oval(28, 44, 7, 12, "pk", 20);
        });
        Motif.Add("leaf", pen =>
        {
            pen.Form("M14 86C10 30 50 10 90 12C90 56 66 92 14 86Z", "gr");
            pen.Form("M14 88Q44 60 74 30", "li", 6);
        });
        Motif.Add("flower", pen =>
        {
            // The paints alternate by i % 2, so an even count is needed for the last petal to
            // differ from the first.
            for (int i = 0; i < 6; i++) pen.In(50, 50, 100, petal => petal.Oval(50, 24, 14, 20, i % 2 == 0 ? "FFFDF7" : "FBD5DE"), i * 60);
            // Starts at 37 while the petals reach in to 44, so it covers their inner ends.
            pen.Disc(50, 50, 13, "am");
        });
        Motif.Add("sun", pen =>
        {
            // Ten steps of 36 make the full 360. The petals reach in to 33, and the disc below,
            // whose top is at 28, covers their ends.
            for (int i = 0; i < 10; i++) pen.In(50, 50, 100, petal => petal.Oval(50, 16, 10, 17, i % 2 == 0 ? "ye" : "am"), i * 36);
            pen.Disc(50, 50, 22, "br");
            pen.Disc(45, 45, 8, "ta");
        });
    }
}
