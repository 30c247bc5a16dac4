/*
 * Cuts a mesh down to a given number of triangles in steps: those that face sideways go first,
 * then whole connected parts from the smallest area up, then single small triangles if too many
 * are left. Thin runs the steps on the first triangle list, Parts groups the triangles and Keep
 * writes each result back. Keep renumbers the corners, so numbers taken before a call to it no
 * longer fit the mesh.
 */
namespace Pennyway.Content;

/// <summary>Makes a far view cheap: whatever nobody can make out from there goes, the smallest parts first.</summary>
static class Twin
{
    /// <summary>
    /// A mesh within the limit returns untouched; any other comes out with a single triangle list.
    /// </summary>
    public static void Thin(Mesh mesh, int most)
    {
        var corners = mesh.Triangles[0];
        if (corners.Length / 3 <= most) return;

        var seen = Enumerable.Range(0, corners.Length / 3).Where(i => !FromTheSide(mesh, corners, i)).ToList();
        Keep(mesh, corners, seen);
        corners = mesh.Triangles[0];
        var parts = Parts(mesh, corners);
        parts.Sort((a, b) => a.Area.CompareTo(b.Area));
        int count = corners.Length / 3;
        var gone = new HashSet<int>();
        foreach (var part in parts)
        {
            if (count <= most) break;
            // With parts of 4, 6 and 30 triangles and a limit of 20, the first two go, but 10 + 30
            // reaches all 40, so the loop ends and the largest 20 of the last 30 stay.
            if (gone.Count + part.Triangles.Count >= corners.Length / 3) break;      // something must stay
            gone.UnionWith(part.Triangles);
            count -= part.Triangles.Count;
        }
        var left = Enumerable.Range(0, corners.Length / 3).Where(i => !gone.Contains(i)).ToList();
        if (left.Count > most) left = [.. left.OrderByDescending(i => Area(mesh, corners, i)).Take(most)];
        Keep(mesh, corners, left);
    }

    // Triangles that hang together by their corners' places.
    static List<(List<int> Triangles, float Area)> Parts(Mesh mesh, int[] corners)
    {
        Dictionary<Vector3, int> first = [];
        var owner = new int[corners.Length / 3];
        for (int i = 0; i < owner.Length; i++) owner[i] = i;
        for (int i = 0; i < corners.Length; i++)
        {
            var place = mesh.Positions[corners[i]];
            // Rounded to a grid of 0.05 mm, so corners that differ only in normal, colour or uv
            // still tie their triangles together.
            var about = V(Round(place.X * 2e4f), Round(place.Y * 2e4f), Round(place.Z * 2e4f));
            if (first.TryGetValue(about, out int other)) owner[Root(i / 3)] = Root(other);
            else first[about] = i / 3;
        }
        Dictionary<int, (List<int> Triangles, float Area)> parts = [];
        for (int i = 0; i < owner.Length; i++)
        {
            var (triangles, area) = parts.GetValueOrDefault(Root(i), ([], 0));
            triangles.Add(i);
            parts[Root(i)] = (triangles, area + Area(mesh, corners, i));
        }
        return [.. parts.OrderBy(part => part.Key).Select(part => part.Value)];

        int Root(int i)
        {
            while (owner[i] != i) i = owner[i] = owner[owner[i]];
            return i;
        }
    }

    /// <summary>
    /// True within about 26 degrees of the x axis. A triangle without area gives NaN, which fails
    /// the comparison, so it isn't dropped here.
    /// </summary>
    static bool FromTheSide(Mesh mesh, int[] corners, int triangle)
    {
        Vector3 a = mesh.Positions[corners[triangle * 3]], b = mesh.Positions[corners[triangle * 3 + 1]];
        Vector3 c = mesh.Positions[corners[triangle * 3 + 2]];
        var facing = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        return Abs(facing.X) > 0.9f;
    }

    /// <summary>
    /// Twice the true area, which is enough for comparing.
    /// </summary>
    static float Area(Mesh mesh, int[] corners, int triangle)
    {
        Vector3 a = mesh.Positions[corners[triangle * 3]], b = mesh.Positions[corners[triangle * 3 + 1]];
        Vector3 c = mesh.Positions[corners[triangle * 3 + 2]];
        return Vector3.Cross(b - a, c - a).Length();
    }

    static void Keep(Mesh mesh, int[] corners, List<int> triangles)
    {
        Dictionary<int, int> places = [];
        var kept = new int[triangles.Count * 3];
        for (int i = 0; i < kept.Length; i++)
        {
            int corner = corners[triangles[i / 3] * 3 + i % 3];
            // The count is read before the new entry goes in, so corners 7, 2, 7 become 0, 1, 0.
            if (!places.TryGetValue(corner, out kept[i])) places[corner] = kept[i] = places.Count;
        }
        var (positions, normals, colors, uvs) = (mesh.Positions, mesh.Normals, mesh.Colors, mesh.Uvs);
        // Relies on the dictionary listing its keys in the order they came in, which holds as
        // nothing is ever removed from it.
        mesh.Positions = [.. places.Keys.Select(i => positions[i])];
        mesh.Normals = [.. places.Keys.Select(i => normals[i])];
        mesh.Colors = [.. places.Keys.Select(i => colors[i])];
        mesh.Uvs = [.. places.Keys.Select(i => uvs[i])];
        mesh.Triangles = [kept];
    }
}
