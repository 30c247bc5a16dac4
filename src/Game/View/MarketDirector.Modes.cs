namespace Pennyway;

/// Where the player is, and how they get from one place to the next.
partial class MarketDirector
{
    MarketMode mode;

    public MarketMode Mode => mode;
    public Camera View => Camera.View;
    public int ViewFloor => Camera.Alive ? Camera.Floor : 0;

    public void SetMode(MarketMode next)
    {
        if (next == mode) return;
        if (mode == MarketMode.Build) Build.Exit();
        LeaveMode(next);
        mode = next;
        Hud.Show(next);
        EnterMode();
    }

    /// Back to the free view, or to the quiet shop between two days.
    public void LeaveMode()
    {
        SetMode(open ? MarketMode.Roam : MarketMode.Idle);
        Camera.Roam(Camera.X);
        Sounds.Click();
    }

    // Close-ups, build mode and the cellar give these their bodies.
    partial void LeaveMode(MarketMode next);
    partial void EnterMode();

    /// The title and its buttons cover the shop.
    public bool InMenu => (menu ??= World.First<MenuScreen>()) is { Alive: true, Node.ActiveInTree: true };

    MenuScreen? menu;

    partial void BindBack() => UI?.AddBackHandler(OnBack);
    void UnbindBack() => UI?.RemoveBackHandler(OnBack);

    bool OnBack() => Hud.Back();

    /// Null: behind the camera or off the screen.
    public Vector2? ScreenPoint(Vector3 place)
    {
        var at = View.ToScreen(place);
        return at.Z > 0 && at.X >= 0 && at.X <= Screen.Width && at.Y >= 0 && at.Y <= Screen.Height ? new(at.X, at.Y) : null;
    }
}
