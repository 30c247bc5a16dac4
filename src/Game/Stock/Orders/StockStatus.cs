namespace Pennyway;

/// <summary>What a product's stock asks for: nothing, everything, an order, shelving, or a buffer.</summary>
public enum StockStatus { None, Gone, Low, Shelve, ShelfOnly }
