namespace Engine;

/// Samples to be played: written once from the main thread and silent until then, or made while they play.
public class AudioClip : Thing
{
    // Never written after it is published here, so the mixer cannot read a half-written clip.
    volatile float[]? samples;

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

    internal float[]? Samples => samples;

    /// Makes a block from the given frame on; runs on a worker.
    internal Action<int, Span<float>>? Fill { get; private init; }

    /// Samples of stereo clips lie side by side; `at` counts frames. What does not fit is left out.
    public void Write(ReadOnlySpan<float> samples, int at = 0)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(at);
        var first = Math.Min(at, Frames) * Channels;
        var count = Math.Min(samples.Length, Frames * Channels - first);
        var next = new float[Frames * Channels];
        if (count < next.Length) this.samples?.CopyTo(next, 0);
        samples[..count].CopyTo(next.AsSpan(first));
        this.samples = next;
    }

    /// All samples at once, without a copy: nobody may write into the array any more.
    public void Adopt(float[] samples)
    {
        if (samples.Length != Frames * Channels) throw new ArgumentException($"{samples.Length} samples for a clip of {Frames} frames", nameof(samples));
        this.samples = samples;
    }

    /// Made block by block, a second ahead of what is heard. `fill` gets the first frame and the block; it must
    /// answer the same for the same frame, because loops and jumps ask again.
    public static AudioClip Streamed(string name, int frames, Action<int, Span<float>> fill, int channels = 1) => new(name, frames, channels) { Fill = fill };
}
