namespace Pennyway;

/// Pale tiles on free cells while the shop is being edited, and what hangs on the wall where no unit stands.
partial class StoreGrid
{
    const float Gap = 0.08f, Thick = 0.01f, Above = 0.006f;               // metres

    static readonly Color Free = new(0.62f, 0.86f, 0.74f);

    readonly List<Node?> decorRepeats = [];
    (int From, int To) covered;
    bool markersShown;
    Material? markerMaterial;

    /// The scene's pieces along the ground storey's back wall, one a cell; they repeat for as long as the room is.
    public List<Node?> WallDecor { get; } = [];

    /// Only the lane of this kind shows its tiles.
    FixtureDefinition? Showing { get; set; }

    public void ShowMarkers(bool on)
    {
        markersShown = on;
        RefreshMarkers();
    }

    public void ShowLaneOf(FixtureDefinition? kind)
    {
        if (Showing == kind) return;
        Showing = kind;
        RefreshMarkers();
    }

    void MakeMarkerRoots()
    {
        for (var floor = 0; floor < ShopFloors.Count; floor++)
        {
            walls[floor].MarkerRoot ??= new Node($"WallMarkers{floor}", Node);
            mids[floor].MarkerRoot ??= new Node($"MiddleMarkers{floor}", Node);
        }
    }

    void RefreshMarkers()
    {
        RefreshDecor();
        foreach (var unit in fixtures) unit.Sign.Refresh();
        for (var floor = 0; floor < ShopFloors.Count; floor++) ShareSigns(floor);
        foreach (var row in walls) Refresh(row, false);
        foreach (var row in mids) Refresh(row, true);
    }

    /// No unit stands at this wall cell of a storey, and none is being carried past it.
    public bool BareWall(int floor, int cell) => Bare(walls[floor], cell) && (floor != Floor || cell < covered.From || cell >= covered.To);

    void RefreshDecor()
    {
        if (WallDecor.Count == 0) return;
        var row = walls[0];
        for (var cell = 0; cell < Math.Max(row.Cells, WallDecor.Count + decorRepeats.Count); cell++)
            if (DecorAt(cell) is { Alive: true } piece) piece.Active = BareWall(0, cell);
    }

    bool Bare(Row row, int cell) => cell < row.Cells && row[cell] == null && !Blocked(row, cell);

    /// What hangs on the wall makes way for a unit that is being carried past, too.
    public void Cover(FixtureDefinition? kind, int cell)
    {
        var next = kind == null || InMiddle(kind) ? default : (cell, cell + CellsOf(kind));
        if (next == covered) return;
        covered = next;
        RefreshDecor();
    }

    void Refresh(Row row, bool middle)
    {
        if (!row.MarkerRoot.Alive) return;
        var shown = markersShown && row.Floor == Floor && (Showing == null || InMiddle(Showing) == middle);
        if (shown) EnsureMarkers(row);
        row.MarkerRoot.Active = shown;
        for (var cell = 0; cell < row.Markers.Count; cell++) row.Markers[cell].Active = shown && Bare(row, cell);
    }

    void EnsureMarkers(Row row)
    {
        if (!markerMaterial.Alive) markerMaterial = catalog.Paint(Free);
        for (var cell = row.Markers.Count; cell < row.Cells; cell++)
        {
            var tile = UnitParts.Cube($"Cell{cell}", row.MarkerRoot!, markerMaterial);
            tile.Position = new(row.StartX + (cell + 0.5f) * row.CellWidth, row.Y + Above, row.MarkerZ);
            tile.Scale = new(row.CellWidth - Gap, Thick, row.MarkerDepth);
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
                copy.Position = piece.Position + new Vector3(WallCell * count * (next / count), 0, 0);
            }
            decorRepeats.Add(copy);
        }
        return decorRepeats[cell - count];
    }
}
