using System.Runtime.InteropServices;
using SkiaSharp;

namespace Pennyway.Content;

/// <summary>A picture to be painted, top left (0, 0).
/// `Border` and `Pivot` as sprites have them: left, bottom, right, top; from the lower left.</summary>
sealed record Picture(string Name, int Width, int Height, Action<SKCanvas> Paint)
{
    public Vector4 Border { get; init; }
    public Vector2 Pivot { get; init; } = new(0.5f);
    public float PixelsPerUnit { get; init; } = 100;
    /// <summary>Pixels painted beyond the picture's edge, for what must stay sharp there when it is stretched.</summary>
    public int Bleed { get; init; }

    /// <summary>This picture with fewer pixels.</summary>
    public Picture Smaller(float scale) => this with
    {
        Width = (int)(Width * scale), Height = (int)(Height * scale), PixelsPerUnit = PixelsPerUnit * scale,
        Paint = canvas =>
        {
            canvas.Scale(scale);
            Paint(canvas);
        },
    };

    /// <summary>What it stretches between its borders, when that is one opaque colour.</summary>
    public Color32? Middle()
    {
        int width = Width - (int)(Border.X + Border.Z), height = Height - (int)(Border.Y + Border.W);
        if (width < 1 || height < 1) return null;
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Translate(-Border.X, -Border.W);
        Paint(surface.Canvas);
        using var pixels = surface.PeekPixels();
        var all = MemoryMarshal.Cast<byte, Color32>(pixels.GetPixelSpan());
        return all[0].A == byte.MaxValue && !all.ContainsAnyExcept(all[0]) ? all[0] : null;
    }

    /// <summary>Paints it in its place on a sheet, which may be smaller than planned.</summary>
    public void Draw(SKPixmap sheet, int x, int y, float width, float height)
    {
        int left = (int)((x - Bleed) * width), top = (int)((y - Bleed) * height);
        int right = Math.Min((int)Ceiling((x + Width + Bleed) * width), sheet.Width);
        int foot = Math.Min((int)Ceiling((y + Height + Bleed) * height), sheet.Height);
        using var surface = SKSurface.Create(new SKImageInfo(right - left, foot - top, SKColorType.Rgba8888, SKAlphaType.Premul),
            sheet.GetPixels(left, top), sheet.RowBytes);
        surface.Canvas.Translate(-left, -top);
        surface.Canvas.Scale(width, height);
        surface.Canvas.Translate(x, y);
        Paint(surface.Canvas);
    }
}
