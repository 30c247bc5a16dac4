namespace Pennyway;

// The sweets beside the queue: some shoppers take one more thing at the till.
partial class Sales
{
    const float ChanceForCare = 0.02f;                                    // for each point of the clerk's care above 1

    static readonly string[] oneMore =
    [
        "Bir de {0} alayım!", "Aa, {0}! Dayanamadım.", "{0} tam gözümün önünde, haksızlık bu!", "Bir {0} da yolluk!", "Evdekilere söyleme ama {0} alıyorum!",
        "{0} listede yoktu. Artık var!",
    ];

    /// <summary>The chance that a shopper takes one more thing at the till.</summary>
    public float Tempting { get; set; } = 0.3f;

    public (ProductDefinition? Product, Node? Item) ImpulseBuy(Checkout at)
    {
        if (Dice.Free.Value() > Tempting + CareImpulse(at)) return default;
        foreach (var unit in Grid.Units)
            foreach (var section in unit.Sections)
            {
                if (unit.Kind.Storage != StorageKind.Candy || section is not { Product: { } product, Count: > 0 }) continue;
                if (section.Take() is not { } item) continue;
                if (at.Serving.Alive) People.Say(at.Serving, Shop.Sayings.Shared(oneMore, product), 1.8f);
                return (product, item);
            }
        return default;
    }

    // A cashier who cares knows what to recommend.
    float CareImpulse(Checkout at)
    {
        if (at == Shop.MainTill && Shop.Tills.Auto || Shop.Hiring.Crew?.CashierAt(at) is not { } cashier) return 0;
        return (cashier.Data.care - 1) * ChanceForCare;
    }
}
