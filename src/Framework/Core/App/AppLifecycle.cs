namespace Tarn;

/// Tells the framework when the player leaves, comes back or quits.
public sealed class AppLifecycle : Component
{
    public event Action<bool>? Paused;
    public event Action? Quitting;
    public event Action? FocusLost;

    public bool IsPaused { get; private set; }

    public static bool PausedNow { get; set; }
    public static int AwayCount { get; set; }
    public static bool Away => PausedNow || !focused;

    static bool focused = true;

    public static void ResetStatics()
    {
        PausedNow = false;
        AwayCount = 0;
        focused = true;
    }

    protected override void OnFocus(bool now)
    {
        focused = now;
        if (now) return;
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
    }

    protected override void OnQuit() => Quitting?.Invoke();
}
