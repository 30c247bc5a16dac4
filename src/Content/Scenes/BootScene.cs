/*
 * Puts up the opening screen: a painted shop front, the logo over it, and last the
 * BootLifetimeScope, which is handed the loading screen. Build is an iterator, so nothing happens
 * until its caller first moves it on; then all of it runs in one go up to the yield. Front paints
 * back to front, boards first and flowers over them.
 */
using SkiaSharp;

namespace Pennyway.Content;

/// <summary>What a player sees first: the wall of the shop's front, the game's name, and a bar while everything else is made.</summary>
static class BootScene
{
    const int Width = 1280;                                               // of the painted picture
    const int Height = 720;

    public static IEnumerator Build(Scene scene)
    {
        var front = Texture.Painted(Width, Height, new Drawing(Width, Height).Brush(Front));
        front.PaintAhead();
        // Read once and used twice, so that the logo painted ahead is the one Hang puts up.
        var coat = GameLogo.SavedCoat();
        GameLogo.Picture(coat)!.Texture.PaintAhead();
        Workroom.Open();
        var loading = LoadingScreen.Create("");
        loading.Node.Attach(scene);
        var picture = ScreenKit.Box("Front", loading.Node.Child("Cover")).Add(new RawImage
        {
            Texture = front, Uv = new(0, 0, 1, 1), TakesTouches = false,
        });
        picture.Fill();
        picture.Node.Add(new WhenGone { Gone = front.Destroy });
        GameLogo.Hang(loading.Node, coat);
        new Node("BootScope", scene).Add(new BootLifetimeScope { LoadingScreen = loading });
        yield return 1f;
    }

    static void Front(SKCanvas canvas)
    {
        Boards(canvas);
        for (int i = 0; i < 19; i++) Flower(canvas, i);
    }

    static void Boards(SKCanvas canvas)
    {
        // Fourteen boards of 52 reach 728, just past the foot at 720; a taller picture needs more.
        for (int i = 0; i < 14; i++)
        {
            using var board = Ink(i % 2 == 0 ? "FCDE99" : "FDE3A8");
            canvas.DrawRect(0, i * 52, Width, 52, board);
            using var joint = Ink("E9C77E");
            canvas.DrawRect(0, i * 52, Width, 3, joint);
        }
    }

    // Geraniums along the foot of the picture.
    static void Flower(SKCanvas canvas, int i)
    {
        string[] blooms = ["F0637A", "FFC83D", "FFFDF7", "B39AE6"];
        // Middles run from 20 to 1262, 69 apart, and a leaf is 104 wide, so the green closes
        // without gaps.
        float x = 20 + i * 69, y = 704 - i % 3 * 9;
        using var leaf = Ink(i % 2 == 0 ? "5FA35B" : "78B86E");
        canvas.DrawOval(x, y, 52, 36, leaf);
        using var petal = Ink(blooms[i % 4]);
        using var heart = Ink(i % 4 == 1 ? "E08A3C" : "FFE27A");
        for (int k = 0; k < 5; k++)
        {
            var (sin, cos) = SinCos(k * Tau / 5 + i);
            canvas.DrawCircle(x + cos * 12, y - 32 + sin * 12, 10, petal);
        }
        canvas.DrawCircle(x, y - 32, 7, heart);
    }

    /// <summary>
    /// The caller owns the paint and has to dispose of it.
    /// </summary>
    static SKPaint Ink(string color) => new() { Color = SKColor.Parse(color), IsAntialias = true };
}
