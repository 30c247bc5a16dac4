/*
 * Makes the goals that call for buying a unit, and the one that opens the next storey.
 * ForWaitingGoods and ForFloor are candidates that ShopGoals.Next tries in turn, and null passes
 * the turn on. Both build their unit goals with the longer ToBuy, whose id Met later takes apart.
 */
namespace Pennyway;

// Goods that wait for a shelf, and the wall below the next storey.
partial class ShopGoals
{
    /// <summary>
    /// In the order of the enum's values, which decides whose waiting goods are offered first.
    /// </summary>
    static readonly StorageKind[] kinds = Enum.GetValues<StorageKind>();

    /// <summary>The open products of a kind that no compartment shows or could take.</summary>
    public static List<ProductDefinition> WaitingProducts(ShopDirector shop, StorageKind kind) =>
        shop.ShelfPlaces.Waiting().FindAll(product => product.Storage == kind);

    static Goal? ForWaitingGoods(ShopDirector shop)
    {
        var waiting = shop.ShelfPlaces.Waiting();
        foreach (var kind in kinds)
        {
            var goods = waiting.FindAll(product => product.Storage == kind);
            // Only the first unit proposed counts. It must be of this very kind of storage and one
            // that may be bought now, else the next kind gets its turn.
            if (shop.ShelfPlaces.UnitsToBuy(goods) is not [var (unit, count), ..] || unit.Storage != kind || !shop.ShelfPlaces.MayBuy(unit)) continue;
            var reason = goods.Count == 1 ? Tr.Get("1 ürün raf bekliyor") : Tr.F("{0} ürün raf bekliyor", goods.Count);
            return ToBuy($"unit_{kind}", unit, count, reason, goods);
        }
        return null;
    }

    // The next storey opens once the wall below it is used.
    static Goal? ForFloor(ShopDirector shop)
    {
        // Storeys count from 0, so the number of open ones is also the index of the next, and
        // floor - 1 is the storey below it.
        var floor = shop.OpenFloors;
        if (floor >= ShopFloors.Count || shop.Progress.Level < ShopFloors.AllKeys[floor].Level) return null;

        var used = shop.Storeys.WallCellsUsed(floor - 1);
        if (used >= WallCellsForNextFloor)
        {
            var why = Tr.Get("Yeni bir kat: malı da ayrı, müşterisi de");
            var (title, picture) = (Tr.F("{0} katını aç", new Storey(floor)), FloorPicture(shop.Catalog, floor));
            return new(GoalKind.Floor, $"floor_{floor}", title, why, ShopFloors.AllKeys[floor].Price, picture);
        }
        var units = shop.Catalog.Units.Where(unit => unit.Lane == Lane.Wall && ShopFloors.Of(unit.Storage) == floor - 1 && shop.ShelfPlaces.MayBuy(unit));
        // The cheapest wall unit of the storey below. With none to buy there is no goal, though
        // the wall is not yet full enough.
        if (units.MinBy(static unit => unit.Price) is not { } unit) return null;
        var reason = Tr.F("{0} için {1}/{2} yer", new Storey(floor), used, WallCellsForNextFloor);
        // Rounds up, so that the units cover all missing cells: with 3 of 8 used and a width of 2,
        // (8 - 3 + 2 - 1) / 2 = 3 units.
        return ToBuy($"fill_{floor}", unit, (WallCellsForNextFloor - used + unit.Width - 1) / unit.Width, reason, WaitingProducts(shop, unit.Storage));
    }

    static Goal ToBuy(string id, UnitKind unit, int count, string reason, List<ProductDefinition> goods)
    {
        var title = count < 2 ? ToBuy(unit) : Tr.F("{0} al ×{1}", unit, count);
        // The count goes last in the id, as NumberIn reads the part after the first underscore.
        // Buying one of several changes the id, yet Met cheers only when the whole need is gone.
        return new(GoalKind.Unit, $"{id}_{count}", title, reason, unit.Price, unit.Icon, unit, Count: count, Goods: goods);
    }

    public static string ToBuy(UnitKind unit) => Tr.F("{0} al", unit);
}
