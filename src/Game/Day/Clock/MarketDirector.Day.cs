namespace Pennyway;

/// The opening hours: from the open door to the closed sign, and the clock in between.
partial class MarketDirector
{
    const float OpenHour = 8, CloseHour = 20;
    const float CloseWindow = 3.5f;                                       // seconds in which a second tap closes early
    const float GuidedHold = 2.5f, OpeningHold = 8;                       // seconds until the first shopper comes in
    const int ClockStep = 10;                                             // minutes

    // The day's phase. `open` holds from the morning until the day is finished.
    bool open, prepping, closing, afterHours, dayOver;
    float dayTime;                                                        // seconds of trading so far
    int servedToday, dayGoal;
    float closeArmedUntil;
    float dawnUntil;                                                      // until then the clock leaves the light alone

    int clockKey = -1;
    string clockText = "", clockLanguage = "";

    public bool Prepping => prepping;
    public bool Closing => closing;
    public bool DayOver => dayOver;
    public bool AfterHours => afterHours;

    /// The doors are open to shoppers.
    public bool Trading => open && !prepping && !closing && !afterHours && !dayOver;
    /// From the morning until the day is finished.
    public bool Underway => open;
    public bool IsOpen => open && !afterHours;
    /// Seconds of trading so far.
    public float DayTime => dayTime;
    public float DayFraction => Customers.Alive ? Customers.DayFraction : 0;

    /// Shoppers who have left today after paying, and how many are hoped for.
    public int Served => servedToday;
    public int DayGoal => dayGoal;

    /// A card, a menu or a piece of furniture has the player's attention.
    public bool Busy => Hud.ModalOpen || popupUp || menuUp || autoCard || mode is MarketMode.Idle or MarketMode.Build;

    /// Nothing hurries a player on the very first day.
    public bool FirstDayCalm => State.Day <= 1 && open && !closing;

    public void OpenShop()
    {
        if (!open || !prepping) return;
        prepping = false;
        (Customers.DoorsOpen, Customers.Gathering, Customers.Open) = (true, false, true);
        Customers.HoldSpawns(Guided ? GuidedHold : OpeningHold);
        ShowSign(open: true, animate: true);
        Hud.SetPrep(false);
        Sounds.ShopOpen();
        Haptics?.Play(HapticType.Success);
        Hud.Toast(Tr.Get("Dükkan açıldı!"));
        if (Guide.ShelfUnits == 0) Hud.Toast(Tr.Get("Raflar boş: müşteriler alacak bir şey bulamaz"));
        TodayNote.Hide();
        UpdateClock();
    }

    /// Opens in the morning, closes early when tapped twice, ends the evening.
    public void DayButton()
    {
        if (prepping) OpenShop();
        else if (afterHours) FinishDay();
        else if (closing) return;
        else if (Time.Real < closeArmedUntil) CloseShop();
        else
        {
            closeArmedUntil = Time.Real + CloseWindow;
            Hud.Toast(Tr.Get("Erken kapatmak için bir daha dokun"));
            Sounds.Click();
        }
    }

    public void CloseShop()
    {
        if (!open || closing) return;
        if (prepping) OpenShop();
        closing = true;
        (Customers.Open, Customers.Closed) = (false, true);
        ShowSign(open: false, animate: true);
        UpdateClock();
        Kept.Close();
        Kept.SaveEvening(now: true);
        if (Customers.Present > 0) Hud.ToastNow(Tr.Get("Kapanıyoruz: son müşteriler çıkınca gün biter"));
    }

    /// A day that was under way when the game ended goes on behind open doors.
    public void GoOn(float time, int served, int goal)
    {
        dayTime = Math.Max(0, time);
        if (goal > 0) dayGoal = goal;
        GoOn(served, closed: false);
    }

    /// …or its evening.
    public void GoOnClosed(int served)
    {
        dayTime = DayLength;
        TillsMorning();
        GoOn(served, closed: true);
    }

    void GoOn(int served, bool closed)
    {
        (prepping, closing) = (false, closed);
        (Customers.Closed, Customers.Open, Customers.DoorsOpen, Customers.Gathering, Customers.DayFraction) = (closed, !closed, true, false, dayTime / MathF.Max(DayLength, 1));
        ClearToday();
        Hud.SetPrep(false);
        servedToday = Math.Max(0, served);
        Hud.SetGoal(servedToday, dayGoal);
    }

    /// Light, sign and clock as they are at this time of the day.
    public void ShowHour(bool open)
    {
        dawnUntil = 0;
        LightTo(OpenHour + (CloseHour - OpenHour) * DayFraction, 0);
        ShowSign(open, animate: false);
        UpdateClock();
    }

    void UpdateClock()
    {
        var hour = afterHours ? CloseHour : OpenHour + (CloseHour - OpenHour) * Math.Clamp(dayTime / DayLength, 0, 1);
        var whole = (int)hour;
        var minutes = (int)((hour - whole) * 60) / ClockStep * ClockStep;
        var phase = afterHours ? 1 : closing ? 2 : prepping ? 3 : 0;
        var key = (whole + (phase | State.Day * 4) * 24) * 60 + minutes;
        if (key != clockKey || clockLanguage != Tr.Language)
        {
            (clockKey, clockLanguage) = (key, Tr.Language);
            clockText = phase switch
            {
                1 => Tr.F("Gün {0} · Kapalı", State.Day),
                2 => Tr.F("Gün {0} · Kapanıyor", State.Day),
                3 => Tr.F("Gün {0} · Hazırlık", State.Day),
                _ => Tr.F("Gün {0} · {1:00}:{2:00}", State.Day, whole, minutes),
            };
        }
        Hud.SetClock(clockText, open && (!closing || afterHours));
        if (Time.Now >= dawnUntil) LightTo(hour, 0);
    }
}
