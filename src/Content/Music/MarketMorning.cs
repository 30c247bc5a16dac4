namespace Pennyway.Content;

/// The shop wakes up: a kalimba that skips along the pavement.
static class MarketMorning
{
    public static Song Write() => new()
    {
        Name = "Music_MarketMorning", Key = 67, Swing = 0.56f, Gain = 0.62f,
        A = new("G Em7 C D7 G Em7 D7 G", """
            5 . 6 5 3 - 1 2 | 3 - 5 3 2 - . . | 4 . 5 4 3 - 1 6, | 2 - - - . . 3 4
            5 . 6 5 3 - 1 2 | 3 - 5 6 1' - . . | 7 - 6 4 2 - 3 4 | 5 - 3 - 1 - . .
            """),
        B = new("Am7 D7 Bm7 Em7 Am7 D7 G G", """
            6 - 1' 6 4 - . . | 7 - 6 5 4 - . . | 5 - 7 5 3 - . . | 6 - 5 3 1 - . .
            4 . 4 5 6 - 4 . | 5 . 5 6 7 - 5 . | 1' - - 7 6 - 5 3 | 1 - - - . . 3 4
            """),
        C = new("C Bm7 Am7 D7 C Cm6 G D7", """
            1' - - - 7 6 - . | 5 - - - . . . . | 6 - - - 5 4 - . | 2 - - - . . . .
            1' - - - 7 6 - . | 6b - - - 5 - 4 - | 3 - - - 5 - - - | 2 - - - . . 3 4
            """),
        Band =
        [
            new(Instrument.Kalimba, Voice.Tune, 0.5f, 0.05f),
            new(Instrument.Nylon, "..c...c.|..c..cc.", 0.16f, -0.3f, Octave: 1),
            new(Instrument.Bass, "r--.5-r.|r--.5-3.", 0.42f, Silent: "i"),
            new(Instrument.Mallet, "r...5...", 0.16f, 0.25f, Octave: 1, Silent: "ABat"),
            new(Instrument.Shaker, "x.X.x.X.", 0.16f, 0.3f, Silent: "C")
        ]
    };
}
