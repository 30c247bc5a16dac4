/*
 * Runs the advert service, its pacing policy and the consent service against a network that does
 * nothing by itself. Mediation boots the service and hands back the two units it asked for; a test
 * then fires their callbacks in the order an advert would and lets host time pass with Pass. What
 * was paid or shown comes back over the event bus into `watched`, and analytics go into `heard` as
 * lines of text. Sound.Paused and AdTrail tell whether an advert still holds the game.
 */
namespace Pennyway.Tests.InFramework;

public sealed class AdvertTests : IDisposable
{
    // A network whose adverts do only what the test says.
    sealed class Network : IAdNetwork
    {
        /// <summary>
        /// Kept in the order the service creates them. Mediation counts on that: the rewarded unit
        /// is at 0 and the interstitial at 1.
        /// </summary>
        public readonly List<Unit> Units = [];
        public bool InGame => false;
        public void SetConsent(bool personalised) { }
        public void Initialize(string appKey, Action<bool> done) => done(true);

        public IAdUnit Create(bool rewarded, string unitId)
        {
            var unit = new Unit();
            Units.Add(unit);
            return unit;
        }

        public Strip? Banner;
        /// <summary>
        /// Keeps the strip it returns, so that a test can fire Loaded on it at a moment of its
        /// choosing.
        /// </summary>
        public IAdBanner CreateBanner(string unitId, BannerPlacement placement) => Banner = new();
    }

    sealed class Strip : IAdBanner
    {
        public Action? Loaded { get; set; }
        public float? Height => 60;
        public void Load() { }
        public void Show() { }
        public void Hide() { }
        public void Destroy() { }
    }

    sealed class Unit : IAdUnit
    {
        public Action? Loaded { get; set; }
        public Action? LoadFailed { get; set; }
        public Action? Displayed { get; set; }
        public Action<string>? DisplayFailed { get; set; }
        public Action? Rewarded { get; set; }
        public Action? Closed { get; set; }
        /// <summary>
        /// Ready from the start, and Show doesn't change it, so a test can show an advert without
        /// firing Loaded first.
        /// </summary>
        public bool IsReady { get; set; } = true;
        public int Loads, Shows;
        public void Load() => Loads++;
        public void Show() => Shows++;
        public void Destroy() { }
    }

    sealed class Heard : IAnalyticsService
    {
        public readonly List<string> Events = [];
        public void Track(string name, IReadOnlyDictionary<string, object?>? parameters = null) =>
            Events.Add(DebugAnalyticsProvider.Line(name, parameters!));
        public void SetUserProperty(string name, string value) { }
    }

    /// <summary>
    /// Level 1 already gets interstitials and there is no grace period, so the pacing rules don't
    /// refuse the adverts whose course is being tested.
    /// </summary>
    static readonly AdsConfig keys = new() { AppKey = "key", RewardedId = "r", InterstitialId = "i", FirstInterstitialLevel = 1, SessionGracePeriod = 0 };

    readonly HeadlessHost host = new();
    readonly Heard heard = new();
    readonly JsonSaveService save = new();
    readonly List<string> watched = [];

    public AdvertTests()
    {
        new Node("App").Add(new AppLifecycle());
        // Both kinds of advert go into one list, so a count of it covers interstitials as well as
        // rewards.
        EventBus.Subscribe<RewardedAdWatchedEvent>(advert => watched.Add(advert.Placement));
        EventBus.Subscribe<InterstitialShownEvent>(advert => watched.Add(advert.Placement));
    }

    public void Dispose() => host.Dispose();

    AdFrequencyPolicy Policy(AdsConfig config) => new(new() { Ads = config }, new LevelProgress(save, new()));

    (MediationAdsService, Unit Rewarded, Unit Interstitial) Mediation()
    {
        // The boot needs no waiting for here: the network calls `done` within Initialize, so both
        // units exist by the time they are picked from the list.
        var network = new Network();
        var ads = new MediationAdsService(Policy(keys), heard, new ConsentService(new() { Ads = keys }), network);
        ads.BootAsync(default);
        return (ads, network.Units[0], network.Units[1]);
    }

    /// <summary>
    /// Checks that the task has ended before it reads the result. Reading it from an unfinished
    /// task would block the thread that has to step the host, and the test would hang instead of
    /// failing.
    /// </summary>
    static bool Done(Task<bool> task)
    {
        Assert.True(task.IsCompleted);
        return task.Result;
    }

    void Pass(float seconds) => host.Wait(seconds);

    /// <summary>
    /// An interstitial is noted at 0 and, in the rows later than 50, a rewarded advert at 50. So
    /// second 60 is 10 after the reward and still refused, while 91 is 41 after it and free. The
    /// last row breaks the rules for level, grace and cooldown as well, which pins down that the
    /// retry switch is the reason named first.
    /// </summary>
    [Theory]
    [InlineData(1, 100, "level_complete", "level 1 < 3")]
    [InlineData(3, 29, "level_complete", "session grace period")]
    [InlineData(3, 44, "level_complete", "interstitial cooldown")]
    [InlineData(3, 60, "level_complete", "rewarded cooldown")]
    [InlineData(3, 91, "level_complete", "")]
    [InlineData(3, 91, "cat", "game's pacing")]
    [InlineData(1, 0, "level_retry", "disabled on retry")]
    public void Adverts_between_levels_keep_their_distance(int level, float now, string placement, string reason)
    {
        save.Get<LevelProgressSave>(LevelProgress.SaveKey).level = level;
        var policy = Policy(new() { InterstitialOnRetry = false });
        policy.NotifyInterstitialShown();
        AdFrequencyPolicy.GameGate = name => name != "cat";
        if (now > 50)
        {
            host.Step(50);
            policy.NotifyRewardedShown();
            host.Step(now - 50);
        }
        else host.Step(now);

        Assert.Equal(reason == "", policy.CanShowInterstitial(placement, out var told));
        Assert.Equal(reason, told);
        // The gate is static and outlives this test's objects; left in place it would go on
        // refusing "cat" in tests that run later.
        AdFrequencyPolicy.GameGate = null;
    }

    /// <summary>
    /// After the close the service waits a moment for a reward that comes late. At 0.3 s it still
    /// counts; at 0.8 s the show has already been settled as unpaid, and the callback changes
    /// nothing. The further 0.6 s takes both rows past that wait, so the task can be read.
    /// </summary>
    [Theory]
    [InlineData(0.3f, true)]
    [InlineData(0.8f, false)]
    public void A_reward_may_come_a_little_after_the_close(float late, bool paid)
    {
        var (ads, unit, _) = Mediation();
        var show = ads.ShowRewarded("revive");
        unit.Displayed!();
        Assert.True(Sound.Paused);
        unit.Closed!();
        Assert.False(Sound.Paused);
        Pass(late);
        unit.Rewarded!();
        Pass(0.6f);

        Assert.Equal(paid, Done(show));
        Assert.Equal(paid ? ["revive"] : [], watched);
        Assert.Equal([$"ad_rewarded {{ placement=revive, rewarded={paid} }}"], heard.Events);
        Assert.False(Prefs.Has(AdRewardMark.Key));
        // One load at the boot and one for the next advert after this one closed, paid or not.
        Assert.Equal(2, unit.Loads);
    }

    [Fact]
    public void A_break_that_plays_in_the_game_is_heard()
    {
        // A stage whose task never ends keeps the house advert up while the test looks at it.
        // Sound goes on here, unlike with a network's advert, which pauses it as soon as it is
        // displayed.
        var house = new HouseAds { Stage = () => new TaskCompletionSource<bool>().Task };
        var ads = new MediationAdsService(Policy(keys), heard, new ConsentService(new() { Ads = keys }), house);
        ads.BootAsync(default);
        ads.ShowRewarded("tea");
        Assert.Equal((true, false), (ads.IsShowingFullScreen, Sound.Paused));
    }

    [Fact]
    public void A_reward_is_found_again_whatever_its_placement_is_called()
    {
        AdRewardMark.Set("tea|cake");
        Assert.True(AdRewardMark.Earned("tea|cake", since: 0));
    }

    [Fact]
    public void Only_one_advert_is_up_and_a_second_asker_waits_for_the_same()
    {
        var (ads, rewarded, between) = Mediation();
        var first = ads.TryShowInterstitial("level_complete");
        // The second caller gets the very task of the first, so one close answers both. A request
        // for the other kind is refused at once and doesn't queue.
        Assert.Same(first, ads.TryShowInterstitial("level_complete"));
        Assert.False(Done(ads.ShowRewarded("revive")));
        Assert.Equal((1, 0), (between.Shows, rewarded.Shows));
        between.Displayed!();
        between.Closed!();
        Assert.True(Done(first));
        Assert.False(AdTrail.FullScreen);
    }

    /// <summary>
    /// `after` is how long the service waits before it gives up, and the test looks 0.2 s before
    /// and after it: in the first row the show is open at 9.8 s and ended at 10.2 s. An
    /// interstitial that was displayed counts as shown, but a rewarded advert needs its reward. One
    /// already earned shortens the wait from 10 s to 2 s.
    /// </summary>
    [Theory]
    [InlineData(true, false, false, false, 10, "never displayed")]
    [InlineData(false, false, false, false, 5, "never displayed")]
    [InlineData(false, true, false, true, 3, "no close callback")]
    [InlineData(true, true, false, false, 10, "no close callback")]
    [InlineData(true, true, true, true, 2, "no close callback")]
    public void An_advert_that_never_ends_is_given_up(bool rewarded, bool displayed, bool earned, bool result, float after, string why)
    {
        var (ads, reward, between) = Mediation();
        var unit = rewarded ? reward : between;
        var show = rewarded ? ads.ShowRewarded("revive") : ads.TryShowInterstitial("level_complete");
        if (displayed)
        {
            unit.Displayed!();
            if (earned) unit.Rewarded!();
            // The player is away from the game for 20 s, longer than each of the waits. That time
            // must not count, or the show would have ended before the check that it is still open.
            host.Focus(false);
            Pass(20);
            host.Focus(true);
        }
        Pass(after - 0.2f);
        Assert.False(show.IsCompleted);
        Pass(0.4f);
        Assert.Equal(result, Done(show));
        Assert.Contains(why, AdTrail.Dump());
        Assert.False(Sound.Paused);

        unit.Displayed!();                                        // too late: followed, but nobody is paid
        unit.Closed!();
        Pass(1);
        Assert.False(ads.IsShowingFullScreen);
        Assert.Equal(result ? 1 : 0, watched.Count);
    }

    [Fact]
    public void A_banner_that_was_wanted_early_takes_its_room_once_it_has_loaded()
    {
        var (network, config) = (new Network(), new AdsConfig { AppKey = "key", BannerId = "b", FirstBannerLevel = 1 });
        var ads = new MediationAdsService(Policy(config), heard, new ConsentService(new() { Ads = config }), network);
        List<float> heights = [];
        ads.BannerChanged += () => heights.Add(ads.BannerHeightPixels);
        ads.ShowBanner();
        ads.BootAsync(default);
        // The strip reports a height of 60 even before it has loaded, so the service itself has to
        // hold the room back until Loaded. Hiding then reports 0, which gives the room back.
        Assert.Empty(heights);
        network.Banner!.Loaded!();
        ads.HideBanner();
        Assert.Equal([60, 0], heights);
    }

    /// <summary>
    /// The wait doubles with each failure in a row and stops growing at 64 s. Each round looks half
    /// a second to either side: after the third failure nothing has been loaded at 7.5 s, and one
    /// more load has come by 8.5 s.
    /// </summary>
    [Fact]
    public void Failed_loads_are_tried_again_ever_more_rarely()
    {
        var (_, unit, _) = Mediation();
        foreach (var wait in (int[])[2, 4, 8, 16, 32, 64, 64])
        {
            var loads = unit.Loads;
            unit.LoadFailed!();
            Pass(wait - 0.5f);
            Assert.Equal(loads, unit.Loads);
            Pass(1);
            Assert.Equal(loads + 1, unit.Loads);
        }
    }

    [Theory]
    [InlineData("Confirm", true)]
    [InlineData("Cancel", false)]
    public void A_developer_decides_how_a_simulated_advert_ends(string button, bool earned)
    {
        var ads = new SimulatedAdsService(Policy(new()), heard);
        ads.BootAsync(default);
        var show = ads.ShowRewarded("shop");
        Pass(0.5f);
        // The buttons stay hidden at first, so the advert can't be ended at half a second; a
        // second later they can be tapped.
        Assert.False(World.Find("Buttons")!.ActiveInTree);
        Assert.False(Done(ads.ShowRewarded("shop")));
        Pass(1);
        host.Tap(button);
        Assert.Equal(earned, Done(show));
        Assert.Equal(earned ? 1 : 0, watched.Count);
        Assert.False(AdTrail.FullScreen || Sound.Paused);
    }

    [Theory(Skip = DeveloperBuild.Only, SkipUnless = nameof(DeveloperBuild.Here), SkipType = typeof(DeveloperBuild))]
    [InlineData("Confirm", true)]
    [InlineData("Cancel", false)]
    public void Consent_is_asked_once_where_the_law_wants_it(string button, bool agreed)
    {
        var config = new GameConfig { Ads = new() { DebugConsentAsEea = true } };
        var consent = new ConsentService(config);
        var boot = consent.BootAsync(default);
        Pass(0.1f);
        host.Tap(button);
        Pass(0.1f);
        Assert.True(boot.IsCompletedSuccessfully);
        Assert.Equal((true, agreed, true), (consent.GdprApplies, consent.AdConsent, consent.PrivacyOptionsRequired));
        // A new service ends its boot at once, with no button tapped, so the answer must have been
        // kept outside the first one.
        Assert.True(new ConsentService(config).BootAsync(default).IsCompleted);
    }

    /// <summary>
    /// Each place in the string is one purpose. The second may be refused, as in "1011"; the third
    /// may not, as in "1101"; and "111" fails because it has no fourth place.
    /// </summary>
    [Theory(Skip = DeveloperBuild.Only, SkipUnless = nameof(DeveloperBuild.Here), SkipType = typeof(DeveloperBuild))]
    [InlineData("1011", true)]
    [InlineData("1101", false)]
    [InlineData("111", false)]
    [InlineData("", false)]
    public void Adverts_are_personal_only_with_all_their_purposes(string purposes, bool agreed)
    {
        Prefs.Set(ConsentForm.PurposesKey, purposes);
        var consent = new ConsentService(new() { Ads = new() { DebugConsentAsEea = true } });
        consent.BootAsync(default);
        Assert.Equal(agreed, consent.AdConsent);
    }
}
