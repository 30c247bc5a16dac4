namespace Pennyway;

/// <summary>A child beside its grown-up: trots to catch up, stops smoothly, waves back, and cheers when it has to wait.</summary>
[Order(Late = FrameOrder.Late.Children)]
public sealed class Tagalong : Component
{
    // Of a grown-up
    public const float Size = 0.62f;
    /// <summary>The scale of a child's head against the rest of its body.</summary>
    public const float HeadSize = 1.13f;

    // Metres
    const float PavementZ = 0.45f;
    const float RoomAround = 0.3f;                                        // around a child that waits
    const float LeastRoom = 0.15f;                                        // around a child that waits, at least
    const float RoomAtPlay = 0.05f;                                       // around a child that plays, from its table
    const float BehindInLine = 0.28f;                                     // its grown-up
    const float BeforeInLine = 0.2f;                                      // nearer to the player than its grown-up: it covers no face
    const float AsideInView = 0.42f;                                      // aside of a grown-up who stands among the shelves
    const float RoomForToy = 0.1f;                                        // more with a toy: it must not be in a basket or the lift's door
    const float PastBasket = 0.2f;                                        // more on the side of the left hand, which has it
    const float FromGrownUp = 0.34f;                                      // a grown-up whom it walks round
    const float MiddleWithin = 0.1f;                                      // so near to their middle both sides are as good
    const float AtCounterWithin = 0.3f;                                   // from the counter: the grown-up gives thanks
    const float LastSteps = 0.2f;                                         // to its place a child already turns as it will stand
    const float SideStep = 0.4f;                                          // from its place a child only steps aside, and looks ahead

    // Metres a second
    const float ClimbSpeed = 1.6f;
    const float StrollPace = 0.25f;
    const float FastestPace = 2.4f;
    const float ShufflePace = 0.45f;                                      // aside or back: for a step no child turns right round
    const float SpeedsUp = 3;                                             // a second
    const float Brakes = 4;                                               // a second

    const float InStep = 0.2f;                                            // seconds: so far from its place a child looks where they both go

    const float ComesRoundAfter = 0.8f;                                   // seconds that a grown-up stands before a child comes round
    const float TurnsFrom = 50;                                           // degrees that the grown-up turns before a child does too
    const float TurnedWithin = 4;                                         // degrees off, at which the child stops turning

    static readonly Vector3 atHand = new(0.37f, 0, -0.08f);
    static readonly Vector3 behind = new(0, 0, -0.5f);
    static readonly Vector3[] places = [atHand, behind, atHand with { X = -atHand.X - PastBasket }];

    static readonly Quaternion toPlayer = Maths.Look(-Vector3.UnitZ, Vector3.UnitY);

    Node? leader;
    Shopper? shopper;
    Animator? animator;
    HandInHand? hands;
    Vector3 side, lastLeader, greetViewer, eyesOn;
    bool walking, striding, shuffles, turning, plays, atCounter;
    readonly List<Vector3> route = [];
    float nextHop, nextRoute, speed, leaderPace, leaderStood, stride = 0.651f, greetUntil = -1;

    public BodyPool? Home { get; init; }
    internal Skull Head { get; } = new();
    public float GreetedAt { get; private set; } = -100;
    bool Greeting => Time.Now < greetUntil;

    public void Follow(Node grownUp)
    {
        (leader, shopper) = (grownUp, grownUp.Get<Shopper>());
        animator = Node.Get<Animator>();
        if (shopper.Alive && animator.Alive) hands = Node.Add(new HandInHand(shopper, this, animator));
        side = atHand;
        Node.Position = Target();
        lastLeader = grownUp.Position;
        stride = Math.Clamp(Node.Scale.X / Grown.Scale, 0.3f, 1) * 1.05f;
        nextHop = Time.Now + Dice.Free.Range(3f, 7f);
    }

    public void Greet(Vector3 viewer, float seconds)
    {
        greetUntil = Time.Now + seconds;
        greetViewer = viewer;
        GreetedAt = Time.Now;
        nextHop = greetUntil + Dice.Free.Range(2f, 4f);
        if (!animator.Alive) return;
        walking = false;
        animator.Speed = 1;
        animator.Fade(Walker.WaveState, 0.12f);
    }

    void Cheer() => Act(Walker.CheerState);

    // What a child does while it waits.
    static readonly string[] pastimes = [Walker.LaughState, Walker.ClapState, Walker.WaveState, "Idle4", Walker.SwayState];

    void Act(string state)
    {
        if (!animator.Alive) return;
        nextHop = Time.Now + Dice.Free.Range(4f, 9f);
        animator.Fade(state, 0.15f);
    }

    // To the right hand from a toy that looks ahead, and to the left one, seen from the toy.
    static readonly Vector3 toRight = new(-1, 0, 0.5f), toLeft = new(1, 0, 0.5f);
    static readonly Vector3 beforeBelly = new(0, 0.66f, 0.27f);           // metres: right, up, ahead, of a body one unit high
    const float ChinHeight = 0.43f;                                       // metres over the floor, of a child that trots
    const float NarrowHalf = 0.09f;                                       // metres, half of a toy that leaves a hand for the grown-up's
    const float FreeReach = 0.22f;                                        // metres from the child: what a toy may reach without more room
    readonly Arm rightArm = new(1), leftArm = new(-1);
    readonly OpenWave wave = new();
    Vector3 toyHand;                                                      // as BeforeBelly, lower with a tall toy, at its right end
    Vector3 otherHold;
    bool wide;
    float takesMore;                                                      // metres around, for the toy
    float overHand;                                                       // metres from the hand to the toy's top

    // In both hands, until somebody takes it away.
    HandLoad Toy { get; } = new();
    Node? coming;
    Vector3 toyMiddle;                                                    // from its foot to its middle
    float toyHalfWidth;                                                   // metres, half of it
    float TakesMore => Toy.Thing.Alive ? takesMore : 0;
    public bool HandsFree => !Toy.Thing.Alive && !coming.Alive;

    /// <summary>Whether the child has a hand to give: with a wide toy both arms are full.</summary>
    internal bool GivesHand => HandsFree || !wide;

    /// <summary>Tells the child that a toy is on its way: it is off its table before it has it in its arms.</summary>
    public void Expect(Node toy, ProductDefinition product)
    {
        coming = toy;
        (toyMiddle, toyHalfWidth) = (product.Center / product.Scale, MathF.Max(product.Size.X, product.Size.Z) / 2);
    }

    // From high up it comes down before both faces, not through them.
    void BringRoundHeads(Node toy)
    {
        var middle = Vector3.Transform(toyMiddle, toy.ToWorld);
        var free = Head.Beside(middle, toyHalfWidth);
        if (shopper.Alive) free = shopper.Bearing.Skull.Beside(free, toyHalfWidth);
        toy.Position += free - middle;
    }

    public void Hug(Node toy, ProductDefinition product)
    {
        if (toy.Find<MeshRenderer>() is { } shape) shape.Whole = true;
        coming = null;
        var (hold, high, half) = (Handhold.Of(product, toRight), Node.WorldScale.Y, product.Size / 2);
        Toy.Take(toy, hold / product.Scale, HandLoad.HalfTurn);
        hold -= product.Center;
        toyHand = beforeBelly with { X = -hold.X / high, Y = Handhold.UnderChin(product, beforeBelly.Y * high, ChinHeight) / high };
        otherHold = Handhold.Of(product, toLeft) / product.Scale;
        overHand = Handhold.HeightOverHand(product);
        wide = half.X > NarrowHalf;
        takesMore = MathF.Max(0, new Vector2(half.X, toyHand.Z * high + hold.Z + half.Z).Length() - FreeReach);
        Cheer();
    }

    // How high a toy may reach while its child stands on a counter's step: it would come up through the table top.
    float? UnderCounter
    {
        get
        {
            const float belowTop = 0.06f;                                 // metres
            if (shopper is not { Alive: true, Queue.PaidAt: { Alive: true } till } || Node.Position.Y <= leader!.Position.Y) return null;
            var box = till.Counter.Bounds;
            return box.Center.Y + box.Size.Y / 2 - belowTop;
        }
    }

    void MindToy()
    {
        if (Toy.Thing is not { Alive: true } toy || toy.Parent != Node || !animator.Alive) return;
        if (!rightArm.Bound) rightArm.Bind(animator);
        var highest = UnderCounter - overHand ?? float.MaxValue;
        rightArm.Put(Node, Lower(Vector3.Transform(toyHand, Node.ToWorld)));
        Toy.Hang(Node, Lower(rightArm.Fist ?? Node.Position));            // short arms don't get so low: nobody sees the hand there
        if (!leftArm.Bound) leftArm.Bind(animator);
        leftArm.Put(Node, Vector3.Transform(otherHold, toy.ToWorld), 1 - (hands?.HoldShare ?? 0));

        Vector3 Lower(Vector3 hand) => hand with { Y = MathF.Min(hand.Y, highest) };
    }

    protected override void LateStep()
    {
        Go();
        Head.Note(Node, animator?.Find(Bone.Head));
        if (coming.Alive) BringRoundHeads(coming);
        if (!HandsFree) MindToy();
        else if (animator.Alive)
        {
            if (!rightArm.Bound) rightArm.Bind(animator);
            wave.Show(rightArm, Node, Head, on: animator.State == Walker.WaveState);
            KeepOffHair(rightArm);
            KeepOffHair(leftArm);
        }
    }

    void KeepOffHair(Arm arm)
    {
        const float halfFist = 0.035f;                                    // metres, half of it
        if (!arm.Bound) arm.Bind(animator!);
        arm.KeepOff(Head, halfFist);
    }

    void Go()
    {
        if (leader is not { Alive: true, ActiveInTree: true })
        {
            if (Home != null) Home.Return(Node);
            else Node.Destroy();
            return;
        }
        var target = Target() with { Y = leader.Position.Y };             // counters and tables may sink into the floor
        var way = target - Node.Position;
        if (MathF.Abs(way.Y) > 1 || way.Length() > 4)
        {
            Node.Position = target;
            lastLeader = leader.Position;
            return;
        }
        StandOnFloor();
        if (Greeting && way.Length() <= 2.5f)
        {
            Turn(Crowd.Flat(greetViewer - Node.Position), 360);
            return;
        }
        WatchLeader();
        Trot(target);
    }

    // On its grown-up's floor, or on a counter's step where it has one underfoot.
    void StandOnFloor()
    {
        var high = leader!.Position.Y + (shopper.IfAlive?.Queue.PaidAt.IfAlive?.Counter.LiftsChild(Node.Position) ?? 0);
        Node.Position = Node.Position with { Y = Maths.Towards(Node.Position.Y, high, ClimbSpeed * Time.Delta) };
    }

    void WatchLeader()
    {
        var step = leader!.Position - lastLeader;
        lastLeader = leader.Position;
        var far = Crowd.Flat(step).Length();
        if (far > 0.6f || MathF.Abs(step.Y) > 0.5f) far = 0;              // it was put somewhere
        if (Time.Delta > 0) leaderPace += Math.Clamp(1 - MathF.Exp(-12 * Time.Delta), 0, 1) * (far / Time.Delta - leaderPace);
        leaderStood = leaderPace < StrollPace ? leaderStood + Time.Delta : 0;
    }

    void Trot(Vector3 target)
    {
        var delta = Time.Delta;
        var way = Crowd.Flat(target - Node.Position);
        var far = way.Length();
        var (least, stood) = striding ? (0.04f, false) : (0.12f, true);
        striding = far > least;
        var slow = stood || shuffles || far < LastSteps && speed < ShufflePace;
        shuffles = striding && slow && far < SideStep && leaderPace < StrollPace && !Walker.InDoorsWay(Node.Position);
        var wanted = striding ? WantedSpeed(behind: MathF.Max(far - 0.04f, 0)) : 0;
        if (shuffles) wanted = MathF.Min(wanted, ShufflePace);
        speed = Maths.Towards(speed, wanted, delta * (wanted > speed ? SpeedsUp : Brakes));
        if (striding)
        {
            way = RoundFurniture(target) ?? RoundGrownUp(way);
            var next = Node.Position + way * MathF.Min(far, delta * MathF.Max(speed, 0.05f));
            Node.Position = ShopLift.OutOfCar(Node.Position, WayThrough.Step(Node, leader!, next, TakesMore));
            if (!shuffles) LookWhere(atCounter && far < SideStep ? leader!.Forward : way * far + leader!.Forward * (InStep * leaderPace));
        }
        else speed = 0;
        if (!striding || shuffles) LookAlong();
        if (animator.Alive) animator.OnSpot = shuffles || !striding && turning;
        Legs(!striding && turning || (walking ? speed > 0.06f || far > least : speed > 0.12f));
    }

    // Its way among people changes from frame to frame; the child doesn't shake its whole body for that.
    void LookWhere(Vector3 way)
    {
        const float settleSeconds = 0.15f;
        if (way.LengthSquared() > 1e-6f) eyesOn += (1 - MathF.Exp(-Time.Delta / settleSeconds)) * (Vector3.Normalize(way) - eyesOn);
        Turn(eyesOn, 420);
    }

    // The child looks where its grown-up looks, or to the player.
    void LookAlong()
    {
        eyesOn = Node.Forward;
        var facing = plays ? toPlayer : leader!.Rotation;
        turning = Maths.Degrees(Node.Rotation, facing) > (turning ? TurnedWithin : TurnsFrom);
        if (turning) Node.Rotation = Maths.Turn(Node.Rotation, facing, 200 * Time.Delta);
    }

    float WantedSpeed(float behind) =>
        MathF.Min(Math.Clamp(2.4f * behind + leaderPace, 0.3f, FastestPace), MathF.Sqrt(6.4f * behind) + 0.08f);

    // Where its grown-up has gone round something; null: nothing stands in the way.
    Vector3? RoundFurniture(Vector3 target)
    {
        const float lookEvery = 0.25f;                                    // seconds
        const float passedWithin = 0.06f;                                 // metres
        var here = Node.Position;
        if (Time.Now >= nextRoute)
        {
            nextRoute = Time.Now + lookEvery;
            route.Clear();
            if (here.Z < 0 && target.Z < 0) FloorBlocks.Route(here, target, route);
        }
        while (route.Count > 0 && Crowd.Apart(route[0], here) < passedWithin) route.RemoveAt(0);
        return route.Count > 0 ? Vector3.Normalize(Crowd.Flat(route[0] - here)) : null;
    }

    // From one side to the other a child walks round its grown-up, before them where a shelf stands behind.
    Vector3 RoundGrownUp(Vector3 way)
    {
        var toBasket = shopper is { BasketInHand: true, Goods.Basket: { Alive: true } basket }
            ? Crowd.Flat(basket.Position - leader!.Position)
            : default;
        var (them, room) = (leader!.Position + toBasket / 2, FromGrownUp + toBasket.Length() / 2);     // round both
        var (far, toThem) = (way.Length(), Crowd.Flat(them - Node.Position));
        var heading = way / far;
        var along = Vector3.Dot(toThem, heading);
        var past = heading * along - toThem;                              // from them to the nearest point of the straight way
        if (along <= 0 || along >= far || past.Length() > room) return heading;
        var aside = new Vector3(-heading.Z, 0, heading.X);
        if (past.Length() < MiddleWithin ? aside.Z > 0 : Vector3.Dot(aside, past) < 0) aside = -aside;
        if (FloorBlocks.Blocked(them + aside * room, LeastRoom)) aside = -aside;
        return Vector3.Normalize(toThem + aside * (room + LeastRoom));
    }

    void Legs(bool walk)
    {
        if (!animator.Alive) return;
        if (walk != walking)
        {
            walking = walk;
            animator.Fade(walk ? Walker.WalkState : Walker.IdleState, 0.15f);
            if (!walk) animator.Speed = 1;
        }
        if (walking) animator.Speed = Math.Clamp(speed / stride, 0.6f, 1.8f);
        else if (Time.Now >= nextHop) Act(pastimes[Dice.Free.Range(0, pastimes.Length)]);
        else if (plays && animator.State == Walker.IdleState && !animator.Fading) animator.Fade(Walker.PutterState, 0.2f);
    }

    void Turn(Vector3 toward, float degrees)
    {
        if (toward.LengthSquared() <= 1e-4f) return;
        Node.Rotation = Maths.Turn(Node.Rotation, Maths.Look(Vector3.Normalize(toward), Vector3.UnitY), degrees * Time.Delta);
    }

    // On the grown-up's free hand again as soon as there is room, else behind or on the other side:
    // no child is squeezed between somebody and the boxes.
    void ChooseSide()
    {
        const float sureRoom = 0.08f;                                     // metres more
        if (side != atHand && HasRoom(atHand, RoomAround + sureRoom))
        {
            side = atHand;
            return;
        }
        if (HasRoom(side, RoomAround)) return;
        foreach (var place in places)
        {
            if (!HasRoom(place, RoomAround)) continue;
            side = place;
            return;
        }

        bool HasRoom(Vector3 place, float room) => !FloorBlocks.Blocked(leader!.Position + Vector3.Transform(place, leader.Rotation), room);
    }

    // Both are seen side by side, the basket on the other side: nobody's hair lies over the other's coat.
    Vector3? BesideWhoStands(Node grownUp)
    {
        var room = HandsFree ? AsideInView : AsideInView + RoomForToy;
        var free = grownUp.Right.X - 0.5f * grownUp.Forward.X < 0 ? -room : room;
        foreach (var aside in (ReadOnlySpan<float>)[free, -free - MathF.CopySign(PastBasket, free)])
        {
            var spot = grownUp.Position + new Vector3(aside, 0, -BehindInLine);
            if (!FloorBlocks.Blocked(spot, RoomAround)) return spot;
        }
        return null;
    }

    // Beside the grown-up and a little behind; on the shop's side of the pavement, so that nobody walks into the street.
    Vector3 Target()
    {
        atCounter = shopper is { Alive: true, Queue.PaidAt: { Alive: true, Counter: { ChildStep.Alive: true } counter } }
            && (shopper.AtTill || shopper.Paid && Crowd.Flat(counter.FirstPlace - shopper.Node.Position).Length() < AtCounterWithin);
        if (atCounter) return shopper!.Queue.PaidAt!.Counter.ChildStep!.Position;
        var grownUp = leader!;
        plays = false;
        if (PlayTable.PlaceFor(this, grownUp.Position) is { } table)
        {
            plays = true;
            return FloorBlocks.PushOut(WayThrough.OutOfTheWay(table, grownUp), RoomAtPlay);
        }
        if (PlaceInLine(grownUp) is { } place) return place;
        if (grownUp.Position.Z > PavementZ)
        {
            var other = side with { X = -side.X };
            if (Vector3.Transform(other, grownUp.Rotation).Z > Vector3.Transform(side, grownUp.Rotation).Z + 0.1f) side = other;
        }
        else ChooseSide();
        var spot = grownUp.Position + Vector3.Transform(side, grownUp.Rotation);
        if (grownUp.Position.Z < 0 && leaderStood > ComesRoundAfter && BesideWhoStands(grownUp) is { } seen) spot = seen;
        spot = WayThrough.OutOfTheWay(spot, grownUp, TakesMore);
        return FloorBlocks.PushOut(ShopLift.BesideRider(grownUp.Position, spot, HandsFree ? 0 : RoomForToy), LeastRoom);
    }

    Vector3? PlaceInLine(Node grownUp)
    {
        if (shopper is not { Alive: true, AtTill: false, Queue.PaidAt: { Alive: true } till }) return null;
        if (shopper.Doors.Riding || shopper.Doors.AtLift || !till.Line.Has(shopper) || leaderPace >= StrollPace) return null;
        var ahead = Vector3.Normalize(Crowd.Flat(till.Line.FacingOf(shopper)));
        var before = shopper.Goods.Basket.Alive ? BeforeInLine + PastBasket : BeforeInLine;
        var place = grownUp.Position - ahead * BehindInLine - Vector3.UnitZ * before;
        return FloorBlocks.PushOut(WayThrough.OutOfTheWay(place, grownUp, TakesMore), LeastRoom);
    }
}
