namespace Engine;

public class RenderTexture : Texture
{
    public RenderTexture(int width, int height, int samples = 1) : base(width, height) { }
    public void CopyTo(RenderTexture other) => throw new NotImplementedException();
    public Task<Color32[]?> Read() => throw new NotImplementedException();
}
