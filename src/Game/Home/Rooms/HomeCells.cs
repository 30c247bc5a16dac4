namespace Pennyway;

/// <summary>A block of floor cells, from its corner at the front left.</summary>
public readonly record struct HomeCells(int X, int Z, int Wide, int Deep)
{
    const float ReachesInto = 0.1f;                                       // metres that a thing may reach into a cell which isn't its own

    /// <summary>The cells between two corners of a room's floor, in metres from its middle.</summary>
    public static HomeCells Under(HomeRoom room, (float X, float Z) from, (float X, float Z) to)
    {
        int x = Cell(from.X + ReachesInto + room.Width / 2), z = Cell(from.Z + ReachesInto + room.Depth / 2);
        return new(x, z, Cell(to.X - ReachesInto + room.Width / 2) + 1 - x, Cell(to.Z - ReachesInto + room.Depth / 2) + 1 - z);

        static int Cell(float metres) => (int)MathF.Floor(metres / HomeRoom.CellSize);
    }

    public bool Meets(HomeCells other) => X < other.X + other.Wide && other.X < X + Wide && Z < other.Z + other.Deep && other.Z < Z + Deep;

    /// <summary>Where it lies on a piece's top after the piece has turned so many quarters.</summary>
    public HomeCells Turned(int quarters, HomeCells top)
    {
        var cells = this;
        var (wide, deep) = (top.Wide, top.Deep);
        for (var i = 0; i < quarters; i++)
        {
            cells = new(cells.Z, wide - cells.Wide - cells.X, cells.Deep, cells.Wide);
            (wide, deep) = (deep, wide);
        }
        return cells;
    }

    /// <summary>The cells one further to where a piece with that turn looks.</summary>
    public HomeCells Ahead(int turn) => turn switch
    {
        0 => this with { Z = Z - 1 },
        1 => this with { X = X - 1 },
        2 => this with { Z = Z + 1 },
        _ => this with { X = X + 1 },
    };

    public bool Within(HomeRoom room) => X >= 0 && Z >= 0 && X + Wide <= room.Columns && Z + Deep <= room.Rows;
}
