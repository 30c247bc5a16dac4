namespace Pennyway;

/// <summary>Where an arm goes with its basket or bag: beside the body, or so far ahead, back or out
/// that it hangs clear of knees, neighbours, their baskets and furniture. `side`: 1 the right arm, -1 the left.</summary>
sealed class ElbowRoom(Shopper shopper, int side)
{
    const float LookEvery = 0.06f;                                        // seconds between two looks round
    const float SecondsAhead = 0.25f;                                     // seconds that it foresees
    const float SwingSeconds = 0.14f;                                     // seconds until the arm is there
    const float MattersWithin = 0.9f;                                     // metres: nobody farther away matters
    const float HalfArm = 0.135f;                                         // metres, of a grown-up's upper arm, and of the forearm

    // Half widths, in metres
    const float TrunkRadius = 0.23f;                                      // a neighbour with the legs of a step
    const float Head = 0.17f;                                             // a child's head
    const float KneeRadius = 0.07f;
    const float HemRadius = 0.2f;                                         // of the own skirt, round the body

    // A basket of size 1 is as good as two drums
    const float DrumRadius = 0.115f;                                      // metres, of each
    const float FromMiddle = 0.06f;                                       // metres from its middle
    const float CornersOut = 0.03f;                                       // metres that its corners stand out of them

    // How much worse than what gives way
    const float Hard = 4;                                                 // wood and small heads
    const float OwnLeg = 2;                                               // the own leg
    const float Neighbour = 2.5f;                                         // a neighbour
    const float Woven = 1.6f;                                             // their basket or bag

    // In metres that things overlap
    const float EffortCost = 0.03f;                                       // what a way costs
    const float ChangeCost = 0.015f;                                      // what a change of the way costs

    // What both halves of a left arm lean out of their way: right, up, ahead. The last one holds it before the body.
    static readonly Vector3[] ways =
    [
        default,
        new(0, 0, 0.35f),
        new(0, 0, -0.35f),
        new(-0.25f, 0, 0),
        new(-0.2f, 0, 0.55f),
        new(-0.2f, 0, -0.55f),
        new(-0.1f, 0, -0.85f),
        new(0.1f, 0.2f, -1.2f),
        new(0.05f, 0.35f, 0.95f),
    ];

    // As ways: in a lift, or in a door that is no wider than whoever goes through.
    static readonly Vector3 beforeBody = new(0.9f, 0.45f, 0.9f);

    /// <summary>What lies between a basket and the furniture, or a lift, beside somebody who goes that way.</summary>
    public static Vector3 Missing(Vector3 from, Vector3 heading)
    {
        const float stepAside = 0.3f;                                     // metres
        const float stepAhead = 0.25f;                                    // metres
        const float halfBody = 0.2f;                                      // metres
        var at = from + heading * stepAhead + new Vector3(-heading.Z, 0, heading.X) * stepAside;
        return Crowd.Flat(PushOut(at, halfBody) - at);
    }

    /// <summary>A place moved out of furniture and of a lift's posts.</summary>
    public static Vector3 PushOut(Vector3 at, float half) => ShopLift.BeforeDoors(FloorBlocks.PushOut(at, half), half);

    bool? skirt;
    int way;
    float nextLook, faced, lookedAt;                                      // seconds; degrees
    Vector3 lean, speed;

    /// <summary>The way in which the arm hangs now, so that its basket is clear of everything.</summary>
    public Vector3 Lean(Node basket, Vector3 upper, Vector3 forearm)
    {
        if (Time.Now >= nextLook)
        {
            nextLook = Time.Now + LookEvery;
            way = Freest(basket, upper, forearm, Turning());
        }
        var to = side < 0 && shopper.Doors.Confined ? beforeBody : ways[way];
        return lean = Bearing.Sprung(lean, Mirrored(to), ref speed, SwingSeconds, Time.Delta);
    }

    Vector3 Mirrored(Vector3 way) => way with { X = -side * way.X };

    // How far the body turns on until the arm is there.
    Quaternion Turning()
    {
        var (yaw, since) = (Maths.Yaw(shopper.Node.Forward), Time.Now - lookedAt);
        var turned = since < 3 * LookEvery ? MathF.IEEERemainder(yaw - faced, 360) * SwingSeconds / since : 0;
        (faced, lookedAt) = (yaw, Time.Now);
        return Maths.Euler(0, turned, 0);
    }

    int Freest(Node basket, Vector3 upper, Vector3 forearm, Quaternion turning)
    {
        var (size, turn) = (basket.WorldScale.X, shopper.Node.Rotation);
        var load = side < 0 ? shopper.Hands.Left : shopper.Hands.Right;
        var now = basket.Position - load.GivesWay - Vector3.Transform(Hand(lean), turn);
        var along = basket.Right * (FromMiddle * size);
        var (line, wide) = (Crowd.Flat(along), (DrumRadius + CornersOut) * size);
        var (body, goes) = (shopper.Node.Position + shopper.Bearing.ShownOffset, shopper.Bearing.Travel * SwingSeconds);
        var near = Near(size, turning);
        var narrow = !shopper.Doors.Confined && PushOut(shopper.Node.Position, MattersWithin) != shopper.Node.Position;
        var (best, least) = (way, float.MaxValue);
        for (var i = 0; i < ways.Length; i++)
        {
            var cost = EffortCost * ways[i].Length() + (i == way ? 0 : ChangeCost);
            if (cost >= least) continue;                                  // however free it is
            var at = now + Vector3.Transform(Hand(Mirrored(ways[i])), turn);
            foreach (ref readonly var post in near) cost += post.Worse * (Into(at + along, post) + Into(at - along, post));
            if (narrow)
            {
                at.Y = shopper.Node.Position.Y;
                var soon = body + goes + Vector3.Transform(at - body, turning);
                cost += Hard * MathF.Max(IntoFurniture(at, line, wide), IntoFurniture(soon, Vector3.Transform(line, turning), wide));
            }
            if (cost < least) (best, least) = (i, cost);
        }
        return best;

        Vector3 Hand(Vector3 leans) => HalfArm * (Vector3.Normalize(upper + leans) + Vector3.Normalize(forearm + leans));
    }

    // Whatever stands or hangs round the basket, as round posts.
    // `Comes`: the way that it makes meanwhile, seen from the shopper; `Radius`: with the basket's own drum; `Worse`: how much.
    readonly record struct Post(Vector3 At, Vector3 Comes, float Radius, float Worse);

    static readonly Post[] posts = new Post[64];

    ReadOnlySpan<Post> Near(float size, Quaternion turning)
    {
        var (here, count, drum) = (shopper.Node.Position, 0, DrumRadius * size);
        var back = Quaternion.Conjugate(turning);
        Child(shopper, default);
        skirt ??= Wardrobe.InSkirt(shopper.Node);
        if (skirt.Value) Add(here, default, HemRadius, OwnLeg);
        var (shin, sole) = side < 0 ? (Bone.LowerLegL, Bone.FootL) : (Bone.LowerLegR, Bone.FootR);
        if (shopper.BoneOf(shin) is { } knee && shopper.BoneOf(sole) is { } foot)
        {
            Add(knee.Position, default, KneeRadius, OwnLeg);
            Add(foot.Position, default, KneeRadius, OwnLeg);
        }
        foreach (ref readonly var body in Crowd.Bodies)
        {
            var other = body.Node;
            if (other == shopper.Node || !other.Alive) continue;
            var there = other.Position + (body.Walker?.Bearing.ShownOffset ?? default);
            var comes = ((body.Walker?.Bearing.Travel ?? default) - shopper.Bearing.Travel) * SecondsAhead;
            Child(body.Walker, comes);
            if (!Close(there)) continue;
            Add(there, comes, body.Walker is null ? body.Radius : TrunkRadius, Neighbour);
            if (body.Walker is not Shopper { Trolley.HasTrolley: false, Hands.Left.Thing: { Alive: true } theirs }) continue;
            if (theirs.Parent != other) continue;
            var wide = theirs.WorldScale.X;
            var half = theirs.Right * (FromMiddle * wide);
            var off = theirs.Position - here;
            comes += Vector3.Transform(off, back) - off;                  // while the body turns
            Add(theirs.Position + half, comes, DrumRadius * wide, Woven);
            Add(theirs.Position - half, comes, DrumRadius * wide, Woven);
        }
        return posts.AsSpan(0, count);

        void Add(Vector3 at, Vector3 comes, float radius, float worse)
        {
            if (count < posts.Length) posts[count++] = new(at, comes, radius + drum, worse);
        }

        void Child(Walker? grownUp, Vector3 comes)
        {
            if (grownUp is Shopper { Companion: { Alive: true } child } && Close(child.Position)) Add(child.Position, comes, Head, Hard);
        }

        bool Close(Vector3 there) => MathF.Abs(there.Y - here.Y) <= 0.5f && Crowd.Apart(there, here) <= MattersWithin;
    }

    static float Into(Vector3 at, in Post post)
    {
        var (off, square) = (Crowd.Flat(at - post.At), post.Comes.LengthSquared());
        if (square > 0) off -= post.Comes * Math.Clamp(Vector3.Dot(off, post.Comes) / square, 0, 1);
        return MathF.Max(0, post.Radius - off.Length());
    }

    static float IntoFurniture(Vector3 at, Vector3 along, float radius) =>
        (PushOut(at + along, radius) - at - along).Length() + (PushOut(at - along, radius) - at + along).Length();
}
