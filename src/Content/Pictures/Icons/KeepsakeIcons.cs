/*
 * Holds drawing recipes for keepsakes, looked up by key. Calling a recipe with a Sticker builds
 * its forms and adds them from back to front, on a grid of about 100 × 100. Forms that should read
 * as one shape are united with Join first, and Cut takes holes out where what lies behind should
 * show through. The flowers in the bottle share a private helper that returns only a path, so the
 * recipe itself picks the colour and adds the yellow middle.
 */
using SkiaSharp;
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// <summary>Icons of what the regulars left in the shop, where no product of it looks like that.</summary>
static class KeepsakeIcons
{
    /// <summary>
    /// The lace edge has seven circles per side, 12 apart from 14 to 86; with radius 8 they overlap
    /// by 4, and the corner circles, made twice, vanish in the union. Its inner frame is a box of
    /// 56 minus one of 48, which leaves a band 4 wide. The drawn cat's eyes and nose are cut out,
    /// so the paper shows through them. Elsewhere order hides the joints: the medal's disc covers
    /// the ribbon ends, the globe's base covers the bottom of the glass, and the milk bottle covers
    /// the stems, which start inside it at y = 60.
    /// </summary>
    public static readonly Dictionary<string, Action<Sticker>> All = new()
    {
        ["note"] = pen => pen.Turn(-5).Body(Box(16, 6, 68, 88, 5), "FFF6DF", 3).Flat(Line(5, $"M28 26H60"), "F46F5E")
            .Flat(Line(4, $"M28 42H72M28 54H72M28 66H56"), "CDB79C").Flat(Heart(68, 78, 8), "F46F5E"),
        ["tray"] = pen => pen.Body(Box(2, 34, 96, 46, 12), "93A1B8").Flat(Box(10, 41, 80, 32, 7), "C3CCDB")
            .Body(Join(Oval(28, 54, 12, 9), Oval(50, 54, 12, 9), Oval(72, 54, 12, 9)), "E9A653")
            .Flat(Line(3, $"M24 52Q28 49 32 52M46 52Q50 49 54 52M68 52Q72 49 76 52"), "B5713A"),
        ["lace"] = pen => pen.Body(Join([Box(14, 14, 72, 72, 4), .. Enumerable.Range(0, 7).SelectMany(i => new[] { Oval(14 + 12 * i, 14, 8), Oval(14 + 12 * i, 86, 8), Oval(14, 14 + 12 * i, 8), Oval(86, 14 + 12 * i, 8) })]), "FFFDF7", 3)
            .Flat(Cut(Box(22, 22, 56, 56, 4), Box(26, 26, 48, 48, 3)), "E6D3C0").Flat(Heart(50, 50, 13), "F7A8B0")
            .Flat(Oval(32, 32, 3), "E6D3C0").Flat(Oval(68, 32, 3), "E6D3C0").Flat(Oval(32, 68, 3), "E6D3C0")
            .Flat(Oval(68, 68, 3), "E6D3C0"),
        ["medal"] = pen => pen.Body(Corners(2, 26, 2, 46, 2, 58, 44, 42, 50), "62B4F0")
            .Body(Corners(2, 74, 2, 54, 2, 42, 44, 58, 50), "F46F5E").Body(Oval(50, 68, 29), "FFC638").Flat(Oval(50, 68, 21), "FFE08A")
            .Flat(Star(50, 68, 14), "E89A2C"),
        ["jersey"] = pen => pen.Body(Box(4, 4, 92, 92, 6), "C98A52").Flat(Box(13, 13, 74, 74, 3), "FFF6DF")
            .Body(Join(Corners(4, 34, 24, 66, 24, 70, 80, 30, 80),
                Corners(4, 36, 24, 20, 36, 27, 50, 38, 42), Corners(4, 64, 24, 80, 36, 73, 50, 62, 42)), "4FB7A6", 3)
            .Flat(Oval(50, 25, 8, 5), "FFF6DF").Flat(Line(6, $"M50 46V66"), "FFFFFF"),
        ["bell"] = pen => pen.Body(Oval(50, 10, 9), "D99A2E").Body(Oval(50, 84, 11), "B97C22")
            .Body(Svg($"M50 12C28 12 26 36 24 56C23 66 16 70 12 78L88 78C84 70 77 66 76 56C74 36 72 12 50 12Z"), "F0B532")
            .Flat(Box(22, 62, 56, 6, 2), "C98A1E", 0.6f).Glint(38, 34),
        ["cup"] = pen => pen.Body(Line(8, $"M26 20C2 20 10 52 34 48M74 20C98 20 90 52 66 48"), "E0A12C")
            .Body(Svg($"M22 8H78C78 40 70 58 50 58C30 58 22 40 22 8Z"), "FFC638").Body(Box(45, 54, 10, 20, 2), "E0A12C")
            .Body(Box(28, 74, 44, 20, 5), "8A5A3C").Flat(Line(5, $"M46 27L51 23V41"), "B97C22").Glint(32, 20),
        ["sweatband"] = pen => pen.Body(Join(Oval(50, 34, 42, 18), Box(8, 34, 84, 32, 2), Oval(50, 66, 42, 18)), "F46F5E")
            .Flat(Oval(50, 34, 33, 11), "A93B42").Flat(Svg($"M8 50C20 72 80 72 92 50V60C80 82 20 82 8 60Z"), "FFF1D8"),
        ["snow_globe"] = pen => pen.Body(Oval(50, 42, 39), "BFE3F5").Flat(Svg($"M16 60C30 50 70 50 84 60C76 78 24 78 16 60Z"), "FFFFFF")
            .Body(Box(38, 38, 24, 22, 2), "F46F5E", 2).Body(Corners(2, 33, 40, 50, 24, 67, 40), "8A5A3C", 2)
            .Flat(Box(46, 46, 8, 14, 1), "FFE27A").Flat(Oval(24, 34, 3), "FFFFFF").Flat(Oval(74, 28, 3), "FFFFFF")
            .Flat(Oval(66, 16, 2.5f), "FFFFFF").Flat(Oval(32, 18, 2.5f), "FFFFFF")
            .Body(Corners(5, 20, 74, 80, 74, 86, 96, 14, 96), "C98A52").Glint(26, 24),
        ["binoculars"] = pen => pen.Body(Box(38, 26, 24, 26, 4), "6B5560").Body(Corners(8, 16, 12, 40, 12, 46, 78, 6, 78), "4F7F8F")
            .Body(Corners(8, 60, 12, 84, 12, 94, 78, 54, 78), "4F7F8F")
            .Body(Box(4, 74, 44, 18, 6), "F0B532").Body(Box(52, 74, 44, 18, 6), "F0B532").Body(Box(16, 6, 24, 12, 4), "5A4650")
            .Body(Box(60, 6, 24, 12, 4), "5A4650"),
        ["crane"] = pen => pen.Body(Corners(1, 50, 58, 4, 22, 30, 74), "F7A8B0").Body(Corners(1, 50, 58, 62, 4, 78, 60), "F783A0")
            .Body(Corners(1, 24, 66, 78, 56, 50, 92), "F46F5E").Body(Corners(1, 70, 58, 96, 28, 84, 66), "F783A0")
            .Body(Corners(1, 96, 28, 99, 46, 88, 40), "F7A8B0"),
        ["pennant"] = pen => pen.Body(Line(7, $"M14 4V96"), "C98A52").Body(Corners(3, 18, 12, 98, 38, 18, 66), "4F9FE0")
            .Flat(Corners(1, 18, 12, 30, 16, 30, 62, 18, 66), "FFE27A").Flat(Star(50, 38, 12), "FFFFFF"),
        ["bookmark"] = pen => pen.Turn(8).Body(Line(4, $"M50 4V20"), "F46F5E")
            .Body(Corners(3, 34, 18, 66, 18, 66, 96, 50, 84, 34, 96), "A98AE8").Flat(Line(3, $"M40 28V78M60 28V78"), "D9C8F7")
            .Flat(Heart(50, 50, 9), "FFF1D8").Flat(Oval(50, 25, 3.5f), "FFF1D8"),
        ["cat_drawing"] = pen => pen.Turn(4).Body(Box(12, 8, 76, 84, 3), "FFFBF1", 3)
            .Flat(Cut(Join(Corners(4, 29, 50, 30, 26, 48, 38), Corners(4, 71, 50, 70, 26, 52, 38), Oval(50, 54, 24, 20)),
                Oval(41, 53, 3, 4.5f), Oval(59, 53, 3, 4.5f), Corners(1, 47, 60, 53, 60, 50, 64)), "5A4650")
            .Flat(Heart(74, 80, 6), "E8584E"),
        ["milk_bottle"] = pen => pen.Body(Line(4, $"M46 60L27 24M50 60V16M54 60L74 26"), "5FB36B", 3)
            .Body(Daisy(26, 22), "FFFFFF", 3).Flat(Oval(26, 22, 5), "FFC638")
            .Body(Daisy(75, 24), "FFFFFF", 3).Flat(Oval(75, 24, 5), "FFC638")
            .Body(Daisy(50, 14), "FFFFFF", 3).Flat(Oval(50, 14, 5), "FFC638")
            .Body(Svg($"M39 42H61V52C61 60 74 62 74 74V90C74 95 71 98 66 98H34C29 98 26 95 26 90V74C26 62 39 60 39 52Z"), "D3EDF6")
            .Body(Box(36, 37, 28, 8, 4), "F1FAFD", 3).Flat(Box(33, 74, 34, 15, 3), "4F9FE0").Glint(36, 68),
    };

    /// <summary>
    /// Six petals of radius 6 stand 60 degrees apart, 8 from the middle, the first one to the
    /// right. Neighbours are also 8 apart, so they overlap by 4 and Join makes them one form. A
    /// hole about 2 wide on each side of the middle stays open; the caller must cover it, as the
    /// recipe does with a disc of radius 5. The flower reaches 14 to the left and right, so one at
    /// x = 50 spans 36 to 64.
    /// </summary>
    static SKPath Daisy(float x, float y) =>
        Join([.. Enumerable.Range(0, 6).Select(i => Oval(x + 8 * MathF.Cos(i * MathF.PI / 3), y + 8 * MathF.Sin(i * MathF.PI / 3), 6))]);
}
