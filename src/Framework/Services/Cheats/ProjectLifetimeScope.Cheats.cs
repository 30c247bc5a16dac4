/*
 * Registers the cheat registry without a build condition, unlike the default cheats, which need
 * DEBUG or TARN_LOGS.
 */
using Autofac;

namespace Tarn;

partial class ProjectLifetimeScope
{
    static partial void AddCheats(ContainerBuilder builder) => builder.Single<CheatRegistry>();
}
