/*
 * Restarts or stops a set of particle systems on request, passing over entries that are null or no
 * longer alive. While enabled it also listens for won levels and plays if PlayOnLevelWon is set at
 * that moment.
 */
namespace Tarn;

/// <summary>Confetti over the screen, on every won level and whenever the game asks.</summary>
public sealed class ConfettiCannons : Component
{
    public Particles?[] Systems = [];
    public bool PlayOnLevelWon = true;

    public bool IsPlaying => Systems.Any(system => system.Alive && system.Playing);

    public void Play()
    {
        foreach (var system in Systems) system.IfAlive?.Restart();
    }

    public void Stop()
    {
        foreach (var system in Systems) system.IfAlive?.StopAll();
    }

    protected override void OnEnabled() => EventBus.Subscribe<LevelWonEvent>(OnLevelWon);

    protected override void OnDisabled() => EventBus.Unsubscribe<LevelWonEvent>(OnLevelWon);

    void OnLevelWon(LevelWonEvent won)
    {
        if (PlayOnLevelWon) Play();
    }
}
