/*
 * Registers the cloud save service, and the level-based progress rule as a single instance.
 */
using Autofac;

namespace Tarn;

partial class ProjectLifetimeScope
{
    static partial void AddCloud(ContainerBuilder builder)
    {
        builder.Single<CloudSaveService>();
        builder.RegisterType<LevelCloudProgress>().As<ICloudProgressRule>().SingleInstance();
    }
}
