namespace Engine;

/// <summary>Changes that take time, called on what changes.</summary>
public static class Tweens
{
    public static Tween MoveTo(this Node node, Vector3 local, float seconds, Axis axes = Axis.All) =>
        new MoveTween(node, local, seconds, axes, inWorld: false);
    public static Tween MoveToWorld(this Node node, Vector3 to, float seconds, Axis axes = Axis.All) =>
        new MoveTween(node, to, seconds, axes, inWorld: true);
    public static Tween JumpTo(this Node node, Vector3 local, float height, int jumps, float seconds) =>
        new JumpTween(node, local, height, jumps, seconds);

    /// <summary>Throws it over to a place in an arc. With an end scale it grows or shrinks on its way.</summary>
    public static Tween HopTo(this Node node, Vector3 local, Quaternion turn, Vector3? endScale, float height, float seconds) =>
        new HopTween(node, local, turn, endScale, height, seconds);

    /// <summary>Turns it to a rotation, the short way.</summary>
    public static Tween TurnTo(this Node node, Quaternion local, float seconds) => new TurnToTween(node, local, seconds);

    /// <summary>Turns it by degrees, the long way too: 360 goes all round.</summary>
    public static Tween TurnBy(this Node node, Vector3 degrees, float seconds) => new TurnByTween(node, degrees, seconds);

    public static Tween ScaleTo(this Node node, float to, float seconds) => new ScaleTween(node, new(to), seconds, Axis.All);
    public static Tween ScaleTo(this Node node, Vector3 to, float seconds, Axis axes = Axis.All) => new ScaleTween(node, to, seconds, axes);

    // A punch swings around the value it starts from, or around that of the punch it interrupts.
    public static Tween PunchPosition(this Node node, Vector3 by, float seconds, int vibrato = 6, float elasticity = 0.6f) =>
        new PunchTween(node, Punched.Position, by, seconds, vibrato, elasticity);
    public static Tween PunchScale(this Node node, Vector3 by, float seconds, int vibrato = 6, float elasticity = 0.6f) =>
        new PunchTween(node, Punched.Scale, by, seconds, vibrato, elasticity);
    public static Tween PunchTurn(this Node node, Vector3 degrees, float seconds, int vibrato = 6, float elasticity = 0.6f) =>
        new PunchTween(node, Punched.Turn, degrees, seconds, vibrato, elasticity);

    /// <summary>Lets it tremble. Vibrato: new directions a second; randomness: degrees between them.</summary>
    public static Tween Shake(
        this Node node, Vector3 strength, float seconds, int vibrato = 10, float randomness = 90, bool turn = false) =>
        new ShakeTween(node, strength, seconds, vibrato, randomness, turn);

    public static Tween SlideTo(this RectNode rect, Vector2 at, float seconds) => new SlideTween(rect, at, seconds);
    public static Tween ZoomTo(this Canvas canvas, float to, float seconds) => new ZoomTween(canvas, to, seconds);
    public static Tween FadeTo(this IFaded it, float to, float seconds) => new FadeTween(it, to, seconds);
    public static Tween ColorTo(this IColored it, Color to, float seconds) => new ColorTween(it, to, seconds);

    public static bool Tweening(this Thing it) => it.Tweens is not null;

    /// <summary>Ends all its tweens: leaves values where they are, or jumps to the end and makes the calls on the way.
    /// Children keep theirs.</summary>
    public static void StopTweens(this Thing it, bool finish = false) => TweenRunner.StopAllOf(it, finish);
}
