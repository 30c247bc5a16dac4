namespace Pennyway.Content;

/// <summary>The nine tracks. Each enters by its name and is worked out while it plays.</summary>
static class Songs
{
    public static readonly Func<Song>[] All =
    [
        MarketMorning.Write, AfternoonAisles.Write, Lamplight.Write, RainOnTheAwning.Write, ShopWaltz.Write,
        CafeBossa.Write, ToyBox.Write, FirstTea.Write, ClosingTime.Write
    ];

    /// <summary>How loud each track is: file, seconds, peak, RMS in dB, beats a minute,
    /// seconds of rest, as `tests/Bench -- music out/` measures them. All are equally loud.</summary>
    public const string Levels = """
        Music_MarketMorning|123.6|0.73|-17.1|108|8
        Music_AfternoonAisles|147.3|0.67|-17.3|118|9
        Music_Lamplight|148.2|0.78|-17.3|74|12
        Music_RainOnTheAwning|152.9|0.78|-17.4|84|10
        Music_ShopWaltz|134.6|0.64|-17.5|140|6
        Music_KafeBossa|117.1|0.77|-17.1|132|8
        Music_OyuncakKutusu|100.2|0.75|-17.2|83.3|8
        Music_IlkCay|140.8|0.79|-17.6|108.4|8
        Music_KepenkVakti|133.8|0.79|-17.2|85.7|12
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

    // The notes are worked out by whoever first wants to hear them, never in a frame.
    static AudioClip Clip(Song song)
    {
        Score? score = null;
        return AudioClip.Streamed(song.Name, Score.Length(song),
            (from, block) => (score ??= new Score(song)).Fill(from, block), channels: 2);
    }
}
