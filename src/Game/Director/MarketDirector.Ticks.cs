namespace Pennyway;

/// What features do each frame; the order stands in the frame step. A tick without a body costs nothing.
partial class MarketDirector
{
    partial void StockroomTick();
}
