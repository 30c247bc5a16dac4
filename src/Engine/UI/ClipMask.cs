namespace Engine;

/// <summary>What lies below this rectangle shows and takes touches only inside it.</summary>
public class ClipMask : Component
{
    internal override void OnAdded()
    {
        Rect.Mask = this;
        Rect.Board?.MarkForPainting();
    }

    internal override void OnRemoved()
    {
        Rect.Mask = null;
        Rect.Board?.MarkForPainting();
    }

    /// <summary>The rectangle on the screen; a turned one counts with its bounds.</summary>
    internal static Area OnScreen(RectNode rect)
    {
        Span<Vector3> four = stackalloc Vector3[4];
        rect.Corners(four);
        Vector3 low = four[0], high = four[0];
        for (var i = 1; i < 4; i++) (low, high) = (Vector3.Min(low, four[i]), Vector3.Max(high, four[i]));
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>The part that two areas have in common; without any size where there is none.</summary>
    internal static Area Both(Area a, Area b)
    {
        var low = Vector2.Max(a.Min, b.Min);
        var size = Vector2.Max(Vector2.Min(a.Max, b.Max) - low, default);
        return new(low.X, low.Y, size.X, size.Y);
    }
}
