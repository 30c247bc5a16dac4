namespace Pennyway;

/// <summary>Goods in the storeroom of a new game.</summary>
public sealed record StartStock(ProductDefinition? Product, int Count);
