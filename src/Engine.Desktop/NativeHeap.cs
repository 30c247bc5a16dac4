using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Where the C library is glibc, its heap keeps what a driver gave back once for each thread. Two shares are enough.
/// It must keep blocks, though: without a GPU each frame takes and returns many, and fresh memory costs more than the drawing.
/// So do pictures as large as the screen. Only whole sheets of goods, which come and go while the game starts, are too large to be kept for later.
static partial class NativeHeap
{
    const int TrimAbove = -1, Spare = -2, MapAbove = -3, ArenaMax = -8;
    const int Sheet = 4 << 20, Frames = 16 << 20, Reserve = 8 << 20;       // bytes; the last only as addresses, until somebody needs them
    const int Ready = Sheet - Page, Page = 4096;                           // at the heap's free end
    const int Often = 30, Tries = 8;                                       // milliseconds; threads

    static nint start;

    internal static void Tune()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            start = HeapEnd(0) & -Page;
            SetOption(ArenaMax, 1);
            SetOption(MapAbove, Sheet);
            SetOption(TrimAbove, Frames);
            SetOption(Spare, Reserve);
            Grow();
            LargePages.OpenHeap();
            Device.HeapTrimmed += static () =>
            {
                Trim(0);
                Grow();
                LargePages.OpenHeap();
            };
            FetchAhead(Tries);
        }
        catch (Exception error) when (error is EntryPointNotFoundException or DllNotFoundException) { }       // another C library, or an older one
    }

    /// Asks for more than is left, and so gets the reserve.
    static unsafe void Grow()
    {
        NativeMemory.Free(NativeMemory.Alloc(Ready));
        LargePages.Use(start, HeapEnd(0) - start);
    }

    /// A large page takes its time too when many new pictures come at once. So another thread touches the free end of the heap before a frame needs it.
    /// Which share a thread gets is the library's choice: the first with the drawing thread's stays.
    static void FetchAhead(int tries) => new Thread(() =>
    {
        if (SharesHeap()) Fetch();
        else if (tries > 0) FetchAhead(tries - 1);
    }) { IsBackground = true, Name = "Memory" }.Start();

    static unsafe bool SharesHeap()
    {
        void* some = NativeMemory.Alloc(1);
        NativeMemory.Free(some);
        return (nint)some < HeapEnd(0);                                    // the others lie higher
    }

    static unsafe void Fetch()
    {
        for (nint end = 0; ; Thread.Sleep(Often))
        {
            if (HeapEnd(0) != end) LargePages.Use(start, (end = HeapEnd(0)) - start);
            void* next = NativeMemory.Alloc(Ready);
            LargePages.Fetch((nint)next & -Page, Ready);
            NativeMemory.Free(next);
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint pad);

    [LibraryImport("libc", EntryPoint = "sbrk")]
    private static partial nint HeapEnd(nint more);
}
