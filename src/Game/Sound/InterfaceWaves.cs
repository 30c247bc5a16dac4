/*
 * Makes the clips for buttons, cards and rewards, each from a function of time that Make receives
 * with a name and a length. Short tunes come from the note tables, through Melody or a loop of
 * their own. Whoosh and LevelUpWave each serve two clips that differ only in their numbers.
 * Filters are created once per clip, outside its function, since they carry state between samples.
 */
using static Pennyway.SoundBank;
using static Pennyway.Synth;

namespace Pennyway;

/// <summary>The sounds of buttons and cards, and the little tunes of good news.</summary>
static class InterfaceWaves
{
    static readonly int[] goalRun = [72, 76, 79, 84];
    static readonly int[] eveningRun = [79, 76, 74, 72];
    static readonly int[] strum = [60, 64, 67, 72];
    static readonly int[] levelRun = [72, 74, 76, 79, 81, 84];
    static readonly int[] levelChord = [84, 88, 91];
    static readonly int[] levelPad = [60, 64, 67];
    /// <summary>
    /// These two are frequencies for Ring; the int tables hold note numbers that still have to go
    /// through Note.
    /// </summary>
    static readonly float[] fullHz = [1046.5f, 1318.5f, 1568];
    static readonly float[] purchaseHz = [1046.5f, 1174.7f, 1318.5f, 1568];
    static readonly (int Note, float At)[] letterNotes = [(76, 0), (79, 0.18f), (81, 0.36f), (84, 0.6f)];

    public static void Build()
    {
        var finger = new Lowpass(2000);
        Make("tap", 0.06f, t =>
            0.8f * finger.Next(Noise()) * Envelope(t, 0.001f, 0.012f)
            + 0.5f * Sweep(900, 600, t, 0.03f) * Envelope(t, 0.001f, 0.02f));
        var rise = new Bandpass(700, 1.2f);
        // The factor is the end pitch over the start: 700 Hz climbs to 2200, and modal_close falls
        // from 2000 to 600.
        Make("modal_open", 0.24f, t => Whoosh(rise, 700, 3.142857f, t, 0.16f) + 0.35f * Bell(2093, t - 0.12f, 0.09f));
        var fall = new Bandpass(2000, 1.2f);
        Make("modal_close", 0.14f, t => Whoosh(fall, 2000, 0.3f, t, 0.12f));
        Make("full", 0.4f, t => Ring(fullHz, t, 0.05f, 0.5f, 0.12f));
        Make("purchase", 1.1f, t => Ring(purchaseHz, t, 0.07f, 0.45f, 0.22f) + 0.5f * Bell(2093, t - 0.32f, 0.4f));
        Make("goal", 1.4f, t =>
            Melody(goalRun, t, 0.09f, 0.35f, 0.9f, 0.6f, Kalimba)
            + 0.25f * (Bell(Note(91), t - 0.36f, 0.5f) + Bell(Note(96), t - 0.38f, 0.45f)));
        Make("level_up", 2.2f, LevelUpWave(0, 0.9f));
        // The same tune twelve notes, an octave, lower, with a chord that rings longer.
        Make("expansion", 2.6f, LevelUpWave(-12, 1.4f));
        Make("letter", 1.5f, t =>
        {
            var sum = 0.2f * Pad(Note(72), t - 0.3f, 0.3f, 0.6f);
            // Only the last note, 84, is held for 0.8 s, so the tune comes to rest on it.
            foreach (var (note, at) in letterNotes) sum += 0.6f * Bell(Note(note), t - at, note == 84 ? 0.8f : 0.4f);
            return sum;
        });
        Make("mission", 0.9f, t => Vibes(Note(81), t, 0.5f) + Vibes(Note(86), t - 0.14f, 0.6f) + 0.2f * Tick(t));
        Make("day_end", 2.6f, t =>
            Melody(eveningRun, t, 0.3f, 0.8f, 1.2f, 0.8f, Vibes)
            + 0.3f * (Pad(Note(48), t, 0.3f, 1.6f) + Pad(Note(52), t, 0.3f, 1.6f) + Pad(Note(55), t, 0.3f, 1.6f)));
        Make("friend", 1.2f, t => Melody(strum, t, 0.03f, 0.6f, 0.6f, 0.5f, Pluck) + 0.5f * Bell(Note(84), t - 0.2f, 0.5f));
        Make("medal", 1, t => Bell(Note(79), t, 0.45f) + Bell(Note(81), t - 0.12f, 0.45f) + Bell(Note(84), t - 0.24f, 0.6f));
    }

    // Air past a card: noise whose colour moves while it lasts.
    static float Whoosh(Bandpass air, float from, float factor, float t, float length)
    {
        if (t >= length) return 0;
        // The filter is set anew before each sample. A power moves the pitch by equal ratios:
        // halfway from 700 to 2200 Hz it stands at about 1240.
        air.Set(from * MathF.Pow(factor, t / length), 1.2f);
        return 2.2f * Arch(t, length) * air.Next(Noise());
    }

    // A run up the scale, a ringing chord, a shaker below.
    static Func<float, float> LevelUpWave(int shift, float hold)
    {
        var shaker = new Bandpass(6000, 1.2f);
        return t =>
        {
            var sum = 0f;
            // The six notes start from 0 to 0.45 s, so the run is complete before the chord enters
            // at 0.6.
            for (var i = 0; i < levelRun.Length; i++) sum += 0.5f * Kalimba(Note(levelRun[i] + shift), t - 0.09f * i, 0.5f);
            foreach (var note in levelChord) sum += 0.35f * Bell(Note(note + shift), t - 0.6f, hold);
            foreach (var note in levelPad) sum += 0.2f * Pad(Note(note + shift), t, 0.5f, 1);
            // The remainder restarts the envelope every 0.0625 s, which gives nine strokes between
            // 0.4 and 0.95 s.
            if (t is > 0.4f and < 0.95f) sum += 0.12f * shaker.Next(Noise()) * Envelope((t - 0.4f) % 0.0625f, 0.001f, 0.015f);
            return sum;
        };
    }
}
