namespace Pennyway;

/// <summary>A side of a room where things hang; the fourth side is open to the viewer.</summary>
public enum HomeWall { Back, Left, Right }

/// <summary>A room of the flat. Cells are half a metre wide and counted from the left and from the open front.</summary>
public sealed record HomeRoom(string Id, string NameKey, int Columns, int Rows)
{
    public const float CellSize = 0.5f;                                   // metres
    /// <summary>A wall's thickness, in metres.</summary>
    public const float WallThickness = 0.16f;
    public const float FullWallHeight = 2.6f;                             // metres
    /// <summary>The height of the balcony's rail, in metres.</summary>
    public const float RailHeight = 1;
    public const float DoorHeight = 2.05f;                                // metres
    public const float WindowLow = 0.95f;                                 // metres
    public const float WindowHigh = 2.15f;                                // metres
    public const int DoorCells = 2;

    public int Price { get; init; }                                       // cents
    public float BackHeight { get; init; } = FullWallHeight;              // metres
    float LeftHeight { get; init; } = FullWallHeight;
    public float RightHeight { get; init; } = FullWallHeight;
    public HomeWall DoorSide { get; init; } = HomeWall.Left;
    /// <summary>The door's first cell, counted from the front.</summary>
    public int DoorAt { get; init; } = 1;
    /// <summary>The window's first cell, counted from the left.</summary>
    public int WindowAt { get; init; }
    public int WindowCells { get; init; }
    /// <summary>The styles that its walls and its floor have at first, as numbers in the shop's lists.</summary>
    public int WallStyle { get; init; }
    public int FloorStyle { get; init; }
    public bool OpenAir { get; init; }
    /// <summary>The share of the comfort that a tier takes here.</summary>
    public float TierScale { get; init; } = 1;

    public string Name => Tr.Get(NameKey);
    public float Width => Columns * CellSize;
    public float Depth => Rows * CellSize;

    /// <summary>The wall that moves outward as the room grows: the one without a door.</summary>
    public HomeWall MovingSide => DoorSide == HomeWall.Right ? HomeWall.Left : HomeWall.Right;

    public float WallHeight(HomeWall side) => side switch { HomeWall.Back => BackHeight, HomeWall.Left => LeftHeight, _ => RightHeight };
    public int WallCells(HomeWall side) => side == HomeWall.Back ? Columns : Rows;

    /// <summary>A flat grown to a step: each room a cell wider and deeper a step, one in the open air only every other step deeper.
    /// What stands keeps its distance to the back wall and to the wall with the door.</summary>
    public HomeRoom Grown(int step)
    {
        if (step <= 0) return this;
        int width = step, depth = OpenAir ? (step + 1) / 2 : step;
        int window = MovingSide == HomeWall.Left ? WindowAt + width : WindowAt;
        return this with { Columns = Columns + width, Rows = Rows + depth, DoorAt = DoorAt + depth, WindowAt = window };
    }
}
