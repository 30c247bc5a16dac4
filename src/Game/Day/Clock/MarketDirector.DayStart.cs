using System.Globalization;

namespace Pennyway;

/// The morning's own steps: a fresh day, its figures, and help for a shop that ran dry.
partial class MarketDirector
{
    /// The framework's level starts: a new shop day, or the one that waited behind the menu.
    public void OnDayStarted(MarketLevel? level)
    {
        if (pausedInMenu && open && !dayOver)
        {
            pausedInMenu = Customers.Paused = false;
            Clock.Show();
            if (mode == MarketMode.Idle && !Hud.ModalOpen) SetMode(MarketMode.Roam);
            return;
        }
        pausedInMenu = closing = dayOver = false;
        open = true;
        RunSteps(MorningSteps);
    }

    void StartDayCount()
    {
        (dayTime, prepping, servedToday) = (0, true, 0);
        dayGoal = MarketProgress.DayGoal(Progress.Level, State.Day);
        Hud.SetGoal(0, dayGoal);
    }

    void TillsMorning()
    {
        foreach (var till in Tills.All) till.TakingsToday = till.ServedToday = till.SmallServedToday = 0;
    }

    void GatherShoppers()
    {
        (Customers.Open, Customers.Closed, Customers.DoorsOpen, Customers.Gathering) = (false, false, false, true);
        Customers.MaxEarly = State.Day <= 1 ? 1 : 2;
    }

    void ShowMorning()
    {
        Clock.Sign(open: false, animate: false);
        Hud.SetPrep(true);
        Hud.SetRush(false);
        SetMode(MarketMode.Roam);
        Clock.Show();
    }

    void ResumeDay()
    {
        var eveningBack = Kept.ResumeEvening();                                // apart: a call without a body takes its arguments along
        Kept.DayBegins(eveningBack);
    }

    /// On real time; forgotten when the shop goes.
    public void Later(float seconds, Action call) => Tween.After(seconds, call, Node).Real();
}
