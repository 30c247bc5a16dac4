namespace Engine;

public class Canvas : Component
{
    public int Order { get; set; } = default!;
    public bool TakesTouches { get; set; } = default!;
    public Vector2 Reference { get; set; } = default!;
    public float Match { get; set; } = default!;
    public float Scale => throw new NotImplementedException();
    public Canvas Root => throw new NotImplementedException();
}
