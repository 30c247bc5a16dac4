namespace Pennyway;

/// <summary>A product that one of the staff wants to order: how many boxes, and how many the shop can take and pay.</summary>
public struct BuyLine
{
    public ProductDefinition Product;
    public int Wanted;                                                    // boxes
    /// <summary>Boxes that are granted.</summary>
    public int Boxes;
    /// <summary>What a box costs, in cents.</summary>
    public int BoxPrice;
    /// <summary>The rank of the line: 0 is the most urgent, and bought first.</summary>
    public int Rank;
    /// <summary>Days that the stock still lasts.</summary>
    public float DaysCovered;
    /// <summary>Whether the goods are sold out and asked for, so that they may fill the storeroom.</summary>
    public bool MayFillUp;
    /// <summary>What kept the order smaller than wanted.</summary>
    public StockReason CutBy;

    /// <summary>Grants boxes in the order of the lines; answers their cost in cents.</summary>
    public static long Grant(Span<BuyLine> lines, int mostLines, int usualPlaces, int allPlaces, long money, long budget, out int boxes)
    {
        boxes = 0;
        var (cost, served) = (0L, 0);
        foreach (ref var line in lines)
        {
            (line.Boxes, line.CutBy) = (0, StockReason.None);
            if (served >= mostLines || line.Wanted < 1) continue;
            var room = Math.Max(0, (line.MayFillUp ? allPlaces : usualPlaces) - boxes);
            long count = line.Wanted;
            Cap(ref line, ref count, room, StockReason.Room);
            Cap(ref line, ref count, Math.Max(0, (budget - cost) / line.BoxPrice), StockReason.Budget);
            Cap(ref line, ref count, Math.Max(0, (money - cost) / line.BoxPrice), StockReason.Money);
            if (count < 1) continue;
            line.Boxes = (int)count;
            boxes += line.Boxes;
            cost += count * line.BoxPrice;
            served++;
        }
        return cost;

        static void Cap(ref BuyLine line, ref long count, long most, StockReason why)
        {
            if (most < count) (count, line.CutBy) = (most, why);
        }
    }
}
