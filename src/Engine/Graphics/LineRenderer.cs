namespace Engine;

public class LineRenderer : Renderer
{
    public Vector3[] Points { get; set; } = default!;
    public Func<float, float> Width { get; set; } = default!;
    public Color From { get; set; } = default!;
    public Color To { get; set; } = default!;
}
