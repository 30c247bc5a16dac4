namespace Pennyway;

/// What hangs from somebody's hands: a basket or a bag in the left, a second thing in the right.
public sealed class BothHands(Walker guest)
{
    const float ArmHeld = 0.82f;
    static readonly Vector3 UpperArm = new(-0.66f, -1, -0.25f), Forearm = new(-0.32f, -0.5f, 0.7f);     // the left ones
    static readonly Vector3 UpperOverSkirt = new(-0.72f, -1, -0.05f), ForearmOverSkirt = new(-0.55f, -0.42f, 0.75f);    // higher and farther out
    static readonly Vector3 mirrored = new(-1, 1, 1);

    readonly ElbowRoom? room = guest is Customer shopper ? new(shopper) : null;
    bool? skirt;

    public HandLoad Left { get; } = new();
    public HandLoad Right { get; } = new();

    /// Beside and before the body, clear of the legs.
    public void Mind()
    {
        if (Left.Thing is { Alive: true } thing && thing.Parent == guest.Node)
        {
            var (upper, forearm) = (skirt ??= Wardrobe.InSkirt(guest.Node)) ? (UpperOverSkirt, ForearmOverSkirt) : (UpperArm, Forearm);
            var lean = guest is Customer shopper && thing == shopper.Goods.Basket ? room!.Lean(thing, upper, forearm) : default;
            if (guest.FindRig()) guest.Arms.Left.Hang(guest.Node, upper + lean, forearm + lean, ArmHeld * (1 - guest.Arms.Left.Out));
            Left.Hang(guest.Node, guest.Arms.Left.Grasp(guest.Node, thing.Right) ?? guest.Arms.LeftFist);
        }
        if (Right.Thing is not { Alive: true } bag || bag.Parent != guest.Node) return;
        if (guest.FindRig() && !guest.Arms.Right.Busy) guest.Arms.Right.Hang(guest.Node, UpperArm * mirrored, Forearm * mirrored, ArmHeld);
        Right.Hang(guest.Node, guest.Arms.Right.Grasp(guest.Node, bag.Right) ?? guest.Arms.RightFist);
    }
}
