/*
 * Enters pictures of served dishes into Motif's table. Enter runs while Motif initialises and
 * stores actions that paint later, when a caller gets one by name and passes a Pen. Dishes are
 * layered: handles and cutlery first, then the food, then the front of the bowl, which hides the
 * lower ends of both. "rice" and "cereal" share Heap and differ in colours, so a change to it
 * alters both.
 */
namespace Pennyway.Content;

/// <summary>Served food, as pictures on packs: a full bowl, a mug, a plate.
/// Large forms that still read on a tin the size of a fingernail.</summary>
static class TableMotifs
{
    public static void Enter()
    {
        Motif.Add("dollop", pen =>
        {
            pen.Form("M62 40L94 4", "FFD65C", 12);
            pen.Form("M4 52Q8 32 30 32Q32 12 56 4Q50 18 70 30Q92 32 96 52Z", "FFFDF7");
            pen.Form("M30 36Q50 50 70 34", "9FB8CC", 7);
            // Last of the four, so that the bowl's straight edge at y 50 cuts off the cream, which
            // reaches 52.
            pen.Form("M0 50H100Q96 90 64 98H36Q4 90 0 50Z", "nv");
        });
        Motif.Add("rice", pen => Heap(pen, "rd", "FFFDF7", "D9CDB8"));
        Motif.Add("bulgur", pen =>
        {
            pen.Form("M50 40V6", "8A5A1E", 5);
            for (int i = 0; i < 3; i++)
            {
                pen.Oval(38, 12 + i * 12, 12, 6, "E8A52E", 42);
                pen.Oval(62, 12 + i * 12, 12, 6, "E8A52E", -42);
            }
            pen.Form("M2 96Q18 46 50 38Q82 46 98 96Z", "9A5E1E");
            // Rows of 3, 5, 7 and 9 grains. The middle one has i = row + 1 and so falls on x 50;
            // the last row runs from 2 to 98 in steps of 12. The turn grows with i and row to make
            // the grains look scattered.
            for (int row = 0; row < 4; row++)
                for (int i = 0; i < 3 + row * 2; i++)
                    pen.Oval(50 + (i - 1 - row) * 12, 49 + row * 13, 5.6f, 4, i % 2 == 0 ? "F6C766" : "E3A63E", i * 50 + row * 30);
        });
        Motif.Add("cereal", pen =>
        {
            pen.Form("M66 30L92 4", "sv", 9);
            // The spoon is drawn before the heap, which covers its lower end. The bowl's colour is
            // the very one that Heap tests for to choose another stripe.
            Heap(pen, "FFFDF7", "FFC93C", "E07B28");
        });
        Motif.Add("soup", pen =>
        {
            pen.Form("M34 26Q24 16 34 4M52 24Q42 14 52 2M70 26Q60 16 70 4", "gy", 7);
            pen.Form("M4 44H96Q94 88 64 94H36Q6 88 4 44Z", "bl");
            pen.Oval(50, 45, 46, 15, "FFFDF7");
            pen.Oval(50, 46, 39, 11, "F0602F");
            pen.Oval(50, 45, 9, 4, "gr");
        });
        Motif.Add("noodles", pen =>
        {
            pen.Form("M58 40L92 0M70 42L100 8", "br", 6);
            pen.Form("M10 48C10 26 30 20 50 20C72 20 90 28 90 48Z", "E39A2B");
            pen.Form("M18 46Q20 30 32 30T46 46M38 30Q52 22 58 46M56 28Q76 26 80 46", "FFE27A", 7);
            pen.Form("M4 46H96Q94 88 64 94H36Q6 88 4 46Z", "nv");
            pen.Form("M10 60Q50 70 90 60", "wh", 6);
        });
        Motif.Add("macaroni", pen =>
        {
            foreach (var (x, y) in new[] { (38f, 36f), (66f, 66f) })
                pen.In(x, y, 72, elbow =>
                {
                    // Two strokes along one curve, 40 and 27 wide, leave an outline of 6.5 on
                    // either side.
                    elbow.Form("M18 74Q14 20 80 24", "A8640F", 40);
                    elbow.Form("M18 74Q14 20 80 24", "FFD23F", 27);
                    elbow.Form("M24 50Q30 30 60 27", "FFF0A8", 7);
                    // The openings sit 8 beyond the ends of the curve, (18, 74) and (80, 24), in
                    // the direction in which the tube points. The lower one is therefore wide and
                    // flat, the right one narrow and high. Taking 5 off both radii leaves the rim,
                    // 20 by 13 around a hole of 15 by 8.
                    foreach (var (endX, endY, wide, high) in new[] { (18, 82, 20, 13), (88, 24, 13, 20) })
                    {
                        elbow.Oval(endX, endY, wide, high, "A8640F");
                        elbow.Oval(endX, endY, wide - 5, high - 5, "5E3410");
                    }
                });
        });
        Motif.Add("dumplings", pen =>
        {
            pen.Oval(50, 64, 49, 29, "FFFDF7");
            pen.Oval(50, 62, 40, 21, "E4DCD0");
            // The front pair comes last and overlaps the ones behind. Keep x and y whole: they are
            // written into path text, where a fraction would follow the current culture.
            foreach (var (x, y) in new[] { (28, 54), (72, 54), (50, 42), (38, 70), (64, 70) })
            {
                pen.Form($"M{x - 17} {y + 11}Q{x - 13} {y - 6} {x} {y - 18}Q{x + 13} {y - 6} {x + 17} {y + 11}Q{x} {y + 19} {x - 17} {y + 11}Z", "F6DDA6");
                pen.Form($"M{x} {y - 14}V{y + 6}M{x - 2} {y - 10}L{x - 10} {y + 8}M{x + 2} {y - 10}L{x + 10} {y + 8}", "C98F4A", 3);
            }
        });
        Motif.Add("mug", pen =>
        {
            pen.Form("M32 24Q22 14 32 2M50 24Q40 14 50 2", "wh", 8);
            // Goes before the body, which covers both ends of the handle: they lie at x 70 and 68,
            // inside the mug's side at 74.
            pen.Form("M70 46Q98 44 92 64Q88 78 68 76", "wh", 10);
            pen.Form("M10 34H74V72Q74 94 54 94H30Q10 94 10 72Z", "wh");
            pen.Oval(42, 36, 32, 10, "wh");
            pen.Oval(42, 37, 26, 7, "ch");
        });
        Motif.Add("flan", pen =>
        {
            pen.Oval(50, 88, 50, 11, "FFFDF7");
            pen.Form("M24 28Q50 16 76 28L92 84Q50 96 8 84Z", "5B3022");
            pen.Form("M32 32L24 84M50 32V88M68 32L76 84", "9A5B36", 9);
            pen.Oval(50, 27, 26, 10, "8A4E30");
            pen.Oval(50, 20, 17, 11, "FFFDF7");
        });
        Motif.Add("cream", pen =>
        {
            pen.Oval(50, 86, 46, 13, "9FB4CC");
            // Tiers from the bottom up, each narrower and lying on the one before. The darker oval
            // sits 4 lower and is 1 higher in radius, so a shadow of 5 shows under each tier.
            foreach (var (y, wide) in new[] { (76, 44), (56, 33), (38, 22) })
            {
                pen.Oval(50, y + 4, wide, 14, "B4C6DA");
                pen.Oval(50, y, wide, 13, "FFFDF7");
            }
            pen.Disc(50, 16, 14, "C8203A");
            pen.Oval(45, 11, 4, 3, "FFFDF7", -30);
        });
        Motif.Add("hotdog", pen => pen.In(50, 50, 100, dog =>
        {
            dog.Box(6, 26, 88, 54, "C9863F", 26);
            dog.Box(2, 36, 96, 26, "C8402F", 13);
            dog.Box(6, 58, 88, 22, "EDB469", 11);
            dog.Form("M14 50L26 40L38 52L50 40L62 52L74 40L86 50", "FFE14A", 8);
        }, -18));
        Motif.Add("butter", pen =>
        {
            // Top, front and side share the corners (82, 34) and (100, 10) or (0, 34); move a
            // corner in all the faces that use it, or a gap opens.
            pen.Form("M0 34L20 10H100L82 34Z", "FFF6B8");
            pen.Box(0, 34, 82, 56, "FFD63A", 2);
            pen.Form("M82 34L100 10V68L82 90Z", "D9961A");
            pen.Form("M26 34V90M26 34L45 10", "D9961A", 6);
        });
        Motif.Add("ham", pen =>
        {
            pen.In(50, 52, 104, ham =>
            {
                ham.Form("M72 36L90 14", "FFFDF7", 13);
                ham.Disc(84, 10, 9, "FFFDF7");
                ham.Disc(95, 18, 9, "FFFDF7");
                // Follows the bone, whose lower end it covers. The cut face after it is made of
                // ovals and a disc around one centre, (38, 60), from large to small.
                ham.Form("M80 30Q92 54 72 78Q52 98 26 88Q0 74 8 48Q22 16 56 20Q74 20 80 30Z", "A33A3A");
                ham.Oval(38, 60, 29, 26, "FFFDF7");
                ham.Oval(38, 60, 23, 20, "F2768A");
                ham.Disc(38, 60, 8, "FFFDF7");
                ham.Form("M48 30Q62 28 70 38", "D9706A", 7);
            });
        });
    }

    // A bowl heaped with something in grains.
    static void Heap(Pen pen, string bowl, string food, string grain)
    {
        // The food goes down to y 52, 2 below the bowl's edge at 50, so no gap shows between them.
        // The grains must come between food and bowl.
        pen.Form("M10 52C12 22 32 10 50 10C68 10 88 22 90 52Z", food);
        foreach (var (x, y, turn) in new[]
            { (32, 30, 40), (50, 20, -20), (68, 30, 30), (24, 44, -30), (44, 38, 60), (62, 44, -40), (80, 44, 20) })
            pen.Oval(x, y, 7, 3.6f, grain, turn);
        pen.Form("M4 50H96Q94 88 64 94H36Q6 88 4 50Z", bowl);
        // The stripe has to stand out from the bowl, so "cereal", with its pale bowl, gets "sk"
        // and "rice" gets "wh". The test compares text exactly: another pale colour, or the same
        // one in small letters, would get "wh".
        pen.Form("M12 62Q50 74 88 62", bowl == "FFFDF7" ? "sk" : "wh", 6);
    }
}
