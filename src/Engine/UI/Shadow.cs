namespace Engine;

public class Shadow : Component, IMeshEffect
{
    public Color Color { get; set; } = default!;
    public Vector2 Distance { get; set; } = default!;
    public virtual void Apply(UiMesh mesh) { }
}
