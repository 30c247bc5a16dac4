namespace Pennyway;

/// Sits a body down, and lets it stand up again: hips on the seat, feet on the floor before it, hands in the lap or on what it eats.
/// Knees and back gather before the hop onto the seat and off it, arms keep the balance in the air, and the seat gives way a little.
/// Works on top of the animation, after the walkers.
[Order(Late = -390)]
public sealed class SeatPose : Component
{
    const float HipOverSeat = 0.09f;                                      // metres
    const float FootReach = 0.21f;                                        // metres
    const float HipsAhead = 0.02f;                                        // metres
    const float FootSpread = 0.07f;                                       // metres
    const float Ankle = 0.044f;                                           // metres
    const float OutReach = 0.345f;                                        // metres, of legs that lie on the seat
    const float Heel = 0.05f;                                             // metres
    const float DrawnReach = 0.17f;                                       // metres, of feet that clear the seat…
    const float SkirtReach = 0.3f;                                        // … and in a skirt, where bent knees would come through
    const float LapFrom = 0.35f;                                          // of the way onto the seat: from there on a skirt lies in the lap…
    const float LapUntil = 0.65f;                                         // … and on the way off until there
    const float SkirtDrawn = 0.4f;                                        // of the way: feet under a skirt are up until there only
    const float DrawsUp = 8;                                              // of a whole movement a second
    const float Unfolds = 3.5f;                                           // of a whole movement a second
    const float ToesUp = 18;                                              // degrees
    const float Wags = 150;                                               // degrees for a metre of swing
    const float Lean = 3;                                                 // degrees towards the table, away from heads in the next chairs
    const float LeanToEat = 2;                                            // degrees more
    const float Swings = 0.045f;                                          // metres
    const float SwingSpeed = 3.4f;                                        // radians a second
    const float SwingsAgain = 0.6f;                                       // radians a second
    const float Dips = 0.045f;                                            // metres that the hips go down before the hop
    const float Bends = 13;                                               // degrees of the back, before it
    const float Lands = 0.34f;                                            // metres a second into the seat
    const float SeatPull = 240;                                           // a spring that swings out once
    const float SeatCalm = 17;
    const float Nods = 300;                                               // degrees of the back for a metre into the seat
    const float HandHaste = 4;                                            // of a whole movement a second
    const float Crosses = 0.14f;                                          // seconds from one thing to the next

    float seated, reach;
    float gathered;                                                       // 0 to 1, before the hop
    float sinks, sinkSpeed;                                               // metres
    float drawnReach;                                                     // metres
    float drawnUntil = 1;                                                 // of the way onto the seat, and off it from there
    float drawn = 1;                                                      // how far the feet are up, on the way onto the seat and off it
    Vector3 hand, behind, catchesUp;                                      // how far from what it holds now
    Node? held;

    /// Metres from the floor to the seat's top; the body stands where the seat's middle is.
    public float Height = CafeLayout.SeatHeight;

    /// Sits so deep that the legs lie on the seat.
    public bool LegsOut;

    /// A hand goes along with it: 1 the right one, -1 the left one.
    public Node? Holds;
    public int Hand = 1;

    /// Sits already, and moves on while the shop stands still.
    public bool OwnTime { get; init; }

    /// Where a bite or a sip goes.
    public Vector3 Mouth => Node.Get<Animator>()?.Find(Bone.Head) is { } head
        ? head.Position + Vector3.Transform(new(0, 0.07f, 0.2f), head.Rotation)
        : Node.Position + Node.Forward * 0.2f + new Vector3(0, 0.75f, 0);

    /// On the way off the seat.
    public bool Rising { get; private set; }

    /// Ends by itself once the body stands.
    public void Rise() => (Rising, gathered) = (true, 0);

    protected override void OnEnabled()
    {
        (drawnReach, drawnUntil) = Wardrobe.InSkirt(Node) ? (SkirtReach, SkirtDrawn) : (DrawnReach, 1);
        if (OwnTime) (gathered, seated, drawn) = (1, 1, 0);
    }

    protected override void LateStep()
    {
        var delta = OwnTime ? Time.RealDelta : Time.Delta;
        gathered = Maths.Towards(gathered, 1, delta / Walker.GathersFor);
        if (gathered >= 1) Hop(delta / Walker.HopsFor);
        Maths.Swing(ref sinks, ref sinkSpeed, 0, SeatPull, SeatCalm, delta);
        drawn = seated < drawnUntil ? Maths.Towards(drawn, 1, DrawsUp * delta) : Maths.Towards(drawn, 0, Unfolds * delta);
        Outfit.Seat(Node, seated > (Rising ? LapUntil : LapFrom) ? new(Height, LegsOut) : null);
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

    void Hop(float share)
    {
        var flies = seated < 1;
        seated = Maths.Towards(seated, Rising ? 0 : 1, share);
        if (flies && seated >= 1) sinkSpeed = -Lands;
    }

    void Follow(float delta)
    {
        if (!Holds.Alive) return;
        var thing = Holds.Position + new Vector3(0, 0.03f, 0);
        if (held != Holds) (held, behind, catchesUp) = (Holds, reach > 0 ? hand - thing : default, default);
        behind = Bearing.Sprung(behind, default, ref catchesUp, Crosses, delta);
        hand = thing + behind;
    }

    /// Now and then the feet of who is at home swing, one after the other; metres.
    float Dangle(int side)
    {
        if (!OwnTime) return 0;
        var swing = Swings * MathF.Max(0, MathF.Sin(SwingsAgain * Time.Real));
        return swing * MathF.Sin(SwingSpeed * Time.Real + side);
    }

    void Sit(Animator body, float weight)
    {
        var hips = body.Find(Bone.Hips)!;
        if (!Rising && weight < 1) Crouch(body, hips, Maths.Smooth(gathered) * (1 - weight));
        var high = Height + HipOverSeat * Node.WorldScale.Y / 0.8f + sinks;
        var seat = Node.Position + new Vector3(0, high, 0) + Node.Forward * HipsAhead;
        hips.Position = Vector3.Lerp(hips.Position, seat, weight);
        Bow(body, weight);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            Leg(body, side, weight);
            Arm(body, side, weight);
        }
    }

    /// The feet stay where they stand.
    void Crouch(Animator body, Node hips, float share)
    {
        Node left = body.Find(Bone.FootL)!, right = body.Find(Bone.FootR)!;
        var (leftAt, leftTurn, rightAt, rightTurn) = (left.Position, left.Rotation, right.Position, right.Rotation);
        hips.Position -= new Vector3(0, Dips * share, 0);
        Limb.Reach(body.Find(Bone.UpperLegL), body.Find(Bone.LowerLegL), left, leftAt, Node.Forward);
        Limb.Reach(body.Find(Bone.UpperLegR), body.Find(Bone.LowerLegR), right, rightAt, Node.Forward);
        (left.Rotation, right.Rotation) = (leftTurn, rightTurn);
    }

    /// The head stays level.
    void Bow(Animator body, float weight)
    {
        var (spine, head) = (body.Find(Bone.Spine)!, body.Find(Bone.Head)!);
        var looks = head.Rotation;
        var gathers = Maths.Smooth(gathered) * (Rising ? weight : 1 - weight);
        var degrees = weight * (Lean + LeanToEat * Maths.Smooth(reach)) + Bends * gathers - Nods * sinks;
        var lean = Quaternion.CreateFromAxisAngle(Vector3.Cross(Vector3.UnitY, Node.Forward), degrees * MathF.PI / 180);
        spine.Rotation = lean * spine.Rotation;
        head.Rotation = looks;
    }

    void Leg(Animator body, int side, float weight)
    {
        var (ahead, right) = (Node.Forward, Node.Right);
        var (thigh, shin, foot) = side > 0
            ? (Bone.UpperLegR, Bone.LowerLegR, Bone.FootR)
            : (Bone.UpperLegL, Bone.LowerLegL, Bone.FootL);
        var toe = body.Find(foot)!;
        var (high, far) = LegsOut ? (Height + Heel, OutReach) : (Ankle, FootReach + Dangle(side));
        var up = Maths.Smooth(drawn);
        (high, far) = (float.Lerp(high, Height + Heel, up), float.Lerp(far, drawnReach, up * (2 - up)));
        var stands = Node.Position + new Vector3(0, high, 0) + ahead * far + right * (side * FootSpread);
        Limb.Reach(body.Find(thigh), body.Find(shin), toe, stands, Vector3.UnitY + ahead, weight);
        var points = Maths.Euler(LegsOut ? -ToesUp - Wags * Dangle(side) : 0, 0, 0);
        toe.Rotation = Quaternion.Slerp(toe.Rotation, Node.Rotation * points, weight);
    }

    void Arm(Animator body, int side, float weight)
    {
        var (ahead, right) = (Node.Forward, Node.Right);
        var (upper, lower, wrist) = side > 0
            ? (Bone.UpperArmR, Bone.LowerArmR, Bone.HandR)
            : (Bone.UpperArmL, Bone.LowerArmL, Bone.HandL);
        var share = Maths.Smooth(reach);
        var lap = Node.Position + new Vector3(0, Height + 0.2f, 0) + ahead * 0.13f + right * (side * 0.06f);
        var balance = Node.Position + new Vector3(0, Height + 0.3f, 0) + right * (side * 0.3f);
        var spread = Maths.Smooth(drawn);
        lap = Vector3.Lerp(lap, balance, spread);
        var to = side == Hand ? Vector3.Lerp(lap, hand, share) : lap;
        var forward = float.Lerp(-0.3f, 0.3f, share);                     // before the mouth an elbow comes forward
        var elbow = Vector3.Lerp(right * side + ahead * forward, -ahead, spread) - Vector3.UnitY * 0.9f;
        Limb.Reach(body.Find(upper), body.Find(lower), body.Find(wrist), to, elbow, weight);
    }
}
