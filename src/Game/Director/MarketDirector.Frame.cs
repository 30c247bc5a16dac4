namespace Pennyway;

/// What happens each frame, group after group. The shop's clock moves here.
partial class MarketDirector
{
    const float BusyRush = 1.2f;                                          // from here the clock wears its rush tag
    const int GuidedCrowd = 2, FirstDayCrowd = 3, SecondDayCrowd = 4;

    bool autoCard;                                                        // the open card was the shop's idea, not the player's
    bool cardHold;                                                        // …and the day waits for it
    bool guidedLast, pausedInMenu, wasInMenu, menuUp, popupUp;
    bool trayDirty;                                                       // the carton row must be drawn again

    /// Cards may open by themselves only now.
    public bool QuietFloor => Quiet && open && !Guided;

    /// No card is open or due, and the player looks round the shop.
    public bool Quiet => !Hud.ModalOpen && !Book.Due && mode == MarketMode.Roam;

    protected override void Step()
    {
        menuUp = InMenu;
        if (guidedLast && !Guided) Guarded(FrameGroup.Demand, static shop => shop.ApplyDemand());
        guidedLast = Guided;
        HoldForCards();
        if (menuUp) pausedInMenu |= open && !dayOver;
        else if (open && mode != MarketMode.Home) StepDay();
        StepUpkeep();
        StepView();
        if (!menuUp && mode != MarketMode.Home) StepEvents();
        StepLast();
    }

    /// While a card that opened by itself covers a trading day, the clock and everybody's patience stand still.
    void HoldForCards()
    {
        autoCard &= Hud.ModalOpen;
        cardHold = autoCard && open && !prepping && !dayOver;
        Customer.PatienceHeld = cardHold;
        Customers.Paused = cardHold || mode == MarketMode.Home || menuUp;
    }

    void StepDay()
    {
        Guarded(FrameGroup.Clock, static shop => shop.TickClock());
        Guarded(FrameGroup.ClockFace, static shop => shop.Clock.Show());
    }

    void TickClock()
    {
        if (prepping) return;
        if (!closing) Trade();
        else if (!afterHours)
        {
            Customers.SeeOff();
            if (Customers.Present == 0 && !Thieves.Here) EnterAfterHours(resumed: false);
        }
    }

    void Trade()
    {
        if (!cardHold) dayTime += Time.Delta;
        if (dayTime >= DayLength) CloseShop();

        var fraction = dayTime / DayLength;
        Customers.Rush = (State.Day <= 1 ? 1 : MarketProgress.Rush(fraction)) * Rush.Pull;
        Customers.MaxCustomers = CrowdCeiling();
        Customers.DayFraction = fraction;
        Hud.SetRush(Customers.Rush > BusyRush && !Rush.On);
    }

    /// Further places for shoppers, for whoever tries the shop full.
    public int Standing { get; set; }

    int CrowdCeiling()
    {
        var room = MarketProgress.Crowd(Progress.Level) + 2 * OpenFloors + ShopDemand.ExtraRoom - 2;
        if (Guided) return Math.Min(room, GuidedCrowd);
        if (State.Day <= 1) return Math.Min(room, FirstDayCrowd);
        if (State.Day == 2) return Math.Min(room, SecondDayCrowd);
        return room + Standing + Sum(room, static (feature, crowd) => feature.Places(crowd));
    }

    void StepUpkeep()
    {
        Guarded(FrameGroup.TillLevel, static shop => shop.LevelTills());
        Guarded(FrameGroup.Veil, static shop =>
        {
            shop.Customers.Veil(null);
            shop.Customers.Ghost(-1);
        });
    }

    void LevelTills()
    {
        if (Cat.Alive) Cat.CanRoam = mode != MarketMode.Till;
        var tills = Tills.All;
        for (int i = 0; i < tills.Count; i++) tills[i].Level = Progress.Level;
    }

    void StepView()
    {
        bool popupWasUp = popupUp;
        popupUp = UI?.IsAnyPopupOpen == true;
        if (popupUp && !popupWasUp) Guarded(FrameGroup.View, static _ => TemplateDress.AdoptSettings());
        menuUp = InMenu;
        Guarded(FrameGroup.View, static shop => shop.FollowMenu());
        wasInMenu = menuUp;
        Guarded(FrameGroup.Flow, static shop => shop.Net.Tick(shop.menuUp));
        if (!popupUp && !menuUp && open)
            Guarded(FrameGroup.Music, static shop => shop.Sounds.Score(shop.prepping ? 0 : shop.DayFraction, shop.Customers.Rainy, shop.mode != MarketMode.Till && !shop.Hud.ModalOpen));
    }

    void FollowMenu()
    {
        Hud.StepAside(popupUp, menuUp);
        if (menuUp && mode != MarketMode.Idle) SetMode(MarketMode.Idle);
        else if (!menuUp && mode == MarketMode.Idle && open && !dayOver) SetMode(MarketMode.Roam);
    }

    void StepEvents()
    {
        Each(static feature => feature.Step());
    }

    void StepLast()
    {
        Guarded(FrameGroup.Staff, static shop => { shop.Tills.Serve(); shop.Staffing.FadeTillClerk(); });
        Guarded(FrameGroup.Hud, static shop => shop.TickMix());
        Guarded(FrameGroup.Cards, static shop => shop.TickCards());
        if (Book.Due && Levels.Waiting == 0 && !Hud.ModalOpen) Guarded(FrameGroup.Report, static shop => shop.Book.ShowReport());
    }

    void TickMix()
    {
        Sounds.SetMix(mode == MarketMode.Till ? MarketSounds.Mix.Till
            : closing || dayOver ? MarketSounds.Mix.Closing
            : !open ? MarketSounds.Mix.Menu
            : Hud.ModalOpen ? MarketSounds.Mix.Card : MarketSounds.Mix.Roam);
        Progress.Hold = FirstDayCalm;
        if (mode == MarketMode.Till) Hud.TillLayer.ShowStep(Till.PayStep);
    }

    /// Cards that the shop opens by itself: a new level first, then letters, then a star or the paper.
    void TickCards()
    {
        Any(this, static (feature, _) => feature.OpenWaiting());
    }

    /// The open card was the shop's idea: the day waits until it is read.
    public void HoldForCard() => autoCard = true;

    public void RedrawCartons() => trayDirty = true;

    /// After everybody's step: a carton row that changed is drawn once.
    protected override void LateStep()
    {
        if (!trayDirty || mode != MarketMode.Shelf) return;
        trayDirty = false;
        Stocking.DrawTray();
    }
}
