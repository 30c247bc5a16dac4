using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>Tunes the C library's heap where that is glibc: it keeps what a driver gave back in an arena for each thread,
/// and two arenas are enough. It must keep blocks, though: without a GPU each frame takes and returns many, and fresh memory costs more
/// than the drawing. So do pictures as large as the screen.
/// Only whole sheets of goods, which come and go while the game starts, are too large to be kept for later.</summary>
static partial class NativeHeap
{
    const int TrimThreshold = -1;
    const int TopPadding = -2;
    const int MapThreshold = -3;
    const int ArenaMax = -8;

    const int SheetBytes = 4 << 20;
    const int FrameBytes = 32 << 20;
    const int ReadyAtEndBytes = 31 << 17;                                  // bytes at the heap's free end
    const int PageBytes = 4096;
    const int LookEveryMs = 30;                                            // milliseconds between two looks at the free end
    const int ThreadCount = 8;
    const long ArenaReach = 1L << 30;                                      // bytes: every arena but the main one lies further away
    const int LargeBytes = 1 << 17;                                        // bytes: freed, it makes the library trim the end of its arena

    // Held by the thread that takes memory from the heap's free end on purpose.
    static readonly Lock end = new();
    static volatile bool tuned, trimmed;

    internal static void Tune()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(ArenaMax, 1);
            SetOption(MapThreshold, SheetBytes);
            SetOption(TrimThreshold, FrameBytes);
            SetOption(TopPadding, ReadyAtEndBytes);
            Device.HeapTrimmed += static () =>
            {
                Trim(ReadyAtEndBytes);
                trimmed = true;
            };
            FetchAhead(ThreadCount);
            tuned = true;
        }
        catch (Exception error) when (Missing(error)) { }
    }

    /// <summary>Makes a shader program on fresh pages: drivers keep one in many blocks with little in them, and there only what is written
    /// takes memory, a third. To clear them takes a while, so the first programs, for which the title waits, do without.</summary>
    internal static void Spread(Action make)
    {
        lock (end)
        {
            if (tuned && Rehearsal.Begun) Trim(0);
            make();
        }
    }

    // Another C library, or an older one.
    static bool Missing(Exception error) => error is EntryPointNotFoundException or DllNotFoundException;

    // The system hands out memory page by page when it is first touched, which takes far longer than to fill it.
    // So another thread touches the free end of the heap before a frame needs it, as when many new pictures come at once.
    // Which arena a thread gets is the library's choice: the first thread in the drawing thread's arena stays.
    static void FetchAhead(int tries) => new Thread(() =>
    {
        try
        {
            if (InMainArena()) Fetch();
            else if (tries > 0) FetchAhead(tries - 1);
        }
        catch (Exception error) when (Missing(error)) { }
    }) { IsBackground = true, Name = "Memory" }.Start();

    static unsafe bool InMainArena()
    {
        void* some = NativeMemory.Alloc(1);
        long below = HeapEnd(0) - (nint)some;
        NativeMemory.Free(some);
        return below is > 0 and < ArenaReach;
    }

    static unsafe void Fetch()
    {
        for (nint seen = 0; ; Thread.Sleep(LookEveryMs))
        {
            if (trimmed) TrimOthers();
            if (HeapEnd(0) == seen && Info().FreeEnd > ReadyAtEndBytes * 3 / 4) continue;
            lock (end)
            {
                var all = (byte*)NativeMemory.Alloc(ReadyAtEndBytes);
                for (int at = 0; at < ReadyAtEndBytes; at += PageBytes) all[at] = 0;
                NativeMemory.Free(all);
                seen = HeapEnd(0);
            }
        }
    }

    // Trimming leaves the free ends of the workers' arenas as they are: those go back only when a thread of theirs frees something large.
    // The library deals its arenas out in turn, so a few new threads come to all of them.
    static unsafe void TrimOthers()
    {
        trimmed = false;
        SetOption(TrimThreshold, LargeBytes);
        SetOption(TopPadding, 0);
        for (int i = 0; i < ThreadCount; i++)
        {
            var visitor = new Thread(static () => NativeMemory.Free(NativeMemory.Alloc(LargeBytes)));
            visitor.Start();
            visitor.Join();
        }
        SetOption(TopPadding, ReadyAtEndBytes);
        SetOption(TrimThreshold, FrameBytes);
    }

    [StructLayout(LayoutKind.Sequential)]
    struct HeapInfo
    {
        nuint arena, ordinary, small, mapped, mappedBytes, unused, smallBytes, taken, free;
        internal nuint FreeEnd;
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint pad);

    [LibraryImport("libc", EntryPoint = "mallinfo2")]
    private static partial HeapInfo Info();

    [LibraryImport("libc", EntryPoint = "sbrk")]
    private static partial nint HeapEnd(nint more);
}
