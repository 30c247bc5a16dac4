/*
 * Paints coats and their patterns on a wall described by a `WallFace`, which turns a place along
 * the wall, a height and a depth into a point in the room. `PaintCoat` lays the colour as a thin
 * slab and `PaintPattern` sets the index's pattern in front of it. `Slab` and `FlatRect` are the
 * basic shapes, used by the lower bands too. Spots go through the shared `polyA` instead, clipped
 * by `ClipToRect` and emitted by `WallFlat`. Patterns are counted from 0 along the wall and from
 * the floor, so stretches painted apart continue each other.
 */
using static System.MathF;

namespace Pennyway;

/// Paints the walls: coats, their patterns, and the lower bands.
partial class ShopStyle
{
    static readonly Color White = new(1, 1, 1);

    /// One coat in its colour, with the pattern on it.
    public static void PaintCoat(Geo geo, Surface surface, int index, WallFace face, bool coat, Color colour, float a, float b, float y0, float y1, float from, float squeeze)
    {
        if (b - a < 0.001f || y1 - y0 < 0.001f) return;
        if (coat)
        {
            geo.Paint = colour;
            Slab(geo, surface, face, a, b, y0, y1, from, from + 0.006f * squeeze, 0);
        }
        // At a squeeze of 1 the coat's face is at 0.006 and the pattern at 0.008. Without a coat
        // the pattern keeps 0.0015 off `from`, so that it doesn't lie in the same plane as the
        // surface there.
        PaintPattern(geo, surface, index, face, colour, a, b, y0, y1, from + (coat ? 0.008f * squeeze : 0.0015f));
    }

    public static void PaintPattern(Geo geo, Surface surface, int index, WallFace face, Color colour, float a, float b, float y0, float y1, float d)
    {
        if (y1 - y0 < 0.001f || b - a < 0.001f) return;
        var (kind, accent) = WallLook(index);
        if (kind == WallKind.Stripes) Stripes(geo, surface, face, colour, accent, a, b, y0, y1, d);
        else if (kind == WallKind.Dots) Spots(geo, surface, face, accent, a, b, y0, y1, d, 0.24f, dots: true);
        else if (kind == WallKind.Diamonds) Spots(geo, surface, face, accent, a, b, y0, y1, d, 0.3f, dots: false);
        else if (kind == WallKind.Plaid) Plaid(geo, surface, face, colour, accent, a, b, y0, y1, d);
    }

    static void Stripes(Geo geo, Surface surface, WallFace face, Color colour, Color accent, float a, float b, float y0, float y1, float d)
    {
        const float pitch = 0.36f;
        // With `a` = 1, k starts at 1; the stripes at 0.36 and 0.72 end before `a` and are dropped
        // by `FlatRect`, and the first one drawn is at 1.08.
        for (int k = (int)Floor(a / pitch) - 1; pitch * k < b; k++)
        {
            geo.Paint = accent;
            FlatRect(geo, surface, face, pitch * k, pitch * k + 0.13f, y0, y1, d, a, b);
            geo.Paint = Color.Lerp(colour, White, 0.55f);
            // The thin light line, 0.018 wide, runs down the middle of the gap between 0.13 and
            // 0.36.
            FlatRect(geo, surface, face, pitch * k + 0.236f, pitch * k + 0.254f, y0, y1, d, a, b);
        }
    }

    static void Spots(Geo geo, Surface surface, WallFace face, Color accent, float a, float b, float y0, float y1, float d, float pitch, bool dots)
    {
        geo.Paint = accent;
        for (int row = (int)Floor(y0 / pitch) - 1; pitch * row < y1 + pitch; row++)
        {
            // Odd rows move by half a pitch, 0.12 for dots, so that spots sit between those of the
            // row below.
            float shift = row % 2 != 0 ? pitch / 2 : 0;
            for (int column = (int)Floor((a - shift) / pitch) - 1; shift + pitch * column < b + pitch; column++)
            {
                Vector2 centre = new(shift + pitch * column + pitch / 2, pitch * row + pitch / 2);
                polyA.Clear();
                // A dot is an octagon of radius 0.034, turned by half a step so that a flat side
                // is on top.
                for (int k = 0; dots && k < 8; k++) polyA.Add(centre + 0.034f * new Vector2(Cos((k + 0.5f) * PI / 4), Sin((k + 0.5f) * PI / 4)));
                if (!dots) polyA.AddRange([centre - new Vector2(0, 0.075f), centre + new Vector2(0.05f, 0), centre + new Vector2(0, 0.075f), centre - new Vector2(0.05f, 0)]);
                // Spots reach past the edges on purpose and are cut here, so a spot on the border
                // of two stretches is completed by the other one.
                if (ClipToRect(a, b, y0, y1)) WallFlat(geo, surface, face, d);
            }
        }
    }

    static void Plaid(Geo geo, Surface surface, WallFace face, Color colour, Color accent, float a, float b, float y0, float y1, float d)
    {
        const float pitch = 0.32f, band = 0.07f;
        int column = (int)Floor(a / pitch) - 1, row = (int)Floor(y0 / pitch) - 1;
        geo.Paint = accent;
        for (int k = column; pitch * k < b; k++) FlatRect(geo, surface, face, pitch * k, pitch * k + band, y0, y1, d, a, b);
        for (int r = row; pitch * r < y1; r++)
        {
            // `FlatRect` cuts along the wall but not in height, so the cross bands are limited to
            // `y0` and `y1` here.
            float low = Max(pitch * r, y0), high = Min(pitch * r + band, y1);
            if (high - low > 0.002f) FlatRect(geo, surface, face, a, b, low, high, d, a, b);
        }
        geo.Paint = Color.Lerp(accent, Ink, 0.18f);
        // The squares where two bands cross are darker and lie 0.002 in front of both. For a row
        // outside the coat the limits swap, and `FlatRect` drops it.
        for (int k = column; pitch * k < b; k++) for (int r = row; pitch * r < y1; r++)
            FlatRect(geo, surface, face, pitch * k, pitch * k + band, Max(pitch * r, y0), Min(pitch * r + band, y1), d + 0.002f, a, b);
        geo.Paint = Color.Lerp(colour, White, 0.6f);
        for (int k = column; pitch * k < b; k++) FlatRect(geo, surface, face, pitch * k + 0.188f, pitch * k + 0.202f, y0, y1, d, a, b);
    }

    /// A box on the wall.
    public static void Slab(Geo geo, Surface surface, WallFace face, float a, float b, float y0, float y1, float d0, float d1, float bevel)
    {
        if (b - a < 0.001f || y1 - y0 < 0.001f || d1 - d0 < 0.0001f) return;
        // Builds the box's size from the wall's axes; `Abs` keeps it positive for walls that run
        // or face towards the negative side. This needs walls parallel to x or z.
        var size = Vector3.Abs(face.Along) * (b - a) + new Vector3(0, y1 - y0, 0) + Vector3.Abs(face.Inward) * (d1 - d0);
        geo.Box(face.At((a + b) / 2, (y0 + y1) / 2, (d0 + d1) / 2), size, surface, bevel);
        // The box takes no `Light`, so a face that wants another than its inward direction gets a
        // flat front carrying it, 0.0004 ahead of the box.
        if (face.Light != face.Inward) FlatRect(geo, surface, face, a, b, y0, y1, d1 + 0.0004f, a, b);
    }

    /// One flat rectangle, cut to the stretch from `lo` to `hi`.
    public static void FlatRect(Geo geo, Surface surface, WallFace face, float a, float b, float y0, float y1, float d, float lo, float hi)
    {
        (a, b) = (Max(a, lo), Min(b, hi));
        // After the cut a piece wholly outside has `b` below `a` and ends here, which is why
        // pattern loops may start early: 0.72 to 0.85 with `lo` 1 becomes 1 to 0.85.
        if (y1 - y0 < 0.001f || b - a < 0.001f) return;
        geo.Poly([face.At(a, y0, d), face.At(b, y0, d), face.At(b, y1, d), face.At(a, y1, d)], surface, face.Inward, [face.Light, face.Light, face.Light, face.Light]);
    }

    /// <summary>
    /// Puts the clipped polygon in `polyA` on the wall, its X along the wall and its Y as height,
    /// with the same `Light` at each corner.
    /// </summary>
    static void WallFlat(Geo geo, Surface surface, WallFace face, float d)
    {
        Span<Vector3> points = stackalloc Vector3[polyA.Count], light = stackalloc Vector3[polyA.Count];
        light.Fill(face.Light);
        for (int i = 0; i < points.Length; i++) points[i] = face.At(polyA[i].X, polyA[i].Y, d);
        geo.Poly(points, surface, face.Inward, light);
    }
}
