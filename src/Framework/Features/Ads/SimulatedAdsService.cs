/*
 * Plays pretended adverts, one at a time, with current as the show that is up. An ordinary show
 * goes from Begin through Overlay to Finish, while a stuck one goes to Withhold and is left for
 * AdWatch, which ends it through Expire. Both request methods await the show's Source, which
 * Finish answers, and an ordinary show is reported to policy and analytics after that. The watch,
 * the trail and the sound hold are used for stuck shows only.
 */
namespace Tarn;

/// <summary>Lets developers play every advert's path: a card in its place, whose buttons decide how it ends.</summary>
public sealed class SimulatedAdsService(AdFrequencyPolicy policy, IAnalyticsService analytics) : IAdsService, IBootTask, IDisposable
{
    /// <summary>The setting that puts simulated adverts in place of the game's own, from the next start on, if it is 1.</summary>
    public const string WantedKey = "Tarn.Ads.Simulated";

    const float BannerHeightDp = 50;
    const float ButtonDelay = 1.2f;                               // seconds

    // Test placements that never call back, to see the watch at work; the last two prepare the next advert between levels.
    const string StuckHidden = "dev_stuck_hidden";
    const string StuckShown = "dev_stuck_shown";
    const string ArmNightShown = "dev_stuck_night_shown";
    const string ArmNightHidden = "dev_stuck_night_hidden";

    /// <summary>
    /// Shown pretends that the advert came up and never closed, Hidden that it never came up at
    /// all.
    /// </summary>
    enum Stuck { No, Shown, Hidden }

    /// <summary>
    /// A stuck show is in both fields; an ordinary one is only in current.
    /// </summary>
    AdShow? current, withheld;
    Stuck armed;
    bool bannerVisible, audioHeld;

    public event Action? BannerChanged;
    public event Action<bool>? RewardedAvailabilityChanged;

    public bool IsInitialized { get; private set; }
    /// <summary>
    /// Stays true while a show is up; a request made then is turned away by Refused.
    /// </summary>
    public bool IsRewardedReady => IsInitialized;
    public bool IsShowingFullScreen => current != null;
    public float BannerHeightPixels
    {
        get
        {
            if (!bannerVisible) return 0;
            // At 480 dpi this gives 480 * 50 / 160 = 150 pixels; with no known dpi it is 50.
            return Screen.Dpi > 0 ? Screen.Dpi * BannerHeightDp / 160 : BannerHeightDp;
        }
    }

    public int BootOrder => BootStage.Ads;

    public Task BootAsync(CancellationToken cancel)
    {
        IsInitialized = true;
        RewardedAvailabilityChanged?.Invoke(true);
        return Task.CompletedTask;
    }

    /// <summary>
    /// Without a stuck show this passes null, which Finish ignores.
    /// </summary>
    public void Dispose() => Finish(withheld, result: false, "service disposed");

    public async Task<bool> ShowRewarded(string placement)
    {
        var stuck = placement switch { StuckShown => Stuck.Shown, StuckHidden => Stuck.Hidden, _ => Stuck.No };
        if (!IsInitialized || Refused("rewarded", placement)) return false;
        // A roll below the failure rate ends the request before Begin, so nothing is shown or
        // tracked; stuck placements skip the roll, so that the test can be relied on.
        if (stuck == Stuck.No && Dice.Free.Value() < policy.Config.SimulatedFailureRate) return false;

        var show = Begin(rewarded: true, placement);
        if (stuck != Stuck.No)
        {
            Withhold(show, stuck == Stuck.Shown);
            // Returns without telling policy or analytics, so a test leaves the pacing as it was.
            return await show.Source.Task;
        }

        Overlay(show, "REWARDED AD", "CLOSE (REWARD)", "SKIP (NO REWARD)").Forget();
        var earned = await show.Source.Task;
        policy.NotifyRewardedShown();
        if (earned) EventBus.Raise(new RewardedAdWatchedEvent(placement));
        var about = new Dictionary<string, object?> { ["placement"] = placement, ["rewarded"] = earned };
        analytics.Track(AnalyticsEvents.RewardedShown, about);
        return earned;
    }

    public async Task<bool> TryShowInterstitial(string placement)
    {
        if (!IsInitialized) return false;
        if (placement is ArmNightShown or ArmNightHidden)
        {
            // Arming shows nothing and answers false; the next interstitial that isn't refused,
            // from whatever placement, becomes the stuck one.
            armed = placement == ArmNightShown ? Stuck.Shown : Stuck.Hidden;
            AdTrail.Note($"simulated: the next interstitial is armed to be stuck ({Told(armed == Stuck.Shown)})");
            return false;
        }
        if (Refused("interstitial", placement)) return false;

        // Taken and cleared together, so that one arming spoils one show. It comes after Refused,
        // so a refused request leaves it armed, and an armed show passes over the policy.
        var stuck = armed;
        armed = Stuck.No;
        if (stuck == Stuck.No && !policy.CanShowInterstitial(placement, out var reason))
        {
            AdTrail.Note($"interstitial '{placement}' skipped: {reason}");
            return false;
        }

        var show = Begin(rewarded: false, placement);
        if (stuck != Stuck.No)
        {
            Withhold(show, stuck == Stuck.Shown);
            return await show.Source.Task;
        }

        Overlay(show, "INTERSTITIAL", "CLOSE", null).Forget();
        // The answer isn't needed, since a simulated interstitial counts as shown however its card
        // ended.
        await show.Source.Task;
        policy.NotifyInterstitialShown();
        analytics.Track(AnalyticsEvents.InterstitialShown, new Dictionary<string, object?> { ["placement"] = placement });
        EventBus.Raise(new InterstitialShownEvent(placement));
        return true;
    }

    public void ShowBanner()
    {
        if (bannerVisible || !policy.CanShowBanner) return;
        bannerVisible = true;
        SimulatedOverlay.SetBanner(visible: true, policy.Config.BannerPlacement, BannerHeightPixels);
        BannerChanged?.Invoke();
    }

    public void HideBanner()
    {
        if (!bannerVisible) return;
        bannerVisible = false;
        SimulatedOverlay.SetBanner(visible: false, policy.Config.BannerPlacement, 0);
        BannerChanged?.Invoke();
    }

    bool Refused(string format, string placement)
    {
        if (current == null) return false;
        AdTrail.Note($"{format} '{placement}' refused: {current.Name} is still up");
        return true;
    }

    AdShow Begin(bool rewarded, string placement)
    {
        // Set before anything is awaited, so that a second request in the meantime is refused.
        current = new AdShow(rewarded, placement);
        AdTrail.Note(current.Name + " show (simulated)");
        return current;
    }

    async Task Overlay(AdShow show, string title, string confirm, string? cancel)
    {
        show.Displayed = true;
        var result = false;
        try
        {
            result = await SimulatedOverlay.Show($"{title}\n<size=60%>{show.Placement}</size>", confirm, cancel, ButtonDelay);
        }
        catch (Exception fault)
        {
            // After a fault result is still false and Finish is still reached, so the caller gets
            // an answer.
            Device.Log("The simulated advert failed", fault);
        }
        if (show is { Rewarded: true, Finished: false } && result)
        {
            // Noted before Finish, which clears the reward mark again for a rewarded show.
            show.Earned = true;
            AdRewardMark.Set(show.Placement);
        }
        Finish(show, result || !show.Rewarded, "overlay closed");
    }

    void Withhold(AdShow show, bool displayed)
    {
        withheld = show;
        AdTrail.Begin();
        if (displayed)
        {
            // BeenAway is set without a real absence, so that the watch counts its front time at
            // once: sound returns after about 1 s and the show ends after about 3 s, or 10 s if
            // rewarded. A hidden one leaves both flags false and ends as never displayed after
            // about 5 s or 10 s.
            show.Displayed = show.BeenAway = true;
            Sound.Paused = audioHeld = true;
        }
        AdTrail.Note($"{show.Name} simulated: its callback is withheld ({Told(displayed)})");
        AdWatch.Run(show, _ => ReleaseAudio(), Expire);
    }

    void Expire(AdShow show, string why)
    {
        if (show.Finished) return;
        AdTrail.Report($"watchdog: {show.Name} {why} (displayed {show.Displayed}, app away {show.BeenAway}, reward {show.Earned})");
        // A stuck rewarded show never pays; a stuck interstitial counts as shown if it pretended
        // to be displayed.
        Finish(show, !show.Rewarded && show.Displayed, "watchdog");
    }

    void Finish(AdShow? show, bool result, string how)
    {
        // Takes null and finished shows without effect, so that a late call can't settle a show
        // twice.
        if (show is not { Finished: false }) return;
        show.Finished = true;
        if (current == show) current = null;
        // Only Withhold begins a trail, so only its show may end one.
        if (withheld == show)
        {
            withheld = null;
            AdTrail.End();
        }
        ReleaseAudio();
        if (show.Rewarded) AdRewardMark.Clear();
        AdTrail.Note($"{show.Name} finished: {show.Told(result)}, {how}");
        show.Source.TrySetResult(result);
    }

    void ReleaseAudio()
    {
        // Undoes only the pause that Withhold made, since Finish comes through here for ordinary
        // shows too.
        if (!audioHeld) return;
        audioHeld = false;
        Sound.Paused = false;
    }

    static string Told(bool displayed) => displayed ? "displayed, never closed" : "never displayed";
}
