/*
 * Holds a slow, swung song in D Dorian as data. Write builds it from Form, which orders six
 * sections, Parts, which spells each of them, and Band, which gives every player a written line or
 * a pattern and mostly the letters of the sections he plays in. Bows is kept apart because two
 * Fiddles rows share it and have to change chord together. Patterns here are one, two, four or
 * eight bars long, lengths that go evenly into the sections of eight bars; a pattern of three
 * would drift against them.
 */
namespace Pennyway.Content;

/// <summary>Music for the late hours: the lamps are on, the last neighbours come by, and a felted piano has time.</summary>
static class Lamplight
{
    /// <summary>
    /// Eight bars of eight slots, one stroke to a bar except the seventh, which has a second at its
    /// fifth slot. In `a` the seventh chord is `Bb/A7`, so that stroke falls in the middle of the
    /// bar with two chords. Fiddles take 0.3 seconds to swell, which suits strokes this long.
    /// </summary>
    const string Bows = "c-------|c-------|c-------|c-------|c-------|c-------|c---c---|c-------";

    /// <summary>
    /// Key 62 leaves 2 when divided by 12, the D of Chord.Read, so step 1 is the root of Dm7. Bb
    /// comes out as 11 - 1 = 10, a half step under the scale's sixth, hence 6b in the bass; A7 has
    /// its third at 9 + 4 = 13, C sharp, hence 7#. The Inner line of `C` begins with four bars of
    /// dots that hold its place, so that the notes enter over Em7, the fifth chord. `3/2` in `a`
    /// squeezes two notes into one slot, and the bar still counts eight.
    /// </summary>
    public static Song Write() => new()
    {
        Name = "Music_Lamplight", Key = 62, Scale = Song.Dorian, Tempo = 74, Swing = 0.6f, Gain = 0.46f, RestSeconds = 12, Form = "iAaBCz",
        Parts = new()
        {
            ['i'] = new("Dm7 Am7", Answer: ". . . . 1 3 5 - | 7 - 5 - . . . .", Force: 1.1f),
            ['A'] = new("Dm7 Am7 C Dm7 Dm7 G F/A7 Dm7", """
                5 - - 4 3 - 1 - | 2 - - - - - . . | 4 - 2 3 4 - 7 - | 5 - - - 4 - . .
                5 - - 4 3 - 1 - | 1' - - 7 6 - 5 - | 4 - 3 4 5 - 2 - | 1 - - - - - . .
                """, """
                . . . . . . . . | . . . . 5 7 2' - | . . . . . . . . | . . . . . . 3 5
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . 5 - 3 -
                """, 0.95f, Bass: """
                1 - - - - - - - | 7, - - - - - 1 - | 2 - - - - - 7, - | 1 - - - 3 - 2 -
                1 - - - - - 7, - | 6, - - - - - 4 - | 3 - - - 5 - 5, - | 1 - - - - - . .
                """),
            ['a'] = new("Dm7 Am7 C Dm7 Dm7 G Bb/A7 Dm7", """
                5~ - - 4 3 - 1 - | 2 - - - . . 2 3 | 4 - 2 3 4 - 7 - | 5~ - - - 4 - 3 4
                5 - 6 5 3 - 1 - | 1' - - 7 6 - 5 - | 4 - 3 4 5 - 2 3/2 | 1 - - - - - . .
                """, """
                . . . . . . . . | . . . . 5 7 . . | . . . . . . . . | . . . . . . . .
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . 5 1' 3' - - -
                """, 1.02f, Bass: """
                1 - - - 5 - 1 - | 7, - - - 5, - 7, - | 2 - - - 7, - - - | 1 - - - 3 - 1 -
                7, - - - 1 - 7, - | 6, - - - 4 - 6, - | 6b, - - - 5, - - - | 1 - - - 5, - 1 -
                """, Second: "1 - - - 2 - 4 - | 3 - - - - - . ."),
            ['z'] = new("Bb/A7 Dm7", "4 - 3 4 5 - 4 2 | 3 - - - - - . .", ". . . . . . . . | . . . . 5 - 1' -",
                Second: "1 - - - 7#, - 2 - | 1 - - - - - . ."),
            ['B'] = new("F C Dm7 Am7 F G Em7 A7", """
                7 - 3' - - - 2' 3' | 4' - - 2' 7 - - . | 5 - 1' - - - 2' 3' | 5' - - - 2' - . .
                3' - - 2' 1' - 3' - | 2' - 1' - 6 - - - | 6 - 7 6 4 - 2 - | 5 - - - - - . .
                """, """
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . 5 7 2' -
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . 7# - 5 -
                """, Bass: """
                3 - - - 5 - 3 - | 2 - - - 7, - 2 - | 1 - - - 3 - 1 - | 7, - - - 5, - 7, -
                3 - - - - - 3 - | 4 - - - 6 - 4 - | 2 - - - 4 - 2 - | 5, - - - 7#, - 5, -
                """),
            ['C'] = new("G G Dm7 Dm7 Em7 F Bb A7", """
                . 6 - 1' 2' - 1' - | 6 - - - . . 5 6 | . 5 - 7 1' - 7 - | 5 - - - . . 4 5
                . 6 - 1' 2' - 4' - | 3' - - 2' 7 - - - | 1' - 7 - 6b - 5 - | 2' - - - 7# - . .
                """, Force: 0.92f, Bass: """
                4 - - - 6, - - - | 4 - - - - - 2 - | 1 - - - 3 - - - | 1 - - - 5, - 1 -
                2 - - - 4 - - - | 5 - - - 3 - - - | 6b, - - - - - 1 - | 5, - - - 7#, - - -
                """, Inner: """
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . .
                6 - - - - - - - | 7 - - - 5 - - - | 6b - - - 3 - - - | 4 - - - - - . .
                """)
        },
        Band =
        [
            new(Instrument.Piano, Voice.Tune, 0.92f, 0.05f, "AaCz", Octave: 1),
            new(Instrument.Clarinet, Voice.Tune, 0.53f, -0.05f, "B"),
            new(Instrument.Clarinet, Voice.Second, 0.28f, -0.6f, "az"),
            new(Instrument.Clarinet, Voice.Inner, 0.3f, -0.6f, "C"),
            new(Instrument.Piano, Voice.Answer, 0.56f, 0.5f, Octave: 1),
            new(Instrument.Fiddles, Bows, 0.24f, -0.9f, "aBCz", Cents: -4),
            new(Instrument.Fiddles, Bows, 0.27f, 0.9f, "aBCz", Cents: 4, Late: 0.02f),
            new(Instrument.Kalimba, Voice.Tune, 0.44f, 0.6f, "z", Octave: 1),
            new(Instrument.Piano, "r.5.3.5.|r.5.7.5.", 0.44f, -0.5f, Low: 50),
            new(Instrument.Bass, "r-----5-|r---5---", 0.66f, In: "i"),
            new(Instrument.Bass, Voice.Bass, 0.66f, Octave: -2),
            new(Instrument.Sweep, "X...X...", 0.56f, -0.6f, "AaBz"),
            new(Instrument.Brush, "....X...|....X.x.", 0.54f, 0.5f, "AaBz"),
            new(Instrument.Bells, ".......5|........|......o.|........", 0.26f, 0.9f, "aBz", Low: 79)
        ]
    };
}
