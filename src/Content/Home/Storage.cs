/*
 * Builds cupboards, shelves and chests from boxes, doors and small ornaments. A public method
 * draws one piece of furniture into the Carpenter it is given. LowCabinet and Dresser go through
 * Case, which adds feet and hands on to Body, while Television brings its own legs and calls Body
 * itself. The front is at negative z, and flat details are laid on it in steps of a few
 * millimetres or less, nearer to the viewer than what they cover. Ornaments are drawn about an
 * origin of their own and placed with Put, so the height given there must match the surface they
 * stand on.
 */
using static Pennyway.Content.Carpenter;
using static Pennyway.Content.Trinkets;
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// <summary>The flat's cupboards and shelves: where things are kept.</summary>
static class Storage
{
    /// <summary>
    /// Fill picks from these with % 8, so that figure must change along with the number of colours.
    /// </summary>
    static readonly Color[] spines = [Coral, Teal, Sun, Lilac, Mint, Pink, Sky, Cream];
    /// <summary>
    /// Fill reads widths and heights with % 5, by indices that move in step: width number w comes
    /// with height number 3 * w % 5 on every shelf. So 0.09, number 1, is always 0.25 high; only
    /// the colours vary.
    /// </summary>
    static readonly float[] spineWidths = [0.07f, 0.09f, 0.06f, 0.08f, 0.075f];      // metres
    /// <summary>
    /// The tallest must stay below the free height between two boards, 0.38 - 0.035 = 0.345.
    /// </summary>
    static readonly float[] spineHeights = [0.27f, 0.23f, 0.3f, 0.25f, 0.28f];
    /// <summary>
    /// One figure for each turn of Bookshelf's loop. The short rows, 1 and 3, leave room for the
    /// globe and the plant.
    /// </summary>
    static readonly float[] rowEnds = [0.4f, 0.1f, 0.4f, -0.02f];                    // where the books of a shelf stop, from below

    /// <summary>
    /// The boards are 0.84 wide whatever the piece's size, while the sides follow HalfWidth. The
    /// boards reach the sides only as long as HalfWidth - 0.06 is no more than 0.42.
    /// </summary>
    public static void Bookshelf(Carpenter piece, Color main)
    {
        float width = piece.HalfWidth, depth = piece.HalfDepth;
        piece.In(Deepen(main, 0.3f)).Box(0, 0, 0.03f, 0.86f, 0.07f, depth * 2 - 0.08f, 0);
        piece.In(Pale(Deepen(main, 0.25f), 0.15f)).Box(0, 0.06f, depth - 0.015f, 0.84f, 1.54f, 0.02f, 0).In(main);
        foreach (float side in Sides) piece.Box((width - 0.03f) * side, 0, 0.02f, 0.06f, 1.62f, depth * 2 - 0.04f, 0.014f);
        piece.Box(0, 1.6f, 0.01f, width * 2, 0.06f, depth * 2 - 0.02f, 0.02f);
        for (int shelf = 0; shelf < 4; shelf++)
        {
            float y = 0.06f + 0.38f * shelf;
            piece.In(main).Box(0, y, 0.02f, 0.84f, 0.035f, depth * 2 - 0.06f, 0.008f);
            Fill(piece, shelf, y + 0.035f);
        }
        // These are the upper faces of boards 1 and 3: 0.06 + 0.38 + 0.035 = 0.475 and 0.06 + 1.14
        // + 0.035 = 1.235.
        piece.Put(0.27f, 0.475f, -0.02f, SmallGlobe).Put(0.2f, 1.235f, -0.02f, PottedBush(Clay, Beside(main, Coral, Pink)), size: 1.2f);
    }

    // A row of books; the last one of a loose row leans on the others.
    static void Fill(Carpenter piece, int shelf, float foot)
    {
        // The left side of the next book is x, and its right side may not pass end.
        float x = -0.4f, end = rowEnds[shelf];
        for (int i = 0; ; i++)
        {
            float thick = spineWidths[(i + 2 * shelf) % 5], height = spineHeights[(shelf + 3 * i) % 5], middle = x + thick / 2;
            // The only way out of the loop. The widths are above zero, so x grows until a book no
            // longer fits.
            if (x + thick > end) return;
            var paint = spines[(3 * shelf + i) % 8];
            // On odd shelves a book leans if less than 0.07 is left after it. On shelf 1, which
            // stops at 0.1, the sixth book starts at -0.025 and is 0.06 thick; 0.035 + 0.07 passes
            // 0.1, so it leans. The next one, 0.08 thick, would end at 0.115 and is left out.
            bool leans = x + thick + 0.07f > end && shelf % 2 == 1;
            // Tilted counts the height from the middle of the book where Box counts from its foot,
            // hence height / 2.
            if (leans)
                piece.In(paint).Tilted(middle + 0.03f, foot + height / 2 - 0.003f, 0.01f, thick - 0.006f, height, 0.19f, Roll(10), 0);
            else piece.In(paint).Box(middle, foot, 0.01f, thick - 0.006f, height, 0.19f, 0);
            // The label is an upright patch and would not lie on a leaning spine. It is 0.0015
            // before the spines, whose face is at 0.01 - 0.095 = -0.085.
            if ((shelf + i) % 3 == 0 && !leans)
                piece.In(Beside(paint, Cream, Coral)).Patch(middle, foot + height * 0.7f, -0.0865f, (thick - 0.006f) * 0.62f, 0.05f);
            x += thick;
        }
    }

    /// <summary>
    /// The land is two smaller balls sunk into the blue one; they show only where they push through
    /// its front.
    /// </summary>
    static void SmallGlobe(Carpenter piece) => piece
        .In(Kraft).Post(0, 0, 0, 0.05f, 0.022f, 8, 0.03f)
        .In(Sky).Ball(0, 0.115f, 0, 0.095f, 2)
        .In(Leaf).Ball(-0.02f, 0.13f, -0.035f, 0.062f, 0.05f, 0.062f)
        .In(LeafLight).Ball(0.035f, 0.085f, -0.04f, 0.045f, 0.04f, 0.05f);

    public static void LowCabinet(Carpenter piece, Color main)
    {
        // Foot, height and the 0.05 of the top add up to 0.75, the height at which fruit, books
        // and candles are set below.
        Case(piece, main, 0.62f, 0.1f, 0.6f, 1.4f);
        // The offset -0.15 * side brings the knob of either door towards the middle.
        foreach (float side in Sides) piece.Door(Pale(main, 0.28f), Gold, 0.47f * side, 0.14f, 0.43f, 0.52f, -0.15f * side);
        // Drawers 0.16 high, one every 0.18, leave gaps of 0.02 and end at 0.14 + 0.36 + 0.16 =
        // 0.66, level with the doors at 0.14 + 0.52.
        for (int i = 0; i < 3; i++) piece.Door(Pale(main, 0.28f), Gold, 0, 0.14f + 0.18f * i, 0.47f, 0.16f);
        piece.Put(0.38f, 0.75f, 0.02f, FruitBowl).Put(-0.42f, 0.75f, 0.02f, Books(Coral, Sky), yaw: 8);
        piece.Put(-0.14f, 0.75f, 0.06f, Candle(0.09f)).Put(-0.07f, 0.75f, 0.03f, Candle(0.05f));
    }

    // Feet, body and a wooden top.
    static void Case(Carpenter piece, Color main, float feet, float foot, float height, float width)
    {
        // The legs are 0.02 longer than the foot is high, so they end inside the body.
        piece.In(Walnut).Legs(feet, 0.12f, foot + 0.02f, 0.03f, 0.02f, 0.025f);
        Body(piece, main, foot, height, width, 0.05f, 0.02f);
    }

    /// <summary>
    /// The body's rear is at HalfDepth and its front 0.05 inside the opposite edge. The top stands
    /// out by 0.02 at the front and the two sides, but not at the rear. Its surface is at foot +
    /// height + top, a sum that callers repeat for whatever they put on it.
    /// </summary>
    static void Body(Carpenter piece, Color main, float foot, float height, float width, float top, float bevel)
    {
        piece.In(main).Box(0, foot, 0.025f, width, height, piece.HalfDepth * 2 - 0.05f, 0.03f);
        piece.In(Kraft).Box(0, foot + height, 0.015f, width + 0.04f, top, piece.HalfDepth * 2 - 0.03f, bevel);
    }

    public static void Wardrobe(Carpenter piece, Color main)
    {
        float face = piece.Face;
        var door = Pale(main, 0.3f);
        piece.In(Walnut);
        foreach (var (a, b) in Corners) piece.Ball(0.38f * a, 0.036f, 0.025f + 0.13f * b, 0.05f, 0.04f, 0.045f);
        piece.In(main).Box(0, 0.06f, 0.025f, 0.9f, 1.72f, piece.HalfDepth * 2 - 0.05f, 0.04f);
        piece.In(Pale(Kraft, 0.1f)).Box(0, 1.77f, 0.015f, 0.94f, 0.08f, piece.HalfDepth * 2 - 0.03f, 0.03f);
        foreach (float side in Sides)
        {
            // A door's middle is x, and its handle stands near the gap between the two. The layers
            // come forward from here: the door to face - 0.016, the panels to face - 0.019, the
            // heart to face - 0.022.
            float x = 0.215f * side, handle = 0.04f * side;
            piece.In(door).Box(x, 0.42f, face - 0.007f, 0.41f, 1.31f, 0.018f, 0.01f);
            piece.In(Deepen(main, 0.07f)).Box(x, 0.5f, face - 0.016f, 0.29f, 0.5f, 0.006f, 0);
            // With 0.145 to each side the arch is as wide as the panel below it, 0.29.
            piece.Arch(x, 1.08f, 0.145f, 1.52f, face - 0.012f, face - 0.019f, 0.11f, 8);
            piece.In(Gold).Rod(handle, 0.95f, face - 0.038f, handle, 1.2f, face - 0.038f, 0.015f);
            piece.In(Beside(main, White, Coral)).Heart(x, 0.75f, face - 0.019f, face - 0.022f, 0.12f);
        }
        Drawer(piece, door, Gold, 0.1f, 0.84f, 0.28f, 0.22f);
        piece.In(Beside(main, Coral, Sun));
        // The ribbon starts at the right handle, whose x is 0.04, and ends at 1.02, where the
        // heart hangs.
        piece.Bent(0.007f, 4, new(0.04f, 1.14f, face - 0.05f), new(0.05f, 1.06f, face - 0.055f), new(0.045f, 1.02f, face - 0.05f));
        piece.Heart(0.045f, 0.985f, face - 0.044f, face - 0.056f, 0.08f);
    }

    // A wide one with two knobs.
    static void Drawer(Carpenter piece, Color paint, Color knob, float foot, float width, float height, float knobX) =>
        piece.Door(paint, knob, 0, foot, width, height, -knobX).Ball(knobX, foot + height / 2, piece.Face - 0.028f, 0.023f, 0.023f, 0.018f);

    public static void Dresser(Carpenter piece, Color main)
    {
        Case(piece, main, 0.37f, 0.1f, 0.76f, 0.9f);
        for (int i = 0; i < 3; i++) Drawer(piece, Pale(main, 0.28f), Kraft, 0.14f + 0.235f * i, 0.82f, 0.21f, 0.21f);
        piece.Put(0.21f, 0.91f, 0.03f, JewelBox).Put(-0.24f, 0.91f, 0.03f, Scent).Put(-0.13f, 0.91f, 0, Polish);

        // This piece is the one Put hands over and hides the dresser's, so height 0 is the
        // dresser's top. Only main comes from outside.
        void JewelBox(Carpenter piece)
        {
            var box = Beside(main, Pink, Teal);
            piece.In(box).Box(0, 0, 0, 0.21f, 0.07f, 0.15f, 0.014f).In(Pale(box, 0.3f)).Box(0, 0.07f, 0, 0.22f, 0.035f, 0.16f, 0.015f);
            piece.In(Gold).Ball(0, 0.075f, -0.08f, 0.016f);
        }

        static void Scent(Carpenter piece) => piece
            .In(Pale(Lilac, 0.2f)).Turned(0, 0, 0, 10, 0.04f, 0, 0.052f, 0.05f, 0.02f, 0.09f, 0.02f, 0.11f, 0, 0.11f)
            .In(Gold).Ball(0, 0.125f, 0, 0.023f);

        static void Polish(Carpenter piece) => piece
            .In(Pale(Sky, 0.2f)).Turned(0, 0, 0, 10, 0.03f, 0, 0.032f, 0.06f, 0.012f, 0.07f, 0, 0.07f)
            .In(Coral).Post(0, 0.07f, 0, 0.015f, 0.03f, 8);
    }

    public static void Nightstand(Carpenter piece, Color main)
    {
        float face = piece.Face;
        piece.In(Walnut).Legs(0.15f, 0.12f, 0.14f, 0.028f, 0.02f, 0.02f);
        piece.In(main).Box(0, 0.12f, 0.025f, 0.42f, 0.36f, piece.HalfDepth * 2 - 0.05f, 0.03f);
        piece.In(Kraft).Box(0, 0.48f, 0.015f, 0.44f, 0.04f, piece.HalfDepth * 2 - 0.03f, 0.015f);
        piece.Door(Pale(main, 0.28f), Kraft, 0, 0.31f, 0.36f, 0.14f);
        // The open shelf is a dark patch just before the front, not a hollow. The books stand out
        // before it, the second starting at 0.155 + 0.04 = 0.195, on top of the first.
        piece.In(Deepen(main, 0.5f)).Patch(0, 0.22f, face - 0.001f, 0.36f, 0.14f);
        piece.In(Coral).Box(0.01f, 0.155f, face - 0.002f, 0.27f, 0.04f, 0.014f, 0.004f);
        piece.In(Sky).Box(-0.02f, 0.195f, face - 0.002f, 0.23f, 0.034f, 0.014f, 0.004f);
        piece.In(Cream).Patch(0.05f, 0.175f, face - 0.0095f, 0.08f, 0.018f);
        // Put takes a maker that wants only a piece, so the lambda brings the paint along.
        piece.Put(0.02f, 0.52f, 0.03f, clock => AlarmClock(clock, Beside(main, Coral, Teal)), yaw: 8);
    }

    // It smiles in place of hands, which would always tell the same hour.
    static void AlarmClock(Carpenter piece, Color paint)
    {
        foreach (float side in Sides)
        {
            piece.In(paint).Rod(0.03f * side, 0.05f, 0, 0.048f * side, 0.006f, 0, 0.012f, 5);
            piece.In(Sun).Turned(0.044f * side, 0.136f, 0, 8, 0.03f, 0, 0.022f, 0.018f, 0, 0.026f);
        }
        // The case is a short, thick rod lying along z. The dial is a plate on its front end, from
        // -0.028 to -0.031, and the face is drawn at or just before -0.031.
        piece.In(paint).Rod(0, 0.08f, 0.03f, 0, 0.08f, -0.028f, 0.064f, 14).In(Cream).Plate(0, 0.08f, -0.028f, -0.031f, 0.05f);
        foreach (float side in Sides)
        {
            piece.In(Dark).Ball(0.019f * side, 0.088f, -0.031f, 0.0065f, 0.009f, 0.003f);
            piece.In(Coral).Ball(0.031f * side, 0.074f, -0.031f, 0.007f, 0.005f, 0.002f);
        }
        piece.In(Dark).Bent(0.0026f, 4, new(-0.013f, 0.071f, -0.0325f), new(0, 0.063f, -0.0325f), new(0.013f, 0.071f, -0.0325f));
        piece.In(Sun).Bent(0.006f, 4, new(-0.028f, 0.155f, 0), new(-0.018f, 0.176f, 0), new(0.018f, 0.176f, 0), new(0.028f, 0.155f, 0));
    }

    public static void ShoeRack(Carpenter piece, Color main)
    {
        Color[] pairs = [Coral, Sky, Sun, Mint];
        piece.In(Kraft);
        foreach (var (a, b) in Corners) piece.Post(0.43f * a, 0, 0.17f * b, 0.023f, 0.56f, 6);
        for (int shelf = 0; shelf < 2; shelf++)
        {
            float y = 0.1f + 0.22f * shelf;
            piece.In(Pale(Kraft, 0.12f));
            foreach (float slat in Row(3, 0.13f)) piece.Box(0, y, slat, 0.86f, 0.024f, 0.1f, 0);
            // The pair is chosen by i, at x = -0.215 or 0.215, and the shoe within it by side,
            // which also mirrors the turn. The colours are numbered shelf * 2 + i, 0 to 3. Pairs 1
            // and 2, where shelf + i is 1, turn by 7, the others by 3 the opposite way.
            for (int i = 0; i < 2; i++) foreach (float side in Sides)
                piece.Put(0.43f * i - 0.215f + 0.052f * side, y + 0.025f, 0,
                    Shoe(pairs[shelf * 2 + i]), yaw: shelf + i == 1 ? 7 * side : -3 * side);
        }
        piece.In(main).Box(0, 0.525f, 0, 0.93f, 0.055f, 0.43f, 0.022f).In(Kraft).Box(0, 0.515f, 0, 0.92f, 0.03f, 0.42f, 0.01f);
        foreach (float x in Row(2, 0.104f, 0.23f)) piece.Put(x, 0.58f, 0.04f, Boot);
        piece.In(Pale(Kraft, 0.35f)).Turned(-0.24f, 0.58f, 0, 12, 0.09f, 0, 0.12f, 0.05f, 0.11f, 0.05f, 0.1f, 0.025f, 0, 0.025f);
        piece.In(Steel).Ball(-0.25f, 0.61f, 0, 0.025f, 0.01f, 0.025f);

        // The shaft's profile climbs to 0.15 outside, then comes down inside to 0.12, which gives
        // the opening a thick rim. The cream band is nearly 0.002 wider than the shaft, so it
        // shows.
        void Boot(Carpenter piece) => piece
            .In(Accent(main)).Turned(0, 0, 0, 8, 0.038f, 0, 0.036f, 0.06f, 0.043f, 0.15f, 0.034f, 0.15f, 0.033f, 0.12f)
            .Ball(0, 0.028f, -0.06f, 0.038f, 0.03f, 0.062f)
            .In(Cream).Turned(0, 0, 0, 8, 0.0425f, 0.12f, 0.0445f, 0.15f);
    }

    public static void ToyChest(Carpenter piece, Color main)
    {
        piece.In(Walnut).Legs(0.36f, 0.13f, 0.06f, 0.036f);
        piece.In(main).Box(0, 0.04f, 0.01f, 0.9f, 0.32f, 0.4f, 0.03f).In(Deepen(main, 0.18f)).Box(0, 0.36f, 0, 0.94f, 0.1f, 0.44f, 0.045f);
        piece.In(Beside(main, Sun, Cream));
        foreach (float x in Row(2, 0.62f))
        {
            piece.Box(x, 0.05f, -0.195f, 0.07f, 0.3f, 0.014f, 0);
            piece.Box(x, 0.37f, -0.216f, 0.07f, 0.08f, 0.012f, 0).Box(x, 0.452f, 0, 0.07f, 0.012f, 0.36f, 0);
        }
        piece.In(Gold).Box(0, 0.32f, -0.212f, 0.09f, 0.09f, 0.03f, 0.008f);
        piece.In(Cream).Plate(0, 0.2f, -0.19f, -0.2f, 0.082f, 16).In(Coral).Heart(0, 0.203f, -0.2f, -0.206f, 0.1f);
        // The stripe is a flat ball a little wider than the first, 0.0955 against 0.092, so it
        // shows only near the middle, as a band about 0.013 high.
        piece.In(Beside(main, Coral, Sky)).Ball(-0.29f, 0.55f, 0, 0.092f, 2).In(Cream).Ball(-0.29f, 0.55f, 0, 0.0955f, 0.024f, 0.0955f, 2);
        piece.In(Sky).Box(-0.05f, 0.46f, 0.02f, 0.12f, 0.12f, 0.12f, 0.012f).In(Cream).Heart(-0.05f, 0.52f, -0.04f, -0.043f, 0.07f);
        piece.In(Sun).Tilted(-0.03f, 0.635f, 0.02f, 0.105f, 0.105f, 0.105f, Yaw(22), 0.012f);
        piece.Put(0.26f, 0.462f, 0.04f, Teddy, yaw: 14);
    }

    public static void Television(Carpenter piece, Color main)
    {
        float face = piece.Face;
        piece.In(Walnut).Legs(0.58f, 0.11f, 0.14f, 0.028f, 0.05f, 0.02f);
        // The surface is at 0.12 + 0.32 + 0.04 = 0.48, where the screen's foot and the plant
        // stand.
        Body(piece, main, 0.12f, 0.32f, 1.4f, 0.04f, 0.015f);
        foreach (float side in Sides) piece.Door(Pale(main, 0.28f), Gold, 0.46f * side, 0.16f, 0.43f, 0.24f, -0.15f * side);
        Player();
        piece.In(Slate).Box(0, 0.48f, 0.04f, 0.36f, 0.02f, 0.19f, 0.008f).Box(0, 0.5f, 0.05f, 0.08f, 0.07f, 0.04f, 0);
        piece.Box(0, 0.55f, 0.045f, 0.96f, 0.55f, 0.055f, 0.025f);
        Film(piece);
        piece.Put(0.6f, 0.48f, 0.03f, PottedBush(Clay, Pink), size: 0.9f);
        piece.In(Dark).Tilted(-0.57f, 0.489f, -0.04f, 0.05f, 0.018f, 0.14f, Yaw(15), 0.005f);
        piece.In(Coral).Inlay(-0.578f, 0.4985f, -0.08f, 0.014f, 0.014f);

        void Player()
        {
            piece.In(Deepen(main, 0.5f)).Patch(0, 0.28f, face - 0.001f, 0.44f, 0.24f);
            piece.In(White).Box(0, 0.17f, face - 0.004f, 0.28f, 0.055f, 0.014f, 0.005f);
            piece.In(Coral).Ball(0.1f, 0.197f, face - 0.013f, 0.01f, 0).In(Mint).Ball(0.07f, 0.197f, face - 0.013f, 0.01f, 0);
            foreach (var (x, paint) in ((float, Color)[])[(-0.15f, Sun), (-0.11f, Coral), (-0.07f, Sky)])
                piece.In(paint).Box(x, 0.235f, face - 0.004f, 0.033f, 0.13f, 0.01f, 0);
        }
    }

    // Sunday's film: hills, clouds and a boat.
    static void Film(Carpenter piece)
    {
        // The screen's front is at 0.045 - 0.0275 = 0.0175, so glass lies 0.0015 before it. The
        // film is layered towards the viewer: sun and clouds end at 0.014, the sea is at 0.013,
        // and the nearer hill ends at 0.009.
        const float glass = 0.016f, sea = glass - 0.003f;
        piece.In(Sky, 0.25f).Patch(0, 0.825f, glass, 0.88f, 0.47f).In(Sun, 0.35f).Plate(0.25f, 0.94f, glass, glass - 0.002f, 0.06f);
        piece.In(White, 0.3f);
        foreach (var (x, y, size) in ((float, float, float)[])[(-0.26f, 0.92f, 0.045f), (-0.2f, 0.94f, 0.055f), (-0.14f, 0.922f, 0.04f)])
            piece.Plate(x, y, glass, glass - 0.002f, size, 10);
        piece.In(Teal, 0.2f).Patch(0, 0.66f, sea, 0.88f, 0.14f).In(LeafLight, 0.2f).Hill(0.22f, 0.59f, 0.2f, 0.16f, sea, sea - 0.002f);
        // This hill starts at the depth where the other one ends, because they overlap between x =
        // 0.02 and 0.03 and this one passes in front.
        piece.In(Leaf, 0.2f).Hill(-0.2f, 0.59f, 0.23f, 0.11f, sea - 0.002f, sea - 0.004f);
        piece.In(White, 0.25f).Cut(sea, sea - 0.002f, -0.05f, 0.72f, 0.02f, 0.72f, -0.02f, 0.82f);
        piece.In(Coral, 0.2f).Cut(sea, sea - 0.002f, -0.07f, 0.71f, 0.05f, 0.71f, 0.03f, 0.685f, -0.05f, 0.685f);
    }
}
