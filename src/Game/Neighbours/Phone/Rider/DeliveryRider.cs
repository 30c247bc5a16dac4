namespace Pennyway;

/// <summary>Fetches a phone order: rides up on his scooter,
/// waits at the counter until somebody looks, and rides off with the crate.</summary>
public sealed class DeliveryRider(PhoneOrders phone) : Walker
{
    const float BriskPace = 1.2f;                                         // of a usual walk
    const float LongestErrand = 110;                                      // seconds until he gives up
    const float LongestWay = 40;                                          // seconds until he is gone, once he leaves
    const float LongestWait = 12;                                         // seconds at the counter
    const float DrawerWait = 30;                                          // seconds that the counter's drawer may keep him from it
    const float LaneWait = 14;                                            // seconds at the street's end
    const float StreetEndX = 26;                                          // metres: the street's end
    const float LaneZ = 2.62f;                                            // metres: his lane
    const float CrateAhead = 0.3f;                                        // metres
    const float CrateUp = 0.5f;                                           // metres
    const float HalfCrate = 0.2f;                                         // metres
    const float LongestOnDeck = 5;                                        // seconds until he gets off farther away
    const float FromOthers = 0.5f;                                        // metres from whoever stands where he would get off
    const float GripSpeed = 5;                                            // a second

    // Beside the door, clear of crossing, van and people.
    static readonly Vector3 parking = new(-0.75f, 0, 2.05f);
    static readonly Vector3 beside = parking + new Vector3(0.1f, 0, -0.45f);

    static readonly RiderScooter.Leg[] wayIn =
    [
        new(new(2.4f, StreetLife.RoadTop, LaneZ), 5),
        new(new(0.9f, StreetLife.RoadTop, LaneZ - 0.06f), 2.2f),
        new(new(0.25f, 0, 2.2f), 1.6f, Hop: true),
        new(parking, 1.6f),
    ];
    static readonly RiderScooter.Leg[] wayOff =
    [
        new(parking + new Vector3(0.6f, 0, 0.05f), 1.6f),
        new(new(1, StreetLife.RoadTop, LaneZ - 0.06f), 2, Hop: true),
        new(new(3.2f, StreetLife.RoadTop, LaneZ), 5),
        new(new(StreetEndX, StreetLife.RoadTop, LaneZ), 5),
    ];

    readonly CoroutineGuard guard = new();
    ShopFront layout = null!;
    RiderScooter scooter = null!;
    Node? crate;                                                          // his own once he has reached for it
    Vector3 right, left;                                                  // what his hands hold
    float endsAt, grip;                                                   // 1: both hands are there
    float patience = DrawerWait;                                          // seconds left of it
    bool riding = true, inHands, told, leaving;

    /// <summary>Whether he is on the road or about to be: nobody else rides along the kerb.</summary>
    public bool OnRoad { get; private set; } = true;

    /// <summary>Whether he rides at this moment: the van lets him pass.</summary>
    public bool Rolls { get; private set; }

    public override bool Greetable => false;

    protected override void OnCreated()
    {
        animator = Node.Get<Animator>();
        pace = BriskPace;
    }

    public void Collect(ShopFront shop, Node order, Vector3 stand)
    {
        layout = shop;
        RiderLook.Dress(Node, phone.Shop.Catalog);
        scooter = RiderScooter.Create(Node.Parent!, phone.Shop.Catalog, new(StreetEndX, StreetLife.RoadTop, LaneZ), -Vector3.UnitX);
        endsAt = Time.Now + LongestErrand;
        Run(guard.Run(Errand(order, stand), OnFailed));
    }

    protected override void Step()
    {
        if (Time.Now < endsAt) return;
        if (leaving) Node.Destroy();
        else GiveUp();
    }

    void OnFailed(Exception fault)
    {
        Device.Log($"[Rider] his errand hit an error ({CoroutineGuard.Describe(fault)}): the order counts as fetched and he heads off", fault);
        GiveUp();
    }

    // Gives up, whatever kept him: the order counts as fetched, and he goes home.
    void GiveUp()
    {
        StopCoroutines();
        Doors.DropHolds();
        Tell();
        Run(guard.Run(Leave(), _ => Node.Destroy()));
    }

    void Tell()
    {
        if (told) return;
        told = true;
        phone.OnFetched(crate);
    }

    protected override void OnDestroyed()
    {
        crate.IfAlive?.Destroy();
        if (scooter.Alive) scooter.Node.Destroy();
        if (phone.Shop.Node.ActiveInTree) Tell();                         // a shop that goes as a whole leaves the crate to the next one
    }

    // His errand -------------------------------------------------------------------------------------------------------------

    IEnumerator Errand(Node order, Vector3 stand)
    {
        yield return RideIn();
        yield return WalkTo(layout.Door + new Vector3(0.9f, 0, 0.45f));
        yield return Doors.EnterShop(layout);
        yield return StepUp(stand);
        phone.OnRiderArrived(this);
        Play(WaveState);
        yield return Wait.Seconds(0.8f);
        for (float waited = 0; waited < LongestWait && phone.HoldsRider; waited += Time.Delta) yield return null;

        Play(IdleState);
        yield return StepUp(stand);
        if (order.Alive) yield return PickUp(order);
        Tell();
        yield return Wait.Seconds(0.3f);
        yield return Leave();
    }

    bool DrawerOpen => patience > 0 && phone.Shop.MainTill.Cash.IsOpen;

    // Beside the open drawer he would stand before the eyes of whoever counts, and the crate would go between the notes.
    IEnumerator StepUp(Vector3 stand)
    {
        do
        {
            if (DrawerOpen) yield return WalkTo(GroundFloor.BesideWayIn);
            for (; DrawerOpen; patience -= Time.Delta) yield return null;
            yield return WalkTo(stand);
        }
        while (DrawerOpen);
        yield return Face(GroundFloor.OrderStool - Node.Position);
    }

    IEnumerator RideIn()
    {
        Play(IdleState);
        yield return LaneFree(LaneWait);
        Rolls = true;
        yield return scooter.Ride(wayIn, stops: true);
        Rolls = false;
        phone.Shop.Sounds.Street.ScooterBeep();
        OnRoad = false;
        for (float waited = 0; waited < LongestOnDeck && SomebodyBeside; waited += Time.Delta) yield return null;
        yield return Hop(GetsOffAt, onto: false);
    }

    // Beside his scooter and whoever looks into the window there.
    Vector3 GetsOffAt => FreeSpot(beside, FromOthers);
    bool SomebodyBeside => Crowd.Apart(GetsOffAt, beside) > FromOthers + WayThrough.Slack;

    static bool Ridden => World.First<StreetLife>() is { Road.KerbRidden: true };

    IEnumerator LaneFree(float patience)
    {
        OnRoad = true;
        for (float waited = 0; waited < patience && (Ridden || DeliveryVan.Drives); waited += Time.Delta) yield return null;
    }

    IEnumerator Hop(Vector3 to, bool onto)
    {
        riding = false;
        var way = Crowd.Flat(to - Node.Position);
        Node.Rotation = Maths.Look(way.LengthSquared() > 0.01f ? Vector3.Normalize(way) : Node.Forward, Vector3.UnitY);
        Node.JumpTo(to, 0.12f, 1, 0.3f);
        yield return Wait.Seconds(0.32f);
        Node.StopTweens(finish: true);
        riding = onto;
    }

    IEnumerator PickUp(Node order)
    {
        crate = order;
        order.StopTweens(finish: true);
        order.Attach(Node.Parent, keepWorld: true);
        var (from, turned) = (order.Position, order.Rotation);
        yield return Wait.Seconds(0.2f);
        for (float way = 0; way < 1 && order.Alive; way += Time.Delta / 0.4f)
        {
            float share = Maths.Smooth(way);
            order.Position = Vector3.Lerp(from, InHands, share) + new Vector3(0, 0.1f * MathF.Sin(share * MathF.PI), 0);
            order.Rotation = Quaternion.Slerp(turned, Node.Rotation, share);
            yield return null;
        }
        inHands = true;
    }

    IEnumerator Leave()
    {
        (leaving, endsAt) = (true, Time.Now + LongestWay);
        if (!riding)
        {
            if (Node.Position.Z < layout.Door.Z - 0.3f)
            {
                yield return WalkTo(layout.Inside, through: true);
                yield return WalkTo(layout.Door, through: true);
            }
            yield return WalkTo(beside);
            if (crate.IfAlive is { } load) yield return Load(load);
            yield return Hop(scooter.Deck, onto: true);
        }
        yield return LaneFree(LaneWait / 2);
        Rolls = true;
        yield return scooter.TurnTo(Vector3.UnitX, 0.8f);
        yield return scooter.Ride(wayOff, stops: false);
        Node.Destroy();
    }

    IEnumerator Load(Node load)
    {
        yield return Face(scooter.Tray.Position - Node.Position);
        (inHands, crate) = (false, null);
        load.Attach(scooter.Tray, keepWorld: true);
        load.JumpTo(default, 0.22f, 1, 0.35f);
        load.TurnTo(Quaternion.Identity, 0.35f);
        yield return Wait.Seconds(0.45f);
    }

    // What he holds ------------------------------------------------------------------------------------------------------------

    Vector3 InHands => FromBody(new(0, CrateUp, CrateAhead));

    protected override void Carry()
    {
        Node.Child(Garment.Stature)?.Get<Footing>()?.Enabled = !riding;   // on the deck feet go along
        if (riding && scooter.Alive)
        {
            (Node.Position, Node.Rotation) = (scooter.Deck, scooter.Node.Rotation);
            (right, left) = (scooter.Grip(1), scooter.Grip(-1));
        }
        if (crate.Alive)
        {
            if (inHands) (crate.Position, crate.Rotation) = (InHands, Node.Rotation);
            var (side, under) = (Node.Right * HalfCrate, crate.Position + new Vector3(0, 0.06f, 0));
            (right, left) = (under + side, under - side);
        }
        grip = Maths.Towards(grip, riding || crate.Alive ? 1 : 0, GripSpeed * Time.Delta);
        HoldPose(grip > 0);
        if (grip <= 0 || !FindRig()) return;
        Arms.Right.Put(Node, right, Maths.Smooth(grip));
        Arms.Left.Put(Node, left, Maths.Smooth(grip));
    }
}
