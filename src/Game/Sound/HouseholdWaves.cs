/*
 * Builds its sounds from swept tones and noise under short envelopes, each a function of the
 * seconds since the clip began. Build makes the single clips, BuildPlaces the families of takes
 * for goods put down. The small functions below are parts of these sounds; a caller delays one by
 * subtracting its start from t.
 */
using static Pennyway.SoundBank;
using static Pennyway.Synth;

namespace Pennyway;

/// <summary>The sounds of boxes, bags and mist, and how goods sound when they are put down:
/// a family of three takes for each kind.</summary>
static class HouseholdWaves
{
    public static void Build()
    {
        Make("sneeze", 0.42f, t => Ah(t) + Choo(t));
        Make("bonk", 0.22f, t =>
            Sweep(440, 150, t, 0.12f) * Soft(t, 0.002f, 0.07f)
            + 0.45f * Sine(880, t) * Envelope(t, 0.001f, 0.012f)
            + 0.3f * Tick(t));
        var feet = new Lowpass(1800);                                     // quick and little
        // Fifteen steps a second, nine in the clip. The cube narrows each to a patter, as half
        // strength becomes an eighth, and the last factor reaches zero just at the clip's end.
        Make("scurry", 0.6f, t =>
            feet.Next(Noise()) * MathF.Pow(0.5f + 0.5f * Sine(15, t), 3) * Clamp01(t / 0.04f) * Clamp01((0.6f - t) / 0.3f));
        var siren = new Lowpass(3000);
        // Four tones of 0.15 s fill 0.6 s; the rest of the clip is for the last one to die away.
        Make("thief_alarm", 0.66f, t => 0.85f * siren.Next(Step(t)) + 0.3f * Bell(1976, t, 0.12f));
        Make("chat_pop", 0.16f, t =>
            Sweep(520, 980, t, 0.07f) * Soft(t, 0.004f, 0.05f)
            + 0.25f * Sine(1960, t) * Envelope(t - 0.03f, 0.002f, 0.025f));
        Make("mist", 1.9f, t => 0.7f * Arch(t, 1.3f) * HighNoise() + Puff(t - 1.35f) + Puff(t - 1.55f) + Puff(t - 1.72f));
        Make("box_open", 0.45f, t => Tear(t) + Flap(t - 0.2f) + Flap(t - 0.29f));
        Make("box_crush", 0.35f, t =>
            0.8f * Grain(0.25f, 0.2f) * Envelope(t, 0.005f, 0.07f)
            + 0.8f * Sweep(140, 70, t, 0.12f) * Envelope(t, 0.003f, 0.08f));
        // These sines take radians: the crackle swells between about 6 and 51 times a second, as
        // the inner sine speeds it up and slows it down.
        Make("bag", 0.22f, t =>
            1.6f * (0.45f * MathF.Sin(180 * t + 3 * MathF.Sin(47 * t)) + 0.55f) * HighNoise() * Envelope(t, 0.006f, 0.07f));
    }

    static float Ah(float t) => t < 0.2f ? 0.25f * Arch(t, 0.2f) * HighNoise() : 0;
    /// <summary>
    /// Starts 0.04 s after Ah has ended; that gap is the held breath.
    /// </summary>
    static float Choo(float t) => t > 0.24f ? Envelope(t - 0.24f, 0.002f, 0.07f) * (0.9f * HighNoise() + 0.4f * Sine(900, t)) : 0;
    static float Tear(float t) => t < 0.16f ? 1.4f * (0.5f * MathF.Sin(900 * t) + 0.5f) * HighNoise() * Envelope(t, 0.01f, 0.08f) : 0;

    // High, low, high, low; the last tone dies away.
    static float Step(float t)
    {
        const float each = 0.15f;
        // Past 0.6 s the step stays at 3 and since grows beyond 0.15. At t = 0.63 it is 0.18, and
        // the tone has fallen to 0.37 of its strength.
        var step = Math.Min(3, (int)(t / each));
        var since = t - each * step;
        var dies = since < each ? 1 : MathF.Exp((each - since) / 0.03f);
        return Odd(step % 2 == 0 ? 988 : 740, since, 5) * Soft(since, 0.006f, 0.2f) * dies;
    }

    static float Puff(float t) => 0.35f * Sweep(1400, 2200, t, 0.04f) * Envelope(t, 0.001f, 0.02f);

    static float Flap(float t)
    {
        if (t < 0) return 0;
        return 0.7f * (Sweep(170, 90, t, 0.06f) * Envelope(t, 0.002f, 0.04f) + 0.3f * Noise() * Envelope(t, 0.001f, 0.012f));
    }

    public static void BuildPlaces()
    {
        // MarketSounds looks these families up by name in PlaceTakes, so a name changed here has
        // to change there.
        Takes("place_box", 0.16f, () => t =>
            Sweep(190, 110, t, 0.09f) * Envelope(t, 0.002f, 0.06f) + 0.35f * Noise() * Envelope(t, 0.001f, 0.02f));
        Takes("place_can", 0.2f, () => t =>
            0.4f * Tin(t)
            + 0.6f * HighNoise() * Envelope(t, 0.0005f, 0.003f)
            + 0.3f * Sweep(260, 160, t, 0.05f) * Envelope(t, 0.001f, 0.03f));
        Takes("place_glass", 0.4f, () => t => 0.4f * Tick(t) + 0.35f * Glass(t));
        Takes("place_bag", 0.14f, () => t => (0.4f * MathF.Sin(260 * t) + 0.6f) * HighNoise() * Envelope(t, 0.004f, 0.04f), 0.7f);
        Takes("place_soft", 0.16f, () => t => Sweep(320, 120, t, 0.1f) * Envelope(t, 0.003f, 0.06f));
        Takes("place_carton", 0.12f, () => t =>
            Sweep(240, 150, t, 0.06f) * Envelope(t, 0.002f, 0.04f) + 0.2f * Noise() * Envelope(t, 0.001f, 0.015f));
    }

    /// <summary>
    /// The higher a partial, the sooner it is gone, which makes it a clink; Glass does the same but
    /// rings about twice as long.
    /// </summary>
    static float Tin(float t) =>
        Sine(2400, t) * Envelope(t, 0.0005f, 0.06f)
        + 0.6f * Sine(3100, t) * Envelope(t, 0.0005f, 0.05f)
        + 0.35f * Sine(5200, t) * Envelope(t, 0.0005f, 0.03f)
        + 0.2f * Sine(7400, t) * Envelope(t, 0.0005f, 0.02f);

    static float Glass(float t) =>
        Sine(3200, t) * Envelope(t, 0.001f, 0.13f)
        + 0.7f * Sine(4700, t) * Envelope(t, 0.001f, 0.09f)
        + 0.3f * Sine(6900, t) * Envelope(t, 0.001f, 0.05f);
}
