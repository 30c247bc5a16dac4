/*
 * Combines a feature's config with the player's level to answer whether it is enabled, unlocked
 * and has news. Changed fires when the level changes or a subclass calls NotifyChanged.
 */
namespace Tarn;

/// <summary>What all engagement features share: their switch, their unlock level and their badge.</summary>
public abstract class Feature<TConfig> : IFeature, IDisposable where TConfig : FeatureConfig
{
    readonly ILevelProgress progress;

    protected Feature(TConfig? config, ILevelProgress progress)
    {
        Config = config;
        this.progress = progress;
        progress.LevelChanged += OnLevelChanged;
    }

    protected TConfig? Config { get; }

    public string Id => Config?.Id ?? GetType().Name;
    /// <summary>
    /// A missing config counts as switched off.
    /// </summary>
    public virtual bool IsEnabled => Config is { Enabled: true };
    public int UnlockLevel => Config?.UnlockLevel ?? 1;
    public bool IsUnlocked => IsEnabled && progress.CurrentLevel >= UnlockLevel;
    /// <summary>
    /// The unlock check comes first, so ComputeNotification runs only with a config present.
    /// </summary>
    public bool HasNotification => IsUnlocked && ComputeNotification();
    public event Action? Changed;

    protected abstract bool ComputeNotification();

    protected void NotifyChanged() => Changed?.Invoke();

    /// <summary>
    /// Overrides must call this, or the progress object keeps the feature subscribed.
    /// </summary>
    public virtual void Dispose() => progress.LevelChanged -= OnLevelChanged;

    void OnLevelChanged(int level) => NotifyChanged();
}
