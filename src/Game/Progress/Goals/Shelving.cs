namespace Pennyway;

/// The shop's compartments, looked through once for all that a goal asks of them: what they show, what lies bare, and which goods find no place.
public sealed class Shelving
{
    const int SmallShop = 12;                                             // compartments

    readonly IShopView shop;
    readonly List<Compartment> places;
    readonly HashSet<ProductDefinition> shown = [];

    /// Open products that no compartment shows or could take.
    public List<ProductDefinition> Homeless { get; }

    public Shelving(IShopView shop)
    {
        (this.shop, places) = (shop, [.. shop.Compartments]);
        foreach (var place in places) if (place.Product != null) shown.Add(place.Product);
        var unlabelled = places.FindAll(place => place.Product == null).ConvertAll(place => place.Unit);
        Homeless = Unshown().FindAll(product => !Take(unlabelled, unit => unit.IsHomeOf(product)));
        Homeless.RemoveAll(product => Take(unlabelled, unit => unit.Keeps(product)));
    }

    /// Bare compartments from which on a goal asks for goods: in a small shop each one counts, in a large one some may wait for the next order.
    public int ManyBare => places.Count > SmallShop ? 2 : 1;

    public List<ProductDefinition> Unshown() => shop.Catalog.Products.FindAll(product => !shown.Contains(product) && shop.ProductOpen(product));

    public int Waiting(StorageKind kind) => Homeless.Count(product => product.Storage == kind);

    /// Compartments that earn nothing though there are goods for them, and the first such unit: never filled, or sold out where nobody orders by themselves.
    /// Goods that are coming need no goal; `coming` counts their places too.
    public (int Count, FixtureDefinition? Unit) Bare(StorageKind? kind = null, bool coming = false)
    {
        var (count, first) = (0, (FixtureDefinition?)null);
        var fresh = Unshown().FindAll(product => shop.Orderable(product) && (coming || !shop.Coming(product)));
        foreach (var place in places)
        {
            if (!place.Empty || Vending.IsVend(place.Unit) || kind is { } only && place.Unit.Storage != only) continue;
            if (place.Product is { } sold ? shop.OrdersItself || !coming && shop.Coming(sold) : !Take(fresh, place.Takes)) continue;
            first ??= place.Unit;
            count++;
        }
        return (count, first);
    }

    /// What the bare places of a unit could be filled with, the sold out first.
    public List<ProductDefinition> GoodsFor(FixtureDefinition unit)
    {
        var bare = places.FindAll(place => place.Empty && place.Unit == unit);
        var sold = bare.ConvertAll(place => place.Product).OfType<ProductDefinition>().Distinct();
        var fresh = Unshown().Where(product => bare.Exists(place => place.Product == null && place.Takes(product)));
        return [.. sold.Concat(fresh).Where(product => shop.Orderable(product) && !shop.Coming(product)).Take(bare.Count)];
    }

    static bool Take<T>(List<T> from, Predicate<T> suits)
    {
        var at = from.FindIndex(suits);
        if (at >= 0) from.RemoveAt(at);
        return at >= 0;
    }
}
