namespace Pennyway;

/// The opening hours: from the open door to the closed sign, and the clock in between.
partial class MarketDirector
{
    const float CloseWindow = 3.5f;                                       // seconds in which a second tap closes early
    const float GuidedHold = 2.5f, OpeningHold = 8;                       // seconds until the first shopper comes in

    float closeArmedUntil;

    /// Shoppers live by it as well, so it stands with them.
    public DayPhase Phase
    {
        get => Customers.Alive ? Customers.Phase : DayPhase.Night;
        private set => Customers.Phase = value;
    }

    /// From the morning until the day is finished.
    public bool Underway => Phase is > DayPhase.Night and < DayPhase.Over;
    public bool Prepping => Phase == DayPhase.Morning;
    public bool Closing => Phase is DayPhase.Closing or DayPhase.Evening;
    public bool AfterHours => Phase == DayPhase.Evening;
    public bool DayOver => Phase == DayPhase.Over;

    /// The doors are open to shoppers.
    public bool Trading => CustomersIn && !Closing && !DayOver;
    public bool DayRuns => Underway && !AfterHours;
    /// From the opened door until the last one has left.
    public bool CustomersIn => DayRuns && !Prepping;
    /// Seconds of trading so far.
    public float DayTime { get; private set; }
    public float DayFraction => Customers.Alive ? Customers.DayFraction : 0;

    /// A card, a menu or a piece of furniture has the player's attention.
    public bool Busy => Hud.ModalOpen || popupUp || menuUp || Mode is MarketMode.Idle or MarketMode.Build;

    /// Nothing hurries a player on the very first day.
    public bool FirstDayCalm => State.Day <= 1 && Underway && !Closing;

    public void OpenShop()
    {
        if (!Underway || !Prepping) return;
        Phase = DayPhase.Open;
        Customers.HoldSpawns(Guided ? GuidedHold : OpeningHold);
        Clock.Sign(open: true, animate: true);
        Hud.Bar.SetPrep(false);
        Sounds.ShopOpen();
        Haptics?.Play(HapticType.Success);
        Hud.Toast(Tr.Get("Dükkân açıldı!"));
        if (Guide.ShelfUnits == 0) Hud.Toast(Tr.Get("Raflar boş: müşteriler alacak bir şey bulamaz"));
        TodayNote.Hide();
        Clock.Show();
    }

    /// Opens in the morning, closes early when tapped twice, ends the evening.
    public void DayButton()
    {
        if (Prepping) OpenShop();
        else if (AfterHours) FinishDay();
        else if (Closing) return;
        else if (Time.Real < closeArmedUntil) CloseShop();
        else
        {
            closeArmedUntil = Time.Real + CloseWindow;
            Hud.ToastNow(Tr.Get("Erken kapatmak için bir daha dokun"));
            Sounds.Click();
        }
    }

    public void CloseShop()
    {
        if (!Underway || Closing) return;
        if (Prepping) OpenShop();
        Phase = DayPhase.Closing;
        Hud.Bar.SetRush(false);
        Clock.Sign(open: false, animate: true);
        Clock.Show();
        Kept.Close();
        Kept.SaveEvening(now: true);
        if (Customers.Present > 0) Hud.ToastNow(Tr.Get("Kapanıyoruz: son müşteriler çıkınca gün biter"));
    }

    /// A day that was under way when the game ended goes on behind open doors.
    public void GoOn(float time, int served, int goal)
    {
        DayTime = Math.Max(0, time);
        GoOn(served, goal > 0 ? goal : Sales.Goal, closed: false);
    }

    /// …or its evening.
    public void GoOnClosed(int served, int goal)
    {
        DayTime = DayLength;
        GoOn(served, goal > 0 ? goal : Sales.Goal, closed: true);
    }

    void GoOn(int served, int goal, bool closed)
    {
        Phase = closed ? DayPhase.Closing : DayPhase.Open;
        Customers.DayFraction = DayTime / MathF.Max(DayLength, 1);
        TodayNote.Clear();
        Hud.Bar.SetPrep(false);
        Sales.Count(served, goal);
    }
}
