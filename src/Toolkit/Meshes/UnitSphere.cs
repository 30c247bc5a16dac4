/*
 * Serves directions on the unit sphere and the triangles between them. Get splits the finest level
 * so far until the asked one exists, then hands out the stored arrays themselves, so a caller that
 * writes to them changes them for later callers too.
 */
namespace Pennyway;

/// <summary>An octahedron split again and again; each level is worked out once.</summary>
static class UnitSphere
{
    static readonly List<(Vector3[] Directions, int[] Corners)> levels =
    [
        ([new(0, 1, 0), new(0, -1, 0), new(-1, 0, 0), new(1, 0, 0), new(0, 0, 1), new(0, 0, -1)],
            [0, 4, 3, 0, 3, 5, 0, 5, 2, 0, 2, 4, 1, 3, 4, 1, 5, 3, 1, 2, 5, 1, 4, 2]),
    ];

    public static (Vector3[] Directions, int[] Corners) Get(int level)
    {
        while (levels.Count <= level) levels.Add(Split(levels[^1]));
        return levels[level];
    }

    static (Vector3[], int[]) Split((Vector3[] Directions, int[] Corners) from)
    {
        List<Vector3> directions = [.. from.Directions];
        List<int> corners = new(from.Corners.Length * 4);
        Dictionary<(int, int), int> middles = [];
        for (int i = 0; i < from.Corners.Length; i += 3)
        {
            int a = from.Corners[i], b = from.Corners[i + 1], c = from.Corners[i + 2];
            int ab = Middle(a, b), bc = Middle(b, c), ca = Middle(c, a);
            // Three corner triangles and the middle one, all wound like the old one: from level 0
            // to 1, 8 triangles become 32 and 6 directions 18.
            corners.AddRange([a, ab, ca, ab, b, bc, ca, bc, c, ab, bc, ca]);
        }
        return ([.. directions], [.. corners]);

        int Middle(int a, int b)
        {
            // Neighbours walk their shared edge in opposite directions; ordering its ends gives
            // both the same middle.
            var edge = (Math.Min(a, b), Math.Max(a, b));
            if (middles.TryGetValue(edge, out int index)) return index;
            directions.Add(Vector3.Normalize(directions[a] + directions[b]));
            return middles[edge] = directions.Count - 1;
        }
    }
}
