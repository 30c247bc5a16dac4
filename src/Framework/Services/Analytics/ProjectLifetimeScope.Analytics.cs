using Autofac;

namespace Tarn;

partial class ProjectLifetimeScope
{
    static partial void AddAnalytics(ContainerBuilder builder)
    {
        builder.Single<AnalyticsService>();
#if DEBUG || TARN_LOGS
        builder.RegisterType<DebugAnalyticsProvider>().As<IAnalyticsProvider>().SingleInstance();
#endif
    }
}
