namespace Pennyway;

/// The free width, height and depth of a unit's compartments, in the order in which the unit builds them.
public static class CompartmentSizes
{
    public const float WallCell = 0.9f, CounterCell = 1;                  // metres

    public static float CellWidth(FixtureDefinition unit) => unit.Lane == Lane.Front ? CounterCell : WallCell;

    /// Tills, seats and vending machines have none.
    public static IEnumerable<Vector3> Of(FixtureDefinition unit)
    {
        if (unit.IsTill || unit.IsSeating || Vending.Spec(unit) != null) return [];

        var front = unit.Lane == Lane.Front;
        return unit.Storage switch
        {
            StorageKind.Frozen => Same(unit, Freezer(unit)),
            StorageKind.Fresh => Same(unit, new(CellWidth(unit) - 0.16f, 0.22f, 0.42f * unit.Depth - 0.05f)),
            StorageKind.Candy => Same(unit, Step(unit, 0.2f)),
            StorageKind.Toys when front => Same(unit, Step(unit, 0.24f)),
            StorageKind.Home when front => Same(unit, HomeTable(unit)),
            StorageKind.Deli when front => Counter(unit, 0.34f),
            StorageKind.Cafe when front => Same(unit, PastryCase(unit)),
            _ => Shelves(unit),
        };
    }

    static IEnumerable<Vector3> Same(FixtureDefinition unit, Vector3 size) => Enumerable.Repeat(size, Math.Max(1, unit.Width * unit.Rows));

    static IEnumerable<Vector3> Shelves(FixtureDefinition unit)
    {
        var width = CellWidth(unit) - 0.06f - (unit.Width == 1 ? 0.07f : 0.035f);
        for (var row = 0; row < unit.Rows; row++)
        {
            var top = row + 1 < unit.Rows ? unit.BoardTop(row + 1) - 0.03f : unit.Height - 0.04f;
            for (var column = 0; column < unit.Width; column++) yield return new(width, top - unit.BoardTop(row) - 0.02f, unit.Depth - 0.06f);
        }
    }

    static Vector3 Freezer(FixtureDefinition unit) => new((CellWidth(unit) - 0.18f) / Math.Max(unit.Rows, 1) - 0.06f, 0.26f, unit.Depth - 0.2f);
    static Vector3 Step(FixtureDefinition unit, float height) => new(CellWidth(unit) - 0.18f, height, unit.Depth / unit.Rows - 0.05f);

    static Vector3 HomeTable(FixtureDefinition unit)
    {
        var cloth = 0.8f * (unit.Width * CellWidth(unit) - 0.1f) / unit.Width;
        return new(Math.Min(CellWidth(unit) - 0.14f, cloth) - 0.04f, 0.24f, unit.Depth / unit.Rows - 0.05f);
    }

    /// The lower pastries reach under the upper board, so that half a carton fits on either.
    public static Vector3 PastryCase(FixtureDefinition unit) => new(CellWidth(unit) - 0.18f, 0.165f, 0.48f);

    /// Glass counters hold one row in the case and one on top of it, whatever the definition says.
    static IEnumerable<Vector3> Counter(FixtureDefinition unit, float upperDepth)
    {
        for (var cell = 0; cell < unit.Width; cell++)
        {
            yield return new(CellWidth(unit) - 0.18f, 0.16f, 0.4f * unit.Depth);
            yield return new(CellWidth(unit) - 0.18f, 0.14f, upperDepth * unit.Depth);
        }
    }
}
