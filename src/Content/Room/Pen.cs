using SkiaSharp;

namespace Pennyway.Content;

/// <summary>A brush over a small picture, y down: a handful of soft forms in the shop's paints.</summary>
sealed class Pen(SKCanvas canvas, float width, float height)
{
    public float Width => width;
    public float Height => height;

    public void Fill(string paint) => canvas.Clear(Skia(paint));

    public void Disc(float x, float y, float radius, string paint) => Oval(x, y, radius, radius, paint);

    public void Oval(float x, float y, float width, float height, string paint, float turn = 0)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        using var ink = Ink(paint);
        canvas.DrawOval(0, 0, width, height, ink);
        canvas.Restore();
    }

    public void Box(float x, float y, float width, float height, string paint, float radius = 0)
    {
        using var ink = Ink(paint);
        canvas.DrawRoundRect(x, y, width, height, radius, radius, ink);
    }

    /// <summary>A form written as SVG path data; with a line width only its line.</summary>
    public void Form(string svg, string paint, float line = 0)
    {
        using var form = SKPath.ParseSvgPathData(svg);
        using var ink = Ink(paint);
        if (line > 0)
        {
            (ink.Style, ink.StrokeWidth) = (SKPaintStyle.Stroke, line);
            (ink.StrokeCap, ink.StrokeJoin) = (SKStrokeCap.Round, SKStrokeJoin.Round);
        }
        canvas.DrawPath(form, ink);
    }

    /// <summary>A word in the painter's capitals around x, y, no wider and no higher than given.</summary>
    public void Word(string text, float x, float y, float width, float height, string paint) =>
        Lettering.Write(this, text, x, y, width, height, paint, 2.7f);

    /// <summary>Draws in a box of 100 × 100 around x, y that is `size` high.</summary>
    public void In(float x, float y, float size, Action<Pen> draw, float turn = 0)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(size / 100);
        canvas.Translate(-50, -50);
        draw(new(canvas, 100, 100));
        canvas.Restore();
    }

    static SKPaint Ink(string paint) => new() { Color = Skia(paint), IsAntialias = true };

    static SKColor Skia(string paint)
    {
        var color = (Color32)Paints.Get(paint);
        return new(color.R, color.G, color.B, color.A);
    }
}
