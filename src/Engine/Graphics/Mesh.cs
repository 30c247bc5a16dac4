namespace Engine;

/// <summary>Triangles as plain arrays. Setting an array tells the device; after writing into one, call `Changed`.
/// Corners wind clockwise as seen from their visible side.</summary>
public class Mesh : Thing
{
    /// <summary>Texture coordinate of a face that carries no picture:
    /// it is drawn without reading the map, which is a good deal faster.</summary>
    public static readonly Vector2 Plain = new(-1, -1);

    Vector3[] positions = [], normals = [];
    Vector4[] tangents = [];
    Color[] colors = [];
    Vector2[] uvs = [];
    int[][] triangles = [];
    byte[] boneCounts = [];
    (int, float)[] weights = [];
    Bounds? bounds, measured;
    MeshSection[] sections = [];
    MeshFaces?[]? faces;
    (int, Bounds)[]? reaches;
    MeshHolds? holds;
    SmallMesh? small;                                    // in place of the arrays, while nobody reads them
    List<List<MeshPiece>>? owed;                         // by submesh, what it is to be joined from; until then the coarse twin answers
    bool dropped, measuredSections;

    public Mesh(string name)
    {
        Name = name;
        MeshShelf.Add(this);
    }

    public Vector3[] Positions { get => dropped ? [] : Raw.Positions; set { Open(); positions = value; dropped = false; Changed(); } }
    public Vector3[] Normals { get => dropped ? [] : Raw.Normals; set { Open(); normals = value; Changed(); } }
    public Vector4[] Tangents { get => dropped ? [] : Raw.Tangents; set { Open(); tangents = value; } }
    /// <summary>The corners' colours in linear light; alpha is an amount of glow that may exceed 1.
    /// Only `Look.Sprite` takes them as sRGB and opacity.</summary>
    public Color[] Colors { get => dropped ? [] : Raw.Colors; set { Open(); colors = value; Changed(); } }
    public Vector2[] Uvs { get => dropped ? [] : Raw.Uvs; set { Open(); uvs = value; Changed(); } }
    /// <summary>One list of corners for each submesh.</summary>
    public int[][] Triangles { get => dropped ? [] : Raw.Triangles; set { Open(); triangles = value; Changed(); } }
    /// <summary>The box around it, measured from the positions unless it was set.</summary>
    public Bounds Bounds { get => bounds ?? (measured ??= Measure()); set { bounds = value; Touch(); } }

    public Matrix4x4[] BindPoses { get; set; } = [];
    /// <summary>How many entries of `Weights` belong to each vertex.</summary>
    public byte[] BoneCounts { get { Open(); return boneCounts; } set { Open(); boneCounts = value; } }
    public (int Bone, float Weight)[] Weights { get { Open(); return weights; } set { Open(); weights = value; } }

    /// <summary>All lists for a look in passing: whoever reads the arrays themselves keeps them spread out for a day.</summary>
    public OpenMesh Read()
    {
        Join();
        if (dropped) return default;
        return small is { } copy ? new(copy) : new(positions, normals, tangents, colors, uvs, boneCounts, weights, triangles);
    }

    /// <summary>Coarse twin with the same submeshes, drawn while the thing stands low on screen.</summary>
    public Mesh? FarMesh { get; set { field = value; Touch(); } }

    /// <summary>Whether it is joined again and again, like a shelf that empties:
    /// arrays come from `Spare`, may be longer than needed, and go back there.</summary>
    public bool Passing { get; init; }

    /// <summary>Whether it is joined from its pieces only when a camera comes close. They must stay as they are until then.</summary>
    public bool Late { get; init; }

    /// <summary>Whether its maker keeps the arrays and writes into them.</summary>
    public bool Written { get; init; }

    /// <summary>Tells the device that somebody has written into an array.</summary>
    public void Changed()
    {
        measured = null;
        measuredSections = false;
        GiveFaces();
        holds?.GiveCorners();
        (reaches, holds) = (null, null);
        Version++;
        Touch();
    }

    /// <summary>Lets go of the arrays, which can't be read any more; the device keeps its copy. Goes for the coarse twin too.</summary>
    public void Drop()
    {
        FarMesh.IfAlive?.Drop();
        _ = Bounds;
        dropped = true;
        if (Painter.Now == null || Sent == Version) Free();
    }

    /// <summary>Empties the mesh. The arrays of a passing one serve the next, also after `Drop`.</summary>
    public void Clear()
    {
        if (Passing) GiveBack();
        Empty(0);
        (BindPoses, owed, dropped) = ([], null, false);
        Changed();
    }

    /// <summary>Joins pieces into one mesh, a submesh for each group.
    /// Coarse twins are joined too, pieces without one go in as they are.</summary>
    public static void Combine(Mesh into, List<List<MeshPiece>> groups) => MeshCombiner.Combine(into, groups);

    /// <summary>Takes away the piece that was joined last to a submesh, and had so many corners;
    /// the others stay as they are. Call `Changed` after it.</summary>
    public void CutOff(int submesh, int corners)
    {
        if (owed != null)
        {
            owed[submesh].RemoveAt(owed[submesh].Count - 1);
            return;
        }
        var list = Triangles[submesh];
        int end = list.Length;
        while (end >= 3 && list[end - 1] == list[end - 2] && list[end - 2] == list[end - 3]) end -= 3;
        Array.Fill(list, list.Length > 0 ? list[0] : 0, Math.Max(0, end - corners), Math.Min(corners, end));
    }

    internal int Version { get; private set; } = 1;
    public int Submeshes => triangles.Length;
    internal bool Skinned => BindPoses.Length > 0;

    /// <summary>How many groups on the stage draw it.</summary>
    internal int Uses;

    /// <summary>Height in metres that decides when the coarse twin is enough:
    /// less than the mesh's own for what stays itself when drawn coarse.
    /// Joined meshes keep that of their largest piece.</summary>
    public float TwinHeight { get => field > 0 ? field : Bounds.Size.Y; set; }

    /// <summary>What a device made of it, and the version it has.</summary>
    internal object? OnDevice;
    internal int Sent;

    internal MeshSection[] Sections
    {
        get
        {
            if (owed != null) return FarMesh!.Sections;
            if (measuredSections) return sections;
            if (sections.Length != triangles.Length) sections = new MeshSection[triangles.Length];
            MeshSection.Measure(this, sections);
            measuredSections = true;
            return sections;
        }
    }

    /// <summary>The faces that a view may pick from; null when every view draws all.
    /// Of a mesh that is written again and again none would serve twice.</summary>
    internal MeshFaces? FacesOf(int submesh)
    {
        if (Written) return null;
        if (faces == null)
        {
            faces = new MeshFaces?[triangles.Length];
            for (int i = 0; i < faces.Length; i++) faces[i] = MeshFaces.Of(this, i, Sections[i].Count);
        }
        return faces[submesh];
    }

    void GiveFaces()
    {
        if (faces == null) return;
        foreach (var part in faces) part?.Give();
        faces = null;
    }

    internal MeshHolds Holds => holds ??= new(this);

    /// <summary>What each bone holds, in the bind pose.</summary>
    internal (int Bone, Bounds Reach)[] Reaches => reaches ??= MeasureReaches();

    (int, Bounds)[] MeasureReaches()
    {
        Open();
        var (low, high) = (new Vector3[BindPoses.Length], new Vector3[BindPoses.Length]);
        Array.Fill(low, new(float.MaxValue));
        Array.Fill(high, new(float.MinValue));
        for (int i = 0, next = 0; i < positions.Length && i < boneCounts.Length; i++)
            for (int last = next + boneCounts[i]; next < last; next++)
            {
                int bone = weights[next].Item1;
                (low[bone], high[bone]) = (Vector3.Min(low[bone], positions[i]), Vector3.Max(high[bone], positions[i]));
            }
        var holding = Enumerable.Range(0, low.Length).Where(bone => low[bone].X <= high[bone].X);
        return [.. holding.Select(bone => (bone, Bounds.Between(low[bone], high[bone])))];
    }

    /// <summary>The arrays for the device and the combiner, also after `Drop`.</summary>
    internal (Vector3[] Positions, Vector3[] Normals, Vector4[] Tangents, Color[] Colors, Vector2[] Uvs, int[][] Triangles) Raw
    {
        get
        {
            Open();
            return (positions, normals, tangents, colors, uvs, triangles);
        }
    }

    /// <summary>The frame in which somebody last read the arrays.</summary>
    internal int ReadIn { get; private set; } = Time.Frame;

    /// <summary>How many corners a small copy would pack; 0 where there is none to be had.</summary>
    internal int Spread => Written || small != null || positions.Length > ushort.MaxValue ? 0 : positions.Length;

    internal SmallMesh Small(Alike alike) => new(
        new(positions, alike), new(normals, alike), new(tangents, alike), new(colors, alike), new(uvs, alike),
        new(boneCounts, alike), new(weights, alike),
        Array.ConvertAll(triangles, corners => new FewSteps(corners, alike)));

    /// <summary>Remembers the pieces, to join them when somebody needs the mesh, if at all.</summary>
    internal void Owe(List<List<MeshPiece>> groups)
    {
        if (Passing) GiveBack();
        Empty(groups.Count);
        owed = [.. groups.Select(static group => group.ToList())];
        Changed();
    }

    /// <summary>Joins the pieces that still wait, because a camera is close enough to see more than the coarse twin.</summary>
    internal void Join()
    {
        if (owed is not { } groups) return;
        owed = null;
        MeshCombiner.Join(this, groups, far: false);
    }

    internal void PutAway(SmallMesh copy)
    {
        if (Dead || Spread == 0) return;
        var submeshes = triangles.Length;
        if (Passing) GiveBack();
        Empty(submeshes);
        small = copy;
    }

    void Open()
    {
        ReadIn = Time.Frame;
        Join();
        if (small is not { } copy) return;
        small = null;
        (positions, normals, tangents, colors, uvs) =
            (copy.Positions.All(), copy.Normals.All(), copy.Tangents.All(), copy.Colors.All(), copy.Uvs.All());
        (boneCounts, weights) = (copy.BoneCounts.All(), copy.Weights.All());
        triangles = Array.ConvertAll(copy.Triangles, static corners => corners.All());
    }

    /// <summary>Notes that the device has its copy of this version.</summary>
    internal void MarkSent()
    {
        Sent = Version;
        if (dropped) Free();
    }

    internal override void OnReleased()
    {
        GiveFaces();
        holds?.GiveCorners();
        Touch();
        Painter.Now?.Forget(this);
        if (!Passing) return;
        FarMesh.IfAlive?.DestroyNow();
        GiveBack();
    }

    void GiveBack()
    {
        Spare.Give(positions);
        Spare.Give(normals);
        Spare.Give(tangents);
        Spare.Give(colors);
        Spare.Give(uvs);
        foreach (var corners in triangles) Spare.Give(corners);
        Spare.Give(boneCounts);
        Spare.Give(weights);
        (positions, normals, tangents, colors, uvs, triangles, boneCounts, weights) = ([], [], [], [], [], [], [], []);
    }

    void Free()
    {
        _ = Sections;
        holds?.GiveCorners();
        var submeshes = triangles.Length;
        if (Passing) GiveBack();
        Empty(submeshes);
    }

    void Empty(int submeshes)
    {
        (positions, normals, tangents, colors, uvs, boneCounts, weights, small) = ([], [], [], [], [], [], [], null);
        triangles = new int[submeshes][];
        Array.Fill(triangles, []);
    }

    void Touch()
    {
        if (Uses > 0) Stage.Reshape(this);
    }

    Bounds Measure()
    {
        if (owed != null) return FarMesh!.Bounds;
        Open();
        if (positions.Length == 0) return default;
        Vector3 min = positions[0], max = min;
        foreach (var at in positions) (min, max) = (Vector3.Min(min, at), Vector3.Max(max, at));
        return Bounds.Between(min, max);
    }
}
