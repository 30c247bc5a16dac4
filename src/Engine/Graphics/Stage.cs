using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// All that cameras can see, in flat arrays: an item is one submesh of a running renderer. Only what changed is written again.
static class Stage
{
    const float TwinBelow = 34;                         // pixels
    const float FineFrom = 2;                           // square metres of a triangle whose corners are too far apart to carry the lamps' pools
    const float Nowhere = -1e30f;                       // half size of what is hidden: never inside a view

    static readonly float[] skinTwinBelow = [130, 330, 900];      // pixels, by how many coarser ones follow

    // Items.
    static int count;
    static float[] midX = [], midY = [], midZ = [], halfX = [], halfY = [], halfZ = [], twinHeight = [];
    static Instance[] instances = [];
    static int[] groupOf = [], slots = [], next = [], seenIn = [];
    static Renderer[] owners = [];

    // Groups, and what the current view counts in them.
    static readonly Dictionary<DrawGroup.Key, int> groupAt = [];
    static readonly List<DrawGroup> groups = [];
    static readonly Stack<int> freeGroups = [];
    static int[] seen = [], firstSeen = [];
    static float[] nearest = [];
    static bool[] outside = [];                         // all of it stands on the far side of a wall

    static readonly List<Renderer> stale = [], restless = [], watched = [];
    static readonly List<(Renderer Renderer, int Version)> empty = [];      // their meshes have no triangles yet
    static readonly List<int> reshaped = [];
    static int view;                                    // counts the views drawn
    static int firstView, lastFirstView;                // of this frame and the one before

    // Scratch of one view.
    static readonly List<Plane> walls = [];             // five a wall
    static int[] visible = [], chosen = [], blended = [], used = [];
    static ulong[] blendedKeys = [], usedKeys = [];

    internal static void Enter(Renderer renderer)
    {
        renderer.Staged = true;
        if (renderer is SkinRenderer or LineRenderer or Particles) restless.Add(renderer);
        Restage(renderer);
    }

    internal static void Leave(Renderer renderer)
    {
        renderer.Staged = false;
        if (renderer is SkinRenderer or LineRenderer or Particles) restless.Remove(renderer);
        RemoveItems(renderer);
    }

    /// Mesh, materials or order changed.
    internal static void Restage(Renderer renderer)
    {
        renderer.Restaging = true;
        Replace(renderer);
    }

    /// Place, size, tint or visibility changed.
    internal static void Replace(Renderer renderer)
    {
        if (!renderer.Staged || renderer.Stale || !DrawPhase.Working) return;      // no view would ever empty the list
        renderer.Stale = true;
        stale.Add(renderer);
    }

    internal static void Reshape(Mesh mesh)
    {
        foreach (var (key, index) in groupAt) if (key.Mesh == mesh) reshaped.Add(index);
        foreach (int index in reshaped) SetTwin(groups[index]);
        reshaped.Clear();
        for (int i = 0; i < count; i++) if (groups[groupOf[i]].Mesh == mesh) Restage(owners[i]);
    }

    internal static void Resort(Material material)
    {
        if (material.Uses == 0) return;
        foreach (var (key, index) in groupAt) if (key.Material == material) groups[index].Pass = PassOf(key);
        if (!material.Alive) for (int i = 0; i < count; i++) if (groups[groupOf[i]].Material == material) Restage(owners[i]);
    }

    internal static void Retint(Material material)
    {
        if (material.Uses == 0) return;
        for (int i = 0; i < count; i++) if (groups[groupOf[i]].Material == material) Replace(owners[i]);
    }

    internal static Bounds Around(in Bounds local, in Matrix4x4 m)
    {
        var half = local.Size / 2;
        return new(Vector3.Transform(local.Center, m), 2 * new Vector3(
            MathF.Abs(m.M11) * half.X + MathF.Abs(m.M21) * half.Y + MathF.Abs(m.M31) * half.Z,
            MathF.Abs(m.M12) * half.X + MathF.Abs(m.M22) * half.Y + MathF.Abs(m.M32) * half.Z,
            MathF.Abs(m.M13) * half.X + MathF.Abs(m.M23) * half.Y + MathF.Abs(m.M33) * half.Z));
    }

    // Seen -----------------------------------------------------------------------------------------------------

    internal static bool Saw(Renderer renderer)
    {
        for (int i = renderer.FirstItem; i >= 0; i = next[i]) if (seenIn[i] > lastFirstView) return true;
        return false;
    }

    internal static void Watch(Renderer renderer)
    {
        if (DrawPhase.Working && renderer.SeenChanged != null && !watched.Contains(renderer)) watched.Add(renderer);
    }

    /// After the frame's last camera.
    internal static void TellSeen()
    {
        (lastFirstView, firstView) = (firstView, view);
        for (int i = watched.Count - 1; i >= 0; i--)
        {
            var renderer = watched[i];
            if (!renderer.Alive || renderer.SeenChanged == null)
            {
                watched.RemoveAt(i);
                continue;
            }
            bool sees = Saw(renderer);
            if (sees == renderer.WasSeen) continue;
            renderer.WasSeen = sees;
            Safely(renderer.SeenChanged, sees);
        }
    }

    static void Safely<T>(Action<T> call, T value)
    {
        try { call(value); }
        catch (Exception error) { Faults.Report(error, "seen"); }
    }

    // Keeping the arrays -----------------------------------------------------------------------------------------

    internal static void Update()
    {
        for (int i = empty.Count - 1; i >= 0; i--)
        {
            var (renderer, version) = empty[i];
            if (renderer.Staged && renderer.Shape is { Dead: false } shape && shape.Version == version) continue;
            empty.RemoveAt(i);
            Restage(renderer);
        }
        foreach (var renderer in restless) if (!renderer.Stale && renderer.Restless) Place(renderer);
        for (int i = 0; i < stale.Count; i++)
        {
            var renderer = stale[i];
            renderer.Stale = false;
            if (!renderer.Staged) continue;
            if (renderer.Restaging)
            {
                renderer.Restaging = false;
                RemoveItems(renderer);
                AddItems(renderer);
            }
            Place(renderer);
        }
        stale.Clear();
    }

    static void AddItems(Renderer renderer)
    {
        var shape = renderer.Shape;
        if (shape == null && renderer is MeshRenderer or SkinRenderer) return;
        if (shape != null && !shape.Alive) return;
        var materials = renderer.Materials;
        if (shape == null)
        {
            AddItem(renderer, 0, Group(new(null, 0, materials.Length > 0 ? materials[0].IfAlive : null, false, false)));
            return;
        }
        for (int i = Math.Min(shape.Submeshes, materials.Length) - 1; i >= 0; i--)
            if (materials[i].Alive && shape.Sections[i].Count > 0) AddItem(renderer, i, Group(new(shape, i, materials[i], false, false)));
        if (renderer.FirstItem < 0) empty.Add((renderer, shape.Version));
    }

    static void AddItem(Renderer renderer, int slot, int group)
    {
        if (count == midX.Length) Grow();
        int item = count++;
        (owners[item], slots[item], groupOf[item], next[item], seenIn[item]) = (renderer, slot, group, renderer.FirstItem, 0);
        renderer.FirstItem = item;
        groups[group].Items++;
    }

    static void RemoveItems(Renderer renderer)
    {
        while (renderer.FirstItem >= 0)
        {
            int item = renderer.FirstItem, last = --count;
            renderer.FirstItem = next[item];
            Release(groupOf[item]);
            if (item != last) Move(last, item);
            owners[last] = null!;
            halfX[last] = Nowhere;
        }
    }

    static void Move(int from, int to)
    {
        (midX[to], midY[to], midZ[to]) = (midX[from], midY[from], midZ[from]);
        (halfX[to], halfY[to], halfZ[to]) = (halfX[from], halfY[from], halfZ[from]);
        (instances[to], twinHeight[to], seenIn[to]) = (instances[from], twinHeight[from], seenIn[from]);
        (owners[to], slots[to], groupOf[to], next[to]) = (owners[from], slots[from], groupOf[from], next[from]);
        var owner = owners[to];
        if (owner.FirstItem == from)
        {
            owner.FirstItem = to;
            return;
        }
        int i = owner.FirstItem;
        while (next[i] != from) i = next[i];
        next[i] = to;
    }

    static void Place(Renderer renderer)
    {
        if (renderer.FirstItem < 0) return;
        var place = renderer.Place;
        var around = renderer.Around;
        var half = renderer.Hidden ? new(Nowhere) : around.Size / 2;
        float scale = MathF.Cbrt(MathF.Abs(place.GetDeterminant()));
        float wide = new Vector3(place.M11, place.M12, place.M13).Length();
        float high = new Vector3(place.M21, place.M22, place.M23).Length();
        float deep = new Vector3(place.M31, place.M32, place.M33).Length();
        float area = MathF.Max(wide * high, MathF.Max(wide * deep, high * deep));
        bool mirrored = place.GetDeterminant() < 0;
        bool indoors = around.Center.Z is < 0.06f and > -20 || around.Center.Y < -20;
        for (int i = renderer.FirstItem; i >= 0; i = next[i])
        {
            (midX[i], midY[i], midZ[i]) = (around.Center.X, around.Center.Y, around.Center.Z);
            (halfX[i], halfY[i], halfZ[i]) = (half.X, half.Y, half.Z);
            var group = groups[groupOf[i]];
            if (group.Mesh == null) continue;

            instances[i].Set(place);
            var tint = renderer.TintOf(slots[i]);
            if (group.Material!.Look != Look.Sprite) tint = tint.Linear();
            instances[i].Tint = new(tint.R, tint.G, tint.B, tint.A);
            twinHeight[i] = group.Mesh.TwinHeight * scale;

            bool fine = indoors && CarriesPools(group) && group.Mesh.Sections[slots[i]].Largest * area > FineFrom;
            if (fine != group.Is.Fine || mirrored != group.Is.Mirrored) Regroup(i, group.Is with { Fine = fine, Mirrored = mirrored });
        }
    }

    /// The lamps' pools show on solid things that don't bend.
    static bool CarriesPools(DrawGroup group) =>
        group.Mesh is { Skinned: false } && group.Material is { Look: Look.Toon, Transparent: false, OnTop: false };

    static void Regroup(int item, DrawGroup.Key key)
    {
        int group = Group(key);
        groups[group].Items++;
        Release(groupOf[item]);
        groupOf[item] = group;
    }

    static int Group(in DrawGroup.Key key)
    {
        if (groupAt.TryGetValue(key, out int index)) return index;

        if (!freeGroups.TryPop(out index))
        {
            index = groups.Count;
            groups.Add(new());
        }
        var group = groups[index];
        (group.Is, group.Pass, group.Items, group.Twin) = (key, PassOf(key), 0, -1);
        if (groups.Count > seen.Length)
        {
            int size = Math.Max(64, groups.Count * 2);
            Array.Resize(ref seen, size);
            Array.Resize(ref firstSeen, size);
            Array.Resize(ref nearest, size);
            Array.Resize(ref outside, size);
            Array.Resize(ref used, size);
            Array.Resize(ref usedKeys, size);
        }
        groupAt[key] = index;
        if (key.Material != null) key.Material.Uses++;
        if (key.Mesh == null) return index;

        key.Mesh.Uses++;
        SetTwin(group);
        return index;
    }

    static void SetTwin(DrawGroup group)
    {
        int old = group.Twin;
        group.Twin = -1;
        if (group.Mesh!.Far is { Dead: false } twin && group.Is.Submesh < twin.Submeshes)
        {
            group.Twin = Group(group.Is with { Mesh = twin });
            group.TwinBelow = group.Mesh.Skinned ? skinTwinBelow[Followers(twin)] : TwinBelow;
            groups[group.Twin].Items++;
        }
        if (old >= 0) Release(old);
    }

    /// How many coarser ones follow, of which two count.
    static int Followers(Mesh twin)
    {
        if (!twin.Far.Alive) return 0;
        return twin.Far.Far.Alive ? 2 : 1;
    }

    static void Release(int index)
    {
        var group = groups[index];
        if (--group.Items > 0) return;
        groupAt.Remove(group.Is);
        freeGroups.Push(index);
        if (group.Material != null) group.Material.Uses--;
        if (group.Mesh != null) group.Mesh.Uses--;
        if (group.Twin >= 0) Release(group.Twin);
    }

    static Pass PassOf(in DrawGroup.Key key)
    {
        if (key.Mesh == null || key.Material!.Transparent || key.Material.OnTop) return Pass.Blended;
        if (key.Material.Look == Look.Sky) return Pass.Sky;
        if (key.Mesh.Skinned) return Pass.Skin;
        if (key.Fine) return Pass.Room;
        return key.Material.Map.Alive ? Pass.Printed : Pass.Plain;
    }

    static void Grow()
    {
        int size = Math.Max(256, midX.Length * 2);
        Array.Resize(ref midX, size);
        Array.Resize(ref midY, size);
        Array.Resize(ref midZ, size);
        Array.Resize(ref halfX, size);
        Array.Resize(ref halfY, size);
        Array.Resize(ref halfZ, size);
        Array.Resize(ref twinHeight, size);
        Array.Resize(ref instances, size);
        Array.Resize(ref groupOf, size);
        Array.Resize(ref slots, size);
        Array.Resize(ref next, size);
        Array.Resize(ref seenIn, size);
        Array.Resize(ref owners, size);
        Array.Resize(ref visible, size);
        Array.Resize(ref chosen, size);
        Array.Resize(ref blended, size);
        Array.Resize(ref blendedKeys, size);
        halfX.AsSpan(count).Fill(Nowhere);
    }

    // One view -------------------------------------------------------------------------------------------------

    internal static void Gather(Camera camera, DrawList list)
    {
        Update();
        list.Clear(camera);
        view++;
        var place = camera.Node.Position;
        int found = Cull(camera);
        walls.Clear();
        if (camera.HalfHeight <= 0) found = Uncovered(place, found);
        var forward = camera.Node.Forward;
        float depthOfEye = Vector3.Dot(place, forward);
        float pixels = PixelsOfMetre(camera);
        int usedCount = 0, blendedCount = 0;

        for (int i = 0; i < found; i++)
        {
            int item = visible[i], group = groupOf[item];
            seenIn[item] = view;
            float depth = midX[item] * forward.X + midY[item] * forward.Y + midZ[item] * forward.Z - depthOfEye;
            var kind = groups[group];
            if (kind.Twin >= 0)
            {
                float away = camera.HalfHeight > 0 ? 1 : MathF.Max(depth - NearSide(item, forward), 0.1f);
                float height = twinHeight[item] * pixels * camera.Detail / away;
                for (; kind.Twin >= 0 && height < kind.TwinBelow; kind = groups[group]) group = kind.Twin;
            }
            kind.Mesh?.Join();
            chosen[i] = group;
            if (kind.Pass == Pass.Blended)
            {
                blended[blendedCount] = i;
                blendedKeys[blendedCount++] = BlendKey(owners[item], kind, group, item, depth);
                continue;
            }
            if (seen[group]++ == 0)
            {
                used[usedCount++] = group;
                nearest[group] = depth;
                outside[group] = true;
            }
            else if (depth < nearest[group]) nearest[group] = depth;
            outside[group] = outside[group] && Outside(item);
        }
        Solid(list, found, usedCount);
        Blended(camera, list, blendedCount);
    }

    /// What the view can't see through, as `Blind` tells it.
    internal static ReadOnlySpan<Plane> Walls => CollectionsMarshal.AsSpan(walls);

    /// At a depth of one metre, or anywhere without perspective.
    static float PixelsOfMetre(Camera camera)
    {
        float half = camera.HalfHeight > 0 ? camera.HalfHeight : MathF.Tan(camera.Fov * MathF.PI / 360);
        return camera.PixelHeight / half / 2;
    }

    /// How far an item's box reaches towards the eye from its middle.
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
        for (int i = 0; i < count; i += 8)
        {
            var inside = Vector256<float>.AllBitsSet;
            var (x, y, z) = (Vector256.Create(midX, i), Vector256.Create(midY, i), Vector256.Create(midZ, i));
            var (w, h, d) = (Vector256.Create(halfX, i), Vector256.Create(halfY, i), Vector256.Create(halfZ, i));
            foreach (var plane in planes) inside &= Before(plane);
            if (cut is { } board) inside &= spared is { } kept ? Before(board) | Before(kept) : Before(board);
            if (open) inside &= Before(hole[0]) | Before(hole[1]) & Before(hole[2]) & Before(hole[3]) & Before(hole[4]);
            else if (walled) inside &= Before(hole[0]);
            for (uint bits = inside.ExtractMostSignificantBits(); bits != 0; bits &= bits - 1)
            {
                int item = i + BitOperations.TrailingZeroCount(bits);
                if (item < count) visible[found++] = item;
            }

            Vector256<float> Before(in Plane plane)
            {
                var n = plane.Normal;
                var reach = x * n.X + y * n.Y + z * n.Z + w * MathF.Abs(n.X) + h * MathF.Abs(n.Y) + d * MathF.Abs(n.Z);
                return Vector256.GreaterThanOrEqual(reach, Vector256.Create(-plane.D));
            }
        }
        return found;
    }

    /// Leaves out what a wall hides.
    static int Uncovered(Vector3 eye, int found)
    {
        Blind.Gather(eye, walls);
        if (walls.Count == 0) return found;
        int left = 0;
        for (int i = 0; i < found; i++) if (!Covered(visible[i])) visible[left++] = visible[i];
        return left;
    }

    static bool Covered(int item)
    {
        if (groups[groupOf[item]].Material is null or { OnTop: true }) return false;
        for (int wall = 0; wall < walls.Count; wall += 5)
        {
            int i = wall;
            while (i < wall + 5 && Beyond(walls[i], item)) i++;
            if (i == wall + 5) return true;
        }
        return false;
    }

    /// Behind a wall or beside what it hides.
    static bool Outside(int item)
    {
        for (int wall = 0; wall < walls.Count; wall += 5) if (Beyond(walls[wall], item)) return true;
        return false;
    }

    /// All of it lies where the plane's normal points.
    static bool Beyond(in Plane plane, int item)
    {
        Vector3 middle = new(midX[item], midY[item], midZ[item]), half = new(halfX[item], halfY[item], halfZ[item]);
        return Vector3.Dot(plane.Normal, middle) + plane.D >= Vector3.Dot(Vector3.Abs(plane.Normal), half);
    }

    static void Solid(DrawList list, int found, int usedCount)
    {
        for (int i = 0; i < usedCount; i++)
        {
            int group = used[i];
            var pass = groups[group].Pass;
            if (outside[group] && pass is Pass.Printed or Pass.Plain) pass = Pass.Outside;      // the walls hide most of it
            usedKeys[i] = (ulong)pass << 60 | (ulong)Ascending(nearest[group]) << 20 | (uint)group;
        }
        usedKeys.AsSpan(0, usedCount).Sort(used.AsSpan(0, usedCount));

        int total = 0;
        for (int i = 0; i < usedCount; i++)
        {
            firstSeen[used[i]] = total;
            total += seen[used[i]];
        }
        var into = list.Reserve(total);
        for (int i = 0; i < found; i++)
        {
            int group = chosen[i], item = visible[i];
            var kind = groups[group];
            if (kind.Pass == Pass.Blended) continue;
            ref var instance = ref into[firstSeen[group]++];
            instance = instances[item];
            if (kind.Pass == Pass.Skin) instance.X.X = list.AddBones((SkinRenderer)owners[item], kind.Mesh!);
        }
        for (int i = 0, next; i < usedCount; i = next)
        {
            for (next = i + 1; next < usedCount && usedKeys[next] >> 60 == usedKeys[i] >> 60;) next++;
            foreach (int group in used.AsSpan(i, next - i)) list.AddPrinted(groups[group], firstSeen[group] - seen[group], seen[group]);
            foreach (int group in used.AsSpan(i, next - i)) list.AddPlain(groups[group], firstSeen[group] - seen[group], seen[group]);
        }
        foreach (int group in used.AsSpan(0, usedCount)) seen[group] = 0;
    }

    static void Blended(Camera camera, DrawList list, int blendedCount)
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

    /// On top last; then by order; then shade, panes from far to near, added light.
    static ulong BlendKey(Renderer owner, DrawGroup kind, int group, int item, float depth)
    {
        int rank = kind.Rank;
        ulong top = kind.Material is { OnTop: true } ? 1ul : 0;
        ulong order = (ulong)Math.Clamp(owner.Order + 2048, 0, 4095);
        ulong far = rank == 1 ? ~Ascending(depth) : 0;
        return top << 63 | order << 51 | (ulong)rank << 49 | far << 17 | (uint)(rank == 1 ? item : group) & 0x1FFFF;
    }

    /// A float's bits, so that larger numbers are larger.
    static uint Ascending(float value)
    {
        uint bits = BitConverter.SingleToUInt32Bits(value);
        return (bits & 0x80000000) != 0 ? ~bits : bits | 0x80000000;
    }

    internal static void Reset()
    {
        foreach (var renderer in owners.AsSpan(0, count)) (renderer.FirstItem, renderer.Staged, renderer.Stale) = (-1, false, false);
        count = 0;
        halfX.AsSpan().Fill(Nowhere);
        owners.AsSpan().Clear();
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
