/*
 * Describes the daily missions: their kinds, what a mission asks and pays, and how many are drawn
 * a day. DailyMissionsService draws from Pool and counts progress by Type, and a mission's text
 * comes from TextKey with the target filled in.
 */
namespace Tarn;

public enum MissionType { WinLevels, PlayLevels, EarnStars, WatchRewardedAds, SpinWheel, SpendCoins, EarnCoins, Custom }

/// <summary>One mission of the pool.</summary>
public sealed class MissionDefinition
{
    /// <summary>
    /// Ties saved progress to the pool: a saved mission whose Id is no longer there is left out
    /// when the day is loaded, and an empty Id is not drawn.
    /// </summary>
    public string Id { get; init; } = "win_3";
    public MissionType Type { get; init; }
    /// <summary>What the game reports for a mission of the kind Custom.</summary>
    public string CustomKey { get; init; } = "";
    public int Target { get; init; } = 3;
    public string TextKey { get; init; } = "mission.win_levels";
    public Reward Reward { get; init; } = Reward.Coins(50);

    public static MissionDefinition Of(string id, MissionType type, int target, string textKey, long coins) =>
        new() { Id = id, Type = type, Target = target, TextKey = textKey, Reward = Reward.Coins(coins) };
}

/// <summary>The missions that a day's few are drawn from.</summary>
public sealed class DailyMissionsConfig : FeatureConfig
{
    readonly int missionsPerDay = 3;

    public override string Id => "daily_missions";
    /// <summary>
    /// A configured 0 or -2 reads as 1.
    /// </summary>
    public int MissionsPerDay { get => Math.Max(1, missionsPerDay); init => missionsPerDay = value; }
    /// <summary>
    /// With null here the bonus never becomes ready.
    /// </summary>
    public Reward? CompletionBonus { get; init; } = Reward.Coins(200);

    /// <summary>
    /// Missions of the same type are not drawn together, so win_3 and win_5 do not share a day.
    /// </summary>
    public IReadOnlyList<MissionDefinition> Pool { get; init; } =
    [
        MissionDefinition.Of("win_3", MissionType.WinLevels, 3, "mission.win_levels", 50),
        MissionDefinition.Of("win_5", MissionType.WinLevels, 5, "mission.win_levels", 100),
        MissionDefinition.Of("play_5", MissionType.PlayLevels, 5, "mission.play_levels", 40),
        MissionDefinition.Of("stars_6", MissionType.EarnStars, 6, "mission.earn_stars", 60),
        MissionDefinition.Of("stars_9", MissionType.EarnStars, 9, "mission.earn_stars", 90),
        MissionDefinition.Of("ads_2", MissionType.WatchRewardedAds, 2, "mission.watch_ads", 80),
        MissionDefinition.Of("spin_1", MissionType.SpinWheel, 1, "mission.spin_wheel", 30),
        MissionDefinition.Of("spend_300", MissionType.SpendCoins, 300, "mission.spend_coins", 60),
        MissionDefinition.Of("earn_500", MissionType.EarnCoins, 500, "mission.earn_coins", 60),
    ];
}
