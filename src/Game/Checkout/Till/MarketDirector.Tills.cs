/*
 * Connects the tills with the shop's prices, progress and money. WireTills wires the main till,
 * puts it at the head of the list and then lets SyncTills see to the extra ones. WireTill
 * subscribes to the till's events and ends in HookTill; a second call for the same till would
 * subscribe twice and count its sales double. Scans and sales count from whichever till is wired,
 * but combos pay only at Till, where the player serves.
 */
namespace Pennyway;

/// Ties every till to the shop: its prices, and what its sales set off.
partial class MarketDirector
{
    const int CentsPerSaleCoin = 300, FewestSaleCoins = 4, MostSaleCoins = 10;
    const int ComboBonus = 50, LeastCombo = 100;                          // cents a scan, cents

    /// Every till of the shop, the main one first.
    readonly List<Checkout> tills = [];

    public IReadOnlyList<Checkout> Tills => tills;

    partial void WireTills()
    {
        WireTill(MainTill);
        tills.Insert(0, MainTill);
        Customers.Tills = tills;
        SyncTills();
        RetireBagChallenge();
    }

    /// The extra tills of the layout.
    partial void SyncTills();

    public void WireTill(Checkout till)
    {
        till.Level = Progress.Level;
        till.Pricing = Prices.Price;
        till.PlainCash = () => FirstDayCalm || Guided;

        till.ItemScanned += product =>
        {
            OnScanned(product);
            Staffing.ClerkScans(till);
        };
        till.Started += shopper => { if (till == Till) OnServing(shopper); };
        till.Paid += (shopper, earned) =>
        {
            if (till == Till) Hud.SetTillLine(null);
            OnPaid(till, shopper, earned);
        };
        till.ComboEnded += (length, at) => { if (till == Till) PayCombo(length, at); };
        till.QueueChanged += () =>
        {
            RefreshQueueChip();
            if (till == Till && mode == MarketMode.Till) Hud.ShowStep(till.PayStep);
        };
        till.Sold += (earned, units) => OnSold(till, earned, units);
        HookTill(till);
    }
    partial void RefreshQueueChip();

    /// More that the till's own screens and close-up need.
    partial void HookTill(Checkout till);

    void PayCombo(int length, Vector3 at)
    {
        WorldFx.CoinFountain(at, 6, 0.6f);
        Sounds.Full();
        // A run of 1 still brings 100 cents; a run of 5 brings 250.
        var bonus = Math.Max(LeastCombo, ComboBonus * length);
        Hud.ShowComboEnd(length, "+" + Money.Format(bonus));
        Earn(bonus, "combo", ScreenPoint(at));
    }

    void OnSold(Checkout till, int earned, int units)
    {
        Report(MissionKeys.Sell, units);
        Progress.Add(MarketProgress.XpPerUnit * units);
        if (till == Till) Hud.ShowStep(PayStep.None);
        // One coin for each 300 cents, within 4 to 10: 900 cents send 4, 2400 send 8, and 3000 or
        // more send 10. Without a screen point for the terminal they start from the middle, at 0.4
        // of the height.
        if (earned > 0) FlyCoins(earned, Math.Clamp(earned / CentsPerSaleCoin, FewestSaleCoins, MostSaleCoins), ScreenPoint(till.TerminalPoint) ?? new(Screen.Width * 0.5f, Screen.Height * 0.4f));
    }

    /// A weekly challenge that no longer exists goes on as another one.
    void RetireBagChallenge()
    {
        var week = State.Data.week;
        if (week.challenge != "bag") return;
        // Levels up to 6 keep the plain target, 7 to 12 take 1.6 times, and 13 upwards 2.5 times.
        var factor = Progress.Level > 12 ? 2.5f : Progress.Level >= 7 ? 1.6f : 1;
        week.challenge = "cash";
        week.target = Math.Max(1, Maths.Round(Array.Find(LocalPaper.Challenges, row => row.Key == "cash").Target * factor));
        // An unfinished challenge stops one short, so the exchange alone can't complete it: 9 done
        // against a target of 5 becomes 4. The target of at least 1 keeps the upper bound from
        // falling below 0.
        week.progress = week.done ? week.target : Math.Clamp(week.progress, 0, week.target - 1);
        State.MarkDirty();
    }
}
