namespace Pennyway;

/// Short codes for the log, and which reasons mean an order.
public static class StockReasons
{
    static readonly string[] Codes =
    [
        "none", "closed", "baked", "settings", "full", "quiet", "slow", "soldout", "missed", "low", "threshold", "room", "money", "budget", "late", "paced", "request", "noted",
    ];

    public static bool Due(StockReason reason) => reason is >= StockReason.SoldOut and <= StockReason.Threshold;
}
