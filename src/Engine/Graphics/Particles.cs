namespace Engine;

public class Particles : Renderer
{
    public int Count { get; set; } = default!;
    public float Life { get; set; } = default!;
    public float Speed { get; set; } = default!;
    public float Spread { get; set; } = default!;
    public float Gravity { get; set; } = default!;
    public float Size { get; set; } = default!;
    public Sprite? Sprite { get; set; } = default!;
    public Color[] Colors { get; set; } = default!;
    public void Play() => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
    public bool Playing => throw new NotImplementedException();
}
