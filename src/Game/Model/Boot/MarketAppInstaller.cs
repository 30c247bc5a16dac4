using Autofac;

namespace Pennyway;

/// What the game adds to the app's own scope.
public sealed partial class MarketAppInstaller : ScriptableInstaller
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Single<SdkAnalyticsProvider>();
        builder.Single<MarketCloudProgress>();
        RegisterFrameBudget(builder);
        builder.Single<CatNameBoot>();
    }

    static partial void RegisterFrameBudget(ContainerBuilder builder);
}
