namespace Tarn;

/// <summary>One sound effect: a few takes of it, one drawn for each play.</summary>
public sealed class AudioCue
{
    public AudioClip[]? Clips { get; init; } = [];
    public float Volume { get; init; } = 1;
    /// <summary>The lowest and the highest pitch at which it plays.</summary>
    public Vector2 PitchRange { get; init; } = Vector2.One;
    /// <summary>Seconds until the same cue plays again.</summary>
    public float Cooldown { get; init; } = 0.04f;

    public AudioClip? PickClip() => Clips switch
    {
        null or { Length: 0 } => null,
        { Length: 1 } => Clips[0],
        _ => Clips[Dice.Free.Range(0, Clips.Length)],
    };

    public float PickPitch() => Dice.Free.Range(PitchRange.X, PitchRange.Y);
}
