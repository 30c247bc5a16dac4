using System.Runtime.InteropServices;

namespace Pennyway.Content;

/// <summary>One note of a score, and its sound:
/// strings and bars ring, reeds and flutes are a wave that is held, and each has its noise.</summary>
sealed class Note
{
    /// <summary>Samples; in between all that changes goes in straight lines.</summary>
    public const int StepSamples = 64;
    const int Rate = Score.Rate;
    const int ResetEvery = 16 * StepSamples;                 // a swing is set anew so often: it would drift
    const float QuietGain = 0.001f;                          // below it a note is over
    const float Faint = 0.0001f;                             // below it an overtone is over
    const float LingerReleases = 5.5f;                       // releases after which nothing is left
    const float HighestHz = 14000;                           // Hz: there are no overtones above
    const float MellowAboveHz = 5000;                        // Hz: above it they grow softer
    const float TremoloHz = 4.6f;
    const float VibratoHz = 5.1f;
    const float SwayAfter = 0.3f;                                         // seconds until a held note begins to sway
    const float GrowsFor = 0.5f;                                          // seconds until it sways fully
    const float Sway = 0.06f;                                             // share by which its loudness sways
    const float TiringShare = 0.25f;                                      // of its loudness, when it is long
    const float SlideSeconds = 0.035f;                                    // seconds from just below to its pitch

    readonly Instrument instrument;
    readonly Wave? wave;
    readonly float hz, touch, left, right;
    readonly int length, ring, seed;
    readonly bool slurred;

    /// <summary>Gets a note of a voice ready to sound. `slurred`: on the same breath as the note before it.</summary>
    public Note(Voice voice, float hz, float touch, int at, int length, int seed, Wave? wave, bool slurred)
    {
        (instrument, this.hz, this.touch, At, this.length, this.seed, this.wave, this.slurred) =
            (voice.Instrument, hz, touch, at, length, seed, wave, slurred);
        var gain = voice.Gain * touch;
        (left, right) = (gain * Min(1, 1 - voice.Pan), gain * Min(1, 1 + voice.Pan));
        var letGo = length / (float)Rate + LingerReleases * instrument.Release;
        ring = (int)(Rate * (instrument.Blown ? letGo : Min(letGo, Fades(gain))));
    }

    public int At { get; }
    public int End => At + ring;

    float Fades(float gain)
    {
        var longest = instrument.Noise?.Ring ?? 0;
        foreach (var tone in instrument.Overtones) longest = Max(longest, tone.Ring * Shorter);
        foreach (var knock in instrument.Body) longest = Max(longest, knock.Ring);
        return instrument.Attack + longest * Log(Max(gain, 0.01f) / QuietGain);
    }

    // High notes ring shorter, as on any string or bar.
    float Shorter => Min(1.6f, Sqrt(330 / Max(hz, 1)));

    /// <summary>Adds what sounds of the note from a frame on to both ears and to what the room hears.
    /// `desk` is a place to work on.</summary>
    public void Sound(int from, Span<float> toLeft, Span<float> toRight, Span<float> far, Span<float> desk)
    {
        int first = Math.Max(0, At - from), end = Math.Min(toLeft.Length, End - from);
        if (first >= end) return;
        // The grid hangs on the note, not on the block, so blocks meet without a seam.
        var since = (from + first - At) / StepSamples * StepSamples;
        var part = desk[..((from + end - At - since + StepSamples - 1) / StepSamples * StepSamples)];
        part.Clear();
        if (wave != null) Blow(part, since);
        foreach (var tone in instrument.Overtones)
        {
            var high = hz * tone.Ratio;
            if (high > HighestHz) break;
            var bright = Pow(touch, Min(tone.Ratio - 1, 4));              // a soft touch is a dark one, too
            Swing(part, since, high, tone.Gain * bright / (1 + high * high / (MellowAboveHz * MellowAboveHz)), tone.Ring * Shorter,
                instrument.Course * tone.Ratio);
        }
        foreach (var knock in instrument.Body) Swing(part, since, knock.Ratio, knock.Gain, knock.Ring, 0);
        Rustle(part, since, seed * 7919);
        Shape(part, since);

        var heard = part.Slice(from + first - At - since, end - first);
        Add(toLeft[first..end], heard, left);
        Add(far[first..end], heard, 0.5f * (left + right) * instrument.Far);
        if (!instrument.Pitched)
        {   // grains and bristles are spread out: either ear hears others
            part.Clear();
            Rustle(part, since, seed * 7919 + 5003);
            Shape(part, since);
        }
        Add(toRight[first..end], heard, right);
    }

    // A sine that dies away, without a sine a sample: each follows from the two before it, as many at a time as the processor takes.
    // Two strings that are not quite in tune swell and sink.
    static void Swing(Span<float> part, int since, float hz, float gain, float ring, float beat)
    {
        var wide = MemoryMarshal.Cast<float, Vector<float>>(part);
        int lanes = Vector<float>.Count, inCell = StepSamples / lanes;
        var fade = Exp(-StepSamples / (ring * Rate));
        var size = gain * Exp(-since / (ring * Rate));
        var step = Math.Tau * hz / Rate;
        var turn = new Vector<float>((float)(2 * Math.Cos(lanes * step)));
        Vector<float> now = default, before = default, places = Vector<float>.Indices;
        var level = size * Pair(beat, since);
        for (int i = 0, at = since; i < wide.Length && size > Faint; at += StepSamples)
        {
            if (i == 0 || at % ResetEvery == 0) (before, now) = (Sines(step * (at - lanes), step), Sines(step * at, step));
            size *= fade;
            var next = size * Pair(beat, at + StepSamples);
            var slope = (next - level) / StepSamples;
            Vector<float> loud = new Vector<float>(level) + slope * places, rise = new(slope * lanes);
            for (var stop = i + inCell; i < stop; i++)
            {
                wide[i] += loud * now;
                loud += rise;
                (before, now) = (now, turn * now - before);
            }
            level = next;
        }
    }

    static float Pair(float beat, int at) => beat == 0 ? 1 : 0.68f + 0.32f * Cos(Tau * beat * at / Rate);

    static Vector<float> Sines(double phase, double step)
    {
        Span<float> sines = stackalloc float[Vector<float>.Count];
        var (sin, cos) = Math.SinCos(phase);
        var (up, along) = Math.SinCos(step);
        for (var i = 0; i < sines.Length; i++)
        {
            sines[i] = (float)sin;
            (sin, cos) = (sin * along + cos * up, cos * along - sin * up);
        }
        return new(sines);
    }

    void Blow(Span<float> part, int since)
    {
        var reeds = instrument.Reeds;
        Read(part, since, 1 - reeds / 2, reeds > 0 ? 0.65f : 1);
        if (reeds > 0) Read(part, since, 1 + reeds / 2, 0.45f);
    }

    // The upper notes of a breath come in a little after the lowest.
    void Read(Span<float> part, int since, float tune, float share)
    {
        float[] deep = wave!.Deep, bright = wave.Bright;
        var turns = Turns(since) * tune;
        for (var cell = 0; cell < part.Length; cell += StepSamples)
        {
            var next = Turns(since + cell + StepSamples) * tune;
            var at = (uint)((turns - Math.Floor(turns)) * uint.MaxValue);
            var step = (uint)((next - turns) / StepSamples * uint.MaxValue);
            turns = next;
            float color = share * Color(since + cell), slope = (share * Color(since + cell + StepSamples) - color) / StepSamples;
            foreach (ref var sample in part.Slice(cell, StepSamples))
            {
                var place = (int)(at >> Wave.Shift);
                var between = (at & Wave.Rest) * Wave.Share;
                sample += share * (deep[place] + between * (deep[place + 1] - deep[place]))
                    + color * (bright[place] + between * (bright[place + 1] - bright[place]));
                at += step;
                color += slope;
            }
        }
    }

    float Color(int since) => slurred ? 1 : 1 - 0.7f * Exp(-since / (1.6f * instrument.Attack * Rate));

    // How often the wave has gone round: a player comes to a fresh note from just below, and lets it sway once it has settled.
    double Turns(int since)
    {
        var t = since / (double)Rate;
        var heard = slurred ? t : t - instrument.Slide * SlideSeconds * (1 - Math.Exp(-t / SlideSeconds));
        if (instrument.Vibrato > 0 && t > SwayAfter)
        {
            double w = Math.Tau * VibratoHz, sways = t - SwayAfter, grows = Math.Min(sways, GrowsFor);
            var deepening = (Math.Sin(w * grows) - w * grows * Math.Cos(w * grows)) / (GrowsFor * w * w);
            heard += instrument.Vibrato * (deepening + (Math.Cos(w * grows) - Math.Cos(w * sways)) / w);
        }
        return hz * heard;
    }

    void Rustle(Span<float> part, int since, int from)
    {
        if (instrument.Noise is not { } noise) return;
        var grains = noise.Grains;
        var fade = Exp(-1 / (noise.Ring * Rate));
        var size = noise.Gain * Exp(-since / (noise.Ring * Rate));
        for (var i = 0; i < part.Length && size > Faint; i++, size *= fade) part[i] += size * grains[from + since + i & grains.Length - 1];
    }

    void Shape(Span<float> part, int since)
    {
        var wide = MemoryMarshal.Cast<float, Vector<float>>(part);
        Vector<float> places = Vector<float>.Indices;
        var level = Hand(since);
        for (int i = 0, at = since; i < wide.Length;)
        {
            at += StepSamples;
            var next = Hand(at);
            var slope = (next - level) / StepSamples;
            Vector<float> loud = new Vector<float>(level) + slope * places, rise = new(slope * Vector<float>.Count);
            for (var stop = i + StepSamples / Vector<float>.Count; i < stop; i++, loud += rise) wide[i] *= loud;
            level = next;
        }
    }

    // The attack, the beat of a tremolo, and the end of a note that is let go.
    float Hand(int since)
    {
        var attack = (slurred ? instrument.Release : instrument.Attack) * Rate;
        var share = since < attack ? since / attack : 1;
        if (instrument.Blown) share *= Lungs(since / (float)Rate);
        if (instrument.Tremolo > 0) share *= 1 - instrument.Tremolo * (0.5f - 0.5f * Cos(Tau * TremoloHz * since / Rate));
        return since <= length ? share : share * Exp(-(since - length) / (instrument.Release * Rate));
    }

    // How hard a player blows: more into the note's start, swaying with the pitch, and less at the end of a long one.
    float Lungs(float t)
    {
        if (t < SwayAfter) return slurred ? 1 : 0.82f + 0.18f * t / SwayAfter;
        var sway = instrument.Vibrato > 0 ? 1 + Sway * Min(1, (t - SwayAfter) / GrowsFor) * Sin(Tau * VibratoHz * (t - SwayAfter)) : 1;
        return sway * (1 - TiringShare * Min(1, (t - SwayAfter) / 2));
    }

    static void Add(Span<float> to, ReadOnlySpan<float> from, float gain)
    {
        var i = 0;
        for (; i + Vector<float>.Count <= to.Length; i += Vector<float>.Count)
            (new Vector<float>(to[i..]) + gain * new Vector<float>(from[i..])).CopyTo(to[i..]);
        for (; i < to.Length; i++) to[i] += gain * from[i];
    }
}

/// <summary>One turn of a blown note: its lowest tone, and what lies above it.</summary>
sealed class Wave
{
    const int Bits = 10;
    const int Length = 1 << Bits;
    public const int Shift = 32 - Bits;
    public const uint Rest = (1u << Shift) - 1;
    public const float Share = 1f / (1u << Shift);

    const float HighestHz = 12000;                           // Hz

    public readonly float[] Deep = new float[Length + 1], Bright = new float[Length + 1];

    public Wave(Instrument instrument, float hz)
    {
        var breath = instrument.Breath;
        var size = 0.6f / Sqrt(breath.Sum(share => share * share));
        for (var i = 0; i <= Length; i++)
        {
            var angle = Tau * i / Length;
            Deep[i] = size * breath[0] * Sin(angle);
            for (var k = 1; k < breath.Length && hz * (k + 1) < HighestHz; k++) Bright[i] += size * breath[k] * Sin(angle * (k + 1));
        }
    }
}
