namespace Pennyway;

/// <summary>A product's shelves, the player's own apart from the stocker's. In units.</summary>
record struct PlanTally(int Shelf, int Room, int MineUnits, int MineRoom)
{
    /// <summary>Only the player keeps it.</summary>
    public readonly bool MineOnly(ProductDefinition product) => Room < 1 && MineRoom > 0 && !CafeBar.IsBaked(product);
    public readonly int LabelledRoom(ProductDefinition product) => MineOnly(product) ? MineRoom : Room;
}
