namespace Pennyway;

/// <summary>One product's stock at a glance.</summary>
public struct StockSnap
{
    public ProductDefinition? Product;
    /// <summary>How many goods are on the product's shelves, or on their way there.</summary>
    public int OnShelf;
    /// <summary>How many goods the product's shelves hold when they are full.</summary>
    public int ShelfRoom;
    /// <summary>Whether one of the product's shelves is empty, with nothing coming.</summary>
    public bool HasGap;
    /// <summary>How many goods are in the storeroom.</summary>
    public int Stored;
    public int Boxes;
    /// <summary>How many boxes are on order.</summary>
    public int OnOrder;
    /// <summary>How many goods were sold today.</summary>
    public int SoldToday;
    public StockStatus Status;

    public readonly int Have => OnShelf + Stored + OnOrder * Math.Max(1, Product?.BoxSize ?? 1);
    public readonly float ShelvesCovered => ShelfRoom < 1 ? 2 : Have / (float)ShelfRoom;
}
