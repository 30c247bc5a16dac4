namespace Pennyway;

/// <summary>Keeps the clearing button beside the one that takes goods back, however that one is laid out and moved.</summary>
sealed class ButtonBeside : Component
{
    const float Gap = 14;

    public RectNode? Beside, Column;                                      // the column's scale tells how far the buttons are shrunk
    public Button? Button;
    public ClearingCard? Card;

    protected override void LateStep()
    {
        if (!Button.Alive) return;
        var show = Beside is { Alive: true, Active: true } && Card!.Wanted;
        if (show != Button.Node.Active)
        {
            Button.Node.Active = show;
            if (show) Juice.PopIn(Button.Node, 0.25f);
        }
        if (!show) return;
        if (Rect.AnchorMin != Beside!.AnchorMin || Rect.Pivot != Beside.Pivot)
            (Rect.AnchorMin, Rect.AnchorMax, Rect.Pivot) = (Beside.AnchorMin, Beside.AnchorMax, Beside.Pivot);
        var scale = Column.Alive ? Math.Clamp(Column.Scale.X, 0.5f, 1) : 1;
        var place = Beside.Anchored + new Vector2(scale * (Beside.SizeDelta.X + Gap), 0);
        if (Vector2.DistanceSquared(place, Rect.Anchored) > 0.01f) Rect.Anchored = place;
        Rect.Scale = Beside.Scale;
    }
}
