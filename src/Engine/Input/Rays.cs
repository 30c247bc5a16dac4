namespace Engine;

public readonly record struct Ray(Vector3 From, Vector3 Along);

/// <summary>The box that a ray met, how far away and where.</summary>
public readonly record struct RayHit(BoxCollider Box, float Distance, Vector3 Point);

/// <summary>Layers that rays and touches tell apart.</summary>
public static class HitLayers
{
    public const int NoRays = 2;
    public const int UI = 5;
}

/// <summary>Rays through all boxes of the world but those on the layer `HitLayers.NoRays`.</summary>
public static class Rays
{
    public static bool First(Ray ray, float reach, out RayHit hit, bool triggers = true)
    {
        hit = default;
        var found = false;
        foreach (var kind in KindsOf<BoxCollider>.Get())
        {
            var everyone = kind.Everyone;
            for (var i = 0; i < everyone.Count; i++)
            {
                if (!Meets(everyone.Items[i], ray, reach, triggers, out var next)) continue;
                (hit, reach, found) = (next, next.Distance, true);
            }
        }
        return found;
    }

    /// <summary>Gathers every box that a ray meets, the nearest first, in place of what the list held.</summary>
    public static void All(Ray ray, float reach, List<RayHit> into, bool triggers = true)
    {
        into.Clear();
        foreach (var kind in KindsOf<BoxCollider>.Get())
        {
            var everyone = kind.Everyone;
            for (var i = 0; i < everyone.Count; i++)
                if (Meets(everyone.Items[i], ray, reach, triggers, out var hit)) Insert(into, hit);
        }
    }

    static bool Meets(Component? component, Ray ray, float reach, bool triggers, out RayHit hit)
    {
        hit = default;
        if (component is not BoxCollider { Awake: true } box || box.Trigger && !triggers) return false;
        return box.Node.Layer != HitLayers.NoRays && box.Hit(ray, reach, out hit);
    }

    // Equally near ones stay in the order of the world.
    static void Insert(List<RayHit> into, RayHit hit)
    {
        var to = into.Count;
        while (to > 0 && into[to - 1].Distance > hit.Distance) to--;
        into.Insert(to, hit);
    }
}
