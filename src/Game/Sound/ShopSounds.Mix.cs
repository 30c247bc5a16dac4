namespace Pennyway;

// The balance of music, room and effects: five values that glide to what the moment asks for.
partial class ShopSounds
{
    const float GlideSeconds = 0.35f;
    const float TownBedLevel = 0.09f;
    const float RoomBedLevel = 0.5f;
    const float TownRise = 0.8f;                                          // a second
    /// <summary>The frequency in hertz at which a filter lets everything through.</summary>
    public const float OpenCut = 22000;
    const float FilterBelow = 20000;                                      // Hz

    static readonly Snapshot[] mixes =                                    // by Mix
    [
        new(Music: 1, MusicCut: OpenCut, Room: 1, RoomCut: OpenCut, Sfx: 1),
        new(Music: 0.62f, MusicCut: 5000, Room: 0.5f, RoomCut: 2600, Sfx: 1),
        new(Music: 0.8f, MusicCut: 5000, Room: 0.3f, RoomCut: 1400, Sfx: 0.85f),
        new(Music: 1, MusicCut: OpenCut, Room: 0.35f, RoomCut: 900, Sfx: 1),
        new(Music: 0.8f, MusicCut: 3200, Room: 0.65f, RoomCut: 2000, Sfx: 1),
    ];

    Snapshot mix = mixes[0], goal = mixes[0];
    AudioSource? roomBed, townBed;
    LowPass? roomFilter;

    public enum Mix { Roam, Till, Closing, Menu, Card }

    public Mix Current { get; private set; }

    /// <summary>How much of the town is heard, 0 to 1: it is louder upstairs.</summary>
    public float TownLevel { get; private set; }

    /// <summary>Whether a postcard shows the town, which is heard then.</summary>
    public bool AtPostcard { get; set; }

    /// <summary>How loud the room is now.</summary>
    public float RoomVolume => mix.Room;
    /// <summary>The frequency in hertz up to which the room is heard now: the higher, the clearer.</summary>
    public float RoomCut => mix.RoomCut;

    public void SetMix(Mix next)
    {
        if (next == Current) return;
        Current = next;
        goal = mixes[(int)next];
    }

    void EaseMix()
    {
        var aim = Time.Real < stingUntil ? goal.Below(0.55f, 6000, 0.7f) : goal;
        mix = Snapshot.Lerp(mix, aim, 1 - MathF.Exp(-Time.RealDelta / GlideSeconds));

        Muffle(roomFilter, mix.RoomCut);
        Music.SetLevel(mix.Music, mix.MusicCut);
    }

    internal static void Muffle(LowPass? filter, float cut)
    {
        if (!filter.Alive) return;
        filter.Enabled = cut < FilterBelow;
        filter.Cut = cut;
    }

    void StartBeds()
    {
        StartRoomTone();
        if (SoundBank.Find("town") is { } town) townBed = Bed("TownTone", town);
    }

    // Nobody hears it without a device; one may come later.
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
        var town = AtPostcard || Music.Viewing?.Invoke() >= 1;
        TownLevel = Maths.Towards(TownLevel, town ? 1 : 0, TownRise * Time.RealDelta);
        Turn(townBed, TownLevel * TownBedLevel * mix.Room, 0.4f);
        Turn(roomBed, RoomBedLevel * mix.Room, 0.5f);
    }

    static void Turn(AudioSource? bed, float volume, float haste)
    {
        if (bed.Alive) bed.Volume = Maths.Towards(bed.Volume, On ? volume : 0, haste * Time.RealDelta);
    }

    static void PlaceLimiter()
    {
        if (World.First<AudioListener>() is not { } listener || listener.Node.Get<MasterLimiter>() != null) return;
        listener.Node.Add(new MasterLimiter());
    }

    readonly record struct Snapshot(float Music, float MusicCut, float Room, float RoomCut, float Sfx)
    {
        public static Snapshot Lerp(Snapshot from, Snapshot to, float t)
        {
            return new(
                To(from.Music, to.Music),
                To(from.MusicCut, to.MusicCut),
                To(from.Room, to.Room),
                To(from.RoomCut, to.RoomCut),
                To(from.Sfx, to.Sfx));

            float To(float a, float b) => a + (b - a) * t;
        }

        /// <summary>This balance with room for a tune: nothing is louder than asked.</summary>
        public Snapshot Below(float music, float cut, float room) =>
            this with { Music = MathF.Min(Music, music), MusicCut = MathF.Min(MusicCut, cut), Room = MathF.Min(Room, room) };
    }
}
