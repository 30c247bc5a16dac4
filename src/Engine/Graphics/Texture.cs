using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A picture for surfaces, sprites and the interface. Row 0 is the lowest; colours are sRGB, not premultiplied.</summary>
public class Texture : Thing
{
    const int PixelsPerFrame = 1 << 18;                  // pixels that the device takes ahead
    const int UnpackedAhead = 8;                         // pictures that wait for it

    static readonly List<Texture> expected = [];         // painted ahead, and not with the device yet
    static readonly List<Texture> fitted = [];           // textures that are as large as the window
    static Task<PackedPixels?> packing = Task.FromResult<PackedPixels?>(null);

    Color32[]? pixels;                                   // or, to be made whenever somebody wants them:
    Drawing? picture;
    Task<PixelBlock>? ahead;
    PackedPixels? packed;
    bool fits, seldom;
    int paintedWidth;                                    // width at which it was last painted

    public Texture(int width, int height, Color32[]? pixels = null)
    {
        Width = width;
        Height = height;
        this.pixels = pixels;
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>Some of its pixels in texture coordinates.</summary>
    public Area Part(Area pixels) => new(pixels.X / Width, pixels.Y / Height, pixels.Width / Width, pixels.Height / Height);

    public bool Repeat { get; set; }
    public bool Smooth { get; set; } = true;

    /// <summary>A number that grows whenever the pixels change, so that a device knows when to send them again.</summary>
    internal int Version { get; private set; } = 1;

    /// <summary>A number for what it shows: another one as soon as it is another picture, or looks otherwise.</summary>
    internal virtual long PictureVersion => ((long)RuntimeHelpers.GetHashCode(this) << 32) + 31 * Version;

    /// <summary>What a device keeps for this texture.</summary>
    internal object? OnDevice { get; set; }

    /// <summary>Whether whoever shows it has nothing to wait for.</summary>
    public bool Ready => OnDevice != null || picture == null || !Screen.Live;

    /// <summary>Whether its picture is still to come: nothing shows.</summary>
    internal bool Blank => pixels == null && picture == null && packed == null;

    /// <summary>Whether it is blank where somebody looks already.</summary>
    public bool Awaited => Blank && OnDevice != null;

    /// <summary>Whether a worker paints it anew, and the device still has what it was.</summary>
    public bool Outdated => ahead != null && OnDevice != null;

    /// <summary>Whether it is one of many pictures, of which only those on show are with a device.</summary>
    internal bool Packed => packed != null;

    /// <summary>The pixels, as many as planned; a painted picture is painted now. None for a blank texture.</summary>
    internal Color32[]? Pixels
    {
        get
        {
            if (pixels != null) return pixels;
            using var made = picture?.Paint(Width, Height) ?? (packed != null ? PixelBlock.Unpack(packed) : null);
            if (made == null) return null;
            var all = made.Level(0).ToArray();
            for (int i = 0; i < all.Length; i++) all[i] = all[i].Unmultiplied();
            return all;
        }
    }

    /// <summary>The pixel at a place from 0 to 1, for palettes:
    /// white in what is painted or packed, which would have to be made anew for each.</summary>
    public Color At(Vector2 place)
    {
        if (pixels is not { } all) return Color.White;
        int x = Math.Clamp((int)(place.X * Width), 0, Width - 1), y = Math.Clamp((int)(place.Y * Height), 0, Height - 1);
        return all[y * Width + x];
    }

    /// <summary>Its pixels as the device wants them: premultiplied, with smaller copies.
    /// Of what was painted or packed nobody else keeps one.</summary>
    internal PixelBlock Make()
    {
        if (packed == null && picture == null) return Plain();

        var painted = ahead?.GetAwaiter().GetResult() ?? (packed != null ? PixelBlock.Unpack(packed).Shrink() : Paint(picture!));
        ahead = null;
        paintedWidth = painted.Size(level: 0).Width;
        return painted;
    }

    /// <summary>Has a worker unpack it, because the device will ask for it in this frame,
    /// and perhaps for many others: several are done side by side.</summary>
    internal void UnpackAhead()
    {
        if (packed != null && ahead == null && OnDevice == null) ahead = Unpacking(packed);
    }

    static Task<PixelBlock> Unpacking(PackedPixels packed) => Task.Run(() => PixelBlock.Unpack(packed).Shrink());

    PixelBlock Plain()
    {
        var block = new PixelBlock(Width, Height);
        if (pixels != null) PixelBlock.Premultiply(pixels, block.Level(0));
        else block.Level(0).Clear();
        return Smooth ? block.Shrink() : block;
    }

    // Workers paint too, so nothing is noted here.
    PixelBlock Paint(Drawing picture) => picture.Paint(PixelsShown(Width), PixelsShown(Height)).Shrink();

    // How many pixels of a side the window shows.
    int PixelsShown(int side) => fits ? Maths.Round(side * Screen.Fineness) : side;

    public void Set(Color32[] pixels)
    {
        if (pixels.Length != Width * Height)
            throw new ArgumentException($"{pixels.Length} pixels for a texture of {Width} × {Height}", nameof(pixels));

        this.pixels = pixels;
        (picture, packed, ahead) = (null, null, null);
        Version++;
    }

    /// <summary>Has a worker make and pack the pixels of a picture of which there are many and few are shown at once:
    /// the device lets go of those that nobody sees for a while. The pixels come first in the array, and nobody keeps it.</summary>
    public async Task Pack(Func<Color32[]> make)
    {
        Keep(await Main.Aside(() => PixelBlock.Pack(make(), Width, Height)));
    }

    // One after the other: until it is packed, each takes a megabyte.
    async void PackPicture(Drawing drawing)
    {
        packing = packing.ContinueWith(_ =>
        {
            using var made = Paint(drawing);
            return (PackedPixels?)made.Pack();
        }, TaskScheduler.Default);
        Keep((await packing)!);
    }

    void Keep(PackedPixels done)
    {
        if (Dead) return;
        (packed, pixels, paintedWidth) = (done, null, done.Width);
        Version++;
        Painter.Now?.Forget(this);
    }

    /// <summary>A texture that is painted from a drawing when it is first drawn, so a run without a device paints nothing.</summary>
    public static Texture Painted(int width, int height, Drawing picture) => new(width, height) { picture = picture };

    /// <summary>A picture for large sheets: painted no finer than the window shows it, and anew when the window has grown.
    /// `seldom`: once painted ahead it is packed, and the device has it only while it is shown.</summary>
    public static Texture Fitted(int width, int height, Drawing picture, bool seldom = false)
    {
        var texture = Painted(width, height, picture);
        (texture.fits, texture.seldom) = (true, seldom);
        fitted.Add(texture);
        return texture;
    }

    /// <summary>Whether large sheets have to be painted finer, because the window shows more than before.</summary>
    internal static bool Outgrown { get; set; }

    // Somebody has it, painted for a smaller window.
    bool TooCoarse => (OnDevice != null || packed != null) && ahead == null && paintedWidth < PixelsShown(Width);

    static void Refit()
    {
        Outgrown = false;
        foreach (var texture in fitted)
        {
            if (!texture.TooCoarse || texture.picture is not { } drawing) continue;
            if (Host.Now.Repeats)                        // no worker: two runs must match frame by frame
            {
                texture.packed = null;
                texture.Version++;
                continue;
            }
            if (texture.seldom)
            {
                texture.PackPicture(drawing);
                continue;
            }
            texture.ahead = Task.Run(() => texture.Paint(drawing));
            expected.Add(texture);
        }
    }

    /// <summary>Has a worker paint or unpack it now.
    /// The device takes it as soon as it is ready, so that the first who shows it need not wait.</summary>
    public void PaintAhead()
    {
        if (picture == null && packed == null || ahead != null || OnDevice != null || !Screen.Live) return;
        if (seldom && packed == null)
        {
            PackPicture(picture!);
            return;
        }
        if (packed == null) ahead = Task.Run(() => Paint(picture!));
        expected.Add(this);
    }

    /// <summary>Has a worker paint it anew, because what its drawing shows has changed.</summary>
    public void Repaint()
    {
        if (picture is not { } drawing || !Screen.Live) return;
        ahead = Task.Run(() => Paint(drawing));
        if (!expected.Contains(this)) expected.Add(this);
    }

    /// <summary>Hands finished pictures to the device: a few small ones or one large sheet a frame.
    /// While a scene is built, whoever shows a new one fetches it.</summary>
    internal static void Deliver(Painter device)
    {
        if (Outgrown && expected.Count == 0 && !World.Loading) Refit();
        int room = PixelsPerFrame;
        for (int i = 0; i < expected.Count && room > 0; i++)
        {
            var texture = expected[i];
            if (World.Loading && !texture.Outdated) continue;
            if (i < UnpackedAhead) texture.UnpackAhead();                                     // no more than are soon taken
            else if (texture.Packed) continue;                                                // nor unpacked in this frame: its turn comes
            if (texture.ahead is { IsCompleted: false }) continue;
            expected.RemoveAt(i--);
            if (texture.Outdated) texture.Version++;
            if (!texture.Alive) continue;
            device.Prepare(texture);
            room -= texture.Width * texture.Height;
        }
    }

    /// <summary>A PNG or JPEG file as a texture; null when it is neither.</summary>
    public static Texture? Decode(byte[] file) => ImageCodec.Decode(file);

    public Task<byte[]?> Jpeg(int quality) => ImageCodec.Jpeg(this, quality);

    internal override void OnReleased()
    {
        Painter.Now?.Forget(this);
        if (fits) fitted.Remove(this);
    }
}
