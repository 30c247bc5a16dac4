namespace Pennyway;

// For developers: tells when an item is counted twice, or is where nothing can be.
partial class StockCount
{
    public override IEnumerable<Finding> Check()
    {
        foreach (var unit in Grid.Units)
            foreach (var section in unit.Sections)
            {
                var (goods, place) = (section.Product?.Id ?? "nothing", unit.Node.Position);
                if (section.Product == null && section.Owned > 0)
                    yield return new($"{section.Owned} items without a product in {unit.Kind.Id}", place);
                if (section.Incoming < 0) yield return new($"{section.Incoming} {goods} on their way into {unit.Kind.Id}", place);
                if (section.Product is not { } product) continue;
                if (!unit.Kind.Keeps(product)) yield return new($"{goods} in {unit.Kind.Id}, which doesn't keep it", place);
                if (section.Count <= section.Capacity) continue;
                yield return new($"{section.Count} {goods} in {unit.Kind.Id}, which holds {section.Capacity}", place);
            }

        HashSet<BoxSave> counted = [];
        IEnumerable<BoxSave> cartons = State.HeldCarton is { } held ? State.Pile.Append(held) : State.Pile;
        foreach (var carton in cartons)
        {
            if (!counted.Add(carton)) yield return $"a carton of {carton.product} is counted twice";
            if (Catalog.Product(carton.product) is not { } product) yield return $"a carton of {carton.product}, which nobody knows";
            else if (carton.units < 1 || carton.units > Math.Max(1, product.BoxSize))
                yield return $"{carton.units} {carton.product} in a carton for {product.BoxSize}";
        }
    }
}
