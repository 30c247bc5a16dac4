/*
 * Works out three endless background sounds as functions that give one sample per call. Each
 * factory makes its own noise and filters and the returned function keeps them, so it has to be
 * sampled in order and by one loop only. BuildLife hands the results to MakeLoop.
 */
using static Pennyway.Synth;
using Wave = System.Func<float, float>;

namespace Pennyway;

// What the street always sounds of: air, people, tyres. Loops without an end.
partial class StreetSounds
{
    static readonly (int Seed, float Pitch, float Share)[] talkersData =
        [(21, 118, 1), (22, 205, 0.8f), (23, 142, 0.65f), (24, 228, 0.55f), (25, 168, 0.45f)];
    static readonly (int Samples, float Gain)[] echoes = [(1630, 0.35f), (3660, 0.22f)];

    static Wave AirWave()
    {
        var pink = new Pink();
        Lowpass far = new(320), farther = new(320);
        Bandpass wind = new(700, 0.45f), leaves = new(2200, 0.6f);
        return t =>
        {
            var air = pink.Next();
            // Both swings, of 8 s and 8/3 s, fit a whole number of times into the 8 s that
            // BuildLife asks for, so the loudness meets itself at the seam.
            var gust = 0.78f + 0.14f * MathF.Sin(MathF.Tau * t / 8) + 0.08f * MathF.Sin(MathF.Tau * 3 * t / 8 + 1.1f);
            return gust * (0.9f * farther.Next(far.Next(air)) + 1.8f * wind.Next(air) + 0.25f * leaves.Next(air));
        };
    }

    // Five people, and the house fronts that give them back.
    static Wave MurmurWave()
    {
        const int echoSamples = 4096;
        var talkers = talkersData.Select(person => (Voice: new Talker(person.Seed, person.Pitch), person.Share)).ToArray();
        var pink = new Pink();
        var steps = new Bandpass(600, 0.6f);
        Lowpass wall = new(1700), window = new(1700);
        var said = new float[echoSamples];
        var at = 0;
        return _ =>
        {
            var now = 0.5f * steps.Next(pink.Next());
            foreach (var (voice, share) in talkers) now += share * voice.Next();
            var heard = now;
            // The mask wraps positions below zero too: at 100, the delay of 1630 reads slot 2566.
            // This needs a power of two as the buffer's size and no delay longer than it.
            foreach (var (samples, gain) in echoes) heard += gain * said[at - samples & echoSamples - 1];
            // Stored without its echoes, so that they don't echo again.
            said[at] = now;
            at = at + 1 & echoSamples - 1;
            return window.Next(wall.Next(heard));
        };
    }

    static Wave TyresWave()
    {
        var pink = new Pink();
        Bandpass road = new(650, 0.7f), spray = new(1900, 0.9f);
        var weight = new Lowpass(240);
        return t =>
        {
            var noise = pink.Next();
            var engine = Sine(78, t) + 0.5f * Sine(156, t) + 0.3f * Sine(234, t) + 0.18f * Sine(312, t);
            var hiss = 2.2f * road.Next(noise) + 0.5f * spray.Next(noise) + 0.6f * weight.Next(noise);
            return 0.06f * engine + (0.9f + 0.1f * Sine(9, t)) * hiss;
        };
    }
}
