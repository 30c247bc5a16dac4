namespace Pennyway.Content;

/// The nine tracks. Each enters by its name and is worked out while it plays.
static class Songs
{
    public static readonly Func<Song>[] All =
    [
        MarketMorning.Write, AfternoonAisles.Write, Lamplight.Write, RainOnTheAwning.Write, ShopWaltz.Write,
        CafeBossa.Write, ToyBox.Write, FirstTea.Write, ClosingTime.Write
    ];

    public static void Register()
    {
        foreach (var write in All)
        {
            var song = write();
            Assets.Add($"Music/{song.Name}", () => Clip(write()));
        }
        Assets.Add("Sound/RoomTone", RoomTone.Clip);
    }

    static AudioClip Clip(Song song)
    {
        var score = new Score(song);
        return AudioClip.Streamed(song.Name, score.Frames, score.Fill, channels: 2);
    }
}
