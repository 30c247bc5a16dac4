namespace Pennyway;

/// How a lane of a vending machine holds its goods.
public enum VendLaneKind { Column, CoilNarrow, CoilWide }
