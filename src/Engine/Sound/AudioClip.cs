namespace Engine;

/// <summary>Samples to be played: written once from the main thread and silent until then, or made while they play.</summary>
public class AudioClip : Thing
{
    /// <summary>What a sample counts in steps of 16 bits; the loudest ones go beyond 1.</summary>
    internal const float Step = 1f / 16384;

    // Never written after it is published here, so the mixer cannot read a half-written clip.
    volatile short[]? samples;

    public AudioClip(string name, int frames, int channels = 1, int rate = 44100)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(frames);
        ArgumentOutOfRangeException.ThrowIfLessThan(rate, 1);
        if (channels is not (1 or 2)) throw new ArgumentOutOfRangeException(nameof(channels), channels, "A clip is mono or stereo.");

        Name = name;
        (Frames, Channels, Rate) = (frames, channels, rate);
    }

    public int Frames { get; }
    public int Channels { get; }
    public int Rate { get; }

    internal short[]? Samples => samples;

    /// <summary>Makes a block from the given frame on; runs on a worker.</summary>
    internal Action<int, Span<float>>? Fill { get; private init; }

    /// <summary>Puts samples into the clip, from frame `at` on.
    /// Those of stereo clips lie side by side; what does not fit is left out.</summary>
    public void Write(ReadOnlySpan<float> samples, int at = 0)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(at);
        var first = Math.Min(at, Frames) * Channels;
        var count = Math.Min(samples.Length, Frames * Channels - first);
        var next = new short[Frames * Channels];
        if (count < next.Length) this.samples?.CopyTo(next, 0);
        for (var i = 0; i < count; i++) next[first + i] = (short)Math.Clamp(MathF.Round(samples[i] / Step), short.MinValue, short.MaxValue);
        this.samples = next;
    }

    /// <summary>Takes over the samples of a clip of the same length, which may be gone afterwards.</summary>
    public void Share(AudioClip other)
    {
        if ((other.Frames, other.Channels) != (Frames, Channels))
            throw new ArgumentException($"{other.Frames} frames for a clip of {Frames}", nameof(other));
        samples = other.samples;
    }

    /// <summary>A clip made block by block, a second ahead of what is heard. `fill` gets the first frame and the block;
    /// it must answer the same for the same frame, because loops and jumps ask again.</summary>
    public static AudioClip Streamed(string name, int frames, Action<int, Span<float>> fill, int channels = 1) =>
        new(name, frames, channels) { Fill = fill };
}
