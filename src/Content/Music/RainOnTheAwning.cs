/*
 * Builds a Song that Score turns into notes: Form gives the order of the parts, and a band entry
 * says what it reads and, where needed, in which letters. Piano, nylon, fiddles and bells get
 * their notes from the chords by their patterns, so a new chord changes them but leaves the
 * written tune and bass as they are. Score draws small random differences in touch and start note
 * by note, seeded with Key, so moving a band entry or changing Key shifts these, too. Write keeps
 * nothing between calls.
 */
namespace Pennyway.Content;

/// <summary>Music for a rainy day: plink, plonk on the awning, and nobody in a hurry to leave. No drums: the drops keep time.</summary>
static class RainOnTheAwning
{
    /// <summary>
    /// Low is where the octave starts in which a pattern's root is sought: with Low 60 the nylon's
    /// root for F is 65, and its o, 12 higher, is 77. Patterns begin afresh with each part and go
    /// round by bars, so the nylon's two come four times in the eight bars of 'B'. The fiddles
    /// strike one c a bar and hold it, which takes the bar's first chord: in Gm7/C7 they stay on
    /// Gm7. Their two entries lie 8 cents apart, one 0.02 s later, so they sound as two players.
    /// 'C' is given no bass line, and the bass leaves that letter out.
    /// </summary>
    public static Song Write() => new()
    {
        Name = "Music_RainOnTheAwning", Key = 65, Tempo = 84, Gain = 0.501f, RestSeconds = 10, Form = "iAaByCz",
        Parts = new()
        {
            ['i'] = new("F Bb/F", Answer: "5 . 3 4 5 . 1' . | 6 - 5 - - - . .", Force: 1),
            ['A'] = new("F Dm7 Gm7 C7 F Am7 Gm7/C7 F", """
                5 . . 3 . . 5 . | 6 - - - 5 - - . | 4 . . 2 . . 4 . | 5 - - - 2 - - .
                5 . . 3 . . 1' . | 7 - - 6 5 - - . | 4 - - 3 2 - 7, - | 1 - - - - - . .
                """, """
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . .
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . 5 . 3 .
                """, 0.95f, Bass: """
                1 - - - - - - - | 6, - - - - - 1 - | 2 - - - - - - - | 7, - - - 5, - - -
                1 - - - - - 2 - | 3 - - - - - 5, - | 2 - - - 5, - - - | 1 - - - - - . .
                """),
            ['a'] = new("F Dm7 Gm7 C7 F Am7 Gm7/C7 F", """
                5 . 5 3 . . 5 . | 6 - - 7 5 - - . | 4 . 4 2 . . 4 . | 5 - - 4 2 - 3 4
                5 . 5 3 . 3 1' . | 7 - - 6 5 - 3 5 | 4 - 3 4 2 - 7, - | 1 - - - - - . .
                """, """
                . . . . . . . . | . . . . . . 3' 1' | . . . . . . . . | . . . . . . . .
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . 3' . 5' . 1' .
                """, 1.07f, Bass: """
                1 - - - 3 - - - | 6, - - - 1 - - - | 2 - - - 4, - - - | 7, - - - 5, - - -
                1 - - - 3 - 2 - | 3 - - - 5, - - - | 2 - - - 5, - - - | 1 - - - - - . .
                """, Second: """
                3 - - - - - - - | 1 - - - - - 3 - | 2 - - - - - - - | 7, - - - - - - -
                3 - - - - - - - | 5 - - - 3 - - - | 2 - - - - - - - | 3 - - - - - . .
                """),
            ['z'] = new("Gm7/C7 F", "4 . . 3 . . 2 . | 5 - - - - - . .", ". . . . . . . . | . . . . 3 . 1 ."),
            ['B'] = new("Dm7 Am7 Bb F Dm7 Am7 Gm7 C7", """
                1' - - - 7 - 6 - | 5 - - 6 3 - - - | 4 - - - 6 - 1' - | 7 - 6 - 5 - - .
                1' - - - 2' - 3' - | 2' - - 1' 5 - - - | 4 - 6 - 1' - 7 6 | 7 - - - - - . .
                """, Bass: """
                6, - - - - - - - | 3 - - - 5, - - - | 6, - - - 4, - - - | 3 - - - 1 - - -
                6, - - - 1 - - - | 3 - - - 5, - - - | 2 - - - - - 4, - | 5, - - - - - 7, -
                """),
            ['C'] = new("Bb C7 Am7 Dm7 Gm7 C7 F/Dm7 Gm7/C7", """
                6 - - - 4 - 6 - | 5 - - 6 7 - - . | 5 - - - 3 - 5 - | 3 - - 5 6 - - .
                4 - - - 6 - 1' - | 7 - - 1' 2' - - . | 3' - 2' - 1' - 6 - | 5 - - - - - . .
                """, Force: 0.7f)
        },
        Band =
        [
            new(Instrument.Kalimba, Voice.Tune, 0.95f, 0.05f, "AaCz", Octave: 1),
            new(Instrument.Flute, Voice.Tune, 0.51f, -0.05f, "B"),
            new(Instrument.Flute, Voice.Second, 0.28f, -0.6f, "az"),
            new(Instrument.Vibes, Voice.Tune, 0.41f, 0.5f, "z"),
            new(Instrument.Clarinet, Voice.Tune, 0.6f, 0.1f, "y"),
            new(Instrument.Kalimba, Voice.Answer, 0.65f, 0.65f, Octave: 1),
            new(Instrument.Piano, "r.5.7.5.|r.5.o.5.", 0.38f, -0.45f, Low: 53),
            new(Instrument.Nylon, ".5.7.o.7|.5.o.7.5", 0.61f, 0.85f, "aBz", Low: 60),
            new(Instrument.Fiddles, "c-------", 0.21f, -0.9f, "aBCz", Cents: -4),
            new(Instrument.Fiddles, "c-------", 0.25f, 0.9f, "aBCz", Cents: 4, Late: 0.02f),
            new(Instrument.Bass, Voice.Bass, 0.66f, In: "AaBz", Octave: -2),
            new(Instrument.Bells, ".....5..|..o.....|.......3|...7....", 0.26f, 0.9f, Low: 77),
            new(Instrument.Bells, "..o.....|......5.|...7....|.5......", 0.24f, -0.9f, Low: 79)
        ]
    };
}
