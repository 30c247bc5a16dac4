namespace Pennyway;

/// <summary>Something to play with: children stand behind or beside it,
/// with their faces to the player, while their grown-ups shop nearby.</summary>
public sealed class PlayTable : Component
{
    const float CallsWithin = 3.1f;                                       // metres: a child that is further from its grown-up runs after it
    const float SunkDepth = 0.5f;                                         // metres: it makes way for a look at the shelf behind it

    static readonly List<PlayTable> all = [];

    readonly Tagalong?[] children = new Tagalong?[2];

    // metres from its middle
    public float Beside { get; init; } = 0.34f;
    public float Behind { get; init; } = 0.56f;

    protected override void OnEnabled() => all.Add(this);
    protected override void OnDisabled() => all.Remove(this);

    /// <summary>Where the child plays; null: no table stands near, or others play there.</summary>
    public static Vector3? PlaceFor(Tagalong child, Vector3 grownUp)
    {
        Vector3? place = null;
        foreach (var table in all)
        {
            var off = table.Node.Position - grownUp;
            var near = place == null && child.HandsFree && off.Length() < CallsWithin && off.Y > -SunkDepth;
            var at = Array.IndexOf(table.children, child);
            if (near && at < 0 && (at = Array.FindIndex(table.children, static other => !other.Alive)) >= 0) table.children[at] = child;
            if (at < 0) continue;
            if (near) place = table.Node.Position + new Vector3(at == 0 ? -table.Beside : table.Beside, 0, table.Behind);
            else table.children[at] = null;
        }
        return place;
    }
}
