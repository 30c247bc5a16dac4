namespace Pennyway;

/// The carton that a stocker carries keeps others a little further off.
partial class Worker
{
    const float WithCarton = 0.3f;                                        // metres round the body that others keep free

    public void HoldCarton(ProductDefinition? product)
    {
        if (!Inside) Crowd.Add(Node, product == null ? Radius : WithCarton, this);
        Borne.Take(product, Crew.Director.Catalog);
    }

    /// Between two errands.
    public void EmptyHands()
    {
        (Target, TurnBack) = (null, null);
        HoldCarton(null);
    }

    protected override void Carry()
    {
        Tools.Hold();
        Job.Carry();
        Borne.Pose();
    }
}
