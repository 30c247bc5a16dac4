using SkiaSharp;

namespace Pennyway.Content;

/// <summary>A plate's relief in pixels: its rim, the rim below, and how far and how soft its shadow falls.</summary>
readonly record struct Relief(float Rim, float Foot, float Drop, float Blur);

/// <summary>The forms that kit pieces share: plates that look like wooden toys, hollows and round candies.</summary>
static class KitPaint
{
    static readonly SKColor soft = Hue.Of("FCF8F3"), hollowed = Hue.Of("7A4A3A");

    /// <summary>A thing to touch: soft shadow, a rim that is thicker below, a face with a light upper edge.</summary>
    public static Piece Plate(string name, int corner, SKColor face, SKColor rim, Relief relief,
        bool round = false) => Piece.Stretched(name, corner, (canvas, box) =>
    {
        Shadow(canvas, box, corner, relief.Drop, relief.Blur, 0.24f);
        canvas.Round(box, corner, Brush.Down(box.Top, box.Bottom, rim.Mix(Hue.White, 0.3f), rim, rim.Shade(0.95f)));
        var (inner, radius) = (box.Inset(relief.Rim, relief.Rim, relief.Rim, relief.Foot), corner - relief.Rim);
        canvas.Round(inner, radius, Brush.Fill(face.Mix(Hue.White, face.Dim() ? 0.14f : 0.85f)));
        canvas.Round(inner.Inset(0, 5, 0, 0), radius, Brush.Fill(face));
    }) with { Round = round };

    /// <summary>A hollow: flat fill, soft shade under the upper edge, a light line at the foot.</summary>
    public static Piece Hollow(string name, int corner, SKColor fill, float shade,
        bool round = false) => Piece.Stretched(name, corner, (canvas, box) =>
    {
        canvas.Round(box.Inset(0, 4, 0, -4), corner, Brush.Fill(Hue.White.Fade(0.5f)));
        canvas.Save();
        canvas.ClipPath(Form.Box(box, corner), antialias: true);
        canvas.DrawPaint(Brush.Fill(fill));
        using var rest = Form.Cut(Form.Box(box.Inset(-40), 0), Form.Box(box.Inset(-2, 7, -2, -27), corner));
        canvas.DrawPath(rest, Brush.Soft(hollowed.Fade(shade * 2), 5));
        canvas.Restore();
    }) with { Round = round };

    public static Piece Disc(string name, SKColor color) =>
        new(name, 192, 192, 0, (canvas, box) => Candy(canvas, box, color, color.Foot(), 13));

    /// <summary>A round candy: foot, face, a soft light on its upper half.</summary>
    public static void Candy(SKCanvas canvas, SKRect box, SKColor face, SKColor foot, float height)
    {
        Shadow(canvas, box, box.Height / 2, 8, 8, 0.26f);
        canvas.DrawOval(box, Brush.Fill(foot));
        var top = box.Inset(3, 3, 3, height);
        canvas.DrawOval(top, Brush.Fill(face));
        var light = top.Inset(top.Width * 0.09f, 6, top.Width * 0.09f, top.Height * 0.42f);
        canvas.DrawOval(light, Brush.Down(top.Top, top.MidY, Hue.White.Fade(0.34f), Hue.White.Fade(0)));
    }

    public static void Shadow(SKCanvas canvas, SKRect box, float radius, float drop, float blur, float alpha) =>
        canvas.Round(box.Inset(2, drop, 2, -drop), radius, Brush.Soft(Hue.Dusk.Fade(alpha), blur));

    /// <summary>A face to be tinted, with a white upper edge.</summary>
    public static void Lit(SKCanvas canvas, SKRect box, float radius)
    {
        canvas.Round(box, radius, Brush.Fill(Hue.White));
        canvas.Round(box.Inset(0, 6, 0, 0), radius, Brush.Fill(soft));
    }
}
