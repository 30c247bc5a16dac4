namespace Tarn;

// When the cloud is looked at and written to while the game runs: after wins, on leaving, and never under an advert.
public sealed partial class CloudSaveService
{
    const float AfterWinSeconds = 0.5f;                           // seconds of real time, like all below
    const float AdSettleSeconds = 5;
    const float MenuSettleSeconds = 4;
    const float AfterAdSeconds = 3;

    const int QuitWaitMs = 2000;

    bool resumeTried, pausedForAd, signInOwed;

    public void LookAgain()
    {
        if (IsSignedIn && !Busy && !resetting && !leaving) Go(Look).Forget();
    }

    void OnLevelWon(LevelWonEvent won)
    {
        if (config is { UploadAfterWins: true }) UploadAfterWin().Forget();
    }

    async Task UploadAfterWin()
    {
        await TaskExtensions.DelayRealtime(AfterWinSeconds);
        await UploadNow(force: false);
    }

    void OnPaused(bool paused)
    {
        if (paused)
        {
            pausedForAd = AdTrail.FullScreen;
            if (!pausedForAd) UploadNow(force: false).Forget();
            return;
        }

        var underAd = pausedForAd || AdTrail.FullScreen || Time.Real - AdTrail.LastEnd < AdSettleSeconds;
        pausedForAd = false;
        if (!underAd)
        {
            TrySignInOnResume();
            return;
        }
        signInOwed = !resumeTried && !IsSignedIn;
        AdTrail.Note("cloud: back from an ad, the sign-in waits for a calm moment");
    }

    // The shop notes how it was left after the pause's copy was begun. A newer one is worth a moment, but its folder may not answer at all.
    void OnQuitting()
    {
        UploadNow(force: false).Forget();
        Task.WaitAny([visiting], QuitWaitMs);
    }

    void OnGameState(GameStateChangedEvent change)
    {
        if (change.Current == GameState.Menu && signInOwed) SignInWhenCalm().Forget();
    }

    async Task SignInWhenCalm()
    {
        await TaskExtensions.DelayRealtime(MenuSettleSeconds);
        if (!signInOwed || AdTrail.FullScreen || lifecycle.IsPaused || Time.Real - AdTrail.LastEnd < AfterAdSeconds) return;
        signInOwed = false;
        TrySignInOnResume();
    }

    void TrySignInOnResume()
    {
        if (resumeTried || IsSignedIn || resetting || leaving || !AutoSignInAllowed(LocalProgress.Level > 1)) return;
        resumeTried = true;
        SignInAndLook(mayAsk: true).Forget();
    }
}
