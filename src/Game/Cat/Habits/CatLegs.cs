namespace Pennyway;

/// How she gets about: in small hops round the shop's furniture, and in leaps on and off it.
sealed class CatLegs(MarketCat cat)
{
    const float Hop = 0.3f;                                               // metres
    const float HopSeconds = 0.17f;
    public const float Near = 0.04f;                                      // metres: as good as there
    const float FromHome = 0.5f;                                          // metres from her place to where she lands
    const float HopOff = 0.25f;                                           // metres over the counter, on the way down
    const float HopOn = 0.45f;                                            // metres over it, on the way up
    const float MostTurn = 50;                                            // degrees from one hop to the next
    const float TurnSpeed = 450;                                          // degrees a second, on the spot
    const float ShortestHop = 0.15f;                                      // of a hop, while she still turns
    const int MostHops = 80;
    const float Nose = 0.42f;                                             // metres before her middle, a hop further on
    const float LegRoom = 0.26f;                                          // metres to whoever is there
    const float LetsPass = 0.2f;                                          // seconds
    const int MostWaits = 8;                                              // on one way: then she slips through
    const float Gathers = 0.2f;                                           // seconds in a crouch before a leap
    const float Lands = 0.1f;                                             // seconds in one after it
    const float LeapRoom = 0.4f;                                          // metres to people beside her leap

    readonly List<Vector3> route = [];

    Node Node => cat.Node;
    CatRig Rig => cat.Rig!;
    Checkout? Till => cat.Till;

    /// Where she lands: past the counter's end, or where the next in line stands there, before the counter.
    Vector3 Down
    {
        get
        {
            if (Node.Parent is not { } counter) return cat.Home with { Y = 0 };
            var at = Vector3.Transform(cat.Home, counter.ToLocal);
            var pastEnd = Floor(new(at.X >= 0 ? FromHome : -FromHome, 0, 0));
            return SomebodyInWay(cat.Home, pastEnd) ? Floor(new(0, 0, at.Z >= 0 ? FromHome : -FromHome)) : pastEnd;

            Vector3 Floor(Vector3 aside) => Vector3.Transform(at + aside, counter.ToWorld) with { Y = 0 };
        }
    }

    bool Standing => Rig.Pose is { Drop: <= 0.005f, Hips: > -12, Roll: > -1 and < 1 };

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

    public IEnumerator Trot(Vector3 to)
    {
        FindWay(to);
        if (route.Count == 1 && Crowd.Flat(to - Node.Position).Length() <= Near) yield break;

        yield return StandUp();
        var (hops, waits) = (0, 0);
        while (route.Count > 0 && hops < MostHops)
        {
            var left = Crowd.Flat(route[0] - Node.Position);
            if (left.Length() < Near)
            {
                route.RemoveAt(0);
                continue;
            }
            if (waits < MostWaits && LegsAhead(left))
            {
                waits++;
                Rig.Walking = 0;
                yield return Wait.Seconds(LetsPass);
                FindWay(to);                                              // who has stopped there is gone round
                continue;
            }
            Rig.Walking = 0.9f;
            var step = left.Length() <= Hop ? left : Vector3.Normalize(left) * Hop;
            var way = Maths.Look(step, Vector3.UnitY);
            var facing = Maths.Turn(Node.Rotation, way, MostTurn);        // round a corner, not on its point
            if (Maths.Degrees(facing, way) is > 1 and var aside) step *= MathF.Max(ShortestHop, MathF.Cos(aside * MathF.PI / 180));
            if (Maths.Degrees(Node.Rotation, facing) > 1) Node.TurnTo(cat.ToParent(facing), 0.8f * HopSeconds);
            hops++;
            yield return Node.JumpTo(cat.ToParent(Node.Position + step), 0.05f, 1, HopSeconds).Ease(Ease.Linear);
        }
        Rig.Walking = 0;
    }

    void FindWay(Vector3 to)
    {
        route.Clear();
        if (!FloorBlocks.Detour(Node, to, route)) FloorBlocks.Route(Node.Position, to, route);
        route.Add(to);
    }

    /// Right before her nose. Who is among legs already had better get out.
    bool LegsAhead(Vector3 left) =>
        Crowd.Standing(Node.Position + Vector3.Normalize(left) * Nose, Node, LegRoom, walkersOnly: true)
        && !Crowd.Standing(Node.Position, Node, LegRoom, walkersOnly: true);

    /// `perch`: where the top is of what she leaps on; it may move while she waits, or be gone.
    /// `boxed`: into a carton, where she lands with her legs under her.
    public IEnumerator Leap(Vector3 to, float height, float seconds, Func<Vector3?>? perch = null, bool boxed = false)
    {
        while (SomebodyInWay(Node.Position, to)) yield return null;
        yield return StandUp();
        yield return Turn(to - Node.Position);
        Rig.Set(CatPose.Gather, snappy: true);
        yield return Wait.Seconds(Gathers);
        while (SomebodyInWay(Node.Position, to)) yield return null;       // came meanwhile
        if (perch != null)
        {
            if (perch() is not { Y: > 0 } now) yield break;
            to = now;
        }
        Rig.Squash(0.5f);
        Rig.Set(CatPose.Rise, snappy: true);
        var jump = Node.JumpTo(cat.ToParent(to), height, 1, seconds).Ease(Ease.Linear);
        yield return Wait.Seconds(seconds * 0.25f);
        Rig.Set(CatPose.Fly, snappy: true);
        yield return Wait.Seconds(seconds * 0.35f);
        Rig.Set(boxed ? CatPose.IntoBox : CatPose.Fall, snappy: true);
        yield return jump;
        if (boxed) yield break;
        Rig.Set(CatPose.Crouch, snappy: true);
        Rig.Squash(0.4f);
        yield return Wait.Seconds(Lands);
        Rig.Set(CatPose.Stand);
    }

    /// What she lay on has gone from under her.
    public IEnumerator Drop(Vector3 to)
    {
        Rig.Asleep = false;
        Rig.Set(CatPose.Fall, snappy: true);
        yield return Node.JumpTo(cat.ToParent(to), 0.05f, 1, 0.3f).Ease(Ease.Linear);
        Rig.Squash(0.4f);
        Rig.Set(CatPose.Stand);
    }

    /// Also who is only about to stop where she lands.
    bool SomebodyInWay(Vector3 from, Vector3 to)
    {
        if (Crowd.Taken(to, Node, LeapRoom, walkersOnly: true)) return true;
        for (float share = 0; share < 1; share += 0.25f)
            if (Crowd.Standing(Vector3.Lerp(from, to, share), Node, LeapRoom, walkersOnly: true)) return true;
        return false;
    }

    public IEnumerator LeaveCounter()
    {
        Vector3 down;
        while (SomebodyInWay(cat.Home, down = Down)) yield return null;
        yield return Leap(down, HopOff, 0.4f);
        yield return RoundCounter(true, down);
    }

    /// Between the clerk's side and the shop she passes the counter's end.
    IEnumerator RoundCounter(bool outward, Vector3 down)
    {
        if (Gates(down) is not var (inner, outer)) yield break;
        yield return Trot(outward ? inner : outer);
        yield return Trot(outward ? outer : inner);
    }

    /// Beside the counter's end on the clerk's side and on the shop's; none when she lands on the shop's side anyway.
    (Vector3 Clerk, Vector3 Shop)? Gates(Vector3 down)
    {
        const float clear = 0.35f;
        if (!Till.Alive || Till.Node.Get<BoxCollider>() is not { } counter) return null;
        Vector3 at = Vector3.Transform(down, Till.Node.ToLocal), half = counter.Size / 2;
        float shopSide = Till.Counter.ShopperSpot.Alive && Till.Counter.ShopperSpot.LocalPosition.Z < counter.Center.Z ? -1 : 1;
        if (shopSide * (at.Z - counter.Center.Z) >= 0 || MathF.Abs(at.X - counter.Center.X) > half.X + 1) return null;

        float x = counter.Center.X + (half.X + clear) * (at.X >= counter.Center.X ? 1 : -1), z = (half.Z + clear) * shopSide;
        Vector3 Floor(float depth) => Vector3.Transform(new(x, 0, depth), Till.Node.ToWorld) with { Y = 0 };
        return (Floor(counter.Center.Z - z), Floor(counter.Center.Z + z));
    }

    /// To where she can leap up to her place, up, and sit.
    public IEnumerator GoHome()
    {
        yield return RoundCounter(false, Down);
        do
        {
            yield return Trot(Down);
            yield return null;
        }
        while (SomebodyInWay(Node.Position, cat.Home));
        yield return Leap(cat.Home, HopOn, 0.45f);
        yield return Node.TurnTo(cat.ToParent(cat.HomeTurn), 0.25f);
        cat.Back();
    }
}
