/*
 * Builds house plants on a Carpenter: a container first, then stems, then foliage made of leaves,
 * balls or turned shapes. The paint set by In stays in force for later shapes, so helpers such as
 * Blade draw in whatever paint their caller chose, while Vine and Daisy set their own. Loops
 * spread leaves round a circle by degrees and use the parity of the index to alternate paints. The
 * static tables hold positions fitted to one plant's measures, so they change along with that
 * plant. Negative z is the side that faces the room.
 */
using static Pennyway.Content.Trinkets;
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// <summary>The flat's plants: what wants water.</summary>
static class PlantPieces
{
    /// <summary>
    /// Static fields are filled in the order they are written, and blades copies this colour. It
    /// must stay above that table, or the leaves there would get a default colour.
    /// </summary>
    static readonly Color dark = Color.Lerp(Leaf, LeafDeep, 0.6f);

    /// <summary>A potted plant: a rosette below and blades that stand up.</summary>
    public static void Potted(Carpenter piece, Color main)
    {
        piece.Put(0, 0, 0, Pot(main, 0.135f, 0.2f, 16, Pale(main, 0.45f)));
        for (int i = 0; i < 7; i++)
        {
            // Seven steps of 51.4 degrees make nearly a full turn. The direction below, 0.8
            // outward to 0.95 up, rises at about 50 degrees; the standing blades, 0.26 to 1, at
            // about 75.
            float way = i * 51.4f + 15;
            piece.In(i % 2 == 0 ? Leaf : dark).Leaf(Circle(way, 0.03f, 0.18f), Circle(way, 0.8f, 0.95f), Up, 0.27f, 0.14f, 0.06f, 4);
        }
        for (int i = 0; i < 5; i++)
        {
            piece.In(i % 2 == 0 ? LeafLight : Leaf);
            piece.Leaf(new(0, 0.18f, 0), Circle(i * 72 + 50, 0.26f, 1), Up, 0.36f + 0.05f * (i % 2), 0.12f, 0.01f, 4);
        }
    }

    // Which way each leaf leans, how large it is and how high.
    static readonly (Vector3 Way, float Size, float Top, Color Paint)[] blades =
    [
        (new(-0.9f, 0, -0.5f), 0.17f, 0.74f, Leaf), (new(0.85f, 0, -0.55f), 0.17f, 0.82f, Leaf),
        (new(-0.15f, 0, -0.9f), 0.19f, 0.92f, Leaf),
        (new(0.35f, 0, 0.2f), 0.17f, 1.1f, Leaf), (new(-0.6f, 0, 0.3f), 0.16f, 1.02f, LeafLight), (new(1, 0, 0.1f), 0.14f, 0.58f, dark),
        (new(-1, 0, 0), 0.14f, 0.52f, dark), (new(0.3f, 0, -1), 0.14f, 0.6f, dark),
    ];

    /// <summary>A monstera: broad leaves, each with its slits.</summary>
    public static void Monstera(Carpenter piece, Color main)
    {
        piece.Put(0, 0, 0, Pot(main, 0.19f, 0.34f, 16, Pale(main, 0.45f)));
        foreach (var (way, size, top, paint) in blades)
        {
            // The stalk's end leans out by 0.2 of the way, its middle by 0.08, so it climbs first
            // and then bows outward. For a top of 1.1 the middle point is at 0.12 + 0.66 = 0.78.
            Vector3 end = new(0.2f * way.X, top, 0.18f * way.Z);
            piece.In(Color.Lerp(Leaf, Lime, 0.4f));
            piece.Bent(0.011f, 4, 0.02f * way + V(0, 0.3f, 0), 0.08f * way + V(0, 0.12f + top * 0.6f, 0), end);
            // Leaves that lean back are still turned to the front: a z of 0.2 becomes -0.35, one
            // of -0.5 becomes -0.85. The z thus never reaches zero, which Blade needs.
            Blade(piece.In(paint), end, new(way.X, 0, Min(way.Z, 0) - 0.35f), size);
        }
    }

    // A heart-shaped leaf that hangs from its stalk, slit between the ribs.
    static void Blade(Carpenter piece, Vector3 at, Vector3 way, float size)
    {
        // The leaf points outward and down, more steeply the more it leans sideways. It must not
        // be vertical, for then the cross product with Up would be zero and could not be
        // normalized; the caller's z prevents that.
        var along = Vector3.Normalize(V(way.X, -0.3f * Abs(way.X) - 0.4f, way.Z));
        var side = Vector3.Normalize(Vector3.Cross(Up, along));
        // Both vectors have length one and stand at right angles, so this one has length one too.
        // It points out of the upper side.
        var face = Vector3.Cross(along, side);
        foreach (float s in Sides)
        {
            // Neighbouring lobes share a point on the rib, but their outer edges stop short of
            // each other: the first ends at 0.18 and the second starts at 0.23, and that gap is
            // the slit. The first starts at -0.36, behind the stalk, for the heart's shoulders;
            // the last closes to a width of zero at the tip.
            Lobe(0, 0.31f, -0.36f, 0.18f, 0.62f * s, 0.98f * s);
            Lobe(0.31f, 0.64f, 0.23f, 0.64f, s, 0.92f * s);
            Lobe(0.64f, 1.02f, 0.7f, 1.08f, 0.9f * s, 0.62f * s);
            Lobe(1.02f, 1.62f, 1.13f, 1.62f, 0.58f * s, 0);
        }

        // Numbers along and across the leaf are in units of its size, and s mirrors the width.
        // Point lowers the tip by 0.12 * 1.62 * 1.62, about 0.31 of the size.
        void Lobe(float rib, float next, float low, float high, float wideLow, float wideHigh) =>
            piece.TwoSided(face, Point(rib, 0), Point(low, wideLow), Point(high, wideHigh), Point(next, 0));

        // the leaf is a little hollow along its middle rib, and its tip droops
        Vector3 Point(float far, float wide) => at + size * (far * along + wide * side + (0.22f * Abs(wide) - 0.12f * far * far) * face);
    }

    public static void Cacti(Carpenter piece, Color main)
    {
        Color[] pots = piece.Tint == "Bright" ? [Coral, Sun, Mint] : [main, Pale(main, 0.4f), main];
        piece.In(Kraft).Box(0, 0, 0, 0.93f, 0.03f, 0.3f, 0.01f);
        // The pots stand on the board, so their rims are at 0.03 + 0.14 = 0.17. The plants are put
        // at height 0 and count the board in their own numbers: they start between 0.15 and 0.157,
        // below the rim.
        for (int i = 0; i < 3; i++) piece.Put(0.3f * (i - 1), 0.03f, 0, Pot(pots[i], 0.1f, 0.14f, 12));
        piece.Put(-0.3f, 0, 0, Tall).Put(0, 0, 0, Globe).Put(0.3f, 0, 0, Pear);

        static void Tall(Carpenter piece)
        {
            piece.In(Cactus).Turned(0, 0.15f, 0, 8, 0.05f, 0, 0.066f, 0.06f, 0.066f, 0.2f, 0.045f, 0.275f, 0, 0.305f);
            piece.Bent(0.024f, 6, new(0.05f, 0.25f, 0), new(0.1f, 0.26f, 0), new(0.115f, 0.3f, 0), new(0.115f, 0.36f, 0));
            // A ball slightly thicker than the tube, 0.025 to 0.024, rounds off the arm's end.
            piece.Ball(0.115f, 0.365f, 0, 0.025f);
            piece.Bent(0.022f, 6, new(-0.05f, 0.3f, 0), new(-0.095f, 0.31f, 0), new(-0.11f, 0.345f, 0), new(-0.11f, 0.39f, 0));
            piece.Ball(-0.11f, 0.395f, 0, 0.023f);
            piece.In(Pink).Ball(0, 0.465f, 0, 0.034f, 0.022f, 0.034f);
        }

        static void Globe(Carpenter piece)
        {
            piece.In(Color.Lerp(Cactus, LeafLight, 0.5f)).Ball(0, 0.245f, 0, 0.1f, 0.088f, 0.1f, 2);
            piece.In(Sun).Ball(0, 0.335f, 0, 0.038f, 0.022f, 0.038f).In(Cream);
            // Eight steps of 0.785, an eighth of a turn in radians, with the spines alternating
            // between two heights.
            for (int i = 0; i < 8; i++)
                piece.Ball(0.088f * Cos(i * 0.785f + 0.3f), i % 2 == 0 ? 0.285f : 0.25f, 0.092f * Sin(i * 0.785f + 0.3f), 0.009f, 0);
        }

        static void Pear(Carpenter piece) => piece
            .In(Color.Lerp(Cactus, LeafDeep, 0.35f)).Ball(0, 0.255f, 0, 0.072f, 0.1f, 0.034f, 2)
            .Ball(0.055f, 0.39f, 0, 0.046f, 0.062f, 0.028f).Ball(-0.05f, 0.375f, 0, 0.038f, 0.05f, 0.026f)
            .In(Coral).Ball(0.065f, 0.455f, 0, 0.022f).Ball(-0.06f, 0.43f, 0, 0.019f).Ball(0.01f, 0.36f, -0.01f, 0.016f);
    }

    public static void Hanging(Carpenter piece, Color main)
    {
        piece.In(Kraft).Plate(0, 0.3f, 0, -0.014f, 0.046f, 12);
        piece.Bent(0.013f, 5, new(0, 0.3f, -0.01f), new(0, 0.31f, -0.075f), new(0, 0.295f, -0.09f));
        piece.In(Cream);
        foreach (float side in Sides) piece.Rod(0, 0.3f, -0.075f, 0.13f * side, 0.05f, -0.07f, 0.005f, 4);
        piece.Rod(0, 0.3f, -0.075f, 0, 0.05f, -0.1f, 0.005f, 4);
        piece.In(main).HalfCone(0, -0.1f, 0.085f, 0.14f, 0.15f, 0.7f).In(Pale(main, 0.35f)).HalfCone(0, 0.03f, 0.148f, 0.15f, 0.03f, 0.7f);
        piece.In(dark);
        foreach (float side in Sides) piece.Ball(0.08f * side, 0.075f, -0.056f, 0.075f, 0.05f, 0.045f, 1, 0.2f);
        piece.In(Leaf).Ball(0, 0.09f, -0.058f, 0.1f, 0.07f, 0.05f, 2, 0.2f);
        // Length and leaf count belong together: 0.24 / 4, 0.36 / 6, 0.3 / 5 and 0.18 / 3 all put
        // the leaves 0.06 apart.
        Vine(-0.126f, 0.24f, -1, 4);
        Vine(-0.042f, 0.36f, 1, 6);
        Vine(0.042f, 0.3f, -1, 5);
        Vine(0.126f, 0.18f, 1, 3);

        void Vine(float x, float length, float way, int leaves)
        {
            Vector3 from = new(x, 0.065f, -0.1f), to = from + V(0.018f * way, -length, 0);
            piece.In(dark).Rod(from, to, 0.005f, 3);
            // Counting from 1 leaves the rim bare and puts the last leaf on the tip. Even leaves
            // go to the side the vine drifts to, odd ones to the other.
            for (int i = 1; i <= leaves; i++)
            {
                float side = i % 2 == 0 ? way : -way;
                piece.In(i % 2 == 0 ? Leaf : LeafLight);
                piece.Leaf(Vector3.Lerp(from, to, i / (float)leaves), new(0.75f * side, -0.65f, 0), Ahead, 0.075f, 0.055f, 0.005f, 3);
            }
        }
    }

    /// <summary>A ficus: a round crown on a crooked trunk.</summary>
    public static void Ficus(Carpenter piece, Color main)
    {
        piece.Put(0, 0, 0, Pot(main, 0.155f, 0.26f, 16, Beside(main, Pale(main, 0.45f), Teal))).In(Bark);
        piece.Bent(0.024f, 6, new(0.015f, 0.22f, 0), new(0.03f, 0.5f, 0), new(-0.015f, 0.75f, 0.01f), new(0, 1.05f, 0));
        // The side branch starts at the trunk's bend and ends at the underside of the smaller dark
        // ball, which it seems to carry.
        piece.Rod(-0.012f, 0.78f, 0.01f, 0.08f, 0.95f, -0.03f, 0.013f, 5);
        piece.In(dark).Ball(-0.05f, 1.06f, 0.02f, 0.18f, 0.15f, 0.18f, 2, 0.18f).Ball(0.08f, 1.08f, -0.02f, 0.145f, 0.13f, 0.15f, 2, 0.18f);
        piece.In(Leaf).Ball(0, 1.22f, 0, 0.215f, 0.2f, 0.21f, 2, 0.16f);
        piece.In(Color.Lerp(Leaf, LeafLight, 0.6f)).Ball(0.01f, 1.375f, -0.01f, 0.165f, 0.15f, 0.165f, 2, 0.18f);
    }

    public static void Flowers(Carpenter piece, Color main)
    {
        piece.Put(0, 0, 0, Pot(Cream, 0.125f, 0.16f, 16, main));
        Daisy(new(-0.1f, 0.36f, -0.05f));
        Daisy(new(0.085f, 0.39f, -0.07f));
        Daisy(new(-0.015f, 0.45f, 0.03f));
        Daisy(new(0.1f, 0.31f, 0.07f));
        Daisy(new(-0.02f, 0.31f, -0.12f));
        for (int i = 0; i < 7; i++)
        {
            float way = i * 51.4f + 30;
            piece.In(i % 2 == 0 ? Leaf : LeafLight);
            piece.Leaf(Circle(way, 0.02f, 0.14f), Circle(way, 1, 0.75f), Up, 0.18f, 0.08f, 0.04f, 3);
        }

        void Daisy(Vector3 head)
        {
            // Stems start at a quarter of the head's offset, below the pot's rim at 0.16, so they
            // fan out from one bunch.
            piece.In(dark).Rod(new(0.25f * head.X, 0.14f, 0.25f * head.Z), head, 0.008f, 4);
            // The flower looks outward, up and to the front. Only a head at x 0 and z 0.25 would
            // face straight up and break the cross product below; keep new heads away from there.
            var facing = Vector3.Normalize(V(head.X * 2, 0.55f, head.Z * 2 - 0.5f));
            Vector3 across = Vector3.Normalize(Vector3.Cross(Up, facing)), up = Vector3.Cross(facing, across);
            for (int i = 0; i < 6; i++)
            {
                var (sin, cos) = SinCos(i * Tau / 6);
                piece.In(i % 2 == 0 ? main : Pale(main, 0.2f));
                // The share of facing tips the petals forward into a shallow cup. Six is even, so
                // the two paints alternate all the way round.
                piece.Leaf(head, across * cos + up * sin + facing * 0.25f, facing, 0.07f, 0.064f, 0, 3);
            }
            piece.In(Beside(main, Sun, Coral)).Ball(head + facing * 0.012f, 0.021f);
        }
    }

    /// <summary>Parsley, mint and lavender, each with its name on a stick.</summary>
    public static void Herbs(Carpenter piece, Color main)
    {
        piece.In(Deepen(main, 0.25f));
        foreach (var (a, b) in Corners) piece.Box(0.4f * a, 0, 0.12f * b, 0.06f, 0.06f, 0.06f, 0.008f);
        // The lower board ends at 0.15 and the upper starts at 0.155, which leaves a joint between
        // them.
        piece.In(Deepen(main, 0.06f)).Box(0, 0.05f, 0, 0.92f, 0.1f, 0.34f, 0.012f).In(main).Box(0, 0.155f, 0, 0.92f, 0.1f, 0.34f, 0.012f);
        piece.In(Pale(main, 0.25f));
        foreach (float side in Sides)
            piece.Box(0, 0.245f, 0.157f * side, 0.93f, 0.03f, 0.03f, 0.008f).Box(0.448f * side, 0.245f, 0, 0.03f, 0.03f, 0.3f, 0.008f);
        // The soil lies above the boards, at 0.255, and below the rim's top, at 0.275. It is deep
        // enough to run under the rim.
        piece.In(Soil).Inlay(0, 0.262f, 0, 0.88f, 0.3f);
        for (int i = 0; i < 9; i++)
        {
            piece.In(i % 2 == 0 ? Leaf : LeafLight);
            piece.Leaf(new(-0.29f, 0.25f, 0), Circle(i * 40, 0.75f, 1), Up, 0.16f + 0.02f * (i % 3), 0.085f, 0.02f, 3);
        }
        piece.In(LeafLight).Ball(0, 0.33f, 0, 0.125f, 0.09f, 0.11f, 2, 0.26f)
            .In(Leaf).Ball(0.03f, 0.4f, -0.01f, 0.078f, 0.06f, 0.07f, 1, 0.2f);
        piece.In(White).Ball(-0.05f, 0.41f, -0.05f, 0.015f, 0).Ball(0.06f, 0.45f, -0.03f, 0.015f, 0).Ball(0.02f, 0.37f, -0.1f, 0.015f, 0);
        for (int i = 0; i < 8; i++)
        {
            // 3 * i % 7 gives 0, 3, 6, 2, 5, 1, 4 and 0 again, so neighbouring heads differ in
            // height, from 0.38 to 0.446.
            Vector3 middle = new(0.29f, 0, 0), head = middle + Circle(i * 51, 0.09f, 0.38f + 0.011f * (3 * i % 7));
            piece.In(dark).Rod(middle + Circle(i * 51, 0.04f, 0.25f), head, 0.006f, 3);
            piece.In(i % 2 == 0 ? Lilac : Color.Lerp(Lilac, Navy, 0.25f));
            piece.Turned(head.X, head.Y - 0.02f, head.Z, 5, 0, 0, 0.02f, 0.016f, 0, 0.065f);
        }
        Name(-0.41f, Leaf);
        Name(-0.14f, Coral);
        Name(0.16f, Lilac);

        // The board's front is at -0.128 and the ink at -0.1285, just before it, so the two don't
        // share a plane.
        void Name(float x, Color ink) => piece
            .In(Kraft).Box(x, 0.25f, -0.125f, 0.01f, 0.05f, 0.005f, 0).In(Cream).Box(x, 0.295f, -0.125f, 0.055f, 0.04f, 0.006f, 0)
            .In(ink).Patch(x, 0.315f, -0.1285f, 0.03f, 0.015f);
    }

    /// <summary>
    /// Each entry is near the middle of a fruit, which is drawn from 0.055 below it. They are
    /// fitted to the crown in Lemon, seven toward the front and one behind.
    /// </summary>
    static readonly Vector3[] lemons =
    [
        new(-0.22f, 1.1f, -0.25f), new(0.19f, 1.02f, -0.26f), new(0.31f, 1.15f, -0.08f), new(-0.36f, 0.98f, -0.03f),
        new(0.03f, 0.93f, -0.27f), new(0.05f, 1.33f, -0.2f), new(-0.06f, 1.2f, -0.28f), new(-0.02f, 1.16f, 0.3f),
    ];

    public static void Lemon(Carpenter piece, Color main)
    {
        // The profile climbs the outside, goes over the rim and ends inside at 0.33. The soil,
        // from 0.32 to 0.335, closes it there.
        piece.In(main).Turned(0, 0, 0, 18, 0.2f, 0, 0.25f, 0.16f, 0.24f, 0.32f, 0.262f,
            0.33f, 0.262f, 0.365f, 0.22f, 0.365f, 0.215f, 0.33f);
        piece.In(Soil).Slab(0, 0.32f, 0, 0.217f, 0.015f, 0.217f, 14);
        // The bands follow the wall about 0.002 outside it: at height 0.07 the wall is 0.2219 wide
        // and the band 0.224. A new pot profile needs new bands.
        piece.In(piece.Tint == "Kraft" ? Walnut : Cream).Turned(0, 0, 0, 18, 0.224f, 0.07f, 0.2335f, 0.1f);
        piece.Turned(0, 0, 0, 18, 0.2475f, 0.235f, 0.2455f, 0.265f);
        piece.In(Bark).Bent(0.033f, 7, new(0, 0.32f, 0), new(0.02f, 0.6f, 0), new(-0.005f, 0.95f, 0));
        piece.Rod(0.01f, 0.68f, 0, 0.13f, 0.9f, -0.05f, 0.017f, 5).Rod(0.015f, 0.72f, 0, -0.11f, 0.9f, 0.05f, 0.016f, 5);
        piece.In(dark).Ball(-0.16f, 0.98f, 0.08f, 0.22f, 0.19f, 0.22f, 2, 0.2f).Ball(0.17f, 0.99f, 0.02f, 0.22f, 0.18f, 0.21f, 2, 0.2f);
        piece.In(Leaf).Ball(0, 1.13f, -0.02f, 0.31f, 0.24f, 0.3f, 2, 0.2f).In(LeafLight).Ball(0.03f, 1.31f, 0, 0.21f, 0.17f, 0.2f, 2, 0.2f);
        piece.In(new(1, 0.85f, 0.28f));
        foreach (var at in lemons)
            piece.Turned(at.X, at.Y - 0.055f, at.Z, 8, 0, 0, 0.016f, 0.008f, 0.045f, 0.035f, 0.045f, 0.065f, 0.014f, 0.1f, 0, 0.108f);
        piece.In(White).Ball(0.12f, 1.22f, -0.25f, 0.02f, 0).Ball(-0.15f, 1.32f, -0.13f, 0.02f, 0).Ball(-0.3f, 1.12f, -0.13f, 0.02f, 0);
    }
}
