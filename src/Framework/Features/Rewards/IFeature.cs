namespace Tarn;

/// <summary>An engagement feature as the menu sees it.</summary>
public interface IFeature
{
    string Id { get; }
    bool IsEnabled { get; }
    bool IsUnlocked { get; }
    int UnlockLevel { get; }

    /// <summary>Whether something waits for the player there: its button wears a badge.</summary>
    bool HasNotification { get; }

    event Action? Changed;
}
