using System.Globalization;

namespace Pennyway;

/// Where the player is, and how they get from one place to the next. Each mode has its touches and its layer of the display.
partial class MarketDirector
{
    readonly ModeTrail trail = new();

    ShopTouches? touch;

    public MarketMode Mode { get; private set; }
    public Camera View => Camera.View;
    public int ViewFloor => Camera.Alive ? Camera.Floor : 0;

    /// The shop's touches; null in a scene without any.
    public StoreInput? Touches { get; private set; }

    /// Everything that decides what the player sees, for the log.
    public string FlowState() => string.Create(CultureInfo.InvariantCulture,
        $"mode {Mode} · day {State.Day} · {Phase} · reporting {Book.Due} · pausedInMenu {pausedInMenu} · wasInMenu {wasInMenu} · menu {InMenu} · modal {Hud.ModalOpen} · held {cardHold} · popup {UI?.IsAnyPopupOpen} · hud {Hud.Root.Active} · flow {Net.Flow?.State} busy {Net.Flow?.IsBusy} · night waiting {Net.NightWaiting} · level ups {Levels.Waiting} · tutorial {Guided} · greeting {Naming.Greeting} · camera busy {Camera.Busy} · time scale {Time.Scale:0.##} · level {MarketLevel.Current.Alive} · for {Time.Real - trail.Since:0.0} s · before: {trail}");

    public void SetMode(MarketMode next)
    {
        if (next != Mode) LeaveMode(next);
        Touches.IfAlive?.Drop();
        trail.Note(Mode, next, string.Create(CultureInfo.InvariantCulture, $"menu {InMenu}, modal {Hud.Alive && Hud.ModalOpen}, {Phase}"));
        Mode = next;
        ShelfView.DressForMode();
        RouteTouches();
        Hud.Show(next);
    }

    void LeaveMode(MarketMode next)
    {
        Place?.Leave(next);
        if (Mode != MarketMode.Till || !Till.Alive) return;
        Till.Active = false;
        Till = MainTill;
    }

    /// Back to the free view, or to the quiet shop between two days.
    public void LeaveMode()
    {
        var at = Mode switch
        {
            MarketMode.Shelf when ShelfView.Unit.Alive => ShelfView.Unit.CenterX,
            MarketMode.Till => TillX,
            _ => Camera.X,
        };
        SetMode(FreeMode);
        Camera.Roam(at);
        Sounds.Click();
    }

    /// The features that take the whole screen, and the one that has it now.
    public PlayMode[] Places { get; }
    PlayMode? Place => Array.Find(Places, place => place.Mode == Mode);

    MarketMode FreeMode => Underway ? MarketMode.Roam : MarketMode.Idle;

    float TillX => Till.Alive ? Till.Node.Position.X : -1.2f;

    // Touches ----------------------------------------------------------------------------------------------------------

    void RouteTouches()
    {
        if (Touches is not { Alive: true } touches) return;
        IStoreTouch? handler = Mode switch
        {
            MarketMode.Roam => Free,
            _ => Place?.Touch,
        };
        touch ??= new(this);
        touch.Inner = handler;
        touches.Handler = Mode is MarketMode.Roam or MarketMode.Shelf or MarketMode.Till ? touch : handler;
        touches.PressWhileFraming = Mode == MarketMode.Till;
    }

    // The back key -----------------------------------------------------------------------------------------------------

    /// True: the key did something here.
    bool OnBack()
    {
        if (UI?.IsAnyPopupOpen == true) return false;
        if (Hud.Back()) return true;
        if (Hud.HintShowing) Hud.HideHint();
        if (Mode == MarketMode.Till) LeaveMode();
        else if (Place is { } place) place.Back();
        else return false;
        return true;
    }

    // Looking ----------------------------------------------------------------------------------------------------------

    /// The title and its buttons cover the shop.
    public bool InMenu => Menu is { Alive: true, Node.ActiveInTree: true };

    MenuScreen? Menu => field ??= World.First<MenuScreen>();

    /// Null: behind the camera or off the screen.
    public Vector2? ScreenPoint(Vector3 place)
    {
        var at = View.ToScreen(place);
        return at.Z >= 0 && at.X >= 0 && at.X <= Screen.Width && at.Y >= 0 && at.Y <= Screen.Height ? new(at.X, at.Y) : null;
    }
}
