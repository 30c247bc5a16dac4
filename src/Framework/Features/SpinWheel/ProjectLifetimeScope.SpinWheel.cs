/*
 * Registers SpinWheelService as a single instance in the project's container.
 */
using Autofac;

namespace Tarn;

partial class ProjectLifetimeScope
{
    static partial void AddSpinWheel(ContainerBuilder builder) => builder.Single<SpinWheelService>();
}
