namespace Pennyway;

/// <summary>A product and a number, whose unit the list decides: units, cartons or cents.</summary>
public sealed class StockSave
{
    public string? product;
    public int units;
}
