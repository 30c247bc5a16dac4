using System.Globalization;

namespace Pennyway;

/// The morning's own steps: a fresh day, its figures, and help for a shop that ran dry.
partial class MarketDirector
{
    /// The framework's level starts: a new shop day, or the one that waited behind the menu.
    public void OnDayStarted(MarketLevel? level)
    {
        if (pausedInMenu && Underway && !DayOver)
        {
            pausedInMenu = Customers.Paused = false;
            Clock.Show();
            if (Mode == MarketMode.Idle && !Hud.ModalOpen) SetMode(MarketMode.Roam);
            return;
        }
        pausedInMenu = Closing = DayOver = false;
        Underway = true;
        RunSteps(MorningSteps);
    }

    void StartDayCount()
    {
        (DayTime, Prepping) = (0, true);
        Sales.Count(0, MarketProgress.DayGoal(Progress.Level, State.Day));
    }

    void GatherShoppers()
    {
        (Customers.Open, Customers.Closed, Customers.DoorsOpen, Customers.Gathering, Customers.DayFraction) = (false, false, false, true, 0);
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
