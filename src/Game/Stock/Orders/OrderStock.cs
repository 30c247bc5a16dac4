using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>A good's stock on an order's card: on its shelves, in the storeroom and on its way; or which shelf it lacks.</summary>
sealed class OrderStock : HudPart
{
    const float SignSize = 50;                                            // canvas units, as all here
    const float BarHeight = 42;
    const float BarEnd = 14;                                              // its round ends hold no letters
    const float ShelfText = 30;
    const float InfoHeight = 92;
    const float SmallText = 26;

    static readonly Color wishTint = Color.Hex("9A7BD0"), shelfInk = Color.Hex("B8623C");

    readonly float wide;
    readonly RectNode shelf, store;
    readonly Image pill, fill, box, van;
    readonly Label pillText, info, onShelf, stored, coming;
    readonly Button toShelf;                                              // leads from goods that no shelf has room for to such a shelf
    ProductDefinition? shown;

    public OrderStock(ShopDirector shop, RectNode rows, float wide) : base(shop)
    {
        this.wide = wide;
        (pill, pillText) = Pill(rows, "Status", Palette.Coral, 0, 0, wide, BarHeight);
        Sized(pill.Rect, wide, 40);
        info = Words(rows, "Info", "", SmallText, shelfInk, Align.TopLeft, TopLeft, default, new(wide, InfoHeight));
        (info.Bold, info.Wrap, info.LineSpacing) = (true, Wrap.Normal, -16);
        toShelf = info.Node.Add(new Button { Target = info, Clicked = LeadToShelf });

        shelf = Space(rows, wide, SignSize);
        PictureAt(shelf, Catalog.Icon("shelf"), SignSize / 2, SignSize / 2, SignSize);
        Lay(UIKit.Bar(shelf, Palette.Mint, out fill), SignSize + 8, (SignSize - BarHeight) / 2, wide - SignSize - 8, BarHeight);
        Vector2 onBar = new(SignSize + 8 + BarEnd, -(SignSize - BarHeight) / 2), barRoom = new(wide - SignSize - 8 - 2 * BarEnd, BarHeight);
        onShelf = Words(shelf, "OnShelf", "", ShelfText, Palette.Ink, Align.Center, TopLeft, onBar, barRoom);

        store = Sized(Row(rows, 4), wide, SignSize);
        (box, stored) = (Picture(store, Catalog.Icon("box"), SignSize), OneLine(store, "", ShelfText));
        (van, coming) = (Picture(store, Catalog.Icon("truck"), SignSize), OneLine(store, "", ShelfText));
    }

    /// <summary>Shows a product's stock. `missing`: what it waits for before it finds a place, in words.</summary>
    public void Show(ProductDefinition product, in StockSnap snap, string? missing)
    {
        shown = product;
        var status = Shop.Stock.TagsOpen ? snap.Status : StockStatus.None;
        shelf.Active = missing == null;
        store.Active = missing == null || snap.Stored + snap.OnOrder > 0;
        ShowStatus(WishFor(product) ?? StockWords.NameOf(status), status, told: missing == null);
        ShowMissing(product, missing);

        OrderCard.Rewrite(onShelf, snap.ShelfRoom < 1 ? Tr.Get("Rafta yok") : $"<b>{snap.OnShelf}</b>/{snap.ShelfRoom}", ShelfText);
        var share = snap.OnShelf / (float)Math.Max(1, snap.ShelfRoom);
        fill.Color = StockWords.BarColor(status, share);
        UIKit.SetBar(fill, share);
        StockWords.ShowStored(box, stored, snap.Stored);
        (coming.Text, van.Node.Active) = (snap.OnOrder > 0 ? Number(snap.OnOrder) : "", snap.OnOrder > 0);
    }

    void ShowStatus(string word, StockStatus status, bool told)
    {
        pill.Node.Active = told && word.Length > 0;
        pill.Color = status == StockStatus.None ? wishTint : StockWords.ColorOf(status);
        pillText.Color = UIBuild.OnBand(pill.Color);
        if (pill.Node.Active) OrderCard.Rewrite(pillText, word, SmallText);
    }

    void ShowMissing(ProductDefinition product, string? missing)
    {
        var leads = missing != null && !Shop.Guided && Shop.ShelfPlaces.UnitToBuy([product]) != null;
        toShelf.Enabled = info.TakesTouches = leads;
        info.Node.Active = missing != null;
        if (missing == null) return;

        Sized(info.Rect, wide, store.Active ? InfoHeight : InfoHeight + SignSize);
        OrderCard.Rewrite(info, leads ? missing + "\u00A0\u00A0›" : missing, SmallText);
    }

    /// <summary>Says that a neighbour asked for so many; null: nobody did.</summary>
    public string? WishFor(ProductDefinition product)
    {
        foreach (var regular in Shop.Regulars.All)
        {
            var (wish, count, _) = Shop.Regulars.RequestOf(regular);
            if (wish == product) return $"{regular.Name} · {count}";
        }
        return null;
    }

    // Leads to the unit that the product waits for, in the tray of units.
    void LeadToShelf()
    {
        if (shown == null || Shop.ShelfPlaces.UnitToBuy([shown]) is not { } unit) return;
        Voice?.Click();
        Shop.NextGoal.LeadTo(unit);
    }
}
