namespace Pennyway;

/// <summary>Shopping trolleys for long lists, one out at a time. The shop comes without them.</summary>
public sealed class Trolleys(ShopDirector shop) : Feature(shop)
{
    const int FirstDay = 3;
    const int FromLevel = 5;
    const int LongList = 5;                                               // things
    const int LongLine = 4;                                               // places at the till
    const float TrolleyChance = 0.75f;
    const string Seen = "trolleys";
    const float RoundRadius = 0.28f;                                      // metres: radius of the two rounds that others walk round
    const float RoundsApart = 0.16f;                                      // metres of those two rounds from its middle
    const float AirAround = 0.14f;                                        // metres kept free round it
    const float AsideSpeed = 1.1f;                                        // metres a second
    const float StuckDepth = 0.1f;                                        // metres that one may stand in something

    readonly List<Section> found = [];
    Corral? corral;
    Shopper? user;
    ShopDoor? door;
    int bay, strewn;                                                      // the day for whose evening they were left crooked
    bool forced;                                                          // by a developer

    /// <summary>Whether trolleys are offered to shoppers at all.</summary>
    public bool Offered
    {
        get;
        set
        {
            field = value;
            Morning();
        }
    }

    public int Waiting => corral?.Waiting ?? 0;
    public Shopper? User => user.IfAlive;

    /// <summary>Whether all trolleys are back, in the evening.</summary>
    public bool Settled => corral == null || strewn == State.Day;

    /// <summary>How many trolleys stand crooked in their bays.</summary>
    public int Askew => corral?.Askew ?? 0;
    internal Corral? Bays => corral;

    public override void Start()
    {
        door = World.First<ShopDoor>();
        Shop.Commands.Add("Shop: people", "Trolleys come, and the next long list gets one", () => Offered = forced = true);
    }

    /// <summary>Sets the trolleys up from the day on which somebody may take one; each morning they stand in a row.</summary>
    public override void Morning()
    {
        if (corral == null && Offered && State.Day >= FirstDay && Progress.Level >= FromLevel)
        {
            corral = new(Shop.Node, Catalog);
            Corral.MakeRoom(Shop.Decor);
            People.Trolleys = this;
        }
        corral?.Straighten();
    }

    public override IEnumerable<Finding> Check()
    {
        if (corral != null && Waiting + (User.Alive ? 1 : 0) < Corral.Bays) yield return new("a trolley is missing", Corral.Bay(0));
        if (User is { Trolley: { HasTrolley: true, Moves.Middle: { Z: < 0 } at } } && FloorBlocks.Blocked(at, StuckDepth))
            yield return new("a trolley stands in something", at);
    }

    /// <summary>Puts trolleys back into their bays, however a visit ended. While one is pushed, nobody is run over.</summary>
    public override void Step()
    {
        if (corral != null && Shop.Day.AfterHours && strewn != State.Day && user == null)
        {
            strewn = State.Day;
            if (!Shop.Routines.Tidied) corral.Strew(State.Day);
        }
        if (user is null) return;
        if (!user.Alive) GiveBack(user);
        else if (user.Trolley.Pushing) KeepClear(user);
    }

    void KeepClear(Shopper who)
    {
        var ground = who.Trolley.Moves.Ground;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true, Doors.Riding: false } other || other == who) continue;
            if (MathF.Abs(other.Node.Position.Y) > 0.4f) continue;
            if (ground.WayOut(other.Node.Position, AirAround) is not { } way) continue;
            var step = MathF.Min(way.Length(), AsideSpeed * Time.Delta);
            other.Node.Position = FloorBlocks.PushOut(other.Node.Position + Vector3.Normalize(way) * step, AirAround);
        }
    }

    /// <summary>Lets the cat hop aside; false: this is no cat that could.</summary>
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

    public void HoldDoor() => door.IfAlive?.HoldOpen(0.5f);

    /// <summary>The trolley for somebody alone who buys a lot downstairs,
    /// while the till is staffed and the line short; null: a basket will do.</summary>
    public int? Offer(Shopper who)
    {
        if (corral is not { Ready: >= 0 } || user != null || !People.DoorsOpen || People.Closed) return null;
        if (who.Wants.Count < LongList || who.Drink != null || who.Companion.Alive) return null;
        if (who.Umbrella != null || Shop.Dogs.Led == who) return null;
        if (!forced && (!TillReady || !who.Vip && Dice.Free.Value() >= TrolleyChance)) return null;
        if (Furthest(who) is not { } x || !PushedTrolley.Passes(x, Shop.MainTill)) return null;
        (user, forced) = (who, false);
        return bay = corral.Ready;
    }

    bool TillReady =>
        !Shop.Guided && State.Day >= FirstDay && Progress.Level >= FromLevel
            && TillChoice.Attended(Shop.MainTill) && Shop.MainTill.Line.Load <= LongLine;

    // Where the last of its goods stands; null: some of them it can't get with a trolley.
    float? Furthest(Shopper who)
    {
        float furthest = 0;
        foreach (var product in who.Wants)
        {
            if (ShopFloors.Of(product) > 0) return null;
            Grid.GatherStocked(product, found);
            if (found.Count == 0) continue;
            var nearest = float.MaxValue;
            foreach (var section in found) if (section.Unit.Floor == 0) nearest = MathF.Min(nearest, section.Node.Position.X);
            if (nearest == float.MaxValue) return null;
            furthest = MathF.Max(furthest, nearest);
        }
        return furthest;
    }

    public int BayOf(Shopper who) => who == user ? bay : 0;

    public Node Take(int from)
    {
        if (State.Once(Seen)) Hud.ToastLater(Tr.Get("Market arabaları geldi! Listesi uzun olan artık kolunu yormuyor."));
        var trolley = corral!.Take(from);
        if (user!.Vip) TrolleyModel.Gild(trolley, Catalog);
        foreach (var z in (ReadOnlySpan<float>)[RoundsApart, -RoundsApart])
            Crowd.Add(new Node("Room", trolley) { LocalPosition = new(0, 0, z) }, RoundRadius, null);
        return trolley;
    }

    public void GiveBack(Shopper who)
    {
        if (user != who) return;
        user = null;
        corral!.Fill(bay);
    }
}
