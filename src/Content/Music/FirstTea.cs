/*
 * Holds a dance in nine as data: Write returns a new Song in which Form orders the sections, Parts
 * spells them and Band hands them out to the players. Metre "2223" adds up to nine, so a bar has
 * nine slots in the note lines and nine signs in the patterns; one too few would leave that bar
 * short of its neighbours. The scale is Dorian on A, whose sixth step is F sharp, so an F has to
 * be written as 6b. A section's letter ties the three together, and has to be changed in all of
 * them.
 */
namespace Pennyway.Content;

/// <summary>Music for the first glass of the day, in a nine that the street has always danced: two, two, two, three.</summary>
static class FirstTea
{
    /// <summary>
    /// Bars with two chords, such as `C/G` and `Am/D`, count as one entry, and in `A` the bass
    /// takes the second chord's root at the fifth slot: four slots, then five, which keeps the
    /// groups 2+2 and 2+3 whole. The D chord has its third at 2 + 4 = 6, F sharp, and needs no
    /// sign; F has its root at 5, hence 6b, and E7 has its third at 4 + 4 = 8, hence 7#. `i` spells
    /// just an Answer, so a Bass pattern with In: "i" lies under it, and the written bass names the
    /// other sections. Shaker has no overtones, so it gets no Pitch.
    /// </summary>
    public static Song Write() => new()
    {
        Name = "Music_IlkCay", Key = 69, Scale = Song.Dorian, Tempo = 122, Metre = "2223",
        Gain = 0.404f, RestSeconds = 8, Form = "iAaByCbz",
        Parts = new()
        {
            ['i'] = new("Am Am G Am",
                Answer: "1 - 5 - 1 - 5 - - | 1 - 5 - 1 - 3 2 1 | 7, - 4 - 7, - 4 - - | 1 - 5 - 1 - . . .", Force: 1.1f),
            ['A'] = new("Am G C/G Am Am/D G C/G Am", """
                5 - 5 6 5 4 3 - - | 4 - 4 5 4 3 2 - - | 3 - 2 3 4 3 2 3 4 | 5 - - - - - . . .
                5 - 1' 7 6 5 6 - - | 5 - 6 5 4 3 4 - - | 5 - 4 3 4 - 2 1 7, | 1 - - - - - . . .
                """, """
                . . . . . . . . . | . . . . . . . . . | . . . . . . . . . | . . . . 3 - 5 4 3
                . . . . . . . . . | . . . . . . . . . | . . . . . . . . . | . . . . 5 - 3 2 1
                """, 0.96f, Bass: """
                1 - - - 5, - 3, - - | 2, - - - 4, - 7, - - | 5, - - - 7, - 4, - - | 1 - - - 5, - 5, - -
                1 - - - 4, - 6, - - | 7, - - - 2 - 7, - - | 3, - - - 7, - 4, - - | 1 - - - 5, - 1, - -
                """),
            ['a'] = new("Am G C/G Am Am/D G C/G Am", """
                5~ - 5 6 5 4 3~ - - | 4~ - 4 5 4 3 2~ - - | 3 - 2 3 4 3 2 1 7, | 1 - - - 5, - 7, 1 3
                5 - 1'~ 7 6 5 6 - - | 5 - 6~ 5 4 3 4 - - | 5 - 4~ 3 4 - 2 1 7, | 1 - - - - - . . .
                """, Force: 1.02f, Bass: """
                1 - 3 - 5, - 3, - - | 2, - 4, - 7, - 2, - - | 5, - 3, - 7, - 4, - - | 1 - 5, - 1 - 1 - 7,
                1 - 3 - 4, - 6, - - | 7, - 4, - 7, - 2 - - | 3, - 5, - 4, - 7, - - | 1 - 5, - 1 - - - -
                """, Second: "3 - - - 7, - 4, - - | 3, - - - - - . . ."),
            ['z'] = new("C/G Am", "5 - 4 5 7 - 4 5 7 | 1' - - - - - . . .", Second: "3 - - - 2 - - - - | 3 - - - - - . . ."),
            ['B'] = new("Am G F E7 Am G F E7", """
                1' - 1' 7 1' 2' 1' - - | 7 - 7 6b 7 1' 7 - - | 1' - - - 7 - 6b 7 6b | 5 - - - - - . . .
                1' - 1' 7 1' 2' 3' - - | 2' - - 1' 7 - 1' 7 6b | 4 - 6b 5 4 - 3 4 3 | 2 - - - - - . . .
                """, """
                . . . . . . . . . | . . . . . . . . . | . . . . . . . . . | . . . . 7#, - 5 4 2
                . . . . . . . . . | . . . . . . . . . | . . . . . . . . . | . . . . 7#, - 2 4 5
                """, Bass: """
                1 - - - 5, - 3, - - | 2, - - - 4, - 7, - - | 6b, - - - - - 1 - - | 7#, - - - 5, - 7#, - -
                1 - - - 3 - 1 - - | 7, - - - 2 - 7, - - | 6b, - - - 1 - 4, - - | 5, - - - 7#, - 5, - -
                """, Second: "1 - - - 6b, - - - - | 7#, - - - - - . . ."),
            ['C'] = new("Am D Am D Am G Em Am", """
                5 - 3 4 5 - 1' - - | 6 - 5 - - - . . . | 3 - 1 2 3 - 5 - - | 4 - - - . . . . .
                5 - 5 - 4 - 3 2 1 | 2 - 4 - 3 - 2 1 7, | 2 - 1 - 7, - 5, - - | 1 - - - - - . . .
                """, """
                . . . . . . . . . | . . . . . . 1' 7 6 | . . . . . . . . . | . . . . 1' - 1' 7 6
                . . . . . . . . . | . . . . . . . . . | . . . . . . . . . | . . . . . . . . .
                """, 0.92f, Bass: """
                1 - - - - - 5, - - | 4, - - - - - 1 - - | 1 - - - - - 3 - - | 4, - - - - - 6, - -
                1 - - - - - 3 - - | 7, - - - - - 4, - - | 5, - - - - - 2 - - | 1 - - - - - - - -
                """)
        },
        Band =
        [
            new(Instrument.Saz, Voice.Tune, 1.24f, -0.1f, "AabCz"),
            new(Instrument.Clarinet, Voice.Tune, 0.59f, 0.1f, "B"),
            new(Instrument.Clarinet, Voice.Tune, 0.52f, 0.1f, "y", Octave: -1),
            new(Instrument.Clarinet, Voice.Second, 0.35f, 0.5f, "az"),
            new(Instrument.Saz, Voice.Second, 0.57f, -0.6f, "B"),
            new(Instrument.Saz, Voice.Answer, 0.77f, 0.65f, "iABb"),
            new(Instrument.Clarinet, Voice.Answer, 0.49f, 0.6f, "C"),
            new(Instrument.Flute, Voice.Tune, 0.31f, 0.4f, "bz"),
            new(Instrument.Nylon, "..c...c.c|..c.c.c.u", 0.53f, -0.8f),
            new(Instrument.Bass, "r---5-r--|r---5-5--", 0.6f, In: "i"),
            new(Instrument.Bass, Voice.Bass, 0.6f, In: "AaBbCz", Octave: -2),
            new(Instrument.Drum, "X...x.X..|X...x.X.x", 0.43f, 0.05f, "AaBbCz", Pitch: 84),
            new(Instrument.Slap, "..x..xx.x|..x.x.x.x", 1.92f, 0.7f, "AaBbz", Pitch: 430),
            new(Instrument.Shaker, "XxXxXxXxx", 0.38f, -0.8f, "aBbz")
        ]
    };
}
