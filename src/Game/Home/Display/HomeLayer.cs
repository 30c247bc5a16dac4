using static Pennyway.CardKit;

namespace Pennyway;

/// The flat's display: the room's name and comfort above, the way to the plan at the left, what can be done at the right, the tray below.
sealed partial class HomeLayer(Upstairs home) : HudPart(home.Shop)
{
    const float Top = 150, Side = 244, High = 72, Pitch = 80, ChosenTop = 340;
    const float ArmedSeconds = 3.5f;                                      // a second tap within them sells

    // What each part of the layer shows; it is built anew only when that changes.
    readonly Dictionary<string, (string Shows, RectNode? Face)> parts = [];

    RectNode? layer, back;
    HomeTray? tray;
    float armedUntil = -1;
    long coins;                                                           // when it was last drawn

    Flat Flat => home.Flat;
    HomeStage Stage => home.Stage;

    public RectNode Show()
    {
        if (!layer.Alive)
        {
            layer = UIBuild.Rect("HomeLayer", Hud.Root);
            MarketHud.Zoom(layer, Hud.Root.Area.Size);
            back = UIBuild.Anchor(UIBuild.Button("HomeBack", layer, Tr.Get("Dükkâna dön"), Palette.Cream, 32, Shop.Modes.Leave).Rect, default, new(30, 14), new(240, 100));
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

    /// Each frame in the flat.
    public void Step()
    {
        if (armedUntil > 0 && Time.Real > armedUntil)
        {
            armedUntil = -1;
            Refresh();
        }
        if (Shop.Purse.Coins != coins) Refresh();                               // a reward came in
        MoveChips();
        tray!.Step();
        Stage.Eye.Band = Stage.Overview ? (0.12f, 0.9f) : (ScreenRect(styles.IfAlive ?? tray.Face).Max.Y / Screen.Height + 0.005f, 0.97f);
        Stage.Hands.Tray = tray.Face.ActiveInTree ? ScreenRect(tray.Face) : default;
    }

    /// The back key closed something of the display.
    public bool Back()
    {
        if (!styles.Alive) return false;
        CloseStyles(keep: false);
        return true;
    }

    /// Shows the flat as it is now.
    public void Refresh()
    {
        if (layer is not { Alive: true, Active: true }) return;
        coins = Shop.Purse.Coins;
        bool plan = Stage.Overview, looking = styles.Alive;
        Part("title", plan ? Whole() : FormattableString.Invariant($"{Stage.Room} {Cosy(Stage.Room)}"), Title);
        Part("whole", looking ? "" : $"{plan} {home.GrowthLock} {home.GrowthPrice} {CanGrow}", WholeFlat);
        Part("doings", looking ? "" : $"{plan}", Doings);
        var piece = plan || looking || Stage.Hands.Busy ? null : Stage.Hands.Piece;
        if (piece == null) armedUntil = -1;
        Part("chosen", piece == null ? "" : $"{piece.id} {armedUntil > 0}", Chosen);
        Part("undo", !plan && !looking && Stage.Hands.CanUndo ? "on" : "", () => UIBuild.Anchor(UIBuild.Button("HomeUndo", layer, Tr.Get("Geri al|geri alma"), Palette.Sky, 34, Stage.Hands.Undo).Rect, default, new(30, 128), new(240, 88)));
        Part("hint", plan ? "on" : "", PlanHint);
        Part("chips", plan ? Opened() + Whole() + EachRoom(room => Shop.Purse.CanAfford(Flat.Room(room).Price)) : "", Chips);
        if (looking) PriceStyle();
        back!.Active = !looking;
        tray!.Refresh(!plan && !looking);
    }

    /// An empty text: the part is away.
    void Part(string id, string shows, Func<RectNode> build)
    {
        var old = parts.GetValueOrDefault(id);
        if (old.Shows == shows) return;
        old.Face.IfAlive?.Destroy();
        var face = shows == "" ? null : build();
        parts[id] = (shows, face);
        if (face == null || !string.IsNullOrEmpty(old.Shows)) return;
        if (face.Get<Button>() != null) Juice.PopIn(face);
        else foreach (var child in face.Children) if (child.Get<Button>() != null) Juice.PopIn(child);
    }

    string Opened() => EachRoom(Flat.Open) + Flat.Step;
    static string EachRoom(Func<int, bool> holds) => string.Concat(Enumerable.Range(0, HomeRooms.Count).Select(room => holds(room) ? '1' : '0'));

    string Cosy(int room)
    {
        var comfort = Flat.Comfort(room);
        return Tr.F(comfort.Tier < 1 ? "Konfor {0}" : "Konfor {0} · {1}. seviye", Maths.Round(comfort.Score), comfort.Tier);
    }

    string Whole() => Tr.F("Ev konforu {0}", Maths.Round(Enumerable.Range(0, HomeRooms.Count).Sum(room => Flat.Comfort(room).Score)));

    /// Where one is and how cosy it is there: the two things a player looks for after every move.
    RectNode Title()
    {
        bool plan = Stage.Overview;
        var bar = UIBuild.Panel("HomeTitle", layer, Palette.Cream, raycast: false);
        var name = UIBuild.Text("Name", bar.Node, plan ? Tr.Get("Tüm ev") : Flat.Room(Stage.Room).Name, 42, Palette.Ink, Align.Left);
        name.Bold = true;
        float wide = Math.Min(name.Preferred(name.Text).X + 6, 380);
        UIBuild.Anchor(bar.Rect, TopMiddle, new(0, -18), new(wide + 568, 112));
        Chip(bar, 3.5f, 7);
        Icon(bar.Node, "home", LeftMiddle, new(20, 4), 96);
        UIBuild.Anchor(name.Rect, LeftMiddle, new(130, 3), new(wide, 60));
        Fitted(name, 26);

        Icon(bar.Node, "star", RightMiddle, new(-336, 3), 78);
        var comfort = UIBuild.Text("Comfort", bar.Node, plan ? Whole() : Cosy(Stage.Room), 28, Palette.Ink, Align.Left);
        UIBuild.Anchor(comfort.Rect, Vector2.One, new(-34, -18), new(290, 38));
        comfort.Bold = true;
        Fitted(comfort, 18);
        UIBuild.Anchor(UIKit.Bar(bar.Node, Palette.Mint, out var fill), new(1, 0), new(-48, 22), new(276, 26));
        UIKit.SetBar(fill, plan ? Enumerable.Range(0, HomeRooms.Count).Where(Flat.Open).Average(room => Flat.Comfort(room).Tier / (float)Flat.LastTier) : Flat.Comfort(Stage.Room).Fill);
        return bar.Rect;
    }

    /// What is about the whole flat.
    RectNode WholeFlat()
    {
        var column = UIBuild.Anchor(UIBuild.Rect("HomeWhole", layer), TopLeft, new(30, -Top), new(Side, 2 * Pitch));
        if (!Stage.Overview) Doing(column, "HomeRoom_all", Tr.Get("Tüm ev"), Palette.Cream, "plan", Stage.ShowPlan);
        if (Stage.Overview ? home.GrowthLock != "" : CanGrow) Growth(column);
        return column;
    }

    RectNode Doings()
    {
        var column = UIBuild.Anchor(UIBuild.Rect("HomeSide", layer), Vector2.One, new(-30, -Top), new(Side, 2 * Pitch));
        Doing(column, "HomePerks", Tr.Get("Ev bonusları"), Palette.Cream, "heart", () => new HomePerksCard(home).Show());
        if (!Stage.Overview) Doing(column, "HomeStyle", Tr.Get("Duvar ve zemin"), Palette.Cream, "paint", OpenStyles);
        return column;
    }

    /// The shop gains from what was just done here.
    public void NudgePerks() => Juice.Squash(parts.GetValueOrDefault("doings").Face.IfAlive?.Child("HomePerks"), 0.2f, 0.5f);

    Button Doing(RectNode column, string name, string text, Color colour, string? icon, Action tap, bool on = true)
    {
        var button = UIBuild.Button(name, column, text, colour, 28, tap);
        UIBuild.Anchor(button.Rect, TopMiddle, new(0, -Pitch * (column.Children.Count - 1)), new(Side, High));
        button.Interactable = on;
        if (!on) button.Node.Add(new CanvasGroup { Alpha = 0.4f });
        if (icon == null) return button;
        Icon(UIBuild.Face(button), icon, LeftMiddle, new(8, 1), 48);
        var label = button.Node.Find<Label>()!;
        UIBuild.Stretch(label.Rect, 60, 14, 2, 2);
        Wrapped(label, 20, 28, -20);
        return button;
    }

    /// The chosen piece, and four things to do with it.
    RectNode Chosen()
    {
        var (piece, item) = (Stage.Hands.Piece!, Stage.Hands.Item!);
        var column = UIBuild.Anchor(UIBuild.Rect("HomeActions", layer), Vector2.One, new(-30, -ChosenTop), new(Side, 106 + 4 * Pitch));
        var tag = UIBuild.Panel("HomeName", column, Palette.Cream, raycast: false);
        UIBuild.Anchor(tag.Rect, TopMiddle, default, new(Side, 96));
        Chip(tag, 3, 5);
        var name = UIBuild.Text("Name", tag.Node, item.Name, 28, Palette.Ink);
        UIBuild.Anchor(name.Rect, TopMiddle, new(0, -12), new(Side - 28, 40));
        name.Bold = true;
        Fitted(name, 18);
        Comfort(tag.Node, item.Comfort, BottomMiddle, new(0, 12), 84);

        var doings = UIBuild.Anchor(UIBuild.Rect("Doings", column), TopMiddle, new(0, -106), new(Side, 4 * Pitch));
        Doing(doings, "HomeTurn", Tr.Get("Döndür"), Palette.Cream, null, () => Stage.Hands.Turn(), !piece.onWall);
        Doing(doings, "HomeTint", Tr.Get("Renk"), Palette.Cream, null, () => { if (Stage.Hands.Tint() is { } tint) Hud.ToastNow(Tr.F("Renk: {0}", tint)); }, item.Tints.Length > 1);
        Doing(doings, "HomeToTray", Tr.Get("Tepsiye"), Palette.Cream, null, Stage.Hands.PutAway);
        var price = Flat.SellPrice(item);
        Doing(doings, "HomeSell", armedUntil > 0 ? Tr.F("Sat: {0}", Money.Signed(price)) : Tr.Get("Sat"), Palette.Coral, null, Sell, price > 0);
        return column;
    }

    /// The first tap shows what it brings, the second sells.
    void Sell()
    {
        bool sure = armedUntil > 0;
        armedUntil = sure ? -1 : Time.Real + ArmedSeconds;
        if (sure) home.Sell();
        else Refresh();
    }

    /// A star and how many points of comfort a piece gives.
    public static void Comfort(Node parent, int points, Vector2 anchor, Vector2 at, float wide = 72)
    {
        var chip = UIBuild.Panel("Comfort", parent, DoneMint, raycast: false);
        UIBuild.Anchor(chip.Rect, anchor, at, new(wide, 34));
        Icon(chip.Node, "star", LeftMiddle, new(2, 1), 32);
        var text = UIBuild.Text("Text", chip.Node, FormattableString.Invariant($"+{points}"), 25, Palette.Ink);
        UIBuild.Stretch(text.Rect, 30, 4);
        text.Bold = true;
    }
}
