using Autofac;

namespace Tarn;

/// The root scope: every service that lives as long as the app.
public sealed partial class ProjectLifetimeScope : Scope
{
    /// The one that lives now, or null.
    public static ProjectLifetimeScope? Current { get; private set; }

    /// Scenes need it before their own scope; the first one to ask makes it.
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

        RegisterCore(builder);
        RegisterMonetization(builder, config);
        RegisterFeatures(builder);
        RegisterEngagement(builder);
        foreach (var installer in config.ProjectInstallers) installer?.Install(builder);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Current == this) Current = null;
    }

    static void RegisterCore(ContainerBuilder builder)
    {
        builder.Single<DeviceQualityService>();
        AddSave(builder);
        AddCloud(builder);
        AddSettings(builder);
        AddLocalization(builder);
        builder.Single<EconomyService>();
        builder.Single<LevelProgress>();
        builder.Single<TimeService>();
        AddHaptics(builder);
        AddAudio(builder);
        AddAnalytics(builder);
    }

    static void RegisterMonetization(ContainerBuilder builder, GameConfig config)
    {
        AddAdPolicy(builder);
        AddConsent(builder);
        AddAds(builder, config);
    }

    static void RegisterFeatures(ContainerBuilder builder)
    {
        builder.Single<RewardService>();
        AddSkins(builder);
        AddDailyReward(builder);
        AddProgressChest(builder);
        AddSpinWheel(builder);
        AddCoinShop(builder);
        AddDailyMissions(builder);
        builder.Single<FeatureRegistry>();
        AddCheats(builder);
    }

    static void RegisterEngagement(ContainerBuilder builder)
    {
        AddNotifications(builder);
        AddStoreReview(builder);
    }

    // Each service's own folder says here what it registers.
    static partial void AddSave(ContainerBuilder builder);
    static partial void AddCloud(ContainerBuilder builder);
    static partial void AddSettings(ContainerBuilder builder);
    static partial void AddLocalization(ContainerBuilder builder);
    static partial void AddHaptics(ContainerBuilder builder);
    static partial void AddAudio(ContainerBuilder builder);
    static partial void AddAnalytics(ContainerBuilder builder);
    static partial void AddAdPolicy(ContainerBuilder builder);
    static partial void AddConsent(ContainerBuilder builder);
    static partial void AddAds(ContainerBuilder builder, GameConfig config);
    static partial void AddSkins(ContainerBuilder builder);
    static partial void AddDailyReward(ContainerBuilder builder);
    static partial void AddProgressChest(ContainerBuilder builder);
    static partial void AddSpinWheel(ContainerBuilder builder);
    static partial void AddCoinShop(ContainerBuilder builder);
    static partial void AddDailyMissions(ContainerBuilder builder);
    static partial void AddCheats(ContainerBuilder builder);
    static partial void AddNotifications(ContainerBuilder builder);
    static partial void AddStoreReview(ContainerBuilder builder);
}
