namespace Engine;

public class SizeFitter : Component
{
    public bool Width { get; set; } = default!;
    public bool Height { get; set; } = default!;
}
