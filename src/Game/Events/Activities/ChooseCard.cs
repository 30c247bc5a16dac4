/*
 * Shows a modal card with products and hands the chosen ones to a callback. Show picks the layout
 * by count: below 2 it builds a slate where a tap is the answer, otherwise a shelf beside a corner
 * that previews the choice until it is confirmed. Both layouts send taps to Pick and end in
 * Finish. The list of chosen products is the shared state: Hang and Arrange draw from it, so both
 * must run again after it changes.
 */
using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>Goods to choose from. One of a few is written on a slate;
/// several of many go from their boards to the place where they will stand.</summary>
sealed class ChooseCard(ShopDirector shop) : HudPart(shop)
{
    const float CornerWidth = 420;                                        // canvas units
    const float CornerHeight = 470;                                       // canvas units
    const float PictureSize = 128;                                        // canvas units for each product

    static readonly Color slate = Color.Hex("44605A");
    static readonly Color chalk = new(1, 0.98f, 0.92f, 0.9f);
    static readonly Color wall = Color.Hex("DDEFE8");
    static readonly Color picked = Color.Hex("FFD3C4");

    readonly List<ProductDefinition> chosen = [];                         // the oldest first
    GoodsShelf? shelf;
    RectNode? corner;
    Button? confirm;
    Action<List<ProductDefinition>> done = null!;
    /// <summary>
    /// How many may be chosen; Pick also tells the two layouts apart by it.
    /// </summary>
    int most;
    string ok = "";

    public void Show(string icon, string title, Color color, List<ProductDefinition> options, int count, string hint, string ok,
        Action<List<ProductDefinition>> done)
    {
        (most, this.done, this.ok) = (count, done, ok);
        // The card is kept and shown again, so the last choice must go before Corner draws from
        // the list.
        chosen.Clear();
        var card = Hud.OpenModal(new(count < 2 ? 1500 : 1760, count < 2 ? 660 : 960));
        Header(card, icon, title, color);
        Hud.AddCross(card);
        if (count < 2) Slate(card, options, hint);
        else Corner(card, options, hint);
    }

    // One of a few -----------------------------------------------------------------------------------------------------

    void Slate(RectNode card, List<ProductDefinition> options, string hint)
    {
        const float plateSize = 220;
        var body = Body(Column(card, 20));
        var board = Filling(Patch(body, "Slate", slate, 0, 0, 26));
        UIKit.Lift(board.Get<Image>(), CounterWood, 10, 8, 0.2f);
        var row = UIBuild.Stretch(Row(board), 14, 14, 14, 14);
        foreach (var product in options)
        {
            var place = Filling(Column(row, 4, Align.Center));
            place.Name = "Pick_" + product.Id;
            place.Add(new Image { Color = Clear });
            place.Add(new Button { Tinted = false, Clicked = () => Pick(product) });
            place.Add(new PressBounce());
            var seal = Seal(Space(place, plateSize, plateSize), chalk, Color.White, plateSize / 2, plateSize / 2, plateSize);
            Picture("Piece", seal, product.Icon, Middle, default, 0.8f * plateSize);
            Line(place, product.DisplayName, 46, chalk, Align.Center).Bold = true;
            Line(place, Money.Format(Shop.Prices.Price(product)), 40, Palette.Mustard, Align.Center).Bold = true;
        }
        Line(body, hint, 34, SoftInk, Align.Center);
    }

    // Several of many --------------------------------------------------------------------------------------------------

    void Corner(RectNode card, List<ProductDefinition> options, string hint)
    {
        var side = Lay(Column(card, 20), 36, 146, CornerWidth, 768);
        corner = Patch(side, "RoomCorner", wall, CornerWidth, CornerHeight, 30);
        PictureAt(corner, Catalog.Icon("decor_string_lights"), CornerWidth / 2, 74, 190);
        Filling(Line(side, hint, 32, SoftInk, Align.Center).Rect);
        // Made without a label, since Arrange writes it along with the count. Finish needs at
        // least one product but not the full number.
        confirm = Act(side, "Confirm", "", Palette.Coral, CornerWidth, 122, () => { if (chosen.Count > 0) Finish(); }, 44);
        shelf = new(card, 146, 40, 496, 6, 189, 44, options, Hang, Pick);
        shelf.Reset();
        shelf.ChooseNone();
        // Needs the corner and the button, so it comes after both are made.
        Arrange();
    }

    /// <summary>
    /// Dresses one place of the shelf with its price tag. The colour is read from the list at this
    /// moment, so a changed choice shows only after a refill.
    /// </summary>
    void Hang(RectNode place, ProductDefinition product)
    {
        var color = chosen.Contains(product) ? picked : PolaroidWhite;
        shelf!.Tag(place, Money.Format(Shop.Prices.Price(product)), color);
    }

    // What was chosen stands in the corner.
    void Arrange()
    {
        const float boardAt = 380;
        // The whole stand is built anew each time; on the first call there is none to remove.
        corner!.Child("Stand")?.DestroyNow();
        var place = Lay(UIBuild.Rect("Stand", corner), 0, 0, CornerWidth, CornerHeight);
        Board(place, 14, boardAt, CornerWidth - 28);
        for (var i = 0; i < most; i++)
        {
            // Centres the row whatever its length: with 3 places x is 80, 210 and 340, with 2 it
            // is 145 and 275.
            var x = CornerWidth / 2 + (i - (most - 1) / 2f) * (PictureSize + 2);
            if (i < chosen.Count)
            {
                // As everything is rebuilt, only the last in the list pops in visibly; the others
                // take 0.01 seconds and seem to have stayed.
                var newest = i == chosen.Count - 1;
                Juice.PopIn(PictureAt(place, chosen[i].Icon, x, boardAt - PictureSize / 2 + 4, PictureSize).Node, newest ? 0.3f : 0.01f);
            }
            else PatchAt(place, "Free", Color.White.With(0.6f), x - 48, boardAt - 100, 96, 96, 48);
        }
        confirm!.Enabled = chosen.Count > 0;
        UIBuild.SetColor(confirm, chosen.Count > 0 ? Palette.Coral : Palette.Disabled);
        // With two of three chosen the label ends in 2/3.
        UIBuild.SetLabel(confirm, $"{ok} · {Number(chosen.Count)}/{Number(most)}");
    }

    /// <summary>
    /// Answers a tap on a product: the only choice ends the card, while one of several is switched
    /// on or off.
    /// </summary>
    void Pick(ProductDefinition product)
    {
        if (most < 2)
        {
            chosen.Add(product);
            Finish();
            return;
        }
        Voice?.Click();
        // Remove gives false for a product that was not chosen yet; one that was is thereby taken
        // back.
        if (!chosen.Remove(product))
        {
            // A full corner gives up its oldest: with A, B, C chosen out of 3, a tap on D leaves
            // B, C, D.
            if (chosen.Count == most) chosen.RemoveAt(0);
            chosen.Add(product);
        }
        if (chosen.Contains(product)) shelf!.Choose(product);
        else shelf!.ChooseNone();
        // Has to follow the change of the list, because Hang colours the tags by it.
        shelf.RefillAll();
        Arrange();
    }

    void Finish()
    {
        // Closed before the callback runs, so whatever that shows does not meet this card. The
        // callback gets a copy, which the next Show cannot empty.
        Hud.CloseModal(quiet: true);
        done([.. chosen]);
    }
}
