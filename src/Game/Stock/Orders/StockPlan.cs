namespace Pennyway;

/// <summary>What the planner knows and decides about one product.</summary>
public struct StockPlan
{
    public ProductDefinition? Product;
    public int CartonSize;                                                // goods a carton, at least 1
    public int Have;                                                      // goods there or coming, baking included
    public int Shelf;
    public int Room;
    public bool MineOnly;
    public float Rate;                                                    // goods expected a day
    public float RateNow;                                                 // today's pace
    public int Buffer;                                                    // whole cartons, in goods
    public int Target;                                                    // goods to order up to
    public int EveningFrom;                                               // the evening order is due from here
    public bool DueClerk;
    public bool DueEvening;
    public int ClerkBoxes;                                                // cartons for the clerk
    public int EveningBoxes;                                              // cartons for the evening
    public StockReason Reason;
    public int SoldToday;
    public int MissedToday;
    public bool Recent;
    public bool MissedRecent;
    public bool Quiet;
    public float CoverDays;                                               // days the stock lasts
    public int Threshold;                                                 // the player's, 0 = automatic

    public readonly bool SoldOutMissed => Have < 1 && MissedRecent;
    /// <summary>Whether the product runs low.</summary>
    public readonly bool Due => Reason is >= StockReason.SoldOut and <= StockReason.Threshold;
}
