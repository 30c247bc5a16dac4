namespace Pennyway;

// The discount that staff who know the trade get on every box:
// the best clerk by the smile, the best manager by speed. It counts in hundredths of a percent.
partial class Ordering
{
    const int MostDiscount = 1000;
    const int FullPrice = 10000;

    int toldDiscount = -1;                                                // the discount that the player was last told of; −1: none yet

    static int ClerkDiscount(int smile) => 25 + 75 * smile;
    static int ManagerDiscount(int speed) => 100 + 100 * speed;

    // Somebody on a break brings nothing.
    int StaffDiscount
    {
        get
        {
            int clerk = 0, manager = 0;
            foreach (var member in Shop.Staff.Members)
            {
                if (member.role is not (StaffRole.Clerk or StaffRole.Manager) || Shop.Staff.IsPaused(member)) continue;
                if (member.role == StaffRole.Clerk) clerk = Math.Max(clerk, ClerkDiscount(member.smile));
                else manager = Math.Max(manager, ManagerDiscount(member.speed));
            }
            return Math.Min(clerk + manager, MostDiscount);
        }
    }

    // An order is work for every clerk and manager on duty, though only the best of each bring its price down.
    void CountAsWork()
    {
        foreach (var member in Shop.Staff.Members)
            if (member.role is StaffRole.Clerk or StaffRole.Manager && !Shop.Staff.IsPaused(member)) Shop.Staff.NoteWorkday(member);
    }

    public string StaffDiscountPercent => Numbers.Short(StaffDiscount / 100f);

    /// <summary>A price less the discount, rounded half up; nothing becomes free.</summary>
    public static int Less(int cost, int discount)
    {
        if (cost < 1 || discount < 1) return cost;
        var left = FullPrice - Math.Min(discount, MostDiscount);
        return (int)Math.Max(1, ((long)cost * left + FullPrice / 2) / FullPrice);
    }

    /// <summary>What a box costs the shop this week.</summary>
    public int BoxPrice(ProductDefinition? product) => product == null ? 0 : Less(Shop.Prices.BoxCost(product), StaffDiscount);

    /// <summary>Tells the player of a better price, after somebody came, went, paused or learned.</summary>
    public void TellDiscount()
    {
        var (before, now) = (toldDiscount, StaffDiscount);
        if (now == before) return;
        toldDiscount = now;
        Device.Note($"[Trade] staff discount now {now} of {MostDiscount} hundredths of a percent");
        if (before >= 0 && before < now) Hud.Toast(Tr.F("Toptancı indirimin artık %{0}", StaffDiscountPercent));
    }
}
