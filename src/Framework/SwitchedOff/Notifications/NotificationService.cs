/*
 * Plans local reminders when the player leaves and withdraws them on return. After BootAsync has
 * connected the lifecycle events, a pause or a quit runs Reschedule, which asks BuildSchedule for
 * the list and hands each entry to the platform with its delay. BuildSchedule gathers wishes from
 * the daily reward, the free spin, the comeback days and the game, then moves them out of the
 * quiet hours and drops those too close together. The permission question is tracked apart from
 * this, in the saved flag.
 */
namespace Tarn;

/// <summary>One reminder, due at a local time.</summary>
public readonly record struct LocalNotification(string Title, string Text, DateTime FireTime);

/// <summary>Reminders that call the player back while the game is closed.</summary>
public interface INotificationService
{
    bool IsAvailable { get; }

    /// <summary>Whether the player wants reminders; off also cancels everything scheduled.</summary>
    bool Enabled { get; set; }

    bool PermissionGranted { get; }
    bool ShouldAskPermission { get; }
    Task<bool> RequestPermission();
    void SkipPermission();
    List<LocalNotification> BuildSchedule(DateTime now);
    void SendTest(float seconds);

    /// <summary>Raised while the list of reminders is built, for the game to add its own; the local time given is now.</summary>
    event Action<List<LocalNotification>, DateTime>? Scheduling;
}

/// <summary>What is saved about reminders.</summary>
public sealed class NotificationSave
{
    /// <summary>Whether the permission question was asked or skipped.</summary>
    public bool asked;
}

/// <summary>Plans reminders when the player leaves,
/// outside the quiet hours and apart from each other, and takes them back on return.</summary>
public sealed class NotificationService : INotificationService, IBootTask, IDisposable
{
    const string SaveKey = "notifications";
    const double SoonestSeconds = 5;
    const float ClaimableRewardHours = 3;
    const double SpinWorthMinutes = 20;                           // a spin due sooner needs no reminder

    readonly NotificationConfig? config;
    readonly IUserSettings settings;
    readonly ISaveService save;
    readonly ITimeService time;
    readonly ILevelProgress progress;
    readonly IDailyRewardService? daily;
    readonly ISpinWheelService? spin;
    readonly AppLifecycle lifecycle;
    /// <summary>
    /// Above zero while a test waits for the next time the player leaves; zero means none.
    /// </summary>
    float pendingTestSeconds;

    public NotificationService(GameConfig game, IUserSettings settings, ISaveService save, ITimeService time, ILevelProgress progress,
        IDailyRewardService? daily, ISpinWheelService? spin, AppLifecycle lifecycle)
    {
        config = game.Notifications;
        (this.settings, this.save, this.time, this.progress) = (settings, save, time, progress);
        (this.daily, this.spin, this.lifecycle) = (daily, spin, lifecycle);
    }

    internal NotificationPlatform Platform { get; } = new();

    public event Action<List<LocalNotification>, DateTime>? Scheduling;

    public bool IsAvailable => config is { Enabled: true };

    public bool Enabled
    {
        get => settings.Notifications;
        set
        {
            settings.Notifications = value;
            // Turning reminders off clears the list at once; turning them on schedules nothing
            // until the next pause or quit.
            if (!value) Platform.CancelAll();
        }
    }

    public bool PermissionGranted => Platform.PermissionGranted;

    /// <summary>
    /// IsAvailable has to come first, because it proves that config is not null. The question comes
    /// up only from the configured level on, and no more once it was asked or skipped.
    /// </summary>
    public bool ShouldAskPermission =>
        IsAvailable && Enabled && !Data.asked && progress.CurrentLevel >= config!.AskAtLevel && !PermissionGranted;

    public int BootOrder => BootStage.Notifications;

    public Task BootAsync(CancellationToken cancel)
    {
        if (!IsAvailable) return Task.CompletedTask;
        Platform.Initialize(Loc.Get("notif.channel"));
        Platform.CancelAll();
        lifecycle.Paused += OnPaused;
        lifecycle.Quitting += Reschedule;
        return Task.CompletedTask;
    }

    public void Dispose()
    {
        // Removing a handler that was never added does nothing in C#, so this also works when
        // BootAsync returned early.
        lifecycle.Paused -= OnPaused;
        lifecycle.Quitting -= Reschedule;
    }

    public Task<bool> RequestPermission()
    {
        if (PermissionGranted) return Task.FromResult(true);
        // Marks the question as asked before the prompt opens, so ShouldAskPermission stays false
        // whatever the answer.
        SkipPermission();
        return Platform.RequestPermission();
    }

    public void SkipPermission()
    {
        Data.asked = true;
        save.MarkDirty();
    }

    /// <summary>
    /// Only stores the wish; Reschedule places it, and the delay counts from that moment, not from
    /// this call.
    /// </summary>
    public void SendTest(float seconds) => pendingTestSeconds = Math.Max((float)SoonestSeconds, seconds);

    public List<LocalNotification> BuildSchedule(DateTime now)
    {
        if (!IsAvailable) return [];

        var wanted = new List<LocalNotification>();
        // A reward that already waits is recalled after three hours, one already taken after a
        // day. Leaving at 20:30 with a reward waiting asks for 23:30, which the default quiet
        // hours turn into 09:30 the next day.
        if (config!.DailyReward && daily is { IsUnlocked: true })
            wanted.Add(Reminder("daily", daily.CanClaim ? now.AddHours(ClaimableRewardHours) : now.AddDays(1)));
        if (config.FreeSpin && spin is { IsUnlocked: true, HasFreeSpin: false } && spin.TimeUntilFreeSpin.TotalMinutes > SpinWorthMinutes)
            wanted.Add(Reminder("spin", now + spin.TimeUntilFreeSpin));
        foreach (var days in config.ComebackDays)
            if (days >= 1) wanted.Add(Reminder("comeback", now.AddDays(days)));
        // Comes last because earlier wishes win a conflict: reminders the game appends give way to
        // the built-in ones.
        AskGame(wanted, now);

        var schedule = new List<LocalNotification>();
        foreach (var wish in wanted)
        {
            var at = OutsideQuietHours(wish.FireTime);
            // Compares the moved time, since two wishes may only collide after leaving the quiet
            // hours. With two hours required, a wish for 10:30 is dropped when 09:15 is already
            // taken.
            if (at <= now || schedule.Exists(other => (other.FireTime - at).Duration().TotalHours < config.MinApart)) continue;
            schedule.Add(wish with { FireTime = at });
        }
        // The loop above runs in order of priority, so the result has to be sorted by time here.
        return [.. schedule.OrderBy(reminder => reminder.FireTime)];
    }

    NotificationSave Data => save.Get<NotificationSave>(SaveKey);

    static LocalNotification Reminder(string kind, DateTime at) => new(Loc.Get($"notif.{kind}_title"), Loc.Get($"notif.{kind}_text"), at);

    void AskGame(List<LocalNotification> wanted, DateTime now)
    {
        try
        {
            Scheduling?.Invoke(wanted, now);
        }
        catch (Exception fault)
        {
            Device.Log("The game's reminders failed", fault);
        }
    }

    DateTime OutsideQuietHours(DateTime at)
    {
        var (from, until, hour) = (config!.QuietFrom, config.QuietUntil, at.Hour);
        // A range such as 22 to 9 passes midnight, so either side of it counts; one such as 1 to 6
        // needs both conditions. Equal hours leave no quiet time.
        var quiet = from <= until ? hour >= from && hour < until : hour >= from || hour < until;
        if (!quiet) return at;
        // Keeps the minutes and takes the hour at which quiet ends: 03:40 becomes 09:40 the same
        // day, while 23:15 gives a 09:15 that has already passed and so moves on a day.
        var moved = at.Date.AddHours(until).AddMinutes(at.Minute);
        return moved > at ? moved : moved.AddDays(1);
    }

    void OnPaused(bool paused)
    {
        if (paused) Reschedule();
        else Platform.CancelAll();
    }

    void Reschedule()
    {
        // Clears first, so a pause followed by a quit does not schedule everything twice.
        Platform.CancelAll();
        if (!IsAvailable || !Enabled) return;

        var now = time.LocalNow;
        foreach (var reminder in BuildSchedule(now))
            if ((reminder.FireTime - now).TotalSeconds >= SoonestSeconds) Platform.Schedule(reminder, reminder.FireTime - now);

        if (pendingTestSeconds <= 0) return;
        var delay = TimeSpan.FromSeconds(pendingTestSeconds);
        // Goes straight to the platform, past the quiet hours and the spacing, so a test comes
        // when it was asked for.
        Platform.Schedule(new LocalNotification(Loc.Get("notif.daily_title"), "Test notification", now + delay), delay);
        pendingTestSeconds = 0;
    }
}
