using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>The one place where pictures are read, written and turned upside down:
/// files start at the top, textures at the bottom.</summary>
static class ImageCodec
{
    const int WidestSide = 8192;    // a larger picture is no photo of ours

    public static Texture? Decode(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec == null || codec.Info.Width > WidestSide || codec.Info.Height > WidestSide) return null;

        using var bitmap = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        bool read = codec.GetPixels(bitmap.Info, bitmap.GetPixels()) == SKCodecResult.Success;
        return read ? new(bitmap.Width, bitmap.Height, Pixels(bitmap)) : null;
    }

    /// <summary>Turns a texture into a JPEG file, on a worker; null when there are no pixels to be had.</summary>
    public static async Task<byte[]?> Jpeg(Texture texture, int quality)
    {
        var pixels = texture is RenderTexture target ? await target.Read() : texture.Pixels;
        if (pixels == null) return null;

        var (width, height) = (texture.Width, texture.Height);
        return await Main.Aside(() => Encode(pixels, width, height, SKEncodedImageFormat.Jpeg, quality));
    }

    public static byte[] Png(Color32[] pixels, int width, int height) => Encode(pixels, width, height, SKEncodedImageFormat.Png, 100);

    // The bitmap's pixels from the lowest row up.
    static Color32[] Pixels(SKBitmap bitmap)
    {
        var info = new SKImageInfo(bitmap.Width, bitmap.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var pixels = GC.AllocateUninitializedArray<Color32>(info.Width * info.Height);
        using var pixmap = bitmap.PeekPixels();
        unsafe
        {
            fixed (Color32* first = pixels) pixmap.ReadPixels(info, (IntPtr)first, info.RowBytes);
        }
        Flip(pixels, info.Width);
        return pixels;
    }

    static byte[] Encode(Color32[] pixels, int width, int height, SKEncodedImageFormat format, int quality)
    {
        var rows = (Color32[])pixels.Clone();
        Flip(rows, width);
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var image = SKImage.FromPixelCopy(info, MemoryMarshal.AsBytes(rows.AsSpan()));
        using var data = image.Encode(format, quality);
        return data.ToArray();
    }

    internal static void Flip(Span<Color32> pixels, int width)
    {
        if (width == 0) return;

        var spare = new Color32[width];
        for (int low = 0, high = pixels.Length - width; low < high; low += width, high -= width)
        {
            Span<Color32> lower = pixels.Slice(low, width), upper = pixels.Slice(high, width);
            lower.CopyTo(spare);
            upper.CopyTo(lower);
            spare.CopyTo(upper);
        }
    }
}
