/*
 * Builds one product's card from a single snapshot of its stock: picture and status on one side,
 * facts and buttons on the other. The figures are read once, so the card shows the stock as it was
 * on opening. Which of the two buttons gets the coral colour and is made the main one depends on
 * whether there is anything to carry to the shelf.
 */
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
        var status = ShownStatus(snap);
        // The extra 108 units of height make room for the truck line, which is added further down
        // on the same condition.
        var card = Hud.CardAt(Hud.OpenDim(), Middle, default, new(1180, snap.OnOrder > 0 ? 712 : 604));
        if (back == null) Hud.Close(card);
        else UIBuild.Anchor(UIKit.CloseButton(card, back).Rect, Vector2.One, new(34), new(100));

        var halves = UIBuild.Stretch(Row(card, 34), 36, 40, 40, 36);
        var stage = Patch(halves, "Stage", NotePaper, 330, 0, 40);
        Rays(stage, default, 330, Color.White.With(0.8f));
        Picture("Icon", stage, product.Icon, Middle, new(0, 8), 350);
        if (status != StockStatus.None)
        {
            var (pill, word) = Pill(stage, "Status", Palette.Coral, 0, 0, 0, 0);
            UIBuild.Anchor(pill.Rect, BottomMiddle, new(0, 14), new(220, 48));
            ShowStatus(pill, word, status, 30, 18);
        }

        var told = Sized(Column(halves, 10), 0, 0);
        var name = Line(told, product.DisplayName, 52);
        name.Bold = true;
        Sized(name.Rect, 0, 66);
        Sized(Line(told, Tr.F("Yeri: {0}", Shop.ShelfView.HomeOf(product)), 30, Faded).Rect, 0, 42);
        Fact(told, Catalog.Icon("shelf"), StockWords.OnShelves(snap, status));
        Fact(told, Catalog.Icon("box"), StockWords.InStore(snap));
        if (snap.OnOrder > 0) Fact(told, Catalog.Icon("truck"), $"<color=#4FA87E>{Tr.F("Yolda {0} koli", snap.OnOrder)}</color>");
        Space(told);

        var ways = Sized(Row(told, 20, Align.Right), 0, 112);
        // This takes the snapshot's own status, not the shown one, so the choice of buttons stays
        // right while ShownStatus answers None.
        var missing = StockCount.IsMissing(snap.Status);
        var orders = Shop.Ordering.Orderable(product) && (missing || snap.Cartons < 1);
        // A missing, orderable product with 0 cartons puts ordering first; with 3 cartons ordering
        // is still offered, but the shelf button leads.
        var first = orders && missing && snap.Cartons < 1;                // there is nothing to carry to the shelf
        var (toOrder, toShelf) = first ? (Palette.Coral, Palette.Cream) : (Palette.Cream, Palette.Coral);
        var order = orders
            ? Act(ways, "OrderMore", Tr.Get("Sipariş ver"), toOrder, 355, 112, () => Shop.Ordering.Sheet.ShowFor(product), 42)
            : null;
        // A unit answered here changes just the label; the click goes to GoToShelf either way.
        var way = storeroom.UnitFor(product) is { } unit ? MarketGoals.ToBuy(unit) : Tr.Get("Rafa git");
        var go = Act(ways, "GoToShelf", way, toShelf, 355, 112, () => storeroom.GoToShelf(product), 42);
        // `first` implies `orders`, so `order` can't be null where it is picked.
        Main(first ? order! : go);
    }
}
