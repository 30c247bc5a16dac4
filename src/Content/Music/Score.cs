namespace Pennyway.Content;

/// A song worked out into notes, and the notes into sound: any block of it, always the same.
sealed class Score
{
    public const int Rate = 44100;
    const float Beat = 0.6f, Touch = 0.08f, Hurry = 0.006f;         // 100 beats a minute; hands are never exact
    const float Quiet = 0.0006f;                                     // a note is over below this
    const float Loudest = 0.85f;
    const string Form = "iAaBACt";                                   // intro, A, A again, B, A, C, turn
    const int ShortBars = 4, LongBars = 8;

    /// Two walls of a small room, in samples, and how much they give back.
    static readonly (int Left, int Right, float Gain)[] Walls = [(1367, 1741, 0.16f), (2073, 2557, 0.1f)];
    static readonly int Echo = Walls.Max(wall => Math.Max(wall.Left, wall.Right));

    readonly Song song;
    readonly List<Note> notes = [];
    readonly Dice dice;
    float[] dry = [];

    public Score(Song song)
    {
        this.song = song;
        dice = new Dice(song.Key);
        var at = 0f;
        foreach (var section in Form)
        {
            foreach (var voice in song.Band) Write(voice, section, at);
            at += Bars(section) * song.Beats * Beat;
        }
        Frames = (int)(at * Rate);
    }

    public int Frames { get; }

    /// Fills a stereo block from the given frame on. What still rings at the end goes on over the new start.
    public void Fill(int from, Span<float> block)
    {
        var count = block.Length / 2;
        var need = (count + Echo) * 2;
        if (dry.Length < need) dry = new float[need];
        var room = dry.AsSpan(0, need);
        room.Clear();
        foreach (var note in notes)
        {
            Sound(note, note.At - (from - Echo), room);
            Sound(note, note.At - Frames - (from - Echo), room);
        }
        for (var i = 0; i < count; i++)
        {
            var here = i + Echo;
            float left = room[2 * here], right = room[2 * here + 1];
            foreach (var (l, r, gain) in Walls)
            {
                left += gain * room[2 * (here - l) + 1];
                right += gain * room[2 * (here - r)];
            }
            block[2 * i] = Loudest * MathF.Tanh(song.Gain * left / Loudest);
            block[2 * i + 1] = Loudest * MathF.Tanh(song.Gain * right / Loudest);
        }
    }

    static int Bars(char section) => section is 'i' or 't' ? ShortBars : LongBars;

    /// Intro and turn take the first and the last four bars of A.
    Song.Part Of(char section) => section switch { 'B' => song.B, 'C' => song.C, _ => song.A };

    void Write(Voice voice, char section, float at)
    {
        if (voice.Silent.Contains(section, StringComparison.Ordinal)) return;
        var part = Of(section);
        var first = section == 't' ? LongBars - ShortBars : 0;
        if (voice.Plays == Voice.Tune) WriteTune(voice, part.Tune, section, first, at);
        else WritePattern(voice, part.Chords.Split(' '), section, first, at);
    }

    void WriteTune(Voice voice, string tune, char section, int first, float at)
    {
        if (section == 'i') return;
        var signs = tune.Split([' ', '|', '\n'], StringSplitOptions.RemoveEmptyEntries);
        var bar = song.Beats * 2;
        for (var i = first * bar; i < signs.Length; i++)
        {
            if (signs[i][0] is '.' or '-') continue;
            var held = 1;
            while (i + held < signs.Length && signs[i + held] == "-") held++;
            var step = i - first * bar;
            // The second time round a little ornament leads into long notes from above.
            if (section == 'a' && held >= 4) Add(voice, Pitch(signs[i], 1), at + When(step) - 0.07f, 0.07f, 0.55f);
            Add(voice, Pitch(signs[i], 0), at + When(step), When(step + held) - When(step), step % bar == 0 ? 1.08f : 0.96f);
        }
    }

    void WritePattern(Voice voice, string[] chords, char section, int first, float at)
    {
        var patterns = voice.Plays.Split('|');
        var bar = song.Beats * 2;
        for (var b = 0; b < Bars(section); b++)
        {
            var pattern = patterns[b % patterns.Length];
            var halves = chords[first + b].Split('/');
            for (var i = 0; i < bar; i++)
            {
                if (pattern[i] is '.' or '-') continue;
                var chord = Chord.Read(halves[i * halves.Length / bar]);
                var held = 1;
                while (i + held < bar && pattern[i + held] == '-') held++;
                var start = at + When(b * bar + i);
                var length = When(b * bar + i + held) - When(b * bar + i);
                Strike(voice, pattern[i], chord, start, length);
            }
        }
    }

    void Strike(Voice voice, char sign, Chord chord, float at, float length)
    {
        if (sign is 'x' or 'X')
        {
            Add(voice, voice.Pitch, at, length, sign == 'X' ? 1 : 0.6f);
            return;
        }
        if (sign == 'c')
        {
            Add(voice, Hz(Near(chord.Third)), at, length, 0.8f);
            Add(voice, Hz(Near(chord.Fifth)), at + 0.012f, length, 0.75f);
            Add(voice, Hz(Near(chord.Top)), at + 0.024f, length, 0.85f);
            return;
        }
        var note = sign switch { '3' => chord.Third, '5' => chord.Fifth, '7' => chord.Top, 'o' => chord.Root + 12, _ => chord.Root };
        Add(voice, Hz(36 + note), at, length, 1);
    }

    /// Chords stay in one place: each of their notes is taken between E and E.
    static int Near(int note) => 52 + (note - 4 + 24) % 12;

    void Add(Voice voice, float hz, float at, float length, float touch)
    {
        hz *= MathF.Pow(2, voice.Octave);
        var gain = voice.Gain * touch * (1 + Touch * (2 * dice.Value() - 1));
        var start = MathF.Max(0, at + Hurry * (2 * dice.Value() - 1));
        var ring = voice.Instrument.Hold ? length + 7 * voice.Instrument.Release : MathF.Min(length + 7 * voice.Instrument.Release, Fades(voice.Instrument, gain));
        notes.Add(new((int)(start * Rate), (int)(ring * Rate), (int)(length * Rate), voice.Instrument, hz, gain * MathF.Min(1, 1 - voice.Pan), gain * MathF.Min(1, 1 + voice.Pan), notes.Count));
    }

    static float Fades(Instrument instrument, float gain)
    {
        var longest = instrument.Noise > 0 ? instrument.NoiseRing : 0;
        foreach (var tone in instrument.Overtones) longest = MathF.Max(longest, tone.Ring);
        return instrument.Attack + longest * MathF.Log(MathF.Max(gain, 0.01f) / Quiet);
    }

    /// Seconds from the start of a section to its n-th eighth.
    float When(int eighth) => (eighth / 2 + (eighth % 2 == 0 ? 0 : song.Swing)) * Beat;

    float Pitch(string sign, int above)
    {
        var step = sign[0] - '1' + above;
        var note = song.Key + song.Scale[step % 7] + 12 * (step / 7);
        foreach (var mark in sign.AsSpan(1)) note += mark switch { '\'' => 12, ',' => -12, '#' => 1, 'b' => -1, _ => throw new FormatException($"{song.Name}: \"{sign}\" is no note.") };
        return Hz(note);
    }

    static float Hz(int note) => 440 * MathF.Pow(2, (note - 69) / 12f);

    /// Adds a note to the room; `at` is where it starts there and may lie before it.
    static void Sound(in Note note, int at, Span<float> room)
    {
        int first = Math.Max(0, at), end = Math.Min(room.Length / 2, at + note.Ring);
        if (first >= end) return;
        foreach (var tone in note.Instrument.Overtones)
        {
            var hz = note.Hz * tone.Ratio;
            if (hz > 14000) continue;
            // High notes ring shorter, as on any string or bar.
            var ring = tone.Ring * (note.Instrument.Hold ? 1 : MathF.Min(1.6f, MathF.Sqrt(330 / note.Hz)));
            Oscillate(note, at, first, end, room, hz, tone.Gain, ring);
        }
        if (note.Instrument.Noise > 0) Rustle(note, at, first, end, room);
    }

    /// A turning pointer instead of a sine a sample; its first place comes from the note's own time, so blocks meet without a seam.
    static void Oscillate(in Note note, int at, int first, int end, Span<float> room, float hz, float gain, float ring)
    {
        var turn = Math.Tau * hz / Rate;
        var phase = turn * (first - at) % Math.Tau;
        var (y, x) = Math.SinCos(phase);
        var (sin, cos) = Math.SinCos(turn);
        var fade = Math.Exp(-1 / (ring * Rate));
        var size = gain * Math.Exp(-(first - at) / (ring * Rate));
        for (var i = first; i < end; i++)
        {
            var sample = (float)(size * y) * Hand(note, i - at);
            room[2 * i] += note.Left * sample;
            room[2 * i + 1] += note.Right * sample;
            (x, y) = (x * cos - y * sin, y * cos + x * sin);
            size *= fade;
        }
    }

    static void Rustle(in Note note, int at, int first, int end, Span<float> room)
    {
        var ring = note.Instrument.NoiseRing * Rate;
        for (var i = first; i < end; i++)
        {
            var since = i - at;
            var bright = Grain(note.Seed, since) - Grain(note.Seed, since - 1);
            var sample = note.Instrument.Noise * 0.5f * bright * MathF.Exp(-since / ring) * Hand(note, since);
            room[2 * i] += note.Left * sample;
            room[2 * i + 1] += note.Right * sample;
        }
    }

    /// The attack, and the end of a note that is let go.
    static float Hand(in Note note, int since)
    {
        var attack = note.Instrument.Attack * Rate;
        var up = since < attack ? since / attack : 1;
        return since <= note.Length ? up : up * MathF.Exp(-(since - note.Length) / (note.Instrument.Release * Rate));
    }

    /// Noise that is the same each time for the same sample of the same note.
    static float Grain(int seed, int at)
    {
        var x = (uint)(seed * 747796405 + at * 277803737);
        x = (x ^ (x >> 15)) * 2246822519;
        x = (x ^ (x >> 13)) * 3266489917;
        return (x ^ (x >> 16)) / (float)uint.MaxValue * 2 - 1;
    }

    readonly record struct Note(int At, int Ring, int Length, Instrument Instrument, float Hz, float Left, float Right, int Seed);
}
