namespace Pennyway;

/// Who fills the shelves brings cartons from the rack to the lift and emptied ones back.
sealed class Storehand : CellarHand
{
    const float Lane = -1.3f;                                             // metres along z
    const float AtRack = -1.02f;                                          // where the goods are fetched
    const float AtLift = -1.28f;                                          // where they are put down

    protected override void OnEnabled()
    {
        base.OnEnabled();
        pace = 0.75f;
        Begin(new(Room.ColumnX(CellarStore.NearColumns) - 1.6f * CellarStore.Pitch, 0, Lane), -Vector3.UnitX, Fetch());
        var product = Room.SomeGoods().Product;
        Borne.Take(product, Catalog, emptied: product == null);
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
        Borne.Take(product, Catalog, emptied: product == null);
        yield return Wait.Seconds(0.7f);
    }

    protected override void Carry() => Borne.Pose();
}
