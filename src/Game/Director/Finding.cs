namespace Pennyway;

/// <summary>Something in the shop that can't be true: an item counted twice, somebody inside a shelf.</summary>
public readonly record struct Finding(string What, Vector3? Place = null)
{
    public static implicit operator Finding(string what) => new(what);

    public override string ToString() =>
        Place is { } at ? $"{What} (at {at.X:0.0}, {at.Y:0.0}, {at.Z:0.0})" : What;
}
