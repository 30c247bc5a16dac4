namespace Pennyway;

/// The place at the foot of the screen where a carried unit is put away. Tills see why they cannot be.
public enum StoreTarget { Hidden, Store, NoTills }
