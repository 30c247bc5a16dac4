using SkiaSharp;

namespace Pennyway.Content;

/// What a player sees first: the shop's front in the morning, its name, and a bar while everything else is made.
static class BootScene
{
    const int Width = 1280, Height = 720;                                 // of the painted picture

    public static IEnumerator Build(Scene scene)
    {
        var front = Texture.Painted(Width, Height, new Drawing(Width, Height).Brush(Front));
        front.PaintAhead();
        Workroom.Open();
        var loading = LoadingScreen.Create("Pennyway");
        loading.Node.Attach(scene);
        if (loading.TitleLabel is { Alive: true } name) (name.Font, name.Color) = (Lettering.Painted("Board", dotted: false), Color.Hex("E4574A"));
        var picture = ScreenKit.Box("Front", loading.Node.Child("Cover")).Add(new RawImage { Texture = front, Uv = new(0, 0, 1, 1), TakesTouches = false });
        picture.Fill();
        picture.Node.Add(new WhenGone { Gone = front.Destroy });
        new Node("BootScope", scene).Add(new BootLifetimeScope { LoadingScreen = loading });
        yield return 1f;
    }

    static void Front(SKCanvas canvas)
    {
        Boards(canvas);
        Awning(canvas);
        Board(canvas);
        for (int i = 0; i < 19; i++) Flower(canvas, i);
    }

    static void Boards(SKCanvas canvas)
    {
        for (int i = 0; i < 12; i++)
        {
            using var board = Ink(i % 2 == 0 ? "FCDE99" : "FDE3A8");
            canvas.DrawRect(0, 120 + i * 52, Width, 52, board);
            using var joint = Ink("E9C77E");
            canvas.DrawRect(0, 120 + i * 52, Width, 3, joint);
        }
    }

    static void Awning(SKCanvas canvas)
    {
        const int stripes = 13;
        const float wide = Width / (float)stripes;
        using var shade = new SKPaint { Color = SKColor.Parse("7A4A50").WithAlpha(60), IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 14) };
        canvas.DrawRect(0, 0, Width, 182, shade);
        for (int i = 0; i < stripes; i++)
        {
            using var cloth = Ink(i % 2 == 0 ? "ED806E" : "FFF7EC");
            canvas.DrawRect(i * wide, 0, wide + 0.5f, 128, cloth);
            canvas.DrawRoundRect(i * wide, 84, wide, 86, wide / 2, 43, cloth);
            using var fold = new SKPaint { Color = SKColor.Parse("7A4A50").WithAlpha(18), IsAntialias = true };
            canvas.DrawRect(i * wide, 118, wide, 6, fold);
        }
    }

    /// The board that carries the name.
    static void Board(SKCanvas canvas)
    {
        var box = new SKRect(330, 222, 950, 382);
        using var shade = new SKPaint { Color = SKColor.Parse("5A4650").WithAlpha(70), IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 10) };
        canvas.DrawRoundRect(new SKRect(box.Left, box.Top + 12, box.Right, box.Bottom + 12), 34, 34, shade);
        using var frame = Ink("3F6F73");
        canvas.DrawRoundRect(box, 34, 34, frame);
        using var face = Ink("FFF7EC");
        box.Inflate(-14, -14);
        canvas.DrawRoundRect(box, 24, 24, face);
    }

    /// Geraniums along the foot of the picture.
    static void Flower(SKCanvas canvas, int i)
    {
        string[] blooms = ["F0637A", "FFC83D", "FFFDF7", "B39AE6"];
        float x = 20 + i * 69, y = 704 - i % 3 * 9;
        using var leaf = Ink(i % 2 == 0 ? "5FA35B" : "78B86E");
        canvas.DrawOval(x, y, 52, 36, leaf);
        using var petal = Ink(blooms[i % 4]);
        using var heart = Ink(i % 4 == 1 ? "E08A3C" : "FFE27A");
        for (int k = 0; k < 5; k++)
        {
            var (sin, cos) = MathF.SinCos(k * MathF.Tau / 5 + i);
            canvas.DrawCircle(x + cos * 12, y - 32 + sin * 12, 10, petal);
        }
        canvas.DrawCircle(x, y - 32, 7, heart);
    }

    static SKPaint Ink(string color) => new() { Color = SKColor.Parse(color), IsAntialias = true };
}
