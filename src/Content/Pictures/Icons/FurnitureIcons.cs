/*
 * Holds drawing recipes for home furniture, looked up by key. Calling a recipe with a Sticker
 * builds its forms and adds them from back to front, on a grid of about 100 × 100. The wood and
 * cream tones that several pieces share are constants, so changing one recolours all the pieces
 * that use it.
 */
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// <summary>Icons of the kinds of furniture, each as one of its pieces.</summary>
static class FurnitureIcons
{
    const string Wood = "DE9F62";
    const string DarkWood = "B5713A";
    const string Cream = "FFF1D8";

    /// <summary>
    /// Neighbouring parts overlap a little so that no gap shows, and the later one covers the
    /// joint. The table's legs start at y = 42 under a top that ends at 48; the bed's blanket
    /// starts at x = 40, over a pillow that ends at 44; the plant's pot starts at 58, over leaves
    /// that reach 64. Most pieces are mirrored about x = 50, so moving one side means moving the
    /// other: the wardrobe's doors span 22 to 47 and 53 to 78, with knobs at 42 and 58.
    /// </summary>
    public static readonly Dictionary<string, Action<Sticker>> All = new()
    {
        ["home_sofa"] = pen => pen.Body(Join(Box(14, 82, 10, 12, 3), Box(76, 82, 10, 12, 3)), DarkWood)
            .Body(Box(10, 20, 80, 46, 14), "4FA3E6")
            .Body(Box(14, 52, 72, 32, 8), "8CC8F5").Body(Box(0, 42, 22, 44, 10), "62B4F0").Body(Box(78, 42, 22, 44, 10), "62B4F0"),
        ["home_table"] = pen => pen.Body(Join(Box(12, 42, 12, 52, 4), Box(76, 42, 12, 52, 4)), DarkWood).Body(Box(0, 30, 100, 18, 7), Wood)
            .Body(Corners(3, 30, 30, 70, 30, 70, 60, 50, 72, 30, 60), "4FB7A6"),
        ["home_bed"] = pen => pen.Body(Box(0, 18, 14, 76, 5), Wood).Body(Box(88, 46, 12, 48, 5), Wood).Body(Box(8, 52, 84, 30, 7), Cream)
            .Body(Box(14, 36, 30, 22, 9), "FFFDF7").Body(Box(40, 46, 52, 36, 8), "A98AE8"),
        ["home_wardrobe"] = pen => pen.Body(Join(Box(20, 86, 12, 12, 3), Box(68, 86, 12, 12, 3)), DarkWood)
            .Body(Box(14, 2, 72, 88, 7), Wood)
            .Flat(Box(22, 11, 25, 68, 3), DarkWood, 0.35f).Flat(Box(53, 11, 25, 68, 3), DarkWood, 0.35f)
            .Flat(Join(Oval(42, 48, 3.5f), Oval(58, 48, 3.5f)), "FFC94F"),
        ["home_lamp"] = pen => pen.Body(Box(45, 40, 10, 48, 4), DarkWood).Body(Oval(50, 90, 26, 8), DarkWood)
            .Body(Corners(6, 30, 4, 70, 4, 88, 48, 12, 48), "FFC94F").Glint(36, 20),
        ["home_plant"] = pen => pen.Body(Join(Oval(26, 42, 20, 14), Oval(74, 42, 20, 14), Oval(50, 24, 17, 24)), "5FB36B")
            .Body(Oval(50, 46, 16, 18), "7CCB5E").Body(Corners(5, 24, 58, 76, 58, 68, 98, 32, 98), "F46F5E"),
        ["home_rug"] = pen => pen.Body(Oval(50, 52, 50, 34), "F46F5E").Flat(Oval(50, 51, 38, 24), "FFE7C2")
            .Flat(Oval(50, 51, 26, 15), "4FB7A6").Flat(Oval(50, 51, 12, 7), "FFC94F"),
        ["home_painting"] = pen => pen.Body(Box(2, 10, 96, 80, 7), "FFC94F").Flat(Box(13, 21, 74, 58, 3), "BFE3F5")
            .Flat(Oval(68, 38, 9), "F46F5E").Flat(Corners(2, 13, 79, 38, 46, 56, 68, 68, 56, 87, 79), "5FB36B"),
        ["home_pot"] = pen => pen.Body(Join(Box(0, 46, 18, 12, 5), Box(82, 46, 18, 12, 5)), "5A4650")
            .Body(Box(10, 36, 80, 54, 14), "F46F5E").Body(Oval(50, 18, 9), "5A4650").Body(Box(8, 24, 84, 16, 8), "FF9A86"),
        ["home_vase"] = pen => pen.Body(Box(38, 4, 24, 26, 6), "4FB7A6").Body(Oval(50, 60, 32, 36), "4FB7A6")
            .Flat(Oval(50, 60, 32, 7), Cream).Body(Box(32, 2, 36, 10, 5), "7FD3C4").Glint(34, 42),
    };
}
