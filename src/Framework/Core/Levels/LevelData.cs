namespace Tarn;

/// Shown by the screens as a badge.
public enum LevelDifficulty { Normal, Hard, VeryHard }

/// One authored level.
public sealed class LevelData
{
    public string Name { get; init; } = "";

    /// Builds the level's object, with its Level component.
    public Template? Template { get; init; }

    public LevelDifficulty Difficulty { get; init; }
    public bool IsTutorial { get; init; }                         // played in its place, never again when the list has run out
    public int RewardOverride { get; init; }                      // above 0: in place of the configured reward
    public LightingPreset? Lighting { get; init; }
}
