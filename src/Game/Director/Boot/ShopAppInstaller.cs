using Autofac;

namespace Pennyway;

/// <summary>What the game adds to the app's own scope.</summary>
public sealed class ShopAppInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Single<SdkAnalyticsProvider>();
        builder.Single<ShopCloudProgress>();
        builder.Single<FrameBudgetBoot>();
        builder.Single<CatNameBoot>();
    }
}
