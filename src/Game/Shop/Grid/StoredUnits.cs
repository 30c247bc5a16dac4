namespace Pennyway;

/// <summary>Units put away: they keep their paint, tier, name and labels, and come back for free.</summary>
public sealed class StoredUnits(ShopGrid grid)
{
    ShopState? State => grid.State;

    public IReadOnlyList<UnitSave> All => State?.Stored.units ?? [];

    /// <summary>How many stored units this version of the game can build.</summary>
    public int Known
    {
        get
        {
            var known = 0;
            foreach (var row in All) if (grid.KindOf(row) != null) known++;
            return known;
        }
    }

    /// <summary>Puts a unit away. Its goods go back to the storeroom,
    /// but for the ones that are being sold, told for each compartment.</summary>
    public UnitSave? Store(Unit? unit, IReadOnlyList<int>? sold = null)
    {
        if (!unit.Alive || unit.IsTill || State is not { } state || !grid.Units.Contains(unit)) return null;

        var row = grid.Layout.RowFor(unit);
        row.cell = -1;
        for (var i = 0; i < unit.Sections.Count; i++)
        {
            var section = unit.Sections[i];
            if (section.Product is not { } product) continue;             // goods nobody knows stay on the row
            row.sections[i].count = 0;
            var back = section.Owned - (i < sold?.Count ? Math.Clamp(sold[i], 0, section.Owned) : 0);
            if (back > 0) state.Add(product, back);
            section.Clear();
        }
        state.Stored.units.Add(row);
        state.MarkStoredDirty();
        grid.Remove(unit);
        return row;
    }

    public Unit? Place(UnitSave? row, int cell)
    {
        if (row == null || grid.KindOf(row) is not { IsTill: false } kind) return null;
        if (!ShopGrid.AllowedOn(kind, grid.Floor) || !grid.Fits(kind, cell) || State?.Stored.units.Remove(row) != true) return null;

        State.MarkStoredDirty();
        var (paint, tier) = (Math.Clamp(row.paint, 0, Unit.SwatchCount), Math.Clamp(row.tier, 0, Unit.TopTier));
        var unit = grid.Create(kind, cell, paint, tier, grid.Floor);
        unit.Sign.SetName(ShelfSigns.CleanName(row.name), pop: false);
        unit.Sign.SetCategory(row.category, pop: false);
        unit.Restore(row.sections, grid.Catalog);
        unit.Sign.Refresh();
        grid.Commit();
        return unit;
    }

    /// <summary>Puts a stored unit back onto its cell, also when that lies beyond the room's present end.</summary>
    public Unit? Restore(UnitSave row, int cell)
    {
        if (grid.KindOf(row) is not { } kind || State?.Stored.units.Contains(row) != true) return null;
        var grew = grid.GrowFor(kind, cell, grid.Floor);
        var unit = Place(row, cell);
        if (unit == null && grew) grid.UndoGrow();
        return unit;
    }

    public bool Sell(UnitSave? row)
    {
        if (row == null || State?.Stored.units.Remove(row) != true) return false;
        State.MarkStoredDirty();
        State.MarkDirty();
        return true;
    }
}
