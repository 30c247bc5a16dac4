namespace Pennyway;

/// <summary>A product that one of the staff wants to order: how many cartons, and how many the shop can take and pay.</summary>
public struct BuyLine
{
    public ProductDefinition Product;
    public int Wanted;                                                    // cartons
    /// <summary>Cartons that are granted.</summary>
    public int Boxes;
    /// <summary>What a carton costs, in cents.</summary>
    public int CartonPrice;
    /// <summary>The rank of the line: 0 is the most urgent, and bought first.</summary>
    public int Urgency;
    /// <summary>Days that the stock still lasts.</summary>
    public float DaysCovered;
    /// <summary>Whether the goods are sold out and asked for, so that they may fill the storeroom.</summary>
    public bool MayFillUp;
    /// <summary>What kept the order smaller than wanted.</summary>
    public StockReason Limit;

    /// <summary>Grants cartons in the order of the lines; answers their cost in cents.</summary>
    public static long Cut(Span<BuyLine> lines, int most, int free, int freeAll, long money, long budget, out int boxes)
    {
        boxes = 0;
        var (cost, served) = (0L, 0);
        foreach (ref var line in lines)
        {
            (line.Boxes, line.Limit) = (0, StockReason.None);
            if (served >= most || line.Wanted < 1) continue;
            var room = Math.Max(0, (line.MayFillUp ? freeAll : free) - boxes);
            long count = line.Wanted;
            Cap(ref line, ref count, room, StockReason.Room);
            Cap(ref line, ref count, Math.Max(0, (budget - cost) / line.CartonPrice), StockReason.Budget);
            Cap(ref line, ref count, Math.Max(0, (money - cost) / line.CartonPrice), StockReason.Money);
            if (count < 1) continue;
            line.Boxes = (int)count;
            boxes += line.Boxes;
            cost += count * line.CartonPrice;
            served++;
        }
        return cost;

        static void Cap(ref BuyLine line, ref long count, long most, StockReason why)
        {
            if (most < count) (count, line.Limit) = (most, why);
        }
    }
}
