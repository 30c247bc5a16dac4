namespace Pennyway;

/// One shopper on a visit: comes in from the street, fills a basket, queues, pays, says what it thinks and goes. Its body is borrowed from the pool.
public sealed partial class Customer : Walker
{
    public const float TakenAside = 0.44f;                                // metres between two who stand at a unit…
    public const float SecondRow = 0.6f;                                  // … and behind them
    const float BasketAside = -0.08f;                                     // metres to the right

    readonly List<ProductDefinition> wants = [];
    public List<(ProductDefinition? Product, Node? Item)> Carried { get; } = [];
    public readonly List<Section> found = [];

    public CustomerDirector People { get; private set; } = null!;

    /// Only who is in the picture is heard.
    public MarketSounds? Noises => People.Sight.Sees(Node, inShop: false) ? People.Sounds : null;

    readonly CounterStep step;

    public Customer()
    {
        (step, Opinion, AtMachine, Trolley, Meal, Corner) = (new(this), new(this), new(this), new(this), new(this), new(this));
        (Hands, Goods, Lent, Paying, Admired, Chat, Around) = (new(this), new(this), new(this), new(this), new(this), new(this), new(this));
        (Picking, Queue, Clock, Order, Leisure, Rescue, Goodbye) = (new(this), new(this), new(this), new(this), new(this), new(this), new(this));
    }

    /// What it will say of the visit.
    public Opinion Opinion { get; }
    public MachineVisit AtMachine { get; }
    public PushedTrolley Trolley { get; }
    public CafeMeal Meal { get; }
    public CornerStay Corner { get; }
    public BothHands Hands { get; }
    public LentBasket Lent { get; }
    public PayingHand Paying { get; }
    public AdmiredGood Admired { get; }
    public NeighbourChat Chat { get; }
    public LookAround Around { get; }
    public ShoppersGoods Goods { get; }
    public Picking Picking { get; }
    public Queueing Queue { get; }
    public PatienceClock Clock { get; }
    public DrinkOrder Order { get; }
    public Leisure Leisure { get; }
    public Rescue Rescue { get; }
    public Goodbye Goodbye { get; }

    /// Null: it came without one.
    public ShoppersUmbrella? Umbrella { get; set; }

    public IReadOnlyList<ProductDefinition> Wants => wants;
    public List<ProductDefinition> Bought { get; } = [];                  // one entry a wish fulfilled
    public int BasketCount => Carried.Count;

    public RegularDefinition? Regular { get; set; }
    public Archetype? Archetype { get; private set; }                     // regulars have none
    public Node? Companion { get; set; }
    public bool Vip { get; set; }

    public bool Paid { get; set; }
    /// On the first place of its line.
    public bool AtTill { get; set; }
    /// What stood at the shelf when they took it, in cents: they pay no other price.
    public Dictionary<ProductDefinition, int> Agreed { get; } = [];
    public int Bargains { get; set; }                                     // found cheap
    public int Missed { get; set; }                                       // wanted, not found
    public int Stars { get; set; }                                        // 0 while not judged

    /// What somebody carries who only comes to see the shop.
    public int? Bundle { get; init; }
    public bool OnlyLooks => Bundle != null;

    /// A drink the shopper will order at the café.
    public ProductDefinition? Drink { get; set; }

    public bool GotFavourite => Opinion.FavouriteBought() != null;

    internal float PatienceSeconds => Patience.InLine(Archetype?.Kind);

    /// Where money and cards change hands.
    public Vector3 HandPoint
    {
        get
        {
            if (Arms.Wrist is { } wrist) return wrist;
            return Goods.Basket.Alive ? Goods.Basket.Position + new Vector3(0, 0.08f, 0) : Node.Position + new Vector3(0, 0.9f, 0);
        }
    }

    public override bool Greetable =>
        base.Greetable && !AtTill && !Order.AtBar && Meal.Seat == null && Hands.Left.Thing.Alive && !Node.Tweening();

    /// Starts the visit; the list is walked in the order of the shelves.
    public void Begin(CustomerDirector owner, IReadOnlyList<ProductDefinition> list, Archetype? kind)
    {
        animator = Node.Get<Animator>();
        (People, Archetype) = (owner, kind);
        wants.AddRange(list);
        ShopDemand.Route(wants, People.Grid, found, People.Shop?.State.Day > 1);
        pace = kind == null ? Dice.Free.Range(1f, 1.25f) : kind.Pace * Dice.Free.Range(0.92f, 1.08f);
        if (Bundle is { } bundle) Pennyway.Bundle.Give(this, Hands, People.Catalog, bundle);
        else if (AtMachine.Trip == null)
        {
            Goods.MakeBasket();
            Hands.Left.Take(Goods.Basket, ShoppersGoods.BasketHandle);
        }
        Rescue.Watch(Life());
    }

    internal override bool Accompanied => Companion.Alive || People?.Shop?.Dogs.Led == this;

    bool BasketInHand => Hands.Left.Thing == Goods.Basket;

    /// A basket's width from furniture.
    internal override Vector3 Berth(Vector3 heading) =>
        BasketInHand && !Doors.AtLift && !Trolley.CartUser ? ElbowRoom.Missing(Node.Position, heading) : default;

    internal override Vector3 Bulk => BasketInHand && Goods.Basket.Alive ? BasketAside * Node.Right : default;

    /// Nobody stops in a lift's door, whoever called.
    protected override IEnumerator? OnTheWay() => Leisure.Stop();

    /// After the pose: what is carried, and whether the shopper has left.
    protected override void Carry()
    {
        WatchExit();
        step.Mind();
        Umbrella?.Mind();
        Hands.Mind();
        Lent.Mind();
        Trolley.Show();
        Admired.Mind();
        Paying.Mind();
    }

    protected override Vector3? EyesOn => Paying.Minds ?? base.EyesOn;

    public void Hearts(int count, float size) => WorldFx.Hearts(Node.Position + Crown, People.Catalog.Heart, count, size);

    /// Each after a moment of their own; who is on the way only beams.
    public void Applaud()
    {
        if (AtTill || Paid) return;
        if (GaitSpeed > 0) Head.Beam(1);
        else Run(Clap(Dice.Free.Range(0, 0.5f)));
    }

    IEnumerator Clap(float after)
    {
        yield return Wait.Seconds(after);
        if (GaitSpeed == 0 && !StepTurning && !AtTill && !Arms.Reaching && !Gestures) Play(ClapState);
    }
}
