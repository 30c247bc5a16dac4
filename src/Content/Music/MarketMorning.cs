/*
 * Holds a song as data: Write returns a new Song with its parts, their order and the band, and
 * nothing here makes a sound or keeps state. Score walks Form letter by letter, looks each part up
 * and lets the voices that play in that letter write their notes. Voices with a Voice constant
 * read a line of the part, such as Tune or Bass; the others repeat a pattern of strokes over the
 * part's chords. The lines are strings that are parsed while a Score is built, so a mistake in
 * them shows at run time and not when compiling.
 */
namespace Pennyway.Content;

/// <summary>Music for the morning: somebody sweeps the step and whistles, a kalimba answers from inside.</summary>
static class MarketMorning
{
    /// <summary>
    /// Chords has one group a bar, and each sign of a line is one eighth: a digit is a step of the
    /// scale, ' and , move it by 12 semitones, - holds, . rests, 6/7 halves the eighth. Keep eight
    /// signs a bar, or the line slides against the chords. Second is laid over the tune's end: in
    /// 'a' it has 16 signs to 64, so for the first 48 Score finds chord notes below the tune. In
    /// 'i' the bass's last n becomes B, a semitone under the C that opens 'A'. A beat lasts 0.556
    /// s; Swing puts its second eighth at 0.317 s.
    /// </summary>
    public static Song Write() => new()
    {
        Name = "Music_MarketMorning", Key = 72, Tempo = 108, Swing = 0.57f, Gain = 0.357f, RestSeconds = 8, Form = "iAaByCz",
        Parts = new()
        {
            ['i'] = new("C F C G7", Answer: ". . . . . . . . | . . . . . . . . | 5 - 3 4 5 - 1' - | 7 - 5 - 4 - 2 -", Force: 1.1f),
            ['A'] = new("C F/C Dm7 G7 C F C/G7 C", """
                5 - 3 4 5 - 1' - | 6 - 5 - - - . . | . 2 3 4 6 - 4 - | 5 - 4 3 2 - . .
                5 - 3 4 5 - 1' - | 2' - 1' 7 6 - - - | 5 6 5 4 3 - 2 - | 1 - - - . . . .
                """, """
                . . . . . . . . | . . . . . . 3 1 | . . . . . . . . | . . . . . . 7, 2
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . 5 6 5 3
                """, 0.96f,
                Bass: """
                1 - . 1 5 - 3 - | 4 - . 4 3 - 1 - | 2 - . 2 6 - 4 - | 5 - . 5 4 - 2 -
                3 - . 3 5 - 1 - | 4 - . 4 6 - 4 - | 5 - . 3 5 - 5, - | 1 - . 5, 1 - . .
                """,
                Inner: """
                3 - - - - - - - | 4 - - - 3 - - - | 4 - - - - - 6 - | 5 - - - 4 - - -
                3 - - - 5 - - - | 6 - - - 4 - - - | 3 - - - 4 - - - | 3 - - - - - . .
                """),
            ['a'] = new("C A7 Dm7 G7 C/C7 F C/G7 C", """
                5 - 3/4 5 . 5 1' - | 6~ - 5 - - . 3 5 | . 2 3 4 6 . 1' 6 | 5 4 3 4 2 - 5 6/7
                1' - 7 1' 5 - 3 - | 2'^ - 1' 7 6 - - . | 5 6 5 4 3 - 2 - | 1 - - - . . . .
                """, """
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . .
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . 3 5 1' - 5 -
                """, 1.03f, Bass: """
                1 - . 5 3 - 1 - | 1# - . 3 6, - 1# - | 2 - . 6 4 - 2 - | 7, - . 2 5, - 7, -
                1 - . 5 7b, - 1 - | 6, - . 1 4 - 4# - | 5 - . 3 5 - 5, - | 1 - 5, - 1 - . .
                """, Second: "3 - - - 5 - 4 - | 3 - - - . . . ."),
            ['z'] = new("C/G7 C", "5 6 5 6 7 - 2' - | 1' - - - . . . ."),
            ['B'] = new("Am Em F C Am Em D7 G7", """
                3' - 2' 1' 6 - - - | 7 - 6 5 3 - - . | 6 - - 5 6 - 1' - | 5 - - - . . . .
                . 6 1' 2' 3' - - 1' | 7 - - - 5 - - . | 4# - - 5 6 - 1' - | 7 - - - . . 5 6/7
                """, """
                . . . . . . 1 3 | . . . . . . 7, 3 | . . . . . . . . | . . 1 3 5 - 3 -
                . . . . . . . . | . . . . . . 2 3 | . . . . . . . . | . . 2 4 5 - . .
                """, Bass: """
                6 - . 6 3 - 6 - | 5 - . 5 3 - 5 - | 4 - . 4 1 - 4 - | 3 - . 3 1 - 5, -
                6, - . 6, 1 - 3 - | 3 - . 7, 5 - 3 - | 2 - . 4# 6 - 4# - | 5 - . 4 3 - 2 -
                """),
            ['C'] = new("F G7 Em Am F G7 C G7", """
                . . . . 6 5 6 1' | 7 - 5 - - . . . | . . . . 5 3 5 7 | 6 - 3 - - . . .
                . . . . 6 5 6 1' | 7 - 5 - 6 - 7 - | 1' - - - 5 - 3 - | 2 - - - . . . .
                """, """
                4 - - - . . . . | . . . . 7 5 4 2 | 3 - - - . . . . | . . . . 6 5 3 1
                4 - - - . . . . | . . . . . . . . | . . . . . . . . | . . . . 7 6 5 4
                """, 0.9f, Bass: """
                4 - - - 6 - - - | 5 - - - 7, - - - | 3 - - - 5 - - - | 6, - - - 1 - - -
                4 - - - 1 - - - | 2 - - - 5, - - - | 1 - - - 3 - - - | 5 - - - 5, - - -
                """)
        },
        Band =
        [
            new(Instrument.Whistle, Voice.Tune, 0.66f, 0.05f, "Aaz"),
            new(Instrument.Flute, Voice.Tune, 0.56f, 0.05f, "y"),
            new(Instrument.Kalimba, Voice.Tune, 1.12f, 0.1f, "BC"),
            new(Instrument.Clarinet, Voice.Second, 0.4f, 0.6f, "az", Octave: -1),
            new(Instrument.Flute, Voice.Second, 0.35f, -0.5f, "B"),
            new(Instrument.Kalimba, Voice.Answer, 0.87f, 0.7f),
            new(Instrument.Kalimba, Voice.Tune, 0.47f, -0.4f, "z"),
            new(Instrument.Ukulele, "c.cu.ucu|c.cu.uc.", 0.78f, -0.8f),
            new(Instrument.Nylon, "..5.3.5.|..5.o.5.", 0.69f, 0.85f, "aBz", Low: 52),
            new(Instrument.Clarinet, Voice.Inner, 0.27f, -0.6f, "A", Octave: -1),
            new(Instrument.Bass, "r-.r5-.5|r-.r5-.n", 0.75f, In: "i"),
            new(Instrument.Bass, Voice.Bass, 0.75f, In: "AaBCz", Octave: -3),
            new(Instrument.Drum, "X...x...", 0.78f, 0, "AaBz", Pitch: 62),
            new(Instrument.Brush, "..X...X.|..X...X.|..X...X.|..X...Xx", 0.55f, 0.2f, "AaBz"),
            new(Instrument.Shaker, "xxXxxxXx", 0.5f, 0.7f, "AaBz")
        ]
    };
}
