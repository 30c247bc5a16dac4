namespace Pennyway;

/// Puts a saved day back at the end of its morning: clock, takings, receipt and the visits still to come.
partial class MarketDirector
{
    const float ResumeHold = 6, AwayCardWatch = 4;                        // seconds
    const float LatestResume = 0.98f, LatestVip = 0.79f;   // shares of the day

    float awayCardUntil;                                                  // until then the card of the time away may come and hold the day

    bool BringDayBack(ShopDaySave record)
    {
        if (!Customers.Alive || !Hud.Alive || !MainTill.Alive) return false;

        dayTime = Math.Clamp(record.dayTime, 0, LatestResume * DayLength);
        prepping = closing = false;
        var share = dayTime / MathF.Max(DayLength, 1);
        (Customers.Closed, Customers.Open, Customers.DoorsOpen, Customers.Gathering, Customers.DayFraction) = (false, true, true, false, share);
        Customers.HoldSpawns(ResumeHold);
        ClearToday();
        Hud.SetPrep(false);
        servedToday = Math.Max(0, record.served);
        if (record.Count(ShopDaySave.DayGoal) is > 0 and var goal) dayGoal = goal;
        Hud.SetGoal(servedToday, dayGoal);
        ShareTakings(record, record.takings);
        lightCents = record.lightCents;

        report = new()
        {
            Day = State.Day, LevelBefore = record.levelBefore < 1 ? Progress.Level : record.levelBefore, FillBefore = record.fillBefore, Rating = Rating,
            StockStart = record.stockStart, Purchases = record.purchases, ThemeBonus = record.themeBonus
        };
        awayCardUntil = AwayDue() ? Time.Real + AwayCardWatch : 0;
        Guarded("the receipt's lines could not be read back (they start empty)", () =>
        {
            ReadLines(record.sold, report.Sold);
            ReadLines(record.missed, report.Missed);
            ReadLines(record.wished, report.Wished);
            ReadLines(record.tooDear, report.TooDear);
        });
        Guarded("the resumed day's light, sign or line failed (the day goes on)", () =>
        {
            dawnUntil = 0;
            LightTo(OpenHour + (CloseHour - OpenHour) * MathF.Min(share, 1), 0);
            ShowSign(open: true, animate: false);
            UpdateClock();
            Sounds.ShopOpen();
            Hud.Toast(Tr.Get("Gün kaldığı yerden sürüyor"));
        });
        Device.Log($"[DaySave] day {State.Day} resumed: served {servedToday}/{dayGoal}, takings {Money.Format(Takings)}, {Visits.ToCome} visit(s) to come");
        return true;
    }

    void DayEveningBack(int takings)
    {
        if (daySave.day == State.Day) ShareTakings(daySave, takings);
    }

    /// Every feature takes up its day again; the main till answers for what none of them sold.
    void ShareTakings(ShopDaySave record, int takings)
    {
        Each(record, static (feature, day) => feature.Resume(day));
        MainTill.TakingsToday = 0;
        MainTill.TakingsToday = Math.Max(0, takings - Takings);
        MainTill.ServedToday = Math.Max(0, record.Count(ShopDaySave.TillsServed));
    }

    /// The card of the time away opens on its own: the day waits while it is read.
    void HoldDayForAwayCard()
    {
        if (awayCardUntil <= 0) return;
        if (!AwayDue()) awayCardUntil = 0;
        else if (Hud.ModalOpen) autoCard |= open && !prepping && !dayOver;
        else if (Time.Real > awayCardUntil) awayCardUntil = 0;
    }

    /// Earnings of the time away are waiting to be shown; their feature sets it.
    public Func<bool> AwayDue { get; set; } = static () => false;
}
