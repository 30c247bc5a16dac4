namespace Engine;

public class Texture : Thing
{
    public Texture(int width, int height, Color32[]? pixels = null) { }
    public int Width => throw new NotImplementedException();
    public int Height => throw new NotImplementedException();
    public bool Repeat { get; set; } = default!;
    public bool Smooth { get; set; } = default!;
    public void Set(Color32[] pixels) => throw new NotImplementedException();
    public static Texture Painted(int width, int height, Drawing picture) => throw new NotImplementedException();
    public static Texture? Decode(byte[] file) => throw new NotImplementedException();
    public Task<byte[]?> Jpeg(int quality) => throw new NotImplementedException();
}
