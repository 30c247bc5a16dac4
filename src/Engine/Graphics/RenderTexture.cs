namespace Engine;

/// A texture that cameras draw into. Without a device it stays empty and reads as null.
public class RenderTexture : Texture
{
    public RenderTexture(int width, int height, int samples = 1) : base(width, height) => Samples = samples;

    internal int Samples { get; }

    /// Scales, bilinear.
    public void CopyTo(RenderTexture other) => Painter.Now?.Copy(this, other);

    public Task<Color32[]?> Read() => Painter.Now?.Read(this) ?? Task.FromResult<Color32[]?>(null);
}
