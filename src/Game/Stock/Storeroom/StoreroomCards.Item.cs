using static Pennyway.CardKit;

namespace Pennyway;

/// One product's stock at a glance: what there is, where it belongs, and the way to its shelf or to more of it.
partial class StoreroomCards
{
    /// `back`: where its cross leads; without it the card just closes.
    public void ShowGood(ProductDefinition? product, Action? back = null)
    {
        if (product == null) return;
        var card = Hud.CardAt(Hud.OpenDim(), Middle, default, new(1040, 560));
        if (back == null) Hud.Close(card);
        else UIBuild.Anchor((UIKit.Kit != null ? UIKit.CloseButton(card, back) : UIBuild.Button("Close", card, "X", StampRed, 50, back)).Rect, Vector2.One, new(34), new(100));
        Picture("Icon", card, product.Icon, TopLeft, new(150, -160), 220);
        Line("Name", product.DisplayName, 52, Palette.Ink, -34, new(640, 72)).Bold = true;

        var snap = Shop.Stock.Of(product);
        var status = ShownStatus(snap);
        if (status != StockStatus.None) ShowStatus(OrderSheet.Tagged(card, "Status", Palette.Coral, TopLeft, new(60, -276), new(180, 48), out var pill), pill, status, 30, 18);
        float y = -122;
        foreach (var text in (ReadOnlySpan<string>)[OrderSheet.ShelfPart(snap, status), DepotPart(snap), snap.van > 0 ? $"<color=#4FA87E>{Tr.F("Yolda {0} kutu", snap.van)}</color>" : ""])
        {
            if (text.Length == 0) continue;
            Line("Line", text, 38, Palette.Ink, y, new(700, 54));
            y -= 58;
        }
        Line("Home", Tr.F("Yeri: {0}", Shop.Stocking.HomeOf(product)), 30, Faded, y - 4, new(700, 46));

        UIBuild.Anchor(UIBuild.Button("GoToShelf", card, Tr.Get("Rafa git"), Palette.Coral, 44, () => storeroom.GoToShelf(product)).Rect, new(1, 0), new(-40, 36), new(400, 120));
        if (!Shop.Ordering.Orderable(product) || !StockKeeping.IsMissing(snap.status) && snap.cartons > 0) return;
        UIBuild.Anchor(UIBuild.Button("OrderMore", card, Tr.Get("Sipariş ver"), Palette.Mustard, 40, () => Shop.Ordering.Sheet.ShowFor(product)).Rect, new(1, 0), new(-460, 36), new(360, 120));

        Label Line(string name, string text, float size, Color colour, float top, Vector2 box)
        {
            var label = UIBuild.Text(name, card, text, size, colour, Align.Left);
            UIBuild.Anchor(label.Rect, TopLeft, new(290, top), box);
            return label;
        }
    }
}
