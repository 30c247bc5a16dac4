namespace Tarn;

/// <summary>Curved flights between elements of the screen, in the space of one rectangle, measured from its middle.</summary>
public static class UIFlight
{
    const float ControlAt = 0.45f;                                // of the way

    public static Vector2 LocalCenter(RectNode space, RectNode target)
    {
        var world = Vector3.Transform(new(target.Area.Center, 0), target.ToWorld);
        var local = Vector3.Transform(world, space.ToLocal);
        return new Vector2(local.X, local.Y) - space.Area.Center;
    }

    public static float LocalWidth(RectNode space, RectNode target) =>
        target.Area.Width * target.WorldScale.X / Math.Max(space.WorldScale.X, 0.0001f);

    /// <summary>A positive bend bows the path to the left of the flight.</summary>
    public static Vector2 Control(Vector2 from, Vector2 to, float bend)
    {
        var way = to - from;
        var left = way == Vector2.Zero ? Vector2.Zero : Vector2.Normalize(new(-way.Y, way.X));
        return from + way * ControlAt + left * bend;
    }

    public static Vector2 Bezier(Vector2 from, Vector2 control, Vector2 to, float t) =>
        (1 - t) * (1 - t) * from + 2 * (1 - t) * t * control + t * t * to;

    /// <summary>How far a flight has come at a time from 0 to 1: slow start, fast arrival.</summary>
    public static float Pull(float t) => t * t * t;
}
