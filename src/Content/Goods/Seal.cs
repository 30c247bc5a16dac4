namespace Pennyway.Content;

/// <summary>Closes what recipes leave open below and behind: in a hand, a good is seen from all sides.</summary>
static class Seal
{
    const float StepsPerMetre = 1e4f;                                     // steps a metre
    const float FlatSlack = 0.03f;                                        // of its size: a rim may leave its plane by it, or be passed
    const float OpenAbove = 0.1f;                                         // what looks higher is meant to be open

    /// <summary>Adds the missing faces to a mesh, up to a number of triangles.</summary>
    public static void Close(Mesh mesh, int mostTriangles)
    {
        var (positions, corners) = (mesh.Positions, mesh.Triangles[0]);
        float slack = FlatSlack * mesh.Bounds.Size.Length();
        List<Vector3> points = [.. positions], normals = [.. mesh.Normals];
        List<Color> colors = [.. mesh.Colors];
        List<Vector2> uvs = [.. mesh.Uvs];
        List<int> closed = [.. corners];
        foreach (var rim in Rims(positions, corners).OrderByDescending(rim => Lid(positions, rim).Length()))
        {
            var (facing, middle) = (Lid(positions, rim), positions[rim[0]]);
            if (facing.LengthSquared() < 1e-12f) continue;
            facing = Vector3.Normalize(facing);
            if (facing.Y > OpenAbove || closed.Count / 3 + rim.Count - 2 > mostTriangles) continue;
            if (positions.Any(point => Off(point) > slack) || rim.Any(corner => Off(positions[corner]) < -slack)) continue;
            if (Covered(points, closed, (middle + positions[rim[1]] + positions[rim[2]]) / 3, facing)) continue;

            int first = points.Count;
            foreach (int corner in rim)
            {
                points.Add(positions[corner]);
                normals.Add(facing);
                colors.Add(mesh.Colors[corner]);
                uvs.Add(mesh.Uvs[corner]);
            }
            for (int i = 1; i + 1 < rim.Count; i++) closed.AddRange([first, first + i + 1, first + i]);

            float Off(Vector3 point) => Vector3.Dot(point - middle, facing);
        }
        if (closed.Count == corners.Length) return;
        (mesh.Positions, mesh.Normals, mesh.Colors, mesh.Uvs) = ([.. points], [.. normals], [.. colors], [.. uvs]);
        mesh.Triangles = [[.. closed]];
        mesh.Changed();
    }

    // The way that the lid of a rim looks, as long as twice its area.
    static Vector3 Lid(Vector3[] positions, List<int> rim)
    {
        var (sum, middle) = (Vector3.Zero, positions[rim[0]]);
        for (int i = 1; i + 1 < rim.Count; i++) sum += Vector3.Cross(positions[rim[i + 1]] - middle, positions[rim[i]] - middle);
        return sum;
    }

    // Whether a face lies there already: a second one in its place would tear it.
    static bool Covered(List<Vector3> points, List<int> corners, Vector3 at, Vector3 facing)
    {
        for (int i = 0; i < corners.Count; i += 3)
        {
            Vector3 a = points[corners[i]] - at, b = points[corners[i + 1]] - at, c = points[corners[i + 2]] - at;
            if (Max(Away(a), Max(Away(b), Away(c))) < 1 / StepsPerMetre && Turns(a, b) && Turns(b, c) && Turns(c, a)) return true;
        }
        return false;

        float Away(Vector3 corner) => Abs(Vector3.Dot(corner, facing));
        bool Turns(Vector3 from, Vector3 to) => Vector3.Dot(Vector3.Cross(from, to), facing) > 0;
    }

    // Closed lines of edges that only one face has, in the order in which that face goes along them.
    static IEnumerable<List<int>> Rims(Vector3[] positions, int[] corners)
    {
        HashSet<(Vector3, Vector3)> edges = [];
        for (int i = 0; i < corners.Length; i++) edges.Add((At(corners[i]), At(Next(i))));
        Dictionary<Vector3, (int From, Vector3 To)> open = [];
        HashSet<Vector3> forks = [];
        for (int i = 0; i < corners.Length; i++)
        {
            Vector3 from = At(corners[i]), to = At(Next(i));
            if (from == to || edges.Contains((to, from))) continue;
            if (!open.TryAdd(from, (corners[i], to))) forks.Add(from);
        }
        foreach (var fork in forks) open.Remove(fork);
        while (open.Count > 0)
        {
            var start = open.Keys.First();
            List<int> rim = [];
            var at = start;
            while (open.Remove(at, out var edge))
            {
                rim.Add(edge.From);
                at = edge.To;
            }
            if (at == start && rim.Count > 2) yield return rim;
        }

        int Next(int i) => corners[i % 3 == 2 ? i - 2 : i + 1];
        Vector3 At(int corner) => Vector3.Round(positions[corner] * StepsPerMetre);
    }
}
