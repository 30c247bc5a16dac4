namespace Pennyway;

/// <summary>One pastry as the oven's planner sees it: what there is of it, and whether a tray is wanted.</summary>
public sealed class PastryPlan(ProductDefinition product)
{
    const float SoonSoldOut = 0.3f;                                       // days
    const float TooLateToBake = Oven.BakeSeconds + 10;                    // seconds before closing

    public ProductDefinition Product => product;
    public int Tray { get; } = Oven.TraySize(product);

    // What there is, in units
    public int Room;                                                      // on shelves
    /// <summary>Pastries that are on the shelves now.</summary>
    public int Shelf;
    /// <summary>Pastries in the storeroom.</summary>
    public int Stock;
    /// <summary>Pastries that there are anywhere.</summary>
    public int Have;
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
    public int Line { get; private set; } = -1;
    public int Need { get; private set; }
    public bool Urgent { get; private set; }
    /// <summary>Whether the tray is baked ahead of demand.</summary>
    public bool Ahead { get; private set; }
    public StockReason Why { get; private set; }
    /// <summary>Why the pastry waits although it is wanted.</summary>
    public StockReason Held { get; private set; }

    public bool Wanted => Need >= 1;
    public bool Now => Wanted && Held == StockReason.None;
    /// <summary>Whether the shelves hold less than the player's threshold asks for.</summary>
    public bool Capped { get; private set; }

    /// <summary>Decides whether a tray of it is wanted. `freePlace`: an empty shelf place is left for it.</summary>
    public void Judge(BakeSettings rules, in OvenDay day, bool freePlace)
    {
        (Way, Target, Line, Need) = (BakeWay.Waits, 0, -1, 0);
        (Urgent, Ahead, Capped) = (false, false, false);
        (Why, Held) = (StockReason.None, StockReason.None);
        if (rules.Off || !rules.Auto(product)) (Way, Why) = (BakeWay.Off, StockReason.Settings);
        else if (rules.LimitFor(product, Room > 0) is >= 1 and var limit) DownTo(limit);
        else if (Room >= 1) FillShelves();
        else if (rules.Unshelved) KeepOne();
        else if (freePlace && Have == 0 && !MineOnly) TakePlace();
        if (Wanted) Held = HeldBack(day);
    }

    int HalfTray => (Tray + 1) / 2;

    void DownTo(int limit)
    {
        Capped = Room > 0 && Room < limit;
        (Way, Target) = (BakeWay.Threshold, Capped ? Room : limit);
        Line = Target;
        if (Have > Target)
        {
            Why = StockReason.Full;
            return;
        }
        (Need, Why) = (Target - Have + 1, Have > 0 ? StockReason.Threshold : StockReason.SoldOut);
        Urgent = Have == 0 && (Recent || MissedRecent);
    }

    void FillShelves()
    {
        (Way, Target) = (BakeWay.Shelves, Room + (MineOnly ? 0 : Buffer));
        Urgent = Have == 0 ? Recent || MissedRecent : Recent && Cover < SoonSoldOut && Have < Target;
        if (Urgent)
        {
            (Line, Need) = (Target - 1, Target - Have);
            Why = Have == 0 ? StockReason.SoldOut : RunsLow;
            return;
        }
        Line = Math.Max(0, Room - HalfTray);
        if (Have > Line)
        {
            Why = StockReason.Full;
            return;
        }
        Need = Room - Have;
        Ahead = Need > SoldLately;
        Why = Ahead ? StockReason.Paced : StockReason.Low;
    }

    StockReason RunsLow => MissedRecent ? StockReason.Missed : StockReason.Low;

    // Without a shelf, one tray lies ready.
    void KeepOne()
    {
        (Way, Target, Line) = (BakeWay.Reserve, Tray, Tray - HalfTray);
        (Need, Why) = Have > Line ? (0, StockReason.Full) : (Tray - Have, StockReason.Threshold);
    }

    void TakePlace()
    {
        (Way, Target, Line, Need) = (BakeWay.FreePlace, Tray, 0, Tray);
        (Ahead, Why) = (true, StockReason.Paced);
    }

    StockReason HeldBack(in OvenDay day)
    {
        if (day.Left < TooLateToBake && (Have > 0 || SoldToday < 1)) return StockReason.Late;
        if (Ahead && day.Ahead >= day.MostAhead) return StockReason.Paced;
        return !Urgent && day.Spent >= day.Budget ? StockReason.Budget : StockReason.None;
    }

    float Fill => Room < 1 ? 1 : Have / (float)Room;

    // Which of two is baked first.
    bool Before(PastryPlan other)
    {
        if (Urgent != other.Urgent) return Urgent;
        if (Have == 0 != (other.Have == 0)) return Have == 0;
        if (Cover != other.Cover) return Cover < other.Cover;
        return Fill != other.Fill ? Fill < other.Fill : string.CompareOrdinal(product.Id, other.Product.Id) < 0;
    }

    /// <summary>The next tray, or why there is none. `payable`: its ingredients can be paid; `fits`: the storeroom takes another carton;
    /// `hands`: somebody fills the shelves.</summary>
    public static PastryPlan? Next(IReadOnlyList<PastryPlan> all, Func<PastryPlan, bool> payable, bool fits, bool hands, out OvenRest rest)
    {
        PastryPlan? first = null, affordable = null;
        for (var i = 0; i < all.Count; i++)
        {
            var pastry = all[i];
            if (!pastry.Unlocked || !pastry.Now) continue;
            if (first == null || pastry.Before(first)) first = pastry;
            if ((affordable == null || pastry.Before(affordable)) && payable(pastry)) affordable = pastry;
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
            return Any(static pastry => pastry.Way == BakeWay.Off && pastry.Room > 0) ? OvenRest.ShelvedOff : OvenRest.NoShelf;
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
    bool CouldFill => Planned && Stock > 0 && Shelf < Room;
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
