namespace Pennyway;

/// <summary>How the storeroom's list is sorted.</summary>
enum StockSort { Low, Aisle, Name, Most }
