namespace Tarn;

/// <summary>How hard a level is; screens show it as a badge.</summary>
public enum LevelDifficulty { Normal, Hard, VeryHard }

/// <summary>One authored level.</summary>
public sealed class LevelData
{
    public string Name { get; init; } = "";

    /// <summary>Builds the level's object, with its Level component.</summary>
    public Template? Template { get; init; }

    public LevelDifficulty Difficulty { get; init; }
    public bool IsTutorial { get; init; }                         // played in its place, never again when the list has run out
    public int RewardOverride { get; init; }                      // above 0: in place of the configured reward
    public LightingPreset? Lighting { get; init; }
}
