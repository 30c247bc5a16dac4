/*
 * Describes one machine model as immutable data; its tray count, capacity and column layout are
 * worked out once from the lanes, so a `with` copy that swaps Lanes keeps the old figures.
 */
namespace Pennyway;

/// <summary>One model of vending machine. Prices in cents, sizes in metres.</summary>
public sealed record VendMachineSpec(
    string Id, string NameKey, string HeaderKey, StorageKind Kind, int Cells, int Price, int Level,
    float Height, float Depth, Color Paint, string Pack, bool Mini, VendLane[] Lanes)
{
    /// <summary>
    /// Trays are numbered from 0, hence the 1 +.
    /// </summary>
    public int Trays { get; } = Lanes.Length == 0 ? 0 : 1 + Lanes.Max(lane => lane.Tray);
    public int Capacity { get; } = Lanes.Sum(lane => lane.Capacity);
    public bool HasColumns { get; } = Lanes.Length > 0 && Array.TrueForAll(Lanes, lane => lane.Column);

    public VendLane? Lane(int tray, int index) => Array.Find(Lanes, lane => lane.Tray == tray && lane.Index == index);
}
