using System.Runtime.InteropServices;

namespace Pennyway;

/// <summary>One picture of how much of each product the shop holds and where.
/// Everybody may ask at any time; it is counted four times a second at most.</summary>
public sealed partial class StockCount(ShopDirector shop) : Feature(shop)
{
    const float SnapSeconds = 0.25f;                                      // of real time
    const int EmptyStamp = 17;
    const int Unlisted = 0x3FFFFFFF;

    readonly Dictionary<ProductDefinition, StockSnap> snaps = [];
    readonly List<ProductDefinition> met = [];                            // in the order they were first met
    IReadOnlyList<Section>? placesLeft;                                   // once somebody has asked
    Dictionary<ProductDefinition, int>? catalogAt;
    float freshUntil;
    int stamp = EmptyStamp, gone;
    bool awaited;

    /// <summary>Every product that is on a shelf, in a box or under way.</summary>
    public IReadOnlyList<ProductDefinition> Stocked => met;

    /// <summary>The free compartments for more of what stands somewhere already.</summary>
    public IReadOnlyList<Section> PlacesLeft
    {
        get
        {
            Read(now: false);
            return placesLeft ??= Shop.ShelfPlaces.ForMore();
        }
    }

    /// <summary>A number that changes whenever a figure does: whoever drew the stock compares it.</summary>
    public int Stamp
    {
        get
        {
            Read(now: false);
            return stamp;
        }
    }

    /// <summary>Whether some product of the shelves has run out.</summary>
    public bool AnyGone()
    {
        Read(now: false);
        return gone > 0;
    }

    /// <summary>Whether the van brings something that the shop has none of.</summary>
    public bool Awaited
    {
        get
        {
            Read(now: false);
            return awaited;
        }
    }

    /// <summary>Whether cards tell what is missing: they do from the second day on.</summary>
    public bool TagsOpen => State.Day >= 2 && !Shop.Guided;

    public StockSnap Of(ProductDefinition? product)
    {
        if (product == null) return default;
        Read(now: false);
        return SnapOf(product);
    }

    /// <summary>How many goods of a product are on shelves, in the storeroom and on their way, counted now.</summary>
    public int Have(ProductDefinition product)
    {
        var goods = State.GoodsOf(product) + Shop.Orders.Pending(product) * Math.Max(1, product.BoxSize);
        foreach (var unit in Grid.Units)
            foreach (var section in unit.Sections)
                if (section.Product == product) goods += section.Stocked;
        return goods;
    }

    public StockStatus StatusOf(ProductDefinition? product) => Of(product).Status;

    public static bool IsMissing(StockStatus status) => status is StockStatus.Gone or StockStatus.Low or StockStatus.ShelfOnly;

    /// <summary>Where a state stands in the list of missing goods: the most urgent is first.</summary>
    public static int MissingRank(StockStatus status) => status switch
    {
        StockStatus.Gone => 0,
        StockStatus.Low => 1,
        StockStatus.ShelfOnly => 2,
        StockStatus.Shelve => 3,
        _ => 4,
    };

    /// <summary>The product's place in the catalogue.</summary>
    public int CatalogIndex(ProductDefinition? product)
    {
        if (catalogAt == null)
        {
            catalogAt = [];
            foreach (var one in Catalog.Products) catalogAt.TryAdd(one, catalogAt.Count);
        }
        return product != null && catalogAt.TryGetValue(product, out var at) ? at : Unlisted;
    }

    /// <summary>Lists every product the shop has or expects, counted anew.</summary>
    public void Gather(List<StockSnap> into)
    {
        into.Clear();
        Read(now: true);
        foreach (var product in met) into.Add(snaps[product]);
    }

    StockSnap SnapOf(ProductDefinition product) => snaps.TryGetValue(product, out var snap) ? snap : new() { Product = product };

    ref StockSnap Counting(ProductDefinition product)
    {
        ref var snap = ref CollectionsMarshal.GetValueRefOrAddDefault(snaps, product, out var known);
        if (!known)
        {
            snap.Product = product;
            met.Add(product);
        }
        return ref snap;
    }

    /// <summary>Counts anew: `now`, or only if the last count is old.</summary>
    public void Read(bool now)
    {
        if (!now && Time.Real < freshUntil) return;
        freshUntil = Time.Real + SnapSeconds;
        snaps.Clear();
        met.Clear();
        (stamp, gone, awaited, placesLeft) = (EmptyStamp, 0, false, null);
        if (State is null) return;                                        // the display may stand before the shop does
        CountShelves();
        foreach (var box in State.Pile) CountBox(box);
        if (State.HeldBox is { } held) CountBox(held);
        foreach (var order in Shop.Orders.Rows)
            if (order.units >= 1 && Catalog.Product(order.product) is { } product) Counting(product).OnOrder += order.units;
        if (Shop.Book.Today != null)
            foreach (var product in met) Counting(product).SoldToday = Shop.Book.Today.Sold.GetValueOrDefault(product);
        RebuildPlan();
        Judge();
    }

    void CountShelves()
    {
        var units = Grid.Units;
        for (var i = 0; i < units.Count; i++)
        {
            var sections = units[i].Sections;
            for (var k = 0; k < sections.Count; k++)
            {
                var section = sections[k];
                if (section.Product == null) continue;
                ref var snap = ref Counting(section.Product);
                var goods = section.Stocked;
                snap.OnShelf += goods;
                snap.ShelfRoom += section.Capacity;
                snap.HasGap |= goods == 0;
            }
        }
    }

    void CountBox(BoxSave box)
    {
        if (box.units < 1 || Catalog.Product(box.product) is not { } product) return;
        ref var snap = ref Counting(product);
        snap.Stored += box.units;
        snap.Boxes++;
    }

    void Judge()
    {
        var threshold = OrderRules.Threshold;
        foreach (var product in met)
        {
            ref var snap = ref Counting(product);
            snap.Status = Judged(snap, plans.GetValueOrDefault(product), threshold, Shop.Bakery.Holds(product));
            if (snap.Status == StockStatus.Gone) gone++;
            awaited |= snap is { OnOrder: > 0, OnShelf: 0, Stored: 0 };
            Sign(CatalogIndex(product));
            Sign(snap.OnShelf);
            Sign(snap.ShelfRoom);
            Sign(snap.Stored * 7 + snap.Boxes);
            Sign(snap.OnOrder);
            Sign((int)snap.Status);
        }

        void Sign(int value) => stamp = unchecked(stamp * 31 + value);
    }

    /// <summary>The state of a product's stock: the first that fits, from the worst on.</summary>
    internal static StockStatus Judged(in StockSnap snap, in StockPlan plan, int threshold, bool baking)
    {
        if (snap.ShelfRoom < 1 || snap.Product == null) return StockStatus.None;
        if (snap.Have <= 0 && !baking) return StockStatus.Gone;

        var planned = plan.Product == snap.Product && plan.Reason > StockReason.Settings;
        if (planned ? plan.Due : OrderBook.RunsLow(snap.Have, snap.ShelfRoom, snap.SoldToday, threshold)) return StockStatus.Low;

        if (snap is { HasGap: true, Stored: >= 1 }) return StockStatus.Shelve;
        var wanted = plan is { Buffer: >= 1, Quiet: false } && plan.Target - plan.Have >= plan.BoxSize;
        return wanted && snap is { OnShelf: >= 1, Stored: <= 0, OnOrder: <= 0 } && !baking ? StockStatus.ShelfOnly : StockStatus.None;
    }
}
