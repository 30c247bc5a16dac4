/*
 * Sets how many wins fill a chest, never fewer than one, and the pool its single reward is drawn
 * from.
 */
namespace Tarn;

/// <summary>A chest after every few won levels.</summary>
public sealed class ProgressChestConfig : FeatureConfig
{
    readonly int levelsPerChest = 5;

    public override string Id => "progress_chest";
    public int LevelsPerChest { get => Math.Max(1, levelsPerChest); init => levelsPerChest = value; }
    public IReadOnlyList<Reward> Rewards { get; init; } = [Reward.Coins(250)];
}
