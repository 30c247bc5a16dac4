/*
 * Holds drawing recipes for café furniture, the oven and the dishes, looked up by key. Calling a
 * recipe with a Sticker builds its forms and adds them from back to front, on a grid of about 100
 * × 100. Parts that recur, such as mugs and plates, come from private extension methods that
 * return the pen, so they fit into the same chain as Body and Flat.
 */
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// <summary>Icons of the café, the corner where people sit down.</summary>
static class CafeIcons
{
    /// <summary>
    /// Later forms cover earlier ones, so supports come before what rests on them: stools before
    /// the cloth and the table top, sofa backs before seats and arms. The plates are stacked from
    /// the bottom up, 15 apart.
    /// </summary>
    public static readonly Dictionary<string, Action<Sticker>> All = new()
    {
        ["sofa"] = pen => pen.Body(Box(16, 82, 11, 16, 4), "A8683A").Body(Box(73, 82, 11, 16, 4), "A8683A")
            .Body(Box(13, 14, 74, 58, 20), "F46F5E").Body(Box(17, 54, 66, 30, 9), "FF9A86").Body(Box(0, 42, 25, 46, 12), "E8594C")
            .Body(Box(75, 42, 25, 46, 12), "E8594C").Turn(14).Body(Box(36, 30, 26, 25, 7), "FFD04A").Turn(),
        ["cafe_bistro"] = pen => pen.Body(Box(46, 20, 8, 70, 3), "C98A52")
            .Body(Svg($"M2 36C6 12 30 0 50 0C70 0 94 12 98 36Q90 43 82 36Q74 43 66 36Q58 43 50 36Q42 43 34 36Q26 43 18 36Q10 43 2 36Z"),
                "F46F5E")
            .Flat(Svg($"M34 36C35 18 42 6 50 1C58 6 65 18 66 36Q58 43 50 36Q42 43 34 36Z"), "FFF1D8")
            .Body(Box(28, 88, 44, 10, 5), "A8683A").Body(Box(12, 66, 76, 12, 6), "DE9F62").Mug(66, 52),
        ["cafe_table4"] = pen => pen.Stool(11).Stool(57).Body(Box(12, 58, 10, 40, 4), "A8683A")
            .Body(Box(78, 58, 10, 40, 4), "A8683A")
            .Body(Svg($"M4 48H96V66Q88 75 80 66Q73 75 65 66Q58 75 50 66Q42 75 35 66Q27 75 20 66Q12 75 4 66Z"), "62B4F0")
            .Body(Box(0, 42, 100, 13, 6.5f), "FFF1D8").Mug(50, 27),
        ["cafe_sofa"] = pen => pen.Body(Box(14, 4, 72, 52, 18), "F46F5E").Body(Box(18, 38, 64, 24, 8), "FF9A86")
            .Body(Box(0, 26, 24, 42, 11), "E8594C").Body(Box(76, 26, 24, 42, 11), "E8594C").Body(Box(45, 80, 10, 16, 3), "A8683A")
            .Body(Box(18, 74, 64, 13, 6.5f), "DE9F62").Mug(50, 59),
        ["oven"] = pen => pen.Body(Box(4, 4, 92, 92, 16), "F46F5E").Flat(Box(12, 12, 76, 16, 8), "FFF1D8")
            .Flat(Join(Oval(24, 20, 5), Oval(38, 20, 5), Oval(76, 20, 5)), "D9934F").Flat(Box(14, 36, 72, 48, 12), "7A4A3A")
            .Flat(Box(19, 41, 62, 38, 8), "FFB84D")
            .Flat(Svg($"M25 74C22 56 36 50 50 50C64 50 78 56 75 74Z"), "D98A3E")
            .Flat(Line(4, $"M39 68L43 56M50 68V54M61 68L57 56"), "F6C98A"),
        ["dishes"] = pen => pen.Plate(82, "62B4F0").Plate(67, "FFEBC8").Plate(52, "62B4F0")
            .Body(Line(8, $"M63 20C80 16 80 37 61 36"), "F46F5E").Body(Svg($"M24 8H66V32Q66 50 48 50H42Q24 50 24 32Z"), "FF8E79")
            .Flat(Svg($"M24 8H66V17C60 17 61 30 54 30C47 30 49 20 43 20C37 20 38 27 32 27C25 27 28 17 24 17Z"), "8A5236")
            .Flat(Join(Oval(76, 55, 9, 3.5f), Oval(81, 59, 3.6f, 6)), "8A5236"),
    };

    /// <summary>
    /// The two slats sit at x + 11 and x + 21, evenly about the middle of a back 32 wide. Stools at
    /// 11 and 57 span 11 to 43 and 57 to 89, a mirrored pair about x = 50.
    /// </summary>
    static Sticker Stool(this Sticker pen, float x) => pen.Body(Box(x, 3, 32, 54, 12), "DE9F62")
        .Flat(Line(5, $"M{x + 11} 16V36M{x + 21} 16V36"), "A8683A");

    /// <summary>
    /// `y` is the top edge and the foot lies at y + 16, so plates 15 apart overlap by 1 and leave
    /// no gap.
    /// </summary>
    static Sticker Plate(this Sticker pen, float y, string hex) => pen
        .Body(Svg($"M4 {y}H96Q101 {y} 98 {y + 5}C92 {y + 14} 76 {y + 16} 66 {y + 16}H34C24 {y + 16} 8 {y + 14} 2 {y + 5}Q-1 {y} 4 {y}Z"),
            hex);

    /// <summary>
    /// `x` is near the cup's middle and `y` is its rim. The cup is 15 high, so one on a table top
    /// at 42 needs y = 27. The handle goes first because its ends run in behind the cup.
    /// </summary>
    static Sticker Mug(this Sticker pen, float x, float y) => pen
        .Body(Line(4, $"M{x + 8} {y + 4}C{x + 15} {y + 3} {x + 15} {y + 11} {x + 7} {y + 10}"), "F46F5E")
        .Body(Box(x - 10, y, 19, 15, 5), "FF8E79");
}
