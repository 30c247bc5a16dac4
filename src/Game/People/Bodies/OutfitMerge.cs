namespace Pennyway;

/// <summary>The workbench of `Outfit`: joins pieces into one mesh on one list of bones.
/// What lies under something else is pressed flat or left out,
/// so that any hair fits any hat and any shirt any skirt. All lists are reused from merge to merge.
/// Tangents tell how far a point stands off the skin, or where its tail begins; once pressed, the joined mesh needs them no more.</summary>
static class OutfitMerge
{
    const int CoarseLevels = 2;                                           // of coarser bodies: across the room, and far away

    static readonly List<SkinRenderer> pieces = [];
    static readonly List<int[]> boneMaps = [];
    static readonly List<Node> bones = [];
    static readonly List<Matrix4x4> bindPoses = [];
    static readonly List<Material> materials = [];
    static readonly List<List<int>> corners = [];

    static readonly List<Vector3> positions = [], normals = [];
    static readonly List<Color> colors = [];
    static readonly List<byte> counts = [];
    static readonly List<(int Bone, float Weight)> weights = [];

    // Of the piece that is being joined, by its points
    static Hidden[] hidden = [];
    static bool[] needed = [];
    static int[] moved = [];                                              // where it lies in the joined mesh

    /// <summary>The head of the outfit that was joined last.</summary>
    internal static HeadOutline? Head { get; private set; }

    /// <summary>Radians that arms hang further out than beside trousers, so that no hand swings through a skirt.</summary>
    internal static float ArmsOut { get; private set; }

    /// <summary>Clears the workbench for the night.</summary>
    internal static void Tidy()
    {
        corners.Clear();
        positions.TrimExcess();
        normals.TrimExcess();
        colors.TrimExcess();
        counts.TrimExcess();
        weights.TrimExcess();
    }

    /// <summary>Adds a piece to be joined. `finer`: its mesh for a close look, which also hangs on the fingers.</summary>
    internal static void Add(SkinRenderer piece, Mesh? finer = null, Node[]? fingers = null)
    {
        pieces.Add(piece);
        var poses = (finer ?? piece.Mesh!).BindPoses;
        var map = new int[poses.Length];
        for (int i = 0; i < map.Length; i++)
        {
            var bone = i < piece.Bones.Length ? piece.Bones[i]! : fingers![i - piece.Bones.Length];
            map[i] = Bone(bone, poses[i]);
        }
        boneMaps.Add(map);
    }

    internal static Node?[] Bones() => [.. bones];
    internal static Material[] Materials() => [.. materials];

    /// <summary>Joins the pieces into a mesh, and tells what they agreed on.
    /// `usualAngle`: finer meshes for them, in the order in which they were added; `on`: the lap of somebody who sits.</summary>
    internal static Agreement Fill(Mesh into, Mesh?[]? close, Lap? on)
    {
        var agreed = Agreement.Among(pieces, on);
        Matrix4x4[] poses = [.. bindPoses];
        Join(into, poses, agreed, 0, close);
        if (close != null)                                                // in a group it has some corners less
        {
            into.FarMesh = new("Outfit (group)") { Passing = true, FarMesh = into.FarMesh };
            Join(into.FarMesh, poses, agreed, 1, close);
            return agreed;
        }
        for (int level = 1; level <= CoarseLevels; level++)
        {
            into = into.FarMesh = into.FarMesh.IfAlive ?? new Mesh("Outfit (far)") { Passing = true };
            Join(into, poses, agreed, level);
        }
        return agreed;
    }

    /// <summary>Makes a finely made outfit plain again, before it gets other clothes.</summary>
    internal static void Coarsen(Mesh fine)
    {
        if (fine.FarMesh.IfAlive is not { } group) return;
        (fine.FarMesh, group.FarMesh) = (group.FarMesh, null);
        group.Destroy();
    }

    internal static void Forget()
    {
        pieces.Clear();
        boneMaps.Clear();
        bones.Clear();
        bindPoses.Clear();
        materials.Clear();
        foreach (var list in corners) list.Clear();
    }

    /// <summary>Empties a mesh, whose arrays serve the next outfit.</summary>
    internal static void Empty(Mesh mesh)
    {
        for (var one = mesh; one.Alive; one = one.FarMesh) one.Clear();
    }

    // What is too long ends in zeros: vertices of no triangle, triangles without corners.
    static T[] Filled<T>(List<T> from, int length = 0)
    {
        if (from.Count == 0) return [];
        var array = length > 0 ? Spare.TakeLike<T>(length) : Spare.Take<T>(from.Count);
        from.CopyTo(array);
        array.AsSpan(from.Count).Clear();
        return array;
    }

    static void Join(Mesh into, Matrix4x4[] poses, in Agreement agreed, int level, Mesh?[]? close = null)
    {
        foreach (var list in corners) list.Clear();
        var first = pieces[0].Mesh!.Read();
        bool hasNormals = !first.Normals.IsEmpty, hasColors = !first.Colors.IsEmpty;
        for (int i = 0; i < pieces.Count; i++)
        {
            var mesh = close?[i] ?? pieces[i].Mesh!;
            for (int j = 0; j < level && mesh.FarMesh is { Alive: true } twin; j++) mesh = twin;
            var open = mesh.Read();
            var sink = close == null ? JoinedPiece.FarSink * level / CoarseLevels : 0;
            var piece = new JoinedPiece(open, pieces[i].Node.Name, agreed, sink);
            Show(open, piece);
            Touch(open, mesh.Submeshes);
            Append(open, piece, agreed, boneMaps[i], pieces[i].Materials[0].Map.IfAlive, hasNormals, hasColors);
            for (int slot = 0; slot < pieces[i].Materials.Length; slot++)
            {
                var list = CornersOf(pieces[i].Materials[slot]);
                var triangles = open.Corners(Math.Min(slot, mesh.Submeshes - 1));
                for (int j = 0; j + 2 < triangles.Length; j += 3)
                {
                    int a = triangles[j], b = triangles[j + 1], c = triangles[j + 2];
                    if (!Shows(a, b, c)) continue;
                    list.Add(moved[a]);
                    list.Add(moved[b]);
                    list.Add(moved[c]);
                }
            }
        }

        into.Clear();
        var places = Filled(positions);
        places.AsSpan(positions.Count).Fill(positions.Count > 0 ? positions[0] : default);
        into.Positions = places;
        into.Normals = Filled(normals, places.Length);
        into.Colors = Filled(colors, places.Length);
        into.BindPoses = poses;
        into.BoneCounts = Filled(counts, places.Length);
        into.Weights = Filled(weights);
        var all = new int[materials.Count][];
        for (int i = 0; i < all.Length; i++) all[i] = Filled(corners[i]);
        into.Triangles = all;
        if (level == 0) (Head, ArmsOut) = (new(positions), agreed.Hangs < Garment.NoLimit ? PastHips() : 0);
        positions.Clear();
        normals.Clear();
        colors.Clear();
        counts.Clear();
        weights.Clear();
    }

    static float PastHips()
    {
        const float shoulderAside = 0.15f;                                // metres from the middle
        const float armLength = 0.44f;                                    // metres, with the hand
        const float halfHand = 0.035f;                                    // metres, half of it
        const float usualAngle = 0.14f;                                   // radians that any arm hangs out
        const float lowestHand = 0.38f;                                   // metres over the floor: from there on hands swing
        const float highestHand = 0.52f;                                  // metres over the floor: up to there hands swing
        float widest = 0;
        foreach (var at in positions) if (at.Y is > lowestHand and < highestHand) widest = MathF.Max(widest, MathF.Abs(at.X));
        return MathF.Max(0, MathF.Asin((widest + halfHand - shoulderAside) / armLength) - usualAngle);
    }

    // A long shin may start under a skirt and end in a boot.
    static bool Shows(int a, int b, int c) => hidden[a] == Hidden.No || hidden[b] != hidden[a] || hidden[c] != hidden[a];

    // What covers the vertices.
    static void Show(in OpenMesh mesh, in JoinedPiece piece)
    {
        var count = mesh.Positions.Length;
        if (hidden.Length < count) (hidden, needed, moved) = (new Hidden[count * 2], new bool[count * 2], new int[count * 2]);
        if (!piece.MayHide) Array.Clear(hidden, 0, count);
        else for (int i = 0; i < count; i++) hidden[i] = piece.Under(i);
    }

    // Neighbours of what shows are needed too.
    static void Touch(in OpenMesh mesh, int submeshes)
    {
        Array.Clear(needed, 0, mesh.Positions.Length);
        for (int i = 0; i < submeshes; i++)
        {
            var triangles = mesh.Corners(i);
            for (int j = 0; j + 2 < triangles.Length; j += 3)
            {
                int a = triangles[j], b = triangles[j + 1], c = triangles[j + 2];
                if (Shows(a, b, c)) needed[a] = needed[b] = needed[c] = true;
            }
        }
    }

    static void Append(in OpenMesh mesh, in JoinedPiece piece, in Agreement agreed, int[] bones, Texture? palette,
        bool hasNormals, bool hasColors)
    {
        var onChair = piece.OnChair;
        for (int i = 0, next = 0; i < mesh.Positions.Length; i++)
        {
            var holds = mesh.Weights.Slice(next, mesh.BoneCounts[i]);
            next += holds.Length;
            if (!needed[i]) continue;
            moved[i] = positions.Count;
            var p = piece.Place(i, hidden[i], side: holds[0].Bone < (int)Engine.Bone.UpperLegR ? -1 : 1);
            var facing = hasNormals ? mesh.Normals[i] : default;
            var lap = piece.InLap(p) ? agreed.Lap : null;
            if (lap is { } on) (p, facing) = on.Lay(p, facing, agreed.Hangs);
            positions.Add(p);
            if (hasNormals) normals.Add(facing);
            if (hasColors) colors.Add(piece.Painted(i, palette));
            Hold(holds, bones, lap, onChair);
        }
    }

    // Hangs a point on its bones. What lies in a lap or hangs on a chair keeps to the hips.
    static void Hold(ReadOnlySpan<(int Bone, float Weight)> holds, int[] bones, Lap? lap, float? onChair)
    {
        var (from, stays) = (weights.Count, 1 - (onChair ?? 0));
        foreach (var (bone, weight) in holds)
        {
            var share = (lap is { } on ? on.Holds(bone, weight) : weight) * stays;
            if (share > 0) weights.Add((bones[bone], share));
        }
        if (onChair is { } rest) weights.Add((bones[(int)Engine.Bone.Hips], rest));
        counts.Add((byte)(weights.Count - from));
    }

    static int Bone(Node bone, in Matrix4x4 pose)
    {
        for (int i = 0; i < bones.Count; i++) if (bones[i] == bone && Same(bindPoses[i], pose)) return i;
        bones.Add(bone);
        bindPoses.Add(pose);
        return bones.Count - 1;
    }

    static bool Same(in Matrix4x4 a, in Matrix4x4 b)
    {
        var d = a - b;
        return MathF.Max(MathF.Max(Square(d.M11, d.M21, d.M31, d.M41), Square(d.M12, d.M22, d.M32, d.M42)),
            MathF.Max(Square(d.M13, d.M23, d.M33, d.M43), Square(d.M14, d.M24, d.M34, d.M44))) <= 1e-10f;
    }

    static float Square(float x, float y, float z, float w) => x * x + y * y + z * z + w * w;

    static List<int> CornersOf(Material material)
    {
        int slot = materials.IndexOf(material);
        if (slot < 0)
        {
            slot = materials.Count;
            materials.Add(material);
        }
        while (corners.Count <= slot) corners.Add([]);
        return corners[slot];
    }
}
