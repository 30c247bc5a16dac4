namespace Pennyway;

/// The opening hours: from the open door to the closed sign, and the clock in between.
partial class MarketDirector
{
    const float CloseWindow = 3.5f;                                       // seconds in which a second tap closes early
    const float GuidedHold = 2.5f, OpeningHold = 8;                       // seconds until the first shopper comes in

    // The day's phase. `open` holds from the morning until the day is finished.
    public bool open, prepping, closing, afterHours, dayOver;
    float dayTime;                                                        // seconds of trading so far
    public int servedToday, dayGoal;
    float closeArmedUntil;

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
        Clock.Sign(open: true, animate: true);
        Hud.SetPrep(false);
        Sounds.ShopOpen();
        Haptics?.Play(HapticType.Success);
        Hud.Toast(Tr.Get("Dükkan açıldı!"));
        if (Guide.ShelfUnits == 0) Hud.Toast(Tr.Get("Raflar boş: müşteriler alacak bir şey bulamaz"));
        TodayNote.Hide();
        Clock.Show();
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
        Clock.Sign(open: false, animate: true);
        Clock.Show();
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
        TodayNote.Clear();
        Hud.SetPrep(false);
        servedToday = Math.Max(0, served);
        Hud.SetGoal(servedToday, dayGoal);
    }
}
