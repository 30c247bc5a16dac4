using SkiaSharp;

namespace Pennyway.Content;

/// <summary>Paints to draw with, and the forms that kit pieces and pictures share.</summary>
static class Brush
{
    public static SKPaint Fill(SKColor color) => new() { Color = color, IsAntialias = true };

    /// <summary>A paint that runs from the first colour at `top` to the last one at `bottom`.</summary>
    public static SKPaint Down(float top, float bottom, params SKColor[] colors) =>
        new() { IsAntialias = true, Shader = SKShader.CreateLinearGradient(new(0, top), new(0, bottom), colors, SKShaderTileMode.Clamp) };

    /// <summary>A paint that runs from the first colour in the middle to the last one at `radius`.</summary>
    public static SKPaint Around(float x, float y, float radius, params SKColor[] colors) =>
        new() { IsAntialias = true, Shader = SKShader.CreateRadialGradient(new(x, y), radius, colors, SKShaderTileMode.Clamp) };

    public static SKPaint Soft(SKColor color, float blur) =>
        new() { Color = color, IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) };

    public static SKPaint Line(SKColor color, float width) =>
        new() { Color = color, IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };

    /// <summary>A rounded box; its radius never exceeds half the shorter side.</summary>
    public static void Round(this SKCanvas canvas, SKRect box, float radius, SKPaint paint)
    {
        radius = Min(radius, Min(box.Width, box.Height) / 2);
        canvas.DrawRoundRect(box, radius, radius, paint);
    }

    /// <summary>Draws a form in one colour, moved down.</summary>
    public static void Mark(this SKCanvas canvas, SKPath form, SKColor color, float down = 0)
    {
        canvas.Save();
        canvas.Translate(0, down);
        canvas.DrawPath(form, Fill(color));
        canvas.Restore();
    }

    public static void Mark(this SKCanvas canvas, SKPath form, string hex) => canvas.Mark(form, Hue.Of(hex));

    /// <summary>The box without a margin on each side; negative margins let it grow.</summary>
    public static SKRect Inset(this SKRect box, float left, float top, float right, float bottom) =>
        new(box.Left + left, box.Top + top, box.Right - right, box.Bottom - bottom);

    public static SKRect Inset(this SKRect box, float all) => box.Inset(all, all, all, all);
}
