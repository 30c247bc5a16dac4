using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>A good's stock on an order's card: on its shelves, in the storeroom and on its way; or which shelf it lacks.</summary>
sealed class OrderStock : HudPart
{
    const float Sign = 50;                                                // canvas units, as all here
    const float BarHigh = 42;
    const float BarEnd = 14;                                              // its round ends hold no letters
    const float Word = 30;
    const float InfoHigh = 92;
    const float SmallText = 26;

    static readonly Color wishTint = Color.Hex("9A7BD0"), shelfInk = Color.Hex("B8623C");

    readonly float wide;
    readonly RectNode shelf, store;
    readonly Image pill, fill, box, van;
    readonly Label pillText, info, onShelf, stored, coming;
    readonly Button toShelf;                                              // from goods that no shelf has room for
    ProductDefinition? shown;

    public OrderStock(MarketDirector shop, RectNode rows, float wide) : base(shop)
    {
        this.wide = wide;
        (pill, pillText) = Pill(rows, "Status", Palette.Coral, 0, 0, wide, BarHigh);
        Sized(pill.Rect, wide, 40);
        info = Words(rows, "Info", "", SmallText, shelfInk, Align.TopLeft, TopLeft, default, new(wide, InfoHigh));
        (info.Bold, info.Wrap, info.LineSpacing) = (true, Wrap.Normal, -16);
        toShelf = info.Node.Add(new Button { Target = info, Clicked = LeadToShelf });

        shelf = Room(rows, wide, Sign);
        Picture(shelf, Catalog.Icon("shelf"), Sign / 2, Sign / 2, Sign);
        Lay(UIKit.Bar(shelf, Palette.Mint, out fill), Sign + 8, (Sign - BarHigh) / 2, wide - Sign - 8, BarHigh);
        Vector2 onBar = new(Sign + 8 + BarEnd, -(Sign - BarHigh) / 2), barRoom = new(wide - Sign - 8 - 2 * BarEnd, BarHigh);
        onShelf = Words(shelf, "OnShelf", "", Word, Palette.Ink, Align.Center, TopLeft, onBar, barRoom);

        store = Room(rows, wide, Sign);
        (box, stored) = Counted("box", 0);
        (van, coming) = Counted("truck", wide / 2);
    }

    (Image, Label) Counted(string icon, float x) =>
        (Picture(store, Catalog.Icon(icon), x + Sign / 2, Sign / 2, Sign),
            Words(store, icon, "", 38, Palette.Ink, Align.Left, TopLeft, new(x + Sign + 8, 0), new(wide / 2 - Sign - 8, Sign)));

    /// <summary>Shows a product's stock. `missing`: what it waits for before it finds a place, in words.</summary>
    public void Show(ProductDefinition product, in StockSnap snap, string? missing)
    {
        shown = product;
        var status = Shop.Stock.TagsOpen ? snap.Status : StockStatus.None;
        shelf.Active = missing == null;
        store.Active = missing == null || snap.Units + snap.Van > 0;
        ShowStatus(WishFor(product) ?? StockWords.NameOf(status), status, told: missing == null);
        ShowMissing(product, missing);

        OrderCard.Rewrite(onShelf, snap.Room < 1 ? Tr.Get("Rafta yok") : $"<b>{snap.Shelf}</b>/{snap.Room}", Word);
        var share = snap.Shelf / (float)Math.Max(1, snap.Room);
        fill.Color = StockWords.BarColour(status, share);
        UIKit.SetBar(fill, share);
        (stored.Text, box.Alpha, stored.Color) = (Number(snap.Units), snap.Units > 0 ? 1 : 0.4f, snap.Units > 0 ? Palette.Ink : Faded);
        (coming.Text, van.Node.Active) = (snap.Van > 0 ? Number(snap.Van) : "", snap.Van > 0);
    }

    void ShowStatus(string word, StockStatus status, bool told)
    {
        pill.Node.Active = told && word.Length > 0;
        pill.Color = status == StockStatus.None ? wishTint : StockWords.ColourOf(status);
        pillText.Color = UIBuild.OnBand(pill.Color);
        if (pill.Node.Active) OrderCard.Rewrite(pillText, word, SmallText);
    }

    void ShowMissing(ProductDefinition product, string? missing)
    {
        var leads = missing != null && !Shop.Guided && MarketGoals.UnitToBuy(product, Catalog, Shop.Progress) != null;
        toShelf.Enabled = info.TakesTouches = leads;
        info.Node.Active = missing != null;
        if (missing == null) return;

        Sized(info.Rect, wide, store.Active ? InfoHigh : InfoHigh + Sign);
        OrderCard.Rewrite(info, leads ? missing + "\u00A0\u00A0›" : missing, SmallText);
    }

    /// <summary>Says that a neighbour asked for so many more than lie ready in a bag; null: nobody did.</summary>
    public string? WishFor(ProductDefinition product)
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

    // To the unit that the product waits for, in the tray of units.
    void LeadToShelf()
    {
        if (MarketGoals.UnitToBuy(shown, Catalog, Shop.Progress) is not { } unit) return;
        Voice?.Click();
        Hud.CloseModal();
        Shop.NextGoal.LeadTo(unit);
    }
}
