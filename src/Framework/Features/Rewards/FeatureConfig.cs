namespace Tarn;

/// What every engagement feature can be set to.
public abstract class FeatureConfig
{
    readonly int unlockLevel = 1;

    public abstract string Id { get; }
    public bool Enabled { get; init; } = true;
    public int UnlockLevel { get => Math.Max(1, unlockLevel); init => unlockLevel = value; }
}
