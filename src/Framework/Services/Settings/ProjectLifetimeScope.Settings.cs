/*
 * Registers UserSettings with the container when the project scope is built.
 */
using Autofac;

namespace Tarn;

partial class ProjectLifetimeScope
{
    static partial void AddSettings(ContainerBuilder builder) => builder.Single<UserSettings>();
}
