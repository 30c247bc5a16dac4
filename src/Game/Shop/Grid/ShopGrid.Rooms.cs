namespace Pennyway;

// How long each storey's room is: it follows the units, with some air behind the last one.
partial class ShopGrid
{
    /// <summary>How long each storey is, in wall cells.</summary>
    internal readonly int[] Lengths = [FirstRoomCells, FirstRoomCells, FirstRoomCells, FirstRoomCells];
    readonly int[] lengthsBefore = new int[ShopFloors.Count];             // what `GrowFor` changed

    internal int OpenFloors { get; set; } = 1;

    public int RoomCells => Lengths[0];
    public float StartX => walls[0].StartX;
    public float RoomEnd => RoomEndOn(0);
    public float LiftX => LiftXOn(0);

    public int CellsOn(int floor) => Lengths[Math.Clamp(floor, 0, ShopFloors.Count - 1)];
    public float EndXOn(int floor) => StartX + WallCell * CellsOn(floor);
    /// <summary>The x of a storey's far wall.</summary>
    public float RoomEndOn(int floor) => EndXOn(floor) + EndAir;
    public float LiftXOn(int floor) => StartX + WallCell * (CellsOn(floor) - 0.5f);
    public float CellX(int cell) => StartX + (cell + 0.5f) * WallCell;

    /// <summary>How many cells the shortest room has whose far wall reaches x.</summary>
    public int CellsTo(float x) => (int)MathF.Ceiling((x - EndAir - StartX) / WallCell - 0.001f);

    static bool IsDoorCell(int cell) => cell >= FirstDoorCell && (cell - FirstDoorCell) % DoorEvery == 0;

    public void DoorCells(List<int> into)
    {
        into.Clear();
        for (var cell = FirstDoorCell; cell < walls[0].Cells; cell += DoorEvery) into.Add(cell);
    }

    // One number for all four Lengths, to see whether any changed.
    long LengthsKey()
    {
        var key = 0L;
        foreach (var length in Lengths) key = key * 131 + length;
        return key;
    }

    internal void OpenCells()
    {
        for (var floor = 0; floor < ShopFloors.Count; floor++)
        {
            var open = floor == 0 || floor < OpenFloors;
            walls[floor].Cells = open ? Lengths[floor] - 1 : 0;           // the last cell is the lift's
            var room = RoomEndOn(floor) - MiddleEndAir - middles[floor].StartX;
            middles[floor].Cells = open ? Math.Max(0, (int)MathF.Floor(room / CounterCell + 0.001f)) : 0;
        }
    }

    /// <summary>How many cells of room a unit at this cell asks for.</summary>
    public int Need(UnitKind kind, int cell, int floor) => Need(kind, cell, floor, widest);

    int Need(UnitKind kind, int cell, int floor, int reserve)
    {
        var end = Math.Max(cell, 0) + CellsOf(kind);
        if (InMiddle(kind)) return CellsTo(RowOf(kind, floor).StartX + CounterCell * (end + widestMiddle) + MiddleEndAir);

        for (var free = 0; free < reserve; end++) free = floor == 0 && IsDoorCell(end) ? 0 : free + 1;      // a door breaks the run
        return end + 1;
    }

    public int OtherNeed() => Math.Clamp(QuickTill?.Cells ?? 0, 0, MaxRoomCells);

    /// <summary>Sets every storey's length from its units. The ground storey is never the shorter one.</summary>
    internal void Fit(bool trim = false)
    {
        Span<int> need = [FirstRoomCells, FirstRoomCells, FirstRoomCells, FirstRoomCells];
        foreach (var unit in units)
        {
            var floor = Math.Clamp(unit.Floor, 0, ShopFloors.Count - 1);
            need[floor] = Math.Max(need[floor], Need(unit.Kind, unit.Cell, unit.Floor));
        }
        need[0] = Math.Max(need[0], OtherNeed());

        for (var floor = 1; floor < ShopFloors.Count; floor++)
        {
            var length = FirstRoomCells;
            if (floor < OpenFloors)
            {
                length = Math.Min(need[floor], MaxRoomCells);
                if (HoldTrim && !trim) length = Math.Max(length, Lengths[floor]);
                need[0] = Math.Max(need[0], length);
            }
            Lengths[floor] = length;
        }

        var ground = Math.Min(need[0], MaxRoomCells);
        if (ground != Lengths[0])
        {
            Lengths[0] = ground;
            if (State != null)
            {
                State.Data.roomCells = ground;
                State.MarkDirty();
            }
        }
        OpenCells();
    }

    /// <summary>Fits the rooms again and tells about it only if one changed.</summary>
    public void Refit()
    {
        var key = LengthsKey();
        Fit();
        if (LengthsKey() != key) Commit();
    }

    void Grow(int floor, int need)
    {
        if (floor > 0) need = Lengths[floor] = Math.Min(Math.Max(need, Lengths[floor]), MaxRoomCells);
        Lengths[0] = Math.Min(Math.Max(need, Lengths[0]), MaxRoomCells);
        OpenCells();
    }

    /// <summary>Whether a unit put there would lengthen the storey.</summary>
    public bool GrowsRoom(UnitKind kind, int cell, int floor) =>
        CellsOn(floor) < MaxRoomCells && CellsOn(floor) < Need(kind, cell, floor);

    /// <summary>Makes room for a unit that once stood beyond today's end.</summary>
    internal bool GrowFor(UnitKind? kind, int cell, int floor)
    {
        if (cell < 0 || kind == null) return false;
        var row = RowOf(kind, floor);
        if (row.Cells == 0 || row.Cells >= cell + CellsOf(kind)) return false;
        var need = Need(kind, cell, floor);
        if (need > MaxRoomCells) return false;

        Lengths.CopyTo(lengthsBefore, 0);
        Grow(row.Floor, need);
        return true;
    }

    internal void UndoGrow()
    {
        lengthsBefore.CopyTo(Lengths, 0);
        OpenCells();
    }

    public void SetFloors(int open)
    {
        OpenFloors = Math.Clamp(open, 1, ShopFloors.Count);
        OpenCells();
        if (State != null) Fit();
        Redress();
    }

    /// <summary>Clears the first cell of every storey for the lift.</summary>
    public void MakeRoomForLift()
    {
        if (LiftAtStart) return;
        LiftAtStart = true;
        if (ClearBlocked()) Commit();
        else Redress();
    }
}
