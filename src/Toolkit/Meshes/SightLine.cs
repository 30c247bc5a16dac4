namespace Pennyway;

/// <summary>What is drawn between an eye and what it looks at, to the triangle. Slow: for drills, never for a frame of play.</summary>
public sealed class SightLine
{
    const float EndsBefore = 0.03f;                                       // metres before the target, so that it doesn't hide itself

    readonly List<(MeshRenderer Thing, Bounds Box)> drawn = [];

    /// <summary>Remembers what stands there now, without what hangs below these nodes. One looks through light and glass.</summary>
    public SightLine(params ReadOnlySpan<Node?> without)
    {
        List<MeshRenderer> all = [];
        World.Gather(all, inactive: false);
        foreach (var thing in all)
            if (!thing.Hidden && !Array.TrueForAll(thing.Materials, static material => material.Transparent)
                && thing.Mesh is { Alive: true, Positions.Length: > 0 } && !Under(thing.Node, without))
                drawn.Add((thing, thing.Bounds));
    }

    static bool Under(Node node, ReadOnlySpan<Node?> any)
    {
        for (var up = node; up != null; up = up.Parent) if (any.Contains(up)) return true;
        return false;
    }

    /// <summary>The name of what hides a place from an eye; null: the eye sees it.</summary>
    public string? Blocker(Vector3 eye, Vector3 target)
    {
        var along = target - eye;
        along *= 1 - EndsBefore / MathF.Max(along.Length(), EndsBefore);
        foreach (var (thing, box) in drawn)
            if (CrossesBox(eye, along, box) && Crosses(thing, eye, along)) return $"{thing.Node.Parent?.Name}/{thing.Node.Name}";
        return null;
    }

    static bool CrossesBox(Vector3 from, Vector3 along, Bounds box)
    {
        var (first, last) = (0f, 1f);
        for (var axis = 0; axis < 3; axis++)
        {
            float low = box.Center[axis] - box.Size[axis] / 2 - from[axis];
            float high = low + box.Size[axis];
            float way = along[axis];
            if (MathF.Abs(way) < 1e-6f)
            {
                if (low > 0 || high < 0) return false;
                continue;
            }
            first = MathF.Max(first, MathF.Min(low / way, high / way));
            last = MathF.Min(last, MathF.Max(low / way, high / way));
        }
        return first <= last;
    }

    static bool Crosses(MeshRenderer thing, Vector3 eye, Vector3 along)
    {
        var into = thing.Node.ToLocal;
        Vector3 from = Vector3.Transform(eye, into), way = Vector3.TransformNormal(along, into);
        var points = thing.Mesh!.Positions;
        foreach (var corners in thing.Mesh.Triangles)
            for (var i = 0; i + 2 < corners.Length; i += 3)
                if (Crosses(from, way, points[corners[i]], points[corners[i + 1]], points[corners[i + 2]])) return true;
        return false;
    }

    static bool Crosses(Vector3 from, Vector3 way, Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 ab = b - a, ac = c - a, across = Vector3.Cross(way, ac);
        var size = Vector3.Dot(ab, across);
        if (MathF.Abs(size) < 1e-12f) return false;
        var off = from - a;
        var u = Vector3.Dot(off, across) / size;
        if (u is < 0 or > 1) return false;
        var turned = Vector3.Cross(off, ab);
        var v = Vector3.Dot(way, turned) / size;
        return v >= 0 && u + v <= 1 && Vector3.Dot(ac, turned) / size is > 0 and < 1;
    }
}
