/*
 * Computes the animals' sounds as waves and plays them by name. Build hands each wave to Make or
 * MakeLoop as a function of time in seconds; the short methods then pass the same names to the
 * shop's Cue, so a name changed on one side must change on the other. The purr is handed out as a
 * clip instead, for the caller to play.
 */
using static Pennyway.SoundBank;
using static Pennyway.Synth;

namespace Pennyway;

/// <summary>The cat, shoppers' dogs and the budgie.</summary>
public sealed class AnimalSounds(ShopSounds sounds)
{
    const float ChirpsApart = 1.5f;                                       // seconds

    static readonly string[] meows = ["meow_a", "meow_b", "meow_c"];

    float nextChirp;

    /// <summary>The cat's purr, as a loop.</summary>
    public AudioClip? Purr => Find("purr");

    public void Meow() => sounds.Cue(Any(meows), 0.48f, About(0.94f, 1.1f));
    public void Trill() => sounds.Cue("trill", 0.45f, About(0.95f, 1.08f));
    public void Sneeze() => sounds.Cue("sneeze", 0.5f, About(1.05f, 1.2f));
    public void Kibble() => sounds.Cue("kibble", 0.4f, About(0.96f, 1.04f));
    public void Woof() => sounds.Cue("woof", 0.32f, About(0.9f, 1.15f));

    /// <summary>A small bird's tune, note by note.</summary>
    public void Song(int note) => sounds.Cue("song", 0.28f, Scale(note));

    /// <summary>Lets the delivery budgie chirp; it also does so by itself with each thing that it brings.</summary>
    public void Budgie()
    {
        // A call inside the gap is dropped, not kept for later: after a chirp at 10 s, the next
        // one that sounds comes at 11.5 s or after.
        if (Time.Real < nextChirp) return;
        nextChirp = Time.Real + ChirpsApart;
        sounds.Cue("budgie", 0.22f, About(0.94f, 1.1f));
    }

    public static void Build()
    {
        Make("budgie", 0.42f, StreetSounds.BirdWave(
            [new(0, 0.07f, 3300, 4300, 0.9f), new(0.1f, 0.05f, 4600, 3700, 0.7f), new(0.18f, 0.16f, 3500, 4400, 1, Trill: 34)]), 0.8f);
        Make("woof", 0.42f, WoofWave);
        // The length goes in twice and must match: MeowWave spreads its rise, fall and loudness
        // over it.
        Make("meow_a", 0.5f, MeowWave(0.5f, 380, 0));
        Make("meow_b", 0.34f, MeowWave(0.34f, 580, 0));
        Make("meow_c", 0.55f, MeowWave(0.55f, 380, 60));
        Make("trill", 0.32f, t =>
        {
            var hz = 430 + 140 * t / 0.32f;
            return 0.6f * Arch(t, 0.32f) * (0.45f * Sine(28, t) + 0.55f) * (Sine(hz, t) + 0.35f * Sine(2 * hz, t));
        });
        Lowpass softer = new(250), softest = new(250);
        // The tones fit whole turns into 1.2 s (one breath, 30 pulses at 25 Hz), so they meet at
        // the seam; another length needs other rates.
        MakeLoop("purr", 1.2f, 0.2f, t =>
        {
            var breath = softest.Next(softer.Next(Noise()));
            var pulse = MathF.Pow(0.5f * Sine(25, t) + 0.5f, 3);
            return (0.25f * MathF.Sin(MathF.Tau * t / 1.2f) + 0.75f) * pulse * (0.5f * Sine(50, t) + 0.5f * Sine(100, t) + 8 * breath);
        });

        // Two barks, the second a little lower.
        static float WoofWave(float t)
        {
            // The first bark sounds from 0 to 0.16 s, the second from 0.22 to 0.38 s; outside
            // these `since` is negative or too large and gives silence.
            var first = t < 0.2f;
            var since = first ? t : t - 0.22f;
            if (since is < 0 or > 0.16f) return 0;
            // These are turns, not Hz: the pitch is their slope, 330 - 1040 * since, so the first
            // bark falls from 330 to about 164 Hz.
            var turns = since * (first ? 1 : 0.88f) * (330 - 520 * since);
            var throat = 0.8f * (MathF.Sin(MathF.Tau * turns) + 0.6f * MathF.Sin(2 * MathF.Tau * turns)
                + 0.3f * MathF.Sin(3 * MathF.Tau * turns));
            return MathF.Exp(-since / 0.06f) * MathF.Min(since / 0.012f, 1) * (throat + 0.5f * HighNoise());
        }
    }

    // Rises by `lift` Hz and falls back; `end` tilts its close upwards.
    static Func<float, float> MeowWave(float length, float lift, float end)
    {
        var mouth = new Bandpass(1500, 1.2f);
        return t =>
        {
            var share = t / length;
            // The lift peaks where share^0.7 is a half, at about 37% of the length, so it rises
            // faster than it falls.
            var turns = t * (520 + lift * MathF.Sin(MathF.PI * MathF.Pow(share, 0.7f)) + end * share + 12 * MathF.Sin(38 * t));
            var voice = MathF.Sin(MathF.Tau * turns) + 0.5f * MathF.Sin(2 * MathF.Tau * turns)
                + 0.25f * MathF.Sin(3 * MathF.Tau * turns) + 0.12f * MathF.Sin(4 * MathF.Tau * turns);
            // Zero at both ends, so that the clip neither starts nor stops with a click.
            var envelope = MathF.Min(share / 0.1f, 1) * MathF.Sin(MathF.PI * Clamp01(share));
            return 0.5f * envelope * (0.5f * voice + 1.2f * mouth.Next(voice) + 0.12f * HighNoise());
        };
    }
}
