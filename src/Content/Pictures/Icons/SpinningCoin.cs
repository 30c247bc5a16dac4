/*
 * Paints twelve frames of a swaying coin into one texture and describes them as a sprite sheet.
 * Sheet hands Paint to the drawing, Paint gives each frame its cell and angle, and Frame draws the
 * coin at that angle. At 18 frames a second, one sway lasts two thirds of a second.
 */
using SkiaSharp;
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// <summary>The picture of the coin that flies to the till, swaying about its upright axis: its face always shows.</summary>
static class SpinningCoin
{
    const int Columns = 4;
    const int Rows = 3;
    const int Frames = Columns * Rows;
    const int Size = 128;
    const float SwayRadians = 0.85f;                                   // radians to each side
    const float Thickness = 9;                                         // grid units of the sticker

    public static SpriteSheet Sheet() => new()
    {
        Texture = Texture.Painted(Columns * Size, Rows * Size, new Drawing(Columns * Size, Rows * Size).Brush(Paint)),
        Columns = Columns,
        Rows = Rows,
        FrameCount = Frames,
        FramesPerSecond = 18,
    };

    static void Paint(SKCanvas canvas)
    {
        for (int i = 0; i < Frames; i++)
        {
            canvas.Save();
            // Cells fill row by row: frame 5 is in column 1, row 1, so it starts at (138, 137).
            canvas.Translate(i % Columns * Size + 10, i / Columns * Size + 9);
            canvas.Scale(1.08f);
            // A thirteenth frame would equal the first, so the loop closes without a jump.
            Sticker.Draw(canvas, pen => Frame(pen, SwayRadians * Sin(i * Tau / Frames)));
            canvas.Restore();
        }
    }

    static void Frame(Sticker pen, float angle)
    {
        var (sin, cos) = SinCos(angle);
        float width = cos, side = sin * Thickness / 2;
        // Bridges the two shifted discs; Abs keeps its width from going negative when the coin
        // sways left.
        var edge = Box(50 - Abs(side), 1, 2 * Abs(side), 98, 0);
        pen.Body(Join(Oval(50 - side, 50, 45 * width, 49), Oval(50 + side, 50, 45 * width, 49), edge), "DB8F2A");
        pen.Body(Oval(50 + side, 50, 45 * width, 49), "F5AE36").Flat(Oval(50 + side, 50, 34 * width, 36), "FFD768");
        var star = Star(0, 2, 24);
        // The star is built around x = 0 so that the squeeze leaves it centred before it is moved.
        star.Transform(SKMatrix.CreateScaleTranslation(width, 1, 50 + side, 50));
        pen.Flat(star, "EE9F2C");
    }
}
