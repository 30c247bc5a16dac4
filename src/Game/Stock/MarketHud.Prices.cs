/*
 * Builds the card on which the player sets prices, with one row per product. ShowPrices picks the
 * products and lays out the rows with empty figures, then RefreshPrices fills them in. The row
 * buttons change only director.Prices and call RefreshPrices, which reads everything back from
 * there, so the labels never serve as a source of values. priceLines is the link between the two:
 * it pairs each product with the widgets that have to be rewritten.
 */
namespace Pennyway;

/// The price card: what each product costs on the shelf, how fast it sells at that, and buttons to change it.
partial class MarketHud
{
    /// <summary>
    /// Holds just the widgets whose content depends on the price; name, icon and step buttons are
    /// set once in PriceRow and need no refresh.
    /// </summary>
    sealed record PriceLine(ProductDefinition Product, Label Price, Label Percent, Label Margin, Label Mood, Label Speed, Image Chip, Button Auto);

    readonly List<PriceLine> priceLines = [];

    /// Of one unit's goods, or of everything the shop may sell.
    public void ShowPrices(Fixture? unit)
    {
        // Drops the rows of the card opened before, or RefreshPrices would go on writing to their
        // labels.
        priceLines.Clear();
        // Sections without a product fall out through OfType, and a product that fills several
        // sections gets one row.
        var products = unit.Alive ? unit.Sections.Select(section => section.Product).OfType<ProductDefinition>().Distinct().ToList() : [];
        // Without a unit, or with one whose sections are all empty, the list falls back to the
        // unlocked catalogue, narrowed to what the unit can keep if there is one.
        if (products.Count == 0) products = Catalog.Products.FindAll(product => director.Progress.IsUnlocked(product) && (!unit.Alive || unit.Definition.Keeps(product)));
        var card = OpenModal(new(1560, 900));
        var strip = Header(card, "clipboard", Tr.Get("Fiyatlar"), Palette.Mustard);
        var note = UIBuild.Text("Note", strip, Tr.Get("Oto: piyasa fiyatı +%10"), 30, OnBand(Palette.Mustard), Align.Right);
        UIBuild.Anchor(note.Rect, new(1, 0.5f), new(-130, 0), new(700, 50));
        FitBesideTitle(note, 0);
        Close(card);
        var rows = ScrollGrid(card, new(1480, 164), 1, 150, 30);
        foreach (var product in products) priceLines.Add(PriceRow(rows, product));
        RefreshPrices();
    }

    PriceLine PriceRow(Node parent, ProductDefinition product)
    {
        var row = UIBuild.Panel("Price_" + product.Id, parent, White).Node;
        Soften(row);
        var (left, down) = (new Vector2(0, 0.5f), new Vector2(0, 0));
        var icon = UIBuild.Rect("Icon", row).Add(new Image { Sprite = product.Icon, Alpha = product.Icon.Alive ? 1 : 0, KeepAspect = true, TakesTouches = false });
        UIBuild.Anchor(icon.Rect, left, new(26, 0), new(120));
        Text("Name", product.DisplayName, 38, Palette.Ink, TopLeft, new(166, -14), new(440, 50), Align.Left).Bold = true;
        var margin = Text("Margin", "", 28, Faded, down, new(166, 10), new(440, 88), Align.Left);
        (margin.Wrap, margin.LineSpacing, margin.AutoSize, margin.MinSize, margin.MaxSize) = (Wrap.Normal, -20, true, 20, 28);
        Press("Minus", "<b>–</b>", Palette.Disabled, 66, 620, -PriceBook.Step);
        var price = Text("Price", "", 52, Palette.Ink, left, new(735, 12), new(170, 76));
        price.Bold = true;
        var percent = Text("Percent", "", 28, Faded, left, new(745, -44), new(150, 38));
        Press("Plus", "+", Palette.Mint, 60, 910, PriceBook.Step);
        var chip = UIBuild.Panel("Mood", row, Palette.Sky, raycast: false);
        UIBuild.Anchor(chip.Rect, left, new(1060, 16), new(210, 62));
        UIKit.Skin(chip, "bar_fill");
        var mood = UIBuild.Text("Text", chip.Node, "", 32, Palette.Cream);
        mood.Bold = true;
        UIBuild.Stretch(mood.Rect, 8, 8, 3, 1);
        var speed = Text("Speed", "", 26, Faded, left, new(1045, -42), new(244, 38));
        var auto = UIBuild.Button("Auto", row, Tr.Get("Oto"), Palette.Mint, 38, () =>
        {
            director.Prices.SetAuto(product);
            Voice?.Click();
            RefreshPrices();
        });
        UIBuild.Anchor(auto.Rect, new(1, 0.5f), new(-30, 0), new(150, 96));
        return new(product, price, percent, margin, mood, speed, chip, auto);

        Label Text(string name, string text, float size, Color colour, Vector2 anchor, Vector2 at, Vector2 box, Align align = Align.Center)
        {
            var label = UIBuild.Text(name, row, text, size, colour, align);
            UIBuild.Anchor(label.Rect, anchor, at, box);
            return label;
        }

        void Press(string name, string text, Color colour, float size, float x, int by) =>
            UIBuild.Anchor(UIBuild.Button(name, row, text, colour, size, () => StepPrice(product, by)).Rect, left, new(x, 0), new(110, 104));
    }

    void RefreshPrices()
    {
        var book = director.Prices;
        foreach (var line in priceLines)
        {
            var product = line.Product;
            // The mood is an index worked out from the price ratio; it picks colour, name and
            // speed text alike, so those three tables must stay in the same order.
            var (price, cost, mood) = (book.Price(product), book.UnitCost(product), PriceBook.Mood(book.Ratio(product)));
            line.Price.Text = Money.Format(price);
            line.Percent.Text = Tr.F("%{0}", book.Percent(product));
            // Rounded for display only: the choice between profit and loss below compares the
            // unrounded cost, and a price equal to the cost counts as a profit of zero.
            var gain = Maths.Round(price - cost);
            // A product in both lists is shown as a deal, since Deals is asked first.
            var tag = book.Deals.Contains(product) ? Tr.Get("  ·  <color=#4FA87E><b>indirimde</b></color>") : book.Dear.Contains(product) ? Tr.Get("  ·  <color=#E86255><b>pahalı hafta</b></color>") : "";
            line.Margin.Text = Tr.F("Piyasa <b>{0}</b>  ·  Maliyet <b>{1}</b>", Money.Format(product.MarketPrice), Money.Format(Maths.Round(cost))) + "\n"
                + (price >= cost ? Tr.F("Adet kârı <color=#4FA87E><b>{0}</b></color>", Money.Signed(gain)) : Tr.F("Adet zararı <color=#E86255><b>{0}</b></color>", Money.Format(gain))) + tag;
            line.Chip.Color = PriceBook.MoodColours[mood];
            (line.Mood.Text, line.Speed.Text) = (PriceBook.MoodNames[mood], PriceBook.MoodSpeed[mood]);
            var auto = book.IsAuto(product);
            // The button can only switch auto on, so it is disabled while auto already holds.
            line.Auto.Interactable = !auto;
            UIBuild.SetLabel(line.Auto, Tr.Get(auto ? "Oto ✓" : "Oto"));
        }
    }

    void StepPrice(ProductDefinition product, int by)
    {
        var before = director.Prices.Percent(product);
        // A step that would overshoot lands on the limit itself, so the last step may be shorter
        // than PriceBook.Step.
        var percent = Math.Clamp(before + by, PriceBook.MinPercent, PriceBook.MaxPercent);
        // Already at the limit: nothing is written to the book, and the player hears the error
        // sound instead.
        if (percent == before)
        {
            Voice?.Error();
            return;
        }
        director.Prices.Set(product, percent);
        // Passes on how many steps the new price lies above the lowest: 0 at MinPercent, 1 a step
        // higher.
        Voice?.Coin((percent - PriceBook.MinPercent) / PriceBook.Step);
        RefreshPrices();
    }
}
