/*
 * Runs full-screen shows over an IAdNetwork, with one Slot for rewarded adverts and one for
 * interstitials. BootAsync starts the network, and OnInitialized opens a unit per slot whose
 * callbacks go through Safe to their handlers. Show puts an AdShow into the slot; close, display
 * failure, exception, watchdog and disposal all lead to Finish, which settles it once, loads the
 * next advert and answers the caller. Both slots share the sound hold. Nothing is locked, so calls
 * must come on the main thread.
 */
namespace Tarn;

/// <summary>Release builds' adverts: keeps one of each kind loaded, follows each show to its end, and pays only what was earned.</summary>
public sealed partial class MediationAdsService : IAdsService, IBootTask, IDisposable
{
    const float LateRewardGrace = 0.5f;                           // seconds that a close waits for its reward
    const float ReadyCacheSeconds = 0.5f;
    const int LongestRetry = 6;                                   // 2 to this power: 64 seconds

    // One kind of advert: the loaded one, the one that is up, and how often loading failed in a row.
    sealed class Slot(bool rewarded)
    {
        public readonly bool Rewarded = rewarded;
        public IAdUnit? Unit;
        public AdShow? Show;
        public int Failures;

        public string Format => Rewarded ? "rewarded" : "interstitial";
    }

    readonly AdFrequencyPolicy policy;
    readonly IAnalyticsService analytics;
    readonly IConsentService consent;
    readonly IAdNetwork network;
    readonly AdsConfig config;
    readonly Slot rewarded = new(rewarded: true), interstitial = new(rewarded: false);
    bool audioHeld, disposed, readyCached, lastRewardedReady;
    /// <summary>
    /// Makes the first reading count as out of date, so that it asks the unit.
    /// </summary>
    float readyCachedAt = float.NegativeInfinity;

    public MediationAdsService(AdFrequencyPolicy policy, IAnalyticsService analytics, IConsentService consent, HouseAds house)
        : this(policy, analytics, consent, (IAdNetwork)house) { }

    /// <summary>
    /// Takes any network, while the public constructor fixes it to the house's own.
    /// </summary>
    internal MediationAdsService(AdFrequencyPolicy policy, IAnalyticsService analytics, IConsentService consent, IAdNetwork network)
    {
        (this.policy, this.analytics, this.consent, this.network) = (policy, analytics, consent, network);
        config = policy.Config;
    }

    public event Action<bool>? RewardedAvailabilityChanged;

    public bool IsInitialized { get; private set; }
    /// <summary>
    /// The answer may be up to half a second old; ShowRewarded asks the unit afresh, so an outdated
    /// yes starts no show.
    /// </summary>
    public bool IsRewardedReady => Time.Real - readyCachedAt < ReadyCacheSeconds ? readyCached : RewardedReadyNow();
    public bool IsShowingFullScreen => rewarded.Show != null || interstitial.Show != null;

    public int BootOrder => BootStage.Ads;

    public Task BootAsync(CancellationToken cancel)
    {
        // Without an app key no unit is ever opened, and requests for adverts end in false.
        if (!config.HasKeys) return Task.CompletedTask;
        // Consent reaches the network before it starts, and again at each change.
        ApplyConsent();
        consent.Changed += ApplyConsent;
        network.Initialize(config.AppKey, OnInitialized);
        return Task.CompletedTask;
    }

    public void Dispose()
    {
        // Set first, because Finish calls Load, which must not fetch another advert now.
        disposed = true;
        Finish(rewarded, rewarded.Show, result: false, "service disposed");
        Finish(interstitial, interstitial.Show, result: false, "service disposed");
        Hold(false);
        consent.Changed -= ApplyConsent;
        rewarded.Unit?.Destroy();
        interstitial.Unit?.Destroy();
        banner?.Destroy();
    }

    public Task<bool> ShowRewarded(string placement)
    {
        if (IsTest(placement) || Refused(rewarded, placement)) return No;
        if (!RewardedReadyNow()) return NotReady(rewarded, placement);
        return Show(rewarded, placement);
    }

    public Task<bool> TryShowInterstitial(string placement)
    {
        if (IsTest(placement)) return No;
        // A second request while an interstitial is up shares the answer of the running show. An
        // orphan has no caller to share with, so the request goes on to Refused and gets false.
        if (interstitial.Show is { Orphan: false } running) return running.Source.Task;
        if (Refused(interstitial, placement)) return No;
        if (!policy.CanShowInterstitial(placement, out var reason))
        {
            AdTrail.Note($"interstitial '{placement}' skipped: {reason}");
            return No;
        }
        if (interstitial.Unit is not { IsReady: true }) return NotReady(interstitial, placement);

        // Counted before the show call, so the policy is told even when the advert then fails to
        // display.
        policy.NotifyInterstitialShown();
        Track(AnalyticsEvents.InterstitialShown, new() { ["placement"] = placement });
        return Show(interstitial, placement);
    }

    static Task<bool> No => Task.FromResult(false);

    /// <summary>
    /// Placements such as dev_stuck_shown are meant for the simulated service and get a plain false
    /// here.
    /// </summary>
    static bool IsTest(string placement) => placement.StartsWith(AdWatch.DevPrefix, StringComparison.Ordinal);

    bool Refused(Slot slot, string placement)
    {
        // A show in either slot blocks both kinds, orphans included, so two adverts are never
        // started over each other.
        if ((rewarded.Show ?? interstitial.Show) is not { } up) return false;
        AdTrail.Note($"{slot.Format} '{placement}' refused: {up.Name} is still up");
        return true;
    }

    Task<bool> NotReady(Slot slot, string placement)
    {
        AdTrail.Note($"{slot.Format} '{placement}' not ready");
        // Asks again at once, without waiting for a retry that LoadLater may have pending.
        Load(slot);
        return No;
    }

    Task<bool> Show(Slot slot, string placement)
    {
        // The slot is filled before the unit is shown, because a HouseAd can raise Displayed
        // inside the call; with an empty slot OnDisplayed would take the advert for an orphan.
        var show = slot.Show = new AdShow(slot.Rewarded, placement);
        Follow(show);
        try
        {
            slot.Unit!.Show();
            if (slot.Rewarded) NotifyRewardedAvailability();
        }
        catch (Exception fault)
        {
            Device.Log("An advert could not be shown", fault);
            Finish(slot, show, result: false, "show call threw " + fault.GetType().Name);
        }
        // Taken from the local show, as the slot may be empty again by now.
        return show.Source.Task;
    }

    void Follow(AdShow show)
    {
        // Begin is matched by the End in Finish, so each followed show must get there.
        AdTrail.Begin();
        AdTrail.Note(show.Name + (show.Orphan ? " adopted (it came up after its show was let go)" : " show"));
        if (!network.InGame) AdWatch.Run(show, _ => Hold(false), Expire);
    }

    void ApplyConsent()
    {
        if (consent.GdprApplies) network.SetConsent(consent.AdConsent);
    }

    void OnInitialized(bool done)
    {
        AdTrail.Note(done ? "network initialised" : "network could not be initialised");
        if (!done || disposed) return;
        IsInitialized = true;
        Open(rewarded, config.RewardedId);
        Open(interstitial, config.InterstitialId);
        // Makes up for a ShowBanner that came before the network was ready.
        if (bannerWanted) ShowBanner();
    }

    void Open(Slot slot, string unitId)
    {
        if (unitId.Length == 0) return;
        // All callbacks are set before Load, as a unit may report Loaded from within it.
        var unit = slot.Unit = network.Create(slot.Rewarded, unitId);
        unit.Loaded = () => Safe(slot, "loaded", OnLoaded);
        unit.LoadFailed = () => Safe(slot, "load failed", slot => LoadLater(slot).Forget());
        unit.Displayed = () => Safe(slot, "displayed", OnDisplayed);
        unit.DisplayFailed = error => Safe(slot, "display failed", slot => OnDisplayFailed(slot, error));
        unit.Rewarded = () => Safe(slot, "reward", OnReward);
        unit.Closed = () => Safe(slot, "closed", slot => OnClosed(slot).Forget());
        Load(slot);
    }

    static void Safe(Slot slot, string what, Action<Slot> reaction)
    {
        try
        {
            reaction(slot);
        }
        catch (Exception fault)
        {
            AdTrail.Note($"{slot.Format} {what} threw {fault.GetType().Name}");
            Device.Log("An advert's callback failed", fault);
        }
    }

    void Load(Slot slot)
    {
        if (disposed) return;
        try
        {
            slot.Unit?.Load();
            if (slot.Rewarded) NotifyRewardedAvailability();
        }
        catch (Exception fault)
        {
            Device.Log("An advert could not be loaded", fault);
        }
    }

    /// <summary>
    /// Waits 2 s after the first failure, 4 s after the second, 8 s after the third and 64 s from
    /// the sixth on; a successful load sets the count back to 0. Disposal is tested after the wait,
    /// since it may happen meanwhile.
    /// </summary>
    async Task LoadLater(Slot slot)
    {
        if (slot.Rewarded) NotifyRewardedAvailability();
        slot.Failures++;
        await TaskExtensions.DelayRealtime(1 << Math.Min(slot.Failures, LongestRetry));
        if (!disposed) slot.Unit?.Load();
    }

    void OnLoaded(Slot slot)
    {
        slot.Failures = 0;
        if (slot.Rewarded) NotifyRewardedAvailability();
    }

    void OnDisplayed(Slot slot)
    {
        // An empty slot means that the show was finished before its advert came up, for instance
        // by the watch. It is adopted as an orphan, so that it blocks other shows and gets a watch
        // of its own, but it pays nothing.
        if (slot.Show == null) Follow(slot.Show = new AdShow(slot.Rewarded, "late") { Orphan = true });
        slot.Show.Displayed = true;
        AdTrail.Note(slot.Show.Name + " displayed");
        if (!network.InGame) Hold(true);                          // what plays in the game has sounds of its own
    }

    void OnDisplayFailed(Slot slot, string error)
    {
        if (slot.Show != null)
        {
            Finish(slot, slot.Show, result: false, "display failed: " + error);
            return;
        }
        AdTrail.Note(slot.Format + " display failed: late, its show was let go already");
        // The sound may still be held for this advert, and no Finish will follow to let it go.
        Hold(false);
    }

    static void OnReward(Slot slot)
    {
        // Only an open show with a waiting caller can earn; a reward after Finish or for an orphan
        // is dropped.
        if (slot.Show is not { Orphan: false, Finished: false } show)
        {
            AdTrail.Note("rewarded reward: nobody waits for it any more (ignored)");
            return;
        }
        show.Earned = true;
        AdTrail.Note(show.Name + " reward");
        AdRewardMark.Set(show.Placement);
    }

    async Task OnClosed(Slot slot)
    {
        // Sound returns right away, not after the wait for a late reward.
        Hold(false);
        if (slot.Show is not { } show)
        {
            AdTrail.Note(slot.Format + " closed: late, its show was let go already");
            Load(slot);
            return;
        }
        AdTrail.Note(show.Name + " closed");
        show.Closed = true;
        // A close can overtake its reward, so an unearned show waits half a second before Earned
        // is read. If the watch finishes it meanwhile, Finish does nothing the second time.
        if (slot.Rewarded && !show.Earned && !show.Orphan) await TaskExtensions.DelayRealtime(LateRewardGrace);
        Finish(slot, show, !slot.Rewarded || show.Earned, null);
    }

    void Expire(AdShow show, string why)
    {
        if (show.Finished) return;
        AdTrail.Report($"watchdog: {show.Name} {why} (displayed {show.Displayed}, app away {show.BeenAway}, reward {show.Earned})");
        Track("ad_watchdog", new()
        {
            ["format"] = show.Format,
            ["placement"] = show.Placement,
            ["displayed"] = show.Displayed,
            ["away"] = show.BeenAway,
            ["seconds"] = (int)show.RunningSeconds,
        });
        // A missing close costs no reward that was earned, and an interstitial counts as shown if
        // it was displayed.
        Finish(show.Rewarded ? rewarded : interstitial, show, show.Rewarded ? show.Earned : show.Displayed, "watchdog");
    }

    // Whatever fails on the way, the waiting caller gets its answer and the next advert is loaded.
    void Finish(Slot slot, AdShow? show, bool result, string? error)
    {
        // Close, watch and disposal may all arrive for one show; the first one settles it and the
        // rest stop here.
        if (show is not { Finished: false }) return;
        show.Finished = true;
        // Emptied before Load below, whose availability check counts a rewarded advert as ready
        // only while no show is in the slot.
        if (slot.Show == show) slot.Show = null;
        if (show.Orphan) result = false;
        AdTrail.Note($"{show.Name} finished: {show.Told(result)}{(error == null ? "" : ", " + error)}");
        Hold(false);
        AdTrail.End();
        // Listeners run inside Safe, so that a fault in one can't keep the steps below from
        // running.
        if (!show.Orphan) Safe(slot, "bookkeeping", _ => Book(show, result));

        if (slot.Rewarded) AdRewardMark.Clear();
        Load(slot);
        // Answered last, so that a caller who resumes finds the slot free and the next load
        // already asked for.
        show.Source.TrySetResult(result);
    }

    void Book(AdShow show, bool result)
    {
        // An interstitial was tracked when it was started, so only its event is left; a rewarded
        // show is tracked here, earned or not.
        if (!show.Rewarded)
        {
            if (result) EventBus.Raise(new InterstitialShownEvent(show.Placement));
            return;
        }
        if (result)
        {
            policy.NotifyRewardedShown();
            EventBus.Raise(new RewardedAdWatchedEvent(show.Placement));
        }
        Track(AnalyticsEvents.RewardedShown, new() { ["placement"] = show.Placement, ["rewarded"] = result });
    }

    void Track(string name, Dictionary<string, object?> parameters)
    {
        try
        {
            analytics.Track(name, parameters);
        }
        catch (Exception fault)
        {
            Device.Log(name + " could not be tracked", fault);
        }
    }

    bool RewardedReadyNow()
    {
        readyCachedAt = Time.Real;
        return readyCached = rewarded.Show == null && rewarded.Unit is { IsReady: true };
    }

    void NotifyRewardedAvailability()
    {
        if (RewardedReadyNow() == lastRewardedReady) return;
        // Stored before the event is raised, so that a handler which leads back here doesn't raise
        // it twice.
        lastRewardedReady = readyCached;
        RewardedAvailabilityChanged?.Invoke(readyCached);
    }

    void Hold(bool on)
    {
        // Sound is touched only when the hold changes; a Finish without a hold leaves a pause set
        // elsewhere alone.
        if (on == audioHeld) return;
        audioHeld = on;
        Sound.Paused = on;
    }
}
