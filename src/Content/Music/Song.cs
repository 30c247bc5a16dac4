namespace Pennyway.Content;

/// A piece of music as it is written down: chords and lines for each part, and the band.
/// A line has eight signs a bar (six in a waltz): 1 to 7 the steps of the scale, ' and , an octave up or down,
/// # and b a half step, - goes on sounding, . is silence. Two chords in one bar are written "Dm7/G7".
sealed class Song
{
    public required string Name;
    public required int Key;                 // the note number of step 1 in the middle octave
    public int[] Scale = Major;
    public int Beats = 4;
    public float Tempo = 100;                // beats a minute
    public string Form = "iAaBRCt";          // intro, A, A again, B, A to come home, C, turn
    public float Swing = 0.5f;               // the share of a beat that its first half takes
    public float Gain = 1;                   // so that every track is as loud as the others
    public required string Opening;          // four bars, in which the band sets out and the tune hardly begins
    public required Part A, B, C;
    public required string Again;            // the tune of A as it is sung the second time
    public required Voice[] Band;

    public static readonly int[]
        Major = [0, 2, 4, 5, 7, 9, 11], Minor = [0, 2, 3, 5, 7, 8, 10], Lydian = [0, 2, 4, 6, 7, 9, 11],
        HarmonicMinor = [0, 2, 3, 5, 7, 8, 11], Hicaz = [0, 1, 4, 5, 7, 8, 10];

    /// The answer is a second line, for whoever in the band plays it: mostly the bass, where the tune leaves it room.
    public readonly record struct Part(string Chords, string Tune, string Answer = "");
}

/// What a member of the band does: plays a line, or a pattern over the chords.
/// A pattern has one sign an eighth: r root, 3 third, 5 fifth, 7 the chord's top, o the root above, n a half step below the next root,
/// c the whole chord, x a stroke without pitch (X a strong one), - goes on, . silence. Several patterns take turns, bar by bar.
sealed record Voice(Instrument Instrument, string Plays, float Gain, float Pan = 0, int Octave = 0, string Silent = "", float Pitch = 0, float Late = 0, float Cents = 0)
{
    /// The tune; a note of the chord under each longer note of it; the answer.
    public const string Tune = "tune", Second = "second", Answer = "answer";
}
