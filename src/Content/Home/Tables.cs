/*
 * Builds tables and desks together with the things that lie on them. A public method draws the
 * frame and top, then lays out the small things, partly with local functions that share its piece
 * and colour, partly with Put, which runs a maker such as Vase or DeskLamp at a given place. What
 * stands on a top repeats, as a plain figure, the sum of that top's foot and thickness, so the two
 * must be changed together. Cloths, stripes and discs are lifted by small steps so that faces do
 * not coincide.
 */
using static Pennyway.Content.Carpenter;
using static Pennyway.Content.Trinkets;
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// <summary>The flat's tables: where one puts things down.
/// What lies on a top rises well above it, so that it can make way for another piece.</summary>
static class Tables
{
    public static void Small(Carpenter piece, Color main)
    {
        piece.In(Kraft).Legs(0.36f, 0.36f, 0.5f, 0.042f);
        piece.In(Deepen(Kraft, 0.12f)).Box(0, 0.42f, 0, 0.78f, 0.08f, 0.78f);
        // The surface is at 0.5 + 0.06 = 0.56, where the mug stands. The plant is put at 0.566, a
        // little into the cloth, which ends at 0.567.
        piece.In(Kraft).Box(0, 0.5f, 0, 0.94f, 0.06f, 0.94f, 0.028f);
        Doily();
        piece.Put(-0.04f, 0.566f, 0.08f, PottedBush(Clay, Beside(main, Coral, Pink)));
        piece.Put(0.22f, 0.56f, -0.2f, Mug(Teal), yaw: 30);

        void Doily()
        {
            // Tilted counts from the middle of the cloth, so 0.5635 with a thickness of 0.007
            // spans 0.56 to 0.567. The inlays above it are each 0.07 narrower than the layer
            // below, which leaves a border of 0.035.
            piece.In(main).Tilted(0, 0.5635f, 0, 0.52f, 0.007f, 0.52f, Yaw(45), 0);
            piece.In(Cream).Inlay(0, 0.5675f, 0, 0.45f, 0.45f, 45);
            piece.In(main).Inlay(0, 0.5685f, 0, 0.38f, 0.38f, 45);
        }
    }

    public static void Coffee(Carpenter piece, Color main)
    {
        var pale = Pale(Kraft, 0.15f);
        piece.In(Walnut).Legs(0.25f, 0.25f, 0.37f, 0.034f, 0.04f);
        piece.In(pale).Turned(0, 0.13f, 0, 20, 0.35f, 0, 0.372f, 0.014f, 0.365f, 0.032f, 0, 0.032f);
        Top();
        piece.Put(0.14f, 0.42f, 0.07f, Books(Accent(main), Sky), yaw: 20);
        piece.Put(-0.19f, 0.42f, -0.07f, Mug(White), yaw: 200);
        Biscuit();
        WoolBasket();

        void Top()
        {
            // The three parts share their end pairs, (0.44, 0.012) and (0.452, 0.042), and so make
            // one closed top with a coloured edge. It ends at 0.36 + 0.06 = 0.42, where books and
            // mug are set.
            piece.In(pale).Turned(0, 0.36f, 0, 24, 0.4f, 0, 0.44f, 0.012f);
            piece.In(main).Turned(0, 0.36f, 0, 24, 0.44f, 0.012f, 0.452f, 0.024f, 0.452f, 0.042f);
            piece.In(pale).Turned(0, 0.36f, 0, 24, 0.452f, 0.042f, 0.435f, 0.06f, 0, 0.06f);
        }

        void Biscuit()
        {
            piece.In(White).Turned(0.02f, 0.42f, -0.2f, 12, 0.05f, 0, 0.075f, 0.014f, 0, 0.008f);
            piece.In(Bread).Ball(0.02f, 0.44f, -0.2f, 0.05f, 0.02f, 0.026f);
        }

        // on the board below
        void WoolBasket()
        {
            // The basket stands on the lower board, at 0.13 + 0.032 = 0.162. Its profile ends
            // inside at radius 0.09 and has no floor; the wool, just as wide at that height, fills
            // the opening.
            piece.In(Pale(Kraft, 0.35f)).Turned(0.06f, 0.162f, 0, 12, 0.08f, 0, 0.11f, 0.09f, 0.098f, 0.09f, 0.09f, 0.06f);
            piece.In(Pale(main, 0.5f)).Ball(0.06f, 0.22f, 0, 0.09f, 0.045f, 0.09f);
        }
    }

    public static void Dining(Carpenter piece, Color main)
    {
        piece.In(Deepen(Kraft, 0.12f));
        foreach (var (a, b) in Corners)
            piece.Turned(0.84f * a, 0, 0.35f * b, 8, 0, 0, 0.04f, 0, 0.05f, 0.22f, 0.078f, 0.3f, 0.05f, 0.38f, 0.062f, 0.7f);
        piece.Box(0, 0.6f, 0, 1.72f, 0.1f, 0.74f);
        piece.In(Kraft).Box(0, 0.7f, 0, 1.94f, 0.07f, 0.94f, 0.032f);
        Runner();
        piece.Put(0, 0.778f, 0, FruitBowl);
        // Opposite signs set the plates diagonally, at (0.62, -0.28) and (-0.62, 0.28).
        foreach (float side in Sides) Plate(0.62f * side, -0.28f * side);

        // across the middle, with stripes and fringes at its ends
        void Runner()
        {
            // The runner starts 0.001 inside the table top, which is at 0.77, and ends at 0.778;
            // its stripes lie at 0.7788.
            piece.In(main).Box(0, 0.769f, 0, 1.56f, 0.009f, 0.34f, 0);
            foreach (float side in Sides)
            {
                piece.In(Cream).Inlay(0.67f * side, 0.7788f, 0, 0.05f, 0.34f).Inlay(0.57f * side, 0.7788f, 0, 0.02f, 0.34f);
                piece.In(Accent(main)).Inlay(0.42f * side, 0.7788f, 0, 0.13f, 0.13f, 45);
                piece.In(Cream);
                // The fringes go from z = -0.14 to 0.14. They start at x = 0.7775, within the
                // runner's end at 0.78, and lower than its top, so they seem to come out of it.
                for (int i = 0; i < 6; i++) piece.Inlay(0.795f * side, 0.7745f, -0.14f + 0.056f * i, 0.035f, 0.022f);
            }
        }

        void Plate(float x, float z)
        {
            piece.In(White).Turned(x, 0.77f, z, 14, 0.06f, 0, 0.115f, 0.016f, 0.07f, 0.007f, 0, 0.007f);
            // The blue ring and the white middle are raised 0.002 over the plate so that they
            // cover it. They meet at radius 0.09, height 0.0125.
            piece.In(Sky).Turned(x, 0.772f, z, 14, 0.112f, 0.016f, 0.09f, 0.0125f);
            piece.In(White).Turned(x, 0.772f, z, 14, 0.09f, 0.0125f, 0, 0.0085f);
        }
    }

    public static void Side(Carpenter piece, Color main)
    {
        // The foot's profile stays open at radius 0.13; the top, which starts at the same height
        // of 0.5, closes it.
        piece.In(Kraft).Turned(0, 0, 0, 14,
            0, 0, 0.165f, 0, 0.172f, 0.022f, 0.07f, 0.06f, 0.038f, 0.2f, 0.05f, 0.27f, 0.036f, 0.34f, 0.05f, 0.45f, 0.13f, 0.5f);
        piece.In(main).Turned(0, 0.5f, 0, 20, 0, 0, 0.2f, 0, 0.217f, 0.014f, 0.217f, 0.036f, 0.2f, 0.05f, 0, 0.05f);
        piece.In(Pale(main, 0.4f)).Slab(0, 0.55f, 0, 0.165f, 0.0015f, 0.165f, 18);
        piece.Put(0.07f, 0.551f, 0.06f, Mug(White), yaw: -30);
        piece.Put(-0.04f, 0.551f, -0.04f, Book(Accent(main), 0.17f), yaw: 15);
    }

    public static void Desk(Carpenter piece, Color main)
    {
        piece.In(Kraft).Box(0, 0.7f, 0, 1.44f, 0.06f, 0.44f, 0.024f);
        Drawers();
        // Only the left end has legs; at the right the chest of drawers reaches up to the top.
        foreach (float side in Sides) piece.In(Kraft).Rod(-0.66f, 0.003f, 0.17f * side, -0.63f, 0.7f, 0.14f * side, 0.026f, 8, 0.036f);
        piece.Rod(-0.645f, 0.2f, -0.15f, -0.645f, 0.2f, 0.15f, 0.018f);
        // The panel runs from x = -0.64 to 0.24, which is where the drawers' body begins: 0.47 -
        // 0.23.
        piece.In(Deepen(Kraft, 0.1f)).Box(-0.2f, 0.42f, piece.HalfDepth - 0.03f, 0.88f, 0.28f, 0.03f, 0.01f);
        piece.Put(-0.5f, 0.76f, 0.09f, lamp => DeskLamp(lamp, Accent(main)));
        piece.Put(0.08f, 0.76f, 0.08f, Books(Coral, Sky), yaw: 8);
        Pencils();
        Letter();
        piece.Put(0.36f, 0.76f, -0.04f, Mug(Mint), yaw: 20);

        void Drawers()
        {
            piece.In(Deepen(main, 0.3f)).Box(0.47f, 0, 0.035f, 0.42f, 0.06f, 0.35f, 0);
            piece.In(main).Box(0.47f, 0.05f, 0.025f, 0.46f, 0.65f, 0.39f);
            // Drawers 0.185 high, one every 0.205, leave gaps of 0.02. The last ends at 0.675,
            // below the top at 0.7.
            for (int i = 0; i < 3; i++) piece.Door(Pale(main, 0.3f), Gold, 0.47f, 0.08f + 0.205f * i, 0.4f, 0.185f);
        }

        void Pencils()
        {
            piece.In(Pale(main, 0.4f)).Turned(0.56f, 0.76f, 0.08f, 10, 0.036f, 0, 0.042f, 0.085f, 0.035f, 0.085f, 0.034f, 0.06f);
            piece.In(Sun).Rod(0.55f, 0.8f, 0.08f, 0.535f, 0.93f, 0.07f, 0.007f, 5);
            piece.In(Coral).Rod(0.57f, 0.8f, 0.09f, 0.59f, 0.92f, 0.1f, 0.007f, 5);
            piece.In(Sky).Rod(0.56f, 0.8f, 0.07f, 0.57f, 0.91f, 0.05f, 0.007f, 5);
        }

        // three lines are written, and the pen lies beside them
        void Letter()
        {
            // The sheet spans 0.7605 to 0.7655, and the lines lie 0.001 over it.
            piece.In(White).Tilted(-0.16f, 0.763f, -0.07f, 0.26f, 0.005f, 0.19f, Yaw(7), 0);
            piece.In(Sky).Inlay(-0.17f, 0.7665f, -0.03f, 0.18f, 0.012f, -7);
            piece.Inlay(-0.17f, 0.7665f, -0.065f, 0.18f, 0.012f, -7);
            piece.Inlay(-0.2f, 0.7665f, -0.1f, 0.11f, 0.012f, -7);
            piece.In(Coral).Rod(-0.07f, 0.772f, -0.12f, 0.03f, 0.772f, -0.07f, 0.007f, 5);
        }
    }

    static void DeskLamp(Carpenter piece, Color paint)
    {
        piece.In(paint).Turned(0, 0, 0, 12, 0.075f, 0, 0.075f, 0.012f, 0.03f, 0.026f, 0, 0.026f);
        piece.Bent(0.013f, 6, new(0, 0.02f, 0), new(-0.05f, 0.2f, 0), new(-0.03f, 0.25f, -0.005f), new(0.06f, 0.33f, -0.03f));
        piece.Ball(-0.045f, 0.225f, 0, 0.022f);
        // The shade is open below and closes at 0.11. The arm's last point lies inside it, about
        // 0.02 from the axis at a height where the shade's radius is 0.045, so the joint is
        // hidden.
        piece.Turned(0.08f, 0.245f, -0.035f, 12, 0.1f, 0, 0.085f, 0.04f, 0.045f, 0.085f, 0.018f, 0.105f, 0, 0.11f);
        // The bulb fills the shade's opening, 0.097 in 0.1, and bulges 0.012 below the edge. Its
        // light is set last, so the lamp's other parts do not get it.
        piece.In(Bulb, light: 1).Turned(0.08f, 0.245f, -0.035f, 12, 0, -0.012f, 0.06f, -0.006f, 0.097f, 0.003f);
    }

    public static void Console(Carpenter piece, Color main)
    {
        piece.In(Kraft).Legs(0.66f, 0.16f, 0.74f, 0.028f);
        piece.In(main).Box(0, 0.6f, 0.02f, 1.38f, 0.14f, 0.36f, 0.018f);
        // The body's front is at 0.02 - 0.18 = -0.16, a fixed figure, so it is passed to Door as
        // face.
        foreach (float side in Sides) piece.Door(Pale(main, 0.3f), Gold, 0.33f * side, 0.615f, 0.61f, 0.11f, face: -0.16f);
        piece.In(Kraft).Box(0, 0.74f, 0, 1.44f, 0.05f, 0.44f).Box(0, 0.18f, 0, 1.36f, 0.035f, 0.34f, 0.012f);
        Basket();
        piece.Put(0.3f, 0.215f, 0, Books(Coral, Teal), size: 1.25f);
        piece.Put(0.42f, 0.79f, 0.02f, Vase);
        Keys();
        Picture();

        void Basket()
        {
            piece.In(Pale(Kraft, 0.4f)).Turned(-0.36f, 0.215f, 0, 12, 0.11f, 0, 0.145f, 0.15f, 0.13f, 0.15f, 0.125f, 0.12f);
            // The band is about 0.005 wider than the basket at the same height, so it shows all
            // round.
            piece.In(Kraft).Turned(-0.36f, 0.215f, 0, 12, 0.132f, 0.075f, 0.137f, 0.095f);
            piece.In(Accent(main)).Ball(-0.36f, 0.35f, 0, 0.12f, 0.05f, 0.12f);
        }

        void Keys()
        {
            piece.In(Sun).Turned(-0.4f, 0.79f, -0.04f, 12, 0.06f, 0, 0.1f, 0.03f, 0.09f, 0.03f, 0, 0.012f);
            piece.In(Steel).Tilted(-0.4f, 0.815f, -0.04f, 0.07f, 0.008f, 0.016f, Yaw(35), 0);
            piece.Ball(-0.425f, 0.817f, -0.06f, 0.02f, 0.008f, 0.02f);
        }

        void Picture()
        {
            piece.In(Walnut).Tilted(-0.12f, 0.9f, 0.13f, 0.2f, 0.22f, 0.02f, Lean(10), 0.006f);
            piece.In(Pale(Sky, 0.3f)).Tilted(-0.12f, 0.9f, 0.12f, 0.15f, 0.17f, 0.004f, Lean(10), 0);
            // Heart takes no turn while the picture leans by 10 degrees, so it gets a depth of
            // 0.01 to make up for the slope.
            piece.In(Coral).Heart(-0.12f, 0.91f, 0.122f, 0.112f, 0.09f);
        }
    }

    static void Vase(Carpenter piece)
    {
        piece.In(White).Turned(0, 0, 0, 12, 0.04f, 0, 0.072f, 0.06f, 0.066f, 0.12f, 0.03f, 0.17f, 0.038f, 0.195f, 0.03f, 0.195f);
        piece.In(Sky).Turned(0, 0, 0, 12, 0.0728f, 0.06f, 0.0718f, 0.08f);
        // The three stems start at one point inside the neck, 0.015 below the rim at 0.195.
        Vector3 mouth = new(0, 0.18f, 0);
        piece.Tulip(mouth, new(-0.07f, 0.31f, -0.03f), Coral, 1.1f);
        piece.Tulip(mouth, new(0.01f, 0.345f, 0.02f), Sun, 1.1f);
        piece.Tulip(mouth, new(0.08f, 0.29f, -0.01f), Pink, 1.1f);
    }

    /// <summary>A table like a little cloud on three legs.</summary>
    public static void Cloud(Carpenter piece, Color main)
    {
        for (int i = 0; i < 3; i++)
        {
            // The legs stand at 90, 210 and 330 degrees and lean inwards from radius 0.3 to 0.21.
            // They end at 0.345, inside the lower slab, which spans 0.33 to 0.36.
            float way = 90 + 120 * i;
            piece.In(Kraft).Rod(Circle(way, 0.3f, 0.03f), Circle(way, 0.21f, 0.345f), 0.028f, 8, 0.038f);
            piece.In(Gold).Ball(Circle(way, 0.3f, 0.036f), 0.042f);
        }
        piece.In(main).Slab(0, 0.33f, 0, 0.28f, 0.03f, 0.28f, 18);
        piece.In(White).Slab(0, 0.355f, 0, 0.3f, 0.06f, 0.3f, 18);
        for (int i = 0; i < 5; i++)
        {
            // Neighbouring puffs are 2 * 0.25 * sin 36 = 0.29 apart, less than twice their radius
            // of 0.18, so they run into one edge. Their tops, at 0.355 + 0.0595 = 0.4145, stay
            // 0.0005 below the slab's 0.415, so the two do not coincide.
            float way = 90 + 72 * i;
            piece.In(main).Turned(Circle(way, 0.25f, 0.33f), 14, 0.15f, 0, 0.165f, 0.03f);
            piece.In(White).Turned(Circle(way, 0.25f, 0.355f), 14, 0.17f, 0, 0.18f, 0.02f, 0.175f, 0.048f, 0.155f, 0.0595f, 0, 0.0595f);
        }
        piece.In(main).Turned(0.1f, 0.415f, -0.1f, 12, 0.05f, 0, 0.065f, 0.01f, 0, 0.008f);
        // The mug stands just over the middle of its saucer, which is at 0.415 + 0.008 = 0.423.
        piece.Put(0.1f, 0.424f, -0.1f, Mug(White, Coral), yaw: 20, size: 0.85f);
        piece.In(Pale(main, 0.35f)).Turned(-0.13f, 0.415f, 0.06f, 10, 0.03f, 0, 0.045f, 0.05f, 0.02f, 0.09f, 0.027f, 0.11f);
        piece.Tulip(new(-0.13f, 0.5f, 0.06f), new(-0.115f, 0.555f, 0.05f), Sun, 0.7f);
    }
}
