/*
 * Draws a few missions a day, counts their progress from game events, and pays for finished ones
 * and for the whole set. Events reach Advance, which raises the matching missions, and Store
 * copies the result into the save. The list today is the working copy of the saved entries, and
 * Refresh rebuilds it when the day changes. Refresh runs through the Missions getter, so code that
 * uses today directly has to read Missions first.
 */
namespace Tarn;

/// <summary>One of today's missions.</summary>
public sealed class DailyMission(MissionDefinition definition)
{
    public MissionDefinition Definition { get; } = definition;
    public int Progress { get; set; }
    public bool Claimed { get; set; }
    /// <summary>
    /// A configured target below 1 counts as 1; otherwise the mission would be complete from the
    /// start.
    /// </summary>
    public int Target => Math.Max(1, Definition.Target);
    public bool IsComplete => Progress >= Target;
    public Reward Reward => Definition.Reward;
    public string Text => Loc.Format(Definition.TextKey, NumberFormat.Currency(Target));
}

/// <summary>A few small aims a day, and a bonus for all of them.</summary>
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

/// <summary>What is saved about missions.</summary>
public sealed class DailyMissionsSave
{
    public string date = "";
    /// <summary>
    /// Entries hold id and state; target, text and reward come from the config on loading, so a
    /// changed config also applies to missions already drawn.
    /// </summary>
    public List<MissionSaveEntry> missions = [];
    public bool bonusClaimed;
}

public sealed class MissionSaveEntry
{
    public string id = "";
    public int progress;
    public bool claimed;
}

public sealed class DailyMissionsService : Feature<DailyMissionsConfig>, IDailyMissionsService, IBootTask
{
    const string SaveKey = "daily_missions";
    const string MissionSource = "mission";                       // begins every tag of money that missions pay

    readonly ISaveService save;
    readonly ITimeService time;
    readonly IRewardService rewards;
    readonly IEconomyService economy;
    readonly ISpinWheelService spin;
    readonly List<DailyMission> today = [];
    /// <summary>
    /// The day that today was built for; it spares a rebuild at each read.
    /// </summary>
    string loadedDay = "";

    public DailyMissionsService(
        GameConfig config, ILevelProgress progress, ISaveService save, ITimeService time,
        IRewardService rewards, IEconomyService economy, ISpinWheelService spin)
        : base(config.DailyMissions, progress)
    {
        (this.save, this.time, this.rewards, this.economy, this.spin) = (save, time, rewards, economy, spin);
        // Each of these needs its counterpart in Dispose, or the bus would go on calling a
        // disposed service.
        EventBus.Subscribe<LevelWonEvent>(OnWon);
        EventBus.Subscribe<LevelStartedEvent>(OnStarted);
        EventBus.Subscribe<RewardedAdWatchedEvent>(OnAdvert);
        EventBus.Subscribe<WheelSpunEvent>(OnSpun);
        EventBus.Subscribe<CurrencyChangedEvent>(OnCurrency);
    }

    public override void Dispose()
    {
        base.Dispose();
        EventBus.Unsubscribe<LevelWonEvent>(OnWon);
        EventBus.Unsubscribe<LevelStartedEvent>(OnStarted);
        EventBus.Unsubscribe<RewardedAdWatchedEvent>(OnAdvert);
        EventBus.Unsubscribe<WheelSpunEvent>(OnSpun);
        EventBus.Unsubscribe<CurrencyChangedEvent>(OnCurrency);
    }

    /// <summary>Its place in the start-up, early enough to follow events from the start.</summary>
    public int BootOrder => BootStage.Features;
    public Task BootAsync(CancellationToken cancel) => Task.CompletedTask;

    DailyMissionsSave Data => save.Get<DailyMissionsSave>(SaveKey);

    public IReadOnlyList<DailyMission> Missions
    {
        get
        {
            Refresh();
            return today;
        }
    }

    public Reward? CompletionBonus => Config?.CompletionBonus;
    /// <summary>
    /// Missions has to come first, since it brings today up to date for the next check. The count
    /// matters because TrueForAll is true for an empty list. The missions must be claimed, not just
    /// complete.
    /// </summary>
    public bool BonusReady =>
        Missions.Count > 0 && today.TrueForAll(mission => mission.Claimed) && !Data.bonusClaimed && CompletionBonus != null;
    public bool BonusClaimed => Missions.Count > 0 && Data.bonusClaimed;
    public TimeSpan TimeUntilReset => time.UntilMidnight();

    public Reward? Claim(int index)
    {
        // Missions.Count refreshes the list, so after midnight the index is checked against the
        // new day's missions and used on them.
        if (!IsUnlocked || index < 0 || index >= Missions.Count) return null;
        if (today[index] is not { IsComplete: true, Claimed: false } mission) return null;
        // Marked before the grant, whose currency event may come back into this service.
        mission.Claimed = true;
        rewards.Grant(mission.Reward, MissionSource);
        Store();
        // A claim is written out at once, while mere progress is just marked dirty.
        save.SaveNow();
        NotifyChanged();
        return mission.Reward;
    }

    public Reward? ClaimBonus()
    {
        if (!IsUnlocked || !BonusReady) return null;
        Data.bonusClaimed = true;
        // The tag becomes mission_bonus, which still begins with mission, so OnCurrency does not
        // count the bonus as earned coins.
        rewards.Grant(CompletionBonus, MissionSource + "_bonus");
        save.MarkDirty();
        save.SaveNow();
        NotifyChanged();
        return CompletionBonus;
    }

    public void Report(string? customKey, int amount = 1)
    {
        if (!string.IsNullOrEmpty(customKey)) Advance(MissionType.Custom, amount, customKey);
    }

    public void DebugCompleteAll()
    {
        // Claimed is left alone, so that the rewards can still be taken.
        foreach (var mission in Missions) mission.Progress = mission.Target;
        Store();
        NotifyChanged();
    }

    /// <summary>
    /// BonusReady stands first because it refreshes today for the second test.
    /// </summary>
    protected override bool ComputeNotification() => BonusReady || today.Exists(mission => mission is { IsComplete: true, Claimed: false });

    void OnWon(LevelWonEvent won)
    {
        Advance(MissionType.WinLevels, 1);
        Advance(MissionType.EarnStars, won.Stars);
    }

    void OnStarted(LevelStartedEvent started) => Advance(MissionType.PlayLevels, 1);
    void OnAdvert(RewardedAdWatchedEvent watched) => Advance(MissionType.WatchRewardedAds, 1);
    void OnSpun(WheelSpunEvent spun) => Advance(MissionType.SpinWheel, 1);

    void OnCurrency(CurrencyChangedEvent change)
    {
        if (change.Currency != economy.Soft) return;
        // A loss becomes a positive amount held within int: -300 counts as 300 spent, and
        // -5000000000 as 2147483647. A gain counts as earned unless its source begins with mission
        // or is cheat, so that mission rewards do not feed other missions; a gain without a source
        // counts. Advance drops a change of 0.
        if (change.Delta < 0) Advance(MissionType.SpendCoins, (int)-Math.Max(change.Delta, -int.MaxValue));
        else if (change.Source is not { } source || !source.StartsWith(MissionSource, StringComparison.Ordinal) && source != "cheat")
            Advance(MissionType.EarnCoins, (int)Math.Min(int.MaxValue, change.Delta));
    }

    void Advance(MissionType type, int amount, string customKey = "")
    {
        if (amount <= 0 || !IsUnlocked) return;
        var changed = false;
        foreach (var mission in Missions)
        {
            if (mission.Definition.Type != type || mission.IsComplete) continue;
            if (type == MissionType.Custom && mission.Definition.CustomKey != customKey) continue;
            // The sum is made in long, so a huge amount cannot overflow, and it stops at the
            // target: 2 plus 5 with a target of 3 gives 3.
            mission.Progress = (int)Math.Min(mission.Target, (long)mission.Progress + amount);
            changed = true;
        }
        if (!changed) return;
        Store();
        NotifyChanged();
    }

    void Store()
    {
        // Entries are found by id, not by position, since today leaves out those that the pool no
        // longer has.
        foreach (var mission in today)
            if (Data.missions.Find(entry => entry.id == mission.Definition.Id) is { } entry)
                (entry.progress, entry.claimed) = (mission.Progress, mission.Claimed);
        save.MarkDirty();
    }

    // The first look after midnight draws the new day.
    void Refresh()
    {
        var day = time.Today();
        if (Config == null || day == loadedDay) return;
        // A saved date equal to today means the missions were drawn earlier in the day, so they
        // are kept. Any other date brings a new draw and lifts the bonus claim.
        if (Data.date != day)
        {
            (Data.date, Data.bonusClaimed) = (day, false);
            Data.missions = [.. Draw().Select(definition => new MissionSaveEntry { id = definition.Id })];
            save.MarkDirty();
        }
        today.Clear();
        foreach (var entry in Data.missions)
            if (Config.Pool.FirstOrDefault(definition => definition.Id == entry.id) is { } definition)
                today.Add(new DailyMission(definition) { Progress = entry.progress, Claimed = entry.claimed });
        loadedDay = day;
    }

    // No two of a kind.
    List<MissionDefinition> Draw()
    {
        var candidates = Config!.Pool.Where(Possible).ToList();
        var chosen = new List<MissionDefinition>();
        // Each pass removes a candidate, so the loop ends even when the pool is too small, and the
        // day then has fewer missions. Once win_3 is chosen, win_5 is thrown away when drawn and
        // does not count.
        while (chosen.Count < Config.MissionsPerDay && candidates.Count > 0)
        {
            var at = Dice.Free.Range(0, candidates.Count);
            var mission = candidates[at];
            candidates.RemoveAt(at);
            if (!chosen.Exists(other => Alike(other, mission))) chosen.Add(mission);
        }
        return chosen;
    }

    /// <summary>
    /// A mission without an id could not be told apart in the save. Wheel missions need the wheel
    /// unlocked at the time of the draw; unlocking it later that day adds none.
    /// </summary>
    bool Possible(MissionDefinition mission) =>
        mission.Id.Length > 0 && (mission.Type != MissionType.SpinWheel || spin.IsUnlocked);

    /// <summary>
    /// Custom missions are compared by key as well, so two of them may share a day if their keys
    /// differ.
    /// </summary>
    static bool Alike(MissionDefinition one, MissionDefinition other) =>
        one.Type == other.Type && (one.Type != MissionType.Custom || one.CustomKey == other.CustomKey);
}
