namespace Pennyway;

/// What features do each frame; the order stands in the frame step. A tick without a body costs nothing.
partial class MarketDirector
{
    partial void StockroomTick();
    partial void ApplyTillStaff();
    partial void TickVan();

    // What features answer; each sets its own when it starts.
    public Func<bool> ThiefHere { get; set; } = static () => false;
}
