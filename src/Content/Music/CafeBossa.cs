/*
 * Holds a song in A minor as data: Write builds a Song whose Form orders the sections, whose Parts
 * spell their notes, and whose Band says who plays which line. The three meet in single letters,
 * with upper and lower case apart, so a renamed section has to change in Form, in Parts and in the
 * letter strings of Band together. `y` and `b` stand in Form and Band, though Parts spells nothing
 * under them. Chords are absolute names, as Chord.Read takes them, while the digits count scale
 * steps from Key; a transposition therefore has to move both.
 */
namespace Pennyway.Content;

/// <summary>The café's music: upstairs somebody froths milk in time, and the tune hangs over the bar line.</summary>
static class CafeBossa
{
    /// <summary>
    /// A bar has eight slots in a line and one entry among the chords. Where a text wraps, the line
    /// break stands in for a bar line: `A` has eight chords but six `|` in its tune. `Dm7/G7` is
    /// one entry, and the bass steps from 4 to 7, D to G, at the fifth slot. Accidentals follow the
    /// chords: A7 has its third at 9 + 4 = 13, C sharp, hence 3#; Fm6 has it at 5 + 3 = 8, A flat,
    /// hence 1b. Rim doesn't pass through Instrument's Even, so its 3.5f can't be weighed against
    /// Nylon's 0.56f.
    /// </summary>
    public static Song Write() => new()
    {
        Name = "Music_KafeBossa", Key = 69, Scale = Song.Minor, Tempo = 132, Gain = 0.38f, RestSeconds = 8, Form = "iAaByCbz",
        Parts = new()
        {
            ['i'] = new("Am7 Dm7 Am7 E7", Answer: ". . . . . . . . | . . . . . . . . | . . . . . 3' . 1' | - . 7# - 5 - . .", Force: 1.1f),
            ['A'] = new("Am7 Dm7 G7 C F Dm7 E7 Am7", """
                5 - - 5 - 4 - 3 | - - 4 - - - . . | 4 - - 4 - 3 - 2 | - - 3 - - - . .
                6 - - 1' - 7 - 6 | - - 4 - 6 - - . | 5 - - 4 - 2 - 7,# | 1 - - - . . . .
                """, """
                . . . . . . . . | . . . . . 1' . 6 | . . . . . . . . | . . . . . 7 . 5
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . 3 5 7 - .
                """, 0.96f, Bass: """
                1 - - 5, 5, - - 5, | 4, - - 1 1 - - 1 | 7, - - 4, 4, - - 2 | 3 - - 7, 7, - - 5,
                6, - - 3 3 - - 5, | 4, - - 1 1 - - 4, | 5, - - 7#, 7#, - - 5, | 1 - - 5, 1 - - .
                """, Inner: """
                7 - - - - - - - | 6 - - - - - - - | - - - - 4 - - - | 5 - - - - - - -
                3 - - - - - 5 - | 6 - - - - - 4 - | 5 - - - 4 - - - | 3 - - - - - . .
                """),
            ['a'] = new("Am7 Dm7 G7 C F Dm7 E7 Am7", """
                5 - . 5 5 4 - 3 | - - 4 - . 1 3 4 | 4 - . 4 4 3 - 2 | - - 3 - . . 3 5
                6~ - . 6 1' 7 - 6 | - - 4 - 3 4 - 6 | 5 - - 4 5 2 - 7,# | 1 - - - . . . .
                """, """
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . .
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . 5 7 2' - 1' -
                """, 1.02f, Bass: """
                1 - - 5, 1 - 7, - | 4, - - 6, 6, - - 1 | 7, - - 2 2 - - 4, | 3 - - 7, 5, - - 7,
                6, - - 3 3 - - 6, | 4, - - 6, 6, - - 4, | 5, - - 2 2 - - 7#, | 1 - - 5, 1, - - .
                """, Second: "2 - - - 2 5, - 4, | 3, - - - . . . ."),
            ['z'] = new("E7 Am7", "5 - - 4 5 2 - 7,# | - - 1 - 5 - - .", ". . . . . . . . | . . . . . . 3' .",
                Second: "2 - - - 2 5, - 4, | - - 3, - 3 - - ."),
            ['B'] = new("F Fm6 Em7 A7 Dm7 G7 C E7", """
                1' - - 7 - 1' - 3' | - - 1b' - - - 7 . | 7 - - 5 - 7 - 2' | - - 1' - 3#' - - .
                4' - - 3' - 1' - 6 | - - 7 - 2' - - . | 7 - - 5 - 3 - 2 | - - 7,# - 2 - . .
                """, Bass: """
                6, - - 3 3 - - 6, | 6, - - 1b 1b - - 6, | 5, - - 2 2 - - 5, | 3#, - - 1 1 - - 5,
                4, - - 1 1 - - 4, | 7, - - 4, 4, - - 2 | 3 - - 7, 5, - - 3, | 5, - - 2 2 - - 7#,
                """, Inner: """
                3' - - - - - - - | - - - - 4' - - - | - - - - - - - - | 3#' - - - - - - -
                3' - - - - - - - | 2' - - - - - - - | - - - - - - 1' - | 7# - - - - - . .
                """),
            ['C'] = new("Am7 Dm7/G7 Am7 D7 F E7 Am7 E7", """
                7 . 5 6 7 . . 3' | - - 1' - 7 - . . | 1' . 7 . 5 . . 6# | - - 5 - 4 - . .
                1' . 7 . 6 . . 3 | - - 2 - 7,# - . . | 1 . 3 . 5 . . 4 | - - 2 - . . . .
                """, Force: 0.92f, Bass: """
                1 - - - 5, - - - | 4, - - - 7, - - - | 1 - - - 3 - - - | 4, - - - 1 - - -
                6, - - - 3 - - - | 5, - - - 7#, - - - | 1 - - - 5, - - - | 5, - - - 2 - - -
                """)
        },
        Band =
        [
            new(Instrument.Nylon, Voice.Tune, 1.1f, 0.05f, "Aaz"),
            new(Instrument.Flute, Voice.Tune, 0.58f, 0.05f, "B"),
            new(Instrument.Clarinet, Voice.Tune, 0.62f, 0.05f, "b", Octave: -1),
            new(Instrument.Vibes, Voice.Tune, 1.15f, 0.2f, "Cy"),
            new(Instrument.Flute, Voice.Second, 0.4f, 0.5f, "az"),
            new(Instrument.Vibes, Voice.Answer, 0.71f, 0.7f, "iAaz"),
            new(Instrument.Vibes, Voice.Tune, 0.42f, -0.4f, "z"),
            new(Instrument.Nylon, "c..c..c.|..c..c.c", 0.56f, -0.8f),
            new(Instrument.Piano, ".c....c.|..c.....", 0.59f, 0.85f, "Bbz", Low: 62),
            new(Instrument.Clarinet, Voice.Inner, 0.26f, -0.5f, "AB", Octave: -1),
            new(Instrument.Bass, "r--55--r|r--55--n", 0.6f, In: "i"),
            new(Instrument.Bass, Voice.Bass, 0.6f, Octave: -2),
            new(Instrument.Drum, "X..xX..x", 0.56f, 0, "AaBbCz", Pitch: 58),
            new(Instrument.Rim, "x..x..x.|..x..x..", 3.5f, 0.65f, "AaBbz", Pitch: 1100),
            new(Instrument.Shaker, "XxxxXxxx", 0.41f, -0.7f, "iAaBbz")
        ]
    };
}
