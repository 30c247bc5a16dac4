using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

/// <summary>The wholesaler's sheet: every product that can be ordered, the cart, and what the order costs.</summary>
public sealed partial class OrderSheet : HudPart
{
    /// <summary>Seconds of real time between two looks at stock and purse.</summary>
    public const float LookEvery = 0.25f;
    const float CardsLeft = 318;                                          // where cards begin beside the column of groups
    const float FootHeight = 148;                                         // cart, total and order below the cards

    readonly OrderList list;
    readonly OrderColumn column;
    readonly Dictionary<RectNode, OrderCard> cards = [];
    RectNode? sheet, board, goods, full;
    LazyGrid? grid;
    Label? total, storeroomText;
    Button? roomText, fill, emptyCart, send;
    long coinsShown;
    int stamp;
    float nextLook;

    public OrderSheet(ShopDirector shop) : base(shop)
    {
        list = new(shop);
        column = new(shop, this, list);
    }

    Cart Cart => Shop.Ordering.Cart;

    /// <summary>Whether the sheet is the open card.</summary>
    public bool IsOpen => sheet.Alive && ReferenceEquals(sheet, Hud.OpenCard);

    public void Show() => Open(back: false);
    public void ShowBack() => Open(back: true);

    /// <summary>Opens the sheet at these goods, with a box of each in the cart:
    /// of the first in any case, of the others as far as room and money go.</summary>
    public void ShowFor(List<ProductDefinition> goods)
    {
        Cart.Ready();
        goods = goods.FindAll(Shop.Ordering.Orderable);
        if (goods.Count > 0)
        {
            if (Cart.Of(goods[0]) < 1) Cart.Set(goods[0], 1);
            Cart.Fill([.. goods.Select(static good => (good, 1, 0f))], out _, out _);
        }
        OpenAt(goods);
        PointOut(goods);
    }

    /// <summary>Shows what a licence has brought, with a box of each that the shop can put on a shelf and doesn't sell yet.</summary>
    public void ShowFirst(List<ProductDefinition> goods)
    {
        OpenAt(goods);
        var added = Cart.Fill(Shop.Ordering.FirstGoods(goods), out var roomShort, out _);
        Refresh();
        PointOut(goods);
        if (added > 0 || !roomShort) return;
        NudgeStoreroom();
        Hud.ToastNow(Tr.Get(StoreroomFull));
    }

    // At their group, or at all goods if there are several groups.
    void OpenAt(List<ProductDefinition> goods)
    {
        list.Seek(goods.Select(Departments.GroupOf).Distinct().Count() == 1 ? goods[0] : null);
        Open(back: true);
    }

    // Brings those in the cart into view, or all if none is in there.
    void PointOut(List<ProductDefinition> goods)
    {
        var taken = goods.FindAll(good => Cart.Of(good) > 0);
        var lines = list.ShownLines.FindAll(line => (taken.Count > 0 ? taken : goods).Contains(line.Product!));
        if (lines.Count > 0) grid!.ScrollTo(list.ShownLines.IndexOf(lines[0]));
        foreach (var line in lines)
        {
            if (line.Card is not { } card) continue;
            Juice.Squash(card.Root, 0.08f, 0.35f);
            Juice.Squash(card.Count.Node, 0.3f, 0.4f);
        }
    }

    void Open(bool back)
    {
        Cart.Ready();
        cards.Clear();
        emptyArmedUntil = 0;
        var face = board = Hud.OpenModal(new(1760, 960));
        sheet = Hud.OpenCard;
        BuildHeader(face);

        list.Gather(back);
        var beside = list.ByGroup;
        var (view, content) = LazyScrollArea(face, 164, 158, beside ? CardsLeft : ListInset);
        var size = new Vector2(beside ? 452 : 552, 304);
        grid = LazyGrid.Recycled(view, content, size, new(14), 3, new(0, 4, 0, 4), () => MakeCard(content, size), ShowLine, ReleaseLine);
        (goods, full) = (view.Rect, null);
        BuildFooter(face);
        column.Build(face);
        ShowTab(list.Tab);
    }

    void ReleaseLine(RectNode root, int at) => cards[root].Release();

    void ShowLine(RectNode root, int at)
    {
        if (at < list.ShownLines.Count) cards[root].Show(list.ShownLines[at]);
    }

    RectNode MakeCard(RectNode content, Vector2 size)
    {
        var card = new OrderCard(Shop, this, content, size);
        cards[card.Root] = card;
        return card.Root;
    }

    internal void ShowTab(string? tab)
    {
        list.Show(tab);
        UIBuild.SetLabel(fill, Tr.Get(tab == OrderList.MissingTab ? "Eksikleri ekle" : "Sepeti doldur"));
        NoteEmpty();
        grid!.Reset(list.ShownLines.Count);
        Refresh();
    }

    // Nothing is missing: the first goods stand in a full row, and the cat has her box among them.
    void NoteEmpty()
    {
        const float width = 1320, board = 330, tall = 218;
        var empty = list.ShownLines.Count == 0;
        if (full != null) full.Active = empty;
        if (full != null || !empty) return;
        full = UIBuild.Anchor(UIBuild.Rect("FullShelf", goods), TopMiddle, new(0, -30), new(width, 540));
        PaperKit.Board(full, 0, board, width);
        Sprite?[] row = [.. list.All.Take(6).Select(static line => line.Product?.Icon)];
        var places = row.Length + 1;
        for (int i = 0, at = 0; i < places; i++)
        {
            var cat = i == places / 2;
            var x = width * (i + 0.5f) / places;
            if (cat) PictureAt(full, Catalog.Icon("cat_box"), x, board - tall / 2 + 4, 1.12f * tall);
            else PictureAt(full, row[at++], x, board - tall / 2 + 19, tall);
        }
        var told = Tr.Get(Shop.Ordering.FirstGoods().Exists(line => Cart.Of(line.Product) < 1)
            ? "Eksik yok ama rafta boş yer var: Tümü'nden yeni ürün seç"
            : "Eksik yok: raflarda da depoda da yeterince mal var");
        var words = Say(full, told, 44, 0, board + 66, width, 110, SoftInk, Align.Top);
        words.Bold = true;
    }

    void BuildHeader(RectNode face)
    {
        var strip = Header(face, "truck", Tr.Get("Toptancı"), Palette.Mustard);
        Hud.AddCross(face);
        var beside = BesideTitle(strip);
        var licenses = Act(beside, "Licenses", Tr.Get("Ruhsatlar"), Palette.Lilac, 270, 0, ToLicenses);
        var licenseWaits = Shop.Licensing.LicenseWaiting || Shop.Licensing.LicenseUpdateWaiting;
        if (licenseWaits && !Shop.Guided && !Shop.Day.Unhurried) Mark(licenses, "!", Palette.Coral);
        Space(beside);
        roomText = Act(beside, "Room", "", Palette.Cream, 600, 84, () =>
        {
            Voice?.Click();
            Shop.Storeroom.OpenFromOrders();
        }, 34);
        storeroomText = roomText.Node.Find<Label>()!;
        var grows = Shop.Storeroom.MayGrow;
        var aside = grows ? 44 : 16;                                      // clear of the mark at its corner
        UIBuild.Stretch(storeroomText.Rect, aside, aside, 2, 4);
        if (grows) Mark(roomText, "+", Palette.Mint);
        Space(beside, 40, 0);

        void ToLicenses() => Shop.Licensing.Card.ShowFromOrders(null, list.Rail);

        static void Mark(Button button, string sign, Color color)
        {
            var badge = UIBuild.Badge(button.Node, color, Palette.Cream);
            badge.Text = sign;
            badge.Node.Parent!.Active = true;
        }
    }

    void BuildFooter(RectNode face)
    {
        var foot = UIBuild.Rect("Foot", face);
        (foot.AnchorMin, foot.AnchorMax, foot.Pivot) = (default, new(1, 0), new(0.5f, 0));
        (foot.OffsetMin, foot.OffsetMax) = (new(40, 16), new(-40, FootHeight));
        foot = UIBuild.Stretch(Row(foot, 24, Align.Midline));
        fill = Act(foot, "Fill", "", Palette.Mint, 350, 110, FillCart, 40);
        emptyCart = UIBuild.Quiet(Act(foot, "EmptyCart", Tr.Get("Sepeti boşalt"), Palette.Disabled, 200, 92, EmptyCart, 28));
        WrapText(emptyCart.Node.Find<Label>()!, 18, 28, -16);
        total = UIBuild.Text("Total", foot, "", 44, Palette.Ink);
        total.Node.Get<LineFit>()!.DestroyNow();
        (total.AutoSize, total.MinSize, total.MaxSize, total.LineSpacing, total.Overflow) = (true, 28, 44, -14, Overflow.Ellipsis);
        Filling(total.Rect, FootHeight - 16);
        send = Act(foot, "Send", Tr.Get("Ismarla"), Palette.Coral, 370, 110, Send, 46);
    }

    /// <summary>Draws what the order changes: room, cards, badges and money.</summary>
    internal void Refresh()
    {
        if (!IsOpen || !total.Alive) return;
        if (list.FollowMissing(now: false)) ShowMissing();
        foreach (var line in list.ShownLines) line.Card?.Refresh();
        column.Refresh();

        var (used, capacity, boxes) = (Shop.Storeroom.Used, Shop.Storeroom.Capacity, Cart.Count);
        var fits = used + boxes <= capacity;
        UIBuild.SetColor(roomText, fits ? Palette.Cream : Palette.Coral);
        storeroomText!.Bold = false;
        var room = Tr.F("Depo <b>{0}/{1}</b> koli", used, capacity);
        TextFit.Set(storeroomText, boxes < 1 ? room : $"{room}  ·  {Tr.F("sepette +{0}", boxes)}", 34, 19, 34);
        (coinsShown, stamp) = (Shop.Purse.Coins, Shop.Stock.Stamp);

        int sum = (int)Cart.Cost, off = Shop.Ordering.CouponOff(sum), due = sum - off;
        var saved = Cart.Lines.Sum(line => line.Value * Shop.Prices.BoxCost(line.Key)) - sum;
        total.Text = $"{DiscountPart(saved, off)}{(fits ? Tr.F("Toplam <b>{0}</b>", Money.Format(due)) : Tr.Get("<color=#E86255>Depoda yer yok</color>"))}\n<size=60%>{PursePart(due)}</size>";
        emptyCart!.Node.Active = boxes >= 1 && Shop.Stock.TagsOpen;

        // One of the two is the thing to do now: the cart is filled, then it is sent
        var ready = fits && due >= 1 && Shop.Purse.CanAfford(due);
        var wanted = boxes < 1 && FillBrings;
        UIBuild.SetColor(send, ready ? Palette.Coral : Palette.Disabled);
        UIBuild.SetColor(fill, wanted ? Palette.Coral : Palette.Cream);
        Lead(send!, ready);
        Lead(fill!, wanted);
    }

    // Whether a tap on the button that fills the cart would bring anything.
    bool FillBrings => list.Tab == OrderList.MissingTab
        ? list.ShownLines.Exists(line => Due(line, Shop.Stock.MissingBoxes))
        : list.All.Any(line => Due(line, Shop.Stock.SuggestBoxes)) || Shop.Ordering.FirstGoods().Count > 0;

    bool Due(OrderLine line, Func<ProductDefinition?, int> boxes) =>
        line.Product is { } product && Shop.Stock.OrderRules.Auto(product) && boxes(product) > 0;

    // The list of what is missing has changed under the open card.
    void ShowMissing()
    {
        NoteEmpty();
        grid!.Resize(list.ShownLines.Count);
    }

    // What comes off the prices on the cards until the total is left.
    string DiscountPart(int saved, int coupon)
    {
        var staff = saved < 1 ? "" : Tr.F("Toptancı indirimi %{0}: {1}", Shop.Ordering.StaffDiscountPercent, Money.Signed(-saved));
        var card = coupon < 1 ? "" : Tr.F("Kupon %{0}: {1}", Shop.Ordering.Coupon, Money.Signed(-coupon));
        return saved + coupon < 1 ? "" : $"<size=60%><color=#4FA87E>{staff}{(saved < 1 || coupon < 1 ? "" : " · ")}{card}</color></size>\n";
    }

    string PursePart(int due)
    {
        var purse = Money.Format(coinsShown);
        if (coinsShown < due) return Tr.F("<color=#E86255>Paran {0} · {1} eksik</color>", purse, Money.Format(due - coinsShown));
        return due < 1
            ? Tr.F("<color=#6B5F66>Paran {0}</color>", purse)
            : Tr.F("<color=#6B5F66>Paran {0} · kalır {1}</color>", purse, Money.Format(coinsShown - due));
    }

    public void Step()
    {
        Shop.Ordering.Basket.Step();
        if (!IsOpen) return;
        if (emptyArmedUntil > 0 && Time.Real > emptyArmedUntil) DisarmEmpty();
        if (Time.Real >= nextLook)
        {
            nextLook = Time.Real + LookEvery;
            if (Shop.Purse.Coins != coinsShown || Shop.Stock.Stamp != stamp) Refresh();
        }
        grid!.Warm();
    }

    public void NudgeStoreroom()
    {
        if (roomText.Alive) Juice.Squash(roomText.Node, 0.18f, 0.4f);
    }
}
