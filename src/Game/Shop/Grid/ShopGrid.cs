namespace Pennyway;

/// <summary>Where the shop's units stand: on every storey a row of cells along the back wall and one in the middle of the room.
/// Every change ends in one commit that fits the rooms, lays the queues, writes the save and tells whoever follows.</summary>
public sealed partial class ShopGrid : Component
{
    /// <summary>A storey's shortest room, in wall cells.</summary>
    public const int FirstRoomCells = 13;
    /// <summary>A storey's longest room, in wall cells.</summary>
    public const int MaxRoomCells = 120;
    public const float WallCell = 0.9f;                                   // metres
    const float CounterCell = 1;                                          // metres, of the row in the middle
    const float EndAir = 0.6f;                                            // metres between the last wall cell and the far wall
    const float MiddleEndAir = 0.5f;                                      // metres kept free before the far wall
    const float MiddleZ = -2.7f;
    const float GroundMiddleX = -0.2f;                                    // where the middle row begins
    const float UpperMiddleX = -2.4f;

    // Side entrances of the ground storey, in wall cells
    const int FirstDoorCell = 16;
    const int DoorEvery = 14;

    // Cells kept free behind the last unit, at most
    const int WallReserve = 2;
    const int MiddleReserve = 2;

    readonly Row[] walls = new Row[ShopFloors.Count], middles = new Row[ShopFloors.Count];
    readonly List<Unit> units = [], shelves = [], tills = [];
    int widest = 1, widestMiddle = 1;
    bool goodsMoved;                                                      // since the save was last told what stands on the shelves

    public ShopGrid() => (Bare, Boards, Stored, Layout) = (new(this), new(this), new(this), new(this));

    /// <summary>What shows where no unit stands; after it the boards that several units share, and the units put away.</summary>
    public BareCells Bare { get; }
    public SharedBoards Boards { get; }
    public StoredUnits Stored { get; }
    internal SavedLayout Layout { get; }

    internal ShopCatalog Catalog { get; private set; } = null!;
    internal ShopState? State { get; private set; }
    internal Row[] Walls => walls;
    internal Row[] Middles => middles;

    /// <summary>The storey the player looks at; whatever names no storey works on it.</summary>
    public int Floor { get; set; }
    /// <summary>Whether upper storeys keep their length for now, as while the shop is being edited.</summary>
    public bool HoldTrim { get; set; }
    // A second lift stands at the shop's start and takes the first wall cell.
    bool LiftAtStart { get; set; }

    /// <summary>Every placed unit, in the order they came.</summary>
    public List<Unit> Units => units;
    /// <summary>All placed units that hold goods.</summary>
    public List<Unit> Shelves => shelves;
    /// <summary>The extra tills that stand in the shop.</summary>
    public List<Unit> Tills => tills;

    public event Action? Changed;
    public event Action<Section>? SectionChanged;

    /// <summary>The quick till, which keeps its room: units keep off it.</summary>
    public QuickTill? QuickTill { get; set; }

    /// <summary>The extra tills that found no place when the shop was loaded.</summary>
    public IReadOnlyList<UnitKind> LostTills => Layout.LostTills;

    protected override void OnCreated()
    {
        var x = Node.Position.X;
        for (var floor = 0; floor < ShopFloors.Count; floor++)
        {
            walls[floor] = new(floor, x, WallCell, 0, -0.44f, 0.84f);
            middles[floor] = new(floor, floor == 0 ? GroundMiddleX : UpperMiddleX, CounterCell, MiddleZ, -3.1f, 0.8f);
        }
        OpenCells();
    }

    /// <summary>Loads the saved units. Whatever fails is told, and the shop opens with the rest.</summary>
    public void Init(ShopCatalog goods, ShopState? saved)
    {
        (Catalog, State) = (goods, saved);
        if (State != null) State.Data.writing = TellMoved;
        foreach (var kind in goods.Units)
            if (InMiddle(kind)) widestMiddle = Math.Max(widestMiddle, CellsOf(kind));
            else widest = Math.Max(widest, CellsOf(kind));
        widest = Math.Min(widest, WallReserve);
        widestMiddle = Math.Min(widestMiddle, MiddleReserve);
        Bare.MakeRoots();

        if (State != null && Fault(Layout.Load) is { } fault)
        {
            Device.Log($"[Layout] The shop's units did not all load: {fault.Message}", fault);
            if (Fault(Layout.Recover) is { } again)
                Device.Log($"[Layout] ...and the room could not be fitted after it: {again.Message}", again);
        }
        if (Fault(() => { LayTillLines(); Redress(); }) is { } late) Device.Log($"[Layout] The shop's markers or till lines failed at load: {late.Message}", late);
        if (Fault(() => Changed?.Invoke()) is { } told)
            Device.Log($"[Layout] The shop did not follow its loaded units: {told.Message}", told);
    }

    /// <summary>Does a step and answers what it threw; null: it went well.</summary>
    internal static Exception? Fault(Action step)
    {
        try { step(); }
        catch (Exception fault) { return fault; }
        return null;
    }

    /// <summary>Ends a change of the layout: fits the rooms, lays the queues, writes the save and tells whoever follows.</summary>
    public void Commit()
    {
        Fit();
        LayTillLines();
        Save();
        Redress();
        Changed?.Invoke();
    }

    /// <summary>Brings signs, tiles and pictures in line with what stands where.</summary>
    internal void Redress()
    {
        Bare.DressWall();
        foreach (var unit in shelves) unit.Sign.Refresh();
        for (var floor = 0; floor < ShopFloors.Count; floor++) Boards.Share(floor);
        Bare.LayTiles();
    }

    public void Save() => Layout.Save();

    // Right before the file is written: goods move all day long, and nobody reads the save meanwhile.
    void TellMoved()
    {
        if (!goodsMoved) return;
        goodsMoved = false;
        Save();
    }

    void OnSectionChanged(Section section)
    {
        if (!goodsMoved) State?.MarkDirty();
        goodsMoved = true;
        if (section.Unit is { Alive: true } unit && unit.Sign.Refresh()) Boards.Share(unit.Floor);
        SectionChanged?.Invoke(section);
    }

    /// <summary>How many items of a product are on all shelves and in the storeroom together.</summary>
    public int InShop(ProductDefinition? product)
    {
        if (product == null) return 0;
        var count = State?.GoodsOf(product) ?? 0;
        foreach (var unit in units)
            foreach (var section in unit.Sections) if (section.Product == product) count += section.Count;
        return count;
    }

    /// <summary>Lists the compartments that show a product, for whoever comes to take one.</summary>
    public void GatherStocked(ProductDefinition product, List<Section> into)
    {
        into.Clear();
        foreach (var unit in shelves)
            for (var i = 0; i < unit.Sections.Count; i++)
                if (unit.Sections[i] is { Count: > 0, IsLane: false } section && section.Product == product) into.Add(section);
    }

    /// <summary>The z of the front of low units that stand between the aisle and the player at x, or so far aside;
    /// null: the floor is free.</summary>
    public float? LowFront(float x, float aside, int floor)
    {
        float? front = null;
        foreach (var unit in shelves)
        {
            if (unit.Floor != floor || !unit.InMiddle || MathF.Abs(unit.CenterX - x) >= unit.Width / 2 + aside) continue;
            front = MathF.Min(front ?? 0, unit.Node.Position.Z - unit.Kind.Depth);
        }
        return front;
    }

    public UnitKind? KindOf(UnitSave? row)
    {
        if (row?.fixture == UnitKind.TillId) return UnitKind.Till;
        return UnitKind.SeatingOf(row?.fixture) ?? Catalog.Unit(row?.fixture);
    }

    int NextTillNumber()
    {
        var highest = 0;
        foreach (var till in tills) highest = Math.Max(highest, till.Counter!.Number);
        return highest + 1;
    }

    public void LayTillLines()
    {
        foreach (var till in tills) till.Counter!.LayLine(tills, RoomEndOn(till.Floor), QuickTill);
    }
}
