/*
 * Holds the drawing routines for shop equipment in a table keyed by icon name. Calling an entry
 * with a Sticker paints the object from back to front: large coloured parts first, then screens,
 * goods, buttons and highlights on top of them. The entries are chains of shapes with fixed
 * positions, so moving one part does not carry along the parts that lie on it. Basket is shared by
 * two entries, one showing it at full size and the other smaller, with an arrow in front.
 */
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// <summary>Icons of the shop's furniture and machines.</summary>
static class ShopIcons
{
    /// <summary>
    /// In the scanner the label and the beam come before the Turn and stay upright; only the device
    /// after it is tilted, and it covers the beam's upper end. The vending machine groups its goods
    /// by colour, not by row: each Join places one item in every row and every column, so no colour
    /// repeats along either. In "basket_back" the bare Turn() ends the shrinking before the arrow
    /// is drawn.
    /// </summary>
    public static readonly Dictionary<string, Action<Sticker>> All = new()
    {
        ["shelf"] = pen => pen.Body(Box(4, 2, 92, 96, 10), "C98A52").Flat(Box(13, 11, 74, 34, 4), "FFE7C2")
            .Flat(Box(13, 55, 74, 34, 4), "FFE7C2").Body(Box(19, 19, 17, 26, 4), "F46F5E").Body(Box(41, 25, 17, 20, 4), "5CC99A")
            .Body(Box(63, 17, 17, 28, 4), "FFC94F").Body(Box(19, 65, 22, 24, 4), "62B4F0").Body(Box(46, 59, 14, 30, 5), "A98AE8")
            .Body(Oval(73, 77, 12), "FF9F45"),
        ["till"] = pen => pen.Body(Box(44, 32, 12, 22, 2), "3F9C9A").Body(Box(18, 4, 64, 32, 9), "4FB7A6")
            .Flat(Box(26, 11, 48, 17, 4), "E9FBE3").Flat(Line(5, $"M48 20H66"), "3F9C7A")
            .Body(Corners(9, 5, 80, 15, 46, 85, 46, 95, 80), "6DD19C").Body(Box(3, 74, 94, 23, 8), "4FB7A6")
            .Flat(Oval(32, 57, 5.5f), "FFFDF7").Flat(Oval(50, 57, 5.5f), "FFFDF7").Flat(Oval(68, 57, 5.5f), "F46F5E")
            .Flat(Oval(30, 68, 5.5f), "FFFDF7").Flat(Oval(50, 68, 5.5f), "FFFDF7").Flat(Oval(70, 68, 5.5f), "FFC94F")
            .Flat(Box(38, 83, 24, 6, 3), "FFF3D6"),
        ["reader"] = pen => pen.Body(Box(30, 62, 40, 36, 6), "FFD04A").Flat(Box(30, 84, 40, 7, 0), "B5713A")
            .Body(Box(18, 2, 64, 78, 14), "6D7FA8").Flat(Box(27, 11, 46, 22, 5), "D6F0F6")
            .Flat(Join(Box(27, 41, 12, 9, 3), Box(44, 41, 12, 9, 3), Box(61, 41, 12, 9, 3),
                Box(27, 55, 12, 9, 3), Box(44, 55, 12, 9, 3)), "FFF8EA").Flat(Box(61, 55, 12, 9, 3), "62C98F"),
        ["scanner"] = pen => pen.Body(Box(0, 60, 47, 38, 7), "FFF6E6")
            .Flat(Svg($"M7 67H11V91H7ZM15 67H18V91H15ZM22 67H28V91H22ZM32 67H34V91H32ZM37 67H41V91H37Z"), "5A4650")
            .Flat(Corners(1, 28, 32, 44, 40, 37, 66, 6, 66), "F46F5E", 0.5f).Turn(-24, 1, 8, 0)
            .Body(Box(55, 34, 23, 62, 11), "4776B8").Body(Box(20, 8, 76, 38, 14), "62B4F0").Body(Box(14, 10, 17, 34, 7), "F46F5E")
            .Flat(Box(44, 16, 36, 9, 4.5f), "FFFFFF", 0.7f),
        ["vending"] = pen => pen.Body(Box(12, 0, 76, 98, 11), "F46F5E").Flat(Box(20, 10, 44, 58, 6), "FFF1D8")
            .Flat(Join(Box(25, 16, 9, 13, 3), Box(50, 34, 9, 13, 3), Box(37, 51, 9, 13, 3)), "62B4F0")
            .Flat(Join(Box(37, 16, 9, 13, 3), Box(25, 34, 9, 13, 3), Box(50, 51, 9, 13, 3)), "5CC99A")
            .Flat(Join(Box(50, 16, 9, 13, 3), Box(37, 34, 9, 13, 3), Box(25, 51, 9, 13, 3)), "FFB52E")
            .Flat(Box(20, 76, 44, 13, 5), "8F3438").Flat(Oval(76, 22, 5), "FFF1D8").Flat(Oval(76, 37, 5), "FFD04A")
            .Flat(Box(72, 50, 8, 16, 3), "8F3438"),
        ["basket"] = pen => pen.Basket(),
        ["basket_back"] = pen => pen.Turn(0, 0.84f, -7, 8).Basket().Turn()
            .Body(Corners(5, 68, 2, 88, 2, 88, 24, 101, 24, 78, 50, 55, 24, 68, 24), "5CC99A"),
        ["trolley"] = pen => pen.Body(Line(8, $"M4 12H17L32 74H84"), "7D8FB4")
            .Body(Corners(8, 18, 22, 98, 22, 88, 62, 29, 62), "62B4F0")
            .Flat(Line(5, $"M44 31L47 53M60 31V53M76 31L73 53"), "FFFFFF", 0.85f).Body(Oval(40, 88, 10), "5A4650")
            .Body(Oval(78, 88, 10), "5A4650"),
        ["sign"] = pen => pen.Body(Line(6, $"M50 9L18 38M50 9L82 38"), "B5713A").Body(Oval(50, 9, 8), "FFC94F")
            .Body(Box(1, 34, 98, 56, 13), "4FB7A6").Flat(Box(10, 43, 80, 37, 7), "FFF8EA").Flat(Heart(50, 62, 13), "F46F5E")
            .Flat(Oval(25, 61, 4), "FFC94F").Flat(Oval(75, 61, 4), "FFC94F"),
    };

    /// <summary>
    /// The handle comes first and ends at y = 46, behind the rim, which spans 38 to 55 and also
    /// covers the top edge of the body. Putting the rim earlier would lay both bare. The outer two
    /// slots lean inwards like the sides. The pen is returned with whatever turn the caller had
    /// set, so the caller must undo it.
    /// </summary>
    static Sticker Basket(this Sticker pen) => pen.Body(Line(9, $"M24 46C26 2 74 2 76 46"), "F2A64E")
        .Body(Corners(10, 8, 46, 92, 46, 82, 95, 18, 95), "F46F5E").Body(Box(2, 38, 96, 17, 8), "FF8E79")
        .Flat(Line(7, $"M33 66L35 82M50 66V82M67 66L65 82"), "C9483F");
}
