namespace Pennyway.Content;

/// One note of a score, and its sound: overtones, body and noise under the hand that plays it.
sealed class Note
{
    public const int Grid = 64;                              // samples; in between all that changes goes in straight lines
    const int Rate = Score.Rate;
    const float Quiet = 0.0006f, Faint = 0.00003f;           // a note is over below the one, an overtone below the other
    const float TremoloHz = 4.6f, VibratoHz = 5.2f, Settles = 0.35f, Sway = 0.07f, Tires = 0.25f;

    readonly Instrument instrument;
    readonly float hz, touch, left, right;
    readonly int length, ring, seed;

    public Note(Voice voice, float hz, float touch, int at, int length, int seed)
    {
        (instrument, this.hz, this.touch, At, this.length, this.seed) = (voice.Instrument, hz, touch, at, length, seed);
        var gain = voice.Gain * touch;
        (left, right) = (gain * MathF.Min(1, 1 - voice.Pan), gain * MathF.Min(1, 1 + voice.Pan));
        var letGo = length / (float)Rate + 7 * instrument.Release;
        ring = (int)(Rate * (instrument.Hold ? letGo : MathF.Min(letGo, Fades(gain))));
    }

    public int At { get; }

    float Fades(float gain)
    {
        var longest = instrument.Noise?.Ring ?? 0;
        foreach (var tone in instrument.Overtones) longest = MathF.Max(longest, tone.Ring * Shorter);
        foreach (var knock in instrument.Body) longest = MathF.Max(longest, knock.Ring);
        return instrument.Attack + longest * MathF.Log(MathF.Max(gain, 0.01f) / Quiet);
    }

    /// High notes ring shorter, as on any string or bar.
    float Shorter => instrument.Hold ? 1 : MathF.Min(1.6f, MathF.Sqrt(330 / MathF.Max(hz, 1)));

    /// Adds the note to a room; `at` is where it starts there and may lie before it. `strings` is a desk to work on.
    public void Sound(int at, Span<float> room, Span<float> strings)
    {
        int first = Math.Max(0, at), end = Math.Min(room.Length / 2, at + ring);
        if (first >= end) return;
        // The grid hangs on the note, not on the block, so blocks meet without a seam.
        var since = (first - at) / Grid * Grid;
        var part = strings[..(end - at - since)];
        part.Clear();

        foreach (var tone in instrument.Overtones)
        {
            var high = hz * tone.Ratio;
            if (high > 14000) continue;
            // A soft touch is a dark one, too.
            var gain = tone.Gain * (tone.Ratio < 1.5f ? 1 : touch) / MathF.Sqrt(1 + high * high / (instrument.Cut * instrument.Cut));
            Swing(part, since, high, gain, tone.Ring * Shorter);
        }
        foreach (var knock in instrument.Body) Swing(part, since, knock.Ratio, knock.Gain, knock.Ring);
        if (instrument.Noise is { } noise) Rustle(part, since, noise);

        var i = first - at - since;
        while (i < part.Length)
        {
            var cell = i / Grid * Grid;
            float from = Hand(since + cell), slope = (Hand(since + cell + Grid) - from) / Grid;
            for (var stop = Math.Min(cell + Grid, part.Length); i < stop; i++)
            {
                var sample = part[i] * (from + slope * (i - cell));
                var place = 2 * (at + since + i);
                room[place] += left * sample;
                room[place + 1] += right * sample;
            }
        }
    }

    /// A sine without a sine a sample: each follows from the two before it.
    void Swing(Span<float> part, int since, float hz, float gain, float ring)
    {
        var fade = MathF.Exp(-Grid / (ring * Rate));
        var size = gain * MathF.Exp(-since / (ring * Rate));
        double phase = Phase(hz, since), now = 0, before = 0, turn = 0;
        for (var cell = 0; cell < part.Length && size > Faint; cell += Grid)
        {
            if (cell == 0 || instrument.Vibrato > 0)
            {
                var next = Phase(hz, since + cell + Grid);
                var step = (next - phase) / Grid;
                (now, before, turn, phase) = (Math.Sin(phase), Math.Sin(phase - step), 2 * Math.Cos(step), next);
            }
            var slope = size * (fade - 1) / Grid;
            var some = part.Slice(cell, Math.Min(Grid, part.Length - cell));
            for (var i = 0; i < some.Length; i++)
            {
                some[i] += (float)now * (size + slope * i);
                (now, before) = (turn * now - before, now);
            }
            size *= fade;
        }
    }

    double Phase(float hz, int since)
    {
        var t = since / (double)Rate;
        if (instrument.Vibrato > 0 && t > Settles) t += instrument.Vibrato * (1 - Math.Cos(Math.Tau * VibratoHz * (t - Settles))) / (Math.Tau * VibratoHz);
        return Math.Tau * hz * t;
    }

    void Rustle(Span<float> part, int since, Hiss noise)
    {
        var grains = noise.Grains;
        var fade = MathF.Exp(-1 / (noise.Ring * Rate));
        var size = noise.Gain * MathF.Exp(-since / (noise.Ring * Rate));
        var from = seed * 7919 + since;
        for (var i = 0; i < part.Length && size > Faint; i++, size *= fade) part[i] += size * grains[from + i & grains.Length - 1];
    }

    /// The attack, the beat of a tremolo, and the end of a note that is let go.
    float Hand(int since)
    {
        var attack = instrument.Attack * Rate;
        var share = since < attack ? since / attack : 1;
        if (instrument.Hold) share *= Breath(since / (float)Rate);
        if (instrument.Tremolo > 0) share *= 1 - instrument.Tremolo * (0.5f - 0.5f * MathF.Cos(MathF.Tau * TremoloHz * since / Rate));
        return since <= length ? share : share * MathF.Exp(-(since - length) / (instrument.Release * Rate));
    }

    /// Lungs and bellows swell into a note, sway with the pitch, and tire on a long one.
    float Breath(float t)
    {
        if (t < Settles) return 0.84f + 0.16f * t / Settles;
        var sway = instrument.Vibrato > 0 ? 1 + Sway * MathF.Sin(MathF.Tau * VibratoHz * (t - Settles)) : 1;
        return sway * (1 - Tires * MathF.Min(1, (t - Settles) / 2));
    }
}
