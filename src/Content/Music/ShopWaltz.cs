/*
 * Writes down a waltz in G as plain data: the notes of its parts, the order they are played in and
 * who plays them. Songs.All holds Write, and Songs.Register calls it once to read the name for the
 * asset and again inside the clip's factory, so each call builds a fresh Song. From there Song.Of
 * turns a letter of Form into a Part, and Voice.PlaysIn decides by that same letter who joins in.
 * Parts, Form and Band are tied together only by these letters, so a letter that is added or
 * renamed has to be followed through all three.
 */
namespace Pennyway.Content;

/// <summary>The menu's tune: an accordion on the corner, one, two, three.</summary>
static class ShopWaltz
{
    /// <summary>
    /// Form runs to 100 bars, 4 for i and 16 for each of the other six letters; at 3 quarters a bar
    /// and 140 a minute that is 128.6 seconds, and 6 of rest give the 134.6 in Songs.Levels. y has
    /// no entry because Song.Of reads A for it, yet voices are chosen by y itself, so the piano has
    /// the tune there instead of the clarinet. z replaces a's last 4 bars in chords, tune and
    /// second line, while a's bass and its force of 1.03 stay. Part i has no bass line, so a bass
    /// pattern is named for it alone.
    /// </summary>
    public static Song Write() => new()
    {
        Name = "Music_ShopWaltz", Key = 67, Tempo = 140, Metre = "222", Gain = 0.38f, RestSeconds = 6, Form = "iAaBCyz",
        Parts = new()
        {
            ['i'] = new("G C Am7 D7", Answer: "5 - 3 - 5 - | 1' - - - 6 - | 4 - 6 - 4 - | 2 - 4 - 7 -", Force: 1.2f),
            ['A'] = new("G G C G Am D7 Bm D7 G G7 Em C Am7 D7 D7 G", """
                5 - 3 4 5 - | 1' - - - - - | 6 - - - - - | 5 - - - - . | 2 - 4 - 6 - | 1' - - - 7 - | 5 - 6 - 7 - | 2' - - - - .
                5 - 3 4 5 - | 1' - - - 2' - | 3' - 2' - 1' - | 6 - - - - . | 4 - 6 - 1' - | 7 - 6 - 5 - | 4 - 2 - 7, - | 1 - - - - .
                """, """
                . . . . . . | . . . . . . | . . . . . . | . . 3 - 1 - | . . . . . . | . . . . . . | . . . . . . | . . 4 - 7 -
                . . . . . . | . . . . . . | . . . . . . | . . 1' - 6 - | . . . . . . | . . . . . . | . . . . . . | . . 3 - 5 -
                """, 0.96f, Bass: """
                1 - - - - - | 3, - - - - - | 4, - - - - - | 3, - - - - - | 2, - - - - - | 5, - - - - - | 3, - - - - - | 7, - - - 5, -
                1 - - - - - | 7b, - - - - - | 6, - - - - - | 4, - - - - - | 2, - - - - - | 5, - - - - - | 7, - - - 5, - | 1 - - - - -
                """, Inner: """
                3 - - - - - | - - - - - - | 4 - - - - - | 5 - - - - - | 4 - - - - - | - - - - - - | 5 - - - 7 - | 6 - - - 4 -
                3 - - - - - | 5 - - - - - | 6 - - - - - | - - - - - - | 4 - - - - - | - - - - - - | - - - - 2 - | 3 - - - - -
                """),
            ['a'] = new("G G C G Am D7 Bm E7 Am D7 Em C Am7 D7 D7 G", """
                5 - 3 4 5 - | 1'~ - - - 7 1' | 6 - 4 5 6 - | 5~ - - - - . | 2 - 4 5 6 - | 1'~ - - - 7 - | 5 - 6 7 2' - | 3' - - - 1#' -
                2' - 1' - 6 - | 1' - 7 - 2' - | 3'~ - 2' - 1' - | 6 - - - - . | 4 3 4 6 1' - | 7 - 6 - 5 - | 4~ - 2 - 7, - | 1 - - - - .
                """, Force: 1.03f, Bass: """
                1 - - - 2 - | 3 - - - 1 - | 4, - - - 6, - | 3, - - - 1 - | 2, - - - 4, - | 5, - - - 7, - | 3 - - - 7, - | 1# - - - 6, -
                2 - - - 6, - | 5, - - - 7, - | 6, - - - 3, - | 4, - - - 3, - | 2, - - - 4, - | 5, - - - 6, - | 7, - - - 5, - | 1 - - - - -
                """, Second: "7, - 5, - 4, - | 3, - - - - ."),
            ['z'] = new("Am7 D7 D7 G", "4 3 4 6 1' - | 2' - 1' - 6 - | 5 - 6 - 7 - | 1' - - - - .",
                Second: "2 - - - 4 - | 4 - - - - - | 7, - 2 - 4 - | 3 - - - - ."),
            ['B'] = new("Em Em Am Em Am Am B7 B7 Em Em C Am C G Am7 D7", """
                6, - 1 - 3 - | 6 - - - 5 - | 4 - 2 - 4 - | 3 - - - - . | 2 - 1 - 2 - | 4 - - - 2 - | - - 7, - 2 - | 3 - - - - .
                6, - 1 - 3 - | 6 - - - - 7 | 1' - 7 - 6 - | 4 - - - - . | 6 - 5 - 4 - | 3 - 5 - 3 - | 2 - 3 - 4 - | 5 - - - . .
                """, Bass: """
                6, - - - - - | 1 - - - - - | 2 - - - - - | 1 - - - - - | 4, - - - - - | 6, - - - - - | 3, - - - - - | 5#, - - - - -
                6, - - - - - | 1 - - - - - | 4, - - - - - | 2, - - - - - | 4, - - - - - | 1 - - - - - | 4, - - - - - | 5, - - - 7, -
                """),
            ['C'] = new("C C G G Am D7 G G C C Bm Em Am7 D7 G D7", """
                . . 6 - 1' - | 2' - 1' - 6 - | 5 - - - - - | - - - - . . | . . 4 - 6 - | 1' - 7 - 5 - | 3 - - - - - | - - - . 3 4
                6 - 4 - 6 - | 2' - - - 3' - | 2' - 7 - 5 - | 6 - - - 1' - | 6 - 4 - 2 - | 7 - 6 - 4 - | 3 - - - - . | . . . . . .
                """, """
                . . . . . . | . . . . . . | . . . . . . | . . 1' - 3' - | . . . . . . | . . . . . . | . . . . . . | . . . . . .
                . . . . . . | . . . . . . | . . . . . . | . . . . . . | . . . . . . | . . . . . . | . . 1' 2' 3' 5' | 4' - 2' - 7 -
                """, 0.9f, Bass: """
                4, - - - - - | 6, - - - - - | 1 - - - - - | 3, - - - - - | 2, - - - - - | 5, - - - - - | 1 - - - - - | 3, - - - - -
                6, - - - - - | 4, - - - - - | 3, - - - - - | 1 - - - - - | 4, - - - - - | 5, - - - - - | 1 - - - 3, - | 5, - - - - -
                """)
        },
        Band =
        [
            new(Instrument.Clarinet, Voice.Tune, 0.74f, -0.1f, "A"),
            new(Instrument.Saz, "..c.c.", 0.42f, 0.55f, "A", Low: 60),
            new(Instrument.Accordion, Voice.Inner, 0.22f, 0.3f, "A", Octave: -1),
            new(Instrument.Accordion, Voice.Tune, 0.63f, -0.4f, "aBz", Cents: -3),
            new(Instrument.Accordion, Voice.Tune, 0.58f, 0.6f, "aBz", Cents: 4, Late: 0.008f),
            new(Instrument.Piano, Voice.Tune, 0.85f, 0.1f, "y"),
            new(Instrument.MusicBox, Voice.Tune, 1.08f, 0.1f, "C", Octave: 1),
            new(Instrument.Accordion, Voice.Second, 0.37f, 0.5f, "az"),
            new(Instrument.Clarinet, Voice.Second, 0.31f, -0.5f, "B"),
            new(Instrument.Bells, Voice.Answer, 0.62f, 0.8f, Octave: 1),
            new(Instrument.MusicBox, Voice.Tune, 0.35f, 0.2f, "z", Octave: 1),
            new(Instrument.Nylon, "..c.c.", 0.49f, -0.8f, "iaBCyz"),
            new(Instrument.Ukulele, "..c.u.", 0.67f, 0.85f, "aBz", Low: 62),
            new(Instrument.Bass, "r-----|5-----|r-----|r---n-", 0.69f, In: "i"),
            new(Instrument.Bass, Voice.Bass, 0.69f, Octave: -2),
            new(Instrument.Brush, "..x.x.|..x.x.|..x.x.|..x.xx", 0.83f, 0.5f, "AaBz"),
            new(Instrument.Sweep, "X.....", 0.63f, -0.6f, "aBCz")
        ]
    };
}
