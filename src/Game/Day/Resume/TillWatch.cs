namespace Pennyway;

/// <summary>Follows one till's goods, to know which lie or fly between belt and bag.</summary>
sealed class TillWatch
{
    public readonly Dictionary<Node, ProductDefinition> Loaded = [];

    public TillWatch(Checkout till)
    {
        till.Belt.Laid += (product, item) => Loaded[item] = product;
        till.Started += _ =>
        {
            Loaded.Clear();
            foreach (var (product, item) in till.Belt) if (item.Alive) Loaded[item] = product;
        };
        till.Sale.Paid += (_, _) => Loaded.Clear();
        till.Sale.Unpaid += _ => Loaded.Clear();
    }
}
