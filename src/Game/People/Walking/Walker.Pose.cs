namespace Pennyway;

/// What hands and head do on top of the animator's pose.
partial class Walker
{
    const float ReachSpeed = 3.5f, HandHaste = 18;                        // a second: of a full reach; after a thing on its way

    Node? shoulder, elbow, wrist, head, hips, chest, brought;
    Vector3 reachAt;
    float reach, reachTo, tiptoe, letGoAt = -1;
    bool rigged, rigChecked, poseHeld, ownCulling;

    public bool Reaching => reach > 0.6f;
    public Vector3 ReachPoint => reachAt;
    public Vector3? Wrist => FindRig() && wrist.Alive ? wrist.Position : null;

    /// Reaches with the right hand until told to let go.
    public void ReachFor(Vector3 point)
    {
        reachAt = point;
        reachTo = 1;
        tiptoe = Math.Clamp((point.Y - Node.Position.Y - 0.95f) / 0.4f, 0, 1);
        HoldPose(true);
    }

    /// Lets go by itself after some seconds; 0: not at all.
    public void HandTo(Vector3 point, float seconds)
    {
        ReachFor(point);
        letGoAt = seconds > 0 ? Time.Now + seconds : -1;
    }

    /// The hand goes along with a thing that is on its way somewhere.
    protected void Bring(Node thing, float seconds)
    {
        var from = reach > 0 ? reachAt : thing.Position;
        HandTo(thing.Position, seconds);
        (reachAt, brought) = (from, thing);
    }

    public void LetGo()
    {
        brought = null;
        reachTo = 0;
        letGoAt = -1;
    }

    protected void HoldPose(bool hold)
    {
        if (!animator.Alive || hold == poseHeld) return;
        poseHeld = hold;
        if (hold) ownCulling = animator.AlwaysAnimate;
        animator.AlwaysAnimate = hold || ownCulling;
    }

    /// Where a hand takes goods from a compartment.
    protected Vector3 GrabPoint(Section section)
    {
        var anchor = section.Node.Position + new Vector3(0, 0.07f, 0);
        var toMe = Crowd.Flat(Node.Position - anchor);
        var distance = toMe.Length();
        return distance < 1e-4f ? anchor : anchor + toMe / distance * MathF.Min(distance, 0.12f);
    }

    void PoseArm()
    {
        if (letGoAt > 0 && Time.Now >= letGoAt) LetGo();
        if (brought.Alive) reachAt = Vector3.Lerp(reachAt, brought.Position, 1 - MathF.Exp(-HandHaste * Time.Delta));
        reach = Maths.Towards(reach, reachTo, ReachSpeed * Time.Delta);
        if (reach <= 0)
        {
            if (chatHead <= 0 && !PosesItself) HoldPose(false);
            return;
        }
        if (!animator.Alive) return;
        HoldPose(true);
        if (!FindRig()) return;

        var weight = Maths.Smooth(Math.Clamp(reach, 0, 1));
        if (hips.Alive) hips.Position += new Vector3(0, weight * tiptoe * 0.05f, 0);
        var target = reachAt + Node.Right * 0.1f + new Vector3(0, tiptoe * 0.14f, 0);
        Lean(chest, target, weight * 0.18f, 1e-4f);
        Aim(shoulder!, elbow!.Position, target, weight);
        Aim(elbow, wrist!.Position, target, weight);
        Lean(head, reachAt, weight * 0.45f, 1e-4f);
    }

    /// Turns a joint so that its child points at the target.
    protected static void Aim(Node joint, Vector3 child, Vector3 target, float weight)
    {
        Vector3 now = child - joint.Position, wanted = target - joint.Position;
        if (now.LengthSquared() < 1e-6f || wanted.LengthSquared() < 1e-6f) return;
        joint.Rotation = Quaternion.Slerp(Quaternion.Identity, Maths.Between(now, wanted), weight) * joint.Rotation;
    }

    /// Turns a part of the body a little towards a point.
    void Lean(Node? part, Vector3 point, float weight, float nearest)
    {
        if (!part.Alive) return;
        var toward = point - part.Position;
        if (toward.LengthSquared() < nearest) return;
        part.Rotation = Quaternion.Slerp(Quaternion.Identity, Maths.Between(Node.Forward, Vector3.Normalize(toward)), weight) * part.Rotation;
    }

    /// Puts the right hand at a point for this frame; where it really is, as arms are short.
    protected Vector3 RaiseHand(Vector3 point)
    {
        if (!FindRig()) return point;
        Aim(shoulder!, elbow!.Position, point, 1);
        Aim(elbow, wrist!.Position, point, 1);
        return wrist.Position;
    }

    protected Node? BoneOf(Bone bone) => animator.Alive && animator.Human ? animator.Find(bone) : null;

    protected bool FindRig()
    {
        if (rigChecked) return rigged;
        if (!animator.Alive) return false;
        rigChecked = true;
        if (!animator.Human) return false;
        (shoulder, elbow, wrist) = (animator.Find(Bone.UpperArmR), animator.Find(Bone.LowerArmR), animator.Find(Bone.HandR));
        (head, hips, chest, spine) = (animator.Find(Bone.Head), animator.Find(Bone.Hips), animator.Find(Bone.Chest), animator.Find(Bone.Spine));
        return rigged = shoulder.Alive && elbow.Alive && wrist.Alive;
    }
}
