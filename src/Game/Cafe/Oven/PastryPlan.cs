namespace Pennyway;

/// One pastry as the oven's planner sees it: what there is of it, and whether a tray is wanted.
public sealed class PastryPlan(ProductDefinition product)
{
    const float SoonGone = 0.3f;                                          // days
    const float LateFrom = Oven.BakeSeconds + 10;                         // seconds before closing

    public ProductDefinition Product => product;
    public int Tray { get; } = Oven.TraySize(product);

    // What there is, in units
    public int Room, Shelf, Stock, Have;                                  // on shelves, on them now, in the storeroom, everywhere
    public int Buffer;                                                    // half a day's demand
    public int SoldToday, SoldLately;                                     // with what shoppers missed
    public float Cover = float.MaxValue;                                  // days that it lasts
    public bool Recent, MissedRecent;
    public bool MineOnly;                                                 // only the player fills its shelves
    public bool Unlocked;

    // What is wanted
    public BakeWay Way { get; private set; }
    public int Target { get; private set; }
    public int Line { get; private set; } = -1;                           // a tray is wanted from here down
    public int Need { get; private set; }
    public bool Urgent { get; private set; }
    public bool Ahead { get; private set; }                               // of demand
    public StockReason Why { get; private set; }
    public StockReason Held { get; private set; }                         // why it waits although it is wanted

    public bool Wanted => Need >= 1;
    public bool Now => Wanted && Held == StockReason.None;
    /// The shelves hold less than the player's threshold asks for.
    public bool Capped { get; private set; }

    /// `freePlace`: an empty shelf place is left for it.
    public void Judge(BakeSettings rules, in OvenDay day, bool freePlace)
    {
        (Way, Target, Line, Need, Urgent, Ahead, Why, Held, Capped) = (BakeWay.Waits, 0, -1, 0, false, false, StockReason.None, StockReason.None, false);
        if (rules.Off || !rules.Auto(product)) (Way, Why) = (BakeWay.Off, StockReason.Settings);
        else if (rules.LimitFor(product, Room > 0) is >= 1 and var limit) DownTo(limit);
        else if (Room >= 1) FillShelves();
        else if (rules.Unshelved) KeepOne();
        else if (freePlace && Have == 0 && !MineOnly) (Way, Target, Line, Need, Ahead, Why) = (BakeWay.FreePlace, Tray, 0, Tray, true, StockReason.Paced);
        if (Wanted) Held = HeldBack(day);
    }

    int HalfTray => (Tray + 1) / 2;

    void DownTo(int limit)
    {
        (Way, Target, Capped) = (BakeWay.Threshold, Room > 0 ? Math.Min(limit, Room) : limit, Room > 0 && Room < limit);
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
        Urgent = Have == 0 ? Recent || MissedRecent : Recent && Cover < SoonGone && Have < Target;
        if (Urgent)
        {
            (Line, Need, Why) = (Target - 1, Target - Have, Have == 0 ? StockReason.SoldOut : MissedRecent ? StockReason.Missed : StockReason.Low);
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

    /// Without a shelf, one tray lies ready.
    void KeepOne()
    {
        (Way, Target, Line) = (BakeWay.Reserve, Tray, Tray - HalfTray);
        (Need, Why) = Have > Line ? (0, StockReason.Full) : (Tray - Have, StockReason.Threshold);
    }

    StockReason HeldBack(in OvenDay day)
    {
        if (day.Left < LateFrom && (Have > 0 || SoldToday < 1)) return StockReason.Late;
        if (Ahead && day.Ahead >= day.Pace) return StockReason.Paced;
        return !Urgent && day.Spent >= day.Budget ? StockReason.Budget : StockReason.None;
    }

    float Fill => Room < 1 ? 1 : Have / (float)Room;

    /// Which of two is baked first.
    bool Before(PastryPlan other)
    {
        if (Urgent != other.Urgent) return Urgent;
        if (Have == 0 != (other.Have == 0)) return Have == 0;
        if (Cover != other.Cover) return Cover < other.Cover;
        return Fill != other.Fill ? Fill < other.Fill : string.CompareOrdinal(product.Id, other.Product.Id) < 0;
    }

    /// The next tray, or why there is none. `payable`: its ingredients can be paid; `fits`: the storeroom takes another carton; `hands`:
    /// somebody fills the shelves.
    public static PastryPlan? Next(IReadOnlyList<PastryPlan> all, Func<PastryPlan, bool> payable, bool fits, bool hands, out OvenRest rest)
    {
        PastryPlan? first = null, affordable = null;
        bool any = false, on = false, active = false, wanted = false, threshold = false, gap = false, ownGap = false, shelvedOff = false;
        foreach (var pastry in all)
        {
            if (!pastry.Unlocked) continue;
            any = true;
            on |= pastry.Way != BakeWay.Off;
            shelvedOff |= pastry.Way == BakeWay.Off && pastry.Room > 0;
            if (pastry.Way is BakeWay.Off or BakeWay.Waits) continue;
            active = true;
            threshold |= pastry.Way == BakeWay.Threshold;
            var waits = pastry.Stock > 0 && pastry.Shelf < pastry.Room;
            gap |= waits && !pastry.MineOnly;
            ownGap |= waits && pastry.MineOnly;
            wanted |= pastry.Wanted;
            if (!pastry.Now) continue;
            if (first == null || pastry.Before(first)) first = pastry;
            if ((affordable == null || pastry.Before(affordable)) && payable(pastry)) affordable = pastry;
        }
        rest = any && !on ? OvenRest.Off
            : !active ? shelvedOff ? OvenRest.ShelvedOff : OvenRest.NoShelf
            : !wanted ? threshold ? OvenRest.OverThreshold : gap && hands ? OvenRest.Rested : gap || ownGap ? OvenRest.InStoreroom : OvenRest.ShelvesFull
            : first == null ? OvenRest.Rested
            : !fits ? OvenRest.StoreroomFull
            : affordable == null ? OvenRest.NoMoney : OvenRest.Bakes;
        return rest == OvenRest.Bakes ? affordable : null;
    }
}
