using Grid = (System.Numerics.Vector3 Point, float Shade)[,];

namespace Pennyway.Content.People;

/// <summary>Soft curves through modelled corners, for people seen so closely that straight edges would show. Folds stay folds.</summary>
static class Curves
{
    const int FewCorners = 12;                                            // so many corners need one more between two, fewer need two
    const int ManyCorners = 40;                                           // so many corners need none between them
    const float LittleSize = 0.15f;                                       // metres: what is smaller looks round with fewer
    const float FoldCosine = -0.25f;                                      // cosine of a turn that is meant to be sharp
    const float BowCosine = 0.2f;                                         // cosine of a round one
    const float BendReach = 1.5f;                                         // of the shorter side: so far a long one bends towards it

    /// <summary>A grid with more places between its own. Paint keeps to its fields.</summary>
    public static (Grid At, Ink[,] Inks, int Rows, int Columns, int Wide) Bend(Grid at, Ink[,] inks, bool ring)
    {
        int rows = inks.GetLength(0), columns = inks.GetLength(1), width = at.GetLength(1), most = Size(at) < LittleSize ? 2 : 3;
        int down = Math.Min(Finer(rows), most), across = Math.Min(Finer(columns), most);
        bool closed = ring || Enumerable.Range(0, rows + 1).All(i => Vector3.DistanceSquared(at[i, 0].Point, at[i, columns].Point) < 1e-8f);
        int moreRows = rows * down, moreColumns = columns * across, moreWide = ring ? moreColumns : moreColumns + 1;

        var half = new Vector4[rows + 1, moreWide];
        for (int i = 0; i <= rows; i++)
        {
            var line = new Vector4[columns + 1];
            for (int j = 0; j <= columns; j++) line[j] = new(at[i, j % width].Point, at[i, j % width].Shade);
            var bent = Through(line, across, closed ? line[columns - 1] : null, closed ? line[1] : null);
            for (int j = 0; j < moreWide; j++) half[i, j] = bent[j];
        }
        var all = new (Vector3, float)[moreRows + 1, moreWide];
        bool top = closed && Meets(0), foot = closed && Meets(rows);
        for (int j = 0; j < moreWide; j++)
        {
            var line = new Vector4[rows + 1];
            for (int i = 0; i <= rows; i++) line[i] = half[i, j];
            // over a pole it goes on at the other side
            int opposite = (j + moreColumns / 2) % moreColumns;
            var bent = Through(line, down, top ? half[1, opposite] : null, foot ? half[rows - 1, opposite] : null);
            for (int i = 0; i <= moreRows; i++) all[i, j] = (new(bent[i].X, bent[i].Y, bent[i].Z), bent[i].W);
        }
        var paint = new Ink[moreRows, moreColumns];
        for (int i = 0; i < moreRows; i++) for (int j = 0; j < moreColumns; j++) paint[i, j] = inks[i / down, j / across];
        return (all, paint, moreRows, moreColumns, moreWide);

        bool Meets(int row)
        {
            for (int j = 1; j < width; j++) if (Vector3.DistanceSquared(at[row, j].Point, at[row, 0].Point) > 1e-8f) return false;
            return true;
        }
    }

    static int Finer(int fields) => fields switch { >= ManyCorners => 1, >= FewCorners => 2, _ => 3 };

    public static float Size(Grid at)
    {
        Vector3 low = new(9), high = new(-9);
        foreach (var (point, _) in at) (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        return Vector3.Distance(low, high);
    }

    /// <summary>Places and shades on a curve: `finer` for each side between two corners, and the last corner.
    /// `before` and `after` lie beyond its ends.</summary>
    public static Vector4[] Through(Vector4[] corners, int finer, Vector4? before = null, Vector4? after = null)
    {
        int last = corners.Length - 1;
        var all = new Vector4[last * finer + 1];
        for (int i = 0; i < last; i++)
        {
            Vector4 from = corners[i], to = corners[i + 1];
            float side = LengthOf(to - from);
            var leaves = Way(i > 0 ? corners[i - 1] : before, from, to, side);
            var comes = -Way(i + 2 <= last ? corners[i + 2] : after, to, from, side);
            for (int j = 0; j < finer; j++)
            {
                float t = j / (float)finer, s = t * t * (3 - 2 * t);
                all[i * finer + j] = from + (to - from) * s + leaves * (t * (1 - t) * (1 - t)) - comes * (t * t * (1 - t));
            }
        }
        all[^1] = corners[last];
        return all;
    }

    /// <summary>A line with more points, bent softly through those that are given, on a surface.</summary>
    public static Vector2[] Open(Vector2[] path, int finer) => [.. Through(Raised(path), finer).Select(Flat)];

    /// <summary>More points for the outline of a flat piece of cloth, round through its corners.</summary>
    public static Vector2[] Closed(Vector2[] around, int finer)
    {
        var line = Raised([.. around, around[0]]);
        return [.. Through(line, finer, line[^2], line[1]).SkipLast(1).Select(Flat)];
    }

    static Vector4[] Raised(Vector2[] path) => [.. path.Select(at => new Vector4(at, 0, 0))];
    static Vector2 Flat(Vector4 at) => new(at.X, at.Y);

    // How the curve sets off from a corner towards the next, as long as that side.
    static Vector4 Way(Vector4? before, Vector4 at, Vector4 next, float side)
    {
        var ahead = next - at;
        if (side < 1e-6f || before is not { } behind) return ahead;
        float other = LengthOf(at - behind);
        if (other < 1e-6f) return ahead;
        Vector4 come = (at - behind) / other, go = ahead / side;
        float round = Figure.Soft(FoldCosine, BowCosine, come.X * go.X + come.Y * go.Y + come.Z * go.Z);
        var way = (side * come + other * go) / (side + other);
        return Vector4.Lerp(ahead, way * Min(side, BendReach * other), round);
    }

    static float LengthOf(Vector4 way) => new Vector3(way.X, way.Y, way.Z).Length();
}
