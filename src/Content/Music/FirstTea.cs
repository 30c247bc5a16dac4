namespace Pennyway.Content;

/// The first glass of the day, as the neighbours' grandparents hummed it.
static class FirstTea
{
    public static Song Write() => new()
    {
        Name = "Music_IlkCay", Key = 69, Scale = Song.HarmonicMinor, Tempo = 96, Gain = 0.718f,
        Opening = ". . . . . . . . | . . . . . . . . | . . . . . . . . | 7, - - 2 4 - 2 4",
        A = new("Am G F E7 Am G F/E7 Am", """
            5 6 5 4 3 - 2 3 | 1 - 7b, 1 2 - - . | 3 4 3 2 1 - 2 3 | 2 3 4 - 5 - - .
            5 6 5 4 3 - 2 3 | 1 - 7b, 1 2 - - . | 3 4 3 2 1 - 2 7, | 1 - - - - - . .
            """),
        Again = """
            5 6 5 4 3 4 2 3 | 1 2 7b, 1 2 - - . | 3 4 3 2 1 2 2 3 | 2 3 4 6 5 - - .
            5 6 5 4 3 4 2 3 | 1 2 7b, 1 2 - - . | 3 4 3 2 1 3 2 7, | 1 - - - - - . .
            """,
        B = new("Dm Am E7 Am Dm Am E7 Am", """
            4 3 4 5 6 - 5 4 | 5 - 3 4 5 - - . | 2 1 2 3 4 - 3 2 | 3 - 1 2 3 - - .
            4 3 4 5 6 - 5 4 | 5 - 3 4 5 - - . | 2 1 2 3 4 - 2 7, | 1 - - - - - . .
            """),
        C = new("F G Am Am F G E7 E7", """
            5 6 5 4 3 - - - | . . . . . . . . | 5 6 5 4 3 - - - | . . . . . . . .
            3 4 3 2 1 - - - | . . . . . . . . | 2 3 2 1 7, - 2 - | 5 - - - . . . .
            """, """
            6, - - - - - - - | 7b, - 2 4 2 - 7b, - | 1 - - - - - - - | 1 - 3 5 3 - 1 -
            6, - - - - - - - | 7b, - 2 4 2 - 7b, - | 5, - - - - - - - | 5, - - 7, 2 - - -
            """),
        Band =
        [
            new(Instrument.Saz, Voice.Tune, 0.5f, -0.05f, Silent: "BC"),
            new(Instrument.Saz, Voice.Tune, 0.26f, 0.38f, Silent: "BC", Late: 0.018f, Cents: 3),
            new(Instrument.Flute, Voice.Tune, 0.44f, 0.05f, Silent: "iAaRt"),
            new(Instrument.Flute, Voice.Tune, 0.2f, 0.19f, Silent: "iAaBCt"),
            new(Instrument.Saz, Voice.Second, 0.2f, 0.38f, Silent: "iAaRCt"),
            new(Instrument.Nylon, "r.5c.5c.", 0.17f, -0.57f),
            new(Instrument.Bass, "r--r--5-", 0.32f, Silent: "C"),
            new(Instrument.Bass, Voice.Answer, 0.44f, Octave: -2, Silent: "AaBRt"),
            new(Instrument.Drum, "X..x..x.|X..x..x.|X..x..x.|X..x..xx", 0.26f, 0.1f, Pitch: 84),
            new(Instrument.Shaker, "..x..x.x", 0.15f, 0.57f, Silent: "i")
        ]
    };
}
