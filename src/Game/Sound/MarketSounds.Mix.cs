/*
 * Holds the sound balance as one Snapshot, mix, that moves toward another, goal. SetMix only picks
 * the goal; EaseMix does the moving and hands the result to the room filter and the music.
 * MoveBeds then reads mix.Room to fade the looped room and town beds, so it hears a new mix only
 * as fast as EaseMix lets it. A running sting lowers the aim for a while without touching the
 * goal.
 */
namespace Pennyway;

/// The balance of music, room and effects: five values that glide to what the moment asks for.
partial class MarketSounds
{
    /// <summary>
    /// A time constant in seconds, not a length: after 0.35 s about 63% of the gap is closed, after
    /// 0.7 s about 86%.
    /// </summary>
    const float Glide = 0.35f;
    const float TownBedLevel = 0.09f;
    const float RoomBedLevel = 0.5f;
    const float TownRise = 0.8f;
    public const float OpenCut = 22000;                  // Hz
    /// <summary>
    /// Lies under OpenCut, so a fully open mix switches the filter off instead of running it at
    /// 22000 Hz.
    /// </summary>
    const float FilterBelow = 20000;

    /// <summary>
    /// SetMix casts the enum to an index, so the rows must keep the order of Mix: Card is 4 and
    /// takes the last row.
    /// </summary>
    static readonly Snapshot[] Mixes =                   // by Mix
    [
        new(1, OpenCut, 1, OpenCut, 1),
        new(0.62f, 5000, 0.5f, 2600, 1),
        new(0.8f, 5000, 0.3f, 1400, 0.85f),
        new(1, OpenCut, 0.35f, 900, 1),
        new(0.8f, 3200, 0.65f, 2000, 1)
    ];

    Snapshot mix = Mixes[0], goal = Mixes[0];
    AudioSource? roomBed, townBed;
    LowPass? roomFilter;

    public enum Mix { Roam, Till, Closing, Menu, Card }

    public Mix Current { get; private set; }

    /// How much of the town is heard, 0 to 1: it is louder upstairs.
    public float TownLevel { get; private set; }

    /// A postcard shows the town.
    public bool AtPostcard { get; set; }

    /// How loud and how clear the room is now.
    public float Room => mix.Room;
    public float RoomCut => mix.RoomCut;

    public void SetMix(Mix next)
    {
        if (next == Current) return;
        Current = next;
        goal = Mixes[(int)next];
    }

    void EaseMix()
    {
        var aim = goal;
        // MathF.Min means a sting can only lower: Closing goes from 0.8 to 0.55 in music, but
        // keeps its 5000 Hz cut and its room of 0.3.
        if (Time.Real < stingUntil) aim = aim with { Music = MathF.Min(aim.Music, 0.55f), MusicCut = MathF.Min(aim.MusicCut, 6000), Room = MathF.Min(aim.Room, 0.7f) };
        // The exponential makes the glide independent of frame rate: a step of 0.016 s closes
        // about 4.5% of the gap, and two half steps close just as much.
        mix = Snapshot.Lerp(mix, aim, 1 - MathF.Exp(-Time.RealDelta / Glide));

        Muffle(roomFilter, mix.RoomCut);
        Music.SetLevel(mix.Music, mix.MusicCut);
    }

    internal static void Muffle(LowPass? filter, float cut)
    {
        // roomFilter stays null until the room tone has started, while EaseMix may already run.
        if (!filter.Alive) return;
        filter.Enabled = cut < FilterBelow;
        filter.Cut = cut;
    }

    void StartBeds()
    {
        StartRoomTone();
        if (SoundBank.Find("town") is { } town) townBed = Bed("TownTone", town);
    }

    /// Nobody hears it without a device; one may come later.
    void StartRoomTone()
    {
        // MoveBeds calls this again and again, so it must do nothing once the bed lives, and
        // simply try again later while the device or the clip is absent.
        if (roomBed.Alive || !Sound.Live || Assets.Get<AudioClip>("Sound/RoomTone") is not { } tone) return;
        roomBed = Bed("RoomTone", tone);
        roomFilter = roomBed.Node.Add(new LowPass { Cut = OpenCut });
        roomFilter.Enabled = false;
    }

    AudioSource Bed(string name, AudioClip clip)
    {
        // Starts silent; MoveBeds raises the volume, so a bed fades in instead of popping.
        var source = new Node(name, Node).Add(new AudioSource { Clip = clip, Loop = true, Volume = 0 });
        source.Play();
        return source;
    }

    void MoveBeds()
    {
        StartRoomTone();
        // With no Viewing the comparison with null is false and the town sinks to 0. At 0.8 a
        // second the full way takes 1.25 s.
        TownLevel = Maths.Towards(TownLevel, AtPostcard || Music.Viewing?.Invoke() >= 1 ? 1 : 0, TownRise * Time.RealDelta);
        if (townBed.Alive) townBed.Volume = Maths.Towards(townBed.Volume, On ? TownLevel * TownBedLevel * mix.Room : 0, 0.4f * Time.RealDelta);
        if (roomBed.Alive) roomBed.Volume = Maths.Towards(roomBed.Volume, On ? RoomBedLevel * mix.Room : 0, 0.5f * Time.RealDelta);
    }

    static void PlaceLimiter()
    {
        // Asks for an existing limiter first, so repeated calls never stack two on one listener.
        if (World.First<AudioListener>() is { } listener && listener.Node.Get<MasterLimiter>() == null) listener.Node.Add(new MasterLimiter());
    }

    readonly record struct Snapshot(float Music, float MusicCut, float Room, float RoomCut, float Sfx)
    {
        public static Snapshot Lerp(Snapshot from, Snapshot to, float t) => new(
            from.Music + (to.Music - from.Music) * t, from.MusicCut + (to.MusicCut - from.MusicCut) * t,
            from.Room + (to.Room - from.Room) * t, from.RoomCut + (to.RoomCut - from.RoomCut) * t, from.Sfx + (to.Sfx - from.Sfx) * t);
    }
}
