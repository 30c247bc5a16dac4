namespace Engine;

/// <summary>Turns a node to a rotation, the short way.</summary>
sealed class TurnToTween(Node node, Quaternion to, float seconds) : Tween(node, seconds)
{
    Quaternion from;

    private protected override void Begin() => from = node.LocalRotation;

    private protected override void Apply(float share) => node.LocalRotation = Between(from, to, share);

    /// <summary>The rotation at a share of the way; past the end too, where an ease overshoots.</summary>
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

/// <summary>Turns by degrees, all the way round if asked.</summary>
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
