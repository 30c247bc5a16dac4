/*
 * Paints two white pictures, a worn stamp ring and a wheel of rays, straight onto the canvas
 * instead of through a sticker's pen. All pairs their names with the painters, and both painters
 * work outwards from Middle.
 */
using SkiaSharp;

namespace Pennyway.Content;

/// <summary>Icons in white that the game tints: without a rim, without a shadow.</summary>
static class TintedIcons
{
    public static readonly Picture[] All = [new("ring", Sticker.Size, Sticker.Size, Ring), new("rays", Sticker.Size, Sticker.Size, Rays)];

    const float Middle = Sticker.Size / 2f;

    // The double ring of a rubber stamp, worn in places.
    static void Ring(SKCanvas canvas)
    {
        using var line = Brush.Line(Hue.White, 13);
        canvas.DrawCircle(Middle, Middle, 116, line);
        line.StrokeWidth = 5;
        canvas.DrawCircle(Middle, Middle, 98, line);

        var dice = new Dice(5);
        // Clear erases to transparency, so the rings must be drawn first.
        using var worn = new SKPaint { BlendMode = SKBlendMode.Clear, IsAntialias = true };
        for (int i = 0; i < 46; i++)
        {
            var (sin, cos) = SinCos(dice.Range(0, Tau));
            // This range spans both rings: the outer covers 109.5 to 122.5 from the middle, the
            // inner 95.5 to 100.5.
            float reach = dice.Range(92, 126f);
            canvas.DrawCircle(Middle + reach * cos, Middle + reach * sin, dice.Range(1, 4.2f), worn);
        }
    }

    static void Rays(SKCanvas canvas)
    {
        using var light = Brush.Around(Middle, Middle, 126, Hue.White, Hue.White.Fade(0.6f), Hue.White.Fade(0.3f), Hue.White.Fade(0));
        for (int i = 0; i < 12; i++)
        {
            canvas.Save();
            canvas.RotateDegrees(i * 30, Middle, Middle);
            // The far corners lie 22 to either side of x = 128, so the wedge points straight up
            // only while Middle is 128. Twelve turns of 30 degrees close the circle.
            canvas.DrawPath(Form.Corners(0, Middle, Middle, 106, -10, 150, -10), light);
            canvas.Restore();
        }
    }
}
