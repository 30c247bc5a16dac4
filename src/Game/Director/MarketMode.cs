namespace Pennyway;

/// Where the player is: in the menu, on the shop floor, at a shelf, at the till …
public enum MarketMode { Idle, Roam, Shelf, Till, Build, Cellar, Routine, Home, Window }
