namespace Pennyway;

/// <summary>One row of cells of one storey, and the units on them.</summary>
public sealed class Row(int floor, float startX, float cellWidth, float z, float markerZ, float markerDepth)
{
    readonly List<Unit?> occupied = [];

    public readonly int Floor = floor;
    public readonly float StartX = startX, CellWidth = cellWidth, Z = z, MarkerZ = markerZ, MarkerDepth = markerDepth;
    public readonly List<Node> Markers = [];
    public Node? MarkerRoot;
    /// <summary>How many cells can be used now; none on a closed storey.</summary>
    public int Cells;

    public float Y => ShopFloors.Base(Floor);

    public Unit? this[int cell]
    {
        get => cell < occupied.Count ? occupied[cell] : null;
        set
        {
            while (occupied.Count <= cell) occupied.Add(null);
            occupied[cell] = value;
        }
    }
}
