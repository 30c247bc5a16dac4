using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// The system hands out memory page by page when it is first touched, which takes far longer than to fill it. Where it is asked, it hands out five hundred pages at once.
static partial class LargePages
{
    const int ReadAndWrite = 3, Large = 14, InDumps = 17, Touched = 23;
    const nint Region = 4 << 20, Heap = 384 << 20;                         // bytes: of the collector's regions, and more than the game ever fills

    static nint heap;

    internal static void Use(nint from, nint size) => Advise(from, size, Large);

    /// Leaves what is there already as it is.
    internal static void Fetch(nint from, nint size) => Advise(from, size, Touched);

    /// The collector has reserved its memory, but opens it in steps that are too small for a large page; so all that the game will need is opened at once, and again after it has closed some.
    internal static unsafe void OpenHeap()
    {
        object first = new();
        if (heap == 0) heap = *(nint*)Unsafe.AsPointer(ref first) & -Region;
        Protect(heap, Heap, ReadAndWrite);
        Advise(heap, Heap, InDumps);
        Advise(heap, Heap, Large);
    }

    [LibraryImport("libc", EntryPoint = "mprotect")]
    private static partial int Protect(nint from, nint size, int access);

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint from, nint size, int use);
}
