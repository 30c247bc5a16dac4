/// <summary>What somebody who reads and measures a score finds in it, and what is asked of each tune. NaN: nothing.</summary>
readonly record struct TuneFigures(string Name, double Copies, double Attacks, double Range, double Enters, double Rubs)
{
    /// <summary>
    /// Of uses it too, as the margin within which a note counts as part of the last stroke.
    /// </summary>
    const float Finest = 0.02f;                                           // seconds between two looks for rubbing notes

    /// <summary>
    /// One bar in six, 16.67 %. Tell prints this limit as 17.
    /// </summary>
    const double MostCopies = 100 / 6.0;

    /// <summary>
    /// Each row holds limits in the order of the record's fields: Range is a floor, the other four
    /// are ceilings. Tell finds the row by name, so a tune without one throws there.
    /// </summary>
    static readonly TuneFigures[] asked =
    [
        new("Music_MarketMorning", 8, 10, double.NaN, double.NaN, double.NaN),
        new("Music_AfternoonAisles", MostCopies, 10, 3.6, double.NaN, double.NaN),
        new("Music_Lamplight", MostCopies, double.NaN, double.NaN, 6.5, 6.7),
        new("Music_RainOnTheAwning", MostCopies, double.NaN, 6.6, double.NaN, double.NaN),
        new("Music_ShopWaltz", MostCopies, double.NaN, 2.9, double.NaN, 4.8),
        new("Music_KafeBossa", 13, 9, double.NaN, double.NaN, double.NaN),
        new("Music_OyuncakKutusu", MostCopies, double.NaN, 5.6, double.NaN, double.NaN),
        new("Music_IlkCay", 15, 8, double.NaN, double.NaN, double.NaN),
        new("Music_KepenkVakti", 14, double.NaN, double.NaN, 4.2, 4.9),
    ];

    public static TuneFigures Of(Song song, ReadOnlySpan<float> samples)
    {
        var notes = new List<Score.Written>();
        var score = new Score(song, notes);
        // Seconds until the closing rest begins; both the trimming below and RubsIn take this as
        // the end of the tune.
        var over = score.Frames / (float)Score.Rate - song.RestSeconds;
        notes.RemoveAll(note => note.At > over - Finest);                 // the last stroke
        // Only the first return of the theme is counted. Without one this is -1 and attacks stays
        // NaN, which Tell leaves out of its line.
        var back = song.Form.IndexOf(Song.Again);
        var attacks = double.NaN;
        if (back >= 0)
        {
            // Holds seconds, not bars: 8 bars with a song.Bar of 8 at tempo 120 give 8 * 8 * 30 /
            // 120 = 16.
            var bars = song.Of(Song.Again).Bars * song.Bar * 30 / song.Tempo;
            attacks = notes.Count(note => note.Part == back) / bars;
        }
        // Min throws on an empty sequence, so at least one note of a Tune voice has to survive the
        // trimming.
        return new(song.Name, CopiesIn(song), attacks, Loudness.Range(samples),
            notes.Where(note => note.By.Plays == Pennyway.Content.Voice.Tune).Min(note => note.At), RubsIn(notes, over));
    }

    /// <summary>One line of figures, each with what is asked of it; `missed` when one of them isn't as good.</summary>
    public string Tell(out bool missed)
    {
        // A lambda in a struct can't reach the struct's own members, hence the local copy.
        var name = Name;
        var goal = asked.First(row => row.Name == name);
        // A comparison with NaN is false, so a figure nobody asked for can't miss. The 0.05
        // forgives what rounding to one decimal hides; copies and rubs get no such slack, so 17 %
        // misses a limit of 16.67.
        missed = Copies > goal.Copies || Attacks > goal.Attacks || Range < goal.Range - 0.05 || Enters > goal.Enters + 0.05
            || Rubs > goal.Rubs;
        return $"    exact copies {Copies:0} %{Most(goal.Copies, "0")}, {(double.IsNaN(Attacks) ? "" : $"{Attacks:0.0} attacks a second where the theme returns{Most(goal.Attacks, "0")}, ")}loudness range {Range:0.0} LU{(double.IsNaN(goal.Range) ? "" : $" (≥ {goal.Range})")}, melody enters after {Enters:0.0} s{Most(goal.Enters, "0.0")}, rubs of a half step {Rubs:0.0} %{Most(goal.Rubs, "0.0")}{(missed ? "   MISS" : "")}";

        static string Most(double most, string format) =>
            double.IsNaN(most) ? "" : " (≤ " + most.ToString(format, CultureInfo.InvariantCulture) + ")";
    }

    // Bars that sound just like an earlier one: the same lines and chord by the same hands.
    static double CopiesIn(Song song)
    {
        var seen = new HashSet<string>(StringComparer.Ordinal);
        int bars = 0, copies = 0;
        foreach (var letter in song.Form)
        {
            var part = song.Of(letter);
            string[] chords = part.Chords.Split(' ');
            string[][] lines = [Bars(part.Tune), Bars(part.Answer), Bars(part.Bass), Bars(part.Inner)];
            // Silent voices become -1, so the same lines played by another set of voices make a
            // different key.
            var hands = string.Join(',', song.Band.Select((voice, i) => voice.PlaysIn(letter) ? i : -1));
            // The last part of the key is the place within each voice's pattern: with two
            // patterns, bars 0 and 1 differ and bar 2 is like bar 0 again. A line shorter than the
            // chords adds an empty piece.
            for (var bar = 0; bar < chords.Length; bar++, bars++)
                if (!seen.Add($"{hands}|{chords[bar]}|{string.Join('|', lines.Select(line => line.ElementAtOrDefault(bar)))}|{string.Join(',', song.Band.Where(voice => voice.PlaysPattern).Select(voice => bar % voice.Plays.Split('|').Length))}")) copies++;
        }
        // Three parts of 8 bars, the last repeating the first with the same hands, give 8 of 24,
        // or 33.3.
        return 100.0 * copies / bars;

        static string[] Bars(string line) =>
            [.. line.Split(['|', '\n'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)];
    }

    // The share of time in which two notes sound that lie a half step apart, in whichever octaves.
    static double RubsIn(List<Score.Written> notes, float seconds)
    {
        int rubs = 0, looks = 0;
        // Looks fall in the middle of each slice of 0.02 s: at 0.01, 0.03 and so on.
        for (var at = Finest / 2; at < seconds; at += Finest, looks++)
        {
            var keys = 0;
            // Each sounding note sets one of 12 bits, whatever its octave: 440 Hz gives 120 % 12 =
            // 0, and 466.2 Hz gives bit 1. Adding 120 keeps the remainder from going negative for
            // low notes.
            foreach (var note in notes)
                if (note.Hz > 0 && note.By.Instrument.Pitched && note.By.Pitch == 0 && note.At <= at && note.At + note.Length > at)
                    keys |= 1 << (int)Math.Round(12 * Math.Log2(note.Hz / 440) + 120) % 12;
            // Moves the bits round by one, so bits 11 and 0 count as neighbours too: with just
            // those two set, keys >> 11 gives bit 0, which is in keys, and that is a rub.
            if ((keys & (keys << 1 | keys >> 11)) != 0) rubs++;
        }
        return 100.0 * rubs / looks;
    }
}
