namespace Pennyway;

/// An arm or a leg: two bones that bend so that their end gets to a point.
static class Limb
{
    const float Straightest = 0.998f;                                     // of its length; a joint never locks

    /// `bend`: the way the elbow or knee goes. What is too far away is pointed at.
    public static void Reach(Node? upper, Node? lower, Node? end, Vector3 target, Vector3 bend, float weight = 1)
    {
        if (weight <= 0 || !upper.Alive || !lower.Alive || !end.Alive) return;
        float thigh = Vector3.Distance(upper.Position, lower.Position), shin = Vector3.Distance(lower.Position, end.Position);
        var way = target - upper.Position;
        var far = Math.Clamp(way.Length(), MathF.Abs(thigh - shin) + 0.001f, Straightest * (thigh + shin));
        var along = way.LengthSquared() < 1e-8f ? Vector3.UnitY : Vector3.Normalize(way);
        var aside = bend - along * Vector3.Dot(bend, along);
        aside = aside.LengthSquared() < 1e-8f ? Vector3.Zero : Vector3.Normalize(aside);

        var share = (thigh * thigh - shin * shin + far * far) / (2 * far);        // of the way at which the joint stands
        var joint = upper.Position + along * share + aside * MathF.Sqrt(MathF.Max(0, thigh * thigh - share * share));
        var goal = upper.Position + along * far;
        Turn(upper, lower.Position, joint, weight);
        Turn(lower, end.Position, goal, weight);
    }

    /// Turns a joint so that its child points at the target.
    public static void Turn(Node joint, Vector3 child, Vector3 target, float weight)
    {
        Vector3 now = child - joint.Position, wanted = target - joint.Position;
        if (now.LengthSquared() < 1e-6f || wanted.LengthSquared() < 1e-6f) return;
        joint.Rotation = Quaternion.Slerp(Quaternion.Identity, Maths.Between(now, wanted), weight) * joint.Rotation;
    }
}
