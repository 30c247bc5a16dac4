/*
 * Fills a rectangle with flat pieces that face up, in the pattern ShopStyle gives for a floor. Lay
 * picks the pattern; each one counts its pieces from `origin` along x and from `z1` towards the
 * street, and colours them by these counts. A piece that two neighbouring layers share therefore
 * gets the same place and colour in both. The Geo's paint is set before each shape, as it holds
 * for whatever is drawn next.
 */
using static System.MathF;
using static Pennyway.ShopPaint;

namespace Pennyway;

/// <summary>Lays a floor from `x0` to `x1` and from the street side `z0` to the back `z1`.
/// Patterns are anchored at an x and at the back, so that pieces laid apart meet.</summary>
public readonly struct FloorLayer(Geo geo, float x0, float x1, float z0, float z1, float origin)
{
    static readonly Color grout = new(0.78f, 0.76f, 0.72f);

    /// <summary>How large tiles are against the shop's: a small room takes smaller ones.</summary>
    public float TileSize { get; init; } = 1;

    public void Lay(int floor)
    {
        // A strip under a millimetre gets nothing, not even a bed.
        if (x1 - x0 < 0.001f) return;
        var (_, first, second, _, _) = ShopStyle.FloorsKeys[Math.Clamp(floor, 0, ShopStyle.FloorsKeys.Length - 1)];
        var (kind, scale, accent) = ShopStyle.FloorLook(floor);
        if (kind == FloorKind.Hexagon) Hexagons(first, second, accent, scale);
        else if (kind == FloorKind.Herringbone) Herringbone(first, second, scale);
        else if (kind == FloorKind.Parquet) Parquet(first, second);
        else Tiles(kind, scale * TileSize, first, second, accent);
        // Parquet and square tiles leave their joints open, and the grout shows through them.
        if (kind is not (FloorKind.Hexagon or FloorKind.Herringbone)) Bed(grout);    // those bring their own
    }

    void Parquet(Color first, Color second)
    {
        const float plank = 1.2f, row = 0.18f;
        float edge = z1;
        for (int f = 0; z0 + 0.01f < edge; f++, edge -= row)
        {
            // Each row starts 0.4 further left, in turns of three. Three shifts make one plank of
            // 1.2, so the joints line up again in every third row.
            float start = origin - 0.4f * (f % 3);
            // Finds the plank that covers x0. With origin 0, x0 = 1 and f = 1, start is -0.4 and k
            // is 1: the plank begins at 0.8 and is cut at 1.
            int k = (int)Floor((x0 - start) / plank);
            for (float x = start + k * plank; x < x1; x += plank, k++)
            {
                float left = Max(x0, x), right = Min(x + plank, x1);
                if (right - left < 0.02f) continue;
                geo.Paint = Color.Lerp(first, second, Shade(f, k));
                Flag(left + 0.005f, right - 0.005f, edge - 0.175f, edge - 0.005f);
            }
        }
    }

    void Herringbone(Color first, Color second, float width)
    {
        // Boards lie at 45 degrees. They are laid out along two slanted axes, s and t, and turned
        // into x and z only when the corners are added; `cos` is that of 45 degrees.
        const float cos = 0.70710677f, gap = 0.004f;
        float plank = 4 * width;
        Bed(Color.Lerp(second, Ink, 0.35f));
        // A pair reaches 6 * width * cos to the right of its start, so the count begins that far
        // before x0. Next pairs lie 2 * width * cos apart in x, rows 8 * width * cos in z: 0.141
        // and 0.566 for a width of 0.1.
        int from = (int)Ceiling((x0 - origin - 6 * width * cos) / (2 * width * cos)) - 1;
        int to = (int)Floor((x1 - origin) / (2 * width * cos)) + 1;
        int rows = (int)Ceiling((width * cos + (z1 - z0)) / (8 * width * cos)) + 1;
        for (int i = from; i <= to; i++) for (int j = -1; j <= rows; j++) for (int k = 0; k < 2; k++)
        {
            float s = i * width - plank * j, t = i * width + plank * j;
            // The first board runs along t; the second lies across its end, along s. Together they
            // make the L that repeats.
            var (s0, s1, t0, t1) = k == 0 ? (s, s + width, t, t + plank) : (s + width - plank, s + width, t + plank, t + plank + width);
            var board = CutShape.Begin();
            (float, float)[] corners = [(s0 + gap, t0 + gap), (s0 + gap, t1 - gap), (s1 - gap, t1 - gap), (s1 - gap, t0 + gap)];
            foreach (var (p, q) in corners)
                board.Add(new(origin + (q + p) * cos, z1 + (p - q) * cos));
            // Within is told only the bounds and judges the shape begun last, so Begin, Add,
            // Within and Face have to keep this order.
            if (!CutShape.Within(x0, x1, z0, z1)) continue;
            geo.Paint = Color.Lerp(first, second, Shade(2 * i + k, j));
            Face(board);
        }
    }

    void Hexagons(Color first, Color second, Color accent, float radius)
    {
        const float joint = 0.009f;
        Bed(new(0.86f, 0.81f, 0.74f));
        // Radius goes from centre to corner. A radius of 0.2 gives stones 0.346 high in columns
        // 0.3 apart; odd columns are shifted by half a height to interlock.
        float height = radius * 1.7320508f, step = 1.5f * radius;
        for (int i = (int)Floor((x0 - origin) / step) - 1; i <= (int)Ceiling((x1 - origin) / step) + 1; i++)
        {
            float x = origin + step * i, shift = i % 2 != 0 ? height / 2 : 0;
            if (x + radius < x0 || x - radius > x1) continue;
            for (int j = -1; j <= (int)Ceiling((z1 - z0) / height) + 1; j++)
            {
                float z = z1 - height * j - shift;
                if (z + height / 2 < z0 || z - height / 2 > z1) continue;
                var stone = CutShape.Begin();
                for (int k = 0; k < 6; k++)
                    stone.Add(new(x + Cos(k * PI / 3) * (radius - joint), z + Sin(k * PI / 3) * (radius - joint)));
                if (!CutShape.Within(x0, x1, z0, z1)) continue;
                // About 47 stones in 100 take the first colour, 46 the second and 7 the accent.
                geo.Paint = Shade(i, j) switch
                {
                    < 0.47f => first,
                    < 0.93f => second,
                    _ => accent,
                };
                Face(stone);
            }
        }
    }

    void Tiles(FloorKind kind, float tile, Color first, Color second, Color accent)
    {
        // The small addition keeps a quotient such as 2.99999 from starting one column too early.
        for (int column = (int)Floor((x0 - origin) / tile + 0.0001f); origin + column * tile < x1 - 0.01f; column++)
        {
            float x = origin + column * tile, left = Max(x, x0), right = Min(x + tile, x1);
            if (right - left < 0.02f || z0 + 0.01f >= z1) continue;
            float top = z1;
            for (int row = 0; row == 0 || top > z0 + 0.01f; row++, top -= tile)
            {
                float bottom = Max(top - tile, z0);
                geo.Paint = Tone(kind, column, row, first, second, accent);
                Flag(left + 0.006f, right - 0.006f, bottom + 0.006f, top - 0.006f);
                // A column cut at the left has its corner outside this floor, so the inset there
                // is left out. Insets sit on a tile's back left corner.
                if (x < x0 - 0.01f) continue;
                if (kind == FloorKind.Diamonds && (column + row) % 2 == 0) Inset(second, x, top, 0.12f * TileSize);
                if (kind == FloorKind.Cabochon) Inset(accent, x, top, 0.15f * TileSize);
            }
        }
    }

    static Color Tone(FloorKind kind, int column, int row, Color first, Color second, Color accent)
    {
        if (kind != FloorKind.Mosaic) return (column + row) % 2 == 0 ? first : second;
        // Thirds of the chance pick the colour: 0.5 becomes 1 and takes the second. A chance of
        // exactly 1 becomes 3 and still falls to the accent.
        return (int)Floor(3 * Shade(column, row)) switch { 0 => first, 1 => second, _ => accent };
    }

    /// <summary>How dark a tile is, by steady chance from 0 to 1.</summary>
    public static float Shade(float i, float j)
    {
        // Keeps the fraction of a large sine, so the same two numbers give the same shade whenever
        // a floor is laid again.
        float value = Sin(i * 12.9898f + j * 78.233f) * 43758.547f;
        return Math.Clamp(value - Floor(value), 0, 1);
    }

    // Only what a floor shows: the top of a tile, and the bed that shows in the joints.

    void Face(List<Vector2> shape)
    {
        Span<Vector3> points = stackalloc Vector3[shape.Count];
        for (int i = 0; i < points.Length; i++) points[i] = new(shape[i].X, 0, shape[i].Y);
        geo.Poly(Vector3.UnitY, points);
    }

    void Flag(float left, float right, float near, float far)
    {
        // Joints can use up a narrow rest: a last row 0.011 deep loses 0.012 and is not drawn.
        if (right <= left || far <= near) return;
        geo.Poly(Vector3.UnitY, [new(left, 0, near), new(left, 0, far), new(right, 0, far), new(right, 0, near)]);
    }

    void Bed(Color color)
    {
        geo.Paint = color;
        // Lies 4 mm below the tiles, so the two never share a plane.
        geo.Poly(Vector3.UnitY, [new(x0, -0.004f, z0), new(x0, -0.004f, z1), new(x1, -0.004f, z1), new(x1, -0.004f, z0)]);
    }

    // In a joint of its own, or a pale stone would only bite into its darker neighbours. Shadows lie over it.
    void Inset(Color color, float x, float z, float size)
    {
        // Size is the side of the square; standing on its corner it reaches size / √2 each way,
        // 0.085 for 0.12. Both diamonds stay below 0.002, where the lowest layer of LayerDepth
        // begins.
        var half = size / MathF.Sqrt(2);
        Diamond(grout, x, 0.0008f, z, half + 0.012f);
        Diamond(color, x, 0.0016f, z, half);
    }

    void Diamond(Color paint, float x, float y, float z, float half)
    {
        geo.Paint = paint;
        geo.Poly(Vector3.UnitY, [new(x - half, y, z), new(x, y, z + half), new(x + half, y, z), new(x, y, z - half)]);
    }
}
