/*
 * Fills the shared table in Motif with food pictures, one name and one drawing action to an entry.
 * Motif's static constructor runs Enter, which just stores the actions; a picture is painted
 * later, when a caller gets it by name and hands it a Pen. The actions keep no state between
 * paintings. They build a picture from the back forward, so the order of the calls is part of the
 * drawing. Colours are passed as six hex digits or as a two-letter key.
 */
namespace Pennyway.Content;

/// <summary>Flour, beans, soup, as pictures on packs: what stands in a kitchen cupboard.</summary>
static class PantryMotifs
{
    /// <summary>
    /// Meant to run once, from Motif's static constructor. Motif.Add ends in Dictionary.Add, so a
    /// second run throws; a name that another group has entered throws too, and then Motif fails to
    /// initialise. Names are compared by ordinal, which keeps "nut" apart from "nuts" and "olive"
    /// from "olives".
    /// </summary>
    public static void Enter()
    {
        Motif.Add("roasted", pen =>
        {
            pen.Form("M64 66L98 26", "FFFDF7", 13);
            // The path below depends on x and y being whole numbers: interpolation writes a
            // fraction with the decimal sign of the current culture, a comma in Turkish, and that
            // would change the path.
            foreach (var (x, y) in new[] { (42, 20), (20, 38), (64, 38), (42, 44), (8, 56), (76, 56) })
            {
                pen.Disc(x, y, 17, "7A4A1A");
                pen.Disc(x, y, 13.5f, "FFC23F");
                pen.Form($"M{x} {y - 10}V{y - 1}", "7A4A1A", 4);
            }
            // Painted last to hide the foot of the heap: the discs at y 56 with radius 17 reach
            // down to 73, behind this edge at 56.
            pen.Form("M-4 56H88Q84 98 42 98Q0 98 -4 56Z", "FFFDF7");
        });
        Motif.Add("pasta", pen =>
        {
            pen.Oval(50, 72, 50, 24, "C9B8A0");
            pen.Oval(50, 69, 50, 23, "FFFDF7");
            pen.Form("M10 66C10 40 28 26 50 26C72 26 90 40 90 66Q50 88 10 66Z", "D98A1E");
            pen.Form("M16 64Q22 38 42 36T58 70M30 72Q32 44 52 42T76 70M48 74Q60 44 84 60M22 52Q50 24 80 50", "FFD968", 6);
            pen.Form("M28 38Q30 16 50 14Q70 16 72 38Q66 50 58 42Q50 54 42 42Q34 50 28 38Z", "E03E30");
            pen.Oval(44, 14, 13, 7, "gr", -24);
            pen.Oval(62, 13, 12, 6, "4E9A4E", 24);
        });
        Motif.Add("wheat", pen =>
        {
            pen.Form("M50 96V30", "gd", 5);
            for (int i = 0; i < 4; i++)
            {
                // The two ears mirror each other about the stalk at x 50: 35 and 65 lie 15 to
                // either side, with turns of 40 and -40. The pairs stand at y 36, 50, 64 and 78.
                pen.Oval(35, 36 + i * 14, 14, 7, "am", 40);
                pen.Oval(65, 36 + i * 14, 14, 7, "ye", -40);
            }
            pen.Oval(50, 20, 8, 14, "am");
        });
        Motif.Add("bean", pen =>
        {
            foreach (var (x, y, turn) in new[] { (34f, 31f, 60f), (66f, 69f, -110f) })
                pen.In(x, y, 62, bean =>
                {
                    // One curve is drawn twice, 60 wide and then 45 wide, which leaves a dark rim
                    // of 7.5 on either side. Change both paths together, or the rim becomes
                    // uneven.
                    bean.Form("M40 20Q70 50 40 80", "5E1A16", 60);
                    bean.Form("M40 20Q70 50 40 80", "C2402F", 45);
                    bean.Form("M56 20Q76 38 74 56", "F19A84", 9);
                }, turn);
        });
        Motif.Add("chickpea", pen =>
        {
            foreach (var (x, y) in new[] { (50, 14), (30, 26), (70, 26), (14, 42), (50, 34), (86, 42), (32, 46), (68, 46) })
            {
                pen.Disc(x, y, 15.5f, "7A4A1A");
                pen.Disc(x, y, 12.5f, "F8DCA4");
                pen.Form($"M{x} {y - 9}V{y - 1}", "7A4A1A", 4);
            }
            // Has to follow the peas: the lowest stand at y 46 and reach 61.5, so the bowl's edge
            // at 52 cuts them off and they seem to lie inside.
            pen.Form("M-2 52H102Q96 90 66 97H34Q4 90 -2 52Z", "FFFDF7");
            pen.Form("M8 68Q50 84 92 68", "or", 8);
        });
        Motif.Add("lentil", pen =>
        {
            pen.Form("M64 62L98 22", "8C5A3C", 13);
            pen.Form("M2 60H82Q80 98 42 98Q4 98 2 60Z", "8C5A3C");
            pen.Form("M4 62Q8 26 42 18Q76 26 80 62Q42 74 4 62Z", "C93F14");
            // Grains in a row, from the top down; row n lies at y 27 + 11n, so the last is at 60.
            // The narrower 7.4 below is tied to index 3, the row of ten, and must move if rows are
            // added.
            int[] heap = [3, 5, 8, 10];
            // Counts on from row to row instead of starting again. The first row uses 0 to 2, so
            // the second begins at 3, an odd number, and with the other tone.
            int grain = 0;
            for (int row = 0; row < heap.Length; row++)
                foreach (float x in Row(heap[row], row == 3 ? 7.4f : 8, 42))
                    pen.Disc(x, 27 + row * 11, 4.4f, grain++ % 2 == 0 ? "FF8A4A" : "FFA866");
        });
        Motif.Add("corn", pen =>
        {
            pen.Form("M50 2Q76 14 74 50Q72 86 50 96Q28 86 26 50Q24 14 50 2Z", "D98E12");
            for (int row = 0; row < 6; row++)
                for (int i = 0; i < 3; i++) pen.Oval(36 + i * 14, 16 + row * 13, 6.2f, 5.6f, "FFE14A");
            pen.Form("M50 100C12 92 8 58 12 34C30 50 44 72 50 100C56 72 70 50 88 34C92 58 88 92 50 100Z", "5DB04A");
            pen.Form("M18 52Q26 78 46 94M82 52Q74 78 54 94", "2F7A35", 5);
        });
        Motif.Add("potato", pen =>
        {
            // The crisps stand at x 26, 42, 58 and 74. As % and * bind alike from the left, y is
            // 41 for even i and 59 for odd i; the turns run -60, -10, 40, 90.
            for (int i = 0; i < 4; i++)
                pen.In(26 + i * 16, 50 + i % 2 * 18 - 9, 58, crisp =>
                {
                    crisp.Oval(50, 50, 46, 32, "am");
                    crisp.Oval(50, 46, 38, 23, "ye");
                    crisp.Oval(38, 38, 12, 4, "wh", -20);
                }, i * 50 - 60);
        });
        Motif.Add("pretzel", pen =>
        {
            pen.Form("M50 70C10 76 4 22 34 22C56 22 58 60 28 84M50 70C90 76 96 22 66 22C44 22 42 60 72 84", "br", 14);
            pen.Form("M50 66C16 70 12 28 34 26M50 66C84 70 88 28 66 26", "ta", 5);
        });
        Motif.Add("olive", pen =>
        {
            pen.Form("M14 20Q50 10 86 30", "2F5A34", 7);
            pen.Oval(72, 14, 24, 10, "dg", 20);
            foreach (var (x, y, turn) in new[] { (32f, 56f, 14f), (70f, 62f, -12f) })
            {
                pen.Oval(x, y, 22, 30, "3B5A1E", turn);
                pen.Oval(x, y, 18, 26, "8DB83A", turn);
                pen.Oval(x - 7, y - 8, 4, 10, "E2F2AE", turn);
            }
        });
        Motif.Add("egg", pen =>
        {
            // The arc closes the egg below: from x 84 to 16 is 68, twice its radius of 34, so it
            // is half an ellipse and ends at y 62 + 32 = 94.
            pen.Form("M50 8C72 8 86 42 84 62A34 32 0 0 1 16 62C14 42 28 8 50 8Z", "wh");
            pen.Disc(50, 60, 17, "am");
            pen.Oval(44, 54, 6, 4, "wh", -30);
        });
        // "nuts" draws this picture too, inside a frame of its own, so a change of size or turn
        // here shows there as well.
        Motif.Add("peanut", pen => pen.In(50, 50, 108, nut =>
        {
            nut.Form("M50 4C74 4 80 26 70 46C86 60 78 96 50 96C22 96 14 60 30 46C20 26 26 4 50 4Z", "9A5F2B");
            nut.Form("M50 9C69 9 74 28 64 46C80 62 72 91 50 91C28 91 20 62 36 46C26 28 31 9 50 9Z", "E9B566");
            nut.Form("M42 18V38M56 16V38M38 58V80M50 54V86M62 58V80", "B5783A", 5);
        }, 32));
        Motif.Add("nuts", pen =>
        {
            // The look-up runs when "nuts" is painted, not when it is entered, so the order of
            // entries doesn't matter. If "peanut" is renamed, start-up still succeeds and the
            // painting throws KeyNotFoundException.
            pen.In(30, 34, 62, Motif.Get("peanut"), -10);
            pen.In(72, 34, 56, almond =>
            {
                almond.Form("M50 2C84 30 88 70 50 98C12 70 16 30 50 2Z", "8C4F22");
                almond.Form("M50 14V84M34 32Q28 52 36 74M66 32Q72 52 64 74", "C98A4B", 5);
            }, 24);
            pen.In(52, 72, 58, hazel =>
            {
                hazel.Oval(50, 54, 44, 42, "B5743A");
                hazel.Oval(50, 26, 32, 17, "EBCB9A");
                hazel.Oval(32, 60, 6, 13, "DFA468", 14);
            });
        });
        Motif.Add("paste", pen =>
        {
            pen.Form("M62 40L96 4", "sv", 12);
            pen.Oval(44, 50, 38, 24, "sv", -40);
            // The drip ends in an even round: T mirrors the control point (56, 96) about (49, 96)
            // to (42, 96), which brings the line up the other side at x 42.
            pen.Form("M14 70Q10 44 38 30Q64 18 70 36Q74 52 56 62V84Q56 96 49 96T42 84V72Q28 82 14 70Z", "E3B36C");
            pen.Form("M26 58Q32 42 50 36", "FBE6BE", 7);
        });
        Motif.Add("cracker", pen =>
        {
            // Discs at 14, 32, 50, 68 and 86 run along the four sides, the corners being painted
            // twice. A step of 18 under a width of 20 lets neighbours overlap by 2. The box
            // painted next starts at 12 and leaves 8 of each disc showing as a scallop. The cast
            // gives the list a type, which foreach needs.
            for (int i = 0; i < 5; i++)
                foreach (int edge in (int[])[14, 86])
                {
                    pen.Disc(14 + i * 18, edge, 10, "C9822F");
                    pen.Disc(edge, 14 + i * 18, 10, "C9822F");
                }
            pen.Box(12, 12, 76, 76, "F4BE68", 8);
            foreach (var (x, y) in new[] { (31, 31), (69, 31), (50, 50), (31, 69), (69, 69) }) pen.Disc(x, y, 6, "8C5226");
        });
        Motif.Add("cubes", pen =>
        {
            // The upper cube comes last because it overlaps the lower two: it ends at y 31 + 25 =
            // 56, while their tops begin at 68 - 27 = 41. The three faces of a cube meet at (x, y
            // - 1), so an offset changed in one path must change in the others. Here too x and y
            // go into path text as whole numbers.
            foreach (var (x, y) in new[] { (28, 68), (72, 68), (50, 31) })
            {
                pen.Form($"M{x} {y - 27}L{x + 23} {y - 14}L{x} {y - 1}L{x - 23} {y - 14}Z", "FFFFFF");
                pen.Form($"M{x - 23} {y - 14}L{x} {y - 1}V{y + 25}L{x - 23} {y + 12}Z", "F3E3EC");
                pen.Form($"M{x + 23} {y - 14}L{x} {y - 1}V{y + 25}L{x + 23} {y + 12}Z", "C9AFC4");
            }
        });
        Motif.Add("shaker", pen =>
        {
            pen.Form("M16 40H84L94 100H6Z", "FFFDF7");
            pen.Form("M68 40H84L94 100H72Z", "B9CBE0");
            pen.Form("M12 36Q14 0 50 0Q86 0 88 36Z", "D9DEE6");
            // Covers the join: the lid ends at y 36 and the body begins at 40, and this band from
            // 36 to 44 hides the gap.
            pen.Box(10, 36, 80, 8, "34466F");
            foreach (var (x, y) in new[] { (32, 23), (50, 12), (68, 23) }) pen.Disc(x, y, 6.5f, "34466F");
        });
        Motif.Add("olives", pen =>
        {
            pen.Oval(68, 14, 24, 10, "dg", -20);
            foreach (var (x, y, turn) in new[] { (34f, 42f, 20f), (66f, 66f, -15f) })
            {
                pen.Oval(x, y, 25, 31, "4F7A2A", turn);
                // Moved 2 up and left inside the dark oval. With radii smaller by 4, the rim is 2
                // wide at the left and 6 at the right before the turn, which reads as shade.
                pen.Oval(x - 2, y - 2, 21, 27, "8DBB3F", turn);
                pen.Disc(x + 2, y - 17, 8, "E4472F");
                pen.Oval(x - 10, y, 4, 9, "DDF0A8", turn);
            }
        });
        Motif.Add("nut", pen =>
        {
            foreach (var (x, y, turn) in new[] { (34f, 38f, -25f), (66f, 62f, 20f) })
                pen.In(x, y, 74, nut =>
                {
                    nut.Form("M50 4C76 12 92 36 86 62C78 86 60 94 50 98C40 94 22 86 14 62C8 36 24 12 50 4Z", "5B3022");
                    nut.Form("M50 12C72 18 84 38 79 60C72 80 58 88 50 91C42 88 28 80 21 60C16 38 28 18 50 12Z", "C77F3E");
                    nut.Form("M16 46C16 26 32 10 50 6C68 10 84 26 84 46Q50 32 16 46Z", "F0D3A0");
                    nut.Oval(38, 64, 6, 12, "EBB077", 15);
                }, turn);
        });
        Motif.Add("cezve", pen =>
        {
            pen.Form("M58 42L94 16", "br", 8);
            pen.Form("M18 34H66Q58 46 70 70Q74 90 42 90Q10 90 14 70Q26 46 18 34Z", "cu");
            pen.Oval(42, 34, 24, 6, "ch");
            pen.Form("M30 52Q24 64 26 76", "pk", 5);
            pen.Form("M36 20Q30 12 36 4M50 20Q44 12 50 4", "wh", 5);
        });
        Motif.Add("pizza", pen =>
        {
            pen.Disc(50, 50, 46, "ta");
            pen.Disc(50, 50, 38, "ye");
            foreach (var (x, y) in new[] { (34, 32), (66, 36), (30, 62), (58, 68), (50, 48) }) pen.Disc(x, y, 8.5f, "rd");
            foreach (var (x, y, turn) in new[] { (48f, 26f, 20f), (74f, 56f, 70f), (42f, 78f, -20f) }) pen.Oval(x, y, 7, 3.5f, "gr", turn);
        });
        Motif.Add("onigiri", pen =>
        {
            pen.Form("M50 10Q60 10 68 24L90 66Q98 86 76 88H24Q2 86 10 66L32 24Q40 10 50 10Z", "wh");
            // Ends at y 89, one below the rice at 88, so that no white line shows under it.
            pen.Box(34, 56, 32, 33, "3C4A40", 4);
            pen.Disc(50, 40, 7, "rd");
        });
        Motif.Add("cone", pen =>
        {
            pen.Form("M30 46L50 98L70 46Z", "ta");
            pen.Form("M38 60L56 82M62 60L46 84", "br", 3);
            pen.Disc(34, 38, 17, "pk");
            pen.Disc(66, 38, 17, "8ED8B4");
            pen.Disc(50, 24, 19, "cr");
            pen.Disc(52, 6, 6, "rd");
        });
        Motif.Add("sponge", pen =>
        {
            pen.Box(10, 26, 80, 34, "ye", 8);
            // Starts at 54, above the end of the first box at 60, and so covers that box's lower
            // round corners. The holes below stay clear of it: the lowest ends at 53.
            pen.Box(10, 54, 80, 18, "gr", 6);
            foreach (var (x, y, size) in new[] { (28, 40, 5), (48, 36, 4), (66, 44, 6), (42, 50, 3) }) pen.Disc(x, y, size, "am");
        });
    }
}
