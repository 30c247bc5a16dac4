namespace Engine;

/// <summary>All lists of a mesh for whoever only looks through them.
/// Those of a packed mesh lie in buffers that all such meshes of a thread share: reading the next one overwrites them.</summary>
public readonly ref struct OpenMesh
{
    [ThreadStatic] static Vector3[]? places, ways;
    [ThreadStatic] static Vector4[]? tails;
    [ThreadStatic] static Color[]? paints;
    [ThreadStatic] static Vector2[]? prints;
    [ThreadStatic] static byte[]? held;
    [ThreadStatic] static (int, float)[]? holds;
    [ThreadStatic] static int[]? corners;

    readonly int[][]? triangles;
    readonly SmallMesh? small;

    internal OpenMesh(Vector3[] positions, Vector3[] normals, Vector4[] tangents, Color[] colors, Vector2[] uvs,
        byte[] boneCounts, (int, float)[] weights, int[][] triangles)
    {
        this.triangles = triangles;
        Positions = positions;
        Normals = normals;
        Tangents = tangents;
        Colors = colors;
        Uvs = uvs;
        BoneCounts = boneCounts;
        Weights = weights;
    }

    internal OpenMesh(SmallMesh small)
    {
        this.small = small;
        Positions = Lay(small.Positions, ref places);
        Normals = Lay(small.Normals, ref ways);
        Tangents = Lay(small.Tangents, ref tails);
        Colors = Lay(small.Colors, ref paints);
        Uvs = Lay(small.Uvs, ref prints);
        BoneCounts = Lay(small.BoneCounts, ref held);
        Weights = Lay(small.Weights, ref holds);
    }

    public ReadOnlySpan<Vector3> Positions { get; }
    public ReadOnlySpan<Vector3> Normals { get; }
    public ReadOnlySpan<Vector4> Tangents { get; }
    public ReadOnlySpan<Color> Colors { get; }
    public ReadOnlySpan<Vector2> Uvs { get; }
    public ReadOnlySpan<byte> BoneCounts { get; }
    public ReadOnlySpan<(int Bone, float Weight)> Weights { get; }

    /// <summary>Corners of one submesh, until the next is asked for; none of a mesh that only the device still has.</summary>
    public ReadOnlySpan<int> Corners(int submesh)
    {
        if (small == null) return triangles?[submesh];
        var all = Room(small.Triangles[submesh].Count, ref corners);
        small.Triangles[submesh].Lay(all);
        return all;
    }

    static ReadOnlySpan<T> Lay<T>(Few<T> few, ref T[]? bench) where T : unmanaged
    {
        var all = Room(few.Count, ref bench);
        few.Lay(all);
        return all;
    }

    static Span<T> Room<T>(int count, ref T[]? bench)
    {
        if (bench == null || bench.Length < count) bench = new T[Math.Max(1024, count * 2)];
        return bench.AsSpan(0, count);
    }
}
