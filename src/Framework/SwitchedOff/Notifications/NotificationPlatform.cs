namespace Tarn;

/// <summary>Where reminders go. This one keeps its list and shows nothing while the game is closed:
/// a computer's player comes back without.</summary>
public sealed class NotificationPlatform
{
    const string PermissionKey = "Tarn.Notifications.SimulatedPermission";

    readonly List<(LocalNotification Notification, TimeSpan Delay)> scheduled = [];

    public string ChannelName { get; private set; } = "";
    public IReadOnlyList<(LocalNotification Notification, TimeSpan Delay)> Scheduled => scheduled;

    /// <summary>Whether reminders may be shown. A computer asks nobody; development builds play the phone's question.</summary>
    public bool PermissionGranted =>
#if DEBUG || TARN_LOGS
        Prefs.Get(PermissionKey, 0) == 1;
#else
        true;
#endif

    public void Initialize(string channelName) => ChannelName = channelName;

    public async Task<bool> RequestPermission()
    {
        if (Prefs.Has(PermissionKey)) return PermissionGranted;
        var allowed = await SimulatedOverlay.Show(
            "ALLOW NOTIFICATIONS?\n<size=45%>Simulated system prompt.\nAndroid 13+ and iOS ask the player once.</size>", "ALLOW", "DON'T ALLOW");
        Prefs.Set(PermissionKey, allowed ? 1 : 0);
        Prefs.Save();
        return allowed;
    }

    public void Schedule(LocalNotification notification, TimeSpan delay) => scheduled.Add((notification, delay));

    public void CancelAll() => scheduled.Clear();
}
