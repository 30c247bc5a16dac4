namespace Pennyway;

/// <summary>Copies of meshes that differ only in where their paint lies. Everything else is shared.</summary>
static class Repainted
{
    public static Mesh Copy(Mesh from, string name, Vector2[] uvs) => new(name)
    {
        Positions = from.Positions, Normals = from.Normals, Tangents = from.Tangents, Colors = from.Colors, Uvs = uvs,
        Triangles = from.Triangles, BindPoses = from.BindPoses, BoneCounts = from.BoneCounts, Weights = from.Weights,
    };
}
