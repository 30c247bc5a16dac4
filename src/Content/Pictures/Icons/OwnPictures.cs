/*
 * Lists finished pictures, each a path with its drawing. Two are built through Sticker.Of and
 * chain shapes on a pen; the other two give their own pixel size and paint straight onto the
 * canvas in white.
 */
using SkiaSharp;
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// <summary>Pictures that the game asks for by a path of their own.</summary>
static class OwnPictures
{
    /// <summary>All of these pictures; white ones get their tint where they are shown.</summary>
    public static readonly Picture[] All =
    [
        Sticker.Of("UI/tutorial_hand", pen => pen.Hand()) with { Pivot = Sticker.Spot(42, 4) },
        Sticker.Of("UI/logo_avatar", pen => pen.Shopkeeper()),
        new("TarnIcons/delete", 128, 128, Bin),
        new("tarn_small", 96, 96, SmallCat),
    ];

    /// <summary>
    /// The finger is the line at x = 42, and the picture's Pivot is set near its tip, so the two
    /// must move together.
    /// </summary>
    static Sticker Hand(this Sticker pen) =>
        pen.Body(Join(Line(22, $"M42 14V60"), Box(25, 44, 56, 44, 20), Line(18, $"M33 70L16 53")), "FFD35C", 5)
        .Flat(Line(4, $"M55 50V63M68 52V63"), "D99A2E").Body(Box(26, 80, 52, 19, 8), "F46F5E").Flat(Oval(52, 89.5f, 4), "FFF1D8");

    // The shop cat behind the counter.
    static Sticker Shopkeeper(this Sticker pen) => pen.Body(Svg($"M12 100C10 72 28 60 50 60C72 60 90 72 88 100Z"), "FBE3C2")
        .Body(Corners(5, 30, 72, 70, 72, 74, 100, 26, 100), "F46F5E").Flat(Line(5, $"M33 74L28 62M67 74L72 62"), "F46F5E")
        .Flat(Heart(50, 90, 6), "FFF1D8")
        .Turn(0, 0.78f, 0, -13).Cat().Turn();

    static void Bin(SKCanvas canvas)
    {
        // Drawn without scaling, so these are pixels of the 128 by 128 picture. The three slots
        // are real holes, not painted stripes.
        using var can =
            Cut(Corners(12, 26, 42, 102, 42, 95, 116, 33, 116), Box(46, 56, 8, 46, 4), Box(60, 56, 8, 46, 4), Box(74, 56, 8, 46, 4));
        // The handle is hollowed before it is joined, so that its cut, which reaches down to y =
        // 38, leaves the lid whole.
        canvas.Mark(Join(can, Box(18, 24, 92, 13, 6), Cut(Box(46, 10, 36, 22, 8), Box(54, 18, 20, 20, 2))), Hue.White);
    }

    static void SmallCat(SKCanvas canvas)
    {
        // Fits a grid of 100 onto the 96 pixels.
        canvas.Scale(0.96f);
        using var head = Join(Corners(8, 9, 56, 12, 4, 48, 28), Corners(8, 91, 56, 88, 4, 52, 28), Oval(50, 58, 46, 37));
        // Eyes and nose are holes, since one colour could not show them on the head.
        canvas.Mark(Cut(head, Oval(31, 58, 6, 9), Oval(69, 58, 6, 9), Corners(2, 43, 70, 57, 70, 50, 78)), Hue.White);
    }
}
