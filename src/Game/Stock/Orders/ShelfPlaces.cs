namespace Pennyway;

/// <summary>Knows which goods have a place on the shelves, which free compartment each of the others gets, and what to buy for the rest.</summary>
public sealed class ShelfPlaces(ShopDirector shop) : Feature(shop)
{
    // Used anew at each look: the next goal asks several times a second.
    readonly HashSet<ProductDefinition> placed = [];
    readonly Dictionary<StorageKind, List<Place>> free =                  // by how their unit keeps goods
        Enum.GetValues<StorageKind>().ToDictionary(static kind => kind, static _ => new List<Place>());
    readonly List<Place> tried = [];
    readonly List<ProductDefinition> left = [];

    IEnumerable<Place> Free => free.Values.SelectMany(static places => places);

    /// <summary>The free compartments for goods that the shop doesn't have yet: nothing in the storeroom or on its way needs them.</summary>
    public List<Section> ForNew()
    {
        GiveToBoxes();
        return [.. Free.Where(static place => place.Good == null).Select(static place => place.Section)];
    }

    /// <summary>The free compartments for more of what stands somewhere already. Beside its kind the last one is kept for a good
    /// that would have to wait for another unit, unless the player told the staff not to get it.</summary>
    public List<Section> ForMore()
    {
        var waiting = Waiting(good => Shop.ProductOpen(good) && StaffGet(good));
        return [.. Free.Where(place => place.Good is not { } good || !HasBoxes(good) && !IsKept(place, good)).Select(static place => place.Section)];

        bool IsKept(Place place, ProductDefinition good) =>
            place.Section.Unit.HoldsGoods && Suits(place, good) && !waiting.Exists(other => Takes(place, other))
            && !Free.Any(other => other.Good == null && Takes(other, good));

        bool StaffGet(ProductDefinition good) => good.Baked ? Shop.Bakery.Rules.Auto(good) : Shop.Stock.OrderRules.Auto(good);
    }

    /// <summary>Those of some goods that find no place. First come goods in the storeroom or on their way, then those in the cart, then these in turn.</summary>
    public List<ProductDefinition> Without(IEnumerable<ProductDefinition> goods)
    {
        GiveToBoxesAndCart();
        return [.. goods.Where(good => !Give(good))];
    }

    /// <summary>Those of some new goods that find a place, after the same others.</summary>
    public List<ProductDefinition> With(IEnumerable<ProductDefinition> goods)
    {
        GiveToBoxesAndCart();
        return Free.Any() ? [.. goods.Where(Give)] : [];                  // a full shop needn't even sort them
    }

    /// <summary>All goods that the shop may sell and has no place for.</summary>
    public List<ProductDefinition> Waiting() => Waiting(Shop.ProductOpen);

    List<ProductDefinition> Waiting(Predicate<ProductDefinition> meant)
    {
        GiveToBoxesAndCart();
        left.Clear();
        foreach (var good in Catalog.Products) if (!placed.Contains(good) && meant(good)) left.Add(good);
        return Free.Any() ? [.. Shop.Ordering.NewInTurn(left).Where(good => !Give(good))] : [.. left];
    }

    /// <summary>Whether a good stands somewhere or would find a place, after all that is in the shop, on its way or in the cart.</summary>
    public bool HasPlaceFor(ProductDefinition good) => Without([good]).Count == 0;

    /// <summary>Says why a good finds no place, and what to buy for it; null: it finds one.</summary>
    public string? WhyNone(ProductDefinition good)
    {
        if (HasPlaceFor(good)) return null;
        var unit = Tr.Lowered(NameToBuy(good));
        if (!Grid.Shelves.Exists(shelf => shelf.Kind.Keeps(good))) return Tr.F("Önce {0} al", unit);
        var takers = Free.Where(place => Takes(place, good)).Select(static place => place.Good!).ToArray();
        if (takers.Length == 0) return Tr.F("Yer kalmadı: {0} ekle", unit);
        if (Array.TrueForAll(takers, HasBoxes)) return Tr.F("Boş yerler diğer kolilere ayrıldı: {0} ekle", unit);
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
        while (goods.Count > 0 && UnitToBuy(goods, license) is { } unit)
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
        return Catalog.Units.Where(KeepsAny)
            .OrderByDescending(unit => IsSold(unit, license))
            .ThenByDescending(unit => goods.Exists(unit.IsHomeOf))
            .ThenBy(Wait)
            .ThenBy(static unit => unit.Price)
            .FirstOrDefault();

        int Wait(UnitKind unit) => !IsSold(unit, license) ? unit.UnlockLevel : HasRoomFor(unit) ? 0 : 1;

        bool KeepsAny(UnitKind unit)
        {
            foreach (var good in goods) if (unit.Keeps(good)) return true;
            return false;
        }
    }

    /// <summary>Whether a unit can be bought and set up now, or as soon as a licence is bought.</summary>
    public bool MayBuy(UnitKind unit, License? license = null) => IsSold(unit, license) && HasRoomFor(unit);

    bool IsSold(UnitKind unit, License? license) =>
        unit.UnlockLevel <= Math.Max(Progress.Level, license?.Level ?? 0)
        && (Progress.MissingLicense(unit) is not { } missing || missing == license);

    bool HasRoomFor(UnitKind unit) =>
        ShopFloors.Of(unit.Storage) is var floor && floor < Shop.OpenFloors && Grid.FirstFree(unit, floor) >= 0;

    // Who gets what --------------------------------------------------------------------------------------------------------

    // A free compartment, and whose it will be.
    sealed class Place(Section section)
    {
        public readonly Section Section = section;
        public readonly ShelfSigns.Category? Category = ShelfSigns.CategoryOf(section.Unit);
        public ProductDefinition? Good;
        public bool Tried;                                                // in vain, for this good or one before it
    }

    /// <summary>Whether boxes of a good are in the storeroom or on their way.</summary>
    public bool HasBoxes(ProductDefinition good) => State.GoodsOf(good) > 0 || Shop.Orders.Pending(good) > 0;

    void GiveToBoxes()
    {
        placed.Clear();
        foreach (var places in free.Values) places.Clear();
        foreach (var unit in Grid.Shelves)
            foreach (var section in unit.Sections)
            {
                if (section.Product == null) free[unit.Kind.Storage].Add(new(section));
                else placed.Add(section.Product);
            }
        if (!Free.Any()) return;
        foreach (var good in Catalog.Products) if (!placed.Contains(good) && HasBoxes(good)) Give(good);
    }

    void GiveToBoxesAndCart()
    {
        GiveToBoxes();
        foreach (var (good, boxes) in Shop.Ordering.Cart.Lines) if (boxes > 0) Give(good);
    }

    bool Give(ProductDefinition good)
    {
        if (good.Brewed || placed.Contains(good)) return true;
        tried.Clear();
        if (!Find(good)) return false;                                    // what it tried stays so marked: the next can't get it either
        foreach (var place in tried) place.Tried = false;
        return placed.Add(good);
    }

    // Where another good stands, that one makes room if it finds a place elsewhere.
    bool Find(ProductDefinition good)
    {
        while (BestFor(good) is { } place)
        {
            place.Tried = true;
            tried.Add(place);
            if (place.Good is { } other && !Find(other)) continue;
            place.Good = good;
            return true;
        }
        return false;
    }

    // Rather one that nobody has yet, then on a unit made for the good, then among its kind, then where goods stand.
    Place? BestFor(ProductDefinition good)
    {
        var (best, most) = (default(Place), default((bool, bool, bool, bool)));
        foreach (var (kind, places) in free)
        {
            if (!good.KeptIn(kind)) continue;
            foreach (var place in places)
            {
                if (place.Tried || !Takes(place, good)) continue;
                var worth = (place.Good == null, kind == good.Storage, Suits(place, good), place.Section.Unit.HoldsGoods);
                if (worth == (true, true, true, true)) return place;
                if (best == null || worth.CompareTo(most) > 0) (best, most) = (place, worth);
            }
        }
        return best;
    }

    static bool Suits(Place place, ProductDefinition good) => place.Category == null || ShelfSigns.Holds(place.Category, good);

    // A sign that the player chose keeps the unit for its goods.
    bool Takes(Place place, ProductDefinition good) => place.Section.Accepts(good) && ShelfSigns.Shows(place.Section.Unit, good, Catalog);
}
