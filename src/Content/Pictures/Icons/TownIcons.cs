/*
 * Maps names of town gifts, cat furniture and mail icons to recipes that draw them with a Sticker.
 * A recipe is one chain of calls on the pen it is given, running only when its action is called,
 * and what comes later in the chain is painted over what came before. Lamp and Petals add small
 * groups of forms that a recipe repeats in several places and colours; they return the pen, so
 * they fit into the chain like its own methods.
 */
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// <summary>Icons of what the shop gives its town and its cat, what comes by mail, and the glass of tea that a favour costs.</summary>
static class TownIcons
{
    /// <summary>
    /// Order hides the joins. The balloons come after their strings, so the string that starts at y
    /// = 50 begins behind the balloon that reaches down to 53. The cat comes before the blanket and
    /// the box, which leave only the top of its head in sight. The lighthouse's beam comes before
    /// the tower and lamp that cover its point, and the rocks come last to cover the tower's foot.
    /// Its red stripes widen with the tower, from 33 to 63 at y = 46 and from 27 to 69 at y = 86,
    /// so a change to the tower's slope needs new stripes.
    /// </summary>
    public static readonly Dictionary<string, Action<Sticker>> All = new()
    {
        ["tea"] = pen => pen.Body(Oval(50, 88, 46, 11), "FFFDF7").Flat(Oval(50, 87, 30, 6), "E8584E").Flat(Oval(50, 87, 25, 4.5f), "FFFDF7")
            .Body(Svg($"M27 16H73C73 32 62 40 62 50C62 62 72 66 70 82Q69 87 64 87H36Q31 87 30 82C28 66 38 62 38 50C38 40 27 32 27 16Z"),
                "FFF1D8")
            .Flat(Svg($"M30 26H70C68 36 58 42 58 50C58 62 68 68 66 80Q65 83 62 83H38Q35 83 34 80C32 68 42 62 42 50C42 42 32 36 30 26Z"),
                "D9572F")
            .Flat(Oval(50, 26, 20, 3.5f), "F0804A").Glint(38, 68, 0.9f),
        ["letter"] = pen => pen.Body(Box(2, 20, 96, 66, 8), "FFF1D8").Flat(Line(3.5f, $"M6 80L38 52M94 80L62 52"), "E0BC95")
            .Body(Corners(7, 3, 22, 97, 22, 50, 62), "FFE2B0").Body(Heart(50, 56, 13), "F46F5E"),
        ["town_lamps"] = pen => pen.Body(Line(6, $"M50 96V50"), "5A4650").Body(Box(34, 90, 32, 9, 4), "5A4650")
            .Body(Line(6, $"M22 40Q22 56 50 58Q78 56 78 40"), "5A4650")
            .Lamp(22, 18, "FFC94F").Lamp(78, 18, "F783A0").Lamp(50, 10, "62B4F0"),
        ["town_slide"] = pen => pen.Body(Line(7, $"M16 96V26M36 96V26M16 46H36M16 62H36M16 78H36"), "DE9F62")
            .Body(Line(15, $"M36 30C56 32 56 84 94 88"), "F46F5E")
            .Body(Box(8, 24, 38, 10, 4), "62B4F0").Body(Corners(4, 4, 14, 27, -2, 50, 14), "FFC94F"),
        ["town_fountain"] = pen => pen.Body(Line(8, $"M50 46C46 10 24 8 18 34M50 46C54 10 76 8 82 34M50 44V12"), "8FD0F5")
            .Body(Box(42, 40, 16, 34, 4), "C9BEB4")
            .Body(Svg($"M4 66H96Q96 96 74 96H26Q4 96 4 66Z"), "D8CCBE").Body(Oval(50, 67, 46, 9), "62B4F0")
            .Flat(Oval(36, 65, 12, 2.4f), "FFFFFF", 0.7f),
        ["town_arch"] = pen => pen.Body(Line(9, $"M16 96V52C16 8 84 8 84 52V96"), "5FB36B").Body(Box(0, 88, 100, 11, 4), "C98A52")
            .Petals(16, 68, "F783A0").Petals(17, 40, "FFC94F").Petals(34, 20, "F46F5E").Petals(60, 16, "F783A0").Petals(80, 32, "FFC94F")
            .Petals(84, 62, "F46F5E"),
        ["town_lighthouse"] = pen => pen.Body(Corners(4, 56, 20, 100, 4, 100, 38), "FFE9A0")
            .Body(Corners(5, 34, 34, 62, 34, 70, 92, 26, 92), "FFFDF7")
            .Flat(Corners(1, 33, 46, 63, 46, 65, 60, 31, 60), "F46F5E").Flat(Corners(1, 29, 73, 67, 73, 69, 86, 27, 86), "F46F5E")
            .Body(Box(36, 14, 24, 20, 4), "FFC94F").Body(Corners(3, 30, 16, 48, -1, 66, 16), "E8584E").Body(Box(30, 31, 36, 6, 3), "5A4650")
            .Body(Svg($"M8 96Q14 84 28 88Q48 82 68 88Q84 84 90 96Z"), "9AA6B8"),
        ["town_festival"] = pen => pen.Flat(Line(2.5f, $"M26 50L48 98M52 40L48 98M78 52L48 98"), "8A5E3E")
            .Body(Oval(26, 32, 18, 21), "F46F5E").Body(Oval(78, 34, 18, 21), "62B4F0").Body(Oval(52, 22, 19, 22), "FFC94F")
            .Glint(19, 22).Glint(45, 11).Glint(71, 24),
        ["cat_post"] = pen => pen.Body(Box(14, 84, 72, 14, 6), "DE9F62").Body(Box(38, 22, 24, 66, 5), "F0D9B5")
            .Flat(Line(3, $"M39 34L61 30M39 46L61 42M39 58L61 54M39 70L61 66M39 81L61 77"), "C98A52")
            .Body(Box(18, 8, 64, 16, 8), "A98AE8").Flat(Line(2.5f, $"M76 24V42"), "8A5E3E").Body(Oval(76, 48, 8), "F46F5E"),
        ["cat_box"] = pen => pen.Body(Join(Oval(50, 46, 27, 20), Corners(4, 24, 44, 25, 8, 48, 30), Corners(4, 76, 44, 75, 8, 52, 30)), "FBE3C2").Flat(Corners(2, 30, 30, 30, 17, 40, 27), "F9A9A0").Flat(Corners(2, 70, 30, 70, 17, 60, 27), "F9A9A0").Body(Svg($"M14 60C16 46 34 46 50 52C66 46 84 46 86 60Z"), "62B4F0")
            .Body(Corners(4, 8, 54, 92, 54, 86, 96, 14, 96), "DDA96E").Flat(Heart(50, 76, 10), "FFF1D8")
            .Body(Corners(3, 8, 54, 20, 54, 10, 72, -2, 68), "C98A52").Body(Corners(3, 92, 54, 80, 54, 90, 72, 102, 68), "C98A52"),
        ["cat_bow"] = pen => pen.Body(Corners(4, 44, 54, 56, 54, 72, 94, 54, 88, 46, 88, 28, 94), "E8584E")
            .Body(Svg($"M50 44C34 18 6 16 4 28C2 44 2 56 8 66C14 72 38 62 50 44Z"), "F46F5E")
            .Body(Svg($"M50 44C66 18 94 16 96 28C98 44 98 56 92 66C86 72 62 62 50 44Z"), "F46F5E").Body(Oval(50, 45, 12), "FF9A86"),
    };

    /// <summary>
    /// Here x is the lamp's middle, while y lies near its top, at the cap. Lamp(22, 18) puts a
    /// globe of radius 15 at (22, 32), from y = 17 to 47, and a cap from 14 to 21. The cap is drawn
    /// last so that it covers the top of the globe.
    /// </summary>
    static Sticker Lamp(this Sticker pen, float x, float y, string hex) =>
        pen.Body(Oval(x, y + 14, 15), hex).Flat(Oval(x - 5, y + 9, 4), "FFFFFF", 0.8f).Body(Box(x - 8, y - 4, 16, 7, 3), "5A4650");

    /// <summary>
    /// Here x and y are the flower's middle. The pale centre covers the inner 4.5 of the radius of
    /// 11, which leaves a coloured ring 6.5 wide.
    /// </summary>
    static Sticker Petals(this Sticker pen, float x, float y, string hex) => pen.Body(Oval(x, y, 11), hex).Flat(Oval(x, y, 4.5f), "FFF1D8");
}
