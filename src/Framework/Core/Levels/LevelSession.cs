/*
 * Holds the state of one level run and guards its order: Prepare makes it Ready, Begin starts
 * play, and Win, Lose or Abandon ends it. Revive leads from Lost back to Playing. Calls that do
 * not fit the state are ignored. Starting, winning, losing and reviving each tell the level first,
 * then the session's own listeners, then the event bus.
 */
namespace Tarn;

public enum LevelState { None, Ready, Playing, Won, Lost }

/// <summary>The level being played: how far, how long, how many stars, and how it ended.</summary>
public sealed class LevelSession(GameConfig config)
{
    const float StarAllowance = 0.001f;                           // a star counts this much before its mark

    float startTime;                                              // game time, which stands still while the game is paused
    float playedBeforeLastStart;
    bool progressReported;

    public IReadOnlyList<float> StarThresholds { get; } = config.StarThresholds;
    public int MaxStars => StarThresholds.Count;

    public LevelState State { get; private set; }
    public Level? Level { get; private set; }
    public LevelData? Data { get; private set; }
    public int LevelNumber { get; private set; }
    public int Attempt { get; private set; }
    public int ReviveCount { get; private set; }
    public float Progress { get; private set; }
    public int Stars { get; private set; }
    public string? LoseReason { get; private set; }
    /// <summary>
    /// Sums the finished stretches and the running one. With 20 s before a loss and 5 s since the
    /// revive it is 25, and the time spent on the lost screen does not count.
    /// </summary>
    public float PlayTime => playedBeforeLastStart + (State == LevelState.Playing ? Time.Now - startTime : 0);

    public event Action? Started, Won, Revived;
    public event Action<string>? Lost;

    public void Win(int stars = -1)
    {
        if (State != LevelState.Playing) return;
        // Ends the run before anybody is told, so a second Win or Lose from a callback does
        // nothing.
        End(LevelState.Won);
        // With MaxStars 3, Win(5) gives 3. Below 0, a level that never reported progress gets all
        // the stars, and one that did keeps those it earned.
        if (stars >= 0) Stars = Math.Min(stars, MaxStars);
        else if (!progressReported) Stars = MaxStars;
        Progress = 1;
        Level?.OnWon();
        Won?.Invoke();
        EventBus.Raise(new LevelWonEvent(LevelNumber, PlayTime, Stars));
    }

    public void Lose(string? reason)
    {
        if (State != LevelState.Playing) return;
        End(LevelState.Lost);
        var why = LoseReason = string.IsNullOrEmpty(reason) ? "fail" : reason;
        Level?.OnLost(why);
        Lost?.Invoke(why);
        EventBus.Raise(new LevelLostEvent(LevelNumber, why, PlayTime));
    }

    public void SetProgress(float progress)
    {
        // Set before the early return, because even a report of 0 means that stars must be earned.
        progressReported = true;
        progress = Math.Clamp(progress, 0, 1);
        if (Maths.Near(progress, Progress)) return;

        Progress = progress;
        EventBus.Raise(new LevelProgressEvent(progress));
        // Raises one event for each mark passed: with marks 0.3, 0.6 and 1, a jump from 0 to 0.7
        // raises 0 to 1 and then 1 to 2. It stops at the first mark not reached, so the marks must
        // ascend. Stars are not taken back when progress falls.
        while (Stars < MaxStars && progress >= StarThresholds[Stars] - StarAllowance)
        {
            // Raised before the count goes up, so a handler that reads Stars still sees the old
            // number.
            EventBus.Raise(new LevelStarEarnedEvent(Stars, Stars + 1));
            Stars++;
        }
    }

    internal void Prepare(Level level, LevelData data, int levelNumber)
    {
        (Level, Data, LevelNumber) = (level, data, levelNumber);
        LoseReason = null;
        State = LevelState.Ready;
        ReviveCount = Stars = 0;
        Progress = playedBeforeLastStart = 0;
        progressReported = false;
    }

    internal void Clear()
    {
        Level = null;
        Data = null;
        State = LevelState.None;
    }

    internal void Begin(int attempt)
    {
        // Needs a fresh Prepare, so a level that was won or lost cannot begin again by this call.
        if (State != LevelState.Ready || !Level.Alive) return;
        Attempt = attempt;
        State = LevelState.Playing;
        startTime = Time.Now;
        Level.OnStarted();
        Started?.Invoke();
        EventBus.Raise(new LevelStartedEvent(LevelNumber, Attempt));
    }

    internal void Revive()
    {
        if (State != LevelState.Lost) return;
        State = LevelState.Playing;
        ReviveCount++;
        // Starts a new stretch of time; progress, stars and the time already played stay as they
        // were.
        startTime = Time.Now;
        Level?.OnRevived();
        Revived?.Invoke();
        EventBus.Raise(new LevelRevivedEvent(LevelNumber, ReviveCount));
    }

    /// <summary>Ends the level because the player leaves or starts over: no loss that anybody has to answer.</summary>
    internal void Abandon(string reason)
    {
        if (State != LevelState.Playing) return;
        End(LevelState.Lost);
        LoseReason = reason;
        // Only the event bus hears of it; neither OnLost nor Lost is called.
        EventBus.Raise(new LevelLostEvent(LevelNumber, reason, PlayTime));
    }

    void End(LevelState state)
    {
        // Must come before the state changes, since PlayTime counts the running stretch only while
        // Playing.
        playedBeforeLastStart = PlayTime;
        State = state;
    }
}
