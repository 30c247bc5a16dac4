/*
 * Gathers music, its volume and fade, and the stock cues as init-only values that AudioService
 * exposes through Config. Clips and cues may stay null: AudioService.Play ignores a null cue, and
 * a null clip fades the music out.
 */
namespace Tarn;

/// <summary>Music and stock cues of the framework's screens, popups and widgets.</summary>
public sealed class AudioConfig
{
    public AudioClip? MenuMusic { get; init; }
    public AudioClip? GameplayMusic { get; init; }
    public float MusicVolume { get; init; } = 0.5f;
    /// <summary>
    /// Used for changes of piece unless a caller passes its own fade, and for the fade into silence
    /// in either case.
    /// </summary>
    public float MusicFade { get; init; } = 0.6f;                 // seconds

    public AudioCue? ButtonClick { get; init; }
    public AudioCue? PopupOpen { get; init; }
    public AudioCue? PopupClose { get; init; }
    public AudioCue? Toggle { get; init; }
    public AudioCue? CoinCollect { get; init; }
    public AudioCue? Reward { get; init; }
    public AudioCue? LevelStart { get; init; }
    public AudioCue? LevelWin { get; init; }
    public AudioCue? LevelLose { get; init; }
    public AudioCue? StarEarn { get; init; }
    public AudioCue? StarLand { get; init; }
    public AudioCue? Praise { get; init; }
}
