namespace Pennyway;

/// <summary>Where the player is: in the menu, on the shop floor, at a shelf, at the till … `Routine` is any play by hand (`Handwork`):
/// the oven and the storeys' activities too.</summary>
public enum ShopMode { Idle, Roam, Shelf, Till, Build, Cellar, Routine, Home, Window }
