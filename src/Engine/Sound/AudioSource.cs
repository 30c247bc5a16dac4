namespace Engine;

public class AudioSource : Component
{
    public AudioClip? Clip { get; set; } = default!;
    public float Volume { get; set; } = default!;
    public float Pitch { get; set; } = default!;
    public float Pan { get; set; } = default!;
    public bool Loop { get; set; } = default!;
    public bool Mute { get; set; } = default!;
    public int At { get; set; } = default!;
    public bool Playing => throw new NotImplementedException();
    public void Play() => throw new NotImplementedException();
    public void Pause() => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
    public Tween FadeTo(float volume, float seconds) => throw new NotImplementedException();
}
