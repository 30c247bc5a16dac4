namespace Tarn;

/// <summary>The object of a level that is being played; a game derives its own kind from it.</summary>
public abstract class Level : Component
{
    public LevelData? Data { get; private set; }
    public int LevelNumber { get; private set; }
    protected LevelSession? Session { get; private set; }
    protected bool IsPlaying => Session is { State: LevelState.Playing };

    /// <summary>Whether the player may be offered to go on after a loss.</summary>
    public virtual bool CanRevive => true;

    /// <summary>Whether the gameplay screen shows its progress bar from the start.</summary>
    public virtual bool ShowsProgress => false;

    /// <summary>What winning pays; below 0 the configuration decides.</summary>
    public virtual long Reward => -1;

    protected internal virtual void OnLoaded() { }
    protected internal virtual void OnStarted() { }
    protected internal virtual void OnWon() { }
    protected internal virtual void OnLost(string reason) { }     // not when the player walks away
    protected internal virtual void OnRevived() { }
    protected internal virtual void OnPaused(bool paused) { }
    protected internal virtual void OnUnloading() { }

    /// <summary>Ends the level as won, with so many stars. Below 0, those earned by progress count.</summary>
    protected void Win(int stars = -1) => Session?.Win(stars);
    protected void Lose(string reason = "fail") => Session?.Lose(reason);
    protected void SetProgress(float progress) => Session?.SetProgress(progress);

    internal void Bind(LevelSession session, LevelData data, int levelNumber)
    {
        Session = session;
        Data = data;
        LevelNumber = levelNumber;
    }
}
