using Tarn;

namespace Pennyway;

/// Money of the day that neither the tills nor the wholesaler know of, so that the receipt and the purse can tell of it.
partial class MarketDirector
{
    static readonly string[] GoodsSinks = ["order", "clerk_order", "manager_order", "wages", "electricity"];      // told on their own lines

    void CountMoney(CurrencyChangedEvent change)
    {
        if (!open || economy == null || change.Currency != economy.Soft) return;
        if (change.Delta > 0 && change.Source is "tip" or "spill" or "combo" or "request") More(ShopDaySave.Extras, change.Delta);
        else if (change.Delta < 0 && Array.IndexOf(GoodsSinks, change.Source) < 0 && !change.Source.StartsWith("license", StringComparison.Ordinal)) More(ShopDaySave.Invested, -change.Delta);

        void More(string id, long cents) => SetDayCount(id, DayCountOf(id) + (int)Math.Min(cents, int.MaxValue / 2));
    }
}
