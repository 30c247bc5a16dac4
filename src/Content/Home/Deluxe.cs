/*
 * Builds the meshes of the flat's luxury furniture out of simple solids laid down through a
 * Carpenter. The public methods that take a colour are entries in Furniture's recipes table, while
 * Furniture.Make builds Flames and Shoal as nodes of their own, so that components can move them.
 * The Carpenter carries the current paint from call to call, so the order of In and the shapes
 * after it decides which part gets which colour. Private helpers such as Tufts and Crown add
 * details to the larger pieces. The front is −z, so a smaller z lies nearer to the viewer.
 */
using static Pennyway.Content.Carpenter;
using static Pennyway.Content.Trinkets;
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// <summary>The eight pieces that no shop sells: they come as the flat grows.</summary>
static class Deluxe
{
    public static void Chesterfield(Carpenter piece, Color main)
    {
        Color deep = Deepen(main, 0.26f), light = Pale(main, 0.1f);
        piece.In(Gold);
        foreach (var (a, b) in Corners) piece.Ball(0.86f * a, 0.05f, 0.36f * b, 0.055f, 0.05f, 0.055f);
        piece.In(deep).Box(0, 0.09f, 0, 1.92f, 0.2f, 0.92f, 0.05f);
        piece.In(main).Box(0, 0.29f, 0.35f, 1.9f, 0.49f, 0.22f, 0.07f).Across(0, 0.785f, 0.35f, 0.93f, 0.112f, 12);
        // The arms stand 1.67 apart and are 0.24 wide, so they span 1.91, just within the 1.92
        // base, and leave 1.43 between them. The three seat cushions, 0.475 apart and 0.474 wide,
        // fill 1.424 of that, so arms and cushions have to be resized together.
        foreach (float x in Row(2, 1.67f)) Arm(x);
        piece.In(deep);
        Tufts(piece, 7, 0.2f, 0.52f, 0.095f, 0.235f, 0.019f, 0.01f);
        piece.In(light);
        foreach (float x in Row(3, 0.475f)) piece.Cushion(x, 0.28f, -0.09f, 0.474f, 0.2f, 0.68f);
        piece.In(Gold).Pillow(-0.45f, 0.6f, 0.14f, 0.32f, 0.31f, 0.15f, Lean(16) * Yaw(-10) * Roll(8));
        piece.In(Cream).Pillow(0.46f, 0.59f, 0.14f, 0.3f, 0.29f, 0.14f, Lean(16) * Yaw(12) * Roll(-9));

        void Arm(float x)
        {
            piece.In(main).Box(x, 0.29f, -0.01f, 0.24f, 0.37f, 0.9f, 0.06f).Rod(x, 0.67f, -0.4f, x, 0.67f, 0.35f, 0.128f, 14);
            // The second disc starts a millimetre behind the face of the first, −0.413 against
            // −0.414. That leaves no gap between them, and their faces lie in different planes, so
            // they cannot flicker against each other.
            piece.In(light).Plate(x, 0.67f, -0.4f, -0.414f, 0.108f, 14).In(Gold).Plate(x, 0.67f, -0.413f, -0.42f, 0.062f, 12);
            piece.In(deep).Ball(x, 0.67f, -0.421f, 0.03f, 0.03f, 0.014f).In(GoldLight);
            // Five pairs of nails climb from 0.33 to 0.55. Their middles lie at −0.462, just ahead
            // of the arm's face at −0.46, so about half of each is sunk into it.
            for (int i = 0; i < 5; i++) foreach (float nail in Row(2, 0.1f, x))
                piece.Ball(nail, 0.33f + 0.055f * i, -0.462f, 0.012f, 0.012f, 0.008f, 0);
        }
    }

    // Velvet drawn in by three rows of buttons, every second one shorter.
    static void Tufts(Carpenter piece, int width, float apart, float foot, float up, float z, float radius, float thick)
    {
        // The middle row has one button fewer at the same spacing, so its buttons fall into the
        // gaps of the rows above and below. With 7 buttons 0.2 apart the outer rows reach 0.6 to
        // each side and the middle one 0.5. No paint is set here: the caller's current one is
        // used.
        for (int row = 0; row < 3; row++)
            foreach (float x in Row(width - row % 2, apart)) piece.Ball(x, foot + up * row, z, radius, radius, thick, 0);
    }

    /// <summary>A chandelier: five arms, six candles, and glass drops that ring when the tram passes.</summary>
    public static void CrystalLamp(Carpenter piece, Color main)
    {
        var crystal = new Color(0.86f, 0.95f, 1);
        // Turned reads its outline as pairs of radius and height, from the bottom up and counted
        // from the given y. This foot is 0.19 wide at the floor and narrows to 0.035 at 0.17,
        // where the stem, which starts at 0.16, is already inside it.
        piece.In(Gold).Turned(0, 0, 0, 16, 0.19f, 0, 0.195f, 0.025f, 0.12f, 0.05f, 0.065f, 0.12f, 0.035f, 0.17f);
        piece.Rod(0, 0.16f, 0, 0, 1.18f, 0, 0.021f, 8).In(GoldDeep);
        foreach (float y in (float[])[0.4f, 0.82f])
            piece.Turned(0, y, 0, 10, 0.02f, 0, 0.05f, 0.035f, 0.03f, 0.06f, 0.045f, 0.08f, 0.02f, 0.105f);
        // The crystal paint set at the end of this chain is the one that the drops below are made
        // in.
        piece.In(Gold).Turned(0, 1.15f, 0, 14, 0.03f, 0, 0.08f, 0.012f, 0.12f, 0.05f, 0.12f, 0.07f, 0, 0.06f).In(crystal, 0.35f);
        for (int i = 0; i < 10; i++) Drop(Circle(36 * i, 0.118f, 1.175f), 0.085f);
        for (int i = 0; i < 5; i++) Drop(Circle(72 * i + 18, 0.065f, 1.15f), 0.08f);
        Drop(new(0, 1.14f, 0), 0.12f);
        // Minus 90 degrees points to the front. The arms at −90, −18, 54, 126 and 198 degrees fall
        // midway between the drops of both rings, which hang at multiples of 36 and at 18 plus
        // multiples of 72. Another number of arms would need other angles there.
        for (int i = 0; i < 5; i++) Arm(72 * i - 90);
        piece.In(Gold).Post(0, 1.2f, 0, 0.028f, 0.16f, 8, 0.02f)
            .Turned(0, 1.35f, 0, 10, 0.015f, 0, 0.038f, 0.012f, 0.038f, 0.024f, 0, 0.02f);
        // The candle's foot stays just below the brim of its cup, 1.372 against 1.374. The candles
        // on the arms do the same, with 1.32 against 1.321.
        piece.Put(0, 1.372f, 0, Candle(0.1f));

        // The top is the point the drop hangs from, so the height is taken off first, as Turned
        // builds upwards. Four sides give it the edges of cut glass. A drop of 0.12 is widest,
        // 0.026 in radius, at 0.042 above its lower tip.
        void Drop(Vector3 top, float height) =>
            piece.Turned(top.X, top.Y - height, top.Z, 4, 0, 0, height * 0.22f, height * 0.35f, 0, height);

        void Arm(float degrees)
        {
            var end = Circle(degrees, 0.178f);
            // Gold has to be chosen anew for each arm, because the one before ended in crystal.
            // The four points lead the tube outwards, through a slight dip and up into the cup.
            piece.In(Gold).Bent(0.012f, 5, At(0.05f, 1.22f), At(0.12f, 1.215f), At(0.17f, 1.25f), At(0.178f, 1.3f));
            piece.Turned(At(0.178f, 1.295f), 8, 0.014f, 0, 0.036f, 0.014f, 0.036f, 0.026f, 0, 0.022f)
                .Put(end.X, 1.32f, end.Z, Candle(0.07f));
            piece.In(crystal, 0.35f).Turned(At(0.178f, 1.22f), 4, 0, 0, 0.014f, 0.03f, 0, 0.07f);

            // Fixes the arm's angle, so that its course can be written as distance from the stem
            // and height alone.
            Vector3 At(float radius, float y) => Circle(degrees, radius, y);
        }
    }

    public static void Fireplace(Carpenter piece, Color main)
    {
        piece.In(Stone).Box(0, 0, -0.01f, 1.46f, 0.08f, 0.46f, 0.018f).In(Brick);
        // The opening is not cut out of a block: two piers leave it free between −0.31 and 0.31,
        // the box above them closes it from 0.62 up, and a soot panel at z 0.1 is its back wall.
        // The upper box is 0.64 wide and so reaches a centimetre into each pier.
        foreach (float side in Sides) piece.Box(0.505f * side, 0.08f, 0.02f, 0.39f, 1.03f, 0.4f, 0.02f);
        piece.Box(0, 0.62f, 0.02f, 0.64f, 0.49f, 0.4f, 0);
        piece.In(Soot).Patch(0, 0.36f, 0.1f, 0.64f, 0.56f).In(Deepen(Soot, 0.2f)).Inlay(0, 0.0815f, -0.04f, 0.64f, 0.3f);
        foreach (float side in Sides)
        {
            // The sooty cheeks are centred at 0.312 and 0.006 thick, so they stand one millimetre
            // out of the pier's inner face at 0.31 and hide its brick colour.
            piece.In(Deepen(Soot, 0.15f)).Box(0.312f * side, 0.08f, -0.02f, 0.006f, 0.55f, 0.3f, 0);
            piece.In(Stone).Box(0.345f * side, 0.08f, -0.19f, 0.075f, 0.57f, 0.035f, 0.01f);
        }
        piece.In(Stone).Box(0, 0.63f, -0.19f, 0.78f, 0.08f, 0.04f, 0.01f);
        // The keystone, wider above than below, reaches forward to −0.222, past the stone beam
        // that ends at −0.21.
        piece.Cut(-0.2f, -0.222f, -0.05f, 0.6f, 0.05f, 0.6f, 0.075f, 0.755f, -0.075f, 0.755f);
        Bricks();
        piece.In(Pale(Walnut, 0.1f)).Box(0, 1.09f, -0.01f, 1.4f, 0.035f, 0.42f, 0.01f);
        piece.In(Walnut).Box(0, 1.12f, -0.012f, 1.48f, 0.08f, 0.467f, 0.02f);
        // Mantelpiece counts its heights from zero, so it is put on the shelf's top, 1.12 + 0.08 =
        // 1.2.
        piece.Put(0, 1.2f, 0, Mantelpiece);
        // Only wood and grate belong to this mesh. The flames are a separate node that
        // Furniture.Make sets at a height of 0.16.
        Logs();

        // single bricks stand out, as in every old wall
        void Bricks()
        {
            for (int row = 0; row < 12; row++) for (int i = 0; i < 9; i++)
            {
                // Odd rows are shifted by 0.08, about half a brick, to give the usual bond.
                float x = -0.66f + 0.165f * i + 0.08f * (row % 2), y = 0.125f + 0.082f * row;
                // Left out are bricks too near the outer edge, those over the opening and its
                // stone frame, and those whose hash is above 0.36. The two middle tests form one
                // condition, since && binds before ||: row 0 keeps only bricks at least 0.46 from
                // the middle, while row 8, at 0.781, may use the whole width.
                if (Abs(x) > 0.63f || Abs(x) < 0.46f && y < 0.78f || Hash(i, row) > 0.36f) continue;
                // Swapping the hash's arguments draws the shade apart from the choice above. The
                // brick reaches from −0.176 to −0.188, so it stands 8 millimetres out of the wall
                // at −0.18.
                piece.In(Hash(row, i) > 0.5f ? Pale(Brick, 0.18f) : Deepen(Brick, 0.2f)).Box(x, y, -0.182f, 0.15f, 0.068f, 0.012f, 0);
            }
        }

        void Logs()
        {
            piece.In(Walnut).Rod(-0.23f, 0.125f, -0.06f, 0.2f, 0.125f, 0.02f, 0.042f, 8);
            piece.Rod(-0.2f, 0.13f, 0.04f, 0.23f, 0.13f, -0.06f, 0.04f, 8);
            piece.In(Pale(Walnut, 0.25f)).Rod(-0.13f, 0.19f, -0.01f, 0.13f, 0.195f, 0, 0.034f, 8);
            piece.In(Gold).Across(0, 0.12f, -0.19f, 0.3f, 0.012f);
            foreach (float side in Sides) piece.Ball(0.3f * side, 0.12f, -0.19f, 0.024f);
            foreach (float x in Row(5, 0.1f)) piece.Rod(x, 0.08f, -0.19f, x, 0.12f, -0.19f, 0.008f, 4);
        }
    }

    // A clock between two candles, a tulip and two books.
    static void Mantelpiece(Carpenter piece)
    {
        piece.In(Gold).Box(0, 0, 0.03f, 0.23f, 0.13f, 0.09f, 0.02f).Arch(0, 0, 0.095f, 0.11f, 0.06f, -0.01f, 0.085f, 10);
        piece.In(Cream).Plate(0, 0.1f, -0.01f, -0.018f, 0.066f, 16);
        // Each hand is centred half its length away from the dial's middle, so that it starts
        // there: 0.122 − 0.0225 is about 0.1.
        piece.In(Dark).Patch(0, 0.122f, -0.0195f, 0.01f, 0.045f).Patch(0.018f, 0.1f, -0.0195f, 0.038f, 0.01f);
        foreach (float x in Row(2, 1.08f))
        {
            piece.In(Gold);
            piece.Turned(x, 0, 0, 10, 0.048f, 0, 0.045f, 0.014f, 0.016f, 0.03f, 0.016f, 0.1f, 0.034f, 0.12f, 0.034f, 0.132f, 0, 0.128f);
            piece.Put(x, 0.13f, 0, Candle(0.06f));
        }
        piece.In(Pink).Turned(0.31f, 0, 0.02f, 10, 0.035f, 0, 0.052f, 0.045f, 0.028f, 0.1f, 0.036f, 0.125f);
        piece.Tulip(new(0.31f, 0.1f, 0.02f), new(0.29f, 0.17f, 0.02f), Coral, 0.8f);
        piece.Put(-0.29f, 0, 0.04f, Books(Teal, Sun), yaw: -14, size: 0.85f);
    }

    /// <summary>The flames of a fire, a thing of their own, so that they can dance.</summary>
    public static void Flames(Carpenter piece)
    {
        // The feet of the tongues are at height zero, and must be: Flicker stretches the node from
        // its origin, so only what lies above it moves and the fire stays on the logs.
        piece.In(Flame, 1);
        Tongue(-0.11f, 0, 0.07f, 0.2f);
        Tongue(0.11f, 0, 0.065f, 0.17f);
        Tongue(0, 0.01f, 0.09f, 0.3f);
        // The bright cores are set nearer to the front, or the outer tongues would swallow them.
        // The middle one reaches −0.09, the tongue behind it only −0.08.
        piece.In(FlameCore, 1);
        Tongue(0, -0.04f, 0.05f, 0.18f);
        Tongue(-0.09f, -0.035f, 0.032f, 0.11f);
        Tongue(0.09f, -0.035f, 0.032f, 0.1f);

        void Tongue(float x, float z, float wide, float high) => piece.Turned(x, 0, z, 8,
            0, 0, wide * 0.8f, high * 0.12f, wide, high * 0.3f, wide * 0.62f, high * 0.6f, wide * 0.2f, high * 0.88f, 0, high);
    }

    public static void FairyBed(Carpenter piece, Color main)
    {
        // Half the distances between the bedposts. The rails of the canopy use the same two
        // numbers, so they still meet over the posts when the bed is resized.
        const float x = 0.675f, z = 0.925f;
        var light = Pale(main, 0.5f);
        foreach (var (a, b) in Corners)
        {
            piece.In(Cream).Post(x * a, 0, z * b, 0.04f, 1.94f, 6, 0.028f);
            piece.In(Gold).Turned(x * a, 1.93f, z * b, 6, 0.02f, 0, 0.046f, 0.04f, 0.02f, 0.075f, 0, 0.105f);
        }
        piece.In(light).Box(0, 1.925f, 0, 1.34f, 0.025f, 1.84f, 0).In(Gold);
        // Across takes half the length, counted from its middle, while Rod takes both ends. So x
        // alone is enough for a rail from post to post.
        foreach (float side in Sides) piece.Across(0, 1.93f, z * side, x, 0.018f).Rod(x * side, 1.93f, -z, x * side, 1.93f, z, 0.018f);
        Curtains();
        piece.In(Cream).Box(0, 0.12f, 0, 1.3f, 0.16f, 1.8f, 0.03f).In(White).Box(0, 0.28f, 0, 1.26f, 0.16f, 1.66f, 0);
        // The quilt is wider than the mattress, 1.31 against 1.26, and encloses its upper part.
        // The turned-down edge overlaps the quilt's end at 0.42 and rises to 0.5, 2 centimetres
        // above it.
        piece.In(main).Box(0, 0.3f, -0.21f, 1.31f, 0.18f, 1.26f, 0.055f).In(light).Box(0, 0.455f, 0.38f, 1.32f, 0.045f, 0.16f, 0.02f);
        piece.In(White);
        foreach (float side in Sides) piece.Cushion(0.3f * side, 0.55f, 0.66f, 0.56f, 0.34f, 0.17f, Lean(58) * Roll(4 * side));
        piece.In(Gold).Pillow(0, 0.6f, 0.5f, 0.3f, 0.28f, 0.13f, Lean(24) * Roll(6));
        piece.In(main).Box(0, 0.3f, 0.885f, 1.26f, 1, 0.08f, 0.035f).Arch(0, 1.2f, 0.56f, 1.28f, 0.925f, 0.845f, 0.23f).In(Deepen(main));
        // The buttons take the deepened colour chosen at the end of the line before. Crown chooses
        // its own paints, so main has to be set again after it.
        Tufts(piece, 4, 0.24f, 0.78f, 0.2f, 0.843f, 0.022f, 0.012f);
        Crown(piece, 0, 1.34f, 0.843f, 1.3f);
        piece.In(main).Box(0, 0.12f, -0.89f, 1.26f, 0.42f, 0.07f, 0.03f).In(Gold).Box(0, 0.535f, -0.89f, 1.26f, 0.025f, 0.085f, 0);
        piece.In(Pale(main, 0.65f));
        // The diamonds lie one millimetre above the quilt's top at 0.48, so that the two surfaces
        // don't flicker. Every second one is moved back by 0.34, which makes a zigzag of −0.5 and
        // −0.16.
        for (int i = 0; i < 5; i++) piece.Inlay(-0.44f + 0.22f * i, 0.481f, -0.5f + i % 2 * 0.34f, 0.09f, 0.09f, 45);

        void Curtains()
        {
            piece.In(main).Cloth(-0.645f, 0.645f, 1.72f, 1.92f, -0.943f, 4, 0.03f, scallops: 5, scallop: 0.06f);
            foreach (float side in Sides)
            {
                piece.In(light).Cloth(0.645f * side, 0.375f * side, 0.32f, 1.9f, -0.935f, 1, 0.035f, tiedAt: 0.95f, tied: 0.35f);
                // The band sits where the curtain is drawn in: its middle, 0.935 + 0.015, is the
                // 0.95 given as tiedAt. Move both together.
                piece.In(Gold).Box(0.605f * side, 0.935f, -0.965f, 0.11f, 0.03f, 0.025f, 0);
            }
        }
    }

    // Three points with a pearl each, and a ruby.
    static void Crown(Carpenter piece, float x, float y, float z, float size)
    {
        // The size scales width and height but not the depth, which stays thin enough to lie on a
        // board. Here y is the middle of the band, not its foot.
        piece.In(Gold).Box(x, y - 0.0175f * size, z - 0.006f, 0.15f * size, 0.035f * size, 0.014f, 0);
        for (int i = -1; i <= 1; i++)
        {
            float foot = x + 0.05f * i * size, half = 0.024f * size;
            // The tips lean outwards, 0.058 apart against 0.05 at the foot, and the middle one is
            // higher. The points start at 0.015 above y, inside the band that ends at 0.0175, so
            // no gap opens. For the bed's size of 1.3 the middle tip is 0.0975 above y.
            float tip = x + 0.058f * i * size, top = y + (i == 0 ? 0.075f : 0.06f) * size;
            piece.Cut(z, z - 0.012f, foot - half, y + 0.015f * size, foot + half, y + 0.015f * size, tip, top);
            piece.Ball(tip, top + 0.003f * size, z - 0.006f, 0.01f * size, 0);
        }
        piece.In(Coral).Ball(x, y, z - 0.014f, 0.014f * size, 0.014f * size, 0.007f, 0);
    }

    public static void Piano(Carpenter piece, Color main)
    {
        foreach (var (x, z) in ((float, float)[])[(-0.5f, -0.28f), (0.5f, -0.28f), (0, 0.5f)])
        {
            // The leg ends at 0.57, a centimetre inside the body, which starts at 0.56. The gold
            // ball below has its middle at its own radius, 0.036, and so just touches the floor.
            piece.In(main).Turned(x, 0.04f, z, 10, 0.045f, 0, 0.055f, 0.03f, 0.042f, 0.07f, 0.06f, 0.4f, 0.075f, 0.53f);
            piece.In(Gold).Ball(x, 0.036f, z, 0.042f, 0.036f, 0.042f);
        }
        piece.In(main).Slab(Plan(0.56f, 1, -0.4f), new(0, 0.3f, 0), under: true);
        // Plan scales the oval and the width but takes the front edge as it is, so each smaller
        // layer gets its own front. The layers end at 0.862 and 0.864 above the body's 0.86, and
        // the strings at 0.8655 lie on top of them all.
        piece.In(Gold).Slab(Plan(0.6f, 1.012f, -0.4f), new(0, 0.025f, 0)).Slab(Plan(0.855f, 0.88f, -0.36f), new(0, 0.007f, 0));
        piece.In(GoldLight).Slab(Plan(0.86f, 0.74f, -0.3f), new(0, 0.004f, 0)).In(Deepen(GoldDeep, 0.3f));
        // Strings get shorter towards the sides to stay within the oval: 0.5 in the middle, 0.26
        // at 0.4 from it.
        foreach (float x in Row(9, 0.1f)) piece.Inlay(x, 0.8655f, 0.06f, 0.006f, 0.5f - 0.6f * Abs(x));
        Lid();
        piece.In(main).Box(0, 0.66f, -0.55f, 1.24f, 0.08f, 0.3f, 0.014f).Box(0, 0.74f, -0.425f, 1.22f, 0.12f, 0.05f, 0.014f);
        foreach (float side in Sides) piece.Box(0.645f * side, 0.66f, -0.55f, 0.07f, 0.16f, 0.32f, 0.02f);
        Keys(piece);
        piece.In(Gold).Patch(0, 0.8f, -0.4515f, 0.17f, 0.03f).In(main).Tilted(0, 0.98f, -0.33f, 0.66f, 0.24f, 0.025f, Lean(16), 0.008f);
        Sheet(piece, -0.11f, 2);
        Sheet(piece, 0.11f, -3);
        piece.In(Gold).Box(0, 0.16f, -0.3f, 0.1f, 0.4f, 0.04f, 0.012f).Box(0, 0.12f, -0.31f, 0.2f, 0.04f, 0.06f, 0.01f);
        foreach (float pedal in Row(3, 0.06f)) piece.Box(pedal, 0.12f, -0.37f, 0.032f, 0.015f, 0.08f, 0);
        piece.Put(0.52f, 0.875f, -0.3f, Candle(0.1f));

        // it stands open by 24 degrees
        void Lid()
        {
            var (sin, cos) = SinCos(24 * PI / 180);
            // The lid is the closed outline turned about its edge at x −0.66. Each point's
            // distance from that edge is laid off along the slanted direction, and z stays as it
            // was. The far edge, 1.32 away, ends at about x 0.55 and height 1.4.
            Vector3 along = new(cos, sin, 0), hinge = new(-0.66f, 0.865f, 0);
            Vector3[] lid = [.. Plan(0, 1, -0.2f).Select(at => hinge + (at.X + 0.66f) * along + V(0, 0, at.Z))];
            piece.In(main).Slab(lid, V(-sin, cos, 0) * 0.025f, under: true);
            // The prop's upper end is worked out for 24 degrees: at x 0.436 the lid's underside is
            // at about 1.353. Another angle needs another end point.
            piece.In(Gold).Rod(0.5f, 0.86f, 0.12f, 0.436f, 1.35f, 0.12f, 0.011f);
        }

        // a straight edge in front, half an oval behind
        static Vector3[] Plan(float y, float scale, float front) =>
        [
            new(-0.66f * scale, y, front), new(0.66f * scale, y, front),
            .. Enumerable.Range(0, 11).Select(i => Circle(18 * i, scale, y) * V(0.66f, 1, 0.68f)),
        ];
    }

    static void Keys(Carpenter piece)
    {
        // Fourteen white keys share the board's width of 1.2.
        const float keyWidth = 0.0857f;
        piece.In(White).Box(0, 0.74f, -0.58f, 1.2f, 0.025f, 0.22f, 0).In(new(0.7f, 0.66f, 0.72f));
        // The white keys are one box, and only thirteen seams part them. Each seam is drawn twice,
        // half a millimetre off the top and off the front.
        for (int i = 1; i < 14; i++)
            piece.Inlay(-0.6f + keyWidth * i, 0.7655f, -0.58f, 0.005f, 0.22f)
                .Patch(-0.6f + keyWidth * i, 0.7525f, -0.6905f, 0.005f, 0.025f);
        piece.In(new(0.22f, 0.18f, 0.27f));
        // Black keys sit on the seams, the first at −0.6 + 0.0857. Leaving out 2 and 6 of each
        // seven gives the groups of two and three of a real keyboard: 2, 6 and 9 are skipped, ten
        // remain.
        for (int i = 0; i < 13; i++)
            if (i % 7 is not 2 and not 6) piece.Box(-0.514f + keyWidth * i, 0.763f, -0.52f, 0.036f, 0.024f, 0.12f, 0);
    }

    // Three lines of music with a note each.
    static void Sheet(Carpenter piece, float x, float roll)
    {
        // The lean has to match that of the music stand in Piano, or the paper would cut into it.
        var turn = Lean(16) * Roll(roll);
        piece.In(White).Tilted(x, 0.985f, -0.346f, 0.2f, 0.19f, 0.004f, turn, 0).In(Dark);
        for (int i = 0; i < 3; i++)
        {
            // For each 0.05 upwards the line moves 0.0143 back, which is 0.05 times the tangent of
            // 16 degrees. That keeps all three lines on the leaning paper.
            float y = 0.935f + 0.05f * i, z = -0.3645f + 0.0143f * i;
            piece.Tilted(x, y, z, 0.15f, 0.006f, 0.002f, turn, 0);
            piece.Tilted(x - 0.05f + 0.045f * i, y + 0.013f, z + 0.003f, 0.016f, 0.016f, 0.003f, turn, 0);
        }
    }

    /// <summary>An aquarium: a little sea with a castle, a treasure, and somebody who lives there.</summary>
    public static void Sea(Carpenter piece, Color main)
    {
        // The water is a solid box whose face is at −0.185, so the scenery is layered just before
        // it, not inside. The small steps subtracted from this value decide what covers what.
        const float front = -0.1855f;
        piece.In(Gold);
        foreach (var (a, b) in Corners) piece.Post(0.64f * a, 0, 0.15f * b, 0.034f, 0.06f, 8, 0.045f);
        piece.In(main).Box(0, 0.05f, 0.01f, 1.44f, 0.69f, 0.4f, 0.03f);
        foreach (float side in Sides)
        {
            piece.Door(Pale(main, 0.22f), Gold, 0.355f * side, 0.12f, 0.67f, 0.5f, -0.29f * side, face: -0.19f);
            piece.In(Deepen(main, 0.1f)).Patch(0.355f * side, 0.37f, -0.2065f, 0.5f, 0.36f);
            piece.In(Pale(main, 0.3f)).Patch(0.355f * side, 0.37f, -0.2075f, 0.46f, 0.32f);
        }
        piece.In(Gold).Box(0, 0.675f, -0.194f, 1.38f, 0.02f, 0.012f, 0);
        piece.In(Deepen(main, 0.2f)).Box(0, 0.74f, 0, 1.44f, 0.04f, 0.42f, 0.01f).Box(0, 1.41f, 0, 1.44f, 0.06f, 0.42f, 0.014f);
        // The uprights fill the space between the rim, which ends at 0.78, and the lid at 1.41.
        // The water has the same height of 0.63.
        foreach (var (a, b) in Corners) piece.Box(0.705f * a, 0.78f, 0.195f * b, 0.03f, 0.63f, 0.03f, 0);
        piece.In(Water, 0.35f).Box(0, 0.78f, 0, 1.38f, 0.63f, 0.37f, 0).In(Pale(Water, 0.45f), 0.35f).Patch(0, 1.36f, front, 1.38f, 0.07f);
        piece.In(Sand, 0.1f).Hill(-0.3f, 0.78f, 0.39f, 0.1f, front, front - 0.002f, 12);
        // The two sand hills overlap between −0.05 and 0.09. This one ends a millimetre further
        // forward, so their faces don't flicker there.
        piece.Hill(0.32f, 0.78f, 0.37f, 0.08f, front, front - 0.003f, 12);
        // Castle and Treasure are put at height zero and so count their heights from the floor,
        // but x and z from where they are put.
        piece.Put(-0.33f, 0, front, Castle).Put(0.37f, 0, front, Treasure);
        foreach (var (x, high, left) in ((float, float, bool)[])
            [(-0.62f, 0.26f, true), (-0.54f, 0.36f, false), (0.12f, 0.26f, true), (0.56f, 0.34f, false), (0.63f, 0.22f, true)])
            piece.Weed(x, 0.8f, front - 0.003f, high, left);
        piece.Bubbles(-0.2f, 1.12f, front - 0.001f).Bubbles(0.42f, 0.99f, front - 0.001f);
        piece.In(Color.White).Patch(0.61f, 1.26f, front - 0.002f, 0.03f, 0.16f, -28).Patch(0.55f, 1.28f, front - 0.002f, 0.014f, 0.1f, -28);

        static void Castle(Carpenter piece)
        {
            piece.In(Pale(Lilac, 0.2f)).Patch(0, 0.94f, -0.003f, 0.22f, 0.17f).Patch(0, 1.05f, -0.004f, 0.09f, 0.13f);
            foreach (float x in Row(3, 0.09f)) piece.Patch(x, 1.035f, -0.003f, 0.042f, 0.04f);
            // The roof's lower edge at 1.115 is the tower's top, 1.05 plus half of 0.13.
            piece.In(Coral).Cut(0, -0.005f, -0.06f, 1.115f, 0.06f, 1.115f, 0, 1.195f);
            piece.In(Deepen(Lilac, 0.5f)).Arch(0, 0.86f, 0.036f, 0.92f, -0.003f, -0.006f).Plate(0, 1.06f, -0.004f, -0.0055f, 0.016f, 8);
        }

        static void Treasure(Carpenter piece) => piece
            .In(GoldDeep).Patch(0, 0.87f, -0.005f, 0.14f, 0.08f).Hill(0, 0.925f, 0.072f, 0.045f, 0, -0.006f)
            .In(Gold).Patch(0, 0.917f, -0.007f, 0.145f, 0.014f).Patch(0, 0.895f, -0.0075f, 0.025f, 0.035f);
    }

    /// <summary>The aquarium's fish, which rise and sink on their own.</summary>
    public static void Shoal(Carpenter piece)
    {
        // Heights count from the node, which Furniture.Make sets at 1.08. The fish are thus
        // between 1.04 and 1.25, which leaves room for Drift within the water from 0.78 to 1.41.
        piece.Fish(-0.02f, 0.06f, 0, 0.085f, right: false, Coral, Sun);
        piece.Fish(0.26f, -0.04f, 0, 0.062f, right: true, Sun, Coral);
        piece.Fish(0.12f, 0.17f, 0, 0.05f, right: false, Pink, Lilac);
        piece.Fish(-0.5f, 0.08f, 0, 0.055f, right: true, Mint, Sun);
    }

    public static void CatPalace(Carpenter piece, Color main)
    {
        Color cushion = Beside(main, Cream, Coral), board = Pale(main, 0.25f);
        piece.In(main).Box(0, 0, 0, 0.93f, 0.06f, 0.93f, 0.018f).In(board).Slab(0.22f, 0.06f, -0.05f, 0.2f, 0.004f, 0.2f, 18);
        piece.In(main).Box(-0.2f, 0.06f, -0.19f, 0.46f, 0.36f, 0.44f, 0.035f);
        piece.In(cushion).Arch(-0.2f, 0.075f, 0.112f, 0.2f, -0.405f, -0.416f);
        // The doorway is drawn, not cut. This dark arch is narrower than the one behind it, 0.088
        // against 0.112, and ends 3 millimetres further forward, so a rim of the cushion's colour
        // remains around it.
        piece.In(Deepen(main, 0.6f)).Arch(-0.2f, 0.075f, 0.088f, 0.2f, -0.414f, -0.419f);
        Crown(piece, -0.2f, 0.345f, -0.409f, 1);
        // A post's foot plus its length is the height of what it carries: 0.06 + 1.4 for the nest,
        // 0.06 + 1 and 0.06 + 0.46 for two of the lookouts. Change them together.
        piece.RopePost(-0.28f, 0.06f, 0.24f, 1.4f, 0.05f).RopePost(0.28f, 0.06f, 0.24f, 1, 0.05f)
            .RopePost(0.3f, 0.06f, -0.24f, 0.46f, 0.05f);
        Lookout(-0.2f, 0.42f, -0.19f, 0.5f, 0.48f);
        Lookout(0.27f, 1.06f, 0.22f, 0.4f, 0.4f);
        Lookout(0.28f, 0.52f, -0.23f, 0.36f, 0.36f);
        piece.Nest(-0.27f, 1.46f, 0.24f, 0.19f, main, cushion).In(main);
        foreach (float side in Sides) piece.Rod(-0.27f + 0.1f * side, 1.53f, 0.36f, -0.27f + 0.125f * side, 1.66f, 0.37f, 0.05f, 5, 0.005f);
        Hammock(piece, 0.82f, board, cushion);
        piece.In(Dark).Rod(0.42f, 0.52f, -0.37f, 0.42f, 0.37f, -0.37f, 0.004f, 3);
        piece.In(Beside(main, Pink, Sun)).Ball(0.42f, 0.345f, -0.37f, 0.034f);

        void Lookout(float x, float y, float z, float width, float depth)
        {
            piece.In(board).Box(x, y, z, width, 0.035f, depth, 0.012f);
            // The cushion starts 2 millimetres inside the board and leaves 2.5 centimetres of it
            // free on each side.
            piece.In(cushion).Box(x, y + 0.033f, z, width - 0.05f, 0.045f, depth - 0.05f, 0.02f);
        }
    }

    // A striped cloth between the two tall posts.
    static void Hammock(Carpenter piece, float y, Color cloth, Color stripe)
    {
        const int steps = 8;
        const float half = 0.23f, z = 0.24f, depth = 0.14f, sag = 0.12f;
        for (int i = 0; i < steps; i++)
        {
            // Neighbouring strips share the point At(i + 1), so the cloth has no gaps however many
            // steps there are.
            Vector3 a = At(i), b = At(i + 1), near = new(0, 0, -depth), far = new(0, 0, depth);
            piece.In(i % 2 == 0 ? cloth : stripe).Slab([a + near, a + far, b + far, b + near], new(0, 0.008f, 0), under: true);
        }
        piece.In(Rope);
        // The ropes end at 0.26 from the middle, inside the posts that CatPalace sets at 0.28 on
        // the same z.
        foreach (var (a, b) in Corners) piece.Rod(half * a, y, z + depth * b, 0.26f * a, y + 0.1f, z, 0.007f, 4);
        piece.In(stripe).Ball(0.05f, y - 0.075f, z, 0.09f, 0.05f, 0.09f);

        // Half a sine wave gives the sag: none at either end, the full 0.12 at step 4. With y at
        // 0.82 the lowest point is 0.7.
        Vector3 At(int i) => new(-half + 2 * half * i / steps, y - sag * Sin(i * PI / steps), z);
    }

    public static void PalaceMirror(Carpenter piece, Color main)
    {
        // Each layer is narrower than the last, which leaves a rim of it visible, and starts a
        // little behind its front, −0.038 against −0.04, so that nothing gapes.
        Layer(Gold, -0.52f, 0.41f, 0, -0.04f);
        Layer(GoldDeep, -0.49f, 0.365f, -0.038f, -0.045f);
        Layer(GoldLight, -0.47f, 0.34f, -0.043f, -0.049f);
        Layer(Pale(Sky, 0.3f), -0.455f, 0.322f, -0.047f, -0.051f);
        // The glass is set 0.01 off the middle, so the pale edge shows wider on one side, 0.042
        // against 0.022, like a bevel.
        piece.In(Glass).Arch(-0.01f, -0.43f, 0.29f, 0.075f, -0.05f, -0.0525f, steps: 14);
        piece.In(Color.White).Patch(-0.13f, 0.09f, -0.0535f, 0.05f, 0.36f, -24).Patch(-0.04f, 0.16f, -0.0535f, 0.024f, 0.2f, -24);
        piece.Patch(0.12f, -0.28f, -0.0535f, 0.03f, 0.16f, -24).In(GoldLight);
        // Eleven pearls, 18 degrees apart, follow the arch around its centre at height 0.06. Their
        // radius of 0.388 is the middle of the gold rim between 0.365 and 0.41.
        for (int i = 0; i <= 10; i++) Pearl(0.388f * Cos(i * PI / 10), 0.06f + 0.388f * Sin(i * PI / 10));
        // The straight sides go up to −0.01 and stop below the arch's first and last pearls at
        // 0.06, so none is set twice.
        for (int i = 0; i < 5; i++) foreach (float side in Sides) Pearl(0.388f * side, -0.45f + 0.11f * i);
        piece.In(Gold).Cut(-0.01f, -0.06f, -0.14f, 0.41f, 0.14f, 0.41f, 0.12f, 0.49f, 0.06f, 0.55f, 0, 0.58f, -0.06f, 0.55f, -0.12f, 0.49f);
        piece.In(Pink).Ball(0, 0.475f, -0.062f, 0.04f, 0.04f, 0.016f);
        foreach (float side in Sides)
        {
            for (int i = 0; i < 3; i++)
            {
                piece.In(i % 2 == 0 ? Gold : GoldDeep);
                // The slope falls from 0.35 over −0.1 to −0.55, which fans the three leaves from
                // upwards to downwards.
                piece.Leaf(new(0.1f * side, 0.46f, -0.05f), new(side, 0.35f - 0.45f * i, 0), Ahead, 0.15f, 0.05f, 0, 2);
            }
            piece.In(Gold).Ball(0.4f * side, -0.52f, -0.035f, 0.047f, 0.047f, 0.03f);
        }
        piece.Box(0, -0.56f, -0.03f, 0.72f, 0.05f, 0.05f, 0.012f);

        void Layer(Color paint, float foot, float width, float back, float front) =>
            piece.In(paint).Arch(0, foot, width, 0.06f, back, front, steps: 14);
        void Pearl(float x, float y) => piece.Ball(x, y, -0.043f, 0.017f, 0.017f, 0.011f, 0);
    }
}
