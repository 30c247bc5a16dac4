/*
 * Limits a block frame by frame: one gain for all channels drops at once when a peak passes the
 * ceiling and recovers slowly, then SoftClip rounds off what is left. The gain carries over from
 * block to block.
 */
namespace Pennyway;

/// <summary>The last stage before the speakers: however much happens at once, it never distorts.</summary>
public sealed class MasterLimiter : Component, IAudioFilter
{
    const float Ceiling = 0.9f;
    const float Knee = 0.8f;
    const float ReleaseSeconds = 0.08f;
    const float Absurd = 1_000_000;

    /// <summary>
    /// The share of the gap regained per frame: at 48000 Hz about 0.00026, or 63% after 0.08 s.
    /// </summary>
    readonly float release = 1 - MathF.Exp(-1 / (Sound.Rate * ReleaseSeconds));
    float gain = 1;         // only the sound thread touches it

    public void Process(Span<float> block, int channels)
    {
        if (channels < 1) return;
        if (!(gain is > 0.0001f and <= 1)) gain = 1;
        for (var i = 0; i + channels <= block.Length; i += channels)
        {
            var frame = block.Slice(i, channels);
            var peak = 0f;
            foreach (ref var sample in frame)
            {
                // Written as a negation so that NaN, which fails every comparison, is silenced
                // too.
                if (!(MathF.Abs(sample) < Absurd)) sample = 0;
                peak = MathF.Max(peak, MathF.Abs(sample));
            }
            var want = peak > Ceiling ? Ceiling / peak : 1;
            // A peak of 1.8 wants 0.5 and gets it in the same frame.
            gain = want < gain ? want : gain + release * (want - gain);
            foreach (ref var sample in frame) sample = SoftClip(sample * gain);
        }
    }

    /// <summary>
    /// The slope at the knee is 0.2 * 5 = 1, so the curve joins without a kink and levels off at 1.
    /// </summary>
    static float SoftClip(float y) => y switch
    {
        > Knee => Knee + 0.2f * MathF.Tanh(5 * (y - Knee)),
        < -Knee => -Knee - 0.2f * MathF.Tanh(5 * (-Knee - y)),
        _ => y
    };
}
