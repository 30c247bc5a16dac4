namespace Tarn;

/// Reminders that call the player back while the game is closed.
public interface INotificationService
{
    bool IsAvailable { get; }

    /// The player's switch; off also cancels everything scheduled.
    bool Enabled { get; set; }

    bool PermissionGranted { get; }
    bool ShouldAskPermission { get; }
    Task<bool> RequestPermission();
    void SkipPermission();
    List<LocalNotification> BuildSchedule(DateTime now);
    void SendTest(float seconds);

    /// The game adds its own reminders to the list that is being built, for the local time given.
    event Action<List<LocalNotification>, DateTime>? Scheduling;
}
