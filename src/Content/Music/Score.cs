namespace Pennyway.Content;

/// A song worked out into notes, and the notes into sound: any block of it, always the same.
sealed class Score
{
    public const int Rate = Synth.Rate;
    const float Touch = 0.08f, Hurry = 0.006f;                      // hands are never exact
    const float Loudest = 0.85f;
    const int ShortBars = 4, LongBars = 8;
    const int Lowest = 40, Middle = 52;                              // the E that the bass starts from, and the chords

    /// How strongly each section is played: the piece breathes.
    static readonly Dictionary<char, float> Force = new() { ['i'] = 0.86f, ['A'] = 0.96f, ['a'] = 1.02f, ['B'] = 0.96f, ['R'] = 1, ['C'] = 0.9f, ['t'] = 0.98f };

    /// The walls of a small room, in samples, and how much they give back.
    static readonly (int Left, int Right, float Gain)[] Walls = [(1367, 1741, 0.16f), (2073, 2557, 0.16f), (3181, 2903, 0.07f), (4201, 4519, 0.05f)];
    static readonly int Echo = Walls.Max(wall => Math.Max(wall.Left, wall.Right)) + 1;

    readonly Song song;
    readonly List<Note> notes = [];
    readonly Dice dice;
    float[] dry = [], strings = [];

    public Score(Song song)
    {
        this.song = song;
        dice = new Dice(song.Key);
        var at = 0f;
        for (var i = 0; i < song.Form.Length; i++)
        {
            var section = song.Form[i];
            foreach (var voice in song.Band) Write(voice, section, song.Form[(i + 1) % song.Form.Length], at);
            at += Bars(section) * song.Beats * Beat(song);
        }
        Frames = Length(song);
    }

    public int Frames { get; }

    public static int Length(Song song) => (int)(song.Form.Sum(Bars) * song.Beats * Beat(song) * Rate);

    /// Fills a stereo block from the given frame on. What still rings at the end goes on over the new start.
    public void Fill(int from, Span<float> block)
    {
        var count = block.Length / 2;
        var need = (count + Echo) * 2;
        if (dry.Length < need) (dry, strings) = (new float[need], new float[need / 2 + Note.Grid]);
        var room = dry.AsSpan(0, need);
        room.Clear();
        foreach (var note in notes)
        {
            note.Sound(note.At - (from - Echo), room, strings);
            note.Sound(note.At - Frames - (from - Echo), room, strings);
        }
        for (var i = 0; i < count; i++)
        {
            var here = i + Echo;
            float left = room[2 * here], right = room[2 * here + 1];
            foreach (var (l, r, gain) in Walls)
            {
                // Walls swallow some of the treble: each reflection is a mean of two neighbours.
                left += gain * (0.8f * room[2 * (here - l) + 1] + 0.2f * room[2 * (here - l) - 1]);
                right += gain * (0.8f * room[2 * (here - r)] + 0.2f * room[2 * (here - r) - 2]);
            }
            block[2 * i] = Loudest * MathF.Tanh(song.Gain * left / Loudest);
            block[2 * i + 1] = Loudest * MathF.Tanh(song.Gain * right / Loudest);
        }
    }

    static float Beat(Song song) => 60 / song.Tempo;

    static int Bars(char section) => section is 'i' or 't' ? ShortBars : LongBars;

    /// Intro and turn take the first and the last four bars of A.
    Song.Part Of(char section) => section switch
    {
        'i' => song.A with { Tune = song.Opening, Answer = "" }, 'a' => song.A with { Tune = song.Again },
        'B' => song.B, 'C' => song.C, _ => song.A
    };

    void Write(Voice voice, char section, char next, float at)
    {
        if (voice.Silent.Contains(section, StringComparison.Ordinal)) return;
        var part = Of(section);
        var first = section == 't' ? LongBars - ShortBars : 0;
        string[] chords = [.. part.Chords.Split(' ').Skip(first).Take(Bars(section)), Of(next).Chords.Split(' ')[0]];
        if (voice.Plays is not (Voice.Tune or Voice.Second or Voice.Answer)) WritePattern(voice, chords, section, at);
        else WriteLine(voice, voice.Plays == Voice.Answer ? part.Answer : part.Tune, chords, section, first, at);
    }

    void WriteLine(Voice voice, string line, string[] chords, char section, int first, float at)
    {
        var signs = line.Split([' ', '|', '\n'], StringSplitOptions.RemoveEmptyEntries);
        var bar = song.Beats * 2;
        for (var i = first * bar; i < signs.Length; i++)
        {
            if (signs[i][0] is '.' or '-') continue;
            var held = 1;
            while (i + held < signs.Length && signs[i + held] == "-") held++;
            var step = i - first * bar;
            var pitch = Pitch(signs[i]);
            if (voice.Plays == Voice.Second)
            {
                if (held == 1 && step % 2 == 1) continue;
                pitch = Under(pitch, ChordAt(chords, step));
            }
            Add(voice, Hz(pitch), at + When(step), When(step + held) - When(step), Force[section] * Accent(step % bar, held, pitch));
        }
    }

    /// Singers lean on the first beat and on long notes, and grow a little towards the high ones.
    float Accent(int step, int held, int pitch) =>
        (step == 0 ? 1.08f : step % 2 == 0 ? 1 : 0.88f) * (held > 1 ? 1.05f : 0.97f) * (1 + 0.008f * Math.Clamp(pitch - song.Key - 6, -9, 9));

    void WritePattern(Voice voice, string[] chords, char section, float at)
    {
        var patterns = voice.Plays.Split('|');
        var bar = song.Beats * 2;
        for (var b = 0; b < Bars(section); b++)
        {
            var pattern = patterns[b % patterns.Length];
            for (var i = 0; i < bar; i++)
            {
                if (pattern[i] is '.' or '-') continue;
                var held = 1;
                while (i + held < bar && pattern[i + held] == '-') held++;
                var step = b * bar + i;
                Strike(voice, pattern[i], ChordAt(chords, step), ChordAt(chords, step + held), at + When(step), When(step + held) - When(step), Force[section]);
            }
        }
    }

    Chord ChordAt(string[] chords, int step)
    {
        var bar = song.Beats * 2;
        var halves = chords[step / bar].Split('/');
        return Chord.Read(halves[step % bar * halves.Length / bar]);
    }

    void Strike(Voice voice, char sign, Chord chord, Chord next, float at, float length, float force)
    {
        if (sign is 'x' or 'X')
        {
            Add(voice, voice.Pitch, at, length, force * (sign == 'X' ? 1 : 0.6f));
            return;
        }
        if (sign == 'c')
        {
            int third = From(Middle, chord.Third), top = From(Middle, chord.Top);
            if (top == third - 1) top += 12;                         // neighbours rub
            Add(voice, Hz(third), at, length, 0.8f * force);
            Add(voice, Hz(From(Middle, chord.Fifth)), at + 0.012f, length, 0.75f * force);
            Add(voice, Hz(top), at + 0.024f, length, 0.85f * force);
            return;
        }
        var root = From(Lowest, chord.Root);
        var note = sign switch
        {
            '3' => root + chord.Third - chord.Root, '5' => root + chord.Fifth - chord.Root, '7' => root + chord.Top - chord.Root,
            'o' => root + 12, 'n' => From(Lowest, next.Root) - 1, _ => root
        };
        Add(voice, Hz(note), at, length, force);
    }

    /// The same note in the octave that starts at `low`.
    static int From(int low, int note) => low + (note - low % 12 + 24) % 12;

    /// The chord's highest note that lies at least a third below: what a second singer would find.
    static int Under(int pitch, Chord chord)
    {
        for (var note = pitch - 3; ; note--)
            if ((note - chord.Root) % 12 == 0 || (note - chord.Third) % 12 == 0 || (note - chord.Fifth) % 12 == 0) return note;
    }

    void Add(Voice voice, float hz, float at, float length, float touch)
    {
        touch *= 1 + Touch * (2 * dice.Value() - 1);
        var start = MathF.Max(0, at + voice.Late + Hurry * (2 * dice.Value() - 1));
        notes.Add(new Note(voice, hz * MathF.Pow(2, voice.Octave + voice.Cents / 1200), touch, (int)(start * Rate), (int)(length * Rate), notes.Count));
    }

    /// Seconds from the start of a section to its n-th eighth.
    float When(int eighth) => (eighth / 2 + (eighth % 2 == 0 ? 0 : song.Swing)) * Beat(song);

    int Pitch(string sign)
    {
        var note = song.Key + song.Scale[sign[0] - '1'];
        foreach (var mark in sign.AsSpan(1)) note += mark switch { '\'' => 12, ',' => -12, '#' => 1, 'b' => -1, _ => throw new FormatException($"{song.Name}: \"{sign}\" is no note.") };
        return note;
    }

    static float Hz(int note) => 440 * MathF.Pow(2, (note - 69) / 12f);
}
