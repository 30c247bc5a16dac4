namespace Pennyway;

/// <summary>Which of the nine tracks plays: the radio's station, or the hour, the storey in view and the weather.</summary>
public sealed partial class ShopMusic
{
    const float AutoFade = 2.5f;                                          // seconds
    const float StationFade = 1.5f;                                       // seconds
    const float FloorDwell = 3;                                           // seconds
    const int ToyFloor = 1;
    const int CafeFloor = 3;
    const float Noon = 0.38f;                                             // of the day
    const float Dusk = 0.74f;                                             // of the day

    static readonly string[] trackFiles =                                 // by Song
    [
        "Music/Music_MarketMorning", "Music/Music_AfternoonAisles", "Music/Music_Lamplight", "Music/Music_RainOnTheAwning",
        "Music/Music_ShopWaltz", "Music/Music_KafeBossa", "Music/Music_OyuncakKutusu", "Music/Music_IlkCay", "Music/Music_KepenkVakti"
    ];

    enum Song { Morning, Afternoon, Evening, Rain, Waltz, Cafe, Toys, FirstTea, Closing }

    readonly List<(LowPass Filter, MixGain Gain)> sources = [];
    AudioService? service;
    AudioClip? counted;
    float songPulse;                                                      // beats a second of that song
    float silentSeconds;                                                  // its silent seconds at the end
    int hooked = -1;
    int floorNow, floorSeen, pickedPart = -1;
    float floorSince, lastFraction = -1;
    Song partTrack;

    /// <summary>The radio's station; 0 lets the shop choose, 6 is off.</summary>
    public int Station
    {
        get;
        set => (field, DevPick) = (value, -1);
    }

    /// <summary>The storey in view, which the music follows after a moment.</summary>
    public Func<int>? Viewing { get; set; }

    /// <summary>Chooses the music for the hour;
    /// it only changes while `quiet`, or in a tune's own rest, when nobody is interrupted.</summary>
    public void Score(float dayFraction, bool rainy, bool quiet)
    {
        service = service.IfAlive ?? World.First<AudioService>();
        if (!service.Alive) return;
        WatchFloor();
        if (!quiet && !Resting) return;
        if (DevPick >= 0)
        {
            Switch((Song)DevPick, DevFade);
            return;
        }
        if (Station == Stations.Off)
        {
            if (service.CurrentMusic != null) service.StopMusic();
            return;
        }
        var track = Stations.TrackOf(Station);
        if (track >= 0) Switch((Song)track, StationFade);
        else Switch(AutoTrack(dayFraction, rainy), AutoFade);
    }

    // A quick look upstairs changes nothing.
    void WatchFloor()
    {
        var floor = Viewing?.Invoke() ?? 0;
        if (floor != floorSeen) (floorSeen, floorSince) = (floor, Time.Real);
        else if (floor != floorNow && Time.Real - floorSince >= FloorDwell) floorNow = floor;
    }

    Song AutoTrack(float dayFraction, bool rainy)
    {
        var part = PartOf(dayFraction);
        if (dayFraction < lastFraction - 0.02f) pickedPart = -1;          // a new day
        lastFraction = dayFraction;
        if (part != pickedPart) (pickedPart, partTrack) = (part, PickPart(part));

        if (floorNow == ToyFloor && Clip(Song.Toys) != null) return Song.Toys;
        if (floorNow == CafeFloor && Clip(Song.Cafe) != null) return Song.Cafe;
        return rainy && Clip(Song.Rain) != null ? Song.Rain : partTrack;
    }

    static int PartOf(float dayFraction) => dayFraction switch { < Noon => 0, < Dusk => 1, _ => 2 };

    // Mornings and evenings alternate between two tracks, and remember whose turn it is.
    static Song PickPart(int part) => part switch
    {
        0 => Alternate(Song.Morning, Song.FirstTea, "music.turn.morning", Song.FirstTea),
        1 => Song.Afternoon,
        _ => Alternate(Song.Evening, Song.Closing, "music.turn.evening", Song.Evening)
    };

    static Song Alternate(Song usual, Song other, string key, Song first)
    {
        var track = (Song)Prefs.Get(key, (int)first) == usual && Clip(other) != null ? other : usual;
        Prefs.Set(key, (int)track);
        return track;
    }

    void Switch(Song track, float fade)
    {
        var clip = Clip(track) ?? Clip(track == Song.Closing ? Song.Evening : Song.Morning);
        if (clip != null && clip != service!.CurrentMusic) service.PlayMusic(clip, fade);
    }

    static AudioClip? Clip(Song track) => Assets.Get<AudioClip>(trackFiles[(int)track]);

    /// <summary>Gives each of the framework's music sources a filter and a gain of ours; they are made when they are needed.</summary>
    public void Hook()
    {
        service = service.IfAlive ?? World.First<AudioService>();
        if (!service.Alive) return;
        hooked = service.Node.Children.Count;
        sources.Clear();
        foreach (var child in service.Node.Children)
        {
            if (!child.Name.StartsWith("Music ", StringComparison.Ordinal) || child.Get<AudioSource>() == null) continue;
            var filter = child.Get<LowPass>() ?? child.Add(new LowPass { Cut = ShopSounds.OpenCut });
            filter.Enabled = false;
            sources.Add((filter, child.Get<MixGain>() ?? child.Add(new MixGain())));
        }
    }

    public void Release()
    {
        foreach (var (filter, gain) in sources)
        {
            filter.Destroy();
            gain.Destroy();
        }
        sources.Clear();
    }

    // The tune is over, and only the room is heard until it begins again.
    bool Resting => service is { CurrentMusic: not null } && Beats() == null;

    /// <summary>How many beats of the song have been heard, for whoever nods to it; null while none plays.</summary>
    public float? Beats()
    {
        if (!service.Alive || service.CurrentMusic is not { } song) return null;
        if (song != counted) (counted, songPulse, silentSeconds) = (song, PulseOf(song.Name) / 60, RestOf(song.Name));
        foreach (var (filter, _) in sources)
            if (filter.Alive && filter.Node.Get<AudioSource>() is { Playing: true } source && source.Clip == song)
                return source.At < song.Frames - silentSeconds * song.Rate ? source.At / (float)song.Rate * songPulse : null;
        return null;
    }

    /// <summary>Sets how much the shop's mix leaves of the music, and how clear it is.</summary>
    public void SetLevel(float level, float cut)
    {
        if (service.Alive && service.Node.Children.Count != hooked) Hook();
        foreach (var (filter, gain) in sources)
        {
            ShopSounds.Muffle(filter, cut);
            if (gain.Alive) gain.Gain = level;
        }
    }
}
