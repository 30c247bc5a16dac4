namespace Pennyway;

// The joints that people's own movements turn, on top of the animator's pose.
partial class Walker
{
    readonly Tendons tendons = new(Bone.Spine, Bone.Chest, Bone.Head, Bone.UpperArmL, Bone.LowerArmL, Bone.UpperArmR, Bone.LowerArmR);
    readonly Tendons armTendons = new(Bone.UpperArmL, Bone.LowerArmL, Bone.UpperArmR, Bone.LowerArmR);
    bool rigged, rigChecked, poseHeld, ownCulling;

    internal Animator? Figure => animator;
    internal Node? HeadBone { get; private set; }
    internal Node? ChestBone { get; private set; }
    internal Node? SpineBone { get; private set; }
    internal bool Rigged => rigged;

    public Node? BoneOf(Bone bone) => animator.Alive && animator.Human ? animator.Find(bone) : null;

    public bool FindRig()
    {
        if (rigChecked) return rigged;
        if (!animator.Alive) return false;
        rigChecked = true;
        if (!animator.Human) return false;
        Arms.Bind(animator);
        tendons.Bind(animator);
        armTendons.Bind(animator);
        (HeadBone, ChestBone, SpineBone) = (animator.Find(Bone.Head), animator.Find(Bone.Chest), animator.Find(Bone.Spine));
        return rigged = Arms.Right.Bound;
    }

    /// <summary>Keeps the arms from snapping, for what puts the hands somewhere else once the body has its pose: a mop, a table.</summary>
    internal void EaseArms()
    {
        if (FindRig()) armTendons.Ease();
    }

    /// <summary>Holds the pose of a body out of sight, or lets the animator go on for it.</summary>
    public void HoldPose(bool hold)
    {
        if (!animator.Alive || hold == poseHeld) return;
        poseHeld = hold;
        if (hold) ownCulling = animator.AlwaysAnimate;
        animator.AlwaysAnimate = hold || ownCulling;
    }

    /// <summary>Turns a part of the body a little towards a point,
    /// and less and less once that is behind, so that it doesn't fly round to the other shoulder.</summary>
    internal void Lean(Node? part, Vector3 point, float weight, float nearest)
    {
        const float losesFrom = -0.3f;                                    // cosine to the way ahead
        if (weight <= 0 || !part.Alive) return;
        var toward = point - part.Position;
        if (toward.LengthSquared() < nearest) return;
        toward = Vector3.Normalize(toward);
        weight *= Maths.Smooth((1 + Vector3.Dot(Node.Forward, toward)) / (1 + losesFrom));
        part.Turn(Quaternion.Slerp(Quaternion.Identity, Maths.Between(Node.Forward, toward), weight));
    }

    /// <summary>Where a place seen from the body is in the shop: metres right of, over and ahead of where it shows.</summary>
    public Vector3 FromBody(Vector3 place) => Node.Position + Bearing.ShownOffset + Vector3.Transform(place, Node.Rotation);

    /// <summary>Where a hand takes goods from a compartment.</summary>
    public Vector3 GrabPoint(Section section)
    {
        var anchor = section.Node.Position + new Vector3(0, 0.07f, 0);
        var toMe = Crowd.Flat(Node.Position - anchor);
        var distance = toMe.Length();
        return distance < 1e-4f ? anchor : anchor + toMe / distance * MathF.Min(distance, 0.12f);
    }
}
