/*
 * Takes `Anchored` from its value at the first step to `to`, by the eased share.
 */
namespace Engine;

/// Moves an element on its parent.
sealed class SlideTween(RectNode rect, Vector2 to, float seconds) : Tween(rect, seconds)
{
    Vector2 from;

    private protected override void Begin() => from = rect.Anchored;
    private protected override void Apply(float share) => rect.Anchored = from + (to - from) * share;
}
