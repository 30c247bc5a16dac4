namespace Pennyway;

/// <summary>What holds an apron: a band round the waist, a bow on it, and for those with a bib two straps that cross on the back.</summary>
static class ApronTies
{
    /// <summary>The height of the waist over the floor, in metres.</summary>
    public const float Waist = 0.615f;
    /// <summary>How low the ties hang, in metres over the floor.</summary>
    public const float Lowest = 0.44f;
    const float Highest = 0.905f;                                         // metres: where straps begin
    /// <summary>In how many columns the band goes round the body.</summary>
    public const int Columns = 14;
    const float FirstAngle = 55;                                          // degrees off the front, under the apron's edge

    /// <summary>The way from the body's middle to a column of the band, as x and z.</summary>
    public static Vector2 Towards(int column)
    {
        var (x, z) = MathF.SinCos(float.Lerp(FirstAngle, 360 - FirstAngle, column / (float)Columns) * MathF.PI / 180);
        return new(x, z);
    }

    /// <summary>The panels of an apron's back, as one who stands behind it sees it.</summary>
    public static IEnumerable<ApronPanel> Of(ApronCut cut)
    {
        if (cut is ApronCut.Full or ApronCut.Work or ApronCut.Striped)
            foreach (float side in Geo.Sides) yield return Piece(Highest, Waist, 0.009f + side * 0.002f, 0, 7, 2, y => Strap(y, side));
        foreach (float side in Geo.Sides)
        {
            yield return Piece(Waist - 0.01f, Waist - 0.155f, 0.017f, 0, 4, 2, y => Around(side * (0.012f + 0.42f * (Waist - y)), 0.02f));
            yield return Piece(Waist + 0.058f, Waist - 0.046f, 0.028f, 0.018f, 6, 4, y => Loop(MathF.Abs(y - Waist - 0.006f), side));
        }
        yield return Piece(Waist + 0.026f, Waist - 0.024f, 0.042f, 0.004f, 3, 3, _ => Around(0, 0.024f));
    }

    static ApronPanel Piece(float top, float bottom, float front, float bulge, int rows, int columns, Func<float, (float, float)> span) =>
        new(top, bottom, 0, front, bulge, 0, 0.95f, 0.6f, rows, columns, Ivory: false, span);

    static (float, float) Around(float center, float half) => (center - half, center + half);
    static (float, float) Strap(float y, float side) =>
        Around(side * float.Lerp(-0.07f, 0.088f, (y - Waist) / (Highest - Waist)), 0.015f);

    static (float, float) Loop(float off, float side)
    {
        float inner = 0.008f + 0.75f * off, outer = 0.135f - 14 * off * off;
        return side > 0 ? (inner, outer) : (-outer, -inner);
    }
}
