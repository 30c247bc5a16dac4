namespace Pennyway;

/// <summary>What the planner knows and decides about one product.</summary>
public struct StockPlan
{
    public ProductDefinition? Product;
    /// <summary>Goods a carton, at least 1.</summary>
    public int CartonSize;
    /// <summary>Goods there or coming, baking included.</summary>
    public int Have;
    public int Shelf;
    public int Room;
    public bool MineOnly;
    /// <summary>Goods expected a day.</summary>
    public float Rate;
    /// <summary>Today's pace.</summary>
    public float RateNow;
    /// <summary>Whole cartons, in goods.</summary>
    public int Buffer;
    /// <summary>Goods to order up to.</summary>
    public int Target;
    /// <summary>The evening order is due from here.</summary>
    public int EveningFrom;
    public bool DueClerk;
    public bool DueEvening;
    /// <summary>Cartons for the clerk.</summary>
    public int ClerkBoxes;
    /// <summary>Cartons for the evening.</summary>
    public int EveningBoxes;
    public StockReason Reason;
    public int SoldToday;
    public int MissedToday;
    public bool Recent;
    public bool MissedRecent;
    public bool Quiet;
    /// <summary>Days the stock lasts.</summary>
    public float CoverDays;
    /// <summary>The player's, 0 = automatic.</summary>
    public int Threshold;

    public readonly bool SoldOutMissed => Have < 1 && MissedRecent;
    /// <summary>Whether the product runs low.</summary>
    public readonly bool Due => Reason is >= StockReason.SoldOut and <= StockReason.Threshold;
}
