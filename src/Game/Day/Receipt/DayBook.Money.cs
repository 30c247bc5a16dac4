using Tarn;

namespace Pennyway;

/// Money of the day that neither the tills nor the wholesaler know of, so that the receipt and the purse can tell of it.
partial class DayBook
{
    static readonly string[]
        GoodsSinks = ["order", "clerk_order", "manager_order", "wages", "electricity", "bake"],      // told on their own lines
        FloorSources = [MissionKeys.Tip, "cashier_smile", MissionKeys.Spill, MissionKeys.Combo, MissionKeys.Request, MissionKeys.Phone, "thief", "rush", "cafe_table", "activity"];      // part of the profit, as goods went out for some of them

    public void CountMoney(CurrencyChangedEvent change)
    {
        if (Shop.Day.Phase == DayPhase.Night || !Shop.Purse.IsCoins(change)) return;      // the critic pays as the receipt is written
        if (change.Delta > 0) CameIn(change.Source);
        else if (Array.IndexOf(GoodsSinks, change.Source) < 0) Count(ShopDaySave.Invested);

        void CameIn(string source)
        {
            if (Array.IndexOf(FloorSources, source) >= 0) Count(ShopDaySave.Extras);
            else if (source is not (MoneySources.Sale or MoneySources.Vending or MoneySources.Drink)) Count(ShopDaySave.Gifts);
        }

        void Count(string id) => Shop.Kept.AddCount(id, (int)Math.Min(Math.Abs(change.Delta), int.MaxValue / 2));
    }
}
