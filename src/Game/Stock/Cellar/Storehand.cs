namespace Pennyway;

/// <summary>The stocker in the cellar: brings boxes from the rack to the lift and emptied ones back.</summary>
sealed class Storehand : CellarHand
{
    const float LaneZ = -1.3f;                                            // metres along z
    const float AtRackZ = -0.98f;                                         // where the goods are fetched
    const float AtLiftZ = -1.28f;                                         // where they are put down
    const float BendsBelow = 0.5f;                                        // metres: for what stands lower one bends

    static readonly Vector3 intoLift = new(0, 0.32f, 0.4f);               // metres from the stocker who stands before it

    protected override void OnEnabled()
    {
        base.OnEnabled();
        pace = 0.75f;
        Begin(new(Room.ColumnX(CellarStore.NearColumns) - 1.6f * CellarStore.Pitch, 0, LaneZ), -Vector3.UnitX, Fetch());
        var product = Room.SomeGoods().Product;
        Borne.Take(product, Catalog, emptied: product == null);
    }

    IEnumerator Fetch()
    {
        while (true)
        {
            yield return Go(new(Room.LiftX + 0.15f, 0, AtLiftZ));
            yield return Exchange(Node.Position + intoLift, null);
            var (place, product) = Room.SomeGoods();
            yield return Go(new(place.X, 0, AtRackZ));
            yield return Exchange(place, product);
        }
    }

    // Puts down the box in the arms and takes another, an emptied one where there is no product.
    IEnumerator Exchange(Vector3 place, ProductDefinition? product)
    {
        yield return Face(Vector3.UnitZ);
        if (place.Y - Node.Position.Y < BendsBelow) Play(PickupState);
        Borne.PutsDownAt = place;
        yield return Wait.Seconds(0.45f);
        Borne.Change(product, Catalog);
        Borne.PutsDownAt = null;
        yield return Wait.Seconds(0.7f);
    }

    protected override void Carry() => Borne.Pose();
}
