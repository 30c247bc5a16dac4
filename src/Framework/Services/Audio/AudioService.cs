/*
 * Plays cues on ten voices in rotation and cross-fades music between at most four looping sources.
 * Construct has to run first: it builds the sources and subscribes to the settings, whose changes
 * silence the voices or turn the music on and off. PlayMusic decides whether anything has to
 * change, and Turn does it, with SourceFor choosing the source and FadeOut quieting the old one.
 * currentMusic remembers the wanted piece even while music is off, so it can start when the player
 * switches music on.
 */
namespace Tarn;

/// <summary>Plays the cues of screens and widgets, and the music behind them.</summary>
public interface IAudioService
{
    AudioConfig Config { get; }
    void Play(AudioCue? cue, float volumeScale = 1, float pitchScale = 1);
    void PlayMusic(AudioClip? clip);
    void StopMusic();
}

/// <summary>Ten voices for cues, taken in turn, and a few looping ones for music that fades from one piece into the next.</summary>
public sealed class AudioService : Component, IAudioService
{
    const int SfxVoiceCount = 10;
    const int MaxMusicSources = 4;

    readonly AudioSource[] sfxVoices = new AudioSource[SfxVoiceCount];
    readonly List<AudioSource> musicSources = new(MaxMusicSources);
    readonly Dictionary<AudioCue, float> lastPlayTime = [];

    IUserSettings? settings;
    AudioClip? currentMusic;
    int nextVoice, activeMusic;
    /// <summary>
    /// Kept apart from the settings so that OnSettings can tell a change of music from any other
    /// change.
    /// </summary>
    bool musicOn;                                                 // the player's choice

    public AudioConfig Config { get; private set; } = new();
    public AudioClip? CurrentMusic => currentMusic;

    public void Construct(IUserSettings settings, GameConfig config)
    {
        this.settings = settings;
        Config = config.Audio ?? Config;
        for (var i = 0; i < SfxVoiceCount; i++) sfxVoices[i] = new Node($"Sfx {i}", Node).Add(new AudioSource());
        AddMusicSource();
        AddMusicSource();
        musicOn = settings.Music;
        settings.Changed += OnSettings;
    }

    protected override void OnDestroyed()
    {
        if (settings != null) settings.Changed -= OnSettings;
    }

    public void Play(AudioCue? cue, float volumeScale = 1, float pitchScale = 1)
    {
        // These exits come before the time is noted, so a muted or empty cue starts no cooldown.
        if (cue == null || settings is not { Sound: true } || cue.PickClip() is not { } clip) return;
        var now = Time.Real;
        // Counted per cue object: at 0.04 seconds, a repeat after 0.03 is dropped, and the dropped
        // one does not prolong the wait.
        if (lastPlayTime.TryGetValue(cue, out var last) && now - last < cue.Cooldown) return;
        lastPlayTime[cue] = now;

        var voice = sfxVoices[nextVoice];
        // The eleventh play takes the first voice again, even if that one is still sounding.
        nextVoice = (nextVoice + 1) % SfxVoiceCount;
        voice.Clip = clip;
        voice.Volume = cue.Volume * volumeScale;
        voice.Pitch = cue.PickPitch() * pitchScale;
        voice.Play();
    }

    public void PlayMusic(AudioClip? clip) => PlayMusic(clip, Config.MusicFade);

    public void PlayMusic(AudioClip? clip, float fade)
    {
        // Asking for the piece that already plays changes nothing, so callers may repeat the
        // request without a restart.
        if (clip == null || clip != currentMusic || !musicSources[activeMusic].Playing) Turn(clip, fade);
    }

    void Turn(AudioClip? clip, float fade)
    {
        currentMusic = clip;
        if (clip == null || !musicOn)
        {
            FadeOutMusic();
            return;
        }

        var old = musicSources[activeMusic];
        activeMusic = SourceFor(clip);
        var target = musicSources[activeMusic];
        // Must come before StopTweens, as old and target can be one source, for instance when
        // music is switched off and on again within the fade. StopTweens then cancels the
        // fade-out, whose OnDone would stop the piece.
        FadeOut(old, fade);
        target.StopTweens();
        // A source still fading out this clip plays on and rises from its present volume; any
        // other starts the clip from silence.
        if (!target.Playing || target.Clip != clip)
        {
            target.Clip = clip;
            target.Volume = 0;
            target.Play();
        }
        target.FadeTo(Config.MusicVolume, fade);
    }

    public void StopMusic() => PlayMusic(null);

    void OnSettings()
    {
        if (musicOn != settings!.Music)
        {
            musicOn = settings.Music;
            // Calls Turn directly, because PlayMusic would find the same piece still playing and
            // do nothing.
            Turn(currentMusic, Config.MusicFade);
        }
        if (settings.Sound) return;
        foreach (var voice in sfxVoices) voice.Stop();
    }

    // The piece itself while it still fades out, else a silent source, a new one, or the quietest.
    int SourceFor(AudioClip clip)
    {
        // Starting at activeMusic means that no candidate has been found yet; the first other
        // playing source replaces it, whatever its volume.
        var quietest = activeMusic;
        var silent = -1;
        for (var i = 0; i < musicSources.Count; i++)
        {
            var source = musicSources[i];
            if (!source.Playing)
            {
                if (silent < 0) silent = i;
                continue;
            }
            if (source.Clip == clip) return i;
            if (i == activeMusic) continue;
            if (quietest == activeMusic || source.Volume < musicSources[quietest].Volume) quietest = i;
        }
        if (silent >= 0) return silent;
        // With all four sources playing, the quietest apart from the active one is taken, and Turn
        // cuts its piece off.
        return musicSources.Count < MaxMusicSources ? AddMusicSource() : quietest;
    }

    int AddMusicSource()
    {
        var letter = (char)('A' + musicSources.Count);
        musicSources.Add(new Node($"Music {letter}", Node).Add(new AudioSource { Loop = true }));
        return musicSources.Count - 1;
    }

    void FadeOutMusic()
    {
        foreach (var source in musicSources) FadeOut(source, Config.MusicFade);
    }

    void FadeOut(AudioSource source, float seconds)
    {
        source.StopTweens();
        // Stopping after the fade makes Playing false, which lets SourceFor reuse the source.
        if (source.Playing) source.FadeTo(0, seconds).Real().OnDone(source.Stop);
    }
}
