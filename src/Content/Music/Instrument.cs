namespace Pennyway.Content;

/// <summary>How an instrument sounds. One that is struck or plucked has overtones that each ring for their time;
/// one that is blown holds its `Breath`, a share for each harmonic, as long as the note lasts. Times in seconds.</summary>
sealed record Instrument(float Attack, float Release, params Overtone[] Overtones)
{
    public float[] Breath { get; init; } = [];
    /// <summary>The share by which a second reed is higher: both beat.</summary>
    public float Reeds { get; init; }
    /// <summary>The wood that every note knocks on; its ratios are in Hz.</summary>
    public Overtone[] Body { get; init; } = [];
    /// <summary>What hisses in a note: nails, breath, or all there is to hear of a drum.</summary>
    public Hiss? Noise { get; init; }
    /// <summary>Hz by which the strings of a pair lie apart.</summary>
    public float Course { get; init; }
    /// <summary>The share by which the loudness beats.</summary>
    public float Tremolo { get; init; }
    /// <summary>The share by which the pitch sways, once a note has settled.</summary>
    public float Vibrato { get; init; }
    /// <summary>The share by which a fresh note starts too low.</summary>
    public float Slide { get; init; }
    /// <summary>How much of the instrument the room hears.</summary>
    public float Far { get; init; } = 0.5f;

    public bool Blown => Breath.Length > 0;
    public bool Pitched => Blown || Overtones.Length > 0;

    public static readonly Instrument
        // Struck
        Kalimba = new(0.0015f, 0.4f,
            Even([new(1, 1, 0.9f), new(2, 0.08f, 0.35f), new(3.01f, 0.2f, 0.2f), new(5.9f, 0.26f, 0.09f), new(9.1f, 0.07f, 0.035f)]))
        {
            Body = [new(240, 0.05f, 0.022f), new(415, 0.035f, 0.015f)], Noise = new(3200, 0.14f, 0.006f), Far = 0.6f,
        },
        Vibes = new(0.002f, 0.4f, Even([new(1, 1, 1.5f), new(4, 0.26f, 0.4f), new(9.8f, 0.07f, 0.05f)]))
        {
            Tremolo = 0.14f, Noise = new(2200, 0.07f, 0.005f), Far = 0.6f,
        },
        Bells = new(0.001f, 0.5f, Even([new(1, 1, 1), new(2.76f, 0.26f, 0.35f), new(5.4f, 0.14f, 0.11f)]))
        {
            Noise = new(5000, 0.05f, 0.003f), Far = 0.8f,
        },
        MusicBox = new(0.001f, 0.5f, Even([new(1, 1, 0.85f), new(2.005f, 0.28f, 0.5f), new(3.01f, 0.18f, 0.28f), new(6.2f, 0.26f, 0.1f)]))
        {
            Body = [new(236, 0.04f, 0.02f)], Noise = new(4200, 0.08f, 0.003f), Far = 0.7f,
        },
        Marimba = new(0.003f, 0.2f, Even([new(1, 1, 0.45f), new(3.95f, 0.2f, 0.09f), new(9.2f, 0.07f, 0.025f)]))
        {
            Body = [new(180, 0.06f, 0.025f)], Noise = new(1900, 0.08f, 0.005f),
        },
        Piano = new(0.003f, 0.14f, Even(Felt(12)))
        {
            Course = 0.5f, Body = [new(94, 0.05f, 0.03f)], Noise = new(1400, 0.08f, 0.009f), Far = 0.6f,
        },
        // Plucked
        Nylon = new(0.0015f, 0.09f, Even(Strings(14, 0.17f, 1.2f, 0.7f, 0.05f, 0.00002f)))
        {
            Body = [new(104, 0.07f, 0.045f), new(212, 0.06f, 0.03f)], Noise = new(2700, 0.12f, 0.007f), Far = 0.4f,
        },
        Ukulele = new(0.0015f, 0.07f, Even(Strings(14, 0.2f, 0.8f, 0.45f, 0.05f, 0.00003f)))
        {
            Body = [new(232, 0.07f, 0.03f), new(425, 0.045f, 0.02f)], Noise = new(3300, 0.14f, 0.006f), Far = 0.4f,
        },
        Saz = new(0.001f, 0.12f, Even(Strings(15, 0.14f, 0.95f, 0.8f, 0.06f, 0.00004f)))
        {
            Course = 1.1f, Body = [new(192, 0.05f, 0.03f), new(388, 0.045f, 0.02f)], Noise = new(4000, 0.1f, 0.005f),
        },
        Oud = new(0.0015f, 0.1f, Even(Strings(13, 0.16f, 1.15f, 0.65f, 0.09f, 0.00002f)))
        {
            Course = 0.8f, Body = [new(98, 0.08f, 0.05f), new(206, 0.08f, 0.035f)], Noise = new(2300, 0.14f, 0.006f),
        },
        Bass = new(0.004f, 0.08f, Even(Strings(11, 0.24f, 1.2f, 0.75f, 0.13f, 0.00004f))) { Noise = new(900, 0.12f, 0.01f), Far = 0.1f },
        // Blown
        Clarinet = new(0.03f, 0.045f)
        {
            Breath = [1, 0.1f, 0.42f, 0.09f, 0.2f, 0.07f, 0.08f, 0.03f, 0.03f], Vibrato = 0.003f, Slide = 0.007f,
            Noise = new(2200, 0.012f, 3),
        },
        Flute = new(0.045f, 0.06f)
        {
            Breath = [1, 0.34f, 0.18f, 0.07f, 0.035f], Vibrato = 0.0045f, Slide = 0.005f, Noise = new(3000, 0.06f, 1.2f),
            Far = 0.7f,
        },
        Whistle = new(0.03f, 0.05f)
        {
            Breath = [1, 0.12f, 0.05f], Vibrato = 0.007f, Slide = 0.016f, Noise = new(3000, 0.12f, 1.5f), Far = 0.8f,
        },
        Accordion = new(0.03f, 0.04f)
        {
            Breath = [1, 0.6f, 0.55f, 0.36f, 0.3f, 0.18f, 0.15f, 0.09f, 0.07f, 0.045f, 0.03f], Reeds = 0.0042f,
            Noise = new(1600, 0.01f, 2),
        },
        Fiddles = new(0.3f, 0.35f) { Breath = [1, 0.5f, 0.26f, 0.14f, 0.08f, 0.04f], Reeds = 0.0045f, Vibrato = 0.003f, Far = 0.8f },
        // Hands and feet
        Shaker = new(0.012f, 0.016f) { Noise = new(7000, 2.2f, 0.026f), Far = 0.2f },
        Brush = new(0.014f, 0.04f) { Noise = new(4300, 1.4f, 0.07f), Far = 0.3f },
        Sweep = new(0.09f, 0.12f) { Noise = new(3300, 0.8f, 0.2f), Far = 0.3f },
        Rim = new(0.0005f, 0.02f, new(1, 0.5f, 0.018f), new(1.47f, 0.3f, 0.012f)) { Noise = new(2400, 0.3f, 0.004f) },
        // a hand drum's edge
        Slap = new(0.0005f, 0.04f, new(1, 0.5f, 0.04f), new(1.6f, 0.35f, 0.025f), new(2.9f, 0.2f, 0.012f))
        {
            Noise = new(2900, 0.7f, 0.012f),
        },
        Drum = new(0.002f, 0.1f, new(1, 0.8f, 0.14f), new(1.59f, 0.4f, 0.08f), new(2.14f, 0.25f, 0.05f))
        {
            Noise = new(1100, 0.5f, 0.014f), Far = 0.3f,
        };

    // A string plucked at a share of its length: that overtone is missing which has a knot there.
    // `soft` takes the treble back, `dull` lets it die sooner, `stiff` makes it sharp.
    static Overtone[] Strings(int count, float at, float soft, float ring, float dull, float stiff) =>
        Series(count, k =>
            new(k * Sqrt(1 + stiff * k * k), Abs(Sin(PI * k * at)) / Pow(k, soft), ring / (1 + dull * (k - 1) * (k - 1) * 0.5f)));

    static Overtone[] Felt(int count) =>
        Series(count, k => new(k * Sqrt(1 + 0.0003f * k * k), Exp(-0.55f * (k - 1)), 1.3f / (1 + 0.35f * (k - 1))));

    static Overtone[] Series(int count, Func<int, Overtone> tone) => [.. Enumerable.Range(1, count).Select(tone)];

    // All instruments are as strong, so that a voice's gain is its place in the band.
    static Overtone[] Even(Overtone[] tones)
    {
        var sum = Sqrt(tones.Sum(tone => tone.Gain * tone.Gain));
        return [.. tones.Select(tone => tone with { Gain = 0.6f * tone.Gain / sum })];
    }
}

/// <summary>One partial: its pitch as a multiple of the note's, its share, how long it rings.</summary>
readonly record struct Overtone(float Ratio, float Gain, float Ring);

/// <summary>Breath, wood or grains: noise around a pitch, its share, how long it lasts.</summary>
sealed class Hiss(float hz, float gain, float ring)
{
    public readonly float Gain = gain, Ring = ring;

    const int Length = 1 << 15;

    float[]? grains;

    /// <summary>A ring of samples, the same in every game.</summary>
    public ReadOnlySpan<float> Grains => grains ??= Filter(hz);

    // The filter runs round the ring twice, so that its end leads into its start.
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
