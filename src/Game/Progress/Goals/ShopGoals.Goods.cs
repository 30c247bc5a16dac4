namespace Pennyway;

// Goods come before all that money buys: a shelf that stands bare, and what the next order will cost.
partial class ShopGoals
{
    /// <summary>What the purse has for a goal, in cents, once the shelves are restocked and tonight's bills are paid.</summary>
    public static long Savings(ShopDirector shop, Goal goal) =>
        Math.Max(0, shop.Stock.SpareCoins - (goal.Kind == GoalKind.Goods ? 0 : Restock(shop) + FirstBox(shop, goal)));

    // What runs out, and a first box for each free compartment.
    static long Restock(ShopDirector shop)
    {
        shop.Stock.Read(now: false);
        long cents = shop.Ordering.FirstGoods().Sum(line => shop.Ordering.BoxPrice(line.Product));
        for (var i = 0; i < shop.Stock.Stocked.Count; i++)
        {
            var product = shop.Stock.Stocked[i];
            if (!StockCount.IsMissing(shop.Stock.StatusOf(product)) || !shop.Stock.OrderRules.Auto(product)) continue;
            if (shop.Ordering.Orderable(product)) cents += (long)shop.Stock.MissingBoxes(product) * shop.Ordering.BoxPrice(product);
        }
        return cents;
    }

    // A new shelf wants something to stand on it, and so do the goods of a licence.
    static long FirstBox(ShopDirector shop, Goal goal) => goal.Goods is [_, ..] goods ? goods.Min(shop.Ordering.BoxPrice) : 0;

    static Goal? ForBareShelf(ShopDirector shop)
    {
        if (BareShelf(shop) is not var (shelf, goods)) return null;
        var price = goods.Exists(shop.ShelfPlaces.HasBoxes) ? 0 : goods.Min(shop.Ordering.BoxPrice);
        var kind = shelf.Kind;
        return new(GoalKind.Goods, "goods_" + kind.Id, Tr.F("Doldur: {0}", kind), Tr.Get("Boş raf"), price, kind.Icon, kind, Shelf: shelf);
    }

    /// <summary>The first shelf on which nothing ever stood, and the new goods for it:
    /// those in the storeroom, else all that the wholesaler has.</summary>
    public static (Unit Shelf, List<ProductDefinition> Goods)? BareShelf(ShopDirector shop)
    {
        HashSet<ProductDefinition> handled = [];                          // that the staff put on shelves before it
        foreach (var unit in shop.Grid.Shelves)
            if (IsBare(unit) && NewFor(shop, unit, handled) is { Count: > 0 } goods) return (unit, goods);
        return null;
    }

    static bool IsBare(Unit unit)
    {
        foreach (var section in unit.Sections) if (section is not { Product: null, Incoming: 0 }) return false;
        return unit.Sections.Count > 0;
    }

    static List<ProductDefinition> NewFor(ShopDirector shop, Unit unit, HashSet<ProductDefinition> handled)
    {
        var goods = shop.Catalog.Products.FindAll(product => !handled.Contains(product) && shop.ProductOpen(product) && shop.Stock.Of(product).ShelfRoom < 1
            && ShelfSigns.Shows(unit, product, shop.Catalog) && unit.Sections.Exists(section => section.Accepts(product)));
        if (!unit.Mine && shop.Staff.Works(StaffRole.Stocker) && goods.FindAll(shop.ShelfPlaces.HasBoxes) is { Count: > 0 } coming)
        {
            handled.UnionWith(coming.Take(unit.Sections.Count));
            return [];                                                    // they see to it
        }
        var stored = goods.FindAll(good => shop.State.GoodsOf(good) > 0);
        return stored.Count > 0 ? stored : goods.FindAll(good => shop.Ordering.Orderable(good) && shop.Stock.OrderRules.Auto(good));
    }
}
