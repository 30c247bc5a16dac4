namespace Pennyway;

/// Units put away: they keep their paint, tier, name and labels, and come back for free.
partial class StoreGrid
{
    public IReadOnlyList<FixtureSave> Stored => state?.Stored.units ?? [];

    /// How many of them this version of the game can build.
    public int StoredKnown
    {
        get
        {
            var known = 0;
            foreach (var row in Stored) if (KindOf(row) != null) known++;
            return known;
        }
    }

    /// Goods go back to the stockroom, but for the ones that are being sold, told for each compartment.
    public FixtureSave? Store(Fixture? unit, IReadOnlyList<int>? sold = null)
    {
        if (!unit.Alive || unit.IsTill || state == null || !units.Contains(unit)) return null;

        var row = RowFor(unit);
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
        Remove(unit);
        return row;
    }

    public Fixture? PlaceStored(FixtureSave? row, int cell)
    {
        if (row == null || KindOf(row) is not { IsTill: false } kind || !AllowedOn(kind, Floor) || !Fits(kind, cell) || state?.Stored.units.Remove(row) != true) return null;

        state.MarkStoredDirty();
        var unit = Create(kind, cell, Math.Clamp(row.paint, 0, Fixture.SwatchCount), Math.Clamp(row.tier, 0, Fixture.TopTier), Floor);
        unit.Sign.SetName(ShelfSigns.CleanName(row.name), false);
        unit.Sign.SetCategory(row.category, false);
        unit.Restore(row.sections, catalog);
        unit.Sign.Refresh();
        Commit();
        return unit;
    }

    /// Undoes a store, also when the old cell lies beyond the room's present end.
    public Fixture? RestoreStored(FixtureSave row, int cell)
    {
        if (KindOf(row) is not { } kind || state?.Stored.units.Contains(row) != true) return null;
        var grew = GrowFor(kind, cell, Floor);
        var unit = PlaceStored(row, cell);
        if (unit == null && grew) UndoGrow();
        return unit;
    }

    public bool SellStored(FixtureSave? row)
    {
        if (row == null || state?.Stored.units.Remove(row) != true) return false;
        state.MarkStoredDirty();
        state.MarkDirty();
        return true;
    }
}
