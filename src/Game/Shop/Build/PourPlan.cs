namespace Pennyway;

/// <summary>What happens to a unit's goods when they go back to the storeroom:
/// open cartons first, then new ones while there is room.</summary>
public sealed class PourPlan
{
    public readonly IReadOnlyList<(ProductDefinition? Product, int Count)> Goods;
    /// <summary>How many goods find no room, for each compartment.</summary>
    public readonly int[] Remaining;
    public int Poured { get; private set; }
    public int Kept { get; private set; }

    /// <summary>Plans where goods go, in a storeroom that still takes so many cartons.</summary>
    public PourPlan(IReadOnlyList<(ProductDefinition? Product, int Count)> goods, IReadOnlyList<BoxSave> pile, int freeCartons)
    {
        (Goods, Remaining) = (goods, new int[goods.Count]);
        var open = new Dictionary<ProductDefinition, int>();              // free space in cartons that have been started
        for (var i = 0; i < goods.Count; i++)
        {
            var (product, count) = goods[i];
            if (product == null || count < 1) continue;
            var size = Math.Max(product.BoxSize, 1);
            if (!open.TryGetValue(product, out var space))
                foreach (var box in pile) if (box.product == product.Id) space += Math.Max(0, size - box.units);

            var left = count - Math.Min(count, space);
            space -= count - left;
            var cartons = Math.Min(freeCartons, (left + size - 1) / size);
            freeCartons -= cartons;
            var packed = Math.Min(left, cartons * size);
            open[product] = space + cartons * size - packed;
            Remaining[i] = left - packed;
            Poured += count - Remaining[i];
            Kept += Remaining[i];
        }
    }
}
