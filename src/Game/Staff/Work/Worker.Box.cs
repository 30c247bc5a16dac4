namespace Pennyway;

// The box that a stocker carries, which keeps others a little further off.
partial class Worker
{
    const float BesideBody = 0.16f;                                       // metres that a box needs beside the body

    /// <summary>How much room somebody needs beside whom a box can be lifted and turned, in metres.</summary>
    public const float RoomForBox = WayThrough.Touching + BesideBody;

    protected internal override float TakesMore => Borne.Any ? BesideBody : 0;

    public void HoldBox(ProductDefinition? product)
    {
        if (!Inside) Crowd.Add(Node, product == null ? Radius : Radius + BesideBody, this);
        Borne.Take(product, Crew.Director.Catalog);
    }

    /// <summary>Puts away what was carried, between two errands.</summary>
    public void EmptyHands()
    {
        (Target, TurnBack) = (null, null);
        HoldBox(null);
    }

    protected override void Carry()
    {
        Tools.Hold();
        Job.Carry();
        Borne.Pose();
    }
}
