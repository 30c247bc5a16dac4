namespace Pennyway;

/// Short codes for the log, and which reasons mean an order.
public static class StockReasons
{
    public static bool Due(StockReason reason) => reason is >= StockReason.SoldOut and <= StockReason.Threshold;
}
