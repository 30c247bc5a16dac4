namespace Pennyway;

/// <summary>A till: who is served there, by whose hands, and everything that takes part in it.</summary>
public class Checkout : Component
{
    const float AtCounterWithin = 0.3f;                                   // metres from the place
    const float FacesClerkFrom = 0.7f;                                    // how straight a shopper looks at the clerk
    const float NearlyThere = 1;                                          // metres from the place: from there on one is as good as served
    const float BeltReach = 0.2f;                                         // metres from the place: what is let go there lands standing
    const float BeltToBag = 0.86f;                                        // seconds that a thing takes, without haste
    const float ShortestShare = 0.4f;                                     // of the usual time

    public Checkout()
    {
        (Counter, Line, Belt, Sale, Streak) = (new(this), new(this), new(this), new(this), new(this));
        (Glass, Gun, Bag, Payment, Reader, Cash) = (new(this), new(this), new(this), new(this), new(this), new(this));
        (Thanks, Screens, Eye, Aside, Fingers) = (new(this), new(this), new(this), new(this), new(this));
    }

    /// <summary>The counter, and what stands where on it.</summary>
    public Counter Counter { get; }
    /// <summary>The line of those who wait at this till.</summary>
    public TillLine Line { get; }
    /// <summary>The belt, with what is still to be scanned.</summary>
    public TillBelt Belt { get; }
    /// <summary>The sale that is open now, and what it comes to.</summary>
    public OpenSale Sale { get; }
    /// <summary>Quick scans in a row, which are praised.</summary>
    public ScanStreak Streak { get; }
    public ScannerGlass Glass { get; }
    public ScannerGun Gun { get; }
    public PaperBag Bag { get; }
    public Payment Payment { get; }
    public CardReader Reader { get; }
    public CashDrawer Cash { get; }
    public TillThanks Thanks { get; }
    public TillScreens Screens { get; }
    /// <summary>How the player sees the till.</summary>
    public TillEye Eye { get; }
    /// <summary>Where a cashier steps while the player works here.</summary>
    public ClerkAside Aside { get; }
    public TillFingers Fingers { get; }
    /// <summary>What flies through the air here.</summary>
    public Hops Hops { get; } = new();

    /// <summary>Whether the player works at this till.</summary>
    public bool Active { get; set; }
    public Shopper? Serving { get; private set; }
    public int ServedToday { get; set; }

    /// <summary>What the till took today, in cents. The register's screen tells it between two shoppers.</summary>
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
    /// <summary>Seconds that each step takes at a till that is served without the player.</summary>
    public float AutoInterval { get; set; } = 0.45f;

    /// <summary>Share of the usual time that a thing takes from the belt into the bag:
    /// a cashier's hand is free before the next one.</summary>
    public float TimeShare => Cashier == null ? 1 : Math.Clamp(AutoInterval / BeltToBag, ShortestShare, 1);

    /// <summary>The shop in which the till stands; null for a till that stands alone.</summary>
    public ShopDirector? Shop { get; set; }

    public Cashier? Cashier => Shop?.Hiring.Crew?.CashierAt(this)?.Job as Cashier;

    /// <summary>What the player sees of the payment; none at the other tills.</summary>
    public TillLayer? Layer => Active ? Shop?.TillView.Layer : null;

    public event Action<Shopper>? Started;

    /// <summary>The sounds of the whole shop.</summary>
    public ShopSounds? ShopSounds { get; private set; }

    /// <summary>This till's own beeps, goods and coins, as they sound.</summary>
    public TillSounds? OwnSounds { get => ShopSounds.Alive ? field : null; private set; }
    public Camera? View { get; private set; }
    public IHapticService? Haptics { get; private set; }

    // How loud this till is to the player: all of what their own hands do, little of a cashier's work,
    // even less while time flies, and nothing from another storey.
    float Heard
    {
        get
        {
            if (!AutoServe) return 1;
            if (Shop.Alive && ShopFloors.At(Node.Position.Y) != Shop.ViewFloor) return 0;
            return ShopSounds.StaffVolume / MathF.Max(1, Time.Scale);
        }
    }

    public IEconomyService? Economy { get; private set; }

    float nextAuto;

    public static ShopCatalog? Catalog => ShopCatalog.Shared;

    public void Construct(IEconomyService? wallet, IHapticService? vibration) => (Economy, Haptics) = (wallet, vibration);

    public void Init(ShopSounds? sounds, Camera? camera)
    {
        (ShopSounds, View) = (sounds, camera);
        OwnSounds = sounds.Alive ? new(sounds, () => Heard) : null;
        Find();
        Glass.HideLaser();
        Screens.ShowSale(null);
        Screens.ShowRegister(null);
        Screens.ShowCardReader(null);
        if (Screens.Register.Alive) Cash.Build();
    }

    /// <summary>What a product costs the shopper: as seen at the shelf.</summary>
    public int PriceOf(ProductDefinition product)
    {
        if (Serving.Alive && Serving.Agreed.TryGetValue(product, out var agreed)) return agreed;
        return Shop?.Prices.Price(product) ?? product.Price;
    }

    protected override void OnCreated() => Find();

    void Find()
    {
        Counter.Find();
        Screens.Find();
    }

    protected override void Step()
    {
        DropLost();
        if (!Serving.Alive && Line.First is { } first && (AtCounter(first) || StepsUp(first))) Serve(first);
        Streak.Step();
        Gun.Step();
        Sale.Watch();
        if (!AutoServe || !Serving.Alive || Time.Now < nextAuto) return;
        nextAuto = Time.Now + AutoInterval;
        ServeItself();
    }

    // Shoppers and goods may vanish at any time.
    void DropLost()
    {
        if (Serving is { Alive: false }) Sale.Abandon();
        Line.DropGone();
        if (Belt.DropGone() + Sale.DropGone() == 0) return;
        Belt.Reflow();
        Sale.CheckDone();
    }

    public bool AtCounter(Shopper? shopper)
    {
        if (!shopper.Alive || !shopper.AtTill || !Counter.ShopperSpot.Alive) return false;
        var spot = Counter.ShopperSpot;
        return Crowd.Flat(shopper.Node.Position - spot.Position).LengthSquared() < AtCounterWithin * AtCounterWithin
            && Vector3.Dot(Counter.FlatDirection(shopper.Node.Forward), Counter.FlatDirection(spot.Forward)) > FacesClerkFrom;
    }

    /// <summary>Whether a shopper stands at the belt, or will as soon as the first thing lies there.</summary>
    public bool ReachesBelt(Shopper shopper) => AtCounter(shopper) || StepsUp(shopper) && Near(shopper.Node.Position, BeltReach);

    /// <summary>Whether a shopper takes the last steps to the player.</summary>
    public bool StepsUp(Shopper shopper) =>
        Active && !AutoServe && !shopper.Trolley.HasTrolley
        && shopper.Claim is { } claimed && Near(claimed, AtCounterWithin) && Near(shopper.Node.Position, NearlyThere);

    bool Near(Vector3 at, float reach)
    {
        if (Counter.ShopperSpot is not { Alive: true } spot) return false;
        return Crowd.Flat(at - spot.Position).LengthSquared() < reach * reach && MathF.Abs(at.Y - spot.Position.Y) < 1;
    }

    void Serve(Shopper shopper)
    {
        Thanks.End();
        Belt.StopUnloading();
        Serving = shopper;
        Sale.Begin();
        Payment.Clear();
        Screens.ShowSale(null);
        Screens.ShowRegister(null);
        Bag.Open();
        Belt.Unload();
        Unfailing.Tell(this, Started, shopper);
    }

    /// <summary>Turns to nobody: the sale is over, or its shopper isn't there any more.</summary>
    public void Dismiss() => Serving = null;

    // One step of a till that nobody's hands work.
    void ServeItself()
    {
        if (Belt.Count > 0)
        {
            Glass.Scan(0);
            return;
        }
        if (Payment.Method == PayMethod.Card) Reader.Pay();
        if (Payment.Method != PayMethod.Cash) return;
        if (Payment.Step == PayStep.Offer) Payment.TakeOffer();
        else Cash.GiveAll();
    }

    /// <summary>Holds the till up for so many seconds, because the card was held to the terminal.</summary>
    public void PauseFor(float seconds) => nextAuto = Time.Now + seconds;
}
