using static Pennyway.CardKit;

namespace Pennyway;

/// A card of goods to choose one or a few from.
sealed class ChooseCard(MarketDirector shop) : HudPart(shop)
{
    static readonly Vector2 cell = new(440, 156), large = new(440, 340);

    readonly List<ProductDefinition> chosen = [];                         // the oldest first
    readonly Dictionary<ProductDefinition, RectNode> ticks = [];
    Button? confirm;
    Action<List<ProductDefinition>> done = null!;
    int most;
    string ok = "";

    public void Show(string icon, string title, Color colour, List<ProductDefinition> options, int count, string hint, string ok, Action<List<ProductDefinition>> done)
    {
        (most, this.done, this.ok, confirm) = (count, done, ok, null);
        chosen.Clear();
        ticks.Clear();
        var few = options.Count <= 3;
        var card = Hud.OpenModal(new(1500, few ? 610 : 920));
        Header(card, icon, title, colour);
        Hud.Close(card);
        var grid = ScrollGrid(card, few ? large : cell, 3, 160, count > 1 ? 200 : 100);
        foreach (var product in options) Tile(grid, product, few);
        var words = Words(card, "Hint", hint, SmallText, Faded, count > 1 ? Align.Left : Align.Center, count > 1 ? default : new(0.5f, 0), count > 1 ? new(60, 40) : new(0, 26), new(count > 1 ? 860 : 1300, count > 1 ? 112 : 60));
        Wrapped(words, 20, count > 1 ? PlainText : SmallText, -12);
        if (count < 2) return;
        confirm = UIBuild.Button("Confirm", card, "", Palette.Coral, 40, () =>
        {
            if (chosen.Count == 0) return;
            Finish();
        });
        UIBuild.Anchor(confirm.Rect, new(1, 0), new(-60, 40), new(400, 112));
        Count();
    }

    /// On the button, how many are chosen.
    void Count()
    {
        confirm!.Enabled = chosen.Count > 0;
        UIBuild.SetColour(confirm, chosen.Count > 0 ? Palette.Coral : Palette.Disabled);
        UIBuild.SetLabel(confirm, $"{ok} · {Number(chosen.Count)}/{Number(most)}");
    }

    void Tile(RectNode grid, ProductDefinition product, bool tall)
    {
        var size = tall ? large : cell;
        var tile = CardKit.Tile(grid, "Pick_" + product.Id, 0, 0, size.X, size.Y, touch: true);
        var price = Money.Format(Shop.Prices.Price(product));
        if (tall)
        {
            Patch(tile, "Halo", Halo, size.X / 2 - 95, 20, 190, 190, 95);
            Picture(tile, product.Icon, size.X / 2, 115, 176);
            Fitted(Say(tile, product.DisplayName, 38, 20, 218, size.X - 40, 56, align: Align.Center)).Bold = true;
            Say(tile, price, SmallText, 20, 274, size.X - 40, 40, Faded, Align.Center);
        }
        else
        {
            Picture(tile, product.Icon, 78, cell.Y / 2 - 4, 122);
            Fitted(Say(tile, product.DisplayName, 32, 152, 28, 272, 52));
            Say(tile, price, 26, 152, 82, 200, 40, Faded);
        }
        tile.Add(new Button { Clicked = () => Pick(product) });
        var tick = ticks[product] = UIBuild.Rect("Tick", tile);
        Lay(tick, size.X - 66, 8, 58, 58);
        Tick(tick, 29, 29, 52);
        tick.Active = false;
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
        if (chosen.Remove(product)) ticks[product].Active = false;
        else
        {
            if (chosen.Count == most)
            {
                ticks[chosen[0]].Active = false;
                chosen.RemoveAt(0);
            }
            chosen.Add(product);
            ticks[product].Active = true;
            Juice.PopIn(ticks[product], 0.2f);
        }
        Count();
    }

    void Finish()
    {
        Hud.CloseModal(quiet: true);
        done([.. chosen]);
    }
}
