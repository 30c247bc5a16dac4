/*
 * Takes the program from its command line to a running game or a set of drawn pictures. Run picks
 * the way; Play and Pictures each make their host, call Begin to register the content and load the
 * first scene, then let the host run. A StartException from either way ends in Run, which reports
 * it and returns 1.
 */
using Engine.Desktop;
using Pennyway.Content;
using Tarn;

namespace Pennyway.App;

/// <summary>Starts the program: `pennyway` opens the game;
/// `pennyway --pictures script.txt --to out/` draws pictures without a display.</summary>
static class Start
{
    internal static int Run(string[] words)
    {
        try
        {
            return Option(words, "--pictures") is { } script ? Pictures(script, Option(words, "--to") ?? "out") : Play();
        }
        catch (StartException error)
        {
            Console.Error.WriteLine(error.Message);
            if (error.Detail is { Length: > 0 } detail) Console.Error.WriteLine($"({detail})");
            if (error.Key is { } key) WindowHost.Say("Pennyway", Text(key));     // who starts it by its icon sees no console
            return 1;
        }
    }

    /// <summary>
    /// Builds its own settings and texts, because Play can fail before Begin has registered any
    /// content.
    /// </summary>
    static string Text(string key) => new LocalizationService(new UserSettings(new JsonSaveService()), Settings.Build()).GetForDevice(key);

    static int Play()
    {
        QuickStart.Begin();
        // Taken before the window is made and, as `using` disposes in reverse, given back after
        // the host.
        using var shop = Enter();
        if (shop == null) throw new StartException("Pennyway is open already.", key: "start.open");
        using var host = new WindowHost("Pennyway", Icon(), () => FrameBudget.LaunchSamples);
        AppLifecycle.Close = host.Close;
        Begin();
        host.Run();
        return 0;
    }

    // Two games would write over each other's save. One that was just closed may still be on its way out.
    static IDisposable? Enter()
    {
        // 30 tries with 100 ms of rest after each: about 3 seconds before it gives up with null.
        const int tries = 30, restMs = 100;
        for (var left = tries; left > 0; left--)
        {
            if (Files.Hold("open.lock") is { } shop) return shop;
            Thread.Sleep(restMs);
        }
        return null;
    }

    static byte[] Icon()
    {
        using var file = typeof(Start).Assembly.GetManifestResourceStream("icon.png")!;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }

    static int Pictures(string script, string folder)
    {
        if (!File.Exists(script)) throw new StartException($"There is no script {script}.");
        using var host = new PictureHost(1280, 720);
        Begin();
        return host.Run(File.ReadAllText(script), folder);
    }

    static void Begin()
    {
        // Comes first, since it defines the scenes that World.Load looks up by name.
        Contents.Register();
        if (World.Load(AppReboot.FirstScene, alone: true) == null) Device.Log($"There is no scene {AppReboot.FirstScene}.");
    }

    /// <summary>
    /// Null when the name is missing or is the last word, so a bare `--pictures` opens the game.
    /// </summary>
    static string? Option(string[] words, string name)
    {
        int at = Array.IndexOf(words, name);
        return at >= 0 && at + 1 < words.Length ? words[at + 1] : null;
    }
}
