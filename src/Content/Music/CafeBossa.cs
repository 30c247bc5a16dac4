namespace Pennyway.Content;

/// Upstairs somebody froths milk in time.
static class CafeBossa
{
    public static Song Write() => new()
    {
        Name = "Music_KafeBossa", Key = 65, Tempo = 116, Gain = 0.606f,
        Opening = ". . . . . . . . | . . . . . . . . | . . . . . . . . | 6 - - 5 . 3 1 -",
        A = new("Gm7 C7 F Dm7 Gm7 C7 Gm7/C7 F", """
            . 2 4 - 3 2 - 6 | 5 - - 3 . 1 2 - | . 1 3 - 2 1 - 5 | 6 - - 5 . 3 - .
            . 2 4 - 3 2 - 6 | 5 - - 3 . 1 2 - | . 4 6 - 5 4 - 2 | 1 - - - . . . .
            """, """
            . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . 2' 1'
            . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . 5 6 5 3 -
            """),
        Again = """
            . 2 4 5 3 2 - 6 | 5 - 4 3 . 1 2 - | . 1 3 2 2 1 - 5 | 6 - - 5 . 3 - .
            . 2 4 5 3 2 - 6 | 5 - 4 3 . 1 2 - | . 4 6 5 5 4 - 2 | 1 - - - . . . .
            """,
        B = new("Bb Bbm6 Am7 D7 Gm7 C7 F C7", """
            . 1' 6 - 5 6 - 4 | 6b - - 5 . 4 - - | . 7 5 - 6 5 - 3 | 6 - - 5 . 3 - -
            . 4 6 - 5 4 - 1' | 7 - - 5 . 2 3 - | 5 - - 3 . 1 2 - | 2 - - - . . . .
            """),
        C = new("Gm7 Am7 Bb C7 Gm7 Am7 Gm7/C7 F", """
            . 2 4 - 3 2 - . | . . . . . . . . | . 4 6 - 5 4 - . | . . . . . . . .
            . 2 4 - 3 2 - . | . . . . . . . . | . 2 4 - 3 2 - 6 | 5 - - 3 . 1 - -
            """, """
            2 - - - - - 6, - | 3 - - 5 - 7 5 - | 4 - - - - - 1 - | 5 - - 7 . 5 2 -
            2 - - - - - 6, - | 3 - - 5 - 7 5 - | 2 - - - 5 - - - | 1 - - 5 1 - - -
            """),
        Band =
        [
            new(Instrument.Nylon, Voice.Tune, 0.66f, 0.05f, Silent: "C"),
            new(Instrument.Vibes, Voice.Tune, 0.4f, 0.19f, Octave: 1, Silent: "AaBt"),
            new(Instrument.Vibes, Voice.Answer, 0.2f, 0.47f, Silent: "ABCRt"),
            new(Instrument.Nylon, "c..c..c.|..c.c...", 0.2f, -0.57f),
            new(Instrument.Bass, "r--5r--5", 0.36f, Silent: "C"),
            new(Instrument.Bass, Voice.Answer, 0.44f, Octave: -2, Silent: "AaBRt"),
            new(Instrument.Rim, "x..x..x.|..x.x...", 0.18f, 0.57f, Pitch: 900, Silent: "i"),
            new(Instrument.Shaker, "xxXxxxXx", 0.12f, -0.38f, Silent: "i")
        ]
    };
}
