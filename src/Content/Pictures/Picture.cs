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

    /// As it lies on its sheet, which may be smaller than planned; also where its corner is then, in whole pixels.
    public (SKImage, SKPointI) Draw(int x, int y, float wide, float high)
    {
        int left = (int)((x - Bleed) * wide), top = (int)((y - Bleed) * high);
        int right = (int)MathF.Ceiling((x + Width + Bleed) * wide), foot = (int)MathF.Ceiling((y + Height + Bleed) * high);
        using var surface = SKSurface.Create(new SKImageInfo(right - left, foot - top, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Translate(-left, -top);
        surface.Canvas.Scale(wide, high);
        surface.Canvas.Translate(x, y);
        Paint(surface.Canvas);
        return (surface.Snapshot(), new(left, top));
    }
}
