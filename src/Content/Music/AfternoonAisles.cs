namespace Pennyway.Content;

/// A slow stroll between full shelves: vibes over a walking bass.
static class AfternoonAisles
{
    public static Song Write() => new()
    {
        Name = "Music_AfternoonAisles", Key = 60, Swing = 0.6f, Form = "iAaBCRt", Gain = 0.640f,
        Opening = ". . . . . . . . | . . . . . . . . | . . . . . . . . | 5, - - - 7, - 1 2",
        A = new("C A7sus/A7 Dm7 G7 C A7sus/A7 Dm7/G7 C", """
            3 4 5 - 1' 7 6 5 | 4 - 2 4 3 - . . | 2 3 4 - 6 5 4 3 | 2 - 7, 1 2 - . .
            3 4 5 - 1' 7 6 5 | 4 - 2 4 3 - . . | 2 3 4 - 6 5 4 2 | 1 - - - . . . .
            """, """
            . . . . . . . . | . . . . . . 6 5 | . . . . . . . . | . . . . . . 5 4
            . . . . . . . . | . . . . . . 6 5 | . . . . . . . . | . . 5 6 1' - 5 -
            """),
        Again = """
            3 4 5 - 1' 7 6 5 | 4 3 2 4 3 - . . | 2 3 4 5 6 5 4 3 | 2 1 7, 1 2 - . .
            3 4 5 - 1' 7 6 5 | 4 3 2 4 3 - . . | 2 3 4 5 6 5 4 2 | 1 - - - . . . .
            """,
        B = new("F Fm6 Em7 A7 Dm7 G7 C G7", """
            1' 7 6 - 4 5 6 7 | 1' - 1' 6b 5 - . . | 7 6 5 - 3 4 5 6 | 5 - 6 5 3 - . .
            6 5 4 - 2 3 4 5 | 6 - 5 4 2 - . . | 3 - - 4 5 - 6 - | 5 - - - . . . .
            """),
        C = new("Dm7 G7 Em7 A7 Dm7 G7 C G7", """
            2 3 4 - 6 4 . . | . . . . . . . . | 3 4 5 - 7 5 . . | . . . . . . . .
            2 3 4 - 6 4 . . | . . . . . . . . | 3 4 5 - 1' 7 6 5 | 5 - - - . . . .
            """, """
            2 - - - - - 6, - | 5, 7, 2 - 4 3 2 7, | 3 - - - - - 7, - | 6, 1# 3 - 5 4 3 1#
            2 - - - - - 6, - | 5, 7, 2 - 4 3 2 7, | 1 - - - 5, - - - | 5, 6, 7, - 2 4 3 2
            """),
        Band =
        [
            new(Instrument.Vibes, Voice.Tune, 0.5f, 0.03f, Octave: 1, Silent: "B"),
            new(Instrument.Reed, Voice.Tune, 0.5f, 0.05f, Octave: 1, Silent: "iAaRCt"),
            new(Instrument.Vibes, Voice.Second, 0.2f, 0.38f, Octave: 1, Silent: "iAaCt"),
            new(Instrument.Nylon, Voice.Answer, 0.26f, -0.38f, Octave: 1, Silent: "ABCt"),
            new(Instrument.Nylon, "..c..c..|.c..c...", 0.2f, -0.57f),
            new(Instrument.Bass, "r-3-5-7-|o-7-5-n-", 0.34f, Silent: "C"),
            new(Instrument.Bass, Voice.Answer, 0.42f, Octave: -1, Silent: "AaBRt"),
            new(Instrument.Brush, "x.X.x.X.|x.X.x.X.|x.X.x.X.|x.X.x.Xx", 0.3f, 0.57f, Silent: "i")
        ]
    };
}
