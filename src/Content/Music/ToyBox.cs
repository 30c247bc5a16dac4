namespace Pennyway.Content;

/// The toy storey: a music box with a wooden heart.
static class ToyBox
{
    public static Song Write() => new()
    {
        Name = "Music_OyuncakKutusu", Key = 72, Tempo = 108, Form = "iAaBCRt", Gain = 0.718f,
        Opening = ". . . . . . . . | . . . . . . . . | . . . . . . . . | 5 - 2 - 5, - . .",
        A = new("C F C G C F G C", """
            1 3 5 3 6 5 3 . | 2 3 5 3 2 - . . | 5 - 1' - 6 5 3 . | 5 - 3 - 2 - . .
            1 3 5 3 6 5 3 . | 6 - 1' - 6 - . . | 5 - 2 3 5 - 2 - | 1 - - - . . . .
            """, """
            . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . 3 2
            . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . 5 3 2 5,
            """),
        Again = """
            1 3 5 3 6 5 3 5 | 2 3 5 3 2 - 1 2 | 5 6 1' - 6 5 3 . | 5 - 3 5 2 - . .
            1 3 5 3 6 5 3 5 | 6 5 6 1' 6 - . . | 5 - 2 3 5 3 2 - | 1 - - - . . . .
            """,
        B = new("Am F G C Am F G G", """
            1' 6 5 6 3 5 6 . | 6 5 3 5 6 - . . | 5 3 2 3 6 5 3 . | 5 - 3 - 1 - . .
            1' 6 5 6 3 5 6 . | 6 5 3 5 6 - . . | 5 3 2 3 5 6 5 . | 5 - 5 - 5 - . .
            """),
        C = new("C F C G Am F C G", """
            1 3 5 3 6 5 3 . | . . . . . . . . | 1 3 5 3 6 5 3 . | . . . . . . . .
            1' 6 5 6 3 5 6 . | . . . . . . . . | 1 3 5 3 6 5 3 . | 5 - 5 - 5 - . .
            """, """
            1 - - - - - - - | 2 3 5 3 2 - 6, - | 1 - - - - - - - | 5 3 2 3 5 - 5, -
            6, - - - - - - - | 6 5 3 5 6 - 5 - | 1 - - - - - - - | 5, - 5, - 5, - 5, -
            """),
        Band =
        [
            new(Instrument.MusicBox, Voice.Tune, 0.44f, 0.04f, Silent: "B"),
            new(Instrument.Mallet, Voice.Tune, 0.54f, 0.05f, Silent: "iAaRCt"),
            new(Instrument.MusicBox, Voice.Second, 0.16f, 0.47f, Silent: "iAaCt"),
            new(Instrument.MusicBox, Voice.Answer, 0.24f, 0.47f, Silent: "ABCR"),
            new(Instrument.Vibes, "c---c---", 0.13f, 0.28f, Silent: "i"),
            new(Instrument.Mallet, "r.5.3.5.", 0.26f, -0.47f, Octave: 1, Silent: "C"),
            new(Instrument.Mallet, Voice.Answer, 0.4f, -0.19f, Octave: -1, Silent: "AaBRt"),
            new(Instrument.Bass, "r---5---|r---5---|r---5---|r---5-5-", 0.34f, Silent: "C"),
            new(Instrument.Bass, Voice.Answer, 0.3f, Octave: -2, Silent: "AaBRt"),
            new(Instrument.Rim, "..x...x.|..x..xx.", 0.2f, 0.57f, Pitch: 1250, Silent: "i"),
            new(Instrument.Shaker, "x.X.x.X.|x.X.x.X.|x.X.x.X.|x.XxxxXx", 0.11f, -0.57f, Silent: "i")
        ]
    };
}
