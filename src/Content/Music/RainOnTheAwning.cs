namespace Pennyway.Content;

/// Drops on the awning, and nobody in a hurry to leave.
static class RainOnTheAwning
{
    public static Song Write() => new()
    {
        Name = "Music_RainOnTheAwning", Key = 65, Scale = Song.Lydian, Tempo = 92, Form = "iAaCRBt", Gain = 0.887f,
        Opening = ". . . . . . . . | . . . . . . . . | . . . . . . . . | 7 . . 5 . . 4 .",
        A = new("F G Em7 Am7 F G Em7 F", """
            3 . . 5 . . 2 . | 1 . . 3 . 4 . . | 4 - - 3 2 - 7, - | 3 - - - - - . .
            3 . . 5 . . 2 . | 1 . . 3 . 4 . . | 4 - - 3 2 - 7, - | 1 - - - - - . .
            """),
        Again = """
            3 . 4 5 . . 2 . | 1 . 2 3 . 4 . . | 4 - - 3 2 - 7, 2 | 3 - - - - - . .
            3 . 4 5 . . 2 . | 1 . 2 3 . 4 . . | 4 - - 3 2 3 2 7, | 1 - - - - - . .
            """,
        B = new("Dm9 G C E7 Am7 G Em7 F", """
            5 - - 3 - - 6 - | 7 - - 6 4 - - . | 5 - - 7 6 - 5 - | 4 - - - - - - .
            5 - - 3 - - 7 - | 6 - - 5 4 - - . | 2 - - 4 3 - 2 - | 1 - - - - - . .
            """),
        C = new("F Em7 F Em7 Dm9 G Am7 G", """
            3 . . 5 . . 3 . | . . . . . . . . | 3 . . 1' . . 5 . | . . . . . . . .
            6 . . 1' . . 6 . | . . . . . . . . | 3 . . 5 . . 2 . | 4 - - - . . . .
            """, """
            1 - - - - - - - | 7, - - 2 - - 4 - | 1 - - - - - - - | 7, - - 4 - - 2 -
            6, - - - - - - - | 2 - - 4 - 6 - - | 3 - - - - - - - | 2 - - 4 - - 2 -
            """),
        Band =
        [
            new(Instrument.Kalimba, Voice.Tune, 0.5f, 0.05f, Octave: 1, Silent: "B"),
            new(Instrument.Flute, Voice.Tune, 0.37f, 0.05f, Silent: "iAaRCt"),
            new(Instrument.Kalimba, Voice.Second, 0.2f, 0.47f, Octave: 1, Silent: "iAaCt"),
            new(Instrument.Pad, "c-------", 0.14f, 0),
            new(Instrument.Nylon, "r.5.7.5.|r.5.o.5.", 0.17f, -0.57f, Octave: 1),
            new(Instrument.Bass, "r-------|r-----5-", 0.3f, Silent: "C"),
            new(Instrument.Bass, Voice.Answer, 0.34f, Octave: -2, Silent: "AaBRt"),
            new(Instrument.Shaker, "x..x..x.", 0.11f, 0.57f, Silent: "i")
        ]
    };
}
