namespace Pennyway;

// What happens each frame, group after group.
partial class ShopDirector
{
    bool cardHold;                                                        // the day waits until the open card is read
    UIPopup? popup;                                                       // open, or still on its way out
    public bool PopupUp => popup != null;

    /// <summary>Whether cards may open by themselves now.</summary>
    public bool QuietFloor => Quiet && Day.Underway && !Guided;

    /// <summary>Whether the player looks round the shop, and no card covers it.</summary>
    public bool Roaming => Mode == ShopMode.Roam && !Hud.ModalOpen;

    /// <summary>Whether the player works at a shelf or the till.</summary>
    public bool CloseUp => Mode is ShopMode.Shelf or ShopMode.Till;

    /// <summary>Whether no card is open or due, and the player looks round the shop, no longer on the way in from the street.</summary>
    public bool Quiet => Roaming && !Book.Due && !Camera.InFocus && !Features.HoldDay;

    /// <summary>Whether a card, a menu or a piece of furniture has the player's attention.</summary>
    public bool Busy => Hud.ModalOpen || PopupUp || InMenu || Mode is ShopMode.Idle or ShopMode.Build;

    public bool InMenu => MenuDressing.Showing;

    /// <summary>Everything that decides what the player sees, for the log.</summary>
    public string FlowState() =>
        $"mode {Mode} · day {State.Day} · {Day.Phase} · reporting {Book.Due} · behind the menu {Day.WaitsBehindMenu} · menu {InMenu} · modal {Hud.ModalOpen} · held {cardHold} · " +
        $"popup {UI?.IsAnyPopupOpen} · hud {Hud.Root.ActiveInTree} · flow {Net.Flow?.State} busy {Net.Flow?.IsBusy} · night waiting {Net.NightWaiting} · level ups {Levels.Waiting} · " +
        $"guided {Guided} · greeting {Naming.Greeting} · camera busy {Camera.Busy} · time scale {Time.Scale:0.##} · level {DayLevel.Current.Alive} · " +
        $"for {Time.Real - Modes.Trail.Since:0.0} s · before: {Modes.Trail}";

    protected override void Step()
    {
        HoldForCards();
        if (InMenu) Day.WaitBehindMenu();
        else if (Day.Underway && Mode != ShopMode.Home) Guarded("day clock", static shop => shop.Day.Tick(shop.cardHold));
        StepUpkeep();
        StepView();
        if (!InMenu && Mode != ShopMode.Home) Features.Step();
        StepLast();
    }

    // Nobody has to read or play in a hurry: while a card is open or something is done by hand,
    // the clock and everybody's patience stand still.
    void HoldForCards()
    {
        cardHold = Day is { Underway: true, Prepping: false } && (Hud.ModalOpen || Features.HoldDay);
        People.PatienceHeld = cardHold;
        People.Paused = cardHold || Mode == ShopMode.Home || InMenu;
        People.Limelight.On = Mode == ShopMode.Roam && !Camera.InFocus && !Camera.InCellar && !InMenu;
        People.Limelight.Rest = Camera.AtRest;
    }

    // A part of the frame that throws is left out this time.
    void Guarded(string part, Action<ShopDirector> run)
    {
        try { run(this); }
        catch (Exception fault) { ShopFaults.Note(this, part, fault); }
    }

    void StepUpkeep()
    {
        if (Cat.Alive) Cat.CanRoam = Mode != ShopMode.Till;
        Guarded("veil", static shop =>
        {
            shop.People.Fading.Veil(null);
            if (shop.OrderView.Clears) shop.OrderView.Fade();
            else if (shop.TillView.Clears) shop.TillView.Fade();
            else shop.People.Fading.Below(-1);
        });
    }

    void StepView()
    {
        popup = UI?.TopPopup ?? (popup is { Alive: true, Node.Active: true } ? popup : null);
        Guarded("view and menu", static shop => shop.FollowMenu());
        Guarded("flow net", static shop => shop.Net.Tick(shop.InMenu));
        if (!PopupUp && !InMenu && Day.Underway)
            Guarded("music", static shop => shop.PlayMusic());
    }

    // Softer behind the counter and under a card.
    void PlayMusic() =>
        Sounds.Music.Score(Day.Prepping ? 0 : Day.Fraction, People.Wet.On, Mode != ShopMode.Till && !Hud.ModalOpen);

    // The shop's buttons wait until the player has come in.
    void FollowMenu()
    {
        var outside = MenuDressing.Outside;
        Hud.StepAside(PopupUp, outside);
        if (outside && Mode != ShopMode.Idle) Modes.Set(ShopMode.Idle);
        else if (!outside && Mode == ShopMode.Idle && Day.Underway) Modes.Set(ShopMode.Roam);
    }

    void StepLast()
    {
        Guarded("sound mix", static shop => shop.Sounds.SetMix(shop.Mix()));
        if (Pointer.Down) return;                                         // no card opens under a finger, nor the receipt before it
        if (!Thieves.Here) Guarded("cards", static shop => shop.OpenWaitingCard());     // whoever chases the thief needs to see him
        if (Book.Due && Levels.Waiting == 0 && !Joy.Celebrating && !Reputation.Shines && !Hud.ModalOpen)
            Guarded("day report", static shop => shop.Book.ShowReport());
    }

    void OpenWaitingCard()
    {
        if (Features.OpenWaiting()) CardKit.Deaf(Hud.OpenCard, CardKit.UnaskedSeconds);
    }

    ShopSounds.Mix Mix()
    {
        if (Mode == ShopMode.Till) return ShopSounds.Mix.Till;
        if (Day.Phase is DayPhase.Closing or DayPhase.Over) return ShopSounds.Mix.Closing;
        if (!Day.Underway) return ShopSounds.Mix.Menu;
        return Hud.ModalOpen ? ShopSounds.Mix.Card : ShopSounds.Mix.Roam;
    }

    protected override void LateStep() => ShelfView.DrawTray();
}
