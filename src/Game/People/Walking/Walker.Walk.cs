namespace Pennyway;

// How somebody gets along their way: speeding up, braking, turning, and giving way to others.
partial class Walker
{
    /// <summary>Metres a second that the feet cover in the clip of the walk.</summary>
    internal const float WalkStride = 1.05f;
    const float SpeedsUp = 2.2f;                                          // metres a second, gained a second
    const float Brakes = 3;                                               // metres a second, lost a second
    const float BrakeShare = 0.7f;                                        // of that, before a target
    const float ArriveSpeed = 0.3f;                                       // metres a second at least
    const float WalkTurnSpeed = 300;                                      // degrees a second
    const float SlowTurnSpeed = 160;                                      // degrees a second
    const float SwingsFrom = 0.8f;                                        // metres a second: from there on feet swing through a turn
    const float PivotFacing = 0.5f;                                       // cosine: whoever faces further away turns on the spot first
    const float PivotSpeed = 0.3f;                                        // metres a second: whoever is faster doesn't turn on the spot
    const float ArrivedWithin = 0.04f;                                    // metres
    const float PassedWithin = 0.05f;                                     // metres
    const float PushedAside = 0.3f;                                       // metres, by others
    const float AskEvery = 0.3f;                                          // seconds
    const float LatestOfAll = 2.5f;                                       // times the seconds of a way: then everybody gives up

    const float StraightWithin = 0.4f;                                    // metres to the target: from there on no more bends
    const float BendsBy = 4;                                              // for each metre that is missing beside the way
    const float SlipsFrom = 0.25f;                                        // metres a second: past others so fast a body turns that way
    const float FallBackShare = 0.55f;                                    // of the pace

    readonly List<Vector3> route = [];
    int routed;                                                           // raised by every new plan
    float gaitSpeed;
    Vector3 pushEased;
    float paceShare = 1, looseAt;                                         // of the pace: whoever hides somebody's head falls back
    float asideUntil;
    int steeredAt = -1;                                                   // frame in which a coroutine last moved the body

    public float GaitSpeed => steeredAt >= Time.Frame - 1 ? gaitSpeed : 0;

    /// <summary>Asked now and then on the way: true ends the walk where it is.
    /// A new question forgets the last answer, also if no walk follows.</summary>
    public Func<bool>? TurnBack
    {
        get;
        set
        {
            field = value;
            if (value != null) TurnedBack = false;
        }
    }

    public bool TurnedBack { get; private set; }

    /// <summary>Whether the body stands still for a moment: a chat, a stagger.</summary>
    public virtual bool Halted => Attention.Given;

    /// <summary>Something that is done before a walk goes on; null: nothing.</summary>
    protected virtual IEnumerator? OnTheWay() => null;

    /// <summary>How many metres the way must bend aside for what is carried, if it leads on in that direction.</summary>
    internal virtual Vector3 Berth(Vector3 heading) => default;

    /// <summary>The way from the body to the middle of it and of what it carries.</summary>
    internal virtual Vector3 Bulk => default;

    /// <summary>Whether somebody goes along, and needs room beside this person.</summary>
    internal virtual bool Accompanied => false;

    /// <summary>Whether a target is walked through rather than stopped at.</summary>
    protected virtual bool PassesThrough(Vector3 target) => false;

    public IEnumerator WalkTo(Vector3 target) => WalkTo(target, through: false);

    /// <summary>Walks to a place. With `through` the legs go on there, for a walk that follows at once.
    /// A walk that can't arrive gives up and ends like any other.</summary>
    public IEnumerator WalkTo(Vector3 target, bool through) => WalkTo(target, through, idly: false);

    // A walk to one place, and how far it has come.
    struct Walk(Vector3 target, bool through, bool idly)
    {
        public Vector3 Target = target;
        public readonly bool Through = through;                           // the legs go on there
        public readonly bool Idly = idly;                                 // only as long as nothing else leads it away
        public int Plan;                                                  // what `routed` was when it was planned
        public int Leg;                                                   // of the route
        public float Started;
        public float Budget;                                              // seconds that it may take
        public float AskAt;                                               // when `TurnBack` is asked next
        public bool Halted;
    }

    IEnumerator WalkTo(Vector3 target, bool through, bool idly)
    {
        through |= PassesThrough(target);
        TurnedBack = false;
        int from = ShopFloors.At(Node.Position.Y), to = ShopFloors.At(target.Y);
        if (from != to && ShopLift.CanRide(from, to))
        {
            yield return Doors.Ride(from, to, target.X);
            if (!IsOnFloor(from) && !IsOnFloor(to)) yield break;
        }
        target.Y = ShopFloors.Base(ShopFloors.At(Node.Position.Y));
        var walk = new Walk(Reachable(target), through, idly);
        walk.Plan = Plan(walk.Target);
        if (IsThere(walk.Target))
        {
            if (!through) Bearing.PutDown(walk.Target);
            Claim = Node.Position;
            yield break;
        }
        Stride();
        (walk.Started, walk.Budget, walk.AskAt) = (Time.Now, Budget(), Time.Now + AskEvery);
        while (true)
        {
            if (Halted)
            {
                StandBy(ref walk);
                yield return null;
                continue;
            }
            if (TurnsBack(ref walk)) break;
            if (walk.Halted) Stride();
            walk.Halted = false;
            if (OnTheWay() is { } business) yield return Interrupt(business, walk.Target);
            if (walk.Plan != routed && !PlanAgain(ref walk)) break;
            MindOthers(ref walk);

            var distance = Crowd.Flat(route[walk.Leg] - Node.Position).Length();
            if (RoundsCorner(ref walk, distance)) continue;
            if (Arrives(walk, distance)) break;
            var ahead = distance + Length(route[walk.Leg], walk.Leg + 1);
            if (GivesUp(walk.Target, ahead, (Time.Now - walk.Started) / walk.Budget)) break;
            Steer(route[walk.Leg], distance, ahead, through);
            yield return null;
        }
        ComeToRest(through);
    }

    bool IsThere(Vector3 target) =>
        route.Count == 1 && Crowd.Flat(target - Node.Position).LengthSquared() < ArrivedWithin * ArrivedWithin && !Halted;

    // For a frame of a chat or a stagger, which costs the walk no time.
    void StandBy(ref Walk walk)
    {
        if (!walk.Halted && !Attention.Given) Play(IdleState);
        walk.Halted = true;
        gaitSpeed = 0;
        walk.Started += Time.Delta;
        Unhindered();
    }

    bool TurnsBack(ref Walk walk)
    {
        if (TurnBack == null || Time.Now < walk.AskAt || Doors.Passes) return false;
        walk.AskAt = Time.Now + AskEvery;
        return TurnedBack = TurnBack();
    }

    // Does this before the walk goes on.
    IEnumerator Interrupt(IEnumerator business, Vector3 target)
    {
        idleAt = Time.Now + IdleDelay;                                    // nobody marches on the spot, unless it begins with a walk
        Claim = Node.Position;                                            // others keep clear of whoever stands there
        yield return business;
        Claim = target;
        Stride();
    }

    // After something else has led it away. False: it ends there.
    bool PlanAgain(ref Walk walk)
    {
        if (walk.Idly || !IsOnFloor(ShopFloors.At(walk.Target.Y))) return false;
        walk.Target = Reachable(walk.Target);
        (walk.Plan, walk.Leg, walk.Started, walk.Budget) = (Plan(walk.Target), 0, Time.Now, Budget());
        return true;
    }

    // Lets others pass, or looks for a way round them.
    void MindOthers(ref Walk walk)
    {
        LetOthersPass();
        if (Hindered() || !roundPeople && LooksAhead(route[walk.Leg])) (walk.Plan, walk.Leg) = (GoRound(walk.Target), 0);
        if (Standing() && !waits) Stride();
        steeredAt = Time.Frame;
    }

    bool RoundsCorner(ref Walk walk, float distance)
    {
        if (IsOnLastLeg(walk) || !IsPast(walk.Leg, distance)) return false;
        walk.Leg++;
        return true;
    }

    bool IsOnLastLeg(in Walk walk) => walk.Leg == route.Count - 1;

    bool IsPast(int corner, float distance) =>
        distance < PassedWithin || (!roundPeople || distance < NearCorner) && FloorBlocks.IsOpenWay(Node.Position, route[corner + 1]);

    bool Arrives(in Walk walk, float distance)
    {
        if (!IsOnLastLeg(walk) || distance >= ArrivedWithin && !(walk.Through && PushedPast(walk.Target, distance))) return false;
        if (!walk.Through) Bearing.PutDown(walk.Target);
        return true;
    }

    void LetOthersPass()
    {
        if (Time.Now < looseAt) return;
        looseAt = Time.Now + AskEvery;
        paceShare = WayThrough.HidesWithSomebody(this) ? FallBackShare : 1;
    }

    // `spentShare`: of the time that the way may take.
    bool GivesUp(Vector3 target, float ahead, float spentShare)
    {
        if (spentShare > LatestOfAll || Doors.AtLift && HeldUp > WaitsFor) return true;
        var near = ahead < NearTarget && spentShare > 1 || SomebodyThere(target, ahead);
        return near && !WayThrough.OnSomething(Node);
    }

    void ComeToRest(bool through)
    {
        StepTurning = false;
        stillFrom = -1;
        Claim = Node.Position;
        if (!through)
        {
            gaitSpeed = 0;
            pushEased = default;
            if (playing == WalkState) Legs(SlowestLegs);                  // who waited stands already, and breathes on as before
        }
        idleAt = Time.Now + IdleDelay;
    }

    // Nobody turns round for a point that they only walk through.
    bool PushedPast(Vector3 point, float distance) => distance < PushedAside && Vector3.Dot(point - Node.Position, Node.Forward) < 0;

    // The place nearest to the target where somebody can stand.
    Vector3 Reachable(Vector3 target) => Doors.Between(FloorBlocks.PushOut(target, Radius));

    internal bool IsOnFloor(int floor) => ShopFloors.At(Node.Position.Y) == floor;

    // Seconds that the way may take.
    float Budget() => Length(Node.Position, 0) / MathF.Max(pace, 0.3f) * 2.5f + 2;

    int Plan(Vector3 target)
    {
        FloorBlocks.Route(Node.Position, target, route);
        route.Add(target);
        Claim = target;
        roundPeople = false;
        hinderedFrom = stillFrom = besideFrom = -1;
        return ++routed;
    }

    // Metres from a point over the route's remaining corners.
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

    /// <summary>Ends the walk where the body is.</summary>
    public void EndWalk()
    {
        StepTurning = false;
        routed++;
        Claim = Node.Position;
        if (playing != WalkState || !animator.Alive)
        {
            gaitSpeed = 0;
            pushEased = default;
            return;
        }
        Legs(SlowestLegs);
        idleAt = Time.Now + IdleDelay;
    }

    /// <summary>Puts the body down somewhere else while nobody looks: a walk goes on from there.</summary>
    public void PutElsewhere(Vector3 at, Vector3 facing)
    {
        (Node.Position, Node.Rotation) = (at, Maths.Look(facing, Vector3.UnitY));
        Bearing.Forget();
        Claim = at;
        routed++;
    }

    /// <summary>Minds what has been set up on this storey: looks for another way. `inside`: on top of this one,
    /// who is beside it at once and goes on from there, with a walk as with anything else.</summary>
    internal void MindNew(bool inside)
    {
        const float nextToOthers = 0.46f;                                 // metres
        routed++;
        if (!inside || Node.Get<SeatPose>() != null) return;
        Bearing.PutDown(FreeSpot(FloorBlocks.Beside(Node.Position, Radius), nextToOthers), softly: true);
    }

    /// <summary>Whether somebody stands about and could make way.</summary>
    public bool MayMakeWay =>
        animator.Alive && Time.Now >= asideUntil && !Doors.Riding && !Arms.Reaching && !Halted
            && !PosesItself && !StepTurning && GaitSpeed < 0.05f;

    /// <summary>Steps out of somebody's way, and looks back to what it did; whatever calls it meanwhile goes first.</summary>
    public IEnumerator MakeWay(Vector3 to)
    {
        const float asideSeconds = 4;                                     // seconds until it is asked again
        asideUntil = Time.Now + asideSeconds;
        var facing = Node.Forward;
        yield return WalkTo(to, through: false, idly: true);
        var plan = routed;
        for (var turn = Face(facing); plan == routed && turn.MoveNext();) yield return turn.Current;
    }

    /// <summary>Takes a place, which from then on is this person's. False: somebody is there or about to be.</summary>
    public bool TryClaim(Vector3 place)
    {
        if (Crowd.Taken(place, Node, WayThrough.Touching, walkersOnly: true)) return false;
        Claim = place;
        return true;
    }

    /// <summary>Goes to the gap beside a table, through which one comes or goes at a time: the next waits a step aside.
    /// `wants`: whether this person still wants to go there; otherwise, or after `patience` seconds, they go elsewhere.</summary>
    public IEnumerator TakeTurn(Vector3 gap, Func<bool> wants, float patience = float.PositiveInfinity)
    {
        const int mostTries = 3;                                          // to get there through a crowd
        const float besideGap = 0.5f;                                     // metres
        for (var tries = 0; tries < mostTries && wants(); tries++)
        {
            yield return WalkTo(FreeSpot(gap, besideGap));
            if (!TryClaim(gap) && At(gap)) yield return WalkTo(FreeSpot(gap, besideGap));  // somebody was quicker, and will come out there
            for (var until = Time.Now + patience; !TryClaim(gap);)
            {
                if (Time.Now >= until || !wants()) yield break;
                yield return null;
            }
            if (HasTurn(gap)) yield break;
        }
    }

    /// <summary>Whether it is this person's turn at a gap.
    /// Who was held up on the way there doesn't step over other tables, nor who still waits into others.</summary>
    public bool HasTurn(Vector3 gap) => Claim == gap && At(gap);

    bool At(Vector3 gap)
    {
        const float atGapWithin = 0.3f;                                   // metres
        return Crowd.Apart(gap, Node.Position) < atGapWithin;
    }

    /// <summary>Steps to a seat and back, where no way leads. Faces the way already, and keeps the place that it claims.</summary>
    public IEnumerator StepToSeat(Vector3 place)
    {
        const float leastSeconds = 0.35f;
        const float ledPace = 0.6f;                                       // metres a second
        const float thereWithin = 0.02f;                                  // metres
        var (from, claimed) = (Node.Position, Claim);
        if (Crowd.Apart(place, from) < thereWithin) yield break;
        var seconds = MathF.Max(leastSeconds, Crowd.Apart(place, from) / ledPace);
        for (var share = 0f; share < 1;)
        {
            share = MathF.Min(share + Time.Delta / seconds, 1);
            StepLed(Vector3.Lerp(from, place, share), place - from, ledPace);
            Claim = claimed;
            yield return null;
        }
        ComeToRest(through: false);
        Claim = claimed;
    }

    /// <summary>Moves one frame along a way that somebody else works out.</summary>
    public void StepLed(Vector3 to, Vector3 facing, float speed)
    {
        if (Standing()) Stride();
        steeredAt = Time.Frame;
        gaitSpeed = speed;
        Node.Position = to;
        Node.Rotation = Bearing.Turned(Maths.Look(facing, Vector3.UnitY), WalkTurnSpeed);
        Legs(MathF.Max(SlowestLegs, speed / Bearing.Cover));
        Claim = to;
    }

    void Steer(Vector3 point, float distance, float ahead, bool through)
    {
        if (waits && Time.Now < waitsUntil) return;
        var delta = Time.Delta;
        var heading = Crowd.Flat(point - Node.Position) / distance;
        var (along, slow) = PastOthers(heading, distance, roundPeople, HeldUp, straight: ahead <= StraightWithin || roundPeople);

        var forward = Node.Forward;
        var facing = Vector3.Dot(along, forward);
        StepTurning = facing < PivotFacing && gaitSpeed < PivotSpeed;
        var fastest = StepTurning ? FaceTurnSpeed : float.Lerp(SlowTurnSpeed, WalkTurnSpeed, MathF.Min(gaitSpeed / SwingsFrom, 1));
        Node.Rotation = Bearing.Turned(Maths.Look(along, Vector3.UnitY), fastest);

        var move = WhereFeetPoint(along);

        float target = 0;
        if (!StepTurning)
        {
            target = slow * (Math.Clamp(facing, 0, 1) * 0.75f + 0.25f) * pace * paceShare;
            if (!through && slow > 0) target = MathF.Min(target, ArrivesWith(ahead));
        }
        if (waits && (target > 0 || StepTurning))
        {   // legs first
            waits = false;
            Stride();
        }
        gaitSpeed = Maths.Towards(gaitSpeed, target, delta * Hurry * (target > gaitSpeed ? SpeedsUp : Brakes));
        if (target == 0 && gaitSpeed == 0 && !StepTurning)
        {
            if (!waits) waitsUntil = Time.Now + LeastWait;
            waits = true;
            if (playing == WalkState) Settle();
            return;
        }
        waits = false;

        var from = Node.Position;
        Node.Position = WayThrough.Step(this, from + move * MathF.Min(distance, delta * gaitSpeed));
        var went = Crowd.Flat(Node.Position - from);
        var walked = delta > 0 ? went.Length() / delta : gaitSpeed;       // less than it would, where others are in the way
        if (walked > SlipsFrom && Vector3.Dot(went, move) < 0.9f * went.Length()) pushEased = Vector3.Normalize(went) - heading;
        Legs(StepTurning ? StepTurnLegs : MathF.Max(SlowestLegs, MathF.Min(gaitSpeed, walked) / Bearing.Cover));
    }

    // The way on, past whoever is there, and the share of the pace. `squeezes`: there is no more room than that.
    // `waited`: seconds without getting on. `straight`: with no bend for what is carried.
    private protected (Vector3 Along, float Share) PastOthers(Vector3 heading, float distance, bool squeezes, float waited, bool straight)
    {
        var (way, share) = WayThrough.Choose(this, heading, distance, pace, Vector3.Normalize(heading + pushEased), squeezes, waited);
        if (!straight) way += BendsBy * Berth(heading);
        pushEased += (way - heading - pushEased) * Math.Clamp(1 - MathF.Exp(-8 * Time.Delta), 0, 1);
        var along = heading + pushEased;
        return (along.LengthSquared() < 1e-4f ? heading : Vector3.Normalize(along), share);
    }

    // Metres a second, so far from the target: slow enough to stop there.
    float ArrivesWith(float ahead) => MathF.Max(ArriveSpeed, MathF.Sqrt(ahead * Hurry * 2 * Brakes * BrakeShare));

    // Feet go where they point, or a little aside: whoever still turns walks an arc.
    Vector3 WhereFeetPoint(Vector3 along)
    {
        const float leastAhead = 0.8f;                                    // cosine of the most that they go aside
        const float mostAcross = 0.6f;                                    // sine of it
        var front = Vector3.Normalize(Crowd.Flat(Node.Forward));
        var share = Vector3.Dot(along, front);
        if (share >= leastAhead) return along;
        var aside = along - share * front;
        return aside.LengthSquared() < 1e-6f ? front : leastAhead * front + mostAcross * Vector3.Normalize(aside);
    }
}
