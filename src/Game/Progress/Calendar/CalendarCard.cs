using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// "Takvim": today's leaf, two weeks of days, and what the chosen day brings.
sealed class CalendarCard(Calendar calendar) : HudPart(calendar.Shop)
{
    const float DayWidth = 150, DayHigh = 182, Pitch = 160, WeekPitch = 246;
    const int LeafLines = 3, DetailLines = 3;

    static readonly Color hole = Color.Hex("A84A40"), ring = Color.Hex("D9DEE6"), rule = Color.Hex("EBD3B6"), ahead = Color.Hex("EBE2FB");

    /// Each season has its own paper, and its ink for the paw that ticks off a day.
    static readonly (Color Paper, Color Ink, Color Head)[] seasons =
    [
        (Color.Hex("EAF6DC"), Color.Hex("8CBF7A"), Color.Hex("F08CA6")), (Color.Hex("FFF3C4"), Color.Hex("E0AE45"), Color.Hex("F2A23C")),
        (Color.Hex("FBE4CE"), Color.Hex("D58E58"), Color.Hex("D9744A")), (Color.Hex("E2EEFA"), Color.Hex("8DB0D6"), Color.Hex("5F97D0")),
    ];

    List<CalendarDay> days = [];
    RectNode? frame, detail;

    public void Show()
    {
        days = calendar.Weeks();
        var face = Hud.OpenModal(new(1760, 960));
        ToSeasonCard(Header(face, "calendar", Tr.Get("Takvim"), Palette.Sky));
        Hud.Close(face);
        Leaf(face, days.Find(day => day.Today)!);

        var grid = Lay(UIBuild.Rect("Weeks", face), 600, 146, 1124, 760);
        WeekLabel(grid, next: false);
        WeekLabel(grid, next: true);
        frame = Patch(grid, "Frame", Palette.Coral, 0, 0, DayWidth + 16, DayHigh + 18, 36);
        for (int i = 0; i < days.Count; i++) Day(grid, i);
        detail = Lay(UIKit.Well(grid).Rect, 0, 496, 1124, 224);
        Fitted(Say(face, Tr.Get("Her pazartesi: Mahalle Postası · Hafta sonları: semt pazarı"), SmallText, 600, 872, 1124, 44, SoftInk, Align.Center));
        Choose(days.FindIndex(day => day.Today));
    }

    /// The way to the card of the player's own month.
    void ToSeasonCard(RectNode header)
    {
        var month = Tile(header, "Month", 1150, 12, 450, 82, touch: true);
        month.Add(new Button { Target = month.Get<Image>()!, Tinted = false, Clicked = () =>
        {
            Hud.CloseModal(quiet: true);
            Shop.Season.Show();
        } });
        Picture(month, Catalog.Icon("stamp"), 46, 36, 56);
        Fitted(Say(month, Shop.Season.Title, SmallText, 88, 4, 300, 40), 18).Bold = true;
        Fitted(Say(month, Shop.Season.DateLine, 24, 88, 42, 300, 32, SoftInk), 18);
        CardKit.Picture("Go", month, Catalog.Icon("arrow"), RightMiddle, new(-38, 4), 42).Rect.LocalRotation = Maths.Euler(0, 0, -90);
    }

    /// As on a wall: two rings, a coloured head, a large number.
    void Leaf(RectNode face, CalendarDay today)
    {
        var leaf = Tile(face, "Today", 40, 160, 520, 746);
        var colour = Of(today).Head;
        var head = Patch(leaf, "Head", colour, 14, 12, 492, 92, 24);
        UIKit.OnColour(Say(head, Year.Name(today.Day) + " · " + Tr.F("{0}. gün", (today.Day - 1) % 7 + 1), PlainText, 10, 18, 472, 56, Color.White, Align.Center), colour, 0.2f);
        foreach (float x in (ReadOnlySpan<float>)[118, 390])
        {
            Patch(leaf, "Hole", hole, x - 4, 18, 20, 20, 10);
            Patch(leaf, "Ring", ring, x, -22, 12, 54, 6);
        }
        Picture(leaf, calendar.Weather(today), 150, 200, 150);
        Say(leaf, Number(today.Day), 150, 236, 112, 250, 176, null, Align.Center).Bold = true;
        Patch(leaf, "Rule", rule, 36, 304, 448, 4, 2);
        var lines = Shop.TodayNote.Lines.Count > 0 ? [.. Shop.TodayNote.Lines.Select(line => (Catalog.Icon(line.Icon), line.Line))] : today.Lines;
        for (int i = 0; i < Math.Min(LeafLines, lines.Count); i++) Line(leaf, lines[i], 26, 322 + 92 * i, 468, 84);
        Line(Patch(leaf, "Next", ahead, 18, 610, 484, 108, 26), calendar.NextSpecial(), 8, 10, 468, 88);
    }

    void WeekLabel(RectNode grid, bool next)
    {
        var (text, colour) = calendar.Week(next);
        float y = next ? WeekPitch : 0;
        Patch(grid, "Theme", colour, 6, y + 6, 30, 30, 15);
        Say(grid, text, SmallText, 50, y, 800, 42).Bold = true;
        if (next) Say(grid, Tr.Get("değişebilir"), SmallText, 800, y, 312, 42, SoftInk, Align.Right);
    }

    static (Color Paper, Color Ink, Color Head) Of(CalendarDay day) => seasons[(int)Year.At(day.Day)];

    /// The cat's paw ticks off what is over, and she sits on today. Quiet days show their weather, special ones what makes them special, like a sticker.
    void Day(RectNode grid, int index)
    {
        var day = days[index];
        var (paper, ink, _) = Of(day);
        var cell = Tile(grid, "Day" + Number(day.Day), index % 7 * Pitch, 48 + index / 7 * WeekPitch, DayWidth, DayHigh, day.Today ? Color.White : paper, touch: true);
        cell.Add(new Button { Target = cell.Get<Image>()!, Tinted = false, Clicked = () => Tap(cell, index) });
        Say(cell, Number(day.Day), PlainText, 16, 8, 60, 48, day.Past ? SoftInk : null).Bold = true;
        var weather = calendar.Weather(day);
        if (day.Past)
        {
            Paw(cell, ink.With(0.8f), DayWidth / 2, 110, 84, 14 - 9 * (index % 4));
        }
        else if (day.Special.Alive)
        {
            Picture(cell, weather, DayWidth - 34, 34, 44);
            Patch(cell, "Halo", Color.White.With(0.85f), DayWidth / 2 - 56, 58, 112, 112, 56);
            Picture(cell, day.Special, DayWidth / 2, 114, 102).Rect.LocalRotation = Maths.Euler(0, 0, index % 2 * 10 - 5);
        }
        else if (day.Today)
        {
            Picture(cell, weather, DayWidth - 34, 34, 44);
            Picture(cell, Catalog.Icon("cat"), DayWidth / 2, 116, 104);
        }
        else Picture(cell, weather, DayWidth / 2, 110, 72);
    }

    void Tap(RectNode cell, int index)
    {
        Voice?.Click();
        Juice.Squash(cell, 0.06f, 0.2f);
        Choose(index);
    }

    void Choose(int index)
    {
        if (detail.IfAlive is not { } well) return;
        var day = days[index];
        Lay(frame!, index % 7 * Pitch - 8, 40 + index / 7 * WeekPitch, DayWidth + 16, DayHigh + 18);
        foreach (var old in well.Children.ToArray()) old.Destroy();
        bool near = day.Today || day.Day == Shop.State.Day + 1;
        int lines = Math.Min(DetailLines, day.Lines.Count);
        Say(well, Tr.F("Gün {0}", day.Day), PlainText, 34, near ? 60 : 81, 210, 54).Bold = true;
        if (near) Say(well, Tr.Get(day.Today ? "Bugün" : "Yarın"), SmallText, 34, 114, 210, 42, SoftInk);
        for (int i = 0; i < lines; i++) Line(well, day.Lines[i], 250, 108 + 70 * (i - lines / 2f), 640, 70);
        Patch(well, "Halo", Halo, 920, 22, 180, 180, 90);
        Picture(well, day.Special.Alive || day.Lines.Count == 0 ? day.Special : day.Lines[^1].Picture, 1010, 112, 150);
    }

    static void Line(Node parent, (Sprite? Picture, string Text) line, float x, float y, float wide, float high)
    {
        Picture(parent, line.Picture, x + 40, y + high / 2, 66);
        Say(parent, line.Text, SmallText, x + 88, y, wide - 92, high);
    }
}
