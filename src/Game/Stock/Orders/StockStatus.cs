namespace Pennyway;

/// What a product's stock asks for: nothing, everything, an order, shelving, or a buffer.
public enum StockStatus { None, Gone, Low, Shelve, ShelfOnly }
