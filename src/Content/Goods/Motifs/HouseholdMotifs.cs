/*
 * Registers a set of pictures with Motif.Add, each a function that builds its thing from forms,
 * boxes, discs and ovals on a Pen. Parts that meet share a coordinate or overlap a little, and the
 * later part hides the joint, so moving one part usually means moving its neighbour. Closed forms
 * are given a paint alone, and open ones a line width as well.
 */
namespace Pennyway.Content;

/// <summary>Things for bath, kitchen and garden, as pictures on packs.</summary>
static class HouseholdMotifs
{
    public static void Enter()
    {
        Motif.Add("tooth", pen =>
        {
            pen.Form("M50 22Q72 4 86 24Q92 50 78 74Q72 96 62 92Q56 86 54 66Q50 58 46 66Q44 86 38 92Q28 96 22 74Q8 50 14 24Q28 4 50 22Z",
                "E4F1F7");
            pen.Oval(30, 32, 7, 12, "wh", 20);
            pen.Form("M50 24Q58 30 66 26", "gy", 4);
        });
        Motif.Add("pump", pen =>
        {
            pen.Form("M30 44H70V80Q70 94 50 94Q30 94 30 80Z", "8ED8B4");
            // The neck runs from 26 to 44: the bottle begins at its lower end and the spout's line
            // at its upper one, so the three move together.
            pen.Box(42, 26, 16, 18, "FFFDF7", 3);
            pen.Form("M50 26V14H26", "gy", 8);
            pen.Disc(26, 30, 5, "sk");
            pen.Oval(50, 68, 12, 12, "FFFDF7");
        });
        Motif.Add("glove", pen =>
        {
            pen.Form("M30 94V64L16 44Q12 32 24 34L34 46V18Q36 8 44 18V40V12Q50 2 56 12V40V16Q64 8 68 20V44L70 28Q78 22 82 32L76 66V94Z",
                "pk");
            // Ends at 94 like the glove, and hides its lowest 14 units.
            pen.Box(28, 80, 50, 14, "ro", 5);
        });
        Motif.Add("brush", pen => pen.In(50, 50, 118, brush =>
        {
            brush.Box(4, 50, 92, 17, "F0528A", 8);
            brush.Box(8, 26, 34, 26, "FFFDF7", 3);
            // The tufts start at 10, 21 and 32 and the last ends at 39, inside the pale head,
            // which runs from 8 to 42. They begin at 24, so they stand 2 above it.
            for (int i = 0; i < 3; i++) brush.Box(10 + i * 11, 24, 7, 26, i == 1 ? "3F9BE0" : "9CD0F2", 2);
        }, -45));
        Motif.Add("bag", pen =>
        {
            pen.Form("M50 30L30 6L48 14L56 2L60 16L76 10Z", "sl");
            pen.Form("M42 24H60Q94 46 90 74Q86 96 50 96Q14 96 10 74Q8 46 42 24Z", "3F4452");
            // Comes after the knot and the sack to cover the place where they meet, around y 24.
            pen.Box(36, 22, 30, 9, "ye", 4);
            pen.Form("M28 58Q24 70 30 82", "8A92A4", 6);
        });
        Motif.Add("shirt", pen =>
        {
            pen.Form("M32 12L4 30L16 52L26 46V92H74V46L84 52L96 30L68 12Q50 28 32 12Z", "FFFDF7");
            // Two closed forms in one path, the side strip and the collar. They reuse points of
            // the shirt's outline, such as 26 46 and the curve from 32 12 to 68 12, and must
            // follow it.
            pen.Form("M26 46V92H38V40ZM32 12Q50 28 68 12L74 16Q50 40 26 16Z", "BFD8EC");
            pen.Form("M62 52L66 62L76 66L66 70L62 80L58 70L48 66L58 62Z", "FFC21F");
        });
        Motif.Add("foam", pen =>
        {
            foreach (var (x, y, size) in new[] { (38, 60, 32), (76, 36, 21), (26, 16, 14), (82, 78, 12) })
            {
                pen.Disc(x, y, size, "FFFFFF");
                // Leaves a rim of 16 percent, so the bubble of size 32 has an inner disc of 26.88.
                pen.Disc(x, y, size * 0.84f, "8FD0F5");
                // Offset and size scale with the bubble: at 38, 60 with size 32 the gleam sits at
                // 26.48, 47.2, up and to the left.
                pen.Oval(x - size * 0.36f, y - size * 0.4f, size * 0.28f, size * 0.17f, "FFFFFF", -35);
            }
        });
        Motif.Add("shower", pen =>
        {
            pen.Form("M94 4L66 22", "sv", 13);
            pen.In(54, 34, 100, head => head.Form("M6 58Q8 30 50 30Q92 30 94 58Z", "FFFDF7"), -32);
            // The jets step right and upward with the tilted head: the first runs from 20, 70 to
            // 6, 98 and the last from 71, 40 to 57, 74.
            for (int i = 0; i < 4; i++) pen.Form($"M{20 + i * 17} {70 - i * 10}L{6 + i * 17} {98 - i * 8}", "9CDCFF", 8);
        });
        Motif.Add("razor", pen =>
        {
            pen.Form("M50 36V94", "or", 12);
            pen.Box(18, 14, 64, 24, "FFFDF7", 7);
            pen.Box(24, 20, 52, 5, "sl", 2);
            pen.Box(24, 28, 52, 5, "sl", 2);
        });
        Motif.Add("cutlery", pen =>
        {
            pen.Form("M24 14V34Q24 44 33 44Q42 44 42 34V14M33 14V90", "wh", 7);
            pen.Form("M66 8Q84 26 76 56H66Z", "wh");
            // Starts at 50, above the blade's end at 56, so the handle covers the joint.
            pen.Form("M68 50V90", "or", 10);
        });
        Motif.Add("trowel", pen =>
        {
            pen.Form("M30 6V36", "br", 11);
            pen.Form("M16 44H44V66Q44 86 30 94Q16 86 16 66Z", "sl");
            pen.Form("M70 6V40", "br", 11);
            pen.Form("M54 88V54Q54 46 70 46Q86 46 86 54V88M70 44V88", "sl", 7);
        });
    }
}
