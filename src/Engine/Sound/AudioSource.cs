namespace Engine;

/// <summary>The ears in the world: every sound passes the filters on its node last.</summary>
public class AudioListener : Component;

/// <summary>Plays one clip at a time, everywhere at the same loudness. A source that is switched off falls silent.</summary>
public class AudioSource : Component, IFaded
{
    internal readonly Voice Voice = new();

    AudioClip? clip;
    int from;

    /// <summary>What it plays. Another clip ends what is playing.</summary>
    public AudioClip? Clip
    {
        get => clip;
        set
        {
            if (ReferenceEquals(clip, value)) return;

            Stop();
            clip = value;
        }
    }

    public float Volume { get => Voice.Volume; set => Voice.Volume = float.IsFinite(value) ? Math.Clamp(value, 0, 1) : 0; }
    public float Pitch { get => Voice.Pitch; set => Voice.Pitch = float.IsFinite(value) ? Math.Clamp(value, 0, 4) : 1; }
    /// <summary>How far to one side it sounds, from −1 for left to 1 for right.</summary>
    public float Pan { get => Voice.Pan; set => Voice.Pan = float.IsFinite(value) ? Math.Clamp(value, -1, 1) : 0; }
    public bool Loop { get => Voice.Loop; set => Voice.Loop = value; }
    public bool Mute { get => Voice.Mute; set => Voice.Mute = value; }

    /// <summary>The place in the clip, in frames; before `Play` it is where playing begins.</summary>
    public int At
    {
        get => Voice.Take is { Ended: false } take ? take.At : from;
        set
        {
            from = clip.Alive ? Math.Clamp(value, 0, Math.Max(0, clip.Frames - 1)) : 0;
            if (Voice.Take is { Ended: false } take) Voice.Take = new(take.Clip, from);
        }
    }

    /// <summary>Whether it plays; also true while everything is halted by `Sound.Paused`.</summary>
    public bool Playing => Voice.Take is { Ended: false } && !Voice.Held;

    /// <summary>Plays the clip from the start, or from where it was paused or put.</summary>
    public void Play()
    {
        if (!Running || !clip.Alive || clip.Frames == 0) return;

        var paused = Voice.Held && Voice.Take is { Ended: false };
        if (!paused) Voice.Take = new(clip, from);
        Voice.Held = false;
        from = 0;
    }

    public void Pause()
    {
        if (Playing) Voice.Held = true;
    }

    public void Stop()
    {
        Voice.Take = null;
        Voice.Held = false;
        from = 0;
    }

    /// <summary>Fades to another loudness on real time: music fades on while the shop stands still.</summary>
    public Tween FadeTo(float volume, float seconds) => Engine.Tweens.FadeTo(this, volume, seconds).Ease(Ease.Linear).Real();

    float IFaded.Alpha { get => Volume; set => Volume = value; }

    internal override void OnAdded() => SoundPhase.Enter(this);

    internal override void OnRemoved()
    {
        Stop();
        SoundPhase.Leave(this);
    }
}
