using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

/// <summary>The edit layer: a tray with a card for each unit kind, and where carried units are sold or put away.</summary>
public sealed partial class EditLayer(Editing editing) : HudPart(editing.Shop)
{
    const float TrayHeight = 298;                                         // canvas units, as all here
    const float CardStep = 290;                                           // from one card to the next
    const float FirstCardLeft = 20;
    const float DockRight = 606;
    const float DockInset = 14;
    const float DockTop = 304;

    // The buttons beside the tray: none stands before the shop, and their pictures rise above them
    const float BlockWidth = 544;
    const float BlockGap = 8;
    const float BlockFoot = 22;
    const float DoneHeight = 112;
    const float SideHeight = 136;
    const float SideRow = BlockFoot + DoneHeight + BlockGap;
    const float UndoRow = SideRow + SideHeight + 6 * BlockGap;

    const int GearFromLevel = TillGear.ScannerGunLevel - 1;               // one level before there is a first tool to buy

    public static readonly Color Chosen = new(0.24f, 0.64f, 1);
    public static readonly Color Refused = new(0.93f, 0.52f, 0.47f);
    static readonly Color priceInk = Color.Hex("2F8F62");
    static readonly Vector2 cardSize = new(275, 258);

    readonly List<(UnitKind Kind, RectNode Card, RectNode Lock, Label Price)> unitCards = [];
    readonly List<(UnitKind Kind, Node Face)> unpictured = [];
    RectNode? layer, unitTray, unitRow, dragCard, sellTarget, buildDone, side, gear;
    ScrollView? unitScroll;
    Image? dragPicture;
    bool dragHidden;
    Label? sellText;
    UnitKind? marked;

    /// <summary>The line at its top that says what can be done; it makes room for the coach.</summary>
    public Node? Hint { get; private set; }

    /// <summary>How far up the tray reaches, as a share of the screen's height.</summary>
    public float TrayTop => TrayHeight / Hud.Root.Area.Height;

    public void Build()
    {
        layer = UIBuild.Stretch(UIBuild.Rect("Build", Hud.Root));
        var done = UIBuild.Button("Done", layer, Tr.Get("Bitti"), Palette.Coral, 46, () => Shop.Modes.Leave());
        buildDone = UIBuild.Anchor(done.Rect, new(1, 0), new(-40, BlockFoot), new(BlockWidth, DoneHeight));
        side = UIBuild.Anchor(Row(layer, BlockGap), new(1, 0), new(-40, SideRow), new(BlockWidth, SideHeight));
        Side("Plan", "plan", "Plan", Palette.Sky, () => Shop.Plan.Open());
        var decor = Side("Decor", "flower", "Süsle", Palette.Mint, () => Shop.Decorating.Open());
        Hud.Mark(decor.Get<Button>()!, NewsAt.Decor);
        gear = Side("Gear", "scanner", "Aletler", Palette.Lilac, () => Shop.TillGear.Card.Show());
        Hint = HintLine(layer, Tr.Get("Bir rafı sürükle: sığdığı yerler yeşil yanar")).Node.Parent;
        if (UIKit.Kit != null) AlongFoot(UIKit.Dock(layer).Rect, DockInset, DockInset, DockRight, DockTop);

        (unitTray, unitScroll, unitRow) = CardRow("UnitRow", layer);
        foreach (var kind in KindsOnOffer(Catalog)) unitCards.Add(KindCard(kind));
        BuildDragCard();
        BuildSellTarget();
        BuildUndo();
    }

    public RectNode? Show(bool show)
    {
        if (!layer.Alive) return null;
        layer.Active = show;
        if (!show) return null;
        Refresh();
        return layer;
    }

    // Cheap and early kinds first.
    static IEnumerable<UnitKind> KindsOnOffer(ShopCatalog catalog)
    {
        List<UnitKind> kinds = [.. catalog.Units, UnitKind.Till];
        UnitKind.Till.UseIcon(catalog.Icon("till"));
        UnitKind.AddSeating(kinds, catalog);
        return kinds.OrderBy(kind => kind.UnlockLevel).ThenBy(kind => kind.Price);
    }

    static (RectNode, ScrollView, RectNode) CardRow(string name, RectNode layer)
    {
        var row = AlongFoot(UIBuild.Rect(name, layer), 20, 20, DockRight + 6, TrayHeight);
        var content = UIBuild.Rect("Content", row);
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (default, new(0, 1), default);
        content.OffsetMin = content.OffsetMax = default;
        return (row, Slides(row, content), content);
    }

    (UnitKind, RectNode, RectNode, Label) KindCard(UnitKind kind)
    {
        var (card, face) = TrayCard("Unit_" + kind.Id, unitRow!, new(FirstCardLeft, 10), cardSize, Color.White, 30);
        var swatch = UIBuild.Panel("Swatch", face.Node, kind.Paint, raycast: false);
        UIBuild.Anchor(swatch.Rect, new(0.5f, 1), new(0, -20), new(kind.Width * 50 + 20, ShopGrid.InMiddle(kind) ? 50 : 80));
        unpictured.Add((kind, face.Node));
        NameOn(face.Node, kind.DisplayName, -126);
        var price = UIBuild.Text("Price", face.Node, Money.Whole(kind.Price), 36, Palette.Coral);
        UIBuild.Anchor(price.Rect, new(0.5f, 0), new(0, 3), new(240, 42));

        var ring = Rounder(UIBuild.Panel("Ring", card.Node, Chosen, raycast: false), 38);
        UIBuild.Stretch(ring.Rect, -8, -8, -8, -8);
        (ring.Rect.Index, ring.Node.Active) = (0, false);
        var closed = UIBuild.Stretch(UIBuild.Rect("Lock", card.Node));
        Picture("Icon", closed, Catalog.Icon("lock"), new(1, 1), new(-30, -32), 58);
        Draggable(card.Node, unitScroll, at => TakeUnitCard(kind, at));
        card.Node.Add(new TipTap { Tapped = () => ShowWay(kind) });
        return (kind, card.Rect, closed, price);
    }

    // A card whose unit is drawn out of the tray into the shop.
    void Draggable(Node card, ScrollView? row, Action<Vector2> began) => card.Add(new DragCard
    {
        Row = row,
        Began = began,
        Moved = at =>
        {
            editing.Build.MoveNew(at);
            MoveDrag(at);
        },
        Ended = at =>
        {
            HideDrag();
            editing.Build.EndNew(at);
        },
    });

    /// <summary>Takes pictures of the units, one a frame, the ones in sight first.</summary>
    public void TickUnitPictures()
    {
        var next = unpictured.FindIndex(entry => entry.Face.ActiveInTree && InSight((RectNode)entry.Face.Parent!));
        if (next < 0) next = unpictured.FindIndex(static entry => entry.Face.ActiveInTree);
        if (next < 0 || !SpareFrame.TakeTurn(this)) return;
        var (kind, face) = unpictured[next];
        if (UnitPortraits.MakeGoods(kind, Catalog)) return;
        unpictured.RemoveAt(next);
        if (!kind.Icon.Alive) return;
        face.Child("Swatch")?.Destroy();
        Picture("Picture", face, kind.Icon, new(0.5f, 1), new(0, -65), 124).Node.Index = 0;
    }

    bool InSight(RectNode card)
    {
        var x = card.Anchored.X + unitRow!.Anchored.X;
        return x > -CardStep && x < unitTray!.Area.Width;
    }

    static void NameOn(Node face, string name, float y)
    {
        var label = UIBuild.Text("Name", face, name, 33, Palette.Ink);
        UIBuild.Anchor(label.Rect, new(0.5f, 1), new(0, y), new(262, 74));
        WrapText(label, 24, 33, -26);
    }

    // A dark tag at a card's top; answers its text.
    static Label CardTag(Node cover, string text)
    {
        var tag = UIBuild.Panel("Tag", cover, Palette.Ink, raycast: false);
        UIBuild.Anchor(tag.Rect, new(0.5f, 1), new(0, -10), new(190, 52));
        if (UIKit.Skin(tag, "toast")) tag.Color = Color.White;
        var label = UIBuild.Text("Text", tag.Node, text, 33, Palette.Cream);
        UIBuild.Stretch(label.Rect, 8, 8, 2, 2);
        return label;
    }

    void TakeUnitCard(UnitKind kind, Vector2 at)
    {
        editing.Build.BeginNew(kind, at);
        if (editing.Build.Carrying) ShowDrag(kind, at);
    }

    // A tap buys none: it leads to the licence that is missing, or a hand shows where such a unit could stand
    // and that it is dragged there.
    void ShowWay(UnitKind kind)
    {
        if (Teaching && Shop.Progress.IsUnlocked(kind)) editing.Build.Beckon();
        else Shop.NextGoal.LeadTo(kind);
    }

    /// <summary>Rings the card of the kind that is being placed, or should be.</summary>
    public void MarkCard(UnitKind? kind)
    {
        if (kind == marked) return;
        marked = kind;
        foreach (var (own, card, _, _) in unitCards) card.Child("Ring")!.Active = own == kind;
    }

    bool Teaching => Shop.Guide.FirstDay is { Active: true };

    void Refresh()
    {
        foreach (var (kind, _, closed, price) in unitCards) LockCard(kind, closed, price);
        coinsShown = -1;
        UnitCards(Shop.Grid.Floor);
        side!.Active = !Teaching;
        gear!.Active = Shop.Progress.Level >= GearFromLevel;
        RefreshStoredTray(false);
    }

    /// <summary>Shows what another storey offers, because the view went there.</summary>
    public void FollowStorey()
    {
        if (!layer.Alive) return;
        UnitCards(Shop.Grid.Floor);
        RefreshStoredTray(false);
    }

    // What can't be had yet has a lock in the corner. Below the unit stands its price, or first the level that it waits for;
    // a tap leads to a licence that is missing.
    void LockCard(UnitKind kind, RectNode closed, Label price)
    {
        closed.Active = !Shop.Progress.IsUnlocked(kind);
        if (closed.Active) price.Color = SoftInk;
        var tooEarly = Shop.Progress.Level < kind.UnlockLevel;
        TextFit.Set(price, tooEarly ? Tr.F("Ustalık {0}", kind.UnlockLevel) : Money.Whole(kind.Price), tooEarly ? 33 : 36, 18, 36);
    }

    long coinsShown = -1;

    /// <summary>Colours the prices: red is what the purse can't pay.</summary>
    public void TickPrices()
    {
        if (coinsShown == Shop.Purse.Coins) return;
        coinsShown = Shop.Purse.Coins;
        foreach (var (kind, _, closed, price) in unitCards)
            if (!closed.Active) price.Color = Shop.Purse.CanAfford(kind.Price) ? priceInk : WeakInk;
    }

    // Shows cards only for units that may stand on the storey.
    void UnitCards(int floor)
    {
        if (!unitRow.Alive) return;
        var x = FirstCardLeft;
        foreach (var (kind, card, _, _) in unitCards)
        {
            card.Active = ShopGrid.AllowedOn(kind, floor);
            if (!card.Active) continue;
            card.Anchored = card.Anchored with { X = x };
            x += CardStep;
        }
        unitRow.SizeDelta = unitRow.SizeDelta with { X = x + 10 };
        unitRow.Anchored = unitRow.Anchored with { X = 0 };
        unitScroll!.Stop();
    }

    /// <summary>Scrolls the tray until the kind's card shows whole.</summary>
    public void ReachUnitCard(UnitKind kind)
    {
        if (unitCards.Find(entry => entry.Kind == kind).Card is not { Alive: true, Active: true } card) return;
        if (storedShown)
        {
            storedShown = false;
            RefreshStoredTray(false);
        }
        unitScroll!.Stop();
        var (atLeft, atRight) = (FirstCardLeft - card.Anchored.X, unitTray!.Area.Width - card.Anchored.X - CardStep);
        unitRow!.Anchored = unitRow.Anchored with { X = Math.Clamp(unitRow.Anchored.X, atLeft, Math.Min(0, atRight)) };
    }

    void BuildDragCard()
    {
        var card = UIBuild.Panel("DragCard", layer, Color.White, raycast: false);
        dragCard = UIBuild.Anchor(card.Rect, new(0.5f), default, new(170, 170));
        dragCard.Pivot = new(0.5f, 0);
        UIKit.Lift(card, Palette.Mint, 5, 7, 0.25f);
        dragPicture = Picture("Picture", dragCard, null, new(0.5f), default, 142);
        dragCard.Active = false;
    }

    void ShowDrag(UnitKind kind, Vector2 at)
    {
        if (!dragCard.Alive) return;
        dragPicture!.Sprite = kind.Icon;
        dragPicture.Enabled = kind.Icon.Alive;
        dragCard.StopTweens();
        (dragCard.Active, dragHidden) = (true, false);
        dragCard.Scale = default;
        dragCard.ScaleTo(1, 0.18f).Ease(Ease.OutBack).Real().With(dragCard);
        MoveDrag(at);
    }

    // Moves the dragged card; over the shop the unit itself hangs from the finger.
    void MoveDrag(Vector2 at)
    {
        if (!dragCard.Alive || !dragCard.Active || !layer!.FromScreen(at, out var local)) return;
        var over = OverTray(at);
        dragCard.Anchored = local + new Vector2(0, over ? 50 : 70);
        if (dragHidden != over) return;
        dragHidden = !over;
        dragCard.StopTweens();
        dragCard.ScaleTo(over ? 1 : 0, 0.12f).Ease(Ease.OutQuad).Real().With(dragCard);
    }

    void HideDrag()
    {
        if (!dragCard.Alive || !dragCard.Active) return;
        var card = dragCard;
        card.StopTweens();
        card.ScaleTo(0, 0.12f).Ease(Ease.InBack).Real().With(card).OnDone(() => card.Active = false);
    }

    /// <summary>Whether a finger is over the tray's height. Beside it are buttons: whoever lets go there has changed his mind.</summary>
    public bool OverTray(Vector2 at) => at.Y < TrayTop * Screen.Height;

    static bool IsOver(RectNode? rect, Vector2 at) =>
        rect is { Alive: true, ActiveInTree: true } && rect.FromScreen(at, out var local) && rect.Area.Contains(local);

    void BuildSellTarget()
    {
        var panel = UIBuild.Panel("Sell", layer, Palette.Coral, raycast: false);
        sellTarget = UIBuild.Anchor(panel.Rect, new(1, 0), new(-40, BlockFoot), new(BlockWidth, DoneHeight + BlockGap + SideHeight));
        sellText = Fitted(UIBuild.Text("Label", sellTarget, "", 40, Palette.Cream), 26);
        UIBuild.Stretch(sellText.Rect, 12, 12, 12, 12);
        if (UIKit.Skin(panel, "well")) UIKit.OnColor(sellText, Palette.Coral);
        sellTarget.Active = false;
    }

    public bool SellShown => sellTarget is { Alive: true, Active: true };
    public bool IsOverSell(Vector2 at) => IsOver(sellTarget, at);

    /// <summary>Shows what letting go on the selling place brings, in cents.</summary>
    public void OfferSale(int cents)
    {
        if (sellText.Alive) sellText.Text = Tr.F("Buraya bırak:\nSat · {0}", Money.Whole(cents));
        ShowSell(true);
    }

    public void ShowSell(bool show)
    {
        if (buildDone.Alive && buildDone.Active == show) (buildDone.Active, side!.Active) = (!show, !show && !Teaching);
        if (!sellTarget.Alive || sellTarget.Active == show) return;
        sellTarget.Active = show;
        if (!show) return;
        UIBuild.ToFront(sellTarget);                                      // the buttons there were made later
        Juice.PopIn(sellTarget, 0.2f);
    }

    // A button beside the tray, for players who know their way round the shop already.
    RectNode Side(string name, string icon, string text, Color color, Action tap) =>
        Filling(UIBuild.IconButton(name, side, Catalog.Icon(icon), Tr.Get(text), color, tap, overflow: 42).Rect);
}
