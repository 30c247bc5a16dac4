namespace Pennyway;

/// Shopping trolleys for long lists, one out at a time. The shop comes without them.
public sealed class Trolleys(MarketDirector shop) : Feature(shop)
{
    const int FirstDay = 3, FromLevel = 5, LongList = 5, LongLine = 4;
    const float Chance = 0.75f;
    const float Strolls = 0.3f;                                           // metres a second: who walks will be gone
    const string Seen = "trolleys";
    const float Body = 0.28f, Apart = 0.16f, Air = 0.14f, Aside = 1.1f;   // metres: the two rounds that others walk round; kept free round it; a second

    /// Puts them up.
    public static bool Offered { get; set; }

    readonly List<Section> found = [];
    Corral? corral;
    Customer? user;
    ShopDoor? door;
    int bay;
    bool forced;                                                          // by a developer

    public int Waiting => corral?.Waiting ?? 0;
    public Customer? User => user.IfAlive;

    public override void Start()
    {
        if (!Offered) return;
        door = World.First<ShopDoor>();
        Customers.Trolleys = this;
        Morning();
        Shop.Commands.Add("Shop: people", "The next long list gets a trolley", () => forced = true);
    }

    /// They stand there from the day on which somebody may take one.
    public override void Morning()
    {
        if (Offered && corral == null && State.Day >= FirstDay && Progress.Level >= FromLevel) corral = new(Shop.Node, Catalog);
    }

    public override IEnumerable<Finding> Check()
    {
        if (corral != null && Waiting + (User.Alive ? 1 : 0) < Corral.Bays) yield return new("a trolley is missing", Corral.Bay(0));
        if (User is { Trolley: { CartUser: true, Middle.Z: < 0 } } guest && FloorBlocks.Blocked(guest.Trolley.Middle, Air)) yield return new("a trolley stands in something", guest.Trolley.Middle);
    }

    /// However a visit ended, its trolley stands in its bay again. While one is pushed, nobody is run over.
    public override void Step()
    {
        if (user is null) return;
        if (!user.Alive) Back(user);
        else if (user.Trolley.Pushing) KeepClear(user);
    }

    void KeepClear(Customer who)
    {
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true, Doors.Riding: false } other || other == who || MathF.Abs(other.Node.Position.Y) > 0.4f) continue;
            if (who.Trolley.PushesOut(other.Node.Position, Air) is not { } way) continue;
            var step = MathF.Min(way.Length(), Aside * Time.Delta);
            other.Node.Position = FloorBlocks.Off(other.Node.Position + Vector3.Normalize(way) * step, Air);
        }
    }

    /// The cat hops aside; false: this is no cat that could.
    public bool MoveCat(Node animal, Vector3 ahead)
    {
        if (Shop.Cat is not { Alive: true, FloorSpot: not null } cat || cat.Node != animal) return false;
        var left = new Vector3(-ahead.Z, 0, ahead.X);
        for (var i = 0; i < 6; i++)
        {
            var to = cat.Node.Position + left * ((i % 2 == 0 ? 1 : -1) * (0.55f + i / 2 * 0.15f));
            if (to.Z > -0.3f || FloorBlocks.Blocked(to, 0.2f) || Crowd.Taken(to, cat.Node, 0.42f)) continue;
            cat.HopAside(to);
            return true;
        }
        return false;
    }

    readonly List<Walker> aside = [];

    /// Whoever is asked makes way, on the nearer side, with their face to the trolley; false: is being served, or has nowhere to go.
    public bool StepsAside(Walker other, Vector3 trolley, Vector3 ahead)
    {
        if (other is Customer { AtTill: true } or { Doors.Riding: true } or { Halted: true } || other.GaitSpeed > Strolls && !aside.Contains(other)) return false;
        Vector3 right = new(ahead.Z, 0, -ahead.X), at = other.Node.Position;
        var side = Vector3.Dot(at - trolley, right) < 0 ? -right : right;
        if (FloorBlocks.Blocked(at + side * Body, Air)) side = -side;
        if (FloorBlocks.Blocked(at + side * Body, Air)) return false;
        if (!aside.Contains(other)) aside.Add(other);
        other.Led(at + side * (Aside * Time.Delta), trolley - at, Aside);
        return true;
    }

    /// The trolley is past: everybody goes on with what they did.
    public void Passed()
    {
        foreach (var other in aside) if (other.Alive) other.EndWalk();
        aside.Clear();
    }

    public void HoldDoor() => door.IfAlive?.HoldOpen(0.5f);

    /// For somebody alone who buys a lot downstairs, while the till is staffed and the line short; null: a basket will do.
    public int? Offer(Customer who)
    {
        if (corral is not { Ready: >= 0 } || user != null || !Customers.DoorsOpen || Customers.Closed) return null;
        if (who.Wants.Count < LongList || who.Drink != null || who.Companion.Alive || who.Umbrella != null || Shop.Dogs.Led == who || !who.Wants.All(WithinReach)) return null;
        if (!forced)
        {
            if (Shop.Guided || State.Day < FirstDay || Progress.Level < FromLevel || !TillChoice.Attended(Shop.MainTill) || Shop.MainTill.Line.Load > LongLine) return null;
            if (!who.Vip && Dice.Free.Value() >= Chance) return null;
        }
        (user, forced) = (who, false);
        return bay = corral.Ready;
    }

    /// Sold on the ground floor, and nothing stands in the way to its shelf.
    bool WithinReach(ProductDefinition product)
    {
        if (ShopFloors.Of(product) > 0) return false;
        Grid.Stocked(product, found);
        return found.Count == 0 || found.Exists(static section => section.Fixture.Floor == 0 && PushedTrolley.Reaches(section.Node.Position.X));
    }

    public int BayOf(Customer who) => who == user ? bay : 0;

    public Node Take(int from)
    {
        if (Shop.Once(Seen)) Hud.ToastLater(Tr.Get("Market arabaları geldi! Büyük alışverişe arabayla gelen müşteriler var."));
        var trolley = corral!.Take(from);
        if (user!.Vip) TrolleyModel.Gild(trolley, Catalog);
        foreach (var z in (ReadOnlySpan<float>)[Apart, -Apart]) Crowd.Add(new Node("Room", trolley) { LocalPosition = new(0, 0, z) }, Body, null);
        return trolley;
    }

    public void Back(Customer who)
    {
        if (user != who) return;
        user = null;
        corral!.Fill(bay);
    }
}
