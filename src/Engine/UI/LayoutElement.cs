namespace Engine;

public class LayoutElement : Component, ILayout
{
    public bool Ignore { get; set; } = default!;
    public Vector2 Min { get; set; } = default!;
    public Vector2 Preferred { get; set; } = default!;
    public Vector2 Flexible { get; set; } = default!;
    public int Priority { get; set; } = default!;
    public Extent Measure(bool vertical) => throw new NotImplementedException();
}
