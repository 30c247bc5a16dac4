namespace Engine;

public class SkinRenderer : Renderer
{
    public Mesh? Mesh { get; set; } = default!;
    public Node?[] Bones { get; set; } = default!;
    public Node? Root { get; set; } = default!;
    public Bounds LocalBounds { get; set; } = default!;
    public Mesh Bake() => throw new NotImplementedException();
}
