namespace Pennyway;

/// <summary>Keeps a foot that stands where it stands, whatever the body above does:
/// turn, brake, swerve. Left too far behind, it takes a small step.</summary>
[Order(Late = FrameOrder.Late.Limbs)]
public sealed class Footing : Component
{
    // Metres
    const float DownWithin = 0.005f;                                      // a sole nearer to the floor than this carries weight
    const float WalkingBehind = 0.15f;                                    // that a foot stays behind, walking
    const float SkirtBehind = 0.04f;                                      // the same in a long skirt, which a shin would come through
    const float StandingBehind = 0.055f;                                  // that it stays behind, standing
    const float JumpLength = 0.3f;                                        // in a frame: the body was put elsewhere
    const float StepHeight = 0.028f;
    const float LiftHeight = 0.02f;                                       // of a foot in the air, so that it doesn't brush the floor
    const float FullLiftFrom = 0.02f;                                     // a foot so far from its place is lifted
    const float MostSink = 0.03f;                                         // that knees give way
    const float Slack = 0.001f;                                           // no knee is ever quite straight
    const float InPlaceWithin = 0.0003f;                                  // a foot is in place

    // Degrees that a standing foot lets the body turn over it
    const float StandingTwist = 24;                                       // standing
    const float WalkingTwist = 52;                                        // walking

    const int Rounds = 3;                                                 // until a knee is bent: it isn't a perfect hinge
    const float StepSeconds = 0.12f;
    const float RiseSeconds = 0.04f;
    const float RecoverSpeed = 14;                                        // how fast a foot in the air swings back to its place, a second

    // Under the ankle: heel and toe.
    static readonly Vector3[] sole = [new(0, -0.055f, -0.05f), new(0, -0.055f, 0.12f)];

    sealed class Leg(Node hip, Node knee, Node ankle)
    {
        public readonly Node Hip = hip, Knee = knee, Ankle = ankle;
        public readonly Vector3[] Sole = new Vector3[2], Was = new Vector3[2];
        public Vector3 Behind, To;
        /// <summary>Degrees by which the foot points elsewhere than its leg.</summary>
        public float Twist;
        public float Step = -1;

        public float Turns => Step >= 0 ? Twist * (1 - Swung) : Twist;

        /// <summary>How far a stepping foot has gone over, from 0 to 1. It goes up first, then over, then down: nothing slides.</summary>
        public float Swung => Maths.Smooth((Step - 0.15f) / 0.7f);
        public bool Stood;
        /// <summary>Seconds since the foot left the floor.</summary>
        public float AirSeconds;
    }

    readonly Tendons tendons = new(Bone.UpperLegL, Bone.LowerLegL, Bone.UpperLegR, Bone.LowerLegR);
    Leg[] legs = [];
    Animator? animator;
    Node? body, hips;
    Vector3 bodyWas;
    float yawWas;

    protected override void OnEnabled()
    {
        body = Node.Parent;
        animator = body?.Get<Animator>();
        foreach (var leg in legs) Forget(leg);
    }

    protected override void LateStep()
    {
        // only a pose written afresh may be bent
        if (!body.Alive || animator is not { Alive: true, Enabled: true, States: not null } || !Bound()) return;
        Stand(body);
        tendons.Ease();
    }

    void Stand(Node body)
    {
        var jumped = Vector3.DistanceSquared(body.Position, bodyWas) > JumpLength * JumpLength;
        var walks = animator is { State: Walker.WalkState, OnSpot: false };
        float floor = body.Position.Y, yaw = Maths.Yaw(body.Forward);
        var turned = MathF.IEEERemainder(yaw - yawWas, 360);
        (bodyWas, yawWas) = (body.Position, yaw);
        foreach (var leg in legs)
        {
            if (leg.Step < 0) leg.Twist = Twisted(leg, turned);
            if (leg.Turns != 0) leg.Ankle.Turn(Quaternion.CreateFromAxisAngle(Vector3.UnitY, leg.Turns * MathF.PI / 180));
            for (int i = 0; i < 2; i++) (leg.Was[i], leg.Sole[i]) = (leg.Sole[i], Vector3.Transform(sole[i], leg.Ankle.ToWorld));
            if (jumped) Forget(leg);
            if (Time.Delta > 0) Follow(leg, floor, walks);
        }
        if (legs[0].Behind == default && legs[1].Behind == default) return;
        foreach (var leg in legs) leg.To = Aim(leg);
        Sink();
        var toHips = hips!.ToLocal;
        foreach (var leg in legs) Place(leg, toHips);
    }

    static float Twisted(Leg leg, float turned) => leg.Stood
        ? Math.Clamp(leg.Twist - turned, -WalkingTwist, WalkingTwist)
        : leg.Twist * MathF.Exp(-RecoverSpeed * Time.Delta);

    bool Bound()
    {
        if (legs.Length > 0) return true;
        if (animator!.Find(Bone.FootL) is not { } left || animator.Find(Bone.FootR) is not { } right) return false;
        hips = animator.Find(Bone.Hips);
        tendons.Bind(animator);
        legs =
        [
            new(animator.Find(Bone.UpperLegL)!, animator.Find(Bone.LowerLegL)!, left),
            new(animator.Find(Bone.UpperLegR)!, animator.Find(Bone.LowerLegR)!, right),
        ];
        return true;
    }

    static void Forget(Leg leg) => (leg.Behind, leg.Twist, leg.Step, leg.Stood) = (default, 0, -1, false);

    void Follow(Leg leg, float floor, bool walks)
    {
        // heel and toe by how much each, if they carried weight all along: a twisted foot isn't quite as long
        var (moved, ends, stands) = (Vector3.Zero, 0, false);
        for (int i = 0; i < 2; i++)
        {
            if (leg.Sole[i].Y - floor >= DownWithin) continue;
            stands = true;
            if (leg.Was[i].Y - floor < DownWithin) (moved, ends) = (moved + leg.Sole[i] - leg.Was[i], ends + 1);
        }
        if (leg.Step >= 0)
        {
            leg.Step += Time.Delta / StepSeconds;
            if (leg.Step < 1) return;
            (leg.Behind, leg.Twist, leg.Step) = (default, 0, -1);
        }
        else if (stands && leg.Stood)
        {   // whatever its sole moved by since the last frame, it didn't
            leg.Behind -= Crowd.Flat(moved / Math.Max(ends, 1));
            float far = leg.Behind.Length(), farthest = animator!.Narrow ? SkirtBehind : WalkingBehind;
            if (far > farthest) leg.Behind *= farthest / far;
            var (mostBehind, mostTwist) = walks ? (farthest, WalkingTwist - 1) : (StandingBehind, StandingTwist);
            var strained = far > mostBehind || MathF.Abs(leg.Twist) > mostTwist;
            if (strained && legs[0].Step < 0 && legs[1].Step < 0) leg.Step = 0;
        }
        else if (!stands) leg.Behind *= MathF.Exp(-RecoverSpeed * Time.Delta);
        leg.Stood = stands;
        leg.AirSeconds = stands ? 0 : leg.AirSeconds + Time.Delta;
    }

    // Where the ankle belongs.
    static Vector3 Aim(Leg leg)
    {
        var off = leg.Behind;
        if (leg.Step >= 0) off = off * (1 - leg.Swung) + new Vector3(0, MathF.Sin(leg.Step * MathF.PI) * StepHeight, 0);
        else if (leg.AirSeconds > 0)
            off.Y = LiftHeight * MathF.Min(leg.AirSeconds / RiseSeconds, 1) * MathF.Min(off.Length() / FullLiftFrom, 1);
        return leg.Ankle.Position + off;
    }

    // Goes down a little in the knees, so that a standing foot is in reach.
    void Sink()
    {
        float missing = 0;
        foreach (var leg in legs)
        {
            var thigh = Vector3.Distance(leg.Hip.Position, leg.Knee.Position);
            var shin = Vector3.Distance(leg.Knee.Position, leg.Ankle.Position);
            var reach = thigh + shin - Slack;
            var to = leg.To - leg.Hip.Position;
            float aside = to.X * to.X + to.Z * to.Z;
            if (leg.Stood && aside < reach * reach) missing = MathF.Max(missing, -to.Y - MathF.Sqrt(reach * reach - aside));
        }
        if (missing > 0) hips!.Position -= new Vector3(0, MathF.Min(missing, MostSink), 0);
    }

    // Bends hip and knee so that the ankle comes to its place. The foot keeps its turn.
    // In the body's own measures, where bones keep their length under any build.
    void Place(Leg leg, in Matrix4x4 toHips)
    {
        Vector3 knee = leg.Knee.LocalPosition, ankle = leg.Ankle.LocalPosition;
        var to = Vector3.Transform(leg.To, toHips) - leg.Hip.LocalPosition;
        Quaternion thighWas = leg.Hip.LocalRotation, shinWas = leg.Knee.LocalRotation, bent = shinWas;
        var way = knee + Vector3.Transform(ankle, shinWas);               // from the hip to the ankle, seen from the thigh
        if (Vector3.DistanceSquared(Vector3.Transform(way, thighWas), to) < InPlaceWithin * InPlaceWithin) return;

        float thigh = knee.Length(), shin = ankle.Length(), wanted = MathF.Min(to.Length(), thigh + shin - Slack / 2);
        for (int round = 0; round < Rounds && MathF.Abs(way.Length() - wanted) > InPlaceWithin / 2; round++)
        {
            bent *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, Bend(thigh, shin, way.Length()) - Bend(thigh, shin, wanted));
            way = knee + Vector3.Transform(ankle, bent);
        }
        var turned = Maths.Between(Vector3.Transform(way, thighWas), to) * thighWas;
        (leg.Hip.LocalRotation, leg.Knee.LocalRotation) = (turned, bent);
        leg.Ankle.LocalRotation = Quaternion.Normalize(Quaternion.Conjugate(turned * bent) * thighWas * shinWas * leg.Ankle.LocalRotation);
    }

    // The angle inside a knee when hip and ankle are so far apart.
    static float Bend(float thigh, float shin, float apart) =>
        MathF.Acos(Math.Clamp((thigh * thigh + shin * shin - apart * apart) / (2 * thigh * shin), -1, 1));
}
