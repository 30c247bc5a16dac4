namespace Pennyway;

/// <summary>One shopper on a visit: comes in from the street, fills a basket, queues, pays, says what it thinks and goes.
/// Its body is borrowed from the pool.</summary>
public sealed partial class Shopper : Walker
{
    /// <summary>Metres between two shoppers who stand at one unit.</summary>
    public const float TakenAside = 0.44f;
    /// <summary>Metres behind a shopper at a unit where the next one waits.</summary>
    public const float SecondRow = 0.6f;
    const float BasketAside = -0.08f;                                     // metres to the right

    readonly List<ProductDefinition> wants = [];
    public List<(ProductDefinition? Product, Node? Item)> Carried { get; } = [];
    public readonly List<Section> Found = [];

    public People People { get; private set; } = null!;

    /// <summary>The shop's sounds, for a shopper who is in the picture: only then is it heard.</summary>
    public ShopSounds? Noises => People.Sight.Sees(Node, inShop: false) ? People.Sounds : null;

    // What a visit is made of, as it goes on -------------------------------------------------------------------------

    /// <summary>The part of a visit in which the shopper stops, looks round and greets.</summary>
    public LookAround Around { get; }
    /// <summary>The part of a visit in which the shopper finds goods and takes them.</summary>
    public Picking Picking { get; }
    /// <summary>The item that the shopper looks over before it goes into the basket.</summary>
    public AdmiredItem Admired { get; }
    /// <summary>The shopper's talk with a neighbour.</summary>
    public NeighbourChat Chat { get; }
    /// <summary>The shopper's order at the café's counter.</summary>
    public DrinkOrder Order { get; }
    /// <summary>The shopper's meal at a café table.</summary>
    public CafeMeal Meal { get; }
    /// <summary>The shopper's stay in a corner: by the samovar or at the flowers.</summary>
    public CornerStay Corner { get; }
    /// <summary>The shopper's purchase at a vending machine.</summary>
    public MachineVisit AtMachine { get; }
    /// <summary>The shopper's wait in a till's line.</summary>
    public Queueing Queue { get; }
    /// <summary>The clock over the head of a shopper who waits long.</summary>
    public PatienceClock Clock { get; }
    /// <summary>The shopper's hands at the counter.</summary>
    public PayingHand Paying { get; }
    /// <summary>The stars and the review that the shopper will give.</summary>
    public Opinion Opinion { get; }
    /// <summary>The shopper's goodbye at closing time.</summary>
    public Goodbye Goodbye { get; }

    public BothHands Hands { get; }
    /// <summary>The shopper's basket or bag, and what is in it.</summary>
    public ShoppersGoods Goods { get; }
    /// <summary>The basket that the shopper borrows from the rack by the door.</summary>
    public LentBasket Lent { get; }
    /// <summary>The trolley that the shopper pushes in place of a basket, while the shop has any.</summary>
    public PushedTrolley Trolley { get; }
    /// <summary>The shopper's spare time, in which the player may see them stroll and stop.</summary>
    public Leisure Leisure { get; }
    /// <summary>Gets the shopper home, whatever fails.</summary>
    public Rescue Rescue { get; }
    readonly CounterStep step;

    public Shopper()
    {
        step = new(this);
        Opinion = new(this);
        AtMachine = new(this);
        Trolley = new(this);
        Meal = new(this);
        Corner = new(this);
        Hands = new(this);
        Goods = new(this);
        Lent = new(this);
        Paying = new(this);
        Admired = new(this);
        Chat = new(this);
        Around = new(this);
        Picking = new(this);
        Queue = new(this);
        Clock = new(this);
        Order = new(this);
        Leisure = new(this);
        Rescue = new(this);
        Goodbye = new(this);
    }

    /// <summary>The shopper's umbrella; null: it came without one.</summary>
    public ShoppersUmbrella? Umbrella { get; set; }

    public IReadOnlyList<ProductDefinition> Wants => wants;
    /// <summary>What the shopper bought: one entry for each wish fulfilled.</summary>
    public List<ProductDefinition> Bought { get; } = [];
    /// <summary>The product that the shopper had asked the shop to keep, and got.</summary>
    public ProductDefinition? Fetched { get; set; }
    public int BasketCount => Carried.Count;

    public RegularDefinition? Regular { get; set; }
    /// <summary>The kind of shopper; null for regulars.</summary>
    public Archetype? Archetype { get; private set; }
    public Node? Companion { get; set; }
    public bool Vip { get; set; }

    public bool Paid { get; set; }
    /// <summary>Whether the shopper stands on the first place of its line.</summary>
    public bool AtTill { get; set; }
    /// <summary>The prices at the shelf when they took the goods, in cents: they pay no other.</summary>
    public Dictionary<ProductDefinition, int> Agreed { get; } = [];
    /// <summary>How many goods the shopper found cheap.</summary>
    public int Bargains { get; set; }
    /// <summary>How many goods the shopper wanted and didn't find.</summary>
    public int Missed { get; set; }
    /// <summary>The stars that the shopper gave; 0: none yet.</summary>
    public int Stars { get; set; }

    /// <summary>The number of what a shopper carries who only comes to see the shop; null for all others.</summary>
    public int? Bundle { get; init; }
    public bool OnlyLooks => Bundle != null;

    /// <summary>A drink the shopper will order at the café.</summary>
    public ProductDefinition? Drink { get; set; }

    public bool GotFavourite => Opinion.FavouriteBought() != null;

    internal float PatienceSeconds => Patience.InLine(Archetype?.Kind);

    /// <summary>Where money and cards change hands.</summary>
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

    /// <summary>Starts the visit; the list is walked in the order of the shelves.</summary>
    public void Begin(People owner, IReadOnlyList<ProductDefinition> list, Archetype? kind)
    {
        animator = Node.Get<Animator>();
        (People, Archetype) = (owner, kind);
        var knowsShelves = People.Shop?.State.Day > 1;                    // on the first day everybody looks round
        wants.AddRange(ShopDemand.Route(list, knowsShelves ? People.Grid : null));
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

    internal bool BasketInHand => Hands.Left.Thing == Goods.Basket;

    /// <summary>How far the way bends aside: a basket's width from furniture.</summary>
    internal override Vector3 Berth(Vector3 heading) =>
        BasketInHand && !Doors.AtLift && !Trolley.HasTrolley ? ElbowRoom.Missing(Node.Position, heading) : default;

    internal override Vector3 Bulk => BasketInHand && Goods.Basket.Alive ? BasketAside * Node.Right : default;

    /// <summary>Stops for a look on the way; nobody does in a lift's door, whoever called.</summary>
    protected override IEnumerator? OnTheWay() => Leisure.Stop();

    /// <summary>Places what is carried, after the pose, and looks whether the shopper has left.</summary>
    protected override void Carry()
    {
        WatchExit();
        step.Mind();
        Around.Mind();
        Umbrella?.Mind();
        Hands.Mind();
        Lent.Mind();
        Trolley.Show();
        Admired.Mind();
        Paying.Mind();
    }

    protected override Vector3? EyesOn => Paying.Minds ?? base.EyesOn;

    /// <summary>Lets hearts rise from the shopper's head. `size`: in metres.</summary>
    public void Hearts(int count, float size) => WorldFx.Hearts(Node.Position + Crown, People.Catalog.Heart, count, size);

    /// <summary>Has the shopper clap, each after a moment of their own; whoever is on the way only beams.</summary>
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
