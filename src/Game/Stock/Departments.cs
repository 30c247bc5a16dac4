namespace Pennyway;

/// The parts of the shop by their keys: a storey each, and the vending machines.
public static class Departments
{
    public const string Vending = "vend";
    static readonly string[] floors = ["f0", "f1", "f2", "f3", "f4", "f5"];

    public static string FloorRail(int floor) => floors[Math.Clamp(floor, 0, floors.Length - 1)];

    /// −1: no storey's key.
    public static int FloorOf(string? rail) => Array.IndexOf(floors, rail);

    public static bool IsVending(ProductDefinition? product) => product is { Storage: StorageKind.VendDrink or StorageKind.VendSnack or StorageKind.VendJapan };
}
