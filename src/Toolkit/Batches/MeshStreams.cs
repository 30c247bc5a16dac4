namespace Pennyway;

/// <summary>Which lists a mesh fills for each of its vertices; only meshes that agree are joined.</summary>
static class MeshStreams
{
    public static int Of(Mesh mesh)
    {
        int count = mesh.Positions.Length;
        int normals = Full(mesh.Normals, count) ? 1 : 0;
        int tangents = Full(mesh.Tangents, count) ? 2 : 0;
        int colors = Full(mesh.Colors, count) ? 4 : 0;
        int uvs = Full(mesh.Uvs, count) ? 8 : 0;
        return normals | tangents | colors | uvs;
    }

    /// <summary>Whether a mesh's arrays can be read, and there is something to draw.</summary>
    public static bool Readable(Mesh? mesh) => mesh.Alive && mesh.Triangles is { Length: > 0 } && mesh.Positions is { Length: > 0 };

    public static bool Full<T>(T[]? list, int count) => list != null && list.Length == count;

    /// <summary>Whether a renderer has one material for each submesh, none missing.</summary>
    public static bool Dressed(Renderer renderer, Mesh mesh)
    {
        if (renderer.Materials is not { } materials || materials.Length != mesh.Triangles.Length) return false;
        foreach (var material in materials) if (!material.Alive) return false;
        return true;
    }

    public static bool Tinted(Renderer renderer, Mesh mesh) => renderer.Tint != null || SlotTinted(renderer, mesh);

    public static bool SlotTinted(Renderer renderer, Mesh mesh)
    {
        for (int i = 0; i < mesh.Triangles.Length; i++) if (renderer.TintAt(i) != null) return true;
        return false;
    }
}
