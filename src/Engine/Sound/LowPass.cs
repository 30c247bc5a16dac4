namespace Engine;

public class LowPass : Component, IAudioFilter
{
    public float Cut { get; set; } = default!;
    public void Process(Span<float> block, int channels) => throw new NotImplementedException();
}
