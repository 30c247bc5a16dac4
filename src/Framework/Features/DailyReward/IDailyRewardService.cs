namespace Tarn;

/// A reward for each day that the player comes back.
public interface IDailyRewardService : IFeature
{
    int DayCount { get; }
    Reward? RewardFor(int day);
    int ClaimedCount { get; }
    int NextDay { get; }
    bool CanClaim { get; }
    TimeSpan TimeUntilNext { get; }
    bool OfferDouble { get; }
    bool OpenAutomatically { get; }
    Reward? Claim(int multiplier = 1);
    Task<Reward?> ClaimDoubled();
}
