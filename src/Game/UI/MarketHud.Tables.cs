namespace Pennyway;

/// Colours and lists that several panels share.
partial class MarketHud
{
