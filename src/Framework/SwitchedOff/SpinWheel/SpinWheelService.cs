namespace Tarn;

/// <summary>A wheel of rewards: one free spin a day, more for adverts.</summary>
public interface ISpinWheelService : IFeature
{
    IReadOnlyList<SpinWheelConfig.Slice> Slices { get; }
    float SpinDuration { get; }
    int ExtraTurns { get; }
    bool HasFreeSpin { get; }
    TimeSpan TimeUntilFreeSpin { get; }
    int AdSpinsLeft { get; }

    /// <summary>Takes the free spin; answers the slice it will stop on, or -1.</summary>
    int SpinFree();
    Task<int> SpinWithAd();
    Reward? Collect(int slice);
}

/// <summary>What is saved about the wheel.</summary>
public sealed class SpinWheelSave
{
    /// <summary>When the last free spin was, in UTC ticks; 0: never.</summary>
    public long lastFreeSpinTicks;
    public string adSpinDate = "";
    /// <summary>How many spins were earned with adverts on `adSpinDate`.</summary>
    public int adSpinsUsed;
    /// <summary>The slice that was decided and not yet paid.</summary>
    public int pendingSlice = SpinWheelService.NoSlice;
}

public sealed class SpinWheelService(
    GameConfig config, ILevelProgress progress, ISaveService save, ITimeService time,
    IRewardService rewards, IAdsService ads, IAnalyticsService analytics)
    : Feature<SpinWheelConfig>(config.SpinWheel, progress), ISpinWheelService
{
    public const int NoSlice = -1;

    const string SaveKey = "spin_wheel";

    SpinWheelSave Data => save.Get<SpinWheelSave>(SaveKey);

    public IReadOnlyList<SpinWheelConfig.Slice> Slices => Config?.Slices ?? [];
    public float SpinDuration => Config?.SpinDuration ?? 4;
    public int ExtraTurns => Config?.ExtraTurns ?? 5;
    public bool HasFreeSpin => Slices.Count > 0 && TimeUntilFreeSpin == TimeSpan.Zero;
    public int AdSpinsLeft => Math.Max(0, (Config?.AdSpinsPerDay ?? 0) - (Data.adSpinDate == time.Today() ? Data.adSpinsUsed : 0));

    public TimeSpan TimeUntilFreeSpin
    {
        get
        {
            if (Data.lastFreeSpinTicks == 0) return TimeSpan.Zero;
            Data.lastFreeSpinTicks = Math.Min(Data.lastFreeSpinTicks, time.UtcNow.Ticks);      // turned while the clock was wrong
            var left = TimeSpan.FromTicks(Data.lastFreeSpinTicks - time.UtcNow.Ticks) + TimeSpan.FromHours(Config?.FreeSpinHours ?? 24);
            return left > TimeSpan.Zero ? left : TimeSpan.Zero;
        }
    }

    bool MaySpinWithAd => IsUnlocked && AdSpinsLeft > 0 && Slices.Count > 0;

    public int SpinFree()
    {
        if (!IsUnlocked || !HasFreeSpin) return NoSlice;
        Data.lastFreeSpinTicks = time.UtcNow.Ticks;
        return Decide("free");
    }

    public async Task<int> SpinWithAd()
    {
        if (!MaySpinWithAd || !await ads.ShowRewarded(AdPlacement.SpinWheel) || !MaySpinWithAd) return NoSlice;
        if (Data.adSpinDate != time.Today()) (Data.adSpinDate, Data.adSpinsUsed) = (time.Today(), 0);
        Data.adSpinsUsed++;
        return Decide("ad");
    }

    public Reward? Collect(int slice)
    {
        if (slice < 0 || slice >= Slices.Count || slice != Data.pendingSlice) return null;
        var reward = Slices[slice].Reward;
        Data.pendingSlice = NoSlice;
        save.MarkDirty();
        rewards.Grant(reward, "spin_wheel");
        save.SaveNow();
        NotifyChanged();
        return reward;
    }

    protected override bool ComputeNotification() => HasFreeSpin;

    // Saved before the wheel turns: a prize that nobody came to fetch is paid before the next spin.
    int Decide(string source)
    {
        Collect(Data.pendingSlice);
        var slice = Data.pendingSlice = Dice.Free.Draw(Slices, static slice => slice.Weight);
        save.MarkDirty();
        save.SaveNow();
        analytics.Track("spin_wheel", new Dictionary<string, object?> { ["source"] = source, ["slice"] = slice });
        EventBus.Raise(new WheelSpunEvent(source == "free"));
        NotifyChanged();
        return slice;
    }
}
