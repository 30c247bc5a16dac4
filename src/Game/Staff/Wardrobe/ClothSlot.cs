namespace Pennyway;

/// Where a piece of clothing goes.
public enum ClothSlot { Hat, Top, Bottom, Shoes, Apron }
