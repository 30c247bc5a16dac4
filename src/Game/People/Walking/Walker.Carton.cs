namespace Pennyway;

/// A storeroom carton in both arms.
partial class Walker
{
    const float CartonScale = 0.85f, CartonAhead = 0.27f;                 // of a storeroom carton; metres before the chest
    const float TakeHold = 4;                                             // a second
    const float LeansBack = 16 * MathF.PI / 180, Sinks = 0.07f;           // against the weight; seconds that the box comes behind the chest's ups and downs

    Node? carton;
    float holds, bears;                                                   // 1: both arms are under it; metres over the floor that it is borne

    public bool Carrying => carton.Alive;

    public Vector3 CartonTop => carton.Alive ? carton.Position + new Vector3(0, 0.12f, 0) : Node.Position + new Vector3(0, 0.8f, 0);

    /// None: what was in the arms is empty and goes. `emptied`: there is nothing in it any more, so nothing stands on it.
    protected void Hold(ProductDefinition? product, MarketCatalog catalog, bool emptied = false)
    {
        if (carton.IfAlive is { } gone) gone.ScaleTo(0, 0.16f).Ease(Ease.InBack).With(gone).OnDone(gone.Destroy);
        carton = null;
        HoldPose(product != null || emptied);
        if (product == null && !emptied) return;
        carton = Carton.Stand("Carton", Node, catalog);
        carton.Scale = new(0.4f * CartonScale);
        carton.ScaleTo(CartonScale, 0.22f).Ease(Ease.OutBack);
        if (product != null) Carton.Label(carton, product, new(0, 0, Carton.Size.Z / 2 + 0.006f), 0.17f);
    }

    /// After the pose: the box lies on both forearms. The right hand leaves it for the shelf and comes back.
    protected void BearCarton()
    {
        holds = Maths.Towards(holds, carton.Alive ? 1 : 0, TakeHold * Time.Delta);
        if (holds <= 0 || !FindRig())
        {
            bears = 0;
            return;
        }
        if (spine.Alive && head.Alive)
        {
            var face = head.Rotation;
            spine.Rotation = Quaternion.CreateFromAxisAngle(Node.Right, -LeansBack * Maths.Smooth(holds)) * spine.Rotation;
            head.Rotation = face;
        }
        var at = (chest?.Position ?? Node.Position + new Vector3(0, 0.6f, 0)) + Node.Forward * CartonAhead - new Vector3(0, 0.06f, 0);
        var high = at.Y - Node.Position.Y;
        bears = bears == 0 ? high : bears + (high - bears) * (1 - MathF.Exp(-Time.Delta / Sinks));
        at.Y = Node.Position.Y + high + 1.4f * (bears - high);
        if (carton.Alive) (carton.Position, carton.Rotation) = (at, Node.Rotation);
        var side = Node.Right * (CartonScale * Carton.Size.X / 2);
        var share = Maths.Smooth(holds);
        RightArm.Put(Node, at + side, share * (1 - RightArm.Out));
        LeftArm.Put(Node, at - side, share);
    }
}
