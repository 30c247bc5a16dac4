using System.Diagnostics;
using System.Reflection;

namespace Engine;

/// The machine the game runs on.
public static class Device
{
    const string Folder = "Pennyway";

    static readonly bool tellsAll = Environment.GetEnvironmentVariable("PENNYWAY_LOG") is { Length: > 0 };

    static bool devices;                                                  // was swept last

    /// Saves, settings and photos.
    public static string DataFolder => field ??= Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), Folder);

    /// As the system names it; tests and pictures always get "tr".
    public static string Language { get; internal set; } = "tr";
    public static string Version { get; } = Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "0.0.0";
    /// Tests and pictures are of a middling machine, wherever they run.
    public static int Cores => Host.Now is { Repeats: true } ? 8 : Environment.ProcessorCount;
    public static int MemoryMb => Host.Now is { Repeats: true } ? 16384 : (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// Called for each line of the log, on the thread that wrote it.
    public static Action<string>? Logged { get; set; }
    public static Action? LowMemory { get; set; }

    /// Memory that nobody uses goes back to the machine. Holds up a few frames, so it is for moments when nothing moves.
    public static async void GiveBack()
    {
        await MeshShelf.PutAway();
        Spare.Clear();
        if (!Screen.Live) return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        DrawPhase.Leave();                                                // nothing moves, and together they would take too long
        await Main.NextFrame();                                           // two short halts instead of a long one
        CompilerRested?.Invoke();
        TrimSoon();
    }

    static void TrimSoon()
    {
        Camera.After -= Trim;                                             // once is enough, however long the view rests until then
        Camera.After += Trim;
    }

    /// While the device holds all that drawing a whole frame takes, or the next one would have to ask for that anew.
    static void Trim(Camera seen)
    {
        if (seen.Target.Alive || Painter.Now is { Rests: true }) return;
        Camera.After -= Trim;
        HeapTrimmed?.Invoke();
    }

    /// Beside running frames: what they leave behind serves again. The game's memory and the device's in turn, because both at once would hold up a frame.
    public static void Sweep()
    {
        if (!Screen.Live) return;
        devices = !devices;
        if (devices) TrimSoon();
        else GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false, compacting: false);
    }

    internal static Action? HeapTrimmed { get; set; }
    internal static Action? CompilerRested { get; set; }

    /// Asks the player for a folder, beginning at one. Null: none was chosen, or nobody here can ask.
    public static Task<string?> AskFolder(string from) => FolderAsked?.Invoke(from) ?? Task.FromResult<string?>(null);

    internal static Func<string, Task<string?>>? FolderAsked { get; set; }

    /// Reads and writes what the player copied; null where there is no such thing.
    internal static (Func<string> Read, Action<string> Write)? Clipboard { get; set; }

    /// Web pages and mail only.
    public static void Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("https" or "http" or "mailto")) return;
        if (Host.Now is HeadlessHost) return;
        try { Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })?.Dispose(); }
        catch (Exception error) { Log("No program opens " + uri.Scheme + " addresses.", error); }
    }

    /// From any thread.
    public static void Log(string line, Exception? error = null)
    {
        if (error is not null)
        {
            Faults.Keep(error);
            line += Environment.NewLine + error;
        }
        Logged?.Invoke(line);
        if (Host.Now is not HeadlessHost) Console.Error.WriteLine(line);
    }

    /// What only developers care for: the console tells it when PENNYWAY_LOG is set.
    public static void Note(string line)
    {
        Logged?.Invoke(line);
        if (tellsAll && Host.Now is not HeadlessHost) Console.Error.WriteLine(line);
    }
}
