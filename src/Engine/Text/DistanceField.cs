using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Engine;

/// <summary>Turns a letter's outline into distances: exact to the curve, not traced from pixels.</summary>
static class DistanceField
{
    const int Spread = GlyphAtlas.Spread;

    const float Roughness = 0.03f;      // how far the pieces of a curve may leave it, in pixels

    // Squared distances, and where the outline turns a row inside out. Rows have room for a whole vector past their end.
    static float[] near = new float[4096];
    static int[] turns = new int[4096];
    static int width;

    /// <summary>Writes the cell of `columns` × `rows` pixels; the outline is in atlas pixels around the pen, y down as Skia has it,
    /// and seamless when no strokes overlap.</summary>
    public static void Draw(SKPath outline, bool seamless, Span<byte> field, int stride, int columns, int rows, int left, int foot)
    {
        width = columns + Vector<float>.Count;
        var cells = width * rows;
        if (near.Length < cells) (near, turns) = (new float[cells], new int[cells]);
        near.AsSpan(0, cells).Fill((Spread + 1) * (Spread + 1));
        turns.AsSpan(0, cells).Clear();

        // Overlapping strokes become one shape, or their edges would show inside; its holes count by even and odd.
        using var plain = seamless ? null : outline.Simplify();
        Trace(plain ?? outline, columns, rows, left, foot);
        var inside = plain != null ? 1 : ~0;

        for (var row = 0; row < rows; row++)
        {
            var winding = 0;
            for (var column = 0; column < columns; column++)
            {
                var i = row * width + column;
                winding += turns[i];
                var distance = MathF.Sqrt(near[i]) * ((winding & inside) != 0 ? 1 : -1);
                field[row * stride + column] = (byte)Math.Clamp((int)((0.5f + distance / (2 * Spread)) * 255 + 0.5f), 0, 255);
            }
        }
    }

    static void Trace(SKPath path, int columns, int rows, int left, int foot)
    {
        Span<SKPoint> points = stackalloc SKPoint[4];
        using var walk = path.CreateIterator(true);
        for (SKPathVerb verb; (verb = walk.Next(points)) != SKPathVerb.Done;)
        {
            if (verb is SKPathVerb.Move or SKPathVerb.Close) continue;

            var steps = verb switch
            {
                SKPathVerb.Line => 1,
                SKPathVerb.Cubic => Math.Max(Steps(points[..3], 3), Steps(points[1..], 3)),
                _ => Steps(points[..3], 1),
            };
            var from = points[0];
            for (var step = 1; step <= steps; step++)
            {
                var to = At(verb, points, step / (float)steps);
                Line(from.X - left, -from.Y - foot, to.X - left, -to.Y - foot, columns, rows);
                from = to;
            }
        }
    }

    static int Steps(ReadOnlySpan<SKPoint> three, int weight)
    {
        var bend = three[0] + three[2] - three[1] - three[1];
        return Math.Clamp((int)MathF.Ceiling(MathF.Sqrt(weight * bend.Length / (4 * Roughness))), 1, 12);
    }

    static SKPoint At(SKPathVerb verb, Span<SKPoint> p, float t)
    {
        var s = 1 - t;
        return verb switch
        {
            SKPathVerb.Line => p[1],
            SKPathVerb.Cubic => new(
                s * s * s * p[0].X + 3 * s * s * t * p[1].X + 3 * s * t * t * p[2].X + t * t * t * p[3].X,
                s * s * s * p[0].Y + 3 * s * s * t * p[1].Y + 3 * s * t * t * p[2].Y + t * t * t * p[3].Y),
            _ => new(
                s * s * p[0].X + 2 * s * t * p[1].X + t * t * p[2].X,
                s * s * p[0].Y + 2 * s * t * p[1].Y + t * t * p[2].Y),
        };
    }

    // Fast from the first letter on: the first screen needs a hundred of them.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Line(float x0, float y0, float x1, float y1, int columns, int rows)
    {
        Cross(x0, y0, x1, y1, columns, rows);

        int first = Math.Max(0, (int)(MathF.Min(x0, x1) - Spread - 1)), last = Math.Min(columns - 1, (int)(MathF.Max(x0, x1) + Spread + 1));
        int low = Math.Max(0, (int)(MathF.Min(y0, y1) - Spread - 1)), high = Math.Min(rows - 1, (int)(MathF.Max(y0, y1) + Spread + 1));
        float x = x1 - x0, y = y1 - y0, length = x * x + y * y, share = length > 0 ? 1 / length : 0;
        Vector<float> one = Vector<float>.One, zero = Vector<float>.Zero, steps = Vector<float>.Indices + new Vector<float>(0.5f - x0);
        for (var row = low; row <= high; row++)
        {
            var py = row + 0.5f - y0;
            var line = near.AsSpan(row * width, width);
            for (var column = first; column <= last; column += Vector<float>.Count)
            {
                var px = steps + new Vector<float>(column);
                var along = Vector.Min(one, Vector.Max(zero, (px * x + new Vector<float>(py * y)) * share));
                Vector<float> dx = px - along * x, dy = new Vector<float>(py) - along * y;
                var place = line.Slice(column, Vector<float>.Count);
                Vector.Min(dx * dx + dy * dy, new Vector<float>(place)).CopyTo(place);
            }
        }
    }

    // Marks where a row's middle crosses the line: all pixels to the right are once more, or once less, inside.
    static void Cross(float x0, float y0, float x1, float y1, int columns, int rows)
    {
        if (y0 == y1) return;

        var turn = y1 > y0 ? 1 : -1;
        float low = MathF.Min(y0, y1), high = MathF.Max(y0, y1);
        for (var row = Math.Max(0, (int)MathF.Ceiling(low - 0.5f)); row < rows && row + 0.5f < high; row++)
        {
            var x = x0 + (row + 0.5f - y0) / (y1 - y0) * (x1 - x0);
            var column = Math.Max(0, (int)MathF.Ceiling(x - 0.5f));
            if (column < columns) turns[row * width + column] += turn;
        }
    }
}
