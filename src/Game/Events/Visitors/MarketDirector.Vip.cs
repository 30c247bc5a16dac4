/*
 * Plans up to two special guests a day, sends them in when their time comes, and settles up as
 * they leave. PlanVip fills vipVisits with times as shares of the opening hours; VipVisits takes
 * the earliest once it is due and has SendVip spawn the guest. The counts in State.Reviews let a
 * day that is begun again skip guests who already came. VipExited then works out tip, records and
 * reputation for a guest who paid.
 */
namespace Pennyway;

/// One or two important guests on some days: they buy a lot, and tip when they liked it.
partial class MarketDirector
{
    const int VipFirstDay = 5, VipLevel = 8, VipBigShop = 20;
    const int VipLeastBudget = 110, VipMostBudget = 160;                  // dollars
    const float VipBigBudget = 1.3f, VipTipFive = 0.1f, VipTipFour = 0.05f;
    const float VipLatest = 0.8f, VipRetry = 0.1f;                        // of the opening hours

    readonly List<float> vipVisits = [];                                  // still to come today

    public bool VipOpen => State.Day >= VipFirstDay && Progress.Level >= VipLevel && !Guided;

    partial void InitCustomersMore() => Customers.Exited += shopper => { if (shopper.Vip) VipExited(shopper); };

    /// The same day plans the same guests, however often it is begun.
    partial void PlanVip()
    {
        vipVisits.Clear();
        if (!VipOpen) return;
        var (record, dice) = (State.Reviews, new Dice(State.Day * 7919 + 101));
        // All three are drawn before any branch, so the times stay the same for a day whatever was
        // stored or has already come.
        float luck = dice.Value(), first = dice.Value(), second = dice.Value();
        if (record.vipDay != State.Day || record.vipPlanned < 1)
        {
            if (record.vipDay != State.Day) (record.vipDay, record.vipsToday) = (State.Day, 0);
            // Stored one higher than the number of guests, so that 0 means not yet planned and 1
            // means nobody comes. Keeping it stops a later change in RepStars from altering the
            // day's plan.
            record.vipPlanned = 1 + (RepStars >= 4 ? 2 : luck < 0.6f || RepStars > 1 ? 1 : 0);
            State.MarkReviewsDirty();
        }
        int planned = Math.Min(record.vipPlanned, 3) - 1;
        // With two guests the first comes between 0.15 and 0.32, ahead of the second at 0.4 to
        // 0.6; a lone guest may come as late as 0.55.
        if (planned >= 1 && record.vipsToday < 1) vipVisits.Add(0.15f + first * (planned == 2 ? 0.17f : 0.4f));
        if (planned == 2 && record.vipsToday < 2) vipVisits.Add(0.4f + second * 0.2f);
    }

    partial void VipVisits()
    {
        if (vipVisits.Count == 0 || !Trading) return;
        float now = dayTime / DayLength;
        if (now > VipLatest) vipVisits.Clear();
        else if (now >= vipVisits[0] && Customers.Crowd <= Customers.MaxCustomers && !Rush.On)
        {
            vipVisits.RemoveAt(0);
            if (SendVip() || now + VipRetry >= VipLatest) return;
            // A failed spawn at 0.45 is tried again at 0.55; sorting keeps the earliest visit at
            // index 0, the only one looked at.
            vipVisits.Add(now + VipRetry);
            vipVisits.Sort();
        }
    }

    public bool SendVip()
    {
        // In cents: 110 dollars give 11000, or 14300 from level 20 on.
        int target = 100 * Dice.Free.Range(VipLeastBudget, VipMostBudget + 1);
        if (!Customers.SpawnVip(Progress.Level < VipBigShop ? target : Maths.Round(VipBigBudget * target))) return false;
        State.Reviews.vipsToday++;
        State.MarkReviewsDirty();
        Hud.Toast(Tr.Get("VIP müşteri geliyor!"));
        return true;
    }

    /// <summary>
    /// Of 12000 cents, five stars give 1200, four give 600, fewer nothing.
    /// </summary>
    public static int VipTip(int spent, int stars) => Maths.Round(spent * (stars >= 5 ? VipTipFive : stars == 4 ? VipTipFour : 0));

    void VipExited(Customer shopper)
    {
        if (!shopper.Paid) return;
        float worth = 0;
        // Valued at the prices in force as the guest leaves.
        foreach (var product in shopper.Bought) worth += Prices.Price(product);
        int spent = Maths.Round(worth), tip = VipTip(spent, shopper.Stars);
        var record = State.Reviews;
        record.vipServed++;
        record.vipBest = Math.Max(record.vipBest, spent);
        if (tip < 1)
        {
            Customers.Say(shopper, Tr.Get("Daha iyisini beklerdim..."), 2);
            Hud.Toast(Tr.F("VIP alışverişi: {0}", Money.Format(spent)));
        }
        else ThankForVip(shopper, spent, tip);
        // Two delighted guests on one day still earn a single point.
        if (shopper.Stars >= 5 && record.vipRepDay != State.Day)
        {
            record.vipRepDay = State.Day;
            Reputation.Add(1);
            Hud.Toast(Tr.Get("VIP müşteri çok memnun: +1 itibar"));
        }
        State.MarkReviewsDirty();
        Note("vip_first", Tr.Get("İlk VIP müşterimiz geldi!"), "crown");
    }

    void ThankForVip(Customer shopper, int spent, int tip)
    {
        // Stays null when the guest is out of sight; the tip is earned all the same.
        Vector2? from = null;
        if (View.Alive && Customers.InSight(shopper.Node, inShop: false))
        {
            var feet = shopper.Node.Position;
            var hand = View.ToScreen(feet + new Vector3(0, 1.6f, 0));
            from = new(hand.X, hand.Y);
            WorldFx.Float(Tr.F("+{0} bahşiş", Money.Format(tip)), feet + new Vector3(0, 2, 0), WorldFx.Gold, size: 0.9f);
            WorldFx.CoinPop(feet + new Vector3(0.24f, 1.6f, 0));
        }
        Earn(tip, "tip", from);
        Hud.Toast(Tr.F("VIP alışverişi: {0} · bahşiş {1}", Money.Format(spent), Money.Format(tip)));
    }
}
