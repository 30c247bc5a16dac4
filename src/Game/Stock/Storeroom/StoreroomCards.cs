using static Pennyway.CardKit;

namespace Pennyway;

/// The storeroom's card: how full it is, more room for sale, and beside it everything the shop has.
sealed partial class StoreroomCards(Storeroom storeroom) : HudPart(storeroom.Shop)
{
    const int CartonsWide = 6;                                            // of the pile that shows how full it is
    const int CartonsHigh = 3;                                            // from the floor up
    const float CartonStep = 104;
    const float GainWide = 156;                                           // of what the next step brings

    readonly Image[] cartons = new Image[CartonsWide * CartonsHigh];
    Label? roomCount, roomStored, roomComing, roomFrom;
    Image? roomFill;
    RectNode? roomPlate, roomBar, roomWays, roomGain;
    Button? roomBuy;
    bool fromOrders;
    float roomShown;                                                      // of the bar; −1: set it at once

    /// Over the wholesaler's card a button leads back to it.
    public void Show(bool over)
    {
        (fromOrders, roomShown, grid) = (over, -1, null);
        rows.Clear();
        tabs.Clear();
        var card = Hud.OpenModal(new(1760, 960));
        var strip = Header(card, "bay", Tr.Get("Depo"), Palette.Orange);
        var beside = Beside(strip);
        if (fromOrders) Act(beside, "Back", Tr.Get("Toptancı"), Palette.Mustard, 270, 0, Shop.Ordering.Sheet.ShowBack);
        Aside(beside, Tr.F("Stok değeri: {0}", $"<b>{Money.Whole(Shop.Book.StockWorth())}</b>"), Palette.Ink);
        Hud.Close(card);

        BuildRoom(card);
        BuildList(card);
        RefreshRoom(grew: false);
    }

    void BuildRoom(RectNode card)
    {
        var room = UIKit.Well(card).Rect;
        room.Name = "Room";
        UIBuild.Anchor(room, TopLeft, new(40, -150), new(720, 770));
        var rows = UIBuild.Stretch(Column(room, 12, Align.Center), 30, 30, 20, 20);
        roomCount = Line(rows, "", 64, null, Align.Center);
        roomBar = Sized(UIKit.Bar(rows, Palette.Mint, out var fill), 640, 52);
        roomFill = fill;
        roomWays = Row(rows, 12, Align.Center);
        roomStored = Way("box");
        Room(roomWays, 24, 56);
        roomComing = Way("truck");

        roomPlate = Room(rows, CartonsWide * CartonStep, CartonsHigh * CartonStep);
        Tappable(roomPlate.Add(new Image { Color = Clear }), () => Hud.ToastNow(Sums()));
        for (int i = 0; i < cartons.Length; i++)
        {
            float x = i % CartonsWide + 0.5f, y = CartonsHigh - i / CartonsWide - 0.5f;
            cartons[i] = Picture(roomPlate, Catalog.Icon("box"), x * CartonStep, y * CartonStep, CartonStep + 6);
        }
        UIBuild.Stretch(UIBuild.Text("More", Seal(roomPlate, Color.White, Palette.Sky, CartonsWide * CartonStep - 30, 28, 54), "i", 34, Color.White).Rect);
        roomBuy = Act(rows, "Buy", "", Palette.Coral, 620, 124, BuyRoom, 46);
        roomBuy.Node.Add(new PurseWatch(Shop, ColourBuy));
        roomGain = Gain(UIBuild.Face(roomBuy));
        roomFrom = Line(rows, "", 32, SoftInk, Align.Center);

        Label Way(string icon)
        {
            Picture(roomWays, Catalog.Icon(icon), 56);
            return OneLine(roomWays, "", 42);
        }
    }

    /// What the next step brings, on its button.
    RectNode Gain(Node button)
    {
        const float high = 76;
        var (plate, text) = Pill(button, "Gain", Palette.Cream, 0, 0, GainWide, high);
        UIBuild.Anchor(plate.Rect, RightMiddle, new(-22, 0), new(GainWide, high));
        UIBuild.Stretch(text.Rect, 14, 68, 2, 2);
        (text.Text, text.Size, text.Color) = ($"+{Storeroom.CartonsAStep}", 48, Palette.Ink);
        Picture(plate.Node, Catalog.Icon("box"), GainWide - 44, high / 2, 64);
        return plate.Rect;
    }

    void RefreshRoom(bool grew)
    {
        if (!roomCount.Alive) return;
        var (used, capacity) = (storeroom.Used, storeroom.Capacity);
        var full = used >= capacity;
        roomCount.Text = Tr.F("<b>{0}</b> / {1} koli", full ? $"<color=#E86255>{used}</color>" : used, capacity);
        var share = Math.Clamp(used / (float)Math.Max(1, capacity), 0, 1);
        roomFill!.Color = Storeroom.Colour(used, capacity, Palette.Mint);
        MoveRoomBar(share);
        var there = MathF.Ceiling(share * cartons.Length);
        for (int i = 0; i < cartons.Length; i++) cartons[i].Color = i < there ? Color.White : Silhouette.With(0.16f);

        var coming = Shop.Orders.PendingBoxes;
        roomWays!.Active = coming > 0;
        (roomStored!.Text, roomComing!.Text) = (Number(used - coming), Number(coming));

        var open = storeroom.MayGrow;
        UIBuild.SetLabel(roomBuy, open ? Tr.F("Büyüt · {0}", Money.Whole(storeroom.Price)) : Tr.F("Seviye {0}", Storeroom.RoomFromLevel));
        ColourBuy();
        roomGain!.Active = open;
        var words = roomBuy!.Node.Find<Label>()!.Rect;
        words.OffsetMax = words.OffsetMax with { X = open ? -GainWide - 40 : -14 };
        roomFrom!.Node.Active = !open;
        roomFrom.Text = Tr.F("Depoyu {0}. seviyeden sonra büyütebilirsin", Storeroom.RoomFromLevel);
        if (grew) CheerRoom();
    }

    /// Where the cartons are, and what the room is made of: for whoever taps the pile.
    string Sums()
    {
        var (held, coming) = (Shop.State.Held == null ? 0 : 1, Shop.Orders.PendingBoxes);
        var parts = Tr.F("Başta {0}", Storeroom.FirstCartons);
        if (storeroom.Steps > 0) parts += "  ·  " + Tr.F("Büyütme +{0}", storeroom.Steps * Storeroom.CartonsAStep);
        if (Shop.OpenFloors > 1) parts += "  ·  " + Tr.F("Kat paletleri +{0}", (Shop.OpenFloors - 1) * Storeroom.CartonsAStorey);
        return Tr.F("Depoda {0} · Elde {1} · Yolda {2}", Shop.State.Pile.Count, held, coming) + "\n" + parts;
    }

    void ColourBuy()
    {
        var payable = storeroom.MayGrow && Shop.Purse.CanAfford(storeroom.Price);
        UIBuild.SetColour(roomBuy, payable ? Palette.Coral : Palette.Disabled);
    }

    void MoveRoomBar(float share)
    {
        var (fill, from) = (roomFill!, roomShown);
        fill.StopTweens();
        roomShown = share;
        if (from < 0 || MathF.Abs(from - share) < 0.001f) UIKit.SetBar(fill, share);
        else Tween.Value(from, share, 0.45f, at => UIKit.SetBar(fill, at)).Ease(Ease.OutCubic).Real().With(fill);
    }

    void CheerRoom()
    {
        Juice.Squash(roomPlate, 0.16f, 0.35f);
        Juice.Squash(roomCount!.Node, 0.12f, 0.3f);
        var grew = UIBuild.Text("Grew", roomBar, $"+{Storeroom.CartonsAStep}", 54, Palette.Mint);
        UIKit.Outline(grew, UIKit.Deep(Palette.Mint), 0.25f);
        UIBuild.Anchor(grew.Rect, new(1, 0.5f), new(-30, 20), new(160, 80));
        grew.Rect.SlideTo(new(-30, 110), 0.8f).Ease(Ease.OutCubic).Real();
        grew.ColorTo(Palette.Mint.With(0), 0.8f).Delay(0.25f).Real().OnDone(grew.Node.Destroy);
    }

    void BuyRoom()
    {
        if (storeroom.Grow()) RefreshRoom(grew: true);
        else Juice.Squash(roomBuy?.Node, 0.08f, 0.2f);
    }
}
