/*
 * Builds a cat's bed, climbing tree, scratching post and feeding mat out of simple solids on a
 * Carpenter. The public methods take the piece and its main colour; RopePost and Nest are
 * extensions that hand the piece back, so they fit into a chain. The paint chosen with In stays in
 * force until the next In, so the order of calls decides the colours. Small assemblies such as
 * Door or Mouse are drawn round their own origin and set in place with Put. The front is towards
 * negative z.
 */
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// <summary>Furniture for the cat, whatever anyone else thinks.</summary>
static class CatPieces
{
    /// <summary>A post wound with rope.</summary>
    internal static Carpenter RopePost(this Carpenter piece, float x, float foot, float z, float height, float radius)
    {
        // At least two, because a height under 0.065 would round to zero bands. A height of 0.56
        // gives 4.3, so 4 bands 0.14 apart, the first 0.07 above the foot.
        int turns = Math.Max(2, (int)Round(height / 0.13f));
        piece.In(Rope).Post(x, foot, z, radius, height, 9).In(Deepen(Rope, 0.2f));
        for (int i = 0; i < turns; i++)
            piece.Turned(x, foot + (i + 0.5f) * height / turns, z, 9, radius + 0.003f, -0.01f, radius + 0.003f, 0.01f);
        // The darkened rope is still the paint here, so a caller must choose its own before
        // drawing on.
        return piece;
    }

    /// <summary>A round nest with a cushion.</summary>
    internal static Carpenter Nest(this Carpenter piece, float x, float foot, float z, float radius, Color paint, Color cushion) => piece
        .In(paint).Turned(x, foot, z, 16,
            radius * 0.75f, 0, radius * 0.97f, 0.03f, radius, 0.07f, radius * 0.9f, 0.095f, radius * 0.72f, 0.08f, radius * 0.68f, 0.05f)
        .In(cushion).Turned(x, foot, z, 14, radius * 0.72f, 0.048f, radius * 0.35f, 0.064f, 0, 0.066f);

    public static void Bed(Carpenter piece, Color main)
    {
        piece.In(main).Banded(0, 0, 0, 20, Pale(main, 0.5f), 1, 2,
            0.2f, 0, 0.22f, 0.018f, 0.232f, 0.038f, 0.235f, 0.075f, 0.215f, 0.112f, 0.18f, 0.122f, 0.148f, 0.1f, 0.135f, 0.055f);
        // The cushion starts wider and lower than the rim ends (0.143 at 0.048 against 0.135 at
        // 0.055), which buries the seam in the wall.
        piece.In(Cream).Turned(0, 0, 0, 18, 0.143f, 0.048f, 0.08f, 0.068f, 0, 0.072f);
        piece.In(Accent(main)).Slab(0, 0.07f, 0.015f, 0.032f, 0.004f, 0.026f, 10);
        // Abs pulls the outer toes back towards the pad: one that is 0.033 off the middle sits
        // 0.0132 further back.
        foreach (float toe in Row(4, 0.022f)) piece.Slab(toe, 0.07f, -0.028f + Abs(toe) * 0.4f, 0.011f, 0.004f, 0.014f, 7);
        piece.Heart(0, 0.073f, -0.22f, -0.24f, 0.065f);
    }

    public static void Tree(Carpenter piece, Color main)
    {
        Color cushion = Beside(main, Cream, Coral), board = Pale(main, 0.25f);
        piece.In(main).Box(0, 0, 0, 0.93f, 0.04f, 0.43f, 0.012f).RopePost(-0.28f, 0.04f, 0, 0.56f, 0.05f);
        // The post ends at 0.6 and the board starts at 0.595; the overlap keeps a gap from
        // showing. The cushion sinks into the board likewise.
        piece.In(board).Box(-0.26f, 0.595f, 0, 0.38f, 0.035f, 0.38f, 0.012f).In(cushion).Cushion(-0.26f, 0.615f, 0, 0.34f, 0.06f, 0.34f);
        piece.In(Dark).Rod(-0.1f, 0.6f, -0.15f, -0.1f, 0.47f, -0.15f, 0.004f, 3).In(Coral).Ball(-0.1f, 0.445f, -0.15f, 0.036f);
        piece.In(Sun).Turned(-0.1f, 0.445f, -0.15f, 8, 0.037f, -0.008f, 0.037f, 0.008f);
        // The house front is at -0.2, so a door put at -0.198 is rooted in the wall and only its
        // front layers stand out.
        piece.In(main).Box(0.24f, 0.04f, 0, 0.41f, 0.37f, 0.4f, 0.035f).Put(0.24f, 0.2f, -0.198f, Door);
        piece.In(board).Box(0.24f, 0.4f, 0, 0.44f, 0.032f, 0.42f, 0.01f);
        piece.RopePost(0.24f, 0.43f, 0, 0.52f, 0.05f).Nest(0.24f, 0.95f, 0, 0.21f, main, cushion);

        // with ears, and eyes in the dark: somebody is at home
        void Door(Carpenter piece)
        {
            piece.In(cushion).Plate(0, 0, 0, -0.008f, 0.13f, 20)
                .In(Deepen(main, 0.62f)).Plate(0, 0, -0.006f, -0.0105f, 0.105f, 20).In(main);
            // The ears end at -0.007, just behind the rim's -0.008, so they seem to grow from
            // behind it.
            foreach (float side in Sides) piece.Cut(0.008f, -0.007f, 0.12f * side, 0.07f, 0.05f * side, 0.12f, 0.115f * side, 0.17f);
            piece.In(new(1, 0.85f, 0.4f), 0.5f);
            // The eyes begin inside the dark disc, whose front is at -0.0105, and stand 0.002 out
            // of it.
            foreach (float x in Row(2, 0.055f, -0.0025f)) piece.Plate(x, -0.01f, -0.01f, -0.0125f, 0.012f, 8);
        }
    }

    public static void Post(Carpenter piece, Color main)
    {
        piece.In(main).Box(0, 0, 0, 0.43f, 0.04f, 0.43f, 0.014f).In(Pale(main, 0.35f)).Slab(0, 0.04f, 0, 0.16f, 0.004f, 0.16f, 16);
        piece.RopePost(0, 0.04f, 0, 0.48f, 0.055f).In(Pale(main, 0.12f)).Ball(0, 0.57f, 0, 0.112f, 0.082f, 0.1f, 2);
        foreach (float side in Sides)
        {
            piece.In(main).Rod(0.055f * side, 0.615f, 0, 0.082f * side, 0.685f, 0, 0.036f, 6, 0.004f);
            piece.In(Dark).Ball(0.04f * side, 0.585f, -0.093f, 0.012f, 0.015f, 0.006f);
            piece.In(Pink).Ball(0.07f * side, 0.555f, -0.08f, 0.016f, 0.011f, 0.008f, 0).In(Dark);
            // Two whiskers a side, painted by the In(Dark) above: 0.008 apart at the nose and
            // 0.028 apart at the tips.
            foreach (float up in Sides)
                piece.Rod(0.03f * side, 0.558f + 0.004f * up, -0.1f, 0.105f * side, 0.562f + 0.014f * up, -0.085f, 0.0025f, 3);
        }
        piece.In(Pink).Ball(0, 0.566f, -0.1f, 0.011f, 0.008f, 0.008f, 0);
        // The string ends at 0.37, inside the mouse, whose back reaches 0.374. Move both together.
        piece.In(Dark).Rod(0.1f, 0.55f, -0.03f, 0.14f, 0.37f, -0.06f, 0.004f, 3).Put(0.142f, 0.35f, -0.062f, Mouse);

        void Mouse(Carpenter piece)
        {
            piece.In(Beside(main, Lilac, Sky)).Ball(0, 0, 0, 0.03f, 0.024f, 0.042f).In(Pink);
            foreach (float side in Sides) piece.Ball(0.016f * side, 0.02f, -0.023f, 0.013f, 0);
            piece.Rod(0, 0, 0.042f, 0.008f, -0.03f, 0.072f, 0.004f, 3);
        }
    }

    public static void Bowls(Carpenter piece, Color main)
    {
        var mat = Pale(main, 0.4f);
        piece.In(mat).Box(0, 0, 0, 0.47f, 0.01f, 0.32f, 0.004f).In(Cream).Inlay(0, 0.0108f, 0, 0.44f, 0.29f);
        piece.In(mat).Inlay(0, 0.0116f, 0, 0.42f, 0.27f);
        foreach (float side in Sides)
            piece.In(main).Banded(0.115f * side, 0.011f, 0.035f, 16, Cream, 1, 2,
                0.08f, 0, 0.085f, 0.012f, 0.093f, 0.032f, 0.098f, 0.045f, 0.093f, 0.053f, 0.084f, 0.052f, 0.072f, 0.03f);
        piece.Put(-0.115f, 0.011f, 0.035f, Biscuits);
        piece.In(Water).Turned(0.115f, 0.011f, 0.035f, 14, 0.079f, 0.04f, 0, 0.04f)
            .In(White).Inlay(0.095f, 0.0525f, 0.05f, 0.035f, 0.01f, 30);
        piece.In(main).Slab(0, 0.01f, -0.108f, 0.024f, 0.003f, 0.02f, 10);
        foreach (float toe in Row(4, 0.018f)) piece.Slab(toe, 0.01f, -0.073f - Abs(toe) * 0.5f, 0.008f, 0.003f, 0.011f, 7);

        static void Biscuits(Carpenter piece)
        {
            piece.In(Bark).Turned(0, 0, 0, 12, 0.076f, 0.034f, 0.04f, 0.046f, 0, 0.05f);
            for (int i = 0; i < 9; i++)
            {
                // Six biscuits in a wide ring, then three closer in and higher up, on the heap's
                // slope.
                var at = i < 6 ? Circle(60.16f * i, 0.048f, 0.042f) : Circle(60.16f * i, 0.02f, 0.049f);
                piece.In(i % 3 == 0 ? Coral : Kraft).Ball(at.X, at.Y, at.Z, 0.014f, 0.009f, 0.014f, 0);
            }
        }
    }
}
