namespace Engine;

/// <summary>A texture that cameras draw into. Without a device it stays empty and reads as null.</summary>
public class RenderTexture : Texture
{
    const int MostServed = 2;

    static readonly List<Color32[]> served = [];         // arrays kept for the next film of as many pixels

    public RenderTexture(int width, int height, int samples = 1) : base(width, height) => Samples = samples;

    internal int Samples { get; }
    /// <summary>How often something was drawn into it.</summary>
    internal int Drawn { get; set; }
    internal override long PictureVersion => base.PictureVersion + Drawn;

    /// <summary>Has the device make room for it now, which may take as long as drawing it.</summary>
    public void Prepare() => Painter.Now?.Prepare(this);

    /// <summary>Copies its picture into another texture, scaled smoothly to that one's size.</summary>
    public void CopyTo(RenderTexture other) => Painter.Now?.Copy(this, other);

    /// <summary>Reads its pixels back; null without a device. `into`: an array that has served before for as many pixels.</summary>
    public Task<Color32[]?> Read(Color32[]? into = null) => Painter.Now?.Read(this, into) ?? Task.FromResult<Color32[]?>(null);

    /// <summary>What was filmed as a picture to keep, which takes no device memory while nobody looks at it.
    /// The film is gone after it.</summary>
    public Texture Develop(int width, int height, string name)
    {
        DrawPhase.Leave();
        var print = new RenderTexture(width, height);
        CopyTo(print);
        var picture = new Texture(width, height) { Name = name };
        if (print.Read(Served(width * height)) is { IsCompletedSuccessfully: true, Result: { } pixels }) Keep(picture, pixels);
        print.DestroyNow();
        DestroyNow();
        return picture;
    }

    static async void Keep(Texture picture, Color32[] pixels)
    {
        picture.Set(pixels);
        await picture.Pack(() => pixels);
        if (served.Count == MostServed) served.RemoveAt(0);
        served.Add(pixels);
    }

    static Color32[]? Served(int pixels)
    {
        int at = served.FindIndex(one => one.Length == pixels);
        if (at < 0) return null;
        var found = served[at];
        served.RemoveAt(at);
        return found;
    }
}
