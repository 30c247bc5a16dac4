using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// Premultiplied pixels on their way to the device, in memory that is given back at once.
sealed unsafe class PixelBlock(int count) : IDisposable
{
    Color32* first = (Color32*)NativeMemory.Alloc((nuint)count, (nuint)sizeof(Color32));

    internal Span<Color32> All => new(first, count);
    internal nint Address => (nint)first;

    /// Of plain pixels.
    internal static byte[] Pack(Color32[] pixels)
    {
        var all = new Color32[pixels.Length];
        Premultiply(pixels, all);
        using var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.Optimal, leaveOpen: true)) zip.Write(MemoryMarshal.AsBytes(all.AsSpan()));
        return packed.ToArray();
    }

    internal static PixelBlock Unpack(byte[] packed, int count)
    {
        var block = new PixelBlock(count);
        using var zip = new ZLibStream(new MemoryStream(packed), CompressionMode.Decompress);
        zip.ReadExactly(MemoryMarshal.AsBytes(block.All));
        return block;
    }

    /// Large pictures come while the game starts, before the runtime would get round to making this fast.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal static void Premultiply(ReadOnlySpan<Color32> from, Span<Color32> to)
    {
        for (int i = 0; i < from.Length; i++)
        {
            var p = from[i];
            to[i] = p.A == 255 ? p : new(Times(p.R, p.A), Times(p.G, p.A), Times(p.B, p.A), p.A);
        }
    }

    static byte Times(byte a, byte b) => (byte)((a * b + 127) / 255);

    public void Dispose()
    {
        NativeMemory.Free(first);
        first = null;
        GC.SuppressFinalize(this);
    }

    /// Painted ahead, and then nobody showed it.
    ~PixelBlock() => NativeMemory.Free(first);
}
