/*
 * Builds a sagging cord with small portrait photographs hanging from it, all as geometry added to
 * the given Geo. Hang walks along the cord, draws one stretch after another and sets the transform
 * for the photograph at each inner joint. Photograph then paints flat polygons on a white card.
 * They share one running depth that moves a little nearer after each shape, so the order of the
 * drawing calls decides what covers what.
 */
using static Pennyway.HomePaints;

namespace Pennyway;

/// <summary>Photographs of five summers on a string, with whoever laughed in them.</summary>
static class SummerPhotographs
{
    enum Hair { Short, Long, Bun, Kerchief, Cat }

    // A head in a picture, in halves of its width from the middle.
    readonly record struct Face(float X, float Y, float Size, Color Skin, Color Crown, Hair Cut, Color Shirt);

    /// <summary>
    /// These colours must stay above the table of summers: static fields are initialised in the
    /// order they are written, and the table copies their values.
    /// </summary>
    static readonly Color pale = new(0.98f, 0.82f, 0.7f);
    static readonly Color tan = new(0.9f, 0.68f, 0.5f);
    static readonly Color brown = new(0.62f, 0.42f, 0.32f);
    static readonly Color ink = new(0.29f, 0.2f, 0.24f);
    static readonly Color grey = new(0.8f, 0.79f, 0.83f);
    static readonly Color ginger = new(0.94f, 0.66f, 0.41f);

    /// <summary>
    /// One entry is one photograph, and the length of this table also sets the length of the cord.
    /// Faces are painted in order, so a later one covers an earlier one where they overlap.
    /// </summary>
    static readonly (Color Summer, Face[] Faces)[] summers =
    [
        (Sky, [new(-0.3f, -0.12f, 0.42f, pale, ink, Hair.Kerchief, Coral), new(0.46f, -0.3f, 0.32f, Cream, ginger, Hair.Cat, ginger)]),
        (Mint, [new(-0.4f, -0.06f, 0.38f, brown, ink, Hair.Short, Sun), new(0.4f, -0.14f, 0.38f, tan, Walnut, Hair.Long, Lilac)]),
        (Teal, [new(0, -0.16f, 0.54f, Cream, ginger, Hair.Cat, ginger)]),
        (Pink, [new(-0.42f, -0.08f, 0.38f, pale, grey, Hair.Bun, Teal), new(0.42f, -0.02f, 0.38f, tan, grey, Hair.Short, Navy)]),
        (Lilac,
        [
            new(-0.5f, 0.04f, 0.34f, tan, ink, Hair.Long, Coral), new(0.5f, 0.08f, 0.34f, brown, ink, Hair.Short, Mint),
            new(0, -0.36f, 0.28f, tan, ink, Hair.Bun, Sun),
        ]),
    ];

    /// <summary>
    /// The point given is the middle of the cord at the height of its ends. With five photographs
    /// the cord reaches 3 * 0.29 = 0.87 to each side.
    /// </summary>
    public static void Hang(Geo g, float x, float y, float z)
    {
        const float apart = 0.29f;                                        // metres
        const float before = 0.009f;                                      // metres: the cord runs behind them
        // Five photographs need six stretches of cord, so the loop runs once more than there are
        // pictures. Joint 0 is only an end, which is why picture i - 1 hangs at joint i.
        for (var i = 0; i <= summers.Length; i++)
        {
            Vector3 a = Cord(i), b = Cord(i + 1);
            g.Color(Bark).Tube(a, b, 0.006f, 3);
            if (i == 0) continue;
            // The turn comes before the move, so each picture tilts about its own middle and not
            // about the origin. The sine of i gives each a different tilt that stays the same on
            // every build.
            g.At = Matrix4x4.CreateRotationZ(0.07f * MathF.Sin(i * 2.3f)) * Matrix4x4.CreateTranslation(a - new Vector3(0, 0.13f, before));
            Photograph(g, summers[i - 1].Summer, summers[i - 1].Faces);
            // The next stretch of cord is given in untilted coordinates, so the transform has to
            // be cleared first.
            g.At = Matrix4x4.Identity;
        }

        Vector3 Cord(int i)
        {
            // The sag is half a sine wave: 0 at both ends and 0.1 at joint 3 of 6.
            float sags = 0.1f * MathF.Sin(i / (summers.Length + 1f) * MathF.PI);
            return new(x + apart * (i - (summers.Length + 1) / 2f), y - sags, z);
        }
    }

    static void Photograph(Geo g, Color summer, Face[] faces)
    {
        const float half = 0.1f;
        var depth = -0.0045f;
        g.Color(White).Box(0, 0, 0, 2.3f * half, 2.7f * half, 0.006f);
        // Four corners at radius 1.4, turned by 45 degrees, make a square that reaches 0.99 each
        // way and so nearly fills the picture.
        Round(summer, 0, 0, 1.4f, 4, MathF.PI / 4);
        foreach (var face in faces) Portrait(face);
        g.Color(Coral).Box(0, 0.13f, -0.008f, 0.018f, 0.045f, 0.012f);

        void Portrait(in Face face)
        {
            var (x, y, size, skin, crown, cut, shirt) = face;
            bool cat = cut == Hair.Cat;
            // The shirt rises from the lower edge to half a size below the middle of the head:
            // with y -0.12 and size 0.42 it ends at -0.33.
            Part(shirt, x, -1, 1.1f * size, y + 1 - 0.5f * size);
            // Long hair, bun and ears go down before the head, which leaves only their outer parts
            // showing.
            if (cut == Hair.Long) Round(crown, x, y - 0.3f * size, 1.12f * size, 12);
            if (cut == Hair.Bun) Round(crown, x, y + 1.2f * size, 0.4f * size, 10);
            if (cat) foreach (var side in Geo.Sides) Ear(crown, x + side * 0.62f * size, y + 0.7f * size, 0.44f * size);
            Round(crown, x, y + 0.1f * size, 1.06f * size, 14);
            Round(skin, x, y - (cat ? 0.45f : 0.12f) * size, (cat ? 0.5f : 0.92f) * size, 14);
            if (!cat) Part(cut == Hair.Kerchief ? Sun : crown, x, y + 0.34f * size, 0.94f * size, 0.72f * size);
            foreach (var side in Geo.Sides) Round(ink, x + side * 0.38f * size, y - 0.06f * size, 0.12f * size, 8);
            // The negative height turns the half disc over, so it hangs below its straight edge.
            Part(cat ? ink : Coral, x, y - 0.36f * size, 0.26f * size, -0.26f * size);
        }

        void Round(Color paint, float x, float y, float radius, int corners, float from = 0)
        {
            Span<Vector3> rim = stackalloc Vector3[corners];
            for (var i = 0; i < corners; i++)
            {
                var (sin, cos) = MathF.SinCos(from + i * MathF.Tau / corners);
                rim[i] = At(x + radius * cos, y + radius * sin);
            }
            Lay(paint, rim);
        }

        // half a disc that rises over a straight edge, or hangs below it
        void Part(Color paint, float x, float y, float width, float height)
        {
            // Nine points in steps of an eighth of a half turn include both ends, and closing the
            // outline gives the straight edge.
            Span<Vector3> rim = stackalloc Vector3[9];
            for (var i = 0; i < 9; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 8);
                rim[i] = At(x + width * cos, y + height * sin);
            }
            Lay(paint, rim);
        }

        void Ear(Color paint, float x, float y, float size) => Lay(paint, [At(x - size, y), At(x + size, y), At(x, y + 1.9f * size)]);

        // The rim must be worked out before this call, because its points carry the depth that is
        // moved on here for the next shape.
        void Lay(Color paint, Span<Vector3> rim)
        {
            g.Color(paint).Poly(-Vector3.UnitZ, rim);
            depth -= 0.0004f;
        }

        // nothing leaves the picture
        Vector3 At(float x, float y) => new(half * Math.Clamp(x, -1, 1), half * Math.Clamp(y, -1, 1) + 0.016f, depth);
    }
}
