/*
 * Builds the coin shop's nodes in code: a card with a vertical list, and in it one row with coin
 * pile, amount, note and button. That row is no offer itself: CoinShopPopup hides it and copies it
 * for the rows it shows.
 */
namespace Tarn;

partial class CoinShopPopup
{
    public static CoinShopPopup Create(Node parent)
    {
        var card = PopupCard.Create("CoinShopPopup", parent, 980, "coinshop.title");
        var list = ScreenKit.Box("List", card.Panel);
        ScreenKit.Stack(list, vertical: true, default, 18);
        var row = ScreenKit.Panel("Pack", list, Color.White).Tall(190).Node;
        var pile = ScreenKit.Box("Pile", row).Pin(new(0, 0.5f), new(34, 0), new(130));
        ScreenKit.Icon(pile, ScreenIcons.Coin, ScreenKit.Sun, 84, "Back").Rect.Anchored = new(-18, 14);
        ScreenKit.Icon(pile, ScreenIcons.Coin, ScreenKit.Sun, 100, "Front").Rect.Anchored = new(14, -10);
        // Left without words here; BindFree writes the amount into each copy.
        var amount = ScreenKit.Text("Amount", row, 58, Palette.Ink, Align.Left).Fill(200, 400, 70, 20);
        amount.Bold = true;
        var note = ScreenKit.Text("Note", row, 32, Palette.Quiet, Align.Left).Fill(200, 400, 22, 120);
        var button = ScreenKit.Button("Button", row, ScreenKit.Mint, null, 42);
        button.Rect.Pin(new(1, 0.5f), new(-30, 0), new(350, 108));
        var advert = ScreenKit.Icon(button.Node, ScreenIcons.Film, Color.White, 50, "Ad").Pin(new(0, 0.5f), new(24, 0), new(50));
        // The button brings its own label; the wide left margin leaves room for the film icon.
        var text = button.Node.Find<Label>()!.Fill(84, 22, 6, 6);
        // The pile is a single heap, so BindFree keeps it on. No ribbon is given, which the view
        // allows.
        var pack = row.Add(new CoinPackView
        {
            Pile = [pile], Picture = pile, AmountLabel = amount, NoteLabel = note,
            Button = button, ButtonLabel = text, AdIcon = advert.Node,
        });
        return card.WithClose().Finish(new CoinShopPopup { List = list, PackTemplate = pack });
    }
}
