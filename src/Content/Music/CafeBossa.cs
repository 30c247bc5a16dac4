namespace Pennyway.Content;

/// Upstairs somebody froths milk in time.
static class CafeBossa
{
    public static Song Write() => new()
    {
        Name = "Music_KafeBossa", Key = 65, Gain = 0.60f,
        A = new("Gm7 C7 F Dm7 Gm7 C7 F F", """
            . 2 4 - 3 2 - 6, | . 2 4 - 3 2 - 7, | 1 - - 3 . 5 - - | 6 - - 5 . 3 - .
            . 2 4 - 3 2 - 4 | 7 - - 5 . 4 2 - | 3 - - 1 . 5, - - | 1 - - - . . . .
            """),
        B = new("Bb Bbm6 Am7 D7 Gm7 C7 F F", """
            6 - - 4 . 1' - - | 6b - - 4 . 1' - - | 5 - - 3 . 7 - - | 6 - - 1# . 3 - -
            . 2 4 - 6 1' - 6 | 5 - - 4 . 2 - 7, | 1 - - - . 3 - 5 | 1' - - - - - . .
            """),
        C = new("Gm7 Am7 Bb C7 Gm7 Am7 Gm7/C7 F", """
            4 - - - 6 - - - | 5 - - - 7 - - - | 6 - - - 1' - - - | 7 - - - 5 - - -
            4 - 6 - 4 - 2 - | 5 - 7 - 5 - 3 - | 2 - 4 - 7, - 2 - | 1 - - - - - . .
            """),
        Band =
        [
            new(Instrument.Nylon, Voice.Tune, 0.52f, 0.1f, Silent: "C"),
            new(Instrument.Vibes, Voice.Tune, 0.4f, 0.1f, Octave: 1, Silent: "ABat"),
            new(Instrument.Nylon, "c..c..c.|..c.c...", 0.17f, -0.3f, Octave: 1),
            new(Instrument.Bass, "r--5r--5", 0.42f),
            new(Instrument.Rim, "x..x..x.|..x.x...", 0.2f, 0.3f, Pitch: 900, Silent: "i"),
            new(Instrument.Shaker, "xxXxxxXx", 0.07f, -0.2f, Silent: "i")
        ]
    };
}
