namespace Pennyway;

/// <summary>Sits a body down, and lets it stand up again:
/// hips on the seat, feet on the floor before it, hands in the lap or on what it eats.
/// From beside or before the seat one foot steps after the other, and the hips sink; getting up goes the same way back.
/// Works on top of the animation, after the walkers.</summary>
[Order(Late = FrameOrder.Late.Poses)]
public sealed class SeatPose : Component
{
    /// <summary>Seconds that sitting down takes, as well as getting up.</summary>
    public const float SitDownSeconds = 0.8f;
    /// <summary>Metres from the mouth down to a glass's foot.</summary>
    public const float GlassBelowMouth = 0.1f;

    const float HipOverSeat = 0.09f;                                      // metres
    const float FootReach = 0.19f;                                        // metres
    const float HipsAhead = 0.02f;                                        // metres
    const float FootSpread = 0.07f;                                       // metres
    const float AnkleHeight = 0.044f;                                     // metres
    const float LegsOutReach = 0.345f;                                    // metres, of legs that lie on the seat
    const float HeelHeight = 0.05f;                                       // metres
    const float HipsSinkFrom = 0.25f;                                     // of the way: from there on the hips go down
    const float FirstFootFrom = 0.05f;                                    // of the way: when the first foot steps
    const float OtherFootFrom = 0.4f;                                     // of the way: when the other foot follows
    const float StepShare = 0.55f;                                        // of the way that each foot takes
    const float StepHeight = 0.03f;                                       // metres
    const float StepRoundCorner = 0.06f;                                  // metres ahead, round the seat's corner
    const float LapSteps = 10;                                            // from a skirt that hangs to one that lies in the lap
    const float ToesUpDegrees = 18;
    const float WagPerMetre = 150;                                        // degrees for a metre of swing
    const float UsualLean = 3;                                            // degrees towards the table, away from heads in the next chairs
    const float LeanToEat = 2;                                            // degrees more
    const float ArmsLength = 0.3f;                                        // metres ahead that a hand reaches with a straight back
    const float FarthestReach = 0.16f;                                    // metres further with the back bent all the way
    const float FullBend = 38;                                            // degrees of a back that is bent all the way
    const float PlateOverSeat = 0.36f;                                    // metres over the seat of a hand at a plate
    const float PlateToMouth = 0.25f;                                     // metres from a plate up to the mouth
    const float BendOnTheWay = 14;                                        // degrees of the back, on the way down and up
    const float SwingWidth = 0.045f;                                      // metres
    const float SwingSpeed = 3.4f;                                        // radians a second
    const float SwingPauses = 0.6f;                                       // radians a second
    const float HandHaste = 4;                                            // of a whole movement a second
    const float HandOverShoulder = 0.1f;                                  // metres, of a hand at the mouth
    const float CrossSeconds = 0.14f;                                     // seconds from one thing to the next
    const float HandOverFoot = 0.03f;                                     // metres from a cake's foot up to the hand
    const float HandAside = 0.12f;                                        // metres beside a thing, from where a hand comes to it
    const float ClosesUntil = 0.6f;                                       // of its way: from there on it is as open as the thing is wide
    const float HandOverEdge = 0.08f;                                     // metres: on its way from the lap a hand rises first

    float seated, reach;
    float halfHeld;                                                       // metres from the middle of what it holds to its side
    Vector3 standsAt;                                                     // where the body stood, or will
    Vector3 hand, behind, catchesUp;                                      // how far from what it holds now
    Node? held;

    /// <summary>The floor under the seat's middle. Null: the body is there already.</summary>
    public Vector3? Seat { get; init; }

    /// <summary>Metres from the floor to the seat's top.</summary>
    public float Height = CafeLayout.SeatHeight;

    /// <summary>The kind of backrest, which decides where a bag goes.</summary>
    public SeatBack Backrest { get; init; } = SeatBack.Soft;

    /// <summary>Whether the body sits so deep that the legs lie on the seat.</summary>
    public bool LegsOut;

    /// <summary>What a hand goes along with: `Hand` 1 is the right one, -1 the left one.</summary>
    public Node? Holds;
    public int Hand = 1;

    /// <summary>Size of a cup or a glass, which the hand goes round:
    /// metres from its middle to its side, and from its foot up to the hand.</summary>
    public (float Half, float High)? Cup;

    bool holdsCake;                                                       // a cake, whatever its shape

    /// <summary>Takes something with the hand on its side, which passes over nothing else on the table.
    /// What is on the plate is before the right one.</summary>
    public void TakeInHand(Node thing, (float Half, float High)? cup = null)
    {
        const float cupLeftFrom = 0.03f;                                  // metres to the left
        const float cakeLeftFrom = 0.15f;                                 // metres to the left
        var aside = Vector3.Dot(thing.Position - Node.Position, Node.Right);
        (Holds, Cup, Hand, holdsCake) = (thing, cup, aside < (cup == null ? -cakeLeftFrom : -cupLeftFrom) ? -1 : 1, cup == null);
    }

    /// <summary>Whether the body sits already, and moves on while the shop stands still.</summary>
    public bool OwnTime { get; init; }

    /// <summary>Where a bite or a sip goes.</summary>
    public Vector3 Mouth => Node.Get<Animator>()?.Find(Bone.Head) is { } head
        ? Vector3.Transform(new(0, 0.088f, 0.25f), head.ToWorld)
        : Node.Position + Node.Forward * 0.2f + new Vector3(0, 0.75f, 0);

    /// <summary>Whether the body is on its way off the seat.</summary>
    public bool Rising { get; private set; }

    /// <summary>Gets up; this ends by itself once the body stands there.</summary>
    public void Rise(Vector3 at) => (Rising, standsAt) = (true, at);

    protected override void OnEnabled()
    {
        standsAt = Node.Position;
        if (OwnTime) seated = 1;
    }

    protected override void LateStep()
    {
        var delta = OwnTime ? Time.RealDelta : Time.Delta;
        var was = seated;
        seated = Maths.Towards(seated, Rising ? 0 : 1, delta / SitDownSeconds);
        if (seated != was && Seat is { } seat) Node.Position = Vector3.Lerp(standsAt, seat, Maths.Smooth(seated));
        var lies = MathF.Round(Maths.Smooth(seated) * LapSteps) / LapSteps;
        Outfit.Seat(Node, lies > 0 ? new(Height, Backrest, LegsOut, lies) : null);
        Follow(delta);
        reach = Maths.Towards(reach, Holds.Alive && !Rising ? 1 : 0, HandHaste * delta);
        if (Rising && seated <= 0)
        {
            DestroyNow();
            return;
        }
        if (Node.Get<Animator>() is { Human: true } body) Sit(body, Maths.Smooth(seated));
        if (Node.Get<Walker>() is not { } walker) return;
        walker.EaseArms();
        walker.Bearing.NoteHead();
    }

    protected override void OnDestroyed() => Outfit.Seat(Node, null);

    void Follow(float delta)
    {
        if (!Holds.Alive) return;
        var thing = Holds.Position + new Vector3(0, Cup?.High ?? 0.03f, 0);
        halfHeld = Cup?.Half ?? 0;
        if (holdsCake && Holds.Find<MeshRenderer>() is { Mesh: { Alive: true } mesh } drawn)
        {
            halfHeld = HalfLength(drawn, Node.Right);
            thing = Vector3.Transform(mesh.Bounds.Center, drawn.Node.ToWorld);
            thing.Y -= MathF.Max(0, HalfLength(drawn, Vector3.UnitY) - HandOverFoot);
        }
        if (held != Holds) (held, behind, catchesUp) = (Holds, reach > 0 ? hand - thing : default, default);
        behind = Bearing.Sprung(behind, default, ref catchesUp, CrossSeconds, delta);
        hand = thing + behind;
    }

    /// <summary>Metres from a thing's middle to its end that way, however it lies.</summary>
    internal static float HalfLength(MeshRenderer drawn, Vector3 way)
    {
        var turned = Vector3.TransformNormal(way, Matrix4x4.Transpose(drawn.Node.ToWorld));
        return Vector3.Dot(drawn.Mesh!.Bounds.Size / 2, Vector3.Abs(turned));
    }

    // Now and then the feet of a guest at home swing, one after the other; metres.
    float Dangle(float side)
    {
        if (!OwnTime) return 0;
        var swing = SwingWidth * MathF.Max(0, MathF.Sin(SwingPauses * Time.Real));
        return swing * MathF.Sin(SwingSpeed * Time.Real + side);
    }

    void Sit(Animator body, float weight)
    {
        var hips = body.Find(Bone.Hips)!;
        var hipHeight = Height + HipOverSeat * Node.WorldScale.Y / 0.8f;
        var seat = Node.Position + new Vector3(0, hipHeight, 0) + Node.Forward * HipsAhead;
        hips.Position = Vector3.Lerp(hips.Position, seat, Maths.Smooth((seated - HipsSinkFrom) / (1 - HipsSinkFrom)));
        Bow(body, weight);
        foreach (var side in Geo.Sides)
        {
            Leg(body, side, weight);
            Arm(body, side, weight);
        }
    }

    // The head stays level.
    void Bow(Animator body, float weight)
    {
        var (spine, head) = (body.Find(Bone.Spine)!, body.Find(Bone.Head)!);
        var looks = head.Rotation;
        var degrees = weight * (UsualLean + (LeanToEat + Stretch) * Maths.Smooth(reach)) + BendOnTheWay * MathF.Sin(weight * MathF.PI);
        var lean = Quaternion.CreateFromAxisAngle(Vector3.Cross(Vector3.UnitY, Node.Forward), degrees * MathF.PI / 180);
        spine.Rotation = lean * spine.Rotation;
        head.Rotation = looks;
    }

    // Degrees that the back bends for what it holds on the table; whoever eats sits up.
    float Stretch => Math.Clamp(Beyond(hand) / FarthestReach, 0, 1) * FullBend
        * (1 - Maths.Smooth((OverSeat(hand) - PlateOverSeat) / PlateToMouth));

    float OverSeat(Vector3 point) => point.Y - Node.Position.Y - Height;

    // Metres ahead, from where an arm ends.
    float Beyond(Vector3 point) => Vector3.Dot(point - Node.Position, Node.Forward) - ArmsLength;

    void Leg(Animator body, float side, float weight)
    {
        var (ahead, right) = (Node.Forward, Node.Right);
        var (thigh, shin, foot) = side > 0
            ? (Bone.UpperLegR, Bone.LowerLegR, Bone.FootR)
            : (Bone.UpperLegL, Bone.LowerLegL, Bone.FootL);
        var toe = body.Find(foot)!;
        var stood = toe.Position - Node.Position + standsAt;
        var (high, far) = LegsOut ? (Height + HeelHeight, LegsOutReach) : (AnkleHeight, FootReach + Dangle(side));
        var seat = Seat ?? Node.Position;
        var sits = seat + new Vector3(0, high, 0) + ahead * far + right * (side * FootSpread);
        var first = side * Vector3.Dot(seat - standsAt, right) > 0;
        var step = Maths.Smooth((seated - (first ? FirstFootFrom : OtherFootFrom)) / StepShare);
        var swing = MathF.Sin(step * MathF.PI) * (StepRoundCorner * ahead + StepHeight * Vector3.UnitY);
        Limb.Reach(body.Find(thigh), body.Find(shin), toe, Vector3.Lerp(stood, sits, step) + swing, weight * Vector3.UnitY + ahead);
        var points = Maths.Euler(LegsOut ? -ToesUpDegrees - WagPerMetre * Dangle(side) : 0, 0, 0);
        toe.Rotation = Quaternion.Slerp(toe.Rotation, Node.Rotation * points, weight);
    }

    void Arm(Animator body, float side, float weight)
    {
        var (ahead, right) = (Node.Forward, Node.Right);
        var (upper, lower, wrist) = side > 0
            ? (Bone.UpperArmR, Bone.LowerArmR, Bone.HandR)
            : (Bone.UpperArmL, Bone.LowerArmL, Bone.HandL);
        var share = Maths.Smooth(reach);
        const float lapReach = 0.13f;                                     // metres
        const float atHips = 0.13f;                                       // metres to the side
        var grips = Cup != null || holdsCake;
        var (lapAhead, lapAside) = (weight * lapReach, float.Lerp(atHips, 0.06f, weight));       // who gets up leaves the table alone
        var lap = Node.Position + new Vector3(0, Height + 0.2f, 0) + ahead * lapAhead + right * (side * lapAside);
        var over = lap with { Y = MathF.Max(lap.Y, hand.Y) + HandOverEdge };
        if (grips)                                                        // round the table's edge, and past the plate
            over += right * (side * (HandAside + MathF.Max(0, side * Vector3.Dot(hand - lap, right)))) - ahead * lapReach;
        var near = grips ? hand + right * (side * HandAside) : over;      // nothing is grasped through its own middle
        var to = side == Hand ? Past(lap, over, near, hand, share) : lap;
        var raised = Maths.Smooth((to.Y - body.Find(upper)!.Position.Y) / HandOverShoulder);
        var forward = float.Lerp(-0.3f, 0.3f, raised);                    // before the mouth an elbow comes forward
        var elbow = right * side + ahead * forward - Vector3.UnitY * (0.9f * (1 - (side == Hand ? OverCake(to, body.Find(upper)!) : 0)));
        if (side == Hand && grips) Fingers.HoldCup(body, Hand, to, halfHeld, elbow, weight, closes: Maths.Smooth(share / ClosesUntil));
        else Limb.Reach(body.Find(upper), body.Find(lower), body.Find(wrist), to, elbow, weight);
    }

    // A way that bends towards the two in the middle.
    static Vector3 Past(Vector3 from, Vector3 one, Vector3 other, Vector3 to, float share)
    {
        var (first, second, third) = (Vector3.Lerp(from, one, share), Vector3.Lerp(one, other, share), Vector3.Lerp(other, to, share));
        return Vector3.Lerp(Vector3.Lerp(first, second, share), Vector3.Lerp(second, third, share), share);
    }

    // 0 to 1: with a cup that goes to the mouth the elbow points aside, clear of the cake under it.
    float OverCake(Vector3 hand, Node shoulder)
    {
        const float belowShoulder = 0.05f;                                // metres from the shoulder down to where it begins
        return Cup == null ? 0 : Maths.Smooth((hand.Y + belowShoulder - shoulder.Position.Y) / HandOverShoulder);
    }
}
