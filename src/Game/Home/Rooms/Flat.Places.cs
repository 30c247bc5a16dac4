namespace Pennyway;

// Where a piece may be: on the floor, on a wall, or on the top of another piece.
partial class Flat
{
    public const float HangStep = 0.25f;                                  // metres

    const float HighestStanding = 2.32f;                                  // metres, for what stands on something
    const float LeastWallHeight = 2;                                      // metres: on a lower one nothing hangs
    const float LowestHung = 0.2f;                                        // metres over the floor
    const float UnderCeiling = 0.08f;                                     // metres
    const float OverDoor = 2.1f;                                          // metres
    const float UnderWindow = 0.83f;                                      // metres: its sill
    const float OverWindow = 2.27f;                                       // metres: its curtain rod
    const float Tolerance = 0.01f;

    /// <summary>Whether a piece may be where its row says. `moved`: the piece that would go there, which is not in its own way.</summary>
    public bool MayStay(HomePlaced at, HomePlaced? moved = null)
    {
        if (Item(at) is not { } item || item.OnWall != at.onWall) return false;
        int index = HomeRooms.Index(at.room);
        if (index < 0 || !Takes(index, item)) return false;
        moved ??= at;
        if (item.OnWall) return Hangs(RoomAt(index), item, at, moved);
        return at.on != null ? StandsOn(RoomAt(index), item, at, moved) : Stands(RoomAt(index), item, at, moved);
    }

    /// <summary>The floor cells that a piece covers; for one on a wall, those below it.</summary>
    public HomeCells Cells(HomePlaced at) => Item(at) is { } item ? Cells(item, at) : default;

    HomeCells Cells(HomeItem item, HomePlaced at)
    {
        if (!item.OnWall) return Cells(item, at.x, at.z, at.turn);
        var room = RoomAt(HomeRooms.Index(at.room));
        return (HomeWall)at.wallSide switch
        {
            HomeWall.Back => new(at.offset, room.Rows - 1, item.Columns, 1),
            HomeWall.Left => new(0, at.offset, 1, item.Columns),
            _ => new(room.Columns - 1, at.offset, 1, item.Columns),
        };
    }

    public static HomeCells Cells(HomeItem item, int x, int z, int turn) =>
        turn % 2 == 0 ? new(x, z, item.Columns, item.Rows) : new(x, z, item.Rows, item.Columns);

    /// <summary>The cells that stay free so that one can come in.</summary>
    public static HomeCells Door(HomeRoom room) =>
        new(room.DoorSide == HomeWall.Right ? room.Columns - 1 : 0, room.DoorAt, 1, HomeRoom.DoorCells);

    /// <summary>Centre and turn of a piece from the middle of its room's floor.</summary>
    public (Vector3 Center, Quaternion Turn) Pose(HomePlaced at)
    {
        var room = RoomAt(HomeRooms.Index(at.room));
        if (Item(at) is not { } item) return (default, Quaternion.Identity);
        float halfWide = room.Width / 2, halfDeep = room.Depth / 2;
        if (at.onWall)
        {
            float along = (at.offset + item.Columns / 2f) * HomeRoom.CellSize, height = at.z * HangStep;
            return (HomeWall)at.wallSide switch
            {
                HomeWall.Back => (new(along - halfWide, height, halfDeep), Quaternion.Identity),
                HomeWall.Left => (new(-halfWide, height, along - halfDeep), Maths.Euler(0, 270, 0)),
                _ => (new(halfWide, height, along - halfDeep), Maths.Euler(0, 90, 0)),
            };
        }
        var cells = Cells(item, at);
        float x = (cells.X + cells.Wide / 2f) * HomeRoom.CellSize - halfWide;
        float z = (cells.Z + cells.Deep / 2f) * HomeRoom.CellSize - halfDeep;
        return (new(x, Item(at.on)?.TopHeight ?? 0, z), Maths.Euler(0, at.turn * 90, 0));
    }

    /// <summary>The hang step of a new picture: at eye level, or as high as the wall lets it.</summary>
    public static int HangAt(HomeRoom room, HomeItem item, HomeWall side)
    {
        const float eyes = 1.6f, floor = 0.3f, ceiling = 0.12f;
        float half = item.Height / 2;
        return Maths.Round(Math.Max(half + floor, Math.Min(room.WallHeight(side) - ceiling - half, eyes)) / HangStep);
    }

    /// <summary>The lowest and the highest hang step on a wall.</summary>
    public static (int Low, int High) HangSteps(HomeRoom room, HomeItem item, HomeWall side)
    {
        float half = item.Height / 2;
        int low = (int)MathF.Ceiling((half + LowestHung) / HangStep);
        int high = (int)MathF.Floor((room.WallHeight(side) - UnderCeiling - half) / HangStep);
        return (low, Math.Max(low, high));
    }

    public static bool Hangable(HomeRoom room, HomeWall side) => room.WallHeight(side) >= LeastWallHeight;

    // What stands on a piece.
    IEnumerable<HomePlaced> On(HomePlaced surface) => save.placed.Where(placed => placed.on == surface);

    /// <summary>Whether a cell of the room is one on top of the piece where small things can stand.</summary>
    public bool Carries(HomePlaced surface, int x, int z) => Item(surface) is { HasTop: true } item && Carries(item, surface, x, z, out _);

    bool Carries(HomeItem item, HomePlaced surface, int x, int z, out int cell)
    {
        var (column, row) = OnTop(item, surface, x, z);
        cell = column + row * item.Columns;
        return item.Carries(column, row);
    }

    /// <summary>A bit for each cell of a piece's top, counted as the piece faces the viewer, on which something stands.</summary>
    public int Covered(HomePlaced surface)
    {
        if (Item(surface) is not { HasTop: true } item) return 0;
        int covered = 0;
        foreach (var small in save.placed)
        {
            if (small.on != surface) continue;
            var cells = Cells(small);
            for (int x = cells.X; x < cells.X + cells.Wide; x++)
                for (int z = cells.Z; z < cells.Z + cells.Deep; z++)
                    if (Carries(item, surface, x, z, out int cell)) covered |= 1 << cell;
        }
        return covered;
    }

    // A cell of the room as one of a piece's top, from its front left.
    (int Column, int Row) OnTop(HomeItem item, HomePlaced surface, int x, int z)
    {
        var top = Cells(item, surface);
        var cell = new HomeCells(x - top.X, z - top.Z, 1, 1).Turned(Quarters(-surface.turn), top);
        return (cell.X, cell.Z);
    }

    /// <summary>Puts a piece somewhere else; what stands on it comes along.</summary>
    public void Move(HomePlaced piece, HomePlaced to)
    {
        var from = piece.Copy();
        piece.CopyFrom(to);
        foreach (var small in On(piece).ToList())
        {
            (small.x, small.z, small.turn) = Carried(from, piece, small);
            small.room = piece.room;
        }
    }

    /// <summary>Places a piece as its row says. False: it may not stay there.</summary>
    public bool PutBack(HomePlaced row)
    {
        var piece = row.Copy();
        piece.on = Support(piece);
        save.placed.Add(piece);
        return MayStay(piece) || !save.placed.Remove(piece);
    }

    /// <summary>Takes a piece out of the room, and what stands on it; they wait in the tray. Answers how many stood on it.</summary>
    public int Remove(HomePlaced piece)
    {
        save.placed.Remove(piece);
        return save.placed.RemoveAll(placed => placed.on == piece);
    }

    // Where something on a piece gets when the piece moves and turns.
    (int X, int Z, int Turn) Carried(HomePlaced from, HomePlaced to, HomePlaced small)
    {
        var turned = Quarters(to.turn - from.turn);
        var lay = Cells(small) with { X = small.x - from.x, Z = small.z - from.z };
        var lies = lay.Turned(turned, Cells(from));
        return (to.x + lies.X, to.z + lies.Z, Quarters(small.turn + turned));
    }

    // A quarter back is three on.
    static int Quarters(int turns) => turns & 3;

    bool Stands(HomeRoom room, HomeItem item, HomePlaced at, HomePlaced moved)
    {
        var cells = Cells(item, at);
        if (!cells.Within(room)) return false;
        if (!item.IsRug && (cells.Meets(Door(room)) || !Below(at.room, cells, item.Height))) return false;
        foreach (var other in save.placed)
        {
            if (other == moved || other.room != at.room || other.onWall || Item(other) is not { } its) continue;
            if (other.on == null)
            {
                if (its.IsRug == item.IsRug && cells.Meets(Cells(its, other))) return false;
            }
            else if (other.on == moved)                                   // it comes along
            {
                var (x, z, turn) = Carried(moved, at, other);
                if (!Below(at.room, Cells(its, x, z, turn), item.TopHeight + its.Height)) return false;
            }
        }
        return true;
    }

    bool StandsOn(HomeRoom room, HomeItem item, HomePlaced at, HomePlaced moved)
    {
        var surface = at.on!;
        if (!item.StandsOnTops || surface == moved || surface.on != null || surface.room != at.room) return false;
        if (!save.placed.Contains(surface) || Item(surface) is not { HasTop: true } under) return false;
        var cells = Cells(item, at);
        float height = under.TopHeight + item.Height;
        if (height > HighestStanding + 0.001f || !cells.Within(room) || !Below(at.room, cells, height)) return false;
        for (int x = cells.X; x < cells.X + cells.Wide; x++)
            for (int z = cells.Z; z < cells.Z + cells.Deep; z++)
                if (!Carries(surface, x, z)) return false;
        foreach (var other in save.placed) if (other != moved && other.on == surface && cells.Meets(Cells(other))) return false;
        return true;
    }

    bool Hangs(HomeRoom room, HomeItem item, HomePlaced at, HomePlaced moved)
    {
        var side = (HomeWall)at.wallSide;
        if (!Enum.IsDefined(side) || !Hangable(room, side)) return false;
        if (at.offset < 0 || at.offset + item.Columns > room.WallCells(side)) return false;
        var (bottom, top) = Hung(item, at);
        if (bottom < LowestHung || top > room.WallHeight(side) - UnderCeiling) return false;
        if (side == room.DoorSide && bottom < OverDoor && Along(at.offset, item.Columns, room.DoorAt, HomeRoom.DoorCells)) return false;
        bool beforeWindow = top > UnderWindow && bottom < OverWindow;
        if (side == HomeWall.Back && beforeWindow && Along(at.offset, item.Columns, room.WindowAt, room.WindowCells)) return false;

        var below = Cells(item, at);
        foreach (var other in save.placed)
        {
            if (other == moved || other.room != at.room || Item(other) is not { } its) continue;
            if (!other.onWall)
            {
                float under = its.Height + (Item(other.on)?.TopHeight ?? 0);
                if (!its.IsRug && under > bottom - 2 * Tolerance && below.Meets(Cells(its, other))) return false;
                continue;
            }
            var (low, high) = Hung(its, other);
            bool apart = other.wallSide != at.wallSide || !Along(at.offset, item.Columns, other.offset, its.Columns);
            if (!apart && bottom < high - Tolerance && low < top - Tolerance) return false;
        }
        return true;
    }

    // Whether something so high stays below all that hangs over its cells.
    bool Below(string room, HomeCells cells, float height)
    {
        foreach (var other in save.placed)
        {
            if (!other.onWall || other.room != room || Item(other) is not { } its) continue;
            if (height > Hung(its, other).Bottom - 2 * Tolerance && cells.Meets(Cells(its, other))) return false;
        }
        return true;
    }

    // What a small thing stands on after loading: nothing else can share its cells.
    HomePlaced? Support(HomePlaced placed)
    {
        if (Item(placed) is not { StandsOnTops: true } item) return null;
        var cells = Cells(item, placed);
        return save.placed.Find(other =>
            other != placed && other.room == placed.room && Item(other) is { HasTop: true } && cells.Meets(Cells(other)));
    }

    /// <summary>The heights of a hanging piece's lower and upper edge, in metres.</summary>
    public static (float Bottom, float Top) Hung(HomeItem item, HomePlaced at) =>
        (at.z * HangStep - item.Height / 2, at.z * HangStep + item.Height / 2);

    static bool Along(int a, int length, int b, int other) => a < b + other && b < a + length;
}
