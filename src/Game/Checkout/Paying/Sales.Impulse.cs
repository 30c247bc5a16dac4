namespace Pennyway;

// The sweets beside the queue: some shoppers take one more thing at the till.
partial class Sales
{
    const float ChanceForCare = 0.02f;                                    // for each point of the clerk's care above 1
    const int MostCare = 5;

    static readonly string[] oneMore =
    [
        "Bir de {0} alayım!", "Aa, {0}! Dayanamadım.", "{0} tam gözümün önünde, haksızlık bu!", "Yol için {0}, tamam mı?", "Evdekilere söyleme ama {0} alıyorum!",
        "Listede yoktu ama {0} alacağım.",
    ];

    /// <summary>The chance that a shopper takes one more thing at the till.</summary>
    public float Tempting { get; set; } = 0.3f;

    public (ProductDefinition? Product, Node? Item) ImpulseBuy(Checkout at)
    {
        if (Dice.Free.Value() > Tempting + CareImpulse(at)) return default;
        var stands = Grid.Units.Where(static unit => unit.Kind.Storage == StorageKind.Candy);
        Section[] sweets =
            [.. stands.SelectMany(static unit => unit.Sections).Where(static section => section is { Product: not null, Count: > 0 })];
        if (sweets.Length == 0) return default;
        var section = sweets[Dice.Free.Range(0, sweets.Length)];
        if (section.Product is not { } product || section.Take() is not { } item) return default;
        if (at.Serving.Alive) People.Say(at.Serving, Shop.Sayings.Shared(oneMore, product), 1.8f);
        return (product, item);
    }

    // A cashier who cares knows what to recommend.
    float CareImpulse(Checkout at)
    {
        if (at == Shop.MainTill && Shop.Tills.Auto || Shop.Hiring.Crew?.CashierAt(at) is not { } cashier) return 0;
        return (Math.Clamp(cashier.Data.care, 1, MostCare) - 1) * ChanceForCare;
    }
}
