namespace Pennyway;

/// <summary>How the cat gets about: in small hops round the shop's furniture, and in leaps on and off it.</summary>
sealed class CatLegs(ShopCat cat)
{
    const float HopLength = 0.3f;                                         // metres
    const float HopSeconds = 0.17f;
    /// <summary>Metres from a place at which she is as good as there.</summary>
    public const float ThereWithin = 0.04f;
    const float LandsFromHome = 0.5f;                                     // metres from her place to where she lands
    const float HopOffHeight = 0.25f;                                     // metres over the counter, on the way down
    const float HopOverHeight = 0.4f;                                     // metres over it, from one end to the other
    const float WalksFrom = 0.4f;                                         // metres along it that she walks
    const float HopOnHeight = 0.45f;                                      // metres over it, on the way up
    const float MostTurn = 50;                                            // degrees from one hop to the next
    const float TurnSpeed = 450;                                          // degrees a second, on the spot
    const float ShortestHop = 0.15f;                                      // of a hop, while she still turns
    const float FromFurniture = 0.14f;                                    // metres from her way to furniture beside it
    const float FromHerWall = 0.5f;                                       // metres from her way to the wall where her box and post stand
    const float NoseAhead = 0.2f;                                         // metres before her middle
    const float LegClearance = 0.3f;                                      // metres from her middle to whose legs they are
    const float OnFloorBelow = 0.05f;                                     // metres over the floor: higher up nobody walks into her
    const float CounterLength = 1.8f;                                     // metres: so long
    const float ForeseesSeconds = 0.6f;                                   // seconds that she sees them coming
    const float LetPassSeconds = 0.12f;
    const float SitsAfter = 1.5f;                                         // seconds of letting others pass
    const float ChangesMindAfter = 30;                                    // seconds at home, with people below
    const float CrouchSeconds = 0.2f;                                     // seconds in a crouch before a leap
    const float LandSeconds = 0.1f;                                       // seconds in one after it
    const float LeapFromPeople = 0.4f;                                    // metres to people beside her leap
    const float PawsAhead = 0.35f;                                        // metres before her, where she stretches out to land

    readonly List<Vector3> route = [];

    Node Node => cat.Node;
    CatRig Rig => cat.Rig!;
    Checkout? Till => cat.Till;

    // Where she lands: past the counter's end, or where the next in line stands there, before the counter.
    Vector3 Down
    {
        get
        {
            if (Node.Parent is not { } counter) return cat.Home with { Y = 0 };
            var at = Vector3.Transform(cat.Home, counter.ToLocal);
            var pastEnd = Floor(new(at.X >= 0 ? LandsFromHome : -LandsFromHome, 0, 0));
            return SomebodyInWay(cat.Home, pastEnd) ? Floor(new(0, 0, at.Z >= 0 ? LandsFromHome : -LandsFromHome)) : pastEnd;

            Vector3 Floor(Vector3 aside) => Vector3.Transform(at + aside, counter.ToWorld) with { Y = 0 };
        }
    }

    bool OnFloor => HeightOverFloor(Node.Position) < OnFloorBelow;
    static float HeightOverFloor(Vector3 at) => at.Y - ShopFloors.Base(ShopFloors.At(at.Y));
    bool OnCounter(Vector3 at) => MathF.Abs(at.Y - cat.Home.Y) < OnFloorBelow && Crowd.Apart(at, cat.Home) < CounterLength;

    bool Standing => Rig.Pose is { Sink: <= 0.005f, Hips: > -12, Roll: > -1 and < 1 };

    public IEnumerator StandUp()
    {
        if (Standing) yield break;
        Rig.Asleep = false;
        Rig.Set(CatPose.Stand);
        yield return Wait.Seconds(0.28f);
    }

    public IEnumerator Turn(Vector3 direction)
    {
        direction.Y = 0;
        if (direction.LengthSquared() < 0.0001f) yield break;
        var facing = Maths.Look(direction, Vector3.UnitY);
        yield return Node.TurnTo(cat.ToParent(facing), MathF.Max(0.2f, Maths.Degrees(Node.Rotation, facing) / TurnSpeed));
    }

    public IEnumerator Trot(Vector3 to) => Trot(() => to);

    // Between nobody's legs: she goes round them, and sits down where they leave no way. `to`: asked again after each wait.
    IEnumerator Trot(Func<Vector3> to)
    {
        FindWay(to());
        if (route.Count == 1 && Crowd.Flat(route[0] - Node.Position).Length() <= ThereWithin) yield break;

        yield return StandUp();
        var waited = 0f;
        while (route.Count > 0)
        {
            var left = Crowd.Flat(route[0] - Node.Position);
            if (left.Length() < ThereWithin)
            {
                route.RemoveAt(0);
                continue;
            }
            if (PastLegs(left) is { } hop)
            {
                yield return HopTo(hop);
                waited = 0;
                continue;
            }
            if (waited < SitsAfter && waited + LetPassSeconds >= SitsAfter) Rig.Set(CatPose.Sit);
            waited += LetPassSeconds;
            yield return GiveWay();
            FindWay(to());                                                // who has stopped there is gone round
        }
        Rig.Walking = 0;
    }

    IEnumerator HopTo((Vector3 At, Quaternion Facing) place)
    {
        Rig.Walking = 0.9f;
        if (!Standing) Rig.Set(CatPose.Stand, snappy: true);
        if (Maths.Degrees(Node.Rotation, place.Facing) > 1) Node.TurnTo(cat.ToParent(place.Facing), 0.8f * HopSeconds);
        yield return Node.JumpTo(cat.ToParent(place.At), 0.05f, 1, HopSeconds).Ease(Ease.Linear);
    }

    // Where a hop that way leads her, and how she is turned then.
    (Vector3 At, Quaternion Facing) Hopped(Vector3 step)
    {
        var way = Maths.Look(step, Vector3.UnitY);
        var facing = Maths.Turn(Node.Rotation, way, MostTurn);            // round a corner, not on its point
        if (Maths.Degrees(facing, way) is > 1 and var off) step *= MathF.Max(ShortestHop, MathF.Cos(off * MathF.PI / 180));
        return (Node.Position + step, facing);
    }

    void FindWay(Vector3 to)
    {
        route.Clear();
        if (!FloorBlocks.Detour(Node, to, route)) FloorBlocks.Route(Node.Position, to, route);
        route.Add(to);
    }

    // Among legs -------------------------------------------------------------------------------------------------------------

    static readonly float[] turnsPast = [0, 30, -30, 60, -60];            // degrees beside her way
    static readonly float[] aside = [0, 45, -45, 90, -90, 135, -135, 180];

    // The next hop on her way, or a little beside it; none while legs are there.
    (Vector3, Quaternion)? PastLegs(Vector3 left)
    {
        var ahead = left.Length() <= HopLength ? left : Vector3.Normalize(left) * HopLength;
        foreach (var turn in turnsPast)
        {
            var place = Hopped(Vector3.Transform(ahead, Maths.Euler(0, turn, 0)));
            if (DistanceToLegs(place) > LegClearance && (turn == 0 || IsFree(place.At))) return place;
        }
        return null;
    }

    // For a moment she stays there, or hops aside for whoever comes right at her.
    IEnumerator GiveWay()
    {
        var (most, best) = (DistanceToLegs((Node.Position, Node.Rotation)), ((Vector3, Quaternion)?)null);
        if (most < LegClearance && OnFloor)
            foreach (var turn in aside)
            {
                var place = Hopped(Vector3.Transform(HopLength * Node.Forward, Maths.Euler(0, turn, 0)));
                if (DistanceToLegs(place) is var room && room > most && IsFree(place.At)) (most, best) = (room, place);
            }
        if (best is { } free) yield return HopTo(free);
        Rig.Walking = 0;
        if (best == null) yield return Wait.Seconds(LetPassSeconds);
    }

    bool IsFree(Vector3 at) =>
        at.X > ShopStyle.RoomLeft + FromHerWall && !FloorBlocks.Blocked(at, FromFurniture) && !FloorBlocks.ThroughWall(Node.Position, at);

    // Metres from her middle and her nose to the nearest legs.
    static float DistanceToLegs((Vector3 At, Quaternion Facing) she) =>
        MathF.Min(ToLegs(she.At), ToLegs(she.At + Vector3.Transform(NoseAhead * Vector3.UnitZ, she.Facing)));

    // Metres to whoever is nearest, there or about to be.
    static float ToLegs(Vector3 point)
    {
        var nearest = float.MaxValue;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } who || MathF.Abs(body.Node.Position.Y - point.Y) > Crowd.SameStorey) continue;
            var travel = who.Bearing.Travel;
            nearest = MathF.Min(nearest, Passes(body.Node.Position, travel));
            if (who is Shopper { Companion: { Alive: true } child }) nearest = MathF.Min(nearest, Passes(child.Position, travel));
        }
        return nearest;

        float Passes(Vector3 at, Vector3 travel)
        {
            var off = Crowd.Flat(point - at);
            if (travel.LengthSquared() > 0.01f)
                off -= travel * Math.Clamp(Vector3.Dot(off, travel) / travel.LengthSquared(), 0, ForeseesSeconds);
            return off.Length();
        }
    }

    /// <summary>Leaps to a place. `perch`: where the top is of what she leaps on; it may move while she waits, or be gone.
    /// `boxed`: into a box, where she lands with her legs under her.</summary>
    public IEnumerator Leap(Vector3 to, float height, float seconds, Func<Vector3?>? perch = null, bool boxed = false) =>
        Leap(() => to, height, seconds, perch, boxed);

    // `where`: asked again after each wait.
    IEnumerator Leap(Func<Vector3> where, float height, float seconds, Func<Vector3?>? perch = null, bool boxed = false)
    {
        Vector3 to;
        do
        {
            while (SomebodyInWay(Node.Position, to = where()))
            {
                if (cat.OutFor > ChangesMindAfter && Vector3.Distance(Node.Position, cat.Home) < ThereWithin) cat.ChangeMind();
                yield return GiveWay();
            }
            yield return StandUp();
            yield return Turn(to - Node.Position);
            Rig.Set(CatPose.Gather, snappy: true);
            yield return Wait.Seconds(CrouchSeconds);
        }
        while (SomebodyInWay(Node.Position, to));                         // came meanwhile
        if (perch != null)
        {
            if (perch() is not { Y: > 0 } now) yield break;
            to = now;
        }
        Rig.Squash(0.5f);
        Rig.Set(CatPose.LeapUp, snappy: true);
        var jump = Node.JumpTo(cat.ToParent(to), height, 1, seconds).Ease(Ease.Linear);
        yield return Wait.Seconds(seconds * 0.25f);
        Rig.Set(CatPose.LeapOver, snappy: true);
        yield return Wait.Seconds(seconds * 0.35f);
        Rig.Set(boxed ? CatPose.IntoBox : CatPose.LeapDown, snappy: true);
        yield return jump;
        if (boxed) yield break;
        Rig.Set(CatPose.Crouch, snappy: true);
        Rig.Squash(0.4f);
        yield return Wait.Seconds(LandSeconds);
        Rig.Set(CatPose.Stand);
    }

    /// <summary>Lets her fall to her feet, because what she lay on has gone from under her.</summary>
    public IEnumerator FallTo(Vector3 to)
    {
        Rig.Asleep = false;
        Rig.Set(CatPose.LeapDown, snappy: true);
        yield return Node.JumpTo(cat.ToParent(to), 0.05f, 1, 0.3f).Ease(Ease.Linear);
        Rig.Squash(0.4f);
        Rig.Set(CatPose.Stand);
    }

    // Whether somebody is in her way, or about to stop where she lands.
    bool SomebodyInWay(Vector3 from, Vector3 to)
    {
        if (Crowd.Taken(to, Node, LeapFromPeople, walkersOnly: true)) return true;
        var way = Crowd.Flat(to - from);
        if (way.LengthSquared() > 0.01f) to += PawsAhead * Vector3.Normalize(way);
        for (float share = 0; share <= 1; share += 0.25f) if (ToLegs(Vector3.Lerp(from, to, share)) < LeapFromPeople) return true;
        return false;
    }

    public IEnumerator LeaveCounter()
    {
        yield return Leap(() => Down, HopOffHeight, 0.4f);
        yield return RoundCounter(outward: true, Node.Position);
    }

    // Between the clerk's side and the shop she passes the counter's end.
    IEnumerator RoundCounter(bool outward, Vector3 down)
    {
        if (Gates(down) is not var (inner, outer)) yield break;
        yield return Trot(outward ? inner : outer);
        yield return Trot(outward ? outer : inner);
    }

    // Beside the counter's end on the clerk's side and on the shop's; none when she lands on the shop's side anyway.
    (Vector3 Clerk, Vector3 Shop)? Gates(Vector3 down)
    {
        const float fromCounter = 0.35f;
        if (!Till.Alive || Till.Node.Get<BoxCollider>() is not { } counter) return null;
        Vector3 at = Vector3.Transform(down, Till.Node.ToLocal), half = counter.Size / 2;
        float shopSide = Till.Counter.ShopperSpot.Alive && Till.Counter.ShopperSpot.LocalPosition.Z < counter.Center.Z ? -1 : 1;
        if (shopSide * (at.Z - counter.Center.Z) >= 0 || MathF.Abs(at.X - counter.Center.X) > half.X + 1) return null;

        float x = counter.Center.X + (half.X + fromCounter) * (at.X >= counter.Center.X ? 1 : -1), z = (half.Z + fromCounter) * shopSide;
        Vector3 Floor(float depth) => Vector3.Transform(new(x, 0, depth), Till.Node.ToWorld) with { Y = 0 };
        return (Floor(counter.Center.Z - z), Floor(counter.Center.Z + z));
    }

    /// <summary>Takes her to a place on the counter, on the floor, or on something low that stands there.</summary>
    public IEnumerator GoTo(Vector3 at)
    {
        if (OnCounter(at))
        {
            if (!OnCounter(Node.Position)) yield return GoUp();
            yield return Cross(at);
            yield break;
        }
        yield return GetDown();
        if (HeightOverFloor(at) < OnFloorBelow)
        {
            yield return Trot(at);
            yield break;
        }
        yield return Trot(PlaceBefore(at));
        yield return Leap(at, HopOffHeight, 0.4f);
    }

    // Along the counter. What lies on it between here and there she clears in one leap.
    IEnumerator Cross(Vector3 to)
    {
        if (Crowd.Apart(Node.Position, to) > WalksFrom)
        {
            yield return cat.ToBelt();
            yield return Leap(to, HopOverHeight, 0.5f);
        }
        yield return cat.Pace(to);
    }

    // Takes her down to the floor from wherever she sits.
    IEnumerator GetDown()
    {
        if (OnFloor) yield break;
        if (!OnCounter(Node.Position))
        {
            yield return Leap(PlaceBefore(Node.Position), HopOffHeight, 0.4f);
            yield break;
        }
        yield return cat.Pace(cat.Home);
        yield return LeaveCounter();
    }

    // The place on the floor before her seat, on the player's side of what stands there.
    static Vector3 PlaceBefore(Vector3 seat) =>
        FloorBlocks.PushOut(new(seat.X, ShopFloors.Base(ShopFloors.At(seat.Y)), seat.Z - LandsFromHome), FromFurniture);

    /// <summary>Takes her up to her place, where she sits.</summary>
    public IEnumerator GoHome()
    {
        yield return GoUp();
        yield return Node.TurnTo(cat.ToParent(cat.HomeTurn), 0.25f);
        cat.EndOutings();
    }

    // Takes her to where she can leap up to her place, and up.
    IEnumerator GoUp()
    {
        yield return GetDown();
        yield return RoundCounter(outward: false, Down);
        do
        {
            yield return Trot(() => Down);
            yield return GiveWay();
        }
        while (SomebodyInWay(Node.Position, cat.Home));
        yield return Leap(cat.Home, HopOnHeight, 0.45f);
    }
}
