/*
 * Makes the SKPath outlines that pictures are put together from: basic shapes, rounded polygons,
 * parsed SVG data, and unions or differences of these. Shapes drawn in code go through Build, a
 * star is a polygon handed to Corners, and a heart is fixed SVG data scaled into place. The
 * methods share no state and cache nothing, so a shape asked for twice is built twice.
 */
using SkiaSharp;

namespace Pennyway.Content;

/// <summary>The few forms that every picture is made of. All corners are soft.</summary>
static class Form
{
    public static SKPath Oval(float x, float y, float radius) => Oval(x, y, radius, radius);

    public static SKPath Oval(float x, float y, float wide, float high) =>
        Build(path => path.AddOval(new(x - wide, y - high, x + wide, y + high)));

    public static SKPath Box(float x, float y, float width, float height, float radius) => Box(SKRect.Create(x, y, width, height), radius);

    public static SKPath Box(SKRect box, float radius) => Build(path => path.AddRoundRect(box, radius, radius));

    /// <summary>A free form, written as SVG path data.</summary>
    public static SKPath Svg(string svg) => SKPath.ParseSvgPathData(svg);

    /// <summary>A polygon with rounded corners.</summary>
    public static SKPath Corners(float radius, params float[] points) => Build(path =>
    {
        int count = points.Length / 2;
        SKPoint first = At(0), last = At(count - 1);
        // Starting halfway along the edge between the last and the first corner leaves room to
        // round the first corner like the others; for (0,0), (10,0), (10,10) the start is (5,5).
        path.MoveTo((first.X + last.X) / 2, (first.Y + last.Y) / 2);
        for (int i = 0; i < count; i++) path.ArcTo(At(i), At((i + 1) % count), radius);
        path.Close();

        SKPoint At(int i) => new(points[i * 2], points[i * 2 + 1]);
    });

    /// <summary>The outline of a thick line with round ends.</summary>
    public static SKPath Line(float width, string svg)
    {
        using var line = Svg(svg);
        using var pen = Brush.Line(SKColors.Black, width);
        var outline = pen.GetFillPath(line)!;
        return outline.Op(outline, SKPathOp.Union) ?? outline;             // where strokes cross, a crescent would show the overlap
    }

    public static SKPath Star(float x, float y, float radius, float inner = 0.56f, int points = 5, float soft = 0.12f)
    {
        var corners = new float[points * 4];
        for (int i = 0; i < points * 2; i++)
        {
            // The first corner points straight up because y grows downwards; five points give ten
            // corners, 36 degrees apart, that alternate between `radius` and `radius * inner`.
            var (sin, cos) = SinCos(i * PI / points - PI / 2);
            float reach = i % 2 == 0 ? radius : radius * inner;
            (corners[i * 2], corners[i * 2 + 1]) = (x + reach * cos, y + reach * sin);
        }
        return Corners(radius * soft, corners);
    }

    public static SKPath Heart(float x, float y, float size)
    {
        var heart = Svg($"M0 .92C-1.5 -.15 -.95 -.95 -.5 -.95C-.2 -.95 0 -.72 0 -.52C0 -.72 .2 -.95 .5 -.95C.95 -.95 1.5 -.15 0 .92Z");
        // Scales before it moves, so the tip at .92 lands at y + .92 * size.
        heart.Transform(SKMatrix.CreateScaleTranslation(size, size, x, y));
        return heart;
    }

    /// <summary>
    /// Needs at least one form, since Aggregate without a seed throws on an empty list; a single
    /// form comes back as the same object, not as a copy.
    /// </summary>
    public static SKPath Join(params SKPath[] forms) => forms.Aggregate((all, form) => all.Op(form, SKPathOp.Union)!);

    public static SKPath Cut(SKPath form, params SKPath[] holes) =>
        holes.Aggregate(form, (left, hole) => left.Op(hole, SKPathOp.Difference)!);

    static SKPath Build(Action<SKPathBuilder> draw)
    {
        using var path = new SKPathBuilder();
        draw(path);
        return path.Detach();
    }
}
