namespace Pennyway.Content;

/// The menu's tune: an accordion on the corner, one, two, three.
static class ShopWaltz
{
    public static Song Write() => new()
    {
        Name = "Music_ShopWaltz", Key = 62, Beats = 3, Gain = 0.74f,
        A = new("D A Bm F#m G D A7 D", """
            5 - 3 - 1 2 | 3 - 2 - 7, - | 1 - 2 - 3 4 | 5 - 3 - . .
            6 - 4 - 2 3 | 5 - 3 - 1 - | 2 - 4 - 7, - | 1 - - - . .
            """),
        B = new("G D Em A7 G D A7 D", """
            6 - 1' - 6 - | 5 - 3 - 5 - | 4 - 6 - 4 - | 2 - 5 - 7 -
            1' - 6 - 4 - | 5 - 3 - 1 - | 2 3 4 - 7, - | 1 - - - . .
            """),
        C = new("Bm F#m G D Em A7 D A7", """
            3 - - - 6 - | 5 - - - 3 - | 4 - - - 6 - | 5 - - - 3 -
            2 - 4 - 6 - | 7 - 6 - 5 - | 1' - - - - - | 5 - 4 - 2 -
            """),
        Band =
        [
            new(Instrument.Accordion, Voice.Tune, 0.34f, 0.05f, Octave: 1, Silent: "C"),
            new(Instrument.MusicBox, Voice.Tune, 0.3f, 0.15f, Octave: 1, Silent: "ABt"),
            new(Instrument.Nylon, "..c.c.", 0.2f, -0.25f, Octave: 1),
            new(Instrument.Bass, "r-----|5-----", 0.46f),
            new(Instrument.Brush, "..x.x.", 0.14f, 0.3f, Silent: "iC")
        ]
    };
}
