namespace Tarn;

/// One of today's missions.
public sealed class DailyMission(MissionDefinition definition)
{
    public MissionDefinition Definition { get; } = definition;
    public int Progress { get; set; }
    public bool Claimed { get; set; }
    public int Target => Math.Max(1, Definition.Target);
    public bool IsComplete => Progress >= Target;
    public Reward Reward => Definition.Reward;
    public string Text => Loc.Format(Definition.TextKey, NumberFormat.Currency(Target));
}

/// A few small aims a day, and a bonus for all of them.
public interface IDailyMissionsService : IFeature
{
    IReadOnlyList<DailyMission> Missions { get; }
    Reward? CompletionBonus { get; }
    bool BonusReady { get; }
    bool BonusClaimed { get; }
    TimeSpan TimeUntilReset { get; }
    Reward? Claim(int index);
    Reward? ClaimBonus();
    void Report(string? customKey, int amount = 1);
    void DebugCompleteAll();
}
