namespace Pennyway;

/// The balance of music, room and effects: five values that glide to what the moment asks for.
partial class MarketSounds
{
    const float Glide = 0.35f, TownBedLevel = 0.09f, RoomBedLevel = 0.5f, TownRise = 0.8f;
    const float OpenCut = 22000, FilterBelow = 20000;   // Hz

    static readonly Snapshot[] Mixes =                   // by Mix
    [
        new(1, OpenCut, 1, OpenCut, 1),
        new(0.55f, 5000, 0.5f, 2600, 1),
        new(0.8f, 2400, 0.3f, 1400, 0.85f),
        new(1, OpenCut, 0.35f, 900, 1),
        new(0.8f, 3200, 0.65f, 2000, 1)
    ];

    readonly List<(LowPass Filter, MixGain Gain)> music = [];
    Snapshot mix = Mixes[0], goal = Mixes[0];
    AudioService? service;
    AudioSource? roomBed, townBed;
    LowPass? roomFilter;
    int musicHooked = -1;

    public enum Mix { Roam, Till, Closing, Menu, Card }

    public Mix Current { get; private set; }

    /// How much of the town is heard, 0 to 1: it is louder upstairs.
    public float TownLevel { get; private set; }

    public void SetMix(Mix next)
    {
        if (next == Current) return;
        Current = next;
        goal = Mixes[(int)next];
    }

    void EaseMix()
    {
        var aim = goal;
        if (Time.Real < stingUntil) aim = aim with { Music = MathF.Min(aim.Music, 0.55f), MusicCut = MathF.Min(aim.MusicCut, 6000), Room = MathF.Min(aim.Room, 0.7f) };
        mix = Snapshot.Lerp(mix, aim, 1 - MathF.Exp(-Time.RealDelta / Glide));

        if (service.Alive && service.Node.Children.Count != musicHooked) HookMusic();
        Muffle(roomFilter, mix.RoomCut);
        foreach (var (filter, gain) in music)
        {
            Muffle(filter, mix.MusicCut);
            if (gain.Alive) gain.Gain = mix.Music;
        }
    }

    static void Muffle(LowPass? filter, float cut)
    {
        if (!filter.Alive) return;
        filter.Enabled = cut < FilterBelow;
        filter.Cut = cut;
    }

    /// The framework makes its music sources when it needs them; each gets a filter and a gain of ours.
    void HookMusic()
    {
        service = service.IfAlive ?? World.First<AudioService>();
        if (!service.Alive) return;
        musicHooked = service.Node.Children.Count;
        music.Clear();
        foreach (var child in service.Node.Children)
        {
            if (!child.Name.StartsWith("Music ", StringComparison.Ordinal) || child.Get<AudioSource>() == null) continue;
            var filter = child.Get<LowPass>() ?? child.Add(new LowPass { Cut = OpenCut });
            filter.Enabled = false;
            music.Add((filter, child.Get<MixGain>() ?? child.Add(new MixGain())));
        }
    }

    void ReleaseMusic()
    {
        foreach (var (filter, gain) in music)
        {
            filter.Destroy();
            gain.Destroy();
        }
        music.Clear();
    }

    void StartBeds()
    {
        StartRoomTone();
        if (Find("town") is { } town) townBed = Bed("TownTone", town);
    }

    /// Nobody hears it without a device; one may come later.
    void StartRoomTone()
    {
        if (roomBed.Alive || !Sound.Live || Assets.Get<AudioClip>("Sound/RoomTone") is not { } tone) return;
        roomBed = Bed("RoomTone", tone);
        roomFilter = roomBed.Node.Add(new LowPass { Cut = OpenCut });
        roomFilter.Enabled = false;
    }

    AudioSource Bed(string name, AudioClip clip)
    {
        var source = new Node(name, Node).Add(new AudioSource { Clip = clip, Loop = true, Volume = 0 });
        source.Play();
        return source;
    }

    void MoveBeds()
    {
        StartRoomTone();
        TownLevel = Maths.Towards(TownLevel, Viewing?.Invoke() >= 1 ? 1 : 0, TownRise * Time.RealDelta);
        if (townBed.Alive) townBed.Volume = Maths.Towards(townBed.Volume, On ? TownLevel * TownBedLevel * mix.Room : 0, 0.4f * Time.RealDelta);
        if (roomBed.Alive) roomBed.Volume = Maths.Towards(roomBed.Volume, On ? RoomBedLevel * mix.Room : 0, 0.5f * Time.RealDelta);
    }

    static void PlaceLimiter()
    {
        if (World.First<AudioListener>() is { } listener && listener.Node.Get<MasterLimiter>() == null) listener.Node.Add(new MasterLimiter());
    }

    readonly record struct Snapshot(float Music, float MusicCut, float Room, float RoomCut, float Sfx)
    {
        public static Snapshot Lerp(Snapshot from, Snapshot to, float t) => new(
            from.Music + (to.Music - from.Music) * t, from.MusicCut + (to.MusicCut - from.MusicCut) * t,
            from.Room + (to.Room - from.Room) * t, from.RoomCut + (to.RoomCut - from.RoomCut) * t, from.Sfx + (to.Sfx - from.Sfx) * t);
    }
}
