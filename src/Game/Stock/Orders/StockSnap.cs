namespace Pennyway;

/// <summary>One product's stock at a glance.</summary>
public struct StockSnap
{
    public ProductDefinition? Product;
    public int OnShelf;                                                   // goods on its shelves, or on their way there
    public int ShelfRoom;                                                 // what those shelves hold
    public bool HasGap;                                                   // one of them is empty, with nothing coming
    public int Stored;                                                    // in the storeroom
    public int Cartons;
    public int OnOrder;                                                   // cartons on order
    public int SoldToday;                                                 // today
    public StockStatus Status;

    public readonly int Have => OnShelf + Stored + OnOrder * Math.Max(1, Product?.BoxSize ?? 1);
    public readonly float Left => ShelfRoom < 1 ? 2 : Have / (float)ShelfRoom;
}
