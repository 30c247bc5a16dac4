using static Pennyway.CardKit;

namespace Pennyway;

/// One product's stock at a glance: what there is, where it belongs, and the way to its shelf or to more of it.
partial class StoreroomCards
{
    /// `back`: where its cross leads; without it the card just closes.
    public void ShowGood(ProductDefinition? product, Action? back = null)
    {
        if (product == null) return;
        var snap = Shop.Stock.Of(product);
        var status = ShownStatus(snap);
        var high = snap.van > 0 ? 700 : 592;
        var card = Hud.CardAt(Hud.OpenDim(), Middle, default, new(1180, high));
        if (back == null) Hud.Close(card);
        else UIBuild.Anchor((UIKit.Kit != null ? UIKit.CloseButton(card, back) : UIBuild.Button("Close", card, "X", StampRed, 50, back)).Rect, Vector2.One, new(34), new(100));

        var stage = Patch(card, "Stage", NotePaper, 36, 36, 330, high - 102, 40);
        Rays(stage, default, 330, Color.White.With(0.8f));
        Picture("Icon", stage, product.Icon, Middle, new(0, 8), 350);
        if (status != StockStatus.None) ShowStatus(OrderSheet.Tagged(stage, "Status", Palette.Coral, BottomMiddle, new(0, 14), new(220, 48), out var pill), pill, status, 30, 18);

        Fitted(Say(card, product.DisplayName, 52, 400, 30, 660, 70)).Bold = true;
        Fitted(Say(card, Tr.F("Yeri: {0}", Shop.ShelfView.HomeOf(product)), 30, 400, 98, 720, 44, Faded));
        float y = 156;
        Row("shelf", OrderSheet.ShelfPart(snap, status));
        Row("box", DepotPart(snap));
        if (snap.van > 0) Row("truck", $"<color=#4FA87E>{Tr.F("Yolda {0} koli", snap.van)}</color>");

        UIBuild.Anchor(UIBuild.Button("GoToShelf", card, Tr.Get("Rafa git"), Palette.Coral, 44, () => storeroom.GoToShelf(product)).Rect, new(1, 0), new(-26, 36), new(355, 112));
        if (!Shop.Ordering.Orderable(product) || !StockCount.IsMissing(snap.status) && snap.cartons > 0) return;
        UIBuild.Anchor(UIBuild.Button("OrderMore", card, Tr.Get("Sipariş ver"), Palette.Mustard, 40, () => Shop.Ordering.Sheet.ShowFor(product)).Rect, new(1, 0), new(-401, 36), new(355, 112));

        void Row(string icon, string text)
        {
            var row = Tile(card, "Row", 400, y, 730, 98);
            Picture(row, Catalog.Icon(icon), 60, 45, 68);
            Fitted(Say(row, text, 38, 112, 14, 596, 62));
            y += 108;
        }
    }
}
