namespace Pennyway;

/// <summary>Sends shoppers to the shop and knows who is there. The shop's director says what kind of day it is.</summary>
public sealed class People : Component
{
    /// <summary>The share of the opening hours after which nobody comes any more.</summary>
    public const float LastCall = 0.96f;
    const float Spacing = 1.9f;                                           // times the drawn interval
    const float SoonestSpawn = 5;                                         // seconds
    const float LatestSpawn = 10;                                         // seconds
    const int PoolSpare = 3;                                              // bodies

    // People who don't count against the crowd's ceiling
    const int StrollersAStorey = 2;                                       // on each upper one
    const int MostPassing = 2;

    // Offsets from the door, for those who wait for it to open: each behind a pane.
    static readonly Vector3[] waitSpots = [new(-0.42f, 0, 0.95f), new(0.44f, 0, 1.02f), new(1.2f, 0, 1)];

    readonly List<Shopper> present = [];
    readonly bool[] spotTaken = new bool[waitSpots.Length];
    float nextSpawn;
    int waiting, most = 6;

    // The day
    public DayPhase Phase { get; set; }
    /// <summary>Whether the shop is open for business.</summary>
    public bool Open => Phase == DayPhase.Trading;
    /// <summary>Whether the shop has closed for the day.</summary>
    public bool Closed => Phase >= DayPhase.Closing;
    public bool DoorsOpen => !Gathering;
    /// <summary>Whether the doors are still shut, and early birds wait before them.</summary>
    public bool Gathering => Phase == DayPhase.Prepping;
    public bool Paused { get; set; }
    /// <summary>How many early birds may wait at the door.</summary>
    public int MaxEarly { get; set; } = 3;
    /// <summary>The share of the opening hours that has passed, from 0 to 1.</summary>
    public float DayFraction => Shop?.Day.Fraction ?? 0;

    // How many come, and how much they buy
    public float Rush { get; set; } = 1;
    public int MostShoppers { get => most; set => most = Math.Max(1, value); }
    public float Demand { get; set; } = 1;
    /// <summary>How many more items a shopping list has, on average.</summary>
    public float ExtraItems { get; set; }
    /// <summary>The chance that a shopper wants one more item.</summary>
    public float BasketBonus { get; set; }
    /// <summary>The chance that a shopper wants a second item of a product.</summary>
    public float TwoOf { get; set; }
    public int UpperFloors { get; set; }

    // What they ask the shop
    /// <summary>The shop's director; null: a shop that has only shelves and tills, where all is allowed.</summary>
    public ShopDirector? Shop { get; private set; }
    public bool Sells(ProductDefinition product) => Shop?.ProductOpen(product) ?? true;
    public int FloorInView => Shop?.ViewFloor ?? 0;
    /// <summary>Where the cat rests on the floor.</summary>
    public Vector3? CatSpot => Shop?.Cat?.FloorSpot;
    /// <summary>The café's counter, while it is open.</summary>
    public ICafeCounter? Bar { get => field is { Open: true } ? field : null; set; }

    // What they tell it
    /// <summary>Raised when a shopper has been through the till, or given up, and is gone.</summary>
    public event Action<Shopper>? Left;
    /// <summary>Raised when a shopper is out of the door.</summary>
    public event Action<Shopper>? Exited;
    /// <summary>Raised when somebody wanted a product that wasn't on the shelves.</summary>
    public event Action<ProductDefinition>? Missed;
    /// <summary>Raised when somebody wanted a product that isn't sold here yet.</summary>
    public event Action<ProductDefinition>? Wished;
    /// <summary>Raised when goods that were never paid for are back in the storeroom.</summary>
    public event Action<ProductDefinition, int>? BroughtBack;
    /// <summary>Raised when somebody took goods out of a compartment.</summary>
    public event Action<Section>? Took;
    public void TookFrom(Section section) => Took?.Invoke(section);
    public void BringBack(ProductDefinition product, int count) => BroughtBack?.Invoke(product, count);

    /// <summary>Whether nobody loses patience, because the player is busy with a card, a photograph, tea or a job by hand.</summary>
    public bool PatienceHeld { get; set; }
    /// <summary>How many visits went wrong since the shop stands, and were caught.</summary>
    public int FaultsCaught { get; set; }
    /// <summary>The chance that somebody drops a basket.</summary>
    public float DropChance { get; set; } = 0.05f;

    public People()
    {
        (Stars, Arrivals, Lists, Vips) = (new(this), new(this), new(this), new(this));
        (Signs, Sight, Fading, Wet, Tills) = (new(this), new(this), new(this), new(this), new(this));
    }

    public ShopCatalog Catalog { get; private set; } = null!;
    public ShopGrid Grid { get; private set; } = null!;
    public Checkout Till { get; private set; } = null!;
    public ShopSounds Sounds { get; private set; } = null!;
    public Camera? View { get; private set; }
    public StarPills Stars { get; }
    public Arrivals Arrivals { get; }
    public ShoppingLists Lists { get; }
    public VipVisits Vips { get; }
    public HeadSigns Signs { get; }
    public PlayersSight Sight { get; }
    public Fading Fading { get; }
    public WetDay Wet { get; }
    public TillChoice Tills { get; }
    public BodyPool? Pool { get; private set; }
    public ShopFront Layout { get; } = new();

    public Meetings Meetings => field ??= new(this);
    public FreeFloor FreeFloor => field ??= new(this);
    public Limelight Limelight => field ??= new(this);
    public CuriousNeighbours Curious => field ??= new(this);

    /// <summary>Sends people to the vending machines; null until those are sold.</summary>
    public MachineVisitors? Machines { get; set; }
    public CafeTables? Tables { get; set; }
    public Baskets? Baskets { get; set; }
    public Trolleys? Trolleys { get; set; }

    /// <summary>All shoppers, in the order they came.</summary>
    public List<Shopper> Shoppers => present;

    /// <summary>How many shoppers there are, with those who are about to step onto the street.</summary>
    public int Present => present.Count + Arrivals.Coming.Count;

    /// <summary>How many shoppers are in and will still come to a till; but for those who find nothing.</summary>
    public int StillToPay
    {
        get
        {
            var count = 0;
            foreach (var shopper in present)
                if (shopper.Alive && (shopper.LetIn || shopper.BeenInside) && StillShops(shopper)) count++;
            return count;
        }
    }

    /// <summary>How many count against the crowd's ceiling: whoever has left the shop makes room for the next,
    /// and so do a few who only stroll upstairs or stand about where the player looks.</summary>
    public int Crowd
    {
        get
        {
            var (count, stroll, pass) = (Present, UpperFloors * StrollersAStorey, MostPassing);
            foreach (var shopper in present)
                if (shopper.Vip || shopper.OnlyLooks || shopper is { ExitedShop: true, AtMachine.Trip: null }) count--;
                else if (stroll > 0 && shopper.Around.Strolls && shopper.Node.Position.Y > 1)
                {
                    count--;
                    stroll--;
                }
                else if (pass > 0 && shopper.Leisure.PassesBy)
                {
                    count--;
                    pass--;
                }
            return count - (Machines?.Present ?? 0);
        }
    }

    /// <summary>The shopper who waves goodbye at the door; null: nobody does.</summary>
    public Shopper? Leaving
    {
        get
        {
            foreach (var shopper in present) if (shopper is { Alive: true, Goodbye.BeingSaid: true }) return shopper;
            return null;
        }
    }

    /// <summary>Whether few are in, and nobody waits for them: there is time for a word.</summary>
    public bool Calm => Open && 2 * Crowd <= MostShoppers && Till is not { Active: true };

    /// <summary>The shopper who is called to the till: nobody stands at the one that the player works,
    /// or nobody behind the one they serve, so who has been in the shop longest goes straight for the goods and comes to pay.</summary>
    public Shopper? Awaited { get; private set; }

    Shopper? NextToPay()
    {
        if (!Open || Till is not { AutoServe: false } || Till.Line.Count > (Till.Active ? 1 : 0)) return null;
        foreach (var shopper in present) if (shopper.Alive && StillShops(shopper) && !Till.Line.Has(shopper)) return shopper;
        return null;
    }

    static bool StillShops(Shopper shopper) => shopper is { OnlyLooks: false, Paid: false, Opinion.Judged: false, AtMachine.Trip: null };

    public float UpstairsChance => UpperFloors < 1 ? 0 : MathF.Min(0.18f + 0.14f * UpperFloors, 0.6f);

    public void Init(ShopCatalog catalog, ShopGrid grid, Checkout till, ShopSounds sounds, Camera? view, ShopDirector? shop = null)
    {
        (Catalog, Grid, Till, Sounds, View, Shop) = (catalog, grid, till, sounds, view, shop);
        nextSpawn = Time.Now + 2;
        Pool ??= new(Node, catalog, Grown.Scale);
    }

    protected override void Step()
    {
        if (Catalog is null) return;
        if (Arrivals.Coming.Count > 0) Arrivals.Arrive();
        else Pool?.Grow((int)MathF.Ceiling(Math.Max(most, 6) * 1.5f) + PoolSpare + (Machines?.Spare ?? 0));
        Awaited = NextToPay();
        Limelight.Step();
        if (Paused) return;
        if (Time.Now >= nextSpawn && MaySpawn()) Arrivals.Spawn();
        Curious.Step();
    }

    bool MaySpawn()
    {
        if (Gathering)
        {
            nextSpawn = Time.Now + Dice.Free.Range(4f, 7f);
            return waiting < Math.Min(MaxEarly, waitSpots.Length);
        }
        if (!Open || DayFraction >= LastCall) return false;
        nextSpawn = Time.Now + Dice.Free.Range(SoonestSpawn, LatestSpawn) * Spacing / MathF.Max(Demand * Rush, 0.1f);
        return Crowd < most;
    }

    /// <summary>Lets nobody come for so many seconds.</summary>
    public void HoldSpawns(float seconds)
    {
        nextSpawn = MathF.Max(nextSpawn, Time.Now + seconds);
        Curious.Hold(seconds);
    }

    /// <summary>Takes a free spot to wait before the door. With every spot taken one waits at the door itself, as number -1.</summary>
    public int TakeWaitSpot(out Vector3 at)
    {
        var free = Array.IndexOf(spotTaken, false);
        at = Layout.Door;
        if (free < 0) return -1;
        spotTaken[free] = true;
        waiting++;
        at += waitSpots[free];
        return free;
    }

    /// <summary>Whether whoever waits on a spot may go in:
    /// one after the other, as they came, for together they would get stuck in the door.</summary>
    public bool MayGoIn(int spot)
    {
        var first = Array.IndexOf(spotTaken, true);
        return first < 0 || spot <= first;
    }

    public void LeaveWaitSpot(int index)
    {
        if (index < 0 || index >= spotTaken.Length || !spotTaken[index]) return;
        spotTaken[index] = false;
        waiting--;
    }

    public void AddShopper(Shopper shopper) => present.Add(shopper);
    public void Forget(Predicate<Shopper> who) => present.RemoveAll(who);

    /// <summary>Takes a shopper off the list who found the shop closed; it no longer counts, but still has to walk off.</summary>
    public void RemoveTurnedAway(Shopper shopper) => present.Remove(shopper);

    /// <summary>Sees the last shoppers off after closing.
    /// Whoever is out of the door has left: nobody waits until they are round the corner.</summary>
    public void SeeOff()
    {
        for (int i = present.Count - 1; i >= 0; i--)
        {
            var shopper = present[i];
            if (!shopper.Alive || !shopper.ExitedShop) continue;
            present.RemoveAt(i);
            Left?.Invoke(shopper);
        }
    }

    /// <summary>Lets a shopper go who has left the street.</summary>
    public void Dismiss(Shopper shopper)
    {
        var counted = present.Remove(shopper);                            // or it was seen off before
        shopper.ExitNow();
        if (counted) Left?.Invoke(shopper);
        Release(shopper);
    }

    /// <summary>Gives a shopper's body back to where it came from.</summary>
    public void Release(Shopper? shopper)
    {
        if (shopper is null) return;
        present.Remove(shopper);
        if (!shopper.Alive) return;
        var companion = shopper.Companion;
        shopper.PoolReset();
        Stars.TakeBack(shopper);
        if (Pool != null)
        {
            Pool.Return(shopper.Node);
            Pool.Return(companion);
            return;
        }
        shopper.Node.Destroy();
        companion.IfAlive?.Destroy();
    }

    public void OnShopperExited(Shopper shopper)
    {
        try { Exited?.Invoke(shopper); }
        catch (Exception fault) { Device.Log("[People] Somebody's leaving could not be noted (the shopper goes on).", fault); }
    }

    // What they want and don't find --------------------------------------------------------------------------------

    /// <summary>Has a shopper hope for a product that the shop may not sell yet.</summary>
    public void Hope(Shopper shopper, ProductDefinition product, bool show)
    {
        Wished?.Invoke(product);
        if (!show) return;
        Signs.Bubble(shopper.Node, product.Icon, asking: true);
        if (Dice.Free.Value() < 0.45f) Say(shopper, Tr.F("Keşke {0} olsa!", product), 1.8f);
    }

    /// <summary>Has a shopper miss a product that wasn't on the shelves.</summary>
    public void Think(Shopper shopper, ProductDefinition product)
    {
        Missed?.Invoke(product);
        shopper.Opinion.NoteMissed(product);
        Signs.Bubble(shopper.Node, product.Icon, crossed: true);
    }

    static readonly string[] wilted = ["{0} solmuş, almayayım.", "{0} biraz yorgun görünüyor. Başka zaman.",
        "{0} dün çok güzelmiş herhâlde."];

    /// <summary>Has a shopper find a wilted product, and say so.</summary>
    public void ShowWilted(Shopper shopper, ProductDefinition product)
    {
        shopper.Opinion.NoteWilted(product);
        Say(shopper, Shop?.Sayings.Shared(wilted, product), 1.8f);
    }

    public bool Say(Component? who, string? text, float hold, float? height = null) => Signs.Say(who, text, hold, height);

    // Moments ------------------------------------------------------------------------------------------------------

    /// <summary>Has everybody clap, because the day's goal is reached.</summary>
    public void Celebrate()
    {
        foreach (var shopper in present) if (shopper.Alive) shopper.Applaud();
    }

    /// <summary>Greets a VIP who steps in, with a golden ring and a sound.</summary>
    public void VipAtDoor(Shopper shopper)
    {
        WorldFx.GlowRing(shopper.Node.Position, WorldFx.Gold, 1.2f);
        if (Sight.Sees(shopper.Node, inShop: false)) Sounds.Medal();
    }

    /// <summary>A character of its own, for anybody who walks about.</summary>
    public Node Body(Node model, string name, bool dress, Archetype? kind, RainCensus? rain)
    {
        var body = model.Copy(Node);
        body.Name = name;
        PutOutside(body);
        body.Active = true;
        if (dress) Wardrobe.Dress(body, new(Dice.Free.Range(1, int.MaxValue)), kind?.Kind, rain);
        else Outfit.Merge(body);
        var animator = body.Get<Animator>() ?? body.Add(new Animator());
        animator.States ??= Catalog.GrownClips;
        Catalog.Shadow(body, new(0, BodyPool.ShadowHeight, 0), new(0.6f, 0.5f), round: true, 0.65f);
        return body;
    }

    public void PutOutside(Node body)
    {
        body.Position = Layout.Outside;
        body.Rotation = Maths.Look(Vector3.UnitX, Vector3.UnitY);
        body.Scale = new(Grown.Scale);
    }

    protected override void OnDestroyed() => Fading.End();
}
