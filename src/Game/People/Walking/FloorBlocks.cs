using System.Runtime.InteropServices;

namespace Pennyway;

/// <summary>What stands on the shop floors: tills, units in the middle of the room and the pile of boxes, round which people walk,
/// and the row along the wall, which they only keep off.</summary>
public static partial class FloorBlocks
{
    // `WallBehind`: nobody can pass on its far side. `InRow`: it stands along the wall, where no way leads through anyhow.
    // `Seats`: people sit there, whom the player likes to see. `Small`: nobody is kept off it, but ways lead round it.
    readonly record struct Block(Thing Owner, Area Area, float FloorY, bool WallBehind, bool InRow, bool Seats, bool Small);

    static readonly List<Block> blocks = [];
    static readonly float[] farWalls = new float[ShopFloors.Count];       // x of each storey's far wall; 0: none yet

    static FloorBlocks() => Host.Begins += () => Array.Clear(farWalls);

    public static void EndAt(int floor, float x) => farWalls[floor] = x;

    /// <summary>Adds an obstacle, one for each owner; adding it again moves it.</summary>
    public static void Add(Thing owner, Bounds bounds, bool wallBehind, bool inRow = false, bool seats = false, bool small = false)
    {
        var half = bounds.Size / 2;
        var low = bounds.Center - half;
        var block = new Block(owner, new(low.X, low.Z, bounds.Size.X, bounds.Size.Z), low.Y, wallBehind, inRow, seats, small);
        if (blocks.Contains(block)) return;                               // nobody who sits or works there is sent away
        Remove(owner);
        blocks.Add(block);
        if (!small) TellOthers(block);
    }

    // Whoever is on the way looks for another one, and nobody stays where something is set up.
    static void TellOthers(in Block block)
    {
        foreach (ref readonly var body in Crowd.Bodies)
            if (body.Walker is { Alive: true } who && OnFloor(block, who.Node.Position.Y))
                who.MindNew(inside: Gap(block.Area, who.Node.Position) < Walker.Shoulder);
    }

    /// <summary>Takes an owner's obstacle away, and those whose owner is gone.</summary>
    public static void Remove(Thing owner)
    {
        for (var i = blocks.Count - 1; i >= 0; i--)
            if (ReferenceEquals(blocks[i].Owner, owner) || !blocks[i].Owner.Alive) blocks.RemoveAt(i);
    }

    /// <summary>Lists the ground that all but small obstacles take up.</summary>
    public static void Areas(List<(Area Area, float FloorY, Thing Owner)> into)
    {
        into.Clear();
        foreach (var block in blocks) if (block is { Owner.Alive: true, Small: false }) into.Add((block.Area, block.FloorY, block.Owner));
    }

    /// <summary>Whether somebody standing there would be closer to an obstacle than that.</summary>
    public static bool Blocked(Vector3 point, float clearance)
    {
        foreach (ref readonly var block in CollectionsMarshal.AsSpan(blocks))
            if (!block.Small && OnFloor(block, point.Y) && Gap(block.Area, point) < clearance) return true;
        return point.X > BeforeEnd(point, clearance);
    }

    /// <summary>Whether somebody at that point stands before or behind what
    /// was set up in the middle of the floor, as seen from there.</summary>
    public static bool Covered(Vector3 point, Vector3 eye)
    {
        foreach (ref readonly var block in CollectionsMarshal.AsSpan(blocks))
        {
            if (block.InRow || block.WallBehind || !OnFloor(block, point.Y)) continue;
            var x = eye.X + (point.X - eye.X) * (block.Area.Y + block.Area.Height / 2 - eye.Z) / (point.Z - eye.Z);
            if (x > block.Area.X && x < block.Area.X + block.Area.Width) return true;
        }
        return false;
    }

    /// <summary>Whether a way leads into the wall between shop and street, from either side.</summary>
    public static bool ThroughWall(Vector3 from, Vector3 to) =>
        from.Z < 0 ? to.Z > MathF.Max(from.Z, BeforeWall) : to.Z < MathF.Min(from.Z, OnPavement);

    /// <summary>The next step between shop and street, where only a doorway leads through the wall.</summary>
    public static Vector3 InDoorway(Vector3 from, Vector3 next)
    {
        if (next.Z <= BeforeWall || next.Z >= OnPavement || ShopFloors.At(next.Y) > 0) return next;
        var (door, half) = Doorway(next.X);
        if (MathF.Abs(next.X - door) > half + DoorPost) return next with { Z = from.Z < 0 ? BeforeWall : OnPavement };
        return next with { X = Math.Clamp(next.X, door - half, door + half) };
    }

    // The one nearest to that x, and how far beside its middle a body fits through.
    static (float X, float Half) Doorway(float x) =>
        ShopEntrance.Nearest(x) is { } aside && MathF.Abs(aside.X - x) < MathF.Abs(ShopDoor.DoorX - x)
            ? (aside.X, HalfEntrance)
            : (ShopDoor.DoorX, HalfDoor);

    /// <summary>The point, moved out of every obstacle it lies in.</summary>
    public static Vector3 PushOut(Vector3 point, float clearance)
    {
        foreach (ref readonly var block in CollectionsMarshal.AsSpan(blocks))
        {
            if (block.Small || !OnFloor(block, point.Y)) continue;
            var area = Grow(block.Area, clearance);
            float left = point.X - area.X, right = area.X + area.Width - point.X;
            float near = point.Z - area.Y, far = area.Y + area.Height - point.Z;
            if (left < 0 || right <= 0 || near < 0 || far <= 0) continue;

            var least = MathF.Min(MathF.Min(left, right), MathF.Min(near, far));
            if (block.InRow) point.Z = area.Y - PushedOut;
            else if (least == left) point.X = area.X - PushedOut;
            else if (least == right) point.X = area.X + area.Width + PushedOut;
            else if (least == near) point.Z = area.Y - PushedOut;
            else point.Z = area.Y + area.Height + PushedOut;
        }
        var last = BeforeEnd(point, clearance);
        return point.X > last ? point with { X = last - PushedOut } : point;
    }

    /// <summary>The next place where somebody fits who stood there. Between units without a gap the way out is
    /// to the front or the back.</summary>
    public static Vector3 Beside(Vector3 point, float clearance)
    {
        const float searchStep = 0.1f;                                    // metres
        const float farthestSearch = 2;                                   // metres
        var off = PushOut(point, clearance);
        for (var far = searchStep; far < farthestSearch && Blocked(off, clearance); far += searchStep)
        {
            var back = point + new Vector3(0, 0, far);
            off = Blocked(back, clearance) || ThroughWall(point, back) ? point - new Vector3(0, 0, far) : back;
        }
        return off;
    }

    // x: further on, no body fits before the storey's far wall.
    static float BeforeEnd(Vector3 point, float clearance) =>
        point.Z < 0 && farWalls[ShopFloors.At(point.Y)] is > 0 and var end ? end - MathF.Max(clearance, HalfBody) : float.PositiveInfinity;

    const float PushedOut = 0.01f;                                        // metres
    const float HalfBody = 0.15f;                                         // metres

    static bool OnFloor(in Block block, float y) => block.Owner.Alive && MathF.Abs(block.FloorY - y) < Crowd.SameStorey;

    static Area Grow(Area area, float by) => new(area.X - by, area.Y - by, area.Width + 2 * by, area.Height + 2 * by);

    // How far a point lies outside along the worse axis; 0 inside.
    static float Gap(Area area, Vector3 point)
    {
        var across = MathF.Max(area.X - point.X, point.X - area.X - area.Width);
        var deep = MathF.Max(area.Y - point.Z, point.Z - area.Y - area.Height);
        return MathF.Max(0, MathF.Max(across, deep));
    }
}
