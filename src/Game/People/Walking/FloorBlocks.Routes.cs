namespace Pennyway;

// The shortest way round the obstacles, over their corners.
partial class FloorBlocks
{
    const float Margin = 0.25f;                                           // metres kept to an obstacle in open floor
    const float BeforeWall = -0.25f;                                      // z: from here on inside
    const float OnPavement = 0.3f;                                        // z: from here on outside
    const float HalfDoor = 0.55f;                                         // metres in which a body passes the shop's door
    const float HalfEntrance = 0.2f;                                      // metres in which a body passes a side entrance
    const float DoorPost = 0.3f;                                          // metres: whoever is so far beside it still goes through
    const float CornerAir = 0.06f;                                        // a corner's distance beyond that
    const float BeforeSeats = 1.6f;                                       // metres of floor before a table
    const float HiddenDetour = 4;                                         // metres that anybody rather walks further than across it

    // One query at a time; nothing of it is allocated again.
    static readonly List<Area> grown = [];
    static readonly List<bool> grownWallBehind = [];
    static readonly List<Area> sights = [];                               // between the player and whoever sits at a table
    static readonly List<Vector2> nodes = [];
    static float storey;
    static float farthestX;                                               // x: no way inside leads nearer to the far wall
    static float[] cost = new float[8];
    static int[] previous = new int[8];
    static bool[] settled = new bool[8];

    /// <summary>Whether nothing stands between the two points, and nobody is hidden on the way.</summary>
    public static bool IsOpenWay(Vector3 from, Vector3 to)
    {
        Gather(from, to);
        return Clear(new(from.X, from.Z), new(to.X, to.Z)) && Hidden(new(from.X, from.Z), new(to.X, to.Z)) == 0;
    }

    // What stands on the storey, for the query that follows.
    static void Gather(Vector3 from, Vector3 to)
    {
        storey = from.Y;
        farthestX = float.PositiveInfinity;
        grown.Clear();
        grownWallBehind.Clear();
        sights.Clear();
        foreach (var block in blocks)
        {
            if (block.InRow || !OnFloor(block, from.Y)) continue;
            if (block.Seats) sights.Add(block.Area with { Y = block.Area.Y - BeforeSeats, Height = BeforeSeats });
            // Whoever stands at a unit, or walks up to it, isn't led round it.
            var gap = MathF.Min(Gap(block.Area, from), Gap(block.Area, to));
            var by = MathF.Min(gap - 0.02f, Margin);
            if (by < 0) continue;
            if (gap > Walker.Shoulder) by = MathF.Max(by, Walker.Shoulder);      // nor so close past it that no step gets through
            grown.Add(Grow(block.Area, by));
            grownWallBehind.Add(block.WallBehind);
        }
    }

    /// <summary>Lists the corners on the way, without its two ends.
    /// None: go straight, because nothing is in the way or no way leads round it.</summary>
    public static void Route(Vector3 from, Vector3 to, List<Vector3> into)
    {
        into.Clear();
        if (!IsOpenWay(from, to)) Lead(from, to, into);
    }

    const float TooNarrow = 0.15f;                                        // metres to both sides: nobody squeezes through less
    const float AtFurniture = 0.6f;                                       // metres

    /// <summary>Whether nobody passes between who stands there and the unit or the wall that they stand at.</summary>
    public static bool ClosedBehind(Vector3 place) => Blocked(place + new Vector3(0, 0, AtFurniture), TooNarrow);

    /// <summary>Finds the way round the furniture and round the people who stand about there.
    /// False when they leave no way through.</summary>
    public static bool Detour(Node who, Vector3 to, List<Vector3> into)
    {
        const float halfBody = 0.17f;                                     // metres
        const float looksWithin = 3.5f;                                   // metres
        const float basketRoom = 0.5f;                                    // metres to the far wall: less, and a basket would be in it
        into.Clear();
        var from = who.Position;
        Gather(from, to);
        farthestX = MathF.Max(from.X, BeforeEnd(from, basketRoom));
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!body.Node.Alive || body.Node == who || body.With == who) continue;
            if (body.Walker is { Alive: true, GaitSpeed: > 0.4f }) continue;
            var at = body.Node.Position;
            if (MathF.Abs(at.Y - from.Y) > 0.4f || Crowd.Flat(at - from).Length() > looksWithin) continue;
            var halfWalker = body.Walker is null ? MathF.Max(halfBody, body.Radius) : halfBody;
            var area = new Area(at.X - halfWalker, at.Z - halfWalker, 2 * halfWalker, 2 * halfWalker);
            var by = MathF.Min(MathF.Min(Gap(area, from), Gap(area, to)) - 0.02f, Margin);
            if (by < 0) continue;
            var atWall = ClosedBehind(at);
            grown.Add(Grow(atWall ? area with { Height = 2 * halfWalker + AtFurniture } : area, by));
            grownWallBehind.Add(atWall);
        }
        if (Clear(new(from.X, from.Z), new(to.X, to.Z))) return true;
        Lead(from, to, into);
        return into.Count > 0;
    }

    static void Lead(Vector3 from, Vector3 to, List<Vector3> into)
    {
        nodes.Clear();
        nodes.Add(new(from.X, from.Z));
        nodes.Add(new(to.X, to.Z));
        if (Maths.Parts(0, from.Z, to.Z))
        {
            var (door, half) = Doorway(to.X);
            var x = Math.Clamp(to.X, door - half, door + half);
            nodes.Add(new(x, BeforeWall));
            nodes.Add(new(x, OnPavement));
        }
        for (var i = 0; i < grown.Count; i++)
        {
            var area = Grow(grown[i], CornerAir);
            var (free, behind) = (area.Y, area.Y + area.Height);
            if (area.Y >= BeforeWall) (free, behind) = (behind, free);    // on the pavement the wall is on the other side
            Corner(new(area.X, free));
            Corner(new(area.X + area.Width, free));
            if (grownWallBehind[i]) continue;
            Corner(new(area.X + area.Width, behind));
            Corner(new(area.X, behind));
        }
        Settle();
        for (var node = previous[1]; node > 0; node = previous[node]) into.Insert(0, new(nodes[node].X, to.Y, nodes[node].Y));
    }

    static void Corner(Vector2 point)
    {
        var at = ShopLift.BeforeDoors(PushOut(new(point.X, storey, point.Y), Walker.Shoulder + CornerAir));  // where somebody can get to
        var inside = at.Z < 0;
        point = new(inside ? MathF.Min(at.X, farthestX) : at.X, at.Z);
        if (inside != nodes[0].Y < 0 && inside != nodes[1].Y < 0) return; // nobody inside goes round others by way of the street
        if (point.Y is > BeforeWall and < OnPavement || point.Y < 0 && point.X < ShopStyle.RoomLeft + Walker.Shoulder) return;
        foreach (var area in grown)
            if (point.X > area.X && point.X < area.X + area.Width && point.Y > area.Y && point.Y < area.Y + area.Height) return;
        nodes.Add(point);
    }

    static void Settle()
    {
        var count = nodes.Count;
        if (cost.Length < count) (cost, previous, settled) = (new float[2 * count], new int[2 * count], new bool[2 * count]);
        Array.Fill(cost, float.MaxValue, 0, count);
        Array.Fill(previous, -1, 0, count);
        Array.Clear(settled, 0, count);
        cost[0] = 0;
        while (true)
        {
            var (next, least) = (-1, float.MaxValue);
            for (var i = 0; i < count; i++)
                if (!settled[i] && cost[i] < least) (next, least) = (i, cost[i]);
            if (next < 0 || next == 1) return;

            settled[next] = true;
            for (var i = 0; i < count; i++)
            {
                if (settled[i]) continue;
                var length = least + Vector2.Distance(nodes[next], nodes[i]);
                if (length >= cost[i] || !Clear(nodes[next], nodes[i])) continue;
                length += HiddenDetour * Hidden(nodes[next], nodes[i]);
                if (length >= cost[i]) continue;
                (cost[i], previous[i]) = (length, next);
            }
        }
    }

    static bool Clear(Vector2 a, Vector2 b)
    {
        foreach (var area in grown) if (Crosses(a, b, area)) return false;
        return !IntoWall(a, b);
    }

    // Between shop and street, but not through a doorway all the depth of the wall.
    static bool IntoWall(Vector2 a, Vector2 b)
    {
        if (!Maths.Parts(0, a.Y, b.Y) || ShopFloors.At(storey) > 0) return false;
        var (inside, outside) = (At(BeforeWall), At(OnPavement));
        var (door, half) = Doorway(inside);
        return MathF.Max(MathF.Abs(inside - door), MathF.Abs(outside - door)) > half + DoorPost;

        float At(float z) => float.Lerp(a.X, b.X, Math.Clamp((z - a.Y) / (b.Y - a.Y), 0, 1));
    }

    // How many tables somebody walks past on the player's side.
    static int Hidden(Vector2 a, Vector2 b)
    {
        var count = 0;
        foreach (var area in sights) if (Crosses(a, b, area)) count++;
        return count;
    }

    // Grazing an edge or a corner isn't crossing.
    static bool Crosses(Vector2 a, Vector2 b, Area area)
    {
        float enter = 0, leave = 1;
        var along = b - a;
        return Clip(-along.X, a.X - area.X, ref enter, ref leave)
            && Clip(along.X, area.X + area.Width - a.X, ref enter, ref leave)
            && Clip(-along.Y, a.Y - area.Y, ref enter, ref leave)
            && Clip(along.Y, area.Y + area.Height - a.Y, ref enter, ref leave)
            && along.Length() * (leave - enter) > 0.001f;
    }

    static bool Clip(float run, float room, ref float enter, ref float leave)
    {
        if (MathF.Abs(run) < 1e-7f) return room > 1e-5f;
        var at = room / run;
        if (run < 0)
        {
            if (at > leave) return false;
            enter = MathF.Max(enter, at);
            return true;
        }
        if (at < enter) return false;
        leave = MathF.Min(leave, at);
        return true;
    }
}
