namespace Pennyway;

/// A carton with one kind of goods.
public sealed class BoxSave
{
    public string? product;
    public int units;
}
