namespace Pennyway;

/// <summary>The shop's day, from its morning to the closed books: the doors, the hours between them, and the evening.</summary>
public sealed class ShopDay(ShopDirector shop) : Feature(shop)
{
    const float SecondTapSeconds = 3.5f;                                  // seconds in which the day's button may be tapped again
    const float ReadSeconds = 0.5f;                                       // seconds before a second tap counts: its hint wants to be read
    const float GuidedHold = 2.5f;                                        // seconds until the first shopper comes in, on the guided day
    const float OpeningHold = 8;                                          // seconds until the first shopper comes in, on all other days
    const int SeenOffAlone = 3;                                           // shoppers whom one pair of hands still serves after closing
    const float ServeSeconds = 9;                                         // seconds that a shopper takes one pair of hands
    const int FirstWeek = 7;                                              // later the sign, the bell and the clock are enough
    /// <summary>From how many times the usual number of shoppers on the clock wears its rush tag, and guests get up sooner.</summary>
    public const float BusyRush = 1.2f;
    const string TapAgain = "Erken kapatmak için bir daha dokun";
    const string NothingToSell = "Raflar boş: gelen eli boş döner";
    const string TooEarly = "Kapatmak için erken: gün, raflara ürün gelince başlar";

    float armedUntil;                                                     // for a second tap

    /// <summary>Where the day stands. Shoppers live by it as well, so it stands with them.</summary>
    public DayPhase Phase
    {
        get => People.Alive ? People.Phase : DayPhase.Night;
        private set => People.Phase = value;
    }

    /// <summary>Whether the day is under way: from the morning until it is finished.</summary>
    public bool Underway => Phase is > DayPhase.Night and < DayPhase.Over;
    public bool Prepping => Phase == DayPhase.Prepping;
    public bool Closed => Phase is DayPhase.Closing or DayPhase.AfterHours;
    public bool AfterHours => Phase == DayPhase.AfterHours;
    public bool Over => Phase == DayPhase.Over;

    /// <summary>Whether the doors are open to shoppers.</summary>
    public bool Trading => Phase == DayPhase.Trading;
    /// <summary>Whether the shop still works: from the morning until the last shopper has left.</summary>
    public bool Working => Phase is > DayPhase.Night and < DayPhase.AfterHours;
    /// <summary>Whether shoppers may be in: from the opened door until the last one has left.</summary>
    public bool ShoppersIn => Phase is DayPhase.Trading or DayPhase.Closing;

    /// <summary>Seconds of trading so far.</summary>
    public float Seconds { get; private set; }
    /// <summary>Seconds of trading from opening to closing.</summary>
    public float Length { get; set; } = 300;
    /// <summary>How much of the opening hours has passed, 0 to 1.</summary>
    public float Fraction => Seconds / MathF.Max(Length, 1);

    /// <summary>Whether nothing hurries the player, as on the very first day.</summary>
    public bool Unhurried => State.Day <= 1 && Underway && !Closed;

    /// <summary>Whether the day waits because the player went to the menu while it was under way.</summary>
    public bool WaitsBehindMenu { get; private set; }
    public void WaitBehindMenu() => WaitsBehindMenu |= Underway;

    // The morning --------------------------------------------------------------------------------------------------------

    /// <summary>Begins a day as the framework's level starts: a new one, or the one that waited behind the menu.</summary>
    public void Begin(DayLevel? level)
    {
        if (WaitsBehindMenu && Underway)
        {
            WaitsBehindMenu = People.Paused = false;
            Shop.Clock.Show();
            if (Shop.Mode == ShopMode.Idle && !Hud.ModalOpen) Shop.Modes.Set(ShopMode.Roam);
            return;
        }
        WaitsBehindMenu = false;
        Phase = DayPhase.Prepping;
        GuardedSteps.Run(
            ("the evening ends", LeaveEvening),
            ("the today card", Shop.TodayNote.Clear),
            ("clock, served and the day's goal", StartCount),
            ("the day's report", Shop.Book.Begin),
            ("every feature", Shop.Features.Morning),
            ("shoppers outside", () => People.MaxEarly = State.Day <= 1 ? 1 : 2),
            ("sign, HUD and mode", ShowMorning),
            ("regulars", Shop.Visits.Plan),
            ("neighbour quests", Shop.Quests.QuestsMorning),
            ("a day that was under way", () => Shop.Kept.DayBegins(Shop.Kept.ResumeEvening())));
    }

    void StartCount()
    {
        Seconds = 0;
        Shop.Sales.StartCount(0, ShopProgress.DayGoal(Progress.Level, State.Day));
    }

    void ShowMorning()
    {
        Shop.Clock.Sign(open: false, animate: false);
        Hud.Bar.SetPrep(true);
        Hud.Bar.SetRush(false);
        Shop.Modes.Set(ShopMode.Roam);
        Shop.Clock.Show();
    }

    // The opening hours --------------------------------------------------------------------------------------------------

    public void Open()
    {
        if (!Prepping) return;
        Phase = DayPhase.Trading;
        People.HoldSpawns(Shop.Guided ? GuidedHold : OpeningHold);
        Shop.Clock.Sign(open: true, animate: true);
        Hud.Bar.SetPrep(false);
        Sounds.ShopOpen();
        Haptics?.Play(HapticType.Success);
        if (!Shop.Guided && State.Day <= FirstWeek) Hud.Toast(Tr.Get("Dükkân açıldı!"));
        if (Shop.Guide.ShelfGoods == 0) Hud.Toast(Tr.Get(NothingToSell));
        Shop.TodayNote.Hide();
        Shop.Clock.Show();
    }

    /// <summary>Does what the day's button says: opens in the morning, closes early when tapped twice, ends the evening.
    /// While the first morning is explained and nothing is on the shelves, it opens when tapped twice.</summary>
    public void Button()
    {
        if (Prepping)
        {
            if (!Shop.Guided || Shop.Guide.ShelfGoods > 0 || TappedAgain(NothingToSell)) Open();
        }
        else if (AfterHours) Finish();
        else if (!Closed && AwaitsGoods) Hud.ToastNow(Tr.Get(TooEarly));       // that would end the first day, and its guide
        else if (!Closed && TappedAgain(TapAgain)) Close();
    }

    bool AwaitsGoods => Seconds == 0 && Shop.Guided && Shop.Guide.ShelfGoods == 0;

    // The first tap only says why there should be a second one.
    bool TappedAgain(string hint)
    {
        if (Time.Real >= armedUntil)
        {
            armedUntil = Time.Real + SecondTapSeconds;
            Hud.ToastNow(Tr.Get(hint));
            Sounds.Click();
            return false;
        }
        if (Time.Real <= armedUntil - SecondTapSeconds + ReadSeconds) return false;
        armedUntil = 0;
        Hud.Toasts.Unsay(Tr.Get(hint));
        return true;
    }

    public void Close()
    {
        if (!Underway || Closed) return;
        if (Prepping) Open();
        Phase = DayPhase.Closing;
        Hud.Bar.SetRush(false);
        Shop.Clock.Sign(open: false, animate: true);
        Shop.Clock.Show();
        Shop.Kept.Close();
        Shop.Kept.SaveEvening(now: true);
        if (People.Present > 0 && State.Day <= FirstWeek) Hud.ToastNow(Tr.Get("Kapanıyoruz: son müşteriler çıkınca gün biter"));
    }

    /// <summary>Moves the day on by a frame; `held`: the clock stands still while the player reads or works by hand.</summary>
    public void Tick(bool held)
    {
        if (Prepping) return;
        if (!Closed) Trade(held);
        else if (!AfterHours)
        {
            People.SeeOff();
            if (People.Present == 0 && !Shop.Thieves.Here) BeginEvening(resumed: false);
        }
    }

    void Trade(bool held)
    {
        // a player who opened before the goods came loses none of the day
        if (!held && !AwaitsGoods) Seconds += Time.Delta;
        if (Seconds >= Length) Close();

        People.Rush = (State.Day <= 1 ? 1 : ShopProgress.Rush(Fraction)) * Shop.Rush.Pull;
        var most = Shop.Demand.Ceiling();
        People.MostShoppers = Shop.Workload.Alone ? Math.Min(most, SeenOffAlone + (int)((Length - Seconds) / ServeSeconds)) : most;
        var busy = !Closed && People.Rush > BusyRush && !Shop.Rush.On;                                       // it may just have closed
        Hud.Bar.SetRush(busy && (Hud.Counter.TellsBusyHour || !People.Calm));                                // once told, it lasts
    }

    /// <summary>Goes on with a day that was under way when the game ended, behind open doors.</summary>
    public void GoOn(float time, int served, int goal)
    {
        Seconds = Math.Max(0, time);
        GoOn(served, goal, DayPhase.Trading);
    }

    /// <summary>Goes on with an evening that was under way when the game ended, behind closed doors.</summary>
    public void GoOnClosed(int served, int goal)
    {
        Seconds = Length;
        GoOn(served, goal, DayPhase.Closing);
    }

    void GoOn(int served, int goal, DayPhase phase)
    {
        Phase = phase;
        Shop.TodayNote.Clear();
        Hud.Bar.SetPrep(false);
        Shop.Sales.StartCount(served, goal > 0 ? goal : Shop.Sales.Goal);
        Shop.Tills.Greet();
    }

    // The evening --------------------------------------------------------------------------------------------------------

    /// <summary>Begins the evening after the last shopper has left; the player may go on for as long as they like.
    /// Its tallies are kept, so that a restart brings it back.</summary>
    public void BeginEvening(bool resumed)
    {
        Phase = DayPhase.AfterHours;
        Shop.Visits.NoMore();
        Hud.Bar.SetRush(false);
        if (!resumed) Shop.Clock.Dusk();
        Shop.Clock.Show();
        Shop.Tills.Greet();
        Hud.Bar.SetDayEnd(true);
        Shop.Kept.SaveEvening(now: true);
        if (!resumed) Sounds.Street.DoorChime();

        Shop.EveningGuide.Begin(resumed);
    }

    void LeaveEvening()
    {
        Shop.EveningGuide.Stop();
        Hud.Bar.SetDayEnd(false);
    }

    // Everything is put away; the report comes once nothing covers the shop.
    void Finish()
    {
        if (!AfterHours || Over) return;
        Sounds.Click();
        Shop.Clock.Night();
        LeaveEvening();
        Phase = DayPhase.Over;
        var at = Camera.X;
        Shop.Modes.Set(ShopMode.Idle);
        Shop.ShelfView.PutBoxBack();
        Camera.Roam(at);
        Grid.Commit();
        if (Shop.Book.Today is { } slip) Shop.Features.Evening(slip);
        Shop.Kept.SaveEvening(now: false);                                // with what the manager ordered
        Shop.Book.Close();
    }
}
