namespace Pennyway.Content;

/// The shutter comes down, the street still smells of bread.
static class ClosingTime
{
    public static Song Write() => new()
    {
        Name = "Music_KepenkVakti", Key = 64, Scale = Song.Hicaz, Tempo = 88, Gain = 0.733f,
        Opening = ". . . . . . . . | . . . . . . . . | . . . . . . . . | 2 - - - 7, - - -",
        A = new("E7 F/E7 E7 Dm E7 F/E7 Dm E", """
            1 - 2 3 2 - 1 - | 4 3 2 - 1 - - . | 1 - 2 3 4 - 5 - | 4 5 4 - 2 - - .
            1 - 2 3 2 - 1 - | 4 3 2 - 1 - - . | 4 - 5 4 2 - 7, - | 1 - - - - - . .
            """),
        Again = """
            1 - 2 3 2 3 1 - | 4 3 2 3 1 - - . | 1 - 2 3 4 - 5 6 | 4 5 4 - 2 - - .
            1 - 2 3 2 3 1 - | 4 3 2 3 1 - - . | 4 - 5 4 2 4 7, - | 1 - - - - - . .
            """,
        B = new("Am G F E Am G F E", """
            4 - 5 6 5 - 4 - | 7 6 5 - 5 - - . | 4 - 5 6 4 - - - | 3 4 3 - 1 - - .
            4 - 5 6 5 - 4 - | 7 6 5 - 5 - - . | 6 - 5 4 2 - - - | 1 - - - - - . .
            """),
        C = new("Am Am F E Am G F E", """
            4 - 5 6 4 - - - | . . . . . . . . | 4 - 5 4 2 - - - | . . . . . . . .
            4 - 5 6 4 - - - | . . . . . . . . | 4 - 5 4 2 - - - | 1 - - - . . . .
            """, """
            4 - - - - - - - | 4 - 5 6 4 - 1 - | 2 - - - - - - - | 1 - 3 5 3 - 1 -
            4 - - - - - - - | 3b - 5 7 5 - 3b - | 2 - - - - - - - | 1 - 3 2 1 - 1 -
            """),
        Band =
        [
            new(Instrument.Reed, Voice.Tune, 0.46f, 0.04f, Silent: "B"),
            new(Instrument.Saz, Voice.Tune, 0.56f, 0.05f, Silent: "iAaRCt"),
            new(Instrument.Reed, Voice.Second, 0.14f, 0.38f, Silent: "iAaBCt"),
            new(Instrument.Saz, Voice.Tune, 0.17f, -0.38f, Octave: 1, Silent: "iABCt"),
            new(Instrument.Pad, "c-------", 0.08f, -0.19f),
            new(Instrument.Nylon, "r...5.7.|r...5...", 0.16f, -0.57f, Octave: 1),
            new(Instrument.Bass, "r---r---|r---r-5-", 0.34f, Silent: "C"),
            new(Instrument.Bass, Voice.Answer, 0.42f, Octave: -2, Silent: "AaBRt"),
            new(Instrument.Drum, "X...x.x.|X...x...", 0.26f, 0.1f, Pitch: 78, Silent: "i"),
            new(Instrument.Shaker, "....x...|....x.x.", 0.18f, 0.57f, Silent: "i")
        ]
    };
}
