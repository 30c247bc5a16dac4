namespace Pennyway;

// Goods that wait for a shelf, the wall below the next storey, and the unit for each.
partial class ShopGoals
{
    static readonly StorageKind[] kinds = Enum.GetValues<StorageKind>();

    // Used anew at each look: the goal is picked several times a second.
    static readonly HashSet<ProductDefinition> shown = [];
    static readonly List<UnitKind> free = [];                             // one for each compartment without goods
    static readonly List<ProductDefinition> waiting = [], welcome = [];   // that find no compartment, or one

    /// <summary>The open products of a kind that no compartment shows or could take.</summary>
    public static List<ProductDefinition> WaitingProducts(ShopDirector shop, StorageKind kind)
    {
        FindPlaces(shop);
        return waiting.FindAll(product => product.Storage == kind);
    }

    /// <summary>Those of them to name to the player: cartons in the shop or on their way take the free compartments first, then what is in the cart.</summary>
    public static List<ProductDefinition> LeftWithoutShelf(ShopDirector shop, StorageKind kind)
    {
        LookAtShelves(shop);
        List<ProductDefinition> goods = [.. shop.Catalog.Products.Where(product => Unshown(shop, product))
            .OrderByDescending(product => IsComing(shop, product)).ThenByDescending(product => shop.Ordering.Cart.Of(product) > 0)];
        GivePlaces(goods);
        return goods.FindAll(product => product.Storage == kind);
    }

    static void LookAtShelves(ShopDirector shop)
    {
        shown.Clear();
        free.Clear();
        foreach (var unit in shop.Grid.Shelves)
            foreach (var section in unit.Sections)
            {
                if (section.Product == null) free.Add(unit.Kind);
                else shown.Add(section.Product);
            }
    }

    static bool Unshown(ShopDirector shop, ProductDefinition product) => !shown.Contains(product) && shop.ProductOpen(product);

    // Gives the free compartments to open products that stand nowhere: first to those that belong there, then to what else may stand there.
    // The rest waits.
    static void FindPlaces(ShopDirector shop)
    {
        LookAtShelves(shop);
        waiting.Clear();
        welcome.Clear();
        foreach (var product in shop.Catalog.Products) if (Unshown(shop, product)) waiting.Add(product);
        GivePlaces(waiting);
    }

    // Leaves those that find none.
    static void GivePlaces(List<ProductDefinition> goods)
    {
        goods.RemoveAll(static product => TakesPlace(product, static (unit, product) => unit.IsHomeOf(product)));
        goods.RemoveAll(static product => TakesPlace(product, static (unit, product) => unit.Keeps(product)));
    }

    static bool TakesPlace(ProductDefinition product, Func<UnitKind, ProductDefinition, bool> fits)
    {
        for (var i = 0; i < free.Count; i++)
        {
            if (!fits(free[i], product)) continue;
            free.RemoveAt(i);
            welcome.Add(product);
            return true;
        }
        return false;
    }

    static Goal? ForWaitingGoods(ShopDirector shop)
    {
        FindPlaces(shop);
        foreach (var kind in kinds)
        {
            var count = 0;
            foreach (var product in waiting) if (product.Storage == kind) count++;
            if (count == 0 || ShelfFor(shop, kind) is not { } unit) continue;
            var reason = count == 1 ? Tr.Get("1 ürün raf bekliyor") : Tr.F("{0} ürün raf bekliyor", count);
            var fitting = waiting.Count(product => product.Storage == kind && unit.Keeps(product));       // a machine holds only some
            return ToBuy($"unit_{kind}", unit, UnitsFor(fitting, unit), reason);
        }
        return null;
    }

    static UnitKind? ShelfFor(ShopDirector shop, StorageKind kind)
    {
        return Cheapest(shop, unit => unit.Storage == kind && Earns(unit));

        bool Earns(UnitKind unit) => !unit.IsMachine || waiting.Exists(product => product.Storage == kind && unit.Keeps(product));
    }

    // The next storey opens once the wall below it is used.
    static Goal? ForFloor(ShopDirector shop)
    {
        var floor = shop.OpenFloors;
        if (floor >= ShopFloors.Count || shop.Progress.Level < ShopFloors.AllKeys[floor].Level) return null;

        var used = shop.Storeys.WallCellsUsed(floor - 1);
        if (used >= WallCellsForNextFloor)
        {
            var why = Tr.Get("Yeni bir kat: malı da ayrı, müşterisi de");
            var (title, picture) = (Tr.F("{0} katını aç", new Storey(floor)), FloorPicture(shop.Catalog, floor));
            return new(GoalKind.Floor, $"floor_{floor}", title, why, ShopFloors.AllKeys[floor].Price, picture);
        }
        if (Cheapest(shop, unit => unit.Lane == Lane.Wall && ShopFloors.Of(unit.Storage) == floor - 1) is not { } unit) return null;
        var reason = Tr.F("{0} için {1}/{2} yer", new Storey(floor), used, WallCellsForNextFloor);
        return ToBuy($"fill_{floor}", unit, Units(WallCellsForNextFloor - used, unit.Width), reason);
    }

    static int Units(int needed, int each) => (needed + each - 1) / each;

    /// <summary>How many units of a kind it takes to show so many different goods.</summary>
    public static int UnitsFor(int goods, UnitKind unit) => Units(goods, unit.Width * unit.Rows);

    static Goal ToBuy(string id, UnitKind unit, int count, string reason)
    {
        var title = count < 2 ? ToBuy(unit) : Tr.F("{0} al ×{1}", unit, count);
        return new(GoalKind.Unit, $"{id}_{count}", title, reason, unit.Price, unit.Icon, unit, Count: count);
    }

    public static string ToBuy(UnitKind unit) => Tr.F("{0} al", unit);

    // The cheapest kind of unit that can be bought and placed; on equal prices the first of the catalogue.
    static UnitKind? Cheapest(ShopDirector shop, Predicate<UnitKind> suits) =>
        shop.Catalog.Units.Where(unit => suits(unit) && shop.Progress.IsUnlocked(unit) && HasPlace(shop, unit))
            .MinBy(static unit => unit.Price);

    static bool HasPlace(ShopDirector shop, UnitKind unit) =>
        ShopFloors.Of(unit.Storage) is var floor && floor < shop.OpenFloors && shop.Grid.FirstFree(unit, floor) >= 0;

    /// <summary>The unit that the goods of a licence need besides; none where a compartment is free that no other goods wait for.</summary>
    public static UnitKind? UnitFor(ShopDirector shop, License license)
    {
        FindPlaces(shop);
        var goods = shop.Progress.NewIn(license);
        if (goods.Count == 0 || goods.Exists(static good => good.Brewed || free.Exists(kind => kind.Keeps(good)))) return null;
        return UnitFor(shop, license, goods[0]);
    }

    /// <summary>The unit to suggest for a licence's product: the one that the licence opens if it keeps that, else another.</summary>
    public static UnitKind? UnitFor(ShopDirector shop, License license, ProductDefinition product) =>
        Licenses.Opens(license, shop.Catalog) is { } opened && opened.Keeps(product) ? opened : UnitToBuy(product, shop.Catalog, shop.Progress);

    /// <summary>The goods of a licence that would find no free compartment.</summary>
    public static List<ProductDefinition> WithoutPlace(ShopDirector shop, License license)
    {
        FindPlaces(shop);
        var goods = shop.Progress.NewIn(license).FindAll(static good => !good.Brewed);
        GivePlaces(goods);
        return goods;
    }

    /// <summary>Which unit to suggest for a product that has no shelf: one the player may buy now, then the product's own kind,
    /// then the lowest level and price.</summary>
    public static UnitKind? UnitToBuy(ProductDefinition? product, ShopCatalog? catalog, ShopProgress? progress) =>
        catalog?.Units.Where(kind => kind.Keeps(product))
            .OrderByDescending(kind => progress?.IsUnlocked(kind) == true)
            .ThenByDescending(kind => kind.IsHomeOf(product))
            .ThenBy(kind => kind.UnlockLevel)
            .ThenBy(kind => kind.Price)
            .FirstOrDefault();
}
