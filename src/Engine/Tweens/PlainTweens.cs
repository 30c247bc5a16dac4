/*
 * Small tweens that blend one value by the share they are given, and one that only makes a call
 * when its time is up. `Tween` calls `Begin` once, just before the first `Apply`, so a delayed one
 * starts from the value found then, not from that at its making. A share past 1, as `OutBack`
 * gives, carries the value beyond its goal.
 */
namespace Engine;

sealed class ScaleTween(Node node, Vector3 to, float seconds, Axis axes) : Tween(node, seconds)
{
    Vector3 from;

    private protected override void Begin() => from = node.Scale;

    /// <summary>
    /// Axes not chosen keep the node's scale of the moment.
    /// </summary>
    private protected override void Apply(float share) => node.Scale = axes.Of(from + (to - from) * share, node.Scale);
}

/// <summary>Moves an element on its parent.</summary>
sealed class SlideTween(RectNode rect, Vector2 to, float seconds) : Tween(rect, seconds)
{
    Vector2 from;

    private protected override void Begin() => from = rect.Anchored;
    private protected override void Apply(float share) => rect.Anchored = from + (to - from) * share;
}

sealed class ZoomTween(Canvas canvas, float to, float seconds) : Tween(canvas, seconds)
{
    float from;

    private protected override void Begin() => from = canvas.Zoom;

    private protected override void Apply(float share) => canvas.Zoom = from + (to - from) * share;
}

/// <summary>
/// If `it` is no `Thing`, the target is null, and only `With` can tie the tween to a thing's life.
/// </summary>
sealed class FadeTween(IFaded it, float to, float seconds) : Tween(it as Thing, seconds)
{
    float from;

    private protected override void Begin() => from = it.Alpha;

    private protected override void Apply(float share) => it.Alpha = from + (to - from) * share;
}

sealed class ColorTween(IColored it, Color to, float seconds) : Tween(it as Thing, seconds)
{
    Color from;

    private protected override void Begin() => from = it.Color;

    private protected override void Apply(float share) => it.Color = Color.Lerp(from, to, share);
}

sealed class ValueTween(float from, float to, float seconds, Action<float> step) : Tween(null, seconds)
{
    /// <summary>
    /// Needs no `Begin`: its start is given, not read.
    /// </summary>
    private protected override void Apply(float share) => step(from + (to - from) * share);
}

/// <summary>A call that waits for its time.</summary>
sealed class CallTween(float seconds, Action call) : Tween(null, seconds)
{
    /// <summary>
    /// Runs on arrival, not in `Apply`, which comes with each step.
    /// </summary>
    private protected override void Arrive() => call();
}
