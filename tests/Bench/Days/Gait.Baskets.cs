// What a carried basket runs through: legs, arms, other baskets, children's heads and furniture.
partial class Gait
{
    /// <summary>
    /// Limbs, heads and other baskets must go deeper than this to be told. InFurniture passes it on
    /// as a negative margin instead, and a chair's post counts from any depth above 0.
    /// </summary>
    const float LeastDepth = 0.025f;                                      // metres: less counts for nothing
    const float LegRadius = 0.055f;                                       // metres
    const float ArmRadius = 0.03f;                                        // metres
    const float HeadRadius = 0.13f;                                       // metres, of a child
    const float NearDistance = 1.2f;                                      // metres from body to body

    // Metres of a body that is a metre high
    const float BellyFrom = 0.42f;
    const float BellyTo = 0.92f;
    static readonly Vector2 belly = new(0.165f, 0.12f);                   // half as wide, half as deep

    static readonly Vector3 middle = new(0, 0.08f, 0);                    // of a basket of size 1
    static readonly Vector3 half = new(0.158f, 0.05f, 0.109f);            // of its size

    static readonly (Bone From, Bone To)[] legs =
    [
        (Bone.UpperLegL, Bone.LowerLegL), (Bone.LowerLegL, Bone.FootL), (Bone.UpperLegR, Bone.LowerLegR), (Bone.LowerLegR, Bone.FootR),
    ];

    static readonly (Bone From, Bone To)[] arms =
    [
        (Bone.UpperArmL, Bone.LowerArmL), (Bone.LowerArmL, Bone.HandL), (Bone.UpperArmR, Bone.LowerArmR), (Bone.LowerArmR, Bone.HandR),
    ];

    // Corners and the middles between them.
    static readonly (int X, int Z)[] rim = [(-1, -1), (0, -1), (1, -1), (1, 0), (1, 1), (0, 1), (-1, 1), (-1, 0)];

    /// <summary>
    /// Null unless the basket is the very thing in the left hand and scaled above 0.5, so callers
    /// skip shoppers whose basket is elsewhere or still tiny.
    /// </summary>
    internal static Node? BasketOf(Shopper shopper) =>
        shopper.Goods.Basket is { Alive: true, Scale.X: > 0.5f } basket && shopper.Hands.Left.Thing == basket ? basket : null;

    void Carry(Shopper who, Node basket)
    {
        baskets++;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } other) continue;
            // The shopper passes this too, at distance 0, which is how the own legs get tested.
            if (Vector3.Distance(other.Node.Position, who.Node.Position) > NearDistance) continue;
            if (InLimbs(basket, other.BoneOf, legs, LegRadius) is > LeastDepth and var deep)
                Tell(other == who ? "basket through the own leg" : "basket through a leg", who, deep);
            // The own arms are left out, since one of them holds the basket and is bound to be
            // close to it.
            if (other != who && InLimbs(basket, other.BoneOf, arms, ArmRadius) is > LeastDepth and var held)
                Tell("basket through an arm", who, held);
            if (other != who && other is Shopper shopper && BasketOf(shopper) is { } second
                && InBasket(basket, second) is > LeastDepth and var far)
                Tell("basket through a basket", who, far);
        }
        if (who.People.Shop?.Cat is { Rig: { Alive: true, Head: var (face, round) } }
            && Inside(basket, face, round) is > LeastDepth and var touched)
            Tell("basket through the cat's head", who, touched);
        if (who.Meal.Seat is { Table.Alive: true } seat && InChair(basket, seat.Table) is > 0 and var into)
            Tell("basket through a chair's back", who, into);
        foreach (var (child, parent) in small)
        {
            // Without an animator or a head bone the child is skipped altogether, its arms
            // included.
            if (child.Get<Animator>() is not { } body || body.Find(Bone.Head) is not { } head) continue;
            var whose = parent == who ? "the own" : "a";
            // The ball rests on the head bone: its centre lies one radius higher, so it reaches
            // from the bone to 0.26 m above it.
            if (Inside(basket, head.Position + new Vector3(0, HeadRadius, 0), HeadRadius) is > LeastDepth and var deep)
                Tell($"basket through {whose} child's head", who, deep);
            if (InLimbs(basket, body.Find, arms, ArmRadius) is > LeastDepth and var held) Tell($"basket through {whose} child's arm", who, held);
        }
        if (InFurniture(basket, who.Node.Position.Y) is > 0 and var much) Tell("basket through furniture", who, much);
    }

    // What the hand takes goes round the body, not through it.
    void Pack(Shopper who)
    {
        foreach (var (product, item) in who.Carried)
        {
            // Skips only what hangs on another node and is not moving either; a good still in its
            // tween is tested on its way.
            if (product == null || item is not { Alive: true } || item.Parent != who.Node && !item.Tweening()) continue;
            // Center is divided by Scale because ToWorld applies the item's scale again. The
            // shopper's own space then makes the belly's measures fit a body of any size.
            var at = Vector3.Transform(Vector3.Transform(product.Center / product.Scale, item.ToWorld), who.Node.ToLocal);
            if (at.Y is < BellyFrom or > BellyTo) continue;
            // 1 is the surface of the ellipse, 0 its axis. At x 0.0825 and z 0 this gives 0.5,
            // told as 0.5 * 0.12 = 0.06; the shorter half axis serves for all directions.
            var far = new Vector2(at.X / belly.X, at.Z / belly.Y).Length();
            if (far < 1) Tell("good through the own belly", who, (1 - far) * belly.Y);
        }
    }

    static float InLimbs(Node basket, Func<Bone, Node?> bone, (Bone From, Bone To)[] limbs, float radius)
    {
        const int steps = 4;                                              // down each bone
        float deepest = 0;
        foreach (var (from, to) in limbs)
        {
            if (bone(from) is not { } joint || bone(to) is not { } next) continue;
            // Five balls a bone, both joints included, stand in for the limb; the deepest of them
            // counts.
            for (var i = 0; i <= steps; i++)
                deepest = MathF.Max(deepest, Inside(basket, Vector3.Lerp(joint.Position, next.Position, i / (float)steps), radius));
        }
        return deepest;
    }

    static float InChair(Node basket, CafeTable table)
    {
        // Each post is tested at the height of the basket's middle, so only its place on the floor
        // plan decides. Max needs at least one post: a table without places would throw.
        var high = basket.Position.Y + middle.Y * basket.WorldScale.Y;
        var posts = table.Places.SelectMany(static place => Geo.Sides.Select(place.BackPost));
        return posts.Max(post => post is { } at ? Inside(basket, at with { Y = high }, 0) : 0);
    }

    /// <summary>
    /// Only the rim of the other basket is tested, so swapping the two can change the result.
    /// </summary>
    static float InBasket(Node basket, Node other) => Rim(other).Max(at => Inside(basket, at, 0));

    static float InFurniture(Node basket, float floor)
    {
        foreach (var at in Rim(basket))
        {
            var free = FloorBlocks.PushOut(at with { Y = floor }, -LeastDepth);
            // Flat drops the height, leaving the sideways push as the depth. The first rim point
            // that is pushed decides, not the deepest.
            if (Crowd.Flat(free - at).Length() is > 0 and var deep) return deep;
        }
        return 0;
    }

    static IEnumerable<Vector3> Rim(Node basket) =>
        rim.Select(at => Vector3.Transform(middle + new Vector3(at.X * half.X, 0, at.Z * half.Z), basket.ToWorld));

    /// <summary>How many metres a ball reaches into a basket.</summary>
    internal static float Inside(Node basket, Vector3 at, float radius)
    {
        // Per axis, how far the point lies beyond the box's face, negative within. The largest
        // decides: at scale 1, a leg's ball 0.178 to the side of the middle gives 0.02, hence a
        // depth of 0.055 - 0.02 = 0.035.
        var off = Vector3.Abs(Vector3.Transform(at, basket.ToLocal) - middle) - half;
        // The scale of x turns all axes back into metres, so the basket must be scaled evenly.
        // With radius 0 only points inside the box give more than 0.
        return MathF.Max(0, radius - MathF.Max(off.X, MathF.Max(off.Y, off.Z)) * basket.WorldScale.X);
    }
}
