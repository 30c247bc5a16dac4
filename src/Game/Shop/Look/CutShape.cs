namespace Pennyway;

/// <summary>The one flat shape in hand while a floor or a wall gets its pattern: built of corners, then cut to a rectangle.</summary>
static class CutShape
{
    static readonly List<Vector2> corners = new(16), spare = new(16);

    public static List<Vector2> Begin()
    {
        corners.Clear();
        return corners;
    }

    /// <summary>Cuts off what hangs over a rectangle; false when nothing is left.</summary>
    public static bool Within(float x0, float x1, float y0, float y1)
    {
        Cut(corners, spare, 0, x0, 1);
        Cut(spare, corners, 0, x1, -1);
        Cut(corners, spare, 1, y0, 1);
        Cut(spare, corners, 1, y1, -1);
        return corners.Count > 2;
    }

    static void Cut(List<Vector2> from, List<Vector2> to, int axis, float at, int keep)
    {
        to.Clear();
        for (int i = 0; i < from.Count; i++)
        {
            Vector2 start = from[i], end = from[(i + 1) % from.Count];
            float startInside = (start[axis] - at) * keep, endInside = (end[axis] - at) * keep;
            if (startInside >= 0) to.Add(start);
            if (Maths.Parts(0, startInside, endInside))
                to.Add(start + (end - start) * Math.Clamp(startInside / (startInside - endInside), 0, 1));
        }
    }
}
