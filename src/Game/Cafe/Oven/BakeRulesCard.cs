/*
 * Builds the card on which the player hands the oven to the barista or takes it back, and the page
 * of finer rules behind it. Show draws the main switch, or, while no barista is employed, a card
 * that leads to hiring; the switch card's last action opens Details. General, About and OwnStep
 * fill that page with the stock limit, the rule for pastries without a shelf and figures from the
 * bakery's plans. No rule is stored here: bakery.Rules is read when a card is drawn and written
 * when a switch is tapped.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>What the barista bakes by herself: down to which stock, what has no shelf, and pastry by pastry.</summary>
sealed class BakeRulesCard(Bakery bakery) : RulesCard<BakeRuleSave>(bakery.Shop)
{
    protected override ProductRules<BakeRuleSave> Rules => bakery.Rules;

    IEnumerable<ProductDefinition> Pastries => Catalog.Products.Where(static product => product.Baked).Where(Shop.Progress.IsUnlocked);

    /// <summary>Shows one switch for everything, and the way to the details. `back`: what the close button leads to.</summary>
    public void Show(Action? back)
    {
        var card = Hud.OpenModal(MainSwitchSize);
        Header(card, "oven", Tr.Get("Fırın ayarları"), OvenBand);
        Hud.AddCross(card, back);
        if (Shop.Staff.Of(StaffRole.Barista) is not { } barista)
        {
            NobodyYet(card, StaffRole.Barista, Catalog.Icon("role_barista"), Pastries, Tr.Get("Barista yok: fırını sen yakarsın"),
                () => Shop.Hiring.Find(StaffRole.Barista));
            return;
        }
        var on = !Rules.Off;
        MainSwitch(card, [Shop.Hiring.PortraitOf(barista)], Pastries, Tr.Get(on ? "Fırın baristada" : "Fırın sende"),
            Tr.Get(on ? "Hamur işi eksildikçe barista pişirir" : "Fırını sen yakarsın"), on, () =>
            {
                // `on` was read when the card was drawn, so passing it to SetOff flips the rule:
                // while the barista bakes, `on` is true and Off becomes true. Show then draws the
                // card anew with the new state.
                Rules.SetOff(on);
                Voice?.Click();
                Show(back);
            }, () => Details(() => Show(back)));
    }

    void Details(Action back)
    {
        Open("oven", "Fırın ayarları", OvenBand, Pastries, "Henüz açık hamur işi yok", "Fırın işi yine baristada", 146, back);
        List(All);
    }

    protected override void General()
    {
        base.General();
        AskThreshold("Kaç tane kalınca pişsin?", BakeSettings.StepThreshold);

        var unshelved = bakery.Rules.Unshelved;
        var cell = Sized(Cell(Side, "Unshelved", touch: false).Rect, 572, 190);
        var row = UIBuild.Stretch(Row(cell, 14), 24, 20, 10, 16);
        var told = Filling(Column(row, 4, Align.Left));
        Line(told, Tr.Get("Rafı olmayanlar"), 34).Bold = true;
        Line(told, Tr.Get(Unshelved(unshelved)), 30, SoftInk);
        Switch(Space(row, 128, 70), unshelved, () => Turn(() => bakery.Rules.SetUnshelved(!unshelved)));

        Space(Side);
        Barista();
    }

    string Unshelved(bool baked)
    {
        // The texts follow BakeSettings.LimitFor for a pastry with neither a shelf nor a number of
        // its own: its limit is 0 while the switch is off, else the common threshold, which may
        // itself be 0.
        if (!baked) return "Rafı yoksa, ancak boş bölme varken bir tepsi pişer";
        return Rules.Threshold > 0
            ? "Rafı yoksa da sınıra kadar pişer; depoda birikebilir"
            : "Rafı yoksa depoda hep bir tepsisi hazır durur";
    }

    // Who bakes, and what comes next.
    void Barista()
    {
        // Details is reached from the main switch, which Show draws after it has found a barista,
        // hence the `!`.
        var barista = Shop.Staff.Of(StaffRole.Barista)!;
        Tell(Shop.Hiring.PortraitOf(barista), there: true, Tr.F("<b>{0}</b> (barista) bu kurallarla pişirir", barista.Shown), 150);
        Line(Side, bakery.Oven is { Baking: { } baking } oven ? Inside(oven, baking) : NextLine(), SmallText).Bold = true;
    }

    static string Inside(Oven oven, ProductDefinition baking) =>
        oven.Stuck ? Tr.Get("Depo dolu, tepsi fırında bekliyor") : Tr.F("Fırında: {0}", baking.DisplayName);

    string NextLine()
    {
        var next = bakery.Next(out var rest);
        return next != null ? Tr.F("Sırada: {0}", next.Product.DisplayName) : Bakery.Why(rest);
    }

    protected override (int, string?, string?) About(ProductDefinition product)
    {
        // First throws when nothing matches; Look makes a plan for each baked product, and this
        // page lists baked products.
        var plan = bakery.Pastries.First(pastry => pastry.Product == product);
        return (plan.InShop, plan.Wanted ? "oven" : null, plan.Capped ? Tr.F("en çok {0}", plan.ShelfRoom) : null);
    }

    protected override void Show(Node stack, int value, float size) => Heap(stack, value, size);

    protected override int OwnStep(int now, int way) => BakeSettings.StepThreshold(now, way);
}
