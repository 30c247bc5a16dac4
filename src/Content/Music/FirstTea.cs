namespace Pennyway.Content;

/// The first glass of the day, as the neighbours' grandparents hummed it.
static class FirstTea
{
    public static Song Write() => new()
    {
        Name = "Music_IlkCay", Key = 69, Scale = Song.HarmonicMinor, Gain = 0.68f,
        A = new("Am G F E7 Am Dm E7 Am", """
            5 6 5 4 3 - 2 3 | 2 - 4 3 2 - 1 2 | 3 4 3 2 1 - 6, 1 | 7, - - - 2 - . .
            5 6 5 4 3 - 2 3 | 4 5 6 5 4 - 3 4 | 5 4 2 4 2 - 7, - | 1 - - - . . . .
            """),
        B = new("Dm Am E7 Am Dm Am E7 Am", """
            1' - - 6 4 - 6 - | 5 - - 3 1 - 3 - | 2 3 4 2 7, - 2 - | 3 - - - 1 - . .
            1' - 2' 1' 6 - 4 - | 5 - 6 5 3 - 1 - | 2 4 3 2 7, - 7, - | 1 - - - . . . .
            """),
        C = new("F G Am Am F G E7 E7", """
            3 - - - 1 - - - | 4 - - - 2 - - - | 5 - - - - - - - | 3 - 2 - 1 - . .
            6 - - - 3 - - - | 4 - - - 2 - - - | 5 - 4 - 2 - 4 - | 7 - - - . . . .
            """),
        Band =
        [
            new(Instrument.Nylon, Voice.Tune, 0.42f, -0.08f, Silent: "C"),
            new(Instrument.Nylon, Voice.Tune, 0.26f, 0.25f, Octave: 1, Silent: "AC"),
            new(Instrument.Flute, Voice.Tune, 0.32f, 0.1f, Silent: "ABat"),
            new(Instrument.Nylon, "r.5c.5c.", 0.15f, -0.3f, Octave: 1),
            new(Instrument.Bass, "r--r--5-", 0.38f, Silent: "i"),
            new(Instrument.Drum, "X..x..x.", 0.34f, 0.1f, Pitch: 92),
            new(Instrument.Shaker, "..x..x.x", 0.1f, 0.3f, Silent: "i")
        ]
    };
}
