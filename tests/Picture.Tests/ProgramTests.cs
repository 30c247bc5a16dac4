using System.Diagnostics;

namespace Pennyway.Pictures;

/// The program from outside, as a desktop starts and ends it.
public sealed class ProgramTests : IDisposable
{
    readonly string home = Directory.CreateTempSubdirectory("pennyway").FullName;

    public void Dispose() => Directory.Delete(home, recursive: true);

    Process Start(string? videoDriver)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "pennyway.dll")]) { RedirectStandardError = true, RedirectStandardOutput = true };
        foreach (string name in (string[])["DISPLAY", "WAYLAND_DISPLAY", "SDL_VIDEO_DRIVER", "SDL_VIDEODRIVER"]) start.Environment.Remove(name);
        (start.Environment["XDG_DATA_HOME"], start.Environment["SDL_AUDIO_DRIVER"]) = (home, "dummy");
        if (videoDriver != null) start.Environment["SDL_VIDEO_DRIVER"] = videoDriver;
        return Process.Start(start)!;
    }

    [Fact]
    public async Task Without_a_display_it_says_so_in_one_sentence()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere there is always a display.");
        using var game = Start(null);
        var said = await game.StandardError.ReadToEndAsync(TestContext.Current.CancellationToken);
        await game.WaitForExitAsync(TestContext.Current.CancellationToken);
        Assert.Equal(1, game.ExitCode);
        Assert.StartsWith("Pennyway needs a display, and found none.\n", said);
    }

    [Fact]
    public async Task Asked_to_end_it_saves_and_closes()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Signals are sent with kill.");
        using var game = Start("offscreen");
        _ = game.StandardError.ReadToEndAsync(TestContext.Current.CancellationToken);
        _ = game.StandardOutput.ReadToEndAsync(TestContext.Current.CancellationToken);
        await Task.Delay(6000, TestContext.Current.CancellationToken);
        Assert.False(game.HasExited, "it ended by itself");

        var asked = DateTime.UtcNow;
        using (var kill = Process.Start("kill", ["-TERM", game.Id.ToString(System.Globalization.CultureInfo.InvariantCulture)])) await kill.WaitForExitAsync(TestContext.Current.CancellationToken);
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(20));
        try { await game.WaitForExitAsync(patience.Token); }
        catch (OperationCanceledException) { game.Kill(); }
        Assert.Equal(0, game.ExitCode);
        Assert.Contains(Directory.EnumerateFiles(home, "*", SearchOption.AllDirectories), file => Path.GetFileName(file) == "save.json" && File.GetLastWriteTimeUtc(file) >= asked.AddSeconds(-1));
    }
}
