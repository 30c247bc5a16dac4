using System.Diagnostics;

/// <summary>A process of its own that starts the game up to its title, as on a player's machine:
/// nothing is warm, and all cores are there.</summary>
static class ColdStart
{
    public const string Word = "boot";
    public const string Window = "window";

    const int Tries = 3;

    /// <summary>Milliseconds from the start of the process to its title, the best of a few, without drawing anything.</summary>
    public static double Ms() => Ms(Again.Start(Word));

    /// <summary>Milliseconds to the title in a window, of a game as players get it.</summary>
    public static double HandedOut() => Ms(Again.HandedOut(Word, Window));

    static double Ms(ProcessStartInfo start)
    {
        var best = double.MaxValue;
        // The first try is a player's first start.
        var home = Directory.CreateTempSubdirectory("pennyway");
        start.RedirectStandardError = true;
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        if (OperatingSystem.IsLinux()) start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        (start.Environment["HOME"], start.Environment["PENNYWAY_DATA"]) = (home.FullName, home.FullName);
        for (var i = 0; i < Tries; i++) best = Math.Min(best, double.Parse(Again.Tell(start), CultureInfo.InvariantCulture));
        home.Delete(recursive: true);
        return best;
    }

    public static int Run(bool window)
    {
        QuickStart.Begin();
        using Host host = window ? new WindowHost("Pennyway") : new HeadlessHost();
        Contents.Register();
        World.Load(AppReboot.FirstScene, alone: true);
        if (host is HeadlessHost quick)
        {
            if (!quick.Until(Titled, 20)) return 1;
            Tell();
            return 0;
        }
        var watch = new Node("Watch").Add(new Watch { Done = ((WindowHost)host).Close });
        watch.Node.Keep();
        ((WindowHost)host).Run();
        return 0;
    }

    static bool Titled() => GameLifetimeScope.Current is { Alive: true } scope && scope.Resolve<GameFlow>() is { State: GameState.Menu };

    static void Tell()
    {
        using var own = Process.GetCurrentProcess();
        Console.WriteLine($"{(DateTime.Now - own.StartTime).TotalMilliseconds:0}");
    }

    sealed class Watch : Component
    {
        public Action Done = null!;
        bool drawn;

        protected override void LateStep()
        {
            if (!Titled()) return;
            if (!drawn)
            {
                drawn = true;                                                                       // in this very frame
                return;
            }
            Tell();
            Done();
            Destroy();
        }
    }
}
