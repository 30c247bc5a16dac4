namespace Pennyway;

/// <summary>Turns a source up or down on the sound thread, over one block, so that nothing crackles.</summary>
public sealed class MixGain : Component, IAudioFilter
{
    volatile float target = 1;
    float current = 1;      // only the sound thread touches it

    public float Gain { get => target; set => target = Math.Clamp(value, 0, 2); }

    public void Process(Span<float> block, int channels)
    {
        var aim = target;
        if (current == aim && aim == 1) return;
        channels = Math.Max(channels, 1);
        var frames = Math.Max(block.Length / channels, 1);
        var step = (aim - current) / frames;
        for (var i = 0; i + channels <= block.Length; i += channels)
        {
            current += step;
            for (var j = 0; j < channels; j++) block[i + j] *= current;
        }
        current = aim;
    }
}
