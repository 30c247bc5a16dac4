namespace Engine;

public class Mesh : Thing
{
    public Mesh(string name) { }
    public Vector3[] Positions { get; set; } = default!;
    public Vector3[] Normals { get; set; } = default!;
    public Vector4[] Tangents { get; set; } = default!;
    public Color[] Colors { get; set; } = default!;
    public Vector2[] Uvs { get; set; } = default!;
    public int[][] Triangles { get; set; } = default!;
    public Bounds Bounds { get; set; } = default!;
    public Matrix4x4[] BindPoses { get; set; } = default!;
    public byte[] BoneCounts { get; set; } = default!;
    public (int Bone, float Weight)[] Weights { get; set; } = default!;
    public Mesh? Far { get; set; } = default!;
    public void Changed() => throw new NotImplementedException();
    public void Drop() => throw new NotImplementedException();
    public static void Combine(Mesh into, IReadOnlyList<IReadOnlyList<MeshPiece>> groups) => throw new NotImplementedException();
}
