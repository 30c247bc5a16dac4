/*
 * Works out the calendar from two saved values, the streak and the date of the last claim,
 * compared with today. ClaimedCount, NextDay and CanClaim are computed on each read, so a new day
 * needs no event or timer. Claim is the step that grants a reward and advances the streak;
 * ClaimDoubled puts an advert before it.
 */
namespace Tarn;

/// <summary>A reward for each day that the player comes back.</summary>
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

/// <summary>What is saved about daily rewards.</summary>
public sealed class DailyRewardSave
{
    /// <summary>The last claimed day of the calendar, counted from 1.</summary>
    public int streak;
    public string lastClaim = "";
}

public sealed class DailyRewardService(
    GameConfig config, ILevelProgress progress, ISaveService save, ITimeService time,
    IRewardService rewards, IAdsService ads, IAnalyticsService analytics)
    : Feature<DailyRewardConfig>(config.DailyReward, progress), IDailyRewardService
{
    const string SaveKey = "daily_reward";

    /// <summary>
    /// Repairs a last claim that lies in the future. If it says the 12th and today is the 10th, it
    /// becomes the 10th, and the next gift comes on the 11th instead of the 13th.
    /// </summary>
    DailyRewardSave Data
    {
        get
        {
            var data = save.Get<DailyRewardSave>(SaveKey);
            if (time.DaysSince(data.lastClaim) >= 0) return data;
            data.lastClaim = time.Today();                        // the clock was ahead: nobody waits until it gets there again
            save.MarkDirty(SaveKey);
            return data;
        }
    }

    public int DayCount => Config?.Days.Count ?? 0;
    public bool OfferDouble => Config is { OfferDouble: true };
    public bool OpenAutomatically => Config is { OpenAutomatically: true };
    public bool CanClaim => DayCount > 0 && time.DaysSince(Data.lastClaim) >= 1;
    /// <summary>
    /// The remainder wraps a full calendar: after the seventh of 7 days, 7 % 7 gives day 0.
    /// </summary>
    public int NextDay => DayCount == 0 ? 0 : ClaimedCount % DayCount;
    public TimeSpan TimeUntilNext => CanClaim ? TimeSpan.Zero : time.UntilMidnight();

    /// <summary>
    /// On the day of a claim a full calendar still counts as full: streak 7 of 7 gives 7, and the
    /// next day 0. A streak of 3 gives 3 the next day, but 0 after a missed day if ResetWhenMissed
    /// is on.
    /// </summary>
    public int ClaimedCount
    {
        get
        {
            if (DayCount == 0) return 0;
            var days = time.DaysSince(Data.lastClaim);
            if (days < 1) return Math.Min(Data.streak, DayCount);
            return days > 1 && Config!.ResetWhenMissed ? 0 : Data.streak % DayCount;
        }
    }

    public Reward? RewardFor(int day) => day >= 0 && day < DayCount ? Config!.Days[day] : null;

    public Reward? Claim(int multiplier = 1)
    {
        if (!IsUnlocked || !CanClaim) return null;
        var day = NextDay;
        // Cannot be null here: CanClaim requires at least one day, and NextDay stays below
        // DayCount.
        var reward = RewardFor(day)!.Multiplied(multiplier);
        (Data.streak, Data.lastClaim) = (day + 1, time.Today());
        save.MarkDirty();
        rewards.Grant(reward, "daily_reward");
        // Comes after both the new claim date and the grant, so the save covers the two together.
        save.SaveNow();
        analytics.Track("daily_reward_claim", new Dictionary<string, object?> { ["day"] = day + 1, ["multiplier"] = multiplier });
        NotifyChanged();
        return reward;
    }

    public async Task<Reward?> ClaimDoubled()
    {
        // Checked before the advert, so nobody watches one for nothing; Claim checks again
        // afterwards, as time has passed.
        if (!IsUnlocked || !CanClaim) return null;
        return await ads.ShowRewarded(AdPlacement.DailyReward) ? Claim(2) : null;
    }

    protected override bool ComputeNotification() => CanClaim;
}
