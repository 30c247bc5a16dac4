using System.Globalization;

namespace Pennyway;

/// Where the player is, and how they get from one place to the next. Each mode has its touches and its layer of the display.
partial class MarketDirector
{
    readonly ModeTrail trail = new();

    MarketMode mode;
    CatFirst? touch;

    public MarketMode Mode => mode;
    public Camera View => Camera.View;
    public int ViewFloor => Camera.Alive ? Camera.Floor : 0;

    /// The shop's touches; null in a scene without any.
    public StoreInput? Touches { get; private set; }

    /// Everything that decides what the player sees, for the log.
    public string FlowState() => string.Create(CultureInfo.InvariantCulture,
        $"mode {mode} · day {State.Day} · open {open} · prepping {prepping} · closing {closing} · afterHours {afterHours} · dayOver {dayOver} · reporting {Book.Due} · pausedInMenu {pausedInMenu} · wasInMenu {wasInMenu} · menu {InMenu} · modal {Hud.ModalOpen} · autoCard {autoCard} · popup {UI?.IsAnyPopupOpen} · hud {Hud.Root.Active} · flow {Net.Flow?.State} busy {Net.Flow?.IsBusy} · night waiting {Net.NightWaiting} · level ups {Levels.Waiting} · tutorial {Guided} · greeting {Naming.Greeting} · camera busy {Camera.Busy} · time scale {Time.Scale:0.##} · level {MarketLevel.Current.Alive} · for {Time.Real - trail.Since:0.0} s · before: {trail}");

    public void SetMode(MarketMode next)
    {
        if (next != mode) LeaveMode(next);
        Touches.IfAlive?.Drop();
        trail.Note(mode, next, string.Create(CultureInfo.InvariantCulture, $"menu {InMenu}, modal {Hud.Alive && Hud.ModalOpen}, open {open}, prepping {prepping}, dayOver {dayOver}"));
        mode = next;
        EnterMode();
        RouteTouches();
        Hud.Show(next);
    }

    /// Back to the free view, or to the quiet shop between two days.
    public void LeaveMode()
    {
        var at = mode switch
        {
            MarketMode.Shelf when Stocking.Unit.Alive => Stocking.Unit.CenterX,
            MarketMode.Till => TillX,
            _ => Camera.X,
        };
        SetMode(FreeMode);
        Camera.Roam(at);
        Sounds.Click();
    }

    /// The features that take the whole screen, and the one that has it now.
    public PlayMode[] Places { get; }
    PlayMode? Place => Array.Find(Places, place => place.Mode == mode);

    MarketMode FreeMode => open ? MarketMode.Roam : MarketMode.Idle;

    float TillX => Till.Alive ? Till.Node.Position.X : -1.2f;

    // Touches ----------------------------------------------------------------------------------------------------------

    void InitTouch()
    {
        Touches = Camera.Node.Get<StoreInput>();
        Camera.FocusRiseAllowed = () => TillView.HeightFree;
        Camera.FocusRose += TillView.Rose;
        Camera.FocusRiseEnded += TillView.SaveHeight;
        Camera.Nudged += Stocking.JumpShelf;
    }

    void RouteTouches()
    {
        if (Touches is not { Alive: true } touches) return;
        IStoreTouch? handler = mode switch
        {
            MarketMode.Roam => Free,
            _ => Place?.Touch,
        };
        touch ??= new(this);
        touch.Inner = handler;
        touches.Handler = mode is MarketMode.Roam or MarketMode.Shelf or MarketMode.Till ? touch : handler;
        touches.PressWhileFraming = mode == MarketMode.Till;
    }

    // The back key -----------------------------------------------------------------------------------------------------

    /// True: the key did something here.
    bool OnBack()
    {
        if (UI?.IsAnyPopupOpen == true) return false;
        if (Hud.Back()) return true;
        if (Hud.HintShowing) Hud.HideHint();
        if (mode == MarketMode.Till) LeaveMode();
        else if (Place is { } place) place.Back();
        else return false;
        return true;
    }

    // Looking ----------------------------------------------------------------------------------------------------------

    /// The title and its buttons cover the shop.
    public bool InMenu => (menu ??= World.First<MenuScreen>()) is { Alive: true, Node.ActiveInTree: true };

    MenuScreen? menu;

    /// Null: behind the camera or off the screen.
    public Vector2? ScreenPoint(Vector3 place)
    {
        var at = View.ToScreen(place);
        return at.Z >= 0 && at.X >= 0 && at.X <= Screen.Width && at.Y >= 0 && at.Y <= Screen.Height ? new(at.X, at.Y) : null;
    }
}
