/*
 * Fills a draw list with what one camera sees. `Gather` brings the stage's arrays up to date,
 * culls items by planes and, with perspective, by walls, swaps small ones for coarser groups, then
 * counts solid items by group and gives blended ones a sort key. `Solid` writes one run of
 * instances for each group, and `AddBlended` writes the rest in key order. They share scratch
 * arrays that hold a single view, so views must be gathered one after another, and `seen` must be
 * back at zero before the next begins.
 */
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Engine;

// What one camera sees of the stage.
static partial class Stage
{
    const int SignOrder = 8;                                              // over whatever lies on the things behind them

    internal static void Gather(Camera camera, DrawList list)
    {
        // Items can move to other indices in here, so it has to run before `Cull` collects
        // indices.
        Update();
        list.Clear(camera);
        viewCount++;
        var place = camera.Node.Position;
        int found = Cull(camera);
        // Cleared without perspective too, where no walls are gathered: `Outside` then finds none,
        // and no group counts as outside.
        walls.Clear();
        if (camera.HalfHeight <= 0) found = Uncovered(place, found);
        var forward = camera.Node.Forward;
        float depthOfEye = Vector3.Dot(place, forward);
        float pixels = PixelsOfMetre(camera);
        int usedCount = 0, blendedCount = 0;

        for (int i = 0; i < found; i++)
        {
            int item = visible[i], group = groupOf[item];
            seenIn[item] = viewCount;
            float depth = midX[item] * forward.X + midY[item] * forward.Y + midZ[item] * forward.Z - depthOfEye;
            var kind = groups[group];
            if (kind.Twin >= 0)
            {
                // Measured to the near side of the box and never below 0.1, so that a large thing
                // close to the eye keeps its fine mesh. At 935 pixels for a metre and a `Detail`
                // of 1, a twin height of 1 at 30 metres gives 31 pixels, below the 34 of
                // `TwinBelow`.
                float away = camera.HalfHeight > 0 ? 1 : MathF.Max(depth - NearSide(item, forward), 0.1f);
                float height = twinHeight[item] * pixels * camera.Detail / away;
                // Walks down the chain of twins, each with its own limit, until one is fine enough
                // or none follows.
                for (; kind.Twin >= 0 && height < kind.TwinBelow; kind = groups[group]) group = kind.Twin;
            }
            kind.Mesh?.Join();
            // Indexed by the place in `visible`, not by item; `blended` holds such places too.
            chosen[i] = group;
            if (kind.Pass == Pass.Blended)
            {
                blended[blendedCount] = i;
                // All parts of a sign take the sign's depth instead of their own, which keeps them
                // together when sorted.
                blendedKeys[blendedCount++] = owners[item].Sign is { Alive: true } sign
                    ? SignKey(owners[item], kind, item, Vector3.Dot(sign.Position, forward) - depthOfEye)
                    : BlendKey(owners[item], kind, group, item, depth);
                continue;
            }
            if (seen[group]++ == 0)
            {
                used[usedCount++] = group;
                nearest[group] = depth;
                outside[group] = true;
            }
            else if (depth < nearest[group]) nearest[group] = depth;
            // A single item on the near side is enough to make this false for the whole group.
            outside[group] = outside[group] && Outside(item);
        }
        // `Solid` goes first: it hands on indices counted from the start of its own reservation,
        // while `AddBlended` asks the list where it stands.
        Solid(list, found, usedCount);
        AddBlended(camera, list, blendedCount);
    }

    /// <summary>What the view can't see through, as `Blind` tells it.</summary>
    internal static ReadOnlySpan<Plane> Walls => CollectionsMarshal.AsSpan(walls);

    // How many pixels a metre has at a depth of one metre, or anywhere without perspective.
    static float PixelsOfMetre(Camera camera)
    {
        // `Fov` is the full angle in degrees, so dividing by 360 gives half of it in radians. With
        // 60 degrees and 1080 pixels: 1080 / 0.577 / 2 = 935.
        float half = camera.HalfHeight > 0 ? camera.HalfHeight : MathF.Tan(camera.Fov * MathF.PI / 360);
        return camera.PixelHeight / half / 2;
    }

    // How far an item's box reaches towards the eye from its middle.
    static float NearSide(int item, Vector3 forward) =>
        MathF.Abs(forward.X) * halfX[item] + MathF.Abs(forward.Y) * halfY[item] + MathF.Abs(forward.Z) * halfZ[item];

    static int Cull(Camera camera)
    {
        Span<Plane> planes = stackalloc Plane[6];
        camera.Planes(planes);
        var (cut, spared) = (camera.Cut, camera.Spared);
        Span<Plane> hole = stackalloc Plane[5];
        bool walled = camera.Opening != null, open = camera.Opening?.Planes(camera.Node.Position, planes, hole) == true;
        int found = 0;
        // Takes eight items at a time. The last block may run past `count` but not past the
        // arrays, whose lengths `Grow` keeps at 256 times a power of two.
        for (int i = 0; i < count; i += 8)
        {
            var inside = Vector256<float>.AllBitsSet;
            var (x, y, z) = (Vector256.Create(midX, i), Vector256.Create(midY, i), Vector256.Create(midZ, i));
            var (w, h, d) = (Vector256.Create(halfX, i), Vector256.Create(halfY, i), Vector256.Create(halfZ, i));
            foreach (var plane in planes) inside &= Before(plane);
            if (cut is { } board) inside &= spared is { } kept ? Before(board) | Before(kept) : Before(board);
            // `&` binds before `|`: an item passes if it reaches the front of the first plane, or
            // the front of all four others. When `Planes` returns false, only the first plane
            // counts.
            if (open) inside &= Before(hole[0]) | Before(hole[1]) & Before(hole[2]) & Before(hole[3]) & Before(hole[4]);
            else if (walled) inside &= Before(hole[0]);
            // One bit for each item that passed, and each round drops the lowest. In the block
            // from 16, the bits 00010010 give items 17 and 20.
            for (uint bits = inside.ExtractMostSignificantBits(); bits != 0; bits &= bits - 1)
            {
                int item = i + BitOperations.TrailingZeroCount(bits);
                // Unused slots have only `halfX` set to the hidden size, which a plane without X
                // in its normal doesn't notice, so `count` must be checked too.
                if (item < count) visible[found++] = item;
            }

            Vector256<float> Before(in Plane plane)
            {
                var n = plane.Normal;
                // The box's farthest reach along the normal, so a box that straddles the plane
                // passes. For normal (1, 0, 0) and D = -5, a middle of 4 passes with a half size
                // of 2 (6 >= 5), but not with 0.5.
                var reach = x * n.X + y * n.Y + z * n.Z + w * MathF.Abs(n.X) + h * MathF.Abs(n.Y) + d * MathF.Abs(n.Z);
                return Vector256.GreaterThanOrEqual(reach, Vector256.Create(-plane.D));
            }
        }
        return found;
    }

    // Leaves out what a wall hides.
    static int Uncovered(Vector3 eye, int found)
    {
        Blind.Gather(eye, walls);
        if (walls.Count == 0) return found;
        int left = 0;
        // Packs the list in place and keeps its order; `left` never overtakes `i`, so nothing
        // unread is overwritten.
        for (int i = 0; i < found; i++) if (!Covered(visible[i])) visible[left++] = visible[i];
        return left;
    }

    static bool Covered(int item)
    {
        // Quads without a material and things drawn on top are kept, wherever they lie.
        if (groups[groupOf[item]].Material is null or { OnTop: true }) return false;
        for (int wall = 0; wall < walls.Count; wall += 5)
        {
            int i = wall;
            while (i < wall + 5 && Beyond(walls[i], item)) i++;
            // Hidden only if the box lies wholly beyond all five planes of the same wall; two
            // walls that each hide a half don't count.
            if (i == wall + 5) return true;
        }
        return false;
    }

    // Whether a thing lies beyond a wall's plane: behind the wall, or beside what it hides.
    static bool Outside(int item)
    {
        // Tests only the first plane of each wall, so unlike `Covered` it includes what can be
        // seen past the wall's edges.
        for (int wall = 0; wall < walls.Count; wall += 5) if (Beyond(walls[wall], item)) return true;
        return false;
    }

    // All of it lies where the plane's normal points.
    static bool Beyond(in Plane plane, int item)
    {
        Vector3 middle = new(midX[item], midY[item], midZ[item]), half = new(halfX[item], halfY[item], halfZ[item]);
        // The box's nearest corner must be past the plane, where `Before` in `Cull` asks only for
        // the farthest.
        return Vector3.Dot(plane.Normal, middle) + plane.D >= Vector3.Dot(Vector3.Abs(plane.Normal), half);
    }

    static void Solid(DrawList list, int found, int usedCount)
    {
        for (int i = 0; i < usedCount; i++)
        {
            int group = used[i];
            var pass = groups[group].Pass;
            if (outside[group] && pass is Pass.Printed or Pass.Plain) pass = Pass.Outside;      // the walls hide most of it
            // Pass in the top four bits, then the nearest depth in 32, then the group in 20:
            // passes stay together, with near groups first in each so that they can cover later
            // ones.
            usedKeys[i] = (ulong)pass << 60 | (ulong)Ascending(nearest[group]) << 20 | (uint)group;
        }
        usedKeys.AsSpan(0, usedCount).Sort(used.AsSpan(0, usedCount));

        int total = 0;
        for (int i = 0; i < usedCount; i++)
        {
            // Running totals give each group its own stretch: with 3, 2 and 4 items the starts are
            // 0, 3 and 5.
            firstSeen[used[i]] = total;
            total += seen[used[i]];
        }
        var into = list.Reserve(total);
        for (int i = 0; i < found; i++)
        {
            int group = chosen[i], item = visible[i];
            var kind = groups[group];
            if (kind.Pass == Pass.Blended) continue;
            // Moves `firstSeen` on to the end of the group's stretch, which is why the start is
            // found below as `firstSeen - seen`.
            ref var instance = ref into[firstSeen[group]++];
            instance = instances[item];
            if (kind.Pass == Pass.Skin) instance.X.X = list.AddBones((SkinRenderer)owners[item], kind.Mesh!);
        }
        for (int i = 0, next; i < usedCount; i = next)
        {
            // Finds the end of a run with the same pass. In each run, all groups go through
            // `AddPrinted` before the first goes through `AddPlain`.
            for (next = i + 1; next < usedCount && usedKeys[next] >> 60 == usedKeys[i] >> 60;) next++;
            foreach (int group in used.AsSpan(i, next - i)) list.AddPrinted(groups[group], firstSeen[group] - seen[group], seen[group]);
            foreach (int group in used.AsSpan(i, next - i)) list.AddPlain(groups[group], firstSeen[group] - seen[group], seen[group]);
        }
        // The next view takes a count of zero as the sign that a group is new to it.
        foreach (int group in used.AsSpan(0, usedCount)) seen[group] = 0;
    }

    static void AddBlended(Camera camera, DrawList list, int blendedCount)
    {
        blendedKeys.AsSpan(0, blendedCount).Sort(blended.AsSpan(0, blendedCount));
        for (int i = 0; i < blendedCount;)
        {
            int group = chosen[blended[i]];
            var kind = groups[group];
            if (kind.Mesh == null)
            {
                owners[visible[blended[i++]]].Write(list.Quads, camera);
                continue;
            }
            // Joins only neighbours in sorted order, so batching never changes what is drawn over
            // what.
            int end = i + 1;
            while (end < blendedCount && chosen[blended[end]] == group) end++;
            int first = list.InstanceCount;
            var into = list.Reserve(end - i);
            for (int j = i; j < end; j++)
            {
                int item = visible[blended[j]];
                into[j - i] = instances[item];
                if (kind.Mesh.Skinned) into[j - i].X.X = list.AddBones((SkinRenderer)owners[item], kind.Mesh);
            }
            list.AddPrinted(kind, first, end - i);
            list.AddPlain(kind, first, end - i);
            i = end;
        }
    }

    // On top last; then by order; then shade, panes from far to near, added light.
    static ulong BlendKey(Renderer owner, DrawGroup kind, int group, int item, float depth)
    {
        int rank = kind.Rank;
        ulong top = kind.Material is { OnTop: true } ? 1ul : 0;
        ulong order = (ulong)Math.Clamp(owner.Order + 2048, 0, 4095);
        ulong far = rank == 1 ? ~Ascending(depth) : 0;
        // Only rank 1 is sorted by depth, inverted so that the far come first, with the item to
        // settle ties. Other ranks leave depth at zero and use the group, which brings equal
        // groups together for `AddBlended`.
        return top << 63 | order << 51 | (ulong)rank << 49 | far << 17 | (uint)(rank == 1 ? item : group) & 0x1FFFF;
    }

    // Signs from far to near, and each one's parts by their order.
    static ulong SignKey(Renderer owner, DrawGroup kind, int item, float depth)
    {
        ulong top = kind.Material is { OnTop: true } ? 1ul : 0;
        // Five bits of order above twelve of item fill the 17 bits below the depth. Orders under 0
        // count as 0, those over 31 as 31.
        uint part = (uint)Math.Clamp(owner.Order, 0, 31) << 12 | (uint)item & 0xFFF;
        return top << 63 | (SignOrder + 2048ul) << 51 | 1ul << 49 | (ulong)~Ascending(depth) << 17 | part;
    }

    // A float's bits, so that larger numbers are larger.
    static uint Ascending(float value)
    {
        // Negative numbers have all bits flipped, others only the sign bit set: -1 gives 407FFFFF,
        // 1 gives BF800000 and 2 gives C0000000, in rising order.
        uint bits = BitConverter.SingleToUInt32Bits(value);
        return (bits & 0x80000000) != 0 ? ~bits : bits | 0x80000000;
    }

    internal static void Reset()
    {
        foreach (var renderer in owners.AsSpan(0, count)) (renderer.FirstItem, renderer.Staged, renderer.Stale) = (-1, false, false);
        count = 0;
        halfX.AsSpan().Fill(HiddenSize);
        owners.AsSpan().Clear();
        // Zeroes the use counts directly, as every group goes at once; this needs the keys, so it
        // comes before `groupAt` is cleared.
        foreach (var group in groupAt.Keys)
        {
            if (group.Material != null) group.Material.Uses = 0;
            if (group.Mesh != null) group.Mesh.Uses = 0;
        }
        groupAt.Clear();
        groups.Clear();
        freeGroups.Clear();
        seen.AsSpan().Clear();
        stale.Clear();
        restless.Clear();
        watched.Clear();
        empty.Clear();
    }
}
