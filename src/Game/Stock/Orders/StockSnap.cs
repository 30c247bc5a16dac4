namespace Pennyway;

/// <summary>One product's stock at a glance.</summary>
public struct StockSnap
{
    public ProductDefinition? Product;
    /// <summary>Goods on its shelves, or on their way there.</summary>
    public int OnShelf;
    /// <summary>What those shelves hold.</summary>
    public int ShelfRoom;
    /// <summary>One of them is empty, with nothing coming.</summary>
    public bool HasGap;
    /// <summary>In the storeroom.</summary>
    public int Stored;
    public int Cartons;
    /// <summary>Cartons on order.</summary>
    public int OnOrder;
    /// <summary>Today.</summary>
    public int SoldToday;
    public StockStatus Status;

    public readonly int Have => OnShelf + Stored + OnOrder * Math.Max(1, Product?.BoxSize ?? 1);
    public readonly float Left => ShelfRoom < 1 ? 2 : Have / (float)ShelfRoom;
}
