using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// "Takvim": two weeks of days, and the chosen one's leaf with what it brings.
sealed class CalendarCard(Calendar calendar) : HudPart(calendar.Shop)
{
    const float DayWidth = 150, DayHigh = 246, Pitch = 160, WeekPitch = 320;
    const float LeafWide = 520, LeafHigh = 746, Most = 178, Turns = 0.22f;        // of the leaf, of its main picture, seconds

    static readonly Color hole = Color.Hex("A84A40"), ring = Color.Hex("D9DEE6"), ahead = Color.Hex("EBE2FB");

    /// Each season has its own paper, and its ink for the paw that ticks off a day.
    static readonly (Color Paper, Color Ink, Color Head)[] seasons =
    [
        (Color.Hex("EAF6DC"), Color.Hex("8CBF7A"), Color.Hex("F08CA6")), (Color.Hex("FFF3C4"), Color.Hex("E0AE45"), Color.Hex("F2A23C")),
        (Color.Hex("FBE4CE"), Color.Hex("D58E58"), Color.Hex("D9744A")), (Color.Hex("E2EEFA"), Color.Hex("8DB0D6"), Color.Hex("5F97D0")),
    ];

    List<CalendarDay> days = [];
    RectNode? frame, wall;

    public void Show()
    {
        days = calendar.Weeks();
        var face = Hud.OpenModal(new(1760, 960));
        ToSeasonCard(Header(face, "calendar", Tr.Get("Takvim"), Palette.Sky));
        Hud.Close(face);
        wall = Lay(UIBuild.Rect("Wall", face), 40, 160, LeafWide, LeafHigh);

        var grid = Lay(UIBuild.Rect("Weeks", face), 600, 146, 1124, 760);
        WeekLabel(grid, next: false);
        WeekLabel(grid, next: true);
        frame = Patch(grid, "Frame", Palette.Coral, 0, 0, DayWidth + 16, DayHigh + 18, 36);
        for (int i = 0; i < days.Count; i++) Day(grid, i);
        Line(Patch(grid, "Next", ahead, 0, 652, 470, 108, 30), calendar.NextSpecial(), 14, 8, 440, 92);
        Fitted(Say(grid, Tr.Get("Her pazartesi: Mahalle Postası · Hafta sonları: semt pazarı"), SmallText, 500, 652, 610, 108, SoftInk, Align.Center));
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
        Fitted(Say(month, Shop.Season.Title, SmallText, 88, 2, 300, 40), 18).Bold = true;
        Fitted(Say(month, Shop.Season.DateLine, 27, 88, 38, 300, 34, SoftInk), 18);
        CardKit.Picture("Go", month, Catalog.Icon("arrow"), RightMiddle, new(-38, 4), 42).Rect.LocalRotation = Maths.Euler(0, 0, -90);
    }

    /// The chosen day as on a wall: two rings, a coloured head, a large number, and what matters most that day.
    void Leaf(CalendarDay day)
    {
        var leaf = Tile(wall!, "Leaf", 0, 0, LeafWide, LeafHigh);
        var colour = Of(day).Head;
        Patch(leaf, "Head", colour, 14, 12, 492, 92, 24);
        UIKit.OnColour(Say(leaf, day.Today ? Tr.Get("Bugün") : day.Day == Shop.State.Day + 1 ? Tr.Get("Yarın") : Year.Name(day.Day) + " · " + Tr.F("{0}. gün", (day.Day - 1) % 7 + 1), 40, 24, 30, 472, 56, Color.White, Align.Center), colour, 0.2f);
        foreach (float x in (ReadOnlySpan<float>)[118, 390])
        {
            Patch(leaf, "Hole", hole, x - 4, 18, 20, 20, 10);
            Patch(leaf, "Ring", ring, x, -22, 12, 54, 6);
        }
        var weather = calendar.Weather(day);
        Picture(leaf, weather, 150, 196, 140);
        Say(leaf, Number(day.Day), 150, 236, 108, 250, 176, null, Align.Center).Bold = true;

        var lines = day.Lines.OrderBy(line => line.Picture == weather).ToArray();      // that picture is there already
        var column = Lay(Column(leaf, 14, Align.Center), 34, 300, LeafWide - 68, LeafHigh - 324);
        if (lines.Length == 0) return;
        var halo = Room(column, Most, Most);
        UIBuild.Stretch(Rounder(UIBuild.Panel("Halo", halo, Halo, raycast: false), Most / 2).Rect);
        CardKit.Picture("Most", halo, lines[0].Picture, Middle, default, 0.8f * Most);
        CardKit.Line(column, lines[0].Text, 34, null, Align.Center).Bold = true;
        if (lines.Length > 1) CardKit.Line(column, lines[1].Text, SmallText, SoftInk, Align.Center);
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
            Paw(cell, ink.With(0.8f), DayWidth / 2, 146, 96, 14 - 9 * (index % 4));
        }
        else if (day.Special.Alive)
        {
            Picture(cell, weather, DayWidth - 34, 34, 44);
            Patch(cell, "Halo", Color.White.With(0.85f), DayWidth / 2 - 65, 84, 130, 130, 65);
            Picture(cell, day.Special, DayWidth / 2, 149, 118).Rect.LocalRotation = Maths.Euler(0, 0, index % 2 * 10 - 5);
        }
        else if (day.Today)
        {
            Picture(cell, weather, DayWidth - 34, 34, 44);
            Picture(cell, Catalog.Icon("cat"), DayWidth / 2, 150, 124);
        }
        else Picture(cell, weather, DayWidth / 2, 146, 92);
    }

    void Tap(RectNode cell, int index)
    {
        Voice?.Click();
        Juice.Squash(cell, 0.06f, 0.2f);
        Choose(index);
    }

    /// Its leaf comes to the front.
    void Choose(int index)
    {
        if (wall.IfAlive is not { } nail) return;
        Lay(frame!, index % 7 * Pitch - 8, 40 + index / 7 * WeekPitch, DayWidth + 16, DayHigh + 18);
        foreach (var old in nail.Children.ToArray()) old.Destroy();
        Leaf(days[index]);
        Juice.Squash(nail, 0.03f, Turns);
    }

    static void Line(Node parent, (Sprite? Picture, string Text) line, float x, float y, float wide, float high)
    {
        Picture(parent, line.Picture, x + 40, y + high / 2, 66);
        Say(parent, line.Text, SmallText, x + 88, y, wide - 92, high);
    }
}
