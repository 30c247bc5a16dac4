namespace Engine;

public abstract class LayoutGroup : Component, ILayout
{
    public Vector4 Padding { get; set; } = default!;
    public Align Align { get; set; } = default!;
    public Vector2 Spacing { get; set; } = default!;
    public int Priority { get; set; } = default!;
    public Extent Measure(bool vertical) => throw new NotImplementedException();
}
