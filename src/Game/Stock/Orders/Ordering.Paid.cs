namespace Pennyway;

// What the shop's goods cost it, on average. So much comes back for those that find no room: nobody earns by ordering and pouring out.
partial class Ordering
{
    KeptSection<PaidSave> Paid => field ??= new(Shop.Saves, "market_paid", "[Trade] What goods had cost could not be read (today's price counts, and nothing is written)");

    PaidRow? PaidRowOf(ProductDefinition product) => Paid.Data.goods.Find(row => row?.product == product.Id);

    /// <summary>What the shop paid for a good, in cents, at most the usual price.</summary>
    public float PaidFor(ProductDefinition product)
    {
        var boxSize = Math.Max(1, product.BoxSize);
        var usual = product.BoxCost / (float)boxSize;
        return Math.Min(usual, PaidRowOf(product) is { cents: > 0 } row ? row.cents : BoxPrice(product) / (float)boxSize);
    }

    /// <summary>Books boxes that somebody has paid for: they are on their way.</summary>
    public void Book(ProductDefinition product, int boxes, int cents)
    {
        RememberPaid(product, boxes, cents);
        Shop.Orders.Add(product, boxes, cents);
    }

    void RememberPaid(ProductDefinition product, int boxes, int cents)
    {
        var (had, come) = (Had(product), boxes * product.BoxSize);
        var each = (had * PaidFor(product) + cents) / (had + come);
        if (PaidRowOf(product) is { } row) row.cents = each;
        else Paid.Data.goods.Add(new() { product = product.Id, cents = each });
        Paid.Mark();
    }

    // Items on shelves, in the storeroom and on order.
    int Had(ProductDefinition product) =>
        State.GoodsOf(product) + Shop.Orders.Pending(product) * product.BoxSize
        + Grid.Units.Sum(unit => unit.Sections.Where(section => section.Product == product).Sum(static section => section.Owned));
}
