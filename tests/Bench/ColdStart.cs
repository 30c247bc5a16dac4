/*
 * Measures how long the game takes from the start of its process to its title, by starting a
 * program again as a child. `Ms` and `HandedOut` both end in the private `Ms`, which passes
 * `Word`, and for a published build `Window` too. In the child, `Run` loads the first scene and
 * waits until `Titled` holds, then `Tell` prints the milliseconds. The parent takes the last line
 * of the output as the result and keeps the smallest of a few, so nothing may be printed after
 * that line.
 */
using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Desktop;
using Pennyway;
using Pennyway.Content;

/// A process of its own that starts the game up to its title, as on a player's machine: nothing is warm, and all cores are there.
static class ColdStart
{
    public const string Word = "boot", Window = "window";

    const int Tries = 3;

    /// Milliseconds from the start of the process to its title, the best of a few, without drawing anything.
    public static double Ms()
    {
        var program = Environment.ProcessPath!;
        // Under `dotnet` the running program is only the host, so it needs the path of the
        // assembly before the word.
        return Ms(program, Path.GetFileNameWithoutExtension(program) == "dotnet" ? [typeof(ColdStart).Assembly.Location, Word] : [Word]);
    }

    /// The same in a window, of a game as players get it: whole, and compiled ahead.
    public static double HandedOut([CallerFilePath] string here = "")
    {
        var folder = Directory.CreateTempSubdirectory("handed-out").FullName;
        // `here` is filled in by the compiler with the path of this source, so the project is
        // found beside it whatever the working directory.
        string[] words = ["publish", Path.Combine(Path.GetDirectoryName(here)!, "Bench.csproj"), "-c", "Release", "-r", RuntimeInformation.RuntimeIdentifier, "--self-contained", "-p:PublishReadyToRun=true", "-v", "q", "-o", folder];
        using (var maker = Process.Start(new ProcessStartInfo("dotnet", words) { RedirectStandardOutput = true })!)
        {
            // Reading comes before waiting: a child that fills the pipe while nobody reads would
            // never exit.
            var told = maker.StandardOutput.ReadToEnd();
            maker.WaitForExit();
            if (maker.ExitCode != 0) throw new InvalidOperationException("The game can't be published: " + told);
        }
        var ms = Ms(Path.Combine(folder, OperatingSystem.IsWindows() ? "Bench.exe" : "Bench"), [Word, Window]);
        Directory.Delete(folder, recursive: true);
        return ms;
    }

    static double Ms(string program, string[] words)
    {
        var best = double.MaxValue;
        var bench = Process.GetCurrentProcess();
        nint core = OperatingSystem.IsLinux() || OperatingSystem.IsWindows() ? bench.ProcessorAffinity : 0;
        // One bit for each core: 8 cores give 256 - 1 = 255. The old mask is put back after the
        // tries.
        if (core != 0) bench.ProcessorAffinity = (nint)((1L << Environment.ProcessorCount) - 1);      // what it starts gets the same cores, and counts them only once
        var home = Directory.CreateTempSubdirectory("pennyway");                                    // the first try is a player's first start
        for (var i = 0; i < Tries; i++)
        {
            var start = new ProcessStartInfo(program, words) { RedirectStandardOutput = true, RedirectStandardError = true };
            (start.Environment["SDL_VIDEO_DRIVER"], start.Environment["SDL_AUDIO_DRIVER"]) = ("offscreen", "dummy");
            (start.Environment["HOME"], start.Environment["XDG_DATA_HOME"]) = (home.FullName, home.FullName);
            using var game = Process.Start(start)!;
            // Errors are read and dropped on the side; left unread, they could fill their pipe and
            // block the child while its output is awaited here.
            game.ErrorDataReceived += static (_, _) => { };
            game.BeginErrorReadLine();
            var told = game.StandardOutput.ReadToEnd();
            game.WaitForExit();
            if (game.ExitCode != 0) throw new InvalidOperationException("The game did not reach its title.");
            // Only the last line is parsed, so the game may print other things before it.
            best = Math.Min(best, double.Parse(told.TrimEnd().Split('\n')[^1], CultureInfo.InvariantCulture));
        }
        home.Delete(recursive: true);
        if (core != 0) bench.ProcessorAffinity = core;
        return best;
    }

    public static int Run(bool window)
    {
        QuickStart.Begin();
        using Host host = window ? new WindowHost("Pennyway") : new HeadlessHost();
        Launch.Reset();
        Contents.Register();
        World.Load(AppReboot.FirstScene, alone: true);
        if (host is HeadlessHost quick)
        {
            // Without a title in time the exit code is 1, which the parent turns into an
            // exception.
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
        // Counted from the start that the system recorded, so the loading of the runtime is
        // included. The invariant culture matches how the parent parses it.
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{(DateTime.Now - own.StartTime).TotalMilliseconds:0}"));
    }

    sealed class Watch : Component
    {
        public Action Done = null!;
        bool drawn;

        protected override void LateStep()
        {
            // The first late step that finds the title only notes it, and the next one tells the
            // time, so the frame with the title is finished within the measured time.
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
