namespace Pennyway;

/// <summary>Moves the shop cat without a single clip:
/// the behaviour names a pose and turns a few dials, springs and habits do the rest.</summary>
[Order(Late = FrameOrder.Late.Bodies)]
public sealed partial class CatRig : Component
{
    const int FirstTailBone = (int)CatBone.Tail0;
    const float SnappyScale = 1.8f;                                       // times as quick
    const float BlendTime = 0.34f;                                        // seconds
    const float SnappyBlend = 0.09f;                                      // seconds
    const float LookFrequency = 8;
    const float LookDamping = 0.72f;

    static readonly (CatBone Leg, CatBone Paw)[] legs =
        [(CatBone.LegFL, CatBone.PawFL), (CatBone.LegFR, CatBone.PawFR), (CatBone.LegBL, CatBone.PawBL), (CatBone.LegBR, CatBone.PawBR)];

    // The model: bones by `CatBone`, how they rest, and where in its leg each paw is.
    [Copied] Node[] bones = [];
    [Copied] SkinRenderer? body;
    [Copied] Vector3[] bindPosition = [], pawOffset = [];
    [Copied] Quaternion[] bindRotation = [];

    // The dials.
    public float Walking { get; set; }                                    // speed; 0.9 is a trot
    public bool Asleep { get; set; }
    public bool Purring { get; set; }
    /// <summary>How strongly she kneads with her front paws, from 0 to 1.</summary>
    public float Knead { get; set; }
    public bool Happy { get; set; }
    /// <summary>Degrees that the head follows a stroke.</summary>
    public float Lean { get; set; }
    public float SlowBlink { get; set; }
    public Vector3? LookAt { get; set; }
    public float Mouth { get; set; }
    public float TailUp { get; set; }
    /// <summary>How far the right eye stays open, whatever the pose says.</summary>
    public float OneEye { get; set; }
    /// <summary>Whether she moves on while the shop stands still.</summary>
    public bool OwnTime { get; set; }

    float[] pawHeight = [];                                               // at bind, over the ground
    Vector3[] euler = [], velocity = [], target = [], scratch = [];
    float[] frequency = [], damping = [];
    CatPose pose = CatPose.Stand, from = CatPose.Stand, now = CatPose.Stand;
    float blendT = 1, blendTime = BlendTime;
    bool snappy, ready;

    float Clock => OwnTime ? Time.Real : Time.Now;
    float ClockDelta => OwnTime ? Time.RealDelta : Time.Delta;

    public CatPose Pose => pose;
    public SkinRenderer? Body => body;
    public Bounds Bounds => body.Alive ? body.Bounds : new(Node.Position, new(0.3f));
    public Node Bone(CatBone bone) => bones[(int)bone];

    /// <summary>The middle of her head, and metres from there to the cheeks.</summary>
    public (Vector3 Middle, float Half) Head
    {
        get
        {
            const float headMiddle = 0.04f;                               // metres from its joint, and as much up
            const float cheekRadius = 0.095f;                             // metres
            var size = Node.WorldScale.X;
            return (Bone(CatBone.Head).Position + headMiddle * size * (Node.Forward + Vector3.UnitY), cheekRadius * size);
        }
    }

    /// <summary>Sets a cat up on the model's root. The bones stand as they rest.</summary>
    public static CatRig Create(Node model, Node[] bones, SkinRenderer body, Vector3[] pawOffset) => model.Add(new CatRig
    {
        bones = bones,
        body = body,
        pawOffset = pawOffset,
        bindPosition = [.. bones.Select(bone => bone.LocalPosition)],
        bindRotation = [.. bones.Select(bone => bone.LocalRotation)],
    });

    protected override void OnCreated() => Init();

    public void Init()
    {
        if (ready || bones.Length == 0 || bindPosition.Length != bones.Length) return;

        int count = bones.Length;
        (euler, velocity, target, scratch) = (new Vector3[count], new Vector3[count], new Vector3[count], new Vector3[count]);
        (frequency, damping) = (new float[count], new float[count]);
        Array.Fill(frequency, 11);
        Array.Fill(damping, 0.88f);
        Spring(CatBone.Neck, 9, 0.62f);
        Spring(CatBone.Head, 7.5f, 0.5f);
        Spring(CatBone.EarL, 16, 0.38f);
        Spring(CatBone.EarR, 16, 0.38f);
        for (var bone = CatBone.LegFL; bone <= CatBone.PawBR; bone++) Spring(bone, 13, 0.92f);
        for (var bone = CatBone.Tail0; bone <= CatBone.Tail4; bone++) Spring(bone, 6.4f - 0.55f * (bone - CatBone.Tail0), 0.42f);

        pawHeight = new float[count];
        foreach (var (_, paw) in legs) pawHeight[(int)paw] = Vector3.Transform(bones[(int)paw].Position, Node.ToLocal).Y;
        StartHabits();
        headYawSign = YawSign(CatBone.Head);
        tailYawSign = YawSign(CatBone.Tail0);
        from = now = pose;
        ready = true;
    }

    /// <summary>Blends into a pose from whatever she does now.</summary>
    public void Set(in CatPose next, bool snappy = false)
    {
        Init();
        (from, pose, blendT) = (now, next, 0);
        (this.snappy, blendTime) = (snappy, snappy ? SnappyBlend : BlendTime);
    }

    /// <summary>Takes a pose at once, all motion stopped.</summary>
    public void Snap(in CatPose next)
    {
        Init();
        if (!ready) return;
        now = from = pose = next;
        blendT = blendTime;
        Aim();
        target.CopyTo(euler, 0);
        Array.Clear(velocity);
        (lookYaw, lookPitch, lookYawVelocity, lookPitchVelocity) = (0, 0, 0, 0);
        (reachVelocity, reachBackVelocity, turnRate, riseRate) = (0, 0, 0, 0);
        (eyesNow, reach, reachBack, tracked) = (next.Eyes, next.ReachF, next.ReachB, false);
        Apply(0);
    }

    protected override void LateStep()
    {
        if (!ready) return;
        float delta = MathF.Min(ClockDelta, 0.1f);
        Track(delta);
        Blend(delta);
        Aim();
        FollowThrough();
        float quick = snappy && blendT < 3 * blendTime ? SnappyScale : 1;
        for (int i = 0; i < euler.Length; i++)
        {
            Follow(ref euler[i].X, ref velocity[i].X, target[i].X, frequency[i] * quick, damping[i], delta);
            Follow(ref euler[i].Y, ref velocity[i].Y, target[i].Y, frequency[i] * quick, damping[i], delta);
            Follow(ref euler[i].Z, ref velocity[i].Z, target[i].Z, frequency[i] * quick, damping[i], delta);
        }
        Apply(delta);
    }

    void Blend(float delta)
    {
        // after its end the clock runs on for the snappy springs
        if (blendT < 3 * blendTime) blendT += delta;
        now = blendT >= blendTime ? pose : CatPose.Lerp(from, pose, Maths.Smooth(blendT / blendTime));
    }

    // What the pose asks of each bone.
    void Aim()
    {
        Array.Clear(target);
        Turn(CatBone.Root, z: now.Roll);
        Turn(CatBone.Hips, now.Hips);
        Turn(CatBone.Spine, now.Spine);
        Turn(CatBone.Neck, now.Neck);
        Turn(CatBone.Head, now.Head, z: now.HeadRoll);
        Turn(CatBone.EarL, now.Ears);
        Turn(CatBone.EarR, now.Ears);
        Turn(CatBone.LegFL, now.FrontLegs);
        Turn(CatBone.PawFL, now.FrontPaws);
        Turn(CatBone.LegFR, now.FrontLegs + now.RaisedLeg);
        Turn(CatBone.PawFR, now.FrontPaws - 0.35f * now.RaisedLeg);
        Turn(CatBone.LegBL, now.BackLegs);
        Turn(CatBone.LegBR, now.BackLegs);
        Turn(CatBone.PawBL, now.BackPaws);
        Turn(CatBone.PawBR, now.BackPaws);
        Turn(CatBone.Tail0, now.TailLift, now.TailWrap);
        for (var bone = CatBone.Tail1; bone <= CatBone.Tail4; bone++) Turn(bone, now.TailCurl, now.TailWrap);
    }

    void Turn(CatBone bone, float x = 0, float y = 0, float z = 0) => target[(int)bone] = new(x, y, z);

    void Spring(CatBone bone, float frequency, float damping) =>
        (this.frequency[(int)bone], this.damping[(int)bone]) = (frequency, damping);

    // A damped spring that stays calm at any frame rate.
    static void Follow(ref float x, ref float speed, float goal, float frequency, float damping, float delta)
    {
        if (delta <= 0) return;
        float drag = 2 * damping * frequency * delta, pull = frequency * frequency * delta, den = 1 + drag + pull * delta;
        float next = (x * (1 + drag) + speed * delta + pull * delta * goal) / den;
        speed = (speed + pull * (goal - x)) / den;
        x = next;
    }

    // Turning left must look like left whatever the bones' own axes are.
    float YawSign(CatBone bone)
    {
        int index = (int)bone;
        if (index >= bones.Length || !bones[index].Alive || bones[index].Parent is not { } parent) return 1;
        var up = Vector3.Transform(Vector3.UnitY, parent.Rotation * bindRotation[index]);
        return Vector3.Dot(up, Node.Up) >= 0 ? 1 : -1;
    }
}
