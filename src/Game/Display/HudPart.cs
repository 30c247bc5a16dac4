using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>Something that the display shows for a feature: a card, a pill, a layer. What it drew is its own.</summary>
public abstract class HudPart(ShopDirector shop)
{
    protected ShopDirector Shop => shop;
    protected ShopHud Hud => shop.Hud;
    protected ShopCatalog Catalog => shop.Hud.Catalog;
    protected ShopSounds? Voice => shop.Sounds.IfAlive;

    /// <summary>One of several tabs, which clicks when it is picked.</summary>
    protected Button Tab(Node? row, string name, string text, Action pick)
    {
        var tab = UIKit.Tab(row, text, on: false, () =>
        {
            Voice?.Click();
            pick();
        });
        tab.Node.Name = name;
        return tab;
    }

    /// <summary>A field in which the player writes a name: white paper in a sunk frame, which says when no letter has room any more.
    /// It has the keys as soon as its card is open. A stack gives it its place.</summary>
    protected TextField NameField(Node stack, int limit, string placeholder, string text)
    {
        var box = UIBuild.Panel("Field", stack, Color.White);
        UIKit.Skin(box, "slot");
        box.Color = UIKit.SlotTint;
        UIBuild.Stretch(Rounder(UIBuild.Panel("Paper", box.Node, Color.White, raycast: false), 22).Rect, 8, 8, 8, 8);
        Written("Placeholder", Faded);
        Written("Text", Palette.Ink);
        var field = box.Node.Add(new TextField
        {
            Limit = limit,
            Placeholder = placeholder,
            Text = text,
            Allows = static (_, letter) => !SignCard.UnwantedLetters.Contains(letter),
            Full = Full,
        });
        field.Select();
        return field;

        void Written(string name, Color ink) => UIBuild.Stretch(UIBuild.Text(name, box.Node, "", 52, ink).Rect, 30, 30, 10, 10);

        void Full()
        {
            Hud.Toast(Tr.F("Buraya {0} harf sığar", limit));
            Voice?.Error();
            box.Rect.StopTweens(finish: true);
            box.Rect.Shake(new(12, 0, 0), 0.35f, 18, 0).Real().With(box.Rect);
        }
    }

    protected TextField NameField(Node stack, float height, int limit, string placeholder, string text)
    {
        var field = NameField(stack, limit, placeholder, text);
        UIBuild.Anchor(field.Rect, TopLeft, default, new(880, height));
        Filling(field.Rect, height);
        return field;
    }

    /// <summary>Makes a button grey while the player can't pay what it costs.</summary>
    protected Button Priced(Button buy, int price)
    {
        buy.Node.Add(FigureWatch.Purse(shop, () => UIBuild.SetColor(buy, ColorOf(price))));
        return buy;
    }

    Color ColorOf(int price) => shop.Purse.CanAfford(price) ? Palette.Coral : Palette.Disabled;

    /// <summary>Makes the first of a card's offers that can be paid for the loud one, unless something else there is.</summary>
    protected void LightAffordable(Node card, List<(Button Buy, int Cost)> offers, bool quiet = false)
    {
        card.Add(FigureWatch.Purse(shop, () =>
        {
            var loud = quiet;
            foreach (var (buy, cost) in offers)
            {
                UIBuild.SetColor(buy, loud && shop.Purse.CanAfford(cost) ? Palette.Cream : ColorOf(cost));
                loud |= shop.Purse.CanAfford(cost);
            }
        }));
        if (!quiet && offers.Find(offer => shop.Purse.CanAfford(offer.Cost)) is ({ } first, _)) Beckon(first);
    }
}
