namespace Pennyway;

/// The evening: the last shopper has left, and the player may go on for as long as they like. Its tallies are kept, so that a restart brings it back.
partial class MarketDirector
{
    const int HintedEvenings = 3;
    const float CoachSeconds = 9, DuskSeconds = 3;
    const float NightHour = 20.6f, NightSeconds = 4;

    float eveningGuideLeft;                                               // seconds of coaching
    bool eveningGuideShown, eveningSpeaking;
    (int Takings, int Served, int Purchases) eveningKept;                 // as last written
    float lightCents;                                                     // the lamps' cost so far

    /// Today's takings over everything that sells, in cents.
    public int Takings
    {
        get
        {
            var cents = Sum(this, static (feature, _) => feature.Takings);
            foreach (var till in tills) cents += till.TakingsToday;
            return cents;
        }
    }

    /// Those still in the shop count once they have paid.
    public int DayServedNow
    {
        get
        {
            var served = servedToday;
            foreach (var shopper in Customers.Shoppers) if (shopper.Paid) served++;
            return served;
        }
    }

    public float Rating => State.Data.rating > 0 ? State.Data.rating : 3.5f;

    void EnterAfterHours(bool resumed)
    {
        afterHours = true;
        Visits.NoMore();
        Hud.SetRush(false);
        if (!resumed)
        {
            LightTo(CloseHour, DuskSeconds);
            dawnUntil = Time.Now + DuskSeconds;
        }
        UpdateClock();
        Hud.SetDayEnd(true);
        SaveEvening(now: true);
        if (!resumed) Sounds.DoorChime();

        if (State.Day > 1 && State.Data.afterHoursHints >= HintedEvenings)
        {
            if (mode != MarketMode.Till) Hud.Toast(Tr.Get("Dükkan kapandı. Hazır olunca Günü bitir'e dokun."));        // there it stands above the counter
            return;
        }
        if (!resumed)
        {
            State.Data.afterHoursHints++;
            State.MarkDirty();
        }
        eveningGuideLeft = CoachSeconds;
    }

    partial void TickAfterHours()
    {
        if (!afterHours)
        {
            if (open && closing && !prepping && report != null && State.Data.afterHours.day == State.Day && eveningKept != (Takings, DayServedNow, report.Purchases)) SaveEvening(now: false);
            return;
        }
        if (report != null && report.Purchases != eveningKept.Purchases) SaveEvening(now: false);
        if (mode != MarketMode.Roam || Hud.ModalOpen || InMenu || Guided)
        {
            HideEveningGuide();
            return;
        }
        if (eveningGuideLeft > 0) CoachEvening();
        else if (State.Day > 1)
        {
            HideEveningGuide();
            return;
        }
        else if (eveningSpeaking)
        {
            eveningSpeaking = false;
            Hud.Coach(null);
        }
        if (eveningGuideShown) Hud.Point(Hud.DayButtonScreen);
    }

    void CoachEvening()
    {
        if (eveningGuideLeft == CoachSeconds) Sounds.Trill();
        eveningGuideLeft -= Time.RealDelta;
        eveningGuideShown = eveningSpeaking = true;
        Hud.Coach(Tr.Get("Son müşteri de gitti, dükkan kapandı! Dilediğin kadar düzenle; bitince Günü bitir'e dokun."));
    }

    void HideEveningGuide()
    {
        if (!eveningGuideShown) return;
        eveningGuideShown = eveningSpeaking = false;
        Hud.Coach(null);
        Hud.Point(null);
    }

    partial void LeaveAfterHours()
    {
        afterHours = false;
        eveningGuideLeft = 0;
        HideEveningGuide();
        Hud.SetDayEnd(false);
    }

    /// Goods scanned but not paid for are not sold yet.
    void SaveEvening(bool now)
    {
        var kept = State.Data.afterHours ??= new();
        (kept.day, kept.takings, kept.served, kept.lightCents) = (State.Day, Takings, DayServedNow, lightCents);
        if (report != null)
        {
            var (unpaid, themed) = UnpaidGoods();
            (kept.fillBefore, kept.stockStart, kept.levelBefore, kept.purchases) = (report.FillBefore, report.StockStart, report.LevelBefore, report.Purchases);
            kept.themeBonus = Math.Max(0, report.ThemeBonus - ThemeBonus * themed);
            WriteLines(report.Sold, kept.sold, unpaid);
            WriteLines(report.Missed, kept.missed);
            WriteLines(report.Wished, kept.wished);
            WriteLines(report.TooDear, kept.tooDear);
        }
        eveningKept = (kept.takings, kept.served, report?.Purchases ?? 0);
        if (now) State.SaveNow();
        else State.MarkDirty();
    }

    static void WriteLines(Dictionary<ProductDefinition, int> from, List<StockSave> into, Dictionary<ProductDefinition, int>? less = null)
    {
        into.Clear();
        foreach (var (product, units) in from)
            if (units - (less?.GetValueOrDefault(product) ?? 0) is >= 1 and var rest) into.Add(new() { product = product.Id, units = rest });
    }

    void ReadLines(List<StockSave> from, Dictionary<ProductDefinition, int> into)
    {
        foreach (var line in from) if (Catalog.Product(line?.product) is { } product && line!.units > 0) into[product] = line.units;
    }

    /// Brings back this day's evening after a restart; false when there is none.
    bool ResumeEvening()
    {
        var kept = State.Data.afterHours;
        if (kept == null || kept.day < 1 || kept.day != State.Day) return false;

        (prepping, closing, dayTime) = (false, true, DayLength);
        (Customers.Gathering, Customers.Closed, Customers.DoorsOpen, Customers.Open, Customers.DayFraction) = (false, true, true, false, 1);
        ClearToday();
        Hud.SetPrep(false);
        servedToday = kept.served;
        Hud.SetGoal(servedToday, dayGoal);
        TillsMorning();
        MainTill.TakingsToday = kept.takings;
        DayEveningBack(kept.takings);
        lightCents = kept.lightCents;

        report = new()
        {
            Day = State.Day, LevelBefore = kept.levelBefore, FillBefore = kept.fillBefore, StockStart = kept.stockStart,
            Purchases = kept.purchases, ThemeBonus = kept.themeBonus, Rating = Rating,
        };
        ReadLines(kept.sold, report.Sold);
        ReadLines(kept.missed, report.Missed);
        ReadLines(kept.wished, report.Wished);
        ReadLines(kept.tooDear, report.TooDear);

        dawnUntil = 0;
        LightTo(CloseHour, 0);
        ShowSign(open: false, animate: false);
        EnterAfterHours(resumed: true);
        return true;
    }

    /// Shares the takings out over what sold them.
    partial void DayEveningBack(int takings);

    void FinishDay()
    {
        if (!afterHours || dayOver) return;
        Sounds.Click();
        EndDay();
    }

    /// Everything is put away; the report comes once nothing covers the shop.
    void EndDay()
    {
        LightTo(NightHour, NightSeconds);
        LeaveAfterHours();
        (open, closing, dayOver) = (false, false, true);
        var at = Camera.X;
        SetMode(MarketMode.Idle);
        Stocking.PutBoxBack();
        Camera.Roam(at);
        Grid.Commit();
        DemandClose();
        if (report is { } slip) Each(feature => feature.Evening(slip));
        SaveEvening(now: false);                                          // with what the manager ordered
        reporting = true;
    }
}
