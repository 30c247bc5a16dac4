namespace Pennyway;

/// <summary>Every sound of the shop, by what happened. No effect is a file: each is a wave, worked out sample by sample
/// into a clip while the game runs. Twelve voices play them.</summary>
public sealed partial class ShopSounds : Component
{
    const int VoiceCount = 12;
    const float TooSoon = 0.035f;                                         // seconds since the same clip began: it isn't played again
    const float Soon = 0.12f;                                             // seconds: it is softer
    const float SoonVolume = 0.6f;

    readonly AudioSource[] voices = new AudioSource[VoiceCount];
    readonly Dictionary<AudioClip, float> lastAt = [];
    IUserSettings? settings;
    int next;

    // Those of one feature stand beside it
    public TillSounds Till { get; }
    public VendingSounds Vending { get; }
    public AnimalSounds Animals { get; }
    public ThiefSounds Thief { get; }
    public WorkSounds Work { get; }
    public StreetSounds Street { get; }
    public ShopMusic Music { get; } = new();

    public ShopSounds()
    {
        Till = new(this);
        Vending = new(this);
        Animals = new(this);
        Thief = new(this);
        Work = new(this);
        Street = new(this);
    }

    public static ShopSounds? Shared { get; private set; }

    /// <summary>The sound setting as it stood at the last frame.</summary>
    public static bool On { get; private set; } = true;

    /// <summary>Raised for every sound that starts, with its volume and pitch.</summary>
    public static event Action<AudioClip, float, float>? Played;

    public void Construct(IUserSettings settings) => this.settings = settings;

    static ShopSounds() => Host.Begins += static () => (Shared, On, Played) = (null, true, null);

    protected override void OnCreated()
    {
        Shared = this;
        for (var i = 0; i < VoiceCount; i++) voices[i] = Node.Add(new AudioSource());
        SoundBank.Build();
        if (Sound.Live) SoundBank.Pump();
        StartBeds();
    }

    protected override void OnStart()
    {
        Music.Hook();
        PlaceLimiter();
    }

    protected override void Step()
    {
        if (Sound.Live) SoundBank.Pump();

        var on = settings?.Sound ?? true;
        if (On && !on) foreach (var voice in voices) voice.Stop();
        On = on;

        EaseMix();
        Street.Step(on);
        MoveBeds();
    }

    protected override void OnDestroyed()
    {
        if (Shared == this) Shared = null;
        Music.Release();
    }

    // False when nothing starts: no clip, sound off, or the same clip a moment ago.
    bool Play(AudioClip? clip, float volume, float pitch)
    {
        if (!clip.Alive || settings is { Sound: false }) return false;
        if (Sound.Live) SoundBank.FinishNow(clip);

        var now = Time.Real;
        if (lastAt.TryGetValue(clip, out var last))
        {
            if (now - last < TooSoon) return false;
            if (now - last < Soon) volume *= SoonVolume;
        }
        lastAt[clip] = now;

        var voice = Free();
        voice.Stop();
        voice.Clip = clip;
        voice.Volume = volume * mix.Sfx;
        voice.Pitch = pitch;
        voice.Play();
        Played?.Invoke(clip, volume, pitch);
        return true;
    }

    // The next silent voice in turn; when all sound, the one whose turn it is gives way.
    AudioSource Free()
    {
        for (var i = 0; i < VoiceCount; i++)
        {
            var at = (next + i) % VoiceCount;
            if (voices[at].Playing) continue;
            next = (at + 1) % VoiceCount;
            return voices[at];
        }
        var oldest = voices[next];
        next = (next + 1) % VoiceCount;
        return oldest;
    }
}
