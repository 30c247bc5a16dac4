using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>One block of memory for whatever is being packed for the device right now.</summary>
static unsafe class GlScratch
{
    static byte* block;
    static nuint size;

    internal static Span<T> Take<T>(int count) where T : unmanaged
    {
        nuint wanted = (nuint)Math.Max(count, 1) * (nuint)sizeof(T);
        if (wanted > size)
        {
            size = Math.Max(wanted, size * 2);
            block = (byte*)NativeMemory.Realloc(block, size);
        }
        return new(block, count);
    }
}
