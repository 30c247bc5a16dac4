using SkiaSharp;

namespace Pennyway.Content;

/// A picture to be painted, top left (0, 0). `Border` and `Pivot` as sprites have them: left, bottom, right, top; from the lower left.
sealed record Picture(string Name, int Width, int Height, Action<SKCanvas> Paint)
{
    public Vector4 Border { get; init; }
    public Vector2 Pivot { get; init; } = new(0.5f);
    public float PixelsPerUnit { get; init; } = 100;
    /// Pixels painted beyond the picture's edge, for what must stay sharp there when it is stretched.
    public int Bleed { get; init; }

    public SKImage Draw()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width + 2 * Bleed, Height + 2 * Bleed, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Translate(Bleed, Bleed);
        Paint(surface.Canvas);
        return surface.Snapshot();
    }
}
