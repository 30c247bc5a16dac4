/*
 * Tests whether a straight line between two points goes through a mesh, by trying its triangles
 * until one is hit. The public overloads first turn the mesh into points in the world, by bone
 * weights for a body and by the node's matrix for a rigid thing.
 */
namespace Pennyway.Tests;

/// <summary>Tells whether something straight and thin, or a look, goes through a body or a thing.</summary>
static class Skewer
{
    public static bool Pierces(Vector3 from, Vector3 to, SkinRenderer body) => Pierces(from, to, [.. PointsOf(body)], body.Mesh!);

    public static bool Pierces(Vector3 from, Vector3 to, MeshRenderer thing) =>
        Pierces(from, to, [.. thing.Mesh!.Positions.Select(point => Vector3.Transform(point, thing.Node.ToWorld))], thing.Mesh);

    /// <summary>The places of a body's vertices in the world, as it stands now.</summary>
    public static IEnumerable<Vector3> PointsOf(SkinRenderer body)
    {
        var mesh = body.Mesh!;
        // The weights of the vertices lie one after another in a flat list, so next runs on from
        // vertex to vertex and is never set back.
        var (points, next) = (mesh.Read().Positions.ToArray(), 0);
        for (var i = 0; i < points.Length; i++)
        {
            var at = Vector3.Zero;
            for (var bone = 0; bone < mesh.BoneCounts[i]; bone++, next++)
                at += mesh.Weights[next].Weight * Vector3.Transform(points[i], body.BoneMatrix(mesh.Weights[next].Bone));
            yield return at;
        }
    }

    static bool Pierces(Vector3 from, Vector3 to, Vector3[] points, Mesh mesh)
    {
        foreach (var corners in mesh.Triangles)
            for (var i = 0; i < corners.Length; i += 3)
                if (Pierces(from, to, points[corners[i]], points[corners[i + 1]], points[corners[i + 2]])) return true;
        return false;
    }

    static bool Pierces(Vector3 from, Vector3 to, Vector3 a, Vector3 b, Vector3 c)
    {
        // The ends must lie on different sides of the triangle's plane, and the line must pass the
        // three edges with the same turn.
        return Side(from, a, b, c) != Side(to, a, b, c) && Side(from, to, a, b) == Side(from, to, b, c)
            && Side(from, to, b, c) == Side(from, to, c, a);

        static bool Side(Vector3 a, Vector3 b, Vector3 c, Vector3 d) => Vector3.Dot(Vector3.Cross(b - a, c - a), d - a) > 0;
    }
}
