namespace Pennyway;

/// <summary>Knows which goods have a place on the shelves, which free compartment each of the others gets, and what to buy for the rest.</summary>
public sealed class ShelfPlaces(ShopDirector shop) : Feature(shop)
{
    // Used anew at each look: the next goal asks several times a second.
    readonly HashSet<ProductDefinition> placed = [];
    readonly Dictionary<Section, ProductDefinition?> free = [];           // and whose it will be
    readonly HashSet<Section> tried = [];

    /// <summary>The free compartments for goods that the shop doesn't have yet: nothing in the storeroom or on its way needs them.</summary>
    public List<Section> ForNew()
    {
        GiveToCartons();
        return [.. free.Keys.Where(section => free[section] == null)];
    }

    /// <summary>The free compartments for more of what stands somewhere already. Beside its kind the last one is kept for a good
    /// that would have to wait for another unit.</summary>
    public List<Section> ForMore()
    {
        var waiting = Waiting();
        return [.. free.Keys.Where(section => free[section] is not { } good || !IsComing(good) && !IsKept(section, good))];

        bool IsKept(Section section, ProductDefinition good) =>
            section.Unit.HoldsGoods && ShelfSigns.Suits(section.Unit, good) && !waiting.Exists(other => Takes(section, other))
            && !free.Any(other => other.Value == null && Takes(other.Key, good));
    }

    /// <summary>Those of some goods that find no place. First come goods in the storeroom or on their way, then those in the cart, then these in turn.</summary>
    public List<ProductDefinition> Without(IEnumerable<ProductDefinition> goods)
    {
        GiveToCartons();
        foreach (var (good, cartons) in Shop.Ordering.Cart.Lines) if (cartons > 0) Give(good);
        return [.. goods.Where(good => !Give(good))];
    }

    /// <summary>All goods that the shop may sell and has no place for.</summary>
    public List<ProductDefinition> Waiting() => Without(Shop.Ordering.NewInTurn(Catalog.Products.Where(Shop.ProductOpen)));

    /// <summary>Whether a good stands somewhere or would find a place, after all that is in the shop, on its way or in the cart.</summary>
    public bool HasPlaceFor(ProductDefinition good) => Without([good]).Count == 0;

    /// <summary>Says why a good finds no place, and what to buy for it; null: it finds one.</summary>
    public string? WhyNone(ProductDefinition good)
    {
        if (HasPlaceFor(good)) return null;
        var unit = Tr.Lowered(NameToBuy(good));
        if (!Grid.Shelves.Exists(shelf => shelf.Kind.Keeps(good))) return Tr.F("Önce {0} al", unit);
        var takers = free.Where(place => Takes(place.Key, good)).Select(static place => place.Value!).ToArray();
        if (takers.Length == 0) return Tr.F("Yer kalmadı: {0} ekle", unit);
        if (Array.TrueForAll(takers, IsComing)) return Tr.F("Boş yerler diğer kolilere ayrıldı: {0} ekle", unit);
        return Tr.F("Boş yerler sepettekilerle doldu: {0} ekle", unit);
    }

    // What to buy ----------------------------------------------------------------------------------------------------------

    /// <summary>The unit to buy before a good can be shelved; null: it has a place.</summary>
    public UnitKind? MissingFor(ProductDefinition good) => HasPlaceFor(good) ? null : UnitToBuy([good]);

    public string NameToBuy(ProductDefinition good) => UnitToBuy([good])?.DisplayName ?? Tr.Get("uygun bir raf");

    /// <summary>All units to buy for goods without a place. `license`: one that is bought with them.</summary>
    public List<(UnitKind Unit, int Count)> UnitsToBuy(List<ProductDefinition> goods, License? license = null)
    {
        List<(UnitKind, int)> units = [];
        while (UnitToBuy(goods, license) is { } unit)
        {
            var (kept, each) = (goods.Count(unit.Keeps), unit.Width * unit.Rows);
            units.Add((unit, (kept + each - 1) / each));
            goods = goods.FindAll(good => !unit.Keeps(good));
        }
        return units;
    }

    /// <summary>The unit to buy first for goods without a place: one that is sold by now, of these one made for them,
    /// then one that the shop has room for, then the cheapest.</summary>
    public UnitKind? UnitToBuy(List<ProductDefinition> goods, License? license = null)
    {
        return Catalog.Units.Where(unit => goods.Exists(unit.Keeps))
            .OrderByDescending(unit => IsSold(unit, license))
            .ThenByDescending(unit => goods.Exists(unit.IsHomeOf))
            .ThenBy(Wait)
            .ThenBy(static unit => unit.Price)
            .FirstOrDefault();

        int Wait(UnitKind unit) => !IsSold(unit, license) ? unit.UnlockLevel : HasRoomFor(unit) ? 0 : 1;
    }

    /// <summary>Whether a unit can be bought and set up now, or as soon as a licence is bought.</summary>
    public bool MayBuy(UnitKind unit, License? license = null) => IsSold(unit, license) && HasRoomFor(unit);

    bool IsSold(UnitKind unit, License? license) =>
        unit.UnlockLevel <= Math.Max(Progress.Level, license?.Level ?? 0)
        && (Progress.MissingLicense(unit) is not { } missing || missing == license);

    bool HasRoomFor(UnitKind unit) =>
        ShopFloors.Of(unit.Storage) is var floor && floor < Shop.OpenFloors && Grid.FirstFree(unit, floor) >= 0;

    // Who gets what --------------------------------------------------------------------------------------------------------

    public bool IsComing(ProductDefinition good) => State.GoodsOf(good) > 0 || Shop.Orders.Pending(good) > 0;

    void GiveToCartons()
    {
        placed.Clear();
        free.Clear();
        tried.Clear();
        foreach (var unit in Grid.Shelves)
            foreach (var section in unit.Sections)
            {
                if (section.Product == null) free[section] = null;
                else placed.Add(section.Product);
            }
        foreach (var good in Catalog.Products) if (!placed.Contains(good) && IsComing(good)) Give(good);
    }

    bool Give(ProductDefinition good)
    {
        if (good.Brewed || placed.Contains(good)) return true;
        if (!Find(good)) return false;                                    // the next needn't try the same ones
        tried.Clear();
        return placed.Add(good);
    }

    // On a unit made for it, among its kind; or another good makes room that can stand elsewhere.
    bool Find(ProductDefinition good)
    {
        var fitting = free.Keys.Where(section => Takes(section, good))
            .OrderBy(section => free[section] != null)
            .ThenByDescending(section => section.Unit.Kind.IsHomeOf(good))
            .ThenByDescending(section => ShelfSigns.Suits(section.Unit, good))
            .ThenByDescending(static section => section.Unit.HoldsGoods);
        foreach (var section in fitting)
        {
            if (!tried.Add(section) || free[section] is { } other && !Find(other)) continue;
            free[section] = good;
            return true;
        }
        return false;
    }

    // A sign that the player chose keeps the unit for its goods.
    bool Takes(Section section, ProductDefinition good) => section.Accepts(good) && ShelfSigns.Shows(section.Unit, good, Catalog);
}
