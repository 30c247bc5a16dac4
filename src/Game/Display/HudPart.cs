namespace Pennyway;

/// Something that the display shows for a feature: a card, a pill, a layer. What it drew is its own.
public abstract class HudPart(MarketDirector shop)
{
    protected MarketDirector Shop => shop;
    protected MarketHud Hud => shop.Hud;
    protected MarketCatalog Catalog => shop.Hud.Catalog;
    protected MarketSounds? Voice => shop.Sounds.IfAlive;

    /// One of several tabs; it clicks.
    protected Button Tab(Node? row, string name, string text, Action pick)
    {
        var tab = UIKit.Tab(row, text, false, () =>
        {
            Voice?.Click();
            pick();
        });
        tab.Node.Name = name;
        return tab;
    }

    /// A button that is grey while the player can't pay what it costs.
    protected Button Priced(Button buy, int price)
    {
        buy.Node.Add(new PurseWatch(shop, () => UIBuild.SetColour(buy, ColourOf(price))));
        return buy;
    }

    Color ColourOf(int price) => shop.Purse.CanAfford(price) ? Palette.Coral : Palette.Disabled;

    /// Of a card's offers the first that can be paid for is the loud one, unless something else there is.
    protected void Priced(Node card, List<(Button Buy, int Cost)> offers, bool quiet = false)
    {
        card.Add(new PurseWatch(shop, () =>
        {
            var loud = quiet;
            foreach (var (buy, cost) in offers)
            {
                UIBuild.SetColour(buy, loud && shop.Purse.CanAfford(cost) ? Palette.Cream : ColourOf(cost));
                loud |= shop.Purse.CanAfford(cost);
            }
        }));
        if (!quiet && offers.Find(offer => shop.Purse.CanAfford(offer.Cost)) is ({ } first, _)) CardKit.Beckon(first);
    }
}
