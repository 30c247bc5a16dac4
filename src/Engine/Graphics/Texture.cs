namespace Engine;

/// A picture for surfaces, sprites and the interface. Row 0 is the lowest; colours are sRGB, not premultiplied.
public class Texture : Thing
{
    static readonly List<Texture> expected = [];         // painted ahead, and not with the device yet

    Color32[]? pixels, painted;
    Drawing? picture;
    Task<Color32[]>? ahead;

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
    internal Color32[]? Pixels => pixels ??= Painting is { } premultiplied ? Array.ConvertAll(premultiplied, static pixel => pixel.Unmultiplied()) : null;

    /// A painted picture as the device wants it, premultiplied; null for all others. It is painted now, unless it was.
    internal Color32[]? Painting
    {
        get
        {
            if (picture == null) return painted;

            painted = ahead?.GetAwaiter().GetResult() ?? picture.Paint(Width, Height);
            (picture, ahead) = (null, null);
            return painted;
        }
    }

    /// The pixel at a place from 0 to 1; white where there are none.
    public Color At(Vector2 place)
    {
        if (Pixels is not { } all) return new(1, 1, 1);
        int x = Math.Clamp((int)(place.X * Width), 0, Width - 1), y = Math.Clamp((int)(place.Y * Height), 0, Height - 1);
        return all[y * Width + x];
    }

    public void Set(Color32[] pixels)
    {
        if (pixels.Length != Width * Height) throw new ArgumentException($"{pixels.Length} pixels for a texture of {Width} × {Height}", nameof(pixels));

        this.pixels = pixels;
        (picture, painted, ahead) = (null, null, null);
        Version++;
    }

    /// Painted when it is first drawn, so a run without a device paints nothing.
    public static Texture Painted(int width, int height, Drawing picture) => new(width, height) { picture = picture };

    /// A worker paints it now and the device takes it as soon as it is ready, so that the first who shows it need not wait.
    public void PaintAhead()
    {
        if (picture is not { } drawing || ahead != null || !Screen.Live) return;
        ahead = Task.Run(() => drawing.Paint(Width, Height));
        expected.Add(this);
    }

    /// One a frame.
    internal static void Deliver(Painter device)
    {
        for (int i = 0; i < expected.Count; i++)
        {
            var texture = expected[i];
            if (texture.ahead is { IsCompleted: false }) continue;
            expected.RemoveAt(i);
            if (texture.Alive) device.Take(texture);
            return;
        }
    }

    /// A PNG or JPEG file as a texture; null when it is neither.
    public static Texture? Decode(byte[] file) => ImageCodec.Decode(file);

    public Task<byte[]?> Jpeg(int quality) => ImageCodec.Jpeg(this, quality);

    internal override void Released() => Painter.Now?.Forget(this);
}
