namespace Engine;

/// A texture that cameras draw into. Without a device it stays empty and reads as null.
public class RenderTexture : Texture
{
    public RenderTexture(int width, int height, int samples = 1) : base(width, height) => Samples = samples;

    internal int Samples { get; }
    /// How often something was drawn into it.
    internal int Drawn { get; set; }

    /// Scales, bilinear.
    public void CopyTo(RenderTexture other) => Painter.Now?.Copy(this, other);

    /// `into`: an array that has served before for as many pixels.
    public Task<Color32[]?> Read(Color32[]? into = null) => Painter.Now?.Read(this, into) ?? Task.FromResult<Color32[]?>(null);

    /// What was filmed as a picture to keep, which takes no device memory while nobody looks at it. The film is gone after it.
    public Texture Develop(int width, int height, string name)
    {
        DrawPhase.Leave();
        var print = new RenderTexture(width, height);
        CopyTo(print);
        var picture = new Texture(width, height) { Name = name };
        if (print.Read() is { IsCompletedSuccessfully: true, Result: { } pixels })
        {
            picture.Set(pixels);
            _ = picture.Pack(() => pixels);
        }
        print.DestroyNow();
        DestroyNow();
        return picture;
    }
}
