namespace Pennyway;

/// <summary>Anybody on foot in the shop or on its street:
/// walks round things and people, rides lifts, uses doors, and moves like a person.</summary>
[Order(Late = FrameOrder.Late.Bodies)]
public partial class Walker : Component
{
    public const float Radius = 0.2f;                                     // metres
    /// <summary>Metres that a body keeps from what stands on the floor.</summary>
    public const float Shoulder = 0.1f;
    const float FromOther = 0.42f;                                        // metres from one who stands there: two heads
    const float RowsApart = 0.46f;                                        // metres from one row of people to the next

    /// <summary>The place over the feet where coins and hearts rise from.</summary>
    public static readonly Vector3 Crown = new(0, 1.45f, 0);

    readonly Veiling veiling = new();

    public Walker() => (Bearing, Arms, Head, Doors, Borne, Attention) = (new(this), new(this), new(this), new(this), new(this), new(this));

    /// <summary>How the body carries itself.</summary>
    public Bearing Bearing { get; }
    public Arms Arms { get; }
    public Head Head { get; }
    /// <summary>The part of a walk that leads through doors, and from storey to storey.</summary>
    public Doorways Doors { get; }
    /// <summary>The box that this person has in both arms.</summary>
    public BorneBox Borne { get; }
    public Attention Attention { get; }

    /// <summary>Whether this person could turn to somebody now.</summary>
    public virtual bool Greetable => animator.Alive && Running && !Doors.Riding && !Arms.Reaching;

    /// <summary>The body's animator, set by whoever puts the person on the floor, before it moves.</summary>
    protected Animator? animator;
    protected float pace = 1;

    /// <summary>How tall this person is against a grown-up: small ones take small steps.</summary>
    internal float Size { get; private protected set; } = 1;

    public float Pace { get => pace; set => pace = value; }
    float Hurry => MathF.Max(pace, 1);

    /// <summary>The spot this person stands on or is heading for.</summary>
    public Vector3? Claim { get; set; }

    protected override void OnEnabled()
    {
        Crowd.Add(Node, Radius, this);
        breath = Crowd.Came * BreathsApart % 1;
        playing = null;
        gaitSpeed = 0;
        StepTurning = false;
        pushEased = default;
        idleAt = -1;
        Bearing.Forget();
    }

    protected override void OnDisabled()
    {
        Bearing.Forget();
        Crowd.Remove(Node);
        Claim = null;
    }

    /// <summary>Works out what the body shows this frame, after everybody's coroutines and the animator.</summary>
    protected override void LateStep()
    {
        if (idleAt > 0 && Time.Now >= idleAt) Settle();
        Attention.Step(steered: steeredAt >= Time.Frame - 1);
        Bearing.Step();
        Arms.Pose();
        Arms.Wave(animator is { Alive: true, State: WaveState });
        Attention.Look();
        Head.KeepNeck();
        Head.Pose();
        Arms.GoRound();
        if (rigged) tendons.Ease();
        Bearing.NoteHead();
        Carry();
        Bearing.NoteHead();                                               // a box or a mop bends the back, too
        Head.Glance(EyesOn);
        if (veiling.Asked) HideThisFrame();                               // once more, with what has come into a hand or a basket since
        else veiling.Lapse();
    }

    /// <summary>Places what the person carries, after the pose.</summary>
    protected virtual void Carry() { }

    protected virtual Vector3? EyesOn => Bearing.LooksAt;

    /// <summary>Whether the front door opens for this person: it does for whoever comes to the shop.</summary>
    public virtual bool OpensDoors => true;

    /// <summary>Makes the body invisible for this frame.</summary>
    public virtual void HideThisFrame() => veiling.Hide(Node);

    public bool Unseen => veiling.Hidden;
    protected Veiling Veil => veiling;

    /// <summary>Whether a finger's ray goes through the body, or over it by no more than a head's width.</summary>
    public bool Meets(Ray ray, out float distance) => Meets(Node, ray, out distance);

    public static bool Meets(Node body, Ray ray, out float distance)
    {
        const float bodyRadius = 0.34f;                                   // of a body one unit high, hair included
        const float bodyHeight = 1.85f;                                   // with a hat
        var (size, ahead) = (body.WorldScale.Y, Crowd.Flat(ray.Along));
        distance = Vector3.Dot(Crowd.Flat(body.Position - ray.From), ahead) / Math.Max(ahead.LengthSquared(), 1e-6f);
        if (distance <= 0) return false;
        var passes = ray.From + ray.Along * distance - body.Position;
        return Crowd.Flat(passes).Length() < bodyRadius * size && passes.Y > 0 && passes.Y < bodyHeight * size;
    }

    bool Taken(Vector3 point, float clearance) => Crowd.Taken(point, Node, clearance);

    /// <summary>How many metres what is carried needs beside the body.</summary>
    protected internal virtual float TakesMore => 0;

    /// <summary>A place near the wanted one where nobody and nothing stands, if need be a step further from the wall,
    /// or nearer to it where no door is, or in a crowd some steps further; with none left, the wanted one.</summary>
    public Vector3 FreeSpot(Vector3 want, float step)
    {
        var row = new Vector3(0, 0, RowsApart);
        if (FindSpot(want, step, out var spot) || FindSpot(want - row, step, out spot)) return spot;
        if (!InDoorsWay(want + row) && FindSpot(want + row, step, out spot)) return spot;
        return FindSpot(want - 2 * row, step, out spot) || FindSpot(want - 3 * row, step, out spot) ? spot : want;
    }

    /// <summary>Finds a free spot near the wanted one; before a door nobody gives way to anybody.
    /// False when the places there are taken: the spot is then the wanted one, and somebody else's.</summary>
    public bool FindSpot(Vector3 want, float step, out Vector3 spot)
    {
        var atDoor = InDoorsWay(want);
        for (var i = 0; i < 5; i++)
        {
            spot = want + new Vector3(step * (i % 2 == 0 ? -i / 2 : i / 2 + 1), 0, 0);
            if (!Taken(spot, FromOther + TakesMore) && !FloorBlocks.Blocked(spot, Radius) && MayStand(spot, atDoor)) return true;
        }
        spot = want;
        var reached = FloorBlocks.PushOut(want, Radius);                  // only things are in the way: the walk keeps off them
        return MayStand(want, atDoor) && !Taken(reached, FromOther);
    }

    // Whether somebody may stand there: never between a lift's posts.
    static bool MayStand(Vector3 at, bool atDoor) => (atDoor || !InDoorsWay(at)) && ShopLift.BeforeDoors(at) == at;

    /// <summary>Whether a place is in the way of all who come and go.</summary>
    internal static bool InDoorsWay(Vector3 at) => ShopLift.Blocked(at) || ShopEntrance.Blocked(at);
}
