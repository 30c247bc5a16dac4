/*
 * Runs the built program as a child process and judges it by its exit code, its error output and
 * the files it leaves. Start prepares each process with the same cleaned environment and a
 * temporary home folder, which Dispose deletes after the test. The tests cover a start without a
 * display, an end by signal, and two scripted runs whose pictures must match byte for byte.
 */
using System.Diagnostics;
using System.Text.Json;

namespace Pennyway.Pictures;

/// <summary>The program from outside, as a desktop starts and ends it.</summary>
public sealed class ProgramTests : IDisposable
{
    readonly string home = Directory.CreateTempSubdirectory("pennyway").FullName;

    public void Dispose() => Directory.Delete(home, recursive: true);

    /// <summary>
    /// Without a videoDriver the child finds none of the display variables, even on a desktop that
    /// has them set. Further words are passed on as its arguments.
    /// </summary>
    Process Start(string? videoDriver, params string[] words)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "pennyway.dll"), .. words]) { RedirectStandardError = true, RedirectStandardOutput = true };
        foreach (string name in (string[])["DISPLAY", "WAYLAND_DISPLAY", "SDL_VIDEO_DRIVER", "SDL_VIDEODRIVER"])
            start.Environment.Remove(name);
        (start.Environment["PENNYWAY_DATA"], start.Environment["SDL_AUDIO_DRIVER"], start.Environment["PENNYWAY_LOG"]) =
            (home, "dummy", "1");
        if (videoDriver != null) start.Environment["SDL_VIDEO_DRIVER"] = videoDriver;
        return Process.Start(start)!;
    }

    [Fact]
    public async Task Without_a_display_it_says_so_in_one_sentence()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere there is always a display.");
        using var game = Start(null);
        // Reading to the end comes before waiting for the exit: a child that fills an unread pipe
        // would block and never end.
        var said = await game.StandardError.ReadToEndAsync(TestContext.Current.CancellationToken);
        await game.WaitForExitAsync(TestContext.Current.CancellationToken);
        Assert.Equal(1, game.ExitCode);
        // libraries of the system may have their say too
        Assert.Contains("Pennyway needs a display, and found none.", said.Split('\n'));
    }

    [Fact]
    public async Task Asked_to_end_it_closes_with_a_whole_save()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Signals are sent with kill.");
        using var game = Start("offscreen");
        // Nobody needs this text, but the pipe has to be emptied while the game runs.
        _ = game.StandardOutput.ReadToEndAsync(TestContext.Current.CancellationToken);
        string? line = "";
        // ReadLineAsync gives null once the stream ends. The comparison with false is then false
        // too, so the loop stops for a game that died as well as for the awaited line.
        while (line?.Contains("[DaySave]", StringComparison.Ordinal) == false)
            line = await game.StandardError.ReadLineAsync(TestContext.Current.CancellationToken);
        Assert.True(line != null, "it ended by itself");
        // From here on error output is drained in the background, so that the game can't get stuck
        // on it while closing.
        _ = game.StandardError.ReadToEndAsync(TestContext.Current.CancellationToken);

        using (var kill = Process.Start("kill", ["-TERM", $"{game.Id}"]))
            await kill.WaitForExitAsync(TestContext.Current.CancellationToken);
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(20));
        // After 20 seconds the game is killed, and the exit code below then fails the test instead
        // of leaving it hanging.
        try { await game.WaitForExitAsync(patience.Token); }
        catch (OperationCanceledException) { game.Kill(); }
        Assert.Equal(0, game.ExitCode);
        // Exactly one save may lie under the home folder, and it must parse as whole JSON.
        using var save = JsonDocument.Parse(File.ReadAllText(Assert.Single(Directory.GetFiles(home, "save.json", SearchOption.AllDirectories))));
        Assert.True(save.RootElement.GetProperty("sections").TryGetProperty("market", out _));
    }

    /// <summary>Otherwise no picture of a fault could ever be taken again.
    /// The second has a single core, so its background work comes late.</summary>
    [Fact]
    public async Task Two_runs_of_a_script_draw_the_same_pictures()
    {
        string script = Path.Combine(home, "script.txt");
        File.WriteAllText(script, "until menu 20  wait 20  shot street\ntap PlayButton  wait 10  shot shop");
        // Both runs go at the same time and share the home folder, but each writes its pictures to
        // a folder of its own.
        await Task.WhenAll(Draw("once"), Draw("again"));
        foreach (string name in (string[])["street.png", "shop.png"])
            Assert.Equal(File.ReadAllBytes(Path.Combine(home, "once", name)), File.ReadAllBytes(Path.Combine(home, "again", name)));

        async Task Draw(string folder)
        {
            using var game = Start(null, "--pictures", script, "--to", Path.Combine(home, folder));
            // The affinity is a bit mask: 1 allows only the first core.
            if (folder == "again" && (OperatingSystem.IsLinux() || OperatingSystem.IsWindows())) game.ProcessorAffinity = 1;
            await Task.WhenAll(game.StandardOutput.ReadToEndAsync(TestContext.Current.CancellationToken),
                game.StandardError.ReadToEndAsync(TestContext.Current.CancellationToken));
            await game.WaitForExitAsync(TestContext.Current.CancellationToken);
            Assert.Equal(0, game.ExitCode);
        }
    }
}
