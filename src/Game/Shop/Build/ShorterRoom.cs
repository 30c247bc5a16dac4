namespace Pennyway;

/// <summary>A plan that moves as few units as possible towards the start of a storey, always the ones at the end of a row,
/// and the room that is left then.</summary>
public sealed class ShorterRoom
{
    public int Floor { get; }
    /// <summary>How long the room was, in wall cells.</summary>
    public int CellsBefore { get; }
    /// <summary>How long the storey is afterwards, in wall cells.</summary>
    public int CellsAfter { get; }
    public int Gain => CellsBefore - CellsAfter;

    public List<(Unit Unit, int Cell)> Moves { get; } = [];

    // What sets the length
    public Unit? LastUnit { get; private set; }
    /// <summary>Whether units that must stay where they are keep the room longer than it could be.</summary>
    public bool KeptByUnits { get; }
    public bool KeptByQuickTill { get; }
    /// <summary>An upper storey that the ground storey must not be shorter than, or -1.</summary>
    public int KeptByFloor { get; } = -1;

    readonly ShopGrid grid;
    readonly List<int> cells = [];

    public ShorterRoom(ShopGrid grid, int floor, Func<Unit, bool>? stays)
    {
        this.grid = grid;
        (Floor, CellsBefore) = (floor, grid.CellsOn(floor));
        List<Unit>[] rows = [Row(middle: false), Row(middle: true)];
        var quickTill = floor == 0 ? grid.OtherNeed() : 0;
        var (above, storey) = LongestAbove();
        var own = Packed(rows, stays);
        var others = Math.Max(quickTill, above);

        CellsAfter = Math.Min(Math.Max(own, others), ShopGrid.MaxRoomCells);
        KeptByUnits = Math.Max(Packed(rows, stays: null), others) < CellsAfter;
        KeptByQuickTill = quickTill > own && quickTill >= CellsAfter;
        if (!KeptByQuickTill && above > own && above >= CellsAfter) KeptByFloor = storey;
        Choose(rows, stays);
        if (CellsAfter <= ShopGrid.FirstRoomCells) LastUnit = null;
    }

    // The cells that the longest upper storey needs below it, on the ground storey.
    (int Cells, int Storey) LongestAbove()
    {
        var longest = (Cells: 0, Storey: -1);
        if (Floor > 0) return longest;
        foreach (var unit in grid.Units)
        {
            if (unit.Floor == 0) continue;
            var need = grid.Need(unit.Kind, unit.Cell, unit.Floor);
            if (need > longest.Cells) longest = (need, unit.Floor);
        }
        return longest;
    }

    // The cells that the storey's own units need once they have moved up.
    int Packed(List<Unit>[] rows, Func<Unit, bool>? stays)
    {
        var need = ShopGrid.FirstRoomCells;
        foreach (var row in rows) need = Math.Max(need, Pack(row, 0, stays, out _));
        return need;
    }

    List<Unit> Row(bool middle)
    {
        var standing = grid.Units.Where(unit => unit.Alive && unit.Floor == Floor && ShopGrid.InMiddle(unit.Kind) == middle);
        return [.. standing.OrderBy(unit => unit.Cell)];
    }

    // One more unit from a row's end may move until the row is short enough.
    void Choose(List<Unit>[] rows, Func<Unit, bool>? stays)
    {
        var longest = -1;
        foreach (var row in rows)
        {
            if (row.Count == 0) continue;
            var keep = row.Count;
            int need;
            Unit? last;
            while ((need = Pack(row, keep, stays, out last)) > CellsAfter && keep > 0) keep--;
            for (var i = 0; i < row.Count; i++) if (cells[i] != row[i].Cell) Moves.Add((row[i], cells[i]));
            if (last != null && need > longest) (LastUnit, longest) = (last, need);
        }
    }

    // Moves a row's units up behind each other, the first `keep` excepted; answers the room they need then and which of them needs it.
    int Pack(List<Unit> row, int keep, Func<Unit, bool>? stays, out Unit? last)
    {
        cells.Clear();
        last = null;
        int end = 0, length = 0;
        for (var i = 0; i < row.Count; i++)
        {
            var unit = row[i];
            var cell = i < keep || stays?.Invoke(unit) == true ? unit.Cell : Nearest(unit, end);
            cells.Add(cell);
            var need = grid.Need(unit.Kind, cell, Floor);
            if (need >= length) (length, last) = (need, unit);
            end = cell + ShopGrid.CellsOf(unit.Kind);
        }
        return length;
    }

    int Nearest(Unit unit, int from)
    {
        var (row, width) = (grid.RowOf(unit.Kind, Floor), ShopGrid.CellsOf(unit.Kind));
        for (var cell = from; cell < unit.Cell; cell++)
            if (!grid.AnyBlocked(row, cell, width) && !(unit.InMiddle && Taken(row, unit, cell, width))) return cell;
        return unit.Cell;
    }

    // Whether something stands there that is no unit: the quick till. An extra till needs room for its queue, too.
    bool Taken(Row row, Unit unit, int cell, int width)
    {
        float from = row.StartX + row.CellWidth * cell, to = from + row.CellWidth * width;
        if (unit.IsTill) (from, to) = unit.Counter!.Stretch((from + to) / 2);
        return grid.QuickTill?.Takes(Floor, from, to) == true;
    }
}
