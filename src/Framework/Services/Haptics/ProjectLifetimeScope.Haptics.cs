/*
 * Adds the haptic service to the container through the scope's partial hook.
 */
using Autofac;

namespace Tarn;

partial class ProjectLifetimeScope
{
    static partial void AddHaptics(ContainerBuilder builder) => builder.Single<HapticService>();
}
