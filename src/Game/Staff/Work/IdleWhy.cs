namespace Pennyway;

/// Why a stocker has nothing to do. `Cover`: who will order what is missing.
public readonly record struct Idleness(IdleWhy Why, ProductDefinition? Product = null, int Floor = -1, Cover Cover = Cover.Nobody);

public enum IdleWhy { None, Full, NoCartons, FloorEmpty, OnlyFloor, NoShelf, InHands, Mine, PlayerUnit, Colleagues, SetAside, OutOfReach, Barista }

/// Who sees to goods that are running out.
public enum Cover { Nobody, Clerk, Evening, Enough }
