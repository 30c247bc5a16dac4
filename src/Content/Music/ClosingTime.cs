/*
 * Holds a slow song on E as data, with no state of its own: each call of Write builds a new Song,
 * while the instruments in it are the shared static ones. Metre "322" adds up to seven, and that
 * is the length of each bar in the note lines and in the strummed or beaten patterns alike. A
 * change of metre therefore touches Parts and Band at once. Parts gives a section its chords and
 * lines, Band picks a line or a pattern for each player and the sections in which he plays, and
 * Form puts the sections in order.
 */
namespace Pennyway.Content;

/// <summary>Music for the evening: the shutter comes down in seven slow steps, the street still smells of bread.
/// The last chord turns bright.</summary>
static class ClosingTime
{
    /// <summary>
    /// The bright ending is spelled in two places that have to agree. Chord.Read puts the third of
    /// "Em" at 4 + 3 = 7, G, and that of "E" at 4 + 4 = 8, G sharp; so wherever the chord is E, the
    /// lines write 3# and not 3, as in the last bars of `a`, `z` and `B`. `A` closes on Em and
    /// keeps the plain third. The two Fiddles rows share one pattern but lie 4 cents below and
    /// above, one of them 0.02 late, so they don't melt into one. Drum's overtones are ratios of
    /// Pitch: 80 gives 80, 127.2 and 171.2.
    /// </summary>
    public static Song Write() => new()
    {
        Name = "Music_KepenkVakti", Key = 64, Scale = Song.Kurdi, Tempo = 100, Metre = "322",
        Gain = 0.387f, RestSeconds = 12, Form = "iAaByCbz",
        Parts = new()
        {
            ['i'] = new("Em Em", Answer: "5 - 3 4 5 1' - | 6 - 5 - - - -", Force: 1.1f),
            ['A'] = new("Em C F Dm Em G F Em", """
                3 - 4 5 - 4 - | 3 - 2 1 - - - | 6 - 5 4 - 3 - | 4 - - 2 - - -
                3 - 4 5 - 7 - | 5 - 4 3 - - - | 4 3 2 3 - 2 - | 1 - - - - - .
                """, """
                . . . . . . . | . . . . . 3 5 | . . . . . . . | . . . . . 2 4
                . . . . . . . | . . . . . . . | . . . . . . . | . . . 5 - 3 1
                """, 0.95f, Bass: """
                1 - - 5, - 1 - | 6, - - 3 - 6, - | 4, - - 6, - 2 - | 7, - - 4 - 2 -
                1 - - 3 - 1 - | 3 - - 5, - 3 - | 2 - - 6, - 2 - | 1 - - 5, - - -
                """),
            ['a'] = new("Em C F Dm Em G F E", """
                3 - 4 5~ - 4 - | 3 - 2 1 - - . | 6 - 5 4~ - 3 - | 4 - 3 2 - - .
                3 - 4 5 - 7 6 | 5~ - 4 3 - - . | 4 3 2 3 - 2* - | 1 - - - - - .
                """, """
                . . . . . . . | . . . . . . . | . . . . . . . | . . . . . . .
                . . . . . . . | . . . . . . . | . . . . . . . | . . . 3# - 5 1'
                """, 1.02f, Bass: """
                1 - - 3 - 5 - | 6, - - 1 - 3 - | 4, - - 6, - 2 - | 7, - - 2 - 4 -
                1 - - 7, - 1 - | 5, - - 7, - 3 - | 2 - - 4 - 2 - | 1 - - 5, - 1 -
                """, Second: "6, - - - - 4, - | 3#, - - - - - ."),
            ['z'] = new("F E", "6 5 4 3 - 2 - | 3# - - - - - .", ". . . . . . . | . . . 5 - 1' 3#'",
                Second: "2 - - 6, - - - | 5, - - - - - ."),
            ['B'] = new("Am G F Em Am G F E", """
                . 1' 2' 1' - 6 - | . 7 1' 7 - 5 - | 6 - 5 4 - 3 - | 5 - - - - - .
                . 1' 7 1' - 4' - | 3' - 2' 7 - - - | 6 - 5 4 - 2 - | 3# - - - - - .
                """, """
                . . . . . . . | . . . . . . . | . . . . . . . | . . . 3 - 5 -
                . . . . . . . | . . . . . . . | . . . . . . . | . . . 5 - 3# 1
                """, Bass: """
                4 - - 1 - 6, - | 5, - - 7, - 3 - | 4, - - 6, - 2 - | 1 - - 5, - 1 -
                4 - - 6, - 4 - | 5, - - 3 - 5, - | 2 - - 4 - 2 - | 1 - - 3# - 5 -
                """),
            ['C'] = new("C Dm C Dm F G Am E", """
                3 - - - - 1 - | 2 - - - - 4 - | 3 - - - - 6 - | 4 - - - - - .
                6 - - - - 4 - | 7 - - - - 5 - | 1' - 7 6 - 4 - | 5 - - - - - .
                """, """
                . . . 6 - 3' - | . . . 7 - 2' - | . . . 6 - 3' - | . . . 7 - 4' -
                . . . . . . . | . . . . . . . | . . . . . . . | . . . 3# - 1 -
                """, 0.88f, Bass: """
                6, - - - - - - | 7, - - - - - - | 1 - - - - 3 - | 7, - - - - 2 -
                4, - - - - - - | 5, - - - - - - | 6, - - - - - - | 1 - - - - 5, -
                """)
        },
        Band =
        [
            new(Instrument.Oud, Voice.Tune, 1.27f, 0.1f, "Aabz"),
            new(Instrument.Clarinet, Voice.Tune, 0.63f, -0.05f, "BC"),
            new(Instrument.Clarinet, Voice.Tune, 0.56f, -0.05f, "y", Octave: -1),
            new(Instrument.Clarinet, Voice.Second, 0.3f, -0.5f, "abz"),
            new(Instrument.Oud, Voice.Second, 0.6f, 0.6f, "B"),
            new(Instrument.Piano, Voice.Answer, 0.68f, 0.6f, Octave: 1),
            new(Instrument.Flute, Voice.Tune, 0.27f, 0.4f, "z", Octave: 1),
            new(Instrument.Fiddles, "c------", 0.27f, -0.9f, "aBbCz", Cents: -4),
            new(Instrument.Fiddles, "c------", 0.3f, 0.9f, "aBbCz", Cents: 4, Late: 0.02f),
            new(Instrument.Nylon, "r.5c.5.|r.5c.c.", 0.5f, -0.7f, Low: 52),
            new(Instrument.Bass, "r---5--|r---5-5", 0.67f, In: "i"),
            new(Instrument.Bass, Voice.Bass, 0.67f, Octave: -2),
            new(Instrument.Drum, "X......|X....x.", 0.43f, 0, "AaBbz", Pitch: 80),
            new(Instrument.Slap, "...x.x.|...x.xx", 1.76f, 0.65f, "AaBbz", Pitch: 400),
            new(Instrument.Sweep, "X..x.x.", 0.8f, -0.6f, "aBbCz")
        ]
    };
}
