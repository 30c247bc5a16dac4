namespace Pennyway;

/// The evening: the last shopper has left, and the player may go on for as long as they like. Its tallies are kept, so that a restart brings it back.
partial class MarketDirector
{
    const int HintedEvenings = 3;
    const float CoachSeconds = 9, DuskSeconds = 3;
    const float NightHour = 20.6f, NightSeconds = 4;

    float eveningGuideLeft;                                               // seconds of coaching
    bool eveningGuideShown, eveningSpeaking;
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
