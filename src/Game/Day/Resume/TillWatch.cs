namespace Pennyway;

/// Follows one till's sale, to know what was scanned but is not paid for yet.
sealed class TillWatch
{
    public readonly List<ProductDefinition> Rung = [];
    public readonly Dictionary<Node, ProductDefinition> Loaded = [];      // what lies or flies between belt and bag

    public TillWatch(Checkout till)
    {
        till.Belt.Laid += (product, item) => Loaded[item] = product;
        till.Sale.Scanned += Rung.Add;
        till.Started += _ =>
        {
            Clear();
            foreach (var (product, item) in till.Belt) if (item.Alive) Loaded[item] = product;
        };
        till.Sale.Paid += (_, _) => Clear();
        till.Sale.Unpaid += (_, _) => Clear();
    }

    public void Clear()
    {
        Rung.Clear();
        Loaded.Clear();
    }
}
