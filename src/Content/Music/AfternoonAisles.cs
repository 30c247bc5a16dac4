/*
 * Describes one piece of music as data: the notes are text and the playing is left to whatever
 * reads the Song. Parts holds sections under one-letter keys, Form strings letters into the
 * running order, and the last string of a Band entry limits that player to the sections it lists.
 * A letter therefore has to be changed in all three places together. The lists of the Tune players
 * do not overlap, so the lead passes from clarinet to vibes, flute or piano, and never sounds on
 * two of them at once.
 */
namespace Pennyway.Content;

/// <summary>Music for a stroll between full shelves: a clarinet with its hands in its pockets, over a bass that walks.</summary>
static class AfternoonAisles
{
    /// <summary>
    /// Each chord entry fills one bar and a slash splits the bar, so "Am7/D7 G" is two bars. Each
    /// line needs as many bars as there are chords, with eight steps to a bar; a dash holds and a
    /// dot rests. Numbers are degrees of the key, not of the chord: with 1 as G, the 5# over B7 is
    /// D sharp. The answers in A, a and B sound only where the tune rests or holds. Part i has no
    /// Bass line, so a pattern plays there; the written ones are moved two octaves down.
    /// </summary>
    public static Song Write() => new()
    {
        Name = "Music_AfternoonAisles", Key = 67, Tempo = 118, Swing = 0.64f, Gain = 0.341f, RestSeconds = 9, Form = "iAaByDCbz",
        Parts = new()
        {
            ['i'] = new("G Em7 Am7 D7", Answer: "5 - 3 4 5 - 1' - | 6 - 5 - - - . . | . . . . . . 6 1' | 2' - 1' - 4 - 2 -", Force: 1.1f),
            ['A'] = new("G Em7 Am7 D7 G C Am7/D7 G", """
                3^ - 1 2 3 - 5 - | 6 - 5 3 - - . . | . . 4 5 6 - 1' - | 7 - 6 4 2 - . .
                . 3 1 2 3 - 5 - | 1' - 7 6 - - 5 . | 4 - 6 4 2 - 3 - | 1 - - - . . . .
                """, """
                . . . . . . . . | . . . . . . 7 5 | . . . . . . . . | . . . . . . 7 5
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . 3' 5' 3' - 1' -
                """, 0.96f, Bass: """
                1 - 3 - 2 - 7, - | 6, - 7, - 1 - 3 - | 2 - 1 - 6, - 4, - | 5, - 6, - 7, - 2 -
                1 - 7, - 5, - 3, - | 4, - 6, - 4, - 3, - | 2, - 4, - 5, - 7, - | 1 - 5, - 1, - . .
                """),
            ['a'] = new("G Em7 Am7 D7 G/G7 C Am7/D7 G", """
                3^ - 1 2 3 . 5 - | 6 - 5 3 - . 1 3 | . . 4 5 6 1' . 7 | 6 - 4 2 - . 1 2
                3^ . 1/2 3 5 - 3 - | 1'~ - 7 6 - - 5 . | 4 6 5 4 2 - 3 - | 1 - - . 5, . 1 .
                """, """
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . .
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . 5' . 1'
                """, 1.02f, Bass: """
                1 - 2 - 3 - 1 - | 6, - 1 - 7, - 6, - | 2 - 3 - 4 - 2 - | 5 - 4 - 2 - 7, -
                1 - 2 - 7b, - 5, - | 6, - 1 - 4, - 6, - | 2 - 6, - 5, - 7, - | 1 - 5, - 1, - 5, -
                """),
            ['z'] = new("Am7/D7 G", "4 6 1' 7 6 - 7 - | 1' - - . 5 . 1 .", Second: "2 - - - 4 - - - | 3 - - - . . . ."),
            ['B'] = new("B7 B7 E7 E7 A7 A7 D7 D7", """
                . 7 1' 7 5# - 7 - | 2' - - 1' 7 - . . | . 6 7 6 5 - 6 - | 1#' - - 7 6 - . .
                2' - 1' 6 4# - 6 - | 1' - - 7 6 - . . | . 5 6 7 2' - 4' - | 3' - 2' 7 5 - 4 -
                """, """
                . . . . . . . . | . . . . . . 3 5# | . . . . . . . . | . . . . . . 3 5
                . . . . . . . . | . . . . . . 4# 6 | . . . . . . . . | . . . . . . . .
                """, Bass: """
                3, - 5#, - 7, - 2 - | 3 - 2 - 7, - 7b, - | 6, - 1# - 3 - 5 - | 6 - 5 - 3 - 1# -
                2 - 4# - 6 - 4# - | 2 - 1 - 6, - 5#, - | 5, - 7, - 2 - 4 - | 5 - 4 - 2 - 7, -
                """),
            ['C'] = new("G Em7 Am7 D7 G C Am7/D7 G", """
                . 5 6 1' 3' - 2' 1' | 6 5 3 5 - - . . | . 2 4 6 1' 7 6 4 | 3 4 5 . 6 . 5 -
                . 3 5 7 2' - 1' 7 | 1' 6 5 3 . 1 2 3 | 4 6 1' 6 5 4 2 7, | 1 - . 5, 1 - . .
                """, Force: 0.92f, Bass: """
                1 - - - 3 - - - | 6, - - - 3, - - - | 2, - - - 4, - - - | 5, - - - 7, - - -
                1 - - - 7, - - - | 4, - - - 6, - - - | 2, - - - 5, - - - | 1, - - - 1 - - -
                """),
            ['D'] = new("C Cm G E7 Am7 D7 G D7", """
                6 - - 5 6 - 1' - | 6b - - 5 6b - 1' - | 7 - 5 - 3 - - . | 3 - 5 - 6 - 1#' -
                2' - - 1' 6 - 4 - | 7 - - 6 4 - 2 - | 3 - 1 2 3 - 5 - | 4 - 2 - 7, - . .
                """, Force: 0.95f, Bass: """
                4, - 5, - 6, - 4, - | 6b, - 5, - 4, - 6b, - | 5, - 3, - 5, - 1 - | 1# - 7, - 6, - 3, -
                2, - 3, - 4, - 6, - | 5, - 6, - 7, - 2 - | 1 - 7, - 6, - 5, - | 4, - 5, - 6, - 7, -
                """,
                Inner: """
                4 - - - 3 - 4 - | 4 - - - 1 - 4 - | 3 - - - 1 - - - | 1# - - - 3 - - -
                4 - - - 2 - - - | 4 - - - 7, - - - | 5, - - - 1 - - - | 7, - - - 5, - - -
                """)
        },
        Band =
        [
            new(Instrument.Clarinet, Voice.Tune, 0.81f, 0.05f, "Aabz"),
            new(Instrument.Vibes, Voice.Tune, 1f, 0.2f, "BC"),
            new(Instrument.Flute, Voice.Tune, 0.56f, 0.05f, "D"),
            new(Instrument.Piano, Voice.Tune, 0.85f, 0.1f, "y", Octave: 0),
            new(Instrument.Clarinet, Voice.Second, 0.36f, -0.45f, "B"),
            new(Instrument.Vibes, Voice.Second, 0.5f, 0.45f, "b"),
            new(Instrument.Vibes, Voice.Answer, 0.91f, 0.7f, "iAaBb"),
            new(Instrument.Vibes, Voice.Second, 0.52f, 0.6f, "z"),
            new(Instrument.Nylon, "c.c.c.c.", 0.53f, -0.85f),
            new(Instrument.Piano, "...c..c.|.c...c..", 0.67f, 0.8f, "aBbDz", Low: 60),
            new(Instrument.Clarinet, Voice.Inner, 0.3f, -0.5f, "D"),
            new(Instrument.Bass, "r---5---|r---5-n-", 0.64f, In: "i"),
            new(Instrument.Bass, Voice.Bass, 0.64f, Octave: -2),
            new(Instrument.Sweep, "X...X...", 0.72f, -0.45f, "iAaBbCDz"),
            new(Instrument.Brush, "x.Xxx.Xx|x.Xxx.Xx|x.Xxx.Xx|x.XxxxX.", 0.73f, 0.6f, "AaBbz")
        ]
    };
}
