/*
 * Supplies the drawing routines for paper icons, keyed by name. An entry paints its backing sheet
 * or board first and then lays the marks on top. Ticket and Paper draw such backings; they return
 * the same pen, so the entry carries on with its own symbol.
 */
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// <summary>Icons of everything on paper: tickets, lists, notes and permits.</summary>
static class PaperIcons
{
    /// <summary>
    /// A Turn that opens an entry stays in force to its end, so in the book and the plan the
    /// details tilt along with the cover or sheet. The three stars of the review stand 26 apart, at
    /// 24, 50 and 76, which centres them on the bubble.
    /// </summary>
    public static readonly Dictionary<string, Action<Sticker>> All = new()
    {
        ["clipboard"] = pen => pen.Body(Box(10, 8, 80, 90, 11), "C98A52").Flat(Box(20, 20, 60, 69, 5), "FFFBF1")
            .Body(Box(32, 1, 36, 21, 8), "AEB9CC").Flat(Line(7, $"M29 43L35 49L45 36"), "3FB67C")
            .Flat(Line(7, $"M29 68L35 74L45 61"), "3FB67C").Flat(Line(7, $"M56 44H69M56 69H69"), "DCC6AE"),
        ["stamp"] = pen => pen.Body(Corners(6, 41, 26, 59, 26, 68, 64, 32, 64), "C98A52").Body(Oval(50, 20, 20, 18), "DE9F62")
            .Body(Box(9, 56, 82, 24, 10), "F46F5E").Body(Box(16, 82, 68, 15, 6), "6A4E8C"),
        ["book"] = pen => pen.Turn(-6).Body(Box(12, 6, 76, 90, 10), "E8584E").Flat(Box(20, 83, 64, 8, 3), "FFF6E2")
            .Flat(Box(12, 10, 13, 78, 3), "B93F45", 0.55f).Flat(Box(37, 24, 40, 26, 6), "FFF1D8").Flat(Heart(57, 37, 8), "F46F5E")
            .Body(Corners(2, 62, 78, 75, 78, 75, 102, 68.5f, 96, 62, 102), "FFC94F"),
        ["coupon"] = pen => pen.Ticket("FFC94F").Flat(Line(7, $"M76 36L52 64"), "B0652A").Flat(Oval(53, 39, 7), "B0652A")
            .Flat(Oval(75, 61, 7), "B0652A"),
        ["ticket_express"] = pen => pen.Ticket("F46F5E")
            .Flat(Corners(2, 69, 28, 47, 54, 60, 54, 55, 74, 79, 46, 65, 46), "FFE27A"),
        ["ticket_favour"] = pen => pen.Ticket("A98AE8").Flat(Heart(64, 51, 16), "FFF7EC"),
        ["plan"] = pen => pen.Turn(-5).Body(Box(2, 12, 96, 76, 9), "4F9FE0")
            .Flat(Line(5.5f, $"M15 25H85V75H60M46 75H15V25M50 25V42M50 57V75M68 50H85"), "FFFFFF"),
        ["licence"] = pen => pen.Paper().Flat(Line(7, $"M30 22H70"), "F46F5E").Flat(Line(5.5f, $"M28 38H72M28 51H58"), "DCC6AE")
            .Body(Corners(2, 54, 70, 66, 70, 64, 101, 57, 95, 50, 101), "F46F5E")
            .Body(Corners(2, 68, 70, 80, 70, 86, 101, 78, 95, 71, 101), "F46F5E")
            .Body(Star(67, 68, 20, 0.86f, 10, 0.08f), "FFC638").Flat(Oval(67, 68, 9), "FFE9A0"),
        ["review"] = pen => pen.Body(Join(Box(1, 8, 98, 66, 18), Corners(4, 20, 66, 48, 66, 22, 98)), "62B4F0")
            .Flat(Star(24, 42, 14), "FFE27A").Flat(Star(50, 42, 14), "FFE27A").Flat(Star(76, 42, 14), "FFE27A"),
    };

    /// <summary>
    /// Both notches are ovals centred on the side edges, so half of each bites into the card. The
    /// turn is left in place on purpose of the callers: whatever they add next tilts with the
    /// ticket. Symbols belong right of the dashed line at x = 31, around x = 64.
    /// </summary>
    static Sticker Ticket(this Sticker pen, string hex) =>
        pen.Turn(-9).Body(Cut(Box(1, 21, 98, 58, 10), Oval(1, 50, 9), Oval(99, 50, 9)), hex)
        .Flat(Line(4, $"M31 30V33M31 43V46M31 56V59M31 69V70"), "FFFFFF", 0.75f);

    static Sticker Paper(this Sticker pen) => pen.Body(Box(14, 4, 72, 92, 8), "FFF1D8", 3);
}
