using System.Diagnostics;
using System.Reflection;

namespace Engine;

/// <summary>The machine the game runs on.</summary>
public static class Device
{
    const string FolderName = "Pennyway";
    const int YoungBytes = 4_000_000;                                     // bytes made between two collections, about
    const int PieceBytes = 1000;

    static readonly bool tellsAll = Environment.GetEnvironmentVariable("PENNYWAY_LOG") is { Length: > 0 };

    static bool littered;                                                 // something waits to be given back

    /// <summary>The folder of saves, settings and photos. Whoever starts the game may name another in PENNYWAY_DATA.</summary>
    public static string DataFolder => field ??= Environment.GetEnvironmentVariable("PENNYWAY_DATA") is { Length: > 0 } named
        ? named
        : Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            FolderName);

    /// <summary>The player's language as the system names it; tests and pictures always get "tr".</summary>
    public static string Language { get; internal set; } = "tr";
    public static string Version { get; } = Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "0.0.0";
    /// <summary>How many cores the machine has. Tests and pictures are of a middling machine, wherever they run.</summary>
    public static int Cores => Host.Now is { Repeats: true } ? 8 : Environment.ProcessorCount;
    public static int MemoryMb => Host.Now is { Repeats: true } ? 16384 : (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>Called for each line of the log, on the thread that wrote it.</summary>
    public static Action<string>? Logged { get; set; }
    public static Action? LowMemory { get; set; }

    /// <summary>Gives memory that nobody uses back to the machine as soon as nobody can see that the game halts for it:
    /// behind a covered picture, or while the window is away.</summary>
    public static async void GiveBack()
    {
        await MeshShelf.PutAway();
        littered = true;
    }

    /// <summary>Gives memory back at once, because no picture moves until the next frame.</summary>
    internal static void Unseen()
    {
        if (!littered) return;
        littered = false;
        Spare.Clear();
        Halts?.Invoke();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        MakeRoom();
        CompilerRested?.Invoke();
        TrimSoon();
    }

    // The collector gave the room back in which all that is new begins.
    // Now nobody waits until the machine has found some again; a frame would.
    static void MakeRoom()
    {
        for (int i = 0; i < 2; i++)
        {
            for (int made = 0; made < YoungBytes; made += PieceBytes) GC.KeepAlive(new byte[PieceBytes]);
            GC.Collect(1, GCCollectionMode.Forced, blocking: true);
        }
    }

    static void TrimSoon()
    {
        Camera.After -= Trim;                                             // once is enough, however long the view rests until then
        Camera.After += Trim;
    }

    // While the device holds all that drawing a whole frame takes, or the next one would have to ask for that anew.
    static void Trim(Camera seen)
    {
        if (seen.Covered || seen.Target.Alive || Painter.Now is { Rests: true }) return;
        Camera.After -= Trim;
        HeapTrimmed?.Invoke();
    }

    /// <summary>Clears memory beside running frames: what they leave behind serves again.
    /// What the device holds waits for `GiveBack`: to return it takes longer than a frame.</summary>
    public static void Sweep()
    {
        if (Screen.Live) GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false, compacting: false);
    }

    /// <summary>Called before no thread of the game can work for a while.</summary>
    internal static Action? Halts { get; set; }
    internal static Action? HeapTrimmed { get; set; }
    internal static Action? CompilerRested { get; set; }

    /// <summary>Asks the player for a folder, beginning at one.
    /// Null: none was chosen, or nobody here can ask. Throws when the system should ask and can't.</summary>
    public static Task<string?> AskFolder(string from) => FolderAsked?.Invoke(from) ?? Task.FromResult<string?>(null);

    internal static Func<string, Task<string?>>? FolderAsked { get; set; }

    /// <summary>Reads and writes what the player copied; null where there is no such thing.</summary>
    internal static (Func<string> Read, Action<string> Write)? Clipboard { get; set; }

    /// <summary>Whether the window fills the screen, and what changes it; null where there is no window.</summary>
    public static (Func<bool> On, Action<bool> Turn)? FullScreen { get; internal set; }
    public static Action? FullScreenTurned { get; set; }

    /// <summary>Opens a web page or a new mail outside the game; nothing else.</summary>
    public static void Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("https" or "http" or "mailto")) return;
        if (Host.Now is HeadlessHost) return;
        try { Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })?.Dispose(); }
        catch (Exception error) { Log("No program opens " + uri.Scheme + " addresses.", error); }
    }

    /// <summary>Writes a line into the log, from any thread.</summary>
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

    /// <summary>Writes a line that only developers care for: the console tells it when PENNYWAY_LOG is set.</summary>
    public static void Note(string line)
    {
        Logged?.Invoke(line);
        if (tellsAll && Host.Now is not HeadlessHost) Console.Error.WriteLine(line);
    }
}
