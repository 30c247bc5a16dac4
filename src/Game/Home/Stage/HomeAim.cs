namespace Pennyway;

/// <summary>Where a finger in the flat would put a piece: on the floor, on the top of another, or along a wall.</summary>
sealed class HomeAim(HomeStage stage, Flat flat)
{
    /// <summary>Moves `at` to the cells under the finger; false when there are none.
    /// `grip`: from the finger's spot on the floor to the piece.</summary>
    public bool Move(HomePlaced at, HomeItem item, Ray ray, HomePlaced held, Vector3 grip) =>
        item.OnWall ? AlongWall(at, item, ray) : OverFloor(at, item, ray, held, grip);

    bool OverFloor(HomePlaced at, HomeItem item, Ray ray, HomePlaced held, Vector3 grip)
    {
        at.on = item.StandsOnTops && OverTop(ray, held) is { } top ? top : null;
        at.turn = held.turn;
        var high = flat.Item(at.on)?.TopHeight ?? 0;
        if (Floor(ray, high) is not { } spot) return false;
        if (at.on == null) spot += grip;
        else if (NearestOnTop(at, item, spot, held)) return true;
        var room = flat.RoomAt(stage.Room);
        var size = Flat.Cells(item, 0, 0, at.turn);
        var within = at.on != null ? flat.Cells(at.on) : new(0, 0, room.Columns, room.Rows);
        at.x = Cell(spot.X + room.Width / 2, size.Wide, within.X, within.Wide);
        at.z = Cell(spot.Z + room.Depth / 2, size.Deep, within.Z, within.Deep);
        return true;

        static int Cell(float metres, int width, int first, int count) =>
            Math.Clamp(Maths.Round(metres / HomeRoom.CellSize - width / 2f), first, Math.Max(first, first + count - width));
    }

    // The free place on a top that is nearest to the finger, turned where it doesn't fit otherwise.
    bool NearestOnTop(HomePlaced at, HomeItem item, Vector3 finger, HomePlaced held)
    {
        const float turnSaves = 0.06f;                                    // square metres that a turn must save
        var (room, top, origin) = (flat.RoomAt(stage.Room), flat.Cells(at.on!), at.turn);
        var (x, z, turn, best) = (at.x, at.z, origin, float.MaxValue);
        for (int more = 0; more < 2; more++)
        {
            at.turn = origin + more & 3;
            var size = Flat.Cells(item, 0, 0, at.turn);
            for (at.z = top.Z; at.z <= top.Z + top.Deep - size.Deep; at.z++)
                for (at.x = top.X; at.x <= top.X + top.Wide - size.Wide; at.x++)
                {
                    var cell = new Vector2(at.x + size.Wide / 2f, at.z + size.Deep / 2f);
                    var center = cell * HomeRoom.CellSize - new Vector2(room.Width, room.Depth) / 2;
                    var away = Vector2.DistanceSquared(center, new(finger.X, finger.Z)) + more * turnSaves;
                    if (away < best && flat.MayStay(at, held)) (x, z, turn, best) = (at.x, at.z, at.turn, away);
                }
        }
        (at.x, at.z, at.turn) = (x, z, turn);
        return best < float.MaxValue;
    }

    /// <summary>A piece whose top is under the finger, other than the one in hand.</summary>
    public HomePlaced? OverTop(Ray ray, HomePlaced? held)
    {
        const float fingerRadius = 0.14f;                                 // metres
        HomePlaced? highest = null;
        float best = 0;
        var room = flat.RoomAt(stage.Room);
        foreach (var surface in flat.Placed)
        {
            if (surface.room != room.Id || surface == held || flat.Item(surface) is not { HasTop: true } item) continue;
            if (item.TopHeight <= best || Floor(ray, item.TopHeight) is not { } spot) continue;
            var cells = flat.Cells(surface);
            float x = (spot.X + room.Width / 2) / HomeRoom.CellSize, z = (spot.Z + room.Depth / 2) / HomeRoom.CellSize;
            const float rim = fingerRadius / HomeRoom.CellSize;
            bool overIt = x > cells.X - rim && x < cells.X + cells.Wide + rim && z > cells.Z - rim && z < cells.Z + cells.Deep + rim;
            if (overIt) (highest, best) = (surface, item.TopHeight);
        }
        return highest;
    }

    // A picture follows the finger along the walls; over the floor it goes to the nearest wall and keeps its height.
    bool AlongWall(HomePlaced at, HomeItem item, Ray ray)
    {
        var room = flat.RoomAt(stage.Room);
        float halfWidth = room.Width / 2, halfDepth = room.Depth / 2;
        bool onFloor = Floor(ray) is { } spot && MathF.Abs(spot.X) <= halfWidth && MathF.Abs(spot.Z) <= halfDepth;
        if ((onFloor ? NearestWall(room, ray) : WallBehind(room, ray)) is not var (found, along, hit)) return false;
        var high = onFloor ? at.z * Flat.HangStep : hit;

        var (low, top) = Flat.HangSteps(room, item, found);
        at.wallSide = (int)found;
        int lastOffset = Math.Max(0, room.WallCells(found) - item.Columns);
        at.offset = Math.Clamp(Maths.Round(along / HomeRoom.CellSize - item.Columns / 2f), 0, lastOffset);
        at.z = Math.Clamp(Maths.Round(high / Flat.HangStep), low, top);
        return true;
    }

    // The wall next to a spot of the floor, and how far along it in metres.
    static (HomeWall Side, float Along, float High)? NearestWall(HomeRoom room, Ray ray)
    {
        var spot = Floor(ray)!.Value;
        float halfWidth = room.Width / 2, halfDepth = room.Depth / 2, best = float.MaxValue;
        (HomeWall, float, float)? nearest = null;
        foreach (var wall in Enum.GetValues<HomeWall>())
        {
            if (!Flat.Hangable(room, wall)) continue;
            var (away, along) = wall switch
            {
                HomeWall.Back => (halfDepth - spot.Z, spot.X + halfWidth),
                HomeWall.Left => (spot.X + halfWidth, spot.Z + halfDepth),
                _ => (halfWidth - spot.X, spot.Z + halfDepth),
            };
            if (away < best) (nearest, best) = ((wall, along, 0), away);
        }
        return nearest;
    }

    // The wall that a ray meets first, how far along it and how high.
    static (HomeWall Side, float Along, float High)? WallBehind(HomeRoom room, Ray ray)
    {
        const float mayMiss = 0.6f;                                       // metres that a finger may miss a wall's ends
        float halfWidth = room.Width / 2, halfDepth = room.Depth / 2, best = float.MaxValue;
        (HomeWall, float, float)? first = null;
        foreach (var wall in Enum.GetValues<HomeWall>())
        {
            if (!Flat.Hangable(room, wall)) continue;
            var (axis, plane) = wall switch { HomeWall.Back => (2, halfDepth), HomeWall.Left => (0, -halfWidth), _ => (0, halfWidth) };
            var away = (plane - ray.From[axis]) / ray.Along[axis];
            if (!(away > 0 && away < best)) continue;
            var hit = ray.From + ray.Along * away;
            var (along, wide) = wall == HomeWall.Back ? (hit.X + halfWidth, room.Width) : (hit.Z + halfDepth, room.Depth);
            if (hit.Y is < -0.2f or > 3.8f || along < -mayMiss || along > wide + mayMiss) continue;
            (first, best) = ((wall, along, hit.Y), away);
        }
        return first;
    }

    public static Vector3? Floor(Ray ray, float height = 0)
    {
        var away = (height - ray.From.Y) / ray.Along.Y;
        return ray.Along.Y < -0.0001f && away > 0 ? ray.From + ray.Along * away : null;
    }
}
