namespace Pennyway;

/// <summary>Somebody out for a stroll: along the pavement, over the crossing when it is free,
/// with a look into the shop window and a word for a neighbour.</summary>
public sealed class Passerby : Walker
{
    const float TurnRate = 300;                                           // degrees a second, on the way
    const float StandTurnRate = 200;                                      // degrees a second, standing
    const float SpeedGain = 2.2f;                                         // metres a second, each second
    const float BrakeRate = 3;                                            // metres a second, each second
    const float WalkClipSpeed = 1.05f;                                    // metres a second, as the walk was animated
    const float ReachedWithin = 0.35f;                                    // metres from a point of the route
    const float CornerWithin = 0.6f;                                      // metres from a corner beside the crossing, where somebody may stand
    const float LooksAhead = 1.2f;                                        // metres
    const float SqueezesAfter = 1.3f;                                     // seconds without getting on: then others are passed closer by
    const float StepAside = 0.32f;                                        // metres by which each makes way
    const float StepAsideTime = 2.4f;                                     // seconds
    const float LastStepDegrees = 30;                                     // degrees still to turn: the rest is made on standing feet
    const float StepsUpWithin = 1.6f;                                     // metres from where on a curious one comes close to the window
    const float GlassDistance = 0.85f;                                    // metres from the shop's front, for a curious one
    const float OpenToPlayer = 0.55f;                                     // before the title a chat is held half turned to whoever watches
    const float ChatSeconds = 2.9f;
    const float TitleChatSeconds = 7;
    const float NextGesture = 1.7f;                                       // seconds after the one before
    const float LastGesture = 1.6f;                                       // seconds before they part
    const float SinkPace = 0.6f;                                          // metres a second down to the road
    const float PatienceAtKerb = 12;                                      // seconds
    const float PatienceWithVan = 4;                                      // seconds: while the van is about nobody crosses

    readonly List<Vector3> route = [];
    StreetLife? street;
    Passerby? partner;
    Action<Passerby>? finished;
    bool standing, emoting, squeezes;
    int next, kerb = -1;
    float speed, yaw, shift, shiftTarget, shiftTime, height, lookYaw, standTime, faceYaw, emoteDelay, kerbWait, waited;
    float? lookX;
    string? pendingEmote, pendingLine;
    string state = "";

    public bool Crossing { get; private set; }
    public float MetAt { get; set; } = -100;
    public Node? Umbrella { get; set; }
    BothHands Hands { get; }

    public Passerby() => Hands = new(this);

    /// <summary>Gives them something to carry, as if they had been somewhere already.</summary>
    public void Carry(ShopCatalog catalog, int bundle) => Bundle.Give(this, Hands, catalog, bundle);

    public bool Busy => finished != null;
    public override bool OpensDoors => false;
    /// <summary>Whether they may be greeted.</summary>
    public bool MayBeGreeted => Busy && !standing && partner == null && !Crossing && speed > 0.7f * pace;
    /// <summary>Whether they stand in another's way, and not to wait for them.</summary>
    public bool InWayOf(Passerby other) => standing && partner != other;
    public Vector3 Heading => new(MathF.Sin(yaw * Radian), 0, MathF.Cos(yaw * Radian));

    /// <summary>Sends them along a way. `lookAt`: where along x to stop and look, and the heading there.
    /// `kerbPoint`: the route's point before the road, -1 for none.</summary>
    public void Stroll(StreetLife? owner, List<Vector3> points, float walkPace, float? lookAt, float lookFacing, int kerbPoint,
        Action<Passerby> done)
    {
        (street, kerb, next, speed, pace, finished) = (owner, kerbPoint, 1, walkPace, walkPace, done);
        route.Clear();
        route.AddRange(points);
        (partner, pendingLine, pendingEmote) = (null, null, null);
        emoting = Crossing = standing = false;
        shift = shiftTarget = shiftTime = height = kerbWait = standTime = waited = 0;
        Unhindered();
        (lookX, lookYaw) = (lookAt, lookFacing);
        yaw = Maths.Yaw(points[1] - points[0]);
        (Node.Position, Node.Rotation, Node.Active) = (points[0], Maths.Euler(0, yaw, 0), true);
        animator = animator.IfAlive ?? Node.Get<Animator>();
        state = WalkState;
        if (!animator.Alive) return;
        animator.Play(WalkState, Dice.Free.Value());
        animator.Speed = walkPace / WalkClipSpeed;
    }

    /// <summary>Has them meet another passer-by. Each keeps to a side already:
    /// whoever stopped face to face would part through the other.</summary>
    public void Meet(Passerby other, string line, float delay)
    {
        (partner, pendingLine, emoteDelay, MetAt) = (other, line, delay, Time.Now);
        GoRound(other);
    }

    /// <summary>Has them stop for whoever called, and wave back.</summary>
    public void Answer(Vector3 caller) => StandFor(2.4f, Maths.Yaw(caller - Node.Position), WaveState, 0.3f, null);

    // Keeps them at that z for a while, whatever lane they came by.
    void KeepTo(float z) => (shiftTarget, shiftTime) = (OnPavement(z, 0) - route[next].Z, StepAsideTime);

    float OnPavement(float z, float room)
    {
        var (low, high) = route[next].Z < StreetLife.RoadMid ? StreetLife.NearPavement : StreetLife.FarPavement;
        return Math.Clamp(z, low + room, high - room);
    }

    /// <summary>Ends the stroll, if they are out for one.</summary>
    public void Recall()
    {
        if (finished is not { } done) return;
        (finished, partner, Crossing) = (null, null, false);
        Node.Active = false;
        done(this);
    }

    protected override void Carry()
    {
        Hands.Mind();
        if (Umbrella is { Alive: true, Active: true }) Umbrellas.Hold(Umbrella, this);
    }

    protected override void Step()
    {
        if (!Busy) return;
        float delta = Time.Delta;
        if (standing) Stand(delta);
        else
        {
            if (shiftTime > 0 && (shiftTime -= delta) <= 0) shiftTarget = 0;
            shift = Maths.Towards(shift, shiftTarget, 0.7f * delta);
            Move(delta);
        }
        if (!Busy) return;

        Animate();
        var at = Node.Position;
        bool onRoad = at.Z is > StreetLife.KerbNear + 0.02f and < StreetLife.KerbFar - 0.02f;
        height = Maths.Towards(height, onRoad ? StreetLife.RoadTop : 0, SinkPace * delta);
        if (at.Y != height) Node.Position = at with { Y = height };
    }

    void Move(float delta)
    {
        var target = route[next] + new Vector3(0, 0, shift);
        var at = Node.Position;
        float want = pace, left = Crowd.Flat(target - at).Length();
        if (LooksIn(at, target, ref want) || WaitsAtKerb(left, delta, ref want) || MeetsPartner(at, ref want)) return;

        Steer(Ahead(at, target), want, delta, turnOnly: false);
        var corner = kerb >= 0 && (next == kerb - 1 || next == kerb + 2);
        if (left > (corner ? CornerWithin : ReachedWithin)) return;
        if (next == route.Count - 1)
        {
            Recall();
            return;
        }
        if (next == kerb + 1 && kerb >= 0) Crossing = false;
        next++;
    }

    // A few steps on along the way, so that a sidestep is made now and not only at the street's far end.
    Vector3 Ahead(Vector3 at, Vector3 target)
    {
        var from = route[next - 1] + new Vector3(0, 0, shift);
        var way = Crowd.Flat(target - from);
        float length = way.Length();
        float along = length < 0.01f ? length : Vector3.Dot(at - from, way) / length + LooksAhead;
        return along >= length ? target : from + way * (along / length);
    }

    // The pace from which one comes to a stop in so many metres.
    static float StoppingIn(float metres) => MathF.Sqrt(4.2f * MathF.Max(metres, 0));

    // A stop at the shop window.
    bool LooksIn(Vector3 at, Vector3 target, ref float want)
    {
        if (lookX is not { } x) return false;
        float ahead = target.X > at.X ? x - at.X : at.X - x;
        var turnsBack = MenuDressing.Showing && next < route.Count - 1;   // as soon as they have looked
        var taken = ahead < WayThrough.SeesWithin && street?.StandsInWay(this, turnsBack ? at.X : x) == true;
        if (ahead < -0.3f || taken && !turnsBack)
        {
            lookX = null;
            return false;
        }
        if (taken) (lookX, ahead) = (at.X, 0);                            // from beside whoever stands there
        var curious = !MenuDressing.Showing && street is { ShopIsNew: true } && at.Z < StreetLife.KerbNear;
        if (curious && ahead < StepsUpWithin) KeepTo(GlassDistance);
        want = MathF.Min(want, StoppingIn(ahead));
        if (ahead >= 0.08f || speed >= 0.15f) return false;
        lookX = null;
        if (turnsBack) next = route.Count - 1;
        float seconds = Dice.Free.Range(2.6f, 4f);
        if (curious) seconds *= 3;
        if (MenuDressing.Showing) seconds *= 2;
        var wave = Dice.Free.Value() < 0.5f ? WaveState : null;
        StandFor(seconds, lookYaw, wave, 0.4f, street?.Remark(this));
        return true;
    }

    // Waits for a free road, but not for ever.
    bool WaitsAtKerb(float left, float delta, ref float want)
    {
        if (next != kerb) return false;
        if (left < 2.4f) Crossing = true;
        if (street == null || street.Road.CanCross()) return false;
        if (left > ReachedWithin)                                         // nearer, the point would count as passed
        {
            want = MathF.Min(want, StoppingIn(left - 0.05f));
            return false;
        }
        kerbWait += delta;
        if (kerbWait <= (street.Road.Delivery ? PatienceWithVan : PatienceAtKerb))
        {
            Steer(route[Math.Min(next + 1, route.Count - 1)], 0, delta, turnOnly: true);
            return true;
        }
        StayThisSide();
        return true;
    }

    // Along this pavement instead of over the road.
    void StayThisSide()
    {
        float end = route[^1].X;
        route.RemoveRange(next, route.Count - next);
        route.Add(new(end, 0, route[0].Z));
        (kerb, Crossing) = (-1, false);
    }

    bool MeetsPartner(Vector3 at, ref float want)
    {
        if (partner == null) return false;
        float apart = partner.Alive ? Vector3.Distance(at, partner.Node.Position) : 9;
        if (!partner.Alive || !partner.Node.ActiveInTree || partner.partner != this || apart > 4)
        {
            partner = null;
            return false;
        }
        want = MathF.Min(want, StoppingIn(apart - 1));
        if (apart >= 1.15f || speed >= 0.15f) return false;
        float facing = Maths.Yaw(partner.Node.Position - at);
        if (MenuDressing.Showing) StandFor(TitleChatSeconds, facing * OpenToPlayer, WaveState, emoteDelay, pendingLine);
        else StandFor(ChatSeconds, facing, WaveState, emoteDelay, pendingLine);
        return true;
    }

    void StandFor(float seconds, float facing, string? emote, float delay, string? line)
    {
        (standTime, standing, faceYaw, pendingEmote, emoteDelay, pendingLine) = (seconds, true, facing, emote, delay, line);
        Unhindered();
    }

    void Steer(Vector3 target, float want, float delta, bool turnOnly)
    {
        var way = Crowd.Flat(target - Node.Position);
        if (turnOnly) Unhindered();
        else if (way.Length() > 0.01f)
        {
            Hindered();
            waited = MathF.Max(HeldUp, waited - delta);                   // who has waited doesn't stop again after the first step
            squeezes = waited > (squeezes ? 0 : SqueezesAfter);
            (way, var share) = PastOthers(Vector3.Normalize(way), WayThrough.SeesWithin, squeezes, waited, straight: true);
            want *= share;
        }
        if (way.Length() > 0.01f)
        {
            float off = Off(Maths.Yaw(way));
            want *= 1 - 0.7f * Math.Clamp((MathF.Abs(off) - 35) / 85, 0, 1);
            if (!turnOnly || MathF.Abs(off) > 2) yaw += Math.Clamp(off, -TurnRate * delta, TurnRate * delta);
        }
        speed = Maths.Towards(speed, want, (want > speed ? SpeedGain : BrakeRate) * delta);
        Glide(delta);
    }

    // How far a way leads off the pavement: others are passed on it.
    internal override Vector3 Berth(Vector3 heading)
    {
        if (Crossing) return default;
        float here = Node.Position.Z, there = here + heading.Z * WayThrough.EasyRoom;
        return new(0, 0, MathF.Max(0, OffPavement(there) - OffPavement(here)));
    }

    float OffPavement(float z) => MathF.Abs(OnPavement(z, 0) - z);

    void Glide(float delta)
    {
        var apart = squeezes ? WayThrough.Touching : WayThrough.EasyRoom;
        Node.Position = WayThrough.Step(this, Node.Position + Heading * (speed * delta), apart);
        Node.Rotation = Maths.Euler(0, yaw, 0);
    }

    void Stand(float delta)
    {
        speed = Maths.Towards(speed, 0, BrakeRate * delta);
        yaw = Maths.Yaw(Vector3.Transform(Vector3.UnitZ, Bearing.Turned(Maths.Euler(0, faceYaw, 0), StandTurnRate)));
        Glide(delta);
        if ((pendingEmote ?? pendingLine) != null && MathF.Abs(Off(faceYaw)) < 12 && (emoteDelay -= delta) <= 0) Express();
        if ((standTime -= delta) > 0) return;
        standing = false;
        if (partner == null) return;
        MetAt = Time.Now;
        GoRound(partner);
        partner = null;
    }

    // What was to be shown and said; in a chat another gesture follows.
    void Express()
    {
        if (pendingEmote != null) Emote(pendingEmote);
        if (pendingLine != null) street?.Say(this, pendingLine);
        (pendingEmote, pendingLine) = (null, null);
        if (partner == null || standTime <= NextGesture + LastGesture) return;
        pendingEmote = Dice.Free.Value() < 0.7f ? TalkState : LaughState;
        emoteDelay = NextGesture;
    }

    // Leads them round another passer-by, who goes round them as well.
    void GoRound(Passerby other)
    {
        if (!other.Alive) return;
        Vector3 here = Node.Position, there = other.Node.Position;
        float middle = OnPavement((here.Z + there.Z) / 2, StepAside);
        bool outer = here.Z > there.Z || here.Z == there.Z && here.X > there.X;
        float side = outer ? StepAside : -StepAside;
        KeepTo(middle + side);
        other.KeepTo(middle - side);
    }

    void Emote(string emote)
    {
        (state, emoting) = (emote, true);
        Show(emote, 1, 0.2f);
    }

    void Animate()
    {
        if (!animator.Alive) return;
        if (emoting && animator.State == state && animator.Progress <= 0.95f && speed < 0.25f) return;
        emoting = false;
        StepTurning = standing && speed <= 0.12f && MathF.Abs(Off(faceYaw)) > (StepTurning ? LastStepDegrees : StepTurnAngle);
        if (speed > 0.12f || StepTurning)
        {
            if (state != WalkState) Show(state = WalkState, 1, 0.25f);
            animator.Speed = StepTurning ? 1 : MathF.Max(speed / WalkClipSpeed, 0.45f);
        }
        else if (state != IdleState) Show(state = IdleState, 1, 0.25f);
    }

    void Show(string clip, float rate, float seconds)
    {
        if (!animator.Alive) return;
        animator.Speed = rate;
        if (clip == IdleState) animator.Breath = FreshBreath();
        animator.Fade(clip, seconds, Offbeat(clip));
    }

    const float Radian = MathF.PI / 180;
    float Off(float to) => MathF.IEEERemainder(to - yaw, 360);
}
