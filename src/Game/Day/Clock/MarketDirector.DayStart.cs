using System.Globalization;

namespace Pennyway;

/// The morning's own steps: a fresh day and its figures.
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
        pausedInMenu = false;
        Phase = DayPhase.Morning;
        RunSteps(MorningSteps);
    }

    void StartDayCount()
    {
        DayTime = 0;
        Sales.Count(0, MarketProgress.DayGoal(Progress.Level, State.Day));
    }

    void GatherShoppers()
    {
        Customers.DayFraction = 0;
        Customers.MaxEarly = State.Day <= 1 ? 1 : 2;
    }

    void ShowMorning()
    {
        Clock.Sign(open: false, animate: false);
        Hud.Bar.SetPrep(true);
        Hud.Bar.SetRush(false);
        SetMode(MarketMode.Roam);
        Clock.Show();
    }

    void ResumeDay()
    {
        var eveningBack = Kept.ResumeEvening();
        Kept.DayBegins(eveningBack);
    }

    /// On real time; forgotten when the shop goes.
    public void Later(float seconds, Action call) => Tween.After(seconds, call, Node).Real();
}
