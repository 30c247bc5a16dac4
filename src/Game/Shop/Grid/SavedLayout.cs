namespace Pennyway;

/// <summary>The layout in the save: written after every commit, rebuilt at every start. No unit and no goods are lost on the way.</summary>
sealed class SavedLayout(ShopGrid grid)
{
    const int OldGroundMiddleCells = 8;                                   // older saves counted the middle row from further right

    readonly HashSet<UnitSave> loaded = [];
    bool loading, parked;

    /// <summary>The extra tills that found no place at load and are gone from the shop; whoever holds the purse pays them back.</summary>
    public List<UnitKind> LostTills { get; } = [];

    ShopState? State => grid.State;

    static int FloorOf(UnitKind kind, UnitSave row) => row.floor > 0 ? row.floor : ShopFloors.Of(kind.Storage);

    public void Save()
    {
        if (State == null) return;
        var rows = new List<UnitSave>(grid.Units.Count);
        foreach (var unit in grid.Units) rows.Add(RowFor(unit));
        State.SetUnits(rows);
    }

    public UnitSave RowFor(Unit unit) => new()
    {
        fixture = unit.Kind.Id,
        cell = unit.Cell,
        floor = unit.Floor,
        atWall = !unit.InMiddle,
        paint = unit == grid.Trying ? grid.TryingPaid : unit.Paint,
        tier = unit.Tier,
        sections = unit.Snapshot(),
        till = unit.Counter?.Number ?? 0,
        open = unit.Counter is { Open: true },
        category = unit.Sign.CategoryKey,
        name = unit.Sign.Name,
    };

    public void Load()
    {
        loading = true;
        parked = false;
        loaded.Clear();
        var record = State!.Data;
        var rows = record.fixtures;
        grid.OpenFloors = Math.Clamp(record.floors, 1, ShopFloors.Count);
        var changed = CountFromLeft(rows);

        var saved = record.roomCells;
        MakeRoom(rows, saved);
        changed |= RestoreAll(rows);
        changed |= grid.ClearBlocked();
        grid.Fit();
        changed |= parked;
        if (changed || grid.RoomCells != saved)
        {
            record.roomCells = grid.RoomCells;
            if (changed) Save();
            State!.MarkDirty();
        }
        loading = false;
    }

    // Makes a storey as long as its furthest unit asks for, until all of them stand.
    void MakeRoom(List<UnitSave> rows, int saved)
    {
        var length = Math.Max(saved, ShopGrid.FirstRoomCells);
        foreach (var row in rows)
            if (grid.KindOf(row) is { } kind) length = Math.Max(length, grid.Need(kind, row.cell, FloorOf(kind, row)));
        Array.Fill(grid.Lengths, Math.Min(length, ShopGrid.MaxRoomCells));
        grid.OpenCells();
    }

    // Along the walls first. True: something stands elsewhere than it was saved.
    bool RestoreAll(List<UnitSave> rows)
    {
        var counters = CountersAtTheWall(rows);
        var middle = new List<(UnitSave Row, UnitKind Kind)>();
        foreach (var row in rows)
            if (grid.KindOf(row) is not { } kind) Park(row, null);
            else if (ShopGrid.InMiddle(kind)) middle.Add((row, kind));
            else
            {
                var floor = FloorOf(kind, row);
                var cell = row.cell;
                foreach (var (at, before, width) in counters) if (at == floor && before < row.cell) cell -= width;
                TryRestore(kind, row, floor, Math.Max(cell, 0), tryCell: true);
            }

        var changed = counters.Count > 0;
        foreach (var (row, kind) in middle.OrderBy(entry => entry.Row.floor).ThenBy(entry => entry.Row.cell))
        {
            var there = !row.atWall && grid.Fits(kind, row.cell, null, FloorOf(kind, row));
            changed |= !there;
            TryRestore(kind, row, FloorOf(kind, row), row.cell, there);
        }
        return changed;
    }

    // Once per save: the ground storey's middle row starts at the left wall now.
    bool CountFromLeft(List<UnitSave> rows)
    {
        var (record, upgrades) = (State!.Data, State!.Upgrades);
        var old = !record.middleFromLeft && !upgrades.middleFromLeft;
        if (old)
            foreach (var row in rows)
            {
                if (grid.KindOf(row) is not { } kind || !ShopGrid.InMiddle(kind) || row.atWall) continue;
                if (FloorOf(kind, row) == 0) row.cell += OldGroundMiddleCells;
            }
        if (!record.middleFromLeft || !upgrades.middleFromLeft)
        {
            record.middleFromLeft = upgrades.middleFromLeft = true;
            State!.MarkUpgradesDirty();
        }
        return old && rows.Count > 0;
    }

    // Older saves stood counters among the wall units; those behind them move up.
    List<(int Floor, int Cell, int Width)> CountersAtTheWall(List<UnitSave> rows)
    {
        var counters = new List<(int, int, int)>();
        foreach (var row in rows)
            if (row.atWall && grid.KindOf(row) is { } kind && ShopGrid.InMiddle(kind))
                counters.Add((FloorOf(kind, row), row.cell, Math.Max(1, (int)MathF.Ceiling(kind.Width / ShopGrid.WallCell - 0.12f))));
        return counters;
    }

    void TryRestore(UnitKind kind, UnitSave row, int floor, int cell, bool tryCell)
    {
        var known = grid.Units.Count;
        floor = Math.Clamp(floor, 0, ShopFloors.Count - 1);
        try
        {
            if (!tryCell || !grid.Fits(kind, cell, null, floor)) cell = grid.RoomFor(kind, floor);
            if (cell >= 0)
            {
                Restore(kind, row, floor, cell);
                loaded.Add(row);
                return;
            }
            Device.Log($"[Layout] No place on floor {floor + 1} for a saved {row.fixture} (cell {row.cell}, open floors {grid.OpenFloors}): kept in storage");
        }
        catch (Exception fault)
        {
            Device.Log($"[Layout] A saved {row.fixture} (floor {floor + 1}, cell {row.cell}) did not load: {fault.Message}", fault);
            if (ShopGrid.Fault(() => { while (grid.Units.Count > known) grid.Drop(grid.Units[^1]); }) is { } again)
                Device.Log($"[Layout] ...and its half-built unit could not be cleared: {again.Message}", again);
        }
        Park(row, kind);
    }

    void Restore(UnitKind kind, UnitSave row, int floor, int cell)
    {
        var unit = grid.Create(kind, cell, row.paint, row.tier, floor);
        unit.Sign.SetName(ShelfSigns.CleanName(row.name), pop: false);
        unit.Sign.SetCategory(row.category, pop: false);
        unit.Restore(row.sections, grid.Catalog);
        for (var i = 0; i < Math.Min(row.sections.Count, unit.Sections.Count); i++)
        {
            if (grid.Catalog.Product(row.sections[i].product) is not { } product) continue;
            var count = row.sections[i].count;                            // a damaged one fills the shelf and no more
            if (count <= SaveHealer.MostOnShelf && count > unit.Sections[i].Count) State!.Add(product, count - unit.Sections[i].Count);
        }
        if (!kind.IsTill) return;
        if (row.till > 0) unit.Counter!.Number = row.till;
        unit.Counter!.Open = row.open;
    }

    // Puts a unit into storage that cannot stand in the shop; its goods go back to the storeroom.
    void Park(UnitSave row, UnitKind? kind)
    {
        if (!loaded.Add(row)) return;
        try
        {
            if (kind is { IsTill: true })
            {
                Device.Log("[Layout] An extra till found no place at load and is gone from the shop");
                LostTills.Add(kind);
            }
            else
            {
                if (kind != null) ReturnGoods(row);
                row.cell = -1;
                State!.Stored.units.Add(row);
                State!.MarkStoredDirty();
            }
            parked = true;
        }
        catch (Exception fault) { Device.Log($"[Layout] A saved {row.fixture} could not be kept in storage: {fault.Message}", fault); }
    }

    // Returns a unit's goods to the storeroom; what the catalogue does not know stays on the row.
    void ReturnGoods(UnitSave row)
    {
        foreach (var section in row.sections)
        {
            if (grid.Catalog.Product(section.product) is not { } product) continue;
            if (section.count > 0) State!.Add(product, Math.Min(section.count, SaveHealer.MostOnShelf));
            section.count = 0;
            section.freshness = 0;
        }
    }

    /// <summary>Mends a load that broke off: what stands stays, the rest goes into storage.</summary>
    public void Recover()
    {
        if (loading)
        {
            loading = false;
            foreach (var row in State!.Data.fixtures.ToArray()) Park(row, grid.KindOf(row));
            Save();
            State!.MarkDirty();
        }
        var lengths = grid.Lengths;
        for (var floor = ShopFloors.Count - 1; floor >= 0; floor--)
            lengths[floor] = Math.Clamp(Math.Max(lengths[floor], lengths[0]), ShopGrid.FirstRoomCells, ShopGrid.MaxRoomCells);
        grid.OpenCells();
        grid.Fit();
    }
}
