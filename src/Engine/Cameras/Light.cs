namespace Engine;

public class Light : Component
{
    public Color Color { get; set; } = default!;
    public float Intensity { get; set; } = default!;
}
