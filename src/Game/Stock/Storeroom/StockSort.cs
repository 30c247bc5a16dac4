namespace Pennyway;

/// How the storeroom's list is sorted.
enum StockSort { Low, Aisle, Name, Most }
