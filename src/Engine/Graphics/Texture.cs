namespace Engine;

/// A picture for surfaces, sprites and the interface. Row 0 is the lowest; colours are sRGB, not premultiplied.
public class Texture : Thing
{
    Color32[]? pixels;
    Drawing? picture;

    public Texture(int width, int height, Color32[]? pixels = null)
    {
        Width = width;
        Height = height;
        this.pixels = pixels;
    }

    public int Width { get; }
    public int Height { get; }
    public bool Repeat { get; set; }
    public bool Smooth { get; set; } = true;

    /// Grows whenever the pixels change, so that a device knows when to send them again.
    internal int Version { get; private set; } = 1;

    /// What a device keeps for this texture.
    internal object? OnDevice { get; set; }

    /// The pixels; a painted picture is painted now. None for a blank texture.
    internal Color32[]? Pixels
    {
        get
        {
            if (picture == null) return pixels;

            pixels = picture.Paint(Width, Height);
            picture = null;
            return pixels;
        }
    }

    public void Set(Color32[] pixels)
    {
        if (pixels.Length != Width * Height) throw new ArgumentException($"{pixels.Length} pixels for a texture of {Width} × {Height}", nameof(pixels));

        this.pixels = pixels;
        picture = null;
        Version++;
    }

    /// Painted when it is first drawn, so a run without a device paints nothing.
    public static Texture Painted(int width, int height, Drawing picture) => new(width, height) { picture = picture };

    /// A PNG or JPEG file as a texture; null when it is neither.
    public static Texture? Decode(byte[] file) => ImageCodec.Decode(file);

    public Task<byte[]?> Jpeg(int quality) => ImageCodec.Jpeg(this, quality);

    internal override void Released() => Painter.Now?.Forget(this);
}
