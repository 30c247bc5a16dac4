/*
 * Holds the calendar's rewards in day order and the switches that DailyRewardService reads.
 */
namespace Tarn;

/// <summary>The calendar of daily rewards.</summary>
public sealed class DailyRewardConfig : FeatureConfig
{
    public override string Id => "daily_reward";
    public IReadOnlyList<Reward> Days { get; init; } =
        [Reward.Coins(50), Reward.Coins(75), Reward.Coins(100), Reward.Coins(150), Reward.Coins(200), Reward.Coins(300), Reward.Coins(500)];
    /// <summary>
    /// When on, skipping a whole day sends the player back to the first reward.
    /// </summary>
    public bool ResetWhenMissed { get; init; } = true;
    public bool OpenAutomatically { get; init; } = true;
    public bool OfferDouble { get; init; } = true;
}
