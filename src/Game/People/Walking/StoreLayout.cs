namespace Pennyway;

/// <summary>The fixed points of the shop front, on the ground floor.</summary>
public sealed class StoreLayout
{
    public Vector3 Outside { get; init; } = new(-10.6f, 0, 1.1f);         // the pavement's left end, where shoppers appear
    public Vector3 OutsideRight { get; init; } = new(16.3f, 0, 1.3f);
    public Vector3 Door { get; init; } = new(ShopDoor.DoorX, 0, 0.75f);
    public Vector3 Inside { get; init; } = new(ShopDoor.DoorX, 0, -0.85f);
    public float CorridorZ { get; init; } = -1.05f;                       // of the way along the wall units
}
