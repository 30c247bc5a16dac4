namespace Pennyway.Content;

/// The lamps are on, the last neighbours come by.
static class Lamplight
{
    public static Song Write() => new()
    {
        Name = "Music_Lamplight", Key = 62, Scale = Song.Minor, Tempo = 84, Gain = 0.687f,
        Opening = ". . . . . . . . | . . . . . . . . | . . . . . . . . | 5 - - - 2 - 7,# -",
        A = new("Dm9 G7 Bb A7 Dm9 G7 Bb/A7 Dm9", """
            1 - - 5 4 - 3 - | 2 - 3 4 5 - - . | 1' - - 6 5 - 4 - | 5 - 4 3 2 - - .
            1 - - 5 4 - 3 - | 2 - 3 4 5 - - . | 6 - 5 4 3 - 2 - | 1 - - - - - . .
            """, """
            . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . 2' 1'#
            . . . . . . . . | . . . . . . . . | . . . . . . . . | . . 3 5 2' - 1' -
            """),
        Again = """
            1 - - 5 4 - 3 4 | 2 - 3 4 5 - - . | 1' - 7 6 5 - 4 - | 5 - 4 3 2 - - .
            1 - - 5 4 - 3 4 | 2 - 3 4 5 - - . | 6 - 5 4 3 4 2 - | 1 - - - - - . .
            """,
        B = new("Gm7 C7 F A7 Gm7 C7 F A7", """
            1' - - 4 5 - 6 - | 7 - 6 5 4 - - . | 7 - - 3 4 - 5 - | 4 - 2 - 5 - - .
            1' - - 4 5 - 6 - | 7 - 6 5 7 - - . | 7 - - 5 3 - 4 - | 5 - - - 2 - - .
            """),
        C = new("Dm9 Am7 Bb A7 Dm9 Am7 Gm7 A7", """
            1 - - 5 3 - - . | . . . . . . . . | 1' - - 5 6 - - . | . . . . . . . .
            1 - - 5 3 - - . | . . . . . . . . | 4 - - 1' 7 - 6 - | 5 - - - . . . .
            """, """
            1 - - - - - 5 - | 5, - 7, 1 2 - - - | 6, - - - - - 3, - | 5, - 7,# 2 4 - 7,# -
            1 - - - - - 5 - | 5, - 7, 1 2 - - - | 4, - - - - - 6, - | 5, - 7,# 2 4 - 2 -
            """),
        Band =
        [
            new(Instrument.Vibes, Voice.Tune, 0.5f, 0.04f, Octave: 1, Silent: "B"),
            new(Instrument.Reed, Voice.Tune, 0.5f, 0.05f, Silent: "iAaRCt"),
            new(Instrument.Vibes, Voice.Second, 0.18f, 0.38f, Octave: 1, Silent: "iAaBCt"),
            new(Instrument.Mallet, Voice.Answer, 0.22f, 0.57f, Octave: 1, Silent: "ABCt"),
            new(Instrument.Pad, "c-------|c-------|c---c---|c-------", 0.14f, -0.28f),
            new(Instrument.Bass, "r-----5-|r---5---", 0.42f, Silent: "C"),
            new(Instrument.Bass, Voice.Answer, 0.46f, Octave: -1, Silent: "AaBRt"),
            new(Instrument.Nylon, "..5.o.5.|..5...5.", 0.16f, -0.57f, Octave: 1, Silent: "C"),
            new(Instrument.Brush, "....X...|....X.x.", 0.3f, 0.47f, Silent: "i")
        ]
    };
}
