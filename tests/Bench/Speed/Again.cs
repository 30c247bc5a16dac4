/*
 * Launches this benchmark program, or a natively compiled build of it, as a child process and
 * brings back the last line it prints. Start and HandedOut only describe the process; Tell runs it
 * and waits. HandedOut publishes on first use and keeps the folder for later calls, and that
 * publishing goes through Tell as well.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

/// <summary>This program once more, in a process of its own.</summary>
static class Again
{
    static string? handedOut;

    public static ProcessStartInfo Start(params string[] words)
    {
        var program = Environment.ProcessPath!;
        // Under the dotnet host the process path is not this program, so the dll has to come
        // first: "boot" becomes "…/Bench.dll boot".
        if (Path.GetFileNameWithoutExtension(program) == "dotnet") words = [Path.Combine(AppContext.BaseDirectory, "Bench.dll"), .. words];
        return new ProcessStartInfo(program, words) { RedirectStandardOutput = true };
    }

    /// <summary>Starts this program as players get the game: machine code. Making it takes a minute, once.</summary>
    public static ProcessStartInfo HandedOut(params string[] words) =>
        new(Path.Combine(handedOut ??= Publish(), OperatingSystem.IsWindows() ? "Bench.exe" : "Bench"),
            words) { RedirectStandardOutput = true };

    /// <summary>The last thing it says.</summary>
    public static string Tell(ProcessStartInfo start)
    {
        using var cores = new AllCores();                                 // what it starts gets the same
        using var other = Process.Start(start)!;
        // Errors are drained alongside, since a full error pipe would stall the child while the
        // output is being read.
        if (start.RedirectStandardError) other.BeginErrorReadLine();
        var told = other.StandardOutput.ReadToEnd().TrimEnd().Split('\n')[^1];
        other.WaitForExit();
        return other.ExitCode == 0 ? told : throw new InvalidOperationException($"{string.Join(' ', start.ArgumentList)} ended with {other.ExitCode}: {told}");
    }

    /// <summary>
    /// The compiler fills in the path of this source, which leads to the project one folder up.
    /// </summary>
    static string Publish([CallerFilePath] string here = "")
    {
        var folder = Directory.CreateTempSubdirectory("handed-out").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        string[] words =
        [
            "publish", Path.Combine(Path.GetDirectoryName(here)!, "..", "Bench.csproj"), "-c", "Release", "-r",
            RuntimeInformation.RuntimeIdentifier, "-p:PublishAot=true", "-v", "q", "-o", folder,
        ];
        // A failed publish throws here, so handedOut stays null and the next call publishes again.
        Tell(new ProcessStartInfo("dotnet", words) { RedirectStandardOutput = true });
        return folder;
    }
}
