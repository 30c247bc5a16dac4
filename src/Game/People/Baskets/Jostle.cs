namespace Pennyway;

/// <summary>Keeps what hangs from people's hands from going through anything: where it touches a leg, an arm, a child,
/// a shelf or what others carry, the hand gives way, and of two baskets each does by half.
/// After everybody has their pose, as only then all is known.</summary>
[Order(Late = FrameOrder.Late.HandLoads)]
sealed class Jostle(People people) : Component
{
    const int Rounds = 4;                                                 // who gives way may come to touch something else
    const int Levels = 3;                                                 // from a basket's foot to its rim
    const float ReturnSeconds = 0.08f;
    const float FastestAside = 1.8f;                                      // metres a second, beside the body

    // Metres
    const float MattersWithin = 0.9f;                                     // nobody farther away matters
    const float MostAside = 0.16f;                                        // that a hand gives way
    const float Air = 0.012f;                                             // between two things
    const float LegRadius = 0.055f;                                       // half of it
    const float PostRadius = 0.02f;                                       // half of it
    const float ForearmRadius = 0.03f;                                    // half of it

    const float LeastDivisor = 0.001f;                                    // nothing is divided by less

    // Half of it along and across, and how high it is, in metres
    static readonly Vector3 basketHalf = new(0.158f, 0.14f, 0.109f);      // of size 1
    static readonly Vector3 bagHalf = TillProps.BagSize with { X = TillProps.BagSize.X / 2, Z = TillProps.BagSize.Z / 2 };

    // Something in a hand. `At`: the middle of its foot, as the arm hangs; `Aside`: how far from there it gives way;
    // `From`: how far it did a moment ago.
    struct Hung
    {
        public Shopper Who;
        public Arm Arm;
        public HandLoad Load;
        public Vector3 At, Right, Ahead, Half, Aside, From;
        public int FirstPost, EndOfPosts;
    }

    // A leg, an arm or a small head, where it passes the basket.
    readonly record struct Post(Vector3 At, float Radius);

    Hung[] all = new Hung[16];
    Post[] posts = new Post[256];
    int hung, standing;
    (Vector3 Middle, float Half)? cat, dog;                               // their heads

    protected override void LateStep()
    {
        if (Time.Delta <= 0) return;
        (hung, standing) = (0, 0);
        cat = people.Shop?.Cat is { Alive: true, Rig: { Alive: true } rig } ? rig.Head : null;
        dog = people.Shop?.Dogs.Dog.IfAlive?.Face;
        foreach (var shopper in people.Shoppers)
        {
            if (!shopper.Alive || !shopper.FindRig()) continue;
            Add(shopper, shopper.Arms.Left, shopper.Hands.Left);
            Add(shopper, shopper.Arms.Right, shopper.Hands.Right);
        }
        for (var round = 0; round < Rounds; round++)
            for (var i = 0; i < hung; i++) ComeFree(i);
        for (var i = 0; i < hung; i++) GiveWay(all[i]);
    }

    // It starts from where it was beside the body a moment ago, so that an arm on its way elsewhere goes round what is between.
    void Add(Shopper who, Arm arm, HandLoad load)
    {
        var stays = MathF.Exp(-Time.Delta / ReturnSeconds);
        var thing = load.Thing is { Alive: true } held && held.Parent == who.Node ? held : null;
        if (thing == null || arm.Busy)
        {
            (load.GivesWay, load.Kept) = (load.GivesWay.LengthSquared() < 1e-6f ? default : load.GivesWay * stays, null);
            if (load.GivesWay == default) return;
            var moved = arm.Shift(load.GivesWay);
            thing?.Position += moved;
            return;
        }
        if (hung == all.Length) Array.Resize(ref all, 2 * hung);
        ref var one = ref all[hung++];
        one = new()
        {
            Who = who, Arm = arm, Load = load, At = thing.Position,
            Right = Vector3.Normalize(Crowd.Flat(thing.Right)), Ahead = Vector3.Normalize(Crowd.Flat(thing.Forward)),
            Half = (thing == who.Goods.Basket ? basketHalf : bagHalf) * thing.WorldScale.X + new Vector3(Air, 0, Air), FirstPost = standing,
        };
        if (load.Kept is { } kept) one.Aside = one.From = stays * Crowd.Flat(who.FromBody(kept) - one.At);
        FindPosts(one);
        one.EndOfPosts = standing;
    }

    void FindPosts(in Hung one)
    {
        if (one.Who.Meal.Seat is { Table.Alive: true } seat) FindChairs(seat.Table);
        if (cat is { } hers) FindHead(one, hers.Middle, hers.Half);
        if (dog is { } its) FindHead(one, its.Middle, its.Half);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } other || MathF.Abs(body.Node.Position.Y - one.Who.Node.Position.Y) > 0.4f) continue;
            if (other is Shopper { Companion: { Alive: true } child } && child.Get<Tagalong>()?.Head is { Middle: { } middle } small)
                FindHead(one, middle, small.Reach(one.At - middle));
            if (Crowd.Apart(body.Node.Position, one.At) > MattersWithin) continue;
            for (var level = 0; level < Levels; level++)
            {
                var high = one.At.Y + one.Half.Y * level / (Levels - 1);
                Pass(other, Bone.UpperLegL, Bone.LowerLegL, Bone.FootL, high, LegRadius);
                Pass(other, Bone.UpperLegR, Bone.LowerLegR, Bone.FootR, high, LegRadius);
                if (other == one.Who) continue;
                Pass(other, Bone.UpperArmL, Bone.LowerArmL, Bone.HandL, high, ForearmRadius);
                Pass(other, Bone.UpperArmR, Bone.LowerArmR, Bone.HandR, high, ForearmRadius);
            }
        }
    }

    void FindHead(in Hung one, Vector3 middle, float half)
    {
        var (low, high) = (one.At.Y, one.At.Y + one.Half.Y);
        if (middle.Y - half < high && middle.Y + half > low && Crowd.Apart(middle, one.At) < MattersWithin) Add(middle, half);
    }

    // The chairs at a café table: whoever comes to it passes behind them.
    void FindChairs(CafeTable table)
    {
        for (var i = 0; i < table.Places.Count; i++)
            foreach (var side in Geo.Sides)
                if (table.Places[i].BackPost(side) is { } post) Add(post, PostRadius);
    }

    // Where a limb passes that height.
    void Pass(Walker who, Bone upper, Bone lower, Bone end, float high, float radius)
    {
        if (who.BoneOf(upper) is not { } hip || who.BoneOf(lower) is not { } knee || who.BoneOf(end) is not { } foot) return;
        Vector3 top = hip.Position, middle = knee.Position, low = foot.Position;
        if (high > top.Y && high > middle.Y || high < low.Y && high < middle.Y) return;
        var (over, under) = high > middle.Y ? (top, middle) : (middle, low);
        Add(Vector3.Lerp(under, over, Math.Clamp((high - under.Y) / MathF.Max(over.Y - under.Y, LeastDivisor), 0, 1)), radius);
    }

    void Add(Vector3 at, float radius)
    {
        if (standing == posts.Length) Array.Resize(ref posts, 2 * standing);
        posts[standing++] = new(at, radius);
    }

    void ComeFree(int which)
    {
        ref var one = ref all[which];
        for (var i = 0; i < hung; i++) if (i != which) PushApart(ref one, ref all[i]);
        one.Aside += OffFurniture(one);
        for (var i = one.FirstPost; i < one.EndOfPosts; i++) one.Aside += Off(one, posts[i]);
        if (one.Aside.Length() is > MostAside and var far) one.Aside *= MostAside / far;
    }

    // Moves two things apart, along the shortest way.
    static void PushApart(ref Hung one, ref Hung other)
    {
        var off = other.At + other.Aside - one.At - one.Aside;
        if (MathF.Abs(off.X) > MattersWithin || MathF.Abs(off.Z) > MattersWithin || off.Y > one.Half.Y || -off.Y > other.Half.Y) return;
        var (least, way) = (float.MaxValue, Vector3.Zero);
        for (var i = 0; i < 4; i++)
        {
            var axis = i switch { 0 => one.Right, 1 => one.Ahead, 2 => other.Right, _ => other.Ahead };
            var along = Vector3.Dot(off, axis);
            var missing = HalfWidthAlong(one, axis) + HalfWidthAlong(other, axis) - MathF.Abs(along);
            if (missing <= 0) return;
            if (missing < least) (least, way) = (missing, along < 0 ? -axis : axis);
        }
        one.Aside -= way * (least / 2);
        other.Aside += way * (least / 2);
    }

    static float HalfWidthAlong(in Hung one, Vector3 axis) =>
        one.Half.X * MathF.Abs(Vector3.Dot(one.Right, axis)) + one.Half.Z * MathF.Abs(Vector3.Dot(one.Ahead, axis));

    // As if it were round, so that it slides past instead of being caught between a leg and a shelf.
    static Vector3 Off(in Hung one, in Post post)
    {
        var off = post.At - one.At - one.Aside;
        float x = Vector3.Dot(off, one.Right), z = Vector3.Dot(off, one.Ahead);
        float outX = MathF.Abs(x) - one.Half.X, outZ = MathF.Abs(z) - one.Half.Z;
        if (outX >= post.Radius || outZ >= post.Radius) return default;
        if (outX > 0 && outZ > 0 && outX * outX + outZ * outZ >= post.Radius * post.Radius) return default;
        var (toX, toZ) = (x / (one.Half.X * one.Half.X), z / (one.Half.Z * one.Half.Z));
        var farX = (post.Radius - outX) / MathF.Max(MathF.Abs(toX), LeastDivisor);
        var farZ = (post.Radius - outZ) / MathF.Max(MathF.Abs(toZ), LeastDivisor);
        return -MathF.Min(farX, farZ) * (toX * one.Right + toZ * one.Ahead);
    }

    static Vector3 OffFurniture(in Hung one)
    {
        var (low, high, middle) = (Vector3.Zero, Vector3.Zero, (one.At + one.Aside) with { Y = one.Who.Node.Position.Y });
        for (var i = 0; i < 4; i++)
        {
            var corner = middle + one.Right * (i % 2 == 0 ? one.Half.X : -one.Half.X) + one.Ahead * (i < 2 ? one.Half.Z : -one.Half.Z);
            var off = (one.Who.Doors.Confined ? ShopLift.InCar(corner) : ElbowRoom.PushOut(corner, 0)) - corner;
            (low, high) = (Vector3.Min(low, off), Vector3.Max(high, off));
        }
        return Crowd.Flat(low + high);
    }

    static void GiveWay(in Hung one)
    {
        var (who, load, step, most) = (one.Who, one.Load, one.Aside - one.From, FastestAside * Time.Delta);
        var aside = step.Length() > most ? one.From + Vector3.Normalize(step) * most : one.Aside;
        var moved = one.Arm.Shift(aside);
        moved += one.Arm.Shift(aside - moved);                            // an arm is no crane: the first time falls short
        load.Thing!.Position += moved;
        load.GivesWay = moved;
        load.Kept = Vector3.Transform(one.At + moved - who.FromBody(default), Quaternion.Conjugate(who.Node.Rotation));
    }
}
