namespace Pennyway;

/// <summary>A box with one kind of goods.</summary>
public sealed class BoxSave
{
    public string? product;
    public int units;
}
