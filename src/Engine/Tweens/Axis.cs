namespace Engine;

[Flags]
public enum Axis { X = 1, Y = 2, Z = 4, All = 7 }

static class AxisChoice
{
    /// <summary>The chosen axes of one vector, the others of another.</summary>
    internal static Vector3 Of(this Axis axes, Vector3 chosen, Vector3 others) => axes == Axis.All ? chosen : new(
        (axes & Axis.X) != 0 ? chosen.X : others.X,
        (axes & Axis.Y) != 0 ? chosen.Y : others.Y,
        (axes & Axis.Z) != 0 ? chosen.Z : others.Z);
}
