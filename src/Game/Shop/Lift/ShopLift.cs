namespace Pennyway;

/// <summary>A lift between the storeys. Its parts stand in one holder a storey, so that every storey's shaft can move with its room;
/// riders are counted at each door.</summary>
public sealed partial class ShopLift : Component
{
    const float BuiltX = 11.25f;                                          // the shaft's x in a holder's own coordinates
    const float DoorStepZ = -1;
    const float WayOutZ = -1.5f;                                          // z: so far riders go straight on
    const float WayHalfWidth = 0.5f;                                      // metres that riders need to either side of that way
    const float InsideZ = -0.14f;
    const float PostAside = 0.01f;                                        // metres off the middle, between the posts: full hair just fits
    const float MadeRoom = 0.13f;                                         // metres off the middle, inside: with a child or a dog along
    const float ChildX = 0.22f;                                           // metres off the middle: the child, on the other side
    const float ChildZ = -0.28f;                                          // z of the child inside: nearer to the door
    const float DoorHalf = 0.6f;                                          // metres, with its posts
    const float CarHalf = 0.415f;                                         // metres
    const float PostsZ = -0.8f;                                           // a head before them still touches them
    const float HalfHead = 0.2f;                                          // metres, with a hat
    const float BehindPostsZ = -0.3f;                                     // a head behind them touches them already
    const float SillZ = -0.5f;
    const float FunnelSlope = 1.5f;                                       // metres to a side for each metre away: so wide opens the way
    public const float OpenTime = 0.38f;                                  // seconds
    const float FollowTime = 0.1f;                                        // seconds
    const float RideSeconds = 0.7f;                                       // seconds that its doors stay shut behind a rider

    static readonly List<ShopLift> all = [];

    /// <summary>The nodes that hold the lift's parts, one a storey, the ground floor first.</summary>
    public List<Node> Holders { get; init; } = [];
    int[] riders = [];
    readonly List<DoorTurns> turns = [];                                  // at each door

    /// <summary>All lifts. A list, because many look through it in each frame.</summary>
    public static List<ShopLift> All => all;

    public int Floors => Holders.Count;
    public float AtOn(int floor) => Holders.Count == 0 ? BuiltX : Holders[Math.Clamp(floor, 0, Holders.Count - 1)].Position.X + BuiltX;
    /// <summary>How far a place is from the lift's middle to either side, in metres;
    /// without end on a storey where it doesn't stop.</summary>
    public float AwayFrom(int floor, float x) => this.Alive && floor < Floors ? MathF.Abs(AtOn(floor) - x) : float.PositiveInfinity;

    public Vector3 DoorStep(int floor) => new(AtOn(floor), ShopFloors.Base(floor), DoorStepZ);
    public Vector3 Inside(int floor) => new(AtOn(floor), ShopFloors.Base(floor), InsideZ);

    /// <summary>Where one stands in the car: in its middle, or `accompanied` beside a child or a dog.</summary>
    public Vector3 PlaceInside(int floor, bool accompanied) => Inside(floor) + new Vector3(accompanied ? MadeRoom : 0, 0, 0);

    /// <summary>A place moved between the lift's posts: nobody walks through them, however many want to pass.</summary>
    public Vector3 BetweenPosts(int floor, Vector3 at) => BetweenPosts(floor, at, BehindPostsZ);

    // `inside`: z of the place in the car from where on they go straight ahead.
    Vector3 BetweenPosts(int floor, Vector3 at, float inside)
    {
        var aside = PostAside + FunnelSlope * MathF.Max(0, MathF.Max(PostsZ - at.Z, at.Z - inside));
        return at with { X = Math.Clamp(at.X, AtOn(floor) - aside, AtOn(floor) + aside) };
    }

    /// <summary>A place moved before the doors and their posts: whoever doesn't ride passes there,
    /// also on the way to what stands beside them. What is slimmer than a head may pass nearer.</summary>
    public static Vector3 BeforeDoors(Vector3 at, float halfWidth = HalfHead)
    {
        var slimmer = HalfHead - halfWidth;
        if (at.Z < PostsZ + slimmer || at.Z > 0) return at;
        var floor = ShopFloors.At(at.Y);
        foreach (var lift in all)
            at.Z = MathF.Min(at.Z, PostsZ + slimmer + MathF.Max(0, lift.AwayFrom(floor, at.X) - DoorHalf + slimmer) / FunnelSlope);
        return at;
    }

    /// <summary>Whether whoever stands there is in the way of all who get in or out.</summary>
    public static bool Blocked(Vector3 at)
    {
        if (at.Z is < WayOutZ or > 0) return false;
        var floor = ShopFloors.At(at.Y);
        foreach (var lift in all) if (lift.AwayFrom(floor, at.X) < WayHalfWidth) return true;
        return false;
    }

    /// <summary>The next step of a child or a dog that leaves a car: between the posts too, straight after its grown-up.</summary>
    public static Vector3 OutOfCar(Vector3 at, Vector3 next)
    {
        var floor = ShopFloors.At(at.Y);
        foreach (var lift in all)
            if (at.Z > PostsZ && lift.AwayFrom(floor, at.X) < CarHalf) return lift.BetweenPosts(floor, next, SillZ);       // a small head
        return next;
    }

    /// <summary>A place kept between the car's side walls, for what a rider carries.</summary>
    public static Vector3 InCar(Vector3 at)
    {
        if (at.Z < SillZ) return at;
        var floor = ShopFloors.At(at.Y);
        foreach (var lift in all)
            if (lift.AwayFrom(floor, at.X) < DoorHalf)
                at.X = Math.Clamp(at.X, lift.AtOn(floor) - CarHalf, lift.AtOn(floor) + CarHalf);
        return at;
    }

    /// <summary>Whether a sign so wide would be cut by the posts of a lift's door.</summary>
    public static bool Cuts(Vector3 sign, float half)
    {
        if (sign.Z < PostsZ) return false;
        var floor = ShopFloors.At(sign.Y);
        foreach (var lift in all)
            if (lift.AwayFrom(floor, sign.X) < DoorHalf + half) return true;
        return false;
    }

    public static ShopLift? Nearest(int floor, float x)
    {
        var (nearest, least) = (default(ShopLift), float.PositiveInfinity);
        foreach (var lift in all)
            if (lift.AwayFrom(floor, x) is var aside && aside < least) (nearest, least) = (lift, aside);
        return nearest;
    }

    public static bool CanRide(int from, int to)
    {
        foreach (var lift in all) if (lift.Alive && from < lift.Floors && to < lift.Floors) return true;
        return false;
    }

    /// <summary>Where a child stands whose grown-up is in a car,
    /// with as much room before itself as it needs; elsewhere the spot it wanted.</summary>
    public static Vector3 BesideRider(Vector3 grownUp, Vector3 spot, float roomBefore = 0)
    {
        var floor = ShopFloors.At(grownUp.Y);
        foreach (var lift in all)
        {
            if (!lift.Alive || grownUp.Z is < -0.6f or > 0) continue;
            var aside = grownUp.X - lift.AtOn(floor);
            if (MathF.Abs(aside) <= CarHalf) return new(lift.AtOn(floor) + (aside > 0 ? -ChildX : ChildX), grownUp.Y, ChildZ + roomBefore);
        }
        return spot;
    }

    /// <summary>Counts one more rider at the door and ends once it is open.</summary>
    public IEnumerator Open(int floor)
    {
        if (floor >= Floors) yield break;
        if (riders.Length < Floors) Array.Resize(ref riders, Floors);
        if (riders[floor]++ > 0)
        {
            yield return Wait.Seconds(FollowTime);
            yield break;
        }
        Slide(floor, open: true);
        yield return Wait.Seconds(OpenTime);
    }

    /// <summary>Counts one rider less at the door; the last one shuts it.</summary>
    public void Close(int floor)
    {
        if (floor >= riders.Length || riders[floor] == 0) return;
        if (--riders[floor] == 0) Slide(floor, open: false);
    }

    /// <summary>Takes the turn to board or to leave, one after the other. False while it is somebody else's.</summary>
    public bool TakeTurn(int floor, Node who)
    {
        if (floor >= Floors) return true;
        while (turns.Count < Floors) turns.Add(new());
        return turns[floor].TakeTurn(who, open: floor < riders.Length && riders[floor] > 0);
    }

    /// <summary>Lets somebody set off behind shut doors: the car comes back a moment later.</summary>
    public void SetOff(int floor)
    {
        if (floor < turns.Count) turns[floor].KeepShut(RideSeconds);
    }

    public static void EndTurns(Node who)
    {
        foreach (var lift in all)
            foreach (var door in lift.turns) door.End(who);
    }

    public void Ding(int floor) => Chime(floor);

    protected override void OnCreated() => all.Add(this);
    protected override void OnDestroyed() => all.Remove(this);
}
