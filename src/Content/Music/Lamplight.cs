namespace Pennyway.Content;

/// The lamps are on, the last neighbours come by.
static class Lamplight
{
    public static Song Write() => new()
    {
        Name = "Music_Lamplight", Key = 62, Scale = Song.Minor, Gain = 0.65f,
        A = new("Dm9 G7 Bb A7 Dm9 G7 Bb/A7 Dm9", """
            1 - - 5 4 - 3 - | 2 - 3 - 4 - - . | 6 - - 5 4 - 3 - | 5 - - - . . . .
            1' - - 5 4 - 3 - | 2 - 3 - 4 - 5 - | 3 - 2 - 7,# - 2 - | 1 - - - - - . .
            """),
        B = new("Gm7 C7 F A7 Gm7 C7 F A7", """
            6 - - 1' 6 - 4 - | 4 - - 7 4 - 2 - | 3 - - 5 3 - 1 - | 2 - - - 7,# - - -
            6 - - 1' 2' - 1' - | 7 - - 4 5 - 4 - | 3 - - - 5 - - - | 5 - 4 - 2 - 7,# -
            """),
        C = new("Bb Am7 Gm7 Dm Bb Am7 Gm7/A7 Dm", """
            1' - - - . 7 6 - | 5 - - - . . . . | 6 - - - . 5 4 - | 3 - - - . . . .
            1' - - - 2' - 3' - | 2' - - - 7 - 5 - | 6 - 4 - 2 - 7,# - | 1 - - - - - . .
            """),
        Band =
        [
            new(Instrument.Vibes, Voice.Tune, 0.5f, 0.08f, Octave: 1),
            new(Instrument.Pad, "c-------", 0.13f, -0.2f, Octave: 1),
            new(Instrument.Bass, "r-----5-|r---5---", 0.44f, Silent: "i"),
            new(Instrument.Mallet, "..5...7.|..3...5.", 0.12f, 0.3f, Octave: 2),
            new(Instrument.Brush, "..x...X.", 0.2f, 0.25f, Silent: "it")
        ]
    };
}
