using System.Globalization;

namespace Pennyway;

/// The morning's own steps: a fresh day, its figures, and help for a shop that ran dry.
partial class MarketDirector
{
    const float DawnFrom = 6.8f, DawnSeconds = 2.6f, FirstNudge = 8;      // hour, seconds, seconds


    /// A storey or a level was won today: no advert tonight.
    public bool BigDay { get; private set; }


    partial void BindDayStart() => MarketLevel.Started += OnDayStarted;

    /// The framework's level starts: a new shop day, or the one that waited behind the menu.
    public void OnDayStarted(MarketLevel? level)
    {
        if (pausedInMenu && open && !dayOver)
        {
            pausedInMenu = Customers.Paused = false;
            UpdateClock();
            if (mode == MarketMode.Idle && !Hud.ModalOpen) SetMode(MarketMode.Roam);
            return;
        }
        pausedInMenu = closing = dayOver = false;
        open = true;
        RunSteps(MorningSteps);
    }

    partial void ClearToday()
    {
        todayLines.Clear();
        TodayNote.Hide();
    }

    partial void StartDayCount()
    {
        BigDay = false;
        (dayTime, prepping, servedToday) = (0, true, 0);
        dayGoal = MarketProgress.DayGoal(Progress.Level, State.Day);
    }

    partial void ShowDayGoal() => Hud.SetGoal(0, dayGoal);

    partial void TillsMorning()
    {
        foreach (var till in tills) till.TakingsToday = till.ServedToday = till.SmallServedToday = 0;
    }

    partial void SettleTillScreens()
    {
        foreach (var till in tills) till.SettleScreens();
    }

    partial void StartDawn()
    {
        if (State.Day < 2) return;
        LightTo(DawnFrom, 0);
        LightTo(OpenHour, DawnSeconds);
        dawnUntil = Time.Now + DawnSeconds;
    }

    partial void GatherShoppers()
    {
        (Customers.Open, Customers.Closed, Customers.DoorsOpen, Customers.Gathering) = (false, false, false, true);
        Customers.MaxEarly = State.Day <= 1 ? 1 : 2;
    }

    partial void ShowMorning()
    {
        ShowSign(open: false, animate: false);
        Hud.SetPrep(true);
        Hud.SetRush(false);
        nextSignNudge = Time.Now + FirstNudge;
        SetMode(MarketMode.Roam);
        UpdateClock();
    }

    partial void ResumeDay()
    {
        var eveningBack = Kept.ResumeEvening();                                // apart: a call without a body takes its arguments along
        Kept.DayBegins(eveningBack);
    }

    /// On real time; forgotten when the shop goes.
    public void Later(float seconds, Action call) => Tween.After(seconds, call, Node).Real();
}
