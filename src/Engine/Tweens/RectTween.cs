namespace Engine;

/// Moves a rectangle by its anchored place, or its upper anchor, as bars do.
sealed class RectTween(RectNode rect, Vector2 to, float seconds, bool anchorMax) : Tween(rect, seconds)
{
    Vector2 from;

    private protected override void Begin() => from = anchorMax ? rect.AnchorMax : rect.Anchored;

    private protected override void Apply(float share)
    {
        var at = from + (to - from) * share;
        if (anchorMax) rect.AnchorMax = at; else rect.Anchored = at;
    }
}
