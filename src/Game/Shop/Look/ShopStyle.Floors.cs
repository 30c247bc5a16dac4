/*
 * Turns a floor's index and a rectangle on the ground into flat coloured polygons. `LayFloor`
 * looks up the colours and the pattern and hands them to one of four layers. Parquet and square
 * tiles are cut by plain limits, while hexagons and slanted planks are built in `polyA`, clipped
 * by `ClipToRect` and emitted by `FloorFace`. Tiles lie at y = 0, the bed just below them and
 * insets just above. The wall patterns use the same two polygon lists, so a polygon must be
 * filled, clipped and emitted before the next one is begun.
 */
using static System.MathF;

namespace Pennyway;

/// Lays the floors. Patterns are anchored at an x and at the street side, so that pieces laid apart meet.
partial class ShopStyle
{
    static readonly Color Grout = new(0.78f, 0.76f, 0.72f), Ink = new(0.33f, 0.31f, 0.36f);

    // One polygon at a time, clipped back and forth.
    static List<Vector2> polyA = new(16), polyB = new(16);

    /// <summary>
    /// `x0` to `x1` is the piece to lay and `origin` the x from which tiles are counted, so two
    /// pieces with the same `origin` and `z1` agree in joints and tones where they touch.
    /// </summary>
    public static void LayFloor(Geo geo, Surface surface, int index, float x0, float x1, float z0, float z1, float origin)
    {
        if (x1 - x0 < 0.001f) return;
        var (_, first, second, _, _) = FloorsKeys[Math.Clamp(index, 0, FloorsKeys.Length - 1)];
        var (kind, scale, accent) = FloorLook(index);
        if (kind == FloorKind.Hexagon) Hexagons(geo, surface, first, second, accent, scale, x0, x1, z0, z1, origin);
        else if (kind == FloorKind.Herringbone) Herringbone(geo, surface, first, second, scale, x0, x1, z0, z1, origin);
        else if (kind == FloorKind.Parquet) Parquet(geo, surface, first, second, x0, x1, z0, z1, origin);
        else TileFloor(geo, surface, kind, scale, first, second, accent, x0, x1, z0, z1, origin);
        if (kind is not (FloorKind.Hexagon or FloorKind.Herringbone)) Bed(geo, surface, Grout, x0, x1, z0, z1);    // those bring their own
    }

    static void Parquet(Geo geo, Surface surface, Color first, Color second, float x0, float x1, float z0, float z1, float origin)
    {
        const float plank = 1.2f, row = 0.18f;
        float edge = z1;
        for (int f = 0; z0 + 0.01f < edge; f++, edge -= row)
        {
            // Each row starts 0.4, a third of a plank, further left than the last, and the fourth
            // row lines up with the first again.
            float start = origin - 0.4f * (f % 3);
            // The plank that covers `x0`: with `origin` 0, `x0` 3 and row 1, `start` is -0.4 and
            // 3.4 / 1.2 gives k = 2, a plank from 2.0 to 3.2 that is cut to begin at 3.
            int k = (int)Floor((x0 - start) / plank);
            for (float x = start + k * plank; x < x1; x += plank, k++)
            {
                float left = Max(x0, x), right = Min(x + plank, x1);
                if (right - left < 0.02f) continue;
                geo.Paint = Color.Lerp(first, second, Shade(f, k));
                Flag(geo, surface, left + 0.005f, right - 0.005f, edge - 0.175f, edge - 0.005f);
            }
        }
    }

    static void Herringbone(Geo geo, Surface surface, Color first, Color second, float width, float x0, float x1, float z0, float z1, float origin)
    {
        const float cos = 0.70710677f, gap = 0.004f;
        float plank = 4 * width;
        Bed(geo, surface, Color.Lerp(second, Ink, 0.35f), x0, x1, z0, z1);
        // A step of `i` moves a pair of planks 2 * width * cos along x, and a pair reaches 6 *
        // width * cos to the right of its start, so counting begins that far before `x0`.
        int from = (int)Ceiling((x0 - origin - 6 * width * cos) / (2 * width * cos)) - 1, to = (int)Floor((x1 - origin) / (2 * width * cos)) + 1;
        // A step of `j` moves a pair 8 * width * cos away from `z1`, about 0.594 for planks 0.105
        // wide.
        int rows = (int)Ceiling((width * cos + (z1 - z0)) / (8 * width * cos)) + 1;
        for (int i = from; i <= to; i++) for (int j = -1; j <= rows; j++) for (int k = 0; k < 2; k++)
        {
            // `s` and `t` are axes turned by 45 degrees. Of each pair, plank 0 runs along `t` and
            // plank 1 lies across its end along `s`, which makes the zigzag.
            float s = i * width - plank * j, t = i * width + plank * j;
            var (s0, s1, t0, t1) = k == 0 ? (s, s + width, t, t + plank) : (s + width - plank, s + width, t + plank, t + plank + width);
            polyA.Clear();
            foreach (var (p, q) in ((float, float)[])[(s0 + gap, t0 + gap), (s0 + gap, t1 - gap), (s1 - gap, t1 - gap), (s1 - gap, t0 + gap)])
                polyA.Add(Herring(q, p, origin, z1, cos));
            if (!ClipToRect(x0, x1, z0, z1)) continue;
            geo.Paint = Color.Lerp(first, second, Shade(2 * i + k, j));
            FloorFace(geo, surface, 0);
        }
    }

    static void Hexagons(Geo geo, Surface surface, Color first, Color second, Color accent, float radius, float x0, float x1, float z0, float z1, float origin)
    {
        Bed(geo, surface, new(0.86f, 0.81f, 0.74f), x0, x1, z0, z1);
        float high = radius * 1.7320508f, step = 1.5f * radius;
        for (int i = (int)Floor((x0 - origin) / step) - 1; i <= (int)Ceiling((x1 - origin) / step) + 1; i++)
        {
            // Odd columns drop by half a hexagon to fit between their neighbours. The test is `!=
            // 0` because -1 % 2 is -1 in C#, and columns left of `origin` are negative.
            float x = origin + step * i, shift = i % 2 != 0 ? high / 2 : 0;
            if (x + radius < x0 || x - radius > x1) continue;
            for (int j = -1; j <= (int)Ceiling((z1 - z0) / high) + 1; j++)
            {
                float z = z1 - high * j - shift;
                if (z + high / 2 < z0 || z - high / 2 > z1) continue;
                polyA.Clear();
                for (int k = 0; k < 6; k++) polyA.Add(new(x + Cos(k * PI / 3) * (radius - 0.009f), z + Sin(k * PI / 3) * (radius - 0.009f)));
                if (!ClipToRect(x0, x1, z0, z1)) continue;
                float tone = Shade(i, j);
                // The accent gets only the top 0.07 of the range, so it stays a rare stone among
                // the two main colours.
                geo.Paint = tone < 0.47f ? first : tone < 0.93f ? second : accent;
                FloorFace(geo, surface, 0);
            }
        }
    }

    static void TileFloor(Geo geo, Surface surface, FloorKind kind, float tile, Color first, Color second, Color accent, float x0, float x1, float z0, float z1, float origin)
    {
        // The 0.0001 keeps an `x0` that lies on a joint from being rounded down into the column
        // before it.
        for (int column = (int)Floor((x0 - origin) / tile + 0.0001f); origin + column * tile < x1 - 0.01f; column++)
        {
            float x = origin + column * tile, left = Max(x, x0), right = Min(x + tile, x1);
            if (right - left < 0.02f || z0 + 0.01f >= z1) continue;
            float top = z1;
            for (int row = 0; row == 0 || top > z0 + 0.01f; row++, top -= tile)
            {
                float bottom = Max(top - tile, z0);
                // A shade of exactly 1 gives 3, which the last arm catches along with 2.
                geo.Paint = kind == FloorKind.Mosaic ? (int)Floor(3 * Shade(column, row)) switch { 0 => first, 1 => second, _ => accent }
                    : (column + row) % 2 == 0 ? first : second;
                Flag(geo, surface, left + 0.006f, right - 0.006f, bottom + 0.006f, top - 0.006f);
                // An inset sits on its tile's left corner and is not clipped. If that corner lies
                // before `x0`, it belongs to the piece on the left: with tiles of 0.5 and `x0`
                // 0.7, the corner at 0.5 is passed over here.
                if (x < x0 - 0.01f) continue;
                if (kind == FloorKind.Diamonds && (column + row) % 2 == 0) Inset(geo, surface, second, x, top, 0.12f);
                if (kind == FloorKind.Cabochon) Inset(geo, surface, accent, x, top, 0.15f);
            }
        }
    }

    static Vector2 Herring(float p, float q, float origin, float back, float s) => new(origin + (p + q) * s, back + (q - p) * s);

    /// The polygon in hand as one face that looks up.
    static void FloorFace(Geo geo, Surface surface, float y)
    {
        Span<Vector3> points = stackalloc Vector3[polyA.Count];
        for (int i = 0; i < points.Length; i++) points[i] = new(polyA[i].X, y, polyA[i].Y);
        geo.Poly(points, surface, Vector3.UnitY);
    }

    /// <summary>
    /// Cuts `polyA` at the four sides in turn. The number of passes is even, so the result ends in
    /// `polyA`, where the face methods read it; false means that fewer than three corners are left.
    /// </summary>
    static bool ClipToRect(float x0, float x1, float y0, float y1)
    {
        ClipEdge(polyA, polyB, 0, x0, 1);
        ClipEdge(polyB, polyA, 0, x1, -1);
        ClipEdge(polyA, polyB, 1, y0, 1);
        ClipEdge(polyB, polyA, 1, y1, -1);
        return polyA.Count > 2;
    }

    static void ClipEdge(List<Vector2> from, List<Vector2> to, int axis, float at, int keep)
    {
        to.Clear();
        for (int i = 0; i < from.Count; i++)
        {
            Vector2 p = from[i], q = from[(i + 1) % from.Count];
            float g = (p[axis] - at) * keep, h = (q[axis] - at) * keep;
            if (g >= 0) to.Add(p);
            // Adds the crossing point when the edge changes sides, so `g - h` can't be 0. From x
            // 0.2 to 0.6 cut at 0.5, g is -0.3 and h 0.1, which gives 0.75 of the way, x = 0.5.
            if (g >= 0 != h >= 0) to.Add(p + (q - p) * Math.Clamp(g / (g - h), 0, 1));
        }
    }

    /// Steady chance from 0 to 1 for a tile.
    static float Shade(float i, float j)
    {
        // Keeps the fraction of a large sine, so the same pair gives the same tone at each
        // rebuild; `Floor` makes it positive for negative values as well, -2.3 becoming 0.7.
        float value = Sin(i * 12.9898f + j * 78.233f) * 43758.547f;
        return Math.Clamp(value - Floor(value), 0, 1);
    }

    // Only what a floor shows: the top of a tile, and the bed that shows in the joints.
    static void Flag(Geo geo, Surface surface, float x0, float x1, float z0, float z1)
    {
        // Callers take the joints off first, so a thin remnant may arrive turned inside out and is
        // dropped: a last row 0.011 deep loses 0.006 on both sides.
        if (x1 > x0 && z1 > z0) geo.Poly([new(x0, 0, z0), new(x0, 0, z1), new(x1, 0, z1), new(x1, 0, z0)], surface, Vector3.UnitY);
    }

    static void Bed(Geo geo, Surface surface, Color color, float x0, float x1, float z0, float z1)
    {
        geo.Paint = color;
        geo.Poly([new(x0, -0.004f, z0), new(x0, -0.004f, z1), new(x1, -0.004f, z1), new(x1, -0.004f, z0)], surface, Vector3.UnitY);
    }

    static void Inset(Geo geo, Surface surface, Color color, float x, float z, float size)
    {
        // `size` is the side of the turned square, and half its diagonal is the side times 0.7071:
        // 0.12 reaches about 0.085 from the corner.
        float half = size * 0.70710677f;
        geo.Paint = color;
        geo.Poly([new(x - half, 0.003f, z), new(x, 0.003f, z + half), new(x + half, 0.003f, z), new(x, 0.003f, z - half)], surface, Vector3.UnitY);
    }
}
