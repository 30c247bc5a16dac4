namespace Pennyway.Content;

/// The shop wakes up: a kalimba that skips along the pavement.
static class MarketMorning
{
    public static Song Write() => new()
    {
        Name = "Music_MarketMorning", Key = 67, Swing = 0.56f, Tempo = 104, Gain = 0.606f,
        Opening = ". . . . . . . . | . . . . . . . . | . . . . . . . . | 2 - - - . 2 3 4",
        A = new("G Em7 C D7 G Em7 C/D7 G", """
            5 . 6 5 3 - 1 2 | 3 - 5 3 2 - . . | 6 . 1' 6 5 - 3 2 | 3 - 2 1 2 - . .
            5 . 6 5 3 - 1 2 | 3 - 5 3 2 - . . | 6 . 1' 6 5 - 3 2 | 1 - - - . . . .
            """, """
            . . . . . . . . | . . . . . . 3 5 | . . . . . . . . | . . . . . . 7 6
            . . . . . . . . | . . . . . . 3 5 | . . . . . . . . | . . 3 5 1' - 6 -
            """),
        Again = """
            5 . 6 5 3 2 1 2 | 3 4 5 3 2 - . . | 6 . 1' 6 5 4 3 2 | 3 - 2 1 2 - 3 4
            5 . 6 5 3 2 1 2 | 3 4 5 3 2 - . . | 6 . 1' 6 5 4 3 2 | 1 - - - . . . .
            """,
        B = new("Am7 D7 Bm7 Em7 Am7 D7 G D7", """
            6 . 5 6 1' - 6 5 | 4 - 5 4 2 - . . | 5 . 3 5 7 - 5 3 | 3 - 1 2 3 - . .
            6 . 5 6 1' - 6 5 | 4 - 5 6 7 - - . | 1' - - 6 5 - 3 1 | 2 - - - . . 3 4
            """),
        C = new("C Bm7 Am7 D7 C Cm6 G D7", """
            6 . 1' 6 4 - - . | . . . . . . . . | 4 . 6 4 2 - - . | . . . . . . . .
            6 . 1' 6 4 - - . | . . . . . . . . | 5 . 6 5 3 - 1 2 | 2 - - - . . . .
            """, """
            4 - - - - - 1 - | 3 . 5 3 7, - 1 3 | 2 - - - - - 6, - | 5 . 6 5 2 - 3 -
            4 - - - - - 1 - | 4 . 5 4 1 - 6b, - | 5 - - - 1 - - - | 5 . 6 5 4 - 2 -
            """),
        Band =
        [
            new(Instrument.Kalimba, Voice.Tune, 0.54f, 0.03f, Silent: "B"),
            new(Instrument.Flute, Voice.Tune, 0.42f, 0.05f, Silent: "iAaRCt"),
            new(Instrument.Kalimba, Voice.Second, 0.22f, 0.42f, Silent: "iAaCt"),
            new(Instrument.Vibes, Voice.Answer, 0.2f, 0.53f, Silent: "ABCt"),
            new(Instrument.Nylon, "..c...c.|..c..cc.", 0.2f, -0.57f),
            new(Instrument.Bass, "r--.5-r.|r--.5-.n", 0.4f, Silent: "C"),
            new(Instrument.Bass, Voice.Answer, 0.44f, Octave: -2, Silent: "AaBRt"),
            new(Instrument.Shaker, "x.X.x.X.|x.X.x.X.|x.X.x.X.|x.X.xxXx", 0.24f, 0.57f, Silent: "C")
        ]
    };
}
