namespace Tarn;

/// <summary>What every engagement feature can be set to.</summary>
public abstract class FeatureConfig
{
    readonly int unlockLevel = 1;

    public abstract string Id { get; }
    public bool Enabled { get; init; } = true;
    /// <summary>Whether a tile on the menu opens its card; without one the game shows it in its own way.</summary>
    public bool OnMenu { get; init; } = true;
    public int UnlockLevel { get => Math.Max(1, unlockLevel); init => unlockLevel = value; }
}
