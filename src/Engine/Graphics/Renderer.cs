namespace Engine;

public abstract class Renderer : Component
{
    public Material[] Materials { get; set; } = default!;
    public bool Hidden { get; set; } = default!;
    public int Order { get; set; } = default!;
    public Color? Tint { get; set; } = default!;
    public Color? TintAt(int slot) => throw new NotImplementedException();
    public void TintAt(int slot, Color? tint) => throw new NotImplementedException();
    public Bounds Bounds => throw new NotImplementedException();
    public bool Seen => throw new NotImplementedException();
    public Action<bool>? SeenChanged { get; set; } = default!;
}
