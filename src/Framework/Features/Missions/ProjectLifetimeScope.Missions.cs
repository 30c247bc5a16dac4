/*
 * Fills in the partial method AddDailyMissions by registering DailyMissionsService with the
 * container.
 */
using Autofac;

namespace Tarn;

partial class ProjectLifetimeScope
{
    static partial void AddDailyMissions(ContainerBuilder builder) => builder.Single<DailyMissionsService>();
}
