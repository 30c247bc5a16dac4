using static Pennyway.CardKit;

namespace Pennyway;

/// The wholesaler's sheet: every product that can be ordered, a cart, and what the order costs.
public sealed partial class OrderSheet(MarketDirector shop) : HudPart(shop)
{
    public const float LookAgain = 0.25f;                                 // seconds of real time between two looks at stock and purse
    const int InSight = 6;                                                // goods that show without scrolling
    const float BesideColumn = 318;                                       // where cards begin beside the column of departments
    const float FootHigh = 148;                                           // cart, total and order below the cards

    static readonly Vector2 Gap = new(14);

    readonly List<OrderLine> lines = [], listed = [];
    readonly Dictionary<RectNode, OrderCard> cards = [];
    List<RailItem> railItems = [];
    string? openRail, openTab;                                            // outlive the card: the player comes back to where they were
    RectNode? sheet, board, gridContent;
    LazyGrid? grid;
    Label? emptyNote, total, storeroomText;
    Button? roomText, fill, emptyCart, send;
    Vector2 cellSize;
    long coinsShown;
    int stamp;
    float nextLook;

    /// The sheet is the open card.
    public bool IsOpen => sheet.Alive && ReferenceEquals(sheet, Hud.OpenCard);

    public void Show() => Open(back: false);
    public void ShowBack() => Open(back: true);

    /// At a product, with a carton of it in the cart unless it is only shown.
    public void ShowFor(ProductDefinition? product, bool take = true)
    {
        CartReady();
        if (!Shop.Ordering.Orderable(product))
        {
            openTab = null;
            Open(back: true);
            return;
        }
        if (take && cart.GetValueOrDefault(product!) < 1)
        {
            cart[product!] = 1;
            Shop.Ordering.KeepCart(cart);
        }
        (openRail, openTab) = (Departments.RailOf(product), Departments.DeptOf(product));
        Open(back: true);
        PointOut(product!);
    }

    /// At the first of several products, with a carton of each in the cart as far as purse and storeroom go.
    public void ShowFor(List<ProductDefinition> products)
    {
        CartReady();
        var added = Shop.Ordering.FillCart(cart, products.ConvertAll(product => (product, 1, 0f)), out var roomShort, out _);
        Shop.Ordering.KeepCart(cart);
        ShowFor(products.FirstOrDefault(), take: false);
        if (added > 0 || !roomShort) return;
        NudgeStockroom();
        Shop.Refuse(Tr.Get("Depo dolu: önce rafları doldur ya da depoyu büyüt"));
    }

    void PointOut(ProductDefinition product)
    {
        var at = listed.FindIndex(line => line.Product == product);
        if (at < 0 && openTab != null)
        {
            ShowTab(null);
            at = listed.FindIndex(line => line.Product == product);
        }
        if (at < 0) return;
        grid!.ScrollTo(at);
        if (listed[at].Card is not { } card) return;
        Juice.Squash(card.Root, 0.08f, 0.35f);
        Juice.Squash(card.Count.Node, 0.3f, 0.4f);
    }

    void Open(bool back)
    {
        CartReady();
        listed.Clear();
        cards.Clear();
        emptyArmedUntil = 0;
        var face = board = Hud.OpenModal(new(1760, 960));
        sheet = Hud.OpenCard;
        BuildHeader(face);

        GatherLines();
        var rails = lines.Select(line => line.Rail).Distinct().OrderBy(Departments.RailOrder).ToList();
        if (rails.Count == 0) rails.Add(Departments.FloorRail(0));
        ChoosePlace(rails, back);
        var railed = rails.Count > 1 && !Guided;
        var column = railed || Chipped;
        railItems = railed ? BuildRail(face, rails.ConvertAll(rail => new RailEntry(rail, Departments.RailName(rail), null, RailPicture(rail), false)), ChooseRail) : [];
        cellSize = new(column ? 452 : 552, 304);

        var (view, content) = LazyScrollArea(face, 164, 158, column ? BesideColumn : ListInset);
        gridContent = content;
        grid = LazyGrid.Recycled(view, content, cellSize, Gap, 3, new(0, 4, 0, 4), MakeCard, Bind, ReleaseCard);
        emptyNote = Nothing(view.Node, "EmptyNote", Catalog.Icon("shelf"), "", -110, 210, 900);
        BuildFooter(face);
        ShowRail(openRail!);
        Refresh();
    }

    /// Departments stand beside the cards: not in the first days, whose few goods are all in sight.
    bool Chipped => !Guided && lines.Count > InSight && (Shop.Stock.TagsOpen || lines.GroupBy(line => line.Rail).Any(rail => rail.DistinctBy(line => line.Dept).Skip(1).Any()));

    bool Guided => Shop.Guide.Tutorial is { Active: true };

    void BuildHeader(RectNode face)
    {
        var strip = Header(face, "truck", Tr.Get("Toptancı"), Palette.Mustard);
        roomText = UIBuild.Button("Room", strip, "", Palette.Cream, 32, () =>
        {
            Voice?.Click();
            Shop.Storeroom.OpenFromOrders();
        });
        UIBuild.Anchor(roomText.Rect, new(1, 0.5f), new(-280, 0), new(560, 84));
        storeroomText = roomText.Node.Find<Label>()!;
        UIBuild.Stretch(storeroomText.Rect, 16, 44, 2, 4);
        if (Shop.Storeroom.MayGrow) Mark(roomText, "+", Palette.Mint);
        Hud.Close(face);

        var licences = UIBuild.Button("Licenses", strip, Tr.Get("Lisanslar"), Palette.Lilac, 32, () => Shop.Licences.Card.ShowFromOrders(null, openRail));
        UIBuild.Anchor(licences.Rect, new(0, 0.5f), new(AfterTitle(strip, 560), 0), new(250, 80));
        if (!Guided && !Shop.FirstDayCalm && (Shop.Licences.LicenseWaiting || Shop.Licences.LicenceUpdateWaiting)) Mark(licences, "!", Palette.Coral);

        static void Mark(Button button, string sign, Color colour)
        {
            var badge = UIBuild.Badge(button.Node, colour, Palette.Cream);
            badge.Text = sign;
            badge.Node.Parent!.Active = true;
        }
    }

    void BuildFooter(RectNode face)
    {
        var foot = UIBuild.Rect("Foot", face);
        (foot.AnchorMin, foot.AnchorMax, foot.Pivot) = (default, new(1, 0), new(0.5f, 0));
        (foot.OffsetMin, foot.OffsetMax) = (new(40, 16), new(-40, FootHigh));
        foot = UIBuild.Stretch(Row(foot, 12, Align.Midline));
        fill = Act(foot, "Fill", Tr.Get("Sepeti doldur"), Palette.Mint, 380, 110, FillCartTapped, 40);
        emptyCart = UIBuild.Quiet(Act(foot, "EmptyCart", Tr.Get("Sepeti boşalt"), Palette.Disabled, 170, 92, EmptyCartTapped, 28));
        Wrapped(emptyCart.Node.Find<Label>()!, 18, 28, -16);
        total = UIBuild.Text("Total", foot, "", 44, Palette.Ink);
        total.Node.Get<LineFit>()!.DestroyNow();
        (total.AutoSize, total.MinSize, total.MaxSize, total.LineSpacing, total.Overflow) = (true, 28, 44, -14, Overflow.Ellipsis);
        Sized(total.Rect, 0, FootHigh - 16);
        send = Act(foot, "Send", Tr.Get("Sipariş ver"), Palette.Coral, 400, 110, Send, 46);
    }

    /// Draws what the order changes: room, cards, badges and money.
    void Refresh()
    {
        if (!IsOpen || !total.Alive) return;
        int list = 0, sum = 0, boxes = 0;
        foreach (var (product, count) in cart)
        {
            list += count * Shop.Prices.BoxCost(product);
            sum += count * Shop.Ordering.BoxPrice(product);
            boxes += count;
        }
        foreach (var line in listed) if (line.Card != null) UpdateCard(line.Card);
        RefreshBadges();

        var (used, capacity) = (Shop.Storeroom.Used, Shop.Storeroom.Capacity);
        var fits = used + boxes <= capacity;
        UIBuild.SetColour(roomText, fits ? Palette.Cream : Palette.Coral);
        storeroomText!.Bold = false;
        var room = Tr.F("Depo <b>{0}/{1}</b> koli", used, capacity);
        TextFit.Set(storeroomText, boxes < 1 ? room : $"{room}  ·  {Tr.F("sepette +{0}", boxes)}", 32, 19, 32);
        (coinsShown, stamp) = (Shop.Coins, Shop.Stock.Stamp);

        int off = Shop.Ordering.CouponOff(sum), due = sum - off;
        total.Text = $"{(fits ? Tr.F("Toplam <b>{0}</b>{1}", Money.Format(due), CouponPart(off)) : Tr.Get("<color=#E86255>Depoda yer yok</color>"))}{DiscountPart(list - sum)}\n<size=60%>{PursePart(due)}</size>";
        UIBuild.SetColour(send, fits && due >= 1 && Shop.CanAfford(due) ? Palette.Coral : Palette.Disabled);
        emptyCart!.Node.Active = boxes >= 1 && Shop.Stock.TagsOpen;
    }

    string CouponPart(int off) => off < 1 ? "" : Tr.F("  <size=70%><color=#4FA87E>kupon %{0}: -{1}</color></size>", Shop.Ordering.Coupon, Money.Format(off));

    string DiscountPart(int saved) =>
        saved < 1 ? "" : $"\n<size=60%><color=#4FA87E>{Tr.F("Toptancı indirimi %{0}: -{1}", Shop.Ordering.StaffDiscountPercent, Money.Format(saved))}</color></size>";

    string PursePart(int due)
    {
        if (coinsShown < due) return Tr.F("<color=#E86255>Paran {0} · {1} eksik</color>", Money.Format(coinsShown), Money.Format(due - coinsShown));
        return due < 1 ? Tr.F("<color=#6B5F66>Paran {0}</color>", Money.Format(coinsShown)) : Tr.F("<color=#6B5F66>Paran {0} · kalır {1}</color>", Money.Format(coinsShown), Money.Format(coinsShown - due));
    }

    public void Step()
    {
        Shop.Ordering.Basket.Step();
        if (!IsOpen) return;
        if (emptyArmedUntil > 0 && Time.Real > emptyArmedUntil) DisarmEmpty();
        if (Time.Real >= nextLook)
        {
            nextLook = Time.Real + LookAgain;
            if (Shop.Coins != coinsShown || Shop.Stock.Stamp != stamp) Refresh();
        }
        grid!.Warm();
    }

    public void NudgeStockroom()
    {
        if (roomText.Alive) Juice.Squash(roomText.Node, 0.18f, 0.4f);
    }
}
