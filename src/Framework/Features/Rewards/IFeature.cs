namespace Tarn;

/// <summary>An engagement feature as the menu sees it.</summary>
public interface IFeature
{
    string Id { get; }
    bool IsEnabled { get; }
    bool IsUnlocked { get; }
    int UnlockLevel { get; }

    /// <summary>Something waits for the player: its button wears a badge.</summary>
    bool HasNotification { get; }

    event Action? Changed;
}
