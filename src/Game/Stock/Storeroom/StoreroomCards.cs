/*
 * Opens the storeroom's card and runs its left side: the count, the bar, the drawn pile of boxes
 * and the button that buys more room. Show resets the state of the last card, then BuildRoom and
 * BuildList create the nodes, and RefreshRoom writes the figures into them. RefreshRoom runs again
 * after a purchase and when Follow notices a change in stock, so what varies belongs there and not
 * in BuildRoom. Pile lays out the boxes, and RefreshRoom colours them by whether they are there,
 * on their way or just room.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The storeroom's card: how full it is, more room for sale, and beside it everything the shop has.</summary>
sealed partial class StoreroomCards(Storeroom storeroom) : HudPart(storeroom.Shop)
{
    const float PileWidth = 590;
    const float PileMargin = 56;                                          // canvas units, for the mark that a tap on the pile tells more
    const float PileHeight = 312;
    const float ComingAlpha = 0.45f;                                      // how much is seen of a box that is yet to come
    const float GainWidth = 156;                                          // of what the next step brings

    Image[] places = [];                                                  // one for each box that there is room for
    Label? worth, roomCount, roomStored, roomComing, roomFrom;
    Image? roomFill;
    RectNode? roomPlate, roomBar, roomWays, roomGain;
    Button? roomBuy;
    /// <summary>
    /// Also read by the list's rows, so that the way back from a product's card opens this one with
    /// the same button.
    /// </summary>
    bool fromOrders;
    float roomShown;                                                      // of the bar; −1: set it at once

    /// <summary>Shows the storeroom's card. `over` the wholesaler's, a button leads back to that.</summary>
    public void Show(bool over)
    {
        (fromOrders, roomShown, grid, places) = (over, -1, null, []);
        // Rows and tabs belong to the card shown before; left in, Sort would go on marking its old
        // tabs.
        rows.Clear();
        tabs.Clear();
        var card = Hud.OpenModal(new(1760, 960));
        var strip = Header(card, "bay", Tr.Get("Depo"), Palette.Orange);
        var beside = BesideTitle(strip);
        if (fromOrders) Act(beside, "Back", Tr.Get("Toptancı"), Palette.Mustard, 270, 0, Shop.Ordering.Sheet.ShowBack);
        worth = HeaderNote(beside, "", Palette.Ink);
        Hud.AddCross(card);

        BuildRoom(card);
        BuildList(card);
        // Comes last because it writes to nodes that BuildRoom makes. The bar jumps to its place
        // this time, as roomShown is −1.
        RefreshRoom(grew: false);
    }

    /// <summary>
    /// Creates the nodes with empty texts; the figures come from RefreshRoom.
    /// </summary>
    void BuildRoom(RectNode card)
    {
        var room = UIKit.Well(card).Rect;
        room.Name = "Room";
        UIBuild.Anchor(room, TopLeft, new(40, -150), new(720, 770));
        // This local column hides the field `rows`, the list's dictionary, for the rest of the
        // method.
        var rows = UIBuild.Stretch(Column(room, 12, Align.Center), 30, 30, 20, 20);
        roomCount = Line(rows, "", 64, null, Align.Center);
        roomBar = Sized(UIKit.Bar(rows, Palette.Mint, out var fill), 640, 52);
        roomFill = fill;
        roomWays = Row(rows, 12, Align.Center);
        roomStored = Way("box");
        Space(roomWays, 24, 56);
        roomComing = Way("truck");

        roomPlate = Space(rows, PileWidth + PileMargin, PileHeight);
        Tappable(roomPlate.Add(new Image { Color = Clear }), () => Hud.ToastNow(Sums()));
        UIBuild.Stretch(UIBuild.Text("More", Seal(roomPlate, Color.White, Palette.Sky, PileWidth + 30, 24, 46), "i", 30, Color.White).Rect);
        roomBuy = Act(rows, "Buy", "", Palette.Coral, 620, 124, BuyRoom, 46);
        roomBuy.Node.Add(FigureWatch.Purse(Shop, ColorBuy));
        roomGain = Gain(UIBuild.Face(roomBuy));
        roomFrom = Line(rows, "", 32, SoftInk, Align.Center);

        Label Way(string icon)
        {
            Picture(roomWays, Catalog.Icon(icon), 56);
            return OneLine(roomWays, "", 42);
        }
    }

    // What the next step brings, on its button.
    RectNode Gain(Node button)
    {
        const float height = 76;
        var (plate, text) = Pill(button, "Gain", Palette.Cream, 0, 0, GainWidth, height);
        UIBuild.Anchor(plate.Rect, RightMiddle, new(-22, 0), new(GainWidth, height));
        UIBuild.Stretch(text.Rect, 14, 68, 2, 2);
        (text.Text, text.Size, text.Color) = ($"+{Storeroom.BoxesAStep}", 48, Palette.Ink);
        PictureAt(plate.Node, Catalog.Icon("box"), GainWidth - 44, height / 2, 64);
        return plate.Rect;
    }

    void RefreshRoom(bool grew)
    {
        // The card may be gone, or never have been opened, when this is called; the other nodes
        // are made with this label, so one test stands for them.
        if (!roomCount.Alive) return;
        worth!.Text = Tr.F("Eldeki mal: {0}", $"<b>{Money.Whole(Shop.Book.StockWorth())}</b>");
        var (used, capacity) = (storeroom.Used, storeroom.Capacity);
        var full = used >= capacity;
        roomCount.Text = Tr.F("<b>{0}</b> / {1} koli", full ? $"<color=#E86255>{used}</color>" : used, capacity);
        // Max guards against a capacity of 0, and Clamp keeps the bar full when more is used than
        // there is room for.
        var share = Math.Clamp(used / (float)Math.Max(1, capacity), 0, 1);
        roomFill!.Color = Storeroom.Color(used, capacity, Palette.Mint);
        MoveRoomBar(share);
        var coming = Shop.Orders.PendingBoxes;
        // The pile is laid out anew just when the number of places changes; otherwise recolouring
        // is enough. With 34 used and room for 30 it has 34 places, so the surplus is drawn too.
        if (places.Length != Math.Max(used, capacity)) Pile(Math.Max(used, capacity));
        for (int i = 0; i < places.Length; i++) places[i].Color = Seen(i);
        // With nothing on its way the stored number would repeat the count above, so the row is
        // hidden.
        roomWays!.Active = coming > 0;
        (roomStored!.Text, roomComing!.Text) = (Number(used - coming), Number(coming));

        var open = storeroom.MayGrow;
        UIBuild.SetLabel(roomBuy, open ? Tr.F("Büyüt · {0}", Money.Whole(storeroom.Price)) : Tr.F("Ustalık {0}", Storeroom.RoomFromLevel));
        ColorBuy();
        roomGain!.Active = open;
        var words = roomBuy!.Node.Find<Label>()!.Rect;
        // While room can be bought, the label stops 196 units short of the right edge (156 + 40)
        // to clear the plate with the gain; otherwise it may use nearly the whole button.
        words.OffsetMax = words.OffsetMax with { X = open ? -GainWidth - 40 : -14 };
        roomFrom!.Node.Active = !open;
        roomFrom.Text = Tr.F("Ustalık {0} olunca depoyu büyütürsün", Storeroom.RoomFromLevel);
        if (grew) CheerRoom();

        // `used` includes boxes on their way. With room for 30, 12 used and 4 coming, places 0 to
        // 7 are solid, 8 to 11 faint and 12 to 29 mere silhouettes.
        Color Seen(int place)
        {
            if (place >= used) return Silhouette.With(0.16f);
            return place < used - coming ? Color.White : Color.White.With(ComingAlpha);
        }
    }

    // Draws the boxes from the floor up, as large as all of them have room for.
    void Pile(int boxes)
    {
        // The old pictures must go before the array is replaced, as it holds the references needed
        // to destroy them.
        foreach (var place in places) place.Node.Destroy();
        places = new Image[boxes];
        // Tries every number of rows and keeps the one that allows the largest box. For 30 boxes,
        // 3 rows give 59, 4 rows give 73.75 and 5 rows give 62.4, so 4 rows of 8 win. `boxes` must
        // be at least 1, since MaxBy throws on an empty range of numbers.
        var rows = Enumerable.Range(1, boxes).MaxBy(Size);
        var (across, size) = (Across(rows), Size(rows));
        var left = (PileWidth - across * size) / 2;
        for (int i = 0; i < boxes; i++)
        {
            // Box 0 stands at the bottom left: y is taken off the pile's height, so later rows lie
            // higher. The half steps give the middle of a cell.
            var (x, y) = (left + (i % across + 0.5f) * size, PileHeight - (i / across + 0.5f) * size);
            places[i] = PictureAt(roomPlate!, Catalog.Icon("box"), x, y, 1.06f * size);
        }

        // Division rounded up, so a partly filled row counts: 30 boxes in 4 rows are 33 / 4 = 8
        // across.
        int Across(int height) => (boxes + height - 1) / height;
        // The tighter of the two directions decides, so that the pile fits both ways.
        float Size(int height) => MathF.Min(PileWidth / Across(height), PileHeight / height);
    }

    // Where the boxes are, and what the room is made of: for whoever taps the pile.
    string Sums()
    {
        var (held, coming) = (Shop.State.HeldBox == null ? 0 : 1, Shop.Orders.PendingBoxes);
        var parts = Tr.F("Başta {0} kolilik yer", Storeroom.FirstBoxes);
        if (storeroom.Steps > 0) parts += "  ·  " + Tr.F("Sonradan +{0}", storeroom.Steps * Storeroom.BoxesAStep);
        // The first floor adds nothing here; with three open floors the storey bonus counts twice.
        if (Shop.OpenFloors > 1) parts += "  ·  " + Tr.F("Kat paletleri +{0}", (Shop.OpenFloors - 1) * Storeroom.BoxesAStorey);
        if (held + coming == 0) return parts;                             // all are in the storeroom, as the card says
        return Tr.F("Depoda {0} · Elde {1} · Yolda {2}", Shop.State.Pile.Count, held, coming) + "\n" + parts;
    }

    /// <summary>
    /// Kept apart from RefreshRoom because the purse watch on the button is given it too. It sets
    /// just the colour; a click on a grey button still reaches BuyRoom.
    /// </summary>
    void ColorBuy()
    {
        var payable = storeroom.MayGrow && Shop.Purse.CanAfford(storeroom.Price);
        UIBuild.SetColor(roomBuy, payable ? Palette.Coral : Palette.Disabled);
    }

    void MoveRoomBar(float share)
    {
        // The old share is read before it is overwritten, as the glide starts from it.
        var (fill, from) = (roomFill!, roomShown);
        // A glide still running would go on writing its own values over the new ones.
        fill.StopTweens();
        roomShown = share;
        // A first showing or a change below 0.001 is set at once; from 0.50 to 0.55 the bar glides
        // for 0.45 seconds.
        if (from < 0 || MathF.Abs(from - share) < 0.001f) UIKit.SetBar(fill, share);
        else Tween.Value(from, share, 0.45f, at => UIKit.SetBar(fill, at)).Ease(Ease.OutCubic).Real().With(fill);
    }

    void CheerRoom()
    {
        Juice.Squash(roomPlate, 0.16f, 0.35f);
        Juice.Squash(roomCount!.Node, 0.12f, 0.3f);
        var grew = UIBuild.Text("Grew", roomBar, $"+{Storeroom.BoxesAStep}", 54, Palette.Mint);
        UIKit.Outline(grew, UIKit.DeepShade(Palette.Mint), 0.25f);
        UIBuild.Anchor(grew.Rect, new(1, 0.5f), new(-30, 20), new(160, 80));
        grew.Rect.SlideTo(new(-30, 110), 0.8f).Ease(Ease.OutCubic).Real();
        // The label rises for 0.8 seconds while its fade starts 0.25 later, so it is removed after
        // the fade, the last of the two to end.
        grew.ColorTo(Palette.Mint.With(0), 0.8f).Delay(0.25f).Real().OnDone(grew.Node.Destroy);
    }

    void BuyRoom()
    {
        // Grow answers whether the room was bought. Only then are the figures refreshed and
        // cheered; otherwise a small squash shows that the tap was noticed.
        if (storeroom.Grow()) RefreshRoom(grew: true);
        else Juice.Squash(roomBuy?.Node, 0.08f, 0.2f);
    }
}
