namespace Engine;

/// The short way to a rotation.
sealed class TurnToTween(Node node, Quaternion to, float seconds) : Tween(node, seconds)
{
    Quaternion from;

    private protected override void Begin() => from = node.LocalRotation;

    private protected override void Apply(float share) => node.LocalRotation = Between(from, to, share);

    /// Past the end too, where an ease overshoots.
    internal static Quaternion Between(Quaternion from, Quaternion to, float share)
    {
        if (share == 1) return to;
        var goal = Quaternion.Dot(from, to) < 0 ? -to : to;
        var angle = 2 * MathF.Acos(Math.Clamp(Quaternion.Dot(from, goal), -1, 1));
        if (angle < 1e-4f) return Quaternion.Normalize(Quaternion.Lerp(from, goal, share));
        var (left, gone) = (MathF.Sin((1 - share) * angle / 2), MathF.Sin(share * angle / 2));
        var whole = MathF.Sin(angle / 2);
        return Quaternion.Normalize(from * (left / whole) + goal * (gone / whole));
    }
}

/// Turns by degrees, all the way round if asked.
sealed class TurnByTween(Node node, Vector3 degrees, float seconds) : Tween(node, seconds)
{
    Quaternion from;

    private protected override void Begin() => from = node.LocalRotation;

    private protected override void Apply(float share)
    {
        var turn = degrees * share;
        node.LocalRotation = Quaternion.Normalize(from * Maths.Euler(turn.X, turn.Y, turn.Z));
    }
}
