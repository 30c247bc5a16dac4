using Autofac;

namespace Tarn;

partial class ProjectLifetimeScope
{
    static partial void AddAdPolicy(ContainerBuilder builder) => builder.Single<AdFrequencyPolicy>();

    static partial void AddAds(ContainerBuilder builder, GameConfig config)
    {
#if DEBUG || TARN_LOGS
        if (config.Ads is not { HasKeys: true } || Prefs.Get(SimulatedAdsService.Wanted, 0) == 1)
        {
            builder.Single<SimulatedAdsService>();
            return;
        }
#endif
        builder.Single<HouseAds>();
        builder.Single<MediationAdsService>();
    }
}
