using SkiaSharp;

namespace Engine;

/// <summary>A picture made of shapes, top left (0, 0), y down. Shapes are SVG path texts; later ones lie on top.</summary>
public class Drawing
{
    readonly float width, height;
    readonly List<Shape> shapes = [];

    public Drawing(float width, float height)
    {
        this.width = width;
        this.height = height;
    }

    /// <summary>Fills a shape; with `lower`, the colour runs from `color` at its top to `lower` at its foot.</summary>
    public Drawing Fill(string path, Color color, Color? lower = null) => With(new(path, color, lower, 0, 0, null));

    /// <summary>Draws the shape's line with round ends and corners.</summary>
    public Drawing Stroke(string path, Color color, float width) => With(new(path, color, null, width, 0, null));

    /// <summary>Softens the shape drawn last; the radius is where its edge has faded out.</summary>
    public Drawing Blur(float radius)
    {
        if (shapes.Count > 0) shapes[^1] = shapes[^1] with { Blur = radius };
        return this;
    }

    /// <summary>Paints freely, for what plain shapes cannot say: clips, inner shadows, layers.</summary>
    public Drawing Brush(Action<SKCanvas> brush) => With(new("", default, null, 0, 0, brush));

    internal PixelBlock Paint(int columns, int rows)
    {
        var block = new PixelBlock(columns, rows);
        block.Level(0).Clear();
        var info = new SKImageInfo(columns, rows, SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var surface = SKSurface.Create(info, block.Address, info.RowBytes))
        {
            surface.Canvas.Scale(columns / width, rows / height);
            foreach (var shape in shapes) shape.Paint(surface.Canvas);
        }
        ImageCodec.Flip(block.Level(0), columns);
        return block;
    }

    Drawing With(Shape shape)
    {
        shapes.Add(shape);
        return this;
    }

    readonly record struct Shape(string Path, Color Color, Color? Lower, float Line, float Blur, Action<SKCanvas>? Brush)
    {
        public void Paint(SKCanvas canvas)
        {
            if (Brush != null)
            {
                canvas.Save();
                Brush(canvas);
                canvas.Restore();
                return;
            }

            using var outline = SKPath.ParseSvgPathData(Path);
            if (outline == null) return;

            using var ink = new SKPaint { IsAntialias = true, Color = Skia(Color) };
            if (Line > 0)
            {
                (ink.Style, ink.StrokeWidth) = (SKPaintStyle.Stroke, Line);
                (ink.StrokeJoin, ink.StrokeCap) = (SKStrokeJoin.Round, SKStrokeCap.Round);
            }
            if (Blur > 0) ink.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Blur / 2);
            if (Lower is { } lower)
            {
                SKPoint top = new(0, outline.Bounds.Top), foot = new(0, outline.Bounds.Bottom);
                ink.Shader = SKShader.CreateLinearGradient(top, foot, [Skia(Color), Skia(lower)], SKShaderTileMode.Clamp);
            }
            canvas.DrawPath(outline, ink);
            ink.Shader?.Dispose();
            ink.MaskFilter?.Dispose();
        }

        static SKColor Skia(Color color) => new(Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A));
        static byte Byte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
    }
}
