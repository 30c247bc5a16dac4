/*
 * Finds meshes whose vertex positions hold NaN or infinity and swaps in repaired copies, for a
 * whole node tree or for one mesh. The tree version passes each gathered renderer's mesh to the
 * single-mesh version, which asks the shared cache, counts bad vertices only on a miss, and builds
 * a copy only if it finds some. The source mesh keeps its broken positions.
 */
namespace Pennyway;

/// One broken vertex makes a whole merged shelf vanish. Meshes with such vertices are drawn from a mended copy, made once.
public static class MeshMender
{
    static readonly Dictionary<Mesh, Mesh?> mended = [];   // null: the mesh was sound
    static readonly List<MeshRenderer> renderers = [];

    public static void Clean(Node? root)
    {
        if (!root.Alive) return;

        renderers.Clear();
        root.Gather(renderers);
        foreach (var renderer in renderers)
        {
            var clean = Clean(renderer.Mesh);
            if (clean != renderer.Mesh) renderer.Mesh = clean;
        }
        renderers.Clear();
    }

    public static Mesh? Clean(Mesh? mesh)
    {
        if (!mesh.Alive || mesh.Positions is not { Length: > 0 } source) return mesh;
        // A sound mesh is stored as null, so it falls through to itself here and isn't scanned
        // again.
        if (mended.TryGetValue(mesh, out var known)) return known.IfAlive ?? mesh;

        var bad = BadVertices(mesh);
        if (bad == 0)
        {
            mended[mesh] = null;
            return mesh;
        }

        // Only positions change; vertex count and order stay, so the triangles, weights and
        // colours taken over still match.
        var copy = new Mesh(mesh.Name + "_Clean")
        {
            Positions = Mend(source, mesh.Triangles), Normals = mesh.Normals, Tangents = mesh.Tangents, Colors = mesh.Colors, Uvs = mesh.Uvs, Triangles = mesh.Triangles,
            BindPoses = mesh.BindPoses, BoneCounts = mesh.BoneCounts, Weights = mesh.Weights, Far = mesh.Far,
        };
        // Measured after mending, because NaN would spoil the minimum and maximum.
        copy.Bounds = BoundsOf(copy.Positions);
        mended[mesh] = copy;
        Device.Log($"[Shelves] {mesh.Name}: {bad} vertices were NaN; drawn from a clean copy (rebuild the product to fix the asset).");
        return copy;
    }

    static int BadVertices(Mesh? mesh) => mesh.Alive && mesh.Positions is { } positions ? positions.Count(at => !Finite(at)) : 0;

    public static bool Finite(Vector3 at) => float.IsFinite(at.X) && float.IsFinite(at.Y) && float.IsFinite(at.Z);

    /// A bad corner moves onto a good corner of its first triangle, so that the triangle closes up instead of spiking.
    static Vector3[] Mend(Vector3[] source, int[][]? parts)
    {
        var result = (Vector3[])source.Clone();
        var done = new bool[source.Length];
        foreach (var triangles in parts ?? [])
            for (var i = 0; i + 2 < triangles.Length; i += 3)
            {
                var corners = triangles.AsSpan(i, 3);
                // Looks in the source, not the result, so a corner that was moved never passes for
                // a good one. With corners 4, 7, 9 and only 7 bad, 7 lands on 4.
                var good = Finite(source[corners[0]]) ? corners[0] : Finite(source[corners[1]]) ? corners[1] : Finite(source[corners[2]]) ? corners[2] : -1;
                if (good < 0) continue;
                foreach (var corner in corners)
                {
                    if (done[corner] || Finite(source[corner])) continue;
                    result[corner] = source[good];
                    done[corner] = true;
                }
            }

        // For vertices that no triangle with a good corner uses; if none is finite, this is the
        // zero vector.
        var fallback = source.FirstOrDefault(Finite);
        for (var i = 0; i < result.Length; i++) if (!Finite(result[i])) result[i] = fallback;
        return result;
    }

    /// <summary>
    /// Needs at least one position, which the length check in Clean ensures.
    /// </summary>
    static Bounds BoundsOf(Vector3[] positions)
    {
        Vector3 low = positions[0], high = positions[0];
        foreach (var at in positions)
        {
            low = Vector3.Min(low, at);
            high = Vector3.Max(high, at);
        }
        return new((low + high) / 2, high - low);
    }
}
