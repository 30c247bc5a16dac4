/*
 * Counts won levels towards a chest and pays one drawn reward when it is full. The service listens
 * for LevelWonEvent from its construction until Dispose; OnWon raises the saved counter and Open
 * empties it. Both mark the save as changed and call NotifyChanged.
 */
namespace Tarn;

/// <summary>How near the next chest is.</summary>
public interface IProgressChestService : IFeature
{
    int Progress { get; }
    int Required { get; }
    bool IsReady { get; }
    Reward? Open();
}

/// <summary>What is saved about chests.</summary>
public sealed class ProgressChestSave
{
    /// <summary>Wins towards the next chest.</summary>
    public int progress;
    /// <summary>
    /// Chests opened so far; Open raises it and reports it to analytics.
    /// </summary>
    public int opened;
}

public sealed class ProgressChestService : Feature<ProgressChestConfig>, IProgressChestService, IBootTask
{
    const string SaveKey = "progress_chest";
    const long CoinsWhenAllOwned = 100;

    readonly ISaveService save;
    readonly IRewardService rewards;
    readonly ISkinService skins;
    readonly IAnalyticsService analytics;

    public ProgressChestService(
        GameConfig config, ILevelProgress progress, ISaveService save,
        IRewardService rewards, ISkinService skins, IAnalyticsService analytics)
        : base(config.ProgressChest, progress)
    {
        (this.save, this.rewards, this.skins, this.analytics) = (save, rewards, skins, analytics);
        EventBus.Subscribe<LevelWonEvent>(OnWon);
    }

    public override void Dispose()
    {
        base.Dispose();
        EventBus.Unsubscribe<LevelWonEvent>(OnWon);
    }

    /// <summary>Its place in the start-up, early enough to follow the wins from the start.</summary>
    public int BootOrder => BootStage.Features;
    /// <summary>
    /// Nothing is left to do, as the constructor has already subscribed.
    /// </summary>
    public Task BootAsync(CancellationToken cancel) => Task.CompletedTask;

    ProgressChestSave Data => save.Get<ProgressChestSave>(SaveKey);

    public int Required => Config?.LevelsPerChest ?? 1;
    /// <summary>
    /// Capped because the saved count can exceed a requirement lowered later: 5 saved wins against
    /// 3 required show as 3.
    /// </summary>
    public int Progress => Math.Min(Data.progress, Required);
    public bool IsReady => IsUnlocked && Data.progress >= Required;

    public Reward? Open()
    {
        if (!IsReady) return null;
        var reward = Draw();
        rewards.Grant(reward, "progress_chest");
        Data.progress = 0;
        Data.opened++;
        save.MarkDirty();
        // Saves at once, so a restart does not bring back a full chest that was already paid out.
        save.SaveNow();
        analytics.Track("chest_open", new Dictionary<string, object?> { ["count"] = Data.opened });
        NotifyChanged();
        return reward;
    }

    protected override bool ComputeNotification() => IsReady;

    void OnWon(LevelWonEvent won)
    {
        // Wins are not banked while a full chest waits: with five required, a sixth win adds
        // nothing, and counting restarts from zero after opening.
        if (!IsUnlocked || Data.progress >= Required) return;
        Data.progress++;
        save.MarkDirty();
        NotifyChanged();
    }

    Reward Draw()
    {
        var wanted = Config!.Rewards.Where(Wanted).ToList();
        // Pays coins when nothing is left to draw, either because the pool is empty or because it
        // holds only skins already owned.
        return wanted.Count == 0 ? Reward.Coins(CoinsWhenAllOwned) : wanted[Dice.Free.Range(0, wanted.Count)];
    }

    // Nobody needs a skin twice.
    bool Wanted(Reward reward) => reward.Kind != RewardKind.Skin || reward.Skin != null && !skins.IsOwned(reward.Skin);
}
