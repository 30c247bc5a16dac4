namespace Pennyway;

/// The shop's director: builds the scene, runs the day, and holds what every feature shares.
[Order(Step = -100)]
public sealed partial class MarketDirector : Component
{
    // Set by the scene
    public StoreCamera Camera { get; set; } = null!;
    public StoreGrid Grid { get; set; } = null!;
    public Checkout MainTill { get; set; } = null!;
    public CustomerDirector Customers { get; set; } = null!;
    public MarketSounds Sounds { get; set; } = null!;
    public MarketHud Hud { get; set; } = null!;
    public StoreyModels? StoreyModels { get; set; }
    public float DayLength { get; set; } = 300;                           // seconds from opening to closing

    /// The catalogue for code that knows no director.
    public static MarketCatalog? Shared => Assets.Get<MarketCatalog>("MarketCatalog");

    public MarketCatalog Catalog { get; private set; } = null!;
    public MarketState State { get; private set; } = null!;
    public MarketProgress Progress { get; private set; } = null!;
    public OrderBook Orders { get; private set; } = null!;
    public ProductAlbum Album { get; private set; } = null!;
    public Regulars Regulars { get; private set; } = null!;
    public PriceBook Prices { get; private set; } = null!;

    /// The shop's roster.
    public Staff Staff => field ??= new(State, Catalog, Tills);

    public IUIService? UI { get; private set; }
    public IHapticService? Haptics { get; private set; }
    public IFxService? Fx { get; private set; }

    /// The till at which the player serves; the main one while they do something else.
    public Checkout Till { get; internal set; } = null!;

    /// The shop's cat; null in a shop without one.
    public MarketCat? Cat => field = field.IfAlive ?? MainTill.IfAlive?.Node.Find<MarketCat>();

    IEconomyService? economy;
    CoinFly? coinFly;
    Scope? services;

    void Construct(MarketCatalog catalog, MarketState state, IEconomyService? wallet, IHapticService? haptics, IFxService? effects, IUIService? ui, CoinFly? coins,
        Scope scope, MarketProgress progress, OrderBook orders, ProductAlbum album, Regulars regulars)
    {
        Catalog = catalog;
        (State, Progress, Orders, Album, Regulars) = (state, progress, orders, album, regulars);
        (economy, Haptics, Fx, UI, coinFly) = (wallet, haptics, effects, ui, coins);
        services = scope;
    }

    protected override void OnStart()
    {
        if (Catalog == null)
        {
            Device.Log("[Market] The director was not injected (MarketInstaller missing from GameLifetimeScope).");
            Enabled = false;
            return;
        }
        RunSteps(StartSteps);
        started = true;
    }

    bool started;

    /// What outlives the scene must not call a director that is gone.
    protected override void OnDestroyed()
    {
        if (!started) return;
        Features.End();
        MarketLevel.Started -= OnDayStarted;
        UI?.RemoveBackHandler(OnBack);
        if (economy != null) economy.Changed -= OnWalletChanged;
    }

    public ISaveService? Saves => field ??= Optional<ISaveService>();

    /// A service that may be missing, or fail to start.
    public T? Optional<T>() where T : class
    {
        try { return services?.Resolve<T>(); }
        catch (Exception fault)
        {
            Device.Log($"[Market] {typeof(T).Name} could not be made; the shop goes on without it.", fault);
            return null;
        }
    }
}
