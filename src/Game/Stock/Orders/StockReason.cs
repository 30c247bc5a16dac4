namespace Pennyway;

/// <summary>Why the planner orders a product, or holds.</summary>
public enum StockReason : byte
{
    None, Closed, Baked, Settings, Full, Quiet, Slow, SoldOut, Missed, Low, Threshold, Room, Money, Budget, Late, Paced,
}
