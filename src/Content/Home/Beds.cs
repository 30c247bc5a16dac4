/*
 * Builds five kinds of bed from a Carpenter's shapes, sized by its half width and half depth, with
 * the head at +z and the foot at −z. Three of them set up Frame, lay Linen on it and add their own
 * extras; the daybed and the futon are built from scratch. Paint stays on the brush until the next
 * In, so the order of calls decides the colours. Heights build on each other: whoever raises a
 * mattress or duvet must raise what lies on it.
 */
using static Pennyway.Content.Carpenter;
using static Pennyway.Content.Trinkets;
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// <summary>The flat's beds: where one sleeps. The head stands at the wall.</summary>
static class Beds
{
    // Legs, boards at head and foot, and the mattress; its top is at 0.4.
    static void Frame(Carpenter piece, Color wood, float head, float foot, bool legs = true)
    {
        float width = piece.HalfWidth, depth = piece.HalfDepth;
        // The legs end at 0.1 and the base starts at 0.08, so their tops are hidden in it.
        if (legs) piece.In(Deepen(wood, 0.15f)).Legs(width - 0.06f, depth - 0.06f, 0.1f, 0.045f);
        piece.In(wood).Box(0, 0.08f, 0, width * 2, 0.16f, depth * 2, 0.035f);
        // Both boards start at 0.08, which is taken off their height, so `head` and `foot` are the
        // heights of their tops above the floor.
        piece.Box(0, 0.08f, depth - 0.05f, width * 2, head - 0.08f, 0.1f, 0.045f);
        piece.Box(0, 0.08f, 0.04f - depth, width * 2, foot - 0.08f, 0.08f, 0.035f);
        // Sinks 0.02 into the base and stops 0.01 short of the boards at head and foot.
        piece.In(White).Box(0, 0.22f, -0.01f, width * 2 - 0.08f, 0.18f, depth * 2 - 0.2f, 0.06f);
    }

    // Fat pillows, a duvet with a fold, and its turned-down edge.
    static void Linen(Carpenter piece, Color main, int pillows)
    {
        float wide = piece.HalfWidth, deep = piece.HalfDepth, each = (wide * 2 - 0.1f) / pillows;
        // The duvet runs from 0.085 - deep, just clear of the foot board, to deep - 0.515, under
        // the fold.
        float length = deep * 2 - 0.6f, z = 0.085f - deep + length / 2;
        var pale = Pale(main, 0.75f);
        for (int i = 0; i < pillows; i++)
        {
            // Leaves 0.05 free at either side: with `wide` 0.97 and two pillows `each` is 0.92 and
            // they lie at -0.46 and 0.46.
            float x = each * (i + 0.5f) - wide + 0.05f;
            // The roll acts first, in the pillow's own plane; then it leans back towards the head.
            piece.In(i == 0 ? White : pale).Cushion(x, 0.475f, deep - 0.3f, each - 0.03f, 0.36f, 0.16f, Lean(62) * Roll(i == 0 ? -3 : 4));
        }
        piece.In(main).Box(0, 0.235f, z, wide * 2 - 0.005f, 0.215f, length, 0.055f);
        // A centimetre wider than the duvet and higher than its top at 0.45, so it wraps the edge
        // instead of sharing faces with it.
        piece.In(pale).Box(0, 0.425f, deep - 0.6f, wide * 2 + 0.005f, 0.045f, 0.2f, 0.02f);
        piece.In(Deepen(main, 0.1f));
        foreach (float side in Sides) piece.Inlay(wide * 0.36f * side, 0.4515f, z - 0.02f, 0.014f, length - 0.16f, 3 * side);
    }

    public static void Single(Carpenter piece, Color main)
    {
        float width = piece.HalfWidth, depth = piece.HalfDepth;
        Frame(piece, Kraft, 0.78f, 0.42f);
        // Continues the head board: it starts 0.08 below the board's top and is 0.005 thinner on
        // both faces, so no faces coincide.
        piece.In(Kraft).Arch(0, 0.7f, width - 0.045f, 0.78f, depth - 0.005f, depth - 0.095f, 0.1f, 12);
        piece.In(main).Heart(0, 0.69f, depth - 0.098f, depth - 0.112f, 0.17f);
        Linen(piece, main, 1);
        // The last In is for the stripes that follow.
        piece.In(Accent(main)).Box(0, 0.44f, 0.3f - depth, width * 2 + 0.01f, 0.024f, 0.3f, 0.01f).In(Cream);
        foreach (float side in Sides) piece.Inlay(0, 0.4655f, 0.3f - depth - 0.08f * side, width * 2 - 0.02f, 0.025f);
        piece.Put(-0.22f, 0.451f, 0.1f, Teddy, yaw: 20, size: 0.8f);
    }

    public static void Double(Carpenter piece, Color main)
    {
        float width = piece.HalfWidth, depth = piece.HalfDepth;
        Frame(piece, Walnut, 1, 0.4f);
        foreach (float x in Row(3, (width * 2 - 0.12f) / 3))
        {
            // About 7 mm narrower than the step between the panels, which leaves a gap for each
            // seam.
            piece.In(main).Cushion(x, 0.74f, depth - 0.12f, (width * 2 - 0.14f) / 3, 0.44f, 0.1f, Quaternion.Identity);
            piece.In(Deepen(main, 0.25f)).Button(x, 0.74f, depth - 0.172f);
        }
        Linen(piece, Pale(main, 0.14f), 2);
        piece.In(Accent(main)).Pillow(0.04f, 0.57f, depth - 0.5f, 0.32f, 0.3f, 0.15f, Lean(28) * Roll(6));
        piece.In(Deepen(main, 0.12f)).Box(0, 0.44f, 0.32f - depth, width * 2 + 0.01f, 0.026f, 0.34f, 0.01f).In(Pale(main, 0.6f));
        // Squares turned by 45 degrees make diamonds, 0.14 from corner to corner, a millimetre
        // above the blanket's top at 0.466.
        foreach (float x in Row(6, width * 0.31f)) piece.Inlay(x, 0.467f, 0.32f - depth, 0.1f, 0.1f, 45);
        piece.Put(0.42f, 0.451f, -0.2f, Book(Coral), yaw: -22);
    }

    /// <summary>A daybed: a sofa by day, a bed when an aunt comes to stay.</summary>
    public static void Day(Carpenter piece, Color main)
    {
        // The arms take 0.08 on either side, so `each` is a third of the room between them.
        float width = piece.HalfWidth, depth = piece.HalfDepth, each = (width * 2 - 0.16f) / 3;
        piece.In(Deepen(Kraft, 0.15f)).Legs(width - 0.06f, depth - 0.06f, 0.12f, 0.042f);
        piece.In(Kraft).Box(0, 0.1f, 0, width * 2, 0.14f, depth * 2, 0.035f).Box(0, 0.1f, depth - 0.04f, width * 2, 0.72f, 0.08f, 0.03f);
        piece.In(White).Box(0, 0.22f, -0.02f, width * 2 - 0.16f, 0.1f, depth * 2 - 0.12f, 0.04f);
        piece.In(main).Cushion(0, 0.28f, -0.02f, width * 2 - 0.15f, 0.16f, depth * 2 - 0.06f);
        foreach (float side in Sides)
        {
            // The bolster's radius is 0.088, so at width - 0.18 it clears the arm's inner face by
            // 0.012.
            float arm = (width - 0.04f) * side, roll = (width - 0.18f) * side;
            piece.In(Kraft).Box(arm, 0.1f, 0, 0.08f, 0.6f, depth * 2, 0.03f).Ball(arm, 0.715f, 0.06f - depth, 0.045f);
            piece.In(Accent(main)).Rod(roll, 0.515f, 0.1f - depth, roll, 0.515f, depth - 0.3f, 0.088f, 12);
            piece.In(Cream).Ball(roll, 0.515f, 0.1f - depth, 0.034f, 0.034f, 0.014f);
        }
        foreach (float x in Row(3, each))
        {
            // The middle cushion is told by x == 0, so Row has to give exactly 0 there.
            piece.In(Pale(main, x == 0 ? 0.6f : 0.24f)).Cushion(x, 0.58f, depth - 0.19f, each - 0.02f, 0.34f, 0.17f, Lean(11));
            piece.In(Deepen(main)).Button(x, 0.6f, depth - 0.285f);
        }
        // A cushion's flat top lies at about 0.94 of its half height: 0.36 + 0.94 * 0.08 gives
        // 0.435, not 0.44.
        piece.Put(0.22f, 0.435f, -0.18f, Folded(Cream, Accent(main), 0.34f, 0.3f), yaw: 8);
    }

    public static void Canopy(Carpenter piece, Color main)
    {
        float x = piece.HalfWidth - 0.045f, z = piece.HalfDepth - 0.045f, cloth = piece.HalfWidth - 0.03f, back = piece.HalfDepth - 0.1f;
        // No legs, as the four posts reach the floor themselves.
        Frame(piece, Kraft, 0.8f, 0.4f, legs: false);
        Linen(piece, main, 2);
        foreach (var (a, b) in Corners)
            piece.In(Kraft).Post(x * a, 0, z * b, 0.036f, 1.9f, 6, 0.03f).In(Deepen(Kraft, 0.15f)).Ball(x * a, 1.935f, z * b, 0.046f);
        piece.In(Kraft);
        // The rails run between the middles of the posts, which hide their ends.
        foreach (float side in Sides) piece.Across(0, 1.86f, z * side, x, 0.022f).Rod(x * side, 1.86f, -z, x * side, 1.86f, z, 0.022f);
        foreach (float side in Sides)
        {
            // Starts at the outer edge on both sides, because cloth gathers towards its first
            // side.
            piece.In(Pale(main, 0.5f)).Cloth(cloth * side, (cloth - 0.33f) * side,
                0.46f, 1.85f, back, 1, 0.05f, tiedAt: 0.95f, tied: 0.45f);
            // The band's middle is at 0.95, the height at which the cloth is tied; the two must
            // move together.
            piece.In(Accent(main)).Box((piece.HalfWidth - 0.115f) * side, 0.93f, piece.HalfDepth - 0.13f, 0.17f, 0.04f, 0.09f, 0.018f);
        }
        piece.In(main).Cloth(-cloth, cloth, 1.64f, 1.87f, piece.HalfDepth - 0.16f, 4, 0.03f, scallops: 5, scallop: 0.07f);
        piece.Cloth(-cloth, cloth, 1.68f, 1.87f, 0.065f - piece.HalfDepth, 4, 0.03f, scallops: 5, scallop: 0.07f);
        piece.In(Accent(main)).Pillow(0.05f, 0.57f, piece.HalfDepth - 0.5f, 0.3f, 0.29f, 0.15f, Lean(28) * Roll(-6));
    }

    /// <summary>A futon: slats, a mattress, and nothing between oneself and the floor.</summary>
    public static void Futon(Carpenter piece, Color main)
    {
        // `part` is a third of the mattress, with 0.04 left free at head and foot.
        float width = piece.HalfWidth, depth = piece.HalfDepth, part = (depth * 2 - 0.08f) / 3, foot = 0.2f - depth;
        piece.In(Kraft);
        foreach (float side in Sides) piece.Box(0.36f * side, 0, 0, 0.1f, 0.1f, depth * 2, 0.02f);
        piece.In(Pale(Kraft, 0.15f));
        foreach (float slat in Row(7, (depth * 2 - 0.2f) / 6)) piece.Box(0, 0.1f, slat, width * 2, 0.03f, 0.16f, 0.01f);
        foreach (float z in Row(3, part))
        {
            // Starts 0.01 inside the slats, and is 4 mm shorter than its share so that the folds
            // show.
            piece.In(main).Box(0, 0.12f, z, width * 2 - 0.05f, 0.17f, part - 0.004f, 0.05f).In(Deepen(main, 0.2f));
            foreach (float side in Sides) piece.Ball(0.28f * side, 0.29f, z, 0.024f, 0.009f, 0.024f);
        }
        piece.In(White).Cushion(0, 0.345f, depth - 0.26f, 0.66f, 0.32f, 0.13f, Lean(80) * Roll(4));
        piece.In(Accent(main)).Across(0, 0.375f, foot, 0.37f, 0.088f, 12);
        // Straps 5 mm thicker than the bolster, so they lie around it; the cream caps close its
        // ends.
        foreach (float side in Sides)
            piece.In(Walnut).Across(0.2f * side, 0.375f, foot, 0.014f, 0.093f, 12)
                .In(Cream).Ball(0.372f * side, 0.375f, foot, 0.008f, 0.05f, 0.05f);
        piece.Put(0.2f, 0.295f, 0.12f, Books(Teal, Sun), yaw: 24);
    }
}
