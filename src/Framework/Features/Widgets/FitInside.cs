namespace Tarn;

/// <summary>Shrinks a panel until its content fits into what is around it.</summary>
public sealed class FitInside : Component
{
    public RectNode? Content;
    /// <summary>Canvas units left free on each side.</summary>
    public Vector2 Margin = new(40, 40);

    public void Fit()
    {
        if (!Content.Alive || Rect.Parent is not RectNode parent) return;
        var (content, room) = (Content.Area, parent.Area.Size - 2 * Margin);
        if (content.Width <= 0 || content.Height <= 0 || room.X <= 0 || room.Y <= 0) return;

        var scale = Math.Min(1, Math.Min(room.X / content.Width, room.Y / content.Height));
        if (!Maths.Near(Rect.Scale.X, scale)) Rect.Scale = new(scale, scale, 1);
    }

    protected override void OnEnabled() => Fit();

    protected override void LateStep() => Fit();
}
