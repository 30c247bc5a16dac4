namespace Engine;

/// <summary>A box that rays meet, wherever its node stands at that moment.</summary>
public class BoxCollider : Component
{
    Matrix4x4 toLocal;
    int seen = -1;

    public Vector3 Center { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;

    /// <summary>Whether it is only there to be tapped and stands in nobody's way: rays may leave such boxes out.</summary>
    public bool Trigger { get; set; }

    /// <summary>The box around it in the world, along the world's axes; also while switched off.</summary>
    public Bounds Bounds
    {
        get
        {
            var place = Node.ToWorld;
            return new(Vector3.Transform(Center, place), Maths.Reach(Size, place));
        }
    }

    /// <summary>The point of the box nearest to another point, which is that point itself inside.</summary>
    public Vector3 Closest(Vector3 to)
    {
        var half = Vector3.Abs(Size) / 2;
        return Vector3.Transform(Vector3.Clamp(Vector3.Transform(to, ToLocal), Center - half, Center + half), Node.ToWorld);
    }

    /// <summary>Whether a ray meets the box within its reach. It misses one that is switched off, and any from within.</summary>
    public bool Hit(Ray ray, float reach, out RayHit hit)
    {
        hit = default;
        if (!Running) return false;
        var along = Vector3.Normalize(ray.Along);
        var from = Vector3.Transform(ray.From, ToLocal) - Center;
        var way = Vector3.TransformNormal(along, toLocal);
        if (!Meets(from, way, Vector3.Abs(Size) / 2, ref reach)) return false;
        hit = new(this, reach, ray.From + along * reach);
        return true;
    }

    /// <summary>Whether a ray from outside meets a box round the origin.
    /// The distance is how far the ray goes at most, and afterwards how far away the box is.</summary>
    public static bool Meets(Vector3 from, Vector3 way, Vector3 half, ref float distance)
    {
        float enter = 0, leave = distance;
        bool meets = Between(from.X, way.X, half.X, ref enter, ref leave)
            && Between(from.Y, way.Y, half.Y, ref enter, ref leave)
            && Between(from.Z, way.Z, half.Z, ref enter, ref leave);
        if (!meets || enter <= 0) return false;
        distance = enter;
        return true;
    }

    // Narrows the stretch of the ray that lies between two opposite sides.
    static bool Between(float from, float way, float half, ref float enter, ref float leave)
    {
        if (MathF.Abs(way) < 1e-12f) return MathF.Abs(from) <= half;
        float near = (-half - from) / way, far = (half - from) / way;
        if (near > far) (near, far) = (far, near);
        enter = MathF.Max(enter, near);
        leave = MathF.Min(leave, far);
        return enter <= leave;
    }

    Matrix4x4 ToLocal
    {
        get
        {
            if (seen == Node.Moves) return toLocal;
            toLocal = Node.ToLocal;
            seen = Node.Moves;
            return toLocal;
        }
    }
}
