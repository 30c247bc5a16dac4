namespace Pennyway;

/// <summary>What sounds are made of: waves, envelopes, noise, struck and plucked notes, filters. Silent before their start.</summary>
public static class Synth
{
    public const int Rate = 44100;
    const int Seed = 11;

    static Dice rng = new(Seed);
    static float lastNoise;

    /// <summary>Where the noise stands. A sound that is wanted out of turn draws its own and leaves this one as it was.</summary>
    public static (Dice Dice, float Last) NoiseAt
    {
        get => (rng, lastNoise);
        set => (rng, lastNoise) = value;
    }

    public static void Reset() => NoiseAt = (new Dice(Seed), 0);

    // What a cue picks -------------------------------------------------------------------------------------------------

    static readonly int[] penta = [0, 2, 4, 7, 9, 12, 14, 16];            // steps up the scale, in semitones
    public static int ScaleSteps => penta.Length;

    public static float Semitones(float steps) => MathF.Pow(2, steps / 12);
    public static float Scale(int place) => Semitones(penta[place]);
    public static float About(float low, float high) => Dice.Free.Range(low, high);
    public static string Any(string[] names) => names[Dice.Free.Range(0, names.Length)];
    public static string[] TakesOf(string name) => [$"{name}_0", $"{name}_1", $"{name}_2"];

    // What waves are made of -------------------------------------------------------------------------------------------

    /// <summary>The frequency of a note by its number; 69 is the A of 440 Hz.</summary>
    public static float Note(int midi) => 440 * MathF.Pow(2, (midi - 69) / 12f);

    public static float Sine(float hz, float t) => MathF.Sin(MathF.Tau * hz * t);

    /// <summary>A loudness that rises softly and dies away.</summary>
    public static float Soft(float t, float attack, float decay)
    {
        if (t < 0) return 0;
        return t < attack ? 0.5f - 0.5f * MathF.Cos(MathF.PI * t / attack) : MathF.Exp(-(t - attack) / decay);
    }

    /// <summary>A loudness that rises in a straight line and dies away.</summary>
    public static float Envelope(float t, float attack, float decay)
    {
        if (t < 0) return 0;
        return t < attack ? t / attack : MathF.Exp(-(t - attack) / decay);
    }

    /// <summary>A tone of odd overtones up to 16 kHz, as reeds and horns have them.</summary>
    public static float Odd(float hz, float t, int count)
    {
        if (t < 0) return 0;
        var sum = 0f;
        for (var i = 0; i < count; i++)
        {
            var k = 2 * i + 1;
            if (k * hz > 16000) break;
            sum += MathF.Sin(MathF.Tau * k * hz * t) / k;
        }
        return sum;
    }

    /// <summary>Glides from one pitch to another and stays there, without a jump in phase.</summary>
    public static float Sweep(float from, float to, float t, float length)
    {
        if (t < 0) return 0;
        var slope = MathF.Log(to / from) / length;
        var turns = from * (MathF.Exp(slope * MathF.Min(t, length)) - 1) / slope;
        return MathF.Sin(MathF.Tau * (turns + to * MathF.Max(0, t - length)));
    }

    public static float Bell(float hz, float t, float decay) => t < 0 ? 0 : 0.6f *
        (Sine(hz, t) * Envelope(t, 0.002f, decay)
        + 0.35f * Sine(2.01f * hz, t) * Envelope(t, 0.001f, 0.5f * decay)
        + 0.15f * Sine(3.02f * hz, t) * Envelope(t, 0.001f, 0.3f * decay));

    public static float Kalimba(float hz, float t, float decay) => t < 0 ? 0 : 0.6f *
        (Sine(hz, t) * Envelope(t, 0.002f, decay)
        + 0.22f * Sine(3 * hz, t) * Envelope(t, 0.001f, 0.18f * decay)
        + 0.12f * Sine(6.27f * hz, t) * Envelope(t, 0.0005f, 0.012f));

    public static float Vibes(float hz, float t, float decay) => t < 0 ? 0 :
        0.55f * (1 + 0.08f * Sine(5.5f, t)) * Envelope(t, 0.003f, decay) *
        (Sine(hz, t) + 0.3f * Sine(4 * hz, t) * Envelope(t, 0.001f, 0.2f * decay));

    public static float Pluck(float hz, float t, float decay) => t < 0 ? 0 : 0.45f * Envelope(t, 0.003f, decay) *
        (Sine(hz, t)
        + 0.5f * Sine(2 * hz, t) * MathF.Exp(-t / (0.5f * decay))
        + 0.3f * Sine(3 * hz, t) * MathF.Exp(-t / (0.3f * decay))
        + 0.15f * Sine(4 * hz, t) * MathF.Exp(-t / (0.2f * decay)));

    public static float Pad(float hz, float t, float rise, float fall)
    {
        if (t < 0) return 0;
        var envelope = t < rise ? Maths.Smooth(t / rise) : MathF.Exp(-(t - rise) / fall);
        return 0.3f * envelope * (Sine(hz, t) + 0.3f * Sine(2 * hz, t));
    }

    public static float Mallet(float hz, float t, float decay) => t < 0 ? 0 : Soft(t, 0.01f, decay) *
        (Sine(hz, t)
        + 0.1f * Sine(2 * hz, t) * MathF.Exp(-t / (0.4f * decay))
        + 0.16f * Sine(3.93f * hz, t) * MathF.Exp(-t / (0.15f * decay)));

    /// <summary>Notes one after another; the last one rings longer.</summary>
    public static float Melody(int[] notes, float t, float every, float decay, float last, float gain,
        Func<float, float, float, float> voice)
    {
        var sum = 0f;
        for (var i = 0; i < notes.Length; i++)
            sum += gain * voice(Note(notes[i]), t - every * i, i == notes.Length - 1 ? last : decay);
        return sum;
    }

    /// <summary>Bells one after another.</summary>
    public static float Ring(float[] hz, float t, float every, float gain, float decay)
    {
        var sum = 0f;
        for (var i = 0; i < hz.Length; i++) sum += gain * Bell(hz[i], t - every * i, decay);
        return sum;
    }

    public static float Noise() => 2 * rng.Value() - 1;

    public static float HighNoise()
    {
        var now = Noise();
        var bright = 0.6f * (now - lastNoise);
        lastNoise = now;
        return bright;
    }

    /// <summary>Noise with gaps: grains, crumbs and crinkles.</summary>
    public static float Grain(float chance, float quiet)
    {
        var noise = Noise();
        return rng.Value() < chance ? noise : quiet * noise;
    }

    public static float Tick(float t) => t < 0 ? 0 : MathF.Exp(-t / 0.004f) * Noise();

    /// <summary>A short honk.</summary>
    public static float HornNote(float hz, float t)
    {
        if (t is < 0 or > 0.13f) return 0;
        return Clamp01(t / 0.006f) * Clamp01((0.13f - t) / 0.02f) * (0.3f * Sine(2 * hz, t) + 0.5f * Odd(hz, t, 5));
    }

    /// <summary>The ring of one coin.</summary>
    public static float CoinWave(float hz, float t) => t < 0 ? 0 :
        Sine(hz, t) * Envelope(t, 0.0005f, 0.12f)
        + 0.5f * Sine(1.338f * hz, t) * Envelope(t, 0.0005f, 0.07f)
        + 0.2f * Sine(2.27f * hz, t) * Envelope(t, 0.0005f, 0.04f)
        + 0.5f * HighNoise() * Envelope(t, 0.0005f, 0.002f);

    public static float Clamp01(float x) => Math.Clamp(x, 0, 1);

    /// <summary>Half a sine over the length: it rises and falls once, and is silent outside.</summary>
    public static float Arch(float t, float length) => t > 0 && t < length ? MathF.Sin(MathF.PI * t / length) : 0;

    public sealed class Lowpass(float hz)
    {
        readonly float share = 1 - MathF.Exp(-MathF.Tau * hz / Rate);
        float y;

        public float Next(float x) => y += share * (x - y);
    }

    public sealed class Bandpass
    {
        float b0, b2, a1, a2, x1, x2, y1, y2;

        public Bandpass(float hz, float q) => Set(hz, q);

        public void Set(float hz, float q)
        {
            var w = MathF.Tau * MathF.Min(hz, 0.45f * Rate) / Rate;
            var alpha = MathF.Sin(w) / (2 * q);
            (b0, b2, a1, a2) = (alpha / (1 + alpha), -alpha / (1 + alpha), -2 * MathF.Cos(w) / (1 + alpha), (1 - alpha) / (1 + alpha));
        }

        public float Next(float x)
        {
            var y = b0 * x + b2 * x2 - a1 * y1 - a2 * y2;
            (x2, x1, y2, y1) = (x1, x, y1, y);
            return y;
        }
    }

    /// <summary>Noise that falls off towards the high notes, as wind and sea do.</summary>
    public sealed class Pink
    {
        float b0, b1, b2;

        public float Next()
        {
            var white = Noise();
            b0 = 0.99765f * b0 + 0.099046f * white;
            b1 = 0.963f * b1 + 0.2965164f * white;
            b2 = 0.57f * b2 + 1.0526913f * white;
            return 0.2f * (b0 + b1 + b2 + 0.1848f * white);
        }
    }
}
