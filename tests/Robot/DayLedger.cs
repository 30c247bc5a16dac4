namespace Pennyway.Robot;

/// <summary>A day's cents and items, counted from outside the shop's own books.</summary>
public sealed class DayLedger : IDisposable
{
    readonly ShopDirector shop;
    readonly SortedDictionary<string, long> money = new(StringComparer.Ordinal);
    readonly int day;
    readonly int goodsBefore;
    readonly int otherwiseBefore;
    readonly int faultsBefore;
    readonly long coinsBefore;
    readonly long toldBefore;
    readonly HashSet<Checkout> watched = [];
    long? untold;                                                         // what the purse knows of and the receipt doesn't
    int pending, ordered, sold, machineTakings;

    public int Served { get; private set; }

    /// <summary>What the tills took, in cents; the vending machines' money isn't in it.</summary>
    public int Takings { get; private set; }

    /// <summary>Everywhere: on shelves, in the storeroom, on order, in a neighbour's crate,
    /// and in baskets until they are paid.</summary>
    public long GoodsOwned => goodsBefore + ordered - sold + Otherwise - otherwiseBefore;

    public DayLedger(ShopDirector shop)
    {
        this.shop = shop;
        (day, coinsBefore, toldBefore) = (shop.State.Day, shop.Purse.Coins, Told);
        (goodsBefore, otherwiseBefore, pending) = (Goods, Otherwise, Pending);
        faultsBefore = Faults.All.Count;
        EventBus.Subscribe<CurrencyChangedEvent>(OnMoney);
        shop.Orders.Changed += OnOrders;
        WatchTills();
        shop.Tills.Followed += WatchTills;
        shop.Machines.Visitors.Sold += OnMachineSold;
        shop.Tables.Sold += OnEaten;
    }

    int Goods => GoodsOf(shop);

    // Items that came and went neither by an order nor by a sale.
    int Otherwise => shop.Routines.Given + shop.Bakery.Baked - shop.Thieves.Lost - shop.Phone.Sent - shop.PutAside.Fetched;

    /// <summary>Items on shelves and in the storeroom, and in a neighbour's crate.</summary>
    public static int GoodsOf(ShopDirector shop) =>
        shop.Catalog.Products.Sum(shop.Stock.Have) + shop.State.Data.phoneOrder.lines.Sum(line => line.have);

    int Pending => shop.Catalog.Products.Sum(product => shop.Orders.Pending(product) * product.BoxSize);

    // The lines of the day's receipt, without what is settled once it has been read.
    long Told =>
        shop.Features.TotalTakings + Line(ShopDaySave.Extras) + Line(ShopDaySave.Gifts)
        - Line(ShopDaySave.Invested) - Line(ShopDaySave.Ingredients) - (shop.Book.Today?.Purchases ?? 0);

    int Line(string id) => shop.Kept.Count(id);

    void OnMoney(CurrencyChangedEvent change)
    {
        if (change.Source is "wages" or "electricity") untold ??= money.Values.Sum() - (Told - toldBefore);
        money[change.Source] = money.GetValueOrDefault(change.Source) + change.Delta;
    }

    void OnOrders()
    {
        ordered += Math.Max(0, Pending - pending);
        pending = Pending;
    }

    // Some are bought during the day.
    void WatchTills()
    {
        foreach (var till in Counters) if (watched.Add(till)) till.Sale.Sold += OnSold;
    }

    void OnSold(int cents, int goods)
    {
        Served++;
        OnEaten(cents, goods);
    }

    void OnEaten(int cents, int goods)
    {
        Takings += cents;
        sold += goods;
    }

    // All counters, and the quick till that may still be bought today.
    IEnumerable<Checkout> Counters => shop.Tills.All.Append(World.Find(Names.QuickTill)!.Get<Checkout>()!);

    void OnMachineSold(Shopper? buyer, Unit machine, ProductDefinition product)
    {
        machineTakings += shop.Prices.Price(product);
        sold++;
    }

    /// <summary>What is wrong with the day's sums; empty when all is in balance.</summary>
    public List<string> Check()
    {
        List<string> wrong = [];
        Compare("goods", GoodsOwned, Goods);
        Compare("money", coinsBefore + money.Values.Sum(), shop.Purse.Coins);
        Compare("money that the receipt doesn't name", 0, untold ?? 0);
        Compare("sales", Takings, money.GetValueOrDefault("sale"));
        Compare("sales of the machines", machineTakings, money.GetValueOrDefault("vending"));
        wrong.AddRange(shop.Features.Check().Select(finding => finding.ToString()));
        foreach (var fault in Faults.All.Skip(faultsBefore)) wrong.Add(fault.ToString());
        return wrong;

        void Compare(string what, long expected, long found)
        {
            if (expected != found) wrong.Add($"{what}: {expected} expected, {found} found");
        }
    }

    public override string ToString() =>
        $"day {day,3}  level {shop.Progress.Level,2}  served {Served,3}  takings {Takings / 100.0,9:0.00}"
        + $"  purse {shop.Purse.Coins / 100.0,10:0.00}  goods in {ordered,4} out {sold,4} left {Goods,5}  {string.Join(" ", money.Select(row => $"{row.Key} {row.Value}"))}";

    public void Dispose()
    {
        EventBus.Unsubscribe<CurrencyChangedEvent>(OnMoney);
        shop.Orders.Changed -= OnOrders;
        shop.Tills.Followed -= WatchTills;
        foreach (var till in watched) if (till.Alive) till.Sale.Sold -= OnSold;
        shop.Machines.Visitors.Sold -= OnMachineSold;
        shop.Tables.Sold -= OnEaten;
    }
}
