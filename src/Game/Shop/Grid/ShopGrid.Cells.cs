namespace Pennyway;

// Which cells a unit kind takes and where it fits.
partial class ShopGrid
{
    public static bool InMiddle(UnitKind? kind) => kind is { Lane: Lane.Front };
    public static int CellsOf(UnitKind kind) => Math.Max(1, kind.Width);
    public static float CellWidthOf(UnitKind kind) => InMiddle(kind) ? CounterCell : WallCell;

    /// <summary>Whether such a unit may stand on a storey: the extra till on any, everything else only on its own.</summary>
    public static bool AllowedOn(UnitKind? kind, int floor) =>
        kind != null && (kind.IsTill || ShopFloors.Of(kind.Storage) == floor);

    public Row RowOf(int floor) => walls[Math.Clamp(floor, 0, ShopFloors.Count - 1)];
    public Row RowOf(UnitKind? kind, int floor) =>
        InMiddle(kind) ? middles[Math.Clamp(floor, 0, ShopFloors.Count - 1)] : RowOf(floor);
    bool IsMiddle(Row row) => Array.IndexOf(middles, row) >= 0;

    public Vector3 PositionOf(UnitKind kind, int cell) => PositionOf(kind, cell, Floor);

    public Vector3 PositionOf(UnitKind kind, int cell, int floor)
    {
        var row = RowOf(kind, floor);
        return new(row.StartX + row.CellWidth * (cell + CellsOf(kind) / 2f), row.Y, row.Z);
    }

    /// <summary>The z on which the middles of such units stand.</summary>
    public float LaneZ(UnitKind kind) => RowOf(kind, Floor).Z - kind.Depth / 2;

    /// <summary>The cell for a unit whose middle is at x.</summary>
    public int CellAt(UnitKind kind, float x)
    {
        var row = RowOf(kind, Floor);
        var cell = Maths.Round((x - row.StartX) / row.CellWidth - CellsOf(kind) / 2f);
        return Math.Clamp(cell, 0, Math.Max(row.Cells + Overhang(kind, row) - CellsOf(kind), 0));
    }

    // Whether no unit may stand there: doors and lifts keep their cells, and so does the line to the main till.
    bool Blocked(Row row, int cell)
    {
        if (IsMiddle(row)) return row.Floor == 0 && row.StartX + row.CellWidth * cell < GroundFloor.LineEnd;
        return LiftAtStart && cell == 0 || row.Floor == 0 && IsDoorCell(cell);
    }

    public bool AnyBlocked(Row row, int cell, int width)
    {
        for (var i = cell; i < cell + width; i++) if (Blocked(row, i)) return true;
        return false;
    }

    public bool Fits(UnitKind kind, int cell, Unit? ignore = null) => Fits(kind, cell, ignore, Floor);
    internal bool Fits(UnitKind kind, int cell, Unit? ignore, int floor) => Fits(kind, cell, floor, ignore, ignore);

    bool Fits(UnitKind kind, int cell, int floor, Unit? moving, Unit? other)
    {
        var row = RowOf(kind, floor);
        var end = cell + CellsOf(kind);
        if (cell < 0 || row.Cells + Overhang(kind, row) < end) return false;

        for (var i = cell; i < end; i++)
            if (row[i] is { } there && there != moving && there != other || Blocked(row, i)) return false;
        if (!InMiddle(kind)) return true;
        var (left, right) = (row.StartX + row.CellWidth * cell, row.StartX + row.CellWidth * end);
        return QuickTill?.Refuses(row.Floor, left, right, moving) != true;
    }

    /// <summary>How many cells a unit may reach past the row's end:
    /// one wider than the reserve could never be put there otherwise.</summary>
    public int Overhang(UnitKind? kind, Row? row)
    {
        if (kind == null || row == null || row.Cells == 0) return 0;
        var width = CellsOf(kind);
        var over = width - (IsMiddle(row) ? widestMiddle : widest);
        if (over <= 0) return 0;

        if (row.Floor == 0 && !IsMiddle(row))
            for (var cell = row.Cells; cell < row.Cells + over; cell++)
                if (IsDoorCell(cell))
                {
                    over = width + cell - row.Cells + 1;                  // whole, just past the door
                    break;
                }
        return Need(kind, row.Cells + over - width, row.Floor) <= MaxRoomCells ? over : 0;
    }

    /// <summary>The first free cell for such a unit, or -1.</summary>
    public int FirstFree(UnitKind kind, int floor)
    {
        var row = RowOf(kind, floor);
        var last = row.Cells + Overhang(kind, row) - CellsOf(kind);
        for (var cell = 0; cell <= last; cell++) if (Fits(kind, cell, null, floor)) return cell;
        return -1;
    }

    /// <summary>The free cell nearest to one, the left of two; -1 when there is none.</summary>
    public int NearestFree(UnitKind kind, int cell, int floor)
    {
        for (var i = 0; i <= RowOf(kind, floor).Cells; i++)
        {
            if (Fits(kind, cell - i, null, floor)) return cell - i;
            if (Fits(kind, cell + i, null, floor)) return cell + i;
        }
        return -1;
    }

    /// <summary>A free cell for such a unit, for which the storey grows if it must; -1 on a closed one.</summary>
    public int RoomFor(UnitKind kind, int floor)
    {
        var cell = FirstFree(kind, floor);
        var row = RowOf(kind, floor);
        if (cell >= 0 || row.Cells == 0) return cell;

        var end = 0;
        foreach (var unit in units)
        {
            if (unit.Floor != row.Floor || InMiddle(unit.Kind) != InMiddle(kind)) continue;
            end = Math.Max(end, unit.Cell + CellsOf(unit.Kind));
        }
        Grow(row.Floor, Need(kind, end, row.Floor));
        return FirstFree(kind, floor);
    }
}
