namespace Engine;

public class ScrollView : Component, IDrag
{
    public RectNode? Content { get; set; } = default!;
    public RectNode? Viewport { get; set; } = default!;
    public bool Horizontal { get; set; } = default!;
    public bool Vertical { get; set; } = default!;
    public bool Elastic { get; set; } = default!;
    public float Deceleration { get; set; } = default!;
    public float Wheel { get; set; } = default!;
    public Vector2 Position { get; set; } = default!;
    public Vector2 Velocity { get; set; } = default!;
    public Action? Moved { get; set; } = default!;
    public void Stop() => throw new NotImplementedException();
    public void Begin(Touch touch) => throw new NotImplementedException();
    public void Drag(Touch touch) => throw new NotImplementedException();
    public void End(Touch touch) => throw new NotImplementedException();
}
