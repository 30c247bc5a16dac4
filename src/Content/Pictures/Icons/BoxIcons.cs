/*
 * Holds drawing recipes for icons about goods and storage, looked up by key. A recipe is a
 * delegate: its forms are built when it is called with a Sticker, not when the table is made. It
 * chains calls on that pen, listing the forms from back to front on a grid of about 100 × 100. A
 * small helper adds the closed boxes that stand on the shelves.
 */
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// <summary>Icons of goods on their way: boxes, crates, the van and the storeroom.</summary>
static class BoxIcons
{
    /// <summary>
    /// The order of calls does the hiding: the crate's fruit comes before its slats, which cover
    /// the lower part of it, and the parcel's knot comes after the two loops that meet beneath it.
    /// On the "bay" shelves a box must end where its shelf begins: 12 + 28 and 18 + 22 both give
    /// 40, the top of the upper shelf.
    /// </summary>
    public static readonly Dictionary<string, Action<Sticker>> All = new()
    {
        ["box"] = pen => pen.Body(Box(8, 38, 84, 57, 7), "DDA96E").Body(Corners(6, 8, 44, 21, 12, 79, 12, 92, 44), "F3CD9A")
            .Flat(Corners(1, 43, 13, 57, 13, 59, 62, 41, 62), "FFF4DF").Flat(Box(64, 74, 19, 11, 3), "FFF4DF"),
        ["crate"] = pen => pen.Body(Oval(26, 30, 20), "E4574A").Body(Oval(74, 30, 20), "FF9F45").Body(Oval(50, 25, 21), "8CCB5A")
            .Flat(Line(4, $"M50 6L54 -1"), "8A5236").Body(Box(2, 39, 96, 17, 5), "E0A669").Body(Box(2, 59, 96, 17, 5), "E0A669")
            .Body(Box(2, 79, 96, 18, 5), "E0A669").Flat(Join(Box(8, 39, 9, 58, 2), Box(83, 39, 9, 58, 2)), "B5713A", 0.75f),
        ["parcel"] = pen => pen.Turn(-4).Body(Box(4, 10, 92, 86, 10), "E3B27C").Flat(Box(45, 10, 10, 86, 0), "F46F5E")
            .Flat(Box(4, 48, 92, 10, 0), "F46F5E").Body(Svg($"M50 53C38 28 16 30 20 44C22 54 38 56 50 53Z"), "FF8E79")
            .Body(Svg($"M50 53C62 28 84 30 80 44C78 54 62 56 50 53Z"), "FF8E79").Body(Oval(50, 52, 8), "E05A4C")
            .Flat(Box(66, 70, 20, 16, 3), "FFF6E6").Flat(Heart(76, 78, 5), "F46F5E"),
        ["truck"] = pen => pen.Body(Box(1, 18, 66, 60, 10), "FFF1D8").Flat(Box(1, 50, 64, 10, 0), "F46F5E")
            .Body(Svg($"M64 34H78Q84 34 87 39L97 55Q99 58 99 62V70Q99 78 91 78H64Z"), "F46F5E")
            .Flat(Svg($"M71 42H77Q80 42 82 45L88 56H71Z"), "CDEBFA").Body(Oval(24, 80, 15), "5A4650")
            .Flat(Oval(24, 80, 6), "E9E2DC").Body(Oval(77, 80, 15), "5A4650").Flat(Oval(77, 80, 6), "E9E2DC")
            .Flat(Heart(33, 34, 9), "F46F5E"),
        ["bay"] = pen => pen.ShutBox(16, 12, 32, 28).ShutBox(52, 18, 32, 22).ShutBox(15, 60, 28, 25).ShutBox(47, 54, 38, 31)
            .Body(Box(2, 40, 96, 11, 4), "5F8FD0").Body(Box(2, 84, 96, 11, 4), "5F8FD0")
            .Body(Box(1, 2, 12, 96, 5), "4776B8").Body(Box(87, 2, 12, 96, 5), "4776B8"),
        ["cellar"] = pen => pen.Body(Corners(5, 3, 97, 3, 34, 27, 34, 27, 55, 51, 55, 51, 76, 97, 76, 97, 97), "C98A52")
            .Body(Corners(5, 62, 4, 82, 4, 82, 30, 97, 30, 72, 58, 47, 30, 62, 30), "6DD19C"),
    };

    /// <summary>
    /// The tape starts at 0.38 of the width and is 0.24 wide, which centres it, and it runs down
    /// 0.42 of the height. A box 32 wide at x = 16 gets its tape from 28.16 to 35.84.
    /// </summary>
    static Sticker ShutBox(this Sticker pen, float x, float y, float width, float height) =>
        pen.Body(Box(x, y, width, height, 3.5f), "DDA96E")
        .Flat(Box(x + width * 0.38f, y, width * 0.24f, height * 0.42f, 1), "FFF0D2");
}
