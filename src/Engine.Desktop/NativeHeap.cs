using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Where the C library is glibc, its heap keeps what a driver gave back once for each thread. Two shares are enough.
/// It must keep blocks, though: without a GPU each frame takes and returns many, and fresh memory costs more than the drawing.
/// Only whole sheets of pictures, which come and go while the game starts, are too large to be kept for later.
static partial class NativeHeap
{
    const int TrimAbove = -1, Spare = -2, MapAbove = -3, ArenaMax = -8;
    const int Sheet = 6 << 20, Frames = 20 << 20, Ready = 12 << 20;        // bytes
    const int FetchWritable = 23, Step = 1 << 18;                          // bytes at a time: meanwhile the heap can't grow
    const int Often = 100;                                                 // milliseconds

    static Timer? fetcher;

    internal static void Tune()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(ArenaMax, 1);
            SetOption(MapAbove, Sheet);
            SetOption(TrimAbove, Frames);
            SetOption(Spare, Ready);
            Device.HeapTrimmed += static () => Trim(0);
            fetcher = new(static _ => Fetch(), null, Often, Often);
        }
        catch (Exception error) when (error is EntryPointNotFoundException or DllNotFoundException) { }      // another C library
    }

    /// The system hands out memory a page at a time when it is first touched, which takes far longer than to fill it.
    /// Here a worker has the free end of the heap handed out, so that no frame waits when many new pictures come at once.
    static void Fetch()
    {
        nint end = HeapEnd(0) & ~(Step - 1);
        for (nint at = end - Ready; at < end; at += Step) if (Advise(at, Step, FetchWritable) != 0) return;       // an older system
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint pad);

    [LibraryImport("libc", EntryPoint = "sbrk")]
    private static partial nint HeapEnd(nint more);

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint from, nint length, int advice);
}
