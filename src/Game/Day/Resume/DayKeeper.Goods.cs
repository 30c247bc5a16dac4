namespace Pennyway;

// Keeps count of the goods that shoppers carry, which belong to nobody's shelf: the day save has them, and the next launch puts them back.
partial class DayKeeper
{
    const float RewatchSeconds = 2;

    readonly Dictionary<Checkout, TillWatch> watches = [];
    readonly Dictionary<ProductDefinition, int> carriedNow = [];
    readonly List<StockSave> unknownGoods = [];                           // of products this version doesn't know: kept for one that does
    readonly List<ProductDefinition> basketNow = [];
    readonly List<Node> flyingNow = [];
    int watchedTills = -1;
    float rewatchAt;

    void WatchTills()
    {
        if (Shop.Tills.All.Count == watchedTills && Time.Real < rewatchAt) return;
        (watchedTills, rewatchAt) = (Shop.Tills.All.Count, Time.Real + RewatchSeconds);
        for (var i = 0; i < Shop.Tills.All.Count; i++) Watch(Shop.Tills.All[i]);
        if (Shop.QuickTill.Counter is { } quick) Watch(quick);
        foreach (var till in watches.Keys) if (!till.Alive) watches.Remove(till);
    }

    void Watch(Checkout till)
    {
        if (till.Alive && !watches.ContainsKey(till)) watches[till] = new TillWatch(till);
    }

    void WriteCarried(ShopDaySave record)
    {
        carriedNow.Clear();
        foreach (var shopper in People.Shoppers)
        {
            if (!shopper.Alive) continue;
            basketNow.Clear();
            shopper.Goods.BasketProducts(basketNow);
            foreach (var product in basketNow) DayReport.Count(carriedNow, product);
        }
        foreach (var (till, watch) in watches)
        {
            if (!till.Alive) continue;
            foreach (var (product, _) in till.Belt) DayReport.Count(carriedNow, product);
            foreach (var product in till.Sale.Rung) DayReport.Count(carriedNow, product);
            till.Sale.ListUnderWay(flyingNow);
            foreach (var item in flyingNow) if (watch.Loaded.TryGetValue(item, out var product)) DayReport.Count(carriedNow, product);
        }
        WriteLines(carriedNow, record.carried);
        record.carried.AddRange(unknownGoods);
    }

    // Once a launch; answers how many goods came into the storeroom.
    // Where the day or its evening goes on they lie on their shelves again: a box for each would fill the storeroom.
    int ReturnCarried(bool toShelves)
    {
        var stored = 0;
        unknownGoods.Clear();
        foreach (var row in daySave.carried)
        {
            if (Catalog.Product(row.product) is not { } product)
            {
                unknownGoods.Add(row);
                continue;
            }
            var left = toShelves ? BackOnShelves(product, row.units) : row.units;
            State.Add(product, left);
            stored += left;
        }
        if (daySave.carried.Count == unknownGoods.Count) return 0;

        daySave.carried = [.. unknownGoods];
        Grid.Save();                                                      // shelves, storeroom and baskets are written together
        MarkDayDirty();
        return stored;
    }

    // How many find no room there.
    int BackOnShelves(ProductDefinition product, int count)
    {
        foreach (var section in Grid.Units.SelectMany(unit => unit.Sections))
        {
            if (count < 1 || section.Product != product || section.IsLane || !section.HasRoom) continue;
            var fits = Math.Min(count, section.Capacity - section.Count);
            section.Restore(product, section.Count + fits);
            count -= fits;
        }
        return count;
    }
}
