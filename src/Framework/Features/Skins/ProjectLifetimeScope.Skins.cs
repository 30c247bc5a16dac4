/*
 * Registers SkinService as a single instance in the project's container.
 */
using Autofac;

namespace Tarn;

partial class ProjectLifetimeScope
{
    static partial void AddSkins(ContainerBuilder builder) => builder.Single<SkinService>();
}
