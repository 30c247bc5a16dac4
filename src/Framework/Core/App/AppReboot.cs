namespace Tarn;

/// Starts the app over with nothing of the running game left in memory.
public static class AppReboot
{
    static AppReboot() => Host.Begins += Finished;

    public static bool Running { get; private set; }

    /// The scene that a start begins with.
    public static string FirstScene { get; set; } = "Boot";

    public static void Restart()
    {
        if (!Relaunch()) InApp();
    }

    /// A new process in place of this one; a desktop has none to offer.
    public static bool Relaunch() => false;

    public static void InApp()
    {
        if (Running) return;
        Running = true;
        var node = new RectNode("[App Reboot]");
        node.Keep();
        node.Add(new AppRebootRunner());
    }

    public static void Finished() => Running = false;
}
