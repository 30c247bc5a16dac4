namespace Pennyway;

/// What was taken from the shop window.
public sealed class ShopSave
{
    public const string Key = "market_shop";

    public int version = 1;
    public int ticketDate;                                                // local date of the last free express ticket, as yyyymmdd
}
