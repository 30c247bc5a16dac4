namespace Pennyway;

/// Where a finger in the flat would put a piece: on the floor, on the top of another, or along a wall.
sealed class HomeAim(HomeStage stage, Flat flat)
{
    /// Brings `at` to the cells under the finger; false when there are none. `grip`: from the finger's spot on the floor to the piece.
    public bool Move(HomePlaced at, HomeItem item, Ray ray, HomePlaced held, Vector3 grip) => item.OnWall ? AlongWall(at, item, ray) : OverFloor(at, item, ray, held, grip);

    bool OverFloor(HomePlaced at, HomeItem item, Ray ray, HomePlaced held, Vector3 grip)
    {
        at.on = item.Small && OverTop(ray, held) is { } top ? top : null;
        at.turn = held.turn;
        var high = flat.Item(at.on)?.Top ?? 0;
        if (Floor(ray, high) is not { } spot) return false;
        if (at.on == null) spot += grip;
        else if (NearestOnTop(at, item, spot, held)) return true;
        var room = flat.Room(stage.Room);
        var size = Flat.Cells(item, 0, 0, at.turn);
        var within = at.on != null ? flat.Cells(at.on) : new(0, 0, room.Wide, room.Deep);
        at.x = Cell(spot.X + room.Width / 2, size.Wide, within.X, within.Wide);
        at.z = Cell(spot.Z + room.Depth / 2, size.Deep, within.Z, within.Deep);
        return true;

        static int Cell(float metres, int wide, int first, int count) => Math.Clamp(Maths.Round(metres / HomeRoom.Cell - wide / 2f), first, Math.Max(first, first + count - wide));
    }

    /// The free place on a top that is nearest to the finger, turned where it doesn't fit otherwise.
    bool NearestOnTop(HomePlaced at, HomeItem item, Vector3 finger, HomePlaced held)
    {
        const float turned = 0.06f;                                       // square metres that a turn must save
        var (room, top, origin) = (flat.Room(stage.Room), flat.Cells(at.on!), at.turn);
        var (x, z, turn, best) = (at.x, at.z, origin, float.MaxValue);
        for (int more = 0; more < 2; more++)
        {
            at.turn = origin + more & 3;
            var size = Flat.Cells(item, 0, 0, at.turn);
            for (at.z = top.Z; at.z <= top.Z + top.Deep - size.Deep; at.z++)
                for (at.x = top.X; at.x <= top.X + top.Wide - size.Wide; at.x++)
                {
                    var centre = new Vector2(at.x + size.Wide / 2f, at.z + size.Deep / 2f) * HomeRoom.Cell - new Vector2(room.Width, room.Depth) / 2;
                    var away = Vector2.DistanceSquared(centre, new(finger.X, finger.Z)) + more * turned;
                    if (away < best && flat.MayStay(at, held)) (x, z, turn, best) = (at.x, at.z, at.turn, away);
                }
        }
        (at.x, at.z, at.turn) = (x, z, turn);
        return best < float.MaxValue;
    }

    /// A piece whose top is under the finger, other than the one in hand.
    public HomePlaced? OverTop(Ray ray, HomePlaced? held)
    {
        const float around = 0.14f;                                       // metres
        HomePlaced? highest = null;
        float best = 0;
        var room = flat.Room(stage.Room);
        foreach (var surface in flat.Placed)
        {
            if (surface.room != room.Id || surface == held || flat.Item(surface) is not { Surface: true } item || item.Top <= best || Floor(ray, item.Top) is not { } spot) continue;
            var cells = flat.Cells(surface);
            float x = (spot.X + room.Width / 2) / HomeRoom.Cell, z = (spot.Z + room.Depth / 2) / HomeRoom.Cell, rim = around / HomeRoom.Cell;
            if (x > cells.X - rim && x < cells.X + cells.Wide + rim && z > cells.Z - rim && z < cells.Z + cells.Deep + rim) (highest, best) = (surface, item.Top);
        }
        return highest;
    }

    /// A picture follows the finger along the walls; over the floor it goes to the nearest wall and keeps its height.
    bool AlongWall(HomePlaced at, HomeItem item, Ray ray)
    {
        var room = flat.Room(stage.Room);
        float hw = room.Width / 2, hd = room.Depth / 2, high = at.z * Flat.HangStep, along = 0, best = float.MaxValue;
        HomeWall? side = null;
        if (Floor(ray) is { } spot && MathF.Abs(spot.X) <= hw && MathF.Abs(spot.Z) <= hd)
        {
            foreach (var wall in Enum.GetValues<HomeWall>())
            {
                var away = !Flat.Hangable(room, wall) ? float.MaxValue : wall == HomeWall.Back ? hd - spot.Z : wall == HomeWall.Left ? spot.X + hw : hw - spot.X;
                if (away < best) (side, best, along) = (wall, away, wall == HomeWall.Back ? spot.X + hw : spot.Z + hd);
            }
        }
        else
            foreach (var wall in Enum.GetValues<HomeWall>())
            {
                var (across, plane) = wall == HomeWall.Back ? (2, hd) : (0, wall == HomeWall.Left ? -hw : hw);
                var away = (plane - ray.From[across]) / ray.Along[across];
                var hit = ray.From + ray.Along * away;
                float place = wall == HomeWall.Back ? hit.X + hw : hit.Z + hd, long_ = wall == HomeWall.Back ? room.Width : room.Depth;
                if (!Flat.Hangable(room, wall) || !(away > 0 && away < best) || hit.Y is < -0.2f or > 3.8f || place < -0.6f || place > long_ + 0.6f) continue;
                (side, best, along, high) = (wall, away, place, hit.Y);
            }
        if (side is not { } found) return false;

        var (low, top) = Flat.HangSteps(room, item, found);
        at.wallSide = (int)found;
        at.offset = Math.Clamp(Maths.Round(along / HomeRoom.Cell - item.Wide / 2f), 0, Math.Max(0, room.WallCells(found) - item.Wide));
        at.z = Math.Clamp(Maths.Round(high / Flat.HangStep), low, top);
        return true;
    }

    public static Vector3? Floor(Ray ray, float high = 0)
    {
        var away = (high - ray.From.Y) / ray.Along.Y;
        return ray.Along.Y < -0.0001f && away > 0 ? ray.From + ray.Along * away : null;
    }
}
