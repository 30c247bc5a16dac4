/*
 * Turns the triangles of a body and its clothes into a grid of their outermost depths, over which
 * ApronMaker lays its slabs of cloth. The constructor does all the work, and in a fixed order:
 * triangles are sorted into bins by height, the grid is measured, holes are filled, and the result
 * is smoothed twice and stiffened. A field for the back also measures the waist all along the
 * band. After that nothing changes: Sample and Waist only read.
 */
namespace Pennyway;

/// <summary>How far a dressed body reaches to the front, or to the back, on a grid of 2 cm: what an apron is laid over.</summary>
sealed class ApronField
{
    const float LeftX = -0.24f;                                           // metres
    const float TopY = 0.98f;                                             // metres
    const float Spacing = 0.02f;                                          // metres
    const int Columns = 25;
    const int Bins = 48;                                                  // heights by which triangles are found
    const float HipsHeight = 0.6f;                                        // metres: below them cloth hangs
    const float DrawnInByRow = 0.01f;                                     // metres a row by which hanging cloth comes back to the legs
    /// <summary>
    /// Marks a grid point that no triangle covers. It loses to any number in a Max and survives
    /// subtraction, but Fill must replace it before Smooth, where a single one would pull its
    /// neighbours' averages to minus infinity.
    /// </summary>
    const float Nothing = float.NegativeInfinity;

    readonly float[,] depth;
    readonly int rows;
    readonly float bottom, side;
    readonly float[] waist = [];

    /// <summary>Measures a dressed body. `behind`: as one who stands behind it does.</summary>
    public ApronField(Mesh? body, Mesh? top, Mesh? trousers, float bottom, bool behind = false)
    {
        (this.bottom, side) = (bottom, behind ? -1 : 1);
        // Row 0 is the top. A bottom of 0.28 gives 0.70 / 0.02 + 1 = 36 rows; rounding keeps a
        // small float error from losing one.
        rows = (int)MathF.Round((TopY - bottom) / Spacing) + 1;
        var bins = new List<Vector3>[Bins];
        for (int i = 0; i < Bins; i++) bins[i] = [];
        foreach (var mesh in new[] { body, top, trousers }) Add(mesh, bins);
        var raw = Measure(bins);
        depth = Stiffen(Smooth(Smooth(Fill(raw), raw), raw));
        // One more value than the band has columns, for both its ends. A front field leaves this
        // empty, so Waist may only be asked of a back field.
        if (behind) waist = [.. Enumerable.Range(0, ApronTies.Columns + 1).Select(column => Reach(bins, ApronTies.Towards(column)))];
    }

    /// <summary>How far it is from the body's middle to its outside at the waist, at each column of the band.</summary>
    public float Waist(int column) => waist[column];

    public float Sample(float x, float y)
    {
        // Points off the grid take the value at its border. Stopping at 23.999 keeps i + 1 within
        // the last column, 24; x = 0 gives 12, the middle column.
        float across = Math.Clamp((x - LeftX) / Spacing, 0, Columns - 1.001f), down = Math.Clamp((TopY - y) / Spacing, 0, rows - 1.001f);
        int i = (int)across, j = (int)down;
        float fx = across - i;
        return float.Lerp(float.Lerp(depth[j, i], depth[j, i + 1], fx), float.Lerp(depth[j + 1, i], depth[j + 1, i + 1], fx), down - j);
    }

    int Bin(float y)
    {
        float at = (y - bottom) / (TopY - bottom) * Bins;
        // Heights beyond the grid go to the end bins, and one that isn't a finite number to bin 0,
        // so the index is valid.
        return float.IsFinite(at) ? Math.Clamp((int)MathF.Floor(at), 0, Bins - 1) : 0;
    }

    void Add(Mesh? mesh, List<Vector3>[] bins)
    {
        if (!mesh.Alive) return;
        var at = mesh.Positions;
        if (at.Length == 0) return;
        foreach (var triangles in mesh.Triangles)
            for (int i = 0; i + 2 < triangles.Length; i += 3)
            {
                Vector3 a = Turned(at[triangles[i]]), b = Turned(at[triangles[i + 1]]), c = Turned(at[triangles[i + 2]]);
                Vector3 low = Vector3.Min(a, Vector3.Min(b, c)), high = Vector3.Max(a, Vector3.Max(b, c));
                if (high.Y < bottom - 0.02f || low.Y > 1 || high.X < -0.26f || low.X > 0.26f) continue;
                // A triangle goes into each bin it spans, so that Measure and Reach need to look
                // through only one bin for a height.
                for (int bin = Bin(low.Y); bin <= Bin(high.Y); bin++) bins[bin].AddRange([a, b, c]);
            }
    }

    /// <summary>
    /// For the back this is a half turn about the upright axis, so that the largest Z is the
    /// outermost on either side. Slab turns its points back the same way.
    /// </summary>
    Vector3 Turned(Vector3 point) => new(side * point.X, point.Y, side * point.Z);

    // How far out the cloth lies in a direction, at the waist's height.
    float Reach(List<Vector3>[] bins, Vector2 towards)
    {
        var most = 0f;
        var bin = bins[Bin(ApronTies.Waist)];
        Span<Vector2> cut = stackalloc Vector2[3];
        for (int k = 0; k + 2 < bin.Count; k += 3)
        {
            var cuts = 0;
            for (int i = 0; i < 3; i++)
            {
                Vector3 a = bin[k + i], b = bin[k + (i + 1) % 3];
                if (!Maths.Parts(ApronTies.Waist, a.Y, b.Y)) continue;
                var on = Vector3.Lerp(a, b, (ApronTies.Waist - a.Y) / (b.Y - a.Y));
                // Turns the point back into the body's own frame, in which the band's directions
                // are given.
                cut[cuts++] = side * new Vector2(on.X, on.Z);
            }
            if (cuts != 2) continue;
            float from = Cross(towards, cut[0]), to = Cross(towards, cut[1]);
            if (!Maths.Parts(0, from, to)) continue;
            // Where the cut edge crosses the line along `towards`. Crossings on the far side come
            // out negative and lose to the 0 that `most` starts from.
            most = MathF.Max(most, Vector2.Dot(towards, Vector2.Lerp(cut[0], cut[1], from / (from - to))));
        }
        return most;

        static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
    }

    float[,] Measure(List<Vector3>[] bins)
    {
        var raw = new float[rows, Columns];
        for (int j = 0; j < rows; j++)
            for (int i = 0; i < Columns; i++)
            {
                float x = LeftX + i * Spacing, y = TopY - j * Spacing, most = Nothing;
                var bin = bins[Bin(y)];
                for (int k = 0; k + 2 < bin.Count; k += 3)
                    if (Hit(bin[k], bin[k + 1], bin[k + 2], x, y, out float z)) most = MathF.Max(most, z);
                raw[j, i] = most;
            }
        return raw;
    }

    static bool Hit(Vector3 a, Vector3 b, Vector3 c, float x, float y, out float z)
    {
        z = 0;
        if (x < MathF.Min(a.X, MathF.Min(b.X, c.X)) || x > MathF.Max(a.X, MathF.Max(b.X, c.X))) return false;
        if (y < MathF.Min(a.Y, MathF.Min(b.Y, c.Y)) || y > MathF.Max(a.Y, MathF.Max(b.Y, c.Y))) return false;
        float d = (b.Y - c.Y) * (a.X - c.X) + (c.X - b.X) * (a.Y - c.Y);
        // Seen edge-on, the triangle covers no area and the division would blow up.
        if (MathF.Abs(d) < 1e-9f) return false;
        float one = ((b.Y - c.Y) * (x - c.X) + (c.X - b.X) * (y - c.Y)) / d;
        float two = ((c.Y - a.Y) * (x - c.X) + (a.X - c.X) * (y - c.Y)) / d;
        float three = 1 - one - two;
        // The small tolerance keeps a point on an edge shared by two triangles from slipping
        // between them.
        if (one < -0.0001f || two < -0.0001f || three < -0.0001f) return false;
        z = a.Z * one + b.Z * two + c.Z * three;
        return true;
    }

    // Holes take after their neighbours towards the middle, then after the row above.
    float[,] Fill(float[,] raw)
    {
        var full = (float[,])raw.Clone();
        for (int j = 0; j < rows; j++)
        {
            // Each row reaches at least as far as the one above less 1 cm, so cloth falls from the
            // belly instead of following the legs inwards: 0.15 above gives at least 0.14 here.
            if (j > 0 && TopY - j * Spacing < HipsHeight)
                for (int i = 0; i < Columns; i++) full[j, i] = MathF.Max(full[j, i], full[j - 1, i] - DrawnInByRow);
            for (int pass = 0; pass < 2; pass++)
                for (int i = 0; i < Columns; i++)
                {
                    float inner = full[j, i <= 11 ? i + 1 : i - 1];
                    if (full[j, i] == Nothing && inner != Nothing) full[j, i] = inner - 0.012f;
                }
            // Whatever is still empty copies the row above, already complete, or takes 12 cm in
            // the top row. No hole is left after this.
            for (int i = 0; i < Columns; i++) if (full[j, i] == Nothing) full[j, i] = j > 0 ? full[j - 1, i] : 0.12f;
        }
        return full;
    }

    // Cloth doesn't fold round the flanks, where it would cut into them.
    float[,] Stiffen(float[,] soft)
    {
        const float fall = 0.026f;
        for (int j = 0; j < rows; j++)
            for (int i = Columns / 2 - 1; i >= 0; i--)
            {
                // Works outwards from the middle column, so each step builds on a neighbour
                // already raised. With 0.12 in the middle, the next columns are at least 0.094 and
                // 0.068.
                soft[j, i] = MathF.Max(soft[j, i], soft[j, i + 1] - fall);
                soft[j, Columns - 1 - i] = MathF.Max(soft[j, Columns - 1 - i], soft[j, Columns - 2 - i] - fall);
            }
        return soft;
    }

    float[,] Smooth(float[,] from, float[,] raw)
    {
        var to = new float[rows, Columns];
        for (int j = 0; j < rows; j++)
            for (int i = 0; i < Columns; i++)
            {
                float sum = 2 * from[j, i], count = 2;
                if (j > 0) (sum, count) = (sum + from[j - 1, i], count + 1);
                if (j < rows - 1) (sum, count) = (sum + from[j + 1, i], count + 1);
                if (i > 0) (sum, count) = (sum + from[j, i - 1], count + 1);
                if (i < Columns - 1) (sum, count) = (sum + from[j, i + 1], count + 1);
                // The average counts the point itself twice. The measured depth is the lower
                // limit, so smoothing can't sink cloth into the body: 0.10 among four neighbours
                // of 0.16 becomes 0.84 / 6 = 0.14.
                to[j, i] = MathF.Max(sum / count, raw[j, i]);
            }
        return to;
    }
}
