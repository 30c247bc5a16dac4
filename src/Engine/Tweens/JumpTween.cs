namespace Engine;

/// <summary>Moves something straight over the ground, with hops of equal height on top.</summary>
sealed class JumpTween(Node node, Vector3 to, float height, int jumps, float seconds) : Tween(node, seconds)
{
    Vector3 from;

    private protected override void Begin() => from = node.LocalPosition;

    private protected override void Apply(float share)
    {
        var hop = share * Math.Max(jumps, 1) % 1;
        var at = from + (to - from) * share;
        node.LocalPosition = at with { Y = at.Y + height * 4 * hop * (1 - hop) };
    }
}
