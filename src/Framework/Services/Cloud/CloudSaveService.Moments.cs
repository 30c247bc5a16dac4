namespace Tarn;

/// <summary>When the cloud is looked at and written to while the game runs: after wins, on leaving, and never under an advert.</summary>
public sealed partial class CloudSaveService
{
    const float AfterWin = 0.5f;                                  // seconds of real time, like all below
    const float AdSettles = 5;
    const float MenuSettles = 4;
    const float AdLongEnoughAgo = 3;

    bool resumeTried, pausedForAd, signInOwed;

    void OnLevelWon(LevelWonEvent won)
    {
        if (config is { UploadAfterWins: true }) UploadAfterWin().Forget();
    }

    async Task UploadAfterWin()
    {
        await TaskExtensions.DelayRealtime(AfterWin);
        if (!CloudChecked) await Refresh();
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

        var underAd = pausedForAd || AdTrail.FullScreen || Time.Real - AdTrail.LastEnd < AdSettles;
        pausedForAd = false;
        if (!underAd)
        {
            TrySignInOnResume();
            return;
        }
        signInOwed = !resumeTried && !IsSignedIn;
        AdTrail.Note("cloud: back from an ad, the sign-in waits for a calm moment");
    }

    void OnGameState(GameStateChangedEvent change)
    {
        if (change.Current == GameState.Menu && signInOwed) SignInWhenCalm().Forget();
    }

    async Task SignInWhenCalm()
    {
        await TaskExtensions.DelayRealtime(MenuSettles);
        if (!signInOwed || AdTrail.FullScreen || lifecycle.IsPaused || Time.Real - AdTrail.LastEnd < AdLongEnoughAgo) return;
        signInOwed = false;
        TrySignInOnResume();
    }

    void TrySignInOnResume()
    {
        if (resumeTried || IsSignedIn || IsResetting || leaving || !AutoSignInAllowed(LocalProgress.Level > 1)) return;
        resumeTried = true;
        Compare(SignInAndLoad(mayAsk: true)).Forget();
    }
}
