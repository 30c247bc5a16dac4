/*
 * Builds the modal card that offers one storey, with texts on the left half and buttons on the
 * right. Show asks storeys.Missing what stands in the way: null brings the buy button, any text
 * brings a lock row in its place. Promise then sets sample goods along the card's upper edge.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The offer of the next storey: what it will sell, what it costs, and what is still missing.</summary>
public sealed class FloorOfferCard(Storeys storeys) : HudPart(storeys.Shop)
{
    const int GoodsPromised = 4;

    public void Show(int floor)
    {
        var (name, _, price, _) = ShopFloors.All[floor];
        var missing = storeys.Missing(floor);
        // Below the storey's level the price joins the missing text: for storey 1, which needs
        // level 14, a player at level 12 sees both. From level 14 on, the missing text stands
        // alone.
        var grows = Shop.Progress.Level < ShopFloors.AllKeys[floor].Level;      // there is time to save for it
        if (missing != null && grows) missing += " · " + Money.Whole(price);
        var card = Hud.CardAt(Hud.OpenDim(LightDim, Hud.Roam), new(0.5f, 0), new(0, 30), new(1180, 380));
        var halves = UIBuild.Stretch(Row(card, 40), 44, 40, 36, 26);
        var told = Filling(Column(halves, 10, Align.TopLeft));
        var title = Line(told, ShopFloors.Heading(floor, name), 54);
        Filling(title.Rect, 74);
        var about = Line(told, ShopFloors.About[floor], 38, SoftInk, Align.TopLeft);
        Filling(about.Rect);
        var ways = Sized(Column(halves, 16, Align.Bottom), 400, 0);
        Act(ways, "Close", Tr.Get("Aşağı in"), Palette.Cream, 400, 92, () =>
        {
            Hud.CloseModal();
            storeys.GoDown();
        }, 38);
        if (missing != null)
        {
            var need = Filling(Row(told, 14), 64);
            Picture(need, Catalog.Icon("lock"), 60);
            var lacks = Line(need, missing, 36, WeakInk);
            lacks.Bold = true;
            Filling(lacks.Rect, 64);
        }
        else Main(Priced(Act(ways, "Buy", Tr.F("Aç · {0}", Money.Whole(price)), Palette.Coral, 400, 124, () =>
        {
            // The card stays open when Buy returns false.
            if (storeys.Buy(floor)) Hud.CloseModal();
        }, 46), price));
        Promise(card, floor);
    }

    // Goods of the storey, on plates that stand on the card's upper edge.
    void Promise(RectNode card, int floor)
    {
        var i = 0;
        foreach (var product in Catalog.Products.Where(product => ShopFloors.Of(product) == floor).Take(GoodsPromised))
        {
            // Plates run 104 units apart from -386 (-386, -282, -178, -74), counted from the
            // card's upper right corner, and their heights alternate between -2 and 8. Fewer
            // matching products simply leave fewer plates.
            var at = new Vector2(-386 + i * 104, i % 2 == 0 ? -2 : 8);
            Picture("Rim", card, Catalog.Disc, Vector2.One, at, 124).Color = UIKit.CreamRim;
            Picture("Plate", card, Catalog.Disc, Vector2.One, at, 112).Color = PolaroidWhite;
            Picture("Promise", card, product.Icon, Vector2.One, at, 88);
            i++;
        }
    }
}
