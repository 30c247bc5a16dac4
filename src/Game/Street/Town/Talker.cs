/*
 * Gives one sample of distant babble per call of Next: a buzz with some noise, shaped by two
 * moving band filters. When a phrase runs out, Next sets a rest and has Phrase and Syllable draw
 * what follows it. It has to be called once per sample, as times, phase and filters advance one
 * step each time.
 */
using static Pennyway.Synth;

namespace Pennyway;

/// <summary>Somebody in the street who talks on and on, too far away to be understood.</summary>
sealed class Talker
{
    const int RetuneEvery = 32;                                           // samples between two steps of the mouth

    readonly Bandpass first = new(500, 4), second = new(1500, 5);
    readonly Dice dice;
    readonly float voice;
    float phase, syllable, length = 0.2f, rest, gain, tune;
    (float From, float To) low = (500, 500), high = (1500, 1500);
    int left, tick;

    public Talker(int seed, float pitch)
    {
        (dice, voice) = (new Dice(seed), pitch);
        rest = dice.Range(0, 1.2f);
        Phrase();
        Syllable();
    }

    public float Next()
    {
        if (rest > 0)
        {
            rest -= 1f / Rate;
            // The filters are fed silence, so that the last vowel rings out.
            return first.Next(0) + 0.5f * second.Next(0);
        }
        syllable += 1f / Rate;
        var share = syllable / length;
        if (share >= 1)
        {
            if (--left <= 0)
            {
                rest = dice.Range(0.25f, 1.3f);
                Phrase();
            }
            Syllable();
            share = 0;
        }
        if (tick++ % RetuneEvery == 0)
        {
            // The mouth arrives at 0.4 of the syllable and then holds the vowel.
            var glide = Maths.Smooth(Clamp01(2.5f * share));
            first.Set(low.From + glide * (low.To - low.From), 4);
            second.Set(high.From + glide * (high.To - high.From), 5);
        }
        var swell = MathF.Sin(MathF.PI * share);
        phase += (1 + 0.05f * swell) * voice * tune / Rate;
        if (phase >= 1) phase--;
        // The swell is 0 at both ends, so syllables join without a click.
        var sound = gain * swell * swell * (0.8f * (2 * phase - 1) + (share < 0.18f ? 0.6f : 0.12f) * Noise());
        return first.Next(sound) + 0.5f * second.Next(sound);
    }

    void Phrase() => (left, tune) = (dice.Range(4, 12), dice.Range(1, 1.15f));

    // The pitch sinks through a phrase, and each vowel starts where the last one ended.
    void Syllable()
    {
        (syllable, length, gain) = (0, dice.Range(0.11f, 0.26f), dice.Range(0.55f, 1));
        // Needs the tune that Phrase draws first; by a phrase's eleventh syllable it is down to
        // about 0.85 of that.
        tune *= 0.985f;
        low = (low.To, dice.Range(320f, 820f));
        high = (high.To, dice.Range(950f, 2300f));
    }
}
