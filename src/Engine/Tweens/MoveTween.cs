namespace Engine;

sealed class MoveTween(Node node, Vector3 to, float seconds, Axis axes, bool inWorld) : Tween(node, seconds)
{
    Vector3 from;

    private protected override void Begin() => from = inWorld ? node.Position : node.LocalPosition;

    private protected override void Apply(float share)
    {
        var way = from + (to - from) * share;
        if (inWorld) node.Position = axes.Of(way, node.Position);
        else node.LocalPosition = axes.Of(way, node.LocalPosition);
    }
}

static class AxisChoice
{
    /// The chosen axes of one vector, the others of another.
    internal static Vector3 Of(this Axis axes, Vector3 chosen, Vector3 others) => axes == Axis.All ? chosen : new(
        (axes & Axis.X) != 0 ? chosen.X : others.X,
        (axes & Axis.Y) != 0 ? chosen.Y : others.Y,
        (axes & Axis.Z) != 0 ? chosen.Z : others.Z);
}
