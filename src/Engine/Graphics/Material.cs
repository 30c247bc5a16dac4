namespace Engine;

public class Material : Thing
{
    public Material(string name, Look look) { }
    public Material Copy(string name) => throw new NotImplementedException();
    public Look Look => throw new NotImplementedException();
    public Color Tint { get; set; } = default!;
    public Texture? Map { get; set; } = default!;
    public Vector2 Tiling { get; set; } = default!;
    public bool Transparent { get; set; } = default!;
    public bool DepthWrite { get; set; } = default!;
    public bool TwoSided { get; set; } = default!;
    public bool OnTop { get; set; } = default!;
    public bool Outline { get; set; } = default!;
    public Texture? OutlineMap { get; set; } = default!;
    public Color OutlineColor { get; set; } = default!;
}
