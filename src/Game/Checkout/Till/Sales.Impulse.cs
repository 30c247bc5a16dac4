namespace Pennyway;

/// The sweets beside the queue: some shoppers take one more thing at the till.
partial class Sales
{
    const float CareChance = 0.02f;                                       // for each point of the clerk's care above 1
    const int MostCare = 5;

    /// The chance that a shopper does.
    public float Tempting { get; set; } = 0.3f;

    public (ProductDefinition? Product, Node? Item) ImpulseBuy(Checkout at)
    {
        if (Dice.Free.Value() > Tempting + CareImpulse(at)) return default;
        foreach (var unit in Grid.Units)
        {
            if (unit.Definition.Storage != StorageKind.Candy) continue;
            foreach (var section in unit.Sections)
            {
                if (section.Product is not { } product || section.Count == 0 || section.Take() is not { } item) continue;
                if (at.Serving.Alive) Customers.Say(at.Serving, Tr.F("Bir de {0} alayım!", product), 1.8f);
                return (product, item);
            }
        }
        return default;
    }

    /// A cashier who cares knows what to recommend.
    float CareImpulse(Checkout at)
    {
        if (at == Shop.MainTill && Shop.Tills.Auto || Shop.Hiring.Crew?.ClerkAt(at) is not { } cashier) return 0;
        return (Math.Clamp(cashier.Data.care, 1, MostCare) - 1) * CareChance;
    }
}
