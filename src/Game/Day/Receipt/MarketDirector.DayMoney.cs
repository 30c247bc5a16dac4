using Tarn;

namespace Pennyway;

/// Money of the day that neither the tills nor the wholesaler know of, so that the receipt and the purse can tell of it.
partial class MarketDirector
{
    static readonly string[] GoodsSinks = ["order", "clerk_order", "manager_order", "wages", "electricity"];      // told on their own lines

    void CountMoney(CurrencyChangedEvent change)
    {
        if (!open || economy == null || change.Currency != economy.Soft) return;
        if (change.Delta > 0) CameIn(change.Source);
        else if (Array.IndexOf(GoodsSinks, change.Source) < 0 && !change.Source.StartsWith("license", StringComparison.Ordinal)) Count(ShopDaySave.Invested);

        void CameIn(string source)
        {
            if (source is "tip" or "spill" or "combo" or "request" or "rush") Count(ShopDaySave.Extras);      // earned on the shop's floor
            else if (source is not ("sale" or "vending")) Count(ShopDaySave.Gifts);
        }

        void Count(string id) => SetDayCount(id, DayCountOf(id) + (int)Math.Min(Math.Abs(change.Delta), int.MaxValue / 2));
    }
}
