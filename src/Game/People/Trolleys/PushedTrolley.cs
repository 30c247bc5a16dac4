namespace Pennyway;

/// A shopper with a trolley: pushes it along the free ways of the ground floor, leaves it beside the shelf, takes it to the counter and back to its bay.
public sealed class PushedTrolley(Customer guest)
{
    const float Trail = 0.53f, Front = 0.31f, Side = 0.23f;                // metres from the trolley's middle: back to whoever pushes; half its length and width
    const float AisleZ = -1.62f, AisleFrom = -0.7f, BeforeTill = 1;         // metres: the way along the shelves, clear of cartons and line; where it waits to join the line
    const float Beside = 0.6f, OnFoot = 1.3f;                             // metres that it is left beyond a shelf; so near it stays where it is
    const float Gain = 1.6f, Brake = 2.2f, Creep = 0.3f;                  // metres a second gained and lost in a second; past somebody who doesn't move
    const float Follows = 0.6f;                                           // metres a second, behind somebody who makes way
    const float Asks = 0.4f, AsksCat = 0.6f, AsksPeople = 0.4f, Waits = 2.5f;      // seconds
    const float Turns = 150, Swings = 300;                                // degrees a second, on the spot and at a corner

    static readonly Vector3 pastCounter = new(-3.1f, 0, -0.87f), pastCartons = new(-1.7f, 0, AisleZ); // between the till's end and the baskets; from the shelves to the line

    readonly TrolleyWay way = new();
    readonly List<Section> shelves = [];
    Vector3 at;
    float yaw, speed;                                                     // degrees, metres a second
    bool held, askedCat, askedPeople;

    static readonly float[] across = [-0.11f, 0, 0.11f], along = [-0.15f, -0.05f, 0.05f, 0.15f];      // metres: where goods stand in the tub, twelve side by side
    const float Longest = 0.15f, Layer = 0.08f;                           // metres: what is longer shrinks; of a thing that isn't known

    readonly float[] heaps = new float[12];                               // how high they are
    int filled;

    /// The next place in the tub: on the thirteenth good's place the first one stands already, and it goes on top.
    public (Vector3 At, Quaternion Turn, Vector3? Scale) Slot(Node item, ProductDefinition? product)
    {
        var cell = filled++ % heaps.Length;
        var at = new Vector3(across[cell % across.Length] + Dice.Free.Range(-0.008f, 0.008f), TrolleyModel.Heap + heaps[cell], along[cell / across.Length] + Dice.Free.Range(-0.008f, 0.008f));
        if (product == null)
        {
            heaps[cell] += Layer;
            return (at, Quaternion.Identity, null);
        }
        var shrink = MathF.Min(1, Longest / MathF.Max(product.Size.X, MathF.Max(product.Size.Y, product.Size.Z)));
        var size = MathF.Max(0.01f, guest.Goods.Basket.Alive ? guest.Goods.Basket.WorldScale.X : 1);
        at.Y += (product.Size.Y / 2 - product.Center.Y) * shrink / size;
        heaps[cell] += product.Size.Y * shrink / size;
        return (at, Maths.Euler(0, Dice.Free.Range(-12f, 12f), 0), shrink < 1 ? item.WorldScale * shrink / size : null);
    }

    /// With a trolley, which takes a place of its own in a line.
    public bool CartUser { get; set; }

    /// On its way, and people and animals keep clear of it.
    public bool Pushing => held && speed > 0;
    public Vector3 Middle => at;
    Vector3 Facing => Heading(yaw);

    static Vector3 Heading(float degrees) => new(MathF.Sin(degrees * MathF.PI / 180), 0, MathF.Cos(degrees * MathF.PI / 180));

    // The visit --------------------------------------------------------------------------------------------------------

    /// Out of its bay, if one is free for this shopper, and through the door.
    public IEnumerator Fetch()
    {
        if (guest.People.Trolleys is not { } trolleys) yield break;
        yield return null;                                                // whoever comes along is only known now
        if (trolleys.Offer(guest) is not { } bay) yield break;
        var home = Corral.Bay(bay);
        yield return guest.WalkTo(home + new Vector3(0, 0, Trail));
        yield return guest.Face(-Vector3.UnitZ);
        guest.Goods.TakeTrolley(trolleys.Take(bay));
        (at, yaw, held, CartUser) = (home, 180, true, true);
        guest.People.Sounds.Pickup();
        if (Dice.Free.Value() < 0.15f) guest.People.Say(guest, Tr.Get(Dice.Free.Value() < 0.5f ? "Bugün çok alacağım!" : "Ne tatlı şey!"), 1.6f);
        yield return Wait.Seconds(0.15f);
        yield return PullOut();
        yield return Turn(-90);
        if (guest.People.Closed) yield break;
        yield return Push(Door(Corral.LaneZ), Door(AisleZ), new(AisleFrom, 0, AisleZ));
    }

    /// To the nearest shelf that has the product, unless the shopper may as well walk there.
    public IEnumerator BringTo(ProductDefinition product)
    {
        guest.People.Grid.Stocked(product, shelves);
        if (NearestOf(shelves) is not { } nearest) yield break;
        var left = nearest.Node.Position.X - at.X;
        if (MathF.Abs(left) < OnFoot) yield break;
        yield return Grip();
        if (left * Facing.X < 0) yield return Turn(Facing.X > 0 ? -180 : 180);
        yield return Push(new Vector3(MathF.Max(at.X + left + MathF.Sign(left) * Beside, AisleFrom), 0, AisleZ));
        Leave();
    }

    /// Round, if need be, and back to where the line may begin.
    public IEnumerator BringToLine()
    {
        yield return Grip();
        if (Facing.X > 0) yield return Turn(-180);
        if (at.X > BeforeTill) yield return Push(new Vector3(BeforeTill, 0, AisleZ));
    }

    /// To a place in the line, the trolley ahead; at the counter it stands beyond the shopper.
    public IEnumerator MoveUp(Checkout till)
    {
        yield return Grip();
        var place = till.Line.PlaceOf(guest);
        var spot = till.Line.Spot(place);
        var on = place switch { 0 => -Vector3.UnitX, 1 => Vector3.Normalize(pastCounter - spot), _ => Vector3.Normalize(till.Line.Spot(place - 1) - spot) };
        List<Vector3> corners = [];
        if (at.X > pastCartons.X + 0.5f && spot.X < pastCartons.X) corners.Add(pastCartons);
        if (place == 0 && at.X > pastCounter.X - 0.2f && Crowd.Flat(pastCounter - at).Length() > 0.3f) corners.Add(pastCounter);
        if (corners.Count > 0 || Vector3.Dot(spot - at, Facing) > 0.1f) corners.Add(spot);
        yield return Push([.. corners, spot + on * Trail]);
        Leave();
    }

    /// Out and off; the bag goes along in the hand.
    public IEnumerator Return(StoreLayout store)
    {
        yield return PutBack();
        yield return Wait.Seconds(0.3f);
        yield return guest.WalkTo(store.Outside);
    }

    /// Into its bay, from wherever it is.
    public IEnumerator PutBack()
    {
        yield return Grip();
        var inside = at.Z < 0;
        var counter = at.X < ShopDoor.DoorX;
        if (inside && (counter || Facing.X > 0)) yield return Turn(-180);
        var home = Corral.Bay(guest.People.Trolleys!.BayOf(guest));
        if (inside) yield return Push(Door(counter ? at.Z : AisleZ), Door(Corral.LaneZ), home with { Z = Corral.LaneZ }, home);
        else
        {
            yield return Turn(90);
            yield return Push(home);
        }
        Dock();
    }

    static Vector3 Door(float z) => new(ShopDoor.DoorX, 0, z);

    void Dock()
    {
        (held, CartUser) = (false, false);
        guest.People.Sounds.Shelf();
        if (guest.Goods.Basket is { Alive: true } trolley)
        {
            if (trolley.Child("Bag") is { } bag) Juice.HopTo(bag, guest.Node, ShoppersGoods.BasketRest, HandLoad.QuarterTurn, 0.3f, 0.3f).OnDone(() => guest.Hands.Left.Take(bag, TillProps.BagGrip));
            guest.Goods.Basket = null;
            trolley.Destroy();
        }
        guest.People.Trolleys?.Back(guest);
    }

    /// Of these shelves, the nearest that one reaches from the trolley's way.
    public Section? NearestOf(List<Section> sections) => sections.Where(Along).MinBy(section => MathF.Abs(section.Node.Position.X - at.X));

    /// It stands along the wall: to any other one walks round.
    static bool Along(Section section) => section.Fixture is { Alive: true, Floor: 0, InMiddle: false };

    /// Nothing stands in the way from the door to a shelf there, nor from there to the till.
    public static bool Reaches(float x)
    {
        for (var z = -1f; z > AisleZ; z -= Side) if (FloorBlocks.Blocked(Door(z), Side)) return false;
        for (var along = AisleFrom; along < x + Beside; along += Side) if (FloorBlocks.Blocked(new(along, 0, AisleZ), Side)) return false;
        return true;
    }

    // Moving it --------------------------------------------------------------------------------------------------------

    /// Both hands back on the bar.
    IEnumerator Grip()
    {
        var handle = at - Facing * Trail;
        if (Crowd.Flat(handle - guest.Node.Position).Length() > 0.05f) yield return guest.WalkTo(handle);
        yield return guest.Face(Facing);
        held = true;
    }

    void Leave() => (held, speed) = (false, 0);

    /// Backwards, out between the others.
    IEnumerator PullOut()
    {
        for (speed = 0.5f; at.Z < Corral.LaneZ;)
        {
            at.Z = MathF.Min(at.Z + speed * Time.Delta, Corral.LaneZ);
            guest.Led(at - Facing * Trail, Facing, speed);
            yield return null;
        }
        speed = 0;
    }

    /// On the spot; the shopper walks round it. Degrees, to the right if positive.
    IEnumerator Turn(float by)
    {
        speed = Trail * Turns * MathF.PI / 180;
        for (var to = yaw + by; yaw != to;)
        {
            yaw = Maths.Towards(yaw, to, Turns * Time.Delta);
            guest.Led(at - Facing * Trail, Facing, speed);
            yield return null;
        }
        speed = 0;
        guest.EndWalk();
    }

    /// From where it stands over these corners. It brakes for whoever is in the way, asks them, and goes on slowly when nothing helps.
    IEnumerator Push(params Vector3[] corners)
    {
        way.Lay([at - Facing * Trail, at, .. corners]);
        float waited = 0;
        speed = 0;
        for (var along = Trail; along < way.Length;)
        {
            if (guest.Halted) speed = 0;
            else
            {
                var inWay = InWay(along);
                waited = inWay == null ? MathF.Max(0, waited - Time.Delta) : waited + Time.Delta;
                if (inWay != null) Ask(inWay.Value, waited);
                var yields = waited > Asks && inWay is { Walker: { Alive: true } other } && guest.People.Trolleys?.StepsAside(other, at, way.Ahead(along)) == true;
                if (inWay == null) guest.People.Trolleys?.Passed();
                var most = inWay == null ? guest.Pace : yields ? Follows : waited > Waits ? Creep : 0;
                most = MathF.Min(most, MathF.Sqrt(2 * Brake * (way.Length - along)) + 0.05f);
                speed = Maths.Towards(speed, most, (most > speed ? Gain : 2 * Brake) * Time.Delta);
                along = MathF.Min(along + speed * Time.Delta, way.Length);
                at = way.At(along);
                yaw += Math.Clamp(MathF.IEEERemainder(Maths.Yaw(way.Ahead(along)) - yaw, 360), -Swings * Time.Delta, Swings * Time.Delta);
                if (speed > 0) guest.Led(way.At(along - Trail), at - way.At(along - Trail), speed);
                else guest.EndWalk();
                if (MathF.Abs(at.X - ShopDoor.DoorX) < 1 && at.Z is > -0.8f and < 1.3f) guest.People.Trolleys?.HoldDoor();
            }
            yield return null;
        }
        speed = 0;
        guest.People.Trolleys?.Passed();
        guest.EndWalk();
    }

    /// Who stands where the trolley needs the floor next.
    Crowd.Body? InWay(float along)
    {
        var stops = Front + speed * speed / (2 * Brake) + 0.1f;
        for (var on = 0.2f; on < stops + 0.2f; on += 0.2f)
        {
            var next = way.At(along + MathF.Min(on, stops));
            foreach (ref readonly var body in Crowd.Bodies)
            {
                if (!body.Node.Alive || body.Node == guest.Node || body.Node.Parent == guest.Goods.Basket) continue;
                var off = body.Node.Position - next;
                if (MathF.Abs(off.Y) < 0.4f && Crowd.Flat(off).Length() < Side + body.Radius && Vector3.Dot(off, way.Ahead(along)) > -0.1f) return body;
            }
        }
        return null;
    }

    /// Once a visit each.
    void Ask(Crowd.Body body, float waited)
    {
        if (body.Walker == null)
        {
            if (waited < AsksCat || guest.People.Trolleys?.MoveCat(body.Node, Facing) != true || askedCat) return;
            askedCat = true;
            guest.People.Say(guest, Tr.Get("{cat}, biraz yer açar mısın?"), 2);
        }
        else if (waited > AsksPeople && !askedPeople)
        {
            askedPeople = true;
            if (Dice.Free.Value() < 0.5f) guest.People.Say(guest, Tr.Get("Pardon, geçebilir miyim?"), 1.8f);
        }
    }

    /// After the pose: the trolley where it is, both hands on its bar.
    public void Show()
    {
        if (!CartUser || !guest.Goods.Basket.Alive) return;
        (guest.Goods.Basket.Position, guest.Goods.Basket.Rotation) = (at, Maths.Euler(0, yaw, 0));
        if (!held || !guest.FindRig()) return;
        var bar = at + Vector3.Transform(TrolleyModel.Handle, guest.Goods.Basket.Rotation);
        guest.Arms.Left.Put(guest.Node, bar - guest.Goods.Basket.Right * 0.12f);
        if (!guest.Arms.Right.Busy) guest.Arms.Right.Put(guest.Node, bar + guest.Goods.Basket.Right * 0.12f);
    }

    /// How far a point lies inside the trolley's box, grown by this much, and the shortest way out; null: outside.
    public Vector3? PushesOut(Vector3 point, float grown)
    {
        var off = Crowd.Flat(point - at);
        Vector3 ahead = Facing, right = new(ahead.Z, 0, -ahead.X);
        float along = Vector3.Dot(off, ahead), across = Vector3.Dot(off, right);
        float inLength = Front + grown - MathF.Abs(along), inWidth = Side + grown - MathF.Abs(across);
        if (inLength <= 0 || inWidth <= 0) return null;
        return inWidth < inLength ? right * (across < 0 ? -inWidth : inWidth) : ahead * (along < 0 ? -inLength : inLength);
    }
}
