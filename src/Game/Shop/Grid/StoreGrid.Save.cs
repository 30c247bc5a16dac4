/*
 * Writes the placed units as save rows and builds them again from those rows at a start. Load
 * renumbers old cells, opens rooms long enough for the rows, stands wall units before middle ones,
 * then clears doors and lifts and fits the rooms. A row that finds no place or throws goes through
 * Park: into storage, or for an extra till to TillLost. The loading flag and the loaded set tell
 * Recover which rows a broken load left unsettled.
 */
namespace Pennyway;

/// The layout in the save: written after every commit, rebuilt at every start. No unit and no goods are lost on the way.
partial class StoreGrid
{
    const int OldGroundMiddleCells = 8;                                   // older saves counted the middle row from further right

    /// <summary>
    /// Rows already settled, as a unit or by Park; Park passes over them, so no row ends up both
    /// standing and stored.
    /// </summary>
    readonly HashSet<FixtureSave> loaded = [];
    /// <summary>
    /// After Load, loading is still true only if it threw; parked tells Load that a row left the
    /// shop, so the rows must be written again.
    /// </summary>
    bool loading, parked;

    /// An extra till that found no place at load is gone from the shop; whoever holds the purse pays it back.
    public Action<FixtureDefinition>? TillLost { get; set; }

    FixtureDefinition? DefinitionOf(string? id) =>
        id == FixtureDefinition.TillId ? FixtureDefinition.Till : FixtureDefinition.SeatingOf(id) ?? catalog.Fixture(id);

    public FixtureDefinition? KindOf(FixtureSave? row) => DefinitionOf(row?.fixture);

    /// <summary>
    /// A saved floor of 0 does not count as a choice: the kind's storage then decides the storey.
    /// </summary>
    static int FloorOf(FixtureDefinition kind, FixtureSave row) => row.floor > 0 ? row.floor : ShopFloors.Of(kind.Storage);

    public void Save()
    {
        if (state == null) return;
        var rows = new List<FixtureSave>(units.Count);
        foreach (var unit in units) rows.Add(RowFor(unit));
        state.SetFixtures(rows);
    }

    /// <summary>
    /// A unit that wears a colour on approval is saved with the paint it has paid for, so a trial
    /// does not outlast a restart.
    /// </summary>
    FixtureSave RowFor(Fixture unit) => new()
    {
        fixture = unit.Definition.Id, cell = unit.Cell, paint = unit == Trying ? TryingPaid : unit.Paint, tier = unit.Tier, floor = unit.Floor,
        atWall = !unit.InMiddle, sections = unit.Snapshot(), till = unit.Counter?.Number ?? 0, open = unit.Counter is { Open: true },
        category = unit.Sign.CategoryKey, name = unit.Sign.Name,
    };

    void Load()
    {
        loading = true;
        parked = false;
        loaded.Clear();
        var record = state!.Data;
        var rows = record.fixtures;
        openFloors = Math.Clamp(record.floors, 1, ShopFloors.Count);
        var changed = CountFromLeft(rows);

        var saved = record.roomCells;
        var length = Math.Max(saved, FirstRoomCells);
        // Measured before any unit is tried, so that the furthest row still has its cell; all
        // storeys start with this one length, capped at MaxRoomCells.
        foreach (var row in rows) if (KindOf(row) is { } kind) length = Math.Max(length, Need(kind, row.cell, FloorOf(kind, row)));
        Array.Fill(lengths, Math.Min(length, MaxRoomCells));
        OpenCells();

        var counters = CountersAtTheWall(rows);
        var middle = new List<(FixtureSave Row, FixtureDefinition Kind)>();
        foreach (var row in rows)
            if (KindOf(row) is not { } kind) Park(row, null);
            else if (InMiddle(kind)) middle.Add((row, kind));
            else
            {
                var floor = FloorOf(kind, row);
                var cell = row.cell;
                // Closes the gaps that counters leave at the wall: with one at cell 4, 2 wide, a
                // unit saved at 9 goes to 7 and one at 3 stays. The test uses the saved cell, not
                // the one already lowered.
                foreach (var (at, before, width) in counters) if (at == floor && before < row.cell) cell -= width;
                TryRestore(kind, row, floor, Math.Max(cell, 0), true);
            }

        changed |= counters.Count > 0;
        foreach (var (row, kind) in middle.OrderBy(entry => entry.Row.floor).ThenBy(entry => entry.Row.cell))
        {
            // A cell saved at the wall means nothing in the middle row, so such a counter takes
            // what RoomFor finds.
            var there = !row.atWall && Fits(kind, row.cell, null, FloorOf(kind, row));
            changed |= !there;
            TryRestore(kind, row, FloorOf(kind, row), row.cell, there);
        }

        changed |= ClearBlocked();
        Fit();
        changed |= parked;
        if (changed || RoomCells != saved)
        {
            record.roomCells = RoomCells;
            if (changed) Save();
            state.MarkDirty();
        }
        loading = false;
    }

    /// Once per save: the ground storey's middle row starts at the left wall now.
    bool CountFromLeft(List<FixtureSave> rows)
    {
        var (record, upgrades) = (state!.Data, state.Upgrades);
        // Either mark shows that the rows were already shifted; a second pass would push a unit
        // from cell 11, once 3, on to 19.
        var old = !record.middleFromLeft && !upgrades.middleFromLeft;
        if (old)
            foreach (var row in rows)
                if (KindOf(row) is { } kind && InMiddle(kind) && !row.atWall && FloorOf(kind, row) == 0) row.cell += OldGroundMiddleCells;
        if (!record.middleFromLeft || !upgrades.middleFromLeft)
        {
            record.middleFromLeft = upgrades.middleFromLeft = true;
            state.MarkUpgradesDirty();
        }
        return old && rows.Count > 0;
    }

    /// Older saves stood counters among the wall units; those behind them move up.
    List<(int Floor, int Cell, int Width)> CountersAtTheWall(List<FixtureSave> rows)
    {
        var counters = new List<(int, int, int)>();
        // The width forgives 0.12 of a cell: 2.1 wall cells give Ceiling(1.98) = 2, 2.2 give
        // Ceiling(2.08) = 3.
        foreach (var row in rows)
            if (row.atWall && KindOf(row) is { } kind && InMiddle(kind))
                counters.Add((FloorOf(kind, row), row.cell, Math.Max(1, (int)MathF.Ceiling(kind.Width / WallCell - 0.12f))));
        return counters;
    }

    void TryRestore(FixtureDefinition kind, FixtureSave row, int floor, int cell, bool tryCell)
    {
        // Create appends to units before the later steps of Restore, so whatever lies past this
        // count after a throw is the half-built unit.
        var known = units.Count;
        floor = Math.Clamp(floor, 0, ShopFloors.Count - 1);
        try
        {
            if (!tryCell || !Fits(kind, cell, null, floor)) cell = RoomFor(kind, floor);
            if (cell >= 0)
            {
                Restore(kind, row, floor, cell);
                // Only after Restore succeeds: marked earlier, a failed row would be passed over
                // by Park.
                loaded.Add(row);
                return;
            }
            Device.Log($"[Layout] No place on floor {floor + 1} for a saved {row.fixture} (cell {row.cell}, open floors {openFloors}): kept in storage");
        }
        catch (Exception fault)
        {
            Device.Log($"[Layout] A saved {row.fixture} (floor {floor + 1}, cell {row.cell}) did not load: {fault.Message}", fault);
            if (Fault(() => { while (units.Count > known) Drop(units[^1]); }) is { } again)
                Device.Log($"[Layout] ...and its half-built unit could not be cleared: {again.Message}", again);
        }
        Park(row, kind);
    }

    void Restore(FixtureDefinition kind, FixtureSave row, int floor, int cell)
    {
        var unit = Create(kind, cell, row.paint, row.tier, floor);
        unit.Sign.SetName(ShelfSigns.CleanName(row.name), false);
        unit.Sign.SetCategory(row.category, false);
        unit.Restore(row.sections, catalog);
        // Sections pair up by index, and what no longer fits goes to the stockroom: 12 saved where
        // the section takes 8 sends 4 there.
        for (var i = 0; i < Math.Min(row.sections.Count, unit.Sections.Count); i++)
            if (catalog.Product(row.sections[i].product) is { } product && row.sections[i].count is <= SaveHealer.MostOnShelf and var count && count > unit.Sections[i].Count)
                state!.Add(product, count - unit.Sections[i].Count);      // a damaged count fills the shelf and no more
        if (!kind.IsTill) return;
        if (row.till > 0) unit.Counter!.Number = row.till;
        unit.Counter!.Open = row.open;
    }

    /// Into storage with a row that cannot stand in the shop; its goods go back to the stockroom.
    void Park(FixtureSave row, FixtureDefinition? kind)
    {
        if (!loaded.Add(row)) return;
        try
        {
            if (kind is { IsTill: true })
            {
                Device.Log("[Layout] An extra till found no place at load and is gone from the shop");
                TillLost?.Invoke(kind);
            }
            else
            {
                if (kind != null) ReturnGoods(row);
                row.cell = -1;
                state!.Stored.units.Add(row);
                state.MarkStoredDirty();
            }
            parked = true;
        }
        catch (Exception fault) { Device.Log($"[Layout] A saved {row.fixture} could not be kept in storage: {fault.Message}", fault); }
    }

    /// What the catalogue does not know stays on the row.
    void ReturnGoods(FixtureSave row)
    {
        foreach (var section in row.sections)
        {
            if (catalog.Product(section.product) is not { } product) continue;
            if (section.count > 0) state!.Add(product, Math.Min(section.count, SaveHealer.MostOnShelf));
            // Emptied so that the same goods do not come back a second time with the stored row.
            section.count = 0;
            section.freshness = 0;
        }
    }

    /// After a load that broke off: what stands stays, the rest goes into storage.
    void Recover()
    {
        if (loading)
        {
            loading = false;
            foreach (var row in state!.Data.fixtures.ToArray()) Park(row, KindOf(row));
            Save();
            state.MarkDirty();
        }
        // Load may have thrown before it filled the lengths, so each storey gets at least the
        // ground storey's length and FirstRoomCells; counting down leaves lengths[0] unchanged
        // until its own turn.
        for (var floor = ShopFloors.Count - 1; floor >= 0; floor--) lengths[floor] = Math.Clamp(Math.Max(lengths[floor], lengths[0]), FirstRoomCells, MaxRoomCells);
        OpenCells();
        Fit();
    }
}
