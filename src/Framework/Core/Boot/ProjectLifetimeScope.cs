using Autofac;

namespace Tarn;

/// <summary>The root scope: every service that lives as long as the app.</summary>
public sealed class ProjectLifetimeScope : Scope
{
    /// <summary>The root scope that lives now, or null.</summary>
    public static ProjectLifetimeScope? Current { get; private set; }

    /// <summary>Gives the root scope, which scenes need before their own; the first one to ask makes it.</summary>
    public static ProjectLifetimeScope Ensure()
    {
        if (Current.Alive) return Current;
        var node = new Node("[Project]");
        node.Keep();
        return node.Add(new ProjectLifetimeScope());
    }

    protected override void Configure(ContainerBuilder builder)
    {
        Current = this;
        var config = GameConfig.Load();
        builder.Existing(config);
        builder.OnNode<AppLifecycle>("[App Lifecycle]");
        builder.Entry<AppBootstrapper>();

        AddServices(builder);
        builder.Single<AdFrequencyPolicy>();
        builder.Single<ConsentService>();
        AddAds(builder, config);
        AddFeatures(builder);
        foreach (var installer in config.ProjectInstallers) installer?.Install(builder);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Current == this) Current = null;
    }

    static void AddServices(ContainerBuilder builder)
    {
        builder.Single<DeviceQualityService>();
        builder.Entry<JsonSaveService>();
        builder.Single<CloudSaveService>();
        builder.RegisterType<LevelCloudProgress>().As<ICloudProgressRule>().SingleInstance();
        builder.Single<UserSettings>();
        builder.Single<LocalizationService>();
        builder.Single<EconomyService>();
        builder.Single<LevelProgress>();
        builder.Single<TimeService>();
        builder.Single<HapticService>();
        builder.OnNode<AudioService>("[Audio]");
        builder.Single<AnalyticsService>();
#if DEBUG || TARN_LOGS
        builder.RegisterType<DebugAnalyticsProvider>().As<IAnalyticsProvider>().SingleInstance();
#endif
    }

    static void AddAds(ContainerBuilder builder, GameConfig config)
    {
#if DEBUG || TARN_LOGS
        if (config.Ads is not { HasKeys: true } || Prefs.Get(SimulatedAdsService.WantedKey, 0) == 1)
        {
            builder.Single<SimulatedAdsService>();
            return;
        }
#endif
        builder.Single<HouseAds>();
        builder.Single<MediationAdsService>();
    }

    // Those that the game has switched off too: without settings they do nothing, and nobody needs to ask whether they are there.
    static void AddFeatures(ContainerBuilder builder)
    {
        builder.Single<RewardService>();
        builder.Single<SkinService>();
        builder.Single<DailyRewardService>();
        builder.Single<ProgressChestService>();
        builder.Single<SpinWheelService>();
        builder.Single<CoinShopService>();
        builder.Single<DailyMissionsService>();
        builder.Single<FeatureRegistry>();
        builder.Single<CheatRegistry>();
        builder.Single<NotificationService>();
        builder.Single<StoreReviewService>();
    }
}
