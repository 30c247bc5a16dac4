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
    /// <summary>Whether it is played in its place only, never again when the list has run out.</summary>
    public bool IsTutorial { get; init; }
    /// <summary>What the level pays in place of the configured reward, if above 0.</summary>
    public int RewardOverride { get; init; }
    public LightingPreset? Lighting { get; init; }
}
