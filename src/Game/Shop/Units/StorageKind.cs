namespace Pennyway;

/// How a product is kept, and what a unit keeps. Saved as numbers: never reorder.
public enum StorageKind { Dry, Cold, Frozen, Fresh, Bakery, Candy, Deli, Toys, Home, Cafe, VendDrink, VendSnack, VendJapan }
