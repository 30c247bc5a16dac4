namespace Pennyway;

/// <summary>A way over the floor for something that doesn't turn on the spot: straight from corner to corner, each of them rounded.
/// It is read by distance, and goes on straight beyond its end.</summary>
public sealed class TrolleyWay
{
    const float PointsApart = 0.05f;                                      // metres between its points
    const float RoundedLength = 0.5f;                                     // metres before and behind a corner
    const int CurvePieces = 8;                                            // pieces of a rounded corner

    readonly List<Vector3> points = [];
    Vector3 end;

    public float Length { get; private set; }

    public TrolleyWay Lay(params ReadOnlySpan<Vector3> corners)
    {
        points.Clear();
        points.Add(corners[0]);
        for (var i = 1; i < corners.Length - 1; i++)
        {
            Vector3 corner = corners[i], back = corners[i - 1] - corner, on = corners[i + 1] - corner;
            var round = MathF.Min(RoundedLength, MathF.Min(back.Length(), on.Length()) / 2);
            Vector3 from = corner + Vector3.Normalize(back) * round, to = corner + Vector3.Normalize(on) * round;
            for (var piece = 0; piece <= CurvePieces; piece++)
            {
                var share = piece / (float)CurvePieces;
                Run(Vector3.Lerp(Vector3.Lerp(from, corner, share), Vector3.Lerp(corner, to, share), share));
            }
        }
        end = corners[^1];
        Run(end);
        Length = (points.Count - 1) * PointsApart + (end - points[^1]).Length();
        return this;
    }

    void Run(Vector3 to)
    {
        while (Vector3.Distance(to, points[^1]) >= PointsApart) points.Add(points[^1] + Vector3.Normalize(to - points[^1]) * PointsApart);
    }

    /// <summary>The place so many metres along the way.</summary>
    public Vector3 At(float along)
    {
        var i = Math.Clamp((int)(along / PointsApart), 0, points.Count - 1);
        return points[i] + Ahead(i) * (along - i * PointsApart);
    }

    /// <summary>The direction of the way there.</summary>
    public Vector3 Ahead(float along) => Ahead(Math.Clamp((int)(along / PointsApart), 0, points.Count - 1));

    Vector3 Ahead(int i)
    {
        var way = i + 1 < points.Count ? points[i + 1] - points[i] : end - points[i];
        return way.LengthSquared() > 1e-6f ? Vector3.Normalize(way) : Vector3.Normalize(points[i] - points[i - 1]);
    }
}
