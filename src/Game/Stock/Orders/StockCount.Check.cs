/*
 * Compares the live shelf sections, then the boxes, with what their unit or product allows, and
 * yields a finding for each contradiction; it bypasses the cached snaps.
 */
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
                // This and the next test come before the product check because they apply to empty
                // sections too.
                if (section.Product == null && section.Owned > 0)
                    yield return new($"{section.Owned} items without a product in {unit.Kind.Id}", place);
                if (section.Incoming < 0) yield return new($"{section.Incoming} {goods} on their way into {unit.Kind.Id}", place);
                if (section.Product is not { } product) continue;
                if (!unit.Kind.Keeps(product)) yield return new($"{goods} in {unit.Kind.Id}, which doesn't keep it", place);
                // A section filled exactly to capacity passes: 12 of 12 is fine, 13 is reported.
                if (section.Count <= section.Capacity) continue;
                yield return new($"{section.Count} {goods} in {unit.Kind.Id}, which holds {section.Capacity}", place);
            }

        HashSet<BoxSave> counted = [];
        // Read counts the pile and the held box separately, so a held box still in the pile would
        // count double; appended here, it fails the Add below.
        IEnumerable<BoxSave> boxes = State.HeldBox is { } held ? State.Pile.Append(held) : State.Pile;
        foreach (var box in boxes)
        {
            if (!counted.Add(box)) yield return $"a box of {box.product} is counted twice";
            // CountBox silently skips unknown products, so such goods show up only here. With a
            // BoxSize of 0, one unit still passes.
            if (Catalog.Product(box.product) is not { } product) yield return $"a box of {box.product}, which nobody knows";
            else if (box.units < 1 || box.units > Math.Max(1, product.BoxSize))
                yield return $"{box.units} {box.product} in a box for {product.BoxSize}";
        }
    }
}
