namespace Pennyway;

/// <summary>How full a product's shelves are, the player's own apart from the stocker's. In goods.</summary>
record struct PlanTally(int OnShelf, int ShelfRoom, int MineGoods, int MineRoom)
{
    /// <summary>Whether a product is kept on the player's own shelves only.</summary>
    public readonly bool MineOnly(ProductDefinition product) => ShelfRoom < 1 && MineRoom > 0 && !product.Baked;
    public readonly int LabelledRoom(ProductDefinition product) => MineOnly(product) ? MineRoom : ShelfRoom;
}
