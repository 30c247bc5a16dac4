/*
 * Keeps the player's level number, attempts, wins and skips in one saved record, and looks up
 * level data in the configured catalog. Completing, skipping and setting a level all go through
 * Advance, which writes the record, asks for a save and then tells the listeners.
 */
namespace Tarn;

/// <summary>Which level the player has come to.</summary>
public interface ILevelProgress
{
    int CurrentLevel { get; }
    int Attempts { get; }
    LevelData? CurrentData { get; }
    /// <summary>A level's data; past the last one they repeat.</summary>
    LevelData? Resolve(int levelNumber);
    void RegisterAttempt();
    void CompleteCurrent();
    void SkipCurrent();
    void SetLevel(int levelNumber);
    event Action<int>? LevelChanged;
}

/// <summary>What is saved about levels.</summary>
public sealed class LevelProgressSave
{
    public int level = 1;
    /// <summary>How often the current level was tried.</summary>
    public int attempts;
    public int wins;
    public int skips;
}

public sealed class LevelProgress(ISaveService save, GameConfig config) : ILevelProgress, IBootTask
{
    public const string SaveKey = "levels";

    readonly LevelCatalog? catalog = config.Levels;
    LevelProgressSave? record;

    /// <summary>
    /// Read on first use, so the properties also work before BootAsync has run.
    /// </summary>
    LevelProgressSave Data => record ??= save.Get<LevelProgressSave>(SaveKey);

    public event Action<int>? LevelChanged;

    /// <summary>
    /// Level numbers start at 1; a saved 0 or less counts as 1.
    /// </summary>
    public int CurrentLevel => Math.Max(1, Data.level);
    public int Attempts => Data.attempts;
    public LevelData? CurrentData => Resolve(CurrentLevel);
    public LevelData? Resolve(int levelNumber) => catalog?.Resolve(levelNumber);

    public int BootOrder => BootStage.Levels;

    public Task BootAsync(CancellationToken cancel)
    {
        record = save.Get<LevelProgressSave>(SaveKey);
        // An empty catalog is logged but does not stop the boot; Resolve then answers null.
        if (catalog is not { Count: > 0 }) TarnLog.Error("Levels", "GameConfig has no level catalog (or it is empty).");
        return Task.CompletedTask;
    }

    public void RegisterAttempt()
    {
        Data.attempts++;
        // Only marks the record as changed; unlike Advance, it does not ask for a save soon.
        save.MarkDirty(SaveKey);
    }

    public void CompleteCurrent()
    {
        Data.wins++;
        Advance(CurrentLevel + 1);
    }

    public void SkipCurrent()
    {
        Data.skips++;
        Advance(CurrentLevel + 1);
    }

    public void SetLevel(int levelNumber) => Advance(Math.Max(1, levelNumber));

    /// <summary>
    /// Attempts belong to the current level, so they start at 0 again, even when SetLevel names the
    /// same level. The event comes last, so that listeners reading CurrentLevel get the new number.
    /// </summary>
    void Advance(int levelNumber)
    {
        Data.level = levelNumber;
        Data.attempts = 0;
        save.MarkDirty(SaveKey);
        save.SaveSoon();
        LevelChanged?.Invoke(levelNumber);
    }
}
