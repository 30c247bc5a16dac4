namespace Pennyway.Content;

/// How an instrument sounds: overtones that each ring for their time, what its body and the hand add. Times in seconds.
/// `Hold` keeps a note up for its length (bellows, breath); else it only dies away.
sealed record Instrument(float Attack, float Release, Overtone[] Overtones, bool Hold = false)
{
    public Overtone[] Body { get; init; } = [];      // the wood that every note knocks on; its ratios are in Hz
    public Hiss? Noise { get; init; }
    public float Tremolo { get; init; }              // the share by which the loudness beats
    public float Vibrato { get; init; }              // the share by which the pitch sways, once a note has settled
    public float Cut { get; init; } = 20000;         // Hz; above it overtones are softer

    static readonly Overtone[] Box = [new(172, 0.1f, 0.035f), new(310, 0.05f, 0.02f)], Belly = [new(104, 0.09f, 0.05f), new(208, 0.07f, 0.035f)];

    public static readonly Instrument
        Kalimba = new(0.002f, 0.45f, [new(1, 0.58f, 0.9f), new(2, 0.05f, 0.35f), new(3.01f, 0.16f, 0.22f), new(5.42f, 0.14f, 0.1f), new(9.1f, 0.035f, 0.025f)]) { Body = Box, Noise = new(3200, 0.12f, 0.006f) },
        Vibes = new(0.003f, 0.5f, [new(1, 0.56f, 1.4f), new(4, 0.13f, 0.35f), new(9.9f, 0.04f, 0.04f)]) { Tremolo = 0.1f, Noise = new(2200, 0.1f, 0.006f) },
        Nylon = new(0.002f, 0.12f, [new(1, 0.42f, 0.9f), new(2.001f, 0.27f, 0.5f), new(3.003f, 0.14f, 0.32f), new(4.007f, 0.08f, 0.24f), new(6.02f, 0.05f, 0.14f), new(8.04f, 0.02f, 0.08f)]) { Body = Belly, Noise = new(2600, 0.14f, 0.008f) },
        Saz = new(0.001f, 0.16f, [new(1, 0.3f, 0.8f), new(2.002f, 0.3f, 0.55f), new(3.006f, 0.2f, 0.4f), new(4.014f, 0.12f, 0.28f), new(5.03f, 0.08f, 0.2f), new(7.07f, 0.035f, 0.1f)]) { Body = Belly, Noise = new(3000, 0.09f, 0.007f) },
        Mallet = new(0.005f, 0.3f, [new(1, 0.6f, 0.5f), new(2, 0.05f, 0.2f), new(3.93f, 0.09f, 0.07f)]) { Body = Box },
        MusicBox = new(0.001f, 0.6f, [new(1, 0.45f, 0.95f), new(2.01f, 0.14f, 0.45f), new(3.02f, 0.07f, 0.25f), new(5.4f, 0.045f, 0.05f)]) { Body = Box, Noise = new(4200, 0.04f, 0.004f) },
        Bass = new(0.008f, 0.09f, [new(1, 0.66f, 0.95f), new(2, 0.34f, 0.6f), new(3, 0.17f, 0.35f), new(4, 0.08f, 0.2f), new(5, 0.04f, 0.12f)]) { Noise = new(700, 0.12f, 0.012f) },
        Pad = new(0.35f, 0.5f, [new(0.999f, 0.32f, 60), new(1.003f, 0.09f, 60), new(2, 0.06f, 60), new(2.006f, 0.03f, 60), new(3, 0.02f, 60)], Hold: true),
        Accordion = new(0.04f, 0.07f, [new(0.999f, 0.3f, 60), new(1.005f, 0.1f, 60), new(2, 0.11f, 60), new(2.01f, 0.05f, 60), new(3, 0.15f, 60), new(5, 0.08f, 60), new(7, 0.055f, 60), new(9, 0.04f, 60)], Hold: true) { Cut = 1800, Vibrato = 0.0012f, Noise = new(1600, 0.012f, 2) },
        Reed = new(0.055f, 0.12f, [new(1, 0.4f, 60), new(2, 0.05f, 60), new(3, 0.16f, 60), new(5, 0.08f, 60)], Hold: true) { Cut = 1400, Vibrato = 0.005f, Noise = new(1300, 0.03f, 2) },
        Flute = new(0.05f, 0.1f, [new(1, 0.5f, 60), new(2, 0.09f, 60), new(3, 0.03f, 60)], Hold: true) { Vibrato = 0.004f, Noise = new(1500, 0.07f, 0.3f) },
        Shaker = new(0.014f, 0.02f, []) { Noise = new(6800, 2.2f, 0.03f) },
        Brush = new(0.016f, 0.05f, []) { Noise = new(4200, 1.3f, 0.08f) },
        Rim = new(0.0005f, 0.02f, [new(1, 0.5f, 0.018f), new(1.47f, 0.3f, 0.012f)]) { Noise = new(2400, 0.3f, 0.004f) },
        Drum = new(0.002f, 0.1f, [new(1, 0.8f, 0.13f), new(1.59f, 0.45f, 0.08f), new(2.14f, 0.3f, 0.06f), new(3.6f, 0.12f, 0.03f)]) { Noise = new(1100, 0.6f, 0.014f) };
}

/// One partial: its pitch as a multiple of the note's, its share, how long it rings.
readonly record struct Overtone(float Ratio, float Gain, float Ring);

/// Breath, wood or grains: noise around a pitch, its share, how long it lasts.
sealed class Hiss(float hz, float gain, float ring)
{
    public readonly float Gain = gain, Ring = ring;

    const int Length = 1 << 15;

    float[]? grains;

    /// A ring of samples, the same in every game.
    public ReadOnlySpan<float> Grains => grains ??= Filter(hz);

    /// Round twice, so that the end has met the start.
    static float[] Filter(float hz)
    {
        var dice = new Dice((int)hz);
        var raw = new float[Length];
        for (var i = 0; i < Length; i++) raw[i] = 2 * dice.Value() - 1;
        var grains = new float[Length];
        var band = new Synth.Bandpass(hz, 0.8f);
        for (var i = 0; i < 2 * Length; i++) grains[i % Length] = band.Next(raw[i % Length]);
        return grains;
    }
}
