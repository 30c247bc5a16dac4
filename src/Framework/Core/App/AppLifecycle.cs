namespace Tarn;

/// Tells the framework when the player leaves, comes back and quits.
public sealed class AppLifecycle : Component
{
    static bool unfocused;

    static AppLifecycle() => Host.Begins += Reset;

    /// What the platform last said, also before anybody listens.
    public static bool PausedNow { get; set; }

    /// Counts every pause and every loss of focus: a changed number means that the player has been away.
    public static int AwayCount { get; set; }

    public static bool Away => PausedNow || unfocused;

    /// Closes the game; the program's host sets it.
    public static Action? Close { get; set; }

    public bool IsPaused { get; private set; }
    public event Action<bool>? Paused;
    public event Action? FocusLost;
    public event Action? Quitting;

    static void Reset()
    {
        PausedNow = unfocused = false;
        AwayCount = 0;
    }

    protected override void OnFocus(bool focused)
    {
        unfocused = !focused;
        if (focused) return;
        AwayCount++;
        FocusLost?.Invoke();
    }

    protected override void OnPause(bool paused)
    {
        PausedNow = paused;
        if (paused) AwayCount++;
        if (IsPaused == paused) return;

        IsPaused = paused;
        Paused?.Invoke(paused);
        EventBus.Raise(new AppPausedEvent(paused));
    }

    protected override void OnQuit() => Quitting?.Invoke();
}
