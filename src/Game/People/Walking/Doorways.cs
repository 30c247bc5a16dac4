namespace Pennyway;

/// <summary>Leads somebody through doors and from storey to storey.</summary>
public sealed class Doorways(Walker who)
{
    const float BesideOther = 0.45f;                                      // metres
    const float LetPassSeconds = 8;                                       // seconds in a narrow door, for whoever walks past it
    const float NearDoor = 1.5f;                                          // metres: nobody keeps a door from afar

    // Out of the door, past those who come in and take a basket.
    static readonly Vector3 keepsRight = new(0.24f, 0, 0);
    // From a lift's doorstep: the door shuts behind a child or a dog, not on it.
    static readonly Vector3 letsFollow = new(0, 0, -0.5f);

    ShopLift? heldLift;
    int heldLiftFloor;
    ShopEntrance? heldDoor;
    (ShopLift? Lift, int Floor) cabin;                                     // in which somebody stands
    Crowd.Body? away;

    /// <summary>Whether somebody rides: from the moment a lift opens for boarding until the rider has stepped out.</summary>
    public bool Riding { get; private set; }

    /// <summary>Whether somebody is behind a lift's shut door.</summary>
    internal bool BetweenStoreys => away != null;

    /// <summary>Whether somebody stands at a lift or a narrow door, until it is free and opens.</summary>
    public bool AwaitsTurn { get; private set; }

    /// <summary>Whether a lift's doors are held open for this person.</summary>
    public bool AtLift => heldLift.Alive;

    /// <summary>Whether somebody is in a lift, or on the way through a door that is no wider than whoever goes through.</summary>
    internal bool Confined => Riding && cabin.Lift.Alive || Passes && who.Bearing.Walks;

    /// <summary>Whether somebody is in an open door: from here on it is through it, whatever calls.</summary>
    internal bool Passes => heldLift.Alive || heldDoor.Alive;

    /// <summary>The next step, kept out of a lift's posts and its shut doors, and of the wall beside the shop's door.</summary>
    internal Vector3 Between(Vector3 next) =>
        heldLift.Alive ? heldLift.BetweenPosts(heldLiftFloor, next) : FloorBlocks.InDoorway(who.Node.Position, ShopLift.BeforeDoors(next));

    /// <summary>Lets go of all doors, whatever went wrong: none stays open for somebody who is no longer there.</summary>
    public void DropHolds()
    {
        if (heldLift.Alive) heldLift.Close(heldLiftFloor);
        if (heldDoor.Alive) heldDoor.Close();
        ShopLift.EndTurns(who.Node);
        ShopEntrance.EndTurns(who.Node);
        (heldLift, heldDoor) = (null, null);
        AwaitsTurn = false;
        Arrive();
        Riding = false;
        who.StepTurning = false;
    }

    public IEnumerator Ride(int from, int to, float towardX)
    {
        var (boarding, landing) = (ShopLift.Nearest(from, who.Node.Position.X), ShopLift.Nearest(to, towardX));
        if (!boarding.Alive || !landing.Alive) yield break;

        yield return ComeTo(boarding, from);
        if (!boarding.Alive || !who.IsOnFloor(from))
        {
            ShopLift.EndTurns(who.Node);                                  // taken elsewhere on the way
            yield break;
        }
        AwaitsTurn = true;                                                // from here on nobody is called away
        yield return who.Face(Vector3.UnitZ);
        AwaitsTurn = false;
        if (!boarding.Alive) yield break;
        Riding = true;
        (heldLift, heldLiftFloor) = (boarding, from);
        yield return boarding.Open(from);
        who.Onwards();
        cabin = (boarding, from);
        yield return Squeeze(() => boarding.PlaceInside(from, who.Accompanied));
        if (who.Accompanied) yield return who.Face(-Vector3.UnitZ);       // until a child is in, too
        if (boarding.Alive) boarding.Close(from);
        heldLift = null;

        var shuts = Time.Now + ShopLift.OpenTime;
        var ends = Time.Now + Math.Abs(to - from) * 0.3f + 0.7f;
        var shaft = boarding.AtOn(from);
        while (Time.Now < ends || landing.Alive && !landing.TakeTurn(to, who.Node))
        {
            if (boarding.Alive && boarding.AtOn(from) is var now && !Maths.Near(now, shaft))
            {
                who.Node.Position += new Vector3(now - shaft, 0, 0);      // the room grows while somebody rides
                who.Claim = who.Node.Position;
                shaft = now;
            }
            if (Time.Now > shuts) SetOff();
            yield return null;
        }
        var car = landing.IfAlive ?? boarding.IfAlive;
        if (car is not null) yield return StepOut(car, to);
        else
        {
            Arrive();
            Riding = false;
        }
    }

    // Behind the shut door: the car is free for the next.
    void SetOff()
    {
        who.HideThisFrame();
        who.Claim = null;
        if (away != null) return;
        who.Play(Walker.IdleState);
        away = Crowd.Lift(who.Node);
        cabin.Lift.IfAlive?.SetOff(cabin.Floor);
        ShopLift.EndTurns(who.Node);
    }

    void Arrive()
    {
        if (away is { } body) Crowd.Set(body);
        away = null;
    }

    // Up to a lift, in turn. Whoever is called on the way comes all the same: nobody awaits a lift from afar.
    IEnumerator ComeTo(ShopLift lift, int floor)
    {
        var call = who.TurnBack;
        who.TurnBack = null;
        do
        {
            yield return AwaitTurn(lift.DoorStep(floor), -1, () => !lift.Alive || lift.TakeTurn(floor, who.Node));
            for (Vector3? step = null; lift.Alive && who.IsOnFloor(floor) && step != lift.DoorStep(floor);)
            {                                                             // it moves with the room's end
                step = lift.DoorStep(floor);
                yield return who.WalkTo(step.Value);
                var heldUp = Crowd.Apart(step.Value, who.Node.Position) > NearDoor;
                if (who.IsOnFloor(floor) && heldUp) yield return who.WalkTo(step.Value);
            }
        }
        while (lift.Alive && who.IsOnFloor(floor) && !lift.TakeTurn(floor, who.Node)); // came too late for it
        who.TurnBack = call;
    }

    // Beside a door, while somebody else gets in or out: there is room for one, with whoever belongs to them.
    // `step`: before the door; `away`: from there into the open, along z.
    IEnumerator AwaitTurn(Vector3 step, int away, Func<bool> take)
    {
        const float besideDoor = 0.6f;                                    // metres
        const float offDoor = 0.15f;                                      // metres
        const float pressedWithin = 0.34f;                                // metres from body to body
        const float waitStep = 0.3f;                                      // seconds
        const float looksAfter = 0.6f;                                    // seconds
        const float looksEvery = 2.7f;                                    // seconds
        const float toRoom = 0.3f;                                        // how far one who looks to the door turns away from it
        var floor = ShopFloors.At(step.Y);
        var off = Crowd.Flat(who.Node.Position - step);
        if (off.Length() > NearDoor) yield return who.WalkTo(step + NearDoor * Vector3.Normalize(off), through: true);
        if (!who.IsOnFloor(floor) || take()) yield break;
        yield return GoAside();
        if (!who.IsOnFloor(floor)) yield break;
        AwaitsTurn = true;
        yield return FaceDoor();
        var (waited, looksAt) = (0f, looksAfter);
        while (!take())
        {
            if (Walker.InDoorsWay(who.Node.Position)                      // others kept this one from getting there
                || Crowd.Standing(who.Node.Position, who.Node, pressedWithin, walkersOnly: true))  // or it can't get past them
            {
                yield return GoAside();
                yield return FaceDoor();
            }
            if (waited >= looksAt)
            {
                looksAt += looksEvery;
                if (Onlooker.Sight(who) is { } sight) who.Bearing.Watch(sight, looksEvery - looksAfter);
            }
            yield return Wait.Seconds(waitStep);
            waited += waitStep;
        }
        AwaitsTurn = false;

        IEnumerator GoAside()
        {
            var aside = who.Node.Position.X < step.X ? -besideDoor : besideDoor;
            return who.WalkTo(who.FreeSpot(step + new Vector3(aside, 0, away * offDoor), 0.36f));
        }

        IEnumerator FaceDoor() => who.Face(new(step.X - who.Node.Position.X, 0, away * toRoom));
    }

    /// <summary>Leads out of a lift's car when somebody is called away during a ride:
    /// through the door, on the storey where it stands.</summary>
    public IEnumerator LeaveCar()
    {
        if (cabin.Lift.Alive) yield return StepOut(cabin.Lift, cabin.Floor);
    }

    public IEnumerator StepOut(ShopLift lift, int floor)
    {
        Riding = true;
        while (lift.Alive && !lift.TakeTurn(floor, who.Node))
        {
            SetOff();
            yield return null;
        }
        Arrive();
        cabin = (lift, floor);
        who.Node.Position = lift.PlaceInside(floor, who.Accompanied);
        who.Node.Rotation = Maths.Look(-Vector3.UnitZ, Vector3.UnitY);
        who.Claim = who.Node.Position;
        lift.Ding(floor);
        (heldLift, heldLiftFloor) = (lift, floor);
        yield return lift.Open(floor);
        Riding = false;
        yield return Squeeze(() => lift.DoorStep(floor), through: true);
        if (who.Accompanied && lift.Alive) yield return who.WalkTo(lift.DoorStep(floor) + letsFollow, through: true);
        cabin = default;
        if (lift.Alive) lift.Close(floor);
        heldLift = null;
        ShopLift.EndTurns(who.Node);
    }

    // Before its door shuts, a lift's rider is in or out, whoever stands in the way and wherever the lift has gone with the room's end.
    IEnumerator Squeeze(Func<Vector3> place, bool through = false)
    {
        yield return who.WalkTo(place(), through);
        who.Bearing.PutDown(through ? who.FreeSpot(place(), BesideOther) : place(), softly: true);      // nobody steps out into somebody
        who.Claim = who.Node.Position;
    }

    public IEnumerator EnterShop(ShopFront layout)
    {
        yield return who.WalkTo(layout.Door, through: true);
        yield return who.WalkTo(layout.Inside);
    }

    /// <summary>A side entrance that is much nearer than the main door; null: none is.</summary>
    public ShopEntrance? SideDoor(ShopFront layout)
    {
        var x = who.Node.Position.X;
        var aside = ShopFloors.At(who.Node.Position.Y) == 0 ? ShopEntrance.Nearest(x) : null;
        return aside.Alive && MathF.Abs(aside.X - x) + 4 < MathF.Abs(layout.Inside.X - x) ? aside : null;
    }

    public IEnumerator LeaveShop(ShopFront layout, bool byMainDoor = false)
    {
        if (!byMainDoor && SideDoor(layout) is { } aside)
        {
            yield return ComeTo(aside, inwards: false);
            if (aside.Alive)
            {
                yield return Pass(aside, inwards: false);
                yield return who.WalkTo(who.Node.Position + new Vector3(Dice.Free.Value() < 0.5f ? -3 : 3, 0, 0.4f));
                yield break;
            }
        }
        yield return who.WalkTo(layout.Inside + keepsRight, through: true);
        yield return who.WalkTo(layout.Door + keepsRight, through: true);
        yield return who.WalkTo(Dice.Free.Value() < 0.5f ? layout.Outside : layout.OutsideRight);
    }

    /// <summary>Walks up to a side entrance and takes its turn there.</summary>
    public IEnumerator ComeTo(ShopEntrance door, bool inwards)
    {
        var step = inwards ? door.OutsideStep : door.InsideStep;
        do
        {
            yield return AwaitTurn(step, inwards ? 1 : -1, () => !door.Alive || door.TakeTurn(who.Node));
            yield return who.WalkTo(step);
            yield return who.Face(inwards ? -Vector3.UnitZ : Vector3.UnitZ);
        }
        while (door.Alive && !door.TakeTurn(who.Node));
    }

    /// <summary>Comes in by a side entrance; the visit has walked up to it already.</summary>
    public IEnumerator EnterBy(ShopEntrance door) => Pass(door, inwards: true);

    IEnumerator Pass(ShopEntrance door, bool inwards)
    {
        if (door.Alive)
        {
            heldDoor = door;
            yield return door.Open();
        }
        if (door.Alive) yield return who.WalkTo(inwards ? door.InFrameOutside : door.InFrameInside, through: true);
        if (door.Alive)
        {
            var through = inwards ? door.InFrameInside : door.InFrameOutside;
            for (var waited = 0f; waited < LetPassSeconds
                && Crowd.Standing(through, who.Node, WayThrough.Touching, walkersOnly: true); waited += Time.Delta)
                yield return null;
            who.Node.Position = through;                                  // at once: halfway the picture in the frame would cut them
            who.Claim = through;
        }
        if (door.Alive) yield return who.WalkTo(inwards ? door.InsideStep : door.OutsideStep, through: !inwards);
        if (door.Alive) door.Close();
        ShopEntrance.EndTurns(who.Node);
        heldDoor = null;
    }
}
