namespace Pennyway;

/// <summary>The place at the foot of the screen where a carried unit is put away. Tills see why they cannot be.</summary>
public enum StoreTarget { Hidden, Store, NoTills }
