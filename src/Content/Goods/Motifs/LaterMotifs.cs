/*
 * Registers pictures with Motif.Add, split into three groups that Enter runs one after another;
 * they share no state and none relies on another having run. Each picture is a function that draws
 * on its Pen from back to front, often a dark form first and a smaller, lighter one on it, so that
 * a rim or shaded side is left over. Most positions lie between 0 and 100, but a few lines run
 * past the edge. Two pictures use local functions that capture the pen to repeat a part.
 */
namespace Pennyway.Content;

/// <summary>Pictures on the packs of the later licences: one large thing each.</summary>
static class LaterMotifs
{
    public static void Enter()
    {
        Food();
        Home();
        Desk();
    }

    static void Food()
    {
        Motif.Add("flake", pen =>
        {
            // Each arm runs through the middle from 6 to 94 with a fork at both ends, so three
            // arms at 0, 60 and 120 degrees make all six points.
            for (int i = 0; i < 3; i++)
                pen.In(50, 50, 100, arm => arm.Form("M50 6V94M34 16L50 30L66 16M34 84L50 70L66 84", "7CC4EE", 9), i * 60);
        });
        Motif.Add("fries", pen =>
        {
            // The test x == 36 singles out the second stick for the paler paint, so that literal
            // must change along with the list.
            foreach (var (x, y, turn) in new[] { (22f, 14f, -10f), (36f, 4f, -4f), (50f, 10f, 0f), (64f, 2f, 5f), (78f, 14f, 10f) })
                pen.In(x, y + 36, 100, stick => stick.Box(42, 14, 16, 72, x == 36 ? "FFE48A" : "FFC93C", 3), turn);
            // Drawn after the sticks so that the bag hides their lower ends.
            pen.Form("M12 44Q50 66 88 44L80 98H20Z", "D8332B");
            pen.Disc(50, 76, 11, "FFFDF7");
        });
        Motif.Add("nuggets", pen =>
        {
            // The third piece, higher up, is drawn last and lies over the other two.
            foreach (var (x, y, turn) in new[] { (28f, 66f, -12f), (70f, 68f, 20f), (50f, 30f, 4f) })
                pen.In(x, y, 62, one =>
                {
                    one.Form("M10 50Q4 20 34 14Q60 2 82 20Q102 40 90 70Q74 96 42 90Q12 86 10 50Z", "A9601C");
                    // Follows the form above a little further in, which leaves a darker rim all
                    // round.
                    one.Form("M18 48Q14 26 38 22Q60 12 78 28Q92 44 82 64Q70 82 44 78Q20 74 18 48Z", "E8A03C");
                    one.Oval(40, 36, 12, 7, "FFDF9A", -20);
                }, turn);
        });
        Motif.Add("bigfish", pen =>
        {
            pen.Form("M66 50L98 20Q90 50 98 80Z", "2F74B8");
            pen.Form("M4 50Q32 12 78 46V54Q32 88 4 50Z", "3F8FD8");
            pen.Form("M14 56Q38 78 70 56Q40 62 14 56Z", "BFE0F7");
            pen.Disc(25, 44, 7, "FFFFFF");
            pen.Disc(24, 44, 3.5f, "33302B");
            pen.Form("M42 32Q52 50 42 66", "2F74B8", 4);
        });
        Motif.Add("frothy", pen =>
        {
            pen.Form("M16 26H84L74 96H26Z", "1F4F90");
            // Set inside the glass form by 6 or 7 units at the sides, so that the first paint
            // remains as its wall.
            pen.Form("M23 32H77L69 90H31Z", "FFFFFF");
            // Comes after both glass forms because the froth has to cover their top edges at 26
            // and 32.
            pen.Form("M14 30Q10 12 28 14Q36 0 50 8Q66 0 72 14Q90 12 86 30Z", "FFFFFF");
            // Runs up to y -6, above the top of the grid.
            pen.Form("M56 16L72 -6", "E4574A", 8);
            pen.Form("M30 46Q50 56 70 46", "C9E4F5", 6);
        });
        Motif.Add("brick", pen =>
        {
            // The whole outline. The top and the left face are laid over it next, and what they
            // leave, between 62 50, 94 34, 94 74 and 62 92, is the right side. The faces share
            // these corners, so change them in all the forms that use them.
            pen.Form("M6 40L40 22L94 34V74L62 92L6 78Z", "C9D8E2");
            pen.Form("M6 40L40 22L94 34L62 50Z", "FFFFFF");
            pen.Form("M6 40L62 50V92L6 78Z", "F2F6F8");
            // The height is 0.8 of the width, so a hole of size 5 is 4 high.
            foreach (var (x, y, size) in new[] { (22f, 58f, 5f), (40f, 72f, 6f), (48f, 58f, 3.5f) })
                pen.Oval(x, y, size, size * 0.8f, "C3D2DC");
            pen.Oval(66, 26, 14, 7, "gr", 16);
        });
        Motif.Add("redpepper", pen =>
        {
            pen.Form("M28 30Q50 16 72 30Q92 40 82 66Q70 94 50 96Q30 94 18 66Q8 40 28 30Z", "C9281F");
            pen.Form("M34 34Q50 26 50 34Q50 70 48 90Q30 84 24 62Q18 42 34 34Z", "F0523F");
            pen.Form("M50 32Q46 14 58 4", "3E8E3E", 10);
            pen.Oval(34, 50, 5, 13, "FFC9BF", 12);
        });
        Motif.Add("wrap", pen => pen.In(50, 52, 100, roll =>
        {
            roll.Oval(30, 24, 15, 11, "gr");
            roll.Oval(50, 18, 15, 11, "rd");
            roll.Oval(70, 24, 14, 11, "gr");
            // Follows the filling so that the sheet covers its lower part; the curved top edge
            // dips to 35 in the middle.
            roll.Form("M14 28Q50 42 86 28L70 92Q50 102 30 92Z", "F4DDB0");
            // Shades the right side and reuses the sheet's corners 86 28 and 70 92, so it must
            // change with them.
            roll.Form("M52 34L86 28L70 92Q62 97 52 98Z", "E2BD84");
            foreach (var (x, y) in new[] { (32, 50), (42, 70), (68, 56) }) roll.Oval(x, y, 5, 3.5f, "B9804A", 20);
        }, 14));
    }

    static void Home()
    {
        Motif.Add("washer", pen =>
        {
            pen.Box(12, 4, 76, 92, "FFFFFF", 9);
            // Has the body's position, width and corner radius, so the rounded top corners match.
            pen.Box(12, 4, 76, 18, "C9D6E2", 9);
            pen.Disc(74, 13, 5, "rd");
            pen.Disc(50, 58, 30, "8FA6BA");
            pen.Disc(50, 58, 23, "4FB0EE");
            // The T mirrors the last control point: 40 50 reflected at 50 60 becomes 60 70, so the
            // water rises on the left and dips on the right.
            pen.Form("M28 60Q40 50 50 60T72 60Q70 80 50 81Q30 80 28 60Z", "D6F0FF");
        });
        Motif.Add("puff", pen =>
        {
            pen.Form("M50 34Q30 4 50 2Q70 4 50 34", "FFFFFF", 6);
            // The step is a ninth of a full turn in radians, 6.283 / 9, so another count needs
            // another step. The discs reach in to 27 - 14 = 13 and leave a hole for the inner
            // ring.
            for (int i = 0; i < 9; i++)
                pen.Disc(50 + 27 * Cos(i * 0.698f), 60 + 27 * Sin(i * 0.698f), 14, i % 2 == 0 ? "F0528A" : "F77FAA");
            // A fifth of a turn each. At distance 12 with radius 12 every disc touches the centre,
            // and the ring reaches 24, over the inner edge of the outer one.
            for (int i = 0; i < 5; i++)
                pen.Disc(50 + 12 * Cos(i * 1.257f), 60 + 12 * Sin(i * 1.257f), 12, i % 2 == 0 ? "F9A3C1" : "F77FAA");
            foreach (var (x, y, size) in new[] { (12f, 84f, 12f), (90f, 78f, 9f), (86f, 28f, 7f) }) pen.Disc(x, y, size, "FFFFFF");
        });
        Motif.Add("tissue", pen =>
        {
            pen.Form("M22 60Q14 34 34 22Q44 2 56 18Q82 14 78 40Q88 52 78 62Z", "FFFFFF");
            pen.Form("M40 58Q36 38 52 20M60 58Q66 44 74 38", "BFDDEE", 5);
            // The box starts at 58 and the tissue ends at 62, so drawing the box later makes the
            // tissue seem to come out of it.
            pen.Form("M4 58H96V92Q50 100 4 92Z", "3F9BE0");
            pen.Form("M50 64Q62 78 50 86Q38 78 50 64Z", "FFFFFF");
        });
        Motif.Add("balm", pen =>
        {
            pen.Form("M36 40V22Q38 8 64 4V40Z", "F0528A");
            pen.Form("M42 38V24Q44 14 52 12V38Z", "FF9CBF");
            // Covers the stick's lower end at 40, and the case below, from 52, covers this
            // collar's end at 54.
            pen.Box(32, 38, 36, 16, "F4D27A", 2);
            pen.Box(27, 52, 46, 44, "C23B6A", 5);
            pen.Box(33, 56, 7, 34, "FFFFFF80", 3);
        });
        Motif.Add("washedhair", pen =>
        {
            pen.Form("M18 56Q14 20 50 18Q86 20 82 56V70H18Z", "8C5A3C");
            pen.Oval(50, 62, 27, 32, "FFD9B8");
            float[] foam = [22, 34, 17, 42, 20, 19, 64, 20, 18, 80, 36, 16, 50, 36, 14, 92, 10, 7];           // x, y, size
            // Takes three numbers at a time, so 18 give six discs. A length that is not a multiple
            // of three would run past the end of the array and throw.
            for (int i = 0; i < foam.Length; i += 3) pen.Disc(foam[i], foam[i + 1], foam[i + 2], "FFFFFF");
            // The cast gives the list a type, which foreach cannot infer from brackets alone.
            foreach (int x in (int[])[40, 60]) pen.Disc(x, 62, 4, "33302B");
            pen.Form("M41 76Q50 86 59 76", "D8453F", 5);
        });
        Motif.Add("dough", pen =>
        {
            pen.Oval(30, 70, 26, 20, "E4574A");
            pen.Oval(72, 72, 24, 18, "3F8FD8");
            // Drawn last of the three lumps so that it rests on them, and the face below is placed
            // on it.
            pen.Oval(50, 42, 30, 22, "5FB36B");
            foreach (var (x, y) in new[] { (40, 38), (60, 38) }) pen.Disc(x, y, 5, "FFFFFF");
            pen.Form("M40 48Q50 56 60 48", "FFFFFF", 4);
            pen.Oval(50, 16, 15, 10, "FFC21F");
        });
        Motif.Add("rope", pen =>
        {
            // Both ends of the rope lie at y 36 and are drawn first, so the handles cover them.
            pen.Form("M22 36Q10 96 50 94Q90 96 78 36", "3F7FC8", 8);
            foreach (var (x, turn) in new[] { (22f, -8f), (78f, 8f) })
                pen.In(x, 24, 100, handle =>
                {
                    handle.Box(40, 26, 20, 42, "D8332B", 7);
                    handle.Box(40, 36, 20, 6, "FFD65C");
                    handle.Box(40, 50, 20, 6, "FFD65C");
                }, turn);
        });
        Motif.Add("marble", pen =>
        {
            Marble(36, 40, 34, "3F8FD8", "FFD65C");
            Marble(74, 68, 23, "E4574A", "FFFFFF");
            Marble(28, 84, 14, "5FB36B", "FFF3B0");

            // The size is the radius of the glass, so the swirl is drawn at size * 2, its full
            // width.
            void Marble(float x, float y, float size, string glass, string swirl)
            {
                pen.Disc(x, y, size, glass);
                pen.In(x, y, size * 2, one =>
                {
                    one.Form("M24 72Q28 30 74 22Q76 66 24 72Z", swirl);
                    // A line in the colour of the glass over the swirl, which splits it in two.
                    one.Form("M30 68Q42 42 70 28", glass, 6);
                    one.Oval(32, 28, 12, 7, "FFFFFF", -40);
                });
            }
        });
        Motif.Add("lights", pen =>
        {
            pen.Form("M-4 12Q50 56 104 12", "5FB36B", 6);
            foreach (var (x, y, paint) in new[] { (12f, 42f, "FFD65C"), (50f, 62f, "FF7A6B"), (88f, 42f, "7CD4FF") })
            {
                // The glow goes under the bulb. Its paint is the bulb's with two digits added,
                // FFD65C55 for the first, so these paints must be written as six hex digits and
                // not as short names.
                pen.Disc(x, y + 6, 21, paint + "55");
                // Hangs 24 wide and 32 deep from y: at 12, 42 it spans 0 to 24 and ends at 12, 74.
                pen.Form($"M{x - 12} {y}Q{x - 12} {y + 30} {x} {y + 32}Q{x + 12} {y + 30} {x + 12} {y}Z", paint);
                pen.Box(x - 7, y - 12, 14, 13, "DDE3EA", 3);
            }
        });
    }

    static void Desk()
    {
        Motif.Add("onepencil", pen => pen.In(50, 50, 122, pencil =>
        {
            pencil.Form("M38 26L50 2L62 26Z", "F6DFB8");
            // The lower corners lie on the slopes of the wood: from 38 26 to 50 2 the edge passes
            // x 45 at y 12. A new slope needs new corners here.
            pencil.Form("M45 12L50 2L55 12Z", "33302B");
            pencil.Box(38, 26, 24, 52, "FFC21F");
            pencil.Box(38, 26, 8, 52, "FFE48A");
            pencil.Box(38, 76, 24, 8, "AEB6C4");
            // Overlaps the metal band by 1, as the band overlaps the shaft by 2, so no gap opens
            // when the pencil is tilted.
            pencil.Box(38, 83, 24, 13, "F58FAE", 4);
        }, 38));
        Motif.Add("onepen", pen => pen.In(50, 50, 122, one =>
        {
            one.Form("M43 16L50 2L57 16Z", "C9D0DA");
            one.Box(40, 16, 20, 42, "FFFFFF", 3);
            one.Box(40, 56, 20, 40, "2F6FC0", 6);
            one.Box(60, 58, 6, 26, "1F4F90", 3);
            one.Box(43, 20, 5, 34, "BFD8F0", 2);
        }, 38));
        Motif.Add("marker", pen =>
        {
            foreach (var (x, paint) in new[] { (27f, "8A4FC0"), (73f, "F0622F") })
            {
                // A tip that narrows from 14 to 10: at x 27 it goes from 20 22 to 22 4, across to
                // 32, and down to 34 22. The collar starts at 20 and covers its foot.
                pen.Form($"M{x - 7} 22L{x - 5} 4H{x + 5}L{x + 7} 22Z",
                    paint);
                pen.Box(x - 13, 20, 26, 16, "DDE3EA", 3);
                pen.Box(x - 18, 34, 36, 62, paint, 6);
                pen.Box(x - 12, 42, 8, 44, "FFFFFF70", 4);
            }
        });
        Motif.Add("page", pen =>
        {
            pen.Box(14, 4, 74, 92, "FFFFFF", 4);
            // The rules start at 24, 39, 54, 69 and 84, so the last ends at 89, within the page's
            // 96.
            for (int i = 0; i < 5; i++) pen.Box(20, 24 + i * 15, 62, 5, "7CB8EE");
            pen.Box(32, 4, 5, 92, "F0705A");
            // Centred on the page's left edge at 14, so half of each ring stands outside; they run
            // from 15 to 85 in steps of 17.5.
            for (int i = 0; i < 5; i++) pen.Disc(14, 15 + i * 17.5f, 6, "5A4650");
        });
        Motif.Add("palette", pen =>
        {
            pen.Form("M50 12Q98 14 96 54Q92 74 72 66Q58 64 62 78Q62 94 44 92Q4 86 4 52Q8 12 50 12Z", "E3B37A");
            Blot(28, 34, "E4574A");
            Blot(54, 26, "FFC21F");
            Blot(78, 42, "3F8FD8");
            Blot(22, 60, "5FB36B");
            Blot(40, 76, "8A4FC0");

            // Keeps the blots at one radius, 11, so only place and paint vary.
            void Blot(float x, float y, string paint) => pen.Disc(x, y, 11, paint);
        });
    }
}
