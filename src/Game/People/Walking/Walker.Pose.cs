namespace Pennyway;

/// What hands and head do on top of the animator's pose.
partial class Walker
{
    const float HandHaste = 45, EyesHaste = 4, KneesHaste = 5;            // a second: after a thing on its way; of the head's turn; until who stops may crouch

    const float Bow = 0.26f, Twist = 0.26f;                               // radians, of who stretches

    const float HeldHigh = 0.7f;                                          // of the way from a held thing up to the head

    /// 0 to 1: for what is too far for an arm.
    public float Stretches { get; set; }

    readonly Stance stance = new();
    readonly Tendons tendons = new(Bone.Spine, Bone.Chest, Bone.Head, Bone.UpperArmL, Bone.LowerArmL, Bone.UpperArmR, Bone.LowerArmR);
    Node? head, chest, brought;
    Vector3? before;                                                      // where the right hand is held, in the body's own frame
    float stands = 1;                                                     // 0 in passing: legs that walk neither crouch nor stretch
    float eyesOn, eyesTo = 1, letGoAt = -1;                               // how far the head goes with the right hand
    bool rigged, rigChecked, poseHeld, ownCulling;

    public bool Reaching => RightArm.There;
    public Vector3 ReachPoint => RightArm.Target;
    public Vector3? Wrist => FindRig() ? RightArm.Wrist : null;

    /// The middle of each hand, where a bar or a handle lies.
    public Vector3 RightFist => FindRig() && RightArm.Fist is { } fist ? fist : Vector3.Transform(new(0.3f, 0.62f, 0.05f), Node.ToWorld);
    public Vector3 LeftFist => FindRig() && LeftArm.Fist is { } fist ? fist : Vector3.Transform(new(-0.3f, 0.62f, 0.05f), Node.ToWorld);

    internal Arm RightArm { get; } = new(1);
    internal Arm LeftArm { get; } = new(-1);

    /// Reaches with the right hand until told to let go.
    public void ReachFor(Vector3 point)
    {
        stance.For(point.Y - Node.Position.Y, atOnce: !RightArm.Busy, Node);
        if (!RightArm.Busy) (eyesOn, stands) = (1, Walking(travel) ? 0 : 1);
        (before, brought, eyesTo, letGoAt) = (null, null, 1, -1);
        RightArm.Reach(point);
        HoldPose(true);
    }

    /// Holds the right hand at a place before the body, which turns and walks with it. Metres: right, up, ahead; `looks`: how far the head goes with it.
    public void HandBefore(Vector3 place, float looks = 1)
    {
        ReachFor(FromBody(place));
        (before, eyesTo) = (place, looks);
    }

    /// Lets go by itself after some seconds; 0: not at all.
    public void HandTo(Vector3 point, float seconds, float looks = 1)
    {
        ReachFor(point);
        eyesTo = looks;
        letGoAt = seconds > 0 ? Time.Now + seconds : -1;
    }

    /// The hand goes along with a thing that is on its way somewhere.
    public void Bring(Node thing, float seconds)
    {
        var from = RightArm.Busy ? RightArm.Target : thing.Position;
        HandTo(thing.Position, seconds);
        RightArm.Reach(from);
        brought = thing;
    }

    public void LetGo()
    {
        (brought, before, letGoAt) = (null, null, -1);
        RightArm.Rest();
        LeftArm.Rest();
    }

    /// The left hand goes to a point and stays with it.
    public void ReachLeft(Vector3 point)
    {
        LeftArm.Reach(point);
        HoldPose(true);
    }

    public void HoldPose(bool hold)
    {
        if (!animator.Alive || hold == poseHeld) return;
        poseHeld = hold;
        if (hold) ownCulling = animator.AlwaysAnimate;
        animator.AlwaysAnimate = hold || ownCulling;
    }

    /// Where a hand takes goods from a compartment.
    public Vector3 GrabPoint(Section section)
    {
        var anchor = section.Node.Position + new Vector3(0, 0.07f, 0);
        var toMe = Crowd.Flat(Node.Position - anchor);
        var distance = toMe.Length();
        return distance < 1e-4f ? anchor : anchor + toMe / distance * MathF.Min(distance, 0.12f);
    }

    public Vector3 FromBody(Vector3 place) => Node.Position + Vector3.Transform(place, Node.Rotation);

    void PoseHands()
    {
        var delta = Time.Delta;
        if (letGoAt > 0 && Time.Now >= letGoAt) LetGo();
        if (brought.Alive) RightArm.Reach(Vector3.Lerp(RightArm.Target, brought.Position, 1 - MathF.Exp(-HandHaste * delta)));
        else if (before is { } place) RightArm.Reach(FromBody(place));
        RightArm.Step(delta, Node, before != null, brought.Alive ? 1.6f : 1);
        LeftArm.Step(delta, Node, held: false);
        if (!RightArm.Busy && !LeftArm.Busy)
        {
            if (chatHead <= 0 && !PosesItself) HoldPose(false);
            return;
        }
        if (!animator.Alive) return;
        HoldPose(true);
        if (!FindRig()) return;

        stance.Step(delta);
        stands = Maths.Towards(stands, Walking(travel) ? 0 : 1, KneesHaste * delta);
        eyesOn = Maths.Towards(eyesOn, eyesTo, EyesHaste * delta);
        if (!PosesItself) stance.Pose(Node, RightArm.Out * stands);
        Lean(chest, RightArm.At, RightArm.Out * (0.18f + 0.16f * stance.Squat), 1e-4f);
        Lean(head, Shown(RightArm.At), RightArm.Out * eyesOn * 0.45f, 1e-4f);
        Lean(chest, LeftArm.At, LeftArm.Out * 0.14f, 1e-4f);
        Lean(head, LeftArm.At, LeftArm.Out * 0.12f, 1e-4f);
        Stretch(Maths.Smooth(Stretches));
        RightArm.Put(Node, RightArm.At, RightArm.Out);
        LeftArm.Put(Node, LeftArm.At, LeftArm.Out);
    }

    /// Over what is held before the body nobody bows so low that the mouth is hidden.
    Vector3 Shown(Vector3 thing) => before == null || !head.Alive ? thing : thing with { Y = float.Lerp(thing.Y, head.Position.Y, HeldHigh) };

    /// The right shoulder comes forward; the face stays where it is.
    void Stretch(float share)
    {
        if (share <= 0 || !spine.Alive || !chest.Alive || !head.Alive) return;
        var face = head.Rotation;
        // half at each joint, or a print on the shirt would be wrung
        var half = Quaternion.CreateFromAxisAngle(Node.Right, Bow / 2 * share) * Quaternion.CreateFromAxisAngle(Node.Up, -Twist / 2 * share);
        spine.Rotation = half * spine.Rotation;
        chest.Rotation = half * chest.Rotation;
        head.Rotation = face;
    }

    /// Turns a part of the body a little towards a point.
    void Lean(Node? part, Vector3 point, float weight, float nearest)
    {
        if (weight <= 0 || !part.Alive) return;
        var toward = point - part.Position;
        if (toward.LengthSquared() < nearest) return;
        part.Rotation = Quaternion.Slerp(Quaternion.Identity, Maths.Between(Node.Forward, Vector3.Normalize(toward)), weight) * part.Rotation;
    }

    /// Puts the right hand at a point for this frame; where it really is, as arms are short.
    public Vector3 RaiseHand(Vector3 point)
    {
        if (!FindRig()) return point;
        RightArm.Put(Node, point);
        return RightFist;
    }

    public Node? BoneOf(Bone bone) => animator.Alive && animator.Human ? animator.Find(bone) : null;

    public bool FindRig()
    {
        if (rigChecked) return rigged;
        if (!animator.Alive) return false;
        rigChecked = true;
        if (!animator.Human) return false;
        RightArm.Bind(animator);
        LeftArm.Bind(animator);
        stance.Bind(animator);
        tendons.Bind(animator);
        (head, chest, spine) = (animator.Find(Bone.Head), animator.Find(Bone.Chest), animator.Find(Bone.Spine));
        return rigged = RightArm.Bound;
    }
}
