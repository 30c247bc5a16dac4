using System.Buffers.Binary;
using SkiaSharp;

/// <summary>`icon src/App/HandOut`: the game's icon as each system wants it, drawn anew for each size.</summary>
static class IconFiles
{
    static readonly int[] windows = [16, 20, 24, 32, 40, 48, 64, 128, 256];

    // A name for each size, and for each that counts double on a fine screen.
    static readonly (string Name, int Size)[] mac =
    [
        ("icp4", 16), ("icp5", 32), ("ic07", 128), ("ic08", 256), ("ic09", 512), ("ic11", 32),
        ("ic12", 64), ("ic13", 256), ("ic14", 512), ("ic10", 1024),
    ];

    public static int Write(string folder)
    {
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, "pennyway.png"), Draw(256));
        File.WriteAllBytes(Path.Combine(folder, "pennyway.ico"), Windows());
        File.WriteAllBytes(Path.Combine(folder, "pennyway.icns"), Mac());
        return 0;
    }

    static byte[] Draw(int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        GameIcon.Paint(surface.Canvas, size);
        using var picture = surface.Snapshot();
        using var file = picture.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }

    // A list of where each picture lies, then the pictures.
    static byte[] Windows()
    {
        var pictures = windows.Select(Draw).ToArray();
        using var file = new MemoryStream();
        using var into = new BinaryWriter(file);
        foreach (var word in (ReadOnlySpan<short>)[0, 1, (short)windows.Length]) into.Write(word);
        var at = 6 + 16 * windows.Length;
        for (var i = 0; i < windows.Length; i++)
        {
            var size = (byte)windows[i];                                  // 256 is written as 0
            into.Write([size, size, 0, 0, 1, 0, 32, 0]);
            into.Write(pictures[i].Length);
            into.Write(at);
            at += pictures[i].Length;
        }
        foreach (var picture in pictures) into.Write(picture);
        return file.ToArray();
    }

    // Each picture behind its name and length, which count themselves.
    static byte[] Mac()
    {
        var pictures = mac.Select(one => Block(one.Name, Draw(one.Size)));
        return Block("icns", [.. pictures.SelectMany(picture => picture)]);

        static byte[] Block(string name, byte[] content)
        {
            var block = new byte[8 + content.Length];
            System.Text.Encoding.ASCII.GetBytes(name, block);
            BinaryPrimitives.WriteInt32BigEndian(block.AsSpan(4), block.Length);
            content.CopyTo(block, 8);
            return block;
        }
    }
}
