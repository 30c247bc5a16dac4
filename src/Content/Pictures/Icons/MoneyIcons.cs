/*
 * Looks up a drawing routine by icon name: the table holds delegates, so a picture is drawn only
 * when its entry is called with a Sticker. An entry is one chain of calls on that pen, and later
 * shapes cover earlier ones, so the order of calls is part of the picture. Coin and Bill draw the
 * motifs that several entries share and hand the pen back so that the chain can go on.
 */
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// <summary>Icons of money and what is worth having.</summary>
static class MoneyIcons
{
    /// <summary>
    /// Index initialisers let a repeated name silently replace the earlier entry instead of
    /// throwing. The bare Turn() after the bills keeps their tilt from the coins.
    /// </summary>
    public static readonly Dictionary<string, Action<Sticker>> All = new()
    {
        ["coin"] = pen => pen.Coin(50, 50, 49).Glint(30, 27),
        ["cash_small"] = pen => pen.Turn(-7, 1.15f, 0, -3).Bill(14, 27).Turn().Coin(73, 73, 24),
        ["cash_medium"] = pen => pen.Turn(-14, 1.05f, 0, -16).Bill(14, 29).Turn(4, 1.05f, 0, 2).Bill(14, 29).Turn()
            .Coin(76, 77, 21).Coin(40, 82, 16),
        ["cash_large"] = pen => pen.Body(Corners(5, 24, 2, 38, 8, 50, 2, 62, 8, 76, 2, 66, 28, 34, 28), "E0A669")
            .Body(Svg($"M36 24C10 42 2 60 4 78C6 94 20 97 50 97C80 97 94 94 96 78C98 60 90 42 64 24Z"), "E0A669")
            .Body(Box(30, 18, 40, 12, 6), "F46F5E").Flat(Star(50, 57, 19), "FFF1D8").Coin(14, 82, 17).Coin(86, 82, 17)
            .Coin(64, 88, 14),
        ["piggy"] = pen => pen.Coin(46, 17, 17).Body(Box(20, 76, 17, 22, 6), "E8788F").Body(Box(57, 76, 17, 22, 6), "E8788F")
            .Body(Oval(46, 60, 45, 31), "F796AB").Body(Corners(6, 56, 36, 74, 20, 78, 46), "E8788F")
            .Body(Oval(87, 62, 12, 14), "FFB3C1").Flat(Oval(84, 62, 2.2f, 4), "B84F68").Flat(Oval(91, 62, 2.2f, 4), "B84F68")
            .Flat(Oval(69, 54, 4.5f, 6), "4A3540").Flat(Line(6, $"M34 37H56"), "B84F68"),
        ["crown"] = pen => pen.Body(Corners(6, 11, 86, 2, 28, 29, 48, 50, 8, 71, 48, 98, 28, 89, 86), "FFC638")
            .Body(Box(9, 71, 82, 20, 8), "F2A436").Flat(Oval(50, 81, 6), "F46F5E").Flat(Oval(28, 81, 4.5f), "62B4F0")
            .Flat(Oval(72, 81, 4.5f), "62B4F0").Body(Oval(50, 10, 7.5f), "F46F5E").Body(Oval(6, 28, 6.5f), "62B4F0")
            .Body(Oval(94, 28, 6.5f), "62B4F0"),
        ["gift"] = pen => pen.Body(Box(10, 44, 80, 53, 9), "8FD0F5").Flat(Box(41, 44, 18, 53, 0), "FFC638")
            .Body(Svg($"M50 28C36 -6 4 0 10 18C13 27 32 31 50 28Z"), "FFC638")
            .Body(Svg($"M50 28C64 -6 96 0 90 18C87 27 68 31 50 28Z"), "FFC638").Body(Box(3, 28, 94, 24, 8), "62B4F0")
            .Body(Box(40, 28, 20, 24, 3), "FFD768"),
    };

    /// <summary>
    /// Takes the centre and scales every layer from the radius: at 49 the inner face is about 36
    /// wide from its centre and the star 24.5, set about 2 lower.
    /// </summary>
    static Sticker Coin(this Sticker pen, float x, float y, float radius) =>
        pen.Body(Oval(x, y, radius), "F5AE36").Flat(Oval(x, y, radius * 0.74f), "FFD768")
        .Flat(Star(x, y + radius * 0.04f, radius * 0.5f), "EE9F2C");

    /// <summary>
    /// Unlike Coin, takes the top left corner, and its size is fixed at 72 by 42. Bill(14, 27)
    /// therefore ends at (86, 69), with its oval in the middle at (50, 48).
    /// </summary>
    static Sticker Bill(this Sticker pen, float x, float y) =>
        pen.Body(Box(x, y, 72, 42, 7), "6CC58B").Flat(Box(x + 6, y + 6, 60, 30, 4), "A9E2B4")
        .Flat(Oval(x + 36, y + 21, 10), "4FA874");
}
