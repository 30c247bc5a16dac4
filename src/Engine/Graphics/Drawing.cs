namespace Engine;

public class Drawing
{
    public Drawing(float width, float height) { }
    public Drawing Fill(string path, Color color, Color? lower = null) => throw new NotImplementedException();
    public Drawing Stroke(string path, Color color, float width) => throw new NotImplementedException();
    public Drawing Blur(float radius) => throw new NotImplementedException();
}
