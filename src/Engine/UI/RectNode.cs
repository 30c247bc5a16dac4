namespace Engine;

public class RectNode : Node
{
    public RectNode(string name, Node? parent = null) : base(name, parent) { }
    public Vector2 AnchorMin { get; set; } = default!;
    public Vector2 AnchorMax { get; set; } = default!;
    public Vector2 Pivot { get; set; } = default!;
    public Vector2 Anchored { get; set; } = default!;
    public Vector2 SizeDelta { get; set; } = default!;
    public Vector2 OffsetMin { get; set; } = default!;
    public Vector2 OffsetMax { get; set; } = default!;
    public Area Area => throw new NotImplementedException();
    public void Corners(Span<Vector3> four) => throw new NotImplementedException();
    public bool FromScreen(Vector2 screen, out Vector2 local) => throw new NotImplementedException();
    public void Relayout() => throw new NotImplementedException();
}
