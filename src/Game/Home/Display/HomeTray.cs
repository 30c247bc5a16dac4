using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

/// <summary>The flat's tray: rooms and kinds in one line, below them a card for each piece.
/// A room's tab leads there and shows what suits it.
/// Whoever comes home sees the room: but for the first time the tray is closed until a tab or its arrow is tapped.</summary>
sealed class HomeTray : HudPart
{
    // Shelves besides the rooms'.
    const int Mine = -1;
    const int All = -2;

    const float TrayLeft = 286;                                           // of the tray, in the layer
    const float Inset = 14;                                               // at its other sides
    const float TrayHeight = 344;
    const float TabsHeight = 72;                                          // of the line of tabs
    const float TabsLeft = 16;
    const float CardHeight = 256;
    const float CardWidth = 240;
    const float CardGap = 8;                                              // between cards
    const float NameMargin = 14;                                          // beside a name
    const float Rim = 3;
    const float MoreWidth = 28;                                           // the mark that says there are more cards
    const float EndsWidth = 14 + Inset + MoreWidth - 8 - CardGap + 2 * Rim; // of the tray's width that no card takes
    const float LetterSize = 33;
    const float FoldedDepth = TrayHeight - TabsHeight - 10;               // down from where an open one stands: only the tabs show
    const float GoneDepth = TrayHeight + Inset + 8;                       // down: nothing shows
    const float SlideSpeed = 1100;                                        // canvas units a second
    const int ManyPieces = 14;                                            // pieces: fewer need no choice of kinds
    const float NoTapAfterDrag = 0.3f;                                    // seconds
    const float MadeBeyond = 300;                                         // made beyond each edge

    // The icons of the tabs, in the order of `HomeKind`.
    static readonly string[] kindIcons =
    [
        "home_sofa", "home_table", "home_bed", "home_wardrobe", "home_lamp", "home_plant",
        "home_rug", "home_painting", "home_pot", "cat_post", "home_vase",
    ];

    // What a room needs first comes first on its shelf.
    static readonly HomeKind[][] firstKinds = [[], [HomeKind.Bed, HomeKind.Storage], [HomeKind.Kitchen, HomeKind.Table], [HomeKind.Plant]];

    readonly Upstairs home;
    readonly RectNode frame, row, content;
    readonly ScrollView scroll;
    readonly Action<float> markMore;

    readonly List<HomeItem> cards = [];
    readonly Dictionary<int, (string Shows, RectNode Face)> made = [];
    readonly Dictionary<HomeItem, int> promised = [];                     // the comfort that cards last showed for this room

    RectNode? heads;
    string headsShow = "", cardsShow = "";
    string? armed;
    bool open, away;                                                      // the cards show; the plan or a try-on needs its place
    float slidDown;                                                       // by how much the tray is lower than an open one
    int shelf, room;
    HomeKind? kind;
    float draggedAt = -1, tabsEnd, pitch;                                 // from card to card

    public HomeTray(Upstairs home, RectNode layer) : base(home.Shop)
    {
        this.home = home;
        Face = AlongFoot(UIKit.Dock(layer).Rect, TrayLeft, Inset, Inset, Inset + TrayHeight);
        Face.Name = "HomeTray";
        frame = AlongFoot(UIBuild.Rect("HomeRow", Face), 14, 12, Inset, 12 + CardHeight);
        frame.OffsetMax -= new Vector2(MoreWidth - 8, 0);
        row = UIBuild.Stretch(UIBuild.Rect("HomeTiles", frame));
        content = UIBuild.Anchor(UIBuild.Rect("Content", row), default, default, new(100, CardHeight));
        scroll = Slides(row, content);
        scroll.Moved += Fill;
        markMore = MoreMark(frame, scroll, 92);
    }

    public RectNode Face { get; }
    public bool IsOpen => open;

    Flat Flat => home.Flat;
    HomeHands Hands => home.Stage.Hands;
    float FullWide => ((RectNode)Face.Parent!).Area.Width - TrayLeft - Inset;

    // Something of the player's stands nowhere.
    bool Waits => Catalog.Furniture.Exists(item => Flat.Spare(item) > 0);

    /// <summary>Begins a visit with what waits in the tray, if anything does.</summary>
    public void Begin()
    {
        (armed, kind, room) = (null, null, home.Stage.Room);
        promised.Clear();
        Choose(Waits ? Mine : room, null);
        (open, away) = (Flat.Save.visits <= 1, false);
        Slide(open ? 0 : FoldedDepth);
    }

    public void Refresh(bool shown)
    {
        away = !shown;
        if (away) return;
        Face.Active = true;
        if (room != home.Stage.Room)
        {
            room = home.Stage.Room;
            promised.Clear();
            if (shelf >= 0 || shelf == Mine && !Waits) Choose(room, null);
        }
        Heads();
        LayOut();
        Fill();
    }

    /// <summary>Slides the tray, and makes its cards once the row shows: before, it has no width.</summary>
    public void Step()
    {
        if (Face.ActiveInTree && made.Count == 0) Fill();
        var to = (away, open) switch { (true, _) => GoneDepth, (_, true) => 0, _ => FoldedDepth };
        if (slidDown != to) Slide(Maths.Towards(slidDown, to, SlideSpeed * Time.RealDelta));
    }

    void Slide(float down)
    {
        slidDown = down;
        Face.OffsetMin = Face.OffsetMin with { Y = Inset - MathF.Max(0, down - FoldedDepth) };
        Face.OffsetMax = Face.OffsetMax with { Y = Inset + TrayHeight - down };
        frame.Active = down <= 0;
        Face.Active = down < GoneDepth;
    }

    void Choose(int next, HomeKind? only)
    {
        (shelf, kind, armed) = (next, only, null);
        content.Anchored = default;
        cardsShow = "";
    }

    // What the shelf holds: first what the room needs, then what it takes, then bought things before what everybody has, the cheapest first.
    List<HomeItem> OnShelf() =>
    [
        .. Catalog.Furniture.Where(LiesHere)
            .OrderBy(item => shelf == Mine && !Flat.Takes(room, item)).ThenBy(Rank).ThenBy(item => !Flat.Takes(room, item))
            .ThenBy(static item => item.Given).ThenBy(static item => item.Price),
    ];

    bool LiesHere(HomeItem item)
    {
        bool spare = Flat.Spare(item) > 0;
        if (shelf == Mine) return spare;
        return (shelf == All || Flat.Offers(shelf, item)) && (item.Price > 0 || spare);
    }

    int Rank(HomeItem item)
    {
        if (shelf < 0) return (int)item.Kind;
        int first = Array.IndexOf(firstKinds[shelf], item.Kind);
        return first >= 0 ? first - firstKinds[shelf].Length : (int)item.Kind;
    }

    void LayOut()
    {
        var items = OnShelf();
        if (kind is { } only) items.RemoveAll(item => item.Kind != only);
        var shows = $"{open} {tabsEnd} {shelf} {kind} {string.Join(' ', items.Select(item => item.Id))}";
        if (shows == cardsShow) return;
        cardsShow = shows;
        foreach (var (_, face) in made.Values) face.Destroy();
        made.Clear();
        cards.Clear();
        cards.AddRange(items);
        pitch = CardWidth + CardGap;
        Fit(WideFor(items.Count));
        float free = FullWide - EndsWidth;
        if (pitch * items.Count > free) pitch = free / MathF.Floor(free / pitch);      // a little more, so that the row's end cuts no card
        content.SizeDelta = new(Math.Max(pitch * items.Count - CardGap + 2 * Rim, row.Area.Width), CardHeight);
        markMore(pitch);
        if (items.Count > 0) return;
        var nothing = Tr.Get("Tepsin boş: bir oda adına dokun, eşya seç");
        made[-1] = ("", Nothing(content, "Empty", Catalog.Icon("cat_box"), nothing, -4, 140, content.SizeDelta.X - 40).Rect);
    }

    float WideFor(int count)
    {
        if (!open) return tabsEnd + 10;
        return count < ManyPieces && kind == null ? Math.Max(pitch * count + EndsWidth, tabsEnd + 10) : float.MaxValue;
    }

    // No wider than what lies in it: the room stays in sight.
    void Fit(float wanted) => Face.OffsetMax = Face.OffsetMax with { X = -Inset - MathF.Max(0, FullWide - wanted) };

    // Cards in sight are made, and made anew when what they show has changed.
    void Fill()
    {
        float from = -content.Anchored.X - MadeBeyond;
        float to = -content.Anchored.X + row.Area.Width + MadeBeyond;
        for (int i = 0; i < cards.Count; i++)
        {
            var item = cards[i];
            if (pitch * (i + 1) < from || pitch * i > to) continue;
            var (afford, gain) = (Shop.Purse.CanAfford(item.Price), Flat.Gain(room, item));
            if (gain < promised.GetValueOrDefault(item) && item.Kind == Hands.Item?.Kind) home.ExplainVariety();
            promised[item] = gain;
            var shows = $"{Flat.Spare(item)} {afford} {armed == item.Id} {Flat.Takes(room, item)} {gain}";
            if (made.TryGetValue(i, out var old) && old.Shows == shows) continue;
            old.Face.IfAlive?.Destroy();
            made[i] = (shows, Card(item, pitch * i + Rim, pitch - CardGap));
        }
    }

    void Heads()
    {
        int waiting = Catalog.Furniture.Sum(Flat.Spare);
        var kinds = OnShelf().Select(item => item.Kind).Distinct().ToList();
        var rooms = string.Concat(Enumerable.Range(0, HomeRooms.Count).Select(Flat.Open));
        var shows = $"{open} {room} {shelf} {kind} {waiting} {string.Join(' ', kinds)} {rooms}";
        if (shows == headsShow && heads.Alive) return;
        headsShow = shows;
        heads.IfAlive?.Destroy();
        heads = Row(Face, 6);
        heads.Name = "HomeTabs";
        (heads.AnchorMin, heads.AnchorMax) = (new(0, 1), Vector2.One);
        (heads.OffsetMin, heads.OffsetMax) = (new(TabsLeft, -TabsHeight - 6), new(0, -6));
        heads.Add(new ClipMask());

        Shelf(Tr.Get("Sende"), Mine, waiting);
        for (int i = 0; i < HomeRooms.Count; i++) if (Flat.Open(i)) Shelf(Flat.RoomAt(i).Name, i, 0);
        Shelf(Tr.Get("Hepsi"), All, 0);
        Handle();
        tabsEnd = TabsLeft + heads.Children.Sum(static tab => ((RectNode)tab).SizeDelta.X + 6);
        if (open && kinds.Count > 1 && (kind != null || OnShelf().Count >= ManyPieces)) Kinds(kinds);
    }

    // Beside the shelves, each as one of its pieces and as many as the full width has room for; the rest is scrolled to. A second tap
    // shows all kinds again.
    void Kinds(List<HomeKind> kinds)
    {
        const float step = 90;
        var shown = step * MathF.Min(kinds.Count, MathF.Floor((FullWide - Inset - tabsEnd - 62) / step));
        var chosen = kind is { } only ? (kinds.IndexOf(only) + 0.5f) * step : 0;
        var chips = ScrollRow("HomeKinds", Space(heads!, shown + 20), new(20, 0), new(shown, TabsHeight), step * kinds.Count, chosen, step);
        var line = UIBuild.Stretch(Row(chips, 6));
        foreach (var which in kinds)
        {
            bool on = kind == which;
            var color = on ? Palette.Mustard : Palette.Cream;
            var chip = UIBuild.Button("HomeKind_" + which, line, "", color, 24, () => Pick(shelf, on ? null : which));
            Sized(chip.Rect, step - 6, TabsHeight - 6);
            UIKit.Round(chip);
            Picture("Piece", UIBuild.Face(chip), Catalog.Icon(kindIcons[(int)which]), Middle, default, 58);
        }
    }

    void Shelf(string text, int which, int count)
    {
        var tab = UIKit.Tab(heads, text, which == (open ? shelf : room), () => Pick(which, null));
        tab.Node.Name = which switch { Mine => "HomeShelf_mine", All => "HomeShelf_all", _ => "HomeRoom_" + Flat.RoomAt(which).Id };
        var label = tab.Node.Find<Label>()!;
        label.Size = LetterSize;
        float right = count > 0 ? 76 : 0;
        Sized(tab.Rect, label.Preferred(text).X + 40 + right, 0);
        UIBuild.Stretch(label.Rect, 10, 10 + right, 2, 4);
        if (count == 0) return;
        var badge = UIBuild.Panel("Count", tab.Node, Palette.Mint, raycast: false);
        UIBuild.Anchor(badge.Rect, RightMiddle, new(-8, 2), new(78, 44));
        Tag(badge);
        UIBuild.Text("Text", badge.Node, "×" + Number(count), LetterSize, Palette.Ink).Bold = true;
    }

    public void Open(bool now)
    {
        if (now && shelf == Mine && !Waits) Choose(home.Stage.Room, null);
        open = now;
        Refresh(shown: true);
    }

    /// <summary>Opens the tray at one piece's card, which says what it costs unless a copy waits.</summary>
    public void Offer(HomeItem piece)
    {
        Choose(home.Stage.Room, piece.Kind);
        (open, armed) = (true, Flat.Spare(piece) > 0 ? null : piece.Id);
        Refresh(shown: true);
        float last = Math.Max(0, content.SizeDelta.X - row.Area.Width);
        content.Anchored = new(-Math.Clamp(pitch * cards.IndexOf(piece), 0, last), 0);
        Fill();
    }

    // Opens and closes the tray, whatever lies in it.
    void Handle()
    {
        var handle = UIBuild.Button("HomeHandle", heads, "", Palette.Cream, 10, () =>
        {
            Voice?.Click();
            Open(!open);
        });
        Sized(handle.Rect, 72, TabsHeight - 6);
        Icon(UIBuild.Face(handle), "arrow", Middle, default, 46).Node.LocalRotation = Maths.Euler(0, 0, open ? 180 : 0);
    }

    // The tab that shows folds the tray. Another room's leads there, and a folded tray stays so: the player looks round.
    void Pick(int which, HomeKind? only)
    {
        bool elsewhere = which >= 0 && which != home.Stage.Room;
        if (!elsewhere) open = !open || which != shelf || only != kind;
        Choose(which, only);
        Voice?.Click();
        if (elsewhere)
        {
            home.Stage.ShowRoom(which);
            Shop.State.MarkHomeDirty();
        }
        Refresh(shown: true);
    }

    RectNode Card(HomeItem item, float x, float width)
    {
        int spare = Flat.Spare(item);
        bool afford = Shop.Purse.CanAfford(item.Price);
        bool offered = armed == item.Id;
        var paper = spare > 0 ? OwnedMint : Color.White;
        var (back, face) = TrayCard("HomeItem_" + item.Id, content, new(x, 4), new(width, CardHeight - 8), paper, 28);
        HomeLayer.Comfort(face.Node, Flat.Gain(room, item), TopLeft, new(5, -5), 90);
        if (spare > 1 || spare == 1 && shelf != Mine) Sticker(face.Node, "×" + Number(spare), Palette.Mint);
        else if (spare == 0 && shelf != Mine) Sticker(face.Node, Money.Whole(item.Price), afford ? StripCream : Palette.Disabled);

        Portrait(face.Node, item, offered);
        if (spare > 0 && item.Price > 0 && !offered) OneMore(back.Node, item, afford);
        if (offered) Offer(back.Node, item, afford, width);
        back.Node.Add(new Button { Target = back, Tinted = false, Clicked = () => Tap(item) });
        back.Node.Add(new PressBounce { Face = face.Rect });
        if (spare > 0) back.Node.Add(new DragCard
        {
            Row = scroll, Began = at => Hands.TakeFromTray(item, at), Moved = Hands.Lead, Ended = at => Drop(item, at),
        });
        return back.Rect;
    }

    // The piece and its name; what belongs into another room says into which.
    void Portrait(Node face, HomeItem item, bool offered)
    {
        bool fits = Flat.Takes(room, item);
        var column = UIBuild.Stretch(Column(face, 0), NameMargin, NameMargin, offered ? 80 : 6, 40);
        Picture(column, item.Icon, 0).Alpha = fits ? 1 : 0.5f;
        var name = Line(column, fits ? item.Name : Flat.OwnRoom(item).Name, LetterSize, fits ? Palette.Ink : Palette.Coral, Align.Center);
        (name.Bold, name.LineSpacing) = (true, -26);
        name.Node.Active = !offered;                                      // the button takes its place
    }

    // While a copy waits.
    void OneMore(Node card, HomeItem item, bool afford)
    {
        var more = UIBuild.Button("HomeMore", card, "+", afford ? Palette.Cream : Palette.Disabled, 34, () => Arm(item));
        UIBuild.Anchor(more.Rect, Vector2.One, new(2, -50), new(60, 60));
        UIKit.Round(more);
    }

    void Offer(Node card, HomeItem item, bool afford, float width)
    {
        var text = Tr.F("Al · {0}", Money.Whole(item.Price));
        var buy = UIBuild.Button("HomeBuy", card, text, afford ? Palette.Coral : Palette.Disabled, LetterSize, () => Buy(item));
        UIBuild.Anchor(buy.Rect, BottomMiddle, new(0, 4), new(width - 4, 84));
        UIBuild.Stretch(buy.Node.Find<Label>()!.Rect, 6, 6);
        Deaf(buy.Rect);                                                   // a quick second tap buys nothing
    }

    static void Sticker(Node face, string text, Color color)
    {
        var tag = UIBuild.Panel("Tag", face, color, raycast: false);
        Tag(tag);
        var label = UIBuild.Text("Text", tag.Node, text, LetterSize, Palette.Ink);
        label.Bold = true;
        UIBuild.Anchor(tag.Rect, Vector2.One, new(3, -3), new(label.Preferred(text).X + 22, 46));
        UIBuild.Stretch(label.Rect, 6, 6);
    }

    void Tap(HomeItem item)
    {
        if (Time.Real - draggedAt < NoTapAfterDrag) return;
        if (Flat.Spare(item) > 0)
        {
            Hands.PlaceFromTray(item);
            return;
        }
        Arm(item);
    }

    // The card offers a copy for its price, or no longer.
    void Arm(HomeItem item)
    {
        Voice?.Click();
        armed = armed == item.Id ? null : item.Id;
        if (armed != null && Flat.Gain(room, item) == 0) home.TellVariety();
        Fill();
    }

    void Buy(HomeItem item)
    {
        armed = null;
        bool another = Flat.Spare(item) > 0;
        if (!home.Buy(item)) Fill();
        else if (another || !Flat.Takes(room, item) || !Hands.PlaceFromTray(item))
            Hud.Toast(Tr.F("{0} alındı: aşağıda seni bekliyor", item));
    }

    void Drop(HomeItem item, Vector2 at)
    {
        draggedAt = Time.Real;
        if (Hands.Carries(item)) Hands.Drop(at);
    }
}
