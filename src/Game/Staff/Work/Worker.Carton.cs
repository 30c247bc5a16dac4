namespace Pennyway;

/// The carton that a stocker carries in both arms.
partial class Worker
{
    const float CartonScale = 0.85f, CartonAhead = 0.27f;                 // of a storeroom carton; metres before the chest

    Node? carton;

    public bool Carrying => carton.Alive;

    Vector3 CartonTop => carton.Alive ? carton.Position + new Vector3(0, 0.12f, 0) : Node.Position + new Vector3(0, 0.8f, 0);

    void HoldCarton(ProductDefinition? product)
    {
        if (carton.IfAlive is { } emptied) emptied.ScaleTo(0, 0.16f).Ease(Ease.InBack).With(emptied).OnDone(emptied.Destroy);
        carton = null;
        if (product == null)
        {
            HoldPose(false);
            return;
        }
        carton = Pennyway.Carton.Stand("Carton", Node, room.Director.Catalog);
        carton.Scale = new(0.4f * CartonScale);
        carton.ScaleTo(CartonScale, 0.22f).Ease(Ease.OutBack);
        Pennyway.Carton.Label(carton, product, new(0, 0, Pennyway.Carton.Size.Z / 2 + 0.006f), 0.15f, 0.17f);
        HoldPose(true);
    }

    /// After the pose: the box lies on both forearms.
    protected override void Carry()
    {
        HoldTools();
        if (!carton.Alive) return;
        var chest = BoneOf(Bone.Chest)?.Position ?? Node.Position + new Vector3(0, 0.6f, 0);
        carton.Position = chest + Node.Forward * CartonAhead - new Vector3(0, 0.06f, 0);
        carton.Rotation = Node.Rotation;
        var side = Node.Right * (CartonScale * Pennyway.Carton.Size.X / 2);
        if (!Reaching) RaiseHand(carton.Position + side);
        RaiseLeft(carton.Position - side);
    }

    void RaiseLeft(Vector3 point)
    {
        if (BoneOf(Bone.UpperArmL) is not { } shoulder || BoneOf(Bone.LowerArmL) is not { } elbow || BoneOf(Bone.HandL) is not { } hand) return;
        Aim(shoulder, elbow.Position, point, 1);
        Aim(elbow, hand.Position, point, 1);
    }
}
