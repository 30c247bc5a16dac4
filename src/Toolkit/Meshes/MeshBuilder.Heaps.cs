/*
 * Finds loose things on a surface from the mesh alone and removes them. ClearTop welds corners by
 * position, joins the welded corners through their triangles into parts, boxes each part, and
 * groups the small raised ones whose footprints meet into heaps; `gone` then decides on a whole
 * heap at once. Parts and heaps both use the same disjoint sets: an int array in which a root
 * holds its own index.
 */
namespace Pennyway;

// What lies loosely on something, found by its shape, so that it can make way.
partial class MeshBuilder
{
    const float WeldSteps = 2000;                                         // steps a metre within which corners are one
    const float SunkWithin = 0.012f;                                      // metres
    /// <summary>
    /// With `top` at 0.8, a part from 0.79 to 0.82 can be loose; a cloth that ends at 0.81 stays,
    /// as does a leg that starts at 0.5.
    /// </summary>
    const float LeastRise = 0.015f;                                       // metres
    const float Gap = 0.004f;                                             // metres

    /// <summary>Leaves out the heaps that stand on a height and are `gone` by the place they cover; their parts touch one another.
    /// Cloths and boards stay.</summary>
    public void ClearTop(float top, Vector2 widest, Func<Vector2, Vector2, bool> gone)
    {
        // Poly gives every face vertices of its own, so without welding by place each face would
        // be a part by itself.
        var corners = new int[vertices.Count];
        Dictionary<(int, int, int), int> welded = [];
        for (int i = 0; i < corners.Length; i++)
        {
            var at = vertices[i] * WeldSteps;
            var key = (Maths.Round(at.X), Maths.Round(at.Y), Maths.Round(at.Z));
            if (!welded.TryGetValue(key, out corners[i])) welded[key] = corners[i] = welded.Count;
        }
        var parts = Sets(welded.Count);
        foreach (var list in triangles)
            for (int i = 0; i < list.Count; i += 3)
                for (int k = 1; k < 3; k++) Join(parts, corners[list[i]], corners[list[i + k]]);

        Dictionary<int, (Vector3 Low, Vector3 High)> boxes = [];
        for (int i = 0; i < corners.Length; i++)
        {
            int part = Root(parts, corners[i]);
            var box = boxes.GetValueOrDefault(part, (vertices[i], vertices[i]));
            boxes[part] = (Vector3.Min(box.Item1, vertices[i]), Vector3.Max(box.Item2, vertices[i]));
        }

        (int Part, Vector2 Low, Vector2 High)[] loose =
        [
            .. from pair in boxes
               let low = pair.Value.Low
               let high = pair.Value.High
               where low.Y >= top - SunkWithin && high.Y >= top + LeastRise && high.X - low.X < widest.X && high.Z - low.Z < widest.Y
               select (pair.Key, new Vector2(low.X, low.Z), new Vector2(high.X, high.Z)),
        ];
        var heaps = Sets(loose.Length);
        for (int i = 0; i < loose.Length; i++)
            for (int j = 0; j < i; j++)
                if (Overlap(loose[i].Low, loose[i].High, loose[j].Low, loose[j].High)) Join(heaps, i, j);

        HashSet<int> dropped = [];
        foreach (var heap in Enumerable.Range(0, loose.Length).GroupBy(i => Root(heaps, i)))
        {
            var low = heap.Aggregate(new Vector2(float.MaxValue), (all, i) => Vector2.Min(all, loose[i].Low));
            var high = heap.Aggregate(new Vector2(float.MinValue), (all, i) => Vector2.Max(all, loose[i].High));
            if (gone(low, high)) foreach (int i in heap) dropped.Add(loose[i].Part);
        }
        if (dropped.Count == 0) return;
        // All three corners of a triangle are in one part, so the first one tells. `corners` goes
        // by the old vertex numbers, so DropUnused, which renumbers them, has to come after this.
        Sift((list, i) => !dropped.Contains(Root(parts, corners[list[i]])));
        DropUnused();

        static bool Overlap(Vector2 low, Vector2 high, Vector2 otherLow, Vector2 otherHigh) =>
            low.X < otherHigh.X + Gap && otherLow.X < high.X + Gap && low.Y < otherHigh.Y + Gap && otherLow.Y < high.Y + Gap;
    }

    static int[] Sets(int count) => [.. Enumerable.Range(0, count)];

    /// <summary>
    /// Halves the path as it climbs, so it writes to `sets` even when it only looks something up.
    /// </summary>
    static int Root(int[] sets, int at)
    {
        while (sets[at] != at) at = sets[at] = sets[sets[at]];
        return at;
    }

    static void Join(int[] sets, int a, int b) => sets[Root(sets, a)] = Root(sets, b);
}
