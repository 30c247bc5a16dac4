namespace Pennyway.Content;

/// The nine tracks. Each enters by its name and is worked out while it plays.
static class Songs
{
    public static readonly Func<Song>[] All =
    [
        MarketMorning.Write, AfternoonAisles.Write, Lamplight.Write, RainOnTheAwning.Write, ShopWaltz.Write,
        CafeBossa.Write, ToyBox.Write, FirstTea.Write, ClosingTime.Write
    ];

    /// File, seconds, peak, RMS in dB, as `tests/Bench -- music out/` measures them. All are equally loud.
    public const string Levels = """
        Music_MarketMorning|110.8|0.59|-18.0
        Music_AfternoonAisles|115.2|0.58|-18.0
        Music_Lamplight|137.1|0.60|-18.0
        Music_RainOnTheAwning|125.2|0.64|-18.0
        Music_ShopWaltz|102.9|0.55|-17.9
        Music_KafeBossa|99.3|0.67|-18.0
        Music_OyuncakKutusu|106.7|0.58|-18.0
        Music_IlkCay|120.0|0.66|-18.0
        Music_KepenkVakti|130.9|0.64|-18.0
        """;

    public static void Register()
    {
        foreach (var write in All)
        {
            var song = write();
            Assets.Add($"Music/{song.Name}", () => Clip(write()));
        }
        Assets.Add("Music/MusicTracks", () => Levels);
        Assets.Add("Sound/RoomTone", RoomTone.Clip);
    }

    /// The notes are worked out by whoever first wants to hear them, never in a frame.
    static AudioClip Clip(Song song)
    {
        Score? score = null;
        return AudioClip.Streamed(song.Name, Score.Length(song), (from, block) => (score ??= new Score(song)).Fill(from, block), channels: 2);
    }
}
