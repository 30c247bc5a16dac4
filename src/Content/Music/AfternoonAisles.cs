namespace Pennyway.Content;

/// A slow stroll between full shelves: vibes over a walking bass.
static class AfternoonAisles
{
    public static Song Write() => new()
    {
        Name = "Music_AfternoonAisles", Key = 60, Swing = 0.6f, Gain = 0.51f,
        A = new("C A7 Dm7 G7 C A7 Dm7/G7 C", """
            3 4 5 - 1' 7 6 5 | 6 - 5 3 1# - . . | 2 3 4 - 6 5 4 3 | 2 - - . 5, - 7, -
            3 4 5 - 1' 7 6 5 | 6 - 5 6 1'# - . . | 2' - 1' 6 5 4 2 7, | 1 - - - . . . .
            """),
        B = new("F Fm6 Em7 A7 Dm7 G7 C G7", """
            6 - - 4 1' - - . | 6b - - 4 1' - - . | 5 - - 3 7 - - . | 6 - 5 - 3 - . .
            4 5 6 - 2' - 1' 6 | 7 - 6 5 4 - 2 - | 3 - - - 1 - - - | 2 - - - . . . .
            """),
        C = new("Dm7 G7 Em7 A7 Dm7 G7 C C", """
            4 - . . 6 - . . | 5 - . . 7 - . . | 5 - . . 3 - . . | 6 - . . 5 - . .
            4 - 6 - 1' - 2' - | 7 - 5 - 4 - 2 - | 1 - - - 3 - 5 - | 1' - - - - - . .
            """),
        Band =
        [
            new(Instrument.Vibes, Voice.Tune, 0.5f, 0.05f, Octave: 1),
            new(Instrument.Nylon, "..c..c..|.c..c...", 0.15f, -0.3f, Octave: 1),
            new(Instrument.Bass, "r-3-5-7-|o-7-5-3-", 0.46f),
            new(Instrument.Brush, "x.X.x.X.", 0.3f, 0.3f, Silent: "i"),
            new(Instrument.Shaker, "..x...xx", 0.08f, -0.25f, Silent: "iC")
        ]
    };
}
