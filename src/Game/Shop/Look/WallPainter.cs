/*
 * Turns a wall style into flat coloured geometry: Coat lays a thin slab, and Pattern puts stripes,
 * spots or plaid just in front of it. Shapes are worked out in wall coordinates, along and up, and
 * become points in the room only through the WallFace. The colour is state on the shared `geo`, so
 * it has to be set before each shape that needs another one. Patterns are counted from the wall's
 * zero, so stretches painted apart still match at their seams.
 */
using static System.MathF;
using static Pennyway.ShopPaint;

namespace Pennyway;

/// <summary>Paints one stretch of a wall: coats, their patterns, and the bands below them.
/// What hangs over the stretch's ends is cut off.</summary>
public readonly partial struct WallPainter(Geo geo, WallFace face, float from, float to)
{
    /// <summary>Paints one coat in its colour, with the pattern on it. `squeeze` makes it thinner or thicker than usual.</summary>
    public void Coat(int wall, Color color, float low, float high, float depth = LayerDepth.Coat, float squeeze = 1)
    {
        geo.Paint = color;
        geo.Slab(face, from, to, low, high, depth, depth + 0.006f * squeeze);
        // The pattern lies 0.002 before the slab's front at normal thickness, which also clears
        // the lit strip that Slab may add 0.0004 before it.
        Pattern(wall, color, low, high, depth + 0.008f * squeeze);
    }

    /// <summary>
    /// Kinds without a branch here stay plain; `color` only serves to mix the lighter tones.
    /// </summary>
    public void Pattern(int wall, Color color, float low, float high, float depth)
    {
        if (high - low < 0.001f || to - from < 0.001f) return;
        var (kind, accent) = ShopStyle.WallLook(wall);
        if (kind == WallKind.Stripes) Stripes(color, accent, low, high, depth);
        else if (kind == WallKind.Dots) Spots(accent, low, high, depth, 0.24f, dots: true);
        else if (kind == WallKind.Diamonds) Spots(accent, low, high, depth, 0.3f, dots: false);
        else if (kind == WallKind.Plaid) Plaid(color, accent, low, high, depth);
    }

    void Stripes(Color color, Color accent, float low, float high, float depth)
    {
        const float pitch = 0.36f;
        for (int k = (int)Floor(from / pitch) - 1; pitch * k < to; k++)
        {
            Strip(accent, pitch * k, pitch * k + 0.13f, low, high, depth);
            // The thin line's middle, 0.245, is halfway across the gap between one stripe's end at
            // 0.13 and the next one's start at 0.36.
            Strip(Color.Lerp(color, Color.White, 0.55f), pitch * k + 0.236f, pitch * k + 0.254f, low, high, depth);
        }
    }

    void Spots(Color accent, float low, float high, float depth, float pitch, bool dots)
    {
        Vector2 up = new(0, 0.075f), aside = new(0.05f, 0);               // of a diamond
        geo.Paint = accent;
        // Rows and columns run past the edges because a spot whose centre lies outside can still
        // reach in.
        for (int row = (int)Floor(low / pitch) - 1; pitch * row < high + pitch; row++)
        {
            float shift = row % 2 != 0 ? pitch / 2 : 0;
            for (int column = (int)Floor((from - shift) / pitch) - 1; shift + pitch * column < to + pitch; column++)
            {
                Vector2 center = new(shift + pitch * column + pitch / 2, pitch * row + pitch / 2);
                // Begin, filling the list and Within belong together in this order: Within isn't
                // handed the list, and Flat then draws from it.
                var spot = CutShape.Begin();
                if (dots) Disc(spot, center, 0.034f);
                else spot.AddRange([center - up, center + aside, center + up, center - aside]);
                if (CutShape.Within(from, to, low, high)) Flat(spot, depth);
            }
        }
    }

    static void Disc(List<Vector2> spot, Vector2 center, float radius)
    {
        // The half step puts the first corner at 22.5 degrees, so the eight-sided dot has level
        // sides at top and bottom.
        for (int k = 0; k < 8; k++) spot.Add(center + radius * new Vector2(Cos((k + 0.5f) * PI / 4), Sin((k + 0.5f) * PI / 4)));
    }

    void Plaid(Color color, Color accent, float low, float high, float depth)
    {
        const float pitch = 0.32f, band = 0.07f;
        int column = (int)Floor(from / pitch) - 1, row = (int)Floor(low / pitch) - 1;
        for (int k = column; pitch * k < to; k++) Strip(accent, pitch * k, pitch * k + band, low, high, depth);
        for (int r = row; pitch * r < high; r++)
        {
            // Strip cuts only sideways, so the heights are cut here.
            float under = Max(pitch * r, low), over = Min(pitch * r + band, high);
            if (over - under > 0.002f) Strip(accent, from, to, under, over, depth);
        }
        var crossing = Color.Lerp(accent, Ink, 0.18f);
        // Both directions share one depth, so the darker crossing lies 0.002 before them and
        // covers where they meet. Rows wholly below `low` come out with negative height, and
        // geo.Strip drops them.
        for (int k = column; pitch * k < to; k++) for (int r = row; pitch * r < high; r++)
            Strip(crossing, pitch * k, pitch * k + band, Max(pitch * r, low), Min(pitch * r + band, high), depth + 0.002f);
        var thread = Color.Lerp(color, Color.White, 0.6f);
        for (int k = column; pitch * k < to; k++) Strip(thread, pitch * k + 0.188f, pitch * k + 0.202f, low, high, depth + 0.001f);
    }

    /// <summary>
    /// A piece wholly outside the stretch ends up with right before left, which geo.Strip drops;
    /// callers needn't check.
    /// </summary>
    void Strip(Color color, float left, float right, float low, float high, float depth)
    {
        geo.Paint = color;
        geo.Strip(face, Max(left, from), Min(right, to), low, high, depth);
    }

    /// <summary>
    /// Uses the colour already set on `geo`, and gives each corner the face's Light, which may
    /// differ from the way the wall faces.
    /// </summary>
    void Flat(List<Vector2> shape, float depth)
    {
        Span<Vector3> points = stackalloc Vector3[shape.Count], light = stackalloc Vector3[shape.Count];
        light.Fill(face.Light);
        for (int i = 0; i < points.Length; i++) points[i] = face.At(shape[i].X, shape[i].Y, depth);
        geo.Poly(face.Inward, points, light);
    }
}
