namespace Tarn;

/// <summary>Asks for a rating in the store, rarely.</summary>
public interface IStoreReviewService
{
    bool ShouldAskAfterWin(int level);

    /// <summary>Asks for a rating if it is time; true when the question was shown.</summary>
    Task<bool> TryAskAfterWin(int level);

    Task Ask();
}

/// <summary>What is saved about asking for ratings.</summary>
public sealed class StoreReviewSave
{
    /// <summary>Thresholds at which the player was asked already.</summary>
    public List<int> asked = [];
    /// <summary>When the player was last asked, in UTC ticks; 0: never.</summary>
    public long lastAskTicks;
}

public sealed class StoreReviewService(GameConfig game, ISaveService save, ITimeService time) : IStoreReviewService
{
    const string SaveKey = "store_review";
    const int NotDue = -1;

    readonly StoreReviewConfig? config = game.AppStoreReview;

    /// <summary>Shows the store's own card, done when it has closed.
    /// A computer has no such store: there the question is kept for later.</summary>
    public static Func<Task>? StoreCard { get; set; }

    public bool ShouldAskAfterWin(int level) => DueThreshold(level) != NotDue;

    public async Task<bool> TryAskAfterWin(int level)
    {
        var due = DueThreshold(level);
        if (due == NotDue) return false;
        Data.asked.Add(due);
        Data.lastAskTicks = time.UtcNow.Ticks;
        save.MarkDirty();
        save.SaveNow();                                           // before the card: it must not come twice when the game dies under it
        await Ask();
        return true;
    }

    public Task Ask() => StoreCard?.Invoke() ?? Task.CompletedTask;

    StoreReviewSave Data => save.Get<StoreReviewSave>(SaveKey);

    int DueThreshold(int level)
    {
        if (config is not { Enabled: true } || StoreCard == null) return NotDue;
        var since = TimeSpan.FromTicks(time.UtcNow.Ticks - Data.lastAskTicks);
        if (Data.lastAskTicks >= 1 && since.TotalDays < config.MinDaysBetween) return NotDue;

        var due = NotDue;
        foreach (var threshold in config.AfterLevels)
        {
            if (threshold < 1 || threshold > level || Data.asked.Contains(threshold)) continue;
            if (due == NotDue || threshold < due) due = threshold;
        }
        return due;
    }
}
