namespace Engine;

public class Font : Thing
{
    public Font(string name, byte[] file) { }
    public float PointSize => throw new NotImplementedException();
    public float Scale => throw new NotImplementedException();
    public float Ascent => throw new NotImplementedException();
    public float Descent => throw new NotImplementedException();
    public float BoldSpacing => throw new NotImplementedException();
    public List<Font> Fallbacks { get; set; } = default!;
    public static List<Font> Global { get; set; } = default!;
    public bool Find(int code, out Glyph glyph) => throw new NotImplementedException();
    public bool Draws(int code) => throw new NotImplementedException();
}
