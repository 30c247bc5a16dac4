/*
 * Holds drawing recipes for staff, their roles and their tools, looked up by key. Each recipe gets
 * a Sticker and adds its forms from back to front, on a grid of about 100 × 100; nothing is built
 * until it is called. The recipes do not depend on each other, so one can be changed alone.
 */
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// <summary>Icons of people who work here, and their tools.</summary>
static class CrewIcons
{
    /// <summary>
    /// Order and overlap hide the seams. The mop's strands start at y = 66 and its head, from 52 to
    /// 70, comes last to cover their tops; the barista's cup likewise covers the ends of its
    /// handle. The paint's two drips start inside the oval of the surface, at y = 42 and 44, so
    /// that Join makes one form of the three. In "paint" the brush stands between Turn(28, …) and a
    /// bare Turn(), with the bucket after both; a new part of the brush belongs between them.
    /// Handles may start above the grid, as the mop's does at -8.
    /// </summary>
    public static readonly Dictionary<string, Action<Sticker>> All = new()
    {
        ["staff"] = pen => pen.Body(Svg($"M5 98C5 70 28 62 50 62C72 62 95 70 95 98Z"), "62B4F0")
            .Body(Corners(6, 31, 98, 31, 70, 69, 70, 69, 98), "FFF1D8").Flat(Line(6, $"M34 72L30 62M66 72L70 62"), "FFF1D8")
            .Body(Oval(50, 38, 26), "FFD3AC")
            .Body(Svg($"M22 40C18 12 36 4 52 4C72 4 82 18 78 40C74 30 66 25 52 25C38 25 28 28 22 40Z"), "8A5236")
            .Flat(Oval(41, 41, 3.4f, 4.6f), "4A3540").Flat(Oval(59, 41, 3.4f, 4.6f), "4A3540")
            .Flat(Line(3.2f, $"M44 51C47 54 53 54 56 51"), "C65A4E").Flat(Heart(50, 84, 7), "F46F5E"),
        ["hanger"] = pen => pen.Body(Line(6, $"M50 26V17A8 8 0 1 1 58 9"), "8FA0C4")
            .Body(Svg($"M45 27Q50 22 55 27L94 50Q99 56 91 58H9Q1 56 6 50Z"), "D9934F")
            .Body(Svg($"M24 48H76V92Q76 98 70 98H30Q24 98 24 92Z"), "62B4F0").Flat(Box(24, 72, 52, 10, 0), "FFFDF7"),
        ["hammer"] = pen => pen.Turn(38, 0.88f, -1, 3).Body(Box(42, 26, 17, 74, 8), "D9934F")
            .Flat(Box(42, 78, 17, 6, 1), "B5713A").Body(Corners(8, 12, 2, 82, 2, 100, 22, 74, 36, 12, 36), "8FA0C4")
            .Body(Box(4, -3, 20, 44, 7), "6D7FA8"),
        ["paint"] = pen => pen.Turn(28, 1, 16, -4).Body(Box(45, 0, 11, 44, 5), "D9934F").Body(Box(38, 38, 25, 15, 4), "AEB9CC")
            .Turn().Body(Box(7, 38, 68, 59, 10), "62B4F0").Body(Oval(41, 39, 35, 12), "FFF8EA")
            .Body(Join(Oval(41, 39, 27, 8), Line(13, $"M24 42V58"), Line(11, $"M38 44V52")), "F46F5E")
            .Flat(Box(44, 62, 23, 21, 5), "FFF8EA"),
        ["role_barista"] = pen => pen.Body(Line(9, $"M70 48C94 42 94 76 66 74"), "E05A4C")
            .Body(Svg($"M10 36H74V62C74 82 62 90 42 90C22 90 10 82 10 62Z"), "F46F5E").Body(Oval(42, 37, 32, 9), "FFF1D8")
            .Flat(Oval(42, 38, 25, 6), "9A5F3C").Body(Box(4, 88, 78, 10, 5), "FFD9A0")
            .Body(Line(6, $"M32 21C26 15 38 11 32 4"), "D9C3B4").Body(Line(6, $"M52 21C46 15 58 11 52 4"), "D9C3B4"),
        ["role_janitor"] = pen => pen.Turn(24, 1, 4, 0).Body(Box(44, -8, 12, 66, 6), "D9934F")
            .Body(Join(Line(15, $"M34 66C28 78 30 88 22 96"), Line(15, $"M45 66C42 80 42 90 40 99"), Line(15, $"M56 66C58 80 58 90 60 99"), Line(15, $"M66 66C72 78 70 88 78 96")), "7CC4EE")
            .Body(Box(27, 52, 46, 18, 8), "F46F5E"),
        ["role_guard"] = pen => pen
            .Body(Svg($"M50 1Q54 1 58 4C68 11 80 14 88 14Q94 14 94 21V48C94 76 74 91 54 98Q50 99 46 98C26 91 6 76 6 48V21Q6 14 12 14C20 14 32 11 42 4Q46 1 50 1Z"), "4F7FC8")
            .Flat(Star(50, 50, 29), "FFD04A"),
    };
}
