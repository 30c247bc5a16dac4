namespace Pennyway.Content;

/// What is served: a full bowl, a mug, a plate. Large forms that still read on a tin the size of a fingernail.
static class TableMotifs
{
    public static void Enter()
    {
        Motif.Add("rice", pen => Heap(pen, "rd", "FFFDF7", "D9CDB8"));
        Motif.Add("bulgur", pen => Heap(pen, "bl", "F2B441", "A8682C"));
        Motif.Add("cereal", pen =>
        {
            pen.Form("M66 30L92 4", "sv", 9);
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
            foreach (var (x, y, turn) in new[] { (34f, 34f, -20f), (68f, 46f, 60f), (36f, 74f, 170f) })
                pen.In(x, y, 58, elbow =>
                {
                    elbow.Form("M16 76Q14 24 78 26", "D9701C", 40);
                    elbow.Form("M16 76Q14 24 78 26", "FF9F2E", 28);
                    elbow.Form("M24 46Q34 30 62 28", "FFDC8A", 8);
                    elbow.Oval(84, 26, 8, 15, "9C4A12");
                }, turn);
        });
        Motif.Add("dumplings", pen =>
        {
            pen.Oval(50, 64, 49, 29, "FFFDF7");
            pen.Oval(50, 62, 40, 21, "E4DCD0");
            foreach (var (x, y) in new[] { (28, 54), (72, 54), (50, 42), (38, 70), (64, 70) })
            {
                pen.Form($"M{x - 17} {y + 11}Q{x - 13} {y - 6} {x} {y - 18}Q{x + 13} {y - 6} {x + 17} {y + 11}Q{x} {y + 19} {x - 17} {y + 11}Z", "F6DDA6");
                pen.Form($"M{x} {y - 14}V{y + 6}M{x - 2} {y - 10}L{x - 10} {y + 8}M{x + 2} {y - 10}L{x + 10} {y + 8}", "C98F4A", 3);
            }
        });
        Motif.Add("sarma", pen =>
        {
            foreach (var (x, y) in new[] { (27, 72), (73, 72), (50, 36) })
            {
                pen.Box(x - 24, y - 17, 48, 34, "3F7A45", 16);
                pen.Box(x - 21, y - 14, 34, 20, "5FA653", 10);
                pen.Oval(x + 17, y, 8, 14, "F3E6C4");
            }
        });
        Motif.Add("mug", pen =>
        {
            pen.Form("M32 24Q22 14 32 2M50 24Q40 14 50 2", "wh", 8);
            pen.Form("M70 46Q98 44 92 64Q88 78 68 76", "wh", 10);
            pen.Form("M10 34H74V72Q74 94 54 94H30Q10 94 10 72Z", "wh");
            pen.Oval(42, 36, 32, 10, "wh");
            pen.Oval(42, 37, 26, 7, "ch");
        });
        Motif.Add("flan", pen =>
        {
            pen.Oval(50, 84, 49, 12, "sk");
            pen.Form("M26 32H74L88 80Q50 92 12 80Z", "9A5B36");
            pen.Form("M26 32Q50 22 74 32L78 50Q70 62 64 50Q58 42 50 56Q42 66 36 50Q28 60 21 48Z", "ch");
            pen.Disc(50, 20, 13, "rd");
            pen.Oval(45, 15, 4, 3, "wh", -30);
        });
        Motif.Add("cream", pen =>
        {
            pen.Oval(50, 78, 46, 18, "FFFDF7");
            pen.Oval(50, 56, 34, 16, "FFFDF7");
            pen.Form("M28 44Q30 28 50 20Q54 14 50 4Q78 18 72 44Q50 56 28 44Z", "FFFDF7");
            pen.Form("M18 70Q50 88 84 68M28 48Q52 64 74 44M40 28Q54 36 66 26", "BFD3E6", 6);
        });
        Motif.Add("ayran", pen =>
        {
            pen.Form("M78 44Q100 46 94 66Q90 78 74 78", "B5612F", 9);
            pen.Form("M16 34H80L74 94H22Z", "cu");
            pen.Form("M18 50H78L77 60H19Z", "E39A6E");
            foreach (var (x, y, size) in new[] { (24, 30, 15), (48, 20, 20), (72, 30, 15) }) pen.Disc(x, y, size, "FFFDF7");
            pen.Box(14, 28, 68, 14, "FFFDF7", 6);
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
            pen.Box(0, 76, 100, 14, "wh", 7);
            pen.Form("M6 44L22 28H96L80 44Z", "FFF0A0");
            pen.Box(6, 44, 74, 33, "FFD23F", 2);
            pen.Form("M80 44L96 28V62L80 77Z", "E0A020");
            pen.Form("M28 44V77M28 44L44 28", "E0A020", 5);
        });
        Motif.Add("feta", pen =>
        {
            foreach (var (x, y) in new[] { (8, 48), (46, 54), (28, 14) })
            {
                pen.Form($"M{x} {y + 10}L{x + 12} {y}H{x + 46}L{x + 36} {y + 10}Z", "FFFFFF");
                pen.Box(x, y + 10, 36, 30, "F4EBDD", 2);
                pen.Form($"M{x + 36} {y + 10}L{x + 46} {y}V{y + 30}L{x + 36} {y + 40}Z", "CFC3B4");
                pen.Disc(x + 12, y + 22, 4, "CFC3B4");
                pen.Disc(x + 25, y + 31, 3, "CFC3B4");
            }
        });
        Motif.Add("ham", pen =>
        {
            pen.In(50, 50, 100, ham =>
            {
                ham.Oval(46, 52, 44, 36, "C8506E");
                ham.Oval(46, 50, 40, 32, "FFF3EE");
                ham.Oval(46, 50, 34, 26, "F58DA0");
                ham.Disc(56, 46, 10, "FFF3EE");
                ham.Disc(56, 46, 5, "C8506E");
                ham.Oval(30, 42, 8, 5, "FFC4CD", -30);
            }, -12);
        });
    }

    /// A bowl heaped with something in grains.
    static void Heap(Pen pen, string bowl, string food, string grain)
    {
        pen.Form("M10 52C12 22 32 10 50 10C68 10 88 22 90 52Z", food);
        foreach (var (x, y, turn) in new[] { (32, 30, 40), (50, 20, -20), (68, 30, 30), (24, 44, -30), (44, 38, 60), (62, 44, -40), (80, 44, 20) }) pen.Oval(x, y, 7, 3.6f, grain, turn);
        pen.Form("M4 50H96Q94 88 64 94H36Q6 88 4 50Z", bowl);
        pen.Form("M12 62Q50 74 88 62", bowl == "FFFDF7" ? "sk" : "wh", 6);
    }
}
