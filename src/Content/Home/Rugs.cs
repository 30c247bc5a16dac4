/*
 * Builds rugs as a thin body with flat patterns stacked on it. Most rugs go through Ring, Inlaid
 * and Diamond, which turn a layer number into a height, so a shape that covers another needs a
 * higher number. Tassel hangs fringes on the edge, below the top. Play and the cloud rug write
 * their heights out by hand and keep the same idea, with later details lying higher. In sets the
 * paint for the shapes after it.
 */
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// <summary>The flat's rugs: layers of two millimetres each, so that they neither flicker nor trip anybody.</summary>
static class Rugs
{
    const float RugThickness = 0.012f;                                    // metres
    /// <summary>
    /// Layer n ends at 0.012 + 0.002 * n, for a Ring as for an Inlaid patch: layer 4 is at 0.020 in
    /// both. Two shapes on one layer therefore share a plane and should not overlap.
    /// </summary>
    const float LayerThickness = 0.002f;

    // One ring of a round or oval rug: the higher, the further in.
    static Carpenter Ring(this Carpenter piece, int layer, float width, float depth, Color paint, int sides = 32) =>
        piece.In(paint).Slab(0, layer == 0 ? 0 : RugThickness, 0, width, layer == 0 ? RugThickness : layer * LayerThickness, depth, sides);

    static Carpenter Inlaid(this Carpenter piece, int layer, float x, float z, float width, float depth, Color paint, float yaw = 0) =>
        piece.In(paint).Inlay(x, RugThickness + layer * LayerThickness, z, width, depth, yaw);

    // A small square on its point.
    static Carpenter Diamond(this Carpenter piece, int layer, float x, float z, float size, Color paint) =>
        piece.Inlaid(layer, x, z, size, size, paint, 45);

    /// <summary>
    /// At 0.7 of the thickness, 0.0084, the inner end vanishes inside the body. The yaw is negated
    /// on its way to Inlay, which is why Round passes its angle with a minus.
    /// </summary>
    static void Tassel(Carpenter piece, float x, float z, float length, float width, Color paint, float yaw = 0) =>
        piece.In(paint).Inlay(x, RugThickness * 0.7f, z, length, width, -yaw);

    public static void Round(Carpenter piece, Color main)
    {
        const int tassels = 64;                                           // so close that they are a fringe
        for (int i = 0; i < tassels; i++)
        {
            var at = Circle(i * 360f / tassels, 0.7f);
            Tassel(piece, at.X, at.Z, 0.07f, 0.046f, i % 2 == 0 ? Cream : Pale(main, 0.6f), -i * 360f / tassels);
        }
        piece.Ring(0, 0.69f, 0.69f, main).Ring(1, 0.6f, 0.6f, Cream).Ring(2, 0.555f, 0.555f, Pale(main, 0.3f));
        piece.Ring(3, 0.27f, 0.27f, Cream, 24).Ring(4, 0.235f, 0.235f, main, 24);
        for (int i = 0; i < 12; i++)
        {
            Vector3 at = Circle(30 * i, 0.415f), inner = Circle(30 * i, 0.12f);
            // These patches may use layer 3 like the cream ring, because they keep clear of it:
            // the larger square reaches in to about 0.32, and that ring ends at 0.27.
            if (i % 2 == 1) piece.Inlaid(3, at.X, at.Z, 0.08f, 0.08f, Cream, 45 + i * 30);
            else piece.Inlaid(3, at.X, at.Z, 0.13f, 0.13f, Accent(main), 45 + i * 30).Inlaid(4, at.X, at.Z, 0.06f, 0.06f, main, 45 + i * 30)
                .Inlaid(5, inner.X, inner.Z, 0.13f, 0.045f, Cream, i * 30);
        }
        // Six layers high, the knob tops layer 5 and covers the inner ends of the cream strokes,
        // which start at 0.055.
        piece.In(Accent(main)).Slab(0, RugThickness, 0, 0.06f, 6 * LayerThickness, 0.06f, 12);
    }

    public static void Runner(Carpenter piece, Color main)
    {
        var second = Beside(main, Coral, Teal);
        piece.In(Cream).Box(0, 0, 0, 1.8f, RugThickness, 0.44f, 0);
        for (int i = 0; i < 9; i++)
        {
            float x = -0.72f + 0.18f * i;
            // Nine columns, 0.18 apart: the five even ones are broad bands, the four odd ones a
            // thin line with three diamonds.
            if (i % 2 == 0) piece.Inlaid(1, x, 0, 0.13f, 0.44f, main).Inlaid(2, x, 0, 0.02f, 0.44f, Cream);
            else
            {
                piece.Inlaid(1, x, 0, 0.016f, 0.44f, second);
                // The test for the middle diamond is exact, so it relies on Row giving precisely 0
                // there.
                foreach (float z in Row(3, 0.14f)) piece.Diamond(2, x, z, 0.085f, z == 0 ? second : Sun).Diamond(3, x, z, 0.036f, Cream);
            }
        }
        foreach (float side in Sides) for (int i = 0; i < 9; i++)
            Tassel(piece, 0.93f * side, -0.18f + 0.045f * i, 0.07f, 0.022f, i % 2 == 0 ? main : Cream);
    }

    /// <summary>An Anatolian kilim: a medallion, four corners, and a border of small diamonds.</summary>
    public static void Square(Carpenter piece, Color main)
    {
        var accent = Beside(main, piece.Tint == "Lilac" ? Pink : Sun, Coral);
        piece.In(main).Box(0, 0, 0, 1.84f, RugThickness, 1.84f, 0).Inlaid(1, 0, 0, 1.72f, 1.72f, Cream).Inlaid(2, 0, 0, 1.64f, 1.64f, main);
        piece.Inlaid(3, 0, 0, 1.38f, 1.38f, Cream).Inlaid(4, 0, 0, 1.33f, 1.33f, Pale(main, 0.22f));
        // In C# -3 % 2 is -1, so the parity below is compared with 0, which holds for negative
        // numbers too. The diamonds sit at 0.755, midway between the frames' edges at 0.69 and
        // 0.82.
        for (int i = -3; i <= 3; i++) foreach (float side in Sides)
        {
            var paint = i % 2 == 0 ? accent : Cream;
            piece.Diamond(3, 0.22f * i, 0.755f * side, 0.062f, paint).Diamond(3, 0.755f * side, 0.22f * i, 0.062f, paint);
        }
        piece.Diamond(5, 0, 0, 0.78f, Cream).Diamond(6, 0, 0, 0.7f, main).Diamond(7, 0, 0, 0.42f, Cream).Diamond(8, 0, 0, 0.34f, accent);
        foreach (float side in Sides) piece.Diamond(7, 0.36f * side, 0, 0.1f, accent).Diamond(7, 0, 0.36f * side, 0.1f, accent);
        foreach (var (a, b) in Corners)
        {
            piece.Diamond(5, 0.48f * a, 0.48f * b, 0.24f, Cream).Diamond(6, 0.48f * a, 0.48f * b, 0.17f, accent);
            piece.Diamond(7, 0.48f * a, 0.48f * b, 0.07f, main);
        }
        foreach (float side in Sides) for (int i = 0; i < 20; i++)
            Tassel(piece, 0.95f * side, -0.855f + 0.09f * i, 0.07f, 0.035f, i % 2 == 0 ? Cream : Pale(main, 0.4f));
    }

    /// <summary>A rug of hearts within a heart, with a scalloped edge.</summary>
    public static void Heart(Carpenter piece, Color main)
    {
        piece.In(Pale(main, 0.55f));
        for (int i = 0; i < 26; i++)
        {
            // The scallops sit on the outline of the largest heart, so half of each shows. They
            // are lower than the body, at 0.8 of its thickness.
            var edge = Edge(i * Tau / 26) * 0.9f;
            piece.Slab(edge.X, 0, edge.Y, 0.05f, RugThickness * 0.8f, 0.05f, 8);
        }
        Flat(0.9f, 0, main);
        Flat(0.76f, 2, Cream);
        Flat(0.7f, 3, Pale(main, 0.3f));
        Flat(0.34f, 4, Cream);
        Flat(0.26f, 5, main);

        void Flat(float size, int layer, Color paint)
        {
            // One buffer serves both sides and is overwritten for the second. It is taken outside
            // the loop because stack memory is freed only when the method returns.
            Span<Vector3> half = stackalloc Vector3[14];
            piece.In(paint);
            foreach (float side in Sides)
            {
                for (int i = 0; i < 14; i++)
                {
                    // The angle runs from the notch, 0, to the tip, PI. Both have x 0, so the
                    // mirrored halves meet along the middle and the notch needs no special case.
                    var edge = Edge(PI * i / 13) * size;
                    half[i] = new(edge.X * side, layer == 0 ? 0 : RugThickness, edge.Y);
                }
                piece.Slab(half, new(0, layer == 0 ? RugThickness : layer * LayerThickness, 0));
            }
        }

        // The divisor 32 makes the heart one unit wide, from -16/32 to 16/32. Adding 2.5 centres
        // it: the tip comes to -14.5/32 and the lobes to about 14.4/32.
        static Vector2 Edge(float t)
        {
            float sin = Sin(t);
            return new Vector2(16 * sin * sin * sin, 13 * Cos(t) - 5 * Cos(2 * t) - 2 * Cos(3 * t) - Cos(4 * t) + 2.5f) / 32;
        }
    }

    /// <summary>An oval rug, braided from old shirts, round and round.</summary>
    public static void Oval(Carpenter piece, Color main)
    {
        Color[] braids = [main, Cream, Deepen(main, 0.14f), Pale(main, 0.35f), Accent(main), Cream, main, Pale(main, 0.35f)];
        for (int i = 0; i < 8; i++) piece.Ring(i, 0.95f - 0.085f * i, 0.7f - 0.085f * i, braids[i], 36);
        for (int ring = 0; ring < 3; ring++)
        {
            int stitches = 34 - ring * 7;
            // Braids are 0.085 wide, so 0.0425 is the middle of the outermost and 0.17 steps over
            // two: the stitches lie on braids 0, 2 and 4, one layer above each.
            float inset = 0.0425f + 0.17f * ring, width = 0.95f - inset, depth = 0.7f - inset;
            for (int i = 0; i < stitches; i++)
            {
                var (sin, cos) = SinCos(i * Tau / stitches);
                // This is the direction of the oval at that point, from the derivative of (width *
                // cos, depth * sin), in degrees. The 30 added below sets the stitches aslant.
                float along = Atan2(depth * cos, -width * sin) * 180 / PI;
                piece.Inlaid(ring * 2 + 1, width * cos, depth * sin, 0.05f, 0.018f, ring == 0 ? Pale(main, 0.45f) : Cream, along + 30);
            }
        }
    }

    /// <summary>A play mat: soft tiles that hold together like a puzzle, each with something to hop on.</summary>
    public static void Play(Carpenter piece, Color main)
    {
        Color[] bright = [Coral, Mint, Lilac, Sky, Sun, Coral, Teal, Pink, Sky];
        bool pastel = piece.Tint == "Pastel";
        for (int x = 0; x < 3; x++) for (int z = 0; z < 3; z++)
        {
            float a = 0.48f * (x - 1), b = 0.48f * (z - 1);
            var paint = pastel ? Pale(bright[z * 3 + x], 0.5f) : bright[z * 3 + x];
            piece.In(paint).Box(a, 0, b, 0.476f, 0.02f, 0.476f, 0);
            // The knob reaches 0.074 over the tile's edge and is 0.0015 higher than the neighbour,
            // so it shows on top. The last column and row get none, which keeps the mat's border
            // straight.
            if (x < 2) piece.Slab(a + 0.262f, 0, b, 0.052f, 0.0215f, 0.052f, 12);
            if (z < 2) piece.Slab(a, 0, b + 0.262f, 0.052f, 0.0215f, 0.052f, 12);
            piece.In(pastel ? White : Cream);
            // x + z picks disc, star or square, so tiles side by side differ.
            if ((x + z) % 3 == 0) piece.Slab(a, 0.018f, b, 0.12f, 0.0045f, 0.12f, 16).In(paint).Inlay(a, 0.0245f, b, 0.1f, 0.1f, 45);
            else if ((x + z) % 3 == 1) Star(a, b);
            else piece.Inlay(a, 0.0225f, b, 0.18f, 0.18f).In(paint).Inlay(a, 0.0245f, b, 0.09f, 0.09f);
        }

        void Star(float x, float z)
        {
            Vector3 middle = new(x, 0.018f, z);
            // Each arm is a kite: tip, notch, centre, notch. Point(-1) works, since -1 % 2 is not
            // 0 and gives the inner radius, at 54 degrees like Point(9).
            for (int i = 0; i < 10; i += 2) piece.Slab([Point(i), Point(i + 1), middle, Point(i - 1)], new(0, 0.0045f, 0));

            Vector3 Point(int i) => middle + Circle(90 + 36 * i, i % 2 == 0 ? 0.14f : 0.062f);
        }
    }

    /// <summary>A rug like a cloud, to land on with bare feet.</summary>
    public static void Cloud(Carpenter piece, Color main)
    {
        var white = new Color(1, 0.99f, 0.96f);
        piece.In(main).Box(0.025f, 0, -0.265f, 1.17f, 0.012f, 0.6f, 0);
        Puffs(0.05f, 0.012f);
        // The same shape again, 0.05 smaller at the rim and 0.006 higher, so the main colour stays
        // visible as a border.
        piece.In(white).Box(0.025f, 0, -0.265f, 1.17f, 0.018f, 0.5f, 0);
        Puffs(0, 0.018f);
        piece.In(Pale(main, 0.55f)).Slab(-0.18f, 0.016f, 0.14f, 0.24f, 0.0045f, 0.24f, 20)
            .Slab(0.33f, 0.016f, 0.03f, 0.2f, 0.0045f, 0.2f, 18);
        piece.Slab(-0.54f, 0.016f, -0.2f, 0.16f, 0.0045f, 0.16f, 16);
        // Smaller discs on the same centres, topping out at 0.0235 over 0.0205, leave pale rings.
        piece.In(white).Slab(-0.18f, 0.019f, 0.14f, 0.18f, 0.0045f, 0.18f, 18).Slab(0.33f, 0.019f, 0.03f, 0.145f, 0.0045f, 0.145f, 16);
        piece.Slab(-0.54f, 0.019f, -0.2f, 0.11f, 0.0045f, 0.11f, 14);
        piece.In(Sun);
        foreach (var (x, z) in ((float, float)[])[(0.64f, -0.26f), (-0.05f, -0.36f), (0.06f, 0.42f), (-0.76f, -0.34f), (0.34f, -0.4f)])
            piece.Inlay(x, 0.0215f, z, 0.075f, 0.075f, 45).Inlay(x, 0.0225f, z, 0.075f, 0.075f);

        void Puffs(float rim, float thick)
        {
            foreach (var (x, z, radius) in ((float, float, float)[])
                [(-0.56f, -0.2f, 0.32f), (-0.18f, 0.14f, 0.42f), (0.3f, 0.06f, 0.39f), (0.61f, -0.22f, 0.29f)])
                piece.Slab(x, 0, z, radius + rim, thick, radius + rim, 24);
        }
    }
}
