namespace Pennyway;

/// Through doors and from storey to storey.
public sealed class Doorways(Walker who)
{
    const float LongestHold = 3;                                          // seconds that a rider lets others out first, or in

    ShopLift? heldLift;
    int heldLiftFloor;
    ShopEntrance? heldDoor;
    (ShopLift? Lift, int Floor) cabin;                                     // in which somebody stands

    /// From the moment a lift opens for boarding until the rider has stepped out.
    public bool Riding { get; set; }

    /// Its doors are open for this one.
    public bool AtLift => heldLift.Alive;

    /// Nobody walks through a lift's posts.
    internal Vector3 Between(Vector3 next) => heldLift.Alive ? heldLift.BetweenPosts(heldLiftFloor, next) : next;

    /// Whatever went wrong: no door stays open for somebody who is no longer there.
    public void DropHolds()
    {
        if (heldLift.Alive) heldLift.Close(heldLiftFloor);
        if (heldDoor.Alive) heldDoor.Close();
        ShopLift.EndTurns(who.Node);
        (heldLift, heldDoor) = (null, null);
        Riding = false;
        who.StepTurning = false;
    }

    public IEnumerator Ride(int from, int to, float towardX)
    {
        var (boarding, landing) = (ShopLift.Nearest(from, who.Node.Position.X), ShopLift.Nearest(to, towardX));
        if (!boarding.Alive || !landing.Alive) yield break;

        yield return who.TakeTurn(boarding, from);
        if (!boarding.Alive) yield break;
        yield return who.WalkTo(boarding.DoorStep(from));
        if (!who.On(from))
        {
            ShopLift.EndTurns(who.Node);                                      // taken elsewhere on the way
            yield break;
        }
        yield return who.Face(Vector3.UnitZ);
        if (!boarding.Alive) yield break;
        Riding = true;
        (heldLift, heldLiftFloor) = (boarding, from);
        yield return boarding.Open(from);
        who.Onwards();
        cabin = (boarding, from);
        yield return Squeeze(boarding.Place(from, who.Node));
        if (boarding.Alive) boarding.Close(from);
        heldLift = null;
        if (boarding.Alive) yield return who.Face(new(boarding.AtOn(from) - who.Node.Position.X, 0, 0));
        yield return who.Face(-Vector3.UnitZ);

        var ends = Time.Now + Math.Abs(to - from) * 0.3f + 0.7f;
        var shaft = boarding.AtOn(from);
        var gone = false;
        while (Time.Now < ends || Time.Now < ends + LongestHold && landing.Alive && landing.Taken(to, who.Node))
        {
            if (boarding.Alive && boarding.AtOn(from) is var now && !Maths.Near(now, shaft))
            {
                who.Node.Position += new Vector3(now - shaft, 0, 0);          // the room grows while somebody rides
                who.Claim = who.Node.Position;
                shaft = now;
            }
            if (gone |= SomebodySteps(boarding, from)) who.HideThisFrame();
            yield return null;
        }
        ShopLift.EndTurns(who.Node);                                          // the car is free again
        var car = landing.IfAlive ?? boarding.IfAlive;
        if (car is null) Riding = false;
        else yield return StepOut(car, to);
    }

    /// Into the car, or out of it: whoever is in there counts as on the way, as there is no room for two.
    bool SomebodySteps(ShopLift lift, int floor)
    {
        const float Near = 0.3f;                                          // metres
        if (!lift.Alive) return false;
        foreach (ref readonly var body in Crowd.Bodies)
            if (body.Walker is { Alive: true } other && other != who && other.Doors.heldLift == lift && other.Doors.heldLiftFloor == floor && Crowd.Flat(other.Node.Position - lift.Inside(floor)).Length() < Near) return true;
        return false;
    }

    /// Called away during a ride: out through the door, on the storey where the car stands.
    public IEnumerator LeaveCar()
    {
        if (cabin.Lift.Alive) yield return StepOut(cabin.Lift, cabin.Floor);
    }

    public IEnumerator StepOut(ShopLift lift, int floor)
    {
        Riding = true;
        cabin = (lift, floor);
        who.Node.Position = lift.Place(floor, who.Node);
        who.Node.Rotation = Maths.Look(-Vector3.UnitZ, Vector3.UnitY);
        who.Claim = who.Node.Position;
        lift.Ding(floor);
        (heldLift, heldLiftFloor) = (lift, floor);
        yield return lift.Open(floor);
        Riding = false;
        yield return Squeeze(lift.DoorStep(floor));
        cabin = default;
        if (lift.Alive) lift.Close(floor);
        heldLift = null;
    }

    /// Before its door shuts, a lift's rider is in or out, whoever stands in the way.
    IEnumerator Squeeze(Vector3 place)
    {
        yield return who.WalkTo(place);
        who.Bearing.PutDown(place, softly: true);
        who.Claim = place;
    }

    public IEnumerator EnterShop(StoreLayout layout)
    {
        yield return who.WalkTo(layout.Door, true);
        yield return who.WalkTo(layout.Inside);
    }

    /// One that is much nearer than the main door.
    public ShopEntrance? SideDoor(StoreLayout layout)
    {
        var x = who.Node.Position.X;
        var aside = ShopFloors.At(who.Node.Position.Y) == 0 ? ShopEntrance.Nearest(x) : null;
        return aside.Alive && MathF.Abs(aside.X - x) + 4 < MathF.Abs(layout.Inside.X - x) ? aside : null;
    }

    public IEnumerator LeaveShop(StoreLayout layout)
    {
        if (SideDoor(layout) is { } aside)
        {
            yield return who.WalkTo(aside.InsideStep);
            if (aside.Alive)
            {
                yield return LeaveBy(aside);
                yield break;
            }
        }
        yield return who.WalkTo(layout.Inside, true);
        yield return who.WalkTo(layout.Door, true);
        yield return who.WalkTo(Dice.Free.Value() < 0.5f ? layout.Outside : layout.OutsideRight);
    }

    IEnumerator LeaveBy(ShopEntrance door)
    {
        yield return who.Face(Vector3.UnitZ);
        if (door.Alive)
        {
            heldDoor = door;
            yield return door.Open();
        }
        if (door.Alive) yield return who.WalkTo(door.InFrameInside, true);
        if (door.Alive)
        {
            who.Bearing.PutDown(door.InFrameOutside, softly: true);
            who.Claim = who.Node.Position;
            yield return who.WalkTo(door.OutsideStep, true);
        }
        if (door.Alive) door.Close();
        heldDoor = null;
        yield return who.WalkTo(who.Node.Position + new Vector3(Dice.Free.Value() < 0.5f ? -3 : 3, 0, 0.4f));
    }

    /// In by a side entrance; the visit has walked up to it already.
    public IEnumerator EnterBy(ShopEntrance door)
    {
        yield return who.Face(-Vector3.UnitZ);
        if (door.Alive)
        {
            heldDoor = door;
            yield return door.Open();
        }
        if (door.Alive) yield return who.WalkTo(door.InFrameOutside, true);
        if (door.Alive)
        {
            who.Bearing.PutDown(door.InFrameInside, softly: true);
            who.Claim = who.Node.Position;
            yield return who.WalkTo(door.InsideStep);
        }
        if (door.Alive) door.Close();
        heldDoor = null;
    }
}
