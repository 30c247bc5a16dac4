using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Where the C library is glibc, its heap keeps what a driver gave back once for each thread. Two shares are enough.
/// It must keep blocks, though: without a GPU each frame takes and returns many, and fresh memory costs more than the drawing.
/// Only whole sheets of pictures, which come and go while the game starts, are too large to be kept for later.
static partial class NativeHeap
{
    const int TrimAbove = -1, MapAbove = -3, ArenaMax = -8;
    const int Sheet = 6 << 20, Frames = 16 << 20;        // bytes

    internal static void Tune()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(ArenaMax, 1);
            SetOption(MapAbove, Sheet);
            SetOption(TrimAbove, Frames);
            Device.HeapTrimmed += static () => Trim(0);
        }
        catch (Exception error) when (error is EntryPointNotFoundException or DllNotFoundException) { }      // another C library
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint pad);
}
