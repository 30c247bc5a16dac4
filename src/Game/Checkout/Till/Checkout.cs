namespace Pennyway;

/// A till: its queue, its belt and the payment at it. Money in cents.
public partial class Checkout : Component
{
    const float StuckAfter = 2;                                           // seconds without progress in a sale that is complete
    const float GuardEvery = 0.25f;                                       // seconds
    const float OnCounter = 0.3f, Facing = 0.7f;                          // metres from the place; how straight a shopper looks at the clerk

    public Checkout() => (Counter, Line, Screens, Gun, Reader, Cash) = (new(this), new(this), new(this), new(this), new(this), new(this));

    public Counter Counter { get; }
    public TillLine Line { get; }
    public TillScreens Screens { get; }
    ScannerGun Gun { get; }
    public CardReader Reader { get; }
    public CashDrawer Cash { get; }

    public bool Active { get; set; }                                      // the player works here
    public int Level { get; set; } = 1;                                   // the player's
    public Customer? Serving { get; protected set; }
    public int ServedToday { get; set; }

    /// The register's screen tells it between two shoppers.
    public int TakingsToday
    {
        get;
        set
        {
            field = value;
            if (!Serving.Alive) Screens.ShowRegister(null);
        }
    }

    // Serving without a player
    public bool CardOnly { get; set; }
    public bool AutoServe { get; set; }
    public float AutoInterval { get; set; } = 0.45f;                      // seconds a step

    /// The shop in which it stands; none for one that stands alone.
    public MarketDirector? Shop { get; set; }

    /// The player stands at this till, or stood there last.
    bool AtHand => Shop is { } shop && shop.Till == this;

    /// The player is behind its counter now.
    bool Attended => AtHand && Shop!.Mode == MarketMode.Till;

    /// What the player sees of the payment; none at the other tills.
    public TillLayer? Layer => AtHand ? Shop!.Hud.TillLayer : null;

    /// The card was let go too early, or the amount is wrong.
    public void Fumble(string line)
    {
        if (Attended) Shop!.Hud.TillLayer.Fumble(line);
    }

    public event Action<Customer>? Started;
    public event Action<Node>? BeltLoaded;                                // from the basket
    public event Action<ProductDefinition, Node>? ItemOnBelt;             // from wherever
    public event Action<ProductDefinition>? ItemScanned;
    public event Action<int, Vector3>? ComboEnded;                        // quick scans in a row
    public event Action<int, int>? Sold;                                  // cents, units
    public event Action<Customer, int>? Paid;                             // cents
    public event Action<ProductDefinition, bool>? Unpaid;                 // its shopper vanished; whether it had been scanned

    public MarketSounds? Sounds { get; private set; }
    public Camera? View { get; private set; }
    public IHapticService? Haptics { get; private set; }

    IEconomyService? economy;
    float nextAuto, nextGuard, lastProgress;

    public static MarketCatalog? Catalog => MarketDirector.Shared;

    public void Construct(IEconomyService? wallet, IHapticService? vibration) => (economy, Haptics) = (wallet, vibration);

    public void Init(MarketSounds? bank, Camera? camera)
    {
        (Sounds, View) = (bank, camera);
        Find();
        RestLaser();
        Screens.Remember();
        Screens.ShowSale(null);
        Screens.ShowRegister(null);
        if (Screens.Register.Alive) Cash.Build();
    }

    /// As the shopper saw it at the shelf.
    public int PriceOf(ProductDefinition product) => Serving.Alive && Serving.Agreed.TryGetValue(product, out var agreed) ? agreed : Shop?.Prices.Price(product) ?? product.Price;

    protected override void OnCreated() => Find();

    void Find()
    {
        Counter.Find();
        Screens.Find();
    }

    protected override void Step()
    {
        DropLost();
        if (Time.Real >= nextGuard)
        {
            nextGuard = Time.Real + GuardEvery;
            Screens.Guard();
            Gun.Guard();
        }
        if (!Serving.Alive && Line.First is { } first && AtCounter(first)) Serve(first);
        if (run > 0 && Time.Now - lastScan > QuickScan) EndRun();
        Gun.Step();
        WatchSale();
        if (!AutoServe || !Serving.Alive || Time.Now < nextAuto) return;
        nextAuto = Time.Now + AutoInterval;
        ServeItself();
    }

    /// Shoppers and goods may vanish at any time.
    void DropLost()
    {
        if (Serving is { Alive: false }) AbandonSale();
        Line.DropGone();
        var lost = Belt.RemoveAll(static entry => !entry.Item.Alive);
        if (inFlight.Count > 0) lost += inFlight.RemoveWhere(static item => !item.Alive);
        if (lost == 0) return;
        Reflow();
        CheckDone();
    }

    bool AtCounter(Customer? shopper)
    {
        if (!shopper.Alive || !shopper.AtTill || !Counter.CustomerSpot.Alive) return false;
        return Crowd.Flat(shopper.Node.Position - Counter.CustomerSpot.Position).LengthSquared() < OnCounter * OnCounter
            && Vector3.Dot(Counter.Flat(shopper.Node.Forward), Counter.Flat(Counter.CustomerSpot.Forward)) > Facing;
    }

    void Serve(Customer shopper)
    {
        EndThanks();
        unloading?.Stop();
        unloading = null;
        Serving = shopper;
        inFlight.Clear();
        (Total, lines, Paying) = (0, 0, PayMethod.None);
        Screens.ShowSale(null);
        Screens.ShowRegister(null);
        OpenBag();
        unloading = Run(Unload());
        Raise(Started, shopper);
    }

    /// One step of a till that nobody's hands work.
    void ServeItself()
    {
        if (Belt.Count > 0)
        {
            Scan(0);
            return;
        }
        if (Paying == PayMethod.Card) Reader.Pay();
        if (Paying != PayMethod.Cash) return;
        if (PayStep == PayStep.Offer) TakeOffer();
        else Cash.GiveAll();
    }

    /// Asks for the payment of a sale that is complete but stuck.
    void WatchSale()
    {
        if (!Serving.Alive || Paying != PayMethod.None || unloading is { Running: true } || Belt.Count > 0 || Serving.BasketCount > 0 || lines == 0)
        {
            lastProgress = Time.Now;
            return;
        }
        if (Time.Now - lastProgress < StuckAfter) return;
        lastProgress = Time.Now;
        if (inFlight.Count > 0) Device.Log($"[Checkout] {Node.Name}: {inFlight.Count} unit(s) never reached the glass; asking for the payment");
        inFlight.Clear();
        AskPayment();
    }

    /// Goods between belt and glass, for whoever counts what shoppers still carry.
    public int DayInFlight(List<Node>? into)
    {
        if (into == null) return 0;
        into.Clear();
        foreach (var item in inFlight) if (item.Alive) into.Add(item);
        return into.Count;
    }

    // A feature that fails in a listener or a hook must not keep a shopper at the till. -----------------------------------

    void Safely(Action step)
    {
        try { step(); }
        catch (Exception fault) { Device.Log($"[Checkout] {Node.Name}: a step failed; the sale goes on.", fault); }
    }

    void Raise<T>(Action<T>? listeners, T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(value); }
            catch (Exception fault) { Told(fault); }
    }

    void Raise<T1, T2>(Action<T1, T2>? listeners, T1 first, T2 second)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(first, second); }
            catch (Exception fault) { Told(fault); }
    }

    void Told(Exception fault) => Device.Log($"[Checkout] {Node.Name}: a listener failed.", fault);

    T Ask<T>(Func<T> hook, T other)
    {
        try { return hook(); }
        catch (Exception fault)
        {
            Device.Log($"[Checkout] {Node.Name}: a question to the shop failed.", fault);
            return other;
        }
    }
}
