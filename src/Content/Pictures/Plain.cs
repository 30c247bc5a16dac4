using SkiaSharp;

namespace Pennyway.Content;

/// <summary>White basic forms and the small pictures that fly through the shop.</summary>
static class Plain
{
    // Pixels of a sign: its height, and the margin that holds its shadow
    const int High = 128;
    const int Pad = 20;

    public static readonly Picture[] All =
    [
        new("rounded", 128, 128, Rounded) { Border = new(60), Bleed = 2 },
        new("disc", 128, 128, canvas => canvas.DrawOval(new SKRect(1, 1, 127, 127), Brush.Fill(Hue.White))),
        new("bar", High + 2 * Pad, High + 2 * Pad, Bar) { Border = new(Pad + High / 2 - 1, 0, Pad + High / 2 - 1, 0), PixelsPerUnit = High },
        new("tail", High + 2 * Pad, High / 2 + 2 * Pad, Tail) { Pivot = new(0.5f, 1 - Pad / (High / 2f + 2 * Pad)), PixelsPerUnit = High },
        new("puff", 128, 128, canvas => canvas.DrawPaint(Brush.Around(64, 64, 63, Hue.White, Hue.White.Fade(0.85f), Hue.White.Fade(0.35f), Hue.White.Fade(0)))),
        new("glint", 160, 40, Glint),
        new("airmail", 120, 18, Airmail) { Bleed = 2 },
        Sticker.Of("heart", pen => pen.Body(Form.Heart(50, 50, 50), "F46F5E").Glint(26, 28, 1.3f)),
    ];

    // A soft rim all round, and a little more of it below: two signs that touch read as two.
    static void Bar(SKCanvas canvas)
    {
        var box = SKRect.Create(Pad, Pad, High, High);
        canvas.DrawOval(box.Inset(-2, 0, -2, -4), Brush.Soft(Hue.Dusk.Fade(0.5f), 5));
        canvas.DrawOval(box, Brush.Fill(Hue.White));
    }

    // Where it begins it lies on its bar, and throws no shadow there.
    static void Tail(SKCanvas canvas)
    {
        using var form = Form.Svg($"M{Pad} {Pad}H{Pad + High}L{Pad + High / 2} {Pad + High / 2}Z");
        canvas.Save();
        canvas.ClipRect(new(0, Pad + 14, High + 2 * Pad, High));
        canvas.DrawPath(form, Brush.Soft(Hue.Dusk.Fade(0.5f), 5));
        canvas.Restore();
        canvas.DrawPath(form, Brush.Fill(Hue.White));
    }

    static void Rounded(SKCanvas canvas)
    {
        using var white = Brush.Fill(Hue.White);
        canvas.DrawRoundRect(0, 0, 128, 128, 60, 60, white);
        canvas.DrawRect(60, -2, 8, 132, white);                        // the straight parts run on into the bleed
        canvas.DrawRect(-2, 60, 132, 8, white);
    }

    // The slanting stripes of a letter's edge, end to end.
    static void Airmail(SKCanvas canvas)
    {
        foreach (var (x, hex) in ((int, string)[])[(10, "F46F5E"), (70, "62B4F0")])
        {
            using var stripe = Form.Svg($"M{x + 10} -2H{x + 40}L{x + 30} 20H{x}Z");
            canvas.DrawPath(stripe, Brush.Fill(Hue.Of(hex)));
        }
    }

    // A spindle of light that sweeps over what is new in the shop.
    static void Glint(SKCanvas canvas)
    {
        using var spindle = Form.Svg($"M8 20Q80 4 152 20Q80 36 8 20Z");
        canvas.DrawPath(spindle, Brush.Soft(Hue.White.Fade(0.6f), 4));
        canvas.DrawPath(spindle, Brush.Fill(Hue.White));
    }
}
