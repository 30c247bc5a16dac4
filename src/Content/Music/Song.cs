namespace Pennyway.Content;

/// A piece of music as it is written down: chords, a tune for each of three parts, and the band.
/// A tune has eight signs a bar (six in a waltz): 1 to 7 the steps of the scale, ' and , an octave up or down,
/// # and b a half step, - goes on sounding, . is silence. Two chords in one bar are written "Dm7/G7".
sealed class Song
{
    public required string Name;
    public required int Key;                 // the note number of step 1 in the middle octave
    public int[] Scale = Major;
    public int Beats = 4;
    public float Swing = 0.5f;               // the share of a beat that its first half takes
    public float Gain = 1;                   // so that every track is as loud as the others
    public required Part A, B, C;
    public required Voice[] Band;

    public static readonly int[]
        Major = [0, 2, 4, 5, 7, 9, 11], Minor = [0, 2, 3, 5, 7, 8, 10], Lydian = [0, 2, 4, 6, 7, 9, 11],
        HarmonicMinor = [0, 2, 3, 5, 7, 8, 11], Hicaz = [0, 1, 4, 5, 7, 8, 10];

    public readonly record struct Part(string Chords, string Tune);
}

/// What a member of the band does: plays the tune, or a pattern over the chords.
/// A pattern has one sign an eighth: r root, 3 third, 5 fifth, 7 the chord's top, o the root above,
/// c the whole chord, x a stroke without pitch (X a strong one), - goes on, . silence. Several patterns take turns, bar by bar.
sealed record Voice(Instrument Instrument, string Plays, float Gain, float Pan = 0, int Octave = 0, string Silent = "", float Pitch = 0)
{
    public const string Tune = "tune";
}
