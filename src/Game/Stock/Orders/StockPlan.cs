namespace Pennyway;

/// What the planner knows and decides about one product.
public struct StockPlan
{
    public ProductDefinition? product;
    public int box;                                                       // units a carton, at least 1
    public int have;                                                      // units there or coming, baking included
    public int shelf;
    public int room;
    public bool mineOnly;
    public float rate;                                                    // units expected a day
    public float rateNow;                                                 // today's pace
    public int buffer;                                                    // whole cartons, in units
    public int target;                                                    // units to order up to
    public int eveningFrom;                                               // the evening order is due from here
    public bool dueClerk;
    public bool dueEvening;
    public int clerkBoxes;                                                // cartons for the clerk
    public int eveningBoxes;                                              // cartons for the evening
    public StockReason reason;
    public int soldToday;
    public int missedToday;
    public bool recent;
    public bool missedRecent;
    public bool quiet;
    public float cover;                                                   // days the stock lasts
    public int threshold;                                                 // the player's, 0 = automatic

    public readonly bool SoldOutMissed => have < 1 && missedRecent;
    /// It runs low.
    public readonly bool Due => reason is >= StockReason.SoldOut and <= StockReason.Threshold;
}
