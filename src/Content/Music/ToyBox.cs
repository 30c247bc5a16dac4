namespace Pennyway.Content;

/// The toy storey: a music box with a wooden heart.
static class ToyBox
{
    public static Song Write() => new()
    {
        Name = "Music_OyuncakKutusu", Key = 72, Gain = 0.74f,
        A = new("C F C G C F G C", """
            1 3 5 3 6 5 3 . | 6 1' 6 5 6 - . . | 1 3 5 3 6 5 3 . | 2 3 5 3 2 - . .
            1 3 5 3 6 5 3 . | 6 1' 2' 1' 6 - . . | 5 3 2 3 5 2 . . | 1 - 5, - 1 - . .
            """),
        B = new("Am F G C Am F G G", """
            6 . 6 5 3 - . . | 6 . 1' 6 5 - . . | 5 . 5 3 2 - . . | 3 . 5 3 1 - . .
            6 . 6 5 3 5 6 . | 1' . 1' 6 5 6 1' . | 2' - 1' 6 5 3 2 . | 5 - - - . . . .
            """),
        C = new("F C F C Am F G G", """
            1' 6 . . 1' 6 . . | 5 3 . . 5 3 . . | 1' 6 . . 2' 1' . . | 5 - - - . . . .
            3 5 6 . 3 5 6 . | 6 1' 2' . 6 1' 2' . | 5 6 2' . 5 3 2 . | 5 - 5 - . . . .
            """),
        Band =
        [
            new(Instrument.MusicBox, Voice.Tune, 0.42f, 0.05f),
            new(Instrument.Mallet, "r.5.3.5.|r.5.o.5.", 0.26f, -0.25f, Octave: 1),
            new(Instrument.Bass, "r---5---", 0.34f, Silent: "i"),
            new(Instrument.Rim, "..x...x.|..x..xx.", 0.22f, 0.3f, Pitch: 1250, Silent: "i"),
            new(Instrument.Kalimba, "7...5...", 0.12f, 0.3f, Octave: 3, Silent: "iA")
        ]
    };
}
