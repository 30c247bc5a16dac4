using static Pennyway.CardKit;

namespace Pennyway;

/// The wholesaler's sheet: every product that can be ordered, a cart, and what the order costs.
public sealed partial class OrderSheet(MarketDirector shop) : HudPart(shop)
{
    public const float OrderLook = 0.25f;                                 // seconds of real time between two looks at stock and purse
    const float RailedLeft = 290;                                         // where cards begin beside the rail

    static readonly Vector2 OrderGap = new(14);

    readonly List<OrderLine> orderLines = [], orderShown = [];
    readonly Dictionary<RectNode, OrderCard> orderCards = [];
    List<RailItem> orderRailItems = [];
    string? orderRail, orderTab;                                          // outlive the card: the player comes back to where they were
    RectNode? orderModal, orderCardFace, orderContent;
    LazyGrid? orderGrid;
    Label? orderEmptyNote, orderTotal, storeroomText;
    Button? orderRoom, orderFill, orderEmptyCart, orderSend;
    Vector2 orderCell;
    long orderCoins;
    int orderSign;
    float nextOrderLook;

    bool OrderRailShown => orderRailItems.Count > 0;

    /// The sheet is the open card.
    public bool OrdersOpen => orderModal.Alive && ReferenceEquals(orderModal, Hud.OpenCard);

    public void ShowOrders() => OpenOrderSheet(back: false);
    public void ShowOrdersBack() => OpenOrderSheet(back: true);

    /// At a product, with a carton of it in the cart.
    public void ShowOrdersFor(ProductDefinition? product)
    {
        CartReady();
        if (!Shop.Ordering.Orderable(product))
        {
            orderTab = null;
            OpenOrderSheet(back: true);
            return;
        }
        if (cart.GetValueOrDefault(product!) < 1)
        {
            cart[product!] = 1;
            Shop.Ordering.OrderCartKeep(cart);
        }
        (orderRail, orderTab) = (Departments.RailOf(product), Departments.DeptOf(product));
        OpenOrderSheet(back: true);
        PointOutOrder(product!);
    }

    void PointOutOrder(ProductDefinition product)
    {
        var at = orderShown.FindIndex(line => line.Product == product);
        if (at < 0 && orderTab != null)
        {
            ShowOrderTab(null);
            at = orderShown.FindIndex(line => line.Product == product);
        }
        if (at < 0) return;
        orderGrid!.ScrollTo(at);
        if (orderShown[at].Card is not { } card) return;
        Juice.Squash(card.Root, 0.08f, 0.35f);
        Juice.Squash(card.Count.Node, 0.3f, 0.4f);
    }

    void OpenOrderSheet(bool back)
    {
        CartReady();
        orderShown.Clear();
        orderCards.Clear();
        emptyArmedUntil = 0;
        var face = orderCardFace = Hud.OpenModal(new(1760, 960));
        orderModal = Hud.OpenCard;
        BuildOrderHeader(face);

        GatherOrderLines();
        var rails = orderLines.Select(line => line.Rail).Distinct().OrderBy(Departments.RailOrder).ToList();
        if (rails.Count == 0) rails.Add(Departments.FloorRail(0));
        ChooseOrderPlace(rails, back);
        var railed = rails.Count > 1 && !Guided;
        orderRailItems = railed ? BuildRail(face, rails.ConvertAll(rail => new RailEntry(rail, Departments.RailName(rail), null, RailPicture(rail), false)), PickOrderRail) : [];
        orderCell = new(railed ? 467 : 552, 268);

        var (view, content) = LazyScrollArea(face, Chipped ? 236 : 164, 158, railed ? RailedLeft : ListInset);
        orderContent = content;
        orderGrid = LazyGrid.Recycled(view, content, orderCell, OrderGap, 3, new(0, 4, 0, 4), MakeOrderCard, BindOrderCard, ReleaseOrderCard);
        orderEmptyNote = UIBuild.Text("EmptyNote", view.Node, "", 34, Faded);
        orderEmptyNote.Wrap = Wrap.Normal;
        UIBuild.Anchor(orderEmptyNote.Rect, new(0.5f, 1), new(0, -120), new(900, 140));
        BuildOrderFooter(face);
        ShowOrderRail(orderRail!);
        RefreshOrders();
    }

    /// Chips stand over the cards: not on the first day, with its few goods of one department.
    bool Chipped => !Guided && (Shop.Stock.TagsOpen || orderLines.GroupBy(line => line.Rail).Any(rail => rail.DistinctBy(line => line.Dept).Skip(1).Any()));

    bool Guided => Shop.Guide.Tutorial is { Active: true };

    void BuildOrderHeader(RectNode face)
    {
        var strip = Header(face, "truck", Tr.Get("Toptancı"), Palette.Mustard);
        orderRoom = UIBuild.Button("Room", strip, "", Palette.Cream, 32, () =>
        {
            Voice?.Click();
            Shop.Storeroom.OpenFromOrders();
        });
        UIBuild.Anchor(orderRoom.Rect, new(1, 0.5f), new(-280, 0), new(560, 84));
        storeroomText = orderRoom.Node.Find<Label>()!;
        UIBuild.Stretch(storeroomText.Rect, 16, 44, 2, 4);
        if (Shop.Storeroom.MayGrow) Mark(orderRoom, "+", Palette.Mint);
        Hud.Close(face);

        var licences = UIBuild.Button("Licenses", strip, Tr.Get("Lisanslar"), Palette.Lilac, 32, () => Shop.Licences.Card.ShowLicensesFromOrders(null, orderRail));
        UIBuild.Anchor(licences.Rect, new(0, 0.5f), new(AfterTitle(strip, 560), 0), new(250, 80));
        if (!Guided && !Shop.FirstDayCalm && (Shop.Licences.LicenseWaiting || Shop.Licences.LicenceUpdateWaiting)) Mark(licences, "!", Palette.Coral);

        static void Mark(Button button, string sign, Color colour)
        {
            var badge = UIBuild.Badge(button.Node, colour, Palette.Cream);
            badge.Text = sign;
            badge.Node.Parent!.Active = true;
        }
    }

    void BuildOrderFooter(RectNode face)
    {
        orderFill = UIBuild.Button("Fill", face, Tr.Get("Sepeti doldur"), Palette.Mint, 40, FillCartTapped);
        UIBuild.Anchor(orderFill.Rect, default, new(40, 26), new(380, 110));
        orderEmptyCart = UIBuild.Quiet(UIBuild.Button("EmptyCart", face, Tr.Get("Boşalt"), Palette.Disabled, 32, EmptyCartTapped));
        UIBuild.Anchor(orderEmptyCart.Rect, default, new(436, 36), new(170, 92));
        orderTotal = UIBuild.Text("Total", face, "", 44, Palette.Ink);
        orderTotal.Node.Get<LineFit>()!.DestroyNow();
        (orderTotal.AutoSize, orderTotal.MinSize, orderTotal.MaxSize, orderTotal.LineSpacing, orderTotal.Overflow) = (true, 28, 44, -14, Overflow.Ellipsis);
        UIBuild.Anchor(orderTotal.Rect, default, new(622, 16), new(690, 132));
        orderSend = UIBuild.Button("Send", face, Tr.Get("Sipariş ver"), Palette.Coral, 46, SendOrder);
        UIBuild.Anchor(orderSend.Rect, new(1, 0), new(-40, 26), new(400, 110));
    }

    /// Draws what the order changes: room, cards, badges and money.
    public void RefreshOrders()
    {
        if (!OrdersOpen || !orderTotal.Alive) return;
        int list = 0, sum = 0, boxes = 0;
        foreach (var (product, count) in cart)
        {
            list += count * Shop.Prices.BoxCost(product);
            sum += count * Shop.Ordering.BoxPrice(product);
            boxes += count;
        }
        foreach (var line in orderShown) if (line.Card != null) UpdateOrderCard(line.Card);
        RefreshOrderBadges();

        var (used, capacity) = (Shop.Storeroom.Used, Shop.Storeroom.Capacity);
        var fits = used + boxes <= capacity;
        UIBuild.SetColour(orderRoom, fits ? Palette.Cream : Palette.Coral);
        storeroomText!.Bold = false;
        var room = Tr.F("Depo <b>{0}/{1}</b> kutu", used, capacity);
        TextFit.Set(storeroomText, boxes < 1 ? room : $"{room}  ·  {Tr.F("sepette +{0}", boxes)}", 32, 22, 32);
        (orderCoins, orderSign) = (Shop.Coins, Shop.Stock.Stamp);

        int off = Shop.Ordering.CouponOff(sum), due = sum - off;
        orderTotal.Text = $"{(fits ? Tr.F("Toplam <b>{0}</b>{1}", Money.Format(due), CouponPart(off)) : Tr.Get("<color=#E86255>Depoda yer yok</color>"))}{DiscountPart(list - sum)}\n<size=60%>{PursePart(due)}</size>";
        UIBuild.SetColour(orderSend, fits && due >= 1 && Shop.CanAfford(due) ? Palette.Coral : Palette.Disabled);
        Turn(orderEmptyCart!.Node, boxes >= 1 && Shop.Stock.TagsOpen);
    }

    string CouponPart(int off) => off < 1 ? "" : Tr.F("  <size=70%><color=#4FA87E>kupon %{0}: -{1}</color></size>", Shop.Ordering.Coupon, Money.Format(off));

    string DiscountPart(int saved) =>
        saved < 1 ? "" : $"\n<size=60%><color=#4FA87E>{Tr.F("Toptancı indirimi %{0}: -{1}", Shop.Ordering.StaffDiscountPercent, Money.Format(saved))}</color></size>";

    string PursePart(int due)
    {
        if (orderCoins < due) return Tr.F("<color=#E86255>Paran {0} · {1} eksik</color>", Money.Format(orderCoins), Money.Format(due - orderCoins));
        return due < 1 ? Tr.F("<color=#6B5F66>Paran {0}</color>", Money.Format(orderCoins)) : Tr.F("<color=#6B5F66>Paran {0} · kalır {1}</color>", Money.Format(orderCoins), Money.Format(orderCoins - due));
    }

    public void Step()
    {
        Shop.Ordering.Basket.Step();
        if (!OrdersOpen) return;
        if (emptyArmedUntil > 0 && Time.Real > emptyArmedUntil) DisarmEmpty();
        if (Time.Real >= nextOrderLook)
        {
            nextOrderLook = Time.Real + OrderLook;
            if (Shop.Coins != orderCoins || Shop.Stock.Stamp != orderSign) RefreshOrders();
        }
        orderGrid!.Warm();
    }

    public void NudgeStockroom()
    {
        if (orderRoom.Alive) Juice.Squash(orderRoom.Node, 0.18f, 0.4f);
    }
}
