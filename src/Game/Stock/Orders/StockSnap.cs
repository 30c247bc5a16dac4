namespace Pennyway;

/// <summary>One product's stock at a glance.</summary>
public struct StockSnap
{
    public ProductDefinition? Product;
    public int Shelf;                                                     // units on its shelves, or on their way there
    public int Room;                                                      // what those shelves hold
    public bool Gap;                                                      // one of them is empty, with nothing coming
    public int Units;                                                     // in the storeroom
    public int Cartons;
    public int Van;                                                       // cartons on order
    public int Sold;                                                      // today
    public StockStatus Status;

    public readonly int Have => Shelf + Units + Van * Math.Max(1, Product?.BoxSize ?? 1);
    public readonly float Left => Room < 1 ? 2 : Have / (float)Room;
}
