namespace Pennyway;

/// A product and a number, whose unit the list decides: units, cartons or cents.
public sealed class StockSave
{
    public string? product;
    public int units;
}
