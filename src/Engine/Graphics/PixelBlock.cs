using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Premultiplied pixels on their way to the device, in memory that is given back at once.
/// Smaller and smaller copies follow the picture.</summary>
sealed unsafe class PixelBlock : IDisposable
{
    const int UsualBytes = 1 << 18;                       // bytes of a packed picture

    delegate void Turn(ReadOnlySpan<Color32> from, Span<Color32> to);

    [ThreadStatic] static MemoryStream? press;            // serves the next one

    readonly int width, height;
    Color32* first;

    internal PixelBlock(int width, int height)
    {
        (this.width, this.height) = (width, height);
        var count = 0;
        do count += Size(Levels).Width * Size(Levels).Height;
        while (Size(Levels++) != (1, 1));
        first = (Color32*)NativeMemory.Alloc((nuint)count, (nuint)sizeof(Color32));
    }

    internal int Levels { get; }
    internal nint Address => (nint)first;

    internal (int Width, int Height) Size(int level) => (Math.Max(1, width >> level), Math.Max(1, height >> level));

    internal Span<Color32> Level(int level)
    {
        var at = first;
        for (int i = 0; i < level; i++) at += Size(i).Width * Size(i).Height;
        return new(at, Size(level).Width * Size(level).Height);
    }

    // Each level from the one above. Drivers do it too, but those without a GPU hold up a frame for it.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal PixelBlock Shrink()
    {
        const uint pairs = 0x00FF00FF, half = 0x00020002;
        for (int level = 1; level < Levels; level++)
        {
            var from = MemoryMarshal.Cast<Color32, uint>(Level(level - 1));
            var to = MemoryMarshal.Cast<Color32, uint>(Level(level));
            var (wide, high) = Size(level - 1);
            int columns = Size(level).Width, right = wide > 1 ? 1 : 0, up = high > 1 ? wide : 0;
            for (int i = 0; i < to.Length; i++)
            {
                int at = i / columns * 2 * up + i % columns * 2 * right;
                uint a = from[at], b = from[at + right], c = from[at + up], d = from[at + up + right];
                uint even = ((a & pairs) + (b & pairs) + (c & pairs) + (d & pairs) + half) >> 2 & pairs;
                uint odd = ((a >> 8 & pairs) + (b >> 8 & pairs) + (c >> 8 & pairs) + (d >> 8 & pairs) + half) >> 2 & pairs;
                to[i] = even | odd << 8;
            }
        }
        return this;
    }

    internal PackedPixels Pack() => new(Pack(Level(0), static (from, to) => from.CopyTo(to)), width, height);

    internal static PackedPixels Pack(ReadOnlySpan<Color32> plain, int width, int height) =>
        new(Pack(plain[..(width * height)], Premultiply), width, height);

    static byte[] Pack(ReadOnlySpan<Color32> pixels, Turn turn)
    {
        var packed = press ??= new();
        packed.SetLength(0);
        using (var zip = new ZLibStream(packed, CompressionLevel.Optimal, leaveOpen: true))
        {
            Span<Color32> some = stackalloc Color32[1024];
            for (; pixels.Length > 0; pixels = pixels[some.Length..])
            {
                some = some[..Math.Min(some.Length, pixels.Length)];
                turn(pixels[..some.Length], some);
                zip.Write(MemoryMarshal.AsBytes(some));
            }
        }
        if (packed.Capacity > UsualBytes) press = null;
        return packed.ToArray();
    }

    internal static PixelBlock Unpack(PackedPixels packed)
    {
        var block = new PixelBlock(packed.Width, packed.Height);
        using var zip = new ZLibStream(new MemoryStream(packed.Bytes), CompressionMode.Decompress);
        zip.ReadExactly(MemoryMarshal.AsBytes(block.Level(0)));
        return block;
    }

    // Large pictures come while the game starts, before the runtime would get round to making this fast.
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

    // Painted ahead, and then nobody showed it.
    ~PixelBlock() => NativeMemory.Free(first);
}

/// <summary>The largest level of a block, for later.</summary>
sealed record PackedPixels(byte[] Bytes, int Width, int Height);
