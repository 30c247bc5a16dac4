namespace Engine;

public class Touch
{
    public int Id => throw new NotImplementedException();
    public Vector2 At => throw new NotImplementedException();
    public Vector2 Delta => throw new NotImplementedException();
    public Vector2 Start => throw new NotImplementedException();
    public bool Dragged => throw new NotImplementedException();
    public Component? Target { get; set; } = default!;
}
