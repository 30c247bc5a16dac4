using System.Runtime.Intrinsics;

namespace Pennyway.Content;

/// <summary>The small wooden room in which the band sits: eight ways from wall to wall that feed each other,
/// and other ones reach the left ear than the right.</summary>
sealed class Chamber
{
    const int Ways = 8;
    const int LongestWay = 2048;                                      // frames
    const int Mask = LongestWay - 1;
    const float FadeSeconds = 0.5f;                                   // seconds until only a thousandth is left
    const float TrebleLeft = 0.42f;                                   // how much treble is left by each wall
    const float ScatterShare = 0.6f;
    const float EchoGain = 0.3f;
    const int FirstEdge = 113;                                        // frames
    const int SecondEdge = 199;

    /// <summary>The frames of sound after which what was played before is hardly heard.</summary>
    public const int Memory = (int)(0.4f * Score.Rate);

    static readonly int[] ways = [523, 641, 787, 911, 1063, 1237, 1423, 1607];
    static readonly Vector256<float> keeps = Vector256.Create([.. ways.Select(way => Pow(0.001f, way / (FadeSeconds * Score.Rate)))]);
    static readonly Vector256<float> toLeft = EchoGain * Vector256.Create(1f, 0, -1, 0, 1, 0, -1, 0);
    static readonly Vector256<float> toRight = EchoGain * Vector256.Create(0f, 1, 0, -1, 0, 1, 0, -1);

    readonly float[] air = new float[LongestWay * Ways], first = new float[LongestWay], second = new float[LongestWay];
    Vector256<float> dull;
    int at;

    public void Clear()
    {
        Array.Clear(air);
        Array.Clear(first);
        Array.Clear(second);
        dull = default;
    }

    /// <summary>Adds to both ears what the room makes of `played`.</summary>
    public void Answer(ReadOnlySpan<float> played, Span<float> left, Span<float> right)
    {
        Span<float> arrives = stackalloc float[Ways];
        for (var i = 0; i < played.Length; i++, at = at + 1 & Mask)
        {
            var sound = Spread(first, FirstEdge, Spread(second, SecondEdge, played[i]));
            for (var way = 0; way < Ways; way++) arrives[way] = air[(at - ways[way] & Mask) * Ways + way];
            dull += TrebleLeft * (Vector256.Create<float>(arrives) - dull);
            var back = keeps * dull;
            (back + Vector256.Create(sound - 2f / Ways * Vector256.Sum(back))).CopyTo(air, at * Ways);
            left[i] += Vector256.Dot(back, toLeft);
            right[i] += Vector256.Dot(back, toRight);
        }
    }

    // Rough edges turn one stroke into many.
    float Spread(float[] edge, int behind, float sound)
    {
        var before = edge[at - behind & Mask];
        var spread = before - ScatterShare * sound;
        edge[at] = sound + ScatterShare * spread;
        return spread;
    }
}
