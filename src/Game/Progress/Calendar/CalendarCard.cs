/*
 * Draws the calendar window: two rows of seven days beside a wall that holds the leaf of the
 * chosen day. Show asks the calendar for the days, builds the window, fills the wall and the
 * places, and ends by choosing today. A tap on a day goes through Tap to Choose, which moves the
 * frame and has Leaf draw that day anew. The days and their places share one index, so both have
 * to be filled in the same order before anything is chosen.
 */
using static Pennyway.CardKit;
using static Pennyway.ListKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>"Takvim": two weeks of days, and the chosen one's leaf with what it brings.</summary>
sealed class CalendarCard(Calendar calendar) : HudPart(calendar.Shop)
{
    const float LeafWidth = 520;                                          // canvas units
    const float MainSize = 190;                                           // canvas units, of the leaf's main picture
    const int MostLarge = 2;                                              // lines on a leaf: more of them are a list
    /// <summary>
    /// Leaves room for the head and for the date row in its smaller size, so it has to change along
    /// with their heights in Leaf.
    /// </summary>
    const float ListTop = 240;                                            // canvas units below the leaf's upper edge
    const float SquashSeconds = 0.22f;

    static readonly Color hole = Color.Hex("A84A40");
    static readonly Color ring = Color.Hex("D9DEE6");
    static readonly Color ahead = Color.Hex("EBE2FB");

    // Each season has its own paper, and its ink for the paw that ticks off a day.
    static readonly (Color Paper, Color Ink, Color Head)[] seasons =
    [
        (Color.Hex("EAF6DC"), Color.Hex("8CBF7A"), Color.Hex("F08CA6")),
        (Color.Hex("FFF3C4"), Color.Hex("E0AE45"), Color.Hex("F2A23C")),
        (Color.Hex("FBE4CE"), Color.Hex("D58E58"), Color.Hex("D9744A")),
        (Color.Hex("E2EEFA"), Color.Hex("8DB0D6"), Color.Hex("5F97D0")),
    ];

    /// <summary>
    /// Indexes 0 to 6 are this week, 7 to 13 the next.
    /// </summary>
    List<CalendarDay> days = [];
    readonly List<RectNode> places = [];
    /// <summary>
    /// Nodes of the window opened last. They may be gone while this object lives on, hence the
    /// checks with IfAlive.
    /// </summary>
    RectNode? wall, chosen;

    public void Show()
    {
        days = calendar.Weeks();
        var face = Hud.OpenModal(new(1760, 960));
        var header = Header(face, "calendar", Tr.Get("Takvim"), Palette.Sky);
        if (Shop.SeasonStamps.InUse) Month(header);
        Hud.AddCross(face);
        var body = Body(Row(face, 36));
        wall = Sized(UIBuild.Rect("Wall", body), LeafWidth, 0);
        var weeks = Filling(Column(body, 12));
        // The card is kept between openings, so without this the indexes would still lead to the
        // places of the earlier window.
        places.Clear();
        for (int week = 0; week < 2; week++)
        {
            WeekLabel(weeks, next: week > 0);
            var row = Filling(Row(weeks, 10));
            for (int i = 7 * week; i < 7 * week + 7; i++) Day(row, i);
        }
        var foot = Filling(Row(weeks, 30), 116);
        var (picture, text) = calendar.NextSpecial();
        var next = UIBuild.Stretch(Row(Patch(foot, "Next", ahead, 0, 0, corner: 30)), 18, 18);
        Picture(next, picture, 76);
        Filling(Line(next, text, 32).Rect, 100);
        var everyWeek = Tr.Get("Gerçek pazartesiler: Mahalle Postası · Gerçek hafta sonları: taze ürün satana semt pazarı");
        Line(Share(foot, 0, Align.Center), everyWeek, 30, SoftInk, Align.Center);
        // Comes last, as it needs the wall and all places. Today is always in the first row: on
        // day 10 the week starts at 8, which gives index 2.
        Choose(days.FindIndex(day => day.Today));
    }

    // Until when the card of the player's own month can be filled, and the way to it.
    void Month(RectNode header)
    {
        var month = Cell(header, "Month");
        var row = UIBuild.Stretch(Row(UIBuild.Anchor(month.Rect, RightMiddle, new(-90, 0), new(560, 90)), 12), 16, 18, 2, 8);
        Picture(row, Catalog.Icon("stamp"), 64);
        var told = Filling(Column(row, 0, Align.Left));
        OneLine(told, Shop.SeasonStamps.Title, 32).Bold = true;
        OneLine(told, Shop.SeasonStamps.LeftLine, SmallText, SoftInk);
        Picture(row, Catalog.Icon("arrow"), 44).Rect.LocalRotation = Maths.Euler(0, 0, -90);
        month.Node.Add(new Button { Target = month, Tinted = false, Clicked = () => Hud.Lead(Shop.SeasonStamps.Show, Show) });
    }

    // The chosen day as on a wall: two rings, a coloured head, a large number, and what it brings:
    // what matters most at large, or all that the morning's note told.
    void Leaf(CalendarDay day)
    {
        var leaf = UIBuild.Stretch(Cell(wall, "Leaf", touch: false).Rect);
        var column = UIBuild.Stretch(Column(leaf, 12), 14, 14, 26, 14);
        var color = ColorsOf(day).Head;
        var head = Patch(column, "Head", color, 0, 96, 24);
        var name = UIBuild.Text("Name", head, Title(day.Day), 44, Color.White);
        UIBuild.Stretch(Fitted(name).Rect, 20, 20, 0, 10);
        UIKit.OnColor(name, color, 0.2f);
        // The pair is symmetric on a leaf 520 wide: the left ring starts at 118, and the right
        // one, 12 wide, ends at 402, which is 118 from the other edge.
        foreach (float x in (ReadOnlySpan<float>)[118, 390])
        {
            PatchAt(leaf, "Hole", hole, x - 4, 18, 20, 20, 10);
            PatchAt(leaf, "Ring", ring, x, -22, 12, 54, 6);
        }
        var weather = calendar.Weather(day);
        // False sorts before true and the sort is stable, so lines with the weather's picture go
        // last and the others keep their order: book, rain, offer becomes book, offer, rain.
        var lines = day.Lines.OrderBy(line => line.Picture == weather).ToArray();      // that picture is there already
        // Only today's leaf can become a list, and only with a morning note and three lines or
        // more. Any other day shows its first two lines and drops the rest.
        var listed = day.Today && Shop.TodayNote.Lines.Count > 0 && lines.Length > MostLarge;
        var date = Row(column, 24, Align.Center);
        Picture(date, weather, listed ? 80 : 150);
        Line(date, Number(day.Day), listed ? 86 : 160).Bold = true;
        if (listed)
        {
            List(leaf, lines);
            return;
        }
        var brings = Filling(Padded(Column(column, 14, Align.Center), 16, 0));
        if (lines.Length == 0) return;
        Picture("Most", Patch(brings, "Halo", Halo, MainSize, MainSize, MainSize / 2), lines[0].Picture, Middle, default, 0.8f * MainSize);
        Line(brings, lines[0].Text, 38, align: Align.Center).Bold = true;
        if (lines.Length > 1) Line(brings, lines[1].Text, 32, SoftInk, Align.Center);
    }

    static void List(RectNode leaf, (Sprite? Picture, string Text)[] lines)
    {
        var (_, content) = LazyScrollArea(leaf, ListTop, bottom: 32);
        content.Add(new StackLayout
        {
            Vertical = true, Spacing = new(14), Padding = new(0, 8, 12, 8), ControlWidth = true, ControlHeight = true,
        });
        // Lets the content grow as high as its rows, which gives the area something to scroll.
        content.Add(new SizeFitter { Height = true });
        foreach (var (picture, text) in lines) AddText(content, picture, 52, text, 29);
    }

    /// <summary>
    /// The day of the week counts from 1 to 7: day 14 gives 7, day 15 gives 1. Yesterday has no
    /// word of its own and is named like other days.
    /// </summary>
    string Title(int day) => (day - Shop.State.Day) switch
    {
        0 => Tr.Get("Bugün"),
        1 => Tr.Get("Yarın"),
        _ => Year.Name(day) + " · " + Tr.F("{0}. gün", (day - 1) % 7 + 1),
    };

    void WeekLabel(RectNode weeks, bool next)
    {
        var (text, color) = calendar.Week(next);
        var row = Row(weeks);
        Patch(row, "Theme", color, 32, 32, 16);
        Filling(Line(row, text, 34).Rect, 44).Get<Label>()!.Bold = true;
        // Years counts the full years gone by, hence the one added: day 28 is still in year 1, day
        // 29 in year 2.
        var note = next ? Tr.Get("hava bu, belli olmaz") : Tr.F("{0}. yıl", ShopCalendar.Years(Shop.State.Day) + 1);
        Line(row, note, 30, SoftInk);
    }

    /// <summary>
    /// The season's number is the index, so the rows of the table must stay in the order of the
    /// values that Year.At returns.
    /// </summary>
    static (Color Paper, Color Ink, Color Head) ColorsOf(CalendarDay day) => seasons[(int)Year.At(day.Day)];

    // The cat's paw ticks off what is over, and she sits on today.
    // Quiet days show their weather, special ones what makes them special, like a sticker.
    void Day(RectNode week, int index)
    {
        var day = days[index];
        var (paper, ink, _) = ColorsOf(day);
        var place = Filling(UIBuild.Rect("Day" + Number(day.Day), week));
        // Added for each day in turn, so that the position in the list equals the index that Tap
        // and Choose use.
        places.Add(place);
        var cell = Cell(place, "Cell", day.Today ? Color.White : paper);
        cell.Node.Add(new Button { Target = cell, Tinted = false, Clicked = () => Tap(index) });
        var column = UIBuild.Stretch(Column(UIBuild.Stretch(cell.Rect), 0), 14, 12, 12, 8);
        var weather = calendar.Weather(day);
        var head = Filling(Row(column, 0), 52);
        Filling(Line(head, Number(day.Day), 40, day.Past ? SoftInk : null).Rect, 52).Get<Label>()!.Bold = true;
        // The small weather picture appears only where the large one is taken by the cat or by
        // something special. A quiet day ahead shows its weather large instead.
        if (!day.Past && (day.Today || day.Special.Alive)) Picture(head, weather, 48);
        var shown = Space(column);
        if (day.Past)
        {
            var print = UIBuild.Anchor(UIBuild.Rect("Print", shown), Middle, default, new(100));
            // The tilt runs through 14, 5, -4 and -13 degrees, so that neighbouring prints differ.
            Paw(print, ink.With(0.8f), 50, 50, 100, 14 - 9 * (index % 4));
        }
        else if (day.Special.Alive)
        {
            // Checked after the past and before the cat: a special day that is over gets only the
            // paw, and a special today shows its sticker in the cat's stead.
            UIBuild.Anchor(Patch(shown, "Halo", Color.White.With(0.85f), 134, 134, 67), Middle, default, new(134));
            Picture("Special", shown, day.Special, Middle, default, 122).Rect.LocalRotation = Maths.Euler(0, 0, index % 2 * 10 - 5);
        }
        else Picture("Most", shown, day.Today ? Catalog.Icon("cat") : weather, Middle, default, day.Today ? 128 : 96);
    }

    void Tap(int index)
    {
        Voice?.Click();
        Juice.Squash(places[index], 0.06f, 0.2f);
        Choose(index);
    }

    // Chooses a day, whose leaf comes to the front.
    void Choose(int index)
    {
        // Without a living wall there is no window to draw in, and the places would be gone as
        // well.
        if (wall.IfAlive is not { } nail) return;
        chosen.IfAlive?.Destroy();
        var frame = Rounder(UIBuild.Panel("Frame", places[index], Palette.Coral, raycast: false), 36);
        chosen = UIBuild.Stretch(frame.Rect, -8, -8, -8, -8);
        // First among its siblings, the frame lies behind the day's cell, and only the 8 units by
        // which it sticks out are seen.
        chosen.Index = 0;
        // Goes through a copy, since destroying a child may change the list being walked.
        foreach (var old in nail.Children.ToArray()) old.Destroy();
        Leaf(days[index]);
        Juice.Squash(nail, 0.03f, SquashSeconds);
    }
}
