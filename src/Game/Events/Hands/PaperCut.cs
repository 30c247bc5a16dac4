/*
 * Builds small pictures from flat coloured polygons that are stacked a hair apart. The shapes and
 * figures chain, and each ends up in Lay, which adds one piece to the shared Geo and moves `z` on
 * for the next. The order of calls is therefore the order of depth: what should be covered has to
 * be cut first. Figures such as Bear are put together from the simpler shapes, with Both for
 * whatever comes in pairs. Smile stands apart: it is static, bends in depth and doesn't touch `z`.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>Flat things cut out of coloured paper, most with a white rim, seen from the front:
/// what stands up in a picture book, and what children draw. Later pieces lie on earlier ones.</summary>
sealed class PaperCut(Geo g, float rim = 0.007f)
{
    const int DiscPoints = 28;
    const float SheetThickness = 0.0008f;                                 // metres from one piece to the next
    const string White = "FFFDF7";
    const string Ink = "4A3038";

    /// <summary>
    /// Depth of the next piece. It starts at 0 and only falls, towards the side that the polygons
    /// face, so no two pieces of one PaperCut share a plane and flicker.
    /// </summary>
    float z;

    /// <summary>
    /// Takes one sheet of depth, or two with an edge. The outlines here all run clockwise, with x
    /// to the right and y up; new ones should do the same.
    /// </summary>
    void Lay(Span<Vector2> outline, string paint, bool edge)
    {
        Span<Vector3> flat = stackalloc Vector3[outline.Length];
        if (edge)
        {
            var middle = Vector2.Zero;
            foreach (var point in outline) middle += point / outline.Length;
            for (var i = 0; i < flat.Length; i++)
            {
                var away = outline[i] - middle;
                // Pushes each point `rim` metres straight away from the average of the points: one
                // that is 0.1 out goes to 0.107. The Max avoids a division by zero for a point
                // right in the middle. As the push is radial, the rim is a little narrower along
                // straight sides than at corners.
                flat[i] = new(middle + away * (1 + rim / Max(away.Length(), 0.001f)), z);
            }
            g.Color(White).Poly(-Vector3.UnitZ, flat);
            z -= SheetThickness;
        }
        for (var i = 0; i < flat.Length; i++) flat[i] = new(outline[i], z);
        g.Color(paint).Poly(-Vector3.UnitZ, flat);
        z -= SheetThickness;
    }

    /// <summary>Cuts out a flat shape; its corners are x and y in turn.</summary>
    public PaperCut Flat(string paint, bool edge, params ReadOnlySpan<float> pairs)
    {
        // Two numbers make a corner; an odd one at the end is dropped.
        Span<Vector2> points = stackalloc Vector2[pairs.Length / 2];
        for (var i = 0; i < points.Length; i++) points[i] = new(pairs[2 * i], pairs[2 * i + 1]);
        Lay(points, paint, edge);
        return this;
    }

    public PaperCut Block(string paint, float left, float low, float right, float high, bool edge = false) =>
        Flat(paint, edge, left, low, left, high, right, high, right, low);

    /// <summary>
    /// Without `high` it is a circle of radius `wide`; both are half sizes. `lean` is in degrees,
    /// counterclockwise, and turns the disc about its own middle, as x and y are added after the
    /// turn.
    /// </summary>
    public PaperCut Disc(string paint, float x, float y, float wide, float high = 0, bool edge = true, float lean = 0)
    {
        Span<Vector2> points = stackalloc Vector2[DiscPoints];
        var turn = Matrix3x2.CreateRotation(lean * PI / 180);
        for (var i = 0; i < DiscPoints; i++)
        {
            // The minus makes the points run clockwise, like the other outlines.
            var (sin, cos) = SinCos(-i * Tau / DiscPoints);
            points[i] = new Vector2(x, y) + Vector2.Transform(new(cos * wide, sin * (high > 0 ? high : wide)), turn);
        }
        Lay(points, paint, edge);
        return this;
    }

    /// <summary>Cuts out the upper half of a round, its foot on the page.</summary>
    public PaperCut Hill(string paint, float x, float wide, float high, bool edge = true)
    {
        // One point more than steps, so that both ends of the half round lie on y = 0. An edge
        // reaches slightly below that.
        Span<Vector2> points = stackalloc Vector2[DiscPoints + 1];
        for (var i = 0; i <= DiscPoints; i++)
        {
            var (sin, cos) = SinCos(PI * i / DiscPoints);
            points[i] = new(x - cos * wide, sin * high);
        }
        Lay(points, paint, edge);
        return this;
    }

    // Both sides of something that has two.
    PaperCut Both(Action<int> side)
    {
        // Runs at once, left before right, so the right piece lies in front where the two overlap.
        side(-1);
        side(1);
        return this;
    }

    public PaperCut Heart(string paint, float x, float y, float size, bool edge = true)
    {
        // The rim is a whole larger heart laid first. Edges on the single pieces would draw white
        // lines across the middle. With the default rim, the sides and the tip grow by about 9 mm
        // and the tops of the lobes by about 7 mm.
        if (edge) Piece(White, size + rim * 1.3f);
        return Piece(paint, size);

        PaperCut Piece(string color, float s) => Both(side => Disc(color, x + side * s * 0.45f, y + s * 0.25f, s * 0.55f, edge: false))
            .Flat(color, edge: false, x - s * 0.94f, y + s * 0.04f, x, y + s * 0.6f, x + s * 0.94f, y + s * 0.04f, x, y - s);
    }

    public PaperCut Star(string paint, float x, float y, float size)
    {
        for (var i = 0; i < 5; i++)
        {
            // Sine gives x and cosine y, so the first tip points straight up and the rest follow
            // clockwise.
            var (sin, cos) = SinCos(i * Tau / 5);
            var (far, near) = (new Vector2(sin, cos) * size, new Vector2(sin, cos) * size * 0.38f);
            // A triangle from the tip to a base through the star's middle, 0.38 of the size to
            // either side. Neighbouring edges cross about 0.42 of the size out, and the last disc
            // covers the middle up to there.
            Flat(paint, edge: false, x + far.X, y + far.Y, x + near.Y, y - near.X, x - near.Y, y + near.X);
        }
        return Disc(paint, x, y, size * 0.42f, edge: false);
    }

    public PaperCut Cloud(string paint, float x, float y, float size)
    {
        // Two full passes, white and wider first, then the paint, so that the rim runs around the
        // cloud and not between its puffs, as with Heart.
        foreach (var (color, more) in (ReadOnlySpan<(string, float)>)[(White, rim), (paint, 0)])
        {
            Disc(color, x - size, y, size * 0.62f + more, edge: false);
            Disc(color, x, y + size * 0.3f, size * 0.85f + more, edge: false);
            Disc(color, x + size, y, size * 0.66f + more, edge: false);
            Flat(color, edge: false, x - size, y - size * 0.62f - more, x - size, y, x + size, y, x + size, y - size * 0.64f - more);
        }
        return this;
    }

    public PaperCut Tree(string leaf, float x, float high, float wide)
    {
        var (foot, top) = (wide * 0.13f, wide * 0.1f);
        Flat("9A6A45", edge: true, x - foot, 0, x - top, high * 0.5f, x + top, high * 0.5f, x + foot, 0);
        // The crown reaches from 0.32 to 1.04 of `high`; laid after the trunk, it hides the
        // trunk's top at 0.5.
        return Disc(leaf, x, high * 0.68f, wide * 0.5f, high * 0.36f);
    }

    /// <summary>Cuts out a house with a lit window: somebody is at home.</summary>
    public PaperCut House(string wall, string roof, float x, float wide, float high)
    {
        var half = wide / 2;
        Block(wall, x - half, 0, x + half, high * 0.62f, edge: true);
        // The eaves start below the top of the wall, 0.58 against 0.62 of `high`, so no gap shows
        // between them.
        Flat(roof, edge: true, x - half * 1.28f, high * 0.58f, x, high, x + half * 1.28f, high * 0.58f);
        Block("9A5A3C", x - half * 0.3f, 0, x + half * 0.16f, high * 0.32f);
        g.Glow = 0.6f;
        Disc("FFD98A", x + half * 0.55f, high * 0.36f, half * 0.24f, edge: false);
        // The glow belongs to the shared Geo: left on, it would light up whatever is built after
        // the window.
        g.Glow = 0;
        return this;
    }

    public PaperCut Bear(float x, float y, float s, bool glad = false)
    {
        const string fur = "C98A50";
        const string light = "F3D9B2";
        const string scarf = "E0524F";
        // All measures grow with `s`, from the feet near `y` to the ears at about 1.29 `s`. The
        // rims don't: they stay `rim` metres wide, so they look heavier on a small bear.
        Both(side => Disc("B9783F", x + side * 0.3f * s, y + 1.16f * s, 0.13f * s));
        Disc(fur, x, y + 0.36f * s, 0.34f * s, 0.38f * s);
        Disc(light, x, y + 0.32f * s, 0.2f * s, 0.24f * s, edge: false);
        Disc("D69A60", x, y + 0.9f * s, 0.4f * s, 0.35f * s);
        // Laid after the head, which would otherwise cut off their lower part; the brown ears
        // before it are meant to be partly covered.
        Both(side => Disc(light, x + side * 0.3f * s, y + 1.16f * s, 0.07f * s, edge: false));
        Eyes(x, y + 0.95f * s, 0.16f * s, 0.042f * s, glad);
        Cheeks("F2958C", x, y + 0.82f * s, 0.27f * s, 0.06f * s);
        Disc(light, x, y + 0.8f * s, 0.15f * s, 0.11f * s, edge: false);
        Disc(Ink, x, y + 0.85f * s, 0.055f * s, 0.04f * s, edge: false);
        Block(scarf, x - 0.3f * s, y + 0.52f * s, x + 0.3f * s, y + 0.64f * s);
        return Block(scarf, x + 0.12f * s, y + 0.24f * s, x + 0.26f * s, y + 0.56f * s);
    }

    public PaperCut Rabbit(float x, float y, float s, bool glad = false)
    {
        const string fur = "F8F4FA";
        Both(side =>
        {
            // The lean has the opposite sign of the side, so the tips spread outwards. The head
            // comes later and covers the feet of the ears.
            Disc("F4F0F6", x + side * 0.15f * s, y + 1.3f * s, 0.09f * s, 0.27f * s, lean: -8 * side);
            Disc("F7B6C2", x + side * 0.15f * s, y + 1.3f * s, 0.045f * s, 0.19f * s, edge: false, lean: -8 * side);
        });
        Disc("EDE6F0", x, y + 0.3f * s, 0.28f * s, 0.32f * s);
        Disc(fur, x, y + 0.82f * s, 0.34f * s, 0.29f * s);
        Eyes(x, y + 0.86f * s, 0.13f * s, 0.038f * s, glad);
        Cheeks("F7A3B5", x, y + 0.74f * s, 0.22f * s, 0.055f * s);
        Disc("F2738A", x, y + 0.77f * s, 0.036f * s, 0.027f * s, edge: false);
        return Block("5FB3AE", x - 0.2f * s, y + 0.52f * s, x + 0.2f * s, y + 0.6f * s);
    }

    // Shut and smiling when glad.
    PaperCut Eyes(float x, float y, float apart, float size, bool glad) => Both(side =>
    {
        var at = x + side * apart;
        var (corner, low) = (1.6f * size, y - 0.5f * size);
        // A bent band, its corners below its middle. At size 0.04 the corners lie 0.02 below `y`,
        // and the middle spans from 0.014 to 0.056 above it.
        if (glad) Flat(Ink, edge: false, at - corner, low, at, y + 1.4f * size, at + corner, low, at, y + 0.35f * size);
        else Disc(Ink, at, y, size, 1.3f * size, edge: false);
    });

    PaperCut Cheeks(string paint, float x, float y, float apart, float size) =>
        Both(side => Disc(paint, x + side * apart, y, size, 0.67f * size, edge: false));

    /// <summary>A smile on something round: thick in the middle, its corners up and back.</summary>
    public static void Smile(Geo g, Vector3 low, float half, float rise, float thick, float back)
    {
        const int steps = 16;
        g.Color("5A2A33");
        // Neighbouring pieces take their shared corners from the same At(i), so the strip has no
        // gaps.
        for (var i = 0; i < steps; i++) g.Poly(-Vector3.UnitZ, [At(i, 0), At(i, 1), At(i + 1, 1), At(i + 1, 0)]);

        Vector3 At(int i, int up)
        {
            // Runs from −1 at one corner over 0 in the middle to 1 at the other. Its square lifts
            // the corners by `rise` and moves them by `back`, while the thickness falls from
            // `thick` to 0.35 of it: 0.02 becomes 0.007.
            var along = 2f * i / steps - 1;
            var fat = thick * (0.35f + 0.65f * Sqrt(Max(0, 1 - along * along)));
            return low + new Vector3(half * along, rise * along * along + up * fat, back * along * along);
        }
    }
}
