/*
 * Builds the skin shop's popup in code: a card with a grid of four columns and one sample tile in
 * it. The sample holds the parts for all states of a tile at once, and ShopItemView shows or hides
 * them later. Create hands it over as ItemTemplate, which ShopPopup switches off and copies for
 * each skin.
 */
namespace Tarn;

partial class ShopPopup
{
    const float FootHeight = 62;                                  // canvas units: the line under a look's picture

    public static ShopPopup Create(Node parent)
    {
        var card = PopupCard.Create("ShopPopup", parent, 1180, "shop.title");
        var grid = ScreenKit.Box("Grid", card.Panel);
        grid.Add(new GridLayout { Cell = new(255, 290), Columns = 4, Spacing = new(20), Align = Align.Top });

        var back = ScreenKit.Panel("Item", grid, Color.White, touches: true);
        var item = back.Node;
        var icon = ScreenKit.Icon(item, ScreenIcons.Shirt, Color.White, 150).Pin(new(0.5f, 1), new(0, -28), new(150));
        var equipped = ScreenKit.Icon(item, ScreenIcons.Check, ScreenKit.Mint, 52, "Equipped").Pin(new(1), new(-14), new(52));
        var (price, cost) = Line(item, "Price", ScreenIcons.Coin, ScreenKit.Sun);
        var (advert, watched) = Line(item, "Ads", ScreenIcons.Film, ScreenKit.Sky);
        var (shut, _) = Line(item, "Locked", ScreenIcons.Lock, Palette.Quiet);
        var owned = FootBox(item, "Owned");
        var worn = ScreenKit.Text("Label", owned, 34, Palette.Ink).Fill();
        // Untinted, because ShopItemView sets the colour of this same background to mark the worn
        // skin.
        var button = item.Add(new Button { Target = back, Tinted = false, Interactable = true });
        item.Add(new ButtonFeedback());
        var view = item.Add(new ShopItemView
        {
            Button = button, Background = back, Icon = icon, EquippedMark = equipped.Node,
            PriceGroup = price, PriceIcon = price.Find<Image>(), PriceLabel = cost,
            AdGroup = advert, AdLabel = watched, LockedGroup = shut, OwnedGroup = owned, OwnedLabel = worn,
        });
        return card.WithClose().Finish(new ShopPopup { Grid = grid, ItemTemplate = view });
    }

    static (Node, Label) Line(Node item, string name, string icon, Color color)
    {
        var line = FootBox(item, name);
        // The lock's line gets no text, so its icon is pushed in towards the middle.
        ScreenKit.Icon(line, icon, color, 44).Pin(new(0, 0.5f), new(name == "Locked" ? 78 : 10, 0), new(44));
        return (line, ScreenKit.Text("Label", line, 36, Palette.Ink).Fill(60, 6));
    }

    /// <summary>
    /// The top inset is 290 - 62 - 18 = 210, which leaves a strip 62 high, 18 above the tile's
    /// lower edge. 290 repeats the grid's cell height, so change both together.
    /// </summary>
    static RectNode FootBox(Node item, string name) => ScreenKit.Box(name, item).Fill(16, 16, 18, 290 - FootHeight - 18);
}
