using System.Diagnostics;
using Pennyway;
using Pennyway.Content;

/// A process of its own that starts the game up to its title, as on a player's machine: nothing is warm, and all cores are there.
static class ColdStart
{
    public const string Word = "boot";

    const int Tries = 3;

    /// Milliseconds from the start of the process to its end, the best of a few.
    public static double Ms()
    {
        var program = Environment.ProcessPath!;
        string[] words = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [typeof(ColdStart).Assembly.Location, Word] : [Word];
        var best = double.MaxValue;
        var bench = Process.GetCurrentProcess();
        nint core = OperatingSystem.IsLinux() || OperatingSystem.IsWindows() ? bench.ProcessorAffinity : 0;
        if (core != 0) bench.ProcessorAffinity = (nint)((1L << Environment.ProcessorCount) - 1);      // what it starts gets the same cores, and counts them only once
        for (var i = 0; i < Tries; i++)
        {
            var clock = Stopwatch.StartNew();
            using var game = Process.Start(new ProcessStartInfo(program, words) { RedirectStandardOutput = true, RedirectStandardError = true })!;
            game.WaitForExit();
            if (game.ExitCode != 0) throw new InvalidOperationException("The game did not reach its title.");
            best = Math.Min(best, clock.Elapsed.TotalMilliseconds);
        }
        if (core != 0) bench.ProcessorAffinity = core;
        return best;
    }

    public static int Run()
    {
        using var host = new HeadlessHost();
        Launch.Reset();
        Contents.Register();
        World.Load(AppReboot.FirstScene, alone: true);
        return host.Until(static () => GameLifetimeScope.Current is { Alive: true } scope && scope.Resolve<GameFlow>() is { State: GameState.Menu }, 20) ? 0 : 1;
    }
}
