using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// A product at the wholesaler's, on its board with the price of a carton; beside it what the shop has, and the cartons in the cart.
/// Or the licence that would bring more.
/// The list reuses a card for whichever line comes into sight.
sealed class OrderCard : HudPart
{
    const float Edge = 14;
    const float NameHigh = 46;
    const float StageWide = 0.43f;                                        // of the card
    const float TagHigh = 74;                                             // canvas units, as all here
    const float PriceText = 34;
    const float CartonText = 26;
    const float Step = 80;                                                // a button's width
    const float StepHigh = 82;
    const float Sign = 50;
    const float BarHigh = 42;
    const float Word = 30;
    const float InfoHigh = 92;
    const float BarEnd = 14;                                              // its round ends hold no letters

    static readonly Color rim = new(0.88f, 0.8f, 0.72f), noShelf = Color.Hex("F8F0E4"), teaserTint = Color.Hex("F3ECFC");
    static readonly Color buyInk = Color.Hex("E86255"), deal = Color.Hex("35A06E");
    static readonly Color wishTint = Color.Hex("9A7BD0"), shelfInk = Color.Hex("B8623C");

    readonly OrderSheet sheet;
    readonly Vector2 size;
    readonly RectNode body, teaser, stage, shelf, store, minus;
    readonly Image back, ware, sticker, pill, fill, box, van, teaserPicture;
    readonly Label name, price, carton, stickerText, pillText, info, onShelf, stored, coming, count, title, line;
    readonly Button plus, toShelf;                                        // the latter from goods that no shelf has room for
    OrderLine? shown;
    bool special;                                                         // cheap or dear these days

    public OrderCard(MarketDirector shop, OrderSheet sheet, RectNode list, Vector2 size) : base(shop)
    {
        (this.sheet, this.size) = (sheet, size);
        back = Rounder(UIBuild.Panel("Order", list, Color.White), 28);
        UIKit.Lift(back, rim, 3, 6, 0.16f);
        Root = back.Rect;

        body = UIBuild.Stretch(Column(Root, 4, Align.TopLeft), Edge, Edge, Edge, 8);
        name = UIBuild.Text("Name", body, "", 34, Palette.Ink, Align.Left);
        name.Bold = true;
        Sized(name.Rect, size.X - 2 * Edge, NameHigh);

        var (wide, high) = (MathF.Round(StageWide * size.X), StageHigh);
        var halves = Sized(Row(body), size.X - 2 * Edge, high);
        stage = Patch(halves, "Stage", TileCream, wide, high, 24);
        Board(stage, 0, Stand, wide);
        ware = UIBuild.Rect("Ware", stage).Add(new Image { KeepAspect = true, TakesTouches = false });
        var paper = PaperTag(stage, "", PolaroidWhite, 12, high - TagHigh - 8, wide - 24, TagHigh, PriceText);
        price = paper.Find<Label>()!;
        UIBuild.Stretch(price.Rect, 6, 6, 30, 0);
        carton = Words(paper, "Carton", "", CartonText, SoftInk, Align.Center, BottomMiddle, new(0, 3), new(wide - 32, 32));
        (sticker, stickerText) = Pill(stage, "Deal", deal, 6, 4, wide - 12, 40);
        sticker.Rect.LocalRotation = Maths.Euler(0, 0, 3);

        var room = size.X - 2 * Edge - wide - StackGap;
        var rows = Sized(Column(halves, 2, Align.TopLeft), room, high);
        (pill, pillText) = Pill(rows, "Status", Palette.Coral, 0, 0, room, BarHigh);
        Sized(pill.Rect, room, 40);
        info = Words(rows, "Info", "", 26, shelfInk, Align.TopLeft, TopLeft, default, new(room, InfoHigh));
        (info.Bold, info.Wrap, info.LineSpacing) = (true, Wrap.Normal, -16);
        toShelf = info.Node.Add(new Button { Target = info, Clicked = LeadToShelf });

        shelf = Room(rows, room, Sign);
        Picture(shelf, Catalog.Icon("shelf"), Sign / 2, Sign / 2, Sign);
        Lay(UIKit.Bar(shelf, Palette.Mint, out fill), Sign + 8, (Sign - BarHigh) / 2, room - Sign - 8, BarHigh);
        Vector2 onBar = new(Sign + 8 + BarEnd, -(Sign - BarHigh) / 2), barRoom = new(room - Sign - 8 - 2 * BarEnd, BarHigh);
        onShelf = Words(shelf, "OnShelf", "", Word, Palette.Ink, Align.Center, TopLeft, onBar, barRoom);
        store = Room(rows, room, Sign);
        (box, stored) = Counted("box", 0);
        (van, coming) = Counted("truck", room / 2);

        Room(rows);
        var steps = Sized(Row(rows, 0, Align.Right), room, StepHigh);
        minus = UIBuild.Quiet(Act(steps, "Minus", "<b>–</b>", Palette.Disabled, Step, StepHigh, () => Take(-1), 56)).Rect;
        count = Line(steps, "", 42, null, Align.Center);
        count.Bold = true;
        Sized(count.Rect, room - 2 * Step, StepHigh);
        plus = Act(steps, "Plus", "+", Palette.Mint, Step, StepHigh, () => Take(1), 56);

        teaser = UIBuild.Stretch(UIBuild.Rect("Teaser", Root));
        teaser.Add(new Button { Target = teaser.Add(new Image { Color = Clear }), Clicked = OpenTeaser });
        teaserPicture = Picture("Icon", teaser, null, new(0, 0.5f), new(84, 6), 128);
        title = Caption(teaser, "", 32, new(166, -22), new(size.X - 186, 120), UIKit.Deep(Palette.Lilac));
        line = Caption(teaser, "", 28, new(166, 104 - size.Y), new(size.X - 186, 70));

        (Image, Label) Counted(string icon, float x) =>
            (Picture(store, Catalog.Icon(icon), x + Sign / 2, Sign / 2, Sign),
                Words(store, icon, "", 38, Palette.Ink, Align.Left, TopLeft, new(x + Sign + 8, 0), new(room / 2 - Sign - 8, Sign)));
    }

    public RectNode Root { get; }
    public Label Count => count;

    float StageHigh => size.Y - 8 - NameHigh - 4 - Edge;
    float Stand => StageHigh - TagHigh - 12;                  // the board's upper edge on the stage

    public void Show(OrderLine next)
    {
        if (shown != next) Release();
        (shown, next.Card) = (next, this);
        body.Active = next.Product != null;
        teaser.Active = next.Teaser != null;
        if (next.Teaser != null) ShowTeaser(next.Teaser);
        if (next.Product is not { } product) return;

        if (!next.MissingKnown) (next.MissingUnit, next.MissingKnown) = (sheet.Space.MissingUnit(product), true);
        (ware.Sprite, ware.Alpha) = (product.Icon, product.Icon.Alive ? 1 : 0);
        TextFit.Set(name, product.DisplayName, 34, 20, 34);
        var cheap = Shop.Prices.Deals.Contains(product);
        var theme = Shop.Prices.InTheme(product);
        special = cheap || theme || Shop.Prices.Dear.Contains(product);
        if (special) Stick(cheap, theme, product);
        Refresh();
    }

    /// Why it is special this week: an offer, the week's theme with the price crossed out, or dear.
    void Stick(bool cheap, bool theme, ProductDefinition product)
    {
        if (cheap) Say(deal, Palette.Cream, Tr.Get("%25 İNDİRİM"));
        else if (theme) Say(PolaroidWhite, SoftInk, $"<s>{Money.Format(product.BoxCost)}</s>");
        else Say(Palette.Coral, Palette.Cream, Tr.Uppered(Tr.Get("Pahalı")));

        void Say(Color paper, Color ink, string words)
        {
            (sticker.Color, stickerText.Color) = (paper, ink);
            TextFit.Set(stickerText, words, 28, 15, 28);
        }
    }

    public void Release()
    {
        if (shown?.Card == this) shown.Card = null;
        shown = null;
    }

    /// What the shop has, and what lies in the cart.
    public void Refresh()
    {
        if (shown is not { Product: { } product } now) return;
        var boxes = Shop.Ordering.Cart.Of(product);
        var snap = Shop.Stock.Of(product);
        var missing = WishFor(product) != null ? null                      // it waits behind the counter, not on a shelf
            : now.MissingUnit ?? (snap.Room < 1 && sheet.Space.Taken(now) ? sheet.Space.UnitFor(product) : null);
        back.Color = Ground(boxes, missing);
        count.Text = Number(boxes);
        count.Node.Active = minus.Active = boxes > 0;
        UIBuild.SetColour(plus, boxes >= Cart.MostOfOne || missing != null && boxes < 1 ? Palette.Disabled : Palette.Mint);

        Rewrite(price, Money.Format(Shop.Prices.BoxCost(product)), PriceText);
        Rewrite(carton, Tr.F("{0} adet", product.BoxSize), CartonText);
        sticker.Node.Active = special && missing == null;                    // nobody is tempted to what has no shelf
        var (tall, top) = (Stand - (sticker.Node.Active ? 30 : 4), Stand + 7);
        Lay(ware.Rect, (StageWide * size.X - tall) / 2, top - tall, tall, tall);

        ShowStock(product, snap, missing, full: now.MissingUnit == null);
    }

    static Color Ground(int boxes, string? missing)
    {
        if (boxes > 0) return DoneMint;
        return missing == null ? Color.White : noShelf;
    }

    /// `full`: the shop has what keeps it, without a free place.
    void ShowStock(ProductDefinition product, in StockSnap snap, string? missing, bool full)
    {
        var status = Shop.Stock.TagsOpen ? snap.Status : StockStatus.None;
        var word = WishFor(product) ?? StockWords.NameOf(status);
        pill.Node.Active = missing == null && word.Length > 0;
        pill.Color = status == StockStatus.None ? wishTint : StockWords.ColourOf(status);
        pillText.Color = UIBuild.OnBand(pill.Color);
        if (pill.Node.Active) Rewrite(pillText, word, 26);

        var leads = missing != null && !Shop.Guided && MarketGoals.UnitToBuy(product, Catalog, Shop.Progress) != null;
        toShelf.Enabled = info.TakesTouches = leads;
        info.Node.Active = missing != null;
        store.Active = missing == null || snap.Units + snap.Van > 0;
        if (missing != null)
        {
            var what = full ? OrderSheet.NoRoom(missing) : OrderSheet.NoShelf(missing);
            Sized(info.Rect, shelf.SizeDelta.X, store.Active ? InfoHigh : InfoHigh + Sign);
            Rewrite(info, leads ? what + "\u00A0\u00A0›" : what, 26);
        }
        shelf.Active = missing == null;
        Rewrite(onShelf, snap.Room < 1 ? Tr.Get("Rafta yok") : $"<b>{snap.Shelf}</b>/{snap.Room}", Word);
        var share = snap.Shelf / (float)Math.Max(1, snap.Room);
        fill.Color = StockWords.BarColour(status, share);
        UIKit.SetBar(fill, share);
        (stored.Text, box.Alpha, stored.Color) = (Number(snap.Units), snap.Units > 0 ? 1 : 0.4f, snap.Units > 0 ? Palette.Ink : Faded);
        (coming.Text, van.Node.Active) = (snap.Van > 0 ? Number(snap.Van) : "", snap.Van > 0);
    }

    /// A neighbour asked for so many more than lie ready in a bag.
    string? WishFor(ProductDefinition product)
    {
        foreach (var regular in Shop.Regulars.All)
        {
            var (wish, units, _) = Shop.Regulars.RequestOf(regular);
            if (wish != product) continue;
            var lacking = units - Shop.Regulars.Of(regular)!.requestKept;
            if (lacking > 0) return $"{regular.Name} · {lacking}";
        }
        return null;
    }

    void ShowTeaser(License license)
    {
        var progress = Shop.Progress;
        back.Color = teaserTint;
        var picture = Shop.Licensing.Card.LicensePicture(license);
        string heading, way;
        var ink = buyInk;
        if (Shop.State.OwnsLicense(license))
        {
            picture = progress.UpdateIn(license) is [{ Icon.Alive: true } fresh, ..] ? fresh.Icon : picture;
            heading = Tr.F("{0} lisansına yeni ürünler geldi", license.Name);
            way = Tr.F("Güncelle · {0}", Money.Whole(progress.UpdatePrice(license)));
        }
        else
        {
            heading = Tr.F("Lisansla açılır: {0}", license.Name);
            var blocker = progress.Blocker(license);
            if (blocker != null) ink = Palette.Ink;
            way = blocker ?? Tr.F("Al · {0}", Money.Whole(progress.Price(license)));
        }
        (teaserPicture.Sprite, teaserPicture.Node.Active, line.Color) = (picture, picture.Alive, ink);
        TextFit.Set(title, heading, 32, 22, 32);
        TextFit.Set(line, way + "\u00A0\u00A0›", 28, 19, 28);
    }

    void Take(int by)
    {
        if (shown?.Product is { } product) sheet.Take(product, by);
    }

    void OpenTeaser()
    {
        if (shown?.Teaser is not { } license) return;
        Voice?.Click();
        Shop.Licensing.Card.ShowFromOrders(license);
    }

    /// To the unit that the product waits for, in the tray of units.
    void LeadToShelf()
    {
        if (MarketGoals.UnitToBuy(shown?.Product, Catalog, Shop.Progress) is not { } unit) return;
        Voice?.Click();
        Hud.CloseModal();
        Shop.NextGoal.LeadTo(unit);
    }

    static void Rewrite(Label label, string text, float size)
    {
        if (label.Text != text) TextFit.Set(label, text, size, 15, size);
    }
}
