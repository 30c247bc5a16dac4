/*
 * Links each checkout's events to the stock, the sales books, the purse, progress and the till
 * display, so a sale runs through the handlers that Wire attaches. The parameterless Wire comes
 * first: it puts the main till into `tills`, the list that Morning, Takings and Serve walk. Each
 * Step tidies belts after hours and then lets Serve decide which tills run by themselves. Handlers
 * compare their till with Shop.Till to keep the display and combo pay to that one till.
 */
namespace Pennyway;

/// <summary>Ties every till to the shop: its prices, and what its sales set off.</summary>
public sealed partial class Tills : Feature
{
    const int CentsPerSaleCoin = 300;
    const int FewestSaleCoins = 3;
    const int MostSaleCoins = 7;
    const int StaffSaleCoins = 2;
    const int BonusPerScan = 50;                                          // cents a scan
    const int LeastBonus = 100;                                           // cents
    const float SaveAfter = 1;                                            // seconds

    readonly List<Checkout> tills = [];

    public Tills(ShopDirector shop) : base(shop) => Posts = new(this);

    /// <summary>Every till of the shop, the main one first.</summary>
    public IReadOnlyList<Checkout> All => tills;
    public int IndexOf(Checkout till) => tills.IndexOf(till);

    /// <summary>Which cashier works at which till.</summary>
    public TillPosts Posts { get; }

    /// <summary>Every till of the shop, with the quick one.</summary>
    public IEnumerable<Checkout> Every => Shop.QuickTill.Counter is { } quick ? tills.Append(quick) : tills;

    public override int Takings
    {
        get
        {
            int cents = 0;
            foreach (var till in tills) cents += till.TakingsToday;
            return cents;
        }
    }

    public void Wire()
    {
        Wire(Shop.MainTill);
        // Inserted at the front, not appended, so the main till keeps index 0 even if the list
        // already holds others.
        tills.Insert(0, Shop.MainTill);
        People.Tills.All = tills;
        Follow();
    }

    /// <summary>Ties a till to the shop's prices and books.</summary>
    public void Wire(Checkout till)
    {
        // Call this once for each till: the handlers are added and never removed here, so a second
        // call would book every item and payment twice.
        till.Shop = Shop;
        till.Sale.Scanned += _ => Shop.Hiring.CashierScans(till);
        till.Sale.Bought += Shop.Sales.BookItem;
        // Shop.Till is read when the event fires, not while wiring, so the same handler stays
        // right when Shop.Till changes.
        till.Started += shopper => { if (till == Shop.Till) Shop.Sales.Serving(shopper); };
        till.Sale.Paid += (shopper, earned) =>
        {
            if (till == Shop.Till) Shop.TillView.Layer.Say(null);
            Shop.Sales.BookPayment(till, shopper, earned);
        };
        till.Streak.Ended += (length, at) => { if (till == Shop.Till) PayCombo(length, at); };
        till.Line.Changed += () =>
        {
            RefreshQueueChip();
            if (till == Shop.Till && Shop.Mode == ShopMode.Till) Shop.TillView.Layer.ShowStep(till.Payment.Step);
        };
        till.Sale.Sold += (earned, count) => OnSold(till, earned, count);
        till.Sale.Unpaid += product => State.Add(product, 1);              // to the storeroom

        till.Construct(Shop.Optional<IEconomyService>(), Haptics);
        till.Init(Sounds, View);
        till.Enabled = true;
    }

    public override void Morning()
    {
        foreach (var till in tills) till.TakingsToday = till.ServedToday = 0;
    }

    public override void Step()
    {
        // A belt is cleared only while nobody is being served, so a sale still going on after
        // hours keeps its goods.
        if (Shop.Day.AfterHours)
            foreach (var till in Every)
                if (till.Belt.Count > 0 && !till.Serving.Alive) till.Belt.Clear();
        Serve();
    }

    void PayCombo(int length, Vector3 at)
    {
        Sounds.Full();
        // Up to two scans pay the least bonus of 100 cents; three pay 150.
        var bonus = Math.Max(LeastBonus, BonusPerScan * length);
        Shop.Hud.Combo.End(length, "+" + Money.Format(bonus));
        if (Shop.Hud.Combo.Bonus is { } chip) Shop.Purse.Earn(bonus, MoneyReason.Combo, chip);
        else Shop.Purse.Earn(bonus, MoneyReason.Combo, at);
        Shop.Report(Deeds.ScanRun);
    }

    void OnSold(Checkout till, int earned, int count)
    {
        Shop.Report(Deeds.Takings, earned);
        Shop.Report(Deeds.Sell, count);
        Progress.Add(ShopProgress.XpForEachItem * count);
        if (till == Shop.Till) Shop.TillView.Layer.ShowStep(PayStep.None);
        // AutoServe is read at the moment of the sale, not a second later when the save is asked
        // for.
        if (!till.AutoServe) Shop.Later(SaveAfter, () => Shop.Saves?.SaveSoon());  // what the player's own hands did outlives a crash
        if (earned >= 1) FlyCoins(till, earned);
    }

    // Few from a till of the staff: what they sell is theirs to cheer.
    void FlyCoins(Checkout till, int earned)
    {
        if (till == Shop.Till && CoinsFrom is { } payer)
        {
            // Whole division, then limits: 600 cents give 2, raised to 3 coins; 1500 give 5; from
            // 2100 on it stays at 7.
            Shop.Purse.FlyCoins(earned, payer, Math.Clamp(earned / CentsPerSaleCoin, FewestSaleCoins, MostSaleCoins));
            return;
        }
        var drawer = till.Screens.Register.IfAlive?.Node.Position ?? till.Counter.TerminalPoint;
        if (Shop.Roaming && Shop.Purse.Seen(drawer) is { } seen) Shop.Purse.FlyCoins(earned, seen, StaffSaleCoins);
    }
}
