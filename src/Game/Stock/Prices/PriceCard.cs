using static Pennyway.CardKit;

namespace Pennyway;

/// "Fiyatlar": what each product sells for, as a share of its market price.
public sealed partial class PriceCard(MarketDirector shop) : HudPart(shop)
{
    const string Gain = "<color=#4FA87E><b>", Loss = "<color=#E86255><b>", EndTint = "</b></color>";

    const int FewestRows = 2, MostRows = 5;                               // that the card makes room for; more scroll
    const float RowHigh = 140;

    readonly List<Line> lines = [];

    sealed record Line(ProductDefinition Product, Label Price, Label Margin, Label Mood, Button Auto);

    /// The products of one unit, or of the whole shop.
    public void Show(Fixture? unit)
    {
        lines.Clear();
        var products = PricedIn(unit);
        var face = Hud.OpenModal(new(1560, 950 - RowHigh * (MostRows - Math.Clamp(products.Count, FewestRows, MostRows))));
        var strip = Header(face, "clipboard", Tr.Get("Fiyatlar"), Palette.Mustard);
        var note = UIBuild.Text("Note", strip, Tr.Get("Oto: piyasa fiyatı +%10"), 30, OnBand(Palette.Mustard), Align.Right);
        UIBuild.Anchor(note.Rect, new(1, 0.5f), new(-130, 0), new(700, 50));
        FitBesideTitle(note, 0);
        Hud.Close(face);
        var list = ScrollGrid(face, new(1480, RowHigh), 1, 150, 30);
        foreach (var product in products) lines.Add(Row(list, product));
        Refresh();
    }

    List<ProductDefinition> PricedIn(Fixture? unit)
    {
        List<ProductDefinition> shown = [];
        if (unit.Alive) foreach (var section in unit.Sections) if (section.Product is { } product && !shown.Contains(product)) shown.Add(product);
        return shown.Count > 0 ? shown : Catalog.Products.FindAll(product => Shop.Progress.IsUnlocked(product) && (!unit.Alive || unit.Definition.Keeps(product)));
    }

    Line Row(RectNode parent, ProductDefinition product)
    {
        var row = Cell(parent, "Price_" + product.Id).Node;
        Picture("Icon", row, product.Icon, new(0, 0.5f), new(86, 0), 120);
        Place(Written("Name", product.DisplayName, 38, Palette.Ink, Align.Left).Rect, new(0, 1), new(166, -18), new(440, 50));
        var margin = Written("Margin", "", 28, Faded, Align.Left);
        (margin.AutoSize, margin.MinSize, margin.MaxSize, margin.Wrap, margin.LineSpacing) = (true, 20, 28, Wrap.Normal, -20);
        Place(margin.Rect, default, new(166, 14), new(436, 56));
        Pressed("Minus", "–", Palette.Sky, 60, 620, () => StepPrice(product, -PriceBook.Step));
        var price = Written("Price", "", 64, Palette.Ink, Align.Center);
        Place(price.Rect, LeftMiddle, new(745, 0), new(150, 76));
        (price.AutoSize, price.MinSize, price.MaxSize) = (true, 36, 64);
        Pressed("Plus", "+", Palette.Mint, 60, 905, () => StepPrice(product, PriceBook.Step));

        var mood = Fitted(Written("Mood", "", 34, Palette.Ink, Align.Center), 20);
        Place(mood.Rect, LeftMiddle, new(1040, 0), new(232, 60));
        mood.Bold = true;
        var auto = UIBuild.Button("Auto", row, Tr.Get("Oto"), Palette.Mint, 34, () =>
        {
            Shop.Prices.SetAuto(product);
            Voice?.Click();
            Refresh();
        });
        Place(auto.Rect, new(1, 0.5f), new(-30, 0), new(150, 96));
        return new(product, price, margin, mood, auto);

        Label Written(string name, string text, float size, Color colour, Align align) => UIBuild.Text(name, row, text, size, colour, align);
        Button Pressed(string name, string sign, Color colour, float size, float x, Action press)
        {
            var button = UIBuild.Button(name, row, sign, colour, size, press);
            Place(button.Rect, LeftMiddle, new(x, 0), new(110, 100));
            return button;
        }

        static void Place(RectNode rect, Vector2 anchor, Vector2 at, Vector2 size) => UIBuild.Anchor(rect, anchor, at, size);
    }

    void Refresh()
    {
        var book = Shop.Prices;
        foreach (var line in lines)
        {
            var product = line.Product;
            int price = book.Price(product), mood = PriceBook.Mood(book.Ratio(product));
            var cost = book.UnitCost(product);
            line.Price.Text = Money.Format(price);
            line.Margin.Text = Profit(price - cost) + WeekTag(book, product);
            line.Mood.Text = PriceBook.MoodSpeed[mood];
            line.Mood.Color = UIBuild.Darker(PriceBook.MoodColours[mood]);
            line.Auto.Interactable = !book.IsAuto(product);
            UIBuild.SetLabel(line.Auto, Tr.Get(book.IsAuto(product) ? "Oto ✓" : "Oto"));
        }
    }

    static string Profit(float each) => each >= 0 ? Tr.F("Adet kârı " + Gain + "{0}" + EndTint, Money.Signed(Maths.Round(each)))
        : Tr.F("Adet zararı " + Loss + "{0}" + EndTint, Money.Format(Maths.Round(each)));

    static string WeekTag(PriceBook book, ProductDefinition product) =>
        book.Deals.Contains(product) ? Tr.Get("  ·  " + Gain + "indirimde" + EndTint) : book.Dear.Contains(product) ? Tr.Get("  ·  " + Loss + "pahalı hafta" + EndTint) : "";

    void StepPrice(ProductDefinition product, int by)
    {
        var now = Shop.Prices.Percent(product);
        var next = Math.Clamp(now + by, PriceBook.MinPercent, PriceBook.MaxPercent);
        if (next == now)
        {
            Voice?.Error();
            return;
        }
        Shop.Prices.Set(product, next);
        Voice?.Coin((next - PriceBook.MinPercent) / PriceBook.Step);
        Refresh();
    }
}
