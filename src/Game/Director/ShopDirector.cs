namespace Pennyway;

/// <summary>The shop's director: holds the scene, its services and what every feature shares.</summary>
[Order(Step = FrameOrder.Step.Shop)]
public sealed partial class ShopDirector : Component
{
    // Set by the scene; it may lack the last five
    public ShopCamera Camera { get; init; } = null!;
    public ShopGrid Grid { get; init; } = null!;
    public Checkout MainTill { get; init; } = null!;
    public People People { get; init; } = null!;
    public ShopSounds Sounds { get; init; } = null!;
    public ShopHud Hud { get; set; } = null!;
    public StoreyModels? StoreyModels { get; init; }
    public ShopLight? Light { get; init; }
    public ShopSign? Sign { get; init; }
    public ShopStyle? Style { get; init; }
    public ShopDecor? Decor { get; init; }

    static ShopDirector? cachedDirector;

    /// <summary>The scene's director, for things that were not given one; looked up once.</summary>
    public static ShopDirector? FindDirector() => cachedDirector = cachedDirector.IfAlive ?? World.First<ShopDirector>();

    public ShopCatalog Catalog { get; private set; } = null!;
    public ShopState State { get; private set; } = null!;
    public ShopProgress Progress { get; private set; } = null!;
    public OrderBook Orders { get; private set; } = null!;
    public ProductAlbum Album { get; private set; } = null!;
    public Regulars Regulars { get; private set; } = null!;
    public PriceBook Prices { get; internal set; } = null!;

    /// <summary>The shop's roster.</summary>
    public Staff Staff => field ??= new(State, Catalog, Tills);

    public IUIService? UI { get; private set; }
    public IHapticService? Haptics { get; private set; }
    public IFxService? Fx { get; private set; }
    public ISaveService? Saves => field ??= Optional<ISaveService>();
    internal Scope? Services { get; private set; }

    /// <summary>The till at which the player serves; the main one while they do something else.</summary>
    public Checkout Till { get => field ?? MainTill; internal set; }

    /// <summary>The shop's cat; null in a shop without one.</summary>
    public ShopCat? Cat => field = field.IfAlive ?? MainTill.IfAlive?.Node.Find<ShopCat>();

    ShopSetup? setup;

    void Construct(
        ShopCatalog catalog, ShopState state, IEconomyService? wallet, IHapticService? haptics, IFxService? effects, IUIService? ui,
        Scope scope, ShopProgress progress, OrderBook orders, ProductAlbum album, Regulars regulars)
    {
        Catalog = catalog;
        (State, Progress, Orders, Album, Regulars) = (state, progress, orders, album, regulars);
        (Haptics, Fx, UI, Services) = (haptics, effects, ui, scope);
        Purse.Fill(wallet);
    }

    protected override void OnStart()
    {
        if (Catalog == null)
        {
            Device.Log("[Shop] The director was not injected (ShopInstaller missing from GameLifetimeScope).");
            Enabled = false;
            return;
        }
        var standing = new ShopSetup(this);
        standing.Run();
        setup = standing;
    }

    protected override void OnPause(bool paused)
    {
        if (paused && setup != null) Away.NoteOpen();
    }

    protected override void OnQuit()
    {
        if (setup != null) Away.NoteOpen();
    }

    protected override void OnDestroyed()
    {
        if (setup == null) return;
        Features.End();
        setup.End();
    }

    /// <summary>A service that may be missing, or fail to start.</summary>
    public T? Optional<T>() where T : class
    {
        try { return Services?.Resolve<T>(); }
        catch (Exception fault)
        {
            Device.Log($"[Shop] {typeof(T).Name} could not be made; the shop goes on without it.", fault);
            return null;
        }
    }

    /// <summary>Calls back after some seconds of real time; forgotten when the shop goes.</summary>
    public void Later(float seconds, Action call) => Tween.After(seconds, call, Node).Real();

    // What everybody asks ------------------------------------------------------------------------------------------------

    public ShopMode Mode => Modes.Now;
    public Camera View => Camera.View;
    public int ViewFloor => Camera.Alive ? Camera.Floor : 0;

    /// <summary>Where a place is on the screen; null: behind the camera or off the screen.</summary>
    public Vector2? ScreenPoint(Vector3 place) =>
        View.OnScreen(place) is { X: >= 0, Y: >= 0 } at && at.X <= Screen.Width && at.Y <= Screen.Height ? at : null;

    public int OpenFloors => Math.Clamp(State.Data.floors, 1, ShopFloors.Count);
    /// <summary>Whether the shop can have the product on a shelf:
    /// it is unlocked, on an open storey, and not made by the coffee machine.</summary>
    public bool ProductOpen(ProductDefinition product) =>
        Progress.IsUnlocked(product) && ShopFloors.Of(product) < OpenFloors && !product.Brewed;

    /// <summary>Whether the first day's guide leads the player.</summary>
    public bool Guided => Guide.FirstDay is { Active: true };

    /// <summary>Tells the shop that something was done: everything that anybody does is told here,
    /// once, and reaches whoever keeps a tally: tasks, quests, the week.</summary>
    public void Report(string what, int amount = 1) => Features.Counted(what, amount);
}
