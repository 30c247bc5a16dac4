using SkiaSharp;

namespace Pennyway.Content;

/// <summary>Collects the bodies and marks of one sticker on a grid of 100 × 100.
/// The white rim and the shadow follow their joint outline.</summary>
sealed class Sticker
{
    public const int Size = 256;

    const float UnitPixels = 2.16f;                                    // pixels a grid unit
    const float RimWidth = 4.6f;                                       // grid units
    const float Left = 20;                                             // pixels: room for rim and shadow
    const float Top = 18;
    static readonly SKColor paper = Hue.Of("FFFDF7"), plum = Hue.Of("7A2F55");

    readonly List<(SKPath Form, Action<SKCanvas> Paint, bool Rimmed)> steps = [];
    SKMatrix place = SKMatrix.Identity;

    public static Picture Of(string name, Action<Sticker> draw) => new(name, Size, Size, canvas =>
    {
        canvas.Translate(Left, Top);
        canvas.Scale(UnitPixels);
        Draw(canvas, draw);
    });

    /// <summary>A point of the grid as a sprite's pivot.</summary>
    public static Vector2 Spot(float x, float y) => new((Left + x * UnitPixels) / Size, 1 - (Top + y * UnitPixels) / Size);

    public static void Draw(SKCanvas canvas, Action<Sticker> draw, SKColor? edge = null)
    {
        var pen = new Sticker();
        draw(pen);
        using var rim = Brush.Line(edge ?? paper, RimWidth * 2);
        rim.Style = SKPaintStyle.StrokeAndFill;
        using var layer = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0, 2.2f, 1.5f, 1.5f, Hue.Dusk.Fade(0.36f)) };
        canvas.SaveLayer(layer);
        foreach (var step in pen.steps) if (step.Rimmed) canvas.DrawPath(step.Form, rim);
        canvas.Restore();
        foreach (var step in pen.steps) step.Paint(canvas);
    }

    /// <summary>Turns, scales and moves all that is drawn from here on; without arguments it stands straight again.</summary>
    public Sticker Turn(float degrees = 0, float scale = 1, float x = 0, float y = 0)
    {
        place = SKMatrix.CreateTranslation(x, y).PreConcat(SKMatrix.CreateRotationDegrees(degrees, 50, 50))
            .PreConcat(SKMatrix.CreateScale(scale, scale, 50, 50));
        return this;
    }

    /// <summary>A body: flat colour, a darker crescent at its lower right and a lighter one at its upper left.</summary>
    public Sticker Body(SKPath form, string hex, float depth = 0)
    {
        form.Transform(place);
        var (bounds, color) = (form.Bounds, Hue.Of(hex));
        if (depth == 0) depth = Math.Clamp(Min(bounds.Width, bounds.Height) * 0.1f, 1.2f, 4.5f);
        steps.Add((form, canvas =>
        {
            canvas.Save();
            canvas.ClipPath(form, antialias: true);
            canvas.DrawPath(form, Brush.Down(bounds.Top, bounds.Bottom, color.Mix(Hue.White, 0.1f), color));
            Crescent(canvas, form, -depth * 0.8f, -depth, color.Mix(plum, 0.24f));
            Crescent(canvas, form, depth * 0.5f, depth * 0.6f, Hue.White.Fade(0.34f));
            canvas.Restore();
        }, true));
        return this;
    }

    /// <summary>A flat mark on a body.</summary>
    public Sticker Flat(SKPath form, string hex, float alpha = 1)
    {
        form.Transform(place);
        steps.Add((form, canvas => canvas.DrawPath(form, Brush.Fill(Hue.Of(hex).Fade(alpha))), false));
        return this;
    }

    /// <summary>A wet highlight.</summary>
    public Sticker Glint(float x, float y, float size = 1)
    {
        var drop = Form.Oval(x, y, 7 * size, 3.6f * size);
        drop.Transform(SKMatrix.CreateRotationDegrees(-38, x, y));
        return Flat(drop, "FFFFFF", 0.85f);
    }

    // All but the form, moved: what is left of it within the form is a crescent.
    static void Crescent(SKCanvas canvas, SKPath form, float x, float y, SKColor color)
    {
        using var rest = new SKPath(form) { FillType = SKPathFillType.InverseWinding };
        rest.Transform(SKMatrix.CreateTranslation(x, y));
        canvas.DrawPath(rest, Brush.Fill(color));
    }
}
