namespace Pennyway.Content;

/// The shutter comes down, the street still smells of bread.
static class ClosingTime
{
    public static Song Write() => new()
    {
        Name = "Music_KepenkVakti", Key = 64, Scale = Song.Hicaz, Gain = 0.80f,
        A = new("E F E Dm E F Dm E", """
            1 - 2 3 2 - 1 - | 4 3 2 - 1 - . . | 1 - 2 3 4 - 3 - | 2 - 1 - 7, - . .
            1 - 2 3 2 - 1 - | 4 - 6 - 5 4 3 2 | 2 - 4 3 2 - 7, - | 1 - - - - - . .
            """),
        B = new("Am G F E Am G F E", """
            4 - - 6 5 - 4 - | 5 - - 7 5 - 4 - | 6 - - 4 2 - 4 - | 3 - - - 1 - . .
            1' - - 6 5 - 4 - | 7 - 5 - 4 - 5 - | 6 5 4 3 2 - 4 - | 1 - - - - - . .
            """),
        C = new("Am Am F E Am Am F E", """
            4 - - - - - 5 6 | 4 - - - . . . . | 2 - - - - - 3 4 | 1 - - - . . . .
            1' - - - 6 - 4 - | 6 - - - 4 - - - | 4 - 2 - 4 - 2 - | 1 - - - - - . .
            """),
        Band =
        [
            new(Instrument.Reed, Voice.Tune, 0.36f, 0.08f),
            new(Instrument.Pad, "c-------", 0.12f, -0.1f),
            new(Instrument.Nylon, "r...5.7.|r...5...", 0.18f, -0.3f, Octave: 1),
            new(Instrument.Bass, "r-------", 0.4f, Silent: "i"),
            new(Instrument.Drum, "X...x.x.", 0.26f, 0.15f, Pitch: 78, Silent: "i")
        ]
    };
}
