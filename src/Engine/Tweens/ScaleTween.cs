/*
 * Scales a node from its size at the first step; axes not chosen keep their present scale.
 */
namespace Engine;

sealed class ScaleTween(Node node, Vector3 to, float seconds, Axis axes) : Tween(node, seconds)
{
    Vector3 from;

    private protected override void Begin() => from = node.Scale;

    private protected override void Apply(float share) => node.Scale = axes.Of(from + (to - from) * share, node.Scale);
}
