namespace Tarn;

/// Plays the cues of screens and widgets, and the music behind them.
public interface IAudioService
{
    AudioConfig Config { get; }
    void Play(AudioCue? cue, float volumeScale = 1, float pitchScale = 1);
    void PlayMusic(AudioClip? clip);
    void StopMusic();
}
