namespace Engine;

public class SpriteRenderer : Renderer, IColored
{
    public Sprite? Sprite { get; set; } = default!;
    public Color Color { get; set; } = default!;
    public float Alpha { get; set; } = default!;
    public Vector2? Size { get; set; } = default!;
    public bool FlipX { get; set; } = default!;
    public bool FlipY { get; set; } = default!;
}
