/*
 * Moves a node from where it stands at the first step, in world or local space.
 */
namespace Engine;

sealed class MoveTween(Node node, Vector3 to, float seconds, Axis axes, bool inWorld) : Tween(node, seconds)
{
    Vector3 from;

    private protected override void Begin() => from = inWorld ? node.Position : node.LocalPosition;

    private protected override void Apply(float share)
    {
        // Axes left out keep the node's present value, so another tween can drive them.
        var way = from + (to - from) * share;
        if (inWorld) node.Position = axes.Of(way, node.Position);
        else node.LocalPosition = axes.Of(way, node.LocalPosition);
    }
}
