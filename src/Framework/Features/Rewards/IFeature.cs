namespace Tarn;

/// An engagement feature as the menu sees it.
public interface IFeature
{
    string Id { get; }
    bool IsEnabled { get; }
    bool IsUnlocked { get; }
    int UnlockLevel { get; }

    /// Something waits for the player: its button wears a badge.
    bool HasNotification { get; }

    event Action? Changed;
}
