namespace Pennyway;

/// Where the left arm goes with its basket: beside the body, or so far ahead, back or out that the basket hangs clear of knees, neighbours, their baskets and furniture.
sealed class ElbowRoom(Customer guest)
{
    const float Every = 0.06f, Ahead = 0.25f, Swings = 0.14f;               // seconds: between two looks round; that it foresees; until the arm is there
    const float Near = 0.9f;                                              // metres: nobody farther away matters
    const float Trunk = 0.23f, Small = 0.15f, Knee = 0.07f;               // metres: half of a neighbour with the legs of a step, of a child's head and of a knee
    const float Drum = 0.115f, Apart = 0.06f;                             // of a basket of size 1: it is as good as two drums, so far from its middle
    const float Corner = 0.03f, Hard = 4, Own = 2, Theirs = 2.5f;                        // metres that its corners stand out of them; how much worse wood and small heads are than what gives way, the own leg and a neighbour
    const float Effort = 0.03f, Habit = 0.015f;                           // what a way costs, and a change of it; in metres that things overlap
    const float Half = 0.135f;                                            // metres, of a grown-up's upper arm, and of the forearm

    /// What both halves of the arm lean out of their way: right, up, ahead. The last one holds it before the body.
    static readonly Vector3[] ways = [default, new(0, 0, 0.35f), new(0, 0, -0.35f), new(-0.25f, 0, 0), new(-0.2f, 0, 0.55f), new(-0.2f, 0, -0.55f), new(-0.1f, 0, -0.85f), new(0.1f, 0.2f, -1.2f), new(0.05f, 0.35f, 0.95f)];

    /// What lies between a basket and the furniture beside somebody who goes that way.
    public static Vector3 Missing(Vector3 from, Vector3 heading)
    {
        const float Aside = 0.3f, Soon = 0.25f, Half = 0.2f;              // metres
        var at = from + heading * Soon + new Vector3(-heading.Z, 0, heading.X) * Aside;
        return Crowd.Flat(FloorBlocks.Off(at, Half) - at);
    }

    int way;
    bool narrow;                                                          // furniture is in reach
    float nextLook;
    Vector3 lean, speed;

    public Vector3 Lean(Node basket, Vector3 upper, Vector3 forearm)
    {
        if (Time.Now >= nextLook)
        {
            nextLook = Time.Now + Every;
            way = Freest(basket, upper, forearm);
        }
        return lean = Bearing.Sprung(lean, ways[way], ref speed, Swings, Time.Delta);
    }

    int Freest(Node basket, Vector3 upper, Vector3 forearm)
    {
        narrow = FloorBlocks.Blocked(guest.Node.Position, Near);
        var (best, least) = (way, float.MaxValue);
        for (var i = 0; i < ways.Length; i++)
        {
            var cost = Effort * ways[i].Length() + (i == way ? 0 : Habit);
            if (cost >= least) continue;                                  // however free it is
            cost += Crush(basket, basket.Position + Vector3.Transform(Hand(ways[i]) - Hand(lean), guest.Node.Rotation));
            if (cost < least) (best, least) = (i, cost);
        }
        return best;

        Vector3 Hand(Vector3 leans) => Half * (Vector3.Normalize(upper + leans) + Vector3.Normalize(forearm + leans));
    }

    /// Metres that it and other things would overlap there, in all.
    float Crush(Node basket, Vector3 at)
    {
        var floor = at with { Y = guest.Node.Position.Y };
        var sum = Child(basket, at, guest, default) + (narrow ? Hard * IntoFurniture(basket, floor) : 0);
        if (guest.BoneOf(Bone.LowerLegL) is { } knee && guest.BoneOf(Bone.FootL) is { } foot) sum += Own * (Into(basket, at, knee.Position, Knee) + Into(basket, at, foot.Position, Knee));
        foreach (ref readonly var body in Crowd.Bodies)
        {
            var other = body.Node;
            if (other == guest.Node || !other.Alive || MathF.Abs(other.Position.Y - floor.Y) > 0.5f || Crowd.Flat(other.Position - floor).LengthSquared() > Near * Near) continue;
            var comes = ((body.Walker?.Bearing.Travel ?? default) - guest.Bearing.Travel) * Ahead;
            sum += Theirs * Into(basket, at, other.Position + comes, body.Walker is null ? body.Radius : Trunk) + Child(basket, at, body.Walker, comes);
            if (body.Walker is not Customer { Goods.Basket: { Alive: true } theirs, Trolley.CartUser: false } || theirs.Parent != other) continue;
            var along = theirs.Right * (Apart * theirs.WorldScale.X);
            sum += Into(basket, at, theirs.Position + comes + along, Drum * theirs.WorldScale.X) + Into(basket, at, theirs.Position + comes - along, Drum * theirs.WorldScale.X);
        }
        return sum;
    }

    static float IntoFurniture(Node basket, Vector3 at)
    {
        var (along, radius) = (Crowd.Flat(basket.Right) * (Apart * basket.WorldScale.X), (Drum + Corner) * basket.WorldScale.X);
        return (FloorBlocks.Off(at + along, radius) - at - along).Length() + (FloorBlocks.Off(at - along, radius) - at + along).Length();
    }

    static float Child(Node basket, Vector3 at, Walker? grownUp, Vector3 comes) =>
        grownUp is Customer { Companion: { Alive: true } child } ? Hard * Into(basket, at, child.Position + comes, Small) : 0;

    static float Into(Node basket, Vector3 at, Vector3 thing, float radius)
    {
        var along = basket.Right * (Apart * basket.WorldScale.X);
        radius += Drum * basket.WorldScale.X;
        return MathF.Max(0, radius - Crowd.Flat(at + along - thing).Length()) + MathF.Max(0, radius - Crowd.Flat(at - along - thing).Length());
    }
}
