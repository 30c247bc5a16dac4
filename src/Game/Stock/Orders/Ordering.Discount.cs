namespace Pennyway;

/// Staff who know the trade bring every carton's price down: the best clerk by the smile, the best manager by speed.
partial class Ordering
{
    const int TradeCapBp = 1000, Whole = 10000;                           // hundredths of a percent

    int tradeShownBp = -1;                                                // as last told; −1: not yet

    static int ClerkTradeBp(int smile) => 25 + 75 * Math.Clamp(smile, 1, 5);
    static int ManagerTradeBp(int speed) => 100 + 100 * Math.Clamp(speed, 1, 5);

    /// Somebody on a break brings nothing.
    int TradeOffBp
    {
        get
        {
            int clerk = 0, manager = 0;
            foreach (var member in State.Data.staff)
            {
                if (member == null || member.role is not (StaffRole.Clerk or StaffRole.Manager) || Shop.Staff.IsPaused(member)) continue;
                if (member.role == StaffRole.Clerk) clerk = Math.Max(clerk, ClerkTradeBp(member.smile));
                else manager = Math.Max(manager, ManagerTradeBp(member.speed));
            }
            return Math.Min(clerk + manager, TradeCapBp);
        }
    }

    public string StaffDiscountPercent => TradePercent(TradeOffBp);
    static string TradePercent(int bp) => Numbers.Short(bp / 100f);

    /// A price less the discount, rounded half up; nothing becomes free.
    public static int TradeCut(int cost, int bp) => cost < 1 || bp < 1 ? cost : (int)Math.Max(1, ((long)cost * (Whole - Math.Min(bp, TradeCapBp)) + Whole / 2) / Whole);

    int Discounted(int cost) => TradeCut(cost, TradeOffBp);

    /// What a carton costs the shop this week.
    public int BoxPrice(ProductDefinition? product) => product == null ? 0 : Discounted(Shop.Prices.BoxCost(product));

    /// Whenever somebody comes, goes, pauses or learns: the order book follows, and the player hears of a better price.
    public void TradeApply()
    {
        var (before, now) = (tradeShownBp, TradeOffBp);
        if (now == before) return;
        tradeShownBp = now;
        Device.Note($"[Trade] staff discount now {now} of {TradeCapBp} hundredths of a percent");
        if (before >= 0 && before < now) Hud.Toast(Tr.F("Toptancı indirimin artık %{0}", TradePercent(now)));
    }
}
