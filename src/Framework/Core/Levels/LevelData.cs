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
    /// <summary>Played in its place, never again when the list has run out.</summary>
    public bool IsTutorial { get; init; }
    /// <summary>Above 0: in place of the configured reward.</summary>
    public int RewardOverride { get; init; }
    public LightingPreset? Lighting { get; init; }
}
