using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Changes a node's sounds block by block, on the audio thread.</summary>
public interface IAudioFilter
{
    void Process(Span<float> block, int channels);
}

/// <summary>Takes the brightness out of a node's sounds, as a wall or a closed door does.</summary>
public class LowPass : Component, IAudioFilter
{
    const int StepFrames = 32;      // frames between two steps of a moving cut-off
    const float GlideShare = 0.12f; // share of the way per step
    const float Damping = 1.4142f;  // no bump at the cut-off

    volatile float cut = 5000;

    // The audio thread's own; left and right go through side by side.
    float current;
    Vector2 first, second;

    /// <summary>The pitch, in hertz, above which sounds are dulled.</summary>
    public float Cut { get => cut; set => cut = float.IsFinite(value) ? Math.Clamp(value, 10, 22000) : 22000; }

    public void Process(Span<float> block, int channels)
    {
        if (channels != 2) return;

        var goal = MathF.Min(cut, Sound.Rate * 0.45f);
        if (current == 0) current = goal;
        var frames = MemoryMarshal.Cast<float, Vector2>(block);
        for (var at = 0; at < frames.Length; at += StepFrames)
        {
            current += (goal - current) * GlideShare;
            Filter(frames.Slice(at, Math.Min(StepFrames, frames.Length - at)), MathF.Tan(MathF.PI * current / Sound.Rate));
        }
    }

    // Each state follows from the one before it in a single step, so that the processor hardly waits between frames.
    void Filter(Span<Vector2> frames, float warp)
    {
        var share = 2 / (1 + warp * (warp + Damping));
        Vector2 keep = new(share - 1), turn = new(share * warp), lift = new(share * warp * warp), hold = Vector2.One - lift;
        var hush = new Vector2(1e-18f);     // keeps silence away from numbers so small that the processor stumbles
        Vector2 first = this.first, second = this.second;
        for (var i = 0; i < frames.Length; i++)
        {
            var sound = frames[i] + hush;
            var before = second;
            second = Vector2.MultiplyAddEstimate(turn, first, Vector2.MultiplyAddEstimate(hold, second, lift * sound));
            first = Vector2.MultiplyAddEstimate(keep, first, turn * (sound - before));
            frames[i] = 0.5f * (before + second);
        }
        (this.first, this.second) = (first, second);
    }
}
