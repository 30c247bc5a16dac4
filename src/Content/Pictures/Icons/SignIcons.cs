/*
 * Maps icon names to recipes that draw them with a Sticker. Building the table draws nothing: a
 * recipe runs when its action is called with a pen, and it makes its forms anew on that run. The
 * calls in a recipe chain on one pen, and later ones are painted over earlier ones, so their order
 * decides what lies in front. Coordinates are in the sticker's grid, about 0 to 100 both ways,
 * with y growing downwards.
 */
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// <summary>Icons that are signs and symbols: what things mean rather than what they are.</summary>
static class SignIcons
{
    /// <summary>
    /// A name used twice raises no error; the later entry replaces the earlier. Some parts count on
    /// being covered: the lock's shackle runs down to y = 50, so its ends vanish behind the box
    /// that starts at 43. In the calendar the day boxes are 16 wide and 24 apart, and the one left
    /// out of the second row would fill 42 to 58 by 70 to 84, whose middle (50, 77) is the heart's.
    /// </summary>
    public static readonly Dictionary<string, Action<Sticker>> All = new()
    {
        ["star"] = pen => pen.Body(Star(50, 53, 52), "FFC638").Glint(36, 37),
        ["arrow"] = pen => pen.Body(Corners(8, 50, 1, 97, 50, 71, 50, 71, 97, 29, 97, 29, 50, 3, 50), "FF9F45"),
        ["hand"] = pen => pen.Body(Box(28, 78, 48, 21, 7), "62B4F0")
            .Body(Join(Line(20, $"M42 13V60"), Box(26, 44, 54, 42, 19), Line(17, $"M33 68L17 52")), "FFD3AC", 4)
            .Flat(Line(4, $"M55 48V60M67 50V61"), "E2A27A"),
        ["more"] = pen => pen.Body(Oval(12, 50, 16), "F46F5E").Body(Oval(50, 50, 16), "FFC638").Body(Oval(88, 50, 16), "5CC08C"),
        ["lock"] = pen => pen.Body(Line(14, $"M29 50V32A21 21 0 0 1 71 32V50"), "AEB9CC").Body(Box(12, 43, 76, 55, 15), "FFC03F")
            .Flat(Join(Oval(50, 65, 8), Box(45.5f, 65, 9, 20, 4)), "9A5A22"),
        ["clock"] = pen => pen.Body(Oval(50, 50, 49), "F46F5E").Flat(Oval(50, 50, 36), "FFF8EA")
            .Flat(Line(8, $"M50 50V27M50 50L65 60"), "5A4650").Flat(Oval(50, 50, 6.5f), "F46F5E"),
        ["timer"] = pen => pen.Body(Box(41, 0, 18, 18, 6), "7D6AA8").Body(Line(11, $"M83 21L87 17"), "7D6AA8")
            .Body(Oval(50, 56, 43), "A98AE8").Flat(Oval(50, 56, 31), "FFF8EA")
            .Flat(Svg($"M50 56V25A31 31 0 0 1 76.8 71.5Z"), "F46F5E").Flat(Oval(50, 56, 5), "5A4650"),
        ["hourglass"] = pen => pen
            .Body(Svg($"M20 12H80C80 40 59 41 59 50C59 59 80 60 80 88H20C20 60 41 59 41 50C41 41 20 40 20 12Z"), "D3EEF8")
            .Flat(Svg($"M28 29H72C68 38 55 41 50 48C45 41 32 38 28 29Z"), "FFB52E")
            .Flat(Svg($"M27 84C29 70 42 68 50 62C58 68 71 70 73 84Z"), "FFB52E").Body(Box(9, 1, 82, 16, 8), "D9934F")
            .Body(Box(9, 83, 82, 16, 8), "D9934F"),
        ["calendar"] = pen => pen.Body(Box(6, 10, 88, 87, 13), "FFF6E6", 3)
            .Body(Svg($"M6 38V23A13 13 0 0 1 19 10H81A13 13 0 0 1 94 23V38Z"), "F46F5E").Body(Line(10, $"M30 6V19"), "AEB9CC")
            .Body(Line(10, $"M70 6V19"), "AEB9CC")
            .Flat(Join(Box(18, 47, 16, 14, 4), Box(42, 47, 16, 14, 4), Box(66, 47, 16, 14, 4),
                Box(18, 70, 16, 14, 4), Box(66, 70, 16, 14, 4)), "E6CFB4")
            .Flat(Heart(50, 77, 10), "F46F5E"),
        ["home"] = pen => pen.Body(Box(70, 8, 15, 34, 4), "C98A52").Body(Box(13, 42, 74, 55, 7), "FFEBC8")
            .Body(Corners(9, -2, 57, 50, 1, 102, 57), "F46F5E").Body(Svg($"M37 97V74Q37 62 50 62Q63 62 63 74V97Z"), "4FB7A6")
            .Flat(Oval(58, 81, 2.6f), "FFD768").Flat(Oval(50, 38, 8), "FFE9A0"),
        ["phone"] = pen => pen.Body(Corners(13, 8, 96, 26, 42, 74, 42, 92, 96), "F46F5E").Flat(Oval(50, 71, 18), "FFF1D8")
            .Flat(Oval(50, 71, 7), "E05A4C")
            .Body(Join(Line(17, $"M14 30C26 6 74 6 86 30"), Box(0, 24, 28, 22, 8), Box(72, 24, 28, 22, 8)), "D94A48"),
    };
}
