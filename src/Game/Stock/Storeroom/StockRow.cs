namespace Pennyway;

/// <summary>A row of the storeroom's list, reused for whichever product comes into sight.</summary>
sealed class StockRow
{
    public required Image Icon, Fill, Pill, Box, Van;
    public required Label Name, Shelf, Stored, Coming, PillText;
    public required Button Add;
    public ProductDefinition? Product;
}
