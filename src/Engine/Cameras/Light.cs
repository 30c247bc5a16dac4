namespace Engine;

/// <summary>Directional light along the node's forward. The game has one: the sun.</summary>
public class Light : Component
{
    public Color Color { get; set; } = Color.White;
    public float Intensity { get; set; } = 1;
}
