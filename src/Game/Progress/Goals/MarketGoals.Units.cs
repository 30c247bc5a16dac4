namespace Pennyway;

// Goals about shelves: those that stand bare, and those that goods or the next storey wait for.
partial class MarketGoals
{
    const int DaysInARow = 2;                                             // on which one thing is spoken of

    public static int Waiting(IShopView shop, StorageKind kind) => new Shelving(shop).Waiting(kind);

    /// <summary>The open products of a kind that no compartment shows.</summary>
    public static List<ProductDefinition> WaitingProducts(IShopView shop, StorageKind kind) =>
        new Shelving(shop).Unshown().FindAll(product => product.Storage == kind);

    // A shelf that stands bare earns nothing: goods for it come before another one.
    static Goal? ForBarePlaces(IShopView shop, Shelving shelves)
    {
        if (shelves.Bare() is not (var bare, { } unit) || bare < shelves.ManyBare || !shop.MayFill(unit)) return null;
        return new(GoalKind.Stock, $"stock_{unit.Storage}", Tr.F("Doldur: {0}", unit), Tr.Get("Boş raf"), 0, unit.Icon, unit);
    }

    // Guests of the café only stay where they can sit. Each kind of table is told of once it can be had.
    static Goal? ForTable(IShopView shop)
    {
        var table = UnitKind.Seating.FirstOrDefault(kind =>
            shop.Progress.IsUnlocked(kind) && !shop.Stands(kind) && HasPlace(shop, kind));
        if (table == null) return null;
        var picture = shop.Catalog.Icon(table.Id, "sofa");
        return new(GoalKind.Unit, table.Id, ToBuy(table), Tr.Get("Misafirler oturup yesin"), table.Price, picture, table);
    }

    // One in a day, and never the same on three days; first for a storey that sells nothing yet,
    // then for the kind that has most goods waiting.
    static Goal? ForWaitingGoods(IShopView shop, Shelving shelves, int day)
    {
        var kinds = shelves.Homeless.CountBy(product => product.Storage);
        foreach (var (kind, waiting) in kinds.OrderBy(one => shelves.SellsOn(ShopFloors.Of(one.Key))).ThenByDescending(one => one.Value))
        {
            var unit = Fitting(shop, waiting, other => other.Storage == kind && (!Vending.IsVend(other) || Earns(shop, shelves, other)));
            if (unit == null || Idles(shelves, unit, waiting)) continue;

            var reason = waiting == 1 ? Tr.Get("1 ürün raf bekliyor") : Tr.F("{0} ürün raf bekliyor", waiting);
            Goal goal = new(GoalKind.Unit, $"unit_{kind}_{waiting}", ToBuy(shop, unit), reason, unit.Price, unit.Icon, unit);
            if (!Tires(shop, goal, day)) return goal;
        }
        return null;
    }

    static bool Tires(IShopView shop, Goal goal, int day)
    {
        var advice = shop.State.Data.advice;
        var otherUnit = advice.Exists(one =>
            one.day == day && one.goal != goal.Id && one.goal.StartsWith("unit_", StringComparison.Ordinal));
        return otherUnit || advice.Exists(one =>
            one.about == goal.About && one.day == day - 1
            && one.inARow >= DaysInARow && (one.goal != goal.Id || one.offered));
    }

    // Whether the unit would idle: most of it would stand empty, or another such unit still has room.
    static bool Idles(Shelving shelves, UnitKind unit, int waiting) =>
        3 * waiting < 2 * Places(unit) || shelves.Bare(unit.Storage, coming: true).Count > 0;

    // Another machine only earns once the ones there are full and there is money left to fill it.
    static bool Earns(IShopView shop, Shelving shelves, UnitKind machine) =>
        shelves.Homeless.Exists(machine.Keeps)
        && !shop.Compartments.Any(lane => lane.Product == null && Vending.IsVend(lane.Unit))
        && shop.CanAfford(machine.Price * 3L / 2);

    // The next storey opens once the wall below it is used.
    static Goal? ForStoreyBelow(IShopView shop)
    {
        var floor = shop.OpenFloors;
        if (floor >= ShopFloors.Count || shop.Progress.Level < ShopFloors.AllKeys[floor].Level) return null;

        var used = shop.WallCellsUsed(floor - 1);
        if (used >= WallCellsForNextFloor) return null;
        if (Cheapest(shop, other => other.Lane == Lane.Wall && ShopFloors.Of(other.Storage) == floor - 1) is not { } unit) return null;
        var why = Tr.F("{0} için {1}/{2} raf", new Storey(floor), used, WallCellsForNextFloor);
        return new(GoalKind.Unit, $"fill_{floor}_{used}", ToBuy(shop, unit), why, unit.Price, unit.Icon, unit);
    }

    // The cheapest kind of unit that can be bought and placed; on equal prices the first of the catalogue.
    static UnitKind? Cheapest(IShopView shop, Predicate<UnitKind> suits) =>
        ToBuy(shop, suits).MinBy(unit => unit.Price);

    // The largest that so many goods fill and the purse can pay, else the cheapest.
    static UnitKind? Fitting(IShopView shop, int goods, Predicate<UnitKind> suits)
    {
        var filled = ToBuy(shop, suits).Where(unit => Places(unit) <= goods && shop.CanAfford(unit.Price + shop.ForGoods));
        return filled.OrderBy(unit => unit.Price).MaxBy(Places) ?? Cheapest(shop, suits);
    }

    static int Places(UnitKind unit) => unit.Width * unit.Rows;

    static IEnumerable<UnitKind> ToBuy(IShopView shop, Predicate<UnitKind> suits) =>
        shop.Catalog.Units.Where(unit => suits(unit) && shop.Progress.IsUnlocked(unit) && HasPlace(shop, unit));

    static bool HasPlace(IShopView shop, UnitKind unit) => ShopFloors.Of(unit.Storage) < shop.OpenFloors && shop.HasPlace(unit);

    public static string ToBuy(UnitKind unit) => Tr.F("{0} al", unit);

    // Names a unit to buy: a player who has one already isn't told to get "a" shelf.
    static string ToBuy(IShopView shop, UnitKind unit) => shop.Stands(unit) ? Tr.F("Bir {0} daha al", unit) : ToBuy(unit);

    /// <summary>Which unit to suggest for a product that has no shelf: one the player may buy now, then the product's own kind,
    /// then the lowest level and price.</summary>
    public static UnitKind? UnitToBuy(ProductDefinition? product, MarketCatalog? catalog, MarketProgress? progress) =>
        catalog?.Units.Where(kind => kind.Keeps(product))
            .OrderByDescending(kind => progress?.IsUnlocked(kind) == true)
            .ThenByDescending(kind => kind.IsHomeOf(product))
            .ThenBy(kind => kind.UnlockLevel)
            .ThenBy(kind => kind.Price)
            .FirstOrDefault();
}
