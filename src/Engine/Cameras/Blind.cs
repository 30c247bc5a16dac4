namespace Engine;

/// <summary>A solid wall, as wide and high as `Size` along its node's axes.
/// What lies wholly behind it isn't drawn, from either side.</summary>
public sealed class Blind : Component
{
    const float LeastDistance = 0.05f;                   // metres between an eye and the wall's plane

    static readonly List<Blind> all = [];

    public Vector2 Size { get; set; }

    /// <summary>Lists the wall and its four edges as an eye sees them, one after the other:
    /// what lies inside all five planes of one is hidden.</summary>
    internal static void Gather(Vector3 eye, List<Plane> planes)
    {
        planes.Clear();
        foreach (var blind in all)
        {
            var node = blind.Node;
            Vector3 middle = node.Position, away = node.Forward, side = node.Right * (blind.Size.X / 2), up = node.Up * (blind.Size.Y / 2);
            float distance = Vector3.Dot(middle - eye, away);
            if (MathF.Abs(distance) < LeastDistance) continue;
            if (distance < 0) away = -away;
            planes.Add(new(away, -Vector3.Dot(away, middle)));
            foreach (var (edge, along) in (ReadOnlySpan<(Vector3, Vector3)>)[(side, up), (-side, up), (up, side), (-up, side)])
            {
                var normal = Vector3.Normalize(Vector3.Cross(middle + edge - eye, along));
                if (Vector3.Dot(normal, middle - eye) < 0) normal = -normal;
                planes.Add(new(normal, -Vector3.Dot(normal, eye)));
            }
        }
    }

    internal override void OnAdded() => all.Add(this);
    internal override void OnRemoved() => all.Remove(this);
    internal static void Reset() => all.Clear();
}
