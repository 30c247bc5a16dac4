using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The flat's display: the room's name and comfort above,
/// the way to the plan at the left, what can be done at the right, the tray below.</summary>
sealed partial class HomeLayer(Upstairs home) : HudPart(home.Shop)
{
    const float ButtonsTop = 150;                                         // from the layer's top to the buttons at both sides
    const float ChosenTop = 366;                                          // from the layer's top to the buttons for the chosen piece
    const float ButtonWidth = 340;                                        // wide
    const float ButtonHeight = 92;
    const float LetterSize = 33;                                          // can be read in a small window as well
    const float ArmedSeconds = 3.5f;                                      // a second tap within this time sells the piece

    // What each part of the layer shows; it is built anew only when that changes.
    readonly Dictionary<string, (string Shows, RectNode? Face)> parts = [];

    RectNode? layer, back;
    HomeTray? tray;
    float armedUntil = -1;
    HomePlaced? asked;                                                    // what a second tap sells
    long coinsShown;                                                      // when it was last drawn

    Flat Flat => home.Flat;
    HomeStage Stage => home.Stage;

    public RectNode Show()
    {
        if (!layer.Alive)
        {
            layer = UIBuild.Rect("HomeLayer", Hud.Root);
            ShopHud.Zoom(layer, Hud.Root.Area.Size);
            var leave = UIBuild.Button("HomeBack", layer, Tr.Get("Dükkâna dön"), Palette.Cream, 34, Shop.Modes.Leave);
            back = UIBuild.Anchor(leave.Rect, default, new(24, 14), new(250, 100));
            tray = new(home, layer);
        }
        layer.Active = true;
        tray!.Begin();
        Refresh();
        return layer;
    }

    public void Hide()
    {
        if (!layer.Alive) return;
        CloseStyles(keep: false);
        layer.Active = false;
    }

    /// <summary>Keeps the display up to date, each frame in the flat.</summary>
    public void Step()
    {
        if (armedUntil > 0 && Time.Real > armedUntil)
        {
            armedUntil = -1;
            Refresh();
        }
        if (Shop.Purse.Coins != coinsShown) Refresh();                    // a reward came in
        MoveChips();
        tray!.Step();
        Stage.Eye.Band = Stage.Overview ? (0.12f, 0.9f) : (FreeFrom() / Screen.Height, 0.97f);
        Stage.Hands.Tray = tray.Face.ActiveInTree ? ScreenRect(tray.Face) : default;
    }

    // Pixels from the bottom up to where the tray, or the row of styles, ends.
    float FreeFrom() => ScreenRect(styles.IfAlive ?? tray!.Face).Max.Y + 0.005f * Screen.Height;

    /// <summary>Answers the back key; true: it closed something of the display.</summary>
    public bool Back()
    {
        if (!styles.Alive) return false;
        CloseStyles(keep: false);
        return true;
    }

    /// <summary>Shows the flat as it is now.</summary>
    public void Refresh()
    {
        if (layer is not { Alive: true, Active: true }) return;
        coinsShown = Shop.Purse.Coins;
        bool plan = Stage.Overview, looking = styles.Alive;
        Part("title", plan ? Whole() : $"{Stage.Room} {ComfortText(Stage.Room)}", Title);
        Part("whole", looking ? "" : $"{plan} {home.GrowthLock} {home.GrowthPrice} {CanGrow}", WholeFlat);
        Part("doings", looking ? "" : $"{plan}", Doings);
        var piece = plan || looking || Stage.Hands.Busy ? null : Stage.Hands.Piece;
        if (piece == null || piece != asked) armedUntil = -1;
        Part("chosen", piece == null ? "" : $"{piece.id} {armedUntil > 0} {Flat.Share(Stage.Room, Stage.Hands.Item!)}", Chosen);
        Part("undo", !plan && !looking && Stage.Hands.CanUndo ? "on" : "", UndoButton);
        Part("hint", plan ? "on" : "", PlanHint);
        Part("chips", plan ? Opened() + Whole() + EachRoom(room => Shop.Purse.CanAfford(Flat.RoomAt(room).Price)) : "", Chips);
        if (looking) PriceStyle();
        back!.Active = !looking;
        tray!.Refresh(!plan && !looking);
    }

    // An empty text: the part is away.
    void Part(string id, string shows, Func<RectNode> build)
    {
        var old = parts.GetValueOrDefault(id);
        if (old.Shows == shows) return;
        if (shows == "" && old.Face is { Alive: true } gone && ScreenRect(gone).Contains(Pointer.At)) SpentPlace.CoverFinger(Hud.Root);
        old.Face.IfAlive?.Destroy();
        var face = shows == "" ? null : build();
        parts[id] = (shows, face);
        if (face == null || !string.IsNullOrEmpty(old.Shows)) return;
        if (face.Get<Button>() != null) Juice.PopIn(face);
        else foreach (var child in face.Children) if (child.Get<Button>() != null) Juice.PopIn(child);
    }

    RectNode UndoButton()
    {
        var undo = UIBuild.Button("HomeUndo", layer, Tr.Get("Geri al|geri alma"), Palette.Sky, 36, Stage.Hands.Undo);
        return UIBuild.Anchor(undo.Rect, default, new(30, 128), new(240, 88));
    }

    string Opened() => EachRoom(Flat.Open) + Flat.Step;
    static string EachRoom(Func<int, bool> holds) =>
        string.Concat(Enumerable.Range(0, HomeRooms.Count).Select(room => holds(room) ? '1' : '0'));

    string ComfortText(int room)
    {
        var comfort = Flat.Comfort(room);
        return Tr.F(comfort.Tier < 1 ? "Keyif {0}" : "Keyif {0} · {1}. basamak", comfort.Points, comfort.Tier);
    }

    string Whole() => Tr.F("Ev keyfi {0}", Enumerable.Range(0, HomeRooms.Count).Sum(room => Flat.Comfort(room).Points));

    // Where one is and how cosy it is there: the two things a player looks for after every move.
    RectNode Title()
    {
        bool plan = Stage.Overview;
        var bar = UIBuild.Anchor(Padded(Row(layer!, 16), 26, 8), TopMiddle, new(0, -18), new(0, 112));
        bar.Name = "HomeTitle";
        bar.Add(new SizeFitter { Width = true });
        var back = UIBuild.Panel("Back", bar, Palette.Cream, raycast: false);
        Ground(back);
        Chip(back, 3.5f, 7);
        Picture(bar, Catalog.Icon("home"), 92);
        UIBuild.Text("Name", bar, plan ? Tr.Get("Bütün ev") : Flat.RoomAt(Stage.Room).Name, 44, Palette.Ink, Align.Left).Bold = true;
        Space(bar, 8, 1);
        Picture(bar, Catalog.Icon("star"), 78);
        var comfort = Sized(Column(bar, 0, Align.Left), 380, 0);
        Line(comfort, plan ? Whole() : ComfortText(Stage.Room), 34).Bold = true;
        Filling(UIKit.Bar(comfort, Palette.Mint, out var fill), 28);
        UIKit.SetBar(fill, plan ? AllFilled() : Flat.Comfort(Stage.Room).Fill);
        return bar;
    }

    // How far the open rooms are on their way to the last tier, 0 to 1.
    float AllFilled() =>
        Enumerable.Range(0, HomeRooms.Count).Where(Flat.Open).Average(room => Flat.Comfort(room).Tier / (float)Flat.LastTier);

    // Buttons below each other at a side of the screen.
    RectNode SideColumn(string name, Vector2 corner, float top)
    {
        var column = UIBuild.Anchor(Column(layer!, 8), corner, new(corner.X > 0 ? -30 : 30, -top), new(ButtonWidth, 0));
        column.Name = name;
        column.Add(new SizeFitter { Height = true });
        return column;
    }

    // What is about the whole flat.
    RectNode WholeFlat()
    {
        var column = SideColumn("HomeWhole", TopLeft, ButtonsTop);
        if (!Stage.Overview) Doing(column, "HomeRoom_all", Tr.Get("Bütün ev"), Palette.Cream, "plan", Stage.ShowPlan);
        if (Stage.Overview ? home.GrowthLock != "" : CanGrow) Growth(column);
        return column;
    }

    RectNode Doings()
    {
        var column = SideColumn("HomeSide", Vector2.One, ButtonsTop);
        Doing(column, "HomePerks", Tr.Get("Evin bereketi"), Palette.Cream, "heart", () => new HomePerksCard(home).Show());
        if (!Stage.Overview) Doing(column, "HomeStyle", Tr.Get("Duvar ve zemin"), Palette.Cream, "paint", OpenStyles);
        return column;
    }

    /// <summary>Nudges the button for what the flat does for the shop, because that has just become more.</summary>
    public void NudgePerks() => Juice.Squash(parts.GetValueOrDefault("doings").Face.IfAlive?.Child("HomePerks"), 0.2f, 0.5f);

    // `whyNot`: what a tap says when it can't be done.
    Button Doing(RectNode column, string name, string text, Color color, string? icon, Action tap, string? whyNot = null)
    {
        if (whyNot != null) (color, tap) = (Palette.Disabled, () => Hud.Refuse(Tr.Get(whyNot)));
        var button = Act(column, name, text, color, ButtonWidth, ButtonHeight, tap, 34);
        if (icon != null) Pictured(button, Catalog.Icon(icon), 54);
        WrapText(button.Node.Find<Label>()!, 24, 34, -24);
        return button;
    }

    // The chosen piece, and four things to do with it.
    RectNode Chosen()
    {
        var (piece, item) = (Stage.Hands.Piece!, Stage.Hands.Item!);
        var column = SideColumn("HomeActions", Vector2.One, ChosenTop);
        var tag = UIBuild.Panel("HomeName", column, Palette.Cream, raycast: false);
        Sized(tag.Rect, ButtonWidth, 104);
        Chip(tag, 3, 5);
        var told = UIBuild.Stretch(Column(tag.Node, 2, Align.Center), 14, 14, 8, 8);
        Line(told, item.Name, 34, align: Align.Center).Bold = true;
        Comfort(Space(told, 96, 42), Flat.Share(Stage.Room, item), Middle, default, 96);

        Doing(column, "HomeTurn", Tr.Get("Döndür"), Palette.Cream, null, () => Stage.Hands.Turn(),
            piece.onWall ? "Duvardaki parça döndürülmez" : null);
        Doing(column, "HomeTint", Tr.Get("Renk"), Palette.Cream, null, Tint, item.Tints.Length > 1 ? null : "Bu parçanın tek rengi var");
        Doing(column, "HomeToTray", Tr.Get("Tepsiye"), Palette.Cream, null, Stage.Hands.PutAway);
        var price = Flat.SellPrice(item);
        var sell = armedUntil > 0 ? Tr.F("Sat: {0}", Money.Signed(price)) : Tr.Get("Sat");
        Doing(column, "HomeSell", sell, Palette.Coral, null, Sell, price > 0 ? null : "Bu parça satılmaz: tepsiye geri koyabilirsin");
        return column;
    }

    void Tint()
    {
        if (Stage.Hands.Tint() is { } tint) Hud.ToastNow(Tr.F("Renk: {0}", tint));
    }

    // The first tap shows what it brings, the second sells.
    void Sell()
    {
        bool sure = armedUntil > 0;
        if (sure && Time.Real < armedUntil - ArmedSeconds + AnswerAfter) return;          // a quick double tap is no answer
        (armedUntil, asked) = (sure ? -1 : Time.Real + ArmedSeconds, Stage.Hands.Piece);
        if (sure) home.Sell();
        else Refresh();
    }

    /// <summary>Shows a star and how many points of comfort a piece gives.</summary>
    public static void Comfort(Node parent, int points, Vector2 anchor, Vector2 at, float width)
    {
        var chip = UIBuild.Panel("Comfort", parent, DoneMint, raycast: false);
        UIBuild.Anchor(chip.Rect, anchor, at, new(width, 42));
        Icon(chip.Node, "star", LeftMiddle, new(2, 1), 38);
        var text = UIBuild.Text("Text", chip.Node, $"+{points}", LetterSize, Palette.Ink);
        UIBuild.Stretch(text.Rect, 36, 4);
        text.Bold = true;
    }
}
