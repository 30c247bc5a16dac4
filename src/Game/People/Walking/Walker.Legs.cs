namespace Pennyway;

// What the legs do, and turning on the spot.
partial class Walker
{
    public const string WalkState = "Walk";
    public const string IdleState = "Idle";
    public const string PickupState = "Pickup";
    public const string WaveState = "Wave";
    public const string CheerState = "Cheer";
    public const string SighState = "Sigh";
    public const string AngryState = "Angry";
    public const string ClapState = "Clap";
    public const string PutterState = "Putter";
    public const string TalkState = "Talk";
    public const string LaughState = "Laugh";
    public const string SwayState = "Sway";

    /// <summary>Degrees a second at which a body is asked to turn.</summary>
    protected const float TurnSpeed = 420;
    const float FaceTurnSpeed = 200;                                      // degrees a second that a turn makes at most
    /// <summary>Degrees from which on a body turns with steps.</summary>
    internal const float StepTurnAngle = 75;
    const float StepTurnLegs = 1;                                         // speed of the walk's clip while turning on the spot
    const float SlowestLegs = 0.45f;                                      // its slowest speed
    const float IdleDelay = 0.1f;                                         // seconds from stopping to standing
    const float RestartWithin = 0.35f;                                    // seconds: whoever walks on so soon had only stopped for a moment
    const float BreathsApart = 0.618f;                                    // of a breath, from one person to the next

    const float TogetherWithin = 3.2f;                                    // metres: two who are seen together

    float breath;                                                         // 0 to 1

    static readonly string[] fidgets = ["Idle2", "Idle3", "Idle4", "Idle5", "Idle6", SwayState];

    string? playing;
    float idleAt = -1, walkEndedAt = -10;
    bool turnsInSteps;
    int turnCount;                                                        // raised by every new turn

    /// <summary>Whether the body turns on the spot, with small steps.</summary>
    public bool StepTurning
    {
        get => turnsInSteps;
        internal set
        {
            turnsInSteps = value;
            if (animator.Alive) animator.OnSpot = value;
        }
    }

    /// <summary>Whether the body does something of its own, other than standing or walking.</summary>
    public bool Gestures => animator.Alive && animator.State is not (IdleState or WalkState);

    /// <summary>How often the legs began to walk.</summary>
    public int WalkStarts { get; private set; }
    /// <summary>How often the legs began again right after they had stopped, which looks wrong.</summary>
    public int WalkRestarts { get; private set; }

    /// <summary>Whether the person poses the body itself, as a guest on a chair does.</summary>
    protected virtual bool PosesItself => false;
    internal bool Posed => PosesItself;

    /// <summary>Whom this person has by the collar: these two don't make way for each other.</summary>
    internal Walker? Holds { get; set; }

    /// <summary>Plays a movement. A gesture starts again when it is played again; walking and standing go on.</summary>
    public void Play(string state)
    {
        idleAt = -1;
        walkEndedAt = -10;
        if (state != WalkState)
        {
            StepTurning = false;
            Legs(1);
        }
        else if (playing != WalkState) WalkStarts++;
        Animate(state);
    }

    void Animate(string state)
    {
        if (playing == state && state is WalkState or IdleState) return;
        playing = state;
        if (!animator.Alive) return;
        animator.Breath = FreshBreath();
        animator.Fade(state, at: Offbeat(state));
    }

    /// <summary>Where a movement begins, from 0 to 1:
    /// a moment ahead if somebody near is just beginning it, so that no two move as one.</summary>
    protected float Offbeat(string state)
    {
        const float beatsApart = 0.06f;                                   // of the movement
        var at = 0f;
        if (state is WalkState or IdleState) return at;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true, animator: { Alive: true } twin } other || other == this) continue;
            if (twin.State == state && MathF.Abs(twin.Progress - at) < beatsApart && Beside(other)) at = twin.Progress + beatsApart;
        }
        return at;
    }

    /// <summary>Where this person's breath begins, so that no two who stand together breathe as one.</summary>
    protected float FreshBreath()
    {
        for (var tries = 21; tries > 0 && BreathesWithSomebody(); tries--) breath = (breath + BreathsApart) % 1;
        return breath;
    }

    bool BreathesWithSomebody()
    {
        const float alikeWithin = 0.04f;                                  // of a breath
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } other || other == this) continue;
            if (MathF.Abs(MathF.IEEERemainder(other.breath - breath, 1)) < alikeWithin && Beside(other)) return true;
        }
        return false;
    }

    bool Beside(Walker other) => Vector3.DistanceSquared(other.Node.Position, Node.Position) < TogetherWithin * TogetherWithin;

    void Legs(float speed)
    {
        if (animator.Alive) animator.Speed = speed;
    }

    protected void Stride()
    {
        idleAt = -1;
        if (playing != WalkState)
        {
            gaitSpeed = 0;
            WalkStarts++;
            if (Time.Now - walkEndedAt < RestartWithin) WalkRestarts++;
        }
        walkEndedAt = -10;
        Animate(WalkState);
        Legs(MathF.Max(SlowestLegs, gaitSpeed / Bearing.Cover));
    }

    /// <summary>Lets a walk that ended through a door go on: the next one isn't one that began anew.</summary>
    internal void Onwards() => walkEndedAt = -10;

    void Settle()
    {
        idleAt = -1;
        gaitSpeed = 0;
        StepTurning = false;
        pushEased = default;
        if (!animator.Alive) return;
        Legs(1);
        if (playing == WalkState) walkEndedAt = Time.Now;
        Animate(IdleState);
    }

    // The body stands although it should walk.
    bool Standing()
    {
        if (idleAt > 0 || playing == IdleState) return true;
        return playing != WalkState && animator.Alive && !animator.Fading && animator.State == IdleState;
    }

    public void Fidget() => Play(fidgets[Dice.Free.Range(0, fidgets.Length)]);

    /// <summary>Turns the body to a direction. A new turn ends the one before:
    /// a body that is turned both ways at once would stand there for ever.</summary>
    public IEnumerator Face(Vector3 direction, float turnSpeed = TurnSpeed)
    {
        direction.Y = 0;
        if (direction.LengthSquared() < 1e-4f) yield break;

        var want = Maths.Look(Vector3.Normalize(direction), Vector3.UnitY);
        var rate = MathF.Min(turnSpeed, FaceTurnSpeed);
        var (steps, mine) = (false, ++turnCount);
        while (mine == turnCount && Maths.Degrees(Node.Rotation, want) is > 1 and var left)
        {
            if (!Halted)
            {
                steeredAt = Time.Frame;
                if (steps |= left > StepTurnAngle && MayStep()) Tread();      // also as soon as the hands are free
                Node.Rotation = Bearing.Turned(want, rate, shows: true);
            }
            yield return null;
        }
        if (steps) StopTreading();
    }

    /// <summary>Treads on the spot with small steps, for this frame.</summary>
    internal void Tread()
    {
        idleAt = -1;
        gaitSpeed = 0;
        StepTurning = true;
        if (playing != WalkState)
        {
            walkEndedAt = -10;
            Animate(WalkState);
        }
        Legs(StepTurnLegs);
    }

    internal void StopTreading()
    {
        StepTurning = false;
        idleAt = Time.Now + IdleDelay;
    }

    internal bool MayStep()
    {
        if (!animator.Alive || PosesItself || Arms.Tied || Doors.Riding) return false;
        return playing is null or WalkState or IdleState || animator.State == IdleState || fidgets.Contains(playing);
    }

    /// <summary>Turns the body aside for a look, and back.</summary>
    public IEnumerator Glance(Vector3 facing)
    {
        facing.Y = 0;
        if (facing.LengthSquared() < 1e-4f) facing = Node.Forward;
        var aside = Dice.Free.Range(25f, 45f);
        if (Dice.Free.Value() < 0.5f) aside = -aside;
        yield return Face(Vector3.Transform(facing, Maths.Euler(0, aside, 0)), 110);
        yield return Wait.Seconds(Dice.Free.Range(0.8f, 1.6f));
        yield return Face(facing, 140);
    }
}
