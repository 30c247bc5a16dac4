namespace Pennyway;

/// The shop's own walls, light, sign and decorations, as the day and the save want them.
partial class MarketDirector
{
    public int OpenFloors => Math.Clamp(State.Data.floors, 1, ShopFloors.Count);
    /// Unlocked, on an open storey, and not made by the coffee machine.
    public bool ProductOpen(ProductDefinition product) => Progress.IsUnlocked(product) && ShopFloors.Of(product) < OpenFloors && !CafeBar.IsDrink(product);

    // Set by the scene; it may lack any of them
    public ShopLight? Light { get; set; }
    public ShopSign? Sign { get; set; }
    public ShopStyle? Style { get; set; }
    public ShopDecor? Decor { get; set; }
}
