/*
 * Describes each sound as a function from seconds to a sample and hands it to Make with a name and
 * a length. DoorBell returns such a function, which serves the two door sounds and, delayed, the
 * opening of the shop.
 */
using static Pennyway.SoundBank;
using static Pennyway.Synth;

namespace Pennyway;

/// <summary>The sounds of doors, bells and the shop's opening.</summary>
static class DoorWaves
{
    /// <summary>
    /// Ratio, decay and the weights of a bell are read with one index, as are hit and force below:
    /// change their lengths together.
    /// </summary>
    static readonly float[] bellRatio = [1, 2.76f, 4.07f, 5.4f];
    static readonly float[] bellDecay = [1.1f, 0.55f, 0.32f, 0.2f];
    static readonly float[] bellHit = [0, 0.19f, 0.41f];
    static readonly float[] bellForce = [1, 0.55f, 0.25f];
    static readonly float[] deepBell = [1, 0.55f, 0.3f, 0.18f];
    static readonly float[] brightBell = [1, 0.4f, 0.4f, 0.15f];
    static readonly int[] openingRun = [67, 72, 76, 79];

    public static void Build()
    {
        Make("door_a", 1.9f, DoorBell(1480, deepBell));
        Make("door_b", 1.9f, DoorBell(1560, brightBell));
        Make("shop_open", 2.4f, ShopOpenWave());
    }

    // A bell on a spring: one strike and two rebounds, a little sharper.
    static Func<float, float> DoorBell(float hz, float[] weights) => t =>
    {
        var sum = 0f;
        for (var i = 0; i < bellHit.Length; i++)
        {
            var since = t - bellHit[i];
            // At t = 0.3 the strikes at 0 and 0.19 sound, and the one at 0.41 is still to come.
            if (since < 0) continue;
            var pitch = i == 0 ? hz : 1.015f * hz;
            for (var j = 0; j < bellRatio.Length; j++)
                sum += bellForce[i] * weights[j] * Sine(pitch * bellRatio[j], since) * Envelope(since, 0.0015f, bellDecay[j]);
            sum += bellForce[i] * 0.6f * HighNoise() * Envelope(since, 0.0005f, 0.004f);
        }
        // Strikes and partials add up to more than 1; tanh bends the sum back between -1 and 1.
        return MathF.Tanh(0.65f * sum);
    };

    static Func<float, float> ShopOpenWave()
    {
        // Kept outside the returned function, because the filter must remember its state from one
        // sample to the next.
        var sign = new Bandpass(1800, 2);
        var bell = DoorBell(1480, deepBell);
        return t =>
        {
            var sum = 0.7f * (Knock(t) + Knock(t - 0.07f));
            sum += 0.8f * sign.Next(Noise()) * (Envelope(t, 0.001f, 0.01f) + Envelope(t - 0.07f, 0.001f, 0.01f)) + 0.5f * bell(t - 0.12f);
            sum += Melody(openingRun, t - 0.55f, 0.1f, 0.4f, 0.9f, 0.7f, Kalimba);
            return sum + 0.35f * (Pad(Note(72), t - 0.95f, 0.3f, 0.8f) + Pad(Note(76), t - 0.95f, 0.3f, 0.8f));
        };

        static float Knock(float t) => Sweep(380, 160, t, 0.03f) * Envelope(t, 0.001f, 0.03f);
    }
}
