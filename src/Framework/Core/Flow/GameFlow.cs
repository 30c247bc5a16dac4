/*
 * Runs the game as a state machine: Menu to Playing, then Won or Lost, and back to Menu or
 * straight into the next level. The session's events bring the end of a level; the public methods
 * are the player's choices and do nothing in a state that doesn't fit. IsBusy keeps methods that
 * wait for adverts or prompts from overlapping. Moving on after a win also has a turn number, so
 * that a run overtaken by ForceAdvance stops without advancing a second time.
 */
namespace Tarn;

public enum GameState { None, Menu, Playing, Won, Lost }

/// <summary>Takes the player from the menu into a level, from its end to the next one, and pays what was won.</summary>
public sealed class GameFlow(
    IAppState app, GameConfig config, ILevelProgress progress, LevelLoader loader, LevelSession session, GamePause pause,
    IEconomyService economy, IAdsService? ads, IAnalyticsService? analytics, IStoreReviewService? review) : IStartAsync, IDisposable
{
    const float CalmWaitSeconds = 6;                              // a prompt or an advert that says nothing for so long is given up
    const float CapWaitSeconds = 170;
    const float AskAgainSeconds = 4;                              // after that a second request goes on at once

    int rewardMultiplier = 1;
    bool advancing;
    int advanceTurn;                                              // a waiting run whose turn is no longer the newest gives up quietly
    float advanceBegan;

    public GameState State { get; private set; }
    public event Action<GameState, GameState>? StateChanged;

    /// <summary>What the last won level pays, until it is paid.</summary>
    public long PendingReward { get; private set; }
    /// <summary>
    /// A pending 25 with a multiplier of 3 makes 75; the multiplier stays 1 until a rewarded advert
    /// has been watched.
    /// </summary>
    public long ClaimableReward => PendingReward * rewardMultiplier;
    public int RewardedMultiplier => config.RewardedMultiplier;

    public bool IsBusy { get; private set; }
    public LevelSession Session => session;
    /// <summary>
    /// After a win the progress has already moved on, so the level still in the session gives the
    /// number to show.
    /// </summary>
    public int LevelNumber => session.Level.Alive ? session.LevelNumber : progress.CurrentLevel;
    public bool CanRevive =>
        State == GameState.Lost && session.Level is { CanRevive: true } && session.ReviveCount < config.MaxRevivesPerLevel;
    public bool CanSkip => State == GameState.Lost && config.AllowSkipLevel;

    public async Task StartAsync(CancellationToken cancel)
    {
        await app.WhenReady;
        // Checked before subscribing, so that a cancelled start leaves no handlers on the session
        // or the pause.
        if (cancel.IsCancellationRequested) return;

        session.Won += OnWon;
        session.Lost += OnLost;
        pause.Changed += OnPaused;
        // Loaded before the state changes, so handlers of the Menu state find the level in place.
        loader.Load(progress.CurrentLevel);
        SetState(GameState.Menu);
    }

    public void Dispose()
    {
        session.Won -= OnWon;
        session.Lost -= OnLost;
        pause.Changed -= OnPaused;
    }

    public void Play()
    {
        if (State != GameState.Menu) return;
        // The level is normally loaded already; this tries again if it is gone, and stays in the
        // menu if that fails.
        if (!session.Level.Alive && loader.Load(progress.CurrentLevel) == null) return;
        StartLevel();
    }

    /// <summary>Pays the pending reward now and answers how much that was.</summary>
    public long ClaimReward()
    {
        var amount = ClaimableReward;
        if (amount < 1) return 0;

        var source = rewardMultiplier < 2 ? "level_reward" : $"level_reward_x{rewardMultiplier}";
        economy.Add(economy.Soft, amount, source);
        // Emptied once paid, so a second claim answers 0 and NextLevel can claim without paying
        // twice.
        PendingReward = 0;
        rewardMultiplier = 1;
        return amount;
    }

    public async Task<bool> TryMultiplyReward()
    {
        // One multiplication per win, and only before the reward is claimed.
        if (State != GameState.Won || PendingReward < 1 || rewardMultiplier > 1 || IsBusy) return false;
        IsBusy = true;
        try
        {
            if (!await ShowRewarded(AdPlacement.DoubleReward)) return false;
            rewardMultiplier = RewardedMultiplier;
            return true;
        }
        finally { IsBusy = false; }
    }

    public async Task NextLevel()
    {
        if (State != GameState.Won) return;
        if (IsBusy)
        {
            // Only a waiting NextLevel can be hurried, not a rewarded advert, which sets IsBusy
            // but not advancing. An advert on the screen or an app in the background also blocks
            // it, as the wait then has a reason.
            if (advancing && !AdTrail.FullScreen && !AppLifecycle.Away && Time.Real - advanceBegan >= AskAgainSeconds)
                ForceAdvance("asked again while still waiting");
            return;
        }

        IsBusy = advancing = true;
        advanceBegan = Time.Real;
        var turn = ++advanceTurn;
        try
        {
            // Paid before the first wait, so the reward is in even if the prompt or the advert
            // never comes back.
            ClaimReward();
            AdTrail.Note($"flow: level {session.LevelNumber} won, on to the next");

            var asked = await AskForReview(turn);
            // Another turn means ForceAdvance has already gone on to the next level.
            if (turn != advanceTurn) return;
            if (!asked) await ShowInterstitial(turn);
            if (turn == advanceTurn && State == GameState.Won) Advance();
        }
        finally
        {
            // An overtaken run leaves the flags alone, because they may belong to a newer one.
            if (turn == advanceTurn) IsBusy = advancing = false;
        }
    }

    /// <summary>Goes on to the next level without waiting any longer.</summary>
    public bool ForceAdvance(string why)
    {
        if (State != GameState.Won || !advancing) return false;

        IsBusy = advancing = false;
        // Makes the waiting NextLevel outdated before Advance changes the level, so it can't
        // advance again when its wait ends.
        advanceTurn++;
        AdTrail.Report($"flow: the next level without waiting any longer ({why})");
        try
        {
            analytics?.Track("day_end_stuck", new Dictionary<string, object?> { ["level"] = session.LevelNumber, ["why"] = why });
        }
        catch (Exception error) { Device.Log("day_end_stuck could not be tracked", error); }
        Advance();
        return true;
    }

    public async Task<bool> Revive()
    {
        if (!CanRevive || IsBusy) return false;
        IsBusy = true;
        try
        {
            // The state is checked again, since the player may have left the lost level while the
            // advert ran.
            if (!await ShowRewarded(AdPlacement.Revive) || State != GameState.Lost) return false;
            session.Revive();
            SetState(GameState.Playing);
            return true;
        }
        finally { IsBusy = false; }
    }

    public async Task<bool> SkipLevel()
    {
        if (!CanSkip || IsBusy) return false;
        IsBusy = true;
        try
        {
            if (!await ShowRewarded(AdPlacement.SkipLevel)) return false;
            analytics?.Track("level_skip", new Dictionary<string, object?> { ["level"] = session.LevelNumber });
            // Moves CurrentLevel on, so it has to come before the load that reads it.
            progress.SkipCurrent();
            loader.Load(progress.CurrentLevel);
            GoOn();
            return true;
        }
        finally { IsBusy = false; }
    }

    public async Task Retry()
    {
        if (State is not (GameState.Playing or GameState.Lost) || IsBusy) return;
        IsBusy = true;
        try
        {
            // Only a running level is abandoned; a lost one has already ended.
            if (State == GameState.Playing) session.Abandon("restart");
            pause.ResumeAll();
            if (ads != null) await ads.TryShowInterstitial(AdPlacement.LevelRetry);
            loader.Load(progress.CurrentLevel);
            StartLevel();
        }
        finally { IsBusy = false; }
    }

    public void GoHome()
    {
        if (State is not (GameState.Playing or GameState.Lost)) return;
        if (State == GameState.Playing) session.Abandon("home");
        pause.ResumeAll();
        loader.Load(progress.CurrentLevel);
        SetState(GameState.Menu);
    }

    /// <summary>Loads the menu's level anew, after its number was changed from outside.</summary>
    public void ReloadMenuLevel()
    {
        if (State == GameState.Menu) loader.Load(progress.CurrentLevel);
    }

    void StartLevel()
    {
        // Counts the attempt first, because Begin is given the new number.
        progress.RegisterAttempt();
        session.Begin(progress.Attempts);
        SetState(GameState.Playing);
    }

    void OnWon()
    {
        rewardMultiplier = 1;
        // The level's own reward wins if it is 0 or more, so 0 means no pay; then an override
        // above 0 in the data; then the config's formula. With a base of 25 and a step of 5, level
        // 3 pays 25 + 5 * 2 = 35.
        PendingReward = session switch
        {
            { Level: { Reward: >= 0 } level } => level.Reward,
            { Data: { RewardOverride: > 0 } data } => data.RewardOverride,
            _ => config.GetLevelReward(session.LevelNumber),
        };
        progress.CompleteCurrent();                               // saved before any screen shows: a restart now begins with the next level
        SetState(GameState.Won);
    }

    void OnLost(string reason) => SetState(GameState.Lost);

    void OnPaused(bool paused)
    {
        if (session.Level.Alive) session.Level.OnPaused(paused);
    }

    // True when the question showed, or never came back: no advert follows then.
    async Task<bool> AskForReview(int turn)
    {
        try
        {
            // No answer in time counts as shown, since the prompt may still be open and an advert
            // would land on top of it. Without a review service the answer is false.
            return review != null && (await Settled(review.TryAskAfterWin(session.LevelNumber), "the review prompt", turn) ?? true);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Device.Log("The review prompt failed", error);
            return false;
        }
    }

    async Task ShowInterstitial(int turn)
    {
        try
        {
            if (ads != null) await Settled(ads.TryShowInterstitial(AdPlacement.LevelComplete), "the interstitial", turn);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Device.Log("The interstitial failed", error);
        }
    }

    // The task's answer; null when it didn't come in time.
    async Task<bool?> Settled(Task<bool> task, string what, int turn)
    {
        // The callback ends the wait once the turn is outdated. Awaiting the task again hands its
        // answer, or its exception, to the caller.
        if (await AdWatch.Within(task, CalmWaitSeconds, CapWaitSeconds, () => advanceTurn != turn)) return await task;
        if (turn == advanceTurn) AdTrail.Report($"flow: {what} did not come back, going on without it");
        return null;
    }

    void Advance()
    {
        // A failed load is logged and the flow goes on, so the player isn't left on the win
        // screen.
        try { loader.Load(progress.CurrentLevel); }
        catch (Exception error) { Device.Log("The next level could not be loaded", error); }
        GoOn();
    }

    void GoOn()
    {
        if (config.ShowMenuBetweenLevels) SetState(GameState.Menu);
        else StartLevel();
    }

    /// <summary>
    /// Without an adverts service the answer is false, so nothing that needs a watched advert is
    /// granted.
    /// </summary>
    Task<bool> ShowRewarded(string placement) => ads?.ShowRewarded(placement) ?? Task.FromResult(false);

    void SetState(GameState next)
    {
        var previous = State;
        State = next;
        AdTrail.Note($"flow: {previous} -> {next}");
        // Handlers are called one by one, so one that throws stops neither the others nor the
        // event on the bus. State already holds the new value when they run.
        if (StateChanged != null)
            foreach (var handler in Delegate.EnumerateInvocationList(StateChanged))
            {
                try { handler(previous, next); }
                catch (Exception error) { Device.Log("A handler of the flow's state failed", error); }
            }
        EventBus.Raise(new GameStateChangedEvent(previous, next));
    }
}
