namespace Pennyway.Content;

/// <summary>A song worked out into notes, and the notes into sound: any block of it, always the same.</summary>
sealed class Score
{
    public const int Rate = Synth.Rate;
    const int Most = 2048;                                           // frames worked out at a time
    const float TouchSpread = 0.1f;                                  // hands are never exact
    const float HurrySeconds = 0.006f;
    const float SwellShare = 0.07f;                                  // phrases rise and fall
    const float GraceSeconds = 0.065f;
    const float StrumSeconds = 0.012f;
    const float TongueSeconds = 0.03f;
    const float Loudest = 0.85f;
    const int PhraseBars = 4;
    const int BassFrom = 34;                                         // the lowest notes of either hand
    const int ChordsFrom = 57;

    readonly Song song;
    readonly int bar, middle;                                        // eighths; the foot on which a second chord comes
    readonly Dice dice;
    readonly List<Note> notes = new(3000);
    readonly Dictionary<(Instrument, int), Wave> waves = [];
    readonly int longest;
    readonly Chamber chamber = new();
    readonly float[] left = new float[Most], right = new float[Most], far = new float[Most], desk = new float[Most + 2 * Note.StepSamples];
    readonly List<Written>? sheet;
    int nextFrame = -1;                                              // the frame that the room waits for
    int place;                                                       // in the form

    /// <summary>A note as it stands on paper: who plays it, in which part of the form, how high, and when. Seconds.</summary>
    public readonly record struct Written(Voice By, int Part, float Hz, float At, float Length);

    /// <summary>Works a song out into notes. If there is a sheet, each note is also written there.</summary>
    public Score(Song song, List<Written>? sheet = null)
    {
        (this.song, this.sheet, bar, dice) = (song, sheet, song.Bar, new Dice(song.Key));
        middle = Enumerable.Range(1, bar - 1).Where(OnFoot).MinBy(step => Math.Abs(2 * step - bar));
        Frames = Length(song);
        var at = 0f;
        for (var i = 0; i < song.Form.Length; i++)
        {
            var part = song.Of(song.Form[place = i]);
            Chord[][] chords =
                [.. part.Chords.Split(' ').Select(Read), Read(song.Of(song.Form[(i + 1) % song.Form.Length]).Chords.Split(' ')[0])];
            foreach (var voice in song.Band)
                if (voice.PlaysIn(song.Form[i])) Write(voice, part, chords, at);
            at += When(part.Bars * bar);
        }
        if (song.RestSeconds > 0)
        {   // everybody's last stroke; then the room rings out
            var home = Read(song.Of(song.Form[^1]).Chords.Split(' ')[^1])[^1];
            foreach (var voice in song.Band)
                if (voice.PlaysPattern && voice.Instrument.Pitched && voice.Pitch == 0 && voice.PlaysIn(song.Form[^1]))
                    Strike(voice, voice.Plays.Contains('c') ? 'c' : 'r', home, home, at, 2.5f, 0.85f);
        }
        notes.Sort((one, other) => one.At.CompareTo(other.At));
        longest = notes.Max(note => note.End - note.At);

        static Chord[] Read(string names) => Array.ConvertAll(names.Split('/'), Chord.Read);
    }

    public int Frames { get; }

    public static int Length(Song song) =>
        (int)(song.Form.Sum(part => song.Of(part).Bars) * song.Bar * 30 / song.Tempo * Rate + song.RestSeconds * Rate);

    // Sound ----------------------------------------------------------------------------------------------------------

    /// <summary>Fills a stereo block from the given frame on. What still rings at the end goes on over the new start.</summary>
    public void Fill(int from, Span<float> block)
    {
        var count = block.Length / 2;
        if (from != nextFrame)
        {   // whoever comes in hears the room still ringing
            chamber.Clear();
            for (int before = Chamber.Memory, some; before > 0; before -= some)
            {
                var at = ((from - before) % Frames + Frames) % Frames;
                some = Math.Min(Math.Min(before, Most), Frames - at);
                Play(at, some);
            }
        }
        nextFrame = (from + count) % Frames;
        for (int done = 0, some; done < count; done += some)
        {
            some = Math.Min(Most, count - done);
            Play(from + done, some);
            var part = block.Slice(2 * done, 2 * some);
            var gain = song.Gain / Loudest;
            for (var i = 0; i < some; i++)
            {
                part[2 * i] = Loudest * Soft(gain * left[i]);
                part[2 * i + 1] = Loudest * Soft(gain * right[i]);
            }
        }
    }

    // Bends what would be too loud; the hyperbolic tangent within a hundredth, at a tenth of its time.
    static float Soft(float x)
    {
        x = Math.Clamp(x, -3, 3);
        return x * (27 + x * x) / (27 + 9 * x * x);
    }

    void Play(int from, int count)
    {
        Span<float> left = this.left.AsSpan(0, count), right = this.right.AsSpan(0, count), far = this.far.AsSpan(0, count);
        left.Clear();
        right.Clear();
        far.Clear();
        PlayNotes(from);
        if (from < longest) PlayNotes(from + Frames);
        chamber.Answer(far, left, right);

        void PlayNotes(int from)
        {
            for (var i = FirstSince(from - longest); i < notes.Count && notes[i].At < from + count; i++)
                notes[i].Sound(from, this.left.AsSpan(0, count), this.right.AsSpan(0, count), this.far.AsSpan(0, count), desk);
        }
    }

    int FirstSince(int frame)
    {
        var (first, end) = (0, notes.Count);
        while (first < end)
        {
            var half = (first + end) / 2;
            if (notes[half].At < frame) first = half + 1;
            else end = half;
        }
        return first;
    }

    // Notes ----------------------------------------------------------------------------------------------------------

    void Write(Voice voice, Part part, Chord[][] chords, float at)
    {
        if (voice.PlaysPattern) WritePattern(voice, part, chords, at);
        else WriteLine(voice, LineOf(voice, part), part, chords, at);
    }

    static string LineOf(Voice voice, Part part) => voice.Plays switch
    {
        Voice.Answer => part.Answer,
        Voice.Bass => part.Bass,
        Voice.Inner => part.Inner,
        _ => part.Tune,
    };

    void WriteLine(Voice voice, string line, Part part, Chord[][] chords, float at)
    {
        var signs = Signs(line);
        var found = 0;                                               // so far the second voice finds its notes itself
        if (voice.Plays == Voice.Second)
        {
            var close = Signs(part.Second);
            found = signs.Length - close.Length;
            close.CopyTo(signs, found);
        }
        var (ended, last) = (-1, "");
        for (var i = 0; i < signs.Length; i++)
        {
            if (signs[i][0] is '.' or '-') continue;
            var held = 1;
            while (i + held < signs.Length && signs[i + held] == "-") held++;
            var touch = part.Force * Phrase(i) * Accent(i % bar, held);
            float from = When(i), half = (When(i + 1) - from) / 2, to = When(i + held);
            if (i < found)
            {
                if (held > 1 || OnFoot(i % bar))
                    Add(voice, Under(Pitch(signs[i].Split('/')[0]), ChordAt(chords, i)), at + from, to - from, touch);
                continue;
            }
            var both = signs[i].Split('/');
            var slurred = voice.Instrument.Blown && ended == i && last != both[0];
            (ended, last) = (i + held, both[^1]);
            // the same note again needs a new breath
            if (i + held < signs.Length && signs[i + held].Split('/')[0] == last) to -= TongueSeconds;
            Sing(voice, both[0], at + from, (both.Length > 1 ? from + half : to) - from, touch, slurred);
            if (both.Length > 1) Sing(voice, both[1], at + from + half, to - from - half, 0.9f * touch, voice.Instrument.Blown);
        }
    }

    public static string[] Signs(string line) => line.Split([' ', '|', '\n'], StringSplitOptions.RemoveEmptyEntries);

    // The note, and what the fingers add to it.
    void Sing(Voice voice, string sign, float at, float length, float touch, bool slurred)
    {
        var pitch = Pitch(sign);
        touch *= 1 + 0.006f * Math.Clamp(pitch - song.Key - 6, -10, 10);
        switch (sign[^1])
        {
            case '^': Add(voice, pitch - 1, at - GraceSeconds, GraceSeconds, 0.7f * touch); break;
            case '~': Add(voice, Above(pitch), at - GraceSeconds, GraceSeconds, 0.75f * touch); break;
            case '*':
                Add(voice, pitch, at, GraceSeconds, 0.85f * touch);
                Add(voice, Above(pitch), at + GraceSeconds, GraceSeconds, 0.8f * touch);
                (at, length) = (at + 2 * GraceSeconds, length - 2 * GraceSeconds);
                break;
        }
        Add(voice, pitch, at, length, touch, slurred);
    }

    // The next step of the scale.
    int Above(int pitch)
    {
        do pitch++;
        while (!song.Scale.Contains((pitch - song.Key + 48) % 12));
        return pitch;
    }

    bool OnFoot(int step)
    {
        var foot = 0;
        foreach (var length in song.Metre)
        {
            if (step == foot) return true;
            foot += length - '0';
        }
        return false;
    }

    // Singers lean on the first beat and on long notes.
    float Accent(int step, int held)
    {
        float foot = OnFoot(step) ? 1 : 0.88f;
        return (step == 0 ? 1.08f : foot) * (held > 1 ? 1.04f : 0.96f);
    }

    float Phrase(int step) => 1 - SwellShare / 2 + SwellShare * Sin(PI * (step % (PhraseBars * bar)) / (PhraseBars * bar));

    void WritePattern(Voice voice, Part part, Chord[][] chords, float at)
    {
        var patterns = voice.Plays.Split('|');
        for (var step = 0; step < part.Bars * bar; step++)
        {
            var pattern = patterns[step / bar % patterns.Length];
            var i = step % bar;
            if (pattern[i] is '.' or '-') continue;
            var held = 1;
            while (i + held < bar && pattern[i + held] == '-') held++;
            Strike(voice, pattern[i], ChordAt(chords, step), ChordAt(chords, step + held), at + When(step), When(step + held) - When(step),
                part.Force * Phrase(step) * (OnFoot(i) ? 1 : 0.92f));
        }
    }

    // Two chords in a bar change on the foot that is nearest to its middle.
    Chord ChordAt(Chord[][] chords, int step)
    {
        var names = chords[step / bar];
        return names.Length == 1 || step % bar < middle ? names[0] : names[1];
    }

    void Strike(Voice voice, char sign, Chord chord, Chord next, float at, float length, float force)
    {
        if (sign is 'x' or 'X') AddHz(voice, voice.Pitch, at, length, sign == 'X' ? force : 0.6f * force);
        else if (sign is 'c' or 'u') StrikeAll(voice, chord, at, length, force, back: sign == 'u');
        else
        {
            var low = voice.Low > 0 ? voice.Low : BassFrom;
            var root = From(low, chord.Root);
            // it would lead into silence
            if (sign == 'n' && song.RestSeconds > 0 && at + length > Frames / (float)Rate - song.RestSeconds - 0.01f) return;
            Add(voice, sign switch
            {
                '3' => root + chord.Third - chord.Root, '5' => root + chord.Fifth - chord.Root, '7' => root + chord.Top - chord.Root,
                'o' => root + 12, 'n' => From(low, next.Root) - 1, _ => root
            }, at, length, force);
        }
    }

    // String after string; the way back is lighter and leaves out the lowest.
    void StrikeAll(Voice voice, Chord chord, float at, float length, float force, bool back)
    {
        var low = voice.Low > 0 ? voice.Low : ChordsFrom;
        Span<int> hand = [From(low, chord.Third), From(low, chord.Fifth), From(low, chord.Top)];
        if (hand[2] == hand[0] - 1) hand[2] += 12;                   // neighbours rub
        hand.Sort();
        for (var i = back ? 1 : 0; i < hand.Length; i++)
            Add(voice, hand[i], at + StrumSeconds * (back ? hand.Length - 1 - i : i), length, force * (back ? 0.6f : 0.75f + 0.05f * i));
    }

    // The same note in the octave that starts at `low`.
    static int From(int low, int note) => low + (note - low % 12 + 24) % 12;

    // The chord's highest note that lies at least a third below: what a second singer would find.
    static int Under(int pitch, Chord chord)
    {
        for (var note = pitch - 3; ; note--)
            if ((note - chord.Root) % 12 == 0 || (note - chord.Third) % 12 == 0 || (note - chord.Fifth) % 12 == 0) return note;
    }

    void Add(Voice voice, int note, float at, float length, float touch, bool slurred = false) =>
        AddHz(voice, 440 * Pow(2, (note - 69) / 12f + voice.Octave + voice.Cents / 1200), at, length, touch, slurred);

    void AddHz(Voice voice, float hz, float at, float length, float touch, bool slurred = false)
    {
        sheet?.Add(new(voice, place, hz, at, length));
        touch *= 1 + TouchSpread * (2 * dice.Value() - 1);
        var start = (int)(Rate * Max(0, at + voice.Late + (slurred ? 0 : HurrySeconds * (2 * dice.Value() - 1))));
        var wave = voice.Instrument.Blown ? WaveOf(voice.Instrument, hz) : null;
        notes.Add(new(voice, hz, touch, Math.Min(start, Frames - 1), (int)(length * Rate), notes.Count, wave, slurred));
    }

    Wave WaveOf(Instrument instrument, float hz)
    {
        var key = (instrument, (int)hz);
        return waves.TryGetValue(key, out var wave) ? wave : waves[key] = new(instrument, hz);
    }

    // Seconds from the start of a part to its n-th eighth.
    float When(int eighth) => (eighth / 2 + (eighth % 2 == 0 ? 0 : song.Swing)) * 60 / song.Tempo;

    int Pitch(string sign)
    {
        var note = song.Key + song.Scale[sign[0] - '1'];
        foreach (var mark in sign.AsSpan(1)) note += mark switch
        {
            '\'' => 12,
            ',' => -12,
            '#' => 1,
            'b' => -1,
            '^' or '~' or '*' => 0,
            _ => throw new FormatException($"{song.Name}: \"{sign}\" is no note."),
        };
        return note;
    }
}
