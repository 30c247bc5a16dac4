namespace Pennyway;

/// <summary>The fixed points of the shop front, on the ground floor.</summary>
public sealed class ShopFront
{
    /// <summary>The pavement's left end, where shoppers appear.</summary>
    public Vector3 Outside { get; init; } = new(-10.6f, 0, 1.1f);
    public Vector3 OutsideRight { get; init; } = new(16.3f, 0, 1.3f);
    public Vector3 Door { get; init; } = new(ShopDoor.DoorX, 0, 0.75f);
    public Vector3 Inside { get; init; } = new(ShopDoor.DoorX, 0, -0.85f);
    /// <summary>The z of the way along the wall units.</summary>
    public float CorridorZ { get; init; } = -1.05f;
}
