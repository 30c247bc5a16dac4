using static Pennyway.CardKit;
using static Pennyway.PaperKit;
using static Pennyway.ListKit;

namespace Pennyway;

/// Goods to choose from. One of a few is written on a slate; several of many go from their boards to the place where they will stand.
sealed class ChooseCard(MarketDirector shop) : HudPart(shop)
{
    const float CornerWide = 420, Spot = 128;

    static readonly Color slate = Color.Hex("44605A"), chalk = new(1, 0.98f, 0.92f, 0.9f), wall = Color.Hex("DDEFE8"), picked = Color.Hex("FFD3C4");

    readonly List<ProductDefinition> chosen = [];                         // the oldest first
    GoodsShelf? shelf;
    RectNode? corner;
    Button? confirm;
    Action<List<ProductDefinition>> done = null!;
    int most;
    string ok = "";

    public void Show(string icon, string title, Color colour, List<ProductDefinition> options, int count, string hint, string ok, Action<List<ProductDefinition>> done)
    {
        (most, this.done, this.ok) = (count, done, ok);
        chosen.Clear();
        var card = Hud.OpenModal(new(count < 2 ? 1500 : 1760, count < 2 ? 660 : 960));
        Header(card, icon, title, colour);
        Hud.Close(card);
        if (count < 2) Slate(card, options, hint);
        else Corner(card, options, hint);
    }

    // One of a few -----------------------------------------------------------------------------------------------------

    void Slate(RectNode card, List<ProductDefinition> options, string hint)
    {
        var board = Patch(card, "Slate", slate, 50, 152, 1400, 390, 26);
        UIKit.Lift(board.Get<Image>(), CounterWood, 10, 8, 0.2f);
        float wide = 1400f / Math.Max(options.Count, 1);
        for (var i = 0; i < options.Count; i++)
        {
            var product = options[i];
            var place = Lay(UIBuild.Rect("Pick_" + product.Id, board), i * wide + 14, 12, wide - 28, 366);
            place.Add(new Image { Color = Clear });
            place.Add(new Button { Tinted = false, Clicked = () => Pick(product) });
            place.Add(new PressBounce());
            Seal(place, chalk, Color.White, place.SizeDelta.X / 2, 122, 214);          // a plate
            Picture(place, product.Icon, place.SizeDelta.X / 2, 116, 172);
            Fitted(Say(place, product.DisplayName, 42, 10, 242, place.SizeDelta.X - 20, 58, chalk, Align.Center)).Bold = true;
            Say(place, Money.Format(Shop.Prices.Price(product)), PlainText, 10, 300, place.SizeDelta.X - 20, 50, Palette.Mustard, Align.Center).Bold = true;
        }
        Say(card, hint, SmallText, 60, 566, 1380, 60, Faded, Align.Center);
    }

    // Several of many --------------------------------------------------------------------------------------------------

    void Corner(RectNode card, List<ProductDefinition> options, string hint)
    {
        corner = Patch(card, "RoomCorner", wall, 36, 146, CornerWide, 470, 30);
        Picture(corner, Catalog.Icon("decor_string_lights"), CornerWide / 2, 74, 190);
        Say(card, hint, SmallText, 42, 634, CornerWide - 12, 130, SoftInk, Align.Center);
        confirm = Act(card, "Confirm", "", Palette.Coral, 46, 786, CornerWide - 20, 116, () => { if (chosen.Count > 0) Finish(); }, 40);
        shelf = new(card, 146, 40, 496, 6, 189, 44, options, Hang, Pick);
        shelf.Reset();
        shelf.ChooseNone();
        Arrange();
    }

    void Hang(RectNode place, ProductDefinition product) => shelf!.Tag(place, Money.Format(Shop.Prices.Price(product)), chosen.Contains(product) ? picked : PolaroidWhite);

    /// What was chosen stands in the corner.
    void Arrange()
    {
        const float stand = 380;
        corner!.Child("Stand")?.DestroyNow();
        var place = Lay(UIBuild.Rect("Stand", corner), 0, 0, CornerWide, 470);
        Board(place, 14, stand, CornerWide - 28);
        for (var i = 0; i < most; i++)
        {
            var x = CornerWide / 2 + (i - (most - 1) / 2f) * (Spot + 2);
            if (i < chosen.Count) Juice.PopIn(Picture(place, chosen[i].Icon, x, stand - Spot / 2 + 4, Spot).Node, i == chosen.Count - 1 ? 0.3f : 0.01f);
            else Patch(place, "Free", Color.White.With(0.6f), x - 48, stand - 100, 96, 96, 48);
        }
        confirm!.Enabled = chosen.Count > 0;
        UIBuild.SetColour(confirm, chosen.Count > 0 ? Palette.Coral : Palette.Disabled);
        UIBuild.SetLabel(confirm, $"{ok} · {Number(chosen.Count)}/{Number(most)}");
    }

    void Pick(ProductDefinition product)
    {
        if (most < 2)
        {
            chosen.Add(product);
            Finish();
            return;
        }
        Voice?.Click();
        if (!chosen.Remove(product))
        {
            if (chosen.Count == most) chosen.RemoveAt(0);
            chosen.Add(product);
        }
        if (chosen.Contains(product)) shelf!.Choose(product);
        else shelf!.ChooseNone();
        shelf.RefillAll();
        Arrange();
    }

    void Finish()
    {
        Hud.CloseModal(quiet: true);
        done([.. chosen]);
    }
}
