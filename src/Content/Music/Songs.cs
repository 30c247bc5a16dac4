namespace Pennyway.Content;

/// The nine tracks. Each enters by its name and is worked out while it plays.
static class Songs
{
    public static readonly Func<Song>[] All =
    [
        MarketMorning.Write, AfternoonAisles.Write, Lamplight.Write, RainOnTheAwning.Write, ShopWaltz.Write,
        CafeBossa.Write, ToyBox.Write, FirstTea.Write, ClosingTime.Write
    ];

    /// File, seconds, peak, RMS in dB, beats a minute, as `tests/Bench -- music out/` measures them. All are equally loud.
    public const string Levels = """
        Music_MarketMorning|115.6|0.65|-18.3|108
        Music_AfternoonAisles|122.0|0.57|-18.6|118
        Music_Lamplight|129.7|0.72|-18.6|74
        Music_RainOnTheAwning|114.3|0.62|-18.7|84
        Music_ShopWaltz|108.0|0.58|-19.0|140
        Music_KafeBossa|109.1|0.70|-18.4|132
        Music_OyuncakKutusu|115.2|0.70|-18.4|83.3
        Music_IlkCay|132.8|0.74|-18.8|108.4
        Music_KepenkVakti|126.0|0.71|-18.4|85.7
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
