namespace Pennyway;

/// The carton that a stocker carries in both arms.
partial class Worker
{
    const float CartonScale = 0.85f, CartonAhead = 0.27f;                 // of a storeroom carton; metres before the chest

    const float WithCarton = 0.3f;                                        // metres round the body that others keep free
    const float TakeHold = 4;                                             // a second

    Node? carton;
    float holds;                                                          // 1: both arms are under it

    public bool Carrying => carton.Alive;

    Vector3 CartonTop => carton.Alive ? carton.Position + new Vector3(0, 0.12f, 0) : Node.Position + new Vector3(0, 0.8f, 0);

    void HoldCarton(ProductDefinition? product)
    {
        if (carton.IfAlive is { } emptied) emptied.ScaleTo(0, 0.16f).Ease(Ease.InBack).With(emptied).OnDone(emptied.Destroy);
        carton = null;
        if (!Inside) Crowd.Add(Node, product == null ? Radius : WithCarton, this);
        if (product == null)
        {
            HoldPose(false);
            return;
        }
        carton = Pennyway.Carton.Stand("Carton", Node, Room.Director.Catalog);
        carton.Scale = new(0.4f * CartonScale);
        carton.ScaleTo(CartonScale, 0.22f).Ease(Ease.OutBack);
        Pennyway.Carton.Label(carton, product, new(0, 0, Pennyway.Carton.Size.Z / 2 + 0.006f), 0.17f);
        HoldPose(true);
    }

    /// After the pose: the box lies on both forearms. The right hand leaves it for the shelf and comes back.
    protected override void Carry()
    {
        Tools.Hold();
        Pause.Carry();
        holds = Maths.Towards(holds, carton.Alive ? 1 : 0, TakeHold * Time.Delta);
        if (holds <= 0 || !FindRig()) return;
        var chest = BoneOf(Bone.Chest)?.Position ?? Node.Position + new Vector3(0, 0.6f, 0);
        var at = chest + Node.Forward * CartonAhead - new Vector3(0, 0.06f, 0);
        if (carton.Alive) (carton.Position, carton.Rotation) = (at, Node.Rotation);
        var side = Node.Right * (CartonScale * Pennyway.Carton.Size.X / 2);
        var share = Maths.Smooth(holds);
        RightArm.Put(Node, at + side, share * (1 - RightArm.Out));
        LeftArm.Put(Node, at - side, share);
    }
}
