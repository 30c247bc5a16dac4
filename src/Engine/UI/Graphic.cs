namespace Engine;

public abstract class Graphic : Component, IColored
{
    public Color Color { get; set; } = default!;
    public float Alpha { get; set; } = default!;
    public bool TakesTouches { get; set; } = default!;
    public void Redraw() => throw new NotImplementedException();
    protected virtual void Draw(UiMesh mesh) { }
    public virtual bool Hit(Vector2 screen) => throw new NotImplementedException();
}
