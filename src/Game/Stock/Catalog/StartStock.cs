namespace Pennyway;

/// Goods in the storeroom of a new game.
public sealed record StartStock(ProductDefinition? Product, int Units);
