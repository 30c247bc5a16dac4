namespace Pennyway.Content;

/// The menu's tune: an accordion on the corner, one, two, three.
static class ShopWaltz
{
    public static Song Write() => new()
    {
        Name = "Music_ShopWaltz", Key = 62, Beats = 3, Tempo = 126, Form = "iAaBCRaCRt", Gain = 0.674f,
        Opening = ". . . . . . | . . . . . . | . . . . . . | 3 - 3 - 4 -",
        A = new("D A Bm F#m D A A7 D", """
            5 - 3 - 1 2 | 3 - 6 - 5 - | 1' - - 7 6 - | 5 - - - - .
            5 - 3 - 1 2 | 3 - 6 - 5 - | 4 - - 3 2 - | 1 - - - - .
            """, """
            . . . . . . | . . . . . . | . . . . . . | . . 3 - 5 -
            . . . . . . | . . . . . . | . . . . . . | . . 5 - 6 7
            """),
        Again = """
            5 - 3 2 1 2 | 3 4 6 - 5 - | 1' 2' 1' 7 6 - | 5 - - - - .
            5 - 3 2 1 2 | 3 4 6 - 5 - | 4 5 4 3 2 - | 1 - - - - .
            """,
        B = new("G D Em A7 G D A7 D", """
            4 - 6 - 1' 7 | 6 - 3 - 5 - | 2 - 4 - 6 5 | 5 - - - - .
            4 - 6 - 1' 7 | 6 - 5 - 3 - | 4 - 3 - 2 7, | 1 - - - - .
            """),
        C = new("Bm F#m G D Em A7 D A7", """
            1' - 6 - 5 6 | . . . . . . | 6 - 4 - 3 4 | . . . . . .
            4 - 2 - 1 2 | . . . . . . | 5 - 3 - 1 2 | 2 - - - . .
            """, """
            6, - - - - . | 3 - 5 - 3 - | 4, - - - - . | 1 - 3 - 5 -
            2 - - - - . | 5, - 2 - 4 - | 1 - - - - . | 5, - 4 - 2 -
            """),
        Band =
        [
            new(Instrument.Accordion, Voice.Tune, 0.56f, 0.03f, Silent: "C"),
            new(Instrument.Accordion, Voice.Second, 0.2f, 0.38f, Silent: "iAaBCt"),
            new(Instrument.MusicBox, Voice.Tune, 0.3f, 0.19f, Octave: 1, Silent: "ABRt"),
            new(Instrument.MusicBox, Voice.Answer, 0.2f, 0.57f, Octave: 1, Silent: "ABC"),
            new(Instrument.Nylon, "..c.c.", 0.21f, -0.47f),
            new(Instrument.Bass, "r-----|5-----|r-----|r---5-", 0.38f, Silent: "C"),
            new(Instrument.Bass, Voice.Answer, 0.42f, Octave: -1, Silent: "AaBRt"),
            new(Instrument.Brush, "..x.x.", 0.21f, 0.57f, Silent: "iC")
        ]
    };
}
