namespace Pennyway.Content;

/// The small wooden room in which the band sits: eight ways from wall to wall that feed each other, and other ones reach the left ear than the right.
sealed class Chamber
{
    const float Fades = 0.5f;                                         // seconds until only a thousandth is left
    const float Wood = 0.42f;                                         // how much treble is left by each wall
    const float Scatter = 0.6f, Heard = 0.3f;

    static readonly int[] ways = [523, 641, 787, 911, 1063, 1237, 1423, 1607], edges = [113, 199];     // frames

    readonly float[][] lines = [.. ways.Select(way => new float[way])], rough = [.. edges.Select(edge => new float[edge])];
    readonly float[] keeps = [.. ways.Select(way => MathF.Pow(0.001f, way / (Fades * Score.Rate)))], dulled = new float[ways.Length];
    readonly int[] at = new int[ways.Length], rub = new int[edges.Length];

    /// Frames after which what was played before is hardly heard.
    public const int Memory = (int)(0.4f * Score.Rate);

    public void Clear()
    {
        foreach (var line in lines.Concat(rough)) Array.Clear(line);
        Array.Clear(dulled);
    }

    /// Adds to both ears what the room makes of `played`.
    public void Answer(ReadOnlySpan<float> played, Span<float> left, Span<float> right)
    {
        Span<float> back = stackalloc float[ways.Length];
        for (var i = 0; i < played.Length; i++)
        {
            var sound = played[i];
            for (var e = 0; e < rough.Length; e++)
            {   // rough edges spread each stroke
                ref var kept = ref rough[e][rub[e]];
                var spread = kept - Scatter * sound;
                kept = sound + Scatter * spread;
                sound = spread;
                if (++rub[e] == rough[e].Length) rub[e] = 0;
            }
            float sum = 0;
            for (var k = 0; k < back.Length; k++)
            {
                ref var dull = ref dulled[k];
                dull += Wood * (lines[k][at[k]] - dull);
                sum += back[k] = keeps[k] * dull;
            }
            sum *= 2f / ways.Length;
            for (var k = 0; k < back.Length; k++)
            {
                lines[k][at[k]] = sound + back[k] - sum;
                if (++at[k] == lines[k].Length) at[k] = 0;
            }
            left[i] += Heard * (back[0] - back[2] + back[4] - back[6]);
            right[i] += Heard * (back[1] - back[3] + back[5] - back[7]);
        }
    }
}
