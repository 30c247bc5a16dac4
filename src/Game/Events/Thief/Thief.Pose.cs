namespace Pennyway;

// How he sneaks: knees high, toes down, a paw before the chin. The sack hangs from the left hand, behind his shoulder.
partial class Thief
{
    const float TiptoeLength = 0.62f;                                     // metres that two of his steps cover
    const float WalksFromPace = 0.3f;                                     // metres a second from which he counts as walking

    const float SackLean = 52;                                            // degrees that it leans against his back
    const float SackLeanAcross = 20;                                      // degrees that it leans towards his back's middle

    static readonly Vector3 sackHand = new(-0.255f, 0.73f, 0.05f);        // in the body's own frame

    Node sackRoot = null!, bulge = null!;
    Vector3 wasAt;
    float phase, sneak = 1, stagger, walking, lookTo, look, shown, swelling, swing, swinging;

    void TakeSack(ShopCatalog catalog)
    {
        sackRoot = new("Sack", Node) { Scale = new(1 / Node.WorldScale.Y) };
        bulge = ThiefLook.Sack(sackRoot, catalog);
    }

    void Relax()
    {
        wasAt = Node.Position;
        sneak = 1;
        stagger = walking = lookTo = look = 0;
        shown = swelling = swing = swinging = 0;
    }

    // Something went in or out: the sack bulges and swings.
    void Swell(float by)
    {
        swelling += by;
        swinging += Dice.Free.Value() < 0.5f ? -180 : 180;
    }

    protected override void Carry()
    {
        float seconds = Time.Delta;
        if (seconds <= 0 || !animator.Alive) return;
        var moved = Crowd.Flat(Node.Position - wasAt).Length();
        wasAt = Node.Position;
        phase += moved / TiptoeLength;
        stagger = Maths.Towards(stagger, 0, 2.8f * seconds);
        sneak = Maths.Towards(sneak, Fleeing ? 0 : 1, 2.5f * seconds);
        look = Maths.Towards(look, lookTo, 5 * seconds);
        walking = Maths.Towards(walking, Math.Clamp(moved / seconds / WalksFromPace, 0, 1), 6 * seconds);

        if (BoneOf(Bone.Spine) is { } spine) Turn(spine, Node.Right, 12 * sneak + 16 * walking * (1 - sneak) - 26 * stagger);
        if (BoneOf(Bone.Head) is { } head)
        {
            Turn(head, Node.Right, -8 * sneak + 12 * stagger);
            Turn(head, Vector3.UnitY, 38 * look);
        }
        Step(walking * sneak);
        Arms.RaiseHand(At(sackHand), left: true);
        Hang(seconds);
    }

    // One foot high in the air while the other stands on its toes.
    void Step(float share)
    {
        if (share <= 0) return;
        var (sin, cos) = MathF.SinCos(phase * MathF.Tau);
        if (BoneOf(Bone.Hips) is { } hips) hips.Position += new Vector3(0, share * (0.02f + 0.012f * MathF.Abs(sin)), 0);
        var (right, left) = (MathF.Max(0, cos), MathF.Max(0, -cos));
        Foot(Bone.UpperLegR, Bone.LowerLegR, Bone.FootR, 1, right, left);
        Foot(Bone.UpperLegL, Bone.LowerLegL, Bone.FootL, -1, left, right);
        if (Arms.Reaching) return;
        var chin = At(new(0.11f, 0.74f + 0.02f * sin, 0.235f));
        Limb.Reach(BoneOf(Bone.UpperArmR), BoneOf(Bone.LowerArmR), BoneOf(Bone.HandR), chin, Node.Right - Vector3.UnitY * 0.9f, share);

        void Foot(Bone upper, Bone lower, Bone end, int side, float up, float other)
        {
            if (BoneOf(end) is not { } foot) return;
            var place = At(new(0.065f * side, 0.085f + 0.15f * up, 0.17f * up - 0.13f * other));
            var knee = Node.Forward + Node.Right * (0.25f * side);
            Limb.Reach(BoneOf(upper), BoneOf(lower), foot, place, knee, share);
            var toesDown = Quaternion.CreateFromAxisAngle(Vector3.UnitX, (46 - 16 * up) * MathF.PI / 180);
            foot.Rotation = Quaternion.Slerp(foot.Rotation, Node.Rotation * toesDown, share);
        }
    }

    // The sack swells and swings like a spring.
    void Hang(float seconds)
    {
        Maths.Swing(ref shown, ref swelling, Loot, 90, 11, seconds);
        bulge.Scale = ThiefLook.SackSize(MathF.Max(shown, 0));
        Maths.Swing(ref swing, ref swinging, 7 * walking * MathF.Sin(phase * MathF.Tau), 70, 7, seconds);
        sackRoot.Rotation = Node.Rotation * Maths.Euler(SackLean - 14 * stagger, 0, SackLeanAcross + swing);
        sackRoot.Position = (Arms.Left.Grasp(Node, sackRoot.Up) ?? At(sackHand)) - ThiefLook.GripOverNeck * sackRoot.Up;
    }

    // A place in the body's own frame; it is modelled at the size it has in the shop.
    Vector3 At(Vector3 place) => Node.Position + Vector3.Transform(place, Node.Rotation);

    static void Turn(Node joint, Vector3 axis, float degrees) =>
        joint.Rotation = Quaternion.CreateFromAxisAngle(axis, degrees * MathF.PI / 180) * joint.Rotation;
}
