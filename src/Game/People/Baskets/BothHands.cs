namespace Pennyway;

/// <summary>What hangs from somebody's hands: a basket or a bag in the left, a second thing in the right.</summary>
public sealed class BothHands(Walker guest)
{
    const float ArmShare = 0.82f;                                         // of the arm's pose
    const float Haste = 5;                                                // a second
    const float FreeAhead = 0.4f;                                         // metres free before whoever takes the basket into both hands
    const float ClearOfLegs = 0.8f;                                       // of the left arm's way there: only then the basket turns across

    // Which way the left arm hangs; the right one is mirrored
    static readonly Vector3 upperArm = new(-0.69f, -1, -0.25f);
    static readonly Vector3 forearmAt = new(-0.35f, -0.5f, 0.7f);
    static readonly Vector3 upperOverSkirtAt = new(-0.72f, -1, -0.05f);   // higher and farther out
    static readonly Vector3 forearmOverSkirt = new(-0.55f, -0.42f, 0.75f);
    static readonly Vector3 forearmAtSide = new(-0.3f, -1, 0.15f);        // with what pulls up instead of down
    static readonly Vector3 mirrored = new(-1, 1, 1);

    static readonly Vector3 beforeBody = new(0.05f, 0.6f, 0.3f);          // the right hand of two that hold a basket before the body

    readonly ElbowRoom? leftRoom = guest is Shopper shopper ? new(shopper, -1) : null;
    readonly ElbowRoom? rightRoom = guest is Shopper shopper ? new(shopper, 1) : null;
    bool? skirt;
    bool leftFloats;                                                      // what the left hand has, or had last
    float left, right;                                                    // how far an arm has given in to its load
    float across;                                                         // how far what the left hand carries has come before the body
    Vector3 leftLean, rightLean;

    public HandLoad Left { get; } = new();
    public HandLoad Right { get; } = new();

    /// <summary>Takes the basket into both hands of whoever stands about alone, unless goods are piled where the other hand would be.
    /// A balloon stays in one: its string would go up before the face.</summary>
    public void Fold()
    {
        if (guest.Arms is not { Folded: false, Right.Busy: false } arms) return;
        if (ThingIn(Left) is not { } thing || Bundle.Floats(thing) || Right.Thing.Alive) return;
        if (guest.Accompanied || guest is Shopper { Goods.Piled: true }) return;
        var ahead = guest.FromBody(new(0, 0, FreeAhead));
        if (!Crowd.Standing(ahead, guest.Node, FreeAhead) && !FloorBlocks.Blocked(ahead, FreeAhead / 2)) arms.Fold(beforeBody);
    }

    /// <summary>Holds what is carried beside and before the body, clear of the legs.
    /// An arm comes there, and back to its swing, within a moment.</summary>
    public void Mind()
    {
        if (ThingIn(Left) is { } taken) leftFloats = Bundle.Floats(taken);
        if (Weigh(Left, ref left))
        {
            var share = ArmShare * Maths.Smooth(left) * (1 - guest.Arms.Left.StretchShare * guest.Arms.Left.StretchShare);
            Hang(guest.Arms.Left, Left, leftRoom, ref leftLean, Vector3.One, share);
        }
        var before = guest.Doors.Confined || guest.Arms is { Folded: true, Left.StretchShare: > ClearOfLegs };
        across = Maths.Towards(across, before ? 1 : 0, Haste * Time.Delta);
        if (ThingIn(Left) is { } thing)
        {
            var share = Maths.Smooth(across);
            var hand = guest.Arms.Left.Grasp(guest.Node, thing.Right) ?? guest.Arms.LeftFist;
            if (guest.Arms.Folded && guest.Arms.Right.Grasp(guest.Node, thing.Right) is { } other)
                hand = Vector3.Lerp(hand, (hand + other) / 2, share);
            Left.Hang(guest.Node, hand, share);
        }
        if (Weigh(Right, ref right))
        {
            var share = ArmShare * Maths.Smooth(right) * (1 - guest.Arms.Right.StretchShare);
            Hang(guest.Arms.Right, Right, rightRoom, ref rightLean, mirrored, share);
        }
        if (ThingIn(Right) is { } bag) Right.Hang(guest.Node, guest.Arms.Right.Grasp(guest.Node, bag.Right) ?? guest.Arms.RightFist);
    }

    void Hang(Arm arm, HandLoad load, ElbowRoom? room, ref Vector3 lean, Vector3 mirror, float share)
    {
        skirt ??= Wardrobe.InSkirt(guest.Node);
        var (upper, forearm) = skirt.Value ? (upperOverSkirtAt, forearmOverSkirt) : (upperArm, forearmAt);
        (upper, forearm) = (upper * mirror, forearm * mirror);
        if (leftFloats && load == Left) forearm = forearmAtSide;
        if (room != null && ThingIn(load) is { } thing) lean = room.Lean(thing, upper, forearm);
        else lean *= MathF.Exp(-Haste * Time.Delta);
        arm.Hang(guest.Node, upper + lean, forearm + lean, share);
        arm.GoRound(guest);
    }

    Node? ThingIn(HandLoad load) => load.Thing is { Alive: true } thing && thing.Parent == guest.Node ? thing : null;

    bool Weigh(HandLoad load, ref float share)
    {
        share = Maths.Towards(share, ThingIn(load) == null ? 0 : 1, Haste * Time.Delta);
        return share > 0 && guest.FindRig();
    }
}
