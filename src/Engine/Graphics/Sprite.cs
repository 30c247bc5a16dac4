namespace Engine;

public class Sprite : Thing
{
    public Sprite(Texture texture, Area pixels, Vector2 pivot, float pixelsPerUnit = 100, Vector4 border = default) { }
    public Texture Texture => throw new NotImplementedException();
    public Area Pixels => throw new NotImplementedException();
    public Vector2 Pivot => throw new NotImplementedException();
    public Vector2 Size => throw new NotImplementedException();
    public float PixelsPerUnit => throw new NotImplementedException();
    public Vector4 Border => throw new NotImplementedException();
}
