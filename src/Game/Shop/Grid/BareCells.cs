namespace Pennyway;

/// <summary>What shows where no unit stands: pale tiles while the shop is being edited, and what hangs on the wall.</summary>
public sealed class BareCells(ShopGrid grid)
{
    const float TileGap = 0.08f;                                          // metres between two tiles
    const float TileThickness = 0.01f;                                    // metres
    const float AboveFloor = 0.006f;                                      // metres over the floor

    static readonly Color freeColor = new(0.62f, 0.86f, 0.74f);
    static readonly Color invitingColor = new(0.44f, 0.84f, 0.56f);      // to the unit in hand

    readonly List<Node?> decorRepeats = [];
    (int From, int To) covered;
    bool tilesShown;
    Material? free, inviting;

    /// <summary>The scene's pieces along the ground storey's back wall, one a cell; they repeat for as long as the room is.</summary>
    public List<Node?> WallDecor { get; } = [];

    // Only where such a unit may stand there are tiles.
    UnitKind? Showing { get; set; }

    public void ShowTiles(bool on)
    {
        tilesShown = on;
        grid.Redress();
    }

    public void ShowPlacesFor(UnitKind? kind)
    {
        if (Showing == kind) return;
        Showing = kind;
        grid.Redress();
    }

    internal void MakeRoots()
    {
        for (var floor = 0; floor < ShopFloors.Count; floor++)
        {
            grid.Walls[floor].MarkerRoot ??= new Node($"WallMarkers{floor}", grid.Node);
            grid.Middles[floor].MarkerRoot ??= new Node($"MiddleMarkers{floor}", grid.Node);
        }
    }

    internal void LayTiles()
    {
        foreach (var row in grid.Walls) Refresh(row, middle: false);
        foreach (var row in grid.Middles) Refresh(row, middle: true);
    }

    /// <summary>Whether no unit stands at this wall cell of a storey, and none is being carried past it.</summary>
    public bool IsBare(int floor, int cell) => Bare(grid.Walls[floor], cell) && !(floor == grid.Floor && Covered(cell));

    bool Covered(int cell) => cell >= covered.From && cell < covered.To;

    internal void DressWall()
    {
        if (WallDecor.Count == 0) return;
        var row = grid.Walls[0];
        for (var cell = 0; cell < Math.Max(row.Cells, WallDecor.Count + decorRepeats.Count); cell++)
            if (DecorAt(cell) is { Alive: true } piece) piece.Active = IsBare(0, cell);
    }

    bool Bare(Row row, int cell) => cell < row.Cells && row[cell] == null && !grid.AnyBlocked(row, cell, 1);

    /// <summary>Lets what hangs on the wall make way for a unit that is being carried past, too.</summary>
    public void Cover(UnitKind? kind, int cell)
    {
        var next = kind == null || ShopGrid.InMiddle(kind) ? default : (cell, cell + ShopGrid.CellsOf(kind));
        if (next == covered) return;
        covered = next;
        DressWall();
    }

    void Refresh(Row row, bool middle)
    {
        if (!row.MarkerRoot.Alive) return;
        var shown = tilesShown && row.Floor == grid.Floor && (Showing == null || ShopGrid.InMiddle(Showing) == middle);
        if (shown) EnsureMarkers(row);
        row.MarkerRoot.Active = shown;
        if (!shown) return;
        for (var cell = 0; cell < row.Markers.Count; cell++)
        {
            row.Markers[cell].Active = Showing is { } kind ? Takes(kind, cell) : Bare(row, cell);
            row.Markers[cell].Get<MeshRenderer>()!.Materials = [Showing == null ? free! : inviting!];
        }
    }

    // Whether one of the places where such a unit fits reaches over this cell.
    bool Takes(UnitKind kind, int cell)
    {
        for (var from = cell - ShopGrid.CellsOf(kind) + 1; from <= cell; from++)
            if (grid.Fits(kind, from, grid.Boards.InHand)) return true;
        return false;
    }

    void EnsureMarkers(Row row)
    {
        if (!free.Alive) (free, inviting) = (grid.Catalog.Paint(freeColor), grid.Catalog.Paint(invitingColor));
        for (var cell = row.Markers.Count; cell < row.Cells; cell++)
        {
            var tile = UnitParts.Cube($"Cell{cell}", row.MarkerRoot!, free);
            tile.Position = new(row.StartX + (cell + 0.5f) * row.CellWidth, row.Y + AboveFloor, row.MarkerZ);
            tile.Scale = new(row.CellWidth - TileGap, TileThickness, row.MarkerDepth);
            tile.Active = false;
            row.Markers.Add(tile);
        }
    }

    Node? DecorAt(int cell)
    {
        var count = WallDecor.Count;
        if (cell < count) return WallDecor[cell];
        while (decorRepeats.Count <= cell - count)
        {
            var next = count + decorRepeats.Count;
            var piece = WallDecor[next % count].IfAlive;
            var copy = piece?.Copy(piece.Parent);
            if (copy != null)
            {
                copy.Name = $"{piece!.Name}_{next}";
                copy.Position = piece.Position + new Vector3(ShopGrid.WallCell * count * (next / count), 0, 0);
            }
            decorRepeats.Add(copy);
        }
        return decorRepeats[cell - count];
    }
}
