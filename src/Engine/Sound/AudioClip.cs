namespace Engine;

public class AudioClip : Thing
{
    public AudioClip(string name, int frames, int channels = 1, int rate = 44100) { }
    public int Frames => throw new NotImplementedException();
    public int Channels => throw new NotImplementedException();
    public int Rate => throw new NotImplementedException();
    public void Write(ReadOnlySpan<float> samples, int at = 0) => throw new NotImplementedException();
    public bool Read(Span<float> into, int at = 0) => throw new NotImplementedException();
    public static AudioClip Streamed(string name, int frames, Action<int, Span<float>> fill) => throw new NotImplementedException();
}
