namespace Pennyway;

/// <summary>The way past other people: looks a moment ahead and takes the heading and the pace that cost least.</summary>
static class WayThrough
{
    /// <summary>Metres from the middle of one body to the next: never less.</summary>
    public const float Touching = 0.42f;
    /// <summary>Metres from the middle of one body to the next, where there is room.</summary>
    public const float EasyRoom = 0.54f;
    const float SecondsAhead = 1.7f;                                      // seconds that a walker looks ahead
    /// <summary>Metres from which on others are minded.</summary>
    public const float SeesWithin = 2.4f;
    const float FromChild = 0.32f;                                        // metres from somebody's child
    /// <summary>A length so small that it doesn't count, in metres.</summary>
    public const float Slack = 0.001f;
    const int MostPeople = 12;                                            // people looked at

    // What a way costs, beside the progress that is lost
    const float DangerCost = 3;                                           // running into somebody
    const float WaitCost = 1.05f;                                         // standing still
    const float ImpatienceCost = 0.9f;                                    // more for each second of waiting: in the end somebody steps back
    const float TurnCost = 0.22f;                                         // for each radian
    const float WaverCost = 0.2f;                                         // another mind than a moment ago
    const float TurnBackCost = 0.3f;                                      // the way at one's back
    const float BasketSide = 0.06f;                                       // people pass with the free hand between them
    const float BeforeOthersCost = 0.3f;                                  // rather behind others than between them and the player
    const float TightCost = 4;                                            // for each metre that is missing for what is carried

    static readonly Vector3 behindThem = new(0, 0, 0.35f);                // who stands at a unit is passed on the other side

    static readonly float[] turns = [0, 0.35f, -0.35f, 0.75f, -0.75f, 1.2f, -1.2f, 1.75f, -1.75f, 2.5f, -2.5f];      // radians
    static readonly float[] paces = [1, 0.55f];

    readonly record struct Other(Vector2 Off, Vector2 Speed, float Reach, bool First);

    /// <summary>Chooses a heading and a pace. `before`: the heading taken a moment ago. `squeezes`:
    /// there is no more room than that. `waited`: seconds without getting on. A pace of 0 waits.</summary>
    public static (Vector3 Along, float Pace) Choose(
        Walker who, Vector3 heading, float distance, float speed, Vector3 before, bool squeezes, float waited)
    {
        Span<Other> others = stackalloc Other[MostPeople];
        var count = Look(who, heading * distance, squeezes ? Touching : EasyRoom, others);
        if (count == 0) return (heading, 1);
        others = others[..count];

        var here = who.Node.Position;
        var mine = new Vector2(who.Bearing.Travel.X, who.Bearing.Travel.Z);
        var inside = FloorBlocks.Blocked(here, Walker.Shoulder);
        var leaves = FloorBlocks.ThroughWall(here, here + heading * distance);
        var waiting = WaitCost + ImpatienceCost * waited + (OnSomething(who.Node) ? DangerCost : 0);
        var (along, pace, least) = (heading, 0f, waiting + DangerCost * Risk(others, default, mine, distance));
        foreach (var turn in turns)
        {
            var (sin, cos) = MathF.SinCos(turn);
            var way = new Vector3(heading.X * cos + heading.Z * sin, 0, heading.Z * cos - heading.X * sin);
            var cost = TurnCost * MathF.Abs(turn)
                + WaverCost * (1 - Vector3.Dot(way, before))
                + (turn > 0 ? BasketSide : 0)
                + BeforeOthersCost * MathF.Max(heading.Z - way.Z, 0);
            cost += TightCost * who.Berth(way).Length() + TurnBackCost * (1 - Vector3.Dot(way, who.Node.Forward));
            if (cost + 1 - cos >= least) continue;
            if (turn != 0 && (!inside && Narrows(here, way) || !leaves && FloorBlocks.ThroughWall(here, here + way * EasyRoom))) continue;
            foreach (var share in paces)
            {
                var sum = cost + 1 - share * cos;
                if (sum < least) sum += DangerCost * Risk(others, new Vector2(way.X, way.Z) * (share * speed), mine, distance);
                if (sum < least) (along, pace, least) = (way, share, sum);
            }
        }
        return (along, pace);
    }

    /// <summary>Whether somebody stands in a puddle or on what has fallen down, where nobody stops.</summary>
    public static bool OnSomething(Node who)
    {
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not null || !body.Node.Alive || body.With == who) continue;
            var off = body.Node.Position - who.Position;
            if (MathF.Abs(off.Y) < 0.4f && Crowd.Flat(off).Length() < body.Radius + Walker.Shoulder) return true;
        }
        return false;
    }

    static bool Narrows(Vector3 here, Vector3 way) =>
        FloorBlocks.Blocked(here + way * EasyRoom, Walker.Shoulder) || FloorBlocks.Blocked(here + way * (2 * EasyRoom), Walker.Shoulder);

    static int Look(Walker who, Vector3 toTarget, float room, Span<Other> others)
    {
        var (count, later) = (0, false);
        var here = who.Node.Position;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Node == who.Node)
            {
                later = true;
                continue;
            }
            if (count == MostPeople || !body.Node.Alive || body.With == who.Node) continue;
            var off = body.Node.Position - here;
            if (MathF.Abs(off.Y) > 0.4f) continue;
            var walker = body.Walker.IfAlive;
            var travel = (walker ?? body.With?.Get<Walker>())?.Bearing.Travel ?? default;
            if (walker is Shopper { Companion: { Alive: true } child } && Seen(child.Position - here))    // also one that plays far off
            {
                var small = Crowd.Flat(child.Position - here);
                var childsRoom = UpTo(who.TakesMore + (room < EasyRoom ? FromChild / 2 : FromChild), 0.05f, small, toTarget);
                others[count++] = new(new(small.X, small.Z), new(travel.X, travel.Z), childsRoom, later);
            }
            if (count == MostPeople || !Seen(off)) continue;
            off.Y = 0;
            if (walker is not null) off = Nearer(off, off + walker.Bulk - who.Bulk);
            var reach = UpTo(Reach(body, room), Touching, off, toTarget);
            others[count++] = new(new(off.X, off.Z), new(travel.X, travel.Z), reach, later);
            if (count == MostPeople || travel.LengthSquared() > 0.01f) continue;
            var behind = body.Node.Position + behindThem;
            if (!KeepsOut(here, body.Node.Position) && ShopLift.BeforeDoors(behind) == behind) continue;
            off += behindThem;
            others[count++] = new(new(off.X, off.Z), default, UpTo(reach, 0.1f, off, toTarget), later);
        }
        return count;
    }

    static bool Seen(Vector3 off) => MathF.Abs(off.X) <= SeesWithin && MathF.Abs(off.Z) <= SeesWithin;

    static Vector3 Nearer(Vector3 one, Vector3 other) => other.LengthSquared() < one.LengthSquared() ? other : one;

    static float Reach(in Crowd.Body body, float room)
    {
        if (body.Walker.Alive) return room + body.Radius - Walker.Radius;
        return room < EasyRoom ? body.Radius : body.Radius + Walker.Radius; // in a narrow place one passes close by what lies there
    }

    // Metres to keep from somebody: less for a person whose own place is right beside them.
    static float UpTo(float reach, float least, Vector3 off, Vector3 toTarget) =>
        MathF.Min(reach, MathF.Max(least, Crowd.Apart(off, toTarget) - 0.02f));
    // The risk of running into others: 0, nobody is met; 1, they touch.
    static float Risk(ReadOnlySpan<Other> others, Vector2 velocity, Vector2 mine, float distance)
    {
        var most = 0f;
        var arrives = velocity == default ? SecondsAhead : MathF.Min(SecondsAhead, distance / velocity.Length());
        foreach (ref readonly var other in others)
        {
            // Two who walk share the way: one of them goes on nearly as before, the other makes room.
            var walks = other.Speed.LengthSquared() > 0.01f;
            var meets = (walks && other.First ? 2 * velocity - mine : velocity) - other.Speed;
            var at = Meets(other.Off, meets, other.Reach);
            if (at < arrives) most = MathF.Max(most, 1 - at / SecondsAhead);
        }
        return most * most;
    }

    // Seconds until somebody so far off is within reach.
    static float Meets(Vector2 off, Vector2 speed, float reach)
    {
        var closing = Vector2.Dot(off, speed);
        if (closing <= 0) return float.MaxValue;
        var gap = off.LengthSquared() - reach * reach;
        if (gap <= 0) return SecondsAhead * (1 - closing / (off.Length() * speed.Length())); // side by side: along each other, not into
        var square = speed.LengthSquared();
        var root = closing * closing - square * gap;
        return root <= 0 ? float.MaxValue : (closing - MathF.Sqrt(root)) / square;
    }

    /// <summary>Whether two in the way ahead stand too close for anybody between them, as in a line at a till.</summary>
    public static bool Closed(Walker who, Vector3 toTarget)
    {
        Span<Other> others = stackalloc Other[MostPeople];
        others = others[..Look(who, toTarget, EasyRoom, others)];
        var way = new Vector2(toTarget.X, toTarget.Z);
        for (var i = 0; i < others.Length; i++)
        {
            if (others[i].Speed != default) continue;
            for (var k = 0; k < i; k++)
            {
                Vector2 one = others[i].Off, fromOther = others[k].Off, between = fromOther - one;
                if (others[k].Speed != default || between.LengthSquared() is < 0.01f or > 4 * Touching * Touching) continue;
                if (Side(way, one) * Side(way, fromOther) < 0 && Side(between, -one) * Side(between, way - one) < 0) return true;
            }
        }
        return false;

        static float Side(Vector2 along, Vector2 point) => along.X * point.Y - along.Y * point.X;
    }

    /// <summary>Whether somebody else goes the same way as fast,
    /// a little ahead in the picture, so that one head stays before the other.</summary>
    public static bool HidesWithSomebody(Walker who)
    {
        // Metres
        const float headsWidth = 0.62f;
        const float depthApart = 1.6f;
        const float fromEye = 4.5f;

        // Metres a second
        const float asFast = 0.8f;
        const float sidewaysFrom = 0.3f;
        var travel = who.Bearing.Travel;
        if (MathF.Abs(travel.X) < sidewaysFrom || Camera.Main is not { } eye) return false;
        var (from, here) = (eye.Node.Position, who.Node.Position);
        if (MathF.Abs(here.X - from.X) > fromEye || MathF.Abs(here.Y - from.Y) > fromEye) return false;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } other || other == who || MathF.Abs(other.Bearing.Travel.X - travel.X) > asFast) continue;
            var there = other.Node.Position;
            if (MathF.Abs(there.Z - here.Z) > depthApart || MathF.Abs(there.Y - here.Y) > Crowd.SameStorey) continue;
            var ahead = ((there.X - from.X) * (here.Z - from.Z) / (there.Z - from.Z) - here.X + from.X) * MathF.Sign(travel.X);
            if (ahead is >= 0 and < headsWidth) return true;
        }
        return false;
    }

    const float FromHeldThing = 0.27f;                                    // metres from a child to what a hand holds
    const float HeadsApart = 0.39f;                                       // metres from one child to another

    /// <summary>Where a child or a dog goes so that it isn't walked over: a step aside before somebody comes by,
    /// and off who stands there and what they carry. `owner`: whom it goes along with;
    /// `takesMore`: metres for the toy in its arms.</summary>
    public static Vector3 OutOfTheWay(Vector3 place, Node owner, float toyRoom = 0)
    {
        const float fromOthers = 0.34f;                                   // metres between the middles
        const float fromOwner = 0.3f;                                     // metres from its owner
        const float fromBasket = 0.4f;                                    // metres from a basket
        const float soonSeconds = 0.8f;
        const float mostAside = 0.4f;                                     // metres that it gives way
        var (wanted, along) = (place, owner.Get<Walker>()?.Bearing.Travel ?? default);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } other || MathF.Abs(place.Y - body.Node.Position.Y) > 0.4f) continue;
            var comes = other.Bearing.Travel - along;
            if (other is Shopper { Companion: { Alive: true } child } && body.Node != owner)
                place += Missing(place - child.Position, comes, HeadsApart);
            var off = place - body.Node.Position;
            if (!Seen(off)) continue;
            place += Missing(off, comes, body.Node == owner ? fromOwner : fromOthers + toyRoom + body.Radius - Walker.Radius);
            if (other is Shopper { Goods.Basket: { Alive: true } basket } && basket.Parent == body.Node)
                place += Missing(place - basket.Position, comes, fromBasket + toyRoom);
            if (other is Shopper { Admired.Held: { } held }) place += Missing(place - held.At, comes, FromHeldThing + held.Reach);
        }
        return (place - wanted).Length() is > mostAside and var far ? Vector3.Lerp(wanted, place, mostAside / far) : place;

        static Vector3 Missing(Vector3 off, Vector3 comes, float room)
        {
            off.Y = 0;
            if (comes.LengthSquared() > 0.01f) off -= comes * Math.Clamp(Vector3.Dot(off, comes) / comes.LengthSquared(), 0, soonSeconds);
            var far = off.Length();
            return far >= room ? default : (far > 0.02f ? off / far : Vector3.UnitX) * (room - far);
        }
    }

    /// <summary>The next step of somebody, kept out of everybody else, shelves and walls, whatever the way there.
    /// `apart`: metres that they keep from others.</summary>
    public static Vector3 Step(Walker who, Vector3 next, float apart = Touching)
    {
        var here = who.Node.Position;
        var inside = FloorBlocks.Blocked(here, Walker.Shoulder);
        if (!inside) next = FloorBlocks.PushOut(next, Walker.Shoulder);
        next = who.Doors.Between(next);
        if (!(KeepsOff(who.Node, apart, ref next) | who.Bearing.KeepsOff(ref next))) return next;
        if (!inside && FloorBlocks.Blocked(next, Walker.Shoulder)) return here;
        next = who.Doors.Between(next);
        return who.Bearing.KeepsOff(ref next) ? here : next;              // between somebody and a lift's posts
    }

    // Keeps a step off others. True: it was changed for somebody.
    static bool KeepsOff(Node who, float apart, ref Vector3 next)
    {
        const float atShelf = 0.3f;                                       // metres: enough to close the way between somebody and a shelf
        var held = false;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } other || body.Node == who) continue;
            var there = body.Node.Position;
            held |= KeepsOff(who, there, apart, 0, ref next);
            var free = next;
            if (other.Bearing.Walks || !KeepsOff(who, there + behindThem, atShelf, 0, ref free) || !KeepsOut(who.Position, there)) continue;
            (next, held) = (free, true);
        }
        return held;
    }

    // Nobody gets in between somebody and the shelf they stand at; whoever is there already comes out to any side.
    static bool KeepsOut(Vector3 who, Vector3 there)
    {
        const float standsWithin = 0.2f;                                  // metres
        return Crowd.Apart(who, there + behindThem) > standsWithin && FloorBlocks.ClosedBehind(there);
    }

    /// <summary>The next step of a child or a dog, which runs round people's legs, baskets and other children.
    /// `owner`: whom it goes along with.</summary>
    public static Vector3 Step(Node small, Node owner, Vector3 next, float toyRoom = 0)
    {
        // Metres to the middle
        const float fromLegs = 0.34f;                                     // from people's legs: nearer, their hands would be in its hair
        const float fromOwner = 0.28f;                                    // from the legs of its owner
        const float ownMore = 0.06f;                                      // more from its grown-up at most: it has to get to their hand
        const float fromBasket = 0.34f;
        const float fromFurniture = 0.04f;                                // of furniture: nobody is pushed into it
        const float backOffSpeed = 2.4f;                                  // metres a second, from what has come too near
        var (here, back) = (small.Position, backOffSpeed * Time.Delta);
        var most = MathF.Max(Crowd.Apart(next, here), back);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } walker || MathF.Abs(body.Node.Position.Y - here.Y) > 0.4f) continue;
            var box = body.Radius - Walker.Radius;                        // as high as a small head
            GoRound(body.Node.Position, box + (body.Node == owner ? fromOwner + MathF.Min(toyRoom, ownMore) : fromLegs + toyRoom));
            if (walker is not Shopper { Goods.Basket: var basket, Companion: var child } shopper) continue;
            if (basket.Alive && basket.Parent == body.Node) GoRound(basket.Position, fromBasket + toyRoom);
            if (shopper.Admired.Held is { } held) GoRound(held.At, FromHeldThing + held.Reach);
            if (child.Alive && child != small) GoRound(child.Position, HeadsApart);
        }
        if (Crowd.Apart(next, here) is var far && far > most) next = Vector3.Lerp(here, next, most / far);
        return FloorBlocks.Blocked(here, fromFurniture) ? next : FloorBlocks.PushOut(next, fromFurniture);

        void GoRound(Vector3 there, float apart)
        {
            var straight = next;
            if (!KeepsOff(small, there with { Y = here.Y }, apart, back, ref next)) return;
            var along = Vector3.Cross(next - straight, Vector3.UnitY);
            next += Vector3.Dot(along, next - here) < 0 ? -along : along;
        }
    }

    // A step comes no nearer than so many metres; whoever is nearer already comes no closer, and goes `back` a little.
    static bool KeepsOff(Node who, Vector3 there, float apart, float back, ref Vector3 next)
    {
        var off = next - there;
        if (MathF.Abs(off.X) > apart || MathF.Abs(off.Z) > apart || MathF.Abs(off.Y) > 0.4f) return false;
        off.Y = 0;
        var (far, least) = (off.Length(), MathF.Min(apart, Crowd.Flat(who.Position - there).Length() + back));
        if (far >= least - Slack || far < Slack) return false;
        next += off * ((least - far) / far);
        return true;
    }
}
