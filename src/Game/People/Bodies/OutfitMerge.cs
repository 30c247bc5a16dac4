namespace Pennyway;

/// <summary>The workbench of `Outfit`: joins pieces into one mesh on one list of bones.
/// What lies under something else is pressed flat or left out,
/// so that any hair fits any hat and any shirt any skirt. All lists are reused from merge to merge.
/// Tangents tell how far a point stands off the skin, or where its tail begins; once pressed, the joined mesh needs them no more.</summary>
static class OutfitMerge
{
    const int CoarseLevels = 2;                                           // of coarser bodies: across the room, and far away
    const float AnkleHeight = 0.12f;                                      // metres over the floor: trousers that end so low hide ankles too
    const float ShareInCloth = 0.7f;                                      // of a leg or an arm that hides: a bent one would come through
    const float ArmHeight = 0.862f;                                       // metres over the floor: the middle of stretched arms
    const float WaistbandHeight = 0.48f;                                  // metres over the floor: from here up a top hides what it covers
    const float UnderHem = 0.12f;                                         // metres below an apron's hem: from there up trousers lie flatter
    const float Flank = 0.06f;                                            // metres behind a thigh's middle: so far an apron's corners reach
    const float StrideDepth = 0.006f;                                     // metres deeper lie thighs: a step would bring them out
    const float FarSink = 0.024f;                                         // metres deeper lies what is under hair in a coarse twin
    const float LeastFromRim = 0.05f;                                     // metres from its rim down to where a tail comes out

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
    static Hidden[] hidden = [];
    static readonly Vector3 skull = new(0, 1.235f, 0.025f);
    static int[] moved = [];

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
            string name = pieces[i].Node.Name;
            var open = mesh.Read();
            Show(open, name, agreed);
            Touch(open, mesh.Submeshes);
            var sink = close == null ? FarSink * level / CoarseLevels : 0;
            Append(open, name, agreed, boneMaps[i], pieces[i].Materials[0].Map.IfAlive, hasNormals, hasColors, sink);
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
    static void Show(in OpenMesh mesh, string name, in Agreement agreed)
    {
        var at = mesh.Positions;
        if (hidden.Length < at.Length) (hidden, moved) = (new Hidden[at.Length * 2], new int[at.Length * 2]);
        bool isSkin = Outfit.InGroup(name, "Body"), isBottom = Outfit.InGroup(name, "Bottom");
        var isScalp = agreed.CoversHead && Outfit.InGroup(name, "Face");
        var isHair = agreed.Rim != null && Outfit.InGroup(name, "Hair");
        if (!isSkin && !isBottom && !isScalp && !isHair)
        {
            Array.Clear(hidden, 0, at.Length);
            return;
        }
        var over = agreed.Cover + Agreement.Overlap;
        if (isBottom && agreed.TopOver(name)) over = MathF.Min(over, WaistbandHeight);
        for (int i = 0; i < at.Length; i++)
        {
            var p = at[i];
            if (isScalp) hidden[i] = Agreement.Under(!agreed.Bare(p) || agreed.OverEar(Root(mesh, i)));
            else if (isHair) hidden[i] = Agreement.Under(Root(mesh, i) == 0 && agreed.Buried(p - Stand(mesh, i)));
            else hidden[i] = isBottom ? agreed.OverTrousers(p, over) : agreed.OverSkin(p);
        }
    }

    static void Append(in OpenMesh mesh, string name, in Agreement agreed, int[] bones, Texture? palette,
        bool hasNormals, bool hasColors, float sink)
    {
        var lap = agreed.Lap;
        float boot = agreed.Boot, trouser = agreed.Trouser;
        bool isFace = Outfit.InGroup(name, "Face"), isSkin = Outfit.InGroup(name, "Body");
        var isHair = Outfit.InGroup(name, "Hair") && agreed.Rim != null;
        var hasLegs = Garment.Of(name) is { Legs: true };
        var isBottom = Outfit.InGroup(name, "Bottom") && agreed.TopOver(name);
        var tucked = boot > 0 && hasLegs;
        // trousers under a coat in the lap: coarse cloth cuts across their knees
        var bends = lap != null && hasLegs;
        var thinner = 0.6f * MathF.Pow(sink / FarSink, 2);
        var lies = lap != null && Garment.Of(name)?.Hangs < Garment.NoLimit;
        var isBag = Outfit.InGroup(name, "Bag");
        var bagOff = isBag && lap is { BagOff: true };
        var fromRim = isHair && agreed.Brim > 0 ? MathF.Max(LeastFromRim, agreed.Brim + RiseOfTails(mesh)) : LeastFromRim;
        var at = mesh.Positions;
        var off = mesh.Tangents;
        for (int i = 0, weight = 0; i < at.Length; i++)
        {
            int count = mesh.BoneCounts[i];
            if (!needed[i])
            {
                weight += count;
                continue;
            }
            moved[i] = positions.Count;
            var p = at[i];
            if ((isHair || isBottom) && i < off.Length)
            {
                var stand = Stand(mesh, i);
                float height = stand.Length(), most = isHair ? agreed.UnderHat(p - stand, sink)
                    : agreed.UnderShirt(p, hasLegs ? sink + StrideDepth : sink);
                if (isHair && Vector3.Dot(stand, p - skull) < 0) height = -height;          // an edge that is tucked under the skin
                // what stood higher still lies over the rest
                if (height > most && height != 0) p -= stand * (1 - (most + MathF.Min(0.006f, 0.15f * (height - most))) / height);
            }
            if (isHair && Root(mesh, i) is > 0 and var root) p.Y -= MathF.Max(0, root + fromRim - agreed.RimAt(p));
            if (isFace && hidden[i] != Hidden.No) p -= Vector3.Normalize(p - skull) * (sink * (agreed.Rim == null ? 0.4f : 1) + 0.004f);
            var side = mesh.Weights[weight].Bone < (int)Engine.Bone.UpperLegR ? -1 : 1;
            if (tucked && p.Y < boot + 0.12f) p = Tuck(p, side);
            if (hasLegs && p.Z > -Flank && p.Y > agreed.Apron - UnderHem) p = Flatten(p, side, agreed.Apron);
            var hides = hidden[i] != Hidden.No || trouser < AnkleHeight && p.Y < trouser + 2 * Agreement.Overlap;
            if (isSkin && hides && p.Y < Garment.HipHeight) p = Vector3.Lerp(Axis(p, side), p, ShareInCloth);
            if (isSkin && hidden[i] == Hidden.UnderCloth && p.Y > Agreement.ArmsHeight)
                p = Vector3.Lerp(p with { Y = ArmHeight, Z = 0 }, p, ShareInCloth);
            if (bends && p.Y < Garment.HipHeight && hidden[i] == Hidden.UnderCloth)
                p = Vector3.Lerp(Axis(p, side), p, ShareInCloth - thinner);
            var facing = hasNormals ? mesh.Normals[i] : default;
            bool sits = lies && p.Y < Lap.WaistY;
            if (sits) (p, facing) = lap!.Value.Lay(p, facing, agreed.Hangs);
            if (isBag && OnCloth(p, Stand(mesh, i), agreed.Thick) is var worn) p = lap?.Bag(worn, p) ?? worn;
            positions.Add(p);
            if (hasNormals) normals.Add(facing);
            if (hasColors)
            {
                var bare = isSkin || !isFace && i < mesh.Uvs.Length && mesh.Uvs[i] == BodyColors.SkinCell;
                colors.Add(Painted(agreed.Toned(mesh, i, bare), mesh, i, palette));
            }
            int from = weights.Count;
            for (int j = 0; j < count; j++, weight++)
            {
                var (bone, share) = mesh.Weights[weight];
                if (sits) share = lap!.Value.Holds(bone, share);
                if (bagOff) share *= 1 - lap!.Value.Share;
                if (share > 0) weights.Add((bones[bone], share));
            }
            if (bagOff) weights.Add((bones[(int)Engine.Bone.Hips], lap!.Value.Share));
            counts.Add((byte)(weights.Count - from));
        }
    }

    // A trouser leg that goes into a boot.
    static Vector3 Tuck(Vector3 p, int side)
    {
        var axis = Axis(p, side);
        float offAxis = Vector3.Distance(p, axis), most = 0.046f + MathF.Max(0, p.Y - 0.09f) * 0.22f;
        return offAxis > most ? Vector3.Lerp(axis, p, most / offAxis) : p;
    }

    // Trousers before the thigh, under an apron: however wide they are, a step doesn't bring them out of it.
    static Vector3 Flatten(Vector3 p, int side, float apron)
    {
        var axis = Axis(p, side);
        float offAxis = Vector3.Distance(p, axis), most = 0.06f + 0.048f * p.Y + 0.3f * MathF.Max(0, apron - p.Y) + MathF.Max(0, -p.Z / 2);
        return offAxis > most ? Vector3.Lerp(axis, p, most / offAxis) : p;
    }

    // The middle of its leg. Wide ones reach past the body's middle.
    static Vector3 Axis(Vector3 p, int side) => new(side * (0.085f + (0.45f - p.Y) * 0.018f), p.Y, 0.002f);

    // Straps are made for a coat: over a shirt they lie closer, all but what hangs on the back.
    // A quilted one pushes everything out, also what was `pressed` between arm and trunk.
    static Vector3 OnCloth(Vector3 p, Vector3 pressed, float thick)
    {
        const float coatThickness = 0.022f;                               // metres off the skin
        if (thick <= 0) return p;
        var outward = Vector3.Normalize(p with { Y = 0 });
        if (thick > coatThickness) return p + outward * (thick - coatThickness) + pressed;
        var share = MathF.Max(Maths.Smooth((p.Z - 0.06f) / 0.05f), Maths.Smooth((p.Y - 0.84f) / 0.05f));
        return p - outward * (share * (coatThickness - thick));
    }

    static bool[] needed = [];

    // Neighbours of what shows are needed too.
    static void Touch(in OpenMesh mesh, int submeshes)
    {
        if (needed.Length < hidden.Length) needed = new bool[hidden.Length];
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

    static Vector3 Stand(in OpenMesh mesh, int i)
    {
        if (i >= mesh.Tangents.Length) return default;
        var off = mesh.Tangents[i];
        return new(off.X, off.Y, off.Z);
    }

    // The height at which a tail grows out of the head, or up to which an ear reaches; 0: all else.
    static float Root(in OpenMesh mesh, int i) => i < mesh.Tangents.Length ? mesh.Tangents[i].W : 0;

    // Metres that tails stand up above where they grow out.
    static float RiseOfTails(in OpenMesh mesh)
    {
        var most = 0f;
        for (var i = 0; i < mesh.Positions.Length; i++)
            if (Root(mesh, i) is > 0 and var root) most = MathF.Max(most, mesh.Positions[i].Y - root);
        return most;
    }

    // Each corner takes its colour along, so that nobody has to look it up pixel by pixel.
    static Color Painted(Color color, in OpenMesh mesh, int i, Texture? palette)
    {
        if (palette == null || i >= mesh.Uvs.Length) return color;
        var paint = palette.At(mesh.Uvs[i]).Linear();
        return new(color.R * paint.R, color.G * paint.G, color.B * paint.B, color.A);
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
