namespace Engine;

public static class Tweens
{
    public static Tween MoveTo(this Node node, Vector3 local, float seconds, Axis axes = Axis.All) => throw new NotImplementedException();
    public static Tween MoveToWorld(this Node node, Vector3 to, float seconds, Axis axes = Axis.All) => throw new NotImplementedException();
    public static Tween JumpTo(this Node node, Vector3 local, float height, int jumps, float seconds) => throw new NotImplementedException();
    public static Tween TurnTo(this Node node, Quaternion local, float seconds) => throw new NotImplementedException();
    public static Tween TurnBy(this Node node, Vector3 degrees, float seconds) => throw new NotImplementedException();
    public static Tween ScaleTo(this Node node, float to, float seconds) => throw new NotImplementedException();
    public static Tween ScaleTo(this Node node, Vector3 to, float seconds, Axis axes = Axis.All) => throw new NotImplementedException();
    public static Tween PunchPosition(this Node node, Vector3 by, float seconds, int vibrato = 6, float elasticity = 0.6f) => throw new NotImplementedException();
    public static Tween PunchScale(this Node node, Vector3 by, float seconds, int vibrato = 6, float elasticity = 0.6f) => throw new NotImplementedException();
    public static Tween PunchTurn(this Node node, Vector3 degrees, float seconds, int vibrato = 6, float elasticity = 0.6f) => throw new NotImplementedException();
    public static Tween Shake(this Node node, Vector3 strength, float seconds, int vibrato = 10, float randomness = 90, bool turn = false) => throw new NotImplementedException();
    public static Tween SlideTo(this RectNode rect, Vector2 at, float seconds) => throw new NotImplementedException();
    public static Tween AnchorMaxTo(this RectNode rect, Vector2 to, float seconds) => throw new NotImplementedException();
    public static Tween FadeTo(this IFaded it, float to, float seconds) => throw new NotImplementedException();
    public static Tween ColorTo(this IColored it, Color to, float seconds) => throw new NotImplementedException();
    public static bool Tweening(this Thing it) => throw new NotImplementedException();
    public static void StopTweens(this Thing it, bool finish = false) => throw new NotImplementedException();
}
