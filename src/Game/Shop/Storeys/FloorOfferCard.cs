using static Pennyway.CardKit;

namespace Pennyway;

/// The offer of the next storey: what it will sell, what it costs, and what is still missing.
public sealed class FloorOfferCard(Storeys storeys) : HudPart(storeys.Shop)
{
    const int Promises = 4;

    public void Show(int floor)
    {
        var (name, _, price, _) = ShopFloors.All[floor];
        var missing = storeys.Missing(floor);
        if (missing != null && Shop.Progress.Level < ShopFloors.AllKeys[floor].Level) missing += " · " + Money.Whole(price);      // time to save for it
        var card = Hud.CardAt(Hud.OpenDim(LightDim), new(0.5f, 0), new(0, 30), new(1180, 380));
        var title = UIBuild.Text("Title", card, ShopFloors.Heading(floor, name), 52, Palette.Ink, Align.Left);
        UIBuild.Anchor(Fitted(title).Rect, TopLeft, new(44, -26), new(650, 70));
        var about = UIBuild.Text("About", card, ShopFloors.About[floor], 32, Faded, Align.TopLeft);
        Wrapped(about, 22, missing == null ? 36 : 32, 0);
        UIBuild.Anchor(about.Rect, TopLeft, new(44, -112), new(670, missing == null ? 220 : 130));

        if (missing != null)
        {
            Picture("Lock", card, Catalog.Icon("lock"), default, new(70, 76), 60);
            var need = Fitted(UIBuild.Text("Need", card, missing, 34, WeakInk, Align.Left));
            need.Bold = true;
            UIBuild.Anchor(need.Rect, default, new(110, 44), new(630, 60));
        }
        else
        {
            var buy = UIBuild.Button("Buy", card, Tr.F("Aç · {0}", Money.Whole(price)), Palette.Coral, 44, () =>
            {
                if (storeys.Buy(floor)) Hud.CloseModal();
            });
            UIBuild.Anchor(Priced(buy, price).Rect, new(1, 0), new(-40, 40), new(380, 120));
        }
        var down = UIBuild.Button("Close", card, Tr.Get("Aşağı in"), Palette.Cream, 34, () =>
        {
            Hud.CloseModal();
            storeys.Down();
        });
        UIBuild.Anchor(down.Rect, new(1, 0), new(-40, missing == null ? 176 : 100), new(380, 92));
        Promise(card, floor);
    }

    /// Goods of the storey, on plates that stand on the card's upper edge.
    void Promise(RectNode card, int floor)
    {
        var i = 0;
        foreach (var product in Catalog.Products.Where(product => ShopFloors.Of(product) == floor).Take(Promises))
        {
            var at = new Vector2(-386 + i * 104, i % 2 == 0 ? -2 : 8);
            Picture("Rim", card, Catalog.Disc, Vector2.One, at, 124).Color = UIKit.CreamRim;
            Picture("Plate", card, Catalog.Disc, Vector2.One, at, 112).Color = PolaroidWhite;
            Picture("Promise", card, product.Icon, Vector2.One, at, 88);
            i++;
        }
    }
}
