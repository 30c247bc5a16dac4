namespace Pennyway;

/// <summary>What the planner knows and decides about one product.</summary>
public struct StockPlan
{
    public ProductDefinition? Product;
    /// <summary>How many goods a box holds, at least 1.</summary>
    public int BoxSize;
    /// <summary>How many goods are there or coming, baking included.</summary>
    public int Have;
    public int OnShelf;
    public int ShelfRoom;
    public bool MineOnly;
    /// <summary>How many goods are expected to sell in a day.</summary>
    public float Rate;
    /// <summary>How many goods are expected to sell in a day, at today's pace.</summary>
    public float RateNow;
    /// <summary>How many goods to keep beyond the shelves, in whole boxes.</summary>
    public int Buffer;
    /// <summary>Up to how many goods to order.</summary>
    public int Target;
    /// <summary>The stock from which down the evening order is due.</summary>
    public int EveningFrom;
    public bool DueClerk;
    public bool DueEvening;
    /// <summary>How many boxes the clerk should order.</summary>
    public int ClerkBoxes;
    /// <summary>How many boxes the evening order should bring.</summary>
    public int EveningBoxes;
    public StockReason Reason;
    public int SoldToday;
    public int MissedToday;
    public bool Recent;
    public bool MissedRecent;
    public bool Quiet;
    /// <summary>For how many days the stock lasts.</summary>
    public float CoverDays;
    /// <summary>The stock from which down the player wants more to be ordered, 0 = automatic.</summary>
    public int Threshold;

    public readonly bool SoldOutMissed => Have < 1 && MissedRecent;
    /// <summary>Whether the product runs low.</summary>
    public readonly bool Due => Reason is >= StockReason.SoldOut and <= StockReason.Threshold;
}
