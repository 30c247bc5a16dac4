namespace Pennyway;

// What the bird does all day: one thing after the other from the shelves into the crate, and home again.
partial class DeliveryBird
{
    const float ThinkSeconds = 0.3f;
    const float GraceSeconds = 4;                                         // seconds before it starts on an order
    const float PeckSeconds = 0.6f;
    const float LongestWait = 8;                                          // seconds, for people before a shelf
    const float LongestCarry = 20;                                        // seconds that an item may take to the crate
    const float PersonalSpace = 0.55f;                                    // metres to whoever stands there
    const float HighestFlight = 2.65f;                                    // metres over the floor: ceilings begin there
    const float HeightInLift = 1.35f;                                     // metres over the lift's floor
    const float DoorSeconds = 0.3f;
    const float RideSeconds = 0.95f;                                      // seconds in the lift, besides those for the storeys
    const float SecondsPerStorey = 0.25f;                                 // seconds in the lift for each storey

    /// <summary>The place over the crate from where it lets things drop.</summary>
    public static Vector3 OverCrate => OrderStool.Opening + new Vector3(0, 0.42f, 0);

    readonly CoroutineGuard guard = new();
    BirdBody? body;
    PhoneOrderSave? carriesFor;
    ShopLift? held;
    int heldFloor;
    int sickDay = -1;                                                     // a day on which it fell ill
    float wakeAt, tookAt;
    bool calledOff;                                                       // the order it flies for was called off
    Section? crowded;                                                     // where people stood the last time: others come first

    // Whether the bird is on its way between perch and crate.
    bool Working { get; set; }

    /// <summary>What hangs at its feet: counted in the order, not yet in the crate.</summary>
    public ProductDefinition? Carries { get; private set; }

    /// <summary>The compartment that it picks from: no mark lies over it.</summary>
    public Section? PicksFrom { get; private set; }

    Vector3 Home => SwitchedOn ? BirdPerch.OnRod : BirdPerch.InCage;
    bool AtHome => body!.Perched && Vector3.Distance(body.Node.Position, Home) < 0.02f;

    bool MayWork => Helps && Time.Now >= wakeAt && Shop.Mode != ShopMode.Build && !Shop.Tills.Auto && HasOrder;
    bool HasOrder => Shop.Phone is { Working: true, Order.Complete: false };

    /// <summary>Whether the order's last item is still on its way to the crate.</summary>
    public bool Brings(PhoneOrderSave order) => body.Alive && carriesFor == order && Time.Now < tookAt + LongestCarry;

    /// <summary>Holds the bird back for a moment: the player comes first.</summary>
    public void Wake() => wakeAt = Time.Now + GraceSeconds;

    public void OnOrderGone() => calledOff = true;

    public override void End() => LetGoOfLift();

    void Settle(Vector3 at, Vector3 facing)
    {
        body.IfAlive?.Destroy();
        body = BirdBody.Create(Shop.Node, Catalog, at, facing);
        if (Vector3.Distance(at, Home) < 0.02f) body.Perch(BirdPerch.Looks);
        Forget();
        Wake();
        body.Run(guard.Run(Live(), OnFailed));
    }

    // Ends the bird's day after a fault: the player goes on by hand, and tomorrow it is well again.
    void OnFailed(Exception fault)
    {
        Device.Log($"[Bird] it rests until tomorrow ({CoroutineGuard.Describe(fault)}); the order goes on by hand", fault);
        sickDay = State.Day;
        LetGoOfLift();
        Forget();
        if (body.IfAlive is { } ill) ill.Node.Destroy();
        body = null;
    }

    void Forget() => (PicksFrom, Carries, carriesFor, Working, calledOff) = (null, null, null, false, false);

    IEnumerator Live()
    {
        while (true)
        {
            if (MayWork && Choose() is { } shelf) yield return Fetch(shelf);
            else if (AtHome) yield return Wait.Seconds(ThinkSeconds);
            else yield return GoHome();
        }
    }

    // Chooses the next compartment: on the storey in view first, then the nearest.
    Section? Choose()
    {
        if (Shop.Phone.Order is not { } order) return null;
        Section? best = null;
        int here = ShopFloors.At(body!.Node.Position.Y);
        foreach (var section in Shop.Phone.Shelves())
            if (Wanted(section, order) && Reachable(section.Unit.Floor) && (best == null || Rank(section) < Rank(best))) best = section;
        return best;

        bool Reachable(int floor) => floor == here || ShopLift.CanRide(here, floor);

        float Rank(Section section)
        {
            if (section == crowded) return float.MaxValue;
            var floor = section.Unit.Floor;
            return (floor == Shop.ViewFloor ? 0 : 1 + floor) * 1000 + MathF.Abs(section.Node.Position.X - body!.Node.Position.X);
        }
    }

    bool Wanted(Section section, PhoneOrderSave order) =>
        section is { Alive: true, Unit.Alive: true, Count: > 0, BeingStocked: false }
        && order.Wants(section.Product) != null
        && !(Shop.Mode == ShopMode.Shelf && Shop.ShelfView.Unit == section.Unit);

    IEnumerator Fetch(Section shelf)
    {
        if (AtHome) Shop.Cat.IfAlive?.SeeBird(body!.Node.Position);
        Working = true;
        calledOff = false;
        var order = Shop.Phone.Order!;
        var before = BirdWays.HoverPlace(shelf);
        var climb = MathF.Max(0, ShopFloors.Base(shelf.Unit.Floor) + BirdWays.CruiseHeight - before.Y);
        yield return Fly(before + new Vector3(0, climb, 0), Goes);
        for (float waited = 0; Goes() && waited < LongestWait && Crowded(before); waited += Time.Delta) yield return null;
        crowded = Crowded(before) ? shelf : null;
        if (Goes() && crowded == null)
        {
            PicksFrom = shelf;
            yield return Fly(before, Goes);
        }
        if (Goes() && body!.Arrived && Vector3.Distance(body.Node.Position, before) < 0.1f)
        {
            body.Face(shelf.Node.Position - body.Node.Position);
            body.Peck(PeckSeconds);
            yield return Wait.Seconds(PeckSeconds);
            if (Goes() && shelf.Product is { } product && Shop.Phone.TakeForOrder(shelf, order) is { } item)
            {
                (Carries, carriesFor, tookAt) = (product, order, Time.Now);
                body.TakeLoad(item);
                Chirp();
                PicksFrom = null;
                yield return Bring(order);
            }
        }
        (PicksFrom, Working) = (null, false);

        bool Goes() => MayWork && Shop.Phone.Order == order && Wanted(shelf, order);
    }

    // Whether people stand there: nobody gets feathers in the face.
    bool Crowded(Vector3 place) => Crowd.Standing(place, body!.Node, PersonalSpace, walkersOnly: true);

    IEnumerator Bring(PhoneOrderSave order)
    {
        yield return Fly(OverCrate, () => !calledOff);
        var item = body!.LetGo();
        if (calledOff || Shop.Phone.Order != order)
        {
            if (item != null) WorldFx.Twinkle(item.Position, WorldFx.Cream, 4);
            item?.Destroy();
            Forget();
            yield break;
        }
        Data.birdTrips++;
        Card.Count();
        Shop.Phone.Book.Mark();
        Chirp();
        Shop.Phone.OnBirdHelped(order);
        if (item != null)
        {
            item.MoveToWorld(OrderStool.Opening - new Vector3(0, 0.08f, 0), 0.22f).Ease(Ease.InQuad);
            yield return Wait.Seconds(0.22f);
            item.Destroy();
        }
        (Carries, carriesFor) = (null, null);
    }

    void Chirp()
    {
        if (Shop.Mode != ShopMode.Roam || ShopFloors.At(body!.Node.Position.Y) != Shop.ViewFloor) return;
        if (Shop.ScreenPoint(body.Node.Position) != null) Sounds.Animals.Budgie();
    }

    IEnumerator GoHome()
    {
        var (on, thinksAt) = (SwitchedOn, Time.Now);
        yield return Fly(on ? BirdPerch.BeforeRod : BirdPerch.Porch, () => SwitchedOn == on && !FindsWork());
        if (!body!.Arrived || SwitchedOn != on) yield break;
        body.FlyStraight(Home);
        while (!body.Arrived) yield return null;
        body.Perch(BirdPerch.Looks);

        bool FindsWork() => MayWork && Thinks() && Choose() != null;

        bool Thinks()
        {
            if (Time.Now < thinksAt) return false;
            thinksAt = Time.Now + ThinkSeconds;
            return true;
        }
    }

    // Ways ---------------------------------------------------------------------------------------------------------------------

    // Flies to a place, also on another storey. It turns back as soon as `goes` says no.
    IEnumerator Fly(Vector3 to, Func<bool> goes)
    {
        int from = ShopFloors.At(body!.Node.Position.Y), floor = ShopFloors.At(to.Y);
        if (from != floor) yield return Ride(from, floor, to.X);
        if (Vector3.Distance(body.Node.Position, BirdPerch.InCage) < 0.05f)
        {
            body.FlyStraight(BirdPerch.Porch);
            while (!body.Arrived) yield return null;
        }
        body.FlyTo(to);
        while (!body.Arrived && goes()) yield return null;
    }

    IEnumerator Ride(int from, int to, float towards)
    {
        if (ShopLift.Nearest(from, body!.Node.Position.X) is not { } boards || ShopLift.Nearest(to, towards) is not { } lands)
        {
            WorldFx.Twinkle(body.Node.Position, WorldFx.Cream, 5);
            body.Warp(new(body.Node.Position.X, ShopFloors.Base(to) + BirdWays.CruiseHeight, -1.5f), -Vector3.UnitZ);
            yield break;
        }
        var up = new Vector3(0, HeightInLift, 0);
        body.FlyTo(boards.DoorStep(from) + up);
        while (!body.Arrived) yield return null;
        body.Face(Vector3.UnitZ);
        yield return Hold(boards, from);
        body.FlyStraight(boards.Inside(from) + up);
        while (!body.Arrived) yield return null;
        LetGoOfLift();
        yield return Wait.Seconds(RideSeconds + SecondsPerStorey * Math.Abs(to - from));
        if (!lands.Alive) yield break;
        body.Warp(lands.Inside(to) + up, -Vector3.UnitZ);
        lands.Ding(to);
        yield return Hold(lands, to);
        body.FlyStraight(lands.DoorStep(to) + up);
        while (!body.Arrived) yield return null;
        LetGoOfLift();
    }

    IEnumerator Hold(ShopLift lift, int floor)
    {
        (held, heldFloor) = (lift, floor);
        yield return lift.Open(floor);
        yield return Wait.Seconds(DoorSeconds);
    }

    void LetGoOfLift()
    {
        if (held.Alive) held.Close(heldFloor);
        held = null;
    }

    public override IEnumerable<Finding> Check()
    {
        if (!body.Alive) yield break;
        var at = body.Node.Position;
        var height = at.Y - ShopFloors.Base(ShopFloors.At(at.Y));
        if (height is < -0.05f or > HighestFlight) yield return new($"The bird flies {height:0.00} m over the floor", at);
    }
}
