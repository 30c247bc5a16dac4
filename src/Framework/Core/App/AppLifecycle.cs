namespace Tarn;

/// <summary>Tells the framework when the player leaves, comes back and quits.</summary>
public sealed class AppLifecycle : Component
{
    static bool unfocused;

    static AppLifecycle() => Host.Begins += Reset;

    /// <summary>Whether the game is paused, as the platform last said it, also before anybody listens.</summary>
    public static bool PausedNow { get; set; }

    /// <summary>A number that grows with every pause and every loss of focus: a changed one means that the player has been away.</summary>
    public static int AwayCount { get; set; }

    public static bool Away => PausedNow || unfocused;

    /// <summary>Closes the game; the program's host sets it.</summary>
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
