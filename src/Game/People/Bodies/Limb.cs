namespace Pennyway;

/// <summary>An arm or a leg: two bones that bend so that their end gets to a point.</summary>
static class Limb
{
    const float Straightest = 0.998f;                                     // of its length; a joint never locks

    /// <summary>Bends a limb so that its end gets to a target. `bend`: the way the elbow or knee goes; `weight`:
    /// how far the limb leaves its pose; `soft`: the share of its length over which it comes to be straight,
    /// so that the joint doesn't snap. What is too far away is pointed at.</summary>
    public static void Reach(Node? upper, Node? lower, Node? end, Vector3 target, Vector3 bend, float weight = 1, float soft = 0)
    {
        if (weight <= 0 || !upper.Alive || !lower.Alive || !end.Alive) return;
        var (upperPose, lowerPose) = (upper.LocalRotation, lower.LocalRotation);
        Vector3 root = upper.Position, way = target - root;
        float thigh = Vector3.Distance(root, lower.Position), shin = Vector3.Distance(lower.Position, end.Position), whole = thigh + shin;
        var (shortest, longest) = (MathF.Abs(thigh - shin) + 0.001f, Straightest * whole);
        if (longest <= shortest) return;                                  // somebody shrinks away
        var far = Math.Clamp(Eased(way.Length(), whole, soft * whole), shortest, longest);
        var along = way.LengthSquared() < 1e-8f ? Vector3.UnitY : Vector3.Normalize(way);
        var aside = bend - along * Vector3.Dot(bend, along);
        aside = aside.LengthSquared() < 1e-8f ? Vector3.Zero : Vector3.Normalize(aside);

        var share = (thigh * thigh - shin * shin + far * far) / (2 * far);        // of the way at which the joint stands
        var joint = root + along * share + aside * MathF.Sqrt(MathF.Max(0, thigh * thigh - share * share));
        Turn(upper, lower.Position, joint, 1);
        Turn(lower, end.Position, joint * 2 - root, 1);                   // straight first, then about the hinge
        var hinge = Vector3.Cross(aside, along);
        if (hinge.LengthSquared() > 0.5f)
            lower.Turn(Quaternion.CreateFromAxisAngle(hinge, Angle(joint - root, root + along * far - joint)));
        Turn(lower, end.Position, root + along * far, 1);
        if (weight >= 1) return;
        upper.LocalRotation = Quaternion.Slerp(upperPose, upper.LocalRotation, weight);
        lower.LocalRotation = Quaternion.Slerp(lowerPose, lower.LocalRotation, weight);
    }

    // The last `slack` metres of a full stretch are never quite used up.
    static float Eased(float far, float whole, float slack) =>
        slack <= 0 || far < whole - slack ? far : whole - slack * MathF.Exp((whole - slack - far) / slack);

    static float Angle(Vector3 one, Vector3 other) =>
        MathF.Acos(Math.Clamp(Vector3.Dot(one, other) / MathF.Max(one.Length() * other.Length(), 1e-6f), -1, 1));

    /// <summary>Turns a joint on top of its pose, about axes of the shop.</summary>
    public static void Turn(this Node joint, Quaternion by)
    {
        var above = joint.Parent!.Rotation;
        joint.LocalRotation = Quaternion.Normalize(Quaternion.Conjugate(above) * by * above * joint.LocalRotation);
    }

    /// <summary>Turns a joint so that its child points at the target.</summary>
    public static void Turn(Node joint, Vector3 child, Vector3 target, float weight)
    {
        Vector3 now = child - joint.Position, wanted = target - joint.Position;
        if (now.LengthSquared() < 1e-6f || wanted.LengthSquared() < 1e-6f) return;
        joint.Turn(Quaternion.Slerp(Quaternion.Identity, Maths.Between(now, wanted), weight));
    }
}
