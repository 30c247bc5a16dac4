/*
 * Plays the effects of the vending machines and synthesises their waves on demand. Each public
 * method chooses a name, a volume and a pitch and hands them to Machine, which builds the whole
 * set if that name isn't in the sound bank yet and then cues it. The waves are functions of time
 * in seconds. Filters and noise inside them carry state from one sample to the next, so a wave has
 * to be rendered in order of time and can't share its filter with another.
 */
using static Pennyway.SoundBank;
using static Pennyway.Synth;

namespace Pennyway;

/// <summary>The sounds of the vending machines: the coin that is tossed, keys, lock,
/// coil, leap, fall, flap, jingle, and the can that is opened and drunk.</summary>
public sealed class VendingSounds(ShopSounds sounds)
{
    // The machine's own working grows quieter with the room, but never below half.
    float Hum => sounds.RoomVolume * 0.5f + 0.5f;

    /// <summary>
    /// Sounds multiplied by Hum follow the room's volume; latch, ratchet, clunk, toss and jingle
    /// keep a fixed one.
    /// </summary>
    public void Key() => Machine("vend_key", 0.28f * Hum, About(0.96f, 1.05f));
    public void Unlock() => Machine("vend_latch", 0.34f, About(0.97f, 1.03f));
    public void Ratchet() => Machine("vend_ratchet", 0.24f, About(0.94f, 1.08f));
    public void Clunk() => Machine("vend_clunk", 0.3f, About(0.95f, 1.06f));
    public void Whirr() => Machine("vend_whirr", 0.22f * Hum, About(0.97f, 1.03f));
    /// <summary>
    /// One wave serves both cases: a can lands louder and near the recorded pitch, anything else
    /// softer and 1.3 to 1.42 times as high.
    /// </summary>
    public void Drop(bool can) => Machine("vend_drop", (can ? 0.4f : 0.26f) * Hum, can ? About(0.96f, 1.03f) : About(1.3f, 1.42f));
    public void Toss() => Machine("vend_toss", 0.2f, About(0.98f, 1.03f));
    public void Spring() => Machine("vend_spring", 0.24f * Hum, About(0.95f, 1.06f));
    /// <summary>
    /// Borrows the latch wave, a quarter higher, so it needs no entry of its own in Build.
    /// </summary>
    public void Flap() => Machine("vend_latch", 0.3f * Hum, 1.25f);
    public void Gulp() => Machine("vend_gulp", 0.3f * Hum, About(0.92f, 1.1f));
    /// <summary>Plays the clunk of an item that bounces, lighter with each hop.</summary>
    public void Bounce(float hard) => Machine("vend_clunk", 0.28f * hard * Hum, 1.7f - 0.3f * hard);
    public void Jingle() => Machine("vend_jingle", 0.34f);
    public void Pssht() => Machine("vend_pssht", 0.26f * Hum, About(0.94f, 1.06f));

    // Made when first heard: many shops never have one.
    void Machine(string name, float volume, float pitch = 1)
    {
        // One missing name stands for the whole set. A name that Build doesn't make would run the
        // full synthesis again at every call.
        if (!Find(name).Alive) Build();
        sounds.Cue(name, volume, pitch);
    }

    static void Build()
    {
        Lowpass key = new(6500), latch = new(4200), ratchet = new(7000), clunk = new(5000);
        // Two clicks, the lower one 16 ms after the first; subtracting from t is how a part of a
        // wave is delayed throughout this class.
        Make("vend_key", 0.07f, t => key.Next(
            Sine(2900, t) * Envelope(t, 0.0006f, 0.004f) + 0.7f * Sine(1750, t - 0.016f) * Envelope(t - 0.016f, 0.0006f, 0.006f)), 0.6f);
        Make("vend_latch", 0.2f, t => latch.Next(
            Sine(1300, t) * Envelope(t, 0.0008f, 0.012f) + 0.6f * Sine(620, t) * Envelope(t, 0.001f, 0.02f)
            + 0.8f * Sine(150, t - 0.06f) * Envelope(t - 0.06f, 0.002f, 0.045f)), 0.7f);
        Make("vend_ratchet", 0.06f, t => ratchet.Next(
            Sine(3300, t) * Envelope(t, 0.0004f, 0.003f) + 0.6f * Sine(4700, t) * Envelope(t, 0.0004f, 0.002f)
            + 0.5f * Sine(880, t) * Envelope(t, 0.001f, 0.008f)), 0.55f);
        Make("vend_clunk", 0.36f, t => clunk.Next(
            Sine(210, t) * Envelope(t, 0.002f, 0.05f) + 0.5f * Sine(345, t) * Envelope(t, 0.002f, 0.035f)
            + 0.45f * Bell(2450, t - 0.065f, 0.07f)), 0.7f);
        Make("vend_toss", 0.5f, t => Bell(3136, t, 0.16f) + 0.5f * Bell(4186, t - 0.05f, 0.2f), 0.5f);
        // The last factor swings the loudness between 0.6 and 1.4, 27 times a second, which makes
        // the rising tone quiver like a coil.
        Make("vend_spring", 0.3f, t => Sweep(210, 620, t, 0.16f) * Soft(t, 0.012f, 0.07f) * (1 + 0.4f * Sine(27, t)), 0.55f);
        Make("vend_gulp", 0.2f, t =>
            Sweep(190, 430, t, 0.07f) * Soft(t, 0.015f, 0.03f)
            + 0.6f * Sweep(320, 170, t - 0.085f, 0.06f) * Soft(t - 0.085f, 0.01f, 0.025f), 0.6f);
        Make("vend_whirr", TurnSeconds, WhirrWave(), 0.55f);
        Make("vend_drop", 0.6f, DropWave(), 0.85f);
        // The notes C, E and G enter 0.11 s apart, and the last rings longest.
        Make("vend_jingle", 1.1f, t =>
            Bell(1046.5f, t, 0.22f) + Bell(1318.5f, t - 0.11f, 0.22f) + 1.1f * Bell(1568, t - 0.22f, 0.45f), 0.7f);
        Make("vend_pssht", 0.55f, HissWave(), 0.6f);
    }

    /// <summary>
    /// Sets both the length of the whirr and the moment its fade-out ends; apart from each other,
    /// the motor would be cut off or trail into silence.
    /// </summary>
    const float TurnSeconds = 1.1f;

    // A small motor that picks up speed, with some grit in its gears.
    static Func<float, float> WhirrWave()
    {
        var (dull, grit) = (new Lowpass(1600), new Dice(406));
        return t =>
        {
            // Climbs from 104 to 122 Hz during the first half second, then holds.
            var hz = 104 + 18 * Math.Clamp(2 * t, 0, 1);
            var motor = 0.45f * Odd(hz, t, 7) + 0.25f * Sine(2 * hz, t) + 0.12f * (2 * grit.Value() - 1) * (0.5f + 0.5f * Sine(38, t));
            // Fades in over 0.06 s and out over the last 0.12 s, so that the wave begins and ends
            // at zero without a click.
            return dull.Next(motor * Maths.Smooth(Math.Clamp(t / 0.06f, 0, 1)) * Maths.Smooth(Math.Clamp((TurnSeconds - t) / 0.12f, 0, 1)));
        };
    }

    // Something hits the tray, and the whole box answers.
    static Func<float, float> DropWave()
    {
        var (dull, crack) = (new Lowpass(2600), new Dice(911));
        return t =>
        {
            var hit = Envelope(t, 0.001f, 0.05f) * (Sine(185, t) + 0.6f * Sine(277, t) + 0.35f * Sine(415, t))
                + 0.25f * (2 * crack.Value() - 1) * Envelope(t, 0.0005f, 0.008f);
            // The box answers 0.13 s after the hit, with lower tones and a longer decay.
            var late = t - 0.13f;
            return dull.Next(0.7f * hit
                + Envelope(late, 0.002f, 0.16f) * (Sine(92, late) + 0.45f * Sine(184, late) + 0.2f * Sine(295, late)));
        };
    }

    // A can is opened.
    static Func<float, float> HissWave()
    {
        var (hiss, air) = (new Bandpass(5200, 0.8f), new Dice(77));
        // Doubling and subtracting 1 centres the noise around zero before the filter. The short
        // 950 Hz tick comes first, the hiss 12 ms later.
        return t =>
            1.4f * hiss.Next(2 * air.Value() - 1) * Soft(t - 0.012f, 0.012f, 0.16f) + 0.5f * Sine(950, t) * Envelope(t, 0.0008f, 0.01f);
    }
}
