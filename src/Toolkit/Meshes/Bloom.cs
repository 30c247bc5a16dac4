namespace Pennyway;

/// <summary>How flowers are told from leaves in a finished mesh: petals carry a trace of glow that no eye sees.</summary>
public static class Bloom
{
    const float GlowSteps = 256;
    const float Trace = 0.5f / GlowSteps;

    public static float Traced(float glow) => MathF.Round(glow * GlowSteps) / GlowSteps + Trace;

    /// <summary>The glow for a corner that changes it but stays what it is: petal or not.</summary>
    public static float Keep(Color paint, float glow) => Is(paint) ? Traced(glow) : MathF.Round(glow * GlowSteps) / GlowSteps;

    /// <summary>Whether a corner of this colour belongs to a petal.</summary>
    public static bool Is(Color paint) => paint.A * GlowSteps % 1 == 0.5f;
}
