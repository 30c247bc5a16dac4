/*
 * Sets an image's pixels per unit so that its sliced corners show at MaxRadius, or smaller where
 * the box has no room for that. It runs on enabling and on each resize, so a MaxRadius changed in
 * between needs a call to Fit.
 */
namespace Pennyway;

/// <summary>Keeps the corners of a nine-sliced image at one radius, and never lets them overlap.</summary>
public sealed class RoundedFit : Component
{
    /// <summary>A radius that makes pills and discs.</summary>
    public const float Full = 10000;

    public float MaxRadius = 48;
    float applied = -1;

    protected override void OnEnabled() => Fit();

    protected override void OnResized() => Fit();

    public void Fit()
    {
        if (Node.Get<Image>() is not { Fill: Fill.Sliced, Sprite: { } sprite } image || !sprite.Alive) return;

        var pad = Node.Get<KitOutset>()?.Pad ?? default;
        var border = sprite.Border;
        float corner = border.X - pad.X;
        if (border.X <= 0 || corner <= 0) return;

        var box = Rect.Area;
        var across = box.Width * corner / MathF.Max(1, corner + border.Z - pad.Z);
        var up = box.Height * corner / MathF.Max(1, border.Y - pad.Y + border.W - pad.W);
        // With borders of 50, no outset and a box of 200 by 60, across is 100 and up is 30: at
        // radius 30 the upper and lower corners just meet.
        var radius = MathF.Min(MaxRadius, MathF.Min(across, up));
        if (radius < 0.5f) return;

        float scale = corner * (100 / MathF.Max(1, sprite.PixelsPerUnit)) / radius;
        if (MathF.Abs(scale - applied) < 0.001f) return;
        image.PixelsPerUnit = applied = scale;
    }
}
