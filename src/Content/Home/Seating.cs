/*
 * Builds sofas, chairs and stools out of boxes, rods, balls and cushions. A public method gets the
 * Carpenter that takes up the parts and a main colour, and returns nothing: its result is what it
 * adds to the piece. In sets a paint that holds for the calls after it until the next In, so
 * moving a statement can change its colour. Heights count from the floor at 0, and the back is at
 * positive z, so the front edge lies near -HalfDepth. Cozy and Armchair share Sofa, the two cloud
 * seats share CloudFeet, and Starter adds a Blanket at its end.
 */
using static Pennyway.Content.Carpenter;
using static Pennyway.Content.Trinkets;
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// <summary>The flat's sofas and chairs: where one sits.</summary>
static class Seating
{
    /// <summary>The first sofa: plain pine, two seats, and the blanket that came with the flat.</summary>
    public static void Starter(Carpenter piece, Color main)
    {
        // Here seat is the width of one of the two seats. An arm takes 0.08 inside the outer edge,
        // so width - 0.1 leaves 0.02 of play between cushion and arm.
        float width = piece.HalfWidth, depth = piece.HalfDepth, seat = width - 0.1f;
        piece.In(Deepen(Kraft, 0.15f)).Legs(width - 0.08f, depth - 0.07f, 0.14f, 0.042f);
        piece.In(Kraft).Box(0, 0.12f, 0, width * 2, 0.09f, depth * 2, 0.025f).Box(0, 0.2f, depth - 0.04f, width * 2, 0.5f, 0.08f, 0.03f);
        foreach (float side in Sides)
        {
            piece.In(Kraft).Box((width - 0.04f) * side, 0.2f, -0.02f, 0.08f, 0.26f, depth * 2 - 0.12f, 0.025f);
            piece.In(Pale(Kraft, 0.25f)).Box((width - 0.05f) * side, 0.45f, -0.02f, 0.1f, 0.045f, depth * 2 - 0.04f, 0.02f);
            piece.In(main).Cushion(seat / 2 * side, 0.2f, -0.06f, seat - 0.008f, 0.17f, depth * 2 - 0.16f);
            piece.In(Pale(main, 0.16f)).Cushion(seat / 2 * side, 0.54f, depth - 0.18f, seat - 0.02f, 0.35f, 0.16f, Lean(9));
            // The cushion's face is at depth - 0.18 - 0.08 = depth - 0.26 before it leans; the
            // button goes 0.005 further forward so that it shows.
            piece.In(Deepen(main)).Button(seat / 2 * side, 0.56f, depth - 0.265f);
        }
        piece.In(Accent(main)).Pillow(0.16f - seat, 0.51f, depth - 0.34f, 0.31f, 0.3f, 0.15f, Lean(14) * Yaw(-14) * Roll(9));
        // The figure 0.375 is the height of the seat, just over the cushions, which end at 0.2 +
        // 0.17 = 0.37.
        Blanket(piece, seat - 0.17f, 0.375f, depth, Cream, main);
    }

    // A blanket thrown over seat and front edge.
    static void Blanket(Carpenter piece, float x, float seat, float depth, Color paint, Color stripe)
    {
        // In this method seat is a height. The sheet's upper face is at seat - 0.012 + 0.026 =
        // seat + 0.014, and the stripes lie 0.0005 over it so that the two faces do not coincide.
        piece.In(paint).Box(x, seat - 0.012f, -0.12f, 0.26f, 0.026f, depth * 2 - 0.3f, 0.012f);
        // The flap's face is at 0.001 - depth, so stripes at -depth come 0.001 before it.
        // In(stripe) follows the Box and therefore colours only the stripes.
        piece.Box(x, seat - 0.16f, 0.012f - depth, 0.26f, 0.165f, 0.022f, 0.01f).In(stripe);
        foreach (float at in Row(2, 0.14f, x))
            piece.Inlay(at, seat + 0.0145f, -0.12f, 0.035f, depth * 2 - 0.33f).Patch(at, seat - 0.075f, -depth, 0.035f, 0.15f);
        // The stripes left their paint in the piece, so the blanket's own is set again for the
        // fringes. These reach up to seat - 0.1575, a little over the flap's lower edge at seat -
        // 0.16, and so leave no gap.
        piece.In(paint);
        foreach (float fringe in Row(5, 0.052f, x)) piece.Patch(fringe, seat - 0.175f, 0.008f - depth, 0.02f, 0.035f);
    }

    public static void Cozy(Carpenter piece, Color main) => Sofa(piece, main, 2, 0.82f, ears: false);

    /// <summary>
    /// The higher top makes the back cushion 0.95 - 0.44 = 0.51 high, against 0.38 for the sofa
    /// above.
    /// </summary>
    public static void Armchair(Carpenter piece, Color main) => Sofa(piece, main, 1, 0.95f, ears: true);

    // Rolled arms and plump cushions; an armchair has ears to lean one's head on.
    static void Sofa(Carpenter piece, Color main, int seats, float top, bool ears)
    {
        // The room between two arms of 0.18 is inner, shared out evenly as seat, so seats must be
        // at least 1. The back cushions begin at 0.42 and end at 0.42 + back = top - 0.02, level
        // with the back board, which ends at 0.22 + top - 0.24.
        float width = piece.HalfWidth, depth = piece.HalfDepth, inner = width * 2 - 0.36f, seat = inner / seats, back = top - 0.44f;
        piece.In(Walnut).Legs(width - 0.1f, depth - 0.1f, 0.09f, 0.045f);
        piece.In(Deepen(main, 0.16f)).Box(0, 0.07f, 0, width * 2, 0.2f, depth * 2, 0.05f);
        piece.In(main).Box(0, 0.22f, depth - 0.1f, width * 2 - 0.06f, top - 0.24f, 0.2f, 0.09f);
        foreach (float side in Sides)
        {
            // The roll runs from front to -front, 0.03 short of both edges. Its axis at 0.52 is
            // the top of the arm's box, 0.22 + 0.3, so half of the roll stands over the arm.
            float x = (width - 0.095f) * side, front = 0.03f - depth;
            piece.In(main).Box(x, 0.22f, 0, 0.18f, 0.3f, depth * 2, 0.05f).Rod(x, 0.52f, front, x, 0.52f, -front, 0.095f, 12);
            piece.In(Pale(main, 0.2f)).Plate(x, 0.52f, front, front - 0.012f, 0.062f, 12);
            piece.In(Deepen(main)).Ball(x, 0.52f, front - 0.014f, 0.02f, 0.02f, 0.013f);
            if (ears) piece.In(main).Cushion((width - 0.085f) * side, 0.5f, depth - 0.26f, 0.15f, top - 0.56f, 0.34f);
        }
        foreach (float x in Row(seats, seat))
        {
            // Row spreads the seats about the middle, so a single one is at x = 0. The 0.004 taken
            // off leaves a thin seam between neighbours.
            piece.In(Pale(main, 0.13f)).Cushion(x, 0.27f, -0.08f, seat - 0.004f, 0.18f, depth * 2 - 0.14f);
            piece.Cushion(x, 0.42f + back / 2, depth - 0.24f, seat - 0.01f, back, 0.18f, Lean(9));
            piece.In(Deepen(main)).Button(x, 0.44f + back / 2, depth - 0.335f);
        }
        piece.In(Accent(main)).Pillow(0.16f - inner / 2, 0.59f, depth - 0.4f, 0.32f, 0.31f, 0.16f, Lean(14) * Yaw(-12) * Roll(8));
        // The pillows are 0.32 and 0.3 wide and lie at opposite ends, so a single seat gets only
        // the first.
        if (seats == 1) return;
        piece.In(Cream).Pillow(inner / 2 - 0.16f, 0.58f, depth - 0.4f, 0.3f, 0.29f, 0.15f, Lean(14) * Yaw(14) * Roll(-10));
    }

    /// <summary>A corner sofa: the back runs round the right end; the left one is open, with a bolster.</summary>
    public static void Corner(Carpenter piece, Color main)
    {
        // The two sides take 0.2 each, and three seats share the rest.
        float width = piece.HalfWidth, depth = piece.HalfDepth, seat = (width * 2 - 0.4f) / 3;
        piece.In(Walnut).Legs(width - 0.1f, depth - 0.1f, 0.09f, 0.045f);
        piece.In(Deepen(main, 0.16f)).Box(0, 0.07f, 0, width * 2, 0.2f, depth * 2, 0.05f);
        piece.In(main).Box(0, 0.22f, depth - 0.1f, width * 2, 0.58f, 0.2f, 0.08f);
        piece.Box(width - 0.1f, 0.22f, -0.08f, 0.2f, 0.58f, depth * 2 - 0.16f, 0.08f);
        piece.Box(0.1f - width, 0.22f, -0.08f, 0.2f, 0.42f, depth * 2 - 0.16f, 0.08f);
        // This paint holds for the loop and for the side cushion after it.
        piece.In(Pale(main, 0.14f));
        foreach (float x in Row(3, seat))
        {
            piece.Cushion(x, 0.27f, -0.08f, seat - 0.004f, 0.18f, depth * 2 - 0.14f);
            piece.Cushion(x, 0.6f, depth - 0.25f, seat - 0.012f, 0.36f, 0.17f, Lean(9));
        }
        // This cushion rests against the right side instead of the back: it is thin in x, long in
        // z, and tipped by Roll where the others use Lean.
        piece.Cushion(width - 0.25f, 0.6f, -0.16f, 0.17f, 0.36f, 0.5f, Roll(-9));
        piece.In(Accent(main)).Pillow(0.2f, 0.59f, depth - 0.4f, 0.32f, 0.31f, 0.16f, Lean(14) * Yaw(10) * Roll(8));
        piece.In(Cream).Pillow(-0.36f, 0.58f, depth - 0.4f, 0.3f, 0.29f, 0.15f, Lean(14) * Yaw(-10) * Roll(-9));
        // The seat cushions end at 0.27 + 0.18 = 0.45; the books are set 0.005 lower, so they sink
        // in a little.
        piece.Put(0.48f, 0.445f, -0.2f, Books(Teal, Sun), yaw: 30);
    }

    /// <summary>
    /// The sizes are fixed figures, so this chair does not follow a change of the piece's HalfWidth
    /// or HalfDepth.
    /// </summary>
    public static void Rocking(Carpenter piece, Color main)
    {
        const float side = 0.3f;
        foreach (float x in Row(2, side * 2))
        {
            piece.In(Walnut).Bent(0.025f, 6, [.. Row(7, 0.86f / 6).Select(z => Runner(x, z))]);
            // The posts ask Runner for the height at their own z and so meet the curve: at z =
            // -0.2 it is 0.11 * 0.216 + 0.026, about 0.05.
            piece.In(Kraft).Rod(Runner(x, -0.2f), new(x, 0.62f, -0.2f), 0.026f, 8).Rod(Runner(x, 0.22f), new(x, 1, 0.36f), 0.028f, 8);
            piece.Rod(x, 0.63f, -0.28f, x, 0.63f, 0.29f, 0.032f, 8).Ball(x, 0.63f, -0.28f, 0.04f).Ball(x, 1.005f, 0.36f, 0.047f);
        }
        piece.Box(0, 0.38f, 0, 0.66f, 0.05f, 0.5f, 0.02f).Across(0, 1, 0.36f, side, 0.037f, 8).Across(0, 0.2f, -0.2f, side, 0.018f);
        // The slats go back 0.112 over a rise of 0.56, about 11 degrees. The back cushion and the
        // shawl lean by 11 to lie along them.
        foreach (float x in Row(4, 0.12f)) piece.Rod(x, 0.43f, 0.245f, x, 0.99f, 0.357f, 0.016f);
        piece.In(main).Cushion(0, 0.42f, -0.01f, 0.54f, 0.11f, 0.47f).Cushion(0, 0.73f, 0.245f, 0.46f, 0.4f, 0.11f, Lean(11)).In(Cream);
        foreach (float s in Sides) piece.Button(0.11f * s, 0.77f, 0.198f);
        Shawl();

        // A parabola, 0.026 high in the middle and 0.136 at z = -0.43 and 0.43, the ends of the
        // runner.
        static Vector3 Runner(float x, float z) => new(x, 0.11f * (z / 0.43f) * (z / 0.43f) + 0.026f, z);

        void Shawl()
        {
            // One panel hangs before the slats and one behind. The roll at 1.01 joins them over
            // the top rail, which it hides, being 0.052 thick against the rail's 0.037.
            piece.In(Accent(main)).Cushion(0.05f, 0.78f, 0.3f, 0.32f, 0.27f, 0.035f, Lean(11));
            piece.Cushion(0.05f, 0.72f, 0.4f, 0.32f, 0.33f, 0.035f, Lean(11)).Across(0.05f, 1.01f, 0.36f, 0.15f, 0.052f, 8).In(Cream);
            foreach (float x in Row(7, 0.043f, 0.049f)) piece.Rod(x, 0.8f, 0.262f, x, 0.755f, 0.245f, 0.008f);
        }
    }

    /// <summary>A beanbag: a sack of two colours with a back to sink into and a loop to carry it by.</summary>
    public static void BeanBag(Carpenter piece, Color main)
    {
        // A vector reads as one ring of the sack: its radius, its height, and how far it is moved
        // back. The radius falls to 0 at 0.69, which closes the top, and the shift from -0.02 to
        // 0.19 makes the upper part a back.
        piece.Sewn(main, Pale(main, 0.6f), 8,
            new(0.36f, 0, -0.02f), new(0.44f, 0.07f, -0.02f), new(0.455f, 0.17f, -0.015f), new(0.43f, 0.27f, 0), new(0.33f, 0.34f, 0.1f),
            new(0.27f, 0.42f, 0.16f), new(0.24f, 0.54f, 0.18f), new(0.15f, 0.65f, 0.19f), new(0, 0.69f, 0.19f));
        piece.In(Deepen(main, 0.2f));
        piece.Bent(0.013f, 5, new(-0.05f, 0.67f, 0.2f), new(-0.04f, 0.74f, 0.22f), new(0.04f, 0.74f, 0.22f), new(0.05f, 0.67f, 0.2f));
    }

    public static void Pouf(Carpenter piece, Color main)
    {
        var band = Pale(main, 0.5f);
        piece.In(Walnut);
        foreach (var (a, b) in Corners) piece.Post(0.11f * a, 0, 0.11f * b, 0.022f, 0.05f, 6, 0.03f);
        // After the place and the 5 come pairs of radius and height. The next section starts with
        // the pair this one ends on, and so does the third, so the colours meet without a gap;
        // change such a pair in both places.
        piece.In(main).Stuffed(0, 0, 0, 5, 0.14f, 0.035f, 0.195f, 0.06f, 0.216f, 0.14f);
        piece.In(band).Stuffed(0, 0, 0, 5, 0.216f, 0.14f, 0.22f, 0.2f, 0.216f, 0.26f);
        // The last pairs sink from 0.39 to 0.375 in the middle, a dimple for the button.
        piece.In(main).Stuffed(0, 0, 0, 5, 0.216f, 0.26f, 0.2f, 0.335f, 0.15f, 0.375f, 0.06f, 0.39f, 0, 0.375f);
        piece.In(band).Turned(0, 0.378f, 0, 10, 0.034f, 0, 0.03f, 0.014f, 0, 0.018f);
    }

    public static void Dining(Carpenter piece, Color main)
    {
        piece.In(Kraft).Legs(0.16f, 0.16f, 0.42f, 0.028f, 0.015f).Box(0, 0.42f, 0, 0.42f, 0.04f, 0.42f, 0.015f);
        foreach (float side in Sides)
            piece.Rod(0.17f * side, 0.45f, 0.185f, 0.165f * side, 0.87f, 0.195f, 0.025f, 8)
                .Ball(0.165f * side, 0.885f, 0.195f, 0.032f, 0.03f, 0.025f);
        piece.Box(0, 0.735f, 0.196f, 0.34f, 0.13f, 0.034f, 0.014f).Across(0, 0.58f, 0.19f, 0.17f, 0.015f);
        foreach (float x in Row(3, 0.08f)) piece.Rod(x, 0.58f, 0.19f, x, 0.75f, 0.195f, 0.012f, 5);
        // The cushion starts 0.01 inside the seat board, whose top is at 0.46. The heart starts at
        // z 0.18, just behind the back board's face at 0.196 - 0.017 = 0.179, so no gap shows
        // behind it.
        piece.In(main).Cushion(0, 0.45f, -0.012f, 0.39f, 0.075f, 0.38f).Heart(0, 0.805f, 0.18f, 0.172f, 0.085f);
    }

    public static void Stool(Carpenter piece, Color main)
    {
        const float ring = 0.107f;
        var band = Pale(main, 0.5f);
        piece.In(Kraft).Legs(0.085f, 0.085f, 0.44f, 0.028f, 0.05f);
        // The first corner is given again at the end to close the ring.
        piece.In(Deepen(Kraft)).Bent(0.012f, 5, At(-ring, -ring), At(ring, -ring), At(ring, ring), At(-ring, ring), At(-ring, -ring));
        // This profile stops at radius 0.18 and leaves the top open; the cushion on the next line
        // covers it, being 0.195 wide at its foot.
        piece.In(Kraft).Turned(0, 0.43f, 0, 18, 0, 0, 0.185f, 0, 0.202f, 0.012f, 0.202f, 0.032f, 0.18f, 0.032f);
        piece.In(main).Banded(0, 0.46f, 0, 18, band, 1, 2, 0.195f, 0, 0.21f, 0.016f, 0.214f, 0.034f, 0.2f, 0.07f, 0.12f, 0.094f, 0, 0.086f);
        piece.In(band).Ball(0, 0.55f, 0, 0.03f, 0.014f, 0.03f);

        static Vector3 At(float x, float z) => new(x, 0.19f, z);
    }

    /// <summary>A window seat: a chest with a view, drawers below, cushions on top.</summary>
    public static void Window(Carpenter piece, Color main)
    {
        float width = piece.HalfWidth, depth = piece.HalfDepth, front = 0.03f - depth;
        // The plinth's front is 0.03 behind the chest's, and the chest's is 0.05 behind the
        // cushion's, which runs to -depth.
        piece.In(Walnut).Box(0, 0, 0.03f, width * 2 - 0.06f, 0.06f, depth * 2 - 0.1f, 0);
        piece.In(Kraft).Box(0, 0.05f, 0.025f, width * 2, 0.3f, depth * 2 - 0.05f, 0.025f);
        foreach (float side in Sides) piece.Door(Pale(Kraft, 0.32f), main, 0.355f * side, 0.09f, 0.65f, 0.22f);
        piece.In(main).Cushion(0, 0.34f, -0.005f, width * 2 - 0.01f, 0.13f, depth * 2 - 0.01f);
        foreach (float x in Row(2, width * 2 - 0.26f))
        {
            piece.In(Pale(main, 0.45f)).Rod(x, 0.53f, front, x, 0.53f, -front, 0.083f, 12);
            piece.In(Deepen(main)).Ball(x, 0.53f, front, 0.024f, 0.024f, 0.014f);
        }
        piece.In(Accent(main)).Pillow(-0.3f, 0.565f, 0.1f, 0.25f, 0.24f, 0.13f, Lean(16) * Roll(8));
        piece.In(Cream).Pillow(-0.05f, 0.555f, 0.11f, 0.23f, 0.22f, 0.12f, Lean(16) * Roll(-10));
        piece.Put(0.3f, 0.465f, -0.02f, Book(Coral), yaw: -24);
    }

    /// <summary>A sofa of puffs like a summer cloud, and as soft.</summary>
    public static void CloudSofa(Carpenter piece, Color main)
    {
        CloudFeet(piece);
        piece.In(main).Box(0, 0.07f, 0, piece.HalfWidth * 2 - 0.04f, 0.22f, piece.HalfDepth * 2 - 0.04f, 0.09f).In(White);
        // Cushions and puffs have fixed places, while box, arms and feet follow the piece's size.
        // Whoever changes that size must change these figures too.
        foreach (float side in Sides) piece.Cushion(0.4f * side, 0.26f, -0.07f, 0.79f, 0.18f, 0.78f);
        piece.In(main).Ball(-0.58f, 0.59f, 0.29f, 0.38f, 0.3f, 0.165f, 2);
        piece.In(Pale(main, 0.2f)).Ball(0, 0.65f, 0.29f, 0.38f, 0.3f, 0.165f, 2);
        piece.In(main).Ball(0.58f, 0.59f, 0.29f, 0.38f, 0.3f, 0.165f, 2);
        foreach (float side in Sides)
        {
            // The middle is 0.165 inside HalfWidth and the radius is 0.165, so the arm just
            // reaches the side of the piece.
            piece.In(main).Ball((piece.HalfWidth - 0.165f) * side, 0.42f, -0.03f, 0.165f, 0.21f, 0.42f, 2);
            piece.In(Deepen(main, 0.14f)).Button(0.58f * side, 0.62f, 0.128f);
        }
        // The paint is still the loop's, so the middle button matches the others.
        piece.Button(0, 0.68f, 0.128f);
        piece.In(Sun).Pillow(-0.42f, 0.575f, 0.05f, 0.3f, 0.29f, 0.15f, Lean(16) * Roll(8));
        piece.In(Pale(Sun, 0.6f)).Pillow(0.44f, 0.56f, 0.05f, 0.27f, 0.26f, 0.14f, Lean(16) * Yaw(10) * Roll(-8));
    }

    public static void CloudArmchair(Carpenter piece, Color main)
    {
        CloudFeet(piece);
        piece.In(main).Box(0, 0.07f, 0, 0.9f, 0.22f, 0.9f, 0.09f).In(White).Cushion(0, 0.26f, -0.07f, 0.66f, 0.18f, 0.78f);
        piece.In(Pale(main, 0.2f)).Ball(0, 0.66f, 0.29f, 0.3f, 0.3f, 0.165f, 2).In(main);
        foreach (float side in Sides)
            piece.Ball(0.26f * side, 0.53f, 0.3f, 0.2f, 0.23f, 0.155f, 2).Ball(0.35f * side, 0.42f, -0.03f, 0.12f, 0.2f, 0.42f, 2);
        piece.In(Deepen(main, 0.14f)).Button(0, 0.72f, 0.128f)
            .In(Sun).Pillow(0.08f, 0.57f, 0.04f, 0.3f, 0.29f, 0.15f, Lean(18) * Roll(-10));
    }

    /// <summary>
    /// A radius of 0.055 about a height of 0.05 sinks the feet 0.005 into the floor, so they stand
    /// on a small circle, not a point.
    /// </summary>
    static void CloudFeet(Carpenter piece)
    {
        piece.In(Kraft);
        foreach (var (a, b) in Corners) piece.Ball((piece.HalfWidth - 0.13f) * a, 0.05f, (piece.HalfDepth - 0.12f) * b, 0.055f);
    }

    /// <summary>A throne for a very important behind: buttoned velvet and gold braid.</summary>
    public static void Throne(Carpenter piece, Color main)
    {
        var deep = Deepen(main, 0.25f);
        piece.In(Gold);
        foreach (var (a, b) in Corners)
            piece.Turned(0.36f * a, 0, 0.36f * b, 8, 0, 0, 0.032f, 0.008f, 0.034f, 0.035f, 0.024f, 0.055f, 0.045f, 0.12f);
        piece.In(deep).Box(0, 0.11f, 0, 0.92f, 0.2f, 0.92f, 0.06f).In(Gold).Across(0, 0.145f, -0.455f, 0.41f, 0.016f);
        foreach (float x in Row(9, 0.09f)) piece.Ball(x, 0.235f, -0.457f, 0.014f, 0);
        // The arch goes 0.36 to each side and climbs 0.09 above 1.03, to 1.12. The points given to
        // Braid repeat these figures, so change both together.
        piece.In(main).Box(0, 0.31f, 0.36f, 0.88f, 0.73f, 0.2f, 0.09f).Arch(0, 0.95f, 0.36f, 1.03f, 0.44f, 0.28f, 0.09f, 10);
        foreach (float side in Sides) Arm(0.375f * side, side);
        // The seat's 0.57 just fills the space between the arms, whose inner sides are at 0.375 -
        // 0.09 = 0.285.
        piece.In(Pale(main, 0.12f)).Cushion(0, 0.3f, -0.08f, 0.57f, 0.19f, 0.74f).Cushion(0, 0.74f, 0.225f, 0.56f, 0.52f, 0.12f, Lean(6));
        piece.In(Gold);
        // The buttons follow the back cushion's slope: 0.105 is the tangent of its 6 degrees. At
        // its middle height, 0.74, they are at 0.163, just before its face at 0.165; the upper
        // ones, at 0.88, go back to about 0.178.
        foreach (var (x, y) in ((float, float)[])[(-0.14f, 0.88f), (0.14f, 0.88f), (0, 0.75f), (-0.14f, 0.62f), (0.14f, 0.62f)])
            piece.Ball(x, y, 0.163f + 0.105f * (y - 0.74f), 0.021f, 0.021f, 0.012f, 0);
        piece.Bent(0.017f, 5, Braid(-0.36f, 1.03f), Braid(-0.26f, 1.09f), Braid(0, 1.12f), Braid(0.26f, 1.09f), Braid(0.36f, 1.03f));

        void Arm(float x, float side)
        {
            piece.In(main).Cushion(0.385f * side, 0.53f, 0.18f, 0.15f, 0.48f, 0.36f);
            piece.Box(x, 0.31f, -0.03f, 0.18f, 0.22f, 0.86f, 0.05f).Rod(x, 0.53f, -0.43f, x, 0.53f, 0.3f, 0.092f, 12);
            piece.In(Gold).Plate(x, 0.53f, -0.43f, -0.443f, 0.074f, 12).Ball(0.4f * side, 1.07f, 0.36f, 0.042f);
            piece.In(deep).Ball(x, 0.53f, -0.444f, 0.032f, 0.032f, 0.014f);
        }

        static Vector3 Braid(float x, float y) => new(x, y, 0.275f);
    }
}
