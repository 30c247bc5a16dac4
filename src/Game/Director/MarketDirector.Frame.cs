namespace Pennyway;

/// What happens each frame, group after group. The shop's clock moves here.
partial class MarketDirector
{
    const float BusyRush = 1.2f;                                          // from here the clock wears its rush tag

    bool cardHold;                                                        // the day waits until the open card is read
    bool pausedInMenu, wasInMenu, menuUp, popupUp;

    /// Cards may open by themselves only now.
    public bool QuietFloor => Quiet && Underway && !Guided;

    /// No card is open or due, and the player looks round the shop, no longer on the way in from the street.
    public bool Quiet => !Hud.ModalOpen && !Joy.Posing && !Favours.AtTea && !Book.Due && Mode == MarketMode.Roam && !Camera.InFocus;

    protected override void Step()
    {
        menuUp = InMenu;
        HoldForCards();
        if (menuUp) pausedInMenu |= Underway && !DayOver;
        else if (Underway && Mode != MarketMode.Home) StepDay();
        StepUpkeep();
        StepView();
        if (!menuUp && Mode != MarketMode.Home) Features.Step();
        StepLast();
    }

    /// Nobody has to read or play in a hurry: while a card is open or something is done by hand, the clock and everybody's patience stand still.
    void HoldForCards()
    {
        cardHold = (Hud.ModalOpen || Handwork.HoldsDay || Joy.Posing || Favours.AtTea) && Underway && !Prepping && !DayOver;
        Customers.PatienceHeld = cardHold;
        Customers.Paused = cardHold || Mode == MarketMode.Home || menuUp;
        Customers.Limelight.On = Mode == MarketMode.Roam && !Camera.InFocus && !Camera.InCellar && !menuUp;
        Customers.Limelight.Rest = Camera.AtRest;
    }

    /// A part of the frame that throws is left out this time.
    void Guarded(string part, Action<MarketDirector> run)
    {
        try { run(this); }
        catch (Exception fault) { ShopFaults.Note(this, part, fault); }
    }

    void StepDay()
    {
        Guarded("day clock", static shop => shop.TickClock());
        Guarded("clock face", static shop => shop.Clock.Show());
    }

    void TickClock()
    {
        if (Prepping) return;
        if (!Closing) Trade();
        else if (!AfterHours)
        {
            Customers.SeeOff();
            if (Customers.Present == 0 && !Thieves.Here) EnterAfterHours(resumed: false);
        }
    }

    void Trade()
    {
        if (!cardHold) DayTime += Time.Delta;
        if (DayTime >= DayLength) CloseShop();

        var fraction = DayTime / DayLength;
        Customers.Rush = (State.Day <= 1 ? 1 : MarketProgress.Rush(fraction)) * Rush.Pull;
        Customers.MaxCustomers = Demand.Ceiling();
        Customers.DayFraction = fraction;
        Hud.Bar.SetRush(!Closing && Customers.Rush > BusyRush && !Rush.On);        // it may just have closed
    }

    void StepUpkeep()
    {
        if (Cat.Alive) Cat.CanRoam = Mode != MarketMode.Till;
        Guarded("veil", static shop =>
        {
            shop.Customers.Fading.Veil(null);
            if (shop.OrderView.Clears) shop.OrderView.Fade();
            else if (shop.TillView.Clears) shop.TillView.Fade();
            else shop.Customers.Fading.Below(-1);
        });
    }

    void StepView()
    {
        bool popupWasUp = popupUp;
        popupUp = UI?.IsAnyPopupOpen == true;
        if (popupUp && !popupWasUp) Guarded("view and menu", static _ => TemplateDress.AdoptSettings());
        menuUp = InMenu;
        Guarded("view and menu", static shop => shop.FollowMenu());
        wasInMenu = menuUp;
        Guarded("flow net", static shop => shop.Net.Tick(shop.menuUp));
        if (!popupUp && !menuUp && Underway)
            Guarded("music", static shop => shop.Sounds.Music.Score(shop.Prepping ? 0 : shop.DayFraction, shop.Customers.Wet.On, shop.Mode != MarketMode.Till && !shop.Hud.ModalOpen));
    }

    void FollowMenu()
    {
        Hud.StepAside(popupUp, menuUp);
        if (menuUp && Mode != MarketMode.Idle) SetMode(MarketMode.Idle);
        else if (!menuUp && Mode == MarketMode.Idle && Underway && !DayOver) SetMode(MarketMode.Roam);
    }

    void StepLast()
    {
        Guarded("till staff", static shop => { shop.Tills.Serve(); shop.Hiring.Crew?.ClearView(); });
        Guarded("sound mix", static shop => shop.TickMix());
        if (!Pointer.Down) Guarded("cards", static shop => { if (shop.Features.OpenWaiting()) CardKit.Unasked(shop.Hud.OpenCard); });
        if (Book.Due && Levels.Waiting == 0 && !Joy.On && !Hud.ModalOpen) Guarded("day report", static shop => shop.Book.ShowReport());
    }

    void TickMix()
    {
        Sounds.SetMix(Mode == MarketMode.Till ? MarketSounds.Mix.Till
            : Closing && !AfterHours || DayOver ? MarketSounds.Mix.Closing
            : !Underway ? MarketSounds.Mix.Menu
            : Hud.ModalOpen ? MarketSounds.Mix.Card : MarketSounds.Mix.Roam);
    }

    protected override void LateStep() => ShelfView.DrawTray();
}
