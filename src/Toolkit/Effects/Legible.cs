namespace Pennyway;

/// <summary>Something to read that hangs in the room. Words that float up keep clear of it.</summary>
public class Legible : Component
{
    static readonly List<Legible> hanging = [];

    public static IReadOnlyList<Legible> Hanging => hanging;

    /// <summary>How far it reaches from its middle to its edges, in metres.</summary>
    public Vector2 Half { get; init; } = new(0.2f);

    public virtual Vector3 Place => Node.Position;

    protected override void OnEnabled() => hanging.Add(this);
    protected override void OnDisabled() => hanging.Remove(this);
}
