namespace Pennyway;

/// <summary>The shop's compartments, looked through once for all that a goal asks of them: what they show, what lies bare,
/// and which goods find no place.</summary>
public sealed class Shelving
{
    const int SmallShop = 12;                                             // compartments

    readonly IShopView shop;
    readonly List<Compartment> places;
    readonly HashSet<ProductDefinition> shown = [];

    /// <summary>Open products that no compartment shows or could take.</summary>
    public List<ProductDefinition> Homeless { get; }

    public Shelving(IShopView shop)
    {
        (this.shop, places) = (shop, [.. shop.Compartments]);
        foreach (var place in places)
            if (place.Product != null) shown.Add(place.Product);
        var unlabelled = places.FindAll(place => place.Product == null).ConvertAll(place => place.Unit);
        Homeless = Unshown().FindAll(product => !Take(unlabelled, unit => unit.IsHomeOf(product)));
        Homeless.RemoveAll(product => Take(unlabelled, unit => unit.Keeps(product)));
    }

    /// <summary>Bare compartments from which on a goal asks for goods: in a small shop each one counts,
    /// in a large one some may wait for the next order.</summary>
    public int ManyBare => places.Count > SmallShop ? 2 : 1;

    public List<ProductDefinition> Unshown() =>
        shop.Catalog.Products.FindAll(product => !shown.Contains(product) && shop.ProductOpen(product));

    public bool SellsOn(int floor) => places.Exists(place => ShopFloors.Of(place.Unit.Storage) == floor);

    public int Waiting(StorageKind kind) => Homeless.Count(product => product.Storage == kind);

    /// <summary>Compartments that earn nothing though there are goods for them, and the first such unit: never filled,
    /// or sold out where nobody orders by themselves.
    /// Goods that are coming need no goal; `coming` counts their places too.</summary>
    public (int Count, UnitKind? Unit) Bare(StorageKind? kind = null, bool coming = false)
    {
        var bare = BarePlaces(coming).FindAll(place => kind == null || place.Unit.Storage == kind);
        return (bare.Count, bare.Count > 0 ? bare[0].Unit : null);
    }

    /// <summary>What the bare places of such units could be filled with, the sold out first.</summary>
    public List<ProductDefinition> GoodsFor(UnitKind kind)
    {
        var bare = BarePlaces(coming: false).FindAll(place => place.Unit == kind);
        var sold = bare.ConvertAll(place => place.Product).OfType<ProductDefinition>().Distinct();
        var fresh = Unshown().Where(product => bare.Exists(place => place.Product == null && place.Takes(product)));
        return [.. sold.Concat(fresh).Where(product => shop.Orderable(product) && !shop.Coming(product)).Take(bare.Count)];
    }

    List<Compartment> BarePlaces(bool coming)
    {
        var fresh = Unshown();
        var underway = coming ? [] : fresh.FindAll(shop.Coming);          // each will take a place of its own
        fresh.RemoveAll(product => !shop.Orderable(product) || underway.Contains(product));
        var bare = places.FindAll(static place => place.Empty && !Vending.IsVend(place.Unit));
        bare.RemoveAll(place => place.Product == null && Take(underway, place.Takes));
        bare.RemoveAll(place => place.Product == null && Take(underway, place.Allows));
        return bare.FindAll(place => place.Product is { } sold ? Missed(sold) : Take(fresh, place.Takes));

        bool Missed(ProductDefinition sold) => !shop.OrdersItself && (coming || !shop.Coming(sold));
    }

    static bool Take<T>(List<T> from, Predicate<T> suits)
    {
        var at = from.FindIndex(suits);
        if (at >= 0) from.RemoveAt(at);
        return at >= 0;
    }
}

/// <summary>A place for goods as the shop's advisors see it: what it is labelled with, and whether anything is there.</summary>
public readonly record struct Compartment(UnitKind Unit, ProductDefinition? Product, bool Empty, Section? Section = null)
{
    /// <summary>Whether the product fits, and is welcome under the unit's sign.</summary>
    public bool Takes(ProductDefinition product) =>
        Allows(product) && (Section == null || ShelfSigns.CategoryOf(Section.Unit) is not { } sign || ShelfSigns.Holds(sign, product));

    /// <summary>Whether the product fits, and the player chose no sign against it:
    /// where goods go that find no place among their like.</summary>
    public bool Allows(ProductDefinition product)
    {
        if (Section == null) return Unit.Keeps(product);
        return Section.Accepts(product) && (ShelfSigns.FilterOf(Section.Unit) is not { } sign || ShelfSigns.Holds(sign, product));
    }
}
