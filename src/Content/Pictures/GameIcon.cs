using SkiaSharp;
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// <summary>The game's icon, made of what its logo is made of: the awning, the first letter with its penny, and the cat on top.</summary>
static class GameIcon
{
    const int LeastWithCat = 40;                                       // pixels: below that there is no room for the cat

    static readonly SKMatrix onTop = SKMatrix.CreateScaleTranslation(0.43f, 0.42f, 53, 1);       // the cat, from a sticker's grid

    /// <summary>Draws the icon, on a grid of 100 × 100.</summary>
    public static void Paint(SKCanvas canvas, int size)
    {
        canvas.Scale(size / 100f);
        var cat = size >= LeastWithCat;
        using var house = Box(10, 22, 80, 68, 13);
        using var roof = Corners(3, 16, 18, 84, 18, 94, 42, 6, 42);
        using var head = CatFaces.Outline;
        head.Transform(onTop);
        using var all = cat ? Join(house, roof, head) : Join(house, roof);

        Logo.Shadow(canvas, 1.2f);
        Logo.Grow(canvas, all, Logo.Paper, 4.5f);
        canvas.Restore();
        Logo.Grow(canvas, all, Logo.Plum, 1.5f);
        Awning(canvas);
        Letter(canvas);
        if (!cat) return;
        canvas.Concat(onTop);
        Sticker.Draw(canvas, pen => pen.Cat("classic"), Logo.Plum);
    }

    static void Awning(SKCanvas canvas)
    {
        const int stripes = 5;
        for (var i = 0; i < stripes; i++)
        {
            float left = float.Lerp(6, 94, i / (float)stripes), right = float.Lerp(6, 94, (i + 1f) / stripes);
            var cloth = i % 2 == 0 ? Logo.Red : Logo.Paper;
            canvas.DrawPath(Svg($"M{float.Lerp(16, 84, i / (float)stripes)} 18H{float.Lerp(16, 84, (i + 1f) / stripes)}L{right} 36V40A{(right - left) / 2} 7 0 0 1 {left} 40V36Z"), Brush.Down(18, 46, cloth, cloth.Mix(Logo.Plum, 0.16f)));
        }
    }

    static void Letter(SKCanvas canvas)
    {
        using var letter = Svg($"M33 82V43H48A14 14 0 0 1 48 71H33");
        canvas.DrawPath(letter, Brush.Line(Logo.Plum, 17));
        canvas.Translate(0, 1.5f);
        canvas.DrawPath(letter, Brush.Line(Logo.Red, 12));
        canvas.Translate(0, -2.5f);
        canvas.DrawPath(letter, Brush.Line(Logo.Paper, 12));
        Logo.Penny(canvas, 47, 57, 8.6f);
        canvas.Translate(0, 1);
    }
}
