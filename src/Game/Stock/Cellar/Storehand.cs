namespace Pennyway;

/// Who fills the shelves is at work below, too: brings cartons from the rack to the lift and emptied ones back, for as long as somebody looks.
sealed class Storehand : Walker
{
    const float Lane = -1.3f, AtRack = -1.02f, AtLift = -1.28f;           // metres, along z
    const float Near = 0.04f, Speeds = 2.2f;                              // metres; metres a second, each second

    public required Stockroom Room { get; init; }
    public required MarketCatalog Catalog { get; init; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        animator = Node.Get<Animator>();
        pace = 0.9f;
        Node.Position = Room.Node.Position + new Vector3(Room.LiftX + Stockroom.RackFromLift + 0.3f, 0, Lane);
        Node.Rotation = Maths.Look(-Vector3.UnitX, Vector3.UnitY);
        var product = Room.SomeGoods().Product;
        Hold(product, Catalog, emptied: product == null);
        Run(Fetch());
    }

    IEnumerator Fetch()
    {
        while (true)
        {
            yield return Go(new(Room.LiftX + 0.15f, 0, AtLift));
            yield return Reach(null);
            var (x, product) = Room.SomeGoods();
            yield return Go(new(x, 0, AtRack));
            yield return Reach(product);
        }
    }

    /// At the rack or the lift: puts down the carton in the arms and takes another, an emptied one where there is no product.
    IEnumerator Reach(ProductDefinition? product)
    {
        yield return Face(Vector3.UnitZ);
        Play(PickupState);
        yield return Wait.Seconds(0.45f);
        Hold(product, Catalog, emptied: product == null);
        yield return Wait.Seconds(0.7f);
    }

    /// Straight on: nobody and nothing stands in the way.
    IEnumerator Go(Vector3 place)
    {
        place.Y = Room.Node.Position.Y;
        for (var speed = 0f; Crowd.Flat(place - Node.Position) is var way && way.Length() is var left && left > Near;)
        {
            speed = Math.Min(Math.Min(speed + Speeds * Time.Delta, pace), MathF.Sqrt(2 * Speeds * left));
            Led(Node.Position + way / left * MathF.Min(speed * Time.Delta, left), way / left, speed);
            yield return null;
        }
        EndWalk();
    }

    protected override void Carry() => BearCarton();
}
