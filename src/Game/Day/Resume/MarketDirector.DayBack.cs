namespace Pennyway;

/// Puts a saved day back at the end of its morning: clock, takings, receipt and the visits still to come.
partial class MarketDirector
{
    const float ResumeHold = 6, AwayCardWatch = 4;                        // seconds
    const float LatestResume = 0.98f, LatestVisit = 0.9f, LatestVip = 0.79f;   // shares of the day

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
        Guarded("the regulars' visits could not be set again (they come as planned)", () => PlanVisitsAgain(record, share));
        Guarded("the resumed day's light, sign or line failed (the day goes on)", () =>
        {
            dawnUntil = 0;
            LightTo(OpenHour + (CloseHour - OpenHour) * MathF.Min(share, 1), 0);
            ShowSign(open: true, animate: false);
            UpdateClock();
            Sounds.ShopOpen();
            Hud.Toast(Tr.Get("Gün kaldığı yerden sürüyor"));
        });
        Device.Log($"[DaySave] day {State.Day} resumed: served {servedToday}/{dayGoal}, takings {Money.Format(Takings)}, {visits.Count} visit(s) to come");
        return true;
    }

    partial void DayEveningBack(int takings)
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

    /// Who has been here doesn't come again, unless something was kept for them; who should have come by now comes soon.
    void PlanVisitsAgain(ShopDaySave record, float share)
    {
        visits.RemoveAll(visit => record.regularsVisited.Contains(visit.Regular.Id) && !Expected(visit.Regular));
        float soon = share + 0.03f, late = MathF.Max(share + 0.15f, 0.65f);
        for (var i = 0; i < visits.Count; i++)
            if (visits[i].At < soon) visits[i] = (visits[i].Regular, MathF.Min(Dice.Free.Range(soon, late), LatestVisit));
        visits.Sort((one, other) => one.At.CompareTo(other.At));
    }

    bool Expected(RegularDefinition regular) => Regulars.RequestOf(regular) is ({ }, _, var due) && due == State.Day;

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
