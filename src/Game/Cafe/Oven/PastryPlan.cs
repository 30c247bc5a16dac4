namespace Pennyway;

/// <summary>One pastry as the oven's planner sees it: what there is of it, and whether a tray is wanted.</summary>
public sealed class PastryPlan(ProductDefinition product)
{
    const float SoonSoldOut = 0.3f;                                       // days
    const float TooLateToBake = Oven.BakeSeconds + 10;                    // seconds before closing

    public ProductDefinition Product => product;
    public int Tray { get; } = Oven.TraySize(product);

    // What there is, in items
    public int ShelfRoom;                                                 // on shelves
    /// <summary>Pastries that are on the shelves now.</summary>
    public int OnShelves;
    /// <summary>Pastries in the storeroom.</summary>
    public int InStoreroom;
    /// <summary>Pastries that there are anywhere.</summary>
    public int InShop;
    /// <summary>Pastries for half a day's demand.</summary>
    public int Buffer;
    public int SoldToday;
    /// <summary>Pastries sold lately, with what shoppers missed.</summary>
    public int SoldLately;
    /// <summary>Days that the stock lasts.</summary>
    public float Cover = float.MaxValue;
    public bool Recent;
    public bool MissedRecent;
    /// <summary>Whether only the player fills the pastry's shelves.</summary>
    public bool MineOnly;
    public bool Unlocked;

    // What is wanted
    public BakeWay Way { get; private set; }
    public int Target { get; private set; }
    /// <summary>Another tray is wanted once so few pastries are left.</summary>
    public int BakeFrom { get; private set; } = -1;
    public int Need { get; private set; }
    public bool Urgent { get; private set; }
    /// <summary>Whether the tray is baked ahead of demand.</summary>
    public bool AheadOfDemand { get; private set; }
    public StockReason Why { get; private set; }
    /// <summary>Why the pastry waits although it is wanted.</summary>
    public StockReason HeldBackBy { get; private set; }

    public bool Wanted => Need >= 1;
    public bool WantedNow => Wanted && HeldBackBy == StockReason.None;
    /// <summary>Whether the shelves hold less than the player's threshold asks for.</summary>
    public bool Capped { get; private set; }

    /// <summary>Decides whether a tray of it is wanted. `freePlace`: an empty shelf place is left for it.</summary>
    public void Judge(BakeSettings rules, in OvenDay day, bool freePlace)
    {
        (Way, Target, BakeFrom, Need) = (BakeWay.Waits, 0, -1, 0);
        (Urgent, AheadOfDemand, Capped) = (false, false, false);
        (Why, HeldBackBy) = (StockReason.None, StockReason.None);
        if (rules.Off || !rules.Auto(product)) (Way, Why) = (BakeWay.Off, StockReason.Settings);
        else if (rules.LimitFor(product, ShelfRoom > 0) is >= 1 and var limit) DownTo(limit);
        else if (ShelfRoom >= 1) FillShelves();
        else if (rules.Unshelved) KeepOne();
        else if (freePlace && InShop == 0 && !MineOnly) TakePlace();
        if (Wanted) HeldBackBy = HeldBack(day);
    }

    int HalfTray => (Tray + 1) / 2;

    void DownTo(int limit)
    {
        Capped = ShelfRoom > 0 && ShelfRoom < limit;
        (Way, Target) = (BakeWay.Threshold, Capped ? ShelfRoom : limit);
        BakeFrom = Target;
        if (InShop > Target)
        {
            Why = StockReason.Full;
            return;
        }
        (Need, Why) = (Target - InShop + 1, InShop > 0 ? StockReason.Threshold : StockReason.SoldOut);
        Urgent = InShop == 0 && (Recent || MissedRecent);
    }

    void FillShelves()
    {
        (Way, Target) = (BakeWay.Shelves, ShelfRoom + (MineOnly ? 0 : Buffer));
        Urgent = InShop == 0 ? Recent || MissedRecent : Recent && Cover < SoonSoldOut && InShop < Target;
        if (Urgent)
        {
            (BakeFrom, Need) = (Target - 1, Target - InShop);
            Why = InShop == 0 ? StockReason.SoldOut : RunsLow;
            return;
        }
        BakeFrom = Math.Max(0, ShelfRoom - HalfTray);
        if (InShop > BakeFrom)
        {
            Why = StockReason.Full;
            return;
        }
        Need = ShelfRoom - InShop;
        AheadOfDemand = Need > SoldLately;
        Why = AheadOfDemand ? StockReason.Paced : StockReason.Low;
    }

    StockReason RunsLow => MissedRecent ? StockReason.Missed : StockReason.Low;

    // Without a shelf, one tray lies ready.
    void KeepOne()
    {
        (Way, Target, BakeFrom) = (BakeWay.Reserve, Tray, Tray - HalfTray);
        (Need, Why) = InShop > BakeFrom ? (0, StockReason.Full) : (Tray - InShop, StockReason.Threshold);
    }

    void TakePlace()
    {
        (Way, Target, BakeFrom, Need) = (BakeWay.FreePlace, Tray, 0, Tray);
        (AheadOfDemand, Why) = (true, StockReason.Paced);
    }

    StockReason HeldBack(in OvenDay day)
    {
        if (day.Left < TooLateToBake && (InShop > 0 || SoldToday < 1)) return StockReason.Late;
        if (AheadOfDemand && day.Ahead >= day.MostAhead) return StockReason.Paced;
        return !Urgent && day.Spent >= day.Budget ? StockReason.Budget : StockReason.None;
    }

    float Fill => ShelfRoom < 1 ? 1 : InShop / (float)ShelfRoom;
    bool Gone => InShop == 0;

    // Which of two is baked first.
    bool ComesBefore(PastryPlan other)
    {
        if (Urgent != other.Urgent) return Urgent;
        if (Gone != other.Gone) return Gone;
        if (Cover != other.Cover) return Cover < other.Cover;
        return Fill != other.Fill ? Fill < other.Fill : string.CompareOrdinal(product.Id, other.Product.Id) < 0;
    }

    /// <summary>The next tray, or why there is none. `payable`: its ingredients can be paid; `fits`: the storeroom takes another box;
    /// `hands`: somebody fills the shelves.</summary>
    public static PastryPlan? Next(IReadOnlyList<PastryPlan> all, Func<PastryPlan, bool> payable, bool fits, bool hands, out OvenRest rest)
    {
        PastryPlan? first = null, affordable = null;
        for (var i = 0; i < all.Count; i++)
        {
            var pastry = all[i];
            if (!pastry.Unlocked || !pastry.WantedNow) continue;
            if (first == null || pastry.ComesBefore(first)) first = pastry;
            if ((affordable == null || pastry.ComesBefore(affordable)) && payable(pastry)) affordable = pastry;
        }
        if (first == null) rest = WhyNone(all, hands);
        else if (!fits) rest = OvenRest.StoreroomFull;
        else rest = affordable == null ? OvenRest.NoMoney : OvenRest.Bakes;
        return rest == OvenRest.Bakes ? affordable : null;
    }

    static OvenRest WhyNone(IReadOnlyList<PastryPlan> all, bool hands)
    {
        if (Any(static _ => true) && !Any(static pastry => pastry.Way != BakeWay.Off)) return OvenRest.Off;
        if (!Any(static pastry => pastry.Planned))
            return Any(static pastry => pastry.Way == BakeWay.Off && pastry.ShelfRoom > 0) ? OvenRest.ShelvedOff : OvenRest.NoShelf;
        if (Any(static pastry => pastry.Wanted)) return OvenRest.Rested;
        if (Any(static pastry => pastry.Way == BakeWay.Threshold)) return OvenRest.OverThreshold;
        if (hands && Any(static pastry => pastry.CouldFill && !pastry.MineOnly)) return OvenRest.Rested;
        return Any(static pastry => pastry.CouldFill) ? OvenRest.InStoreroom : OvenRest.ShelvesFull;

        bool Any(Func<PastryPlan, bool> which)
        {
            for (var i = 0; i < all.Count; i++) if (all[i].Unlocked && which(all[i])) return true;
            return false;
        }
    }

    bool Planned => Way is not (BakeWay.Off or BakeWay.Waits);

    // The storeroom has what its shelves lack.
    bool CouldFill => Planned && InStoreroom > 0 && OnShelves < ShelfRoom;
}

/// <summary>Which of the player's rules a pastry is baked by.</summary>
public enum BakeWay
{
    Off, Shelves, Threshold, Reserve, FreePlace, Waits,
}

/// <summary>Why the oven bakes, or rests.</summary>
public enum OvenRest
{
    Bakes, Off, NoShelf, ShelvesFull, StoreroomFull, NoMoney, ShelvedOff, OverThreshold, Rested, InStoreroom,
}

/// <summary>What the barista may bake today. Trays ahead of demand are few, and their cost follows what pastries brought yesterday.
/// Amounts in cents, the time in seconds.</summary>
public readonly record struct OvenDay(float Left, int Spent, int Budget, int Ahead, int MostAhead)
{
    const int LeastBudget = 4000;
    const int LeastAhead = 2;                                             // trays
    const float BudgetShare = 2;                                          // of what pastries brought yesterday

    /// <summary>What a day after such sales may spend on trays ahead of demand, and how many there may be.</summary>
    public static (int Budget, int MostAhead) After(int soldYesterday, int worthYesterday, float meanTray)
    {
        var budget = (int)MathF.Round(worthYesterday * BudgetShare);
        var trays = (int)MathF.Ceiling(soldYesterday / MathF.Max(1, meanTray) - 0.0001f);
        return (Math.Max(LeastBudget, budget), Math.Max(LeastAhead, trays + 1));
    }
}
