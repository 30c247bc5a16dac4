/*
 * Keeps the arrays that views are culled and drawn from. Changes to renderers mostly just mark
 * them in `stale`, and `Update`, which each view runs first, removes and adds their items and
 * writes their boxes, matrices and tints. Items lie packed from 0 to `count`, so removing one
 * moves the last into its place and an item's index doesn't last; a renderer finds its own through
 * `FirstItem` and `next`. Items with the same mesh, submesh, material and flags share a counted
 * group, which in turn holds on to its coarser twin. `TellSeen` closes a frame and must follow its
 * last view.
 */
namespace Engine;

/// <summary>All that cameras can see, in flat arrays: an item is one submesh of a running renderer.
/// Only what changed is written again.</summary>
static partial class Stage
{
    const float TwinBelow = 34;                         // pixels
    const float FineArea = 2;                           // square metres of a triangle whose corners are too far apart for the lamps' pools
    const float HiddenSize = -1e30f;                    // half size of what is hidden: never inside a view

    static readonly float[] skinTwinBelow = [130, 330, 900];      // pixels, by how many coarser ones follow

    // Items.
    static int count;
    /// <summary>
    /// All item arrays run in parallel and grow together in `Grow`; a new one must also be copied
    /// in `Move`.
    /// </summary>
    static float[] midX = [], midY = [], midZ = [], halfX = [], halfY = [], halfZ = [], twinHeight = [];
    static Instance[] instances = [];
    /// <summary>
    /// `groupOf` points into `groups`, `slots` is the submesh, `next` leads to the same renderer's
    /// next item or is -1, and `seenIn` is the number of the last view that found it, or 0.
    /// </summary>
    static int[] groupOf = [], slots = [], next = [], seenIn = [];
    static Renderer[] owners = [];

    // Groups, and what the current view counts in them.
    static readonly Dictionary<DrawGroup.Key, int> groupAt = [];
    static readonly List<DrawGroup> groups = [];
    /// <summary>
    /// Indices of groups nobody holds. They stay in `groups` to be filled again, so that the other
    /// indices don't shift.
    /// </summary>
    static readonly Stack<int> freeGroups = [];
    static int[] seen = [], firstSeen = [];
    static float[] nearest = [];
    static bool[] outside = [];                         // all of it stands on the far side of a wall

    static readonly List<Renderer> stale = [], restless = [], watched = [];
    /// <summary>
    /// The version is the one found empty; `Update` tries again once the mesh has another.
    /// </summary>
    static readonly List<(Renderer Renderer, int Version)> empty = [];      // their meshes have no triangles yet
    static readonly List<int> reshaped = [];
    static int viewCount;                               // counts the views drawn
    static int firstView, lastFirstView;                // of this frame and the one before

    // Scratch of one view.
    static readonly List<Plane> walls = [];             // five a wall
    /// <summary>
    /// These grow with the items, except `used`, which like `usedKeys` grows with the groups.
    /// </summary>
    static int[] visible = [], chosen = [], blended = [], used = [];
    static ulong[] blendedKeys = [], usedKeys = [];

    internal static void Enter(Renderer renderer)
    {
        // Must be set before `Restage`, since `Replace` turns away whoever isn't staged.
        renderer.Staged = true;
        if (renderer is SkinRenderer or LineRenderer or Particles) restless.Add(renderer);
        Restage(renderer);
    }

    internal static void Leave(Renderer renderer)
    {
        // The renderer may still wait in `stale`; `Update` then passes over it. If it enters again
        // before that, its old entry serves.
        renderer.Staged = false;
        if (renderer is SkinRenderer or LineRenderer or Particles) restless.Remove(renderer);
        RemoveItems(renderer);
    }

    /// <summary>Sorts a renderer in anew, after its mesh, materials or order changed.</summary>
    internal static void Restage(Renderer renderer)
    {
        // Set even when the renderer is already stale: `Replace` then returns at once, but the
        // waiting entry becomes a full restage.
        renderer.Restaging = true;
        Replace(renderer);
    }

    /// <summary>Writes a renderer's place, size, tint and visibility anew, after one of them changed.</summary>
    internal static void Replace(Renderer renderer)
    {
        if (!renderer.Staged || renderer.Stale || !DrawPhase.Working) return;      // no view would ever empty the list
        renderer.Stale = true;
        stale.Add(renderer);
    }

    /// <summary>Sorts in anew whoever shows a mesh that has changed.</summary>
    internal static void Reshape(Mesh mesh)
    {
        // Collected first, because `SetTwin` can add groups to `groupAt`, which must not happen
        // while it is enumerated.
        foreach (var (key, index) in groupAt) if (key.Mesh == mesh) reshaped.Add(index);
        foreach (int index in reshaped) SetTwin(groups[index]);
        reshaped.Clear();
        // `Restage` only marks, so items don't move during this loop, and a renderer met twice is
        // listed once.
        for (int i = 0; i < count; i++) if (groups[groupOf[i]].Mesh == mesh) Restage(owners[i]);
    }

    /// <summary>Sorts in anew whoever shows a material that is drawn at another time now.</summary>
    internal static void Resort(Material material)
    {
        if (material.Uses == 0) return;
        foreach (var (key, index) in groupAt) if (key.Material == material) groups[index].Pass = PassOf(key);
        // `AddItems` leaves out dead materials, so restaging takes these items off the stage.
        if (!material.Alive) for (int i = 0; i < count; i++) if (groups[groupOf[i]].Material == material) Restage(owners[i]);
    }

    /// <summary>Writes the tint anew for whoever shows a material.</summary>
    internal static void Retint(Material material)
    {
        if (material.Uses == 0) return;
        for (int i = 0; i < count; i++) if (groups[groupOf[i]].Material == material) Replace(owners[i]);
    }

    internal static Bounds Around(in Bounds local, in Matrix4x4 m)
    {
        // The absolute matrix entries give the tightest upright box around the turned one: a size
        // of (2, 1, 1) turned a quarter about Z becomes (1, 2, 1).
        var half = local.Size / 2;
        return new(Vector3.Transform(local.Center, m), 2 * new Vector3(
            MathF.Abs(m.M11) * half.X + MathF.Abs(m.M21) * half.Y + MathF.Abs(m.M31) * half.Z,
            MathF.Abs(m.M12) * half.X + MathF.Abs(m.M22) * half.Y + MathF.Abs(m.M32) * half.Z,
            MathF.Abs(m.M13) * half.X + MathF.Abs(m.M23) * half.Y + MathF.Abs(m.M33) * half.Z));
    }

    // Seen -----------------------------------------------------------------------------------------------------

    /// <summary>Whether a camera saw a renderer in the last frame.</summary>
    internal static bool Saw(Renderer renderer)
    {
        // If one frame drew views 1 and 2 and the next 3 and 4, `TellSeen` leaves `lastFirstView`
        // at 2 after the second, so 3 and 4 count. New items start at 0 and count as unseen.
        for (int i = renderer.FirstItem; i >= 0; i = next[i]) if (seenIn[i] > lastFirstView) return true;
        return false;
    }

    /// <summary>Tells a renderer from now on when it comes into sight or leaves it.</summary>
    internal static void Watch(Renderer renderer)
    {
        // Nobody is taken off the list here: a renderer whose handler was set to null goes at the
        // next `TellSeen`.
        if (DrawPhase.Working && renderer.SeenChanged != null && !watched.Contains(renderer)) watched.Add(renderer);
    }

    /// <summary>Tells who came into sight or left it, after the frame's last camera.</summary>
    internal static void TellSeen()
    {
        (lastFirstView, firstView) = (firstView, viewCount);
        // Backwards, so that removing an entry, or a handler that adds one at the end, doesn't
        // shift those still to come.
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
            // Stored before the call, so a handler that throws isn't told the same thing again.
            renderer.WasSeen = sees;
            Safely(renderer.SeenChanged, sees);
        }
    }

    static void Safely<T>(Action<T> call, T value)
    {
        // A failing handler is reported, and the others still get their turn.
        try { call(value); }
        catch (Exception error) { Faults.Report(error, "seen"); }
    }

    // Keeping the arrays -----------------------------------------------------------------------------------------

    internal static void Update()
    {
        // Comes before the stale loop, so that a mesh filled since the last view shows in this
        // one. Renderers that have left drop out here, as `Replace` ignores them.
        for (int i = empty.Count - 1; i >= 0; i--)
        {
            var (renderer, version) = empty[i];
            if (renderer.Staged && renderer.Shape is { Dead: false } shape && shape.Version == version) continue;
            empty.RemoveAt(i);
            Restage(renderer);
        }
        // Stale ones are left out because the loop below places them anyway.
        foreach (var renderer in restless) if (!renderer.Stale && renderer.Restless) UpdatePlace(renderer);
        // The count is read anew each round, so a renderer marked during the loop is still handled
        // before the list is cleared.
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
            // Needed after restaging too: `AddItem` writes neither box, matrix nor tint, and the
            // item stays hidden until this does.
            UpdatePlace(renderer);
        }
        stale.Clear();
    }

    static void AddItems(Renderer renderer)
    {
        var shape = renderer.Shape;
        // A mesh or skin renderer without a mesh shows nothing; other renderers without a shape
        // get a single item, for which `Write` makes quads.
        if (shape == null && renderer is MeshRenderer or SkinRenderer) return;
        if (shape != null && !shape.Alive) return;
        var materials = renderer.Materials;
        if (shape == null)
        {
            AddItem(renderer, 0, Group(new(null, 0, materials.Length > 0 ? materials[0].IfAlive : null, Fine: false, Mirrored: false)));
            return;
        }
        // Counts down because `AddItem` puts each item at the head of the chain, which then runs
        // from submesh 0 up. With three submeshes and two materials, the third isn't drawn.
        for (int i = Math.Min(shape.Submeshes, materials.Length) - 1; i >= 0; i--)
            if (materials[i].Alive && shape.Sections[i].Count > 0)
                AddItem(renderer, i, Group(new(shape, i, materials[i], Fine: false, Mirrored: false)));
        if (renderer.FirstItem < 0) empty.Add((renderer, shape.Version));
    }

    static void AddItem(Renderer renderer, int slot, int group)
    {
        if (count == midX.Length) Grow();
        int item = count++;
        (owners[item], slots[item], groupOf[item], next[item], seenIn[item]) = (renderer, slot, group, renderer.FirstItem, 0);
        renderer.FirstItem = item;
        // `Group` doesn't count the item itself, so whoever assigns a group must do so, and
        // `Release` undoes it.
        groups[group].Items++;
    }

    static void RemoveItems(Renderer renderer)
    {
        while (renderer.FirstItem >= 0)
        {
            int item = renderer.FirstItem, last = --count;
            // Unlinked before `Move`, which may walk this same renderer's chain if the last item
            // is also its own.
            renderer.FirstItem = next[item];
            Release(groupOf[item]);
            // With five items, removing item 2 moves item 4 there and leaves four.
            if (item != last) Move(last, item);
            owners[last] = null!;
            halfX[last] = HiddenSize;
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
        // The moved item isn't the first, so the link that leads to it is searched for; it must be
        // in its owner's chain.
        int i = owner.FirstItem;
        while (next[i] != from) i = next[i];
        next[i] = to;
    }

    static void UpdatePlace(Renderer renderer)
    {
        if (renderer.FirstItem < 0) return;
        var place = renderer.Place;
        var around = renderer.Around;
        // A hidden renderer keeps its items and groups; its hugely negative size fails the plane
        // tests, and showing it again needs only this write.
        var half = renderer.Hidden ? new(HiddenSize) : around.Size / 2;
        // One scale for all directions: axes scaled by 1, 2 and 4 give the cube root of 8, which
        // is 2.
        float scale = MathF.Cbrt(MathF.Abs(place.GetDeterminant()));
        float width = new Vector3(place.M11, place.M12, place.M13).Length();
        float height = new Vector3(place.M21, place.M22, place.M23).Length();
        float depth = new Vector3(place.M31, place.M32, place.M33).Length();
        // The most that a flat piece can grow, by its two longest axes: scales of 1, 2 and 4 give
        // 8, so a `Largest` of 0.3 becomes 2.4 and exceeds `FineArea`.
        float area = MathF.Max(width * height, MathF.Max(width * depth, height * depth));
        // A negative determinant turns triangles inside out, so mirrored items get a group of
        // their own.
        bool mirrored = place.GetDeterminant() < 0;
        bool indoors = around.Center.Z is < 0.06f and > -20 || around.Center.Y < -20;
        for (int i = renderer.FirstItem; i >= 0; i = next[i])
        {
            (midX[i], midY[i], midZ[i]) = (around.Center.X, around.Center.Y, around.Center.Z);
            (halfX[i], halfY[i], halfZ[i]) = (half.X, half.Y, half.Z);
            var group = groups[groupOf[i]];
            // Quads need only the box here; `Write` takes place and colour from the renderer when
            // it is drawn.
            if (group.Mesh == null) continue;

            instances[i].Set(place);
            var tint = renderer.TintOf(slots[i]);
            if (group.Material!.Look != Look.Sprite) tint = tint.Linear();
            instances[i].Tint = new(tint.R, tint.G, tint.B, tint.A);
            // The largest float never falls below a twin's limit, so `Gather` stays with the full
            // mesh.
            twinHeight[i] = renderer.Whole ? float.MaxValue : group.Mesh.TwinHeight * scale;

            bool fine = indoors && CarriesPools(group) && group.Mesh.Sections[slots[i]].Largest * area > FineArea;
            // Changes only the item's group, not its index, so the walk along `next` goes on
            // undisturbed.
            if (fine != group.Is.Fine || mirrored != group.Is.Mirrored) Regroup(i, group.Is with { Fine = fine, Mirrored = mirrored });
        }
    }

    // The lamps' pools show on solid things that don't bend.
    static bool CarriesPools(DrawGroup group) =>
        group.Mesh is { Skinned: false } && group.Material is { Look: Look.Toon, Transparent: false, OnTop: false };

    static void Regroup(int item, DrawGroup.Key key)
    {
        int group = Group(key);
        // The new group is counted before the old one is released, so the use counts of mesh and
        // material don't touch zero in between.
        groups[group].Items++;
        Release(groupOf[item]);
        groupOf[item] = group;
    }

    static int Group(in DrawGroup.Key key)
    {
        if (groupAt.TryGetValue(key, out int index)) return index;

        // Takes a freed index if there is one. A new group starts with no items and no twin, so
        // that `SetTwin` finds nothing old to release.
        if (!freeGroups.TryPop(out index))
        {
            index = groups.Count;
            groups.Add(new());
        }
        var group = groups[index];
        (group.Is, group.Pass, group.Items, group.Twin) = (key, PassOf(key), 0, -1);
        if (groups.Count > seen.Length)
        {
            // At least 64, later twice the number of groups, so the arrays that views index by
            // group always reach the newest.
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
        // A twin with fewer submeshes can't stand in for a submesh it lacks, so that group stays
        // without one.
        if (group.Mesh!.FarMesh is { Dead: false } twin && group.Is.Submesh < twin.Submeshes)
        {
            group.Twin = Group(group.Is with { Mesh = twin });
            // A skin followed by three coarser meshes has limits of 900, 330 and 130: at 200
            // pixels `Gather` passes the first two and stops at the second coarser mesh.
            group.TwinBelow = group.Mesh.Skinned ? skinTwinBelow[Followers(twin)] : TwinBelow;
            // The link counts as an item, which keeps the twin's group alive even when no item
            // belongs to it directly.
            groups[group.Twin].Items++;
        }
        // Released last: if the twin is the same as before, its count goes up and down again and
        // the group is never dropped.
        if (old >= 0) Release(old);
    }

    // How many coarser ones follow, of which two count.
    static int Followers(Mesh twin)
    {
        if (!twin.FarMesh.Alive) return 0;
        return twin.FarMesh.FarMesh.Alive ? 2 : 1;
    }

    static void Release(int index)
    {
        var group = groups[index];
        // The last holder frees the index and lets go of the twin, which may free the whole chain
        // of coarser groups.
        if (--group.Items > 0) return;
        groupAt.Remove(group.Is);
        freeGroups.Push(index);
        if (group.Material != null) group.Material.Uses--;
        if (group.Mesh != null) group.Mesh.Uses--;
        if (group.Twin >= 0) Release(group.Twin);
    }

    static Pass PassOf(in DrawGroup.Key key)
    {
        // The first match decides. A missing mesh is tested first because the material may be null
        // then, and a see-through skin is blended rather than put in `Pass.Skin`.
        if (key.Mesh == null || key.Material!.Transparent || key.Material.OnTop) return Pass.Blended;
        if (key.Material.Look == Look.Sky) return Pass.Sky;
        if (key.Mesh.Skinned) return Pass.Skin;
        if (key.Fine) return Pass.Room;
        return key.Material.Map.Alive ? Pass.Printed : Pass.Plain;
    }

    static void Grow()
    {
        // Starting at 256 and doubling keeps the lengths multiples of eight, which `Cull` relies
        // on when it loads whole blocks.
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
        halfX.AsSpan(count).Fill(HiddenSize);
    }
}
