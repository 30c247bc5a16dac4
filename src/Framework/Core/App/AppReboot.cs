namespace Tarn;

/// <summary>Starts the app over with nothing of the running game left in memory.</summary>
public static class AppReboot
{
    static AppReboot() => Host.Begins += Finish;

    public static bool Running { get; private set; }

    /// <summary>The scene that a start begins with.</summary>
    public static string FirstScene { get; set; } = "Boot";

    public static void Restart()
    {
        if (!Relaunch()) InApp();
    }

    /// <summary>Starts the game as a new process in place of this one; false: a desktop has none to offer.</summary>
    public static bool Relaunch() => false;

    public static void InApp()
    {
        if (Running) return;
        Running = true;
        var node = new RectNode("[App Reboot]");
        node.Keep();
        node.Add(new AppRebootRunner());
    }

    public static void Finish() => Running = false;
}
