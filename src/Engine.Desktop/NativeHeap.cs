using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Where the C library is glibc, its heap keeps what a driver gave back once for each thread. Two shares are enough.
/// It must keep large blocks, though: without a GPU each frame takes and returns many, and fresh memory costs more than the drawing.
static partial class NativeHeap
{
    const int ArenaMax = -8;

    internal static void Tune()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(ArenaMax, 2);
            Device.HeapTrimmed = static () => Trim(0);
        }
        catch (Exception error) when (error is EntryPointNotFoundException or DllNotFoundException) { }      // another C library
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint pad);
}
