namespace Pennyway;

/// <summary>How a dog gets to its place:
/// round what stands there, through the doors behind its owner, and into a lift's car before it shuts.
/// `rides`: it goes along to other storeys.</summary>
sealed class DogWay(ShopDog dog, bool rides)
{
    const float DoorWayDepth = 0.62f;                                     // metres
    const float LinedUpWithin = 0.12f;                                    // metres
    const float BeforeCarZ = -0.92f;
    const float IntoCarZ = -0.5f;
    const float OwnerInZ = -0.3f;                                         // z: until then it waits before the door
    const float OverSill = 0.4f;                                          // metres to a side that it may still go on its way in
    const float LinedUpWithCar = 0.08f;                                   // metres
    const float PassableOpenness = 0.55f;                                 // of a door that is open
    const float HoldDoorSeconds = 0.6f;
    const float PlanEvery = 0.25f;                                        // seconds
    const float GoalMovedBy = 0.3f;                                       // metres
    const float ReachedWithin = 0.06f;                                    // metres
    const float LongestHold = 3;                                          // seconds that a lift waits for it

    readonly List<Vector3> route = [];
    Shopper Owner => dog.Owner;
    Vector3 routedTo;
    float nextRoute, heldFrom;
    ShopDoor? door;
    ShopLift? held;
    int heldFloor;

    /// <summary>The other side of a side entrance, where the dog is at once: the two frames stand apart. Null: it walks.</summary>
    public Vector3? Jumps { get; private set; }

    /// <summary>The next corner on the dog's way to its place; null: straight there.</summary>
    public Vector3? NextCorner(Vector3 goal)
    {
        Jumps = null;
        var at = dog.Node.Position;
        if (rides) HoldLift(at, goal);
        var onGround = at.Y < 1 && goal.Y < 1 && DogPlace.CarOf(at, 0) == null;
        var throughFront = onGround && Maths.Parts(DogPlace.FrontZ, at.Z, goal.Z);
        var aim = throughFront ? ThroughFront(at) : ThroughCar(at, goal);
        var to = aim ?? goal;
        if (Time.Now >= nextRoute || Crowd.Flat(to - routedTo).Length() > GoalMovedBy)
        {
            (routedTo, nextRoute) = (to, Time.Now + PlanEvery);
            FloorBlocks.Route(at, to, route);
        }
        while (route.Count > 0 && Crowd.Flat(route[0] - at).Length() < ReachedWithin) route.RemoveAt(0);
        return route.Count > 0 ? route[0] : aim;
    }

    /// <summary>Forgets its way, because the dog was put somewhere else or is gone: no door waits for it.</summary>
    public void Forget()
    {
        route.Clear();
        nextRoute = 0;
        if (held.Alive) held.Close(heldFloor);
        held = null;
    }

    // Doors ----------------------------------------------------------------------------------------------------------

    Vector3 ThroughFront(Vector3 at)
    {
        var outside = at.Z >= DogPlace.FrontZ;
        var x = Owner.Node.Position.X;
        if (ShopEntrance.Nearest(x) is { Alive: true } aside && MathF.Abs(aside.X - x) < MathF.Abs(ShopDoor.DoorX - x))
        {
            var (near, far) = outside ? (aside.InFrameOutside, aside.InFrameInside) : (aside.InFrameInside, aside.InFrameOutside);
            if (Crowd.Flat(near - at).Length() >= 0.1f) return near;
            Jumps = far;
            return far;
        }
        var side = outside ? 1 : -1;
        if (MathF.Abs(at.X - ShopDoor.DoorX) > LinedUpWithin)
            return new(ShopDoor.DoorX, 0, side * Math.Clamp(side * at.Z, 0.45f, DoorWayDepth));
        if ((door = door.IfAlive ?? World.First<ShopDoor>()) is { Alive: true } front)
        {
            front.HoldOpen(HoldDoorSeconds);
            if (front.Openness < PassableOpenness && at.Z is > -0.45f and < 0.6f) return at;
        }
        return new(ShopDoor.DoorX, 0, -side * DoorWayDepth);
    }

    // The lift -------------------------------------------------------------------------------------------------------

    // Straight in, straight out.
    Vector3? ThroughCar(Vector3 at, Vector3 goal)
    {
        var floor = ShopFloors.At(at.Y);
        var (here, there) = (DogPlace.CarOf(at, floor), DogPlace.CarOf(goal, floor));
        if (here != null == (there != null)) return null;
        if (there != null)
        {
            var waits = Owner.Node.Position.Z < OwnerInZ || MathF.Abs(at.X - goal.X) > OverSill;
            return new(goal.X, at.Y, waits && at.Z < -0.8f ? BeforeCarZ : IntoCarZ);
        }
        var shaft = here!.Value;
        return new(shaft, at.Y, MathF.Abs(at.X - shaft) > LinedUpWithCar ? at.Z : BeforeCarZ);
    }

    // Its doors stay open for the dog that comes in or goes out behind its owner.
    void HoldLift(Vector3 at, Vector3 goal)
    {
        var floor = ShopFloors.At(at.Y);
        var inCar = DogPlace.CarOf(at, floor) != null;
        var steps = Owner.Doors.Riding ? !inCar && ShopFloors.At(Owner.Node.Position.Y) == floor : inCar;
        if (steps && !held.Alive && ShopLift.Nearest(floor, goal.X) is { } lift)
        {
            (held, heldFloor, heldFrom) = (lift, floor, Time.Now);
            dog.Run(lift.Open(floor));
        }
        else if (held.Alive && (!steps || Time.Now - heldFrom > LongestHold))
        {
            held.Close(heldFloor);
            held = null;
            if (!steps) return;
            Jumps = goal;                                                 // hops in as the doors close
        }
    }
}
