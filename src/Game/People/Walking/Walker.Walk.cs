namespace Pennyway;

/// From here to there.
partial class Walker
{
    const float WalkStride = 1.05f;                                       // metres a second that the feet of the walk cover
    const float Accel = 2.2f, Brake = 3, BrakeShare = 0.7f, ArriveSpeed = 0.3f;
    const float WalkTurn = 300;                                           // degrees a second
    const float PivotFacing = 0.26f, PivotSpeed = 0.3f;                   // slower and further off than this: turn on the spot first
    const float Arrived = 0.04f, Passed = 0.05f;                          // metres
    const float AskEvery = 0.3f;                                          // seconds

    readonly List<Vector3> route = [];
    int routed;                                                           // raised by every new plan
    float gaitSpeed;
    Vector3 pushEased;
    int steeredAt = -1;                                                   // frame in which a routine last moved the body

    public float GaitSpeed => gaitSpeed;

    /// Asked now and then on the way: true ends the walk where it is.
    protected Func<bool>? TurnBack { get; set; }
    protected bool TurnedBack { get; private set; }

    /// The body stands still for a moment: a chat, a stagger.
    public virtual bool Halted => Chatting;

    /// Whether a target is walked through rather than stopped at.
    protected virtual bool PassesThrough(Vector3 target) => false;

    public IEnumerator WalkTo(Vector3 target) => WalkTo(target, false);

    /// With `through` the legs go on at the target, for a walk that follows at once. A walk that can't arrive gives up and ends like any other.
    public IEnumerator WalkTo(Vector3 target, bool through)
    {
        through |= PassesThrough(target);
        TurnedBack = false;
        int from = ShopFloors.At(Node.Position.Y), to = ShopFloors.At(target.Y);
        if (from != to && ShopLift.CanRide(from, to)) yield return Ride(from, to, target.X);
        target.Y = ShopFloors.Base(ShopFloors.At(Node.Position.Y));
        target = FloorBlocks.Off(target, Radius);

        var plan = Plan(target);
        if (route.Count == 1 && Crowd.Flat(target - Node.Position).LengthSquared() < Arrived * Arrived && !Halted)
        {
            if (!through) PutDown(target);
            Claim = Node.Position;
            yield break;
        }
        Stride();
        var started = Time.Now;
        var budget = Length(Node.Position, 0) / MathF.Max(pace, 0.3f) * 2.5f + 2;
        var (leg, halted) = (0, false);
        var askAt = started + AskEvery;
        while (true)
        {
            if (Halted)
            {
                if (!halted && !Chatting) Play(IdleState);
                halted = true;
                gaitSpeed = 0;
                started += Time.Delta;
                yield return null;
                continue;
            }
            if (TurnBack != null && Time.Now >= askAt)
            {
                askAt = Time.Now + AskEvery;
                if (TurnedBack = TurnBack())
                {
                    stepTurning = false;
                    break;
                }
            }
            if (halted) Stride();
            halted = false;
            if (plan != routed) (plan, leg) = (Plan(target), 0);
            if (Standing()) Stride();
            steeredAt = Time.Frame;

            var distance = Crowd.Flat(route[leg] - Node.Position).Length();
            if (leg == route.Count - 1)
            {
                if (distance < Arrived)
                {
                    stepTurning = false;
                    if (!through) PutDown(target);
                    break;
                }
            }
            else if (distance < Passed || FloorBlocks.Open(Node.Position, route[leg + 1]))
            {
                leg++;
                continue;
            }
            var ahead = distance + Length(route[leg], leg + 1);
            var elapsed = Time.Now - started;
            if (elapsed > budget && ahead < 0.6f || elapsed > 2.5f * budget)
            {
                stepTurning = false;
                break;
            }
            Steer(route[leg], distance, ahead, through);
            yield return null;
        }
        Claim = Node.Position;
        if (!through)
        {
            gaitSpeed = 0;
            pushEased = default;
            Legs(LegsFloor);
        }
        idleAt = Time.Now + IdleDelay;
    }

    int Plan(Vector3 target)
    {
        FloorBlocks.Route(Node.Position, target, route);
        route.Add(target);
        Claim = target;
        return ++routed;
    }

    /// Of the way from a point over the route's remaining corners.
    float Length(Vector3 from, int leg)
    {
        float sum = 0;
        for (; leg < route.Count; leg++)
        {
            sum += Crowd.Flat(route[leg] - from).Length();
            from = route[leg];
        }
        return sum;
    }

    /// Stops where the body is.
    public void EndWalk()
    {
        stepTurning = false;
        routed++;
        Claim = Node.Position;
        if (playing != WalkState || !animator.Alive)
        {
            gaitSpeed = 0;
            pushEased = default;
            return;
        }
        Legs(LegsFloor);
        idleAt = Time.Now + IdleDelay;
    }

    /// One frame on a way that somebody else works out.
    public void Led(Vector3 to, Vector3 facing, float speed)
    {
        if (Standing()) Stride();
        steeredAt = Time.Frame;
        gaitSpeed = speed;
        Node.Position = to;
        Node.Rotation = Turned(Maths.Look(facing, Vector3.UnitY), WalkTurn);
        Legs(MathF.Max(LegsFloor, speed / Cover));
        Claim = to;
    }

    void Steer(Vector3 point, float distance, float ahead, bool through)
    {
        var delta = Time.Delta;
        var heading = Crowd.Flat(point - Node.Position) / distance;
        var (push, slow) = Avoid(heading, ahead);
        pushEased += (push - pushEased) * Math.Clamp(1 - MathF.Exp(-8 * delta), 0, 1);
        var along = heading + pushEased;
        along = along.LengthSquared() < 1e-4f ? heading : Vector3.Normalize(along);

        var forward = Node.Forward;
        var facing = Vector3.Dot(along, forward);
        stepTurning = facing < PivotFacing && gaitSpeed < PivotSpeed;
        Node.Rotation = Turned(Maths.Look(along, Vector3.UnitY), WalkTurn);

        var move = along;                                                 // whoever still turns walks an arc
        if (facing < 0.7f && ahead > 0.5f && gaitSpeed > 0.3f && Crowd.Flat(Node.Forward) is var front && front.LengthSquared() > 1e-4f) move = Halfway(along, Vector3.Normalize(front));

        float target = 0;
        if (!stepTurning)
        {
            target = slow * (Math.Clamp(facing, 0, 1) * 0.75f + 0.25f) * pace;
            if (!through) target = MathF.Min(target, MathF.Max(ArriveSpeed, MathF.Sqrt(ahead * Hurry * 2 * Brake * BrakeShare)));
        }
        gaitSpeed = Maths.Towards(gaitSpeed, target, delta * Hurry * (target > gaitSpeed ? Accel : Brake));

        var next = Node.Position + move * MathF.Min(distance, delta * gaitSpeed);
        Node.Position = FloorBlocks.Blocked(Node.Position, Shoulder) ? next : FloorBlocks.Off(next, Shoulder);      // nobody is pushed into a shelf
        Legs(stepTurning ? StepTurnLegs : MathF.Max(LegsFloor, gaitSpeed / Cover));
    }

    static Vector3 Halfway(Vector3 one, Vector3 other)
    {
        var middle = one + other;
        return middle.LengthSquared() < 1e-6f ? one : Vector3.Normalize(middle);
    }

    /// How the people around push the walker aside and slow it down.
    public (Vector3 Push, float Slow) Avoid(Vector3 heading, float distance)
    {
        var (push, slow) = (Vector3.Zero, 1f);
        var here = Node.Position;
        var right = new Vector3(heading.Z, 0, -heading.X);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!body.Node.Alive || ReferenceEquals(body.Node, Node)) continue;
            var away = body.Node.Position - here;
            if (MathF.Abs(away.Y) > 0.4f) continue;
            away.Y = 0;
            var (apart, reach) = (away.Length(), body.Radius + Radius);
            if (apart > reach + 0.5f || apart < 1e-4f) continue;

            away /= apart;
            var ahead = Vector3.Dot(heading, away);
            if (ahead > 0.2f)
            {
                push += right * (body.Walker is { Alive: true } other && Walking(other.travel) ? Share(away, apart, right, ahead, reach) : Round(here, away * apart, heading, right));
                slow = MathF.Min(slow, Math.Clamp((apart - 0.9f * reach) / 0.45f, 0, 1) * 0.7f + 0.3f);
            }
            if (apart < reach) push -= away * ((reach - apart) / reach * 1.5f);
        }
        var fade = Math.Clamp((distance - 0.1f) * 2, 0, 1);               // the last steps belong to the walker
        return (push * fade, 1 + fade * (slow - 1));
    }

    /// Two who walk each give way a little; dead ahead: to the right, as everybody does.
    static float Share(Vector3 away, float apart, Vector3 right, float ahead, float reach) =>
        ahead * (Vector3.Dot(away, right) > 0.02f ? -0.9f : 0.9f) * (1 - Math.Clamp((apart - reach) * 2, 0, 1));

    /// How far to turn aside for somebody who stands in the way: past the nearer shoulder, but not between them and their shelf.
    static float Round(Vector3 here, Vector3 off, Vector3 heading, Vector3 right)
    {
        float along = MathF.Max(Vector3.Dot(off, heading), 0.15f), across = Vector3.Dot(off, right);
        var side = across > 0.02f ? -1 : 1;
        if (FloorBlocks.Blocked(here + off + right * (side * Berth), Shoulder)) side = -side;
        var aside = across + side * Berth;
        return aside * side <= 0 ? 0 : Math.Clamp(aside / along, -SharpestTurn, SharpestTurn);
    }

    const float SharpestTurn = 1.4f;                                      // aside for each step ahead
}
