namespace Pennyway;

/// A row of the storeroom's list, reused for whichever product comes into sight.
sealed class StockRow
{
    public required Image Icon, Fill, Pill;
    public required RectNode Bar;
    public required Label Name, Shelf, Depot, Coming, PillText;
    public required Button Add;
    public ProductDefinition? Product;
}
