/*
 * Holds a piece in C as data, for a small band led by music box, bells, flute, whistle and
 * marimba. Songs.Register reaches Write through Songs.All, takes the asset's name from one Song
 * and builds another when the clip is made; Score then works out the notes when the first block is
 * asked for. The letters in Form choose both the notes, through Song.Of, and the players, through
 * Voice.PlaysIn. That match heeds case, so C and c are different parts with different players: c
 * is left to the music box alone, while C has marimba, flute, ukulele, bass and shaker.
 */
namespace Pennyway.Content;

/// <summary>Music for the toy storey: wound up, it skips in six, stumbles over a cuckoo and skips on.</summary>
static class ToyBox
{
    /// <summary>
    /// Metre "33" sums to 6 eighths a bar, as "222" would, but has two taps instead of three, so
    /// Pulse is 2 * 2 * 125 / 6 = 83.3. The form has 64 bars, 4 each for i and c and 8 for each
    /// other letter: 92.2 seconds, or 100.2 with the rest. Chords are counted by splitting at
    /// spaces, so "F/C" is one bar with two chords, and a space beside the slash would add a bar
    /// and shift where ClosedBy cuts. z is 2 bars long: it keeps a's first 6 and takes the place of
    /// its "G7 C", with a's bass running on below.
    /// </summary>
    public static Song Write() => new()
    {
        Name = "Music_OyuncakKutusu", Key = 72, Tempo = 125, Metre = "33", Gain = 0.416f, RestSeconds = 8, Form = "iAaBCcyDz",
        Parts = new()
        {
            ['i'] = new("C C C G7", Answer: "1 . . 5 . . | 1 . . 5 . 3 | 1 2 3 5 - 3 | 5 - 4 2 - .", Force: 0.95f),
            ['A'] = new("C F/C F/C G C F/C G7 C", """
                1 2 3 5 - 3 | 1' - 6 5 - . | 4 5 6 5 - 3 | 2 - 3 2 - .
                1 2 3 5 - 1' | 2' 1' 6 5 - 3 | 4 - 2 3 - 7, | 1 - - - - .
                """, """
                . . . . . . | . . . . . . | . . . . . . | . . . . 5 4
                . . . . . . | . . . . . . | . . . . . . | . . 5 3' - 1'
                """, 0.96f, Bass: """
                1 . . 5 . . | 4 . . 3 . . | 4 . . 1 . . | 7, . . 5, . .
                1 . . 3 . . | 4 . . 5 . . | 5 . . 5, . . | 1 . . 5, . .
                """),
            ['a'] = new("C F/C F/C G C/C7 F G7 C", """
                1 2 3 5 . 6/7 | 1' 7 6 5 - . | 4 5 6 5 . 3 | 2 - 3 2 . 5,
                1 2 3 5 . 6/7b | 1' 2' 1' 6 - . | 4 3 2 3 - 7, | 1 - 5, 1 - .
                """, Force: 1.06f, Bass: """
                1 . . 3 . . | 4 . . 5 . . | 6, . . 5, . . | 7, . . 2 . .
                1 . . 7b, . . | 6, . . 4 . . | 5 . . 7, . . | 1 . . 5, . 1
                """, Second: "7, - - 5, - 4, | 3, - . 3, - ."),
            ['z'] = new("G7 C", "4 3 2 5 - 7 | 1' - 5 1' - .", Second: "7, - - 2 - 4 | 3 - . 3 - ."),
            ['B'] = new("Am G Am/C Dm Am G F/G C", """
                3' - 1' 6 - . | 2' - 7 5 - . | 1' 7 6 5 - 3 | 4 - - 2 - .
                3' 2' 1' 6 - 1' | 2' 1' 7 5 - . | 6 5 6 7 - 2' | 1' - - - - .
                """, """
                . . . . . 1 | . . . . . 7, | . . . . . . | . . . . 4 6
                . . . . . 1 | . . . . . 7, | . . . . . . | . . 3 5 - 1'
                """, Bass: """
                6, . . 3 . . | 7, . . 5 . . | 6, . . 3 . . | 2 . . 6, . .
                6, . . 1 . . | 7, . . 2 . . | 4 . . 5 . . | 1 . . 5, . .
                """),
            ['C'] = new("C C F G Am F G7 C", """
                1 - 1 5, - . | 3 - 1 5, - . | 4 3 4 6 - 4 | 5 - 4 2 - .
                3 - 3 1 - . | 4 - 1 6, - . | 7, 1 2 4 - 2 | 3 - - - - .
                """, """
                . . . . . . | . . . 5 - 3 | . . . . . . | . . . . . .
                . . . . . . | . . . 6 - 4 | . . . . . . | . . . 5 - 3
                """, 0.92f, Bass: """
                1 . . 5, . . | 1 . . 5, . . | 6, . . 1 . . | 7, . . 5, . .
                6, . . 3 . . | 4 . . 1 . . | 5 . . 7, . . | 1 . . 5, . .
                """),
            ['c'] = new("C F C G7", "5 . 3 4 5 . | 1' . . 6 . . | 5 . 3 4 5 . | 2' . . 7 . .", Force: 0.8f),
            // the tin soldiers march off, and the cuckoo calls after them
            ['D'] = new("F G/F Em Am Dm G7 C G7", """
                6 - - 1' - 6 | 5 - 2 4 - . | 3 - - 5 - 3 | 1 - 3 6, - .
                2 - 4 6 - 4 | 7 - 5 2' - . | 1' - - 5 - 3 | 4 - 3 2 - .
                """, """
                . . . . . . | . . . . 1' 6 | . . . . . . | . . . . 3' 1'
                . . . . . . | . . . . 2' 7 | . . . . . . | . . . . 5 4
                """, 0.92f, Bass: """
                4 . . 1 . . | 2 . . 4 . . | 3 . . 7, . . | 6, . . 3 . .
                2 . . 6, . . | 5, . . 7, . . | 1 . . 3 . . | 5 . . 5, . .
                """)
        },
        Band =
        [
            new(Instrument.MusicBox, Voice.Tune, 0.86f, 0.05f, "Aacz"),
            new(Instrument.Bells, Voice.Tune, 0.79f, 0.15f, "B"),
            new(Instrument.Flute, Voice.Tune, 0.55f, 0.1f, "y"),
            new(Instrument.Whistle, Voice.Tune, 0.5f, -0.15f, "D"),
            new(Instrument.Marimba, Voice.Tune, 1.07f, -0.1f, "BC", Octave: -1),
            new(Instrument.MusicBox, Voice.Second, 0.49f, 0.6f, "az"),
            new(Instrument.Flute, Voice.Answer, 0.62f, 0.7f, "C"),
            new(Instrument.MusicBox, Voice.Answer, 0.86f, 0.7f, "iABD"),
            new(Instrument.Flute, Voice.Tune, 0.32f, -0.4f, "z"),
            new(Instrument.Marimba, "r..5..|r..5.3", 0.61f, -0.7f, "iAaByDz", Low: 48),
            new(Instrument.Ukulele, "..c..c|..c.uc", 0.66f, 0.8f, "AaBCyDz", Low: 60),
            new(Instrument.Bass, Voice.Bass, 0.78f, In: "AaBCDz", Octave: -3),
            new(Instrument.Slap, "..x..x|..x..x|..x..x|..x.xx", 1.93f, 0.5f, "AaBz", Pitch: 520),
            new(Instrument.Shaker, "XxxXxx", 0.39f, -0.7f, "aBCz")
        ]
    };
}
