namespace Engine;

/// Takes the brightness out of a node's sounds, as a wall or a closed door does.
public class LowPass : Component, IAudioFilter
{
    const int Stretch = 32;         // frames between two steps of a moving cut-off
    const float Glide = 0.12f;      // share of the way per step
    const float Damping = 1.4142f;  // no bump at the cut-off

    volatile float cut = 5000;

    // The audio thread's own.
    float current;
    (float First, float Second) left, right;

    /// Hertz.
    public float Cut { get => cut; set => cut = float.IsFinite(value) ? Math.Clamp(value, 10, 22000) : 22000; }

    public void Process(Span<float> block, int channels)
    {
        if (channels is not (1 or 2)) return;

        var goal = MathF.Min(cut, Sound.Rate * 0.45f);
        if (current == 0) current = goal;
        for (var at = 0; at < block.Length; at += Stretch * channels)
        {
            current += (goal - current) * Glide;
            var warp = MathF.Tan(MathF.PI * current / Sound.Rate);
            var share = 1 / (1 + warp * (warp + Damping));
            var part = block.Slice(at, Math.Min(Stretch * channels, block.Length - at));
            Filter(part, 0, channels, warp, share, ref left);
            if (channels == 2) Filter(part, 1, channels, warp, share, ref right);
        }
    }

    static void Filter(Span<float> part, int from, int step, float warp, float share, ref (float First, float Second) state)
    {
        const float Hush = 1e-18f;  // keeps silence away from numbers so small that the processor stumbles
        var (first, second) = state;
        for (var i = from; i < part.Length; i += step)
        {
            var rest = part[i] + Hush - second;
            var band = share * (first + warp * rest);
            var low = second + warp * band;
            first = 2 * band - first;
            second = 2 * low - second;
            part[i] = low;
        }
        state = (first, second);
    }
}
