namespace Pennyway;

/// <summary>The book of the day: what was sold, missed and bought.</summary>
public sealed partial class DayBook(ShopDirector shop) : Feature(shop)
{
    /// <summary>The running day's figures; none before the first morning.</summary>
    public DayReport? Today { get; private set; }

    public ReportCard Card => field ??= new(this);
    public SpendChips Chips => field ??= new(Shop);

    public override void Start()
    {
        People.Missed += product => { if (Today != null) DayReport.Count(Today.Missed, product); };
        People.Wished += product =>
        {
            State.Ask(Licenses.Of(product));
            if (Today != null) DayReport.Count(Today.Wished, product);
        };
    }

    public override void Step() => Chips.Step();

    /// <summary>Tells of today's money, at a tap on the coins.</summary>
    public void OpenPurse()
    {
        if (Hud.ModalOpen || Shop.Guided) return;
        Sounds.Click();
        Card.ShowPurse();
    }

    /// <summary>Goes on with the figures of a day after a restart.
    /// Goods that gained or lost worth behind its receipt, as boxes do that land at night,
    /// count as if they had done so before the morning.</summary>
    public void GoOn(DayReport kept)
    {
        Today = kept;
        if (Shop.Kept.Count(StockShown) is not (> 0 and var shown)) return;
        var worth = StockWorth();
        kept.StockStart += worth - shown;
        Shop.Kept.SetCount(StockShown, worth);
    }

    public void Begin() => Today = Shop.Kept.Begun ?? new()
    {
        Day = State.Day, LevelBefore = Progress.Level, FillBefore = Progress.Fill, Rating = Shop.Sales.Rating, StockStart = StockWorth(),
    };

    /// <summary>What the last day's sales left after all that was bought and paid, in cents; 0 if that was more.</summary>
    public int LastProfit => State.Data.lastProfit;

    /// <summary>All goods on shelves and on the way there, in boxes,
    /// in hand and on order, at what they cost. In cents.</summary>
    public int StockWorth() => Maths.Round(ExactWorth());

    float ExactWorth()
    {
        float cents = 0;
        foreach (var unit in Grid.Units)
            foreach (var section in unit.Sections) cents += Shop.Prices.ItemCost(section.Product) * section.Owned;
        foreach (var box in State.Pile) cents += Shop.Prices.ItemCost(Catalog.Product(box.product)) * box.units;
        if (State.HeldBox is { } held) cents += Shop.Prices.ItemCost(State.HeldProduct) * held.units;
        foreach (var line in State.Data.phoneOrder.lines) cents += Shop.Prices.ItemCost(Catalog.Product(line.product)) * line.have;
        foreach (var order in Shop.Orders.Rows)
        {
            if (order.units < 1) continue;
            var paid = Shop.Orders.Paid(order.product);
            cents += paid > 0 ? paid : order.units * Shop.Prices.BoxCost(Catalog.Product(order.product));
        }
        return cents;
    }

    /// <summary>Books goods that were bought. They stand on a line of their own on the day's receipt;
    /// what stays in the shop is no cost of the day.</summary>
    public void BookPurchase(int cents)
    {
        if (Today != null) Today.Purchases += cents;
    }

    /// <summary>Books goods that nobody paid for, as if they had been here since the morning: a present makes what was sold no cheaper.
    /// They lie in the storeroom already, and what they add is rounded as the evening's stock is, as a whole.</summary>
    public void BookGift(ProductDefinition product, int count)
    {
        if (Today != null) Today.StockStart += StockWorth() - Maths.Round(ExactWorth() - Shop.Prices.ItemCost(product) * count);
    }

    /// <summary>Counts all other money of the day, for the receipt and the purse.</summary>
    public void CountMoney(CurrencyChangedEvent change)
    {
        if (Shop.Day.Phase == DayPhase.Night || !Shop.Purse.IsCoins(change)) return;      // the critic pays as the receipt is written
        var line = MoneyReason.LineOf(change.Source);
        var cents = (int)Math.Min(Math.Abs(change.Delta), int.MaxValue / 2);
        if (line == ReceiptLine.Returned) cents -= TakenBack(cents);
        Count(line switch
        {
            ReceiptLine.Own => null,
            ReceiptLine.Tips or ReceiptLine.Orders => ShopDaySave.Extras,
            _ => change.Delta > 0 ? ShopDaySave.Gifts : ShopDaySave.Invested,
        });
        Count(line switch
        {
            ReceiptLine.Orders => ShopDaySave.Orders,
            ReceiptLine.Licenses => ShopDaySave.Licenses,
            ReceiptLine.Tasks => ShopDaySave.Tasks,
            ReceiptLine.Chores => ShopDaySave.Chores,
            ReceiptLine.Garden => ShopDaySave.Garden,
            _ => null,
        });

        void Count(string? what)
        {
            if (what != null) Shop.Kept.AddCount(what, cents);
        }
    }

    // What was bought today and is sold again was no gift: as much of the money as was spent today comes off that.
    int TakenBack(int cents)
    {
        var back = Math.Min(cents, Shop.Kept.Count(ShopDaySave.Invested) - Shop.Kept.Count(ShopDaySave.Licenses));
        Shop.Kept.AddCount(ShopDaySave.Invested, -back);
        return back;
    }

    public override IEnumerable<Finding> Check()
    {
        if (Today is not { } slip || !Shop.Day.Working) yield break;
        if (slip.Day != State.Day) yield return $"On day {State.Day} the receipt of day {slip.Day} is written";
        if (slip.Purchases < 0) yield return $"The receipt counts {slip.Purchases} cents of goods bought";
        if (Card.SlipSales(slip) is var sales && sales != Shop.Features.TotalTakings)
            yield return $"The receipt's goods come to {sales} cents, its sales to {Shop.Features.TotalTakings}";
    }
}
