namespace Pennyway;

/// One seat of a seating unit: x along the shop, z from the unit's back (0) towards the viewer (negative).
public readonly record struct CafeSpot(CafeSeatType Type, float X, float Z, Vector3 Facing, float Drop = 0);
