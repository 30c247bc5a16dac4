/*
 * Spawns each product of the catalog and adds up, for its mesh and for its far mesh if there is
 * one, the area where two differently coloured triangles overlap in one plane. Torn picks the
 * pairs of triangles, and Shared measures an overlap by clipping. Offenders are gathered first and
 * asserted once, so that one run names them all.
 */
namespace Pennyway.Tests.InGoods;

/// <summary>No two colours of a good lie in one place: they would tear each other, and flicker as the eye moves.</summary>
public class TornGoodsTests
{
    const float Near = 0.00003f;                                          // metres between two planes that are one
    const float Alike = 0.9995f;                                          // cosine between faces that look the same way
    const float Unseen = 0.000004f;                                       // square metres that nobody notices

    [Fact]
    public void No_two_colors_of_a_product_lie_in_one_plane()
    {
        using var host = new HeadlessHost();
        var torn = new List<string>();
        foreach (var product in CatalogBuilder.Build().Products)
        {
            var holder = new Node("Shelf");
            var mesh = product.Spawn(holder)!.Get<MeshRenderer>()!.Mesh!;
            if (Torn(mesh) is > Unseen and var near) torn.Add($"{product.Id}: {near * 1e4f:0.00} cm²");
            if (mesh.FarMesh is { } twin && Torn(twin) is > Unseen and var far) torn.Add($"{product.Id} far: {far * 1e4f:0.00} cm²");
            holder.DestroyNow();
        }
        Assert.True(torn.Count == 0, string.Join("\n", torn));
    }

    static float Torn(Mesh mesh)
    {
        var (points, corners, colors) = (mesh.Positions, mesh.Triangles[0], mesh.Colors);
        var faces = new List<(Vector3[] Points, Vector3 Way, Color Color)>();
        for (var i = 0; i < corners.Length; i += 3)
        {
            Vector3 a = points[corners[i]], b = points[corners[i + 1]], c = points[corners[i + 2]];
            var way = Vector3.Cross(b - a, c - a);
            // The cross product is as long as twice the triangle's area, so slivers under 0.000002
            // m² drop out before Normalize could divide by zero.
            if (way.Length() > Unseen) faces.Add(([a, b, c], Vector3.Normalize(way), colors[corners[i]]));
        }
        var sum = 0f;
        for (var i = 0; i < faces.Count; i++)
            for (var k = i + 1; k < faces.Count; k++)
            {
                var (one, other) = (faces[i], faces[k]);
                // Back to back faces have a cosine near -1 and are skipped too.
                if (one.Color == other.Color || Vector3.Dot(one.Way, other.Way) < Alike) continue;
                if (other.Points.Any(at => MathF.Abs(Vector3.Dot(at - one.Points[0], one.Way)) > Near)) continue;
                sum += Shared(one.Points, other.Points, one.Way);
            }
        return sum;
    }

    // Square metres that two triangles in one plane have in common: one is cut along the other's sides.
    static float Shared(Vector3[] one, Vector3[] other, Vector3 way)
    {
        List<Vector3> rest = [.. one];
        for (var side = 0; side < 3; side++)
        {
            // Corners run counter-clockwise around the normal, so normal cross side points into
            // the triangle.
            var (from, inwards) = (other[side], Vector3.Cross(way, other[(side + 1) % 3] - other[side]));
            List<Vector3> kept = [];
            for (var i = 0; i < rest.Count; i++)
            {
                var (a, b) = (rest[i], rest[(i + 1) % rest.Count]);
                float ofA = Vector3.Dot(a - from, inwards), ofB = Vector3.Dot(b - from, inwards);
                if (ofA >= 0) kept.Add(a);
                // Distances of 3 and -1 from the side give 3 / 4: the cut lies three quarters of
                // the way to b.
                if (Maths.Parts(0, ofA, ofB)) kept.Add(Vector3.Lerp(a, b, ofA / (ofA - ofB)));
            }
            rest = kept;
        }
        var area = 0f;
        // A fan around the first corner; with fewer than three corners left the area stays 0.
        for (var i = 1; i + 1 < rest.Count; i++) area += Vector3.Cross(rest[i] - rest[0], rest[i + 1] - rest[0]).Length() / 2;
        return area;
    }
}
