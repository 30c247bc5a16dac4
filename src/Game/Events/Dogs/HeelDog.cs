namespace Pennyway;

/// <summary>A dog that goes along: at heel through the shop, beside its owner at the shelves,
/// at their feet in a line, and up and down in the lift.</summary>
sealed class HeelDog : ShopDog
{
    const float LostFrom = 5;                                             // metres: unseen, it is at its owner's side at once
    const float OtherStoreyFrom = 1;                                      // metres
    const float PaceHaste = 12;                                           // a second
    const float StandsBelowPace = 0.15f;                                  // metres a second
    const float FartherThanSteps = 0.6f;                                  // metres in a frame that nobody walks
    const float HeadingTurnSpeed = 180;                                   // degrees a second that its idea of the way ahead turns
    const float SitsAfter = 0.5f;                                         // seconds
    const float BearsBasketSeconds = 0.25f;                               // seconds that it bears a basket in its face
    const float AtPlace = 0.16f;                                          // metres
    const float FirstMoment = 1.2f;                                       // seconds
    const float MomentLeast = 2.5f;                                       // seconds
    const float MomentMost = 6;                                           // seconds
    const float ChaseDegrees = 720;                                       // degrees a second
    const float ChaseTurnSpeed = 620;                                     // degrees a second

    enum Moment { Sniffs, Looks, Wags, Scratches, Yawns, Chases }

    // What it does while it sits, how often, and for how many seconds.
    static readonly (Moment What, float Chance, float Least, float Most)[] moments =
    [
        (Moment.Sniffs, 0.3f, 1.2f, 2), (Moment.Looks, 0.22f, 1.4f, 2.2f), (Moment.Wags, 0.15f, 1.6f, 1.6f),
        (Moment.Scratches, 0.13f, 1.3f, 1.3f), (Moment.Yawns, 0.14f, 1.4f, 1.4f), (Moment.Chases, 0.06f, 4, 4),
    ];

    DogPlace place = null!;
    DogWay way = null!;
    Vector3 ownerWas;
    float pace, heading, still, sat, looksAside, spinLeft, momentUntil, nextMoment;
    Moment? moment;

    public static HeelDog Bring(ShoppersDogs dogs, Shopper owner, DogKind kind)
    {
        var dog = Bring(new HeelDog(), dogs, owner, kind);
        (dog.place, dog.way) = (new(dogs.Shop, owner), new(dog, rides: true));
        (dog.ownerWas, dog.heading) = (owner.Node.Position, Maths.Yaw(owner.Node.Forward));
        dog.Node.Position = dog.place.Find(stoodSeconds: 0, dog.heading, chases: false).At;  // on its side from the first step
        Crowd.Add(dog.Node, DogPlace.BodyRadius, null, owner.Node);
        return dog;
    }

    protected override bool Sits => sat > 0;
    public DogStay Stays => place.Stays;

    protected override void Go()
    {
        Follow();
        var (goal, look) = place.Find(still, heading, moment == Moment.Chases);
        var off = goal - Node.Position;
        if (MathF.Abs(off.Y) > OtherStoreyFrom || Crowd.Flat(off).Length() > LostFrom && !IsSeen(Node.Position) && !IsSeen(goal))
        {
            // up with the lift, or its owner was put elsewhere where nobody looks
            (Node.Position, Node.Rotation) = (goal, Maths.Look(look, Vector3.UnitY));
            way.Forget();
        }
        var boards = place.Stays == DogStay.Car && DogPlace.CarOf(Node.Position, ShopFloors.At(Node.Position.Y)) != null;
        if (boards) look = RoundInCar(look);
        var over = Busy ? null : way.NextCorner(goal);
        if (way.Jumps is { } across) Node.Position = across;
        Node.Position = Node.Position with { Y = goal.Y };
        if (spinLeft > 0 && over == null && Crowd.Flat(goal - Node.Position).Length() < AtPlace) Chase();
        else Trot(goal, Sniffs ? ToFriend : look, Busy, over, pace, turned: boards);

        var sits = !Striding && !Busy && (still > SitsAfter || boards) && place.Settles;        // in a car until its owner is out
        sat = sits ? sat + Time.Delta : 0;
        if (sat > BearsBasketSeconds && InFace() is { } basket) place.StepAside(Vector3.Normalize(Crowd.Flat(Face.Middle - basket)));
        if (sits && place.Stays != DogStay.Car) MindMoments();
        else if (moment != Moment.Chases) EndMoment();
        Hold(Business ?? (spinLeft > 0 || !sits ? Walks : Pose()), atOnce: Shakes);
        Tie(Belt, Owner.Faded);
    }

    // Somebody's basket that hangs there, and has no room to give way itself.
    Vector3? InFace()
    {
        const float basketRadius = 0.07f;                                 // metres from its middle: the least that reaches in
        var (middle, half) = Face;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not Shopper { Hands.Left.Thing: { Alive: true } basket } || basket.Parent != body.Node) continue;
            if (MathF.Abs(basket.Position.Y - middle.Y) > 2 * half || Crowd.Apart(basket.Position, middle) > half + basketRadius) continue;
            return basket.Position;
        }
        return null;
    }

    // A car is narrower than a dog is long: it turns round as it comes in, its nose past its owner and not through the wall.
    Vector3 RoundInCar(Vector3 look)
    {
        if (Node.Forward.Z <= 0) return look;
        var toOwner = MathF.Sign(Owner.Node.Position.X - Node.Position.X);
        return look * 0.3f + new Vector3(toOwner, 0, 0);
    }

    bool IsSeen(Vector3 at) => Owner.People.Limelight.Shows(at);

    // How fast its owner walks, where to, and for how long they have stood still.
    void Follow()
    {
        var (at, delta) = (Owner.Node.Position, Time.Delta);
        var step = at - ownerWas;
        ownerWas = at;
        var far = Crowd.Flat(step).Length();
        if (far > FartherThanSteps || MathF.Abs(step.Y) > OtherStoreyFrom)
        {
            far = 0;
            place.Forget();                                               // it settles anew where its owner was put
        }
        if (delta > 0) pace += (1 - MathF.Exp(-PaceHaste * delta)) * (far / delta - pace);
        if (pace > StandsBelowPace)
        {
            still = 0;
            place.Forget();
            EndMoment();
        }
        else still += delta;
        var turn = MathF.IEEERemainder(Maths.Yaw(Owner.Node.Forward) - heading, 360);
        heading += Math.Clamp(turn, -HeadingTurnSpeed * delta, HeadingTurnSpeed * delta);
    }

    // Little moments -------------------------------------------------------------------------------------------------

    void MindMoments()
    {
        if (moment != null)
        {
            if (Time.Now >= momentUntil) EndMoment();
            return;
        }
        if (sat < FirstMoment || Time.Now < nextMoment) return;
        var draw = Dice.Free.Value();
        foreach (var (what, chance, least, most) in moments)
        {
            if ((draw -= chance) > 0) continue;
            moment = what == Moment.Chases && !place.RoomToChase(Node) ? Moment.Wags : what;
            momentUntil = Time.Now + Dice.Free.Range(least, most);
            break;
        }
        looksAside = Dice.Free.Range(35f, 60f) * (Dice.Free.Value() < 0.5f ? -1 : 1);
        if (moment == Moment.Chases) spinLeft = ChaseDegrees;
    }

    void EndMoment()
    {
        if (moment == null) return;
        (moment, spinLeft, nextMoment) = (null, 0, Time.Now + Dice.Free.Range(MomentLeast, MomentMost));
    }

    // Two turns after its own tail, a step away from its owner.
    void Chase()
    {
        var turn = MathF.Min(spinLeft, ChaseTurnSpeed * Time.Delta);
        spinLeft -= turn;
        Spin(turn);
        if (spinLeft <= 0) EndMoment();
    }

    DogPose Pose() => moment switch
    {
        Moment.Sniffs => DogPose.Sniff,
        Moment.Looks => DogPose.Wait(looksAside),
        Moment.Wags => DogPose.Beam(ToOwner),
        Moment.Scratches => DogPose.Scratch,
        Moment.Yawns => DogPose.Yawn,
        _ when Owner.AtTill => DogPose.Hope(ToOwner),
        _ when place.Stays == DogStay.Car => DogPose.Ride,
        _ => DogPose.Wait(ToOwner),
    };

    protected override void OnDestroyed()
    {
        way.Forget();
        Crowd.Remove(Node);
    }
}
