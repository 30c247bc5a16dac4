using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Where the C library is glibc, its heap keeps what a driver gave back, and keeps it once for each thread. It is told to return large blocks at once.
static partial class NativeHeap
{
    const int TrimThreshold = -1, MmapThreshold = -3, ArenaMax = -8;

    internal static void Tune()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(ArenaMax, 2);
            SetOption(MmapThreshold, 256 << 10);
            SetOption(TrimThreshold, 1 << 20);
            Device.HeapTrimmed = static () => Trim(0);
        }
        catch (Exception error) when (error is EntryPointNotFoundException or DllNotFoundException) { }      // another C library
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint pad);
}
