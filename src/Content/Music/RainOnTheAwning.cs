namespace Pennyway.Content;

/// Drops on the awning, and nobody in a hurry to leave.
static class RainOnTheAwning
{
    public static Song Write() => new()
    {
        Name = "Music_RainOnTheAwning", Key = 65, Scale = Song.Lydian, Gain = 0.88f,
        A = new("F G6 Em7 Am7 F G6 Am7 Am7", """
            3 . . 5 . . 2 . | 4 . . 6 . . 2 . | 7 . . 2' . . 4 . | 3 . . 5 . 7 . .
            3 . . 5 . . 1' . | 2' . . 6 . . 4 . | 5 . . 3 . . 7, . | 3 - - - . . . .
            """),
        B = new("Dm9 G C E7 Dm9 G Am7 Am7", """
            1' . 6 . 3 . . . | 2' . 6 . 4 . . . | 7 . 5 . 2 . . . | 4 . 7 . 2# . . .
            3 . 6 . 1' . 7 . | 6 . 4 . 2' . . . | 5 - . 3 . . 7, . | 3 - - - . . . .
            """),
        C = new("F Em7 F Em7 Dm9 G Am7 E7", """
            3 - - - - - - - | 2 - - - 4 - - - | 5 - - - - - - - | 4 - - - 2 - - -
            6 . . 1' . . 3' . | 2' . . 6 . . 4 . | 3 - - - - - . . | 4 . . 2# . . 7, .
            """),
        Band =
        [
            new(Instrument.Kalimba, Voice.Tune, 0.5f, 0.1f, Octave: 1),
            new(Instrument.Pad, "c-------", 0.13f, 0),
            new(Instrument.Nylon, "r.5.7.5.|r.5.o.5.", 0.15f, -0.3f, Octave: 2),
            new(Instrument.Bass, "r-------", 0.36f, Silent: "i"),
            new(Instrument.Shaker, "x..x..x.", 0.05f, 0.35f, Silent: "i")
        ]
    };
}
