namespace Pennyway;

/// <summary>What happens to a unit's goods when they go back to the storeroom:
/// open boxes first, then new ones while there is room.</summary>
public sealed class PourPlan
{
    public readonly IReadOnlyList<(ProductDefinition? Product, int Count)> Goods;
    /// <summary>How many goods find no room, for each compartment.</summary>
    public readonly int[] Remaining;
    public int Poured { get; private set; }
    public int Kept { get; private set; }

    /// <summary>Plans where goods go, in a storeroom that still takes so many boxes.</summary>
    public PourPlan(IReadOnlyList<(ProductDefinition? Product, int Count)> goods, IReadOnlyList<BoxSave> pile, int freeBoxes)
    {
        (Goods, Remaining) = (goods, new int[goods.Count]);
        var open = new Dictionary<ProductDefinition, int>();              // free space in boxes that have been started
        for (var i = 0; i < goods.Count; i++)
        {
            var (product, count) = goods[i];
            if (product == null || count < 1) continue;
            var size = Math.Max(product.BoxSize, 1);
            if (!open.TryGetValue(product, out var space))
                foreach (var box in pile) if (box.product == product.Id) space += Math.Max(0, size - box.units);

            var left = count - Math.Min(count, space);
            space -= count - left;
            var boxes = Math.Min(freeBoxes, (left + size - 1) / size);
            freeBoxes -= boxes;
            var packed = Math.Min(left, boxes * size);
            open[product] = space + boxes * size - packed;
            Remaining[i] = left - packed;
            Poured += count - Remaining[i];
            Kept += Remaining[i];
        }
    }
}
