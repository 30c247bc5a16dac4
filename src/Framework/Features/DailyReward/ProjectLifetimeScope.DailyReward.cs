/*
 * Fills in the partial method AddDailyReward by registering DailyRewardService with the container.
 */
using Autofac;

namespace Tarn;

partial class ProjectLifetimeScope
{
    static partial void AddDailyReward(ContainerBuilder builder) => builder.Single<DailyRewardService>();
}
