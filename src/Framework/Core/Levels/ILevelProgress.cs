namespace Tarn;

/// Which level the player has come to.
public interface ILevelProgress
{
    int CurrentLevel { get; }
    int Attempts { get; }
    LevelData? CurrentData { get; }
    LevelData? Resolve(int levelNumber);
    void RegisterAttempt();
    void CompleteCurrent();
    void SkipCurrent();
    void SetLevel(int levelNumber);
    event Action<int>? LevelChanged;
}
