namespace Tarn;

/// Starts the game over with nothing of the running one left in memory.
public static partial class AppReboot
{
    /// The game is starting over inside the running process.
    public static bool Running { get; private set; }

    public static void Restart()
    {
        if (!Relaunch()) InApp();
    }

    /// False: this machine offers no new process.
    public static bool Relaunch() => false;

    public static void InApp()
    {
        if (!Running) StartOver();
    }

    static partial void StartOver();
}
