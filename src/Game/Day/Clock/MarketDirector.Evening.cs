namespace Pennyway;

/// The evening: the last shopper has left, and the player may go on for as long as they like. Its tallies are kept, so that a restart brings it back.
partial class MarketDirector
{
    public void EnterAfterHours(bool resumed)
    {
        Phase = DayPhase.Evening;
        Visits.NoMore();
        Hud.Bar.SetRush(false);
        if (!resumed) Clock.Dusk();
        Clock.Show();
        Hud.Bar.SetDayEnd(true);
        Kept.SaveEvening(now: true);
        if (!resumed) Sounds.Street.DoorChime();

        EveningGuide.Begin(resumed);
    }

    void LeaveAfterHours()
    {
        EveningGuide.Stop();
        Hud.Bar.SetDayEnd(false);
    }

    void FinishDay()
    {
        if (!AfterHours || DayOver) return;
        Sounds.Click();
        EndDay();
    }

    /// Everything is put away; the report comes once nothing covers the shop.
    void EndDay()
    {
        Clock.Night();
        LeaveAfterHours();
        Phase = DayPhase.Over;
        var at = Camera.X;
        SetMode(MarketMode.Idle);
        ShelfView.PutBoxBack();
        Camera.Roam(at);
        Grid.Commit();
        if (Book.Today is { } slip) Features.Evening(slip);
        Kept.SaveEvening(now: false);                                          // with what the manager ordered
        Book.Close();
    }
}
