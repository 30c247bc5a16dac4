using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Softens the sides of a turned picture: it fades out over their last pixel; cut off there, they would show steps.</summary>
static class SoftEdge
{
    const int MostPoints = 64;                             // points: what has more is tiles, whose picture hides the steps
    const float StraightShare = 0.001f;

    static readonly UiMesh soft = new();

    /// <summary>Whether its edges would show steps: not while it lies on the screen's pixels, nor after a quarter of a turn.</summary>
    internal static bool Needed(Graphic graphic)
    {
        if (graphic is not (Image or RawImage) || graphic.PointCount is 0 or > MostPoints) return false;
        ref readonly var place = ref graphic.Node.WorldMatrix();
        var (along, across) = (MathF.Abs(place.M11), MathF.Abs(place.M12));
        return MathF.Min(along, across) > StraightShare * MathF.Max(along, across);
    }

    /// <summary>The graphic's triangles with soft sides:
    /// the outermost points move in by half a pixel, and each has an unseen twin half a pixel further out.</summary>
    internal static void Of(Graphic graphic, out ReadOnlySpan<UiVertex> points, out ReadOnlySpan<int> corners)
    {
        var (hard, count) = (graphic.Points, graphic.PointCount);
        ref readonly var place = ref graphic.Node.WorldMatrix();
        Vector2 half = new(0.5f / new Vector2(place.M11, place.M12).Length(), 0.5f / new Vector2(place.M21, place.M22).Length());
        Vector2 low = hard[0].At, high = low;
        for (var i = 1; i < count; i++) (low, high) = (Vector2.Min(low, hard[i].At), Vector2.Max(high, hard[i].At));

        soft.Clear();
        for (var i = 0; i < count; i++)
            soft.Vertices.Add(hard[i] with { At = hard[i].At - half * Side(hard[i].At, low, high) });
        for (var i = 0; i < count; i++)
        {
            var clear = hard[i].Color with { A = 0 };
            soft.Vertices.Add(hard[i] with { At = hard[i].At + half * Side(hard[i].At, low, high), Color = clear });
        }

        for (var i = 0; i < graphic.CornerCount; i += 3)
        {
            var (a, b, c) = (graphic.Corners[i], graphic.Corners[i + 1], graphic.Corners[i + 2]);
            soft.Triangle(a, b, c);
            Rim(a, b);
            Rim(b, c);
            Rim(c, a);
        }
        points = CollectionsMarshal.AsSpan(soft.Vertices);
        corners = CollectionsMarshal.AsSpan(soft.Triangles);

        void Rim(int from, int to)
        {
            var (one, other) = (Side(hard[from].At, low, high), Side(hard[to].At, low, high));
            if ((one.X == 0 || one.X != other.X) && (one.Y == 0 || one.Y != other.Y)) return;
            soft.Triangle(from, from + count, to + count);
            soft.Triangle(to + count, to, from);
        }
    }

    // -1 or 1 on a side of the whole, 0 between them.
    static Vector2 Side(Vector2 at, Vector2 low, Vector2 high) => new(Side(at.X, low.X, high.X), Side(at.Y, low.Y, high.Y));

    static float Side(float at, float low, float high)
    {
        if (at <= low) return -1;
        return at >= high ? 1 : 0;
    }
}
