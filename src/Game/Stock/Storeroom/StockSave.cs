namespace Pennyway;

/// <summary>A product and a number: of items, boxes or cents, as the list has it.</summary>
public sealed class StockSave
{
    public string? product;
    public int units;
}
