namespace Pennyway;

/// One product's stock at a glance.
public struct StockSnap
{
    public ProductDefinition? product;
    public int shelf;                                                     // units on its shelves, or on their way there
    public int room;                                                      // what those shelves hold
    public bool gap;                                                      // one of them is empty, with nothing coming
    public int units;                                                     // in the storeroom
    public int cartons;
    public int van;                                                       // cartons on order
    public int sold;                                                      // today
    public StockStatus status;

    public readonly int Have => shelf + units + van * Math.Max(1, product?.BoxSize ?? 1);
    public readonly float Left => room < 1 ? 2 : Have / (float)room;
}
