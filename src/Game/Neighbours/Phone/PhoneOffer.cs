namespace Pennyway;

/// <summary>What a caller may wish for: a few things that stand on the shelves, never the last one of them.</summary>
public static class PhoneOffer
{
    const int MostGoods = 9;                                              // in an order
    const int MostOfOne = 3;
    const int FewestKinds = 3;                                            // of goods on the shelves: with fewer nobody orders
    const int FewestLines = 2;
    const int LongListsFrom = 12;                                         // level

    public readonly record struct Goods(ProductDefinition Product, int OnShelves, int InStoreroom);

    /// <summary>What a neighbour orders. Empty: too little stands there.
    /// What the storeroom can't refill comes last, and less of it.</summary>
    public static List<PhoneOrderLine> Lines(IReadOnlyList<Goods> goods, int level, Dice dice)
    {
        List<PhoneOrderLine> plenty = [], scarce = [], lines = [];
        foreach (var (product, onShelves, inStoreroom) in goods)
        {
            int want = Math.Min(dice.Range(1, MostOfOne + 1), onShelves - 1);
            if (want < 1) continue;
            if (inStoreroom >= want) plenty.Add(new() { product = product.Id, want = want });
            else scarce.Add(new() { product = product.Id, want = Math.Min(want, Math.Max(1, onShelves / 2)) });
        }
        if (plenty.Count + scarce.Count < FewestKinds) return lines;
        dice.Shuffle(plenty);
        dice.Shuffle(scarce);
        int most = dice.Range(3, level < LongListsFrom ? 5 : 6);
        int count = 0;
        foreach (var line in plenty.Concat(scarce))
        {
            if (lines.Count == most || count >= MostGoods) break;
            line.want = Math.Min(line.want, MostGoods - count);
            count += line.want;
            lines.Add(line);
        }
        return lines.Count < FewestLines ? [] : lines;
    }

    /// <summary>The tip for an order, in cents; half of it for one that was sent short.</summary>
    public static int Tip(int goods, int percent, bool partial)
    {
        var share = partial ? percent / 2 : percent;
        return Tips.SmallStep * (int)MathF.Round((long)goods * share / (100f * Tips.SmallStep), MidpointRounding.ToEven);
    }
}
