namespace Pennyway;

/// Where units stand: two rows of cells on every storey, one along the wall and one in the middle.
public partial class StoreGrid : Component
{
    const float WallCell = 0.9f, MiddleCell = 1, MiddleZ = -2.7f;         // metres
    const float GroundMiddleX = -0.2f, UpperMiddleX = -2.4f, EndAir = 0.6f;
    const int FirstRoomCells = 13;

    readonly List<Fixture> units = [];

    public int Floor { get; set; }                                        // the storey in view
    public int RoomCells { get; protected set; } = FirstRoomCells;
    public event Action? Changed;

    public IReadOnlyList<Fixture> Units => units;
    public IReadOnlyList<Fixture> Fixtures => units.FindAll(unit => !unit.Definition.IsTill && !unit.Definition.IsSeating);

    public float StartX => Node.Position.X;
    public float EndX => StartX + RoomCells * WallCell;

    /// Keeps the layout and tells everybody who follows it.
    public void Commit()
    {
        Keep();
        Changed?.Invoke();
    }

    public bool Fits(FixtureDefinition kind, int cell, int floor)
    {
        var end = cell + Math.Max(1, kind.Width);
        if (cell < 0 || StartOf(kind, floor) + end * CellOf(kind) > EndX + (kind.Lane == Lane.Front ? EndAir : 0) + 0.001f) return false;
        foreach (var unit in Units)
            if (unit.Floor == floor && unit.Definition.Lane == kind.Lane && cell < unit.Cell + Math.Max(1, unit.Definition.Width) && unit.Cell < end) return false;
        return true;
    }

    /// The first free cell for a unit of this kind, or -1.
    public int FirstFree(FixtureDefinition kind, int floor)
    {
        for (var cell = 0; cell < RoomCells; cell++) if (Fits(kind, cell, floor)) return cell;
        return -1;
    }

    public Vector3 PositionOf(FixtureDefinition kind, int cell) =>
        new(StartOf(kind, Floor) + (cell + Math.Max(1, kind.Width) / 2f) * CellOf(kind), ShopFloors.Base(Floor), kind.Lane == Lane.Front ? MiddleZ : 0);

    float StartOf(FixtureDefinition kind, int floor) => kind.Lane != Lane.Front ? StartX : floor == 0 ? GroundMiddleX : UpperMiddleX;
    static float CellOf(FixtureDefinition kind) => kind.Lane == Lane.Front ? MiddleCell : WallCell;

    partial void Keep();
}
