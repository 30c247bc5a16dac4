namespace Pennyway;

/// <summary>Keeps an icon button's icon in proportion to the button's shorter side.</summary>
public sealed class IconFit : Component
{
    RectNode? icon;
    float overflow, width = -1;

    public void Init(RectNode target, float rise) => (icon, overflow) = (target, rise);

    protected override void LateStep()
    {
        if (!icon.Alive) return;
        float now = MathF.Min(Rect.Area.Width, Rect.Area.Height);
        if (Maths.Near(now, width)) return;

        width = now;
        icon.SizeDelta = new(MathF.Max(80, 0.74f * now));
        icon.Anchored = new(0, overflow);
    }
}
