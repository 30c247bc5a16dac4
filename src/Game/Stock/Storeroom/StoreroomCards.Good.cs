using static Pennyway.CardKit;

namespace Pennyway;

// One product's stock at a glance: what there is, where it belongs, and the way to its shelf or to more of it.
partial class StoreroomCards
{
    /// <summary>Shows a product's card. `back`: where its cross leads; without it the card just closes.</summary>
    public void ShowGood(ProductDefinition? product, Action? back = null)
    {
        if (product == null) return;
        var snap = Shop.Stock.Of(product);
        var dim = Hud.OpenDim();
        var card = Hud.CardAt(dim, Middle, default, new(1180, snap.OnOrder > 0 ? 712 : 604));
        if (back == null) Hud.AddCross(card);
        else UIBuild.Anchor(UIKit.CloseButton(card, back).Rect, Vector2.One, new(34), new(100));

        var halves = UIBuild.Stretch(Row(card, 34), 36, 40, 40, 36);
        var stage = Patch(halves, "Stage", NotePaper, 330, 0, 40);
        Rays(stage, default, 330, Color.White.With(0.8f));
        Picture("Icon", stage, product.Icon, Middle, new(0, 8), 350);
        var (pill, word) = Pill(stage, "Status", Palette.Coral, 0, 0, 0, 0);
        UIBuild.Anchor(pill.Rect, BottomMiddle, new(0, 14), new(220, 48));

        var told = Filling(Column(halves, 10));
        var name = Line(told, product.DisplayName, 52);
        name.Bold = true;
        Filling(name.Rect, 66);
        Filling(Line(told, Tr.F("Yeri: {0}", Shop.ShelfView.HomeOf(product)), 30, Faded).Rect, 42);
        var (onShelves, stored) = (Fact(told, Catalog.Icon("shelf"), ""), Fact(told, Catalog.Icon("box"), ""));
        var coming = snap.OnOrder > 0 ? Fact(told, Catalog.Icon("truck"), "") : null;
        Space(told);

        var ways = Filling(Row(told, 20, Align.Right), 112);
        var (orders, first) = Orders(product, snap);
        var (toOrder, toShelf) = first ? (Palette.Coral, Palette.Cream) : (Palette.Cream, Palette.Coral);
        var order = orders
            ? Act(ways, "OrderMore", Tr.Get("Ismarla"), toOrder, 355, 112, () => Shop.Ordering.Sheet.ShowFor([product]), 42)
            : null;
        var noPlace = Shop.ShelfPlaces.WhyNone(product);
        var way = Shop.ShelfPlaces.MissingFor(product) is { } unit ? ShopGoals.ToBuy(unit) : Tr.Get("Rafa git");
        var go = Act(ways, "GoToShelf", way, toShelf, 355, 112, () => storeroom.GoToShelf(product), 42);
        WrapText(go.Node.Find<Label>()!, 28, 42, -20);                    // long names of units
        Main(first ? order! : go);
        card.Add(FigureWatch.Stock(Shop, Tell));

        // Shoppers and staff go on while the card is open.
        void Tell()
        {
            if (Hud.OpenCard != dim) return;                              // it is closing
            var now = Shop.Stock.Of(product);
            if (now.OnOrder > 0 != snap.OnOrder > 0 || Orders(product, now) != (orders, first) || Shop.ShelfPlaces.WhyNone(product) != noPlace)
            {
                ShowGood(product, back);
                return;
            }
            var status = ShownStatus(now);
            ShowStatus(pill, word, status, 30, 18);
            onShelves.Text = noPlace ?? StockWords.OnShelves(now, status);
            stored.Text = StockWords.InStore(now);
            coming?.Text = $"<color=#4FA87E>{Tr.F("Yolda {0} koli", now.OnOrder)}</color>";
        }
    }

    // Whether more can be ordered from a product's card, and whether that comes first: there is nothing to carry to the shelf.
    (bool Offered, bool First) Orders(ProductDefinition product, in StockSnap snap)
    {
        var missing = StockCount.IsMissing(snap.Status);
        var offered = Shop.Ordering.Orderable(product) && (missing || snap.Boxes < 1);
        return (offered, offered && missing && snap.Boxes < 1);
    }
}
